/*
 * Plays the summon windows as a player would, with the tab opened on the real page, buttons
 * pressed and server answers received in between. A draw runs from the page's button through the
 * request and its answer to the result view, which introduces pets one by one before it shows all
 * the cards. The drawing flag in PetProxy spans that whole way and holds back a second request.
 * The other tests follow the page's side windows for decomposing, exchanging and odds, and check
 * what happens when an answer is lost.
 */
#include "config/helpers/GameApp.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/sources/GetWayView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/summon/PetDecomposeMediator.h"
#include "features/pets/summon/PetHeadItem.h"
#include "features/pets/summon/PetSummonExchangeMediator.h"
#include "features/pets/summon/PetSummonInfoMediator.h"
#include "features/pets/summon/PetSummonMediator.h"
#include "features/pets/summon/PetSummonResultView.h"
#include "features/shop/mall/NewShopBuyMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Items.h"
#include "tests/OpenFeature.h"
#include "tests/features/pets/PetsTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::PetSummonWindowTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;
using Texts = std::vector<std::string>;

// Starts with the crane at five stars, its highest. That makes crane tokens spare for decomposing,
// a crane in a draw no news, and its exchange a matter for a warning.
class PetSummonPage : public PetsTest {
 protected:
  static constexpr int kCharm = 106131, kEssence = 153300, kMonkeyToken = 106103;

  PetSummonPage() {
    GiveBagCells(20);
    GivePets({{.id = kCrane, .star = 5}});
    Notify(N::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::Summon);
    page = View<PetSummonView>();
  }

  // Pills, but for the given slots.
  static Ref<PetSummonResultView> Drawn(int count, const std::map<int, int>& tokens = {}) {
    std::vector awards(count, msg::AwardMsg{kRankPill, 2});
    // A slot must be below count, as at() throws beyond the end.
    for (const auto& [slot, token] : tokens) awards.at(slot) = {token, 1};
    Receive(msg::S2CPetRecruit{2, count, awards});
    return View<PetSummonResultView>();
  }
  // Confirms each pet until the end is reached, and answers their names.
  static Texts SitThrough(const PetSummonResultView& result) {
    Texts introduced;
    // Waits up to 30 seconds for either a pet or the final panel. If neither comes the loop ends
    // as well, and the check below it reports the failure instead of hanging.
    while (Until([&] { return result.panelGetPet->Node().Active() || result.panelResult->Active(); }, 30) &&
           !result.panelResult->Active()) {
      introduced.push_back(result.txtName->GetText());
      Press(result.btnConfirm);
    }
    EXPECT_TRUE(result.panelResult->Active());
    return introduced;
  }
  // A sent message is handed out once, so a second call answers with an empty list unless
  // something new was asked.
  static Ints Asked() {
    const auto sent = Sent<msg::C2SPetRecruit>();
    return sent ? Ints{sent->type, sent->count} : Ints{};
  }

  Ref<PetSummonView> page;
};

TEST_F(PetSummonPage, ATenDrawRunsFromThePressToTheLastCard) {
  const auto& ten = page->PanelOf(PetSummonType::Advanced).buttons.at(1);
  // Nine charms pay for ten draws, and the price shown is that of all nine: 9 times 120 is 1080.
  GiveItem(kCharm, 9);
  EXPECT_EQ((Texts{ten.txtItem->GetText(), ten.costNum->GetText()}), (Texts{"9/9", "1080"}));
  Press(ten.button);
  EXPECT_EQ(Asked(), (Ints{2, 10}));
  Press(ten.button);
  EXPECT_EQ(Asked(), Ints{}) << "one at a time";

  const auto result = Drawn(10, {{2, kCraneToken}, {9, kTurtleToken}});
  EXPECT_TRUE(PetProxy::IsDrawing());
  EXPECT_EQ(SitThrough(*result), (Texts{"仙鹤", "玄龟"}));
  EXPECT_FALSE(PetProxy::IsDrawing());
  EXPECT_EQ(result->txtStoneNumber->GetText(), "x100");
  EXPECT_EQ(result->petDrawItems.back()->group->alpha, 1);
  Press(result->btnAgain);
  EXPECT_EQ(Asked(), Ints{}) << "meant to hurry the cards";
  // The press before it finished the cards, and after this second the same button asks for another
  // draw.
  Run(1);
  Press(result->btnAgain);
  EXPECT_EQ(Asked(), (Ints{2, 10}));
}

TEST_F(PetSummonPage, ADrawGoesOnBehindAStory) {
  // One cover ends early in the show and the other lasts longer. In both cases the turtle must
  // still be introduced after the base layer is back.
  for (const float covered : {1.0f, 5.0f}) {
    const auto result = Drawn(2, {{1, kTurtleToken}});
    UIManager::SetBaseLayerActive(false);
    Run(covered);
    UIManager::SetBaseLayerActive(true);
    EXPECT_EQ(SitThrough(*result), Texts{"玄龟"});
  }
}

