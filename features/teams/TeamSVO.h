#pragma once

#include "engine/core/Math.h"
#include "util/OrderedMap.h"

namespace G {

struct BuffPo;
struct TeamPo;
struct TeamTargetSelectVO;

// A member of a team or raid group, or a player who might become one.
struct TeamMemberSVO {
  std::string GuildName, Name;
  std::int64_t RoleID = 0;
  int Lv = 0, Clan = 0, Camp = 0, Gender = 0;
  bool IsFollow = false;  // the captain
  int SchoolID = 0, SceneID = 0;
  int HpPercent = 0;      // 0 to 100
  bool IsLeave = false;   // away from the controls
  bool GuanZhan = false;  // watches a fight
  bool IsSelf = false, IsCaptain = false, IsOnLine = true;
  int PosX = 0, PosY = 0, PosZ = 0;
  int Model = -1, Weapon = 0, Wing = 0, DressID = 0;  // -1 until the server has told the looks
  int dataType = 0;                                   // as that of `TeamSVO`
  OrderedMap<int, Row<BuffPo>> m_DictBuffs;

  Vector3 GetPos() const;
  float GetHpPercent() const { return static_cast<float>(HpPercent) / 100; }
  std::string GetSceneName() const;
  bool MatchTeamLevelFilter(int min, int max) const { return min <= Lv && Lv <= max; }
  bool MatchTeamLevelFilter(const TeamTargetSelectVO& filter) const;

  void AddBuff(int buffID);  // an unknown one is ignored
  void RemoveBuff(int buffID) { m_DictBuffs.Remove(buffID); }
  std::vector<Row<BuffPo>> GetBuffShortList() const;

  // Takes over all that has no reply of its own. True when `IsFollow` has changed.
  bool CopyFrom(const TeamMemberSVO& source);
};

using TeamMembers = std::vector<Ptr<TeamMemberSVO>>;

// A team or a raid group.
struct TeamSVO {
  using MemberAction = std::function<void(TeamMemberSVO&)>;

  static constexpr std::uint8_t kTeam = 0, kGroup = 1;  // values of `dataType`
  static constexpr std::size_t kFullTeam = 5;

  int ID = 0, TargetID = 0, MinLv = 0, MaxLv = 0, Degree = 0, SceneID = 0;
  std::int64_t CaptainID = 0;
  int IsAuto = 0;       // 1 while the server looks for more members
  TeamMembers Members;  // the captain first
  std::uint8_t dataType = kTeam;

  Ptr<TeamMemberSVO> GetCaptainMember() const;
  Ptr<TeamMemberSVO> GetSelfMember() const;  // raises in a team of others
  Ptr<TeamMemberSVO> GetMember(std::int64_t roleID) const;
  TeamMembers GetOthers() const;
  TeamMembers GetOffLineMembers() const;
  bool HasMemberRoleID(std::int64_t roleID) const { return bool(GetMember(roleID)); }
  bool IsCaptainOfTeam() const;  // the player is
  bool IsTeamContainSelf() const;
  bool IsFullTeam() const { return Members.size() == kFullTeam; }

  bool MatchLevelFilter(int level) const { return MinLv <= level && level <= MaxLv; }
  bool MatchFilter(const TeamTargetSelectVO& filter) const;  // by target alone
  Row<TeamPo> PO() const;
  std::string GetTargetName(bool needchangeline) const;

  // Marks that member and puts it first.
  void SetCaptain(std::int64_t roleID);
  // Takes over a newer copy, but for who leads. `OnAdd` and `OnRemove` run before the list changes; `HasModifyAction`
  // when members have come or gone, or when following or matching has changed.
  void CopyFrom(const TeamSVO& source, const MemberAction& OnAdd = {}, const MemberAction& OnRemove = {},
                const std::function<void()>& HasModifyAction = {});
};

using Teams = std::vector<Ptr<TeamSVO>>;

}  // namespace G
