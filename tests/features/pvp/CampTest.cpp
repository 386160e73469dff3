/*
 * Drives the camp features by feeding in server messages and notifications, then reads back proxy
 * fields, tips, sent requests and visible texts. The tests share singletons such as CampProxy and
 * the clock, so each sets the state it depends on before acting. Three groups follow one another:
 * the camp record with its red point, the Tiger Dragon battle from its entry view to its exit, and
 * the kill banners that queue up and take turns. Views open and close over game time, so the
 * checks are spaced with Run() and Until().
 */
#include "config/StaticGroup.h"
#include "engine/widgets/Slider.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/pvp/CampPVPProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/TigerDragonProxy.h"
#include "features/pvp/camp/MainCampFightResultMediator.h"
#include "features/pvp/camp/TigerDragonBattleMediator.h"
#include "features/pvp/camp/TigerDragonMediator.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/OpenFeature.h"
#include "tests/features/pvp/PvpTest.h"
#include "world/characters/Character.h"

namespace G {

class Camps : public PvpTest {};

TEST_F(Camps, TellOfEntryScoreAndLosses) {
  EnterScene();
  // Tips() hands over what has gathered and empties it, so this call drops whatever entering the
  // scene said and the later comparisons see fresh tips.
  Tips();
  const auto camps = CampProxy::Instance();
  // The argument types are the wire format: the first byte becomes m_limitCamp and the second
  // m_recommendCamp, so swapping them or widening one changes what is read.
  Receive(ProtocolOut::CMD_CAMP_RECOMMEND, std::uint8_t{2}, std::uint8_t{1});
  EXPECT_EQ(std::pair(camps->m_campVO.m_limitCamp, camps->m_campVO.m_recommendCamp), std::pair(2, 1));
  Receive(ProtocolOut::CMD_CAMP_SCORE, Varint{1}, Varint{2}, Varint{3}, Varint{4}, Varint{5}, Varint{600});
  EXPECT_EQ(*camps->PvpScores, (std::vector{1, 2, 3, 4, 5, 600}));

  // Commas separate the lost items and a bar separates id from count. The entry 9|9 leaves no
  // trace in the expected tip, which goes straight from 101001 to 101002.
  Receive(ProtocolOut::CMD_CAMP_DIE_LOST, "对手", "101001|2,9|9,101002|1");
  EXPECT_EQ(Tips(), Format("{0}对手{1}2{2} 1{3} ", TextOf(21800158), TextOf(21800159), Find<NewItemPo>(101001)->name(),
                           Find<NewItemPo>(101002)->name()));
  // These results are a lone byte, with no map id behind it: 3 has a tip of its own and 5 passes
  // silently. Result 1 below is followed by the map id, which ends up in m_jinDiID.
  for (const auto& [result, tip] : {std::pair(3, TextOf(21800160)), {5, ""}}) {
    Receive(ProtocolOut::CMD_CAMP_GET_MAPID, static_cast<std::uint8_t>(result));
    EXPECT_EQ(Tips(), tip);
  }
  Receive(ProtocolOut::CMD_CAMP_GET_MAPID, std::uint8_t{1}, Varint{TestScene::kVillage});
  EXPECT_EQ(camps->m_campVO.m_jinDiID, TestScene::kVillage);
}

TEST_F(Camps, HaveARedPointForARewardOrAGrade) {
  // Grade 101 needs 100 exp, so 99 stays dark and 100 lights the point. Grades 109 and 6 stay dark
  // even with 9000. The last record has no grade at all and is lit by its kills reaching their
  // maximum, 3 of 3.
  const std::pair<CampVO, bool> cases[] = {{{}, false},
                                           {{.m_grade = 101, .m_exp = 99}, false},
                                           {{.m_grade = 101, .m_exp = 100}, true},
                                           {{.m_grade = 109, .m_exp = 9000}, false},
                                           {{.m_grade = 6, .m_exp = 9000}, false},
                                           {{.m_killNum = 3, .m_maxKillNum = 3}, true}};
  // This is the record that lights the point in the loop below, so the false result here comes
  // from the features that are not open yet and not from the record.
  CampProxy::Instance()->m_campVO = cases[2].first;
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::ACTIVITY_CAMP));
  OpenFeatures({5244, 5246});
  for (const auto& [record, lit] : cases) {
    CampProxy::Instance()->m_campVO = record;
    EXPECT_EQ(RedPointChecker::CheckPoint(RedPointType::ACTIVITY_CAMP), lit) << record.m_grade;
  }
}

