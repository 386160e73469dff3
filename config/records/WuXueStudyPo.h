/*
 * Holds a study level of a book; its cost list and attribute map are parsed by their accessors
 * through a Lazy each, not by Load.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per study level of a martial-art book.
struct WuXueStudyPo {
  static constexpr char ASSET_NAME[] = "WuXueStudy";

  int id = 0, level = 0, quality = 0;
  Cell attribute;
  // Points at nested cells that the row doesn't own or free. ListCost reads them after Load, so
  // they must still exist then.
  const F::Cells* cost = nullptr;
  int openLv = 0;
  const F::Cells* resolveAward = nullptr;

  void Load(const F::Cells* row) { ReadRow(row, id, level, quality, attribute, cost, openLv, resolveAward); }

  const std::vector<ConsumptionVo>& ListCost() const {
    return listCost_.Get([this] { return ReadEntries<ConsumptionVo>(cost, text::Bad::MinusOne); });
  }
  const AttributeMap& DicAttributes() const {
    return dicAttributes_.Get([this] { return ReadInnerArtAttributes(attribute); });
  }

 private:
  Lazy<std::vector<ConsumptionVo>> listCost_;
  Lazy<AttributeMap> dicAttributes_;
};

}  // namespace G
