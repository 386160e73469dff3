/*
 * Splits the cost of a book's star into ordinary items and the martial-art book, in one pass that
 * serves both accessors.
 */
#include "config/records/WuXueUnderstandPo.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"

namespace G {

const WuXueUnderstandPo::Costs& WuXueUnderstandPo::SplitCost() const {
  return costs_.Get([this] {
    Costs costs;
    for (auto entry : ReadEntries<ConsumptionVo>(cost, text::Bad::MinusOne)) {
      // An id without an item row counts as an ordinary cost.
      const auto item = Find<NewItemPo>(entry.itemId);
      if (item && static_cast<CommonEnum::ItemType>(item->type) == CommonEnum::ItemType::WuXue) {
        // The entry is a copy, so its id can be swapped for the base id. Were there two books, the
        // later one would replace the earlier.
        entry.itemId = item->baseId;
        costs.book = New<ConsumptionVo>(entry);
      } else {
        costs.items.push_back(entry);
      }
    }
    return costs;
  });
}

}  // namespace G
