#pragma once

#include "ui/Window.h"

namespace G {

class MainDungeonPanelLoseAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Lose_Account_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Quit, Button_Resurgence, Button_WaitHelp;
  std::vector<Ref<Button>> advice;
  Ref<Text> Text_CurrentValue, Text_MaxValue, Text_2;

  void OfferRevival(bool offered);

 protected:
  void Fields(Binder& b) override;
};

// The end of a lost activity battle. Only its close and quit buttons act.
class MainDungeonPanelLoseAccountMediator : public WindowMediator<MainDungeonPanelLoseAccountView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelLoseAccountMediator";

  MainDungeonPanelLoseAccountMediator() : WindowMediator(NAME) {}

  void Open();
  void Close() { view.Close(); }
  // Of the free revivals.
  void SetTextCurrentValue(const Str& text);
  void SetTextMaxValue(const Str& text);
};

}  // namespace G
