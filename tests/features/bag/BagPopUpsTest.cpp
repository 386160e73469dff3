/*
 * Drives the pop-ups over the bag and the quick-use window by feeding in server messages and
 * notifications and pressing buttons, then checks labels and the commands sent. QuickUse works
 * through three helpers: Gain stores an item and announces it, Offered lets time pass and tells
 * which item is on show, and Use accepts it. A check for a sent command takes it off the record,
 * so a following check that finds none proves that nothing more went out.
 */
#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/StovePo.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Slider.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/BatchUsageMediator.h"
#include "features/bag/popups/QuickUseView.h"
#include "features/bag/popups/SelectAwardMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/shop/ShopNotes.h"
#include "hud/HudNotes.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Session.h"
#include "tests/EnterScene.h"
#include "tests/GiveBook.h"
#include "tests/features/bag/BagTest.h"
#include "ui/UIViewLoader.h"
#include "ui/UiNotes.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/WorldNotes.h"

namespace G::bagtest {

class BagPopUps : public BagTest {
 protected:
  static const BagPopUpView::Panel& Panel(BagPopUpView::Mode mode) { return View<BagPopUpView>()->panels.at(mode); }
};

// The buttons stop at both ends: after a press down the price is that of one row, 2000, and three
// presses up get no further than two rows. The second row costs 4000, so 5999 is one short of the
// sum and turns it red.
TEST_F(BagPopUps, RowsAreBoughtUpToTheEndOfThePriceList) {
  Receive(ProtocolOut::CMD_BAG_UNLOCK, Varint{10}, Varint{1});
  GivePoint(kCopper, 5999);
  Press(CellOf(OpenBag()->loopScrollrect, 10));
  const auto box = View<BagPopUpView>();
  const auto panel = Panel(BagPopUpView::UnlockParcel);
  Press(box->btnDecrease);
  EXPECT_EQ(panel.price->GetText(), "2000");
  for (int i = 0; i < 3; ++i) Press(box->btnAdd);
  EXPECT_EQ(box->txtUnlockNum->GetText() + " " + panel.price->GetText(), "2 6000");
  EXPECT_EQ(panel.price->GetColor(), (Color{1, 0, 0, 1}));

  GivePoint(kCopper, 6000);
  Press(panel.btnConfirm);
  for (const bool sent : {true, true, false}) EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_BAG_UNLOCK)), sent);
  EXPECT_FALSE(box);

  // Two purchases are under way and a pass ends with one bag answer, so only the third pass may
  // offer again. The warehouse answer must not count, or the second pass would already open the
  // box.
  for (const bool offered : {false, false, true}) {  // until both are there, as the next one costs more
    Notify(N::ITEM_CELL_UNLOCK);
    EXPECT_EQ(bool(View<BagPopUpView>()), offered);
    Receive(ProtocolOut::CMD_ITEM_STORE_OPEN, Varint{12}, Varint{0});
    Receive(ProtocolOut::CMD_BAG_UNLOCK, Varint{20}, Varint{2});
  }
}

TEST_F(BagPopUps, WithoutCopperNothingIsBought) {
  Heard prompt(N::SHOW_NEED_TIPS_VIEW);
  Receive(ProtocolOut::CMD_ITEM_STORE_OPEN, Varint{12}, Varint{9});
  Notify(N::WAREHOURSE_ITEM_CELL_UNLOCK);
  EXPECT_EQ(Panel(BagPopUpView::UnlockWarehouse).price->GetText(), "4000");
  Press(Panel(BagPopUpView::UnlockWarehouse).btnConfirm);
  EXPECT_EQ(prompt.Times(), 1);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_STORE_OPEN));
  EXPECT_TRUE(View<BagPopUpView>());
}

TEST_F(BagPopUps, TheStoveIsResetAfterAnExchange) {
  Heard exchange(N::OPEN_PE_SILVER), reset(N::SEND_RESET_OPEN_MATERIAL);
  EXPECT_EQ(BagPopUpMediator::getUnlockResetStovePrice(), 500);
  GivePoint(kCopper, 400);
  Notify(N::RESET_STOVEMATERIAL_COUNT, Find<StovePo>(2));
  EXPECT_EQ(Panel(BagPopUpView::ResetStove).price->GetText(), "1500");
  Press(Panel(BagPopUpView::ResetStove).btnConfirm);
  // The price is 1500 and 400 are there, so 1100 are missing. The reset waits for the callback
  // that travels with the request, or it would be sent before the copper is there.
  const auto lack = exchange.Take<MoneyLack>().at(0);
  EXPECT_EQ(lack.missing, 1100);
  EXPECT_EQ(reset.Times(), 0);
  lack.whenExchanged();
  EXPECT_EQ(reset.Times(), 1);
}

