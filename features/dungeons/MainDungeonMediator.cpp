#include "features/dungeons/MainDungeonMediator.h"

#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyMediator.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoMediator.h"
#include "features/dungeons/inside/MainDungeonPanelWipeOutTimeMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelLoseAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelTimeEndAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelWinAccountMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "framework/FindMediator.h"
#include "framework/NotificationConstant.h"
#include "util/DebugUtil.h"
#include "world/combat/GameCDMgr.h"

namespace G {

MainDungeonMediator::MainDungeonMediator() : Mediator("MainDungeonMediator") {
  namespace N = NotificationConstant;
  using Me = MainDungeonMediator;
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, &Me::CreateEnterPanel);
  On(N::UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE, &Me::CreateEnterChallengePanel);
  On(N::UI_MAIN_DUNGEON_PANEL_CHALLENGE_DESTORY, &Me::Close<MainDungeonPanelEnterChallengeMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_CREATE, &Me::CreateEnterReadyPanel);
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY, &Me::Close<MainDungeonPanelEnterReadyMediator>);
  On(N::UI_MAIN_DUNGEON_JIA_READY_UI, &Me::CreateEnterJiaReadyPanel);
  On(N::ResponseDreamlandPoint, &Me::OnDreamlandPoints);

  On(N::UI_MAIN_DUNGEON_PANEL_INFO_CREATE, &Me::CreateInfoPanel);
  On(N::UI_MAIN_DUNGEON_PANEL_INFO_DESTORY, &Me::Close<MainDungeonPanelInfoMediator>);
  On(N::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_CREATE, &Me::CreateMainDungeonBattleItem);
  On(N::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_DESTORY, &Me::DestoryMainDungeonBattleItem);
  On(N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_CREATE, &Me::Open<MainDungeonPanelWipeOutTimeMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY, &Me::Close<MainDungeonPanelWipeOutTimeMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, &Me::CreateExitPanel);
  On(N::UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY, &Me::DestoryExitPanel);

  On(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, &Me::CreateWinAccountPanel);
  On(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY, &Me::Close<MainDungeonPanelWinAccountMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE, &Me::Open<MainDungeonPanelLoseAccountMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY, &Me::Close<MainDungeonPanelLoseAccountMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_CREATE, &Me::Open<MainDungeonPanelTimeEndAccountMediator>);
  On(N::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_DESTORY, &Me::Close<MainDungeonPanelTimeEndAccountMediator>);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::CloseTheRest);
}

template <class Controller>
void MainDungeonMediator::Open() {
  FindMediator<Controller>()->Open();
}

template <class Controller>
void MainDungeonMediator::Close() {
  FindMediator<Controller>()->Close();
}

// The way in.

void MainDungeonMediator::CreateEnterPanel(const Ptr<DungeonInfoVO>& entry) {
  if (!entry) return DebugUtil::log("请传入副本VO：DungeonInfoVO", DebugUtil::ERROR);
  if (GameCDMgr::getInstance().getGameCD(GameCDMgr::enterDungeonCD)) return;
  const auto dungeons = MainDungeonProxy::Instance();
  dungeons->ChooseDungeon(entry->dungeonID);
  dungeons->dungeonInfo = *entry;
  FindMediator<MainDungeonPanelEnterMediator>()->OpenMain(MainDungeonProxy::GetDungeonPoByID(entry->dungeonID));
}

void MainDungeonMediator::CreateEnterChallengePanel() {
  if (const auto entry = FindMediator<MainDungeonPanelEnterMediator>()->GetView()) {
    FindMediator<MainDungeonPanelEnterChallengeMediator>()->Open(RefTo(&entry->Node()));
  }
}

void MainDungeonMediator::CreateEnterReadyPanel(const Ptr<DungeonEnterReadyCaptainData>& call) {
  FindMediator<MainDungeonPanelEnterReadyMediator>()->OpenForTeam(call->id);
}

void MainDungeonMediator::CreateEnterJiaReadyPanel() {
  FindMediator<MainDungeonPanelEnterReadyMediator>()->OpenForPractice();
}

void MainDungeonMediator::OnDreamlandPoints(int points) {
  FindMediator<MainDungeonPanelEnterReadyMediator>()->SetViewTip(points);
}

// Inside.

void MainDungeonMediator::CreateInfoPanel(const Ptr<DungeonInfoData>& info) {
  const auto dungeon = MainDungeonProxy::Instance()->GetCurDungeonPo();
  if (!dungeon || dungeon->type != DungeonType::WithoutPanel) FindMediator<MainDungeonPanelInfoMediator>()->Open(*info);
}

void MainDungeonMediator::CreateMainDungeonBattleItem(const List<DungeonDamageInfoData>& members) {
  FindMediator<MainDungeonPanelInfoBattlePanelMediator>()->ShowMembers(members);
}

void MainDungeonMediator::DestoryMainDungeonBattleItem() {
  CreateMainDungeonBattleItem(std::vector<DungeonDamageInfoData>());
}

void MainDungeonMediator::CreateExitPanel(const Any& kind) {
  FindMediator<MainDungeonPanelExitMediator>()->Open(kind.Try<Str>().value_or(Str()).Text());
}

void MainDungeonMediator::DestoryExitPanel() {
  Close<MainDungeonPanelExitMediator>();
  MainDungeonProxy::Instance()->DropQuestStep();
}

// The end.

void MainDungeonMediator::CreateWinAccountPanel(const Ptr<DungeonAccountData>& account) {
  namespace N = NotificationConstant;
  constexpr int kLeavesAtOnce = 100;  // as a `winClearTime`
  const auto dungeon = MainDungeonProxy::GetDungeonPoByID(account->raidTemId);
  if (!dungeon) return;
  switch (dungeon->type) {
    case DungeonType::Dreamland:
      return EndDreamland(dungeon->needLv);
    case 3:
    case 4:
    case 18:
      return SendNotification(N::SHOW_ACTIVITY_PASS_LAYER_VIEW, account, "0");
    case 6:
    case 7:
    case DungeonType::HiddenRealm:
      return SendNotification(N::SHOW_ACTIVITY_PASS_LAYER_VIEW, account, "1");
    case 10:
      return MainDungeonProxy::RequestLeave();
    case DungeonType::EndlessCorridor:
      return SendNotification(N::UI_ENDLESS_CORRIDOR_WIN_OPEN, account);
    case DungeonType::Main:
    case 2:
    case 14:
    case 29:
      if (dungeon->winClearTime == kLeavesAtOnce || dungeon->isCheckout == 0) return;
      [[fallthrough]];
    case DungeonType::Activity:
      return FindMediator<MainDungeonPanelWinAccountMediator>()->Open(account->award);
  }
}

// Who has outgrown the dungeon or has no points left draws no prize.
void MainDungeonMediator::EndDreamland(int needLv) {
  constexpr int kMostLevelsAbove = 19;
  const bool draws = MyRole().level - needLv <= kMostLevelsAbove && DreamlandProxy::Instance()->m_dreamlandPoint > 0;
  SendNotification(draws ? NotificationConstant::UI_DREAMLAND_END_CREATE
                         : NotificationConstant::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW);
}

// The two windows that the command's notifications don't close.
void MainDungeonMediator::CloseTheRest() {
  Close<MainDungeonPanelWipeOutTimeMediator>();
  Close<MainDungeonPanelTimeEndAccountMediator>();
}

}  // namespace G
