/*
 * Puts heroes and other players on mounts and checks what the pair does together: riding on to a
 * goal, facing, hiding, jumping, being rooted and getting off. Mount plays the server's message
 * and Under then waits until the rider's horse is there, so a test that looks at the horse calls
 * them in that order. While somebody rides, place and facing are read from the horse, because the
 * rider hangs under its saddle. What the client asks of the server is read from the sent messages,
 * and ForgetSent comes first where earlier ones would spoil the result.
 */
#include "engine/motion/Animator.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveRole.h"
#include "tests/world/control/SteeredHeroTest.h"
#include "world/WorldNotes.h"
#include "world/camera/BuildingTransparent.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Horse.h"
#include "world/combat/CharacterWrap.h"

namespace G {

class Riding : public SteeredHeroTest {
 protected:
  static constexpr int kBay = 70008, kBlack = 70022;

  // A mount of 0 takes the rider down, and a skin of 0 leaves the mount its own look. The numbers
  // go out in the order the message needs: rider, mount, skin.
  static void Mount(int mount, int skin = 0, int id = TestScene::kHeroUid) {
    Receive(ProtocolOut::CMD_MAP_MOUNT, Varint{id}, Varint{mount}, Varint{skin});
  }
  // The horse may come some frames after the message, hence the wait. A timeout fails the test but
  // doesn't end it, so the result can then be null.
  static Ref<Horse> Under(const Ref<Player>& rider) {
    EXPECT_TRUE(Until([&] { return bool(rider->horse); }));
    return rider->horse;
  }
};

TEST_F(Riding, TheHeroRidesOnToItsGoalAndWalksOnAfterwards) {
  // The goal is set on foot, so the horse has to take it over when it comes.
  hero->FindRoad(At(0, 18));
  Mount(kBay);
  const auto horse = Under(hero);
  EXPECT_EQ(hero->Node().Parent()->Name(), "Saddle");
  EXPECT_EQ(hero->Node().Transform().LocalPosition(), (Vector3{-0.18f, -0.42f, 0}));
  EXPECT_FALSE(hero->goWeapon->Active());
  ForgetSent();
  Run(1);
  EXPECT_TRUE(horse->isMove && hero->animator->Bool("RidingRun") && horse->dustEffect);
  EXPECT_EQ(hero->animator->Int("RidingType"), 1);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_MAP_MOVE_POS));

  // This sends a mount request of 0; the test then gives the server's answer itself with Mount(0).
  hero->UpOrDownHorse(false);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, 0));
  Mount(0);
  // The local ref turns false once the horse has been destroyed, even though the test still holds
  // it.
  EXPECT_FALSE(horse || hero->isRidingHorse || hero->animator->Bool("RidingRun"));
  EXPECT_TRUE(hero->goWeapon->Active());
  EXPECT_TRUE(Until([&] { return Near(hero->Position(), At(0, 18)); }));
}

TEST_F(Riding, ARideThatWasBrokenOffIsNotResumed) {
  Mount(kBay);
  const auto horse = Under(hero);
  hero->FindRoad(At(0, 18));
  Run(0.5f);
  // Stopping the ride drops its goal. If the goal were kept, the hero would walk on towards it
  // after the dismount and leave the halting place.
  horse->RunStop(true);
  const Vector3 halt = horse->Position();
  Mount(0);
  Run(0.5f);
  EXPECT_TRUE(Near(hero->Position(), halt));
}

TEST_F(Riding, WhoIsSentElsewhereAmidAFightStaysOnHisMount) {
  Appear({.id = 7, .at = At(18, 0)});
  Order(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  Run(0.5f);
  ASSERT_TRUE(hero->isMove) << "to the wolf";
  // Replaces the walk to the wolf that the auto battle has begun, so the mount comes while the
  // hero follows an order of his own.
  hero->FindRoad(At(0, 18));
  Run(0.5f);
  ForgetSent();
  Mount(kBay);
  Under(hero);
  Run(0.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOUNT));
}