TEST_F(BagPopUps, OnlyTheStackThatWasAskedAboutIsDiscarded) {
  // What lies in slot 4 by the time the player confirms. The same stack is deleted, a changed
  // count brings the question up again, and another item ends the matter without a command.
  const struct {
    int itemId, count;
    bool discarded, askedAgain;
  } meanwhile[] = {{kPotion, 2, true, false}, {kPotion, 99, false, true}, {kStone, 2, false, false}};
  for (const auto& [itemId, count, discarded, askedAgain] : meanwhile) {
    GiveItem(kPotion, 2, 4);
    Notify(N::DISCARD_CONFIRM_VIEW, 4);
    GiveItem(itemId, count, 4);
    Press(Panel(BagPopUpView::Discard).btnConfirm);
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_ITEM_DEL, 4)), discarded);
    EXPECT_EQ(bool(View<BagPopUpView>()), askedAgain);
    if (!askedAgain) continue;
    Press(Panel(BagPopUpView::Discard).btnConfirm);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_DEL, 4));
  }
}

TEST_F(BagPopUps, ACountIsChosenBySliderAndButtons) {
  GiveItem(kPurse, 22);
  Press(OpenBag()->Explain->Btn_User);
  const auto batch = View<BatchUsageView>();
  // The count is the slider's share of 22 rounded up, and at least 1: 0.15 gives 3.3 and so 4. The
  // share 13 / 22 has to give 13 again, so a rounding error in the float must not push it to 14.
  for (const auto& [value, count] : {std::pair{0.f, "1"}, {0.15f, "4"}, {13 / 22.f, "13"}, {0.5f, "11"}}) {
    batch->m_slider->SetValue(value);
    EXPECT_EQ(batch->txtNum->GetText(), count);
  }
  Press(batch->btnAdd);
  Press(batch->btnAdd);
  Press(batch->btnSub);
  // The count now stands at 11 + 2 - 1 = 12. The purses move to slot 2 while the box is open, and
  // the command has to name the slot where they lie at the press.
  GiveItem(kPotion, 30, 1);
  GiveItem(kPurse, 22, 2);
  Press(batch->btnUse);
  EXPECT_TRUE(WasUsed(2, 12, kPurse));
  EXPECT_FALSE(batch);
}

TEST_F(BagPopUps, ChestsAreOpenedForTheChosenReward) {
  GiveItem(kChest, 5, 7);
  Press(OpenBag()->Explain->Btn_User);
  View<BatchUsageView>()->m_slider->SetValue(0.8f);
  Press(View<BatchUsageView>()->btnUse);
  const auto awards = View<SelectAwardView>();
  EXPECT_FALSE(View<BatchUsageView>());
  EXPECT_EQ(awards->txtName->GetText(), TextOf(10702001));

  const auto row = [&](int i) { return RowsOf<SelectAwardItem>(awards->listItem).at(i); };
  Press(row(2)->itemCell);
  EXPECT_TRUE(awards->model->Active());
  EXPECT_EQ(awards->bg->Transform().LocalPosition().x, -72);
  Press(row(1)->wuxueIcon);
  EXPECT_FALSE(awards->model->Active());
  EXPECT_TRUE(row(1)->imgSelect->IsLive() && !row(2)->imgSelect->IsLive());
  Press(awards->btnReceived);
  EXPECT_TRUE(WasUsed(7, 4, 1));
}

TEST_F(BagPopUps, WhatWasOpenedOverTheBagGoesWithIt) {
  GiveItem(kChest, 5);
  for (const bool further : {false, true}) {
    Press(OpenBag()->Explain->Btn_User);
    if (further) Press(View<BatchUsageView>()->btnUse);
    Notify(N::OPEN_NPCDIALOGPANEL_STATE, true);
    OpenBag();
    EXPECT_FALSE(View<BatchUsageView>() || View<SelectAwardView>());
  }
}

TEST_F(BagPopUps, AChestThatHasGoneIsNotOpened) {
  GiveItem(kChest);
  // A single chest needs no count, so this goes straight to the choice of reward.
  Press(OpenBag()->Explain->Btn_User);
  GiveItem(kPotion, 1, 1);
  Press(View<SelectAwardView>()->btnReceived);
  EXPECT_TRUE(Tips().ends_with(TextOf(21800304)));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
}

