/*
 * Answers questions about the player's sworn groups and about whether the current team could found
 * one, and keeps the candidates and votes of a founding. Group questions walk
 * Dic_GroupID_SwornData, which is filled from outside. Team questions fetch the team afresh at
 * each call through Members or Mates and look up friend records by role ID. Candidates gather in
 * two lists, and the Init methods rebuild the vote and role tables from the team and those lists,
 * so they belong after the lists are filled.
 */
#include "features/friends/SwornProxy.h"

#include "features/friends/FriendFunctionProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "framework/Facade.h"
#include "ui/helpers/Localized.h"
#include "ui/helpers/Numeral.h"
#include "ui/helpers/Util_NAD.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

bool SwornData::isCaptain(std::int64_t roleid) const {
  return std::ranges::find(List_RoleID_Index, roleid, &Member::roleId) != List_RoleID_Index.end();
}

Ref<SwornProxy> SwornProxy::Instance() { return Facade::Proxy<SwornProxy>(); }

// Groups.

bool SwornProxy::IsSworn(std::int64_t roleid) {
  return std::ranges::any_of(ValuesOf(Instance()->Dic_GroupID_SwornData),
                             [roleid](const auto& group) { return group->isCaptain(roleid); });
}

// Judges by who stands first in a group's list and does not look at the rank, whereas GetGroupID
// searches for rank 1 at any position. An empty group is passed over before front is called.
bool SwornProxy::IfBoss() const {
  return std::ranges::any_of(ValuesOf(Dic_GroupID_SwornData), [](const auto& group) {
    return !group->List_RoleID_Index.empty() && ifMyself(group->List_RoleID_Index.front().roleId);
  });
}

// Takes the first group in map order where the player has rank 1, and leaves it in MData as a side
// effect. With no match the result is 0 and MData keeps what it held before.
int SwornProxy::GetGroupID() {
  for (const auto& [id, group] : Dic_GroupID_SwornData) {
    for (const auto& member : group->List_RoleID_Index) {
      if (member.rank != kEldest || !ifMyself(member.roleId)) continue;
      MData = group;
      return group->id;
    }
  }
  Util_NAD::LogNad("没有找到是老大的结义圈子");
  return 0;
}

// Gives null for an unknown group, so the caller must test the result.
Ptr<SwornData> SwornProxy::GetSwornData(std::int64_t groupid) const {
  const auto group = Dic_GroupID_SwornData.Find(groupid);
  return group ? *group : nullptr;
}

// Gives one title per member in list order, so the result can be matched to the list by index.
// With the player at rank 2, rank 1 gets a senior title and rank 3 a junior one. A member without
// a friend record gets text 21800505, whatever the rank.
std::vector<std::string> SwornProxy::GetNameList(const SwornData& group) {
  constexpr int kYoungest = 10;
  const auto& members = group.List_RoleID_Index;
  const auto me = std::ranges::find_if(members, ifMyself, &SwornData::Member::roleId);
  // A player who is not in the group counts as rank 10, which makes ranks 1 to 9 senior.
  const int myRank = me == members.end() ? kYoungest : me->rank;
  std::vector<std::string> titles;
  for (const auto& [roleId, rank] : members) {
    if (const auto fv = GetFriendVOByRoleID(roleId)) {
      titles.push_back(rank == myRank ? NumToCN(rank) : Title(rank, rank < myRank, fv->sex));
    } else {
      titles.push_back(Localized(21800505));
    }
  }
  return titles;
}

std::string SwornProxy::GetNameByRoleIDAndIndex(int roleid, int rank) {
  if (rank == kEldest && roleid == Me().id) return Localized(21800505);
  const auto fv = GetFriendVOByRoleID(roleid);
  // Only rank 1 is titled as senior here, without comparing to the player's own rank. Without a
  // friend record the player's own sex picks the wording.
  return Title(rank, rank == kEldest, fv ? fv->sex : Me().gendar);
}

// The numeral comes first and the sibling word after it. Sex 1 takes the male wording and every
// other value the female one.
std::string SwornProxy::Title(int rank, bool senior, int sex) {
  const bool male = sex == 1;
  if (senior) return NumToCN(rank) + Localized(male ? 21800506 : 21800507);
  return NumToCN(rank) + Localized(male ? 21800508 : 21800509);
}

std::string SwornProxy::NumToCN(int rank) {
  constexpr int kEldestText = 21800510;
  // Ranks below 1 give an empty text. Rank 1 has a word of its own, and from 2 on the plain
  // numeral is used.
  if (rank < 1) return "";
  return rank == 1 ? Localized(kEldestText) : Numeral(rank);
}

// The team and the friends.

const CharacterVo& SwornProxy::Me() { return *SceneController::CurrentHero()->characterVo; }

bool SwornProxy::ifMyself(std::int64_t roleid) { return roleid == Me().roleId; }

bool SwornProxy::IsCaptain() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  return team && team->IsCaptainOfTeam();
}

Ptr<TeamSVO> SwornProxy::GetMyTeam() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) Util_NAD::LogNad("没有队伍！");
  return team;
}

