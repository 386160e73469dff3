/*
 * Decodes the server's dungeon commands and turns them into state in the proxies and notifications
 * for the panels. The ready check comes first; then RecvDungeonInfo records which dungeon runs and
 * hands over to Begin, and RecvDungeonAccount closes the run through ShowLoss or ShowWin. The
 * handlers keep nothing themselves: what outlasts a command lives in the proxies and is stored
 * before the related notifications go out, so that listeners find it fresh. A body has to be read
 * field by field in wire order, which the braced initializers guarantee, since they evaluate from
 * left to right.
 */
#include "features/dungeons/DungeonMessage.h"

#include "config/define/MainUIAddtionType.h"
#include "config/helpers/ShownName.h"
#include "config/records/DungeonPo.h"
#include "engine/scene/Clock.h"
#include "features/bag/BagNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/companions/TorvinProxy.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/GoldCopyProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/MessageUtil.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "util/host/TalkingDataUtil.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/story/StoryController.h"

namespace Message {

namespace N = G::NotificationConstant;
using G::ByteArray;
using G::DebugUtil;
using G::DungeonType;
using G::MainDungeonProxy;
using G::NoteSender;
using G::SceneController;

// The way in.

void DungeonMessage::RecvDungeonEnterReadyCaptain(ByteArray& command) {
  // With parentheses in place of these braces the order of the two reads would be unspecified, and
  // the id could be read out of the role's bytes.
  const G::DungeonEnterReadyCaptainData call{command.ReadLong(), command.ReadVarint32()};
  // The choice is stored even when no panel opens, since the ready and cancel requests in
  // MainDungeonCommand take the dungeon's id from the proxy.
  MainDungeonProxy::Instance()->ChooseDungeon(call.id);
  if (SceneController::isInDungeon) {
    DebugUtil::log("收到 服务器返回 队长申请 当前在副本中不弹出准备面板", DebugUtil::INFO);
  } else {
    NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_CREATE,
                                 New<G::DungeonEnterReadyCaptainData>(call));
  }
  if (MainDungeonProxy::GetDungeonTaskType(call.id) == DungeonType::Dreamland) G::Dreamland::kWeapons.QueryVisits();
}

void DungeonMessage::RecvDungeonEnterReady(ByteArray& command) {
  const G::DungeonEnterReadyMemberData member{command.ReadLong(), command.ReadVarint32()};
  DebugUtil::log(member.ToString(), DebugUtil::INFO);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_READY_ITEM_UPDATE, New<G::DungeonEnterReadyMemberData>(member));
}

void DungeonMessage::RecvDungeonCloseReadyCaptain(ByteArray& command) {
  const G::DungeonEnterReadyCaptainData call{command.ReadLong(), command.ReadVarint32()};
  // Nothing is closed here: MainDungeonCommand reacts by destroying the ready panel and showing a
  // tip, and makes no use of the body.
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_RESPONSE_CLOSE_READY_CAPTAIN,
                               New<G::DungeonEnterReadyCaptainData>(call));
}

void DungeonMessage::RecvDungeonTianGangDiShaOpen(ByteArray& command) {
  const G::TianGangDiShaOpenData answer{command.ReadByte(), command.ReadInt(), command.ReadVarint32()};
  NoteSender::SendNotification(N::RECV_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, New<G::TianGangDiShaOpenData>(answer));
}

void DungeonMessage::RecvDungeonTianGangDiShaState(ByteArray& command) {
  const int code = command.ReadByte();
  // The names are read whatever the code, though only code 3 uses them; a code without a case ends
  // silently. With code 3 and "A,B" two tips appear, one for A and one for B.
  const std::string names = command.ReadString();
  switch (code) {
    case 2:
      return G::Tip(21800168);
    case 3:
      return G::text::EachPiece(names, ',', [](std::string_view name) {
        G::PopTips::ShowPopTips(G::Format("{0}{1}", G::ShownName(name), G::KLocalization::GetLocalString(21800169)));
      });
    case 5:
      return G::Tip(21800170);
  }
}

// Inside.

void DungeonMessage::RecvDungeonInfo(ByteArray& command) {
  const G::DungeonInfoData info{command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32()};
  const auto dungeons = MainDungeonProxy::Instance();
  // The id has to be stored before GetCurDungeonPo asks for the current dungeon, or the row of the
  // previous one could be used.
  dungeons->SetDungeonID(info.raidTemId);
  dungeons->SetDungeonState(info.status);
  // A new entry forgets when the last run ended; a return keeps the time that RecvDungeonAccount
  // has set.
  if (!SceneController::isInDungeon) dungeons->endedAt.reset();  // else he is back after a lost line
  const auto dungeon = dungeons->GetCurDungeonPo();
  if (const auto corridor = G::Facade::Proxy<G::EndlessCorridorProxy>()) {
    // The command and the table count in milliseconds, the corridor in whole seconds: 90500
    // becomes 90. The remaining time is kept even for an unknown dungeon, while the total then
    // stays as it was.
    corridor->m_endlessRorridorVo.m_remainTime = info.time / 1000;
    if (dungeon) corridor->m_endlessRorridorVo.m_totalTime = dungeon->limitTime / 1000;
  }
  if (!dungeon) return DebugUtil::log(G::Format("No dungeon {0}", info.raidTemId), DebugUtil::ERROR);
  // A run that is already over still updates the proxies above, but must not open the panels
  // again.
  if (info.status != MainDungeonProxy::kOver) Begin(*dungeon, New<G::DungeonInfoData>(info));
}

