/*
 * Follows the arena from its pure rules on scores, camps and opening hours to its windows. A
 * challenge goes from the button to a match request, from the found opponent through a short
 * masked wait to the start request, then into the fight scene and back to the panel, where a
 * countdown asks for the next match. ArenaProxy holds that countdown and the setting behind it, so
 * several tests check what must stop them. The rest covers rewards, rankings, buying further
 * challenges and the VIP switch, with the server's answers played by hand.
 */
#include "config/records/ChallengePo.h"
#include "features/friends/FriendNotes.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/arena/ArenaAwardMediator.h"
#include "features/pvp/arena/ArenaBuyCountMediator.h"
#include "features/pvp/arena/ArenaChallengeMediator.h"
#include "features/pvp/arena/ArenaEndMediator.h"
#include "features/pvp/arena/ArenaPanelMediator.h"
#include "features/pvp/arena/ArenaRankItems.h"
#include "features/pvp/arena/ArenaRankMediator.h"
#include "features/pvp/arena/ArenaVipMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveTeam.h"
#include "tests/GiveVip.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/tabs/TabStrip.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G {

// The grades begin at 50, 100, 300, 600 and 1000 points. The weekly break begins on Wednesday at 22:30.
class Arena : public PvpTest {
 protected:
  static constexpr int kScene = 205006, kGold = 100004, kHonor = 100007;
  static constexpr int kAwardTab = 1, kRankTab = 2;

  // The panel is opened first and the record received after it, as an answer to the panel's own
  // question. The result is empty when the arena refuses to open.
  static Ref<ArenaChallengeView> Open(const msg::S2CChallengeInfo& record = {.challengeCount = 3}) {
    Notify(NotificationConstant::ARENA_PANEL_TAB_SHOW);
    Receive(record);
    return View<ArenaChallengeView>();
  }
  static void PressTab(int tab) { Press(View<ArenaPanelView>()->cwd->M_TabObjList.at(tab)); }
  static bool Masked() { return UIManager::HasView("MaskView"); }

  ArenaProxy& arena = ArenaProxy::Instance();
};

TEST_F(Arena, GradesAScore) {
  // Below 50 there is no grade record, yet the level is given as 1 and the next grade is the
  // first. A bound belongs to the higher grade, as 299 and 300 show, and the last grade is its own
  // next.
  for (const auto& [score, level, next] : {std::tuple(49, 1, 1), {50, 1, 2}, {299, 2, 3}, {300, 3, 4}, {1000, 5, 5}}) {
    EXPECT_EQ(bool(ArenaProxy::GetChallengePoByScore(score)), score >= 50);
    EXPECT_EQ(ArenaProxy::GetArenaLevelByScore(score), level);
    EXPECT_EQ(ArenaProxy::GetNextChallengePoByScore(score)->id, next);
  }
}

TEST_F(Arena, HasAnEnemyWhereverTwoSidesMeet) {
  for (const int scene : {205002, 205003, 205004, 205005, 205006, 206001}) {
    // The hero stands in camp 1 and the rival in camp 2, so the camps alone have to make them
    // enemies in each of these scenes.
    EnterScene({.id = scene})->characterVo->camp = 1;
    const auto rival = Appear({.id = 7, .kind = RoleType::PLAYER, .camp = 2, .roleId = 70});
    EXPECT_TRUE(rival->characterWrap->isEnemy()) << scene;
  }
}