TEST_F(Camps, CountTheTowersOfTwoSides) {
  const auto battle = Facade::Proxy<CampPVPProxy>();
  Heard sides(NotificationConstant::CAMP_PVP_REFRESH_TOWER_NUM);
  // Side 0 sets the blue count to 4 and side 1 the red count to 5. Side 2 brings 6, which changes
  // neither, yet its refresh is still announced with the side as its body.
  for (const int side : {0, 1, 2}) battle->RefreshTowerNum(side, side + 4);
  EXPECT_EQ(std::pair(battle->m_blueTowerNum, battle->m_redTowerNum), std::pair(4, 5));
  EXPECT_EQ(sides.Take<int>(), (std::vector{0, 1, 2}));
}

// The chests are due at 20, 50 and 90 of 100.
class TigerDragon : public PvpTest {
 protected:
  static Ref<TigerDragonView> Open() {
    Notify(NotificationConstant::SHOW_TIGER_DRAGON_VIEW);
    return View<TigerDragonView>();
  }
  static void Score(int score) { Receive(msg::S2CCampBattleScore{score}); }
  // The server's answer to joining carries the tasks as pairs of id and progress. Task 12 starts
  // at 50, which is its full amount, so it counts as done from the outset.
  static void Join() { Receive(msg::S2CJoinCampBattle{{{11, 1}, {12, 50}}}); }
};

TEST_F(TigerDragon, NamesTheSecondBattleOnceTheFirstIsOver) {
  // The whole minute 12:30 still belongs to the first battle: at 12:30:30 its hours are shown, and
  // at 12:31:30 those of the evening.
  for (const auto& [minute, hours] : {std::pair(30, "12:00-12:30"), {31, "20:00-20:30"}}) {
    SetTime(12, minute, 30);
    EXPECT_EQ(Open()->txtTime->GetText(), hours);
  }
  SetTime(12, 30, 30);
  const auto v = Open();
  // The view was opened within the first battle's last minute, so the new text can only come from
  // the view refreshing itself while it is open.
  SetTime(12, 31, 2);
  Run(2);
  EXPECT_EQ(v->txtTime->GetText(), "20:00-20:30") << "also while one looks at it";
}

TEST_F(TigerDragon, GivesOnlyTheChestsThatAreDue) {
  const auto v = Open();
  // At 60 points the chests at 20 and 50 are reached and the one at 90 is not. With the first
  // flagged as taken in the next message, the three chests are in three different states:
  // received, due with an effect, and drawn with a special material.
  Score(60);
  Receive(msg::S2CCampBattleMsg{true, false, false});
  EXPECT_EQ(Line({v->txtScore, v->chests.at(2).threshold}), "60/100 90");
  EXPECT_FLOAT_EQ(v->slider->Value(), 0.6f);
  Heard contents(NotificationConstant::SHOW_CHEST_TIP_VIEW);
  for (int i = 0; i < 3; ++i) {
    const auto& chest = v->chests.at(i);
    EXPECT_EQ(std::tuple(Shown(chest.received), Shown(chest.effectRoot), bool(chest.image->GetMaterial())),
              std::tuple(i == 0, i == 1, i == 2));
    Press(chest.button);
    Notify(NotificationConstant::HIDE_CHEST_TIP_VIEW);
  }
  EXPECT_EQ(contents.Take<std::string>().at(1), "100007|100,101001|2");
  // Award types count from 1, so the chest at index 1 asks for type 2. All three chests were
  // pressed, and the next line shows that no second request went out.
  EXPECT_EQ(Sent<msg::C2SCampBattleAward>()->type, 2);
  EXPECT_FALSE(Sent<msg::C2SCampBattleAward>());
}

TEST_F(TigerDragon, ShowsItsRulesAndTheTasksBeforeTheBattle) {
  // The task list comes before the view exists, so it has to be kept by the proxy until the view
  // is opened. With one task given, the second row stays hidden and reads as a dash.
  Receive(msg::S2CCampBattleTask{{{11, 3}}});
  const auto v = Open();
  Press(v->btnInfo);
  Press(v->btnCloseInfo);
  Press(v->btnTask);
  EXPECT_EQ(Line({v->itemList.at(0)->txtTaskName, v->itemList.at(1)->txtTaskName}), "1 击败敌方军士(3/5) -");
  Press(v->btnTaskClose);
  EXPECT_FALSE(v->goInfo->Active() || v->goTask->Active());
}

