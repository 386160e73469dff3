/*
 * Carries out dungeon notifications: some become requests to the server, others open, update or
 * close panels. Execute finds the handler by the note's name in two tables, one for handlers
 * without a body and one for those that unpack it. The requests take the dungeon's id from
 * MainDungeonProxy, so it has to be chosen there beforehand. Leaving ends in DungeonOut, whether
 * the player asks for it or the scene is left.
 */
#include "features/dungeons/MainDungeonCommand.h"

#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyMediator.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/items/PropTip.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "framework/FindMediator.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "world/scene/SceneController.h"

namespace G {

void MainDungeonCommand::Execute(const Note& note) {
  namespace N = NotificationConstant;
  // A handler that needs the note's body belongs in the second table; here the body would be
  // dropped.
  static constexpr std::pair<std::string_view, void (*)()> kDeeds[] = {
      {N::UI_MAIN_DUNGEON_OUT_SCENE, DungeonOut},
      {N::UI_MAIN_DUNGEON_REQUEST_ENTER, SendMainDungeontEnter},
      {N::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN, SendEnterReadyCaptain},
      {N::UI_MAIN_DUNGEON_REQUEST_CLOSE_READY_CAPTAIN, SendCloseReadyCaptain},
      {N::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_MEMBER, SendEnterReadyMember},
      {N::UI_MAIN_DUNGEON_RESPONSE_CLOSE_READY_CAPTAIN, RecvCloseReadyCaptain},
  };
  static constexpr std::pair<std::string_view, void (*)(const Any&)> kDeedsWithBody[] = {
      {N::UI_MAIN_DUNGEON_REQUEST_EXIT, SendMainDungeontExit},
      {N::UI_MAIN_DUNGEON_READY_ITEM_UPDATE, RecvUpdateReadyItem},
      {N::SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, SendTianGangDiShaEnterUI_Exp},
      {N::RECV_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, RecvTianGangDiShaEnterUI_Exp},
  };
  for (const auto& [name, deed] : kDeeds) {
    // The first match ends the search, and a name found in neither table does nothing.
    if (note.name == name) return deed();
  }
  for (const auto& [name, deed] : kDeedsWithBody) {
    if (note.name == name) return deed(note.body);
  }
}

void MainDungeonCommand::DungeonOut() {
  namespace N = NotificationConstant;
  // The array takes only notes without a body, which is what lets one loop send them all. A new
  // panel that must not outlast the run needs its closing note here.
  static constexpr NoteName<> kCloses[] = {
      N::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_DESTORY,
      N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY,
      N::UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY,
      N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY,
      N::UI_MAIN_DUNGEON_PANEL_INFO_DESTORY,
      N::UI_MAIN_DUNGEON_WUZHENGQIN_WIN_ACCOUNT_DESTORY,
      N::UI_DREAMLAND_END_DESTROY,
      N::UI_MAIN_DUNGEON_TIANGANGDISHA_EXIT_BUTTON_DESTROY,
      N::UI_ENEMY_COUNT_CLOSE,
      N::UI_TIMECOUNT_CLOSE,
      N::GANGLINGZHU_PLANVIEW_HIDE,
      N::GANG_BOXVIEWHIDE,
      N::HIDE_TIGER_DRAGON_BATTLE_VIEW,
  };
  PropTip::Hide();
  for (const auto& close : kCloses) SendNotification(close);
}

void MainDungeonCommand::SendMainDungeontEnter() {
  const auto dungeons = MainDungeonProxy::Instance();
  const int id = dungeons->GetDungeonID();
  UIManager::CleanAllUIExcept();
  Request(ProtocolIn::CMD_ENTER_RAID, id);
  // A taskID of 0 means that no quest leads there, so nobody has to be told of the start.
  if (dungeons->dungeonInfo.taskID == 0) return;
  // A copy goes out, so a later choice of dungeon does not change what the listeners hold.
  SendNotification(NotificationConstant::ON_START_ENTER_DUNGEON, New<DungeonInfoVO>(dungeons->dungeonInfo));
}

void MainDungeonCommand::SendMainDungeontExit(const Any& body) {
  constexpr int kFirstCorridor = 207001, kLastCorridor = 207010;
  const auto& scene = SceneController::curScenePo;
  // Both ends count as corridor: scene 207001 and 207010 leave by the tower's own command, 207011
  // by the ordinary one. Without a scene the ordinary one is used too.
  if (scene && scene->id >= kFirstCorridor && scene->id <= kLastCorridor) {
    Request(ProtocolIn::CMD_LIMITLESSTOWER_EXIT);
  } else {
    Request(ProtocolIn::CMD_LEAVE_RAID, static_cast<std::int16_t>(body ? 1 : 0));
  }
  // The panels close at once and do not wait for the server, so this can run again when the scene
  // is really left.
  DungeonOut();
}

void MainDungeonCommand::SendEnterReadyCaptain() {
  MainDungeonProxy::TeamEnterRaidApply(MainDungeonProxy::GetTeamID(), MainDungeonProxy::Instance()->GetDungeonID());
}

void MainDungeonCommand::SendCloseReadyCaptain() {
  Request(ProtocolIn::CMD_TEAM_ENTER_CANCEL, MainDungeonProxy::GetTeamID(),
          MainDungeonProxy::Instance()->GetDungeonID());
}

void MainDungeonCommand::SendEnterReadyMember() {
  Request(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, MainDungeonProxy::GetTeamID(),
          MainDungeonProxy::Instance()->GetDungeonID());
}

void MainDungeonCommand::SendTianGangDiShaEnterUI_Exp(const Any& npc) {
  // A player inside a dungeon only gets a tip; going on would overwrite the id of the run he is
  // in.
  if (SceneController::isInDungeon) return Tip(21801000);
  const int id = MainDungeonProxy::GetDungeonPoByID(npc.As<Row<NewMonsterPo>>()->fuBenID)->id;
  // Stored before the request, so that the id is in place when the answer opens the entry panel.
  MainDungeonProxy::Instance()->SetDungeonID(id);
  Request(ProtocolIn::CMD_TIANGANG_OPEN, id);
}

void MainDungeonCommand::RecvCloseReadyCaptain() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY);
  Tip(21800129);
}

void MainDungeonCommand::RecvUpdateReadyItem(const Any& member) {
  FindMediator<MainDungeonPanelEnterReadyMediator>()->MarkReady(member.As<Ptr<DungeonEnterReadyMemberData>>()->roleId);
}

void MainDungeonCommand::RecvTianGangDiShaEnterUI_Exp(const Any& body) {
  const auto answer = body.As<Ptr<TianGangDiShaOpenData>>();
  // Only state 1 opens the panel, with the experience from the answer; 2 and 4 have tips of their
  // own, and all others share the last one.
  switch (answer->state) {
    case 1:
      return FindMediator<MainDungeonPanelEnterMediator>()->OpenTianGangDiSha(answer->exp);
    case 2:
      return Tip(21800126);
    case 4:
      return Tip(21800127);
    default:
      return Tip(21800128);
  }
}

}  // namespace G
