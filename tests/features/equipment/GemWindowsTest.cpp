/*
 * Exercises the gem page and the windows reached from it: sockets, the choice of a gem, composing,
 * and the way to a locked socket's floor. Server state is set with Inlay, ClearFloors and
 * GiveItem, then widgets are tapped, and Requests turns what was sent into one short string. Many
 * cases depend on what the bag holds at that moment, so the gems given earlier in a test shape the
 * later steps.
 */
#include "features/bag/ComposeProxy.h"
#include "features/bag/compose/ComposeMediator.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/gems/GemComposeMediator.h"
#include "features/equipment/gems/GemFillMediator.h"
#include "features/equipment/gems/GemItems.h"
#include "features/equipment/gems/GemSelectMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/Heard.h"
#include "tests/Tap.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "tests/features/items/CellLooks.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::equipment_test {

using looks::Seen;

class GemWindows : public EquipmentTest {
 protected:
  // Stands in place of a gem id for a socket that is unlocked but holds nothing.
  static constexpr int kEmptySlot = 1;

  // The gem tab opens only once its feature is unlocked, so this must come before OpenPage.
  GemWindows() { OpenFeature(OpenSystemType::OPEN_SYSTEM_ROLE_GEM); }

  static Ref<GemFillView> OpenPage(int position) {
    Notify(NotificationConstant::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::Gem);
    Press(View<GemFillView>()->EntryOf(position)->btnClick);
    return View<GemFillView>();
  }
  // Reads one request of each kind, in the fixed order out, in, up, whatever order they were sent
  // in. Reading uses them up, so an empty string means nothing new since the last call.
  static std::string Requests() {
    std::string text;
    if (const auto out = Sent<msg::C2SGemUnload>()) text += Format("out {0}.{1} ", out->slotId, out->gemPos);
    if (const auto in = Sent<msg::C2SGemToSlot>())
      text += Format("in {0}.{1} {2} ", in->slotPos, in->gemPos, in->gemItemId);
    if (const auto up = Sent<msg::C2SGemCompose>())
      text += Format("up {0}.{1} {2} ", up->slotPos, up->gemPos, up->gemItemId);
    return text;
  }
};

TEST_F(GemWindows, AClickOnASlotDoesWhatItAllows) {
  ClearFloors(11);
  const auto page = OpenPage(kRing);
  const auto socket = page->sockets.at(1);
  const auto click = [&] {
    // Eleven seconds let an earlier request lapse; otherwise the tap would be ignored as a repeat.
    Run(11);  // whatever was asked before
    Tap(socket->button);
    return Requests();
  };
  GiveItem(kRuby1, 1, 1);
  EXPECT_EQ(click(), "");
  // The socket is locked but its floor is cleared, so the click asks to unlock it. Index 1 in the
  // list is socket 2 on the wire.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GEM_IDX_UNLOCK, std::uint8_t{kRing}, std::uint8_t{2}));
  Inlay(kRing, {{2, kEmptySlot}});
  EXPECT_EQ(click(), "in 6.2 103001 ");

  // The server confirms the gem, and a tap straight afterwards must be ignored. Once time has
  // passed, the same tap takes the gem out.
  Inlay(kRing, {{2, kRuby1}});
  Tap(socket->button);
  EXPECT_EQ(Requests(), "") << "a double tap would take it out again";
  EXPECT_EQ(Seen(socket->txtLv) + Seen(page->EntryOf(kRing)->starList.at(1)), "1级baoshi_1");
  EXPECT_TRUE(Seen(page->txtTotalAttr).ends_with("+80"));
  EXPECT_TRUE(socket->effectRoot1->Active());
  EXPECT_EQ(click(), "out 6.2 ");
  // With two more of the same gem in the bag, the click raises the inlaid one instead of taking it
  // out.
  GiveItem(kRuby1, 2, 1);
  EXPECT_EQ(click(), "up 6.2 0 ");
  // A better gem in the bag comes before composing: the old one leaves the socket and the new one
  // goes in.
  GiveItem(kRuby2);
  EXPECT_EQ(click(), "out 6.2 in 6.2 103006 ");
}

