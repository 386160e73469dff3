#pragma once

#include "framework/ModelProxy.h"
#include "ui/Window.h"

namespace G {

class NoviceFocusEffect;

// A kind of monster to be pointed out once.
struct FocusParam {
  int id = 0;
  Ref<SceneNode> obj;
  float delay = 0;   // seconds
  Vector3 worldPos;  // at the last scan
  bool isDone = false;
};

// Finds the monsters that a novice should notice.
class FocusMonsterProxy : public ModelProxy {
 public:
  FocusMonsterProxy() : ModelProxy("FocusMonsterProxy") {}
  void Reset() override { FocusList.clear(); }

  std::vector<Ptr<FocusParam>> FocusList;

  static bool CheckScene(int sceneId);
  void ParseMonster();
};

// Darkens the screen around one such monster at a time.
class FocusMonster : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/NoviceView/MonsterFocus";

  Ref<SceneNode> m_target, m_mask;

  void CheckMonster(const std::vector<Ptr<FocusParam>>& entries);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  bool CheckPos(Vector3 worldPos) const;  // moves the marker there, if that is on the screen
  void DoFocus(FocusParam& entry);
  void Done();

  Ref<NoviceFocusEffect> m_focus;
  Vector3 m_at;             // in the scene, what is pointed out
  bool m_isDoneOne = true;  // no focus runs or waits
};

class FocusMonsterMediator : public WindowMediator<FocusMonster> {
 public:
  static constexpr char NAME[] = "FocusMonsterMediator";

  FocusMonsterMediator();
  void ShowView();

 private:
  void Scan();
  void ShowNext();  // of the monsters that wait for it
  void Leave();
};

}  // namespace G
