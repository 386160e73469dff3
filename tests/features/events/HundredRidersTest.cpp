/*
 * Tests a battle between two camps, from the bytes of its commands to the notifications and the
 * board on screen. The first tests pack a command by hand and compare the body that the proxy
 * announces, mostly with a different number per field so that swapped fields show. The last one
 * plays a battle through on the board, where reports replace each other and some stay readable for
 * a few seconds. The order and timing of its commands therefore matter.
 */
#include "features/events/ActivityHundredProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/camp/HundredRidersViews.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "tests/hud/main/Overheard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G {

namespace N = NotificationConstant;

class HundredRiders : public GameTest {
 protected:
  // Packs the numbers as varints in the given order; the order has to match the one in which the
  // command is read.
  static ByteArray Numbers(auto... numbers) { return Bytes(Varint{numbers}...); }
  // The one body that the command brings.
  template <class VO>
  static VO Told(std::string_view notification, int command, const auto&... args) {
    // Has to listen before the command arrives. The body is returned by value, so it outlives the
    // listener.
    Heard heard(notification);
    Receive(command, args...);
    return *heard.Take<Ptr<VO>>().at(0);
  }
  static std::string Riders(const std::vector<ActivityHundredRankVO>& riders) {
    std::string all;
    // A value that the command doesn't carry reads as 0: the score in a match, the clan in a
    // ranking.
    for (const auto& [name, score, clan] : riders) all += Format("[{0} {1} {2}]", name, score, clan);
    return all;
  }
};

TEST_F(HundredRiders, TheCampsStandingIsToldWhileTimeIsLeft) {
  const auto info = Told<ActivityHundredCampInfoVO>(N::SHOW_ACTIVITY_HUNDRED_CAMPINFO, ProtocolOut::CMD_BAIQI_CAMP_INFO,
                                                    Numbers(2, 90, 30, 40, 5, 6));
  EXPECT_EQ((std::array{info.camp, info.leftTime, info.shadowScore, info.windyScore, info.wave, info.allWave}),
            (std::array{2, 90, 30, 40, 5, 6}));

  Heard shown(N::SHOW_ACTIVITY_HUNDRED_CAMPINFO);
  Receive(ProtocolOut::CMD_BAIQI_RAID_CAMP, Numbers(1));
  // With no time left the standing isn't announced, yet the waves 7 and 8 are kept. The camp stays
  // 1, as told by the command before, although this one names 2.
  Receive(ProtocolOut::CMD_BAIQI_CAMP_INFO, Numbers(2, 0, 30, 40, 7, 8));
  EXPECT_EQ(shown.Times(), 0);
  EXPECT_EQ(View<MessageBoxView>()->txtDetailMsg->GetText(), TextOf(21800296));
  const auto battle = ActivityHundredProxy::Instance();
  EXPECT_EQ((std::array{battle->camp, battle->wave, battle->allWave}), (std::array{1, 7, 8}));
}

TEST_F(HundredRiders, ARaidIsMatchedAndFightsItsWaves) {
  // A list starts with its length, and a clan comes before its name: two riders of clans 3 and 4,
  // then one of clan 5, then the two raid ids.
  const auto match =
      Told<ActivityHundredRaidMatchVO>(N::SHOW_ACTIVITY_HUNDRED_RAIDMATCH, ProtocolOut::CMD_BAIQI_RAID_MATCH,
                                       Numbers(2, 3), "甲", Numbers(4), "乙", Numbers(1, 5), "丙", Numbers(61, 62));
  EXPECT_EQ(Format("{0} {1} {2} {3}", Riders(match.shawodMatchList), Riders(match.windyMatchList), match.shadowRaidId,
                   match.windyRaidId),
            "[甲 0 3][乙 0 4] [丙 0 5] 61 62");

  const auto left = Told<ActivityHundredRaidMonsterInfoVO>(
      N::SHOW_ACTIVITY_HUNDRED_MONSTERINFO, ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, Numbers(1, 2, 3, 4, 5, 6, 7));
  EXPECT_EQ((std::array{left.leftTime, left.myWave, left.opppositeWave, left.myMonsterNum, left.myAllMonsterNum,
                        left.oppositeMonsterNum, left.oppositeAllMonsterNumve}),
            (std::array{1, 2, 3, 4, 5, 6, 7}));

  // The award stands between the seventh number and the last, so a misread text would also spoil
  // the finish.
  const auto wave = Told<ActivityHundredWaveInfoVO>(N::SHOW_ACTIVITY_HUNDRED_WAVEINFO, ProtocolOut::CMD_BAIQI_WAVE_INFO,
                                                    Numbers(1, 2, 3, 4, 5, 6, 7), "101001|2", Numbers(8));
  EXPECT_EQ((std::array{wave.success, wave.myWave, wave.myTime, wave.oppositeWave, wave.oppositeTime, wave.allWave,
                        wave.score, wave.finish}),
            (std::array{1, 2, 3, 4, 5, 6, 7, 8}));
  EXPECT_EQ(wave.award, "101001|2");
}

TEST_F(HundredRiders, WithoutARaidThePlayerIsToldAndLeavingHidesTheCamp) {
  Heard hidden(N::HIDE_ACTIVITY_HUNDRED_JOINCAMP);
  // A raid that isn't there opens a message box and also hides the camp.
  Receive(ProtocolOut::CMD_BAIQI_RAID_EMPTY);
  EXPECT_TRUE(View<MessageBoxView>());
  EXPECT_EQ(hidden.Times(), 1);
  Receive(ProtocolOut::CMD_BAIQI_LEAVE_CAMP);
  EXPECT_EQ(hidden.Times(), 1);
}

