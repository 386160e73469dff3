/*
 * Checks the config's items against the running game: the sources an item names must show it, and
 * using it must show it somewhere or leave the player with fewer. The test filters the items, then
 * hands each remaining one to GoTo once per source that isn't excused, and to Use once. Both click
 * through the shared tour and judge by Meets, which searches the widgets below the root canvas.
 * Both end with Leave, so that cells of an earlier window can't answer for the next.
 */
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "features/bag/BagNotes.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelView.h"
#include "features/gifts/window/SendGiftsView.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/sources/GetWayView.h"
#include "features/items/widgets/ItemCellBase.h"
#include "features/role/RoleInfoProxy.h"
#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G::roadtest {

// Goes to each source of each item, and uses it: there the player meets it again, or has one less.
class Sources : public WholeRoad {
 protected:
  // By their ids in the table "GetwayOpen".
  static inline const std::map<int, const char*> kExcused{
      {20, "opens as it was left"},
      {202, "opens as it was left"},
      {209, "opens at the hardest one"},
      {77, "shows its prizes at a tick"},
      {9, "the hall names activities, not their prizes"},
      {21, "the wild has no window"},
      {201, "the sign-ins are many"},
      {203, "a draw"},
      {204, "a draw"},
      {205, "a draw"},
      {206, "shows the next floor alone"},
      {207, "shows them as parts of a picture"},
      {208, "a payment"},
      {211, "a trade, which names its goods"},
      {216, "an errand has no window of its own"},
      {217, "a draw"},
      {218, "lies in the bag"},
      {219, "its entry comes and goes"},
      {220, "shows what becomes of what is worn"},
  };

  template <class T>
  static std::vector<Ref<T>> Shown() {
    return UIManager::rootCanvas()->Node().AllBelow<T>();
  }
  // Gift rows count by id alone, while cells must also be active and outside the bag. Use opens
  // the bag on this very item, so without that exception its own cell would pass as a place the
  // item leads to.
  static bool Meets(const NewItemPo& item) {
    const auto isGift = [&](const Ref<GiftCellView>& row) { return row->item && row->item->id == item.id; };
    if (std::ranges::any_of(Shown<GiftCellView>(), isGift)) return true;
    return std::ranges::any_of(Shown<ItemCellBase>(), [&](const Ref<ItemCellBase>& cell) {
      return cell->itemPo && cell->itemPo->id == item.id && cell->Node().ActiveInScene() &&
             !cell->Node().Above<ParcelView>();
    });
  }
  static std::string Where(const NewItemPo& item) {
    std::string text = std::to_string(item.id) + " " + item.name().Text() + " among";
    for (const auto& window : sight::Windows()) text += " " + window->Name();
    return text;
  }
  // Waits up to a second for the windows to go, and goes on either way.
  void Leave() {
    UIManager::CleanAllUIExcept();
    player.Wait([] { return sight::Windows().empty(); }, 1);
  }

  // Its source number `i`; quick buying stands before them.
  void GoTo(const NewItemPo& item, const std::vector<int>& ways, int i) {
    OpenSources(item.id);
    tour.Settle();
    const auto list = Shown<GetWayView>();
    ASSERT_FALSE(list.empty()) << Where(item);
    const auto rows = list.front()->gridLayoutTrans->Children();
    // The item's ways are the last rows, so the index counts from the end: with 5 rows and 3 ways,
    // source 0 is row 2.
    tour.Reach(rows.at(rows.size() - ways.size() + i));
    tour.Settle();
    EXPECT_TRUE(player.Wait([&] { return Meets(item); }, 1)) << "source " << ways.at(i) << " lacks " << Where(item);
    Leave();
  }

  void Use(const NewItemPo& item) {
    const auto& store = *ItemProxy::Instance();
    const auto held = [&] { return store.GetParcelItemNumByID(item.id); };
    standIn.Set("item", std::to_string(item.id));
    standIn.Order("give");
    tour.Settle();
    const auto stack = store.GetParcelItemVOByID(item.id);
    if (!stack) return;  // some are taken at once
    // Counted after the gift, so a smaller number later means that the use spent some.
    const int before = held();
    Facade::SendNotification(NotificationConstant::PARCEL_TAB_OPEN, stack);
    tour.Settle();
    const auto bag = Shown<ParcelView>();
    ASSERT_FALSE(bag.empty()) << Where(item);
    const auto& buttons = *bag.front()->Explain;
    // The first button that is active wins, and an item with neither active passes without a
    // check.
    const auto use = FirstWhere(std::vector{buttons.Btn_User, buttons.Btn_Equip},
                                [](const Ref<Button>& button) { return button->Node().ActiveInScene(); });
    if (use) {
      tour.Reach(RefTo(&use->Node()));
      tour.Settle();
      EXPECT_TRUE(player.Wait([&] { return Meets(item) || held() < before; }, 1)) << "no use for " << Where(item);
    }
    Leave();
    // What the use left is deleted by its slot, so that the gifts don't pile up in the bag.
    if (const auto left = store.GetParcelItemVOByID(item.id)) {
      Facade::SendNotification(NotificationConstant::DELETE_ITEM, left->index);
    }
  }

  Tour tour{player};
};

TEST_F(Sources, HaveTheItemAndItsUseLeadsToIt) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  for (const auto item : All<NewItemPo>()) {
    const auto ways = text::Ints(item->getWay, '|', text::Bad::Skip);
    // Career 0 suits everybody; any other must be the player's own clan.
    const bool foreign = item->career != 0 && item->career != MyRole().clan;
    if (item->type == CommonEnum::ItemType::Resource || ways.empty() || foreign) continue;
    for (int i = 0; i < std::ssize(ways); ++i) {
      // An excused source still counts in the ways, so the later ones keep their row.
      if (!kExcused.contains(ways.at(i))) GoTo(*item, ways, i);
    }
    Use(*item);
  }
}

}  // namespace G::roadtest
