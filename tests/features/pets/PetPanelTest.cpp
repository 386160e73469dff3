/*
 * Drives the pet panels as a player would: it opens a tab by notification, presses buttons, and
 * checks both what is shown and what is sent. No server answers by itself, so a test plays that
 * part and delivers the refresh or unlock that a request would bring. Asking for a sent message
 * also takes it, so a later check that nothing was sent is not misled by an earlier press. Tips
 * are read in the same way, and some calls throw the result away just to clear them.
 */
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/growth/PetResetMediator.h"
#include "features/pets/growth/PetResultMediator.h"
#include "features/pets/panel/PetLoopItem.h"
#include "features/pets/panel/PetPanelMediator.h"
#include "features/pets/panel/PetSkillTipMediator.h"
#include "features/pets/team/PetBattleMediator.h"
#include "features/pets/team/PetPropTipMediator.h"
#include "features/pets/team/PetTeamMediator.h"
#include "features/pets/team/PetUnlockPosMediator.h"
#include "features/pets/widgets/PetModelView.h"
#include "hud/main/CommonTipsView.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/OpenFeature.h"
#include "tests/features/pets/PetsTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::PetPanelTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;
using Texts = std::vector<std::string>;
using Tab = GlobalPanelEnum::PetPanelIndex;

class PetPanel : public PetsTest {
 protected:
  static constexpr int kResetDew = 106122, kSilver = 100003;

  // The bag has cells and the pet functions are open before any panel is shown, since the tests
  // hand out items and press buttons on all of these pages.
  PetPanel() {
    using F = OpenSystemType;
    GiveBagCells(20);
    OpenFeatures({F::OPEN_SYSTEM_NEW_PET, F::OPEN_SYSTEM_NEW_PET_INFO, F::OPEN_SYSTEM_NEW_PET_BATTLE,
                  F::OPEN_SYSTEM_NEW_PET_RANK_UP, F::OPEN_SYSTEM_NEW_PET_STAR_UP});
  }

  // The function's name picks the page within the tab, such as rankUp, instead of the one the
  // panel would choose by itself.
  static Ref<PetAttributeView> OpenFor(const char* function) {
    Facade::SendAny(N::PET_TAB_SHOW, Tab::Attribute, function);
    Settle();
    return View<PetAttributeView>();
  }
  static Ref<PetBattleView> OpenBattle() {
    Notify(N::PET_TAB_SHOW, Tab::Battle);
    return View<PetBattleView>();
  }
  // The cells of a list are named after the pet's id. The pet must have a cell, as the result of
  // the search is used unchecked.
  static Ref<PetLoopItem> Entry(const LoopList& list, int petId) {
    return list.content->Find(std::to_string(petId))->Get<PetLoopItem>();
  }
  // A hidden second value reads as an empty text, which is how a row without a next step shows.
  static Texts Shown(const PetAttributeItem& row) {
    return {row.txtValue0->GetText(), row.txtValue1->Node().Active() ? row.txtValue1->GetText() : ""};
  }
  static void OpenSlots(int count) {
    for (int position = 1; position <= count; ++position) Receive(msg::S2CPetUnlock{position});
  }
  // Gives the position and the pet of the last request, or an empty list if there was none. Pet 0
  // in it means that the slot is to be emptied.
  static Ints Fielded() {
    const auto sent = Sent<msg::C2SPetUpDownPos>();
    return sent ? Ints{sent->position, sent->petId} : Ints{};
  }
};

