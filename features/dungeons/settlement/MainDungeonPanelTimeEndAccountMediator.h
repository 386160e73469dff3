#pragma once

#include "ui/Window.h"

namespace G {

class MainDungeonPanelTimeEndAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_TimeEnd_Account_Template";

  Ref<Button> Button_Mask, Button_Close, Button_Quit;
  std::vector<Ref<Button>> advice;

 protected:
  void Fields(Binder& b) override;
};

// The end of a dungeon whose time has run out. Only its close and quit buttons act.
class MainDungeonPanelTimeEndAccountMediator : public WindowMediator<MainDungeonPanelTimeEndAccountView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelTimeEndAccountMediator";

  MainDungeonPanelTimeEndAccountMediator() : WindowMediator(NAME) {}

  void Open();
  void Close() { view.Close(); }
};

}  // namespace G
