/*
 * Sends the hero along paths to people, beasts and objects, and checks what happens when he gets
 * there: a greeting, a fight, a collection behind a progress bar, a command to the server or a
 * tip. Most paths begin in GoTo, which describes a character in the scene to
 * SceneController::autoFindRoad. Run and Until then let game time pass, and Receive plays what the
 * server would say. The state of a path and of the bar is static in SceneController and
 * GeneralOperationBox, so the tests look for results there. A scene has to be entered before a
 * path can be asked for.
 */
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "config/records/SystemParamPo.h"
#include "framework/MessagerMgr.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace G {

class SceneGoals : public GameTest {
 protected:
  static constexpr int kGuard = 201003201, kChest = 201001501, kGinseng = 201001603, kQuest = 5500030;
  static constexpr int kGinsengUid = 90001;  // the village places it, and it grows again after five seconds
  static constexpr Vector3 kBeside{51, 0, 50};

  // Fills the request from the character's own record and present position. The uid names this one
  // individual, while the template alone could fit several. The scene is the current one, so this
  // works only after EnterScene.
  static void GoTo(int findType, const Character& goal, int taskId = 0) {
    const CharacterVo& vo = *goal.characterVo;
    SceneController::autoFindRoad({.findType = findType,
                                   .sceneId = SceneController::curScenePo->id,
                                   .monsterId = vo.monsterTemplateId,
                                   .targetPos = goal.Position(),
                                   .targetUid = vo.id,
                                   .taskId = taskId,
                                   .showText = "采集"});
  }
  // Looked up anew on each call, because the object leaves the scene when it is collected and a
  // new one takes its uid later. The result is empty in between.
  static Ref<Character> Ginseng() { return SceneController::Instance()->getCharacter(kGinsengUid); }
  // Returns once the bar is running, so the seconds in the tests that use it count from the start
  // of the bar and not from the walk before it. It returns a value, which rules out ASSERT_TRUE
  // here.
  static Ref<Hero> BeginAtGinseng() {
    const auto hero = EnterScene({.id = TestScene::kVillage, .at = {34, 0, 70}});
    GoTo(MapType::TYPE_COLLECT, *Ginseng(), kQuest);
    EXPECT_TRUE(Until([] { return GeneralOperationBox::currType == OperationType::Work; }));
    return hero;
  }
  // Pairs of quest and template.
  std::vector<std::vector<int>> Collected() {
    // Copies the lists out of their handles, so that the tests compare numbers and not pointers.
    std::vector<std::vector<int>> pairs;
    for (const auto& body : complete_.Take<List<int>>()) pairs.push_back(*body);
    return pairs;
  }

 private:
  // As a member it exists before the body of a test begins, so it also hears a collection that
  // completes inside GoTo itself.
  Heard complete_{NotificationConstant::ON_COLLECTING_COMPLETE};
};

// The hero starts at x = 63, one step to the left of the post at x = 64. Facing each other
// therefore means a yaw of 90 for him and 270 for the guard.
TEST_F(SceneGoals, HeroAndNpcFaceEachOtherAndItsVoiceRestsTenSeconds) {
  constexpr Vector3 kPost{64, 0, 44};  // where the city has it
  const auto hero = EnterScene({.at = kPost - Vector3::Right});
  Run(1);
  const auto guard = Appear({.id = 7, .kind = RoleType::NPC, .row = kGuard, .at = kPost});
  // Walks up to the guard, lets the given time pass and returns the time stored for his voice. The
  // stamp changes only when the voice is played again.
  const auto greet = [&](float rest) {
    GoTo(MapType::TYPE_NPC, *guard);
    Run(rest);
    return SceneController::S_NpcVoiceTimeCache.at("Assets/YUL/Res/Sounds/npc_guard_1");
  };

  const float first = greet(6);
  EXPECT_NEAR(hero->Node().Transform().Euler().y, 90, 0.1f);
  EXPECT_NEAR(guard->Node().Transform().Euler().y, 270, 0.1f);
  // The second greeting comes about six seconds after the first, so the voice still rests and the
  // stamp stays. The third comes after about twelve, so the stamp moves on by more than ten.
  EXPECT_EQ(greet(6), first);
  EXPECT_GT(greet(0), first + 10);
}