void DungeonMessage::Begin(const G::DungeonPo& dungeon, const Ptr<G::DungeonInfoData>& info) {
  // Taken first, because a reading after the calls below could mistake a new entry for a return
  // and drop the boss show.
  const bool isBack = SceneController::isInDungeon;  // after a lost line
  NoteSender::SendNotification(N::CLOSE_BOSS_TRIAL);
  G::BeginDungeon();
  G::SystemOpenProxy::Instance()->saveSystemOpenStateByType(G::SystemOpenTriggerType::ENTER_DUNGEON);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_IN_SCENE);
  PrepareHero(info->status);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_INFO_CREATE, info);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY);
  CreatDungeonDamageItem();
  if (!isBack && G::MainUIAddtionType::loadingFinish && dungeon.bossShowID != 0)
    G::StoryController::playBossShow(dungeon.bossShowID);
  NoteSender::SendNotification(N::HIDE_WUXUE_PANEL_VIEW);
  NoteSender::SendNotification(N::HIDE_WUXUEREPLACE_VIEW);
  G::TalkingDataUtil::dungeonStart(std::to_string(dungeon.id));
  if (dungeon.type == DungeonType::Dreamland) G::Dreamland::kWeapons.QueryVisits();  // its end depends on them
  if (dungeon.minPlayer > 1) G::NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = false;
}

void DungeonMessage::PrepareHero(int state) {
  const auto hero = SceneController::CurrentHero();
  // Without a hero the rest of Begin still goes on; only the pets' recovery, the entrance note and
  // the dismount are left out.
  if (!hero) return;
  if (state == MainDungeonProxy::kRunning && MainDungeonProxy::isWitnessABattle) {
    if (const auto companions = G::Facade::Proxy<G::TorvinProxy>()) companions->OnekeyRecoveryPet();
    NoteSender::SendNotification(N::WITNESSABATTLEENTRANCE);
  }
  if (hero->characterVo->horseResourceId != 0) hero->RequestDisMountMyHorse();  // perhaps before it is in the saddle
}

void DungeonMessage::CreatDungeonDamageItem() {
  std::vector<G::DungeonDamageInfoData> rows;
  // Rows start with zero damage, hurt and heal, so there is a table before the first report. The
  // player's own row is added only outside a team; within one it has to come from the member list.
  for (const auto& member : MainDungeonProxy::GetTeamMemberInfo()) rows.push_back({member.RoleID, member.Name});
  if (!MainDungeonProxy::IsTeam()) rows.push_back({G::MyRole().roleid, G::MyRole().name()});
  ShowDamage(std::move(rows));
}

void DungeonMessage::RecvDungeonDamageInfo(ByteArray& command) {
  const int count = command.ReadShort();
  // An empty report leaves the table as it is, so the rows made by CreatDungeonDamageItem stay.
  if (count == 0) return;
  std::vector<G::DungeonDamageInfoData> rows;
  // A row takes five reads: role id, name, then damage, hurt and heal. One field more or less
  // would shift all rows behind it.
  while (std::ssize(rows) < count) {
    rows.push_back(
        {command.ReadLong(), command.ReadString(), command.ReadLong(), command.ReadLong(), command.ReadLong()});
  }
  ShowDamage(std::move(rows));
}

void DungeonMessage::ShowDamage(const List<G::DungeonDamageInfoData>& rows) {
  // A report replaces the whole list and is not merged: a player missing from it vanishes from the
  // stored rows.
  MainDungeonProxy::Instance()->dungeonDamageInfoDataList = rows;
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_CREATE, rows);
}

void DungeonMessage::raidAllDie(ByteArray&) {
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_CREATE);
}

void DungeonMessage::raidClearAllDie(ByteArray&) {
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY);
}

void DungeonMessage::CMD_RAID_GUARD_INFO(ByteArray& command) {
  const G::DungeonGuardData waves{command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32(),
                                  command.ReadVarint32(), command.ReadVarint32()};
  NoteSender::SendNotification(N::CMD_RAID_GUARD_INFO_OUT, New<G::DungeonGuardData>(waves));
}

void DungeonMessage::CMD_RAID_GUARD_NEW_INFO(ByteArray& command) {
  const G::DefendDungeonNewData waves{command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32(),
                                      command.ReadVarint32()};
  NoteSender::SendNotification(N::DEFEND_FB_NEW_INFO, New<G::DefendDungeonNewData>(waves));
}

void DungeonMessage::ResonseRaidTalk(ByteArray& command) {
  NoteSender::SendNotification(N::OPEN_NPCMINIDIALOGPANEL, command.ReadVarint32());
}

