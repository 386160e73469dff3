/*
 * Keeps the latest ranking from the server and the likes the player has given. SendFindRankList
 * asks for a ranking by number; the reply is converted by one of several overloads into a common
 * RankVO, stored in rankVo and announced with UPDATE_RANK. A like is held in curLikeRoleId while
 * it is pending, and moves into the row's own count once the server's list confirms it. Displayed
 * counts should therefore come from LikesOf, which adds the pending one.
 */
#include "features/pvp/NewRankProxy.h"

#include "config/records/SprintServerPo.h"
#include "features/pvp/PvpNotes.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

// Works for any role record with rank, roleId, career and name. The career number fills both
// iconId and rankInfo2. Fields that only some records have, such as likes or level, are set by the
// callers on the row they have just added.
static Ptr<RankItemVO> RankRowOfRole(const auto& role, std::string third, std::string ranked) {
  const std::string clan = std::to_string(role.career);
  return New<RankItemVO>(RankItemVO{.rank = role.rank,
                                    .roleId = std::to_string(role.roleId),
                                    .name = role.name.Text(),
                                    .iconId = clan,
                                    .rankInfo2 = clan,
                                    .rankInfo3 = std::move(third),
                                    .rankInfo4 = std::move(ranked)});
}

void NewRankProxy::Init() {
  On(&NewRankProxy::GetFindRankList);
  On(&NewRankProxy::RecvS2CRankLikeCount);
  DataModelManager::RegisterDataModel(this);
}

// For example, WuXue is 1002 and gives 10300, which is group 1, list 3, filter 0 in terms of
// RankType. Fashion gives 1010200, which lies above 100000 and is therefore read from the common
// part of the reply. A value outside the table, say 1012, comes back unchanged.
int NewRankProxy::RankTypeOf(OpenServerRankType race) {
  using enum OpenServerRankType;
  static constexpr std::pair<OpenServerRankType, int> kLists[] = {
      {Total, 10100},     {WuXue, 10300},   {JingMai, 10400}, {Equip, 10500},     {Pet, 10600},   {Horse, 10700},
      {Fashion, 1010200}, {WuShi, 1010300}, {Gem, 1010400},   {Waiguan, 1010500}, {Hunshi, 10800}};
  for (const auto& [kind, rankType] : kLists) {
    if (kind == race) return rankType;
  }
  return static_cast<int>(race);
}

// Needs a current race, since the result of Race() is dereferenced directly.
int NewRankProxy::GetRankTypeByOpenServerRankType() {
  return RankTypeOf(static_cast<OpenServerRankType>(OpenServerRankProxy::Instance().Race()->type));
}

// A like still waiting for its answer is refused without a tip. After that the used-up limit goes
// before the repeated role: with three likes given, the tip is 22200071 even for a role already
// liked. IsRedPoint passes role id 0 to ask merely whether a like is left.
bool NewRankProxy::IsCanLike(std::int64_t roleId, bool isTip) const {
  if (IsLiking(roleId)) return false;
  const bool usedUp = std::ssize(listLikeRoleIds) >= MAX_LIKE_NUM;
  if (!usedUp && std::ranges::count(listLikeRoleIds, roleId) == 0) return true;
  if (isTip) Tip(usedUp ? 22200071 : 22200070);
  return false;
}

void NewRankProxy::ReqC2SRankLike(std::int64_t roleId) {
  // Recorded before sending, so that IsCanLike refuses a second like for this role at once and
  // LikesOf already shows the first.
  curLikeRoleId.Add(roleId);
  Send(msg::C2SRankLike{.roleId = roleId});
}

void NewRankProxy::ShowLikesAgain() { SendNotification(NotificationConstant::UPDATE_RANK); }

// The bool counts as 0 or 1: a row with 12 likes shows 13 while the player's like is pending.
int NewRankProxy::LikesOf(const RankItemVO& row) const { return row.likeCount + IsLiking(text::Long(row.roleId)); }

RankVO NewRankProxy::Converted(const msg::CommonRanks& ranks) {
  RankVO list{.myRankDescription = ranks.selfRank, .myScoreDescription = ranks.selfValue};
  for (const auto& role : ranks.commonRank) {
    list.rankList.push_back(RankRowOfRole(role, role.guildName.Text(), std::to_string(role.value)));
    // Only this kind of list brings like counts; rows of the others keep the default.
    list.rankList.back()->likeCount = role.likeCount;
  }
  return list;
}