TEST_F(PetPanel, ActivatesOnePetAfterTheOther) {
  GivePets({});
  GiveItem(kCraneToken, 3);
  GiveItem(kTurtleToken);
  Notify(N::PET_TAB_SHOW);
  const auto page = View<PetAttributeView>();
  EXPECT_EQ(View<PetPanelView>()->txtTitle->GetText(), TextOf(22200036));
  EXPECT_TRUE(Sent<msg::C2SFindPetPower>());
  EXPECT_EQ(page->viewNotActive->txtName->GetText(), "玄龟");
  EXPECT_EQ(page->skills.leader->txtStar->GetText(), "5");
  // A pet that is not owned has nothing to raise, so its tabs for growth stay hidden.
  EXPECT_FALSE(page->TabOf(PetFunction::RankUp).toggle->Node().Active());
  Press(page->viewNotActive->btnActive);
  EXPECT_EQ(Sent<msg::C2SPetActive>()->itemId, kTurtleToken);

  Refresh({.id = kTurtle, .power = 777});
  const auto result = View<PetResultView>();
  EXPECT_TRUE(result->unlockSuccess->Active() && !result->starUpSuccess->Active());
  EXPECT_EQ(result->txtPower->GetText(), "777");
  // Closing the result moves the page on to the next pet that the bag can activate, the crane with
  // 3 tokens where 1 is needed.
  Press(result->btnClose);
  EXPECT_EQ((Texts{page->viewNotActive->txtName->GetText(), page->viewNotActive->activeInfo->GetText()}),
            (Texts{"仙鹤", "3/1"}));

  // There is no token for the kirin, so pressing the button must not send a request.
  Press(Entry(*page->petVerticalScrollRect, kKirin)->button);
  Press(page->viewNotActive->btnActive);
  EXPECT_FALSE(Sent<msg::C2SPetActive>());

  Press(Entry(*page->petVerticalScrollRect, kCrane)->button);
  Notify(N::SHOW_PET_ATTRIBUTE_VIEW);  // without the page
  // The page still has the crane chosen and follows the bag: 3 tokens and 1 more make 4/1.
  GiveItem(kCraneToken);
  EXPECT_EQ(page->viewNotActive->activeInfo->GetText(), "4/1");
}

TEST_F(PetPanel, ATitleThatComesWithAPetWaitsUntilThatWasSeen) {
  EnterScene();
  GivePets({});
  GiveItem(kTurtleToken);
  Notify(N::PET_TAB_SHOW);
  constexpr Varint kTitle{52}, kRow{2}, kNone{0};
  constexpr std::int64_t kEver = 0;
  // The types count here, as the raw message is put together from its arguments in this order.
  constexpr std::uint8_t kAdded = 1, kRemoved = 0;
  // Both messages must arrive within one frame, so that the title is there before the result for
  // the pet has been dealt with.
  InOneFrame([=] {
    Refresh({.id = kTurtle, .power = 777});
    Receive(ProtocolOut::CMD_TITLE_ATTR, kTitle, TestRole::kId, kRow, kNone, kNone, kEver, kEver, "", kAdded, kRemoved,
            kTitle, "", kEver);
  });
  Settle();
  EXPECT_FALSE(View<CommonTipsView>());
  Press(View<PetResultView>()->btnClose);
  EXPECT_TRUE(View<CommonTipsView>());
}

TEST_F(PetPanel, APageAskedForByItsFunctionShowsAnOwnedPet) {
  GivePets({});
  // Without an owned pet there is nothing to rank up, so a tip is given.
  OpenFor("rankUp");
  EXPECT_EQ(Tips(), TextOf(24000309));

  GivePets({{.id = kTiger}, {.id = kMonkey, .status = kLeader, .position = 2}});
  GiveItem(kTurtleToken);  // would come first
  const auto page = OpenFor("rankUp");
  EXPECT_TRUE(page->viewRankUp->Node().ActiveInScene());
  EXPECT_EQ(page->name.txtName->GetText(), "灵猴");
}

