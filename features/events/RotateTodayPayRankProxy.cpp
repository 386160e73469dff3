/*
 * Groups the rows of the recharge ranking's table by rotation and award type once they are loaded,
 * and hands out a group on request.
 */
#include "features/events/RotateTodayPayRankProxy.h"

#include "config/StaticGroup.h"
#include "config/records/RotateTodayPayRankPo.h"
#include "util/Lists.h"

namespace G {

void RotateTodayPayRankProxy::LoadCompleted() {
  // Rows are appended below, so loading again without this would double them.
  _dictRotateTodayPayRankPo.clear();
  for (const auto row : All<RotateTodayPayRankPo>()) {
    _dictRotateTodayPayRankPo[{row->rotate, row->awardType}].push_back(row);
  }
}

std::vector<Row<RotateTodayPayRankPo>> RotateTodayPayRankProxy::GetListRotateTodayPayRankPo(int rotate,
                                                                                            int awardType) const {
  // A pair without rows gives an empty list.
  return ValueOr(_dictRotateTodayPayRankPo, {rotate, awardType});
}

}  // namespace G
