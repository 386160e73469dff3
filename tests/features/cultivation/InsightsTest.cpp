/*
 * Checks the insights: the bag kept from server messages, the choice of a position to wear one in,
 * and the windows that equip, upgrade, resolve, split and compose them. A test gives a list of
 * insights, opens a page or a tip by notification, presses its buttons and reads the request that
 * went out. Nothing changes in the model until the test plays the server's answer with Change. The
 * static helpers turn cells and lines on screen into plain vectors and strings that can be
 * compared in one step.
 */
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/insights/WuYiCells.h"
#include "features/cultivation/insights/WuYiComposeView.h"
#include "features/cultivation/insights/WuYiMaterialChooseMediator.h"
#include "features/cultivation/insights/WuYiPanelMediator.h"
#include "features/cultivation/insights/WuYiResolveMediator.h"
#include "features/cultivation/insights/WuYiTipsMediator.h"
#include "features/cultivation/insights/WuYiUpgradeMediator.h"
#include "features/cultivation/insights/WuYiViewMediator.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

class Insights : public CultivationTest {
 protected:
  using Ids = std::vector<std::int64_t>;
  // The first four are of one kind.
  static constexpr int kWhite = 129011, kBlue = 129013, kPurple = 129014, kOrange = 129015;
  static constexpr int kOther = 129024, kThird = 129034, kDouble = 129045, kTop = 129046, kCore = 129104;
  static constexpr int kScrap = 129901, kPowder = 100079, kStone = 109007;
  static constexpr int kAdded = 1, kChanged = 2, kRemoved = 3;

  // The base class has already given a role. This one replaces its level, since the level decides
  // which positions are open.
  Insights() {
    GiveRole({.level = 15});
    OpenFeature(OpenSystemType::OPEN_SYSTEM_WUYI);
  }
  // Each as {id, item, position, level}.
  static void Give(std::vector<msg::WushuMsg> all) { Receive(msg::S2CWushuMsgs{std::move(all)}); }
  static void Change(int type, msg::WushuMsg insight) {
    Receive(msg::S2CRefreshWushu{type, New<msg::WushuMsg>(insight)});
  }
  template <class Page>
  static Ref<Page> Open(int tab) {
    Notify(NotificationConstant::SHOW_WUYI_PANEL_VIEW, tab);
    return View<Page>();
  }
  static Ref<WuYiTips> OpenTip(std::int64_t id) {
    Notify(NotificationConstant::SHOW_WUYI_TIPS, id);
    return View<WuYiTips>();
  }
  // Those that are shown, from the top.
  template <class Cell>
  static std::vector<Ref<Cell>> CellsOf(const Ref<DynamicInfinityListRenderer>& list) {
    // Lets pending work finish first, as a list that was just changed may not have its cells yet.
    Settle();
    auto cells = list->Node().AllBelow<Cell>();
    // The order below the node needn't be the order on screen, so the cells are sorted by their
    // index in the list. Callers rely on this when they pick a row with at().
    std::ranges::sort(cells, {}, [](const Ref<Cell>& cell) { return cell->DRect().Index; });
    return cells;
  }
  // Joins the names of the visible rows and puts a star after a chosen one, whether it is a type
  // or a recipe, so that one string shows both what is unfolded and what is selected.
  static std::string Lines(const WuYiComposeView& page) {
    std::string lines;
    for (const auto& row : CellsOf<WuYiComposeTabItem>(page.list)) {
      lines += row->txtName->GetText() + (row->bigChoose->Active() || row->smallChoose->Active() ? "* " : " ");
    }
    return lines;
  }
  Ids Bag() const {
    Ids ids;
    for (const auto& insight : model.wuYiBagList()) ids.push_back(insight->id);
    return ids;
  }

  WuYiProxy& model = WuYiProxy::Instance();
};

