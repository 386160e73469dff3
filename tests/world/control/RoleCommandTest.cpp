/*
 * Raises the notes behind the stick and the buttons and checks three answers: what the hero does,
 * what is sent to the server and which tips are shown. Tests of Stick begin with the stick already
 * held, those of Controls without it. Packets are read field by field, so the reads must follow
 * the order in which they were written: the place, the bearing, then the goal. Several tests also
 * change rules of the scene or static flags, since these decide whether a command is refused.
 */
#include "config/helpers/ColorUtil.h"
#include "features/cultivation/SkillProxy.h"
#include "hud/HudNotes.h"
#include "tests/world/control/SteeredHeroTest.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/ISynchrMachine.h"
#include "world/combat/BattleProxy.h"
#include "world/control/RoleControlProxy.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryMgr.h"

namespace G {

// The constructor sends the start of the move, so a test only has to push, and a release is valid
// from its first line.
class Stick : public SteeredHeroTest {
 protected:
  Stick() { Order(NotificationConstant::ROLE_CONTROL_MOVE_START); }
};

TEST_F(Stick, LeadsTheHeroAsSeenFromTheCameraUntilItIsLetGo) {
  // The camera's degree is fixed because the bearing depends on it: at 180, a push to the right
  // has to come out as 90, along x.
  CameraController::cameraDegree = 180;
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_IN, Vector2{30, 0});
  const auto start = SentCommand(ProtocolIn::CMD_MAP_MOVE_START1);
  EXPECT_TRUE(Near(ReadPlace(*start), At(0, 0)));
  EXPECT_NEAR(start->ReadFloat(), 90, 0.01f);
  // The goal lies 2 units ahead on that bearing, hence (2, 0) from a start at (0, 0).
  EXPECT_TRUE(Near(ReadPlace(*start), At(2, 0), 0.02f));

  Run(1);
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_END);
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  EXPECT_TRUE(Near(hero->Position(), At(5.5f, 0), 0.5f));
  EXPECT_NEAR(hero->Node().Transform().Euler().y, 90, 0.1f);
  const auto end = SentCommand(ProtocolIn::CMD_MAP_MOVE_END1);
  // Allows 0.02, as places travel in hundredths and lose what is beyond.
  EXPECT_TRUE(Near(ReadPlace(*end), hero->Position(), 0.02f));
  EXPECT_NEAR(end->ReadFloat(), 90, 0.01f);
}

// Turns the stick by 60 degrees at each frame, so that there is constantly something new to
// report. The 90 frames are 3 s, and five reports a second make 15. The lower bound of 12 catches
// a limit that holds back too much.
TEST_F(Stick, HeldCostsAtMostFiveReportsASecond) {
  for (int frame = 0; frame < 90; ++frame) {
    Push(frame % 2 == 0 ? 40 : 100);
    engine_.Step();
  }
  Settle();
  const int reports = TimesSent(ProtocolIn::CMD_MAP_MOVE_START1);
  EXPECT_LE(reports, 15);
  EXPECT_GE(reports, 12);
  EXPECT_EQ(TimesSent(ProtocolIn::CMD_MAP_MOVE_POS), 0);
}

TEST_F(Stick, SharpTurnFindsItsGroundAtOnce) {
  const auto control = RoleControlProxy::Instance();
  Run(0.3f);
  // A second floor a quarter above the first, laid after the stick has run for a while, so that
  // the height found before is out of date.
  Floor(At(0, 0) + Vector3::Up * 0.25f, {10, 10});
  // The turns to 90 and to 130 are sharp and find the new floor at 2 + 0.25. From 90 to 95 it is 5
  // degrees, too little for a new search, and the height stays 2.
  for (const auto& [bearing, height] : {std::pair{90.0f, 2.25f}, {95, 2}, {130, 2.25f}}) {
    hero->SetPosition(At(0, 0));
    Push(bearing);
    EXPECT_NEAR(control->moveVec.y, height, 0.001f) << bearing;
  }
}

// With ground ahead the goal would be 2 units on, at 21. Here it is one step of 0.08, from 19 to
// 19.08, and a second of pushing leaves him near 19.9 instead of some 5.5 further.
TEST_F(Stick, WhereTheGroundEndsOneStepIsReportedAndTheHeroStays) {
  hero->SetPosition(At(19, 0));
  Push(90);
  Run(1);
  const auto start = SentCommand(ProtocolIn::CMD_MAP_MOVE_START1);
  ReadPlace(*start);
  start->ReadFloat();
  EXPECT_TRUE(Near(ReadPlace(*start), At(19.08f, 0), 0.02f));
  EXPECT_TRUE(Near(hero->Position(), At(19.9f, 0), 0.11f));
}