TEST_F(Riding, AHeroWhoArrivesMountedIsFollowedByTheCamera) {
  OrderTeleport({.id = TestScene::kVillage});
  ASSERT_TRUE(AwaitMapReady());
  Receive(ProtocolOut::CMD_MAP_READY, Varint{TestScene::kHeroUid});
  // The mount is already part of the appearing record, so no mount message is needed here.
  Appear({.id = TestScene::kHeroUid, .kind = RoleType::PLAYER, .roleId = TestRole::kId, .mount = kBay});
  // Asks the scene for the hero, since the fixture's own field dates from before the teleport.
  const auto horse = Under(SceneController::CurrentHero());
  EXPECT_TRUE(horse->synchrMachine && Near(horse->Position(), TestCharacter().at));
  EXPECT_EQ(World::FindOne<BuildingTransparent>()->targetObject, RefTo(&horse->Node()));
}

TEST_F(Riding, AMountThatComesUnderAHeldStickFacesWhereItGoes) {
  Order(NotificationConstant::ROLE_CONTROL_MOVE_START);
  Push(90);
  Mount(kBay);
  const auto horse = Under(hero);
  horse->SetYaw(0);  // as scenes do with whoever arrives
  // The same push as before the mount came. It must turn the horse although the direction of the
  // stick hasn't changed.
  Push(90);
  Run(0.5f);
  EXPECT_NEAR(horse->Node().Transform().Euler().y, 90, 1);
}

TEST_F(Riding, RiderAndMountFaceTheSameWay) {
  // Compares world directions, so a yaw of 90 is {1, 0, 0} and a yaw of 0 is {0, 0, 1}.
  const auto bothFace = [&](Vector3 way) {
    return Near(hero->Node().Transform().Forward(), way, 0.05f) &&
           Near(hero->horse->Node().Transform().Forward(), way, 0.05f);
  };
  hero->characterVo->horseResourceId = kBay;
  hero->AddHorse();
  hero->SetYaw(90);
  const auto horse = Under(hero);
  EXPECT_TRUE(bothFace({1, 0, 0}));

  SceneController::SetHeroDirOnEnterNewScene();
  EXPECT_TRUE(bothFace({0, 0, 1}));

  // Only the horse is turned away, yet the adjustment that is called on the hero has to bring both
  // back to 0.
  horse->SetYaw(90);
  hero->AdjustRotationByConfig();
  Run(1.2f);
  EXPECT_TRUE(bothFace({0, 0, 1}));
}

TEST_F(Riding, WingsGrowOutOfTheBackWhereverTheirBearerFaces) {
  constexpr int kCloudWings = 1201;
  const auto turned = [&] {
    // Body() is asked anew at each call, because the wings pass from the hero to the horse when he
    // mounts.
    return Angle(hero->bodyEffect->Transform().Forward(), hero->Body()->Node().Transform().Forward());
  };
  // At a yaw of 0, wings that ignore their bearer would look right too; 180 tells the two cases
  // apart.
  hero->SetYaw(180);
  hero->UpdateAvatar(0, 0, kCloudWings, false);
  Run(1);
  EXPECT_NEAR(turned(), 0, 0.1f);
  Mount(kBay);
  Under(hero);
  Run(1);
  EXPECT_EQ(hero->bodyEffect->Parent().Get(), &hero->horse->Node());
  EXPECT_NEAR(turned(), 0, 0.1f);
}

TEST_F(Riding, WhoWalksOnWhileTheMountLoadsGoesOnFromThere) {
  const auto rider = Appear({.id = 7, .kind = RoleType::PLAYER, .at = At(-9, 3)})->As<Player>();
  rider->RunToPoint(At(9, 3));
  Run(0.5f);
  Mount(kBay, 0, 7);
  // Read right after the message, while the rider may still be walking from -9 towards 9. A horse
  // placed where the order arrived, not where the rider got to, would be a step back.
  const float x = rider->Position().x;
  const auto horse = Under(rider);
  EXPECT_GE(horse->Position().x, x);
  EXPECT_TRUE(Until([&] { return Near(horse->Position(), At(9, 3)); }));
}

TEST_F(Riding, AJumpFromTheSaddleGoesWhereTheMountFaces) {
  Mount(kBay);
  Under(hero)->SetYaw(120);
  hero->DoJump();
  Settle();
  const auto jump = SentCommand(ProtocolIn::CMD_MAP_JUMP);
  // The angle comes after a byte and a place, so both must be read off first.
  jump->ReadByte();
  ReadPlace(*jump);
  EXPECT_NEAR(jump->ReadFloat(), 120, 0.1f);
}

