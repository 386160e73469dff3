/*
 * Plays single story rows and checks what they do to actors, camera, effects, time scale,
 * notifications and server commands. The helpers put a row between a lock and a pause, so the
 * story is still running when the checks are made. Each helper call starts another story, but
 * actors and the camera's place carry over from one call to the next within a test, so the rows
 * build on each other.
 */
#include "config/define/MsgType.h"
#include "engine/motion/Animator.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/role/RoleNotes.h"
#include "net/wire/ProtocolIn.h"
#include "tests/world/story/StoryTest.h"
#include "ui/effects/FadeInOut.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraMoveLook.h"

namespace G {

class StoryActions : public StoryTest {
 protected:
  // Each in a locked story that goes on afterwards.
  void Do(const StoryActionPo& row) const { Play({{Lock(), row, Pause()}}); }
  // The row is taken by value, so the caller's copy stays as it was. Slot and angle are
  // overwritten even when left out, so values set on the row itself are lost.
  void Do(const char* family, StoryActionPo row, std::string slot = {}, std::string angle = {}) const {
    row.funcType = family;
    row.slot = slot;
    row.angle = angle;
    Do(row);
  }
  void Role(const StoryActionPo& row, std::string slot = {}, std::string angle = {}) const {
    Do("cg_RoleControl", row, slot, angle);
  }
  void Cam(const StoryActionPo& row, std::string slot = {}, std::string angle = {}) const {
    Do("cg_Cam", row, slot, angle);
  }
  static float Yaw(const Ref<Character>& actor) { return actor->Node().Transform().Euler().y; }
  // Compares directions only; the distance to the point plays no part.
  bool LooksAt(Vector3 point) const {
    return Near(camera->Transform().Forward(), Normalized(point - camera->Transform().Position()));
  }
};

TEST_F(StoryActions, AnActorTakesTheModelOfTheHerosSchoolAndItsFirstAnimationLate) {
  // Of the six models listed here the hero gets the fourth, the bandit. The shorter list below
  // yields its first entry, the wolf, and not its fourth.
  Role(Act("role_Create", "5|a/role_1,a/role_2,a/role_3,a/bandit,a/role_5,a/role_6"), "40|0|41", "0|90|0");
  Role(Act("role_Create", "6|a/wolf,a/role_2,a/role_3,a/role_4"));
  // No time passes between creating the actor and this row, so the animation has to be kept until
  // the model is there.
  Role(Act("role_Animation", "5", 0, "Run"));
  Run(0.5f);
  EXPECT_TRUE(Actor(5)->modelObj->Name().starts_with("bandit"));
  EXPECT_TRUE(Actor(6)->modelObj->Name().starts_with("wolf"));
  EXPECT_TRUE(Near(Actor(5)->Position(), {40, 0, 41}));
  EXPECT_NEAR(Yaw(Actor(5)), 90, 0.1f);
  EXPECT_EQ(Actor(5)->animator->State().name, engine::NameHash("Run"));

  Role(Act("role_Show", "5"));
  Role(Act("role_Clean", "6"));
  // A hidden actor still exists, whereas a cleaned one is gone.
  EXPECT_FALSE(Actor(5)->visibel);
  EXPECT_FALSE(Actor(6));
}

TEST_F(StoryActions, TheDoubleWalksTurnsAndJumps) {
  // Set before actor 0 is first used, since that actor takes its weapon from here. It needs no
  // role_Create row.
  StoryMgr::weaponResId = 1111;
  Role(Act("role_ToPoint", "0", 1000, "face"), "40|0|40", "0|30|0");
  const auto actor = Actor(0);
  EXPECT_EQ(actor->characterVo->weaponAvatar, 1111);
  EXPECT_EQ(actor->currentStatus(), CharacterStatusType::MOVE);
  Role(Act("role_ToPoint", "0", 1000), "44|0|40");
  Run(1.2f);
  EXPECT_TRUE(Near(actor->Position(), {44, 0, 40}));
  EXPECT_EQ(actor->currentStatus(), CharacterStatusType::IDLE);

  // The value 2 is a speed: one second takes the actor from z 40 to 42, where role_Wait stops it
  // far short of 50.
  Role(Act("role_FindRoad", "0", 0, "2"), "44|0|50");
  Run(1);
  Role(Act("role_Wait", "0"));
  Role(Act("role_Turn", "0", 500), "", "0|200|0");
  Run(1);
  EXPECT_TRUE(Near(actor->Position(), {44, 0, 42}));
  EXPECT_NEAR(Yaw(actor), 200, 0.1f);

  Role(Act("role_ToPath", "0", 500, "46|0|44,48|0|42"));
  Run(0.6f);
  EXPECT_TRUE(Near(actor->Position(), {48, 0, 42}));
  Role(Act("role_Jump", "0", 0, "90"));
  Run(0.3f);
  EXPECT_GT(actor->Position().y, 0);
  EXPECT_NEAR(Yaw(actor), 90, 5);

  // The weapon number is static and would outlast this story if no row set it back.
  Do(Act("cg_ShowEvent", "ResetWeapon"));
  EXPECT_EQ(StoryMgr::weaponResId, 0);
}

TEST_F(StoryActions, EffectsAndParkedObjectsGoWithTheStory) {
  const auto gate = SceneNode::Make("Gate"), banner = SceneNode::Make("Banner"), cart = SceneNode::Make("Cart");
  // The tag is what sets the banner apart from the gate: both are hidden by a row, but only the
  // untagged gate is destroyed at the end.
  banner->SetTag("Flag");
  // Three ways for an effect to end: the first lasts until the story stops, the second runs out
  // after 500 ms, the third is removed by a row.
  Do("cg_Effect", Act("effect_Add", "1|skill/quake"), "1|2|3");
  Do("cg_Effect", Act("effect_Add", "2|skill/quake", 500));
  Do("cg_Effect", Act("effect_Add", "3|skill/quake"));
  Do("cg_Effect", Act("effect_ToPoint", "1", 500), "4|5|6");
  // The cart is hidden and then shown again, so the end of the story leaves it alone.
  for (const char* value : {"Gate|0", "Banner|0", "Cart|0", "Cart|1"}) Do(Act("obj_Show", value));
  Do(Act("effect_Remove", "3"));
  Run(1);
  const auto effect = World::Find("stroyEffect_1");
  EXPECT_EQ(effect->Child(0)->Transform().Position(), (Vector3{4, 5, 6}));
  EXPECT_FALSE(World::Find("stroyEffect_2") || World::Find("stroyEffect_3") || gate->Active());

  story->stopStory();
  EXPECT_FALSE(effect || gate);
  EXPECT_TRUE(banner && cart->Active());
}

TEST_F(StoryActions, TheCameraMovesAndAims) {
  Cam(Act("cam_Position", "", 500), "10|5|10", "20|30|0");
  Run(0.6f);
  EXPECT_TRUE(Near(camera->Transform().Position(), {10, 5, 10}) && Near(camera->Transform().Euler(), {20, 30, 0}));
  // The slot is a point to look at here, not a set of angles.
  Cam(Act("cam_Rotate", "", 500), "0|0|10");
  Run(0.6f);
  EXPECT_TRUE(LooksAt({0, 0, 10}));
  // The value holds the points to travel through, the slot the point to face on arrival.
  Cam(Act("cam_Path", "12|5|12,20|5|10", 500), "20|0|40");
  Run(0.7f);
  EXPECT_TRUE(Near(camera->Transform().Position(), {20, 5, 10}) && LooksAt({20, 0, 40}));

  Role(Act("role_Create", "3|wolf"), "60|0|10");
  // Without a slot the camera stays where it is and only turns, towards the node of actor 3.
  Cam(Act("cam_MoveLookPos", "", 500, "stroyModel_3"));
  Run(0.7f);
  EXPECT_TRUE(Near(camera->Transform().Position(), {20, 5, 10}) && LooksAt({60, 0, 10}));

  // The move takes 5 s and is still under way when the story stops, so its component has to be
  // taken off the camera.
  Cam(Act("cam_MoveLookPos", "", 5000), "1|1|1", "2|2|2");
  Settle();
  story->stopStory();
  EXPECT_FALSE(camera->Get<CameraMoveLook>());
}

TEST_F(StoryActions, AMotionWaitsForItsActorAndHandsTheCameraBack) {
  const auto crane = SceneNode::Make("Crane");
  StoryActionPo motion = Act("cam_MotionPath", "3|Crane", 1000);
  StoryActionPo other = Act("role_Create", "4|wolf"), actor = Act("role_Create", "3|bandit");
  // These rows share one story, so their families are set by hand instead of through Cam and Role.
  motion.funcType = "cg_Cam";
  other.funcType = actor.funcType = "cg_RoleControl";
  // The motion names actor 3, who appears only in the second step. Actor 4, created beside it,
  // must not set it off, so the camera keeps its own parent until the signal.
  Play({{Lock(), motion, other, Pause()}, {actor, Pause()}});
  Run(0.5f);
  EXPECT_EQ(camera->Parent(), cameraParent);
  Signal(MsgType::STORY_NEXT);
  ASSERT_TRUE(Until([&] { return camera->Parent() == crane; }));
  EXPECT_TRUE(Actor(3)->modelObj);
  // The path lasts 1000 ms, after which the camera returns to its former parent.
  Run(1.1f);
  EXPECT_EQ(camera->Parent(), cameraParent);
}

TEST_F(StoryActions, FadesAndSlowMotion) {
  Do(Act("cam_Fadeout_White"));
  EXPECT_EQ(camera->Get<FadeInOut>()->color, Color::White);
  Do(Act("cam_Fadein", "", 1000));
  EXPECT_EQ(camera->Get<FadeInOut>()->color, Color::Black);

  // Waits 1 s, then runs at half speed for 2 s of slowed time, which take 4 s of real time. The
  // samples at 0.9, 1.2, 4.8 and 5.2 s lie on both sides of the two changes.
  Do(Act("cg_SlowMotion", "1|2|0.5"));
  for (const auto& [seconds, scale] : {std::pair{0.9f, 1.0f}, {0.3f, 0.5f}, {3.6f, 0.5f}, {0.4f, 1.0f}}) {
    Run(seconds);
    EXPECT_EQ(Clock::TimeScale(), scale);
  }
  EXPECT_FALSE(camera->Get<FadeInOut>());
}

TEST_F(StoryActions, RowsReachTheServerAndOtherFeatures) {
  Heard dungeon(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE),
      naming(NotificationConstant::CHANGENAME_SHOW);
  Heard battle(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  // Coordinates go out in hundredths, cut off towards zero: 1.234 becomes 123 and -5.678 becomes
  // -567.
  Do("cg_Defaut", Act("cg_HeroToPoint"), "1.234|0|-5.678", "0|90|0");
  // The value decides between opposites: a pet is called with a number and removed without one, a
  // dungeon is announced with a number and left without one, and auto battle is on for 1 and off
  // for 2.
  for (const auto& row :
       {Act("cg_AddPet", "12"), Act("cg_AddPet"), Act("cg_EnterDungeon"), Act("cg_EnterDungeon", "31"),
        Act("cg_OpenAutoBattle", "1"), Act("cg_OpenAutoBattle", "2"), Act("cg_RoleEvent", "", 0, "showBossId|44")}) {
    Do(row);
  }
  Do(Act("cg_ShowUI", "CHANGENAME_SHOW"));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOVE_POS, 123, 0, -567));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RAID_CALL_PET, 12));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RAID_REMOVE_PET));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}));
  EXPECT_EQ(dungeon.Take<Ptr<DungeonInfoVO>>().at(0)->dungeonID, 31);
  EXPECT_EQ(battle.Take<bool>(), (std::vector{true, false}));
  EXPECT_EQ(story->showBossId, 44);
  EXPECT_EQ(naming.Take<bool>(), std::vector{false});
  // The System layer has to be visible even though the row runs in a locked story.
  EXPECT_TRUE(Shown(CanvasLayerOption::System));
}

}  // namespace G
