#pragma once

#include <algorithm>
#include <map>

#include "config/StaticGroup.h"
#include "config/define/RoleType.h"
#include "config/define/TaskType.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "util/Lists.h"

// What can be done again on any level pays a share of that level, in ten-thousandths, but never less than its row says.
// So errands, hunts, dungeons and evenings matter to a master as much as to a novice: whoever does nothing else needs
// some ten minutes for a level, a quarter of an hour at most. Above 19 a level asks for more than the shares are
// reckoned from: the rest comes from its main errand.
namespace pay {

constexpr int kRun = 1200, kRace = 1500, kClash = 1500;  // a dungeon, a race, a clash between guilds
constexpr int kWarmth = 120;                             // at the guild's bonfire, each time

inline int ShareOfLevel(int level, int share) {
  constexpr int kWhole = 10'000, kPerParam = 400;
  const auto row = G::Find<G::NewLvConfigPo>(level);
  return static_cast<int>(std::int64_t{std::min(row->exp, row->lvExpParam * kPerParam)} * share / kWhole);
}

// The main line pays what its rows say.
inline int ShareOf(G::TaskType errand) {
  static const std::map<G::TaskType, int> kShares{{G::TaskType::Shi, 500},
                                                  {G::TaskType::GuildDaily, 400},
                                                  {G::TaskType::WuZhengRing, 600},
                                                  {G::TaskType::ZhuRongZhenHuo, 1600},
                                                  {G::TaskType::Branch, 2000}};
  return G::ValueOr(kShares, errand);
}

// Whoever has outgrown a beast gains little by it, and so does a novice for whom masters have felled it. A boss takes
// as long as some ten others, and a culprit who is sought as five, as he has to be found first.
inline int OfPrey(const G::NewMonsterPo& prey, int itsLevel, int level, bool isSought = false) {
  constexpr int kNear = 10, kCommon = 67, kSought = 335, kBoss = 670;
  if (prey.exp == 0) return 0;
  const int each = prey.subType == G::RoleType::MONSTER_BOSS ? kBoss : isSought ? kSought : kCommon;
  const int share = ShareOfLevel(std::min(level, itsLevel + kNear), each);
  return itsLevel > level + kNear ? share : std::max(prey.exp, share);
}

}  // namespace pay
