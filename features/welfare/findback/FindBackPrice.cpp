/*
 * Works out what a number of find-backs costs and compares it with the points the player holds,
 * which are read anew for each question.
 */
#include "features/welfare/findback/FindBackPrice.h"

#include "config/StaticGroup.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/NewItemPo.h"
#include "features/items/ResourcePointProxy.h"
#include "ui/Widgets.h"

namespace G {

FindBackPrice::FindBackPrice(const AwardRetrievePo& row, int times) {
  const auto [itemId, count] = ReadEntry<Reward>(row.itemId);
  itemId_ = itemId;
  // Widened before the product, so a large count cannot overflow an int.
  amount_ = std::int64_t{count} * times;
}

Str FindBackPrice::ItemName() const { return Find<NewItemPo>(itemId_)->name(); }

std::string FindBackPrice::Label() const {
  return Format(Held() < amount_ ? "<color=red>{0}</color>" : "{0}", amount_);
}

int FindBackPrice::Affordable(int most) const {
  // A price of 0 allows the most and avoids a division by zero; otherwise 250 held at 100 gives 2.
  return amount_ <= 0 ? most : std::min(most, static_cast<int>(Held() / amount_));
}

bool FindBackPrice::HeldOrTip() const {
  if (Held() >= amount_) return true;
  PopTips::ShowPopTips(Format("{0}{1}", ItemName(), Localized(21800793)));
  return false;
}

int FindBackPrice::Held() const { return ResourcePointProxy::Instance()->getPoint(itemId_); }

}  // namespace G
