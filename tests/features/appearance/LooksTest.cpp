/*
 * Plays a session with the pages where looks are grown, unlocked, worn and hidden: a test gives
 * items, presses widgets and plays the server's answers through Receive, then checks texts, red
 * points and requests. Between a press and its Receive the client is waiting for an answer, and
 * several tests check just that moment. The proxies are singletons that outlive a fixture, so they
 * must forget the player's looks at logout.
 */
#include "config/records/DressPo.h"
#include "engine/widgets/LoopList.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/looks/ApperanceMediator.h"
#include "features/appearance/looks/ApperancePanelMediator.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/appearance/widgets/DazzleShowModelView.h"
#include "features/appearance/widgets/WeaponShowModelView.h"
#include "features/bag/handbook/HandbookMediator.h"
#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Appearance.h"
#include "net/messages/Bag.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/tabs/TabStrip.h"
#include "world/characters/Hero.h"

namespace G::LookTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;

class Looks : public GameTest {
 protected:
  // Kinds of look as the messages number them, not tabs: 3 is the wings here, while tab 3 is the
  // fashion's.
  static constexpr int kFashion = 1, kWings = 3, kWeapons = 4;
  static constexpr int kPlain = 121, kBrocade = 131, kWedding = 132, kCloud = 301, kFlame = 302, kSabres = 402;
  // For silk and steel the last three digits are the look that the item belongs to: 108131 goes
  // with look 131, 108402 with 402.
  static constexpr int kSilk = 108131, kSteel = 108402, kFeather = 108201, kPlume = 108202, kJade = 108211;
  static constexpr int kBrocadeModel = 70009;
  // The values go into the tab notification and also index M_TabObjList, so their order must
  // follow that of the tabs: fashion is 3, weapons 4, wings 5, the handbook 6.
  enum { kGrowthTab = 2, kFashionTab, kWeaponTab, kWingsTab, kHandbookTab };

  Looks() {
    using F = OpenSystemType;
    // Done before the scene is entered, so that whatever reads the row afterwards finds this look
    // closed.
    EditRow<DressPo>(kWedding).isOpen = 0;
    hero = EnterScene();
    GiveBagCells(20);
    OpenFeatures({F::OPEN_SYSTEM_MODEL_WING, F::OPEN_SYSTEM_DAZZLE_DETAIL, F::OPEN_SYSTEM_FASHION_HUAXING,
                  F::OPEN_SYSTEM_DAZZLE_HUAXING});
    // Look 999 is unknown, to test the fallback to kPlain. The wings come with no look named, and
    // their fragments name slot 2 but not slot 1.
    Receive(msg::S2CAppearance{{{.type = 2, .lv = 3},
                                {.type = kFashion, .appearanceId = 999, .isShow = 1},
                                {.type = kWings, .lv = 1, .appearanceDebrisMsg = {{2, 1}}, .isShow = 1}}});
  }

  // An item id, given as text, opens the page at the look of that item. Settle has to come before
  // View, or the page might not be there yet.
  template <class Page>
  static Ref<Page> Open(int tab, const Str& item = {}) {
    Facade::SendAny(N::APPERANCE_TAB_SHOW, tab, item);
    Settle();
    return View<Page>();
  }
  static Ref<SceneNode> Tab(int tab) { return View<ApperancePanelView>()->cwd->M_TabObjList.at(tab); }
  static bool IsRed(int tab) { return Tab(tab)->Find("RedPoint")->Active(); }
  static Ref<HuaXingLoopItem> Entry(int look) {
    return View<HuaXingView>()->loop->content->Find(std::to_string(look))->Get<HuaXingLoopItem>();
  }
  static std::string Line(const Ref<SceneNode>& grid, int i) { return grid->Child(i)->Get<Text>()->GetText(); }
  // Takes one request off those sent, the oldest first: two calls in a row read two requests, and
  // an empty list means that nothing more went out.
  static Ints Used() {
    const auto use = Sent<msg::C2SAppearanceUseItem>();
    return use ? Ints{use->idx, use->num, use->type} : Ints();
  }

  Ref<Hero> hero;
  FashionProxy& fashion = FashionProxy::Instance();
  DazzleProxy& wings = DazzleProxy::Instance();
};