class QuickUse : public BagTest {
 protected:
  // The item is stored first, as the announcement looks it up by its slot. The count is both the
  // size of the stack and the amount gained, and attribute 9 carries the strength by which
  // equipment is compared.
  static void Gain(int itemId, int slot, int count = 1, int strength = 100) {
    Receive(msg::S2CItemList{.item = {{.itemId = itemId, .idx = slot, .num = count, .attr = {{9, strength}}}}});
    Notify(N::GET_ITEMS, ItemGain{ItemProxy::Instance()->GetItemByIndex(slot), count});
  }
  // Gives 0 when there is no window. The 0.4 seconds let the window catch up, but they also run
  // down the time after which equipment is put on by itself.
  static int Offered() {
    Run(0.4f);
    const auto popUp = View<QuickUseView>();
    return popUp ? popUp->itemCell->itemPo->id : 0;
  }
  static void Use() { Press(View<QuickUseView>()->btnQuickUse); }
};

// Slot 3001 holds the worn sword, so a weaker one is no gain. The foreign sword stays out in spite
// of its 900, and so does the potion.
TEST_F(QuickUse, OnlyWhatIsOfUseIsOffered) {
  GiveItem(kPurse, 9, 2001);
  Gain(kSword, 3001);
  Notify(N::HIDE_QUICK_USE_VIEW);
  Gain(kSword, 1, 1, 50);
  Gain(kForeignSword, 2, 1, 900);
  Gain(kPotion, 3);
  EXPECT_EQ(Offered(), 0);
  Gain(kPurse, 4, 3);
  EXPECT_EQ(Offered(), kPurse);
  EXPECT_EQ(View<QuickUseView>()->textTime->GetText(), TextOf(21801646));
  EXPECT_LT(View<QuickUseView>()->itemCell->txtItemCount->FontSize(), 20) << "the count keeps no size of its way up";
  Use();
  EXPECT_TRUE(WasUsed(4, 3, kPurse));
  EXPECT_EQ(Offered(), 0);
}

// Of 100, 200 and 150 only the piece in slot 2 is worth wearing. After 4.5 seconds the label is
// still counting and nothing has gone out; two seconds later one command has, and the 150 does not
// follow.
TEST_F(QuickUse, OnlyTheStrongerPieceIsPutOnByItself) {
  Gain(kSword, 1);
  Gain(kSword, 2, 1, 200);
  Gain(kSword, 3, 1, 150);
  Run(4.5f);
  EXPECT_EQ(View<QuickUseView>()->textTime->GetText(), TextOf(21801647) + "3s)");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_EQUIP));
  Run(2);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_EQUIP, 2));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_EQUIP));
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, NothingIsPutOnWhileTheLineIsAway) {
  Gain(kSword, 1);
  CutLine();
  Run(8);
  EXPECT_EQ(Offered(), kSword);
  Receive(msg::S2CReconnection{.states = 1});
  Run(7);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_EQUIP, 1));
}

TEST_F(QuickUse, WhatWasPutOnAsTheLineWentIsOfferedAgain) {
  EnterScene();
  Gain(kSword, 1);
  EXPECT_EQ(Offered(), kSword);
  Use();
  EXPECT_EQ(Offered(), 0);
  // No answer came before the line went, so the sword still lies in the bag and is offered again.
  // Once the server lists one of equal strength in slot 3001, there is nothing to gain and the
  // offer goes.
  ASSERT_TRUE(ReturnToScene());
  EXPECT_EQ(Offered(), kSword);
  Receive(msg::S2CItemList{.item = {{.itemId = kSword, .idx = 3001, .num = 1, .attr = {{9, 100}}}}});
  EXPECT_EQ(Offered(), 0) << "only the answer was lost";
  ASSERT_TRUE(ReturnToScene());
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, EachOfferIsUsedOnceAndClosingEquipsTheRest) {
  Gain(kClothes, 1);
  Gain(kPurse, 2);
  Gain(kSword, 3);
  Gain(kRing, 4);
  TakeItem(1);
  EXPECT_EQ(Offered(), kPurse);
  Use();
  EXPECT_EQ(Offered(), kSword);
  GiveItem(kPotion, 1, 4);
  // By now the ring has made way for a potion, and this sword is weaker. Closing equips the sword
  // on show and neither of these.
  Gain(kSword, 5, 1, 50);
  Press(View<QuickUseView>()->btnClose);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_EQUIP, 3));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_EQUIP));
}

TEST_F(QuickUse, ChestsLeadToTheirCountAsItIsByThen) {
  Gain(kChest, 2);
  // The offer was made for one chest, but three lie there now. The count box proves that the new
  // number is read, as a single chest would skip it.
  GiveItem(kChest, 3, 2);
  Use();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  EXPECT_EQ(Offered(), 0);
  Press(View<BatchUsageView>()->btnUse);
  Press(View<SelectAwardView>()->btnReceived);
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_ITEM_USE)->ReadInt(), 2);
}

