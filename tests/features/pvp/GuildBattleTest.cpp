/*
 * Covers the guild battle across servers, from signing up through the bracket, rankings and
 * worship to the fight itself. Requests are checked as sent messages, while the answers are fed in
 * by hand, sometimes late or out of order. The info panel depends on both the pairing message and
 * the clock, so those are set before it is opened. Blue is the first guild of a pairing and red
 * the second, and scores, point flags and results are matched to them by guild key.
 */
#include "engine/widgets/Slider.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/crossserver/KuafuBattleInfoView.h"
#include "features/pvp/crossserver/KuafuBattleMediator.h"
#include "features/pvp/crossserver/KuafuBattleMobaiMediator.h"
#include "features/pvp/crossserver/KuafuBattleRankMediator.h"
#include "net/Asked.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

// The battle runs on Saturday from 20:00 to 20:30. The player's guild is the red one.
class CrossServerBattle : public PvpTest {
 protected:
  static constexpr std::int64_t kBlue = 8'000'000'001, kRed = 8'000'000'002;
  static constexpr int kScene = 205004, kSecondPoint = 205004502;

  static Ref<KuafuBattleView> Open() {
    Notify(NotificationConstant::SHOW_KUAFUBATTLE_VIEW);
    return View<KuafuBattleView>();
  }
  // After each key and name come two numbers, of which the second is the count of players: 21 for
  // blue and 18 for red. The closing key says which guild is the player's own.
  static void Pair() { Receive(msg::S2CKuafuBattleEnter{kBlue, "青云", 10, 21, kRed, "赤霞", 20, 18, kRed}); }
  static Ref<KuafuBattleInfoView> OpenPanel() {
    // The panel needs the pairing first. Hiding before showing replaces a panel left from an
    // earlier call, so the countdown is judged anew against the current clock.
    Pair();
    Notify(NotificationConstant::HIDE_KUAFUBATTLE_INFO_VIEW);
    Notify(NotificationConstant::SHOW_KUAFUBATTLE_INFO_VIEW);
    return View<KuafuBattleInfoView>();
  }
  template <class Item>
  static Ref<Item> RowOf(const Ref<DynamicInfinityListRenderer>& list, int index) {
    // Rows are matched by the index of the entry they display and not by their order among the
    // children. A null Ref means that no row displays that entry.
    for (const auto& row : list->Node().AllBelow<Item>()) {
      if (row->DRect().Index == index) return row;
    }
    return {};
  }
};

TEST_F(CrossServerBattle, IsSignedUpForOnceByTheLeaderOrTheDeputy) {
  const auto v = Open();
  EXPECT_TRUE(Sent<msg::C2SKuafuBattleMsg>());
  EXPECT_EQ(Rewards(v->listReward), "100007:1000 100004:300 101003:5 ");
  Receive(msg::S2CKuafuBattleMsg{});
  EXPECT_EQ(Line({v->txtSignUp, v->txtEnter}), "报名 -");
  // Positions 1 and 2 may sign up and send a request. Position 3 gets a tip and sends nothing.
  for (const int position : {1, 2, 3}) {
    GiveGuild({.position = position});
    Tips();
    Press(v->btnSignUp);
    EXPECT_EQ(bool(Sent<msg::C2SKuafuBattleSignUp>()), position < 3);
    EXPECT_EQ(Tips(), position < 3 ? "" : TextOf(70002028));
  }
  // One tip comes from the refresh and one from the press. The role is still at position 3 here,
  // so being signed up already is checked before the position.
  Receive(msg::S2CKuafuBattleSignUpRefresh{1});
  Press(v->btnSignUp);
  EXPECT_EQ(Tips(), "已报名\n已报名");
  EXPECT_EQ(v->txtSignUp->GetText(), "已报名");
}

