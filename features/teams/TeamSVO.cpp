/*
 * Holds the data of teams and their members and merges newer copies from the server into them.
 * TeamSVO::CopyFrom matches members by role ID and updates known ones in place through
 * TeamMemberSVO::CopyFrom, so pointers held elsewhere go on showing the current state. The captain
 * is set apart from this by SetCaptain, which keeps the ID, the members' marks and their order in
 * step.
 */
#include "features/teams/TeamSVO.h"

#include "config/StaticGroup.h"
#include "config/records/BuffPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TeamPo.h"
#include "features/teams/TeamTargetVO.h"
#include "util/Lists.h"

namespace G {

Vector3 TeamMemberSVO::GetPos() const {
  return {static_cast<float>(PosX), static_cast<float>(PosY), static_cast<float>(PosZ)};
}

std::string TeamMemberSVO::GetSceneName() const {
  const auto scene = Find<ScenePo>(SceneID);
  // Empty for a scene that is not set or has no row, so callers need no check.
  return SceneID > 0 && scene ? scene->name().Text() : "";
}

bool TeamMemberSVO::MatchTeamLevelFilter(const TeamTargetSelectVO& filter) const {
  return MatchTeamLevelFilter(filter.MinLv, filter.MaxLv);
}

void TeamMemberSVO::AddBuff(int buffID) {
  if (const auto buff = Find<BuffPo>(buffID)) m_DictBuffs.Set(buffID, buff);
}

// Lists buffs with a positive `shortType`, lowest first. Types 3, 0 and 1 give 1 and 3; equal ones
// keep the order of the map. As both values are positive, the subtraction cannot overflow.
std::vector<Row<BuffPo>> TeamMemberSVO::GetBuffShortList() const {
  std::vector<Row<BuffPo>> shown;
  for (const auto& [id, buff] : m_DictBuffs) {
    if (buff->shortType > 0) shown.push_back(buff);
  }
  StableSort(shown, [](Row<BuffPo> a, Row<BuffPo> b) { return a->shortType - b->shortType; });
  return shown;
}

// Position, looks and buffs are left as they are, since other replies set them and a plain copy
// would wipe them out.
bool TeamMemberSVO::CopyFrom(const TeamMemberSVO& source) {
  GuildName = source.GuildName;
  Name = source.Name;
  RoleID = source.RoleID;
  Lv = source.Lv;
  Clan = source.Clan;
  Camp = source.Camp;
  Gender = source.Gender;
  if (source.SceneID > 0) SceneID = source.SceneID;  // not every reply tells it
  SchoolID = source.SchoolID;
  HpPercent = source.HpPercent;
  // The exchange yields the old value, so this is true just when the new one differs.
  return std::exchange(IsFollow, source.IsFollow) != source.IsFollow;
}

Ptr<TeamMemberSVO> TeamSVO::GetCaptainMember() const { return FirstWhere(Members, &TeamMemberSVO::IsCaptain); }

// For the player's own team only. Where that is not certain, ask IsTeamContainSelf first, as this
// raises instead of returning null.
Ptr<TeamMemberSVO> TeamSVO::GetSelfMember() const {
  if (auto self = FirstWhere(Members, &TeamMemberSVO::IsSelf)) return self;
  throw Fault("队伍数据出错了，自己不在自己的队伍中，肯定出了什么大幺蛾子了！");
}

Ptr<TeamMemberSVO> TeamSVO::GetMember(std::int64_t roleID) const {
  return FirstWhere(Members, [&](const auto& member) { return member->RoleID == roleID; });
}

TeamMembers TeamSVO::GetOthers() const { return Where(Members, std::not_fn(&TeamMemberSVO::IsSelf)); }
TeamMembers TeamSVO::GetOffLineMembers() const { return Where(Members, std::not_fn(&TeamMemberSVO::IsOnLine)); }

bool TeamSVO::IsCaptainOfTeam() const {
  return std::ranges::any_of(Members, [](const auto& member) { return member->IsSelf && member->IsCaptain; });
}

bool TeamSVO::IsTeamContainSelf() const { return std::ranges::any_of(Members, &TeamMemberSVO::IsSelf); }

bool TeamSVO::MatchFilter(const TeamTargetSelectVO& filter) const {
  return filter.TargetID == TeamTargetSelectVO::kAnyTarget || filter.TargetID == TargetID;
}

Row<TeamPo> TeamSVO::PO() const { return Find<TeamPo>(TargetID); }

// Puts the levels between the activity and the tag, with a line break before them if wanted.
// Without a row for the target, the levels alone remain.
std::string TeamSVO::GetTargetName(bool needchangeline) const {
  const std::string levels = "(" + TeamTargetSelectVO::LevelRange(MinLv, MaxLv) + ")";
  const auto target = PO();
  if (!target) return levels;
  return target->targetActive().Text() + (needchangeline ? "\n" : "") + levels + target->tagName().Text();
}

void TeamSVO::SetCaptain(std::int64_t roleID) {
  CaptainID = roleID;
  for (const auto& member : Members) member->IsCaptain = member->RoleID == roleID;
  // The stable form keeps the others in order: roles 7, 8, 9 with 9 as captain become 9, 7, 8. An
  // unknown ID leaves the order alone but clears all marks.
  std::ranges::stable_partition(Members, &TeamMemberSVO::IsCaptain);
}

void TeamSVO::CopyFrom(const TeamSVO& source, const MemberAction& OnAdd, const MemberAction& OnRemove,
                       const std::function<void()>& HasModifyAction) {
  ID = source.ID;
  TargetID = source.TargetID;
  MinLv = source.MinLv;
  MaxLv = source.MaxLv;
  Degree = source.Degree;
  SceneID = source.SceneID;
  bool changed = std::exchange(IsAuto, source.IsAuto) != source.IsAuto;
  // Newcomers are added first, then those missing from the source are dropped. Members 1, 2, 3 and
  // a source with 2, 3, 4 give 2, 3, 4, with 2 and 3 still the same objects.
  for (const auto& member : source.Members) {
    if (const auto known = GetMember(member->RoleID)) {
      changed |= known->CopyFrom(*member);
      continue;
    }
    if (OnAdd) OnAdd(*member);
    // Shares the source's member object instead of copying it.
    Members.push_back(member);
    changed = true;
  }
  WalkBack(Members, [&](const Ptr<TeamMemberSVO>& member) {
    if (source.HasMemberRoleID(member->RoleID)) return;
    if (OnRemove) OnRemove(*member);
    std::erase(Members, member);
    changed = true;
  });
  // A new target, level range or scene alone does not count as a change here.
  if (changed && HasModifyAction) HasModifyAction();
}

}  // namespace G
