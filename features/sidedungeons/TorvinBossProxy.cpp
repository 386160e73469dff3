/*
 * Holds the client's picture of the companion boss mode and keeps it current from server messages.
 * Init binds a handler to each message; those for countdowns, ranking and drops store what arrived
 * in the public fields and then send a notification, on which the open windows read the fields
 * again. Countdowns arrive as seconds and are stored as moments on the real-time clock, which
 * SecondsUntil turns back into a remainder. Scenes, bosses and redemption prices come from config
 * tables instead. The equipment log is kept newest first, and GetEquipLog relies on that order.
 */
#include "features/sidedungeons/TorvinBossProxy.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/EquipmentRedemptionPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TorvinRewardPo.h"
#include "features/chat/ChatProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

// RedeemSelf leaves out the role name, since its log entry carries none, and the two completed
// redemptions add the money.
std::string TorvinBossEquipLogVo::Line() const {
  const auto item = Find<NewItemPo>(itemId);
  if (!item) return "";
  switch (type) {
    case TorvinBossLogType::Get:
      return Localized(70002021, roleName, item->name());
    case TorvinBossLogType::RedeemWait:
      return Localized(70002022, roleName, item->name());
    case TorvinBossLogType::Redeem:
      return Localized(70002023, roleName, item->name(), money);
    case TorvinBossLogType::RedeemSelf:
      return Localized(70002024, item->name(), money);
    case TorvinBossLogType::RedeemCancel:
      return Localized(70002025, roleName, item->name());
  }
  return "";
}

void TorvinBossProxy::Init() {
  On(&TorvinBossProxy::OnCountdowns);
  On(&TorvinBossProxy::OnDamageRank);
  On(&TorvinBossProxy::OnDrops);
  On(&TorvinBossProxy::OnLog);
  On(&TorvinBossProxy::OnLogEntry);
  On(&TorvinBossProxy::OnPlayerDied);
  On(&TorvinBossProxy::OnDropChanged);
  On(&TorvinBossProxy::OnRedeemed);
  DataModelManager::RegisterDataModel(this);
}

void TorvinBossProxy::Reset() {
  sceneId = 0;
  dictTorvinBossCD.clear();
  listDamageRank.clear();
  listWaitRedeemMsg.clear();
  listEquipLog.clear();
}

TorvinBossProxy::BossScene TorvinBossProxy::GetLine(int number) {
  static constexpr std::array<int, kLines> kLineParams{662, 663, 664};
  const int param = At1(kLineParams, number);
  return {ParamInt(param, 0), ParamInt(param, 1)};
}

// Rounds up, so 0.2 seconds left still count as 1; a moment 3.5 seconds past gives -3, which is
// raised to 0.
int TorvinBossProxy::SecondsUntil(float time) { return std::max(ToInt(std::ceil(time - Clock::RealTime())), 0); }

// Rows whose monster has no config entry are dropped, so callers can size their lists by the
// result.
std::vector<Row<TorvinRewardPo>> TorvinBossProxy::BossesOf(int scene) {
  return Where(All<TorvinRewardPo>(),
               [scene](const auto& row) { return row->sceneId == scene && Find<NewMonsterPo>(row->bossId); });
}

// An empty result means that the item has no redemption row, which callers treat differently from
// a price of 0.
std::optional<int> TorvinBossProxy::RedemptionCost(int itemId) {
  const auto row =
      FirstWhere(All<EquipmentRedemptionPo>(), [=](const auto& each) { return each->newItemId == itemId; });
  return row ? std::optional(row->needScore) : std::nullopt;
}

std::string TorvinBossProxy::CountText() const {
  constexpr int kMostParam = 665;
  return Format("{0}/{1}", torvinBossNum, Param(kMostParam));
}

// The first match is the latest entry of that type for the item; callers must expect none.
Ptr<TorvinBossEquipLogVo> TorvinBossProxy::GetEquipLog(TorvinBossLogType type, int itemId) const {
  return FirstWhere(listEquipLog, [=](const auto& entry) { return entry->type == type && entry->itemId == itemId; });
}

void TorvinBossProxy::OnCountdowns(const msg::S2CTorvinBossCDMsg& countdowns) {
  sceneId = countdowns.sceneId;
  // Every time in the message is reckoned from one clock reading: at 100, a cdTime of 30 is stored
  // as 130. Bosses that the message leaves out keep their earlier entry.
  const auto after = [now = Clock::RealTime()](int seconds) { return now + static_cast<float>(seconds); };
  for (const auto& boss : countdowns.torvinBossCDMsg) dictTorvinBossCD[boss.monsterTempId] = after(boss.cdTime);
  torvinBossNum = countdowns.torvinBossNum;
  torvinBossCDTime = after(countdowns.torvinBossCDTime);
  SendNotification(NotificationConstant::UPDATE_TORVINBOSS_VIEW);
  SendNotification(NotificationConstant::UPDATE_TORVINBOSS_CD);
}

