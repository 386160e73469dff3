/*
 * Exercises how equipment is broken down: by tier rows, by a list with a selection, and
 * automatically for weak pieces that have just arrived. Server messages go in through Give, Switch
 * and Receive, widgets are pressed, and the outgoing CMD_EQUIP_BREAK requests are compared by
 * their slots. A worn green sword set up by the fixture is the yardstick for what counts as weaker
 * or stronger. The checks depend on order, because a request that a check has matched no longer
 * counts in the next one.
 */
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/decompose/EquipmentDecomposeMediator.h"
#include "features/equipment/decompose/EquipmentDecomposeMediator1.h"
#include "features/items/widgets/ItemCell.h"
#include "framework/FindMediator.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/helpers/CUtils.h"

namespace G::equipment_test {

class Decompose : public EquipmentTest {
 protected:
  // Base value of the worn sword. A new sword with the same value still counts as weak, while
  // kWorn + 1 counts as stronger.
  static constexpr int kWorn = 30;
  // Bits of one switch byte, so tiers are combined with |; green and blue together are 4 | 8 = 12.
  static constexpr std::uint8_t kWhite = 2, kGreen = 4, kBlue = 8, kOrange = 32;

  Decompose() { Give(Sword(3001, kWorn)); }

  static Piece Sword(int slot, int damage) { return {.id = kGreenSword, .slot = slot, .base = {{9, damage}}}; }
  static void Switch(std::uint8_t switches) { Receive(ProtocolOut::CMD_ITEM_AUTO, switches); }
  static bool NothingBroken() { return !SentCommand(ProtocolIn::CMD_EQUIP_BREAK); }
  static testing::AssertionResult Broken(const std::vector<int>& slots) {
    return WasSent(ProtocolIn::CMD_EQUIP_BREAK, static_cast<std::int16_t>(slots.size()), slots);
  }
  // Rows follow the tiers from the lowest up: 0 is white, 1 green and 4 orange. Opening goes
  // through the notification, so a closed window is shown afresh.
  static Ref<EquipmentDecomposeItemView1> OpenGreenTier() {
    Notify(NotificationConstant::SHOW_EQUIPMENT_DECOMPOSE_VIEW);
    return View<EquipmentDecomposeView1>()->ItemViews.at(1);
  }
  // A tier without rewards gives an empty string, which lets a test append this to the count and
  // compare both at once.
  static std::string Yield(const EquipmentDecomposeItemView1& row) {
    std::string text;
    for (const auto& reward : row.GobjGridReward->AllBelow<EquipmentDecomposeRewardItemView1>()) {
      text += reward->TxtCantent->GetText() + " ";
    }
    return text;
  }
};

TEST_F(Decompose, ATierShowsItsYieldAndIsBrokenWhole) {
  // The sword and the hat make up the green count of 2. The white clothes belong to another row,
  // and the sword worn in 3001 is not counted.
  Give(Sword(4, kWorn));
  Give({kWhiteClothes, 5});
  Give({kGreenHat, 7});
  const auto green = OpenGreenTier();
  EXPECT_EQ(green->TxtNum->GetText(), "2");
  EXPECT_EQ(Yield(*green), Format("{0}x2 {1}x4 ", CUtils::GetItemName(kStone, true), CUtils::GetItemName(kOre, true)));
  // Three presses may produce a single request. The match below uses up one, so a surplus request
  // would show at the next NothingBroken.
  for (int hasty = 0; hasty < 3; ++hasty) Press(green->ImgBtnAllDecompose);  // before the answer
  EXPECT_TRUE(Broken({4, 7}));
  // Redrawing the page while the request is still open must not make the tier breakable again.
  Give({kStone, 8});  // loot, which draws the page anew
  Press(green->ImgBtnAllDecompose);
  EXPECT_TRUE(NothingBroken());

  // The removal empties the tier and the answer ends the request. A count of "0" followed by an
  // empty yield gives exactly "0", and pressing an empty tier sends nothing.
  Receive(msg::S2CItemRemove{.idx = {4, 7}});
  Receive(msg::S2CBreakEquipMsg{});
  EXPECT_EQ(green->TxtNum->GetText() + Yield(*green), "0");
  Press(green->ImgBtnAllDecompose);
  EXPECT_TRUE(NothingBroken());
  Notify(NotificationConstant::ELF_ClOSE_SECOND_VIEW);
  EXPECT_FALSE(View<EquipmentDecomposeView1>());
}

TEST_F(Decompose, AStrongerPieceAsksFirstAndOnlyWhatWasChosenIsBroken) {
  // All three are one point above the worn sword, so the press opens a message box instead of
  // sending a request.
  for (const int slot : {1, 2, 3}) Give(Sword(slot, kWorn + 1));
  const auto green = OpenGreenTier();
  Press(green->ImgBtnAllDecompose);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_TRUE(NothingBroken());

  Press(green->ImgBtnAllDecompose);
  // The bag changes while the question is open: slot 1 now holds a different sword, slot 2 is told
  // again unchanged, slot 3 becomes a ring, slot 4 is new, and a break answer arrives as well. The
  // confirmation covers what was chosen and is still the same, which leaves slot 2.
  Give(Sword(1, 999));
  Give(Sword(2, kWorn + 1));
  Give({kRedRing, 3});
  Give(Sword(4, 1));
  Receive(msg::S2CBreakEquipMsg{});
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(Broken({2}));
}

TEST_F(Decompose, WhatIsFineIsBrokenOnlyWhenAskedForAndForSomething) {
  // Without an award there is nothing to gain from this ring, so it stays out of the orange tier:
  // two rings are given below, yet the row counts 1 and slot 2 is not sent.
  EditRow<NewItemPo>(kHigherRing).resolveAward = "";
  GiveRole({.level = 90});
  Give({.id = kRedRing, .slot = 3006, .base = {{9, 999}}});
  Give({kOrangeRing, 1});
  Give({kHigherRing, 2});
  Switch(kOrange);
  OpenGreenTier();
  const auto orange = View<EquipmentDecomposeView1>()->ItemViews.at(4);
  EXPECT_EQ(orange->TxtNum->GetText(), "1");
  // The orange switch is on and a far stronger ring is worn, yet nothing leaves by itself; the
  // press below is what sends the request.
  EXPECT_TRUE(NothingBroken());
  Press(orange->ImgBtnAllDecompose);
  EXPECT_TRUE(Broken({1}));
}

TEST_F(Decompose, OnlyThePlayerTurnsASwitch) {
  // The state told by the server has to appear on the toggle without being echoed back as a
  // command, even when the page is closed and opened again.
  Switch(kGreen | kBlue);
  OpenGreenTier();
  Press(View<EquipmentDecomposeView1>()->BtnCloseClick);
  const auto green = OpenGreenTier();
  EXPECT_TRUE(green->ToggleAuto->IsOn());
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_AUTO));
  Press(green->ToggleAuto);
  // Turning green off sends the whole remaining byte, not the bit that changed: 12 without 4 is 8.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_AUTO, int{kBlue}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_AUTO) || green->ToggleAuto->check->IsLive());

  // In haste, before the answer.
  Press(View<EquipmentDecomposeView1>()->ItemViews.at(0)->ToggleAuto);
  // Both presses come before an answer, so the second must build on the first: 8 | 2 = 10, then 10
  // | 4 = 14. Starting again from the last confirmed state would lose white.
  Press(green->ToggleAuto);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_AUTO, int{kBlue | kWhite}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_AUTO, int{kBlue | kWhite | kGreen}));
  // One answer for each of the three requests. The last repeats 10 instead of granting 14, so the
  // green toggle has to fall back to off.
  for (const int answer : {+kBlue, kBlue | kWhite, kBlue | kWhite}) Switch(static_cast<std::uint8_t>(answer));
  EXPECT_FALSE(green->ToggleAuto->IsOn()) << "the server has refused it";
}