TEST_F(PetPanel, APotionIsUsedAsOftenAsTheLevelNeeds) {
  GivePets({{.id = kMonkey, .level = 3, .exp = 40, .power = 5000}});
  GiveItem(kSmallPotion, 4);
  GiveItem(kBigPotion, 7);
  const auto panel = OpenFor("levelUp")->viewLevelUp;
  EXPECT_EQ(panel->txtExp->GetText(), "40/150");
  // The first value is the power that the server sent, and the second adds the 13 that the next
  // level brings.
  EXPECT_EQ(Shown(*panel->items.at(0)), (Texts{"5000", "5013"}));
  const auto used = [&](int slot) {
    Press(panel->potions.at(slot));
    const auto sent = Sent<msg::C2SPetUpLevel>();
    return sent ? Ints{sent->petId, sent->itemId, sent->itemCount} : Ints{};
  };
  // Level 3 needs 150 and has 40, so 110 are missing. That would take six small potions of 20, but
  // only the 4 in the bag are sent; of the big ones 2 are enough, though 7 are there.
  EXPECT_EQ(used(0), (Ints{kMonkey, kSmallPotion, 4}));
  EXPECT_EQ(used(1), (Ints{kMonkey, kBigPotion, 2}));

  // At the top level a text replaces the experience, the next value disappears and a press on a
  // potion sends nothing.
  Refresh({.id = kMonkey, .level = model.maxLevel(), .power = 6000});
  EXPECT_EQ(panel->txtExp->GetText(), TextOf(19911166));
  EXPECT_EQ(Shown(*panel->items.at(0)), (Texts{"6000", ""}));
  EXPECT_EQ(used(1), Ints{});

  // A new name has to reach both the open page and the entry in the list.
  Receive(msg::S2CPetSetName{kMonkey, "小六"});
  EXPECT_EQ(panel->head.txtName->GetText(), "小六");
  EXPECT_EQ(Entry(*View<PetAttributeView>()->petVerticalScrollRect, kMonkey)->txtName->GetText(), "小六");
}

TEST_F(PetPanel, RankAndStarRiseWhenAllIsAtHand) {
  GivePets({{.id = kCrane, .rank = 1, .star = 4}});
  const auto page = OpenFor("rankUp");
  const auto rank = page->viewRankUp;
  // With no pills in the bag the press sends nothing. Once there are 9 where 4 are needed, the
  // same button sends the request.
  Press(rank->btnRankUp);
  EXPECT_FALSE(Sent<msg::C2SPetUpGrade>());
  GiveItem(kRankPill, 9);
  EXPECT_EQ(rank->itemCells.at(0)->txtItemCount->GetText(), "9/4");
  Press(rank->btnRankUp);
  EXPECT_EQ(Sent<msg::C2SPetUpGrade>()->petId, kCrane);

  Press(page->TabOf(PetFunction::StarUp).toggle);
  const auto star = page->viewStarUp;
  EXPECT_EQ((Texts{star->skills.leader->txtName->GetText(), star->skills.leader->txtTip->GetText()}),
            (Texts{TextOf(12470205), TextOf(12470305)}));
  GiveItem(kCraneToken, 4);
  // The copper is one short of 4000, so the button stays off although the tokens are there.
  GivePoint(kCopper, 3999);
  EXPECT_FALSE(star->btnStarUp->interactable);
  GivePoint(kCopper, 4000);
  Press(star->btnStarUp);
  EXPECT_EQ(Sent<msg::C2SPetUpStar>()->petId, kCrane);

  // The fifth star is the last one, so the page changes to its panel for the top while the result
  // is shown over it.
  Refresh({.id = kCrane, .rank = 1, .star = 5});
  EXPECT_TRUE(View<PetResultView>()->starUpSuccess->Active());
  EXPECT_TRUE(star->panelMaxStar->Active() && !star->panelStarUp->Active());
}

TEST_F(PetPanel, BehindTheLastRankThereIsNoNext) {
  // At the top rank the panel with the next step gives way to the one for the last rank.
  GivePets({{.id = kCrane, .rank = model.maxRank()}});
  const auto rank = OpenFor("rankUp")->viewRankUp;
  EXPECT_TRUE(rank->maxRankGo->ActiveInScene() && !rank->rankUpPanel->Active() && !rank->Rank1->Active());
}

