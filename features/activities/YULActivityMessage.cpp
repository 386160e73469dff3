/*
 * Decodes the server's messages for the hall and passes them on. A handler reads its fields from
 * the ByteArray in the order they were sent, stores them in a model or hands them to a
 * notification, and keeps nothing itself. Since reading moves the position forward, a field that
 * isn't used must still be read when another follows it. Opening and closing share
 * TellItsFeature(), which informs the feature behind an activity, while YULActivityProxy keeps the
 * hall's own state and notices.
 */
#include "features/activities/YULActivityMessage.h"

#include "config/StaticGroup.h"
#include "config/records/WorldBossPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityProxy.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/games/ParkourProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/pvp/PvpNotes.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpen1Proxy.h"
#include "net/wire/MessageUtil.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"
#include "world/WorldNotes.h"

namespace Message {

namespace N = G::NotificationConstant;
using G::ActivityId;
using G::ByteArray;
using G::NoteSender;
using G::YULActivityLivePointBoxProxy;
using G::YULActivitypanelBossViewProxy;
using G::YULActivityProxy;

// Activities.

void YULActivityMessage::RecvActivityOpen(ByteArray& command) {
  const int act = command.ReadVarint32();
  TellItsFeature(act, true);
  NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM);
  YULActivityProxy::Instance()->updateActivityOpenState(act, true);
  YULActivityProxy::Instance()->addActNotifyMessage(G::NotifyMessageType::Activity, act);
}

void YULActivityMessage::RecvActivityClose(ByteArray& command) {
  const int act = command.ReadVarint32();
  TellItsFeature(act, false);
  NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM);
  if (act == ActivityId::kBattlefields) NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI);
  YULActivityProxy::Instance()->updateActivityOpenState(act, false);
  YULActivityProxy::Instance()->clearNotifyMessage(G::NotifyMessageType::Activity, act);
}

// Passes the new state to the feature that owns the activity. An id without a case needs nothing
// here, and its state in the hall is still updated by the caller.
void YULActivityMessage::TellItsFeature(int act, bool open) {
  const auto markInGuild = [=] {
    const auto guild = G::GangProxy::Instance();
    open ? guild->addGangRedPointIdList(act) : guild->removeGangRedPointIdList(act);
  };
  switch (act) {
    case ActivityId::kParkour:
      // The model may be absent, in which case only the notification goes out.
      if (const auto parkour = G::Facade::Proxy<G::ParkourProxy>()) parkour->isOpen = open;
      return NoteSender::SendNotification(N::PARKOUR_OPEN_OR_CLOSE);
    case ActivityId::kGangWarsPre:
      markInGuild();
      YULActivityProxy::Instance()->isOpenGangWarsPre = open;
      return NoteSender::SendNotification(N::GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE, open);
    // Both activities share one flag, so the latest message about either of them decides it.
    case ActivityId::kGangWarsFinal:
    case ActivityId::kGangBattle:
      markInGuild();
      YULActivityProxy::Instance()->isOpenGangWarsFinal = open;
      return G::RedPointMgr::UpdatePoint(G::RedPointType::GANG_BATTLE);
    case ActivityId::kGuildBonfire:
      return markInGuild();
    case ActivityId::kGuildLord:
      markInGuild();
      if (open) NoteSender::SendNotification(N::GANG_VIEWREFRESH);
      return;
    case ActivityId::kGuildRobber:
    case ActivityId::kCashCarrier:
      // Opening doesn't mark these two here; closing only takes the mark away.
      if (!open) markInGuild();
      return;
  }
}

void YULActivityMessage::RecvActivityNumber(ByteArray& command) {
  const auto hall = YULActivityProxy::Instance();
  // A count comes first, then five fields for each activity; a count of 0 skips the loop. All five
  // are read before the update, so an id that the table doesn't know is ignored without shifting
  // the entries after it.
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32(), num = command.ReadVarint32();
    const bool open = command.ReadBool();
    const int boxState = command.ReadVarint32(), rewardNum = command.ReadVarint32();
    hall->updateActivityVO(id, num, open, boxState, rewardNum);
  }
  // The new counts now show which rewards were taken, so the marks for those asked for are no
  // longer needed.
  YULActivityLivePointBoxProxy::Instance()->ForgetAskedRewards();
  NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM);
  hall->updateActivityInfoAtFiveClock();
  NoteSender::SendNotification(N::ACTIVITY_NUMER_UPDATE);
  hall->clearActivityNotifyMessage();
}

void YULActivityMessage::activityFinish(ByteArray& command) {
  constexpr int kActivityDungeon = 60001, kLost = 0, kWon = 1;
  // Skips a field to get to the result.
  command.ReadVarint32();
  const int result = command.ReadVarint32();
  const std::string award = command.ReadString();
  const int time = command.ReadVarint32();
  command.ReadVarint32();

  NoteSender::SendNotification(N::ROLE_CONTROL_STOP_AUTO_ATTACK, "YULActivityMessage 1");
  NoteSender::SendNotification(N::CMD_RAID_FINISH_OUT);
  const auto account = G::New<G::DungeonAccountData>(kActivityDungeon, result, award, time);
  // Exactly one account window opens for 0 or 1; another result ends the raid without one.
  if (result == kWon) NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, account);
  if (result == kLost) NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE, account);
}