TEST_F(Decompose, WeakNewPiecesAreGatheredAndBroken) {
  Switch(kGreen);
  // Slot 1 is the one to be broken here. Slot 2 is stronger than the worn sword, slot 3 is white
  // while green alone is switched on, and slot 4 is a hat with no worn hat to compare it with.
  Receive(msg::S2CItemList{.item = {Sword(1, kWorn), Sword(2, kWorn + 1), Piece{kWhiteClothes, 3},
                                    Piece{.id = kGreenHat, .slot = 4, .base = {{10, 1}}}}});
  Run(0.1f);
  // This piece arrives during the wait. Nothing may have left after 0.25 s, and by 0.55 s slots 1
  // and 5 must go out together in one request.
  Give(Sword(5, 1));
  Run(0.15f);
  EXPECT_TRUE(NothingBroken());
  Run(0.3f);
  EXPECT_TRUE(Broken({1, 5}));
}

TEST_F(Decompose, APieceLikeTheOneJustBrokenIsBrokenToo) {
  Switch(kGreen);
  // The second sword equals the first in everything but its slot. What is remembered about the
  // first must not make the second look like a piece already dealt with.
  for (const int slot : {1, 2}) {
    Give(Sword(slot, 1));
    Run(0.4f);
    EXPECT_TRUE(Broken({slot}));
    TakeItem(slot);
  }
}

