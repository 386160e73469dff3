/*
 * Drives the guild help window with simulated server messages and button presses, then reads back
 * its texts, the tips and the messages sent. The fixture gives the player a guild and opens the
 * window; each test then plays the server by hand, so the order of Receive and Press is the
 * scenario itself. Sent takes a message out as it reads it, so a second look for the same type can
 * prove that a request went out just once.
 */
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Toggle.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/help/GuildHelp.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Asked.h"
#include "net/ReconnectProxy.h"
#include "net/messages/SideDungeons.h"
#include "tests/OpenFeature.h"
#include "tests/features/guild/GuildTest.h"
#include "ui/Window.h"
#include "util/Span.h"

namespace G::guildtest {

class GuildHelping : public GuildTest {
 protected:
  GuildHelping() {
    GiveGuild();
    panel.Open({.path = GuildHelp::kTemplate});
    Notify(Said::SHOW_GUILD_HELP, View<GuildHelp>());
  }
  // The lambdas in the tests look a cell up anew at each use, so they follow a list that has been
  // filled again.
  template <class Item>
  static Ref<Item> Cell(const Ref<LoopList>& list, int i) {
    return list->Cells().at(i)->Get<Item>();
  }

  Window<GuildHelp> panel;
};

TEST_F(GuildHelping, FragmentsAreGivenToOthersUpToTheAllowance) {
  const auto request = [&](int i) { return Cell<GuildHelpRequestItem>(panel->helpList, i); };
  EXPECT_TRUE(Sent<msg::C2SGetGuildHelpList>());
  // The window shows what is left, not what was given: donorNum 4 out of 5 leaves 1/5. The request
  // under 云中鹤 is the player's own.
  Receive(msg::S2CGetGuildHelpList{.helpInfoMsg = {{71, 1, 126101, true, 3, "甲"},
                                                   {72, 2, 126202, false, 1, "云中鹤"},
                                                   {73, 9, 126101, false, 3, "乙"}},
                                   .donorNum = 4});
  EXPECT_EQ(
      Line(panel->giveNum, request(0)->playName, request(0)->itemName, request(0)->has, request(0)->awardNums.at(1)),
      "今日可赠予：1/5 甲 听涛石室<color=#209405>（已钻研）</color> 拥有：3 1000");
  Press(request(1)->btnGive);
  EXPECT_EQ(Tips(), TextOf(22000003));
  Press(request(0)->btnGive);
  EXPECT_EQ(Sent<msg::C2SDonorFrag>()->id, 71);
  AnyAsked::NoAnswer();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SGetGuildHelpList>()) << "somebody else may have been faster";
  Receive(msg::S2CDonorFrag{71, 5});
  // 甲 and 乙 both want fragment 126101, of which the player held 3, so the gift to 甲 must also
  // lower the figure in 乙's row to 2.
  EXPECT_EQ(Line(panel->giveNum, request(1)->playName, request(1)->has), "今日可赠予：0/5 乙 拥有：2");
  Press(request(1)->btnGive);
  EXPECT_EQ(Tips(), TextOf(21100007));
  EXPECT_FALSE(Sent<msg::C2SDonorFrag>());
}

TEST_F(GuildHelping, AFragmentOfTheChosenRoomIsAskedForOnce) {
  const auto refusal = [&] {
    Press(panel->btnSend);
    return Tips();
  };
  // The first room is chosen without a touch, so its fragments are asked for as soon as the rooms
  // arrive.
  Receive(msg::S2CGetStoneRoomListMsg{.stoneInfo = {{1, true, 3}, {2, false, 0}}, .helpReqNum = 1});
  EXPECT_EQ(Sent<msg::C2SGetStoneFragListMsg>()->stoneId, 1);
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SGetStoneFragListMsg>()) << "the answer went down with the line";
  EXPECT_EQ(Cell<GuildHelpStoneRoomItem>(panel->stoneRoomList, 0)->num->GetText(), "3/4");
  Receive(msg::S2CGetStoneFragListMsg{.stoneId = 1});
  Press(panel->chips.at(3));
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SGetStoneFragListMsg>());

  Press(Cell<GuildHelpStoneRoomItem>(panel->stoneRoomList, 1));
  EXPECT_EQ(refusal(), TextOf(19910137)) << "what is chosen is of the other room";
  // Only one fragment is listed: 126205 lands on the chip at index 4 with 6 pieces, while the chip
  // at index 3 has no entry and shows 0.
  Receive(msg::S2CGetStoneFragListMsg{.stoneId = 2, .fragInfo = {{126205, 6, false}}});
  EXPECT_EQ(panel->chipGrid->constraintCount, 3);
  EXPECT_TRUE(panel->verticalLines.at(4)->Active() && !panel->verticalLines.at(1)->Active());
  EXPECT_EQ(Line(panel->chips.at(3)->num, panel->chips.at(4)->num), "0 6");
  EXPECT_EQ(refusal(), TextOf(19910137)) << "the choice in the other room is gone";

  Press(panel->chips.at(4));
  Press(panel->btnSend);
  const auto asked = Sent<msg::C2SReqStoneFrag>();
  EXPECT_EQ(Format("{0} {1}", asked->stoneId, asked->fragId), "2 126205");
  ForgetSent();
  // The last value counts the requests made, so 2 leaves 0/2. The fragment just asked for gives
  // tip 21100010 and another chip gives 21100011, so a repeated fragment is noticed before the
  // used allowance.
  Receive(msg::S2CReqStoneFrag{2, 126205, 2});
  EXPECT_TRUE(Sent<msg::C2SGetGuildHelpList>());
  EXPECT_EQ(panel->requestNum->GetText(), "今日可求助：0/2");
  EXPECT_EQ(refusal(), TextOf(21100010));
  Press(panel->chips.at(0));
  EXPECT_EQ(refusal(), TextOf(21100011));

  // While the player's own request is still listed, the number of pieces held cannot have changed
  // through it. Its absence from the next list is the sign to fetch the fragments again.
  Receive(msg::S2CGetGuildHelpList{.helpInfoMsg = {{71, 2, 126205, true, 0, "云中鹤"}}});
  EXPECT_FALSE(Sent<msg::C2SGetStoneFragListMsg>());
  Receive(msg::S2CGetGuildHelpList{});
  EXPECT_TRUE(Sent<msg::C2SGetStoneFragListMsg>()) << "somebody has given it";
  Receive(msg::S2CGetStoneFragListMsg{.stoneId = 2, .fragInfo = {{126205, 7, false}}});
  EXPECT_EQ(panel->chips.at(4)->num->GetText(), "7");
  EXPECT_TRUE(panel->chips.at(0)->toggle->IsOn()) << "the choice stays";
}

