#pragma once

#include "features/dungeons/entry/MainDungeonPanelEnterView.h"
#include "ui/Window.h"

namespace G {

struct DungeonPo;

// Decides whether the player enters a dungeon alone, calls the team into it, or looks for a team first.
class MainDungeonPanelEnterMediator : public WindowMediator<MainDungeonPanelEnterView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelEnterMediator";

  MainDungeonPanelEnterMediator();

  // Nothing opens for none.
  void OpenMain(Row<DungeonPo> dungeon);
  void OpenTianGangDiSha(Row<DungeonPo> dungeon, int exp);
  Ref<MainDungeonPanelEnterView> GetView() const { return view; }
  void SetTextTips(const Str& text);

 private:
  using UIType = MainDungeonPanelEnterView::DungeonEnterUIType;

  void Open(Row<DungeonPo> dungeon, UIType type, std::function<void()> fill);
  void AddEvent();
  void closeView();

  void ButtonChallengeOnClick();
  void ButtonTeamOnClick();
  void EnterDungeon();
  void EnterSingleDungeon();
  void EnterTeamPlat();
  bool IsAllMemberLevel() const;  // names those who aren't
  bool isNeedTeam() const;

  Row<DungeonPo> dungeon_;
  UIType curEnterType = UIType::Main;
};

}  // namespace G
