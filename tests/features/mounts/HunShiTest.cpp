/*
 * Covers two kinds of stones that share one fixture: those that HunShiProxy keeps in holes and a
 * bag of their own, and those that are ordinary bag items, worn in cells and handled by
 * SoulStoneProxy and SoulStoneView. Tests feed in stones, items and currency, press through the
 * pages and compare requests, tips and dots. Much of it is about timing: a request leaves its
 * stones in doubt until the answer, a refusal or a new connection settles it. Slots are used
 * again, so a pick must never pass to another stone that comes to lie in the same slot.
 */
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SoulStoneSuitPo.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/SoulStoneFindRewardProxy.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/mounts/SoulstoneTipContentHandler.h"
#include "features/mounts/stones/HunShiDecomposeMediator.h"
#include "features/mounts/stones/HunShiExchangeMediator.h"
#include "features/mounts/stones/HunShiInlayMediator.h"
#include "features/mounts/stones/HunShiMediator.h"
#include "features/mounts/stones/HunShiSearchMediator.h"
#include "features/mounts/stones/SoulStoneMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointChecker.h"
#include "net/Asked.h"
#include "net/ErrorCode.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Items.h"
#include "net/messages/Mounts.h"
#include "net/messages/Shared.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/ChoiceRow.h"

namespace G::HunShiTests {

namespace N = NotificationConstant;
using Ids = std::vector<std::int64_t>;

// A kind's id is made of its type, quality and level.
class SoulStones : public GameTest {
 protected:
  static constexpr int kCrystal = 100076, kMap = 107130;

  SoulStones() {
    GiveRole();
    GiveBagCells(10);
    OpenFeatures({5437, 5438, 5439, 5440});
    Receive(msg::S2CDragonCave{.layer = 2});
    Receive(msg::S2CSoulStoneSlotList{.idx = {1, 2}});
    // A stone is given by id, kind and place. Stone 71 is in hole 1; 72 to 74 lie in the bag,
    // whose places start at 100. Hole 2 is open and empty. Kind 132, for instance, is type 1,
    // quality 3, level 2.
    Receive(msg::S2CSoulStoneList{.stone = {{71, 131, 1}, {72, 151, 100}, {73, 231, 101}, {74, 132, 102}}});
  }

  template <class Page>
  static Ref<Page> Open(int tab) {
    Notify(N::SHOW_HUNSHI_VIEW, tab);
    Settle();
    return View<Page>();
  }
  // What the list has drawn, by stone.
  static std::map<std::int64_t, Ref<HunShiItem>> Drawn(const Ref<DynamicInfinityListRenderer>& list) {
    std::map<std::int64_t, Ref<HunShiItem>> rows;
    for (const auto& child : list->Node().Children()) {
      const auto row = child->Get<HunShiItem>();
      // A child counts only when it is visible and has data. The list may keep rows that show
      // nothing, and these have no stone to ask for.
      if (child->ActiveInScene() && row->GetData()) rows[row->roleSoulStone()->id] = row;
    }
    return rows;
  }
  static Ids IdsOf(const HunShiProxy::Stones& stones) {
    Ids ids;
    for (const auto& stone : stones) ids.push_back(stone->id);
    return ids;
  }
  // Presses the box that is open; a request that needs consent goes out only after this.
  static void Agree() { Press(View<MessageBoxView>()->btnOk); }

