/*
 * Plays a hero through the client's proxies and checks how an attribute falls when two worn pieces
 * come off, and what becomes of items that arrive when the bag is nearly full. Requests go out
 * through proxies or a note, and the outcome is read back from the proxies' state. Since the
 * answers come later, each outcome is awaited with player.Wait before the next step builds on it.
 */
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/StoreProxy.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "tests/standin/WholeRoad.h"
#include "util/Lists.h"

namespace G::roadtest {

TEST_F(WholeRoad, PiecesOfASetStrengthenWhoeverWearsThem) {
  constexpr int kSword = 104001, kClothes = 104002, kOfOne = 250;  // the set's part
  const auto given = [] {
    return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_SHANGHAIJIACHENG);
  };
  const auto takeOff = [](int item) {
    // The piece is looked up by the subType from the item's record, so the hero must be wearing
    // something of that subType, or there is no index to send.
    const auto piece = EquipProxy::GetEquipInUse(Find<NewItemPo>(item)->subType);
    NoteSender::SendAny(NotificationConstant::SEND_ITEM_UNEQUIP, piece->index);
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  // The bonus has to have arrived before it serves as the starting value. If 400 is read here,
  // taking off both pieces must leave exactly 150.
  ASSERT_TRUE(player.Wait([&] { return given() >= kOfOne; }));
  const int with = given();
  takeOff(kSword);
  takeOff(kClothes);
  EXPECT_TRUE(player.Wait([&] { return given() == with - kOfOne; }));
}

TEST_F(WholeRoad, TheTemporaryBagStacksItemsAndKeepsEntries) {
  constexpr int kClothesForSale = 120, kCrown = 104007, kGiftWithCrown = 5, kToken = 103020;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto store = ItemProxy::Instance();
  const auto freeCells = [&] { return store->bagNum() - std::ssize(*store->GetParcelItemList()); };
  const auto crownIn = [](const ItemList& items) {
    return FirstWhere(*items, [](const auto& item) { return item->itemId == kCrown; });
  };
  standIn.Set("product", "2003");
  for (int payment = 0; payment < 2; ++payment) standIn.Order("pay");
  ASSERT_TRUE(player.Wait([] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT) > 0; }));
  // Sends one purchase fewer than there are free cells: with 5 free, 4 go out. The count is taken
  // once, because the bag fills only as the answers come.
  for (auto free = freeCells(); free > 1; --free)
    StoreProxy::RequestStoreDeal(StoreProxy::kRmbShop, kClothesForSale, 1);
  ASSERT_TRUE(player.Wait([&] { return freeCells() == 1; }));
  OpenServerGiftProxy::SendC2SBuyOpenServerGift(kGiftWithCrown);
  ASSERT_TRUE(player.Wait([&] { return bool(crownIn(store->getTempBagitemList())); }));
  // Read while the crown is still in the temporary bag, to compare with what it carries after the
  // move.
  const auto entries = crownIn(store->getTempBagitemList())->equipEntryList;
  standIn.Set("item", std::to_string(kToken));
  for (int token = 0; token < 2; ++token) standIn.Order("give");
  // Two tokens given singly must share one entry with a num of 2; two entries of 1 do not pass.
  const auto isPair = [](const auto& item) { return item->itemId == kToken && item->num == 2; };
  EXPECT_TRUE(player.Wait([&] { return std::ranges::any_of(*store->getTempBagitemList(), isPair); }));

  constexpr int kRoom = 3;
  for (int i = 0; i < kRoom; ++i) ItemProxy::SendDeleteItem(store->GetParcelItemList()->at(i)->index);
  ItemProxy::SendTempBagPackGetAll();
  ASSERT_TRUE(player.Wait([&] { return bool(crownIn(store->GetParcelItemList())); }));
  EXPECT_EQ(crownIn(store->GetParcelItemList())->equipEntryList, entries);
}

}  // namespace G::roadtest
