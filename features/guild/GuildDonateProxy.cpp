/*
 * Keeps today's number of donations as the server reports it and judges from that, and from the
 * player's currencies, whether another is possible. Donote only sends a request; the count moves
 * when a login or refresh message arrives. Both go through SetCount, which also updates the red
 * point.
 */
#include "features/guild/GuildDonateProxy.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "features/guild/GangProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "util/Text.h"

namespace G {

void GuildDonateProxy::Init() {
  On(&GuildDonateProxy::RecvS2CLoginGuild);
  On(&GuildDonateProxy::RecvS2CGuildRefresh);
  On(&GuildDonateProxy::RecvS2CGuildDonateList);
  DataModelManager::RegisterDataModel(this);
}

int GuildDonateProxy::MaxDonateNum() { return ParamInt(SystemParamType::GuildContributeNum); }

int GuildDonateProxy::Cost(int index) {
  constexpr int kCostsParam = 537;
  return ParamInt(kCostsParam, index);
}

GuildDonateProxy::GuildDonateReward GuildDonateProxy::Reward(int index) {
  constexpr int kRewardsParam = 538;
  // The parameter holds one entry for each kind, guild funds first: an entry of 100 and 20 gives
  // GuildMoney 100 and GuildDonate 20.
  const auto fields = StringUtil::SplitToList1(Param(kRewardsParam)).at(index);
  return {.GuildMoney = text::Int(fields.at(0), 0), .GuildDonate = text::Int(fields.at(1), 0)};
}

bool GuildDonateProxy::IsCanDonate(int index, bool isTip) const {
  // The daily limit comes first, so a player who has used it up is never offered an exchange.
  if (CurDonateNum >= MaxDonateNum()) return false;
  // An index without a currency has no price to check, so the daily limit alone decides.
  if (index < 0 || index >= std::ssize(kCurrencies)) return true;
  const int currency = kCurrencies.at(index);
  if (ResourcePointProxy::Instance()->getPoint(currency) >= Cost(index)) return true;
  if (isTip && currency == ResourcePointType::GOLDINGOT) {
    // The answer is still no for now. The callback enters Donote again, which repeats both checks
    // before anything is sent.
    SendNotification(NotificationConstant::HANDLER_GOLD_NOT_HAVE,
                     New<GoldNotHaveMessage>(Cost(index), [this, index] { Donote(index); }));
  }
  return false;
}

bool GuildDonateProxy::IsRedPoint() const {
  // isTip stays false here, since a mere refresh of the red point must not open the exchange
  // prompt.
  return GangProxy::IsJoinGuild() && (IsCanDonate(0, false) || IsCanDonate(1, false) || IsCanDonate(2, false));
}

void GuildDonateProxy::Donote(int index) const {
  // The shift by one matches the server's count: gold ingots are index 1 here and go out as type
  // 2.
  if (IsCanDonate(index, true)) Send(msg::C2SGuildDonate{.type = index + 1});
}

void GuildDonateProxy::ReqC2SDonoteInfo() { Send(msg::C2SGetDonoteInfo{}); }

void GuildDonateProxy::ReqC2SGuildDonateList() { Send(msg::C2SGuildDonateList{}); }

void GuildDonateProxy::RecvS2CLoginGuild(const msg::S2CLoginGuild& login) {
  // The guild part of the login may be absent, and the count then stays as it was.
  if (login.loginGuildMsg) SetCount(login.loginGuildMsg->donateCount);
}

void GuildDonateProxy::RecvS2CGuildRefresh(const msg::S2CGuildRefresh& change) {
  // The same message reports other changes of the guild, and donateCount is used only when the
  // message is marked as being about it.
  if (change.guildParam != msg::GuildParam::DONATE_COUNT) return;
  SetCount(change.donateCount);
  SendNotification(NotificationConstant::UPDATE_GUILD_DONATE);
}

void GuildDonateProxy::RecvS2CGuildDonateList(const Ptr<msg::S2CGuildDonateList>& record) {
  SendNotification(NotificationConstant::GET_DONOTE_RECORD, record);
}

void GuildDonateProxy::SetCount(int count) {
  CurDonateNum = count;
  RedPointMgr::UpdatePoint(RedPointType::GANG_DONATE);
}

}  // namespace G
