/*
 * Both calls send the same notification with the item and count, and the quick purchase adds one
 * more argument.
 */
#include "ui/widgets/OpenSources.h"

#include "features/items/ItemNotes.h"
#include "framework/Note.h"

namespace G {

void OpenSources(int itemId, int count) {
  NoteSender::SendNotification(NotificationConstant::SHOW_GET_WAY_VIEW, List<int>{itemId, count});
}

void OpenQuickBuy(int itemId, int count) {
  NoteSender::SendNotification(NotificationConstant::SHOW_GET_WAY_VIEW, List<int>{itemId, count}, "2");
}

}  // namespace G