TEST_F(Insights, TheBagFollowsTheServerAndIsForgottenWithTheRole) {
  // The insight at position 2 is worn and so is left out of the bag, which holds those at position
  // 0. The bag isn't in order of arrival either: the orange one comes last and is listed first.
  Give({{1, kWhite, 0, 1}, {2, kCore, 0, 1}, {3, kPurple, 0, 1}, {4, kOther, 2, 1}});
  Change(kAdded, {5, kOrange, 0, 1});
  EXPECT_NE(Tips().find("刚劲·橙"), std::string::npos);
  EXPECT_EQ(Bag(), (Ids{5, 3, 2, 1}));
  // Moving to position 1 takes number 3 out of the bag, although it is still owned.
  Change(kChanged, {3, kPurple, 1, 2});
  // Number 9 isn't owned, and a change to an unknown insight must not add it.
  Change(kChanged, {9, kPurple, 0, 2});
  Change(kRemoved, {1, kWhite, 0, 1});
  EXPECT_EQ(Bag(), (Ids{5, 2}));
  EXPECT_EQ(model.GetWuYiByPos(1)->level, 2);
  LogOut();
  EXPECT_TRUE(Bag().empty());
  EXPECT_FALSE(model.GetWuYiByPos(1));
}

TEST_F(Insights, OneReplacesAWorseOneOfItsKindOrTakesAFreeOpenPosition) {
  struct Case {
    int level, item, pos, tip;
  };
  // Position 1 holds another kind and position 2 a purple of the first kind. Orange beats that
  // purple and takes 2, while a second purple is no better and gets 0 with a tip. kThird has no
  // copy to replace: it takes 3 at level 17 and nothing at 16. kCore takes 7 at level 23 and
  // nothing at 22, and kScrap gets 0 even at 23.
  for (const Case& c :
       {Case{15, kOrange, 2, 0}, Case{15, kPurple, 0, 22200063}, Case{17, kThird, 3, 0}, Case{16, kThird, 0, 22200064},
        Case{22, kCore, 0, 21800767}, Case{23, kCore, 7, 0}, Case{23, kScrap, 0, 22200064}}) {
    GiveRole({.level = c.level});
    Give({{1, kOther, 1, 1}, {2, kPurple, 2, 1}, {3, c.item, 0, 1}});
    EXPECT_EQ(model.CheckEquipPos(model.GetWuYiById(3), true), c.pos) << c.item;
    EXPECT_EQ(Tips(), c.tip ? TextOf(c.tip) : "") << c.item;
  }
}

TEST_F(Insights, ADoubleClickPutsOnAndTakesOffWhileASingleOneShowsTheTip) {
  Give({{11, kOther, 1, 3}, {12, kPurple, 0, 1}});
  GivePoint(kPowder, 70);
  const auto page = Open<WuYiView>(0);
  // Two are owned, but the worn one doesn't count towards the 200, so the text says 1.
  EXPECT_EQ(page->txtNum->GetText() + " " + page->resourceCounts.at(0)->GetText(), "1/200 70");
  EXPECT_EQ(page->corePosition->txtLevel->GetText(), "23级");
  const auto inBag = CellsOf<WuYiItem>(page->list).at(0)->btnTips;
  // Two presses with no time between them make a double click. The wait further down proves that
  // the first press wasn't also taken as a single one, which would have brought up the tip by
  // then.
  Press(inBag);
  Press(inBag);
  const auto request = Sent<msg::C2SEquipWushu>();
  EXPECT_EQ(request->id, 12);
  EXPECT_EQ(request->posId, 2);
  Run(0.5f);
  EXPECT_FALSE(View<WuYiTips>());

  Change(kChanged, {12, kPurple, 2, 1});
  GivePoint(kPowder, 71);
  EXPECT_EQ(page->resourceCounts.at(0)->GetText(), "71");
  Change(kAdded, {13, kDouble, 3, 3});
  Press(page->btnAttr);
  // The first line is number 11 at level 3, the next is number 12 at level 1, and the last two
  // belong to number 13. Equal attributes stay on separate lines: 100 and 224 aren't added up.
  EXPECT_EQ(page->txtAttr->GetText(), "气血 +1120\n外功攻击 +100\n外功攻击 +224\n伤害加成 +17%\n")
      << "each at its own level";
  Press(page->btnCloseAttr);
  const auto worn = page->normalPositions.at(1)->btnTips;
  Press(worn);
  Press(worn);
  EXPECT_EQ(Sent<msg::C2SDownWushu>()->id, 12);
  Press(page->normalPositions.at(0)->btnTips);
  // A single press acts after a delay, since a second one could still follow. Without this wait
  // there would be no tip to read.
  Run(0.5f);
  EXPECT_TRUE(View<WuYiTips>()->txtAttr->GetText().ends_with(" 1120\n"));

  Press(View<WuYiTips>()->btnClose);
  Run(0.5f);
  // Leaves a single press pending and opens another window before its tip is due. The tip must
  // then be dropped.
  Press(page->normalPositions.at(0)->btnTips);
  Press(page->btnResolve);
  Run(0.5f);
  EXPECT_TRUE(View<WuYiResolveView>() && !View<WuYiTips>()) << "nothing comes over what was opened since";
}