  HunShiProxy& model = HunShiProxy::Instance();
};

TEST_F(SoulStones, NoKindIsOfferedTwiceAndTheBestComesFirst) {
  DragonTowerProxy::Instance().SetNowFinishTower(0);
  // The argument is the stone to be replaced, or 0 for an empty hole. Type 1 is already worn as
  // 71, so an empty hole is offered only 73, of type 2. When 71 itself gives way its type is free
  // again, and the order goes by quality, then level: 151, 132, 231.
  EXPECT_EQ(IdsOf(model.GetRoleSoulStone(0)), (Ids{73}));
  EXPECT_EQ(IdsOf(model.GetRoleSoulStone(71)), (Ids{72, 74, 73}));
  EXPECT_TRUE(model.HoleReplace(1) && model.HoleEuqip(2) && !model.HasHint(3));
  // Id 99 isn't held and has to be passed over. Stone 74 remains, of the same type and quality as
  // 71 but a level higher, and that alone lights no dot.
  Receive(msg::S2CSoulStoneRemove{.id = {72, 73, 99}});
  EXPECT_FALSE(model.InlayIsRedPoint());
  GivePoint(kCrystal, 20);
  EXPECT_TRUE(model.InlayIsRedPoint());
}

TEST_F(SoulStones, AListOfAllStonesReplacesWhatWasHeld) {
  Tips();
  // The two flags make the list replace what was worn and what lay in the bag, so 72 and 74 are
  // gone. Both stones sent were held before, hence no message about new ones.
  Receive(msg::S2CSoulStoneList{.stone = {{71, 131, 1}, {73, 231, 101}}, .isClearEquip = true, .isClearBag = true});
  EXPECT_EQ(IdsOf(model.GetRoleSoulStone(71)), (Ids{73}));
  EXPECT_EQ(Tips(), "") << "nothing is new";
  Receive(msg::S2CSoulStoneSlotList{.idx = {1, 2}, .isClear = true});
  // Without the flags the list adds to what is held: 72 joins 73 in the bag.
  Receive(msg::S2CSoulStoneList{.stone = {{72, 151, 100}}});
  EXPECT_EQ(IdsOf(model.GetRoleSoulStone(71)), (Ids{72, 73}));
}

TEST_F(SoulStones, AHoleOffersWhatItsStateAllows) {
  const auto page = Open<HunShiInlayView>(HunShiMediator::kInlay);
  EXPECT_EQ(page->texCondition->GetText(), "通关试炼之地2层解锁下个魂石孔位");
  EXPECT_EQ(page->levelUpPanel->texLevelUpResourceCost->GetText(), "0/20");
  Press(page->levelUpPanel->btnLevelUp);
  EXPECT_EQ(Tips(), "魂晶不足！");
  GivePoint(kCrystal, 20);
  Press(page->levelUpPanel->btnLevelUp);
  EXPECT_EQ(Sent<msg::C2SSoulStoneUp>()->id, Ids{71});
  // Kind 132 is the top level of its quality, so the button makes way for the mark of the highest
  // level.
  Receive(msg::S2CSoulStoneList{.stone = {{71, 132, 1}}});
  EXPECT_TRUE(page->levelUpPanel->maxLevel->Active() && !page->levelUpPanel->btnLevelUp->Node().Active());
  Receive(msg::S2CSoulStoneList{.stone = {{71, 131, 1}}});
  Press(page->hunshiList.at(0)->btnUnload);
  // An idx of 0 stands for no hole and takes the stone off.
  EXPECT_EQ(Sent<msg::C2SSoulStoneEquip>()->idx, 0);

  // The hole that is left empty doesn't remember its stone's kind.
  Receive(msg::S2CSoulStoneList{.stone = {{71, 131, 2}}});
  const auto offered = Drawn(page->replaceLoop);
  // Stone 71 is in hole 2 now, so type 1 is still taken and only 73 is left for the empty first
  // hole.
  ASSERT_EQ(offered.size(), 1u);
  Press(offered.at(73)->btnClick);
  const auto equip = Sent<msg::C2SSoulStoneEquip>();
  EXPECT_EQ((Ids{equip->id, equip->idx}), (Ids{73, 1}));

  // The third hole is next in turn and can be unlocked; the fourth has to wait, and its button
  // leads elsewhere instead.
  EXPECT_TRUE(page->hunshiList.at(2)->canUnlock->ActiveInScene() &&
              !page->hunshiList.at(3)->canUnlock->ActiveInScene());
  Press(page->hunshiList.at(2)->btnClick);
  Press(page->btnUnlock);
  EXPECT_EQ(Sent<msg::C2SSoulStoneSlotUnlock>()->idx, 3);
  Press(page->hunshiList.at(3)->btnClick);
  EXPECT_EQ(page->texUnlock->GetText(), "前往解锁");

  Press(page->btnFight);
  EXPECT_EQ(page->fightTipsGroup->Child(0)->Child(1)->Get<Text>()->GetText(), "100");
  Press(page->btnCloseFightTips);
  Press(page->btnPictorialBook);
  const auto group = View<HunShiBookGroupItem>();
  EXPECT_EQ(group->hunshiItemGroup->ChildCount(), 2);
  EXPECT_GT(group->Node().Rect()->Height(), group->item->Node().Rect()->Height());  // half a line takes room, too

  Heard sources(N::SHOW_GET_WAY_VIEW);
  page->levelUpPanel->levelUpHunShiIcon->ShowGetWay();
  EXPECT_EQ(sources.Take<List<int>>().at(0).at(0), 107133);
}

TEST_F(SoulStones, AdviceAndPricesAreThoseOfTheHoleAndOfTheMoment) {
  // Hole 2 now holds type 3 of quality 6, and 71 in hole 1 has become type 2 of quality 3. The
  // only stone left in the bag is 72, of quality 5: better than the one in the first hole and
  // poorer than the one in the second. Hence the advice differs although the stone offered is the
  // same.
  Receive(msg::S2CSoulStoneList{.stone = {{75, 361, 2}, {71, 231, 1}}});
  Receive(msg::S2CSoulStoneRemove{.id = {73, 74}});
  const auto page = Open<HunShiInlayView>(HunShiMediator::kInlay);
  for (const auto& [hole, advised] : {std::pair{0, true}, {1, false}}) {
    Press(page->hunshiList.at(hole)->btnClick);
    Press(page->replace);
    EXPECT_EQ(Drawn(page->replaceLoop).at(72)->redPoint->Active(), advised) << hole;
  }
  Press(page->hunshiList.at(0)->btnClick);
  Press(page->replace);
  // The stone in the hole changes its kind but keeps its id, so the panel the player has open must
  // stay.
  Receive(msg::S2CSoulStoneList{.stone = {{71, 131, 1}}});
  EXPECT_TRUE(page->replacePanel->Active()) << "no other stone lies there";
  GivePoint(kCrystal, 20);
  Press(page->hunshiList.at(0)->btnClick);
  EXPECT_TRUE(page->levelUpRedPoint->Active());
  // Nothing is pressed here: dot and price have to follow the currency while the page is open.
  GivePoint(kCrystal, 19);
  EXPECT_FALSE(page->levelUpRedPoint->Active());
  EXPECT_EQ(page->levelUpPanel->texLevelUpResourceCost->GetText(), "19/20");
}

TEST_F(SoulStones, RareOnesAreBrokenOnlyAfterAQuestion) {
  const auto page = Open<HunShiDecomposeView>(HunShiMediator::kDecompose);
  // Only the three stones in the bag count, not the one in the hole.
  EXPECT_EQ(page->texCapacity->GetText(), "3/120");
  Press(Drawn(page->loop).at(74)->btnClick);
  EXPECT_EQ(page->texReceiveNum->GetText(), "30");
  Press(page->btnDecompose);
  EXPECT_EQ(Sent<msg::C2SSoulStoneBreakDown>()->id, Ids{74});

  // The toggle picks by quality and gets 72, of quality 5, which needs consent. No answer has
  // taken 74 away, yet it must not go out again with this request.
  Press(page->togQuality.at(1));
  Press(page->btnDecompose);
  EXPECT_FALSE(Sent<msg::C2SSoulStoneBreakDown>());
  Agree();
  EXPECT_EQ(Sent<msg::C2SSoulStoneBreakDown>()->id, Ids{72});
}

TEST_F(SoulStones, ThePoorestStoneOfAFullBagIsWithinReach) {
  constexpr int kPoorest = 999;
  // The last place and the lowest kind put it at the end of the order. The fifty others are all
  // better and start at place 103, as the fixture uses 100 to 102.
  std::vector<msg::RoleSoulStone> stones{{kPoorest, 131, 199}};
  for (int i = 0; i < 50; ++i) stones.push_back({200 + i, 151, 103 + i});
  Receive(msg::S2CSoulStoneList{.stone = stones});
  const auto reach = [&](const Ref<DynamicInfinityListRenderer>& list) {
    Settle();
    // The stone must be missing at first. Otherwise the list would fit on the page and scrolling
    // would prove nothing.
    const bool atFirst = Drawn(list).contains(kPoorest);
    list->Node().Parent()->Above<ScrollView>()->SetVertical(0);
    Settle();
    return !atFirst && Drawn(list).contains(kPoorest);
  };
  EXPECT_TRUE(reach(Open<HunShiDecomposeView>(HunShiMediator::kDecompose)->loop));
  const auto inlay = Open<HunShiInlayView>(HunShiMediator::kInlay);
  Press(inlay->replace);
  EXPECT_TRUE(reach(inlay->replaceLoop));
}

TEST_F(SoulStones, OnlyAPurchaseThatWentThroughIsCheered) {
  GivePoint(kCrystal, 500);
  const auto rows = Open<HunShiExchangeView>(HunShiMediator::kExchange)->scroll->content;
  const auto buy = [&](int i) { Press(rows->Child(i)->Get<SoulStoneExchangeItemView>()->BtnExchange); };
  buy(0);
  EXPECT_EQ(Tips(), TextOf(22200075));
  buy(4);
  EXPECT_EQ(Tips(), Localized(25880006, 5));

  for (const bool refused : {true, false}) {
    buy(1);
    Agree();
    EXPECT_EQ(Sent<msg::C2SSoulStoneBuy>()->soulStoneId, 251);
    // The refusal comes before the list and has to end the wait for the purchase. If the wait went
    // on, the next list, whatever its cause, would be cheered.
    if (refused) Receive(ProtocolOut::CMD_ALERT_MSG, Varint{ErrorCode::ERR_BAGFULL});
    // Clears the message of the refusal, so that what is read below comes from the list alone.
    Tips();
    Receive(msg::S2CSoulStoneList{});
    EXPECT_EQ(Tips(), refused ? "" : TextOf(25880007));
  }
}

TEST_F(SoulStones, ADrawGoesOutAfterItsEffectAndItsFindsAreShown) {
  const auto page = Open<HunShiSearchView>(HunShiMediator::kSearch);
  EXPECT_EQ(page->scroll->content->ChildCount(), 2);
  Press(page->BtnFindOne);
  EXPECT_FALSE(Sent<msg::C2SSoulStoneDrop>());
  // The request is held back while the effect plays, so time has to pass before it can be seen.
  Run(2.5f);
  EXPECT_EQ(Sent<msg::C2SSoulStoneDrop>()->num, 1);
  Press(page->BtnFindOne);
  Run(2.5f);
  EXPECT_FALSE(Sent<msg::C2SSoulStoneDrop>()) << "it would no longer be free";

  // Another role's draw is announced by the same message. It must not open the reward view here.
  Receive(msg::S2CSoulStoneDrop{.drop = {{0, 1}}, .itemId = {107133}, .roleName = "阿青", .lastOneDropFreeTime = 9});
  EXPECT_FALSE(View<HunShiSearchRewardView>());
  // Server times are in seconds, and kNow is divided by 1000 to match. The last free draw lies
  // 86400 - 60 = 86340 seconds back, so the next is free in a minute: not yet at first, but after
  // the 61 seconds run below.
  const int almostADayAgo = static_cast<int>(kNow / 1000) - 24 * 3600 + 60;
  Receive(msg::S2CSoulStoneDrop{
      .drop = {{0, 1}, {0, 1}}, .itemId = {107151}, .roleName = MyRole().name(), .lastOneDropFreeTime = almostADayAgo});
  EXPECT_EQ(page->RewardView->scroll->content->ChildCount(), 1);
  EXPECT_EQ(SoulStoneFindRewardProxy::Instance().queueGetInfo.size(), 1u);
  EXPECT_FALSE(page->TxtFreeFindOne->Node().ActiveInScene());
  Run(61);
  EXPECT_TRUE(page->TxtFreeFindOne->Node().ActiveInScene());

  Press(page->RewardView->BtnOk);
  // Eight maps are enough for the button to send a draw of ten.
  GiveItem(kMap, 8);
  Press(page->BtnFindTen);
  Run(2.5f);
  EXPECT_EQ(Sent<msg::C2SSoulStoneDrop>()->num, 10);
}

TEST_F(SoulStones, ThoseOfSuitsGainFromTheirCellAndTheirSuitsStage) {
  std::vector<std::uint8_t> levels(SoulStoneProxy::kCells, 1);
  levels.at(0) = 199;
  Receive(ProtocolOut::CMD_SOULSTONE_GRID_INFO, levels, Varint{7});
  for (const int cell : {1, 17}) Receive(ProtocolOut::CMD_SOULSTONE_GRID_UPLEVEL, Varint{cell});
  // Two suits follow, by id, stage and a text of affix and points. Suit 99 has no attributes in
  // the tables and must not disturb the next one. In the text of suit 1, "2|6" gives affix 2 its 6
  // points.
  Receive(ProtocolOut::CMD_SOULSTONE_SUIT_INFO, std::int16_t{2}, Varint{99}, Varint{1}, "9|9", Varint{1}, Varint{3},
          "1|4,2|6");
  const auto suits = SoulStoneProxy::Instance();
  EXPECT_EQ(suits->getSoulStoneAllLevel(), 215);
  EXPECT_EQ((Ids{suits->getAffixPointById(2), suits->getAffixUpPointById(2), suits->luckPoint}), (Ids{6, 30, 7}));

  EXPECT_EQ(SoulStoneProxy::getSuitAttrBySuitIdAndState(1, 1), (std::vector{410002}));
  EXPECT_FALSE(SoulStoneProxy::getSuitAttrBySuitIdAndState(99, 1));
  // The highest level is the last that can still be paid for: the row after it names no cost.
  EXPECT_EQ(Find<NewLvConfigPo>(SoulStoneProxy::getMaxLeveUp() + 1)->soulStoneSeatLvupCost.Text(), "");

  const auto stone = New<ItemVO>();
  stone->itemId = 104101;
  stone->subType = stone->IsColorStone = 1;
  stone->soulStoneAttrList = {{6, 100}};
  stone->soulStoneSuitAffixList = {0, 2};
  EXPECT_EQ(suits->GetSoulStonePower(stone, false), 400 + 2 * 125);
  PropTip::Show(stone);
  const auto blocks = View<PropTip>()->right->content;
  EXPECT_TRUE(blocks->Child(3)->Get<Text>()->GetText().find("：225") != std::string::npos);

  SoulStoneProxy::SendTransferRequest(5, 9);
  SoulStoneProxy::SendDecomposeRequest(3, {101, 102});
  Settle();
  // The wire order differs from that of the arguments: the transfer of 5 and 9 is sent as 9, 5.
  // The decomposition sends the number of stones, the stones, and its first argument last.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_ATTR_MOVE, 9, 5));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_DECOMPOSE, 2, 101, 102, 3));
}

TEST_F(SoulStones, ThoseOfSuitsAreWornAndBrokenInTheirWindow) {
  constexpr int kDragonStone = 104101;
  const int slot = GiveItem(kDragonStone);
  Notify(N::OPEN_SOULSTONE_SOMEONE_TAB, 0);
  const auto window = View<SoulStoneView>();
  EXPECT_FALSE(window->btnWear->Node().Active());
  Press(window->btnDecompose);
  EXPECT_EQ(Tips(), TextOf(70002441));

  Press(window->spares->Child(0));
  Press(window->btnWear);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_EQUIP, slot));
  Tips();
  // Until the answer to the wear is in, what lies in the slot is uncertain, so the other actions
  // are refused along with a second wear.
  for (const auto& button : {window->btnWear, window->btnClear, window->btnMake, window->btnDecompose}) {
    Press(button);
    EXPECT_EQ(Tips(), TextOf(22500103)) << "the one that was worn may lie there by now";
  }
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SOULSTONE_EQUIP));
  // The answer frees the buttons but doesn't bring the pick back; the stone has to be pressed
  // again.
  Receive(ProtocolOut::CMD_SOULSTONE_EQUIP);
  Press(window->spares->Child(0));
  Press(window->btnDecompose);
  Agree();
  // The request names one stone, then its slot. Once it is out the pick is dropped, so the next
  // press finds nothing picked.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_DECOMPOSE, 1, slot, 1));
  Tips();
  Press(window->btnDecompose);
  EXPECT_EQ(Tips(), TextOf(70002441)) << "another stone may lie there by now";

  Press(window->cells.at(1)->button);
  EXPECT_TRUE(window->noSpare->Active());
  // Upgrading concerns the cell itself and works without a stone in it or a spare for it.
  Press(window->btnUpgrade);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_SOULSTONE_GRID_UPLEVEL));
}