TEST_F(Decompose, WhatThePlayerHasBrokenIsNotBrokenAloneAsWell) {
  Switch(kGreen);
  const auto green = OpenGreenTier();
  Give(Sword(1, 1));
  // The press comes before the automatic wait has run out. The piece is then already asked for, so
  // the automatic pass must leave it alone.
  Press(green->ImgBtnAllDecompose);
  EXPECT_TRUE(Broken({1}));
  Run(0.5f);
  EXPECT_TRUE(NothingBroken());
  // A refusal ends the open request; the sword is still in the bag and is counted again.
  AnyAsked::Refused();
  EXPECT_EQ(green->TxtNum->GetText(), "1");
}

TEST_F(Decompose, WhatIsNoWeakNewPieceIsSpared) {
  Switch(kWhite | kGreen);
  // The cases share one bag and run in order, so some build on earlier ones: "sent again" needs
  // the sword that the full lists left in slot 1, and "fetched from the warehouse" takes out the
  // one put into 2001. Moving or removing a case can change what a later one tests.
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"a full list",
       [] {
         Receive(msg::S2CItemList{.item = {Sword(3001, kWorn), Sword(1, 1)}, .isClear = true});
       }},
      {"a full list in two messages",
       [] { Receive(msg::S2CItemList{.item = {Sword(3001, kWorn)}, .isClear = true}), Give(Sword(1, 1)); }},
      {"sent again", [] { Give(Sword(1, 1)); }},
      {"in the warehouse", [] { Give(Sword(2001, 1)); }},
      {"no equipment", [] { GiveItem(kStone); }},
      {"without a switch",
       [] {
         Give({kFinestLeggings, 9});
       }},
      {"with an unknown entry",
       [] {
         Give({.id = kGreenSword, .slot = 11, .entries = {{999, 5}}});
       }},
      {"exchanged",
       [] {
         // One message puts a red sword on and returns the old one to slot 6. The old sword is
         // weaker than what is now worn, but it was merely taken off, not gained.
         Receive(msg::S2CItemList{.item = {Piece{.id = kRedSword, .slot = 3001, .base = {{9, 99}}}, Sword(6, kWorn)}});
       }},
      {"exchanged, each slot told by itself",
       [] {
         // The same exchange in separate messages: 3001 gets a stronger sword before the old one
         // turns up in slot 12, so the old one must be recognised from what 3001 held before.
         for (const Piece& piece : {Sword(3001, kWorn), Sword(3001, kWorn + 1), Sword(12, kWorn)}) Give(piece);
       }},
      {"fetched from the warehouse", [] { TakeItem(2001), Give(Sword(13, 1)); }},
      {"fetched, and told before it has left", [] { Give(Sword(2002, 2)), Give(Sword(14, 2)), TakeItem(2002); }},
      {"replaced meanwhile",
       [] {
         // The weak sword is gone before the wait ends, so its slot number must not be used on the
         // ring that took its place.
         Give(Sword(7, 1)), Give({kRedRing, 7});
       }},
      {"taken off", [] { Give(Sword(8, 1)), TakeItem(3001); }},
      {"of the last role", [] {
         // A piece noted for the role that logs out must not be broken for the next role, although
         // the same piece lies in the same slot.
         Give({kWhiteClothes, 10}), LogOut(), SignIn(), GiveRole(), Give({kWhiteClothes, 10});
       }}};
  for (const auto& [why, happen] : cases) {
    happen();
    // Elsewhere 0.4 s is enough for an automatic request to leave, so silence after 0.5 s means
    // the piece was spared.
    Run(0.5f);
    EXPECT_TRUE(NothingBroken()) << why;
  }
}