TEST_F(TigerDragon, IsJoinedFoughtAndLeft) {
  EnterScene();
  Press(Open()->btnJoin);
  EXPECT_TRUE(Sent<msg::C2SJoinCampBattle>());
  // The entry view is closed before the answer arrives, so the battle view has to come from the
  // answer and not from the view that asked.
  Notify(NotificationConstant::HIDE_TIGER_DRAGON_VIEW);
  Join();
  // The battle view follows the answer after a delay of up to a second. The logout test further
  // down relies on that gap.
  EXPECT_FALSE(View<TigerDragonBattleView>());
  Run(1);
  const auto v = View<TigerDragonBattleView>();
  const auto& rows = v->infoPanel->itemList;
  // Progress for one task replaces its count, here from 1 to 4, and leaves task 12 alone. The
  // state mark is shown for 50/50 but not for 4/5.
  Receive(msg::S2CCampBattleTaskProgress{New<msg::CampBattleTask>(msg::CampBattleTask{11, 4})});
  EXPECT_EQ(Line({rows.at(0)->txtTaskName, rows.at(1)->txtTaskName, rows.at(2)->txtTaskName}),
            "1 击败敌方军士(4/5) 2 个人积分达标(50/50) -");
  EXPECT_TRUE(!Shown(rows.at(0)->txtTaskState) && Shown(rows.at(1)->txtTaskState));
  EXPECT_EQ(Rewards(rows.at(0)->awardItemList), "101001:3 101002:2 ");

  Press(v->infoPanel->btnGoto);
  EXPECT_EQ(SceneController::autoFindVo->monsterId, TigerDragonProxy::TargetMonster());

  const auto rival = Appear({.id = 7, .kind = RoleType::PLAYER, .camp = 1, .roleId = 70});
  Receive(msg::S2CCampRefresh{.uid = 7, .camp = 2});
  EXPECT_EQ(rival->characterVo->camp, 2);

  // Taking the second award moves the button on to the next threshold, 90, which 60 points don't
  // reach, so it is greyed and a press raises Fault. Once all three are taken the button is
  // hidden.
  Score(60);
  Receive(msg::S2CCampBattleMsg{true, false, false});
  Press(v->btnAward);
  EXPECT_EQ(Sent<msg::C2SCampBattleAward>()->type, 2);
  Receive(msg::S2CCampBattleMsg{true, true, false});
  EXPECT_EQ(Line({v->infoPanel->txtScore, v->infoPanel->txtScoreLimit, v->txtAward}),
            "60/100 - " + Format(TextOf(19911329), 90));
  EXPECT_THROW(Press(v->btnAward), Fault) << "grey";
  Receive(msg::S2CCampBattleMsg{true, true, true});
  EXPECT_FALSE(Shown(v->btnAward));

  Heard leaving(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE);
  // Quitting merely asks for the exit panel and passes the name of the battle. The view stays
  // until the hide notification, after which the Ref held in v turns false.
  Press(v->btnQuit);
  EXPECT_EQ(leaving.Take<std::string>(), std::vector<std::string>{"TigerDragon"});
  Notify(NotificationConstant::HIDE_TIGER_DRAGON_BATTLE_VIEW);
  EXPECT_FALSE(v);
}

TEST_F(TigerDragon, OffersToLeaveWhenTheScoreRisesToTheCap) {
  Heard leaving(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE);
  // Times() is a running total. A first score of 120 makes no offer although it is above 100, the
  // rise from 50 to 100 makes one, and going on to 130 adds none.
  for (const auto& [score, offers] : {std::pair(120, 0), {50, 0}, {100, 1}, {130, 0}}) {
    Score(score);
    EXPECT_EQ(leaving.Times(), offers) << score;
  }
}

TEST_F(TigerDragon, BringsNoPanelAfterALogout) {
  // The battle view is still pending when the logout comes. Running two seconds outlasts the
  // delay, so a view that was not cancelled would have appeared by then.
  Join();
  LogOut();
  Run(2);
  EXPECT_FALSE(View<TigerDragonBattleView>());
}

class KillBanners : public PvpTest {
 protected:
  // The 5 is the other fighter's clan, which shows up as clan_5 beside the name, while the
  // player's own side is clan_2 from the fixture.
  static void Report(int type, const std::string& name) {
    Receive(ProtocolOut::CMD_PVP_KILL_INFO, Varint{type}, name, Varint{5}, Varint{1});
  }
  static std::string Banner() {
    const auto v = View<MainCampFightResultPanel>();
    return v ? Format("{0} {1} {2}", SpriteOf(v->m_ImgLeftHead), v->m_TxtTitle->GetText(), SpriteOf(v->m_ImgRightHead))
             : "";
  }
  // Waits for the banner now on screen to close, for three seconds at most. The next one is
  // expected to be up as soon as this returns. With no banner on screen it returns at once.
  static void AwaitNext() {
    const auto v = View<MainCampFightResultPanel>();
    EXPECT_TRUE(Until([&] { return !v; }, 3));
  }
};

