/*
 * Holds one star of a martial-art book and parses its columns on request. Attributes and
 * PassiveSkillIds each have a Lazy of their own. ListCost and wuXueCost share one, since both are
 * halves of the same split of the cost cells.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per star of a martial-art book.
struct WuXueUnderstandPo {
  static constexpr char ASSET_NAME[] = "WuXueUnderstand";

  int id = 0, wuxueId = 0, level = 0, quality = 0, starlevel = 0;
  Cell attribute;
  // The pointer columns refer to nested cells that this row doesn't own; attribute1 and cost are
  // read only when an accessor asks.
  const F::Cells* attribute1 = nullptr;
  int skillEffect = 0;
  Cell passiveSkill;
  int desId = 0;
  const F::Cells* cost = nullptr;
  int cost1 = 0, openLv = 0;
  const F::Cells* reductionAward = nullptr;

  void Load(const F::Cells* row) {
    ReadRow(row, id, wuxueId, level, quality, starlevel, attribute, attribute1, skillEffect, passiveSkill, desId, cost,
            cost1, openLv, reductionAward);
  }

  LOCAL_TEXT(WuXueUnderstandDes, desId)

  const std::vector<int>& Attributes() const {
    return attributes_.Get([this] { return ReadNumbers(attribute1); });
  }
  const std::vector<int>& PassiveSkillIds() const {
    return passiveSkillIds_.Get([this] { return text::Ints(passiveSkill, '|', text::Bad::MinusOne); });
  }
  // Leaves out the martial-art book, so the full price is this list together with wuXueCost.
  const std::vector<ConsumptionVo>& ListCost() const { return SplitCost().items; }
  // The martial-art book among the costs, by its base id; none when there is none.
  const Ptr<ConsumptionVo>& wuXueCost() const { return SplitCost().book; }

 private:
  struct Costs {
    std::vector<ConsumptionVo> items;
    Ptr<ConsumptionVo> book;
  };
  // Both accessors hand out references into the result held by costs_, so these must not outlive
  // the row.
  const Costs& SplitCost() const;

  Lazy<std::vector<int>> attributes_, passiveSkillIds_;
  Lazy<Costs> costs_;
};

}  // namespace G
