/*
 * Derives a challenge's total time and its number of finished passes from the stored list on each
 * call, so neither can go stale.
 */
#include "features/sidedungeons/SchoolChallengeProxy.h"

#include <algorithm>

namespace G {

std::int64_t SchoolChallengeVO::m_totalTime() const {
  // Summed in 64 bits, so that many int times cannot overflow.
  std::int64_t sum = 0;
  for (const auto& pass : m_currentGradeRoleInfo) sum += pass.finishTime;
  return sum;
}

int SchoolChallengeVO::m_currentPass() const {
  // An entry counts when it has both a holder and a time: of four entries with one lacking a
  // holder, three count.
  return static_cast<int>(std::ranges::count_if(
      m_currentGradeRoleInfo, [](const auto& pass) { return pass.roleId != 0 && pass.finishTime != 0; }));
}

}  // namespace G