TEST_F(SceneGoals, HeroStaysWithWhomHeGreetsThoughHeWasToFightOnTheWay) {
  const auto hero = EnterScene({.at = {50, 0, 44}});
  const auto guard = Appear({.id = 7, .kind = RoleType::NPC, .row = kGuard, .at = {64, 0, 44}});
  // Ten units from the guard: a hero who went after this one would end far outside the 1.5 units
  // that are allowed below.
  Appear({.id = 8, .at = {64, 0, 54}});
  GoTo(MapType::TYPE_NPC, *guard);
  // Sent after GoTo, so the fight is switched on while the path is already under way.
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  Run(0.2f);
  EXPECT_TRUE(hero->characterWrap->isAutoBattle());
  ASSERT_TRUE(Until([] { return !SceneController::autoFindVo; }));
  // The end of the path alone would prove little. These two seconds give him the time to walk off
  // to the fight if he were going to.
  Run(2);
  EXPECT_LE(Distance(hero->Position(), guard->Position()), 1.5f);
}

// The reverse of the greeting: here the fight is on before the path begins, and the goal is itself
// something to fight. One opponent stands 4 units from the start and the goal 40, so he has to
// leave the near one for the far one and still be in automatic battle on arrival. The long way is
// why Until gets 20 seconds.
TEST_F(SceneGoals, HeroGoesOnFightingWhereHeIsSentToABeast) {
  const auto hero = EnterScene({.at = {50, 0, 44}});
  Appear({.id = 8, .at = {54, 0, 44}});
  const auto wolf = Appear({.id = 9, .at = {90, 0, 44}});
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
  Run(0.2f);
  GoTo(MapType::TYPE_NPC, *wolf);
  ASSERT_TRUE(Until([] { return !SceneController::autoFindVo; }, 20));
  Run(2);
  EXPECT_TRUE(hero->characterWrap->isAutoBattle());
  EXPECT_LE(Distance(hero->Position(), wolf->Position()), 3);
}

TEST_F(SceneGoals, HeroStaysAtWhatHeCollectsThoughHeWasToFightOnTheWay) {
  const auto hero = EnterScene({.id = TestScene::kVillage, .at = {42, 0, 70}});
  Appear({.id = 8, .at = {22, 0, 70}});
  GoTo(MapType::TYPE_COLLECT, *Ginseng(), kQuest);
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  Run(0.2f);
  EXPECT_TRUE(hero->characterWrap->isAutoBattle());
  // Waits for the bar and not for the end of the path, since the hero has to keep his place while
  // the bar runs.
  ASSERT_TRUE(Until([] { return GeneralOperationBox::currType == OperationType::Work; }));
  Run(1);
  EXPECT_LE(Distance(hero->Position(), Ginseng()->Position()), 1.5f);
}

// The bar ends between 1.7 and 2.3 seconds after its start. Until then the hero plays his
// animation with the effect attached, and nothing is reported. Completion reports the quest with
// the template of the object, puts him back to idle and removes the effect.
TEST_F(SceneGoals, AQuestsObjectIsCollectedBehindTheBarAndGrowsAgain) {
  const auto hero = BeginAtGinseng();
  Run(1.7f);
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::PLAY_ANIMATION);
  EXPECT_TRUE(hero->otherEffect.Get());
  EXPECT_TRUE(Collected().empty());

  Run(0.6f);
  EXPECT_EQ(Collected(), (std::vector<std::vector<int>>{{kQuest, kGinseng}}));
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::IDLE);
  EXPECT_FALSE(hero->otherEffect.Get());

  // Completion lies at most 0.6 seconds back, so after 4 more seconds no more than 4.6 have passed
  // and the object is still away. Another 1.2 bring it to at least 5.2, past the five seconds it
  // needs.
  Run(4);
  EXPECT_FALSE(Ginseng());
  Run(1.2f);
  EXPECT_TRUE(Ginseng());
}

