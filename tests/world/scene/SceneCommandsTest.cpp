/*
 * Hands server messages to a scene and checks what comes of them: characters walk, jump, die and
 * rise, records and cooldowns change, tips appear and requests go back. The fixture enters a scene
 * with the hero and puts a wolf, id 1, and a player, id 2, beside him. Receive delivers a message,
 * and direct changes can be read right after it. Walks, glides and deferred work need frames
 * first, which Run, Settle, InOneFrame or Until let pass. SceneController and GameApp hold static
 * state, so the order of steps within a test matters.
 */
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewSkillPo.h"
#include "engine/widgets/Button.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/GameCDMgr.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

class SceneCommands : public GameTest {
 protected:
  using Byte = std::uint8_t;
  using Status = CharacterStatusType;
  static constexpr Varint kHero{TestScene::kHeroUid};

  // Builds the fields which the movement messages share: the id as a varint, the place in
  // hundredths, then the direction as a plain float. A message with more to say, such as the goal
  // of a walk, gets it appended by the caller.
  static ByteArray Move(int id, Vector3 place, float direction) {
    return Bytes(Varint{id}, Hundredths(place), direction);
  }
  // Rounded to whole degrees, so that angles read back from the transform can be compared exactly.
  static float Yaw(const Ref<Character>& character) { return std::round(character->Node().Transform().Euler().y); }
  // Both conditions are needed: a character may pass near the place while still walking, or stand
  // idle before it has set out.
  static bool ComesToRest(const Ref<Character>& character, Vector3 place) {
    return Until(
        [&] { return Distance(character->Position(), place) < 0.11f && character->currentStatus() == Status::IDLE; });
  }

  // Members are initialised in the order of their declaration, so the scene exists before the wolf
  // and the player appear in it. The hero stands at {50, 0, 50}, 3 units from the wolf and 5 from
  // the player.
  const Ref<Hero> hero = EnterScene();
  const Ref<Character> wolf = Appear({.id = 1, .at = {53, 0, 50}, .direction = 90});
  const Ref<Character> player = Appear({.id = 2, .kind = RoleType::PLAYER, .at = {50, 0, 55}});
};

TEST_F(SceneCommands, OthersWalkWhereTheServerSaysAndTheHerosEchoIsIgnored) {
  const auto walk = [](int id, Vector3 to) {
    // The place where the walk starts is far from where the character stands, so a mix-up of start
    // and goal would show in the place of rest.
    Receive(ProtocolOut::CMD_MAP_MOVE_START1, Move(id, {1, 0, 2}, 270), Hundredths(to));
  };
  // The goal has a height of 9, but the wolf has to come to rest at height 0.
  walk(1, {58, 9, 52});
  walk(2, {46, 0, 58});
  walk(TestScene::kHeroUid, {60, 0, 60});

  EXPECT_EQ(player->currentStatus(), Status::MOVE);
  EXPECT_TRUE(ComesToRest(wolf, {58, 0, 52}));
  EXPECT_TRUE(ComesToRest(player, {46, 0, 58}));
  EXPECT_EQ(player->characterVo->direct, 270);
  // Checked last on purpose: by now the others have finished their walks, so a walk of the hero
  // would have had time to show.
  EXPECT_EQ(hero->Position(), (Vector3{50, 0, 50}));
}

TEST_F(SceneCommands, AWalkOfWhoHasOnlyJustAppearedWaitsInItsRecord) {
  // Announcement and walk share one frame, so the walk comes before the new character has had a
  // frame of its own. Its state and goal then have to be found in the record, from which the walk
  // can be taken up later.
  InOneFrame([] {
    Announce({{.id = 3}});
    Receive(ProtocolOut::CMD_MAP_MOVE_START1, Move(3, {53, 0, 50}, 0), Hundredths({53, 4, 70}));
  });
  const auto& vo = *SceneController::Instance()->getCharacter(3)->characterVo;
  EXPECT_EQ(vo.state, RoleType::STATE_MOVE);
  // The height of 4 that was sent is gone from the goal.
  EXPECT_EQ(vo.targetPos, (Vector3{53, 0, 70}));
}

