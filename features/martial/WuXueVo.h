#pragma once

#include "util/Names.h"

namespace G {

struct NewItemPo;
struct NewSkillPo;
struct PassiveSkillPo;

// A martial-art book that the player owns.
struct WuXueVo {
  std::int64_t uId = 0;
  int wuXueId = 0;      // its item
  int baseWuXueId = 0;  // shared by all books of one art
  int studyLv = 1, UnderstandLv = 1;
  Row<NewItemPo> po;
  Row<NewSkillPo> skillPo;                           // of an outer art
  std::vector<Row<PassiveSkillPo>> passiveSkillPos;  // of an inner art
  int wuXueType = 0;                                 // the item's sub-type, or 0 when it is no art

  bool IsUntouched() const { return studyLv == 0 && UnderstandLv == 0; }
  // Negative when x is the better one: by understanding, then by study.
  static int Sort(const Ptr<WuXueVo>& x, const Ptr<WuXueVo>& y) {
    const auto order = std::pair(y->UnderstandLv, y->studyLv) <=> std::pair(x->UnderstandLv, x->studyLv);
    return (order > 0) - (order < 0);
  }
};

enum class RoleWuXueSlotState {
  INACTIVATED = -1,  // locked
  ACTIVATION = 0,    // open and empty
  EQUIPPED = 1,
  NOSTUDY = 2,  // its art is not yet understood
};

// A slot for an outer art.
struct RoleWuXueSlotVo {
  int Position = 0;
  RoleWuXueSlotState State = RoleWuXueSlotState::INACTIVATED;
  int Level = 1;  // of a locked one, too
  Ptr<G::WuXueVo> WuXueVo;

  bool IsOpen() const { return State != RoleWuXueSlotState::INACTIVATED; }
};

}  // namespace G
