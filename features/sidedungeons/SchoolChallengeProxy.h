#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// One pass of a challenge, and who holds it.
struct ChallengeRoleInfo {
  int raidId = 0, finishTime = 0;
  std::int64_t roleId = 0;
  int clan = 0;
  std::string name;
};

struct SchoolChallengeVO {
  int m_challengeGrade = 0, m_passSum = 0;
  std::vector<ChallengeRoleInfo> m_currentGradeRoleInfo;
  std::string m_reward;

  std::int64_t m_totalTime() const;
  int m_currentPass() const;  // those that somebody has finished
};

// The three challenges of the player's school, as the server last told them.
class SchoolChallengeProxy : public ModelProxy {
 public:
  static Ref<SchoolChallengeProxy> Instance() { return EmberFacade::Proxy<SchoolChallengeProxy>(); }
  SchoolChallengeProxy() : ModelProxy("SchoolChallengeProxy") {}
  void Reset() override { m_currentName.clear(); }

  SchoolChallengeVO m_schoolFirstChallengeVO, m_schoolTeacherChallengeVO, m_schoolProfessionChallengeVO;
  std::string m_currentName;  // which the challenge's monsters bear
};

}  // namespace G
