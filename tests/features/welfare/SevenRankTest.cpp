/*
 * Checks the ranking of the first days: which day is asked for, how places and rewards are shown
 * and when a reward can be claimed. The fixture sets the server's day and opens the panel before
 * each test, and GiveRanking then plays the server's answer for a chosen day. A reward belongs to
 * a day that is over, so the same answer shows a running race today and a claim after midnight.
 */
#include "engine/widgets/TextureImage.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/sevenrank/SevenRankMediator.h"
#include "features/welfare/sevenrank/SevenRankRewardMediator.h"
#include "net/ReconnectProxy.h"
#include "tests/features/welfare/TracksTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G::rewardstest {

class SevenRank : public TracksTest {
 protected:
  SevenRank() {
    // The day has to be set before the panel opens, since the panel chooses the day it asks for at
    // once: on day 2 it asks for day 1.
    Message::ExpAddMessage::ServerDays = 2;
    Notify(N::OPEN_SEVENRANK);
    panel = View<SevenRankPanel>();
    Run(1);
  }

  // The player is second, before any others.
  static void GiveRanking(int day, int ownState, int others = 0) {
    const auto place = [](std::int64_t id, const char* name, const char* value, int state) {
      return Bytes(id, name, Varint{41}, Varint{3}, value, Varint{state});
    };
    ByteArray rest;
    for (int i = 0; i < others; ++i) RequestWriter::Put(rest, place(10 + i, "丙", "70", 1));
    // The count must match the entries that follow: two fixed ones and the others. The state of
    // his own entry is 0 while the reward waits and 1 once it is taken.
    Receive(ProtocolOut::CMD_SEVEN_RANK_INFO, Varint{-1}, Varint{5}, Varint{6}, Varint{7}, Varint{day},
            static_cast<std::int16_t>(2 + others), place(9, "甲", "90", 1), place(TestRole::kId, "乙", "80", ownState),
            rest);
    Run(0.5f);
  }
  std::string Status() const {
    return panel->m_BtnReward->IsLive() ? "claim"
                                        : Shown(panel->m_TxtRewareState, panel->m_TxtRewareState->GetText().c_str());
  }

  Ref<SevenRankPanel> panel;
};

TEST_F(SevenRank, APastDayShowsItsPlacesAndPaysItsReward) {
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SEVEN_RANK_INFO, 1));
  GiveRanking(1, 0);
  const auto rows = RowsOf<SevenRankContentItem>(panel->m_ContentDl, [](const auto& row) {
    return row.m_TxtName->GetText() + row.m_TxtLv->GetText() + " " + row.m_TxtLvRank->GetText() +
           Shown(row.m_GoMine, " mine");
  });
  // The rows name the tier of a place, so second reads 2-10, while his own line below tells the
  // exact place.
  EXPECT_EQ(rows, (Lines{"甲41 1", "乙41 2-10 mine"}));
  EXPECT_EQ(panel->m_TxtPlayer1Name->GetText() + Shown(panel->m_RawBody, " model"), "甲");
  EXPECT_EQ(panel->m_TxtMineRank->GetText(), Localized(22500155, Localized(22500157, 2)));
  EXPECT_EQ(panel->m_TxtMineFightValue->GetText(), TextOf(22500763) + "80");
  EXPECT_EQ(Status(), "claim");
  Press(panel->m_BtnReward);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SEVEN_RANK_REWARD, 1));
  GiveRanking(1, 1);
  EXPECT_EQ(Status(), TextOf(22500778));

  Press(RowOf<SevenRankContentItem>(panel->m_ContentDl, 0)->m_BtnReward);
  const auto tiers = View<SevenRankRewardPanel>();
  EXPECT_EQ(RowsOf<SrRSubItem>(tiers->m_Dl, [](const auto& row) { return ItemsOf(row.m_ItemCells); }),
            (Lines{"101002x10 101001x11", "101002x3 101001x11"}));
}

TEST_F(SevenRank, OnlyAnotherDayBeginsAtItsTop) {
  GiveRanking(1, 0, 30);
  const auto list = panel->m_ContentDl->Node().Above<ScrollView>();
  // Thirty more rows make the list long enough to scroll; 0 is its bottom and 1 its top.
  list->SetVertical(0);
  GiveRanking(1, 0, 30);
  EXPECT_LT(list->Position().y, 0.1f);
  Press(RowOf<SevenRankMenuItem>(panel->m_MenuDl, 1));
  GiveRanking(2, 0, 30);
  Run(0.5f);
  EXPECT_GT(list->Position().y, 0.9f);
}

TEST_F(SevenRank, TodayRunsUntilMidnightAndLaterDaysAreLocked) {
  // The request made on opening would otherwise still be among those sent.
  ForgetSent();
  const auto choose = [&](int day) { Press(RowOf<SevenRankMenuItem>(panel->m_MenuDl, day - 1)); };
  choose(3);
  EXPECT_EQ(Tips(), Localized(22500415, 3));
  choose(2);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SEVEN_RANK_INFO, 2));
  GiveRanking(2, 0);
  // His reward is untaken here too, but today's race isn't over, so the panel shows a text in
  // place of the button.
  EXPECT_EQ(Status(), TextOf(21800768));
  ForgetSent();
  ReconnectProxy::Renew().Raise();  // others may have overtaken him meanwhile
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SEVEN_RANK_INFO, 2));

  Message::ExpAddMessage::ServerDays = 3;
  // No new ranking arrives: the change of day by itself must turn the ranking at hand into one
  // that pays.
  Notify(N::SERVER_DAY_UPDATE);
  Run(0.5f);
  EXPECT_EQ(panel->m_TxtTime->GetText() + Status(), TextOf(21800769) + "claim");
  choose(3);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SEVEN_RANK_INFO, 3));
}

}  // namespace G::rewardstest
