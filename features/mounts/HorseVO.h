#pragma once

#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace G {

struct DressPo;
struct HorsemanshipPo;
struct MountMasterPo;
struct MountsStairsPo;

using HorsePairs = List<Ptr<IdNumberVo>>;  // attributes or costs

// A mount of the collection: activated by an item and raised in stars.
struct HorseVO {
  int horseId = 0;  // a row of "Dress"
  bool isActive = false;
  int star = 0;

  Row<DressPo> GetPo() const;
  bool GetIsOn() const;
  bool GetIsSkin() const;

  IdNumberVo GetCost() const;  // of its activation
  int GetOwn() const;
  bool CanUnlock() const { return GetOwn() >= GetCost().num; }
  HorsePairs GetStarCost() const;  // items, then points; none past the last star

  HorsePairs GetAttr() const;                   // ends with the speed
  HorsePairs GetActiveAttr() const;             // with the bonus of the horsemanship
  HorsePairs GetStarAttr(int starLevel) const;  // with that bonus, too; none for a star that it hasn't
  int GetPower() const;
  int GetStarPower(int starLevel) const;
};

// The role's horsemanship. A rank has eleven steps, the stars 0 to 10.
struct HorseSkillVO {
  static constexpr int kSteps = 11;

  int rank = 0, star = 0;

  int GetSkillId() const { return rank * kSteps + star + 1; }
  int GetNextRank() const { return GetSkillId() / kSteps; }  // after the next step
  bool NextIsStar() const { return star < kSteps - 1; }
  bool IsMaxLv() const;
  Row<HorsemanshipPo> GetPo() const;
  std::vector<IdNumberVo2> GetShowAttr() const;  // attribute, value, and what the next step adds
  HorsePairs GetNextCost() const;
  bool IsCostEnough() const;
};

// A run of grade levels, with the mount that the player owns from its first on.
struct HorseGradeSelectVO {
  int dressId = 0, grade = 0;
  int startLv = 0, endLv = 0;  // rows of "MountsStairs"
  bool isActive = false;

  Row<DressPo> GetDressPo() const;
  bool GetIsOn() const;
};

// One of the eight masteries.
struct HorseMasterSelectVO {
  int pos = 0, lv = 0;

  Row<MountMasterPo> RowAt(int level) const;  // none at level 0 and above the highest
  Row<MountMasterPo> ShownRow() const { return RowAt(std::max(lv, 1)); }
  IdNumberVo AttrAt(int level) const;  // the first one; level 0 gives nothing of it
  bool isMaxLv() const;
  HorsePairs GetCost() const;
  int GetPreConditionLvDiff() const;  // the levels that another mastery must gain first
  bool CanLvUp() const { return GetPreConditionLvDiff() <= 0; }
  bool HasFirstCost() const;
  bool CanRise() const { return !isMaxLv() && CanLvUp() && HasFirstCost(); }
};

}  // namespace G
