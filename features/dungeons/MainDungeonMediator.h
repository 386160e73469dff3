#pragma once

#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonData.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "framework/Mediator.h"

namespace G {

// Opens and closes the windows of a dungeon run, each through its own controller, and chooses the settlement.
class MainDungeonMediator : public Mediator {
 public:
  MainDungeonMediator();

 private:
  template <class Controller>
  void Open();
  template <class Controller>
  void Close();

  void CreateEnterPanel(const Ptr<DungeonInfoVO>& entry);
  void CreateEnterChallengePanel();
  void CreateEnterReadyPanel(const Ptr<DungeonEnterReadyCaptainData>& call);
  void CreateEnterJiaReadyPanel();
  void OnDreamlandPoints(int points);

  void CreateInfoPanel(const Ptr<DungeonInfoData>& info);
  void CreateMainDungeonBattleItem(const List<DungeonDamageInfoData>& members);
  void DestoryMainDungeonBattleItem();
  void CreateExitPanel(const Any& kind);
  void DestoryExitPanel();

  void CreateWinAccountPanel(const Ptr<DungeonAccountData>& account);
  static void EndDreamland(int needLv);
  void CloseTheRest();
};

}  // namespace G