TEST_F(SceneGoals, ACollectionThatIsBrokenOffBringsNothing) {
  const auto hero = BeginAtGinseng();
  Run(1);
  // One second in, the bar is still running. The three seconds after it reach well past the point
  // where the collection would have completed, so a stop that hid only the bar would show up as a
  // reported pair.
  SceneController::Instance()->heroRunStop();
  Run(3);
  EXPECT_TRUE(Collected().empty());
  EXPECT_TRUE(Ginseng());
  EXPECT_FALSE(hero->otherEffect.Get());
}

TEST_F(SceneGoals, ACollectionIsCalledOffBeforeItsBarComes) {
  EnterScene();
  const auto chest = Appear({.id = 7, .kind = RoleType::CHEST, .row = kChest, .at = kBeside});
  GoTo(MapType::TYPE_COLLECT, *chest);
  // Follows GoTo with no time in between, so the path is called off before the bar has begun. The
  // second after it would be enough for a forgotten path to bring the bar up.
  SceneController::Instance()->resetHeroMove();
  Run(1);
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
}

TEST_F(SceneGoals, NothingGrowsAgainInTheNextScene) {
  BeginAtGinseng();
  // The object must really be gone first, because only then is its return pending. Six seconds in
  // the next scene outlast the five it takes, so a timer that survived the change would put the
  // ginseng there.
  ASSERT_TRUE(Until([] { return !Ginseng(); }));
  EnterScene();
  Run(6);
  EXPECT_FALSE(Ginseng());
}

TEST_F(SceneGoals, TheServerOpensAChest) {
  EnterScene();
  GoTo(MapType::TYPE_COLLECT, *Appear({.id = 7, .kind = RoleType::CHEST, .row = kChest, .at = kBeside}), kQuest);
  Run(2.6f);
  // A chest is opened by the server, which is told its uid. The pair for the quest then carries 0
  // where the ginseng carried its template.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GATHER, 7));
  EXPECT_EQ(Collected(), (std::vector<std::vector<int>>{{kQuest, 0}}));
}

TEST_F(SceneGoals, WhoOpensAChestTooLateReadsSo) {
  EnterScene();
  GoTo(MapType::TYPE_COLLECT, *Appear({.id = 7, .kind = RoleType::CHEST, .row = kChest, .at = kBeside}));
  Run(1);
  // The chest vanishes while the bar is still running, so the hero finishes on something that no
  // longer exists and gets a tip.
  Disappear({7});
  Run(2);
  EXPECT_EQ(Tips(), TextOf(21900193));
}

TEST_F(SceneGoals, TheNoviceObjectHandsOutTheClansWeaponAndOpensTheWay) {
  constexpr int kRack = 230000601, kWall = 230000702, kWeaponEvent = -2;
  GiveRole({.clan = 2});
  const auto hero = EnterScene();
  const auto rack = Appear({.id = 7, .kind = RoleType::COLLECTION, .row = kRack, .at = kBeside});
  const auto wall = Appear({.id = 8, .kind = RoleType::AIRWALL, .row = kWall, .at = {70, 0, 50}});
  const auto oldWeapon = hero->goWeapon;

  GoTo(MapType::TYPE_COLLECT, *rack, kWeaponEvent);  // takes no time
  // Checked before any time runs: the notification has to come from within GoTo. The other effects
  // get half a second.
  EXPECT_EQ(Collected(), (std::vector<std::vector<int>>{{kWeaponEvent, 0}}));
  Run(0.5f);
  EXPECT_FALSE(rack);
  EXPECT_FALSE(wall->As<NPC>()->m_airShow);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RAID_CLIENT, 1115));
  // Both halves are needed, since a weapon that was merely taken away would also differ from the
  // old one.
  EXPECT_TRUE(hero->goWeapon && hero->goWeapon != oldWeapon);
}

