#pragma once

#include "ui/Window.h"

namespace G {

class MainDungeonPanelTimeEndAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_TimeEnd_Account_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Quit;
  std::vector<Ref<Button>> advice;
  Ref<Text> verdict;

 protected:
  void Fields(Binder& b) override;
};

// The end of a dungeon whose time has run out.
class MainDungeonPanelTimeEndAccountMediator : public WindowMediator<MainDungeonPanelTimeEndAccountView> {
 public:
  MainDungeonPanelTimeEndAccountMediator();

 private:
  void Open();
  void Close() { view.Close(); }
};

}  // namespace G
