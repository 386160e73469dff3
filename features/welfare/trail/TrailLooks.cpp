/*
 * Holds the drawing that several trail windows share: power, chapter names and rewards. It keeps
 * no state; power is requested from StrongerProxy and read back from there.
 */
#include "features/welfare/trail/TrailLooks.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/StrongerProxy.h"
#include "ui/Widgets.h"

namespace G {

void TrailLooks::RequestPower() { StrongerProxy::Instance().RequestPower(kTrailPower); }

void TrailLooks::ShowPower(const Ref<Text>& label) {
  label->SetText(std::to_string(StrongerProxy::Instance().GetPowerByType(kTrailPower)));
}

// News of the stone room power also calls for a redraw, though ShowPower reads kTrailPower alone.
bool TrailLooks::ConcernsPower(int powerType) { return powerType == kTrailPower || powerType == kStoneRoomPower; }

void TrailLooks::ShowChapterName(const Ref<ExtendImage>& image, int chapter, bool native) {
  image->SetSprite("ExperienceText", Format("lilian_text_1_{0}", chapter), native);
}

void TrailLooks::ShowReward(const Ref<ItemCell>& slot, const Ref<Text>& name, Cell reward) {
  ShowPart(slot, !reward.Empty());
  ShowPart(name, !reward.Empty());
  if (reward.Empty()) return;
  const auto [itemId, count] = ReadEntry<Reward>(reward);
  slot->UpdateItemCell2(itemId, count);
  // The menu passes no label, as it shows just the slot.
  if (!name) return;
  // The item is read from the slot, so this has to follow UpdateItemCell2.
  name->SetText(ColorUtil::GetColorStringByQualityBlack(slot->itemPo->name().Text(), slot->itemPo->quality));
}

}  // namespace G