TEST_F(PetPanel, AResetShowsItsRefundAndClosesWhenDone) {
  GivePets({{.id = kTiger, .level = 4, .rank = 2}});
  const auto page = OpenFor("levelUp");
  Press(page->btnReset);
  const auto reset = View<PetResetView>();
  EXPECT_EQ(Sent<msg::C2SGetPetResetItem>()->petId, kTiger);
  // A request whose answer was lost with the connection has to be sent again once it is restored,
  // or the list of refunds would stay empty.
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SGetPetResetItem>()) << "the answer went down with the line";
  EXPECT_EQ((Texts{reset->before.txtRank->GetText(), reset->after.txtRank->GetText(), reset->txtNum->GetText()}),
            (Texts{"2", "0", "0/1"}));
  Receive(msg::S2CGetPetResetItem{kTiger, {{kBigPotion, 3}, {kRankPill, 6}}});
  EXPECT_EQ(reset->itemScrollRect->Cells().at(1)->Get<PetItemLoopItem>()->txtItem->GetText(), "灵兽进阶石");

  GiveItem(kResetDew);
  // Clears the tips so far, so that the later check finds only the one about the reset.
  Tips();
  Press(reset->btnReset);
  EXPECT_EQ(Sent<msg::C2SPetReset>()->petId, kTiger);
  // The refresh brings the tiger back at its first level and rank. That closes the dialog and
  // hides the button, as there is nothing left to reset.
  Refresh({.id = kTiger});
  EXPECT_FALSE(reset || page->btnReset->Node().Active());
  EXPECT_EQ(Tips(), "白虎已重生");

  Refresh({.id = kTiger, .level = 4});
  Press(page->btnReset);
  Tips();
  // This time a full list takes the place of the refresh, and the dialog has to see from it that
  // the tiger is back at the start.
  GivePets({{.id = kTiger}});
  EXPECT_FALSE(View<PetResetView>()) << "done, though the answer went down with the line";
  EXPECT_EQ(Tips(), "白虎已重生");
}

TEST_F(PetPanel, ASkillsTipStaysUntilATouchOutside) {
  GivePets({{.id = kFox, .star = 2}});
  Press(OpenFor("levelUp")->skills.passive);
  const auto tip = View<PetSkillTipView>();
  EXPECT_EQ(tip->petSkillItem->txtName->GetText(), TextOf(12470212));
  EXPECT_TRUE(tip->txtPassive->Active() && !tip->txtLeader->Active());
  // Time alone must not close the tip; only the touch in the corner, away from it, does.
  Run(1);
  ASSERT_TRUE(tip);
  Input::Touch(0, TouchPhase::Began, 1, 1);
  Settle();
  EXPECT_FALSE(tip);
}

TEST_F(PetPanel, TheBackKeyClosesATipBeforeThePanel) {
  GivePets({{.id = kFox, .star = 5}});
  const auto skill = OpenFor("levelUp")->skills.leader;
  Press(skill);
  EXPECT_FALSE(View<PetSkillTipView>()->txtStarUp->Node().Active()) << "there is no next star";
  PressBack();
  EXPECT_FALSE(View<PetSkillTipView>());
  Press(Entry(*OpenBattle()->scrollRect, kFox)->button);
  ASSERT_TRUE(View<PetPropTipView>());
  // Each press closes just the topmost view: first the tip, and the panel only with the next
  // press.
  PressBack();
  EXPECT_TRUE(!View<PetPropTipView>() && View<PetPanelView>());
  PressBack();
  EXPECT_FALSE(View<PetPanelView>());
}

