#pragma once

#include "features/dungeons/settlement/MainDungeonPanelWinAccountView.h"
#include "ui/Window.h"

namespace G {

// Shows what a won dungeon has given, and then leaves it.
class MainDungeonPanelWinAccountMediator : public WindowMediator<MainDungeonPanelWinAccountView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelWinAccountMediator";

  MainDungeonPanelWinAccountMediator();

  void Open(const std::string& award);

 private:
  void Close() { view.Close(); }
  static std::vector<IdNumberVo> SlotsOf(const std::string& award);  // the best first
  static std::optional<int> Badge();                                 // none unless players vie for the most damage
  static void LeaveDungeon();
  static void ButtonQuitOnClick();
};

}  // namespace G
