/*
 * Keeps the client's copy of the cross-server guild battle: sign-up, bracket, current battle, kill
 * rankings and the worship of the leaders. Handlers store the message first and then send a
 * notification without data, so the windows read the new values from this proxy. Progress belongs
 * to one pair of guilds and is dropped when another pair meets.
 */
#include "features/pvp/KuafuBattleProxy.h"

#include "config/StaticGroup.h"
#include "features/activities/ActivityNotes.h"
#include "features/pvp/OwnNotes.h"
#include "framework/Facade.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

void KuafuBattleProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&KuafuBattleProxy::OnLogin);
  On(&KuafuBattleProxy::OnSignedUp);
  On(&KuafuBattleProxy::OnBracket);
  On(&KuafuBattleProxy::OnOpenClose);
  On(&KuafuBattleProxy::OnEntered);
  On(&KuafuBattleProxy::OnScore);
  On(&KuafuBattleProxy::OnProgress);
  On(&KuafuBattleProxy::OnResult);
  On(&KuafuBattleProxy::OnGuildKills);
  On(&KuafuBattleProxy::OnPlayerKills);
  On(&KuafuBattleProxy::OnLeaders);
  On(&KuafuBattleProxy::OnWorshipped);
}

void KuafuBattleProxy::Reset() {
  state = kNotSignedUp;
  kuafuMatchMsg.clear();
  openState = mobaiCount = 0;
  battle = {};
  dictKuafuBattleProgress.clear();
  kuafuGuildKillRankMsg.clear();
  kuafuPlayerKillRankMsg.clear();
}

const BattleParameterPo& KuafuBattleProxy::Setting(int type) {
  // A missing setting gives this blank row, so callers can read a field without a check. It is
  // static because the function returns a reference, which would dangle with a local one.
  static const BattleParameterPo blank;
  const auto found = FirstWhere(All<CrossServerBattlePo>(), [type](const auto& row) { return row->type == type; });
  return found ? *found : blank;
}

std::optional<int> KuafuBattleProxy::RewardsOfRank(int rank, int ranking) {
  // Neighbouring ranks share a reward: two of them have band 3 and the last five band 4. The band
  // is added to the base, so a ranking of 20 with band 3 gives 23. A rank beyond the table gives
  // no reward.
  static constexpr int kBandOfRank[] = {0, 1, 2, 3, 3, 4, 4, 4, 4, 4}, kNoBand = -1;
  const int band = At1(kBandOfRank, rank, kNoBand);
  return band == kNoBand ? std::nullopt : std::optional(ranking + band);
}

int KuafuBattleProxy::MobaiLimit() {
  constexpr int kWorshipLimit = 14;
  return Setting(kWorshipLimit).value;
}

void KuafuBattleProxy::OnSignedUp(const msg::S2CKuafuBattleSignUpRefresh& signUp) {
  state = signUp.state;
  // The tip appears for a completed sign-up only, while the view is refreshed on every change of
  // state.
  if (state == kSignedUp) Tip(40300005);
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_VIEW);
}

void KuafuBattleProxy::OnBracket(const msg::S2CKuafuBattleMsg& bracket) {
  state = bracket.state;
  kuafuMatchMsg = bracket.kuafuMatchMsg;
  isJoin = bracket.isJoin;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_VIEW);
}

// Two battles are fought in an evening.
void KuafuBattleProxy::OnEntered(const msg::S2CKuafuBattleEnter& entered) {
  // Has to be compared before `battle` is overwritten. Entering the same battle again keeps the
  // progress, while a change of either guild clears it, so that points from the first battle do
  // not show up in the second.
  if (entered.guildKey1 != battle.guildKey1 || entered.guildKey2 != battle.guildKey2) dictKuafuBattleProgress.clear();
  battle = entered;
  Facade::SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, kActivity);  // nobody is asked to go where he is
}

void KuafuBattleProxy::OnScore(const msg::S2CKuafuBattleScore& score) {
  // Copied field by field, because the message is of another type and the other values from
  // OnEntered have to stay. The keys go along with the scores so that each score stays with its
  // guild.
  battle.guildKey1 = score.guildKey1;
  battle.guildScore1 = score.guildScore1;
  battle.guildKey2 = score.guildKey2;
  battle.guildScore2 = score.guildScore2;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_INFO_SCORE);
}

void KuafuBattleProxy::OnProgress(const msg::S2CKuafuBattleProgress& point) {
  // Stored under monsterTempId, so news of one point leaves the others as they are.
  dictKuafuBattleProgress.Set(point.monsterTempId, point);
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_INFO_PROGRESS);
}

void KuafuBattleProxy::OnResult(const msg::S2CKuafuResultMsg& result) {
  winGuildKey = result.winGuildKey;
  period = result.period;
  Facade::SendNotification(NotificationConstant::SHOW_KUAFUBATTLE_INFO_RESULT);
}

void KuafuBattleProxy::OnGuildKills(const msg::S2CKuafuGuildKillRankMsg& ranking) {
  kuafuGuildKillRankMsg = ranking.kuafuGuildKillRankMsg;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_GUILD_KILLRANK);
}

void KuafuBattleProxy::OnPlayerKills(const msg::S2CKuafuPlayerKillRankMsg& ranking) {
  kuafuPlayerKillRankMsg = ranking.kuafuPlayerKillRankMsg;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_PLAYER_KILLRANK);
}

void KuafuBattleProxy::OnLeaders(const msg::S2CKuafuMobaiRankMsg& leaders) {
  kuafuMobaiRankMsg = leaders.kuafuMobaiRankMsg;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_MOBAI_VIEW);
}

void KuafuBattleProxy::SendC2SKuafuMobai(int rank) {
  // Noted before sending and taken back in OnWorshipped, so the two calls have to stay paired.
  worship_.Add();
  Send(msg::C2SKuafuMobai{.rank = rank});
}

void KuafuBattleProxy::OnWorshipped(const msg::S2CKuafuMobaiRefresh& worships) {
  worship_.Take();
  // The count comes from the server rather than being raised here on sending, so a request that is
  // not answered does not use up a worship on display.
  mobaiCount = worships.mobaiCount;
  Facade::SendNotification(NotificationConstant::UPDATE_KUAFUBATTLE_MOBAI_COUNT_VIEW);
}

}  // namespace G
