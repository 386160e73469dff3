/*
 * Follows a parkour run through its proxy: the start request, the way to the next NPC, the reward
 * and the finish window. Report writes the server's whole info command, and what the proxy answers
 * afterwards, such as the NPC, the reward flag and the history, is derived from the last one
 * received. The tests therefore send a fresh report to move the run forward.
 */
#include "config/records/NewMonsterPo.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/ParkourProxy.h"
#include "features/games/parkour/ParkourFinishMediator.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"

class ParkourRun : public GameTest {
 protected:
  static G::ParkourProxy& Parkour() { return *G::Facade::Proxy<G::ParkourProxy>(); }
  // Both courses stand at the same NPC; only the normal one has a record.
  static void Report(int run, int next, const char* reward = "") {
    using G::Varint;
    // The 500 and 620 are where the finish window's time comes from: 620 - 500 = 120 seconds,
    // shown as 02:00. A best time of 75 becomes 01:15 in the history, and an empty holder with 0
    // reads as no record.
    const auto course = [next](int type, const char* holder, int best) {
      return Bytes(Varint{type}, Varint{500}, Varint{620}, Varint{next}, Varint{1}, holder, Varint{best});
    };
    Receive(G::ProtocolOut::CMD_PARKOUR_INFO, std::int16_t{2}, course(1, "乙", 75), course(2, "", 0), Varint{run},
            Varint{4}, reward);
  }
};

TEST_F(ParkourRun, NamesTheNextNpcOfItsCourse) {
  // Run, next index and expected NPC. The index counts from 0 within the course. An index past the
  // end, a negative one or run 0 must give no NPC, which the check turns into 0.
  const std::array<int, 3> kCases[] = {{1, 0, 201001319}, {2, 1, 201003219}, {2, 2, 201001318},
                                       {1, 3, 0},         {1, -1, 0},        {0, 0, 0}};
  for (const auto& [run, next, npc] : kCases) {
    Report(run, next);
    const auto found = Parkour().GetParkourNpcInfo();
    EXPECT_EQ(found ? found->id : 0, npc) << run << " " << next;
  }
}

TEST_F(ParkourRun, GoesFromTheStartToItsRewardAndRecords) {
  Parkour().RequestParkourNext(7);
  Parkour().RequestParkourStart(2);
  Heard started(G::NotificationConstant::PARKOUR_MOVE_TO_NPC), changed(G::NotificationConstant::PARKOUR_REFRESH_INFO);
  // Of the two results, one refuses and one accepts, so the move to the NPC is announced once.
  for (const std::uint8_t result : {0, 1}) Receive(G::ProtocolOut::CMD_PARKOUR_START, result);
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_PARKOUR_START, 2));
  EXPECT_EQ(started.Times(), 1);
  const std::string none = TextOf(22500067);
  EXPECT_EQ(Parkour().GetHistory(), none);

  // Two reports, but a single refresh: the one without a run and the one with it don't both
  // announce a change.
  Report(0, 0);
  Report(2, 1);
  EXPECT_EQ(changed.Times(), 1);
  EXPECT_EQ(started.Times(), 0);
  Heard talkEnds(G::NotificationConstant::CLOSE_NPCDIALOGPANEL);
  Notify(G::NotificationConstant::PARKOUR_MOVE_TO_NPC);
  EXPECT_TRUE(Until([&] { return talkEnds.Times() > 0; })) << "or he would not be heard";
  EXPECT_FALSE(Parkour().isParkourReward);
  Parkour().RequestParkourNext(8);
  // The reward text is what raises the reward flag; the earlier report on the same run had none.
  Report(2, 4, "100002|5");
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_PARKOUR_NEXT, 2, 8));
  EXPECT_TRUE(Parkour().isParkourReward);
  EXPECT_EQ(Parkour().GetHistory(),
            G::Format(TextOf(22500065), "乙", "01:15") + "\n" + G::Format(TextOf(22500066), none, none));
}

TEST_F(ParkourRun, ItsEndTellsTimeRankAndReward) {
  // Rewards are id|number pairs divided by commas. The entry whose id isn't a number is left out,
  // so one award is shown.
  Report(2, 4, "100002|5,unknown|1");
  Notify(G::NotificationConstant::PARKOUR_FINISH_VIEW_OPEN);
  const auto view = View<G::ParkourFinishView>();
  EXPECT_EQ(view->time->GetText() + " " + view->rank->GetText(), "02:00 4");
  EXPECT_EQ(view->awards->ChildCount(), 1);
  Press(view->btnOk);
  EXPECT_TRUE(Until([&] { return !view; }));
}