TEST_F(Insights, TheTipOffersWhatFitsTheInsight) {
  GivePoint(kPowder, 1);
  // The same id is used again with another item, position and level. A worn one offers Remove in
  // place of Equip, level 5 has no Upgrade, and the double one offers Split where the blue one
  // offers Resolve.
  const std::pair<msg::WushuMsg, std::string> cases[] = {{{1, kBlue, 0, 1}, "Equip Resolve "},
                                                         {{1, kPurple, 1, 2}, "Compose Upgrade Remove "},
                                                         {{1, kPurple, 1, 5}, "Compose Remove "},
                                                         {{1, kDouble, 0, 1}, "Advance Split Equip "},
                                                         {{1, kScrap, 0, 1}, "Resolve "}};
  for (const auto& [insight, expected] : cases) {
    Give({insight});
    std::string shown;
    // Reads the active buttons in the order of the node's children and cuts each name before
    // "Button", so both the set of buttons and their order are checked.
    for (const auto& button : OpenTip(1)->Node().Find("Buttons")->Children()) {
      if (button->Active()) shown += button->Name().substr(0, button->Name().find("Button")) + " ";
    }
    EXPECT_EQ(shown, expected);
  }
}

TEST_F(Insights, TheTipPutsOnAndTakesOff) {
  Give({{11, kOther, 1, 3}, {12, kPurple, 0, 1}});
  Press(OpenTip(12)->btnEquip);
  const auto request = Sent<msg::C2SEquipWushu>();
  // Position 1 is taken by another kind, so the request names 2, the free one.
  EXPECT_EQ(std::tuple(request->id, request->posId), std::tuple(12, 2));
  Press(OpenTip(11)->btnRemove);
  EXPECT_EQ(Sent<msg::C2SDownWushu>()->id, 11);
}

TEST_F(Insights, AWornOneIsRaisedWhileThePowderLasts) {
  Give({{11, kPurple, 1, 2}});
  // Just enough for one step: level 2 asks 80 and level 3 asks 120. The points stay at 80 after
  // the request, because no answer about them is played.
  GivePoint(kPowder, 80);
  Press(OpenTip(11)->btnUpgrade);
  const auto window = View<WuYiUpgrade>();
  EXPECT_EQ(window->txtCost->GetText(), "80/80");
  Press(window->btnUpgrade);
  EXPECT_EQ(Sent<msg::C2SUpLevelWushu>()->id, 11);

  Change(kChanged, {11, kPurple, 1, 3});
  EXPECT_EQ(window->txtCost->GetText(), "<color=red>80/120</color>");
  EXPECT_TRUE(window->txtAttr->GetText().ends_with(" 140\n"));
  Press(window->btnUpgrade);
  Change(kChanged, {11, kPurple, 1, 5});
  Press(window->btnUpgrade);
  // The earlier request was already taken by the check above, so one found here would come from
  // the last two presses: the first is 40 short and the second is made at level 5, which can't be
  // raised.
  EXPECT_FALSE(Sent<msg::C2SUpLevelWushu>());
  EXPECT_EQ(window->txtUp->GetText() + window->txtCost->GetText(), TextOf(21000001));
}

