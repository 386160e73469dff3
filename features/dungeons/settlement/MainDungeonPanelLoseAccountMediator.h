#pragma once

#include "ui/Window.h"

namespace G {

class MainDungeonPanelLoseAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Lose_Account_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Quit, Button_Resurgence, Button_WaitHelp;
  std::vector<Ref<Button>> advice;
  Ref<SceneNode> freeRevivals;
  Ref<Text> Text_CurrentValue, Text_MaxValue, Text_2;

  void OfferRevival(bool offered);

 protected:
  void Fields(Binder& b) override;
};

// The end of a lost fight. Who has fallen may also revive or wait for help, in an activity until the robbery starts.
class MainDungeonPanelLoseAccountMediator : public WindowMediator<MainDungeonPanelLoseAccountView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelLoseAccountMediator";

  MainDungeonPanelLoseAccountMediator();

  // Of the free revivals, which the window shows once it knows them.
  void SetTextCurrentValue(const Str& text);
  void SetTextMaxValue(const Str& text);

 private:
  void Open();
  void Close() { view.Close(); }
  void Revive();
};

}  // namespace G
