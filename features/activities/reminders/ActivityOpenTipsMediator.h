#pragma once

#include "ui/Window.h"

namespace G {

struct GameSystemPo;

class ActivityOpenTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ActivityOpenTips/ActivityOpenTips";

  Ref<Button> btnClose, btnOk;
  Ref<Text> txtTitle, txtMsg;
  Ref<SceneNode> plate;

 protected:
  void Fields(Binder& b) override;
};

// Tells of the activity that has begun last, and offers to go there, once the player is free to.
class ActivityOpenTipsMediator : public WindowMediator<ActivityOpenTipsView> {
 public:
  ActivityOpenTipsMediator();

 private:
  static bool IsTakingPart(int id);
  static bool IsSilentHere(const GameSystemPo& activity);

  void Show(int id);
  void Withdraw(int id);
  void ShowInField();
  void Go();

  Row<GameSystemPo> activityPo;
};

}  // namespace G