TEST_F(Arena, RunsFromTheChallengeThroughTheFightToTheNextMatch) {
  EnterScene();
  const auto v = Open({.totalCount = 9,
                       .seasonTotalCount = 3,
                       .seasonTotalWinCount = 2,
                       .challengeCount = 5,
                       .score = 650,
                       .todayHonor = 40});
  EXPECT_TRUE(Sent<msg::C2SChallengeInfo>());
  // The season's numbers are shown, not the overall ones: 2 wins of 3 give 66.67%, and the total
  // of 9 appears nowhere.
  EXPECT_EQ(Line({View<ArenaPanelView>()->txtTitle, v->txtTime, v->txtRoleName, v->txtRoleWinRate, v->txtTotalCount,
                  v->txtTotalWinCount, v->txtChallengeCount, v->txtReward, v->txtMatchName}),
            "挑战 05月09日-05月15日 云中鹤 66.67% 3 2 5 40 -");
  EXPECT_EQ(SpriteOf(v->icon) + SpriteOf(v->iconStar) + SpriteOf(v->imgRole), "银★★role_bust_2");

  Press(v->btnChallenge);
  EXPECT_TRUE(Sent<msg::C2SChallengeMatch>());
  // The opponent's rate does come from the overall numbers: 4 of 8.
  Receive(msg::S2CChallengeMatch{.totalCount = 8, .totalWinCount = 4, .score = 1200, .name = "对手", .clan = 5});
  Run(5);
  // A fresh record in the middle of the wait must neither bring the button back nor wipe the
  // opponent, nor may it send the start early.
  Receive(msg::S2CChallengeInfo{.totalCount = 9, .challengeCount = 5, .score = 650});  // as after a lost line
  EXPECT_TRUE(Masked() && !v->btnChallenge->Node().Active());
  EXPECT_EQ(Line({v->txtMatchName, v->txtMatchWinRate}), "对手 50%");
  EXPECT_EQ(SpriteOf(v->imgMatch) + SpriteOf(v->imgMatchIcon), "role_bust_5金");
  EXPECT_FALSE(Sent<msg::C2SChallengeStart>());
  // The start goes out between the fifth and the seventh second, and the view and its mask leave
  // with it.
  Run(2);
  EXPECT_TRUE(Sent<msg::C2SChallengeStart>());
  EXPECT_FALSE(v || Masked());

  EnterScene({.id = kScene});
  Receive(msg::S2CChallengeTime{180});
  // The countdown is set 8 seconds above the announced 180.
  EXPECT_EQ(GameCDMgr::getInstance().getGameCD(GameCDMgr::ArenaLeftTime)->cd, 188);
  Receive(msg::S2CChallengeBalance{false, 5});
  const auto end = View<ArenaEndView>();
  EXPECT_EQ(Line({end->txtScore, end->txtBattlePoint}), "+5 +0");
  EXPECT_TRUE(Shown(end->tranLose));
  // A second result refreshes the window that is already open. The honor comes from the award
  // list, which was empty for the lost fight.
  Receive(msg::S2CChallengeBalance{true, 20, {{kHonor, 35}}});
  EXPECT_EQ(Line({end->txtScore, end->txtBattlePoint}), "+20 +35");
  EXPECT_TRUE(Shown(end->tranWin));

  // Leaving the fight closes the result, brings the arena panel back and begins the count to the
  // next match.
  EnterScene();
  EXPECT_FALSE(end);
  ASSERT_TRUE(View<ArenaChallengeView>());
  EXPECT_TRUE(View<ArenaChallengeView>()->txtAutoBattle->GetText().ends_with("秒后匹配下一场擂台赛"));
  Run(11);
  // The first check takes the request and the second proves that the count sent no other.
  EXPECT_TRUE(Sent<msg::C2SChallengeMatch>());
  EXPECT_FALSE(Sent<msg::C2SChallengeMatch>());
}

TEST_F(Arena, CallsTheNextMatchOff) {
  // The switch has to come last: it turns automatic matching off for good, while the other three
  // just end the running count, so that the next round can start one.
  const std::function<void()> ways[] = {
      [] {
        Receive(msg::S2CChallengeBuyCount{0, 1});
      },
      [] { PressTab(kAwardTab), PressTab(0); },
      [] { Press(View<ArenaPanelView>()->btnClose); },
      [] { Press(View<ArenaChallengeView>()->toggleAutoBattle); },
  };
  for (const auto& way : ways) {
    Open();
    arena.StartNext();
    EXPECT_TRUE(arena.IsInAutoBattle);
    way();
    EXPECT_FALSE(arena.IsInAutoBattle);
  }
  // With the setting off no count begins. Logging out puts the setting back to on.
  arena.StartNext();
  EXPECT_FALSE(arena.IsInAutoBattle);
  LogOut();
  EXPECT_TRUE(arena.IsAutoBattle);
}

TEST_F(Arena, LeavesNoMaskWhenItsMatchIsCutShort) {
  Open();
  arena.StartNext();
  // The match arrives while the count is still running, which ends the count and puts up the mask.
  Receive(msg::S2CChallengeMatch{.name = "对手", .clan = 1});
  EXPECT_FALSE(arena.IsInAutoBattle) << "the player was quicker than the count";
  ASSERT_TRUE(Masked());
  // All windows are cleared during the wait. Seven seconds would have been enough for the start,
  // so neither a mask nor a late request may show by then.
  UIManager::CleanAllUIExcept();
  Run(7);
  EXPECT_FALSE(Masked());
  EXPECT_FALSE(Sent<msg::C2SChallengeStart>());
}

