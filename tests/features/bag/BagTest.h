/*
 * Sets up a player with a bag and gives the bag tests their shared steps: opening the bag, reading
 * its cells, finding the rows of a list and checking a use command. The helpers read what the
 * widgets hold, so a view has to be open before its cells or rows can be looked at.
 */
#pragma once

#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/messages/Items.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/CellLooks.h"
#include "ui/Widgets.h"
#include "util/Text.h"

namespace G::bagtest {

namespace N = NotificationConstant;
using looks::Seen;

class BagTest : public GameTest {
 protected:
  static constexpr int kCopper = 100002, kPotion = 101001, kPurse = 101003, kChest = 101111, kStone = 102001,
                       kShard = 102002, kSword = 104001, kClothes = 104002, kForeignSword = 104003, kHeirloom = 104004,
                       kRing = 104006, kSoulStone = 104101;

  // With ten cells given, the cell at index 10 is the first locked one, which a test can press to
  // buy more.
  BagTest() {
    GiveRole({.level = 30});
    GiveBagCells(10);
  }

  static Ref<ParcelView> OpenBag() {
    Notify(N::BAGPACK_OPEN);
    return View<ParcelView>();
  }
  static Ref<ItemIconCell> CellOf(const Ref<LoopList>& grid, int i) { return grid->Cells().at(i)->Get<ItemIconCell>(); }
  // The slots of the items in view, a star at the selected one, and an L for each locked cell: "2* 1 L L".
  static std::string Slots(const Ref<LoopList>& grid) {
    std::vector<std::string> cells;
    for (const auto& node : grid->Cells()) {
      const auto cell = node->Get<ItemIconCell>();
      if (cell->itemVo) cells.push_back(Format("{0}{1}", cell->itemVo->index, cell->imgSelect->IsLive() ? "*" : ""));
      // A free cell that is not locked adds nothing, so gaps do not show in the text.
      if (!cell->itemVo && cell->imgItemLock->IsLive()) cells.push_back("L");
    }
    return text::Join(cells, " ");
  }
  // The rows of a list that are shown.
  template <class T>
  static std::vector<Ref<T>> RowsOf(const Ref<Component>& list) {
    Settle();
    return list->Node().AllBelow<T>();
  }
  // The third number is sent in 64 bits, hence the cast. It is the item id for purses and the
  // chosen row for chests.
  static testing::AssertionResult WasUsed(int slot, int count, int what) {
    return WasSent(ProtocolIn::CMD_ITEM_USE, slot, count, std::int64_t{what});
  }
};

}  // namespace G::bagtest
