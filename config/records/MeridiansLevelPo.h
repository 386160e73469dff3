/*
 * Loads a meridian level and turns its cost, break and attribute cells into objects on request.
 * Load fills the raw cells first; the accessors then parse them through Lazy members, so they must
 * not be called before Load.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per level of a meridian rank.
struct MeridiansLevelPo {
  static constexpr char ASSET_NAME[] = "MeridiansLevel";

  int id = 0, rank = 0, nameId = 0, level = 0;
  Cell attribute1, attribute2, attribute3, attribute4, attribute5, attribute6, attribute7, attribute8, cost;
  int limitLevel = 0;
  Cell breakStep2, breakStep3, breakStep4;

  void Load(const F::Cells* row) {
    ReadRow(row, id, rank, nameId, level, attribute1, attribute2, attribute3, attribute4, attribute5, attribute6,
            attribute7, attribute8, cost, limitLevel, breakStep2, breakStep3, breakStep4);
  }

  LOCAL_TEXT(name, nameId)

  // What the step to the next level costs.
  const ConsumptionVo& CostVo() const {
    return costVo_.Get([this] {
      // The cost lies in the row reached: the step from id 5 is priced by row 6. When no row has
      // the next id, this row's own cost is used.
      const auto next = Find<MeridiansLevelPo>(id + 1);
      return ReadEntry<ConsumptionVo>(next ? next->cost : cost);
    });
  }
  const ConsumptionVo& BreakStep2Vo() const {
    return breakStep2Vo_.Get([this] { return ReadEntry<ConsumptionVo>(breakStep2); });
  }
  const ConsumptionVo& BreakStep4Vo() const {
    return breakStep4Vo_.Get([this] { return ReadEntry<ConsumptionVo>(breakStep4); });
  }
  // Of one of the eight meridians; any other counts as the first.
  const AttributeMap& GetAttribute(int jingMaiId) const {
    const Cell columns[] = {attribute1, attribute2, attribute3, attribute4,
                            attribute5, attribute6, attribute7, attribute8};
    // Shifts a meridian id to an index that picks both the column and its Lazy slot: 3 gives 2,
    // hence attribute3, while 0 or 9 gives 0, hence attribute1.
    const int place = jingMaiId >= 1 && jingMaiId <= 8 ? jingMaiId - 1 : 0;
    return attributes_[place].Get([&] { return ReadAttributes(columns[place]); });
  }

 private:
  Lazy<ConsumptionVo> costVo_, breakStep2Vo_, breakStep4Vo_;
  std::array<Lazy<AttributeMap>, 8> attributes_;
};

}  // namespace G