TEST_F(Insights, TheTipAsksBeforeItUndoesAGoodOneAndClosesOnceThatIsGone) {
  Give({{1, kBlue, 0, 1}, {2, kPurple, 0, 1}, {3, kDouble, 0, 1}});
  Press(OpenTip(1)->btnResolve);
  EXPECT_EQ(Sent<msg::C2SSplitWushu>()->id, Ids{1});
  // A purple one isn't resolved by the press itself. The request waits for the OK in the message
  // box, while the blue one above went out at once.
  Press(OpenTip(2)->btnResolve);
  EXPECT_FALSE(Sent<msg::C2SSplitWushu>());
  Press(View<MessageBoxView>()->btnOk);
  // One message serves both actions: type 2 resolves and type 1, further down, splits.
  EXPECT_EQ(Sent<msg::C2SSplitWushu>()->type, 2);

  const auto tip = OpenTip(3);
  Press(tip->btnSplit);
  Press(View<MessageBoxView>()->btnOk);
  const auto request = Sent<msg::C2SSplitWushu>();
  EXPECT_EQ(request->type, 1);
  EXPECT_EQ(request->id, Ids{3});
  // The tip is bound to number 3 and closes with it. The press on the old button must then send
  // nothing.
  Change(kRemoved, {3, kDouble, 0, 1});
  Press(tip->btnEquip);
  EXPECT_FALSE(tip || Sent<msg::C2SEquipWushu>());
}

TEST_F(Insights, ManyAreResolvedByQualityOrByHand) {
  // Numbers 1, 2 and 3 are offered. Number 4, a double one, and number 5, which is worn, are left
  // out, hence three cells.
  Give({{1, kWhite, 0, 1}, {2, kBlue, 0, 1}, {3, kPurple, 0, 1}, {4, kDouble, 0, 1}, {5, kBlue, 1, 1}});
  Press(Open<WuYiView>(0)->btnResolve);
  const auto window = View<WuYiResolveView>();
  ASSERT_EQ(CellsOf<WuYiItem>(window->wuYiDynList).size(), 3);
  Press(CellsOf<WuYiItem>(window->wuYiDynList).at(0)->btnTips);
  EXPECT_EQ(window->txtItemNum->GetText(), "50");
  // Choosing a quality drops the mark set by hand: the purple one's 50 is gone and the 20 of the
  // blue one remains. The next filter adds purple to blue.
  Press(window->filters.at(2));
  EXPECT_EQ(window->txtItemNum->GetText(), "20");
  Press(window->filters.at(3));
  Press(window->btnResolve);
  EXPECT_EQ(Sent<msg::C2SSplitWushu>()->id, (Ids{3, 2}));
  // Sending doesn't clear the marks, so this second press takes the purple one out again. The last
  // cell then adds the white one by hand, leaving 2 and 1.
  Press(window->filters.at(3));
  Press(CellsOf<WuYiItem>(window->wuYiDynList).at(2)->btnTips);
  Press(window->btnResolve);
  const auto request = Sent<msg::C2SSplitWushu>();
  EXPECT_EQ(request->type, 2);
  EXPECT_EQ(request->id, (Ids{2, 1}));
  // An insight that is gone must lose its mark too, or the next request would name it.
  Change(kRemoved, {2, kBlue, 0, 1});
  Change(kAdded, {6, kBlue, 0, 1});
  EXPECT_EQ(model.selectResolves(), Ids{1}) << "what comes isn't marked by itself";
  model.SelectWuYiResolve(1, false);
  Press(window->btnResolve);
  EXPECT_EQ(Sent<msg::C2SSplitWushu>()->id, Ids());
}

