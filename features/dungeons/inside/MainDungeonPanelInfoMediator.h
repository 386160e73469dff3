#pragma once

#include "features/dungeons/DungeonData.h"
#include "features/dungeons/inside/MainDungeonPanelInfoView.h"
#include "ui/Window.h"

namespace msg {
struct S2CInsp;
}

namespace G {

// Keeps the panel inside a dungeon in step with the main screen and the boss fight, and leads on through the levels of
// a boss challenge.
class MainDungeonPanelInfoMediator : public WindowMediator<MainDungeonPanelInfoView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelInfoMediator";

  MainDungeonPanelInfoMediator();

  Ref<MainDungeonPanelInfoView> GetView() const { return view; }

 private:
  void Open(const Ptr<DungeonInfoData>& info);
  void Close() { view.Close(); }
  void AddEvent();
  void CreateCheatsItem(int id);
  static bool InCampBattle();
  static void ButtonQuitOnClick();

  void OnMenuToggled(bool showsSkills);
  void TellTime();
  void OnFinished() { view->hideTextTime(); }
  void OnInspired(const Ptr<msg::S2CInsp>& inspiration);
  void OnBossHit(int uid) { view->ShowBossInfo(uid); }
  void ForgetFight();

  void checkArtbossInfo(const Row<MartialArtBossPo>& boss);
  static void checkFindNextLevel(const MartialArtBossPo& boss);
  static void WalkToNextLevel();
};

}  // namespace G