TEST_F(Arena, RefusesAChallengeThatCannotBeFought) {
  const auto v = Open({});
  const auto refusal = [&] {
    Press(v->btnChallenge);
    return Tips();
  };
  EXPECT_EQ(refusal(), TextOf(22200034));
  // The answer to a purchase lifts the first refusal, so that the next obstacle can be seen.
  Receive(msg::S2CChallengeBuyCount{1, 1});
  SceneController::sceneState = 1;
  EXPECT_EQ(refusal(), "请先离开当前副本");
  // The scene state is still 1, so the trial's refusal comes ahead of the one for the scene.
  Receive(msg::S2CTrailDeadyFail{});
  EXPECT_EQ(refusal(), "正在进行生死试练中");

  GiveTeam();
  Press(v->btnChallenge);
  // In a team the press just brings up a question. Agreeing to it leaves the team and then asks
  // for the match.
  EXPECT_FALSE(Sent<msg::C2SChallengeMatch>());
  Press(View<MessageBoxView>()->btnOk);
  Run(0.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, 40, 1, kMe));
  EXPECT_TRUE(Sent<msg::C2SChallengeMatch>());
}

TEST_F(Arena, ClosesForAQuarterOfAnHourEachWeek) {
  // Both ends belong to the break: 22:30:00 and 22:45:00 are closed, 22:45:01 is open again. The
  // same hour on Thursday is not affected.
  for (const auto& [day, minute, second, closed] :
       {std::tuple(3, 29, 59, false), {3, 30, 0, true}, {3, 45, 0, true}, {3, 45, 1, false}, {4, 35, 0, false}}) {
    SetTime(22, minute, second, day);
    EXPECT_EQ(ArenaProxy::IsServerClose(), closed) << day << " " << minute << ":" << second;
  }
  // The clock still stands on Thursday, after the break, so the next season's dates are shown.
  EXPECT_EQ(Open()->txtTime->GetText(), "05月16日-05月22日");
  SetTime(22, 35);
  Tips();
  // The panel was opened before the break, so changing its tab has to check the hour again.
  PressTab(kRankTab);
  EXPECT_EQ(Tips(), TextOf(22200035));
  EXPECT_FALSE(Open());
}

TEST_F(Arena, HandsOutYesterdaysHonor) {
  // Nothing was earned, so the button stays visible but dead, and the reward doesn't pass as
  // collected.
  Open({.yesterdayHonor = 0, .yesterdayRankAwardStatus = true});
  PressTab(kAwardTab);
  const auto v = View<ArenaAwardView>();
  GivePoint(kHonor, 321);
  const auto honor = [&](int i) { return CellOf<ArenaAwardLoopItem>(v->awardScrollRect, i)->txtHonor; };
  ASSERT_EQ(v->awardScrollRect->Count(), 3);
  EXPECT_EQ(Line({v->txtHonor, honor(0), honor(1), honor(2)}), "321 100 200 400");
  EXPECT_TRUE(Shown(v->btnGet) && !v->btnGet->interactable && !Shown(v->alreadyGet));

  // Honor that waits and isn't collected lights the red point, and collecting it puts the point
  // out. The amount stays on view afterwards.
  Receive(msg::S2CChallengeInfo{.yesterdayHonor = 200});
  EXPECT_TRUE(RedPointChecker::CheckPoint(RedPointType::ARENA_AWARD));
  Press(v->btnGet);
  EXPECT_TRUE(Sent<msg::C2SChallengeGetReward>());
  Receive(msg::S2CChallengeGetReward{});
  EXPECT_EQ(v->txtYesterdayHonor->GetText(), "200");
  EXPECT_TRUE(Shown(v->alreadyGet) && !Shown(v->btnGet));
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::ARENA_AWARD));
}

