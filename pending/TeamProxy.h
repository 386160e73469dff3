#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct TeamMemberSVO {
  bool IsCaptain = false, IsFollow = false;
};

struct TeamSVO {
  Ptr<TeamMemberSVO> GetSelfMember() const { return New<TeamMemberSVO>(); }
};

class TeamProxy : public ModelProxy {
 public:
  TeamProxy() : ModelProxy("TeamProxy") {}
  Ptr<TeamSVO> GetMyTeam() const { return {}; }
  void Reset() override {}
};

}  // namespace G
