/*
 * Takes effects from the pool of EffectHelper for an owner whose answers can be changed while the
 * effect lives, then checks when they return, who is told and what carries over to the next use.
 * An effect goes back either by itself when its time is over or through Recycle0, and a later
 * request for the same path gets the same node again. How many are given depends on the quality
 * setting, a limit for the path and the owner's place before the main camera. EndEffectHelper,
 * which keeps effects of its own, is tried with the same owner.
 */
#include "engine/motion/Particles.h"
#include "engine/space/Camera.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "tests/world/effects/EffectTest.h"
#include "world/effects/EffectHelper.h"
#include "world/effects/EndEffectHelper.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class EffectPool : public EffectTest {
 protected:
  struct Owner : Object, IOwnedEffect {
    Ref<SceneNode> node = SceneNode::Make("Owner");
    float speed = 1;
    bool leader = false, rides = false, leftSkill = false;

    Ref<SceneNode> Transform() const override { return node; }
    bool IsFollowPos() const override { return true; }
    bool IsFollowRot() const override { return false; }
    float PlaySpeed() const override { return speed; }
    bool ByLeader() const override { return leader; }
    bool IsRidingHorse() const override { return rides; }
    bool HasLeftSkill() const override { return leftSkill; }
  };

  // The pool refuses owners out of view, so a main camera has to exist before anything is taken.
  // From z = -20 it sees the owner at the origin. Quality 2 gives the widest limit of those tried,
  // ten effects of a path.
  EffectPool() {
    const auto camera = SceneNode::Make("Camera");
    camera->SetTag("MainCamera");
    camera->Add<Camera>();
    camera->Transform().SetPosition({0, 0, -20});
    SetQuality(2);
  }
  static void SetQuality(int quality) { Facade::Proxy<SettingProxy>()->SettingModel->iQuality = quality; }
  // Asks for 10 s. A spark is over sooner by its own particles, while a loop uses the full time.
  Ref<EffectNode> Take(std::string_view path, int limit = 0) {
    return EffectHelper::GetEffectItem0(path, &owner, 10, {}, limit, [this] { ++ended; });
  }
  static Vector3 PlaceOf(const Ref<EffectNode>& effect) { return effect->Node().Transform().Position(); }

  Owner owner;
  int ended = 0;
};

TEST_F(EffectPool, AnEffectReturnsASecondAfterItsLifeAndIsTakenAgain) {
  for (const auto& [path, life] : {std::pair{"a\\spark", 2.0f}, {"a/loop", 10.0f}}) {
    ended = 0;
    const auto effect = Take(path);
    // The effect stays one second beyond its life. For the spark that is 3 s: active after 2.9 s,
    // returned by 3.3 s.
    engine_.Run(life + 0.9f);
    EXPECT_TRUE(effect->Node().Active()) << path;
    engine_.Run(0.4f);
    EXPECT_FALSE(effect->Node().Active()) << path;
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(Take(path), effect);
    // One child means that the second use kept the loaded content and did not load it once more.
    EXPECT_EQ(effect->Node().ChildCount(), 1);
    EffectHelper::Recycle0(effect);
  }
}

TEST_F(EffectPool, ALoopLastsAsLongAsItsPresentOwnerAsks) {
  const auto effect = EffectHelper::GetEffectItem0("a/loop", &owner, 300);
  Load();
  EffectHelper::Recycle0(effect);
  EXPECT_EQ(EffectHelper::GetEffectItem0("a/loop", &owner, 1), effect);
  // One second asked plus one to fade out make 2 s. Had the 300 s of the first use survived, the
  // effect would still be active.
  engine_.Run(2.5f);
  EXPECT_FALSE(effect->Node().Active());
}

TEST_F(EffectPool, TakenAgainWhileItLoadsItTellsItsNewOwner) {
  const auto effect = Take("a/spark");
  EffectHelper::Recycle0(effect);
  bool toldNext = false;
  EXPECT_EQ(EffectHelper::GetEffectItem0("a/spark", &owner, 10, {}, 0, [&] { toldNext = true; }), effect);
  engine_.Run(4);
  EXPECT_TRUE(toldNext);
}

TEST_F(EffectPool, QualityAndPathLimitAllButTheHerosEffects) {
  struct Case {
    int quality, limit, given;
  };
  // The smaller of the two limits counts and a path limit of 0 means none: quality 2 with limit 2
  // gives 2, and so does quality 0 with limit 5. Twelve attempts are enough to pass the highest
  // limit, ten.
  for (const Case& c : {Case{0, 0, 2}, {1, 0, 5}, {2, 0, 10}, {2, 2, 2}, {0, 5, 2}}) {
    SetQuality(c.quality);
    int given = 0;
    for (int i = 0; i < 12; ++i) given += Take("a/loop", c.limit) ? 1 : 0;
    EXPECT_EQ(given, c.given) << c.quality << " " << c.limit;
    owner.leader = true;
    EXPECT_TRUE(Take("a/loop", c.limit));
    owner.leader = false;
    // Effects in use count against the limit, so the next case has to begin without them.
    for (const auto& effect : World::FindAll<EffectNode>()) Destroy(RefTo(&effect->Node()));
  }
}

