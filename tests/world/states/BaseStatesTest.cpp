/*
 * Sends characters through status changes, runs and stops, and reads the outcome from animator
 * parameters, the current status, the weapon node and the sound source. The work is done on the
 * fixture's hero or on an added wolf, player or mount. What takes frames to arrive, such as a new
 * model, is awaited with Until; the rest is checked straight after the call.
 */
#include "engine/motion/AudioSource.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/OwnNotes.h"
#include "world/characters/Horse.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/states/CharacterFsm.h"

namespace G {

class BaseStates : public CharacterTest {
 protected:
  using Status = CharacterStatusType;
  using Sub = CharacterAnimationSubType;
};

TEST_F(BaseStates, CurrentStateStartsAgainOnlyWhenAskedTo) {
  Heard dancing(NotificationConstant::MARRY_DANCING);
  hero->ChangeStatus(Status::PLAY_ANIMATION, false, Sub::MarryDancing);
  // The hero is already in PLAY_ANIMATION and the flag is false, so this call is dropped and the
  // first sub type stays.
  hero->ChangeStatus(Status::PLAY_ANIMATION, false, Sub::Dancing);
  EXPECT_EQ(hero->animator->Int("MoveSubType"), Sub::MarryDancing);
  EXPECT_EQ(dancing.Take<bool>(), std::vector{true});

  // With true the state starts afresh and announces false. Take empties the list, so the earlier
  // true does not show up again.
  hero->ChangeStatus(Status::PLAY_ANIMATION, true, Sub::Dancing);
  EXPECT_EQ(hero->animator->Int("MoveSubType"), Sub::Dancing);
  EXPECT_EQ(dancing.Take<bool>(), std::vector{false});
}

TEST_F(BaseStates, APoseOutlastsAChangeOfClothes) {
  constexpr int kOtherBody = 70009;
  hero->ChangeStatus(Status::PLAY_ANIMATION, true, Sub::Meditation);
  // The new model arrives some frames later; without this comparison the last check could read the
  // old model's animator.
  const auto before = hero->modelObj;
  hero->UpdateAvatar(kOtherBody, 0, 0, false);
  ASSERT_TRUE(Until([&] { return hero->modelObj != before; }));
  EXPECT_EQ(hero->animator->Int("MoveSubType"), Sub::Meditation);
}

TEST_F(BaseStates, StatesThatAKindLacksAreIgnored) {
  const auto wolf = Add(RoleType::MONSTER, kWolf);
  // Registering a number is not enough to make it a state: 55 must leave the wolf idle just as the
  // other two do.
  wolf->_fsm->RegistStatus(55);
  for (const int status : {Status::JUMP_UP, Status::PLAY_ANIMATION, 55}) {
    wolf->ChangeStatus(status, true);
    EXPECT_EQ(wolf->currentStatus(), Status::IDLE);
  }
}

TEST_F(BaseStates, WorkPutsTheWeaponAwayAndDancingDoesNot) {
  hero->goWeapon = SceneNode::Make("Sword");
  for (const auto& [sub, armed] : {std::pair{Sub::Collection, false}, {Sub::PassOn, false}, {Sub::Dancing, true}}) {
    hero->ChangeStatus(Status::PLAY_ANIMATION, false, sub);
    EXPECT_EQ(hero->goWeapon->Active(), armed) << sub;
    hero->ChangeStatus(Status::IDLE);
    EXPECT_TRUE(hero->goWeapon->Active());
  }
}

TEST_F(BaseStates, HeroIsHeardWhileItRuns) {
  hero->RunToPoint(At(10, 0));
  EXPECT_TRUE(Until([&] { return hero->audioSource->IsPlaying(); }));
  hero->RunStop(false);
  // Toggling the node would expose a source that starts again on activation.
  hero->Node().SetActive(false);
  hero->Node().SetActive(true);
  EXPECT_FALSE(hero->audioSource->IsPlaying());
}

TEST_F(BaseStates, StepsAreHeardOnceEffectsAreSwitchedOn) {
  const auto settings = EmberFacade::Proxy<SettingProxy>();
  settings->SetSoundEffect(false);
  hero->RunToPoint(At(10, 0));
  EXPECT_TRUE(Until([&] { return hero->audioSource->IsPlaying(); }));
  // Silenced steps still play, at volume 0, so the switch takes effect in the middle of a run.
  EXPECT_EQ(hero->audioSource->volume, 0);
  settings->SetSoundEffect(true);
  EXPECT_GT(hero->audioSource->volume, 0);
}

TEST_F(BaseStates, RiderRunsAndRestsWithItsMount) {
  const auto rider = Loaded(Add(RoleType::PLAYER))->As<Player>();
  Ref<Horse> mount;
  SceneNodeFactory::createHorse(rider->characterVo, 70008, At(1, 1), {}, rider,
                                [&](const Ref<Horse>& made) { mount = made; });
  ASSERT_TRUE(Until([&] { return static_cast<bool>(mount); }));
  // In order: mount runs, rider's running pose, rider's resting pose, riding type.
  const auto pose = [&] {
    return std::tuple(mount->animator->Bool("Run"), rider->animator->Bool("RidingRun"),
                      rider->animator->Bool("RidingIdle"), rider->animator->Int("RidingType"));
  };

  rider->ridingType = 2;
  mount->RunToPoint(At(9, 1));
  EXPECT_EQ(pose(), std::tuple(true, true, false, 2));
  mount->RunStop(false);
  EXPECT_EQ(pose(), std::tuple(false, false, true, 2));

  // With 99 the rider keeps the resting pose and type 0 while the mount runs; 99 returns only at
  // rest.
  rider->ridingType = 99;
  mount->RunToPoint(At(9, 1));
  EXPECT_EQ(pose(), std::tuple(true, false, true, 0));
  mount->RunStop(false);
  Settle();
  EXPECT_EQ(pose(), std::tuple(false, false, true, 99));
}

TEST_F(BaseStates, WhoCameDeadLiesAlready) {
  // The clip lasts 2 s and State().time is a fraction of it: a wolf that came dead starts at 0.75,
  // and 0.75 * 2 = 1.5 s.
  for (const auto& [state, seconds] : {std::pair{RoleType::STATE_STAND, 0.f}, {RoleType::STATE_DIE, 1.5f}}) {
    const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf));
    wolf->animator->controller = Assets::Load<AnimatorController>("Wolf");
    wolf->animator->Script("Die", {.length = 2});
    wolf->characterVo->state = state;
    wolf->ChangeStatus(Status::DIE);
    wolf->animator->Advance(0);
    EXPECT_EQ(wolf->animator->State().name, NameHash("Die"));
    EXPECT_FLOAT_EQ(wolf->animator->State().time * 2, seconds);
  }
}

}  // namespace G