void DungeonMessage::guanZhanNum(ByteArray& command) {
  NoteSender::SendNotification(N::UPDATE_GUANZHANNUM, command.ReadVarint32());
}

// The end.

void DungeonMessage::RecvDungeonAccount(ByteArray& command) {
  const G::DungeonAccountData account{command.ReadVarint32(), command.ReadVarint32(), command.ReadString(),
                                      command.ReadVarint32()};
  const std::string id = std::to_string(account.raidTemId);
  MainDungeonProxy::Instance()->endedAt = engine::Clock::RealTime();
  NoteSender::SendNotification(N::ROLE_CONTROL_STOP_AUTO_ATTACK, "DungeonMessage 1");
  // Goes out whatever the result. A win value other than kLost and kWon gets this far, then finds
  // neither a panel nor statistics.
  NoteSender::SendNotification(N::CMD_RAID_FINISH_OUT);
  if (account.win == G::DungeonAccountData::kLost) {
    ShowLoss(account);
    G::TalkingDataUtil::dungeonFail(id, G::KLocalization::GetLocalString(21800167).Text());
  } else if (account.win == G::DungeonAccountData::kWon) {
    // ShowWin gets a copy on the heap, because the settlement may be shown after this handler has
    // returned.
    ShowWin(New<G::DungeonAccountData>(account));
    if (const auto story = G::StoryController::instance) {
      story->checkConditions(
          G::StoryEvent{G::StoryType::DungeonFinished, MainDungeonProxy::Instance()->GetDungeonID()});
    }
    G::TalkingDataUtil::dungeonPass(id);
  }
}

// The fallen choose how to revive. Who is on his feet still has to learn that it is over, and why.
void DungeonMessage::ShowLoss(const G::DungeonAccountData& account) {
  const auto hero = SceneController::CurrentHero();
  const auto dungeon = MainDungeonProxy::GetDungeonPoByID(account.raidTemId);
  // This test comes first: a fallen hero gets the revival even when time has run out, and so does
  // a missing hero or an unknown dungeon.
  if (!hero || !dungeon || hero->characterVo->batHp <= 0) {
    return NoteSender::SendNotification(N::ROLE_REVIVE, true, "0");
  }
  // The limit is in milliseconds, the settlement in seconds: with limitTime 600000 a time of 600
  // counts as time up, 599 as a plain loss. A limit of 0 means none.
  const bool timeUp = dungeon->limitTime > 0 && account.time >= dungeon->limitTime / 1000;
  if (timeUp) return NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_CREATE);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE);
}

void DungeonMessage::ShowWin(const Ptr<G::DungeonAccountData>& account) {
  constexpr float kCorridorQuiet = 3.5f, kHiddenRealmQuiet = 20;
  constexpr int kQuiet = G::GameCDMgr::dungeonEndDelayCD;
  auto& cooldowns = G::GameCDMgr::getInstance();
  const int type = MainDungeonProxy::GetDungeonTaskType(account->raidTemId);
  // Captures the pointer by value, so the account outlives this call when a timer settles later.
  const auto settle = [account] { NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, account); };

  // The first match wins, so the order matters: a main dungeon settles at once whatever its type,
  // and a climb is recognized by its flag before the corridor and the types after it are looked
  // at.
  if (MainDungeonProxy::Instance()->IsCurMainDungeon()) {
    NoteSender::SendNotification(N::MAIN_UI_MOVE_UP, true);
    NoteSender::SendNotification(N::HIDE_QUICK_USE_VIEW);
    settle();
    NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY);
  } else if (type == DungeonType::DragonGate) {
    NoteSender::SendNotification(N::DRAGON_OPEN_RESULT_UI);
  } else if (G::GoldCopyProxy::Instance()->isClimbing) {
    NoteSender::SendNotification(N::ACTIVITY_GOLDCOPY_WIN, account);
  } else if (type == DungeonType::EndlessCorridor) {
    // The result waits out the cooldown. The player may have left by then, hence the look at
    // isInDungeon; the quick-use view is hidden now and once more at the end, in case it has come
    // back meanwhile.
    cooldowns.startCDTimer(kQuiet, kCorridorQuiet)->addTimeEndListener({}, [settle](G::GameCD&) {
      NoteSender::SendNotification(N::HIDE_QUICK_USE_VIEW);
      if (SceneController::isInDungeon) settle();
    });
    NoteSender::SendNotification(N::HIDE_QUICK_USE_VIEW);
  } else if (type == DungeonType::HiddenRealm) {
    // Its reward panel takes the settlement out of the cooldown when it closes.
    cooldowns.startCDTimer(kQuiet, kHiddenRealmQuiet, 1, ListOf(account));
  } else if (DungeonType::EndsAsDreamland(type)) {
    NoteSender::SendNotification(N::SHOW_DREAMLAND_FINISHED_VIEW,
                                 G::DreamlandRun{account->raidTemId, account->time, account->award});
  } else {
    settle();
  }
}

}  // namespace Message
