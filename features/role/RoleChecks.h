#pragma once

#include "util/Names.h"

namespace G {

struct NewLvConfigPo;
struct WuzheStatePo;

// The third condition of a rank.
enum class RankCondition { Experience = 1, StoneRoom, Power };

// What the role as a whole could do now: the rules behind its red points.
struct RoleChecks {
  static bool hasBetterEquip(int equipType);  // in the bag, for that position
  static bool isShowRedRoleAttribute();
  static bool isShowRedDecorate();
  static bool ShowAttributeRed();  // any tab of the role's panel
  static bool CheckWuXueRedPoint();
  static bool isServerReachWuZheState();  // whether the world level allows the next rank
  // The first whose challenge isn't won. None at the last that has levels.
  static Row<WuzheStatePo> NextRank();
  static bool HasLevelFor(const WuzheStatePo& rank);  // and has filled it
  static bool CheckWuZheStateRedPoint();
  static bool MeetsCondition(const WuzheStatePo& rank);

 private:
  static Row<NewLvConfigPo> FirstLevelOf(int rank);
};

}  // namespace G