TEST_F(Decompose, TheListBreaksWhatStaysSelected) {
  for (const Piece& piece : {Piece{kGreenHat, 1}, Sword(2, 1), {kOrangeRing, 3}, {kWhiteClothes, 4}, {kStone, 5}})
    Give(piece);
  FindMediator<EquipmentDecomposeMediator>()->showView();
  const auto view = View<EquipmentDecomposeView>();
  Press(view->btnDecompose);
  Press(view->btnDecompose);  // before the answer
  // The order of the slots is compared too. The orange ring is not selected at first and the stone
  // is no equipment, so 3 and 5 are missing.
  EXPECT_TRUE(Broken({4, 2, 1}));
  EXPECT_TRUE(NothingBroken());
  // The earnings wait for the server's answer; a request alone must not show them.
  EXPECT_FALSE(view->earnPanel->ActiveInScene());
  Receive(msg::S2CBreakEquipMsg{});
  EXPECT_EQ(view->scrollRectEarn->Count(), 2);
  Press(view->btnConfirm);

  // The quality toggle and the click on the first cell together leave just the hat in slot 1
  // selected.
  Press(view->togglesQuality.at(2));
  Press(view->scrollRectDecompose->Cells().at(0));
  Press(view->btnDecompose);
  EXPECT_TRUE(Broken({1}));
  Receive(msg::S2CBreakEquipMsg{});
  // A stronger sword takes over slot 2 while the earnings are shown, so the next attempt has to
  // ask first.
  Give(Sword(2, kWorn + 1));
  Press(view->btnCloseEarn);

  Press(view->btnDecompose);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_TRUE(NothingBroken());

  Press(view->togglesQuality.at(1));
  // The clothes move from slot 4 to slot 6 behind the list's back. The first press must not send
  // the old slot; it brings the list up to date, and the second press sends 6.
  TakeItem(4), Give({kWhiteClothes, 6});
  Press(view->btnDecompose);
  EXPECT_TRUE(NothingBroken()) << "it lies elsewhere";
  Press(view->btnDecompose);
  EXPECT_TRUE(Broken({6})) << "the list is new";
  Receive(msg::S2CBreakEquipMsg{});
  Press(view->btnCloseEarn);

  // Deselecting the last chosen piece swaps the button for the hint.
  Press(view->scrollRectDecompose->Cells().at(0));
  EXPECT_TRUE(view->txtTips->IsLive() && !view->btnDecompose->IsLive());
}

TEST_F(Decompose, TheListThatIsOpenedAgainOffersNothingThatIsBeingBroken) {
  Give(Sword(2, 1));
  const auto open = [] {
    FindMediator<EquipmentDecomposeMediator>()->showView();
    return View<EquipmentDecomposeView>();
  };
  // No answer and no removal arrive, so the sword is still in the bag when the list is opened a
  // second time. It must be left out because its request is open.
  Press(open()->btnDecompose);
  EXPECT_TRUE(Broken({2}));
  Press(View<EquipmentDecomposeView>()->btnClose);
  EXPECT_FALSE(open()->btnDecompose->IsLive());
}

}  // namespace G::equipment_test