TEST_F(Riding, OnlyTheLastMountComes) {
  const auto mounts = [] { return World::FindAll<Horse>().size(); };
  // Both orders fall into one frame, so the dismount has to call off a mount that is still on its
  // way.
  InOneFrame([] { Mount(kBay), Mount(0); });
  Run(0.5f);
  EXPECT_EQ(mounts(), 0u);
  // The last of the three orders wins. The skin decides the horse's name and the seat offset,
  // while the record keeps the id of the mount itself.
  InOneFrame([] { Mount(kBay, kBlack), Mount(kBay), Mount(kBay, kBlack); });
  Run(0.5f);
  EXPECT_EQ(mounts(), 1u);
  EXPECT_EQ(hero->horse->Node().Name(), "70022");
  EXPECT_EQ(hero->Node().Transform().LocalPosition(), (Vector3{0.1f, -0.6f, 0.2f}));
  EXPECT_EQ(hero->characterVo->horseResourceId, kBay);
}

TEST_F(Riding, WithoutAMountToShowTheHeroStaysOnFoot) {
  constexpr int kUnknown = 9, kNoModel = 80066;
  for (const int mount : {kUnknown, kNoModel}) {
    Mount(mount);
    Run(0.5f);
    // Body() is the hero himself as long as nothing carries him.
    EXPECT_EQ(hero->Body(), hero) << mount;
  }
  hero->UpOrDownHorse(true);
  EXPECT_EQ(Tips(), TextOf(21800024));
}

TEST_F(Riding, AnotherRiderIsHiddenAndShownWithItsMount) {
  const auto rider = Appear({.id = 7, .kind = RoleType::PLAYER, .at = At(3, 3)})->As<Player>();
  // Hidden before the horse comes, so the horse has to take over that state on arrival. It still
  // moves while unseen.
  rider->SetVisibel(false);
  Mount(kBay, 0, 7);
  const auto horse = Under(rider);
  EXPECT_FALSE(horse->modelObj->Active() || rider->Node().ActiveInScene() || horse->synchrMachine);
  horse->RunToPoint(At(8, 3));
  Run(3);
  EXPECT_TRUE(Near(horse->Position(), At(8, 3)));
  rider->SetVisibel(true);
  EXPECT_TRUE(rider->Node().ActiveInScene());
  // Only the rider's id is named, and the horse has to go with him.
  Disappear({7});
  EXPECT_FALSE(horse);
}

TEST_F(Riding, AMountCanBeShownWithoutRiding) {
  hero->AddHorseModel(kBay);
  const auto horse = Under(hero);
  EXPECT_TRUE(hero->GetIsShowHorse() && !hero->isRidingHorse);
  hero->ShowHorseOnly(true);
  EXPECT_FALSE(hero->Node().ActiveInScene());
  hero->ShowHorseOnly(false);
  // Taking the model away must put the hero back at his own place, without the offset of the seat.
  hero->RemoveHorseModel();
  EXPECT_TRUE(!horse && hero->Node().ActiveInScene() && Near(hero->Position(), At(0, 0)));
}

TEST_F(Riding, AMountThatComesDuringAJumpEndsIt) {
  Jump();
  Run(0.2f);
  Mount(kBay);
  const auto horse = Under(hero);
  Run(1);
  EXPECT_FALSE(hero->IsJump());
  // The horse stands on the ground and not at the height the jump had reached.
  EXPECT_NEAR(horse->Position().y, At(0, 0).y, 0.01f);
  EXPECT_EQ(hero->Node().Transform().LocalPosition(), (Vector3{-0.18f, -0.42f, 0}));
}