TEST_F(Stick, NothingIsReportedWithoutGroundBelow) {
  hero->SetPosition(At(100, 0));
  Push(90);
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_END);
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOVE_START1));
  // The release follows a push that was not reported, so there is no move for the server to end.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOVE_END1));
}

TEST_F(Stick, MovesNobodyInAStoryNorTheDead) {
  StoryMgr::isPlayingCG = true;
  Push(90);
  // Put back before the check, since the flag is static and would stay set for later tests.
  StoryMgr::isPlayingCG = false;
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  hero->Die();
  Push(90);
  Jump();
  EXPECT_EQ(hero->currentStatus(), Status::DIE);
}

TEST_F(Stick, GoesBeforePathsAndIsForgottenAtALogout) {
  // The stick is still held from the constructor, so the path is not taken and he stays idle.
  hero->FindRoad(At(10, 0));
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  LogOut();
  EXPECT_FALSE(RoleControlProxy::Instance()->isJoyStick);
}

class Controls : public SteeredHeroTest {};

// Cuts toward zero and does not round: 1.239 becomes 123, not 124, and -1.239 becomes -123. What
// is too large for an int ends at its limits, and NAN becomes 0, for a place as for a bearing.
TEST_F(Controls, PlacesAreCutToHundredthsAndAlwaysNumbers) {
  hero->characterVo->direct = 33.5f;
  hero->SetPosition({1.239f, -0.5f, -1.239f});
  hero->synchrMachine->synMoveEnd();
  hero->characterVo->direct = NAN;
  hero->SetPosition({1e30f, NAN, -1e30f});
  hero->synchrMachine->synJumpEnd();
  // Brings him back from the impossible place before time runs on; both packets were made by the
  // calls above.
  hero->SetPosition(At(0, 0));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOVE_END1, 123, -50, -123, 33.5f));
  const auto landing = SentCommand(ProtocolIn::CMD_MAP_JUMPEND);
  ReadPlace(*landing);
  EXPECT_EQ(landing->ReadFloat(), 0);
  EXPECT_EQ(ToHundredths({1e30f, NAN, -1e30f}), (std::vector{INT_MAX, 0, INT_MIN}));
}

TEST_F(Controls, StoryDoubleIsNotReported) {
  hero->characterVo->type = RoleType::STORY_ROLE;
  hero->DoJump();
  // Waits for the whole jump, so that both its start and its landing have had their chance to be
  // reported.
  ASSERT_TRUE(Reaches(Status::IDLE));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_JUMP));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_JUMPEND));
}

TEST_F(Controls, AJumpEndsAnEmoteAlsoBesideAnOffer) {
  // An offer also sets currType, though the hero is doing nothing. The jump must still end the
  // emote, and Reset clears the static type afterwards.
  GeneralOperationBox::currType = OperationType::Prompt;
  hero->ChangeStatus(Status::PLAY_ANIMATION, true, CharacterAnimationSubType::Meditation);
  Jump();
  GeneralOperationBox::Reset();
  EXPECT_TRUE(hero->IsJump());
}