TEST_F(SceneGoals, TheCrossServerObjectAsksFirstAndNeedsAFightOfTheDay) {
  constexpr int kObject = 305001100;
  EnterScene();
  const auto confirm = [] {
    // The goal is given by template and position, without a uid, so no such object has to appear
    // in the scene first.
    SceneController::autoFindRoad({MapType::TYPE_COLLECT, TestScene::kCity, kObject, kBeside});
    Run(0.3f);
    // The bar has to wait for the OK button. In the second call this also shows that the bar left
    // running by the first one is gone.
    EXPECT_FALSE(GeneralOperationBox::IsRunning);
    Press(View<MessageBoxView>()->btnOk);
    return GeneralOperationBox::IsRunning;
  };
  EXPECT_TRUE(confirm());

  GiveTable<SystemParamPo>(R"([512, "", "0"])");
  EXPECT_FALSE(confirm());
  EXPECT_EQ(Tips(), TextOf(22000030));
}

TEST_F(SceneGoals, WithoutACampNothingIsCollectedOnTheBattlefield) {
  EnterScene();
  const auto chest = Appear({.id = 7, .kind = RoleType::CHEST, .row = kChest, .at = kBeside});
  GiveTable<SystemParamPo>(R"([103, "", "201003"], [594, "", "0"])");  // a dot reads the second
  GoTo(MapType::TYPE_COLLECT, *chest);
  Run(1);
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
  // Only the bar is withheld. The path itself is still pending.
  EXPECT_TRUE(SceneController::autoFindVo);
}

TEST_F(SceneGoals, TheHeroDigsWhereTheServerSays) {
  const auto hero = EnterScene();
  Receive(ProtocolOut::CMD_FIND_TREASURE, Varint{TestScene::kCity}, 58.f, 0.f, 44.f);
  ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }));
  // The server names only a place, and the hero walks there by himself. The command to dig goes
  // out when the bar ends, not when he arrives.
  EXPECT_LE(Distance(hero->Position(), {58, 0, 44}), 1.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_DIG_TREASURE));
  Run(1.4f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DIG_TREASURE));
}

TEST_F(SceneGoals, AFollowedPlayerIsAskedForUntilTheHeroIsNear) {
  // Larger than 32 bits can hold (4,294,967,295), so an id that was cut short on its way would not
  // match the one expected in the command.
  constexpr std::int64_t kTeacher = 5'000'000'001;
  EnterScene();
  const auto teacher = Appear({.id = 7, .kind = RoleType::PLAYER, .at = {52.6f, 0, 50}, .roleId = kTeacher});
  // Positions travel in hundredths: 5100 and 5000 stand for x = 51 and z = 50.
  const auto answer = [] {
    Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kCity}, Varint{5100}, Varint{5000},
            Varint{TestScene::kMapUid});
  };
  MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{kTeacher});
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kTeacher));
  answer();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_QUERY_POS)) << "at once the answer would be the same";
  Run(1.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kTeacher));
  EXPECT_EQ(SceneController::Instance()->followRoleId, kTeacher);

  // From 52.6 to 52.4 the player crosses the limit of what counts as near. The same answer that
  // led to another question before now ends the following, and followRoleId goes back to 0.
  teacher->SetPosition({52.4f, 0, 50});
  answer();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_QUERY_POS));
  EXPECT_EQ(SceneController::Instance()->followRoleId, 0);

  MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{kTeacher});
  SceneController::Instance()->resetHeroMove();  // the player walks off
  EXPECT_EQ(SceneController::Instance()->followRoleId, 0);

  teacher->SetPosition({52.6f, 0, 50});
  MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{kTeacher});
  answer();
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  // Drops the question that starting to follow has just sent, so the check below can only find a
  // new one. Following the captain has to end following the player.
  ForgetSent();
  Run(1.2f);
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kTeacher)) << "he would run to and fro";
  EXPECT_EQ(SceneController::Instance()->followRoleId, 0);
}

}  // namespace G