TEST_F(QuickUse, ABookGoesIntoItsSlotAndEndsTheOffers) {
  // Two copies of one art, 72 for slot 2 and 73 for slot 3. Once the first has been used, the
  // second has nothing left to offer.
  for (const int slot : {2, 3}) {
    const auto book = New<WuXueVo>();
    book->uId = 70 + slot;
    book->wuXueId = TestBook::kOuter;
    Notify(N::GET_WUXUE, BookForSlot{book, slot});
  }
  Use();
  const auto worn = Sent<msg::C2SAddSkillInPosition>();
  EXPECT_EQ(worn->positionId, 2);
  EXPECT_EQ(worn->id, 72);
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, NoArtIsWornTwice) {
  Receive(msg::S2CMartialPosition{.martialSkillPositionMsg = {{.positionId = 2}, {.positionId = 3}}});
  for (const std::int64_t copy : {71, 72}) GiveBook({copy});
  EXPECT_EQ(Offered(), TestBook::kOuter);
  Receive(msg::S2CAddSkillInPosition{.positionId = 2, .id = 72});
  Use();
  EXPECT_FALSE(Sent<msg::C2SAddSkillInPosition>());
}

TEST_F(QuickUse, EachGainOfAStackIsAnOfferWithItsOwnCount) {
  Gain(kPurse, 4, 2);
  Gain(kPurse, 4, 3);
  // The stack has grown to 9, but the offers keep to the 2 and 3 that were gained.
  GiveItem(kPurse, 9, 4);
  for (const int count : {2, 3}) {
    EXPECT_EQ(Offered(), kPurse);
    Use();
    EXPECT_TRUE(WasUsed(4, count, kPurse));
  }
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, AnOfferFollowsItsStackAndGoesWithIt) {
  Gain(kPurse, 4, 2);
  GiveItem(kPurse, 2, 7);
  TakeItem(4);
  EXPECT_EQ(Offered(), kPurse) << "lies elsewhere since the bag was sorted";
  TakeItem(7);
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, WhatWasUsedUpAsTheLineWentIsNoLongerOffered) {
  Gain(kPurse, 4, 2);
  EXPECT_EQ(Offered(), kPurse);
  Notify(N::MAIN_UI_ANIM, false);  // behind the bag
  // With isClear set this list is the whole bag, so the purses go without a removal of their own.
  Receive(msg::S2CItemList{.item = {{.itemId = kPotion, .idx = 1, .num = 1}}, .isClear = true});
  Notify(N::MAIN_UI_ANIM, true);
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, ABookThatHasGoneIsNoLongerOffered) {
  GiveBook({72});
  Notify(N::GET_WUXUE, BookForSlot{WuXueProxy::Instance().dicWuXueVo.At(72), 2});
  EXPECT_EQ(Offered(), TestBook::kOuter);
  TakeBook(72);
  EXPECT_EQ(Offered(), 0);
}

TEST_F(QuickUse, OffersGoOnAfterTheWindowsWereCleared) {
  Gain(kPurse, 1);
  // Takes the window away but not what waits: the purse is still offered before the chest that
  // came later.
  UIManager::CleanAllUI();
  Gain(kChest, 2);
  EXPECT_EQ(Offered(), kPurse);
  for (const bool shown : {false, true}) {
    Notify(N::MAIN_UI_ANIM, shown);
    EXPECT_EQ(View<QuickUseView>()->canvasGroup()->alpha, shown ? 1 : 0);
  }
  Notify(N::OPEN_NPCDIALOGPANEL_STATE, true);
  EXPECT_EQ(View<QuickUseView>()->canvasGroup()->alpha, 0);
}

TEST_F(QuickUse, AnOfferMayCoverAWindowButNoQuestion) {
  EnterScene();
  OpenBag();
  Gain(kPurse, 3);
  EXPECT_EQ(Offered(), kPurse);
  TakeItem(3);

  MessageBox::Show({.msg = "一起组队吗？"});
  // An open question holds the offer back without losing it; it shows once the question has been
  // answered.
  Gain(kPurse, 4);
  EXPECT_EQ(Offered(), 0);
  Press(View<MessageBoxView>()->btnOk);
  Run(2);
  EXPECT_EQ(Offered(), kPurse);
}

TEST_F(QuickUse, APopUpWithoutAnOfferMayBeSeenAgain) {
  const auto popUp = UIViewLoader::Copy(engine::TemplateFile::Prototype(QuickUseView::kTemplate))->Get<QuickUseView>();
  popUp->setAlpha(true);
  EXPECT_EQ(popUp->canvasGroup()->alpha, 1);
}

}  // namespace G::bagtest