TEST_F(Controls, RidingIsRefusedInTheAirAndWhereTheSceneForbidsIt) {
  Jump();
  Notify(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
  EXPECT_EQ(Tips(), TextOf(21800135));
  Rules().funtionClose = 2;
  Notify(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
  EXPECT_EQ(Tips(), TextOf(21800133));
}

TEST_F(Controls, TheSkillOfASlotCoolsDown) {
  Order(NotificationConstant::SKILL_BEHAVIOR_SEND, SkillProxy::kDodgeBehavior);
  const int skill = SkillProxy::GetSkillIDByBehaviour(SkillProxy::kDodgeBehavior);
  EXPECT_TRUE(GameCDMgr::getInstance().checkGameCD(skill));
}

TEST_F(Controls, AutoBattleSwitchesAfterItsDelayAndOnceASecond) {
  Heard switched(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  // Two notes at once and no switch yet. After the delay there is a single one, so the second note
  // has been dropped.
  EXPECT_EQ(switched.Times(), 0);
  Run(0.5f);
  EXPECT_EQ(switched.Times(), 1);
  EXPECT_EQ(Tips(), TextOf(21900091) + "\n" + TextOf(21800131)) << "nobody is near";
}

TEST_F(Controls, AutoBattleSaysThatNobodyIsNearUnlessItFindsHim) {
  // With a searchDistance of 0 the range still has a value: a foe 25 away is not found, one 15
  // away is.
  Rules().searchDistance = 0;
  const auto foe = Add(RoleType::MONSTER, kWolf);
  foe->characterWrap->SetType(IdentityType::monster);
  for (const auto& [apart, told] : {std::pair{25, TextOf(21900091)}, {15, std::string()}}) {
    foe->SetPosition(hero->Position() + Vector3{static_cast<float>(apart), 0, 0});
    Order(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
    EXPECT_EQ(Tips(), told) << apart;
    Order(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
    // Waits out the second between two switches, or the next round's switch would be dropped.
    Run(1.5f);
  }
}

TEST_F(Controls, SceneThatForbidsAutoBattleStillLetsItEnd) {
  Heard switched(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
  Rules().funtionClose = 16;
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE1);
  EXPECT_EQ(Tips(), TextOf(21800132));
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  Run(1.5f);
  // The one switch counted is the one that ends it; the refused start has added none.
  EXPECT_EQ(switched.Times(), 1);
}

TEST_F(Controls, AutoBattleWaitsForTheModel) {
  Heard switched(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
  hero->IsLoadOk = false;
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  Run(1);
  EXPECT_EQ(switched.Times(), 0);
  // Loading a model lets the waiting switch go through, without another note.
  hero->UpdateAvatar(70009, 0, 0, false);
  Run(1.5f);
  EXPECT_EQ(switched.Times(), 1);
}

TEST_F(Controls, FightModesGoRoundAndOnlyAKillerWaits) {
  using Mode = ePkModeType;
  // Goes once round the ring, and three of the four changes leave a mode that need not wait. The
  // last round asks for PK_KILL, which starts the wait that the check below the loop runs into.
  for (const auto& [mode, next] : {std::pair{Mode::PK_KILL, Mode::PK_GUILD},
                                   {Mode::PK_GUILD, Mode::PK_TEAM},
                                   {Mode::PK_TEAM, Mode::PK_PEACE},
                                   {Mode::PK_PEACE, Mode::PK_KILL}}) {
    hero->characterVo->pkMode = mode;
    Notify(NotificationConstant::ROLE_CHANGE_BATTLE_MODE_SEND);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, next)) << mode;
  }
  hero->characterVo->pkMode = Mode::PK_KILL;
  Notify(NotificationConstant::ROLE_CHANGE_BATTLE_MODE_SEND);
  EXPECT_EQ(Tips(), "7" + TextOf(21800138));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_PKMODE));
}

TEST_F(Controls, ChosenFightModeAlwaysWaitsAndAFightingKillerHasNoChoice) {
  RoleControlProxy::SendPkMode(ePkModeType::PK_GUILD);
  Run(1.5f);
  RoleControlProxy::SendPkMode(ePkModeType::PK_TEAM);
  // The first choice is still waiting, so the second is refused. Of 7 s, 1.5 have passed, and the
  // 5.5 left are told as 6.
  EXPECT_EQ(Tips(), "6" + TextOf(21800138));
  Run(6);
  hero->characterVo->pkMode = ePkModeType::PK_KILL;
  hero->ChangeStatus(Status::Battle);
  BattleProxy::LeaderEnterBattle(true);
  RoleControlProxy::SendPkMode(ePkModeType::PK_PEACE);
  EXPECT_EQ(Tips(), TextOf(21800136) + ColorUtil::buildColor(TextOf(21800137), "00FF00"));
  // The 6 s above have carried the first choice past its wait. It is the only one sent: the
  // refused team and the refused peace leave no request.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_GUILD));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_PKMODE));
  // Leaves the battle but keeps the status of one, which shows that the proxy's word decides and
  // not how he stands.
  BattleProxy::LeaderEnterBattle(false);
  RoleControlProxy::SendPkMode(ePkModeType::PK_PEACE);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_PEACE)) << "he still stands on guard";
}

TEST_F(Controls, RingMakesAKillerOfThePeaceful) {
  Heard countdown(NotificationConstant::SHOW_COMMON_COUNT_TIME);
  Heard stopped(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK);
  EXPECT_FALSE(RoleControlProxy::CheckArena());
  Rules().type = SceneType::Arena;
  // PK_GUILD may stay as it is in the ring, so the two rounds send a single request, the one that
  // turns PK_PEACE into PK_KILL.
  for (const int mode : {ePkModeType::PK_GUILD, ePkModeType::PK_PEACE}) {
    hero->characterVo->pkMode = mode;
    EXPECT_TRUE(RoleControlProxy::CheckArena());
  }
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_KILL));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_PKMODE));
  // One value for two calls: the second check finds the countdown running and does not start
  // another.
  EXPECT_EQ(countdown.Take<int>(), std::vector{6}) << "after a lost line it counts on";
  RoleControlProxy::Instance()->SetIsInArenaBattle(true);
  EXPECT_TRUE(RoleControlProxy::CheckArena());
  EXPECT_TRUE(countdown.Take<int>().empty()) << "back in a fight that goes on";
  EXPECT_EQ(stopped.Times(), 2);
}

}  // namespace G