TEST_F(Looks, OneIsUnlockedByItsFragments) {
  EXPECT_EQ(fashion.HuaXingId(), kPlain) << "an unknown look leaves the default";
  const int slot = GiveItem(kSilk, 4);
  const auto page = Open<HuaXingView>(kFashionTab, std::to_string(kSilk));
  EXPECT_EQ(page->loop->Count(), 4);
  EXPECT_EQ(page->txtCount->GetText(), "4/5");
  EXPECT_FALSE(IsRed(kFashionTab));
  Press(page->btnActive);
  EXPECT_FALSE(Sent<msg::C2SAppearanceActive>());
  EXPECT_TRUE(Until([&] { return bool(page->modelView->role->Model()); }));

  // Naming the slot sets its stack to 5 instead of adding to the 4, which is why the page reads
  // 5/5.
  GiveItem(kSilk, 5, slot);
  EXPECT_TRUE(IsRed(kFashionTab));
  EXPECT_EQ(page->txtCount->GetText(), "5/5");
  EXPECT_TRUE(page->btnActive->interactable);
  Press(Entry(kWedding)->btn);
  EXPECT_TRUE(page->marryNote->Active());
  EXPECT_FALSE(page->btnActive->Node().Active());
  Press(Entry(kBrocade)->btn);
  EXPECT_FALSE(Entry(kWedding)->onImg->Active());
  Press(page->btnActive);
  EXPECT_EQ(Sent<msg::C2SAppearanceActive>()->appearanceId, kBrocade);
}

TEST_F(Looks, StarsRaiseAnUnlockedOne) {
  GiveItem(kSilk, 5);
  const auto page = Open<HuaXingView>(kFashionTab, std::to_string(kSilk));
  for (int time = 0; time < 2; ++time) Receive(msg::S2CAppearanceActive{kBrocade});
  EXPECT_EQ(fashion.GetHuaXingPower(), 605);
  EXPECT_EQ(page->txtAddPower->GetText(), "55");
  EXPECT_EQ(page->attrStarRoot->Child(1)->Get<HuaXingStarRow>()->add->GetText(), "60");
  // Copper is all that is added between the two presses, so it is what the first one lacks.
  Press(page->btnStar);
  EXPECT_EQ(Tips(), "材料不足");
  GivePoint(ResourcePointType::COPPER, 5000);
  Press(page->btnStar);
  EXPECT_EQ(Sent<msg::C2SDressUpStar>()->dressId, kBrocade);
  // Each star adds 55 to the power: 605 at one star and four more make 605 + 4 × 55 = 825 at five.
  Receive(msg::S2CDressList{{{kBrocade, 0, 3, 0, 5}}, false});
  EXPECT_EQ(page->txtPower->GetText(), "825");
  EXPECT_TRUE(page->maxStar->Active());
  EXPECT_FALSE(IsRed(kFashionTab));
}

TEST_F(Looks, AWornOneShowsOnTheHeroAndCountsInThePower) {
  const auto page = Open<HuaXingView>(kFashionTab, std::to_string(kSilk));
  Receive(msg::S2CAppearanceActive{kBrocade});
  Receive(msg::S2CDressList{{{kBrocade, 0, 3, 0, 2}}, false});
  Press(page->btnHuaXing);
  EXPECT_EQ(Sent<msg::C2SAppearanceShow>()->appearanceId, kBrocade);
  Receive(msg::S2CAppearanceShow{kBrocade});
  EXPECT_TRUE(page->imgEquipped->Active());
  EXPECT_TRUE(Entry(kBrocade)->goIsHuaXing->Active());
  // Kept for comparison: the new model is loaded in the background and replaces this object some
  // frames later, hence the Until below.
  const auto plain = hero->modelObj;
  const Varint none{0};
  Receive(ProtocolOut::CMD_CURRENT_DRESS_INFO, TestRole::kId, Varint{kBrocadeModel}, none, none, none, none,
          Varint{kBrocade}, none, none, none, none, none);
  EXPECT_TRUE(Until([&] { return hero->modelObj && hero->modelObj != plain; }));

  const auto growth = Open<ApperanceView>(kGrowthTab);
  EXPECT_EQ(Line(growth->looksGrid, 0), TextOf(10300006) + "  <color=#39779B>600</color>");
  EXPECT_EQ(growth->txtPower->GetText(), "785");

  LogOut();
  EXPECT_EQ(fashion.GetStar(kBrocade), 0);
}