TEST_F(SoulStones, WhatWasMadeOrTakenOffIsNotPicked) {
  constexpr int kDragonStone = 104101;
  const int slots[] = {GiveItem(kDragonStone), GiveItem(kDragonStone)};
  Notify(N::OPEN_SOULSTONE_SOMEONE_TAB, 0);
  const auto window = View<SoulStoneView>();
  for (int i = 0; i < 2; ++i) Press(window->spares->Child(i));
  Press(window->btnMake);
  Agree();
  // One stone is used up and another appears in the slot of the first. A pick remembered by slot
  // alone would now fall on the new stone.
  TakeItem(slots[1]);
  GiveItem(kDragonStone, 1, slots[0]);
  Tips();
  Press(window->btnDecompose);
  EXPECT_EQ(Tips(), TextOf(70002441));

  const auto loseTheLine = [] {
    AnyAsked::NoAnswer();
    ReconnectProxy::Renew().Raise();
  };
  const auto refuseSomethingElse = [] {
    AnyAsked::Refused();
    Receive(ProtocolOut::CMD_SOULSTONE_EQUIP);
  };
  // The plus turns each lambda into a plain function pointer, which gives the two one type for the
  // list.
  for (const auto happen : {+loseTheLine, +refuseSomethingElse}) {
    Press(window->spares->Child(0));
    Press(window->btnWear);
    // The worn stone's slot is filled again before the wait ends. Whether it ends by a lost line
    // or by a refusal, the stone lying there now must not count as picked.
    GiveItem(kDragonStone, 1, slots[0]);
    happen();
    Tips();
    Press(window->btnDecompose);
    EXPECT_EQ(Tips(), TextOf(70002441));
  }

  Press(window->spares->Child(0));
  Press(window->btnWear);
  TakeItem(slots[0]);
  Receive(ProtocolOut::CMD_SOULSTONE_EQUIP);
  const int later = GiveItem(kDragonStone);
  Press(window->spares->Child(0));
  // The new connection settles only what was still open. The wear was answered before, so a pick
  // made after that has to survive.
  ReconnectProxy::Renew().Raise();
  Press(window->btnDecompose);
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_DECOMPOSE, 1, later, 1)) << "picked since the answer";
}