TEST_F(Arena, RanksBothSeasonsAndListsTheirRewards) {
  Notify(NotificationConstant::ARENA_PANEL_TAB_SHOW, kRankTab);
  const auto v = View<ArenaRankView>();
  // The tab begins with season type 2; the second toggle asks for type 1.
  EXPECT_EQ(Sent<msg::C2SChallengeRank>()->type, 2);
  Receive(msg::S2CChallengeRank{.challengeRankMsg = {{3, 77, "甲", 0, 4, 1100}, {4, kMe, "云中鹤", 0, 2, 310}}});
  const auto third = CellOf<ArenaRankLoopItem>(v->rankScrollRect, 0),
             fourth = CellOf<ArenaRankLoopItem>(v->rankScrollRect, 1);
  EXPECT_EQ(Line({third->txtRank4More, third->txtName, third->txtPoint, fourth->txtRank4More, fourth->txtLevelName}),
            "- 甲 1100 4 白银一阶");
  // The first three ranks have pictures in place of a number, with rank 3 at index 2. Rank 4 is
  // written out.
  EXPECT_TRUE(Shown(third->ranks.at(2)) && !Shown(third->ranks.at(0)));
  // The player's own line is found in the list by the role id.
  EXPECT_EQ(Line({v->txtRank, v->txtLevel, v->txtPoint}), "4 白银一阶 310");
  Heard menu(NotificationConstant::ROLE_OPERATION_VIEW_SHOW);
  Press(third->btnHead);
  EXPECT_EQ(menu.Take<int>(), std::vector{77});

  Press(v->toggleSeasons.at(1));
  EXPECT_EQ(Sent<msg::C2SChallengeRank>()->type, 1);
  // Until the answer is there, the old rows are gone and neither panel claims to know the player's
  // rank.
  EXPECT_FALSE(v->rankScrollRect->Count() > 0 || Shown(v->rankPanel) || Shown(v->notInRankPanel));
  ReconnectProxy::Renew().Raise();  // the answer went down with the line
  EXPECT_EQ(Sent<msg::C2SChallengeRank>()->type, 1);
  Receive(msg::S2CChallengeRank{});
  EXPECT_TRUE(Shown(v->notInRankPanel));
  // Even an empty answer settles the question, so a new line doesn't ask again.
  ReconnectProxy::Renew().Raise();
  EXPECT_FALSE(Sent<msg::C2SChallengeRank>());
  // Coming back to the tab starts over with type 2, whatever was chosen before.
  PressTab(kAwardTab);
  PressTab(kRankTab);
  EXPECT_EQ(Sent<msg::C2SChallengeRank>()->type, 2);

  Press(v->btnAward);
  const auto band = [](int i) {
    return CellOf<ArenaRankAwardLoopItem>(View<ArenaRankAwardView>()->awardScrollRect, i);
  };
  EXPECT_EQ(Line({band(0)->txt_rank, band(1)->txt_rank, band(3)->txt_rank, band(1)->txt_award}),
            "第1名 第2-10名 101名及以后 1500");
}

TEST_F(Arena, SellsChallengesAsFarAsTheVipLevelAllows) {
  GiveVip(3);
  // Opens with a fresh record each time, which also clears the wait for an earlier purchase.
  const auto offer = [](int bought) {
    Press(Open({.buyCount = bought})->btnOpenBuy);
    return View<ArenaBuyCountView>();
  };
  const auto v = offer(1);
  // At this VIP level four can be bought in a day, so after one there are 3 left, at 50 for the
  // next.
  EXPECT_EQ(Line({v->txtNum, v->txtCount}), "50 3");
  GivePoint(kGold, 50);
  Press(v->btnBuy);
  EXPECT_TRUE(Sent<msg::C2SChallengeBuyCount>());
  EXPECT_FALSE(v);
  // The purchase is not answered yet, so the window stays shut.
  Press(View<ArenaChallengeView>()->btnOpenBuy);
  EXPECT_FALSE(View<ArenaBuyCountView>()) << "at the price of the last one";

  Heard prompt(NotificationConstant::HANDLER_GOLD_NOT_HAVE);
  Press(offer(2)->btnBuy);
  EXPECT_FALSE(Sent<msg::C2SChallengeBuyCount>());
  const auto lack = prompt.Take<Ptr<GoldNotHaveMessage>>().at(0);
  // The prompt names the whole price of 100, not the 50 still missing.
  EXPECT_EQ(lack->GoldNeedNum, 100);
  // Runs what the prompt would do once the gold is there: the purchase is sent after all.
  lack->ActionBuy();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SChallengeBuyCount>());
  UIManager::HideUI("GoldNotHaveView");
  // All four are bought, so there is nothing left to press.
  EXPECT_FALSE(Shown(offer(4)->btnBuy));
}

TEST_F(Arena, SwitchesItsVipPrivilegeOnTheServersWord) {
  GiveVip(2);
  Press(Open({.vipOpen = 1})->btnVip);
  const auto v = View<ArenaVipView>();
  EXPECT_EQ(v->txtTitle->GetText(), "贵宾3可开启双倍挑战");
  EXPECT_FALSE(Shown(v->btnSwitch));

  GiveVip(3);
  // The window is shown again so that it takes in the new VIP level.
  Notify(NotificationConstant::SHOW_ARENA_VIP_VIEW);
  // The privilege starts switched on, so the first press asks for 0. The picture must keep the old
  // state until the server's word arrives, which the check between press and answer proves.
  for (const int wanted : {0, 1}) {
    Press(v->btnSwitch);
    EXPECT_EQ(Sent<msg::C2SChallengeVIPOpen>()->vipOpen, wanted);
    EXPECT_EQ(Shown(v->imgOn), wanted == 0);
    Receive(msg::S2CChallengeVIPOpen{wanted});
    EXPECT_EQ(Shown(v->imgOff), wanted == 0);
  }
}

}  // namespace G
