/*
 * Holds one quest step as two ids and two cells that list numbers. Load stores the cells
 * untouched, and each list is split when its accessor asks its own Lazy for it.
 */
#pragma once

#include "config/Record.h"
#include "util/Lazy.h"
#include "util/Text.h"

namespace G {

// One row per step of the quest that opens the twelve meridians.
struct TwelveMeridiansActivationPo {
  static constexpr char ASSET_NAME[] = "TwelveMeridiansActivation";

  int id = 0, normalMeridiansId = 0;
  Cell meridiansPatch, meridiansTask;

  void Load(const F::Cells* row) { ReadRow(row, id, normalMeridiansId, meridiansPatch, meridiansTask); }

  const std::vector<int>& meridiansPatchList() const {
    // A cell "11|12" gives 11 and 12; Bad::Skip settles what becomes of a piece that is no number.
    return meridiansPatchList_.Get([this] { return text::Ints(meridiansPatch, '|', text::Bad::Skip); });
  }
  const std::vector<int>& meridiansTaskList() const {
    return meridiansTaskList_.Get([this] { return text::Ints(meridiansTask, '|', text::Bad::Skip); });
  }

 private:
  Lazy<std::vector<int>> meridiansPatchList_, meridiansTaskList_;
};

}  // namespace G
