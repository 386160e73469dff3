/*
 * Turns the use of an item into notifications or an opened panel. Each route first checks what it
 * depends on, such as the stack still being in the bag or the feature being open, and sends
 * nothing if that fails. The server isn't addressed here: the uses themselves go out as
 * SEND_USER_ITEM.
 */
#include "features/bag/ItemRoutes.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/bag/BagNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/TorvinProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void ItemRoutes::UseStack(const Ptr<ItemVO>& stack, int count) {
  const auto now = ItemProxy::Instance()->Follow(stack);
  if (!now) return Tip(kGoneTip);
  // Id, slot and number come from `now`, not from `stack`, which may be out of date. Asking for 10
  // when 4 are left sends 4.
  SendNotification(NotificationConstant::SEND_USER_ITEM,
                   New<UserItemVo>(now->itemId, std::min(count, now->num), now->index));
}

void ItemRoutes::UseHeroItem(const UserItemVo& use) {
  if (!TorvinProxy::Instance()->IsUseTorvinItem()) return Tip(21800787);
  // A copy of its own, as `use` is only borrowed from the caller.
  SendNotification(NotificationConstant::SEND_USER_ITEM, New<UserItemVo>(use));
  SendNotification(NotificationConstant::OPEN_TORVINGAINPANEL, Find<NewItemPo>(use.itemID));
  SendNotification(NotificationConstant::USE_TORVIN_ITEM);
}

bool ItemRoutes::OpenLook(int itemId) {
  using enum GlobalPanelEnum::ApperancePanelIndex;
  const auto open = [itemId](GlobalPanelEnum::ApperancePanelIndex tab) {
    if (RequireOpen(OpenSystemType::OPEN_SYSTEM_MODEL_WING)) {
      SendNotification(NotificationConstant::APPERANCE_TAB_SHOW, tab, std::to_string(itemId));
    }
    // True even if the feature is still closed: the item does belong to a look, and the caller
    // must not go on to treat it as something else.
    return true;
  };
  if (FashionProxy::Instance().isHuaXing(itemId)) return open(FashionHuaXing);
  if (WeaponDecorationProxy::Instance().isHuaXing(itemId)) return open(WeaponHuaXing);
  if (DazzleProxy::Instance().isHuaXing(itemId)) return open(DazzleHuaXing);
  return false;
}

void ItemRoutes::OpenPetOfToken(const NewItemPo& token) {
  if (!PetProxy::IsSystemOpenAttribute()) return Tip(kNotOpenTip);
  // A pet that has all its stars still gets its panel; the tip below comes on top of that.
  PetAttributeMediator::OpenForToken(token.useValue);
  const auto own = PetProxy::Instance().FindPlayerPet(token.useValue);
  if (own && own->IsOwned() && own->isReachMaxStar()) Tip(24000306);
}

void ItemRoutes::OpenPetRank() {
  if (!PetProxy::IsSystemOpenRankUp()) return Tip(kNotOpenTip);
  SendNotification(NotificationConstant::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::Attribute, "rankUp");
}

}  // namespace G