TEST_F(GuildHelping, ARequestCountsThoughItsAnswerWasLost) {
  Receive(msg::S2CGetStoneRoomListMsg{.stoneInfo = {{1, true, 3}, {2, false, 0}}});
  Press(Cell<GuildHelpStoneRoomItem>(panel->stoneRoomList, 1));
  Receive(msg::S2CGetStoneFragListMsg{.stoneId = 2});
  Press(panel->chips.at(3));
  Press(panel->btnSend);
  // The answer to the request does not come, so after the reconnect the window can learn that it
  // counted only from helpReqNum in the list of rooms.
  AnyAsked::NoAnswer();
  Settle();
  ForgetSent();
  ReconnectProxy::Renew().Raise();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SGetStoneRoomListMsg>());
  Receive(msg::S2CGetStoneRoomListMsg{.stoneInfo = {{1, true, 3}, {2, false, 0}}, .helpReqNum = 1});
  EXPECT_EQ(panel->requestNum->GetText(), "今日可求助：1/2");
  EXPECT_EQ(Sent<msg::C2SGetStoneFragListMsg>()->stoneId, 2);
  EXPECT_FALSE(Sent<msg::C2SGetStoneFragListMsg>()) << "the chosen room stays";
  Receive(msg::S2CGetStoneFragListMsg{.stoneId = 2});
  Press(panel->btnSend);
  EXPECT_TRUE(Sent<msg::C2SReqStoneFrag>()) << "and so does the chosen fragment";
  Press(panel->btnCloseRequest);
  Receive(msg::S2CGetStoneRoomListMsg{.stoneInfo = {{1, true, 3}}});
  EXPECT_FALSE(panel->requestPanel->Active()) << "the answer to a second touch";
}

TEST_F(GuildHelping, TheRequestsAreAskedForAnewAndBeginAtTheFirst) {
  const msg::S2CGetGuildHelpList many{.helpInfoMsg =
                                          std::vector<msg::GuildHelpInfoMsg>(20, {71, 1, 126101, true, 3, "甲"})};
  Receive(many);
  panel->helpList->SetHorizontal(0.5f);
  ForgetSent();
  ReconnectProxy::Renew().Raise();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SGetGuildHelpList>());
  // The same entries come again, so it is the arrival of a list, not a change in it, that puts the
  // position back to the start.
  Receive(many);
  EXPECT_EQ(panel->helpList->Position().x, 0);
}

TEST_F(GuildHelping, PastGiftsAreGroupedByDay) {
  constexpr int kNoon = kNow / 1000;
  const auto day = [&](int i) { return Cell<GuildHelpRecordItem>(panel->recordList, i); };
  Press(panel->btnRecord);
  EXPECT_TRUE(Sent<msg::C2SGetDonorRecord>());
  // The third gift is a minute after the first and shares its row; the second lies a day earlier
  // and gets its own. The newer day comes first.
  Receive(msg::S2CGetDonorRecord{{{kNoon, "甲", "乙", 1, 126101},
                                  {kNoon - span::kDay, "丙", "乙", 1, 126101},
                                  {kNoon + 60, "甲", "云中鹤", 2, 126201}}});
  EXPECT_EQ(Line(day(0)->timeDate, day(1)->timeDate), "\t2024/5/15 \t2024/5/14");
  EXPECT_EQ(day(0)->Node().Rect()->Height(), 120);
  // Only the gift to the player is kept, so the earlier day has nothing left to show and drops
  // out.
  Press(panel->justMe);
  EXPECT_EQ(panel->recordList->Count(), 1);
  EXPECT_EQ(day(0)->Node().AllBelow<Text>().back()->GetText(),
            "<color=#B6752f>甲</color>送给<color=#B6752f>你</color> <color=#209405>问剑残片</color>");

  // Twenty gifts on one day still make one row. They are to the player, so they pass the filter
  // pressed above.
  Receive(msg::S2CGetDonorRecord{std::vector<msg::DonorRecordMsg>(20, {kNoon, "甲", "云中鹤", 1, 126101})});
  EXPECT_TRUE(engine::Ui::Drag(RefTo(&panel->recordList->Node()), {0, 200}));
  EXPECT_LT(panel->recordList->Position().y, 0.9f) << "a long day scrolls";
}

TEST_F(GuildHelping, OnlyWhoHasOpenedAStoneRoomMayAsk) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_STUDY_SHISHI);
  // The feature is open in both rounds, so the outcome depends on the state of the room alone.
  for (const bool opened : {false, true}) {
    Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, opened, false}}});
    Press(panel->btnRequest);
    EXPECT_EQ(bool(Sent<msg::C2SGetStoneRoomListMsg>()), opened);
    EXPECT_EQ(Tips().empty(), opened);
  }
}

}  // namespace G::guildtest