TEST_F(SceneCommands, TheEndOfAWalkIsGlidedToWhenNearAndWalkedToWhenFar) {
  // Both ends lie 0.9 from where the characters stand, which is near enough to glide: the wolf
  // stays idle while it is moved.
  Receive(ProtocolOut::CMD_MAP_MOVE_END1, Move(1, {53.9f, 0, 50}, 200));
  Receive(ProtocolOut::CMD_MAP_MOVE_END1, Move(2, {50, 0, 55.9f}, 200));
  EXPECT_EQ(wolf->currentStatus(), Status::IDLE);
  Run(0.5f);
  EXPECT_EQ(wolf->Position(), (Vector3{53.9f, 0, 50}));
  // The message says 200 for both, but only the player turns to it. The wolf keeps the 90 it
  // appeared with.
  EXPECT_EQ((std::vector{Yaw(wolf), Yaw(player)}), (std::vector{90.0f, 200.0f}));

  // From 53.9 to 56 are 2.1 units, too far for a glide, so the wolf has to walk.
  Receive(ProtocolOut::CMD_MAP_MOVE_END1, Move(1, {56, 0, 50}, 200));
  EXPECT_EQ(wolf->currentStatus(), Status::MOVE);
  EXPECT_TRUE(ComesToRest(wolf, {56, 0, 50}));
}

TEST_F(SceneCommands, ACorrectionPutsAnybodyOnTheGroundButTheHeroOnAPath) {
  // The hero is converted by hand because a braced list in a range-for needs elements of one type.
  // The correction takes effect without a frame in between, and the height of 3 becomes 0.
  for (const auto& one : {wolf, player, Ref<Character>(hero)}) {
    Receive(ProtocolOut::CMD_MAP_MOVE_POS, Move(one->characterVo->id, {20.5f, 3, 30}, 15));
    EXPECT_EQ(one->Position(), (Vector3{20.5f, 0, 30}));
    EXPECT_EQ(one->characterVo->direct, 15);
  }
  // The loop has left the hero at 20.5, so he has 4.5 units to walk. The correction to {70, 0, 70}
  // arrives on the way and must neither move him nor end his path.
  hero->FindRoad({25, 0, 30});
  Receive(ProtocolOut::CMD_MAP_MOVE_POS, Move(TestScene::kHeroUid, {70, 0, 70}, 0));
  EXPECT_TRUE(ComesToRest(hero, {25, 0, 30}));
}

TEST_F(SceneCommands, OnlyANewStageOfAJumpRestartsIt) {
  // Sends a stage of the jump with a new x and tells whether the player is there one frame later.
  // The margin of 1 leaves room for what he moves within that frame.
  const auto jump = [&](int stage, float x) {
    InOneFrame([&] { Receive(ProtocolOut::CMD_MAP_JUMP, static_cast<Byte>(stage), Move(2, {x, 2, 55}, 180)); });
    return std::abs(player->Position().x - x) < 1;
  };
  EXPECT_TRUE(jump(1, 10));
  EXPECT_EQ(player->currentStatus(), Status::JUMP_UP);
  EXPECT_EQ(Yaw(player), 180);
  EXPECT_TRUE(jump(2, 20));
  // Stage 2 is already running, so its repetition at 30 is ignored and the player stays around 20.
  EXPECT_FALSE(jump(2, 30));

  // Coming down is checked in the record, which keeps the height of 4 as sent. The end of the jump
  // is checked on the character itself, and there 0.5 becomes 0.
  InOneFrame([] { Receive(ProtocolOut::CMD_MAP_JUMPDOWN, Move(2, {35, 4, 55}, 10)); });
  EXPECT_EQ(player->characterVo->pos, (Vector3{35, 4, 55}));
  InOneFrame([] { Receive(ProtocolOut::CMD_MAP_JUMPEND, Move(2, {40, 0.5f, 55}, 45)); });
  EXPECT_EQ(player->currentStatus(), Status::JUMP_CUSION);
  EXPECT_EQ(player->Position(), (Vector3{40, 0, 55}));
  EXPECT_EQ(Yaw(player), 45);
  // Once a jump has ended, stage 1 begins another.
  EXPECT_TRUE(jump(1, 60));
}

