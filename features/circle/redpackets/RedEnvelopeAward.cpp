/*
 * Finds out once, on construction, which item stands for a packet's payout, and draws that item's
 * icon or else a currency's. A welfare packet is looked up in two steps: the item it costs leads
 * to its record, and the record to the item shown.
 */
#include "features/circle/redpackets/RedEnvelopeAward.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/RedPacketPo.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/images/ExtendImage.h"
#include "util/Lists.h"

namespace G {

RedEnvelopeAward::RedEnvelopeAward(RedEnvelopeType type, int costItem) {
  if (type == RedEnvelopeType::COPPER) {
    item = Find<NewItemPo>(ResourcePointType::COPPER);
  } else if (type == RedEnvelopeType::BINDSILVER) {
    item = Find<NewItemPo>(ResourcePointType::JADE);
  } else if (type == RedEnvelopeType::WELFARE) {
    // Without a matching record both welfare and item stay empty, and ShowIcon falls back on the
    // currency.
    welfare = FirstWhere(All<RedPacketPo>(), [costItem](const auto& po) { return po->RequireItem == costItem; });
    if (welfare) item = Find<NewItemPo>(welfare->AwardIcon);
  }
}

void RedEnvelopeAward::ShowIcon(const Ref<ExtendImage>& image, int currency) const {
  if (item) return ItemIcon(image, item->id);
  image->SetSprite("ResourceIcon", std::to_string(currency));
}

}  // namespace G