TEST_F(GemWindows, ComposingOpensAtThePositionsColour) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  // Walks through the positions because the recipe chosen on opening depends on the position's gem
  // type.
  for (int position = 1; position <= kEquipPositions; ++position) {
    Press(OpenPage(position)->btnCompose);
    ASSERT_TRUE(View<ComposeView>());
    const auto recipe = ComposeProxy::Instance().getSelectItem();
    ASSERT_TRUE(recipe) << position;
    EXPECT_EQ(Find<NewItemPo>(recipe->itemId)->gemType, GemProxy::GetGemType(position)) << position;
  }
}

TEST_F(GemWindows, ALockedSlotLeadsToItsFloor) {
  Heard tower(NotificationConstant::SHOW_DRAGON_TOWER_VIEW);
  const auto page = OpenPage(kArms);
  // With no floors cleared, the third socket is locked, and choosing it hides the gem panel.
  // Changing the position goes back to the first socket, so the locked one must be pressed again
  // before btnGoto.
  Press(page->sockets.at(2)->button);
  EXPECT_FALSE(page->gemObj->Active());
  Press(page->EntryOf(kClothes)->btnClick);
  EXPECT_TRUE(page->gemObj->Active()) << "back at the first slot";
  Press(page->sockets.at(2)->button);
  Press(page->btnGoto);
  EXPECT_EQ(tower.Times(), 1);
  EXPECT_EQ(Requests(), "");
}

TEST_F(GemWindows, TheChosenGemIsInlaid) {
  GiveItem(kRuby1);
  GiveItem(kRuby2);
  GiveItem(kSapphire1);
  Inlay(kArms, {{1, kEmptySlot}});
  OpenPage(kArms);
  Notify(NotificationConstant::SHOW_GEM_SELECT);
  const auto window = View<GemSelectView>();
  // Three gems are in the bag but two rows appear: the sapphire does not suit this position. The
  // better ruby comes first, so row 1 is 103001.
  const auto rows = window->loopList->Node().AllBelow<GemSelectItem>();
  ASSERT_EQ(rows.size(), 2);
  Press(rows.at(1));
  // The socket is empty, so filling is offered and exchanging is not.
  EXPECT_TRUE(rows.at(1)->on->Active() && !rows.at(0)->on->Active() && !window->btnExchange->IsLive());
  Press(window->btnFill);
  EXPECT_EQ(Requests(), "in 1.1 103001 ");
  EXPECT_FALSE(window);
}

TEST_F(GemWindows, ComposingStaysWithARecipeWhileItCanBeMade) {
  GiveItem(kSapphire1, 7, 1);
  Inlay(kClothes, {{1, kSapphire1}});
  Press(OpenPage(kArms)->btnRecipes);
  const auto window = View<GemComposeView>();
  EXPECT_EQ(Seen(window->dictToggleGemLevel.at(3)->txtNum), "(2)");
  GiveItem(kRuby1, 3);
  Press(window->btnCompose);
  // Composing can draw on an inlaid gem, so one press leads to two requests: the sapphire leaves
  // position 2, socket 1, and then the recipe is made. The target 0.0 means the result goes into
  // no socket.
  Press(window->dynList->Node().Below<GemFillInItem>()->btnUnFill);
  EXPECT_EQ(Requests(), "out 2.1 up 0.0 103003 ");

  // Too few sapphires are left, while the rubies would suffice. A quick press must not spend the
  // rubies in their place; after a pause of 1.1 s the press counts for them.
  GiveItem(kSapphire1, 1, 1);
  Press(window->btnCompose);
  EXPECT_EQ(Requests(), "") << "it was aimed at the sapphires";
  Run(1.1f);
  Press(window->btnCompose);
  EXPECT_EQ(Requests(), "up 0.0 103001 ");
  Press(window->dictToggleGemLevel.at(2)->toggle);
  EXPECT_EQ(Seen(window->txtComposeTips), Format(TextOf(22000039), 2));
  EXPECT_TRUE(window->costItem->IsLive());
  Press(window->dictToggleGemLevel.at(3)->toggle);
  EXPECT_EQ(Seen(window->txtComposeTips), TextOf(22000037));
}

}  // namespace G::equipment_test
