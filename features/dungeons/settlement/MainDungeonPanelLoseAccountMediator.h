#pragma once

#include "ui/Window.h"

namespace G {

class MainDungeonPanelLoseAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Lose_Account_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Quit, Button_Resurgence, Button_WaitHelp;
  Ref<Text> Text_2;

  void OfferRevival(bool offered);

 protected:
  void Fields(Binder& b) override;
};

// The end of a lost fight. Who has fallen may also revive or wait for help, in an activity until the robbery starts.
class MainDungeonPanelLoseAccountMediator : public WindowMediator<MainDungeonPanelLoseAccountView> {
 public:
  MainDungeonPanelLoseAccountMediator();

 private:
  void Open();
  void Close() { view.Close(); }
  void Revive();
};

}  // namespace G
