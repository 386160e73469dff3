#pragma once

#include "features/items/ItemNotes.h"
#include "framework/Note.h"

namespace G {

// Shows the player where an item comes from, of which so many are missing.
inline void OpenSources(int itemId, int count = 1) {
  NoteSender::SendNotification(NotificationConstant::SHOW_GET_WAY_VIEW, List<int>{itemId, count});
}

// The same, but straight into the purchase where the item can be bought.
inline void OpenQuickBuy(int itemId, int count) {
  NoteSender::SendNotification(NotificationConstant::SHOW_GET_WAY_VIEW, List<int>{itemId, count}, "2");
}

}  // namespace G