RankVO NewRankProxy::Converted(const msg::LevelRanks& ranks) {
  RankVO list{.myRankDescription = ranks.selfRank,
              .myScoreDescription = ranks.selfLevel,
              .myScoreDescription2 = ranks.selfLevel2};
  for (const auto& role : ranks.LevelRank) {
    // Level 80 with a level2 of 5 becomes "80（5）"; with a level2 of 0 it is just "80", and the
    // second argument goes unused.
    const std::string levels = Format(role.level2 > 0 ? "{0}（{1}）" : "{0}", role.level, role.level2);
    list.rankList.push_back(RankRowOfRole(role, role.guildName.Text(), levels));
    list.rankList.back()->level = std::to_string(role.level);
  }
  return list;
}

RankVO NewRankProxy::Converted(const msg::GuildRanks& ranks) {
  RankVO list;
  for (const auto& guild : ranks.GuildRank) {
    // The row bears the guild's name but the leader's role id, so anything that goes by roleId,
    // likes included, concerns the leader. The player's own rank is not filled in here.
    list.rankList.push_back(New<RankItemVO>(RankItemVO{.rank = guild.rank,
                                                       .roleId = std::to_string(guild.leaderRoleId),
                                                       .name = guild.guildName.Text(),
                                                       .level = std::to_string(guild.guildLevel),
                                                       .rankInfo2 = std::to_string(guild.guildLevel),
                                                       .rankInfo3 = guild.leaderName.Text(),
                                                       .rankInfo4 = std::to_string(guild.value),
                                                       .guildId = guild.guildId}));
  }
  return list;
}

RankVO NewRankProxy::Converted(const msg::ArenaRanks& ranks) {
  RankVO list{.myRankDescription = ranks.selfRank, .myScoreDescription = ranks.selfScore};
  for (const auto& role : ranks.ArenaRank) {
    list.rankList.push_back(RankRowOfRole(role, std::to_string(role.score), std::to_string(role.score)));
  }
  return list;
}

// The rank type alone tells which part of the reply counts.
RankVO NewRankProxy::Converted(const msg::S2CFindRankList& reply) {
  constexpr int kRoles = 1, kGuilds = 2, kArena = 3, kMoreRoles = 5, kLevelList = 2, kRacesAbove = 100000;
  const auto convert = [](const auto& part) { return part ? Converted(*part) : RankVO(); };
  // 10201 gives group 1 and list 2, the level list; 10300 gives group 1 and list 3, a common one;
  // 1010200 gives group 101 and is caught by the test against 100000. The level list must be
  // tested before the general case of group 1, which would otherwise take it. A part missing from
  // the reply yields an empty ranking.
  const int group = reply.rankType / kGroup, list = reply.rankType % kGroup / kList;
  if (group == kRoles && list == kLevelList) return convert(reply.levelRanks);
  if (group == kGuilds) return convert(reply.guildRanks);
  if (group == kArena) return convert(reply.arenaRanks);
  if (group == kRoles || group == kMoreRoles || reply.rankType > kRacesAbove) return convert(reply.commonRanks);
  return {};
}

void NewRankProxy::GetFindRankList(const msg::S2CFindRankList& reply) {
  DebugUtil::log(Format("===> rankType:{0}", reply.rankType), DebugUtil::INFO);
  rankVo = New<RankVO>(Converted(reply));
  // Set before the notification, because listeners use it to tell whether the ranking is the one
  // they want.
  rankVo->rankId = reply.rankType;
  SendNotification(NotificationConstant::UPDATE_RANK);
}

void NewRankProxy::RecvS2CRankLikeCount(const msg::S2CRankLikeCount& likes) {
  listLikeRoleIds = likes.roleId;
  const auto& asked = curLikeRoleId.questions();
  // Only the oldest pending like is settled, and only if the server's list now contains its role;
  // otherwise it stays pending.
  const bool isCounted = !asked.empty() && std::ranges::count(listLikeRoleIds, asked.front()) > 0;
  if (const auto liked = isCounted ? curLikeRoleId.Take() : std::nullopt; liked && rankVo) {
    // Taking the like out of the pending ones lowers LikesOf by one, and this raises it again: 12
    // and one pending showed 13, and now the row itself holds 13.
    for (const auto& row : rankVo->rankList) row->likeCount += text::Long(row->roleId) == *liked;
  }
  SendNotification(NotificationConstant::UPDATE_RANK);
  SendNotification(NotificationConstant::UPDATE_MAIN_ACTIVITY_TIPS_VIEW);
}

}  // namespace G