TEST_F(SceneCommands, EachChangeGoesIntoTheRecordAndAnUnknownIdIsSkipped) {
  using Vo = const CharacterVo&;
  // A row holds a command, the fields that follow the id, and a test of the record. The lambdas
  // capture nothing, so they convert to plain function pointers. Some values are chosen for their
  // size: a grade of 200 would turn negative in a signed byte, and a level of 300 does not fit
  // into a byte. The speed is sent in hundredths, so 250 becomes 2.5.
  const struct {
    int command;
    ByteArray fields;
    bool (*changed)(Vo);
  } cases[] = {
      {ProtocolOut::CMD_CREATURE_MOVESPEED, Bytes(Varint{250}), [](Vo vo) { return vo.moveSpeed == 2.5f; }},
      {ProtocolOut::CMD_MAP_HP, Bytes(Varint{640}, Varint{1}), [](Vo vo) { return vo.batHp == 640; }},
      {ProtocolOut::CMD_CAMP_GRADE, Bytes(Byte{200}), [](Vo vo) { return vo.grade == 200; }},
      {ProtocolOut::CMD_CAMP_BROADCAST, Bytes(Byte{2}), [](Vo vo) { return vo.camp == 2 && vo.joinCamp == 2; }},
      {ProtocolOut::CMD_CREATURE_LEVEL, Bytes(Varint{300}), [](Vo vo) { return vo.lv == 300; }},
      {ProtocolOut::CMD_MAP_CHANGENAME, Bytes("任我行"), [](Vo vo) { return vo.name() == "任我行"; }},
      {ProtocolOut::CMD_CREATURE_BATTLE_STATUS, Bytes(Byte{4}), [](Vo vo) { return vo.battleStatus == 4; }},
      {ProtocolOut::CMD_ROLE_PKMODE, Bytes(Byte{3}), [](Vo vo) { return vo.pkMode == 3; }},
      {ProtocolOut::CMD_MAP_CANCLICK, Bytes(Byte{0}), [](Vo vo) { return !vo.isCanSelect; }},
      {ProtocolOut::CMD_MAP_SHOW, Bytes(), [](Vo vo) { return vo.isDebutShow; }},
      {ProtocolOut::CMD_MAP_MOUNT, Bytes(Varint{70008}, Varint{9}),
       [](Vo vo) { return vo.horseResourceId == 70008 && vo.horseSkinResourcesId == 9; }},
  };
  // A row goes first to 404, an id nobody has, and must leave the player alone. That also proves
  // the value was not there beforehand, so a new row needs a value which differs from the player's
  // current one.
  for (const auto& [command, fields, changed] : cases) {
    SCOPED_TRACE(command);
    Receive(command, Varint{404}, fields);
    EXPECT_FALSE(changed(*player->characterVo));
    Receive(command, Varint{2}, fields);
    EXPECT_TRUE(changed(*player->characterVo));
  }
  // Two pairs of id and camp follow the count. The pair of the unknown 404 must be read and passed
  // over, or the player would not get his 8. His joinCamp keeps the 2 that the broadcast in the
  // table gave it.
  Receive(ProtocolOut::CMD_MAP_CAMP, std::int16_t{2}, Varint{404}, Varint{7}, Varint{2}, Varint{8});
  EXPECT_EQ(std::tuple(player->characterVo->camp, player->characterVo->joinCamp), std::tuple(8, 2));
}