TEST_F(SoulStones, AWashGoesToThePickedOneAndCanBeSaved) {
  constexpr int kDragonStone = 104101, kWornSlot = 5001;
  const int slot = GiveItem(kDragonStone);
  // A second stone of the same kind is worn, so the request must tell the two apart by slot.
  GiveItem(kDragonStone, 1, kWornSlot);
  Notify(N::OPEN_SOULSTONE_SOMEONE_TAB, 0);
  const auto window = View<SoulStoneView>();
  Press(window->spares->Child(0));
  EXPECT_FALSE(window->btnSave->Node().Active());
  // Goes round twice to show that a stone with an unsaved result can be washed again.
  for (int time = 0; time < 2; ++time) {
    Press(window->btnClear);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_ATTR_REMAKE, slot));
    // The item comes with 500 as its present value and 620 as the washed one. It precedes the
    // answer, and only the answer may free the buttons.
    Receive(msg::S2CItemList{
        .item = {{.itemId = kDragonStone, .idx = slot, .num = 1, .attr = {{6, 500}}, .tmpEntry = {{6, 620}}}}});
    Tips();
    for (const auto& button : {window->btnClear, window->btnSave}) {
      Press(button);
      EXPECT_EQ(Tips(), TextOf(22500103)) << "its result is yet to come";
    }
    Receive(ProtocolOut::CMD_SOULSTONE_ATTR_REMAKE, Varint{slot});
  }
  Press(window->btnSave);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_ATTR_SAVE, slot));
  // The same slot now holds a stone without a waiting result, so there is nothing left to save.
  GiveItem(kDragonStone, 1, slot);
  EXPECT_FALSE(window->btnSave->Node().Active());
}

