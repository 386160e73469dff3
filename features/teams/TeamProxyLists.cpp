/*
 * Builds the lists that the team windows choose from. Targets come from the TeamPo table and are
 * wrapped in new objects on each call; teams, groups and players come from the stored replies and
 * are narrowed by filter, level and camp. The general camp filters act only while the player has a
 * team in a camp battle scene, and compare with the camp of that team's captain. The two chosen
 * filters, for browsing and for the player's own team, can be set together.
 */
#include "config/StaticGroup.h"
#include "config/records/TeamPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "util/Lists.h"

namespace G {

Rows<TeamPo> TeamProxy::GetTeamPoList() { return All<TeamPo>(); }

std::vector<Ptr<TeamTargetCatalogVO>> TeamProxy::GetTeamTargetCatalogList(int platform, bool isShowOtherLv) {
  std::vector<Ptr<TeamTargetCatalogVO>> catalogs;
  std::set<int> groups;
  for (const auto row : GetTeamPoList()) {
    // The level test is skipped when targets for other levels are wanted too.
    if (row->PlatformType != platform || !(isShowOtherLv || TeamTargetVO(row).GetEnable())) continue;
    // The set lets each group in once, so a catalog takes its name from the group's first row that
    // passed the tests above.
    if (groups.insert(row->targetGroup).second) {
      catalogs.push_back(New<TeamTargetCatalogVO>(row->targetGroup, row->targetName().Text()));
    }
  }
  return catalogs;
}

List<Ptr<TeamTargetVO>> TeamProxy::GetTeamTargetsByGroupID(int groupID, const Ptr<TeamTargetCatalogVO>& parent,
                                                           int platform) {
  if (groupID == 0) return {};
  const int level = MyRole().level;
  std::vector<Ptr<TeamTargetVO>> targets;
  for (const auto row : GetTeamPoList()) {
    if (row->targetGroup != groupID || row->PlatformType != platform) continue;
    // Both ends belong to the range: with 30 to 50, levels 30 and 50 pass and 51 doesn't.
    if (level < row->targetMinLvRange || level > row->targetMaxLvRange) continue;
    targets.emplace_back(New<TeamTargetVO>(row))->SetParent(parent);
  }
  return targets;
}

TeamProxy::Unions TeamProxy::GetTeamTargetVOUnionList() {
  Unions unions;
  std::unordered_map<int, Ptr<TeamTargetVOUnion>> byActivity;
  for (const auto row : GetTeamPoList()) {
    const auto target = New<TeamTargetVO>(row);
    if (!target->GetEnable()) continue;
    // The first enabled target of an activity finds a null entry here and fills it with the union
    // just added to the result, so later targets join that same union. The vector keeps the
    // table's order, which the map wouldn't. Disabled rows are skipped before this, so no union is
    // empty.
    auto& activity = byActivity[row->targetActiveId];
    if (!activity) activity = unions.emplace_back(New<TeamTargetVOUnion>());
    activity->Add(target);
  }
  return unions;
}

TeamProxy::Unions TeamProxy::GetTeamTargetVOListByGroup(int group) {
  return Where(GetTeamTargetVOUnionList(), [&](const auto& one) { return group == 0 || one->GetGroupID() == group; });
}

Ptr<TeamTargetSelectVO> TeamProxy::GetFilterAllTeamSelectVO() {
  // Reset leaves this null, so the filter is made on first use.
  if (!m_FilterAllTeamSelectVO) m_FilterAllTeamSelectVO = New<TeamTargetSelectVO>();
  return m_FilterAllTeamSelectVO;
}

void TeamProxy::CreateFilterAllTeamSelectVO(int targetID, bool sync2myTeam) {
  const auto filter = GetFilterAllTeamSelectVO();
  filter->Update(targetID);
  SendNotification(NotificationConstant::UPDATE_ALLTEAMSELECT_FILTER_DATA, filter);
  // Syncing gives the team the full level range, whatever range it had before.
  if (sync2myTeam) team_.SetFilter(targetID, TeamTargetSelectVO::kLowestLevel, TeamTargetSelectVO::kHighestLevel);
}

void TeamProxy::CreateMyTeamSelectVO(int targetID, int minLv, int maxLv, bool sync2Allteam) {
  // False matters here: true would replace the minLv and maxLv just set with the full range.
  if (team_.SetFilter(targetID, minLv, maxLv) && sync2Allteam) CreateFilterAllTeamSelectVO(targetID, false);
}

Teams TeamProxy::GetAllTeamList() const { return FilterTeamByCamp(ValuesOf(m_DictAllTeam)); }

Teams TeamProxy::GetNearTeamList() const {
  // The player's own team isn't listed as a nearby one.
  const auto isOther = [&](const Ptr<TeamSVO>& team) { return !team_.mine || team->ID != team_.mine->ID; };
  return FilterTeamByCamp(Where(m_NearTeamList, isOther));
}

Teams TeamProxy::GetTeamListByTargetFilter(int targetID) const {
  // Ids below kAnyTarget are raised to it.
  const TeamTargetSelectVO filter(std::max(targetID, TeamTargetSelectVO::kAnyTarget));
  const Teams teams = IsCampActivity(filter.TargetID) ? FilterCampActivityTeam(GetAllTeamList()) : GetAllTeamList();
  const RoleBaseInfoVO& me = MyRole();
  return Where(teams, [&](const Ptr<TeamSVO>& team) {
    return team->Members.size() < TeamSVO::kFullTeam && team->MatchFilter(filter) && team->MatchLevelFilter(me.level) &&
           (!IsCampActivity(team->TargetID) || CampOf(*team) == me.camp);
  });
}

Teams TeamProxy::GetGroupListByTargetFilter() {
  return Where(m_GroupsList, [&](const Ptr<TeamSVO>& group) {
    // The filter is the one chosen for the player's own raid group; neither size nor camp is
    // tested.
    return group->MatchFilter(*group_.Filter()) && group->MatchLevelFilter(MyRole().level);
  });
}

TeamMembers TeamProxy::GetListFriendsOrGuildMembers(int type) const {
  return FilterTeamMembersByCamp(GetListFriendsOrGuildGroupMembers(type));
}

const TeamMembers& TeamProxy::GetListFriendsOrGuildGroupMembers(int type) const {
  // Every type other than kFriends gives the guild list. The result refers to the stored list, so
  // it changes with that list.
  return type == kFriends ? m_ListFriends : m_ListGuildMembers;
}

Teams TeamProxy::FilterTeamByCamp(const Teams& source) const {
  if (!KeepsToCamp()) return source;
  // Two missing camps would compare equal, so camp is tested first: if the player's team has no
  // captain entry, the result is empty.
  return Where(source, [camp = CampOf(*team_.mine)](const auto& team) { return camp && CampOf(*team) == camp; });
}

TeamMembers TeamProxy::FilterTeamMembersByCamp(const TeamMembers& source) const {
  if (!KeepsToCamp()) return source;
  // With no captain entry the camp is missing and equals no player's camp, so nobody passes.
  return Where(source, [camp = CampOf(*team_.mine)](const auto& player) { return player->Camp == camp; });
}

Teams TeamProxy::FilterCampActivityTeam(const Teams& source) {
  return Where(source, [](const Ptr<TeamSVO>& team) {
    return team->Members.size() < TeamSVO::kFullTeam && CampOf(*team) == MyRole().camp;
  });
}

std::optional<int> TeamProxy::CampOf(const TeamSVO& team) {
  const auto captain = team.GetCaptainMember();
  return captain ? std::optional(captain->Camp) : std::nullopt;
}

bool TeamProxy::IsCampActivity(int targetID) {
  constexpr int kCampGroup = 6;
  const auto target = Find<TeamPo>(targetID);
  // An id that isn't in the table counts as no camp activity.
  return target && target->targetGroup == kCampGroup;
}

}  // namespace G