TEST_F(Looks, ItemsRaiseTheLevel) {
  GivePoint(ResourcePointType::XUANCAI, 150);
  // Slot 2001 is in the warehouse. These nine feathers must neither raise the red point nor be
  // used.
  GiveItem(kFeather, 9, 2001);
  const auto page = Open<ApperanceView>(0);
  // The points are a running total, of which 100 are taken off here: 150 shows as 50, and 160 as
  // 60.
  EXPECT_EQ(page->txtExp->GetText(), "50/300");
  GivePoint(ResourcePointType::XUANCAI, 160);
  EXPECT_EQ(page->txtExp->GetText(), "60/300") << "experience may come after the item has gone";
  GivePoint(ResourcePointType::XUANCAI, 150);
  EXPECT_EQ(Line(page->attributePanel, 1),
            TextOf(10300032) + "  <color=#39779B>0.00%</color><color=#0B8B1A>+0.50%</color>");
  EXPECT_FALSE(IsRed(kGrowthTab));
  const int slot = GiveItem(kFeather, 5);
  EXPECT_TRUE(IsRed(kGrowthTab));
  Press(page->upgradeItems.at(0));
  // From 50 to 300 there are 250 points missing, for which three of the five feathers are asked,
  // not the whole stack.
  EXPECT_EQ(Used(), (Ints{slot, 3, kWings})) << "out of the bag, not the warehouse";
  Press(page->upgradeItems.at(0));
  EXPECT_EQ(Used(), Ints()) << "before the answer tells what is still missing";
  EXPECT_EQ(Tips(), TextOf(22500103));

  const int better = GiveItem(kPlume, 1);
  // Unlike a press on one item, this takes the better kind first and sends a request for each
  // kind: one plume, then four feathers.
  wings.UseAllItem();
  Settle();
  EXPECT_EQ(Used(), (Ints{better, 1, kWings}));
  EXPECT_EQ(Used(), (Ints{slot, 4, kWings}));

  EXPECT_TRUE(page->skillCells.at(1)->icon->GetMaterial());
  Receive(msg::S2CAppearanceUpLv{kWings, 3});
  EXPECT_FALSE(page->skillCells.at(1)->icon->GetMaterial());
  EXPECT_EQ(page->txtExp->GetText(), "600/600");
  EXPECT_FALSE(IsRed(kGrowthTab));
  Press(page->upgradeItems.at(0));
  EXPECT_EQ(Tips(), "已达到满级");
  EXPECT_EQ(fashion.Level(), 0);

  Press(page->skillCells.at(1));
  EXPECT_EQ(Line(View<PropTip>()->right->content, 1), Localized(25870004, "外观", 3));
}

TEST_F(Looks, AFragmentIsUsedUpToItsLimit) {
  GiveItem(kJade, 2);
  const auto page = Open<ApperanceView>(kGrowthTab);
  const auto cell = page->fragmentCells.at(0);
  EXPECT_TRUE(cell->arrow->Active()) << "a slot that the server didn't name is unused";
  Press(cell);
  const auto use = Sent<msg::C2SAppearanceDebrisUpLv>();
  EXPECT_EQ(std::pair(use->type, use->subType), std::pair(kWings, 1));

  // Two uses are the limit. The jades are still in the bag, so it is the limit and not a lack of
  // items that stops the next press.
  Receive(msg::S2CAppearanceDebrisUpLv{kWings, 1, 2});
  EXPECT_EQ(Line(page->fragmentsGrid, 0), TextOf(10300007) + "  <color=#39779B>45</color>");
  EXPECT_FALSE(IsRed(kGrowthTab));
  Press(cell);
  EXPECT_FALSE(Sent<msg::C2SAppearanceDebrisUpLv>());
  const auto tip = View<PropTip>()->right;
  EXPECT_EQ(tip->txtPropDescLine02->GetText(), Localized(19911123, 2, 2));
  EXPECT_EQ(tip->content->ChildCount(), 2) << "promises something for another use";
  EXPECT_EQ(Tips(), TextOf(19910140));
}