TEST_F(SceneCommands, ACorpseIsThrownAwayFromItsKillerAsFarAsThereIsGround) {
  // Thrown from 53 by a killer at 50, the corpse lands 3 units on, at 56. From 2, with the killer
  // at 5, the same throw would end at -1, so it stops at 0.5. From 1 it does not move at all.
  const struct { float killer, from, to; } cases[] = {{50, 53, 56}, {5, 2, 0.5f}, {5, 1, 1}};
  int id = 10;
  for (const auto& [killer, from, to] : cases) {
    // The hero is the killer in each case, and a correction puts him on the side from which the
    // blow comes.
    Receive(ProtocolOut::CMD_MAP_MOVE_POS, Move(TestScene::kHeroUid, {killer, 0, 50}, 0));
    // The ids run from 11 to 13, clear of the wolf and the player of the fixture.
    const auto dead = Appear({.id = ++id, .at = {from, 0, 50}});
    Receive(ProtocolOut::CMD_MAP_DIE, Varint{id}, kHero, "");
    Run(0.5f);
    EXPECT_EQ(dead->currentStatus(), Status::DIE);
    EXPECT_NEAR(dead->Position().x, to, 0.01f);
  }
}

TEST_F(SceneCommands, TheHeroDiesAndRises) {
  // The listeners have to exist before the messages arrive. Take hands over what was heard and
  // empties the listener, so the counts at the end of the test cover the second death alone.
  Heard killer(NotificationConstant::ROLE_KILLER), revive(NotificationConstant::ROLE_REVIVE);
  Heard stop(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK);
  const auto scene = SceneController::Instance();
  scene->setSelectTarget(wolf);

  // The death of another player must not stop the hero's automatic attack.
  Receive(ProtocolOut::CMD_MAP_DIE, Varint{2}, Varint{1}, "");
  EXPECT_EQ(stop.Times(), 0);
  Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{1}, "");
  EXPECT_EQ(hero->currentStatus(), Status::DIE);
  EXPECT_EQ(killer.Take<int>(), std::vector{1});
  EXPECT_EQ(revive.Take<bool>(), std::vector{true});
  EXPECT_EQ(stop.Take<std::string>(), std::vector<std::string>{"SceneMessage 2"});
  // The wolf was selected before the hero died, and his death gives it up.
  EXPECT_FALSE(scene->selectCharacter);

  Receive(ProtocolOut::CMD_ROLE_REVIVE, kHero);
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);

  // The battlefield has its own way of bringing the dead back.
  static ScenePo battlefield = *SceneController::curScenePo;
  battlefield.id = 205001;
  // The record is static because curScenePo still refers to it when the test body ends.
  SceneController::curScenePo = Row<ScenePo>(&battlefield);
  Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{1}, "");
  // Here the death only stops the attack: neither the killer nor the offer to revive is announced.
  EXPECT_EQ((std::vector{killer.Times(), revive.Times(), stop.Times()}), (std::vector{0, 0, 1}));
}

TEST_F(SceneCommands, WhoCameDeadAndHasRisenStaysUpInANewBody) {
  // With no health left the player is dead from the moment he appears, without any message about
  // it.
  const auto fallen = Appear({.id = 3, .kind = RoleType::PLAYER, .hp = 0});
  ASSERT_EQ(fallen->currentStatus(), Status::DIE);
  Receive(ProtocolOut::CMD_ROLE_REVIVE, Varint{3});
  // Kept to see the body replaced: the reference turns false once the old model is gone. Only then
  // does the last check show that the new body did not lie down again.
  const auto old = fallen->modelObj;
  SceneNodeFactory::loadModel(fallen->characterVo, fallen);
  ASSERT_TRUE(Until([&] { return !old; }));
  EXPECT_EQ(fallen->currentStatus(), Status::IDLE);
}

