/*
 * Keeps the missed activities and answers whether any of their rewards is still open. AwardGet
 * writes a claim's result into the list, and RefreshData then tells the views and the red point.
 * The flag in WelfareProxy isn't part of that path; it changes only when AwardInfo is called.
 */
#include "features/welfare/Welfare_AwardFindProxy.h"

#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

// True for an empty list as well, in which case AwardInfo sets the flag to 0.
bool Welfare_AwardFindProxy::isAllRewardFindBack() const {
  return !IsHaveGetFreeAward() &&
         std::ranges::none_of(list, [](const auto& missed) { return missed->itemState == AwardFindData::kOpen; });
}

bool Welfare_AwardFindProxy::IsHaveGetFreeAward() const {
  return std::ranges::any_of(list, [](const auto& missed) { return missed->freeState == AwardFindData::kOpen; });
}

void Welfare_AwardFindProxy::AwardInfo() const {
  WelfareProxy::Instance()->IsOPenAwardFind = isAllRewardFindBack() ? 0 : 1;
}

void Welfare_AwardFindProxy::AwardGet(int id, int freeState, int itemState) {
  if (list.empty()) return;
  for (const auto& missed : list) {
    // The loop doesn't stop at a match, so entries that share an id all change. The refresh goes
    // out even when none matched.
    if (missed->id != id) continue;
    missed->freeState = freeState;
    missed->itemState = itemState;
  }
  RefreshData();
}

void Welfare_AwardFindProxy::RefreshData() {
  SendNotification(NotificationConstant::WELFARE_AWARDGETSUCCESS);
  RedPointMgr::UpdatePoint(RedPointType::ACTIVITY_AWARDFIND);
}

void Welfare_AwardFindProxy::RequestAwardGet(int id, int type) { Request(ProtocolIn::CMD_AWARDRETRIEVE_GET, id, type); }

}  // namespace G