TEST_F(CrossServerBattle, DrawsItsBracketAndLetsInWhoTakesPart) {
  const auto v = Open();
  // Each entry holds a round, a slot, the guild's name and key, and its power. Slot 5 is drawn at
  // index 2 in round 1 and at index 1 in round 2, as the places halve from round to round. Round 5
  // fills the fourth column. Slot 17 lies beyond the bracket and must be dropped without harm to
  // the rest.
  const std::vector<msg::KuafuMatchMsg> bracket = {{1, 5, "青云", kBlue, 700}, {1, 16, "赤霞", kRed, 5'000'000'000},
                                                   {2, 5, "青云", kBlue, 700}, {3, 5, "青云", kBlue, 700},
                                                   {5, 16, "赤霞", kRed, 1},   {2, 17, "界外", 1, 1}};
  // An open battle and a place in it are both needed for the button. Each missing condition has
  // its own text, and with both met the text is hidden.
  for (const auto& [open, joins, text] :
       {std::tuple(0, true, TextOf(70002032)), {1, false, TextOf(70002031)}, {1, true, "-"}}) {
    Receive(msg::S2CKuafuBattleOpenClose{open});
    Receive(msg::S2CKuafuBattleMsg{1, bracket, joins});
    EXPECT_EQ(Line({v->txtEnter}), text);
    EXPECT_EQ(Shown(v->btnEnter), open && joins);
  }
  const auto& names = v->guildNames;
  EXPECT_EQ(Line({names[0][2], names[1][1], names[1][0], names[3][0], v->txtSignUp}), "青云 青云 虚位以待 赤霞 -");
  Press(v->btnEnter);
  EXPECT_TRUE(Sent<msg::C2SEnterKuafuBattle>());

  Press(v->btnGangRank);
  const auto row = [&](int i) { return RowOf<KuafuBattlePowerRankItem>(v->rankListRenderere, i); };
  // Guilds stand in the order of their power, each once, however many rounds they appear in. 赤霞
  // counts with 5000000000, which needs 64 bits, and not with the 1 from its later entry. 界外 is
  // left out, hence no third row.
  EXPECT_EQ(Line({row(0)->txtRank, row(0)->txtName, row(0)->txtPower, row(1)->txtRank, row(1)->txtName}),
            "1 赤霞 5000000000 2 青云");
  EXPECT_FALSE(row(2));
}

TEST_F(CrossServerBattle, RanksKillsWhateverOrderTheAnswersComeIn) {
  Press(Open()->btnRank);
  const auto v = View<KuafuBattleRankView>();
  EXPECT_TRUE(Sent<msg::C2SKuafuGuildKillRankMsg>());
  Press(v->btnPlayer);
  EXPECT_TRUE(Sent<msg::C2SKuafuPlayerKillRankMsg>());
  // The guild list was asked for first but is answered last, while the player tab is open, so each
  // answer has to find its own list.
  Receive(msg::S2CKuafuPlayerKillRankMsg{{{2, 5, "甲", 31}, {5, 6, "乙", 12}}});
  Receive(msg::S2CKuafuGuildKillRankMsg{{{1, kRed, "赤霞", 90}, {7, kBlue, "青云", 40}, {11, 3, "玄水", 8}}});
  const auto line = [](const auto& list, int i) {
    const auto row = RowOf<KuafuBattleKillRankItem>(list, i);
    return Line({row->txtRank, row->txtName, row->txtNum}) + " " + Rewards(row->rewards);
  };
  // Second place has a badge in place of its number, hence the dash, while fifth place shows a 5.
  // Rewards go by the rank in the message and not by the row, so rank 7 in the second row has one
  // and rank 11 in the third has none.
  EXPECT_EQ(line(v->playerListRenderere, 0) + line(v->playerListRenderere, 1), "- 甲 31 100004:150 5 乙 12 100004:60 ");
  EXPECT_TRUE(Shown(RowOf<KuafuBattleKillRankItem>(v->playerListRenderere, 0)->badges.at(1)));
  Press(v->btnGang);
  EXPECT_EQ(line(v->gangListRenderere, 1) + line(v->gangListRenderere, 2), "7 青云 40 100002:10000 11 玄水 8 ");

  Press(v->btnClose);
  EXPECT_FALSE(View<KuafuBattleTabView>());
}

TEST_F(CrossServerBattle, LetsItsLeadersBeWorshippedUpToTheLimit) {
  // Four of the five daily turns are used up, which leaves exactly one for this test.
  Receive(msg::S2CKuafuLoginMsg{4});
  Press(Open()->btnMobai);
  const auto v = View<KuafuBattleMobaiView>();
  EXPECT_FALSE(Shown(v->list.at(0)->btnMobai)) << "nobody stands there yet";
  EXPECT_TRUE(Sent<msg::C2SKuafuMobaiRankMsg>());
  const auto leader = [](const char* name) { return New<msg::KuafuGuildLeaderMsg>(msg::KuafuGuildLeaderMsg{name, 1}); };
  Receive(msg::S2CKuafuMobaiRankMsg{{{leader("甲"), 30}, {leader("乙"), 17}}});
  const auto second = v->list.at(1);
  EXPECT_TRUE(Shown(v->list.at(2)->goNone));

  Press(second->btnMobai);
  EXPECT_EQ(Sent<msg::C2SKuafuMobai>()->rank, 2);
  // The leader's number rises from 17 to 18 at the press, before any answer. The player's own
  // count stays at 4 until the server refreshes it.
  EXPECT_EQ(Line({v->txtNum, second->txtName, second->txtNum, v->list.at(2)->txtName}), "4/5 乙 18 -");
  // A refusal makes the client ask for the list again, as the 18 it shows was its own guess.
  AnyAsked::Refused();
  EXPECT_TRUE(Sent<msg::C2SKuafuMobaiRankMsg>()) << "it doesn't count";
  Receive(msg::S2CKuafuMobaiRefresh{5});
  // With the turns used up, the press gives a tip, sends nothing and leaves the leader at 18.
  Press(second->btnMobai);
  EXPECT_FALSE(Sent<msg::C2SKuafuMobai>());
  EXPECT_EQ(Tips(), TextOf(70002029));
  EXPECT_EQ(Line({v->txtNum, second->txtNum}), "5/5 18");
}

TEST_F(CrossServerBattle, CountsDownAtItsStartAndItsMiddle) {
  for (const auto& [minute, second, counts] :
       {std::tuple(0, 0, false), {0, 30, false}, {15, 29, true}, {14, 50, false}, {0, 10, true}}) {
    SetTime(20, minute, second, kSaturday);
    EXPECT_EQ(Shown(OpenPanel()->countDownPanel), counts) << minute << ":" << second;
  }
  const auto v = View<KuafuBattleInfoView>();
  EXPECT_EQ(Line({v->txtBlueGangName, v->txtBluePlayerCount, v->txtRedGangName, v->txtRedPlayerCount}),
            "青云 21人 赤霞 18人");
  // This takes the clock to 20:00:29, where the countdown is still up. Another 1.5 seconds pass
  // the 30 second mark and it is gone.
  Run(19);
  EXPECT_TRUE(Shown(v->countDownPanel));
  Run(1.5f);
  EXPECT_FALSE(Shown(v->countDownPanel));
  // 29:25 is what remains until 20:30 when the clock reaches 20:00:35.
  EXPECT_TRUE(Until([&] { return v->txtTime->GetText() == "29:25"; }));
}

TEST_F(CrossServerBattle, ShowsScoresPointsAndTheResultInItsScene) {
  Pair();
  EnterScene({.id = kScene});
  const auto v = View<KuafuBattleInfoView>();
  Receive(msg::S2CKuafuBattleScore{kBlue, 110, kRed, 220});
  EXPECT_EQ(Line({v->txtBlueName, v->txtBlueScore, v->txtRedName, v->txtRedScore, v->txtTarget}),
            "青云 110 赤霞 220 3000");

  // Writes a point as one line: its name, its progress, then b or r for the guild that works on it
  // and B or R for the side that holds it.
  const auto look = [&](int i) {
    const auto p = v->listScoreItem.at(i);
    return Format("{0} {1} {2}{3}{4}{5}", p->txtName->GetText(), p->slider->Value(), Shown(p->guild1) ? "b" : "",
                  Shown(p->blue) ? "B" : "", Shown(p->guild2) ? "r" : "", Shown(p->red) ? "R" : "");
  };
  // The small mark goes to the guild in the message at any progress, the large one needs the full
  // 100. Guild 7 is neither side, so its 40 moves the slider and sets no mark.
  for (const auto& [guild, progress, expected] : {std::tuple(kBlue, 100, "白虎旗 100 bB"),
                                                  {kRed, 99, "白虎旗 99 r"},
                                                  {kRed, 100, "白虎旗 100 rR"},
                                                  {7, 40, "白虎旗 40 "}}) {
    Receive(msg::S2CKuafuBattleProgress{kSecondPoint, guild, progress});
    EXPECT_EQ(look(1), expected);
  }
  EXPECT_EQ(look(0), "青龙旗 0 ");
  // The arrow is a toggle: the first press slides the panel to -55 and the second back to 0.
  for (const float x : {-55, 0}) {
    Press(v->btnArrow);
    Run(0.6f);
    EXPECT_FLOAT_EQ(v->movePanel->Transform().LocalPosition().x, x);
  }

  for (const auto& [winner, stage, rewards] :
       {std::tuple(kRed, 3, "100007:400 100002:40000 "), {kBlue, 3, "100007:150 "}, {kRed, 6, ""}}) {
    Receive(msg::S2CKuafuResultMsg{winner, stage});
    EXPECT_EQ(Shown(v->imgResultV), winner == kRed);
    EXPECT_EQ(Rewards(v->listItemCell), rewards);
  }
  EXPECT_EQ(Line({v->txtResultBlueName, v->txtResultBlueScore, v->txtResultRedName, v->txtResultRedScore}),
            "青云 110 赤霞 220");

  // A new pairing has to wipe the points of the last one. The second point stood at 40, and the
  // progress sent here is for the point after it, so its 0 comes from the reset alone.
  Receive(msg::S2CKuafuBattleEnter{.guildKey1 = kBlue, .guildName1 = "青云", .guildKey2 = 9, .guildName2 = "玄水"});
  Receive(msg::S2CKuafuBattleScore{kBlue, 0, 9, 0});
  Receive(msg::S2CKuafuBattleProgress{kSecondPoint + 1, 9, 10});
  EXPECT_EQ(Line({v->txtRedName}) + " " + look(1), "玄水 白虎旗 0 ") << "the evening's second battle";
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(v);
}

}  // namespace G