TEST_F(SceneCommands, ACooldownIsSetAndARunningOneShortenedByWholeSeconds) {
  constexpr int kSkill = 301011;
  auto& cooldowns = GameCDMgr::getInstance();
  Receive(ProtocolOut::CMD_SKILLCD, Varint{kSkill}, Varint{4321});
  EXPECT_EQ(Find<NewSkillPo>(kSkill)->skillCd, 4321);

  Receive(ProtocolOut::CMD_SKILL_CD_INFO, Varint{kSkill}, Varint{2900});
  // The message shortens a cooldown but must not create one, so this has to be checked before the
  // timer is started.
  EXPECT_FALSE(cooldowns.getGameCD(kSkill));
  cooldowns.startCDTimer(kSkill, 10, 0.05f);
  Run(1.5f);
  Receive(ProtocolOut::CMD_SKILL_CD_INFO, Varint{kSkill}, Varint{2900});
  // The cooldown began at 10. The 1.5 seconds that passed and the message together leave it at 6.
  EXPECT_EQ(cooldowns.getGameCD(kSkill)->cd, 6);
}

TEST_F(SceneCommands, ACaptainTakesTheTeamIntoTheDungeonOfAnNpc) {
  // The member without an id is the hero, and no other captain is named. In a team the request for
  // the raid is CMD_TEAM_ENTER_RAID, while without one the same message leads to CMD_ENTER_RAID.
  GiveTeam({.members = {{}, {.id = 8}}});
  Receive(ProtocolOut::CMD_VISIT_HUNDRED_GOUST_NPC, Byte{1}, Varint{3001});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID, 3001));
}

TEST_F(SceneCommands, AMemberWhoAsksForATeleportStopsFollowing) {
  // The hero follows captain 8 in team 40. The request to leave off carries a 0 and the id of the
  // team.
  GiveTeam({.id = 40, .captain = 8, .members = {{.follows = true}, {.id = 8}}});
  Message::SceneMessage::RequestMapTeleport(TestScene::kVillage);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, Byte{0}, 40));
}

TEST_F(SceneCommands, AnActionSkipsTheDeadAndEndsAtTheHero) {
  const auto dead = Appear({.id = 3, .kind = RoleType::PLAYER, .hp = 0});
  const auto leaving = Appear({.id = 4, .kind = RoleType::PLAYER}), last = Appear({.id = 5, .kind = RoleType::PLAYER});
  // The count of 5 comes first, then the ids 3, 4, 2, the hero's and 5, and last the action.
  Receive(ProtocolOut::CMD_MAP_ACTION, Varint{5}, Varint{3}, Varint{4}, Varint{2}, kHero, Varint{5},
          Varint{CharacterAnimationSubType::Dancing});
  // Player 4 leaves after the message but before any time has passed, so the list has to get past
  // somebody who is no longer there.
  Disappear({4});
  Run(0.2f);
  // The dead one stays dead, and player 2, who comes after the one who left, still plays the
  // action. Number 5 stays idle because he comes after the hero.
  EXPECT_EQ((std::vector{dead->currentStatus(), player->currentStatus(), hero->currentStatus(), last->currentStatus()}),
            (std::vector{Status::DIE, Status::PLAY_ANIMATION, Status::IDLE, Status::IDLE}));
  EXPECT_FALSE(leaving);
}

TEST_F(SceneCommands, AnotherPlayersActionLeavesTheHeroInTheSaddle) {
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{70008}, Varint{0});
  ASSERT_TRUE(Until([&] { return hero->isRidingHorse; }));
  // Mounting may have sent requests of its own. Without this they could be taken for an attempt to
  // dismount.
  ForgetSent();
  Receive(ProtocolOut::CMD_MAP_ACTION, Varint{1}, Varint{2}, Varint{CharacterAnimationSubType::Dancing});
  Run(0.2f);
  EXPECT_EQ(player->currentStatus(), Status::PLAY_ANIMATION);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOUNT));
}

