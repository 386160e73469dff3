#pragma once

#include "ui/Window.h"

namespace G {

struct GameSystemPo;

class ActivityOpenTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ActivityOpenTips/ActivityOpenTips";

  Ref<Button> btnClose, btnOk;
  Ref<Text> txtTitle, txtMsg;

 protected:
  void Fields(Binder& b) override;
};

// Tells of the activity that has begun last, and offers to go there.
class ActivityOpenTipsMediator : public WindowMediator<ActivityOpenTipsView> {
 public:
  ActivityOpenTipsMediator();

 private:
  static bool IsTakingPart(int id);
  static bool IsShutOut(int id);
  static bool IsSilentHere(const GameSystemPo& activity);

  void Show(int id);
  void Ask(Row<GameSystemPo> activity);
  void Withdraw(int id);
  void OnSignUpList();
  void OnSceneChange(int sceneId);
  void Go();

  Row<GameSystemPo> activityPo;  // that the window asks about
  Row<GameSystemPo> next_;       // that was offered last, and may still wait
};

}  // namespace G
