/*
 * Plays the server's messages about medicines and treasure boxes to their proxies, and checks what
 * these keep, announce and send back. The medicines are driven in three ways, by messages, by
 * notifications and through their window, which lead to the same requests. The state belongs to
 * one login, and the threshold for automatic use to one role.
 */
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/MedicamentProxy.h"
#include "features/items/OwnNotes.h"
#include "features/items/TreasureBoxProxy.h"
#include "features/items/medicines/MedicineMediator.h"
#include "net/wire/ProtocolIn.h"
#include "tests/features/items/ItemTest.h"
#include "ui/Widgets.h"

namespace G::itemtest {

class Medicines : public ItemTest {};

TEST_F(Medicines, FollowTheServerUntilALogout) {
  const auto medicines = MedicamentProxy::Instance();
  Sequel heard{N::ROLE_MEDIC_CMD_DRUG_OPNE, N::ROLE_MEDIC_CMD_DRUG_EQUIP, N::ROLE_MEDIC_CMD_DRUG_HPPOOL};
  // The three slots come first, then the pool, then a 16-bit count of pairs. The potion appears in
  // two pairs, 4 and 5, which are added up to 9.
  Receive(ProtocolOut::CMD_DRUG_OPNE, Varint{0}, Varint{kPotion}, Varint{0}, Varint{700}, std::int16_t{2},
          Varint{kPotion}, Varint{4}, Varint{kPotion}, Varint{5});
  EXPECT_EQ(medicines->mHP, 700);
  EXPECT_EQ(medicines->Dic_Drug_Num.at(kPotion), 9);
  // Slots run from 1 to 3, so 0 and 4 are ignored and only one change is announced.
  for (const int slot : {3, 0, 4}) Receive(ProtocolOut::CMD_DRUG_EQUIP, Varint{slot}, Varint{kPill});
  Receive(ProtocolOut::CMD_DRUG_HPPOOL, Varint{650});
  EXPECT_EQ(heard.Take(),
            "ROLE_MEDIC_CMD_DRUG_OPNE ROLE_MEDIC_CMD_DRUG_EQUIP(3 101002) ROLE_MEDIC_CMD_DRUG_HPPOOL(650)");
  EXPECT_EQ(medicines->List_Drug_Equipped, (std::vector{0, kPotion, kPill}));
  EXPECT_TRUE(medicines->medicineEquiped());
  GiveItem(kPill);
  EXPECT_TRUE(medicines->isOnlyOneHPPoint());
  GiveItem(kPotion);
  EXPECT_FALSE(medicines->isOnlyOneHPPoint());

  LogOut();
  SignIn();
  // After a new login, a change to a slot is not taken before the opening message has brought the
  // slots.
  Receive(ProtocolOut::CMD_DRUG_EQUIP, Varint{1}, Varint{kPill});
  EXPECT_FALSE(medicines->medicineEquiped());
  EXPECT_EQ(medicines->mHP, 0);
}

TEST_F(Medicines, ArePutIntoSlotsAndPoolInTheirWindow) {
  GiveItem(kPotion, 5, 4);
  GiveItem(kPill, 1, 5);
  Notify(N::ROLE_MEDIC_SHOW);
  const auto window = View<MedicineView>();
  const auto row = [&](int i) { return window->list->Child(i)->Get<MedicineRow>(); };
  Press(row(0)->btnAct);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRUG_EQUIP, kPotion, 1));
  // Once the server reports the potion in a slot, the same button sends 2 instead of 1, the number
  // that ROLE_MEDIC_UNWIELD sends too.
  Receive(ProtocolOut::CMD_DRUG_OPNE, Varint{kPotion}, Varint{0}, Varint{0}, Varint{1700}, std::int16_t{0});
  EXPECT_EQ(window->txtPool->GetText(), "1,700");
  Press(row(0)->btnAct);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRUG_EQUIP, kPotion, 2));
  Press(row(1)->btnAct);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 5, 1, std::int64_t{kPill}));

  // Moving the slider stores the rate as well as changing the text: 0.35 reads as 35%.
  window->slider->SetValue(0.35f);
  EXPECT_EQ(MedicamentProxy::getAutoRecoverRate(), 0.35f);
  EXPECT_EQ(window->txtRate->GetText(), "气血低于35%时自动服药");
}

TEST_F(Medicines, AreAskedForWieldedAndUsed) {
  Notify(N::ROLE_MEDIC_SHOW);
  // A body that is not a number must be passed over without disturbing the requests that follow.
  Notify(N::ROLE_MEDIC_WIELD, "no number");
  Notify(N::ROLE_MEDIC_WIELD, kPotion);
  Notify(N::ROLE_MEDIC_UNWIELD, kPill);
  GiveItem(kPotion, 5, 4);
  // Slot 3 is empty; only slot 4 leads to a request, with the slot, a count of 1 and the item's
  // id.
  for (const int slot : {3, 4}) Notify(N::ROLE_MEDIC_USE, slot);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRUG_OPNE));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRUG_EQUIP, kPotion, 1));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRUG_EQUIP, kPill, 2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 4, 1, std::int64_t{kPotion}));
}

TEST_F(Medicines, EachRoleHasItsOwnThreshold) {
  MedicamentProxy::setAutoRecoverRate(0.25f);
  EXPECT_EQ(MedicamentProxy::getAutoRecoverRate(), 0.25f);
  // Another role does not inherit the 0.25 and starts from 0.6.
  GiveRole({.id = 8});
  EXPECT_EQ(MedicamentProxy::getAutoRecoverRate(), 0.6f);
}

class TreasureBoxes : public GameTest {};

TEST_F(TreasureBoxes, AreShownUntilTheyAreFinished) {
  const auto boxes = TreasureBoxProxy::Instance();
  const auto box = [](int id, int count, int state) { return Bytes(Varint{id}, Varint{count}, Varint{state}); };
  // Box 7 comes twice, and its entry with state 1 hides it although the other one has state 0.
  Receive(ProtocolOut::CMD_TREASUREBOX_LIST, Varint{3}, box(7, 0, 1), box(7, 2, 0), box(8, 3, 0));
  EXPECT_FALSE(boxes->checkBoxShow(7));
  EXPECT_TRUE(boxes->checkBoxShow(8));
  // Each list replaces the one before, so after an empty one box 7 is no longer known as finished
  // and is shown.
  Receive(ProtocolOut::CMD_TREASUREBOX_LIST, Varint{0});
  EXPECT_TRUE(boxes->checkBoxShow(7));
}

}  // namespace G::itemtest