TEST_F(PetPanel, ATeamOfFiveChangesItsLeaderAndAMember) {
  OpenSlots(5);
  GivePets({{kFox, kLeader, 1},
            {kCrane, kMember, 2},
            {kMonkey, kMember, 3},
            {kTiger, kMember, 4},
            {.id = kTurtle, .power = 10},
            {.id = kKirin, .star = 3, .power = 90}});
  const auto page = OpenBattle();
  EXPECT_FALSE(page->petPassiveSkillItem.at(4)->Node().Active());
  // Pressing an empty slot fields the strongest pet outside the team, here the kirin with 90
  // rather than the turtle with 10.
  Press(page->battleItems.at(4)->panelCanBattle);
  EXPECT_EQ(Fielded(), (Ints{5, kKirin}));
  Refresh({.id = kKirin, .status = kMember, .position = 5, .star = 3, .power = 90});
  EXPECT_EQ(page->txtPower->GetText(), "90");

  Press(page->btnReplaceLeader);
  const auto team = View<PetTeamView>();
  // Index 4 in the list is position 5 in the request.
  Press(team->petTeamItems.at(4)->btnSetLeader);
  EXPECT_EQ(Sent<msg::C2SPetSetLearder>()->position, 5);
  // The old leader steps down before the new one is named. The team view and the page behind it
  // are both open and must both show the change.
  Refresh({kFox, kMember, 1});
  Refresh({.id = kKirin, .status = kLeader, .position = 5, .star = 3, .power = 90});
  EXPECT_TRUE(team->petTeamItems.at(4)->isLeaderLabel->Active() && page->battleItems.at(4)->leaderLabel->Active());
  EXPECT_FALSE(page->battleItems.at(0)->leaderLabel->Active());
  EXPECT_EQ(page->petLeaderSkilItem->txtName->GetText(), TextOf(12470203));
  Press(team->btnClose);

  Press(Entry(*page->scrollRect, kTurtle)->button);
  Press(View<PetPropTipView>()->btnBattle);
  // The pet chosen in the tip is carried over to the team view, where the second entry gives up
  // its slot, position 2, to the turtle.
  Press(View<PetTeamView>()->petTeamItems.at(1)->btnReplace);
  EXPECT_EQ(Fielded(), (Ints{2, kTurtle}));

  // The model lies within the slot's button, so a drag that turns it must not count as a press.
  // The plain press below does open the tip.
  ASSERT_TRUE(engine::Ui::Drag(&page->battleItems.at(2)->petModelView->Node(), {30, 0}));
  EXPECT_FALSE(View<PetPropTipView>()) << "the pet was only turned";
  Press(page->battleItems.at(2)->panelHavePet);
  Press(View<PetPropTipView>()->btnRest);
  EXPECT_EQ(Fielded(), (Ints{3, 0}));
}

TEST_F(PetPanel, ASlotWithinReachIsUnlockedForItsPrice) {
  GiveLevel(10);
  OpenSlots(1);
  const auto page = OpenBattle();
  EXPECT_TRUE(page->none->Active() && page->battleItems.at(2)->panelNotUnlock->Active());
  Tips();
  // The slot is open, but there is no pet to put in it, so the press only gives a tip.
  Press(page->battleItems.at(0)->panelCanBattle);
  EXPECT_EQ(Tips(), TextOf(24000304));

  const auto slot = page->battleItems.at(1);
  Press(slot->panelCanUnlock);
  const auto dialog = View<PetUnlockPosView>();
  EXPECT_EQ(dialog->txtNumber->GetText(), "5000");
  // Without the copper the dialog stays open, nothing is sent and a tip says what is lacking. With
  // exactly 5000 the same button sends the request.
  Press(dialog->btnConfirm);
  EXPECT_TRUE(dialog && !Sent<msg::C2SPetUnlock>() && Tips().ends_with("不足"));
  GivePoint(kCopper, 5000);
  EXPECT_TRUE(slot->redPoint->Active());
  // The red point for the whole feature may follow a little later than the one on the slot, so it
  // is waited for.
  EXPECT_TRUE(Until([] { return RedPointMgr::IsRedPointActive(RedPointType::PET_BATTLE); }, 2));
  Press(dialog->btnConfirm);
  EXPECT_EQ(Sent<msg::C2SPetUnlock>()->position, 2);
  Receive(msg::S2CPetUnlock{2});
  EXPECT_TRUE(slot->panelCanBattle->Node().Active());

  // Level 18 is enough for the fourth slot, but its price is in silver. It can be unlocked in
  // principle and lights up only when the 200 silver are there.
  GiveLevel(18);
  EXPECT_TRUE(page->battleItems.at(3)->panelCanUnlock->Node().Active());
  EXPECT_FALSE(page->battleItems.at(3)->redPoint->Active());
  GivePoint(kSilver, 200);
  EXPECT_TRUE(page->battleItems.at(3)->redPoint->Active());
}

}  // namespace G::PetPanelTests
