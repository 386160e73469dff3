/*
 * Covers the news about bosses that reach a player outside the boss pages: reminders, offers to
 * fight, kill announcements, owner marks, red points and damage lists. Server messages feed the
 * shared trial proxy, and the tests watch the notes, tips, message boxes and requests that follow.
 * Much depends on where the player is and what is already open, so scene state and switches are
 * set before each message. Logging out has to clear what the proxy keeps for a role.
 */
#include "config/records/MartialArtBossPo.h"
#include "engine/assets/Assets.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/OwnNotes.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "features/bosses/trial/RevivalTipSettingMediator.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "features/chat/ChatNotes.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolOut.h"
#include "tests/Touchable.h"
#include "tests/features/bosses/BossTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/IdNumberVo.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G::bosstest {

class BossNews : public BossTest {};

TEST_F(BossNews, AReminderIsDueShortlyBeforeAnUnlockedBossRevives) {
  EnterScene();
  Heard due(N::BOSS_REVIVAL_TIP);
  // Boss, seconds left, reminders expected. For 1203 the window runs from 6 to 34 seconds, with 5
  // and 35 just outside; the other bosses stay silent even at 20.
  const std::tuple<int, int, int> cases[] = {{1203, 5, 0},  {1203, 6, 1},  {1203, 34, 1}, {1203, 35, 0},
                                             {1202, 20, 0}, {1601, 20, 0}, {1999, 20, 0}};
  for (const auto& [boss, left, times] : cases) {
    Report(boss, left);
    EXPECT_EQ(due.Times(), times) << boss << " " << left;
  }
  // With the boss window open the same 20 seconds bring no reminder, and they do again once it is
  // closed.
  Notify(N::OPEN_BOSS_TRIAL);
  Report(1203, 20);
  EXPECT_EQ(due.Times(), 0);
  Press(View<BossTrialView>()->closeBtn);
  Report(1203, 20);
  EXPECT_EQ(due.Times(), 1);
}

TEST_F(BossNews, TheReminderCountsDownAndLeadsToItsBoss) {
  const auto tip =
      SceneNode::Copy(engine::Assets::Load<SceneNode>(BossRevivalTip::kTemplate), {})->Get<BossRevivalTip>();
  tip->showViewInfo({.id = 1203, .left = 8});
  EXPECT_EQ((Texts{tip->TxtName->GetText(), tip->TxtCDTip->GetText()}), (Texts{"采花大盗", "将于00:00:08后刷新"}));
  // Of 8 seconds, 5.5 are left after this run and 3.5 after the next. The tip goes in between and
  // does not wait for zero, much as no reminder is due at 5.
  Run(2.5f);
  EXPECT_TRUE(tip->Node().Active());
  Run(2);
  EXPECT_FALSE(tip->Node().Active());

  tip->Node().SetActive(true);
  tip->showViewInfo({.id = 1201, .left = 30});
  Touchable(RefTo(&tip->Node()));
  Press(tip->BtnFight);
  EXPECT_FALSE(tip->Node().Active());
  ASSERT_TRUE(View<BossTrialView>());
  // The button has to carry the boss over: the window opens with 1201 chosen for its type.
  EXPECT_EQ(trial.curBossPo.at(BossType::ChuE)->id, 1201);
}

TEST_F(BossNews, FollowingIsAskedForInTheSettingsAndConfirmedByTheServer) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_STATE_BOSS);
  Receive(msg::S2CRoleLv2Up{.lv2 = 3});
  Tips();
  Receive(msg::S2CGuanZhu{.checked = {{1601, 1}, {1203, 1}}, .isClear = true});
  // A list with isClear is the full state and is taken in silently, though it follows two bosses.
  EXPECT_EQ(Tips(), "");
  Notify(N::SHOW_BOSS_REVIVAL_SETTING, BossType::ChuE);
  // The second note switches the settings to the other type; the two rows read below belong to it.
  Notify(N::SHOW_BOSS_REVIVAL_SETTING, BossType::State);
  const auto rows = View<RevivalTipSettingView>()->Node().AllBelow<RevivalTipSettingRow>();
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows.at(1)->txtLv->GetText(), "8级");
  // A boss still out of reach shows its level and a text where the switch would be.
  EXPECT_TRUE(rows.at(1)->txtTip->Active() && !rows.at(1)->toggle->Node().Active());
  EXPECT_FALSE(Sent<msg::C2SGuanZhu>());

  Press(rows.at(0)->toggle);
  const auto asked = Sent<msg::C2SGuanZhu>()->checked.at(0);
  // 1601 is followed, so pressing its switch asks for 0. The tip comes with the server's answer.
  EXPECT_EQ((Ids{asked.key, asked.value}), (Ids{1601, 0}));
  EXPECT_FALSE(Sent<msg::C2SGuanZhu>());
  // Without isClear these are changes. 1203 was followed before and is not announced again, 1601
  // leaves the list, and new ids join at its end.
  Receive(msg::S2CGuanZhu{.checked = {{1601, 0}, {1203, 1}, {1602, 1}, {1201, 1}}});
  EXPECT_EQ(Tips(), "取消对心魔的关注\n关注成功，天魔复活后您将收到系统提示");
  EXPECT_EQ(trial.guanZhuIds, (Ids{1203, 1602, 1201}));
}

