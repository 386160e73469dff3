/*
 * Checks the sign-up for the guild battle: when it takes place, what the window says and offers at
 * each moment, and the lists for ranks, battle log and rewards that open from it. The fixture puts
 * the player in a guild on a battle day, and a test then moves the clock or the server day to
 * reach another state. The window needs two replies, the list of members and the battle info, so
 * most tests go through Open, which sends the note and then both. After that a button is pressed
 * and either the request or the filled list is examined.
 */
#include "features/activities/YULActivityProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/signup/GangBattleLists.h"
#include "features/guildbattles/signup/NewGangBattleMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardMediator.h"
#include "features/guildbattles/signup/NewGangBattleRewardPages.h"
#include "features/role/ExpAddMessage.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "tests/GiveGuild.h"
#include "tests/features/pvp/PvpTest.h"

namespace G {

// The battle lasts from 20:00 to 20:40, on Saturdays and on the server's third day: two matches, for three members or
// more.
class GangBattleSignUp : public PvpTest {
 protected:
  // The server day is static and outlives a test, so it is set again for each one. Day 3 makes
  // today a battle day.
  GangBattleSignUp() {
    GiveGuild();
    Message::ExpAddMessage::ServerDays = 3;
  }

  // The note has to come first, because replies that nobody asked for don't open the window. The
  // info holds whether the guild is signed up, its place by power, the power, its rank and the
  // matches already fought. The power of 9,000,000,000 doesn't fit in 32 bits.
  static Ref<NewGangBattleView> Open(int members = 3, int matches = 0) {
    Notify(NotificationConstant::SHOW_NEW_GANG_BATTLE_VIEW);
    Receive(msg::S2CSignUpMsg{std::vector<msg::SignUpMsg>(members, {"甲", 1})});
    Receive(msg::S2CGuildBattleInfo{false, 4, 9'000'000'000, 7, matches});
    return View<NewGangBattleView>();
  }

  // Writes the three medals as x or a dot, then the texts. Second place reads ".x. -", because the
  // number is hidden behind a medal, and fourth place reads "... 4".
  static std::string Place(const Ref<GangBattleRankLine>& line) {
    std::string medals;
    for (const auto& medal : line->medals) medals += Shown(medal) ? 'x' : '.';
    return medals + " " + Line({line->txtId, line->txtName, line->txtPower});
  }
};

TEST_F(GangBattleSignUp, TheFirstBattleIsOnTheThirdDay) {
  using enum ActivityTiming::State;
  const struct {
    int serverDay, hour, minute, second;
    ActivityTiming::State state;
    // Today is the 15th in every row, whatever the server day, and the Saturday is the 18th. The
    // distance counts down to the start when the battle is ahead and counts up from it while it
    // runs, so 20:40 gives 2400. At 21:00 on the third day, three days less one hour remain, 71
    // hours.
    int startsOn, distance;
  } cases[] = {{1, 20, 0, 0, Later, 17, 2 * 86400},
               {3, 19, 59, 0, Later, 15, 60},
               {3, 20, 0, 0, Running, 15, 0},
               {3, 20, 40, 0, Running, 15, 2400},
               {3, 21, 0, 0, OverForToday, 18, 71 * 3600},
               {4, 20, 0, 0, Later, 18, 3 * 86400}};
  for (const auto& one : cases) {
    Message::ExpAddMessage::ServerDays = one.serverDay;
    SetTime(one.hour, one.minute, one.second);
    const auto timing = NewGangBattleProxy::GetGangBattleState();
    EXPECT_EQ(std::tuple(timing.state, timing.start.Day(), timing.distance),
              std::tuple(one.state, one.startsOn, one.distance))
        << &one - cases;
  }
  // The end belongs to the battle: 20:40:00 is still inside and one second later is outside.
  for (const int second : {0, 1}) {
    SetTime(20, 40, second);
    EXPECT_EQ(NewGangBattleProxy::IsInActivityTime(5199), second == 0);
  }
}

TEST_F(GangBattleSignUp, OpensWithBothRepliesAndSignsUpOnce) {
  Notify(NotificationConstant::SHOW_NEW_GANG_BATTLE_VIEW);
  EXPECT_TRUE(Sent<msg::C2SSignUpMsg>() && Sent<msg::C2SGuildBattleInfo>());
  Receive(msg::S2CGuildBattleInfo{});
  EXPECT_FALSE(View<NewGangBattleView>());
  // The first reply is already in and must not be remembered past the reset, or the second reply
  // would complete the pair and open a window for a role that didn't ask.
  NewGangBattleProxy::Instance().Reset();
  Receive(msg::S2CSignUpMsg{});
  EXPECT_FALSE(View<NewGangBattleView>()) << "the next role hasn't asked";

  const auto v = Open();
  EXPECT_EQ(Line({v->txtName, v->txtRank, v->txtSelfRank, v->txtPower, v->txtRestTime}),
            "青云 7 4 9000000000 今日20:00开启");
  EXPECT_TRUE(RedPointChecker::CheckPoint(RedPointType::GANG_BATTLE));
  Press(v->btnSignUp);
  EXPECT_TRUE(Sent<msg::C2SGuildBattleSignUp>());
  Receive(msg::S2CGuildBattleSignUp{1});
  EXPECT_EQ(v->TxtTextBtnSignUp->GetText(), TextOf(40300005));
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::GANG_BATTLE));
  // The button stays after the sign-up with a different text, so a second press must not send the
  // request again.
  Press(v->btnSignUp);
  EXPECT_FALSE(Sent<msg::C2SGuildBattleSignUp>());
  // An info that arrives while the window is open updates it in place.
  Receive(msg::S2CGuildBattleInfo{true, 3, 9'000'000'050, 7});
  EXPECT_EQ(Line({v->txtSelfRank, v->txtPower}), "3 9000000050");

  // With the third day past, the next battle is on Saturday. The line is renewed once a second,
  // hence the short run.
  Message::ExpAddMessage::ServerDays = 4;
  Run(1.1f);
  EXPECT_EQ(v->txtRestTime->GetText(), "周六开启");
  Press(v->btnInfo);
  EXPECT_EQ(v->GobjState1Grid->Child(0)->Rect()->Height(), 88);
  EXPECT_EQ(Rewards(v->rewards->AllBelow<ItemCell>()), "100007:200 101001:5 ");
}

// The dot is on before the server has said anything, and goes out only when the info reports the
// guild as signed up.
TEST_F(GangBattleSignUp, TheDotIsForWhoHasntSignedUp) {
  Run(1);
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(RedPointType::GANG_BATTLE));
  EXPECT_TRUE(Sent<msg::C2SGuildBattleInfo>()) << "at the login";
  Receive(msg::S2CGuildBattleInfo{true});
  Run(1);
  EXPECT_FALSE(RedPointMgr::IsRedPointActive(RedPointType::GANG_BATTLE));
}

TEST_F(GangBattleSignUp, WhoWaitsForTheStartLearnsWhoHasSignedUp) {
  // One second before the start, with two members where three are needed.
  SetTime(19, 59, 59);
  const auto v = Open(2);
  // Opening the window asked for the members too. That request has to be forgotten, so that the
  // one found below is the new one sent when the battle starts.
  ForgetSent();
  Run(2);
  EXPECT_EQ(v->txtRestTime->GetText(), TextOf(40300010));
  ASSERT_TRUE(Sent<msg::C2SSignUpMsg>());
  Receive(msg::S2CSignUpMsg{std::vector<msg::SignUpMsg>(3, {"甲", 1})});
  Run(1);
  EXPECT_EQ(v->txtRestTime->GetText(), TextOf(40300003));
}

TEST_F(GangBattleSignUp, LetsInOnlyAGuildThatTakesPartOnceItsMatchIsDue) {
  // Three members are needed, and the second match is due at 20:20. At 20:19 the button is there
  // but sends nothing, and at 20:20 the same press lets the player in. After two matches the entry
  // button is gone.
  const struct {
    int members, matches, minute;
    std::string line;
    bool offered, enters;
  } cases[] = {{2, 0, 5, TextOf(40300010), true, false},
               {3, 0, 5, TextOf(40300003), true, true},
               {3, 1, 19, "下一场20:20开始", true, false},
               {3, 1, 20, "下一场20:20开始", true, true},
               {3, 2, 30, TextOf(40300007), false, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    SetTime(20, one.minute);
    const auto v = Open(one.members, one.matches);
    EXPECT_EQ(v->txtRestTime->GetText(), one.line);
    Press(one.offered ? v->btnEnterBattle : v->btnSignUp);
    EXPECT_EQ(bool(Sent<msg::C2SGuildBattleJoin>()), one.enters);
    // The window closes itself on entering, and the reference then turns empty. In the other rows
    // it must stay open.
    EXPECT_EQ(bool(v), !one.enters);
    EXPECT_FALSE(Sent<msg::C2SGuildBattleSignUp>());
  }
}

TEST_F(GangBattleSignUp, RanksMembersByPowerAndGuildsAsTheServerSays) {
  const auto v = Open();
  Press(v->btnGangCharacter);
  // Sent unsorted. By power the order is 乙 900, 丁 700, 甲 500, 丙 100, so index 1 is 丁 and index 3
  // is 丙.
  Receive(msg::S2CSignUpMsg{{{"甲", 500}, {"乙", 900}, {"丙", 100}, {"丁", 700}}});
  const auto members = View<NewGangBattleSelfRankView>();
  EXPECT_EQ(Place(CellOf<GangBattleRankLine>(members->scrollRect, 1)), ".x. - 丁 700");
  EXPECT_EQ(Place(CellOf<GangBattleRankLine>(members->scrollRect, 3)), "... 4 丙 100");
  Press(members->btnClose);

  Press(v->btnServerRank);
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 20200);
  // The single guild stands in the first row but has rank 3. The third medal shows that the
  // server's rank counts and not the place in the list.
  const msg::GuildRanks ranks{{{.rank = 3, .guildName = "赤霞", .leaderName = "", .value = 40, .power = 8000}}};
  Receive(msg::S2CFindRankList{.rankType = 20200, .guildRanks = New<msg::GuildRanks>(ranks)});
  const auto guild = CellOf<GangBattleGangRankLoopItem>(View<NewGangBattleGangRankView>()->scrollRect, 0);
  EXPECT_EQ(Place(guild) + " " + guild->txtScore->GetText(), "..x - 赤霞 8000 40");
}

TEST_F(GangBattleSignUp, TheLogMarksBothSides) {
  Press(Open()->btnBattleLog);
  EXPECT_TRUE(Sent<msg::C2SFightRecordMsg>());
  Receive(msg::S2CFightRecordMsg{{{"赤霞", 1}, {"赤霞", 0}, {"赤霞", 2}, {"赤霞", 5}}});
  // The marks are win, loss and draw for the own guild, then the same for the enemy. Result 1 is a
  // win, so the enemy's loss lights up as well, 0 is the reverse and 2 a draw for both. The
  // unknown 5 lights nothing.
  for (int i = 0; const char* expected : {"x...x.", ".x.x..", "..x..x", "......"}) {
    const auto line = CellOf<GangBattleLogLoopItemView>(View<NewGangBattleLogView>()->scrollRect, i++);
    std::string marks;
    for (const auto& mark : {line->successSelf, line->failSelf, line->dogFallSelf, line->successEnemy, line->failEnemy,
                             line->dogFallEnemy}) {
      marks += Shown(mark) ? 'x' : '.';
    }
    EXPECT_EQ(marks, expected);
    EXPECT_EQ(Line({line->txtGang1Name, line->txtGang2Name}), "青云 赤霞");
  }
}

TEST_F(GangBattleSignUp, ListsTheRewardsOnThreePages) {
  const auto line = [](const Ref<LoopList>& list, int i) {
    const auto cell = CellOf<GangBattleRewardLine>(list, i);
    return cell->TxtRank->GetText() + " " + Rewards(cell->items->AllBelow<ItemCell>());
  };
  Press(Open()->btnRewad);
  const auto v = View<NewGangBattleRewardView>();
  const auto draw = CellOf<NewGangBattleRewardFamilyItemView>(View<NewGangBattleRewardFamilyView>()->scrollRect, 3);
  EXPECT_TRUE(Shown(draw->Node().Find("gang/pingju")) && !Shown(draw->Node().Find("gang/success")));
  EXPECT_EQ(draw->items->AllBelow<ItemCell>().size(), 2u);

  Press(v->tabs.at(1).toggle);
  EXPECT_EQ(line(View<NewGangBattleRewardMySelfView>()->scrollRect, 1), "第二名 100007:180 ");
  Press(v->tabs.at(2).toggle);
  EXPECT_EQ(line(View<NewGangBattleRewardMySelfScoreView>()->scrollRect, 1), "积分达到1000 101001:6 ");
  // Changing the page must hide the earlier ones and switch off the mark of the tab that was left.
  EXPECT_FALSE(Shown(draw) || Shown(v->tabs.at(1).GobjTrue));
  const auto main = View<NewGangBattleView>();
  // Puts the main window in front of the rewards that are still open. The next press has to raise
  // the existing window, as a higher index is drawn later.
  main->Node().ToLast();
  Press(main->btnRewad);
  EXPECT_GT(v->Node().Index(), main->Node().Index()) << "it was covered";
}

}  // namespace G
