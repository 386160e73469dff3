/*
 * Draws a fixed reward slot from its claim state: the first reward as an item, a mark once taken,
 * and a red point with an effect while it is ready.
 */
#include "features/events/exciting/ExcitingSlotView.h"

#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"

namespace G {

void ExcitingSlotView::Fields(Binder& b) {
  b.Part(itemCell, "ItemCell");
  b.Part(imgReward, "Reward");
  b.Part(imgRed, "Red");
  b.Part(effectRoot, "EffectRoot");
}

void ExcitingSlotView::ShowSlot(Claim state, const std::vector<IdNumberVo>& rewards) const {
  // An empty list hides the cell, and front must not be called on it.
  ShowPart(itemCell, !rewards.empty());
  if (!rewards.empty()) itemCell->UpdateItemCell2(rewards.front().id, rewards.front().num);
  ShowPart(imgReward, state == Claim::Taken);
  ShowPart(imgRed, state == Claim::Ready);
  ShowPart(effectRoot, state == Claim::Ready);
  if (state == Claim::Ready) UiEffect(effectRoot, "Q_MainIcon_04");
}

}  // namespace G