TEST_F(BossNews, ABossThatComesBackIsOfferedWhileTheSwitchIsOn) {
  // Two refusals, one condition at a time: the switch is on but the player is in the arena, then
  // he is in the open world with the switch off.
  SceneController::sceneState = SceneState::Arena;
  trial.isAuto = true;
  Receive(msg::S2CBossRefresh{.id = 1203});
  EXPECT_FALSE(View<MessageBoxView>());
  SceneController::sceneState = SceneState::OpenWorld;
  trial.isAuto = false;
  Receive(msg::S2CBossRefresh{.id = 1203});
  EXPECT_FALSE(View<MessageBoxView>());
  trial.isAuto = true;
  // Another question already stands open. The offer has to wait behind it, and its own time must
  // not run out meanwhile.
  Confirm("", "?", [] {});
  Receive(msg::S2CBossRefresh{.id = 1203});
  Run(11);
  EXPECT_FALSE(Sent<msg::C2SChallenge>()) << "it waits for the other question";
  Press(View<MessageBoxView>()->btnOk);
  Run(0.1f);
  EXPECT_EQ(View<MessageBoxView>()->txtDetailMsg->GetText(), "采花大盗已刷新，是否前往挑战？");
  // Nobody presses here: left alone, the offer accepts itself within 11 seconds.
  Run(11);
  EXPECT_EQ(Sent<msg::C2SChallenge>()->id, 1203);

  Receive(msg::S2CBossRefresh{.id = 1503});
  Run(1);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(Sent<msg::C2SChallenge>()->id, 1501) << "nobody pays for a floor unasked";
  // The floor wanted is remembered while the challenge starts at 1501, so the way up can go on
  // from there.
  EXPECT_EQ(trial.findNextLevelId, 1503);
  Receive(msg::S2CBossRefresh{.id = 1503});
  ASSERT_TRUE(View<MessageBoxView>());
  SceneController::sceneState = SceneState::Arena;
  Run(0.1f);
  EXPECT_FALSE(View<MessageBoxView>()) << "he fights elsewhere by now";
  SceneController::sceneState = SceneState::OpenWorld;
  LogOut();
  EXPECT_FALSE(trial.isAuto);
}

TEST_F(BossNews, AKillIsAnnouncedWithTheNameAsItIs) {
  using Line = Ptr<IdValueVO<std::string, std::string, bool>>;
  Heard horn(N::HORN_UI_SHOW);
  // A player may be named like a placeholder. Were the finished line filled in once more, {1}
  // would turn into the boss's name. The boss arrives as the number of a text and is looked up.
  Receive(msg::S2CKill{.killerName = "{1}", .bossName = "12801203"});
  EXPECT_EQ(horn.Take<Line>().at(0)->value1,
            "恭喜<color=#08e040>{1}</color>击败了<color=#ff6803>采花大盗</color>，威震江湖！");
}

TEST_F(BossNews, TheOwnerOfAContestedBossIsMarked) {
  EnterScene({.id = 204011});
  Receive(ProtocolOut::CMD_RAID_INFO, Varint{281302}, Varint{90'000}, Varint{1});
  const auto rival = Appear({.id = 7, .kind = RoleType::PLAYER, .name = "乙", .roleId = 2});
  Appear({.id = 9, .row = 204281302, .name = "铁掌帮主"});
  Heard bar(N::SHOW_BOSS_INFO_BAR);
  // The same report names two owners in turn. The mark over the rival must show for his own name
  // and go for a stranger's, while the bar is told the boss's id in the scene, 9, and not its row.
  for (const std::string owner : {"乙", "丙"}) {
    Report(1302, 0, 4, owner.c_str());
    EXPECT_EQ(rival->characterInfoBar->imgDungeonStat->Child(1)->Active(), owner == "乙");
    EXPECT_EQ(bar.Take<int>(), Ids{9});
  }
}

TEST_F(BossNews, TheRedPointFollowsASecondAfterTheCounts) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_BOSS);
  GiveVip(3);
  // Sends the three counts and waits 2.1 seconds, as the point is not brought up to date at once.
  const auto isRed = [](int villains, int contested, int privileged) {
    Receive(msg::S2CChueTimes{.times = villains});
    Receive(msg::S2CWantedTimes{.times = contested});
    Receive(msg::S2CChallengeTimesVIP{.times = {{2, privileged}}});
    Run(2.1f);
    return RedPointMgr::IsRedPointActive(1030);
  };
  // A count of 0 in one of the three is enough for the point, and 1 in each puts it out. The item
  // given last lights it with the counts unchanged.
  EXPECT_TRUE(isRed(0, 1, 1));
  EXPECT_FALSE(isRed(1, 1, 1));
  EXPECT_TRUE(isRed(1, 0, 1));
  EXPECT_TRUE(isRed(1, 1, 0));
  GiveItem(105356);
  EXPECT_TRUE(isRed(1, 1, 1));
}

TEST_F(BossNews, TheOwnDamageStaysUntilItIsSentAgainOrTheRoleLeaves) {
  Receive(msg::S2CDamageListInScene{.myDamage = New<msg::DamageInScene>(msg::DamageInScene{.damage = 70})});
  // This list says nothing of the own damage, so the 70 must stay while the list of the others is
  // replaced.
  Receive(msg::S2CDamageListInScene{.damageList = {{.damage = 90}}});
  EXPECT_EQ(trial.MyDamage, 70);
  EXPECT_EQ(trial.DamageList.at(0).damage, 90);
  LogOut();
  EXPECT_TRUE(trial.MyDamage == 0 && trial.DamageList.empty());
}

}  // namespace G::bosstest
