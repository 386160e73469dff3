#pragma once

#include "features/dungeons/entry/MainDungeonPanelEnterView.h"
#include "ui/Window.h"

namespace G {

struct DungeonInfoVO;
struct DungeonPo;

// Decides whether the player enters a dungeon alone, calls the team into it, or looks for a team first.
class MainDungeonPanelEnterMediator : public WindowMediator<MainDungeonPanelEnterView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelEnterMediator";

  MainDungeonPanelEnterMediator();

  void OpenTianGangDiSha(int exp);
  Ref<MainDungeonPanelEnterView> GetView() const { return view; }
  void SetTextName(const Str& text);
  void SetTextDesc(const Str& text);
  void SetTextTips(const Str& text);

 private:
  using UIType = MainDungeonPanelEnterView::DungeonEnterUIType;

  void OpenMain(const Ptr<DungeonInfoVO>& entry);
  void Open(Row<DungeonPo> dungeon, UIType type, std::function<void()> fill);
  void AddEvent();
  void OnHeroCreated();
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
