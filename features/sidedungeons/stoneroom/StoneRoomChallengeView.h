#pragma once

#include "ui/Window.h"

namespace msg {
struct StoneroomQuestMsg;
}  // namespace msg

namespace G {

class ExtendImage;
class ITriggerTask;
class ItemIconCell;
struct NewTaskPo;
struct StoneRoomVO;

// The page of a room that isn't activated: what its challenge asks for and what it brings.
class StoneRoomChallengeView : public Component {
 public:
  Ref<ItemIconCell> itemIconCell;  // the prototype of a reward
  Ref<ExtendImage> imgStoneRoom;
  Ref<Text> txtName, txtDes, txtAttValue;
  Ref<SceneNode> goOpen, goNoOpen, awardRoot, conditions;
  Ref<Button> btnChallenge;

  void RefreshView();
  void RefreshChallengeBtn() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static std::string Demand(const NewTaskPo& quest);
  static std::string Progress(const msg::StoneroomQuestMsg& quest);
  void ShowAwards() const;
  Ptr<ITriggerTask> Quest() const;  // none until the server gives it
  void Challenge() const;

  Ptr<StoneRoomVO> m_curSlectStoneRoomVo;
};

}  // namespace G
