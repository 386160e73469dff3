/*
 * Describes the player's team and takes team requests. HasMyTeam is false and both GetMyTeam and
 * GetMyGroup return an empty Ptr, so callers must test before reading a member. Reset leaves the
 * two operate fields as they are.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct TeamMemberSVO {
  std::int64_t RoleID = 0;
  bool IsCaptain = false, IsFollow = false;
};

struct TeamSVO {
  int ID = 0;
  int TargetID = 0;
  // Never empty, but new on each call: it has RoleID 0 and both flags false, and a change made to
  // it is lost once the caller lets go.
  Ptr<TeamMemberSVO> GetSelfMember() const { return New<TeamMemberSVO>(); }
  // Unlike GetSelfMember this can't be used untested, as the Ptr is empty.
  Ptr<TeamMemberSVO> GetCaptainMember() const { return {}; }
  bool IsCaptainOfTeam() const { return false; }
};

class TeamProxy : public ModelProxy {
 public:
  TeamProxy() : ModelProxy("TeamProxy") {}
  void Reset() override {}

  bool BlSelfOperateIn15sec = false;
  std::vector<bool> ListBlOperate;
  int GetCurrentLeaveStateSetting() const { return 1; }
  void RequestTeamRoleLeaveStateSetting(int /*state*/) {}

  bool HasMyTeam() const { return false; }
  Ptr<TeamSVO> GetMyTeam() const { return {}; }
  Ptr<TeamSVO> GetMyGroup() const { return {}; }
  void RequestTeamAcceptFollow(int /*type*/, int /*teamID*/) {}
  void QueryPos(std::int64_t /*followId*/) {}
  void RequestApply(int /*teamID*/, std::int64_t /*roleID*/) {}
  void RequestLeaveTeam(int /*teamID*/, std::int64_t /*roleID*/, bool /*isForce*/) {}
  void RequestTeamEnterRaid(int /*id*/) {}
  void RequestGroupApply(int /*groupid*/, std::int64_t /*roleID*/) {}
};

}  // namespace G