TEST_F(PetSummonPage, SkippingIntroducesOnlyTheNewPets) {
  // The crane between the two new pets is already owned, so a skipped show passes over it.
  const auto result = Drawn(10, {{6, kTurtleToken}, {7, kCraneToken}, {8, kMonkeyToken}});
  ASSERT_TRUE(Until([&] { return result->btnSkip->Node().Active(); }));
  Press(result->btnSkip);
  // Half a second parts the first tap from the next, so those two don't count as a pair. The two
  // taps that follow at once do.
  Run(0.5f);
  Press(result->btnSkip);
  Press(result->btnSkip);  // raises if the tap before has skipped
  EXPECT_EQ(SitThrough(*result), (Texts{"玄龟", "灵猴"}));
}

TEST_F(PetSummonPage, AnyResultComesToAnEnd) {
  // No awards, a single one and more than ten must all reach the final panel, not just the usual
  // sizes.
  for (const int awards : {0, 1, 12}) EXPECT_EQ(SitThrough(*Drawn(awards)), Texts{});

  Press(View<PetSummonResultView>()->btnCancel);
  Press(page->PanelOf(PetSummonType::Advanced).btnFree);
  Drawn(10);
  Run(4);
  // Hiding the view from outside has to end the draw too, although nobody sat the result through.
  UIManager::HideUI("PetSummonResultView");
  Run(3);
  EXPECT_FALSE(PetProxy::IsDrawing());
}

TEST_F(PetSummonPage, TheResultGoesWhenALaterDrawsAnswerWasLost) {
  // The shown draw left the senior sum at 20 and the common count at 10. The same numbers keep the
  // view, and so does a common count back at 0, which a new day explains. A sum of 30 means ten
  // more draws were made and their answer never came, so the old result goes.
  for (const auto& [commonToday, seniorEver, stays] : {std::tuple{10, 20, true}, {0, 20, true}, {0, 30, false}}) {
    Receive(msg::S2CPetRecruit{2, 10, std::vector(10, msg::AwardMsg{kRankPill, 2}), 0, 0, 0, 0, 20, 10, 10});
    const auto result = View<PetSummonResultView>();
    SitThrough(*result);
    Receive(msg::S2CPetInfo{.seniorRecruitSum = seniorEver, .commonEverydayCount = commonToday});
    EXPECT_EQ(bool(result), stays) << commonToday << " " << seniorEver;
  }
}

TEST_F(PetSummonPage, TheBackKeyLeavesTheResultOnceAllOfItIsShown) {
  const auto result = Drawn(1);
  // While the cards are still coming, the key neither closes the view nor brings up a question.
  PressBack();
  EXPECT_TRUE(result && !View<MessageBoxView>());
  SitThrough(*result);
  PressBack();
  EXPECT_FALSE(result || View<MessageBoxView>());
}

TEST_F(PetSummonPage, ANewDaysFreeDrawShowsOnTheOpenPage) {
  const auto& normal = page->PanelOf(PetSummonType::Normal);
  for (const bool anew : {false, true}) {
    // Five used draws are the whole day's share and hide the free button; a count of 0 brings it
    // back without reopening the page.
    Receive(msg::S2CPetInfo{.commonRecruitCount = anew ? 0 : 5});
    EXPECT_EQ(normal.freeDraw1->Active(), anew);
  }
}