TEST_F(HundredRiders, TheLastNumberOfARankingSaysWhetherItIsTheResult) {
  // A score of 300 with one rider, a score of 200 with none, then the player's own 45 and the
  // award. The kind is left open, as the tests add it at the end.
  const auto ranking = Bytes(Numbers(300, 1), "甲", Numbers(90, 200, 0, 45), "101002|1");
  const auto info = Told<ActivityHundredRankInfoVO>(N::SHOW_ACTIVITY_HUNDRED_RANKINFO, ProtocolOut::CMD_BAIQI_RANK_INFO,
                                                    ranking, Numbers(0));
  EXPECT_EQ(Format("{0}{1} {2}{3} {4} {5}", info.shdowScore, Riders(info.shadowScoreRankList), info.windyScore,
                   Riders(info.windyScoreRankList), info.myScore, info.award),
            "300[甲 90 0] 200 45 101002|1");

  Overheard heard(
      {N::SHOW_ACTIVITY_HUNDRED_RANKINFO, N::SHOW_ACTIVITY_HUNDRED_RESULTINFO, N::HIDE_ACTIVITY_HUNDRED_RESULTINFO});
  // Kind 2 takes the result back and kind 1 shows it. Neither sends the plain ranking, which
  // belongs to kind 0.
  for (int kind : {2, 1}) Receive(ProtocolOut::CMD_BAIQI_RANK_INFO, ranking, Numbers(kind));
  EXPECT_EQ(heard.Take(), "HIDE_ACTIVITY_HUNDRED_RESULTINFO SHOW_ACTIVITY_HUNDRED_RESULTINFO");
}

TEST_F(HundredRiders, TheBoardShowsTheLastReportUntilItIsTakenBack) {
  // Joins the texts of the active blocks with blanks and adds the time if it is shown. Without a
  // time the string ends in a blank.
  const auto shown = [] {
    std::string all;
    const auto board = View<HundredRidersBoard>();
    for (const auto& [node, values] : board->blocks) {
      if (!node->Active()) continue;
      for (const auto& value : values) all += value->GetText() + " ";
    }
    return all + (board->time->IsLive() ? board->time->GetText() : "");
  };
  Receive(ProtocolOut::CMD_BAIQI_CAMP_INFO, Numbers(2, 90, 30, 40, 5, 6));
  EXPECT_EQ(shown(), "风营 30 40 5/6 01:30");
  // 87.5 seconds are left, shown rounded up as 01:28.
  Run(2.5f);
  EXPECT_TRUE(shown().ends_with("01:28"));
  Receive(ProtocolOut::CMD_BAIQI_RAID_CAMP, Numbers(1));
  Press(View<HundredRidersBoard>()->btnRank);
  // The request carries the camp just told, 1, not the 2 of the report before.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_BAIQI_RANK_INFO, 1));
  // No time is left in this report, so the board shows none, just the waves and monsters of both
  // sides.
  Receive(ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, Numbers(0, 2, 3, 4, 5, 6, 7));
  Notify(N::HIDE_ACTIVITY_HUNDRED_JOINCAMP);
  EXPECT_EQ(shown(), "第2波 4/5 第3波 6/7 ");
  // The wave's result comes with a score of 70, and the next wave's report follows at once. The
  // result stays up for a while, but the clock already runs from 80: 01:19 after one second, 01:14
  // after six.
  Receive(ProtocolOut::CMD_BAIQI_WAVE_INFO, Numbers(1, 2, 63, 3, 64, 6, 70), "", Numbers(0));
  Receive(ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, Numbers(80, 3, 4, 1, 5, 6, 7));
  Run(1);
  EXPECT_TRUE(shown().ends_with("70 01:19")) << "the result can be read";
  Run(5);
  EXPECT_EQ(shown(), "第3波 1/5 第4波 6/7 01:14");
  Receive(ProtocolOut::CMD_BAIQI_RAID_MATCH, Numbers(1, 3), "甲", Numbers(1, 5), "丙", Numbers(61, 62));
  Receive(ProtocolOut::CMD_BAIQI_RAID_CAMP, Numbers(1));
  // The names of the match hold back this first wave in the same way, until the six seconds below
  // have passed.
  Receive(ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, Numbers(60, 1, 1, 5, 5, 7, 7));
  EXPECT_EQ(shown(), "甲 丙 01:00") << "and so can the names";
  Run(6);
  EXPECT_TRUE(shown().starts_with("第1波 5/5"));
  ActivityHundredProxy::Instance()->camp = 0;  // told at the entry alone
  // Receives a final ranking with the player on the first side, leading by 300 to 200, and joins
  // the verdicts of both sides. With the camp set to 0, the player's side has to be found without
  // it, and the role's own name is in the list.
  const auto outcome = [](const ByteArray& foes) {
    Receive(ProtocolOut::CMD_BAIQI_RANK_INFO, Numbers(300, 1), MyRole().name(), Numbers(90, 200), foes, Numbers(45),
            "101002|1", Numbers(1));
    const auto ranking = View<HundredRidersRanking>();
    return ranking->shadow.outcome->GetText() + ranking->windy.outcome->GetText();
  };
  EXPECT_EQ(outcome(Bytes(Numbers(1), "乙", Numbers(200))), "我方得胜");
  EXPECT_EQ(outcome(Numbers(0)), "") << "the others have left";
  const auto ranking = View<HundredRidersRanking>();
  // The single row is the player's; the rival from the ranking before must not be left behind.
  EXPECT_EQ(ranking->shadow.riders->ChildCount() + ranking->windy.riders->ChildCount(), 1);
  EXPECT_TRUE(ranking->result->Active() && !ranking->standing->Active());
  Receive(ProtocolOut::CMD_BAIQI_LEAVE_CAMP);
  EXPECT_FALSE(View<HundredRidersBoard>() || View<HundredRidersRanking>());
}

}  // namespace G
