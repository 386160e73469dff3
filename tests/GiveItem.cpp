/*
 * Puts items, points and bag cells into the client by server packets, and reads the bag back
 * through ItemProxy to find free slots and check what arrived.
 */
#include "tests/GiveItem.h"

#include "features/items/ItemProxy.h"
#include "net/messages/Items.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

int GiveItem(int itemId, int count) {
  // Slots count from 1: with 1 and 2 taken, the item goes to 3.
  int slot = 1;
  while (G::ItemProxy::Instance()->GetItemByIndex(slot)) ++slot;
  GiveItem(itemId, count, slot);
  return slot;
}

void GiveItem(int itemId, int count, int slot) {
  GameTest::Receive(msg::S2CItemList{.item = {{.itemId = itemId, .idx = slot, .num = count}}});
  const auto given = G::ItemProxy::Instance()->GetItemByIndex(slot);
  EXPECT_TRUE(given && given->itemId == itemId) << "the content has no item " << itemId;
}

void TakeItem(int slot) { GameTest::Receive(msg::S2CItemRemove{.idx = {slot}}); }

void GivePoint(int pointId, int value) {
  // The value is sent twice, as a varint and in 64 bits.
  GameTest::Receive(G::ProtocolOut::CMD_POINT_INFO, std::int16_t{1}, G::Varint{pointId}, G::Varint{value},
                    std::int64_t{value});
}

void GiveBagCells(int cells) { GameTest::Receive(G::ProtocolOut::CMD_BAG_UNLOCK, G::Varint{cells}, G::Varint{0}); }