TEST_F(SceneCommands, TheHerosFightModeDropsItsTarget) {
  Heard changed(NotificationConstant::ROLE_CHANGE_BATTLE_MODE_SEND_BACK);
  SceneController::Instance()->setSelectTarget(wolf);
  Receive(ProtocolOut::CMD_ROLE_PKMODE, kHero, Byte{3});
  // The 3 in the message is PK_KILL.
  EXPECT_EQ(SceneController::CurrentHero()->characterVo->pkMode, ePkModeType::PK_KILL);
  EXPECT_EQ(changed.Times(), 1);
  EXPECT_FALSE(SceneController::Instance()->selectCharacter);
}

TEST_F(SceneCommands, ARenamedRoleRenamesItsHero) {
  // The message names no uid, so the name can only be meant for the hero.
  Receive(ProtocolOut::CMD_ROLE_RENAME, Byte{1}, "风清扬");
  EXPECT_EQ(hero->characterVo->name(), "风清扬");
}

TEST_F(SceneCommands, TheHeartbeatSetsTheClockAndMeasuresTheLine) {
  // The server's clock is 90 seconds ahead, in milliseconds. The heartbeat is dated back by 0.25
  // in seconds, which has to come out as a ping of 250 milliseconds. The margins of 50 cover the
  // time the test itself takes.
  const std::int64_t time = Clock::UtcNow() + 90'000;
  GameApp::m_HeatSendTime = Clock::RealTime() - 0.25f;
  GameApp::pingCount = 2;
  InOneFrame([&] { Receive(ProtocolOut::CMD_MAP_HEARTBEAT, time); });
  EXPECT_NEAR(GameApp::serverClientDiff, 90'000, 50);
  EXPECT_NEAR(GameApp::getServerTime() - time, 0, 50);
  EXPECT_NEAR(GameApp::PING, 250, 50);
  EXPECT_EQ(GameApp::pingCount, 0);
}

TEST_F(SceneCommands, TheHeroFollowsItsCaptainOrIsToldOnceWhyNot) {
  // Answers the query for the captain's place, 6000 and 4500 in hundredths being {60, 45}, and
  // returns the tips that this brought up. Tips empties what it returns, so each answer is judged
  // by its own.
  const auto answer = [](int sceneId, int mapUid) {
    Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{sceneId}, Varint{6000}, Varint{4500}, Varint{mapUid});
    return Tips();
  };
  EXPECT_EQ(answer(0, 0), "") << "he looks for nobody any more";
  GiveTeam({.captain = 8, .members = {{.id = 8}, {.follows = true}}});
  // Drops what joining the team had to say.
  Tips();
  EXPECT_EQ(answer(TestScene::kFlashback, 5), TextOf(21800218));
  EXPECT_EQ(answer(TestScene::kFlashback, 5), "");
  EXPECT_EQ(answer(TestScene::kDungeon, 5), TextOf(21800219));
  // This answer and the next bring the same text. Silence is for an answer that is repeated, not
  // for a text.
  EXPECT_EQ(answer(404, 5), TextOf(21800218));
  EXPECT_EQ(answer(0, 0), TextOf(21800218));
  EXPECT_EQ(answer(TestScene::kCity, 0), "");
  // The state is static and has to go back to OpenWorld below, or the walk at the end would be
  // refused as well.
  SceneController::sceneState = SceneState::Dungeon;
  EXPECT_EQ(answer(TestScene::kCity, 5), TextOf(21800224));
  EXPECT_FALSE(SceneController::autoFindVo) << "he would lose the run";
  SceneController::sceneState = SceneState::OpenWorld;

  EXPECT_EQ(answer(TestScene::kCity, TestScene::kMapUid), "");
  EXPECT_TRUE(Until([&] { return GroundDistance(hero->Position(), {60, 0, 45}) <= 1.5f; }));
}