void TorvinBossProxy::OnDamageRank(const msg::S2CDamageRankMsg& rank) {
  monsterTempId = rank.monsterTempId;
  listDamageRank = rank.damageRankMsg;
  SendNotification(NotificationConstant::UPDATE_TORVINBOSS_DAMAGE);
}

void TorvinBossProxy::OnDrops(const msg::S2CWaitRedeemList& drops) {
  listWaitRedeemMsg = drops.waitRedeemMsg;
  SendNotification(NotificationConstant::UPDATE_TORVINBOSS_WAITGET_VIEW);
}

void TorvinBossProxy::OnDropChanged(const msg::S2CWaitRedeemRefresh& change) {
  constexpr int kRemoved = 2;
  const auto held = std::ranges::find(listWaitRedeemMsg, change.waitRedeemMsg->id, &msg::WaitRedeemMsg::id);
  // Any type but 2 appends the drop. Removing an id that isn't held changes nothing, though the
  // view is still told.
  if (change.type != kRemoved) {
    listWaitRedeemMsg.push_back(*change.waitRedeemMsg);
  } else if (held != listWaitRedeemMsg.end()) {
    listWaitRedeemMsg.erase(held);
  }
  SendNotification(NotificationConstant::UPDATE_TORVINBOSS_WAITGET_VIEW);
}

Ptr<TorvinBossEquipLogVo> TorvinBossProxy::CreateTorvinBossEquipLogVo(const msg::EquipLogMsg& entry) {
  using enum TorvinBossLogType;
  const auto vo = New<TorvinBossEquipLogVo>(entry.id, TorvinBossLogType{entry.type});
  // An unknown type keeps its id and type alone, and Line gives an empty text for it.
  if (vo->type < Get || vo->type > RedeemCancel) return vo;
  // The parameters are read by place: name, item, money for Redeem, but item, money for
  // RedeemSelf, so there the item is at 0 and the money at 1.
  const std::size_t itemAt = vo->type == RedeemSelf ? 0 : 1;  // behind the name, and before the money
  const auto number = [&](std::size_t at) {
    return at < entry.param.size() ? text::TryInt(entry.param.at(at)) : std::nullopt;
  };
  const auto item = number(itemAt);
  // Types without money get a 0 that counts as present, so the check below rejects a missing or
  // unreadable number, not an amount of 0.
  const auto money = vo->type == Redeem || vo->type == RedeemSelf ? number(itemAt + 1) : 0;
  if (!item || !money) return {};
  if (itemAt > 0) vo->roleName = Cell(entry.param.front()).Text();
  vo->itemId = *item;
  vo->money = *money;
  return vo;
}

void TorvinBossProxy::OnLog(const msg::S2CEquipLogMsg& log) {
  // This copy is taken before the loop, so entries are compared with what was held when the
  // message came while the list itself grows. The last new entry of the message ends up in front.
  const auto known = listEquipLog;
  for (const auto& entry : log.equipLogMsg) {
    if (std::ranges::any_of(known, [&](const auto& one) { return one->id == entry.id; })) continue;
    if (const auto vo = CreateTorvinBossEquipLogVo(entry)) listEquipLog.push_front(vo);
  }
}

void TorvinBossProxy::OnLogEntry(const msg::S2CEquipLogMsgRefresh& news) {
  const auto vo = CreateTorvinBossEquipLogVo(*news.equipLogMsg);
  if (!vo) return;
  listEquipLog.push_front(vo);
  const bool isDrop = vo->type == TorvinBossLogType::Get || vo->type == TorvinBossLogType::RedeemWait;
  // Line is empty for an unknown item, so the lookup keeps a blank tip from popping up.
  if (isDrop && Find<NewItemPo>(vo->itemId)) PopTips::ShowPopTips(vo->Line());
}

void TorvinBossProxy::OnRedeemed(const msg::S2CRedeemEquip& answer) {
  const auto item = Find<NewItemPo>(answer.itemId);
  const auto cost = RedemptionCost(answer.itemId);
  if (answer.isRedeem && item && cost) Tip(70002027, item->GetQualityHexColorName(), *cost);
}

void TorvinBossProxy::OnPlayerDied(const msg::S2CTorvinBossPlayerDieMsg& death) {
  int line = 0;
  // Counting down lets the lowest number win if two lines share a scene; 0 stays if none matches.
  for (int number = kLines; number >= 1; --number) {
    if (GetLine(number).sceneId == death.sceneId) line = number;
  }
  const std::string link = Format("<href=10.{0}.{1}.0.{2}>{3}</href>", death.sceneId, death.x, death.z,
                                  ColorUtil::buildColor(Localized(70002019), ColorUtil::COLOR_UI_GREEN));
  ChatProxy::Instance()->receiveChat({.channelId = ChatType::CHAT_TYPE_CHANNEL_GUILD,
                                      .message = Localized(70002018, death.dieName, line, death.killName) + link,
                                      .chatShowType = ChatType::CHAT_SHOW_TYPE_NORMAL,
                                      .decoPhotoId = -1,
                                      .decoPopId = -1});
}

}  // namespace G
