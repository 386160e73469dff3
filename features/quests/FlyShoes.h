#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "util/Names.h"

namespace G {

class ITriggerTask;
struct NewTaskPo;

// The button on a quest's entry that asks the server for a flight to where the quest goes on.
class FlyShoes : public Component {
 public:
  static constexpr char kTemplate[] = "UI/NewTask/FlyShoes";
  static constexpr int FLY_SHOES_ID = 105334, kFeature = 5325;

  Ref<Image> m_ImgItem;
  Ref<Button> m_BtnAdd;  // in its place while the bag holds none
  Ref<Text> m_TxtCount;

  void UpdateTaskVO(const Ptr<ITriggerTask>& task);

  static int GetFlyShoesCount();
  static void roleFlyById(int taskTemplate, int npcId);
  static void roleFlyByPosition(int taskTemplate, int sceneId, int x, int y, int z);  // in hundredths

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;

 private:
  struct Place {
    static Place Of(Vector3 point);
    int x, y, z;  // hundredths
  };

  static void FlyFor(const NewTaskPo& quest);
  static bool IsNearHero(Place goal);
  static Place LandingNear(Place goal);
  static void StopHero();

  Ptr<ITriggerTask> m_TaskVo;
};

}  // namespace G