TEST_F(PetSummonPage, WhatADrawLacksIsOfferedForSale) {
  // A free draw taken just now leaves the wait running, so the time is shown in place of the free
  // button. Of the 1000 draws a day, 40 are used up.
  Receive(msg::S2CPetInfo{.commonRecruitLastTime = static_cast<int>(GameApp::getSreverSecond()),
                          .commonEverydayCount = 40});
  GiveItem(kCharm, 7);
  // Enough copper for a single draw but not for ten, so the two buttons part ways below.
  GivePoint(kCopper, 44'000);
  const auto& normal = page->PanelOf(PetSummonType::Normal);
  EXPECT_EQ(normal.txtLeftNum->GetText(), "剩余次数\n960/1000");
  EXPECT_TRUE(normal.txtFreeTime->Node().ActiveInScene() && !normal.freeDraw1->Active());
  Press(normal.buttons.at(0).button);
  EXPECT_EQ(Asked(), (Ints{1, 1}));

  Receive(msg::S2CPetRecruit{.type = 0});  // nothing came of it
  Press(normal.buttons.at(1).button);
  EXPECT_TRUE(View<GetWayView>()) << "copper isn't sold";
  Notify(N::HIDE_GET_WAY_VIEW);

  // The shop has to be open before the shortage can lead to a purchase.
  OpenFeature(OpenSystemType::OPEN_SYSTEM_BUSINESS_MAIN);
  Press(page->PanelOf(PetSummonType::Advanced).buttons.at(1).button);
  const auto purchase = View<NewShopBuyView>();
  // Seven of the nine charms are there, so two are offered at 120 each. The draw itself isn't sent
  // along.
  EXPECT_EQ((Texts{purchase->txtNum->GetText(), purchase->txtCost->GetText()}), (Texts{"2", "240"}));
  EXPECT_EQ(Asked(), Ints{});
}

TEST_F(PetSummonPage, SpareTokensAreChosenForDecomposing) {
  GiveItem(kCraneToken, 2);
  const int turtles = GiveItem(kTurtleToken, 5);
  Press(page->btnDecompose);
  const auto window = View<PetDecomposeView>();
  // The two crane tokens are chosen from the start at 30 each. Turtles have to be picked by hand.
  EXPECT_EQ(window->txtEarn->GetText(), "60");
  const auto turtle = window->scrollRect->Cells().at(1)->Get<PetDecomposeLoopItem>();
  // The tap chooses all five and the button takes one back: 4 turtles at 50 and the cranes' 60
  // make 260.
  Press(turtle->itemCell);
  Press(turtle->btnRemove);
  EXPECT_EQ((Texts{turtle->itemCell->txtItemCount->GetText(), window->txtEarn->GetText()}), (Texts{"4/5", "260"}));
  // More tokens raise the total to 7 but leave the choice of 4 alone.
  GiveItem(kTurtleToken, 2);
  EXPECT_EQ((Texts{turtle->itemCell->txtItemCount->GetText(), window->txtEarn->GetText()}), (Texts{"4/7", "260"}));
  // Switching the toggle off leaves the present choice as it is, so both cranes are still sent. It
  // is remembered, though: the reopened window starts with nothing chosen.
  Press(window->toggleMaxStar);
  Press(window->btnConfirm);
  Ints chosen;
  const auto sent = Sent<msg::C2SPetDecompose>();
  for (const auto& one : sent->decomposePet) chosen.insert(chosen.end(), {one.itemId, one.count});
  EXPECT_EQ(chosen, (Ints{kCraneToken, 2, kTurtleToken, 4}));
  // Brings the first stack from 5 down to 1, which with the 2 added later makes 3. The 4 missing
  // are the ones that were sent, so the choice falls to 0 and doesn't take hold of the rest.
  GiveItem(kTurtleToken, 1, turtles);
  EXPECT_EQ(turtle->itemCell->txtItemCount->GetText(), "0/3") << "the answer was lost, and these were spared";

  Press(window->btnClose);
  Press(page->btnDecompose);
  EXPECT_FALSE(View<PetDecomposeView>()->btnConfirm->interactable);
  Press(View<PetDecomposeView>()->toggleMaxStar);
  EXPECT_EQ(View<PetDecomposeView>()->txtEarn->GetText(), "60");
  Receive(msg::S2CItemList{.isClear = true});
  EXPECT_EQ(View<PetDecomposeView>()->txtEarn->GetText(), "0") << "all are gone, and the answer was lost";
}

TEST_F(PetSummonPage, AnExchangeNeedsPointsAndLevelAndLeadsToThePet) {
  Press(page->btnExchange);
  const auto window = View<PetSummonExchangeView>();
  Press(window->panelPetItems1->Children().back()->Get<PetHeadItem>()->btnJump);
  ASSERT_EQ(window->txtName->GetText(), "仙鹤");
  // One point short, one level short, and then both just met at 100 points and level 6.
  for (const auto& [points, level, allowed] : {std::tuple{99, 6, false}, {100, 5, false}, {100, 6, true}}) {
    GivePoint(kEssence, points);
    GiveLevel(level);
    EXPECT_EQ(window->btnExchange->interactable, allowed) << points << " at " << level;
  }
  Press(window->btnExchange);
  // The pet already has all its stars, so the request waits for a second confirmation.
  EXPECT_TRUE(window->txtMaxStar->Active());
  Press(window->btnConfirm);
  EXPECT_EQ(Sent<msg::C2SPetExchange>()->petId, kCrane);

  Tips();
  Receive(msg::S2CPetExchange{kCrane});
  EXPECT_FALSE(window);
  EXPECT_TRUE(View<PetAttributeView>()->viewStarUp->Node().ActiveInScene());
  EXPECT_EQ(Tips(), TextOf(24000306));
}

TEST_F(PetSummonPage, TheOddsGoByKindAndQuality) {
  Press(page->PanelOf(PetSummonType::Advanced).btnTip);
  const auto window = View<PetSummonInfoView>();
  const auto heads = window->panelPetItems->AllBelow<PetHeadItem>();
  Texts odds;
  for (const auto& head : heads) odds.push_back(head->TxtGetOdds->GetText());
  // The heads follow the order of the prize page: kirin, tiger, fox, turtle, monkey. The kirin
  // carries no odds, and the jump below takes the tiger.
  EXPECT_EQ(odds, (Texts{"", "0.06%", "0.3%", "0.3%", "1.51%"}));
  odds.clear();
  for (const auto& item : window->panelItems->AllBelow<PetOddsItem>()) odds.push_back(item->TxtGetOdds->GetText());
  EXPECT_EQ(odds, (Texts{"6.04%", "54.41%", "21.15%"}));

  Press(heads.at(1)->btnJump);
  EXPECT_FALSE(window);
  // The tiger isn't owned, so the jump ends on the view for pets not yet active.
  EXPECT_EQ(View<PetAttributeView>()->viewNotActive->txtName->GetText(), "白虎");
}

}  // namespace G::PetSummonWindowTests