// Without a team this is an empty list, and the checks built on it follow from that: IfHasOffline
// and ifHasSworn are false, while ifFriendDegreeSatisfy and ifSameCamp are true. Callers for whom
// a team matters must test for it separately.
TeamMembers SwornProxy::Members() {
  const auto team = GetMyTeam();
  return team ? team->Members : TeamMembers();
}

TeamMembers SwornProxy::Mates() {
  return Where(Members(), [](const auto& member) { return !ifMyself(member->RoleID); });
}

// Counts the player too, as it goes over Members and not Mates.
bool SwornProxy::IfHasOffline() { return !std::ranges::all_of(Members(), &TeamMemberSVO::IsOnLine); }

// Each mate must be a friend with a friendliness of at least 500: 500 passes, 499 fails, and so
// does a mate without a friend record.
bool SwornProxy::ifFriendDegreeSatisfy() {
  return std::ranges::all_of(Mates(), [](const auto& mate) {
    const auto fv = GetFriendVOByRoleID(mate->RoleID);
    return fv && fv->friendly >= kFriendlyEnough;
  });
}

bool SwornProxy::ifSameCamp() {
  // Camp 0 never matches, not even when the player's camp is 0 as well.
  return std::ranges::all_of(Mates(), [](const auto& mate) { return mate->Camp != 0 && mate->Camp == Me().camp; });
}

bool SwornProxy::ifHasSworn() {
  // A mate counts only when both a friend and a member of one of the player's groups; the friend
  // lookup runs first and logs when it finds nobody.
  return std::ranges::any_of(
      Mates(), [](const auto& mate) { return GetFriendVOByRoleID(mate->RoleID) && IsSworn(mate->RoleID); });
}

Ptr<FriendVO> SwornProxy::GetFriendVO(int index) {
  FriendList friends = FriendFunctionProxy::Instance()->M_FriendDataList;
  if (index >= std::ssize(friends)) Util_NAD::LogNad(Format("没有找到好友信息 index越界index：{0}", index));
  // The stable sort keeps friends of equal friendliness in their previous order, so an index does
  // not jump between them.
  std::ranges::stable_sort(friends, std::greater(), &FriendVO::friendly);
  // The index counts from 0 and At1 from 1, hence the added one; null is the fallback.
  return At1(friends, index + 1, nullptr);
}

Ptr<FriendVO> SwornProxy::GetFriendVOByRoleID(std::int64_t roleid) {
  const auto fv = FriendFunctionProxy::Instance()->SearchOneFriendInfo(roleid);
  if (!fv) Util_NAD::LogNad(Format("没有找到好友信息{0}", roleid));
  return fv;
}

void SwornProxy::GetAllFriendlyInfo(const std::vector<int>& values) {
  constexpr int kNoFriend = -1;
  // Set when a value lies from -1 to 499: {600, 500} leaves it false, {600, 499} makes it true,
  // and so does -1 for no friend. An empty list clears it. The search stops at the first hit, so
  // later values are not logged.
  IsFriendlyVo = std::ranges::any_of(values, [](int value) {
    DebugUtil::log(Format("{0}******", value), DebugUtil::INFO);
    return value >= kNoFriend && value < kFriendlyEnough;
  });
}

// Candidates.

void SwornProxy::AddList_RoleID_Temp(std::int64_t roleid) {
  // Works as a toggle: the first call with an ID adds it and a second takes it out. The player's
  // own ID stays in on repeated calls, though removal by index or clearing the list can still drop
  // it.
  if (std::ranges::count(List_RoleID_Temp, roleid) == 0) return List_RoleID_Temp.push_back(roleid);
  if (!ifMyself(roleid)) std::erase(List_RoleID_Temp, roleid);
}

void SwornProxy::ReMoveList_RoleID_Temp(int index) {
  if (index >= 0 && index < std::ssize(List_RoleID_Temp)) List_RoleID_Temp.erase(List_RoleID_Temp.begin() + index);
}

void SwornProxy::AddList_RoleID_Temp_Up(std::int64_t roleid) {
  // No toggle here: adding an ID again changes nothing.
  if (std::ranges::count(List_RoleID_Temp_Up, roleid) == 0) List_RoleID_Temp_Up.push_back(roleid);
}

void SwornProxy::InitDic_RoleID_VOTE() {
  // Starts a new round: earlier votes are dropped and each present team member stands at 0.
  Dic_RoleID_Vote = {};
  for (const auto& member : Members()) Dic_RoleID_Vote.Set(member->RoleID, 0);
}

void SwornProxy::InitDic_RoleID_SwornRoleData() {
  // Rebuilt from nothing, first the team, then the further candidates. Those have no team record,
  // so their data comes from the friend list, and a candidate who is not found there is left out.
  Dic_RoleID_SwornRoleData = {};
  for (const auto& member : Members())
    AddDic_RoleID_SwornRoleData({member->RoleID, member->Name, member->Clan, member->Lv});
  for (const auto id : List_RoleID_Temp_Up) {
    if (const auto fv = FriendFunctionProxy::Instance()->SearchOneFriendInfo(id))
      AddDic_RoleID_SwornRoleData({fv->id, fv->name, fv->clan, fv->lv});
  }
}

}  // namespace G