TEST_F(SoulStones, EachPickedOneRaisesASuitOnce) {
  constexpr int kDragonStone = 104101, kSuit = 1;
  const int slots[] = {GiveItem(kDragonStone), GiveItem(kDragonStone)};
  Notify(N::OPEN_SOULSTONE_SOMEONE_TAB, 0);
  const auto window = View<SoulStoneView>();
  for (int i = 0; i < 2; ++i) Press(window->spares->Child(i));
  Press(window->tabs.at(SoulStoneView::kSuits));
  const auto raise = [&] { Press(window->suits->Child(0)->Get<ChoiceRow>()->btnAct); };
  // The stone picked last is used first. Each request uses up its pick even though no answer
  // comes, so two picks allow two raises and the third press finds none.
  for (const int slot : {slots[1], slots[0]}) {
    raise();
    Agree();
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_SUIT_UPGRADEE, kSuit, slot));
  }
  Tips();
  raise();
  EXPECT_EQ(Tips(), TextOf(70002441)) << "others may lie there by now";
}

TEST_F(SoulStones, AnAffixGoesOnlyIntoAHoleThatHasAnother) {
  constexpr int kDragonStone = 104101, kWornSlot = 5001, kHeld = 2;
  const auto affix = [](int id) {
    // One row of the table with the id put in twice; three such rows make up the affixes of this
    // test.
    return Format(R"([{0}, 1, 0, 3, {0}, 0, 1, 0, "1", "9", "", 107141, 0, 0, "", 0, "1"])", id);
  };
  GiveTable<SoulStoneSuitPo>(affix(1) + "," + affix(kHeld) + "," + affix(3));
  Receive(msg::S2CItemList{
      .item = {{.itemId = kDragonStone, .idx = kWornSlot, .num = 1, .attr = {{6, 500}}, .curEntry = {{kHeld, 0}}}}});
  Notify(N::OPEN_SOULSTONE_SOMEONE_TAB, 0);
  const auto window = View<SoulStoneView>();
  Press(window->tabs.at(SoulStoneView::kAffixes));
  const auto melting = [&](int affix) { return window->affixes->Child(affix - 1)->Get<ChoiceRow>()->btnAct; };
  // The worn stone already holds affix 2, so it can't be melted in again.
  EXPECT_FALSE(melting(kHeld)->Node().ActiveInScene());
  // Result 0 and result 1 both end the wait, so after either of them a new request may go out.
  for (const int result : {0, 1}) {
    Press(melting(1));
    // Slot, affix and hole: the affix goes into hole 0, which has one to be replaced.
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_RECAST, kWornSlot, 1, 0));
    Press(melting(3));
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SOULSTONE_RECAST)) << "it would replace the first, which may be in";
    Receive(ProtocolOut::CMD_SOULSTONE_RECAST, Varint{result}, Varint{kWornSlot}, Varint{3});
  }
  Press(melting(3));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SOULSTONE_RECAST, kWornSlot, 3, 0));
}

TEST_F(SoulStones, TheTipOfAStonesItemListsItsAttributes) {
  PropTip::Show(Find<NewItemPo>(107151));
  const auto text = View<PropTip>()->right->content->Child(1)->Get<Text>()->GetText();
  // Looks only for the numbers after the colons, so the names of the attributes may change without
  // breaking the test.
  EXPECT_TRUE(text.find("：300\n") != std::string::npos && text.ends_with("：40"));
}

}  // namespace G::HunShiTests