TEST_F(Insights, TheRecipesOfOneTypeAreUnfolded) {
  const auto page = Open<WuYiComposeView>(1);
  // The first type starts unfolded with its first recipe chosen. The other types show just their
  // own line.
  EXPECT_EQ(Lines(*page), "紫色单属性* 刚劲·紫* 固本·紫 橙色双属性 进阶 ");
  EXPECT_FALSE(page->btnCompos->interactable || page->materials.back().panel->Active() || page->tipsPanel->Active());
  Press(page->materials.front().cell);
  EXPECT_TRUE(View<WuYiMaterialChooseView>()->none->Active());
  Press(View<WuYiMaterialChooseView>()->btnConfirm);

  // The numbers are rows on screen and shift as types fold. Row 2 is the second recipe, row 0
  // folds its type, and the same row unfolds it with the choice kept. Row 3 is then the next type,
  // as two recipes stand above it; pressing it folds the first type and chooses its own first
  // recipe.
  for (const auto& [line, expected] : {std::pair{2, "紫色单属性* 刚劲·紫 固本·紫* 橙色双属性 进阶 "},
                                       {0, "紫色单属性* 橙色双属性 进阶 "},
                                       {0, "紫色单属性* 刚劲·紫 固本·紫* 橙色双属性 进阶 "},
                                       {3, "紫色单属性 橙色双属性* 刚柔并济* 进阶 "}}) {
    Press(CellsOf<WuYiComposeTabItem>(page->list).at(line));
    EXPECT_EQ(Lines(*page), expected);
  }
  EXPECT_TRUE(page->texAttr->GetText().ends_with(" +15%\n"));
  Press(View<WuYiPanelView>()->btnClose);
  Run(0.3f);  // the list would scroll now
}

TEST_F(Insights, TheTipLeadsToARecipeWhoseMaterialsCanBeSwapped) {
  // Two purple ones fit the same material. The worn one, number 2, is taken at first, which the
  // equip mark shows.
  Give({{1, kPurple, 0, 1}, {2, kPurple, 1, 3}, {3, kOther, 0, 2}});
  // The recipe takes three stones. Two leave the count red and the press without effect until one
  // more is given.
  GiveItem(kStone, 2);
  Press(OpenTip(3)->btnCompose);
  const auto page = View<WuYiComposeView>();
  EXPECT_TRUE(page->materials.front().equip->Active());
  EXPECT_EQ(page->texTips->GetText(), "160");
  EXPECT_EQ(page->costIcon->txtItemCount->GetText(), "<color=#ff0000>2</color>");
  Press(page->btnCompos);
  EXPECT_FALSE(Sent<msg::C2SWushuCompose>());

  GiveItem(kStone, 1);
  Press(page->materials.front().cell);
  const auto choice = View<WuYiMaterialChooseView>();
  // The second cell is number 1, the one in the bag, so the equip mark goes and the request names
  // 1 and 3.
  Press(CellsOf<WuYiMaterialChooseItem>(choice->list).at(1)->cell);
  Press(choice->btnClose);
  EXPECT_FALSE(page->materials.front().equip->Active());
  Press(page->btnCompos);
  const auto request = Sent<msg::C2SWushuCompose>();
  EXPECT_EQ(std::tuple(request->itemId, request->material1Id, request->material2Id), std::tuple(kDouble, 1, 3));

  // Plays the server's answer and reports whether an effect turns up below the root within the
  // given time.
  const auto playsFor = [&](int made) {
    Receive(msg::S2CWushuCompose{made});
    return Until([&] { return page->effectRoot1->ChildCount() > 0; }, 1);
  };
  // The item that doesn't match the recipe goes first, since an effect left below the root by the
  // other would count here as well.
  EXPECT_FALSE(playsFor(kTop));
  EXPECT_TRUE(playsFor(kDouble));
}

TEST_F(Insights, OneCannotBeBothMaterials) {
  // Makes both materials the same purple item. The table has to be in place before the page reads
  // its recipes.
  GiveTable<WushuMeditationComposePo>(R"([1, 1, 4, 129045, "109007|1", "129014|1", "129014|1"])");
  GiveItem(kStone);
  Give({{1, kPurple, 0, 1}});
  const auto page = Open<WuYiComposeView>(1);
  EXPECT_FALSE(page->btnCompos->interactable);
  // One copy fills just one of the two materials. With the second copy the recipe can be made.
  Change(kAdded, {2, kPurple, 0, 1});
  Press(page->materials.front().cell);
  Press(CellsOf<WuYiMaterialChooseItem>(View<WuYiMaterialChooseView>()->list).at(1)->cell);
  Press(View<WuYiMaterialChooseView>()->btnClose);
  Press(page->btnCompos);
  const auto request = Sent<msg::C2SWushuCompose>();
  // The ids are 1 and 2, so a sum of 3 means both were used, in either order. The same one twice
  // would give 2 or 4.
  EXPECT_EQ(request->material1Id + request->material2Id, 3);
}

}  // namespace G