TEST_F(Looks, TheWingsAreShownInsideTheirGrowthAndOnTheirOwnTab) {
  const auto growth = Open<ApperanceView>(kGrowthTab);
  EXPECT_FALSE(Tab(kWeaponTab)->Active());
  EXPECT_TRUE(Until([&] { return bool(growth->modelView->wings->Model()); }));
  // The same kind of page opens from inside the growth page, with a return button, and from its
  // own tab, without one. The second round shows that neither way leaves its state behind for the
  // other.
  for (int round = 0; round < 2; ++round) {
    Press(growth->btnHuaXing);
    EXPECT_FALSE(growth->mainObj->Active());
    Press(View<HuaXingView>()->btnReturn);
    EXPECT_TRUE(growth->mainObj->Active());
    EXPECT_FALSE(View<HuaXingView>());
    Press(Tab(kWingsTab));
    EXPECT_FALSE(View<HuaXingView>()->btnReturn->Node().Active());
    Press(Tab(kGrowthTab));
  }
  Press(View<ApperancePanelView>()->btnClose);

  // The red point comes at level 2, the flame's button at level 3, so one can't be told from the
  // other.
  for (const int level : {1, 2, 3}) {
    Receive(msg::S2CAppearanceUpLv{kWings, level});
    const auto page = Open<HuaXingView>(kWingsTab);
    EXPECT_EQ(IsRed(kWingsTab), level >= 2);
    Press(Entry(kFlame)->btn);
    EXPECT_EQ(page->btnActive->interactable, level > 2);
  }
  EXPECT_EQ(Entry(kFlame)->txtUnlockLevel->GetText(), Localized(19911127, TextOf(19911092), 2));
  EXPECT_TRUE(Entry(kCloud)->goIsHuaXing->Active());
}

TEST_F(Looks, ALookIsSwitchedOff) {
  const auto page = Open<ApperanceView>(kGrowthTab);
  EXPECT_EQ(page->txtHide->GetText(), "隐藏");
  Press(page->btnHide);
  const auto asked = Sent<msg::C2SAppearanceEditShow>();
  EXPECT_EQ(std::pair(asked->type, asked->isShow), std::pair(kWings, 0));
  Press(page->btnHide);  // on second thoughts, before the answer
  // The second press asks for the opposite of the first request, not of what the server last
  // confirmed, which is still "shown".
  EXPECT_EQ(Sent<msg::C2SAppearanceEditShow>()->isShow, 1);
  Receive(msg::S2CAppearanceEditShow{kWings, 0});
  EXPECT_FALSE(wings.IsShow());
  EXPECT_EQ(page->txtHide->GetText(), "显示");
  EXPECT_TRUE(fashion.IsShow());
}

TEST_F(Looks, AWeaponShowsOnlyThePartsAskedForLast) {
  const auto weapon = Open<HuaXingView>(kWeaponTab)->modelView->weapon;
  EXPECT_EQ(View<ApperancePanelView>()->Node().AllBelow<HuaXingView>(true).size(), 1);
  // Starts one weapon and asks for another at once. Parts of the first that arrive late must be
  // dropped, or a holder would end with two children.
  weapon->showObjectModel(1102);
  Open<HuaXingView>(kWeaponTab, std::to_string(kSteel));
  Run(1);
  EXPECT_TRUE(Entry(kSabres)->onImg->Active());
  EXPECT_EQ(weapon->weaponPos0->ChildCount(), 1);
  EXPECT_EQ(weapon->weaponPos1->ChildCount(), 1);
}

TEST_F(Looks, TheWeaponsGrowOnAPageOfTheirOwn) {
  const auto page = UIManager::ShowUI<ApperanceView>({.path = ApperanceView::kOfWeapons});
  // The kind travels in this notification, together with the node of the page it is meant for. The
  // request below proves that the page took it over.
  Facade::SendNotification(N::SHOW_APPERANCE_VIEW, RefTo(&page->Node()), ApperanceKind::kWeaponDecoration.Message);
  Settle();
  Press(page->btnHide);
  EXPECT_EQ(Sent<msg::C2SAppearanceEditShow>()->type, kWeapons);
}

TEST_F(Looks, TheWingsHandbookIsATabAndCountsInThePower) {
  const int before = ApperanceProxy::GetTotalBattlePower();
  Open<ApperanceView>(kGrowthTab);
  Receive(msg::S2CIllustrationList{.illustration = {{.type = wings.kind.handbookType, .exp = 12, .lv = 1}}});
  EXPECT_GT(ApperanceProxy::GetTotalBattlePower(), before);
  EXPECT_TRUE(Open<HandbookView>(kHandbookTab)->txtExp->GetText().starts_with("12/"));
  EXPECT_FALSE(View<ApperanceView>());
}

}  // namespace G::LookTests