TEST_F(KillBanners, FollowOneAnother) {
  // Four reports in one frame give three banners: the type 1 report that names the player's own
  // role shows nothing, and the others keep their order. Type 0 puts the named fighter on the
  // left, types 1 and 2 on the right.
  InOneFrame([] {
    Report(0, "甲");
    Report(1, "云中鹤");
    Report(1, "乙");
    Report(2, "丙");
  });
  for (const auto& banner : {"clan_5 <size=22>甲\n</size><size=20>" + TextOf(22500433) + "</size> clan_2",
                             "clan_2 <size=20>乙\n</size><size=22>" + TextOf(19911305) + "</size> clan_5",
                             "clan_2 <size=20>" + TextOf(22500434) + "\n</size><size=22>丙</size> clan_5"}) {
    EXPECT_EQ(Banner(), banner);
    AwaitNext();
  }
  EXPECT_EQ(Banner(), "");
}

TEST_F(KillBanners, ThatStillWaitAreNotShownToTheNextRole) {
  Report(1, "甲");
  Report(1, "乙");
  LogOut();
  SignIn();
  GiveRole({.clan = 2});
  // 乙 was still queued behind 甲 at the logout. If the queue had survived, a second banner would be
  // up once the first had closed.
  Report(1, "丙");
  AwaitNext();
  EXPECT_EQ(Banner(), "");
}

TEST_F(KillBanners, StayUpAsLongAsAStreakGrows) {
  // A count of 150 is drawn with two digits, not three, and takes the title numbered 8. A single
  // kill has no title.
  const std::tuple<int, int, std::string> cases[] = {
      {1, 1, ""}, {3, 1, "main_campkillcount_3"}, {150, 2, "main_campkillcount_8"}};
  Notify(NotificationConstant::OPEN_CAMPKILLCOUNTPANEL, 0);
  const auto v = View<MainCampkillcountPanel>();
  for (const auto& [count, digits, title] : cases) {
    Notify(NotificationConstant::OPEN_CAMPKILLCOUNTPANEL, count);
    // Each new count has to restart the panel's time. The three waits add up to 4.5 seconds and
    // the panel survives them, yet it is gone 2.5 seconds after the last count.
    Run(1.5f);
    EXPECT_EQ(v->m_GoNumRoot->Child(0)->ChildCount(), digits);
    EXPECT_EQ(Shown(v->m_ImgTitle) ? SpriteOf(v->m_ImgTitle) : "", title);
  }
  Run(1);
  EXPECT_FALSE(v);
}

TEST_F(KillBanners, OfAGuildWarEachHaveTheirTurn) {
  const auto report = [&](const std::string& killer, const std::string& victim) {
    using Bytes = std::vector<std::uint8_t>;
    // The 4 and 6 in the closing bytes return as the heads clan_4 and clan_6, killer on the left
    // and victim on the right.
    Receive(ProtocolOut::CMD_GUILDBATTLEPRE_KILLINFO, Bytes{2, 0, 3}, killer, victim, Bytes{4, 0, 6, 0});
  };
  // Here a report that names the player as the victim does get its banner, unlike in the queue
  // test above.
  const std::string victims[] = {"云中鹤", "乙", "丙"};
  for (const auto& victim : victims) report("甲", victim);
  EXPECT_EQ(SpriteOf(View<MainCampFightResultPanel>()->m_ImgLeftCamp), "main_headringred");
  EXPECT_FALSE(Shown(View<MainCampkillcountPanel>()->m_ImgTitle));
  for (const auto& victim : victims) {
    EXPECT_EQ(Banner(), Format("clan_4 {0}\n{1} clan_6", TextOf(22500310), victim));
    Run(0.5f);
    EXPECT_TRUE(View<MainCampkillcountPanel>()) << "the streak of each";
    AwaitNext();
  }
  // With this flag set, a kill by 甲 brings no banner, while one by the player's own role still
  // does.
  YULActivityProxy::Instance()->isOpenGangWarsFinal = true;
  report("甲", "乙");
  EXPECT_EQ(Banner(), "");
  report("云中鹤", "乙");
  EXPECT_EQ(Banner(), Format("clan_4 {0}\n乙 clan_6", TextOf(22500310)));
}

}  // namespace G
