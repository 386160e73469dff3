#pragma once

namespace G {

// What a list of the ranking window ranks, which decides on its columns.
enum class RankKind { Power, Level, RoleValue, Guild, Trial, Time, Score, Other };

constexpr RankKind RankKindOf(int rankId) {
  if (rankId == 1) return RankKind::Power;
  if (rankId == 2) return RankKind::Level;
  if (rankId >= 3 && rankId <= 8) return RankKind::RoleValue;
  if (rankId == 17 || rankId == 18) return RankKind::Guild;
  if (rankId == 27 || rankId == 28) return RankKind::Time;   // of the races
  if (rankId == 29 || rankId == 30) return RankKind::Score;  // of the examinations
  return rankId == 20 ? RankKind::Trial : RankKind::Other;
}

}  // namespace G