// Boxes and rewards.

void YULActivityMessage::RecvPlayerLivePoint(ByteArray& command) {
  const auto boxes = YULActivityLivePointBoxProxy::Instance();
  boxes->LivePoint = command.ReadVarint32();
  // This value alone decides the box states; LivePoint is just kept. Both are stored before the
  // list is rebuilt.
  boxes->LivePointToday = command.ReadVarint32();
  boxes->updateBoxState();
}

void YULActivityMessage::RecvPlayerLiveBoxGet(ByteArray& command) {
  const auto boxes = YULActivityLivePointBoxProxy::Instance();
  // Replaces the whole text, including the ids that onTakeActiveDegreeResponse() appended since
  // the last message.
  boxes->LiveBoxGetStr = command.ReadString();
  boxes->updateBoxState();
}

void YULActivityMessage::BoxGetResult(ByteArray& command) {
  const auto boxes = YULActivityLivePointBoxProxy::Instance();
  const int result = command.ReadVarint32();
  // The answer doesn't name its box, so the id comes from the questions that LivePointGetRequest()
  // noted. An answer that matches none is dropped, as there is no box to mark.
  const auto id = boxes->requestIds.Take();
  if (!id) return;
  boxes->onTakeActiveDegreeResponse(result, *id);
  NoteSender::SendNotification(N::LIVE_POINT_BOX_UPDATE);
}

void YULActivityMessage::RecvBoxInfo(ByteArray& command) {
  // Stored before the list is looked at, so the number is updated even when no boxes follow.
  YULActivityLivePointBoxProxy::Instance()->toDaySwapNumber = command.ReadByte();
  const auto boxes = G::ReadList<std::int16_t, G::RecvBoxInfoData>(command, [](ByteArray& entry) {
    // The braces matter: a braced list is evaluated from left to right, so the byte is read before
    // the two numbers. As arguments of an ordinary call, the order of the reads would not be
    // fixed.
    return G::RecvBoxInfoData{entry.ReadByte(), entry.ReadVarint32(), entry.ReadVarint32()};
  });
  if (!boxes || boxes->empty()) return;
  NoteSender::SendNotification(N::UI_YULACTIVITY_RECV_UPDATE_BOX_STATE, boxes);
  NoteSender::SendNotification(N::LIVE_POINT_BOX_UPDATE);
}

void YULActivityMessage::SendGetBox(ByteArray& command) {
  // Despite the handler's name nothing is sent to the server: the number received goes to whoever
  // opens the box award.
  NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_BOXAWARD_OPEN, command.ReadVarint32());
}

void YULActivityMessage::updateLevelRewards(ByteArray& command) {
  G::SystemOpen1Proxy::Instance().S2CUpdateTakeRewardList(command.ReadString());
}

// World bosses.

void YULActivityMessage::ResponseBossInfo(ByteArray& command) {
  // The answer has arrived, so the waiting indicator goes away before the data is handed on.
  G::ActivityIndicator::HideActivityIndicatorView();
  const auto states = G::ReadList<std::uint8_t, G::ResponseBossVo>(command, [](ByteArray& entry) {
    return G::ResponseBossVo{entry.ReadByte(), entry.ReadByte(), entry.ReadVarint32()};
  });
  YULActivitypanelBossViewProxy::Instance()->setBossData(*states);
}

void YULActivityMessage::ResponseBossHPInfo(ByteArray& command) {
  G::ActivityIndicator::HideActivityIndicatorView();
  const int id = command.ReadByte(), hp = command.ReadShort();
  YULActivitypanelBossViewProxy::Instance()->SetBossHpData(id, hp);
}

void YULActivityMessage::ResponseBossBoxInfo(ByteArray& command) {
  const int id = command.ReadByte(), count = command.ReadByte();
  // The state changes even for a boss without a row; only the tip below needs the table.
  YULActivitypanelBossViewProxy::Instance()->ChangeBossState(id);
  const auto boss = G::Find<G::WorldBossPo>(id);
  if (!boss) return;
  // For type 1 the tip gets two numbers: a count of 2 with a treasureCount of 5 passes 2 and 5.
  // Other types get a tip without numbers.
  boss->type == 1 ? G::Tip(21800289, count, boss->treasureCount) : G::Tip(21800290);
}

void YULActivityMessage::BoxError(ByteArray& command) {
  const int kind = command.ReadByte(), code = command.ReadByte();
  // Kind 1 always gives a tip, and kind 2 only for code 1, so its other codes pass silently. Any
  // other kind gets the general tip, whatever its code.
  if (kind == 1) return G::Tip(code == 1 ? 21800291 : 21800292);
  if (kind != 2) return G::Tip(21800294);
  if (code == 1) G::Tip(21800293);
}

void YULActivityMessage::bossReflush(ByteArray& command) {
  YULActivitypanelBossViewProxy::Instance()->AddLiveBoss(command.ReadVarint32());
}

void YULActivityMessage::OnResponseWorldBossNianOpenState(ByteArray& command) {
  // Only 1 means open; any other byte counts as closed.
  YULActivitypanelBossViewProxy::Instance()->WorldBossNianOpenState = command.ReadByte() == 1;
}

}  // namespace Message