TEST_F(Riding, AWalkThatAJumpHasEndedIsNotGoneOnWithByTheMount) {
  const auto rider = Appear({.id = 7, .kind = RoleType::PLAYER, .at = At(-9, 3)})->As<Player>();
  rider->RunToPoint(At(9, 3));
  Run(0.5f);
  const Varint id{7};
  // The jump starts and ends at the point the walk had reached, so it covers no ground. Had the
  // goal at At(9, 3) outlived it, the horse would run there within the last second.
  const auto here = Hundredths(rider->Position());
  Receive(ProtocolOut::CMD_MAP_JUMP, std::uint8_t{1}, id, here, 0.f);
  Run(0.3f);
  Receive(ProtocolOut::CMD_MAP_JUMPEND, id, here, 0.f);
  Run(1);
  const Vector3 landed = rider->Position();
  Mount(kBay, 0, 7);
  const auto horse = Under(rider);
  Run(1);
  EXPECT_TRUE(Near(horse->Position(), landed, 0.1f));
}

TEST_F(Riding, ARootHoldsTheMountAndTheWayGoesOnAfterIt) {
  constexpr int kRoot = 4110073;
  Mount(kBay);
  const auto horse = Under(hero);
  hero->FindRoad(At(0, 18));
  Run(0.5f);
  // With 9 as its last number the report puts the root on; the same report with 0 lifts it.
  hero->characterWrap->ReportBuff({1, kRoot, 9});
  const Vector3 held = horse->Position();
  Push(90);
  // Neither the stick nor a new path moves a rooted horse, but the path is remembered: afterwards
  // it goes to At(0, 15) and not to the older At(0, 18).
  hero->FindRoad(At(0, 15));
  Run(0.5f);
  EXPECT_TRUE(Near(horse->Position(), held));
  hero->characterWrap->ReportBuff({1, kRoot, 0});
  EXPECT_TRUE(Until([&] { return Near(horse->Position(), At(0, 15)); }));
}

TEST_F(Riding, TheStickLeadsTheMount) {
  Mount(kBay);
  const auto horse = Under(hero);
  Settle();
  ForgetSent();
  // With the camera at 0 degrees a push of 90 is also 90 in the world, which is along +x.
  CameraController::cameraDegree = 0;
  Order(NotificationConstant::ROLE_CONTROL_MOVE_START);
  Push(90);
  Run(0.5f);
  EXPECT_GT(horse->Position().x, At(1, 0).x);
  const auto start = SentCommand(ProtocolIn::CMD_MAP_MOVE_START1);
  EXPECT_TRUE(Near(ReadPlace(*start), At(0, 0), 0.02f));
  EXPECT_NEAR(start->ReadFloat(), 90, 0.01f);
  Order(NotificationConstant::ROLE_CONTROL_MOVE_END);
  Settle();
  EXPECT_TRUE(Near(ReadPlace(*SentCommand(ProtocolIn::CMD_MAP_MOVE_END1)), horse->Position(), 0.02f));
}

TEST_F(Riding, AFightAndAStunAskForTheDismountOnceButAHitDoesNot) {
  constexpr int kWave = 301011, kStun = 4110071;
  const Varint me{TestScene::kHeroUid}, wolf{Appear({.id = 7, .at = At(3, 0)})->characterVo->id};
  // The count is a running total, so an unchanged number means that nothing new was asked.
  const auto dismounts = [] {
    Run(0.5f);
    return TimesSent(ProtocolIn::CMD_MAP_MOUNT);
  };
  Mount(kBay);
  Under(hero);
  Receive(ProtocolOut::CMD_MAP_DAMAGE, me, wolf, Varint{90}, Varint{100}, Varint{10}, Varint{0}, Varint{kWave});
  EXPECT_EQ(dismounts(), 0);

  for (const bool onAPath : {true, false}) {
    // The path comes first on purpose: with autoFindVo set, entering battle asks for nothing and
    // the total stays 0. Without it the total rises to 1. This order also leaves the shared field
    // null at the end.
    SceneController::autoFindVo = onAPath ? New<AutoFindVo>() : nullptr;
    Receive(ProtocolOut::CMD_MAP_ENTERBATTLE, std::uint8_t{1});
    EXPECT_EQ(dismounts(), onAPath ? 0 : 1);
  }

  Receive(ProtocolOut::CMD_MAP_BUFF, me, std::int16_t{1}, Varint{1}, Varint{kStun}, Varint{1}, Varint{0}, Varint{4},
          Varint{1});
  // Still 1, because the request made for the fight isn't repeated for the stun.
  EXPECT_EQ(dismounts(), 1);
}

}  // namespace G