TEST_F(EffectPool, KeepsTwoHundredAndDropsTheOldest) {
  // Only a leader gets past the limit of ten for a path, which is needed to fill the whole pool.
  owner.leader = true;
  const auto oldest = Take("a/loop");
  for (int i = 1; i < EffectHelper::MAX_EFFECT_NUM; ++i) Take("a/loop");
  EXPECT_TRUE(oldest);
  EXPECT_TRUE(Take("a/loop"));
  EXPECT_FALSE(oldest);
  Load();
}

TEST_F(EffectPool, AnOwnerOutOfViewGetsNone) {
  for (const Vector3 place : {Vector3{0, 0, -30}, {50, 0, 0}, {0, -50, 0}}) {
    owner.node->Transform().SetPosition(place);
    EXPECT_FALSE(Take("a/spark"));
  }
  // Without an owner there is no place to judge, and the effect is given.
  EXPECT_TRUE(EffectHelper::GetEffectItem0("a/spark", {}, 1));
}

TEST_F(EffectPool, AMissingEffectHoldsNoPlace) {
  SetQuality(0);
  // Quality 0 allows two at a time, so the third attempt succeeds only if the failed ones have
  // freed their places.
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(Take("a/lost"));
    Load();
    EXPECT_FALSE(World::FindOne<EffectNode>());
  }
  EXPECT_EQ(ended, 3);
}

TEST_F(EffectPool, FollowsItsOwnerAndEndsInAnotherEffectWhenTheSkillIsOver) {
  const auto effect = EffectHelper::GetEffectItem0("a/loop", &owner, 10, "a/spark");
  effect->localPosition = {0, 1, 0};
  owner.node->Transform().SetPosition({3, 0, 4});
  Load();
  EXPECT_EQ(PlaceOf(effect), (Vector3{3, 1, 4}));
  owner.rides = true;
  engine_.Step();
  // For a riding owner the effect is moved far away, not switched off.
  EXPECT_EQ(PlaceOf(effect), (Vector3{1000, 1000, 1000}));
  owner.rides = false;
  engine_.Step();

  owner.leftSkill = true;
  engine_.Step();
  const auto end = World::FindOne<EffectNode>();
  EXPECT_FALSE(effect->owner);
  EXPECT_EQ(end->path, "a/spark");
  EXPECT_EQ(PlaceOf(end), (Vector3{3, 1, 4}));
}

TEST_F(EffectPool, NothingOfTheLastUseShowsInTheNext) {
  owner.speed = 2;
  const auto effect = Take("a/spark");
  // The speed of 2 and the recycling both come before the content exists, so they must be dealt
  // with once it has loaded.
  EffectHelper::Recycle0(effect);  // while it loads
  Load();
  Take("a/spark")->Open(2);
  const auto particles = effect->Node().Below<Particles>();
  EXPECT_EQ(particles->speed, 2);
  // Open(2) doubles the packed size of 3. The next use must start from 3 again, not from 6.
  EXPECT_EQ(particles->size, 6);
  const auto edge = effect->Node().Find("spark/Blade/Edge");
  edge->SetActive(false);
  EffectHelper::Recycle0(effect);

  owner.speed = 1;
  Take("a/spark");
  EXPECT_EQ(particles->speed, 1);
  EXPECT_EQ(particles->size, 3);
  EXPECT_TRUE(edge->Active());
}

TEST_F(EffectPool, AnEndEffectIsLoadedFirstAndShownFromThenOn) {
  auto& cache = EndEffectHelper::getInstance();
  const auto play = [&](const char* mainPath) {
    cache.playEffect("Effect\\sword|Effect\\spark", {1, 2, 3}, {}, 1, &owner, mainPath, {});
    Load();
    return World::FindOne<Particles>();
  };
  EXPECT_FALSE(play("Template\\Effect\\sword"));
  // By now the end effect has been loaded for the sword, so that nothing shows here is due to the
  // other main path.
  EXPECT_FALSE(play("Template\\Effect\\spear"));
  const auto shown = play("Template\\Effect\\sword");
  ASSERT_TRUE(shown);
  EXPECT_EQ(shown->Node().Transform().Position(), (Vector3{1, 2, 3}));
  owner.node->Transform().SetPosition({5, 0, 0});
  cache.Update();
  EXPECT_EQ(shown->Node().Transform().Position(), (Vector3{5, 0, 0}));
  engine_.Run(1);
  EXPECT_FALSE(shown->Node().Active());
}

TEST_F(EffectPool, AHiddenEffectWaitsForItsOwner) {
  const auto effect = Take("a/loop");
  effect->Hide(true);
  EXPECT_NE(Take("a/loop"), effect);
  effect->Hide(false);
  EXPECT_TRUE(effect->Node().Active());
  effect->Hide(true);
  EffectHelper::Recycle0(effect);
  effect->Hide(false);
  // After Recycle0 the effect is out of use, and unhiding it must not bring it back to life.
  EXPECT_FALSE(effect->Node().Active());
}

}  // namespace G