TEST_F(SceneCommands, ATreasureLiesInTheScenesUnitsAndAPathGoesOnFromTheBirthPoint) {
  // The place is sent as plain floats, not in hundredths like the places of the movement messages.
  Receive(ProtocolOut::CMD_FIND_TREASURE, Varint{TestScene::kCity}, 62.5f, 0.0f, 41.0f);
  const auto path = SceneController::autoFindVo;
  EXPECT_EQ(std::tuple(path->findType, path->showText.Text()), std::tuple(5, TextOf(21800220)));

  // The hero is halted first, so that the walk which follows is the work of the message. It uses
  // up the path at once, yet the hero still arrives at the treasure.
  hero->RunStop(false);
  Receive(ProtocolOut::CMD_MAP_BACK_SCENE_BORN);
  EXPECT_FALSE(SceneController::autoFindVo);
  EXPECT_TRUE(ComesToRest(hero, {62.5f, 0, 41}));
}

TEST_F(SceneCommands, NoticesReachTheirFeatures) {
  Heard box(NotificationConstant::RANDOM_BOX_SHOW_UI), reward(NotificationConstant::RANDOM_BOX_REFRESH_REWARD);
  Receive(ProtocolOut::CMD_RANDOM_MOSTER, Varint{12});
  Receive(ProtocolOut::CMD_RANDOM_MOSTERAWARD, Varint{12}, Varint{2});
  EXPECT_EQ(box.Take<int>(), std::vector{12});
  EXPECT_EQ(reward.Take<std::string>(), std::vector<std::string>{"12|2"});

  Receive(ProtocolOut::CMD_WORLDBOSS_MAXDAMAGE, "东方");
  EXPECT_EQ(SceneController::Instance()->maxDamagePlayer, "东方");

  // The id grows with the result, so 3001 belongs to result 1.
  for (const Byte result : {0, 1}) Receive(ProtocolOut::CMD_VISIT_HUNDRED_GOUST_NPC, result, Varint{3000 + result});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 3001));

  // Four messages go in and three texts are expected, one to a line and in this order.
  for (const Byte result : {2, 3, 4}) Receive(ProtocolOut::CMD_GUILDROBBER_OPENNPC, result);
  Receive(ProtocolOut::CMD_FINISH_TREASURE_MSG);
  EXPECT_EQ(Tips(), TextOf(21800221) + "\n" + TextOf(21800222) + "\n" + TextOf(21800223));
}

TEST_F(SceneCommands, ATeleportIsAskedForAsTheCurrentSceneAllows) {
  // Collects which callback ran. The string compared at the end gives the whole course: asked in
  // the city, twice refused in the flashback, then cancelled, left unanswered and confirmed in the
  // dungeon.
  std::string told;
  const auto ask = [&] {
    Message::SceneMessage::RequestMapTeleport(
        TestScene::kVillage, [&] { told += "yes "; }, [&] { told += "no "; });
    Settle();
  };
  ask();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kVillage));

  // A path to another scene is over with each way to stay.
  EnterScene({.id = TestScene::kFlashback});
  SceneController::autoFindVo = New<AutoFindVo>();
  ask();
  EXPECT_EQ(Tips(), TextOf(21800217));
  EXPECT_FALSE(SceneController::autoFindVo);
  // This path ends in the scene where the hero is, so a refused teleport does not concern it.
  SceneController::autoFindVo = New<AutoFindVo>(AutoFindVo{.sceneId = TestScene::kFlashback});
  ask();
  EXPECT_TRUE(SceneController::autoFindVo) << "it stays within the scene";

  EnterScene({.id = TestScene::kDungeon});
  for (const bool answers : {true, false}) {
    SceneController::autoFindVo = New<AutoFindVo>();
    ask();
    // Cancelling and letting the box wait for 16 seconds have to come to the same: no teleport,
    // and no path either.
    answers ? Press(View<MessageBoxView>()->btnCancle) : Run(16);
    EXPECT_FALSE(SceneController::autoFindVo) << answers;
  }
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
  ask();
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kVillage));
  EXPECT_EQ(told, "yes no no no no yes ");
}

}  // namespace G
