/*
 * Declares the pop-up that holds the arena's VIP switch, and the mediator that opens, fills and
 * closes it.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct ArenaVipView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaVipView";

  Ref<Text> txtTitle, txtTip;
  Ref<Button> btnSwitch, btnClose;
  Ref<Image> imgOn, imgOff;

  void Fields(Binder& b) override;
};

// Switches the VIP privilege of the arena on and off.
class ArenaVipMediator : public WindowMediator<ArenaVipView> {
 public:
  ArenaVipMediator();

 private:
  // Text ids for Localize; the first two are alternatives for the title.
  static constexpr int VIPNOTREACH = 22200016, VIPREACH = 22200017, VIPTIP = 22200018;

  void showView();
  void initView();
  void SetVipSwitchImg(bool on);
  void Close() { view.Close(); }
};

}  // namespace G
