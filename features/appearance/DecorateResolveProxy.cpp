/*
 * Lists the bag's decoration items and asks the server to break them down. ReqC2SDisperseDeco only
 * sends and changes nothing here; the reply reaches OnDispersed, which Init has to subscribe
 * first, and its note then tells the view to update.
 */
#include "features/appearance/DecorateResolveProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DecoPo.h"
#include "features/appearance/DecorateKind.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "net/messages/Appearance.h"
#include "util/Lists.h"

namespace G {

void DecorateResolveProxy::Init() { On(&DecorateResolveProxy::OnDispersed); }

std::vector<Ptr<ItemVO>> DecorateResolveProxy::ListItemVO() {
  std::vector<Ptr<ItemVO>> stacks;
  for (const int subType : {DecorateKind::kPhoto.itemSubType, DecorateKind::kPop.itemSubType}) {
    std::ranges::copy(ItemProxy::Instance()->getParcelItemBySubType(subType), std::back_inserter(stacks));
  }
  return stacks;
}

Row<DecoPo> DecorateResolveProxy::GetDecoPoByItemId(int itemId) {
  return FirstWhere(All<DecoPo>(), [itemId](Row<DecoPo> deco) { return deco->itemId == itemId; });
}

void DecorateResolveProxy::ReqC2SDisperseDeco(int decoId, int count) {
  Send(msg::C2SDisperseDeco{{{.decoId = decoId, .count = count}}});
}

// The reply's content is not read and the note carries no data, so a listener has to ask
// ListItemVO again.
void DecorateResolveProxy::OnDispersed(const msg::S2CDisperseDeco&) {
  SendNotification(NotificationConstant::UPDATE_DECORATE_RESOLVE_VIEW);
}

}  // namespace G
