#include "net/messages/Chat.h"
#include "tests/standin/SecondPlayer.h"
#include "util/Lists.h"

namespace G::roadtest {

// A server that has ended answers none.
TEST_F(Players, OrdersForARoleDoNothingBeforeOnePlays) {
  const auto guest = Connect();
  guest->Hear();
  for (const char* order : {"beast", "errand", "expire", "fall", "give", "pay", "promote", "quiz", "retell", "rise",
                            "rout", "spoils", "toil"}) {
    EXPECT_NO_THROW(standIn.Order(order)) << order;
  }
}

TEST_F(Players, NoBeastComesBeforeOneIsChosen) {
  const auto player = Join("燕十三", false);
  EXPECT_NO_THROW(standIn.Order("beast"));
}

TEST_F(Players, AFullBagKeepsOnlyTheLettersWithItemsWaiting) {
  constexpr int kCells = 100;
  const auto player = Join("燕十三", false);  // whose first letter brings potions
  player->Send(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT);
  standIn.Set("item", "104002");  // each takes a cell
  for (int i = 0; i < kCells; ++i) standIn.Order("give");
  player->Hear();
  player->Send(msg::C2SFetchMail());
  const auto heard = player->Hear();
  const auto taken = FirstWhere(heard, [](const GamePacket& one) { return one.id == msg::S2CFetchMail::MessageType; });
  const auto& letters = taken.data.As<msg::S2CFetchMail>()->fetchMail;
  ASSERT_EQ(letters.size(), 1u) << "the thanks for the survey";
  EXPECT_EQ(letters.front().idx, 2);
}

// On a slow line the last one may have been used since, and something else have come.
TEST_F(Players, UseOnlyWhatTheyName) {
  constexpr int kSlot = 1, kPotion = 101001, kOther = 101002;
  const auto player = Join("燕十三", false);
  const auto uses = [&](int item) {
    player->Send(ProtocolIn::CMD_ITEM_USE, kSlot, 1, std::int64_t{item});
    return player->Hears(ProtocolOut::CMD_ITEM_USE);
  };
  EXPECT_FALSE(uses(kOther));
  EXPECT_TRUE(uses(kPotion));
}

// The first meridian costs one pill, the second two.
TEST_F(Players, OpenMeridiansByThePillsInTheirBag) {
  constexpr int kSlot = 2, kPill = 120001;
  const auto player = Join("燕十三", false);
  standIn.Set("item", std::to_string(kPill));
  const auto opens = [&] {
    standIn.Order("give");
    player->Send(ProtocolIn::CMD_ITEM_USE, kSlot, 1, std::int64_t{kPill});
    return player->Hears(ProtocolOut::CMD_ITEM_USE);
  };
  EXPECT_TRUE(opens());
  EXPECT_FALSE(opens());
  EXPECT_TRUE(opens());
}

}  // namespace G::roadtest
