/*
 * Tests an object pool with small objects that write their name to a string on release, so that
 * the string shows what went and in which order. The fixture shifts the engine clock by hand
 * instead of waiting.
 */
#include "engine/scene/Clock.h"
#include "resource/framework/ObjectPool.h"
#include "tests/EngineTest.h"

namespace object_pool_test {
namespace {

using F::ObjectPool;
using F::Ptr;

struct Thing : F::ObjectBase {
  Thing(std::string name, std::string& log) : ObjectBase(name, name), log(log) {}
  void Release(bool closing) override { log += name + (closing ? "! " : " "); }
  std::string& log;
};

class ObjectPoolTest : public EngineTest {
 protected:
  Ptr<F::ObjectBase> Add(const char* name, bool spawned = false) {
    const Ptr<F::ObjectBase> thing = F::New<Thing>(name, released_);
    pool_.Register(thing, spawned);
    return thing;
  }
  static void Pass(int seconds) { engine::Clock::SetUtc(engine::Clock::UtcNow() + seconds * 1000); }

  std::string released_;
  // Declared after released_, so it is destroyed first, while the string its objects refer to
  // still exists.
  ObjectPool pool_{"pool", true};
};

TEST_F(ObjectPoolTest, KeepsEverythingByDefault) {
  Add("a");
  Pass(1'000'000);
  pool_.Update(1);
  pool_.SetCapacity(0);
  EXPECT_EQ(pool_.count(), 1);
}

TEST_F(ObjectPoolTest, SharesByName) {
  const auto a = Add("a", true);
  EXPECT_TRUE(pool_.Spawn("a") == a);
  EXPECT_EQ(a->spawnCount, 2);
  EXPECT_FALSE(pool_.Spawn("b"));
  // A new object, but Thing passes its name as the target too, so the target equals the first
  // one's.
  Add("a");
  EXPECT_EQ(pool_.count(), 1) << "the target is known";

  ObjectPool alone("alone", false);
  alone.Register(a, true);
  EXPECT_FALSE(alone.Spawn("a"));
  alone.Unspawn(a->target);
  EXPECT_TRUE(alone.Spawn("a"));
}

TEST_F(ObjectPoolTest, LosesTheOldestBeyondItsCapacity) {
  for (const char* name : {"p", "q"}) Add(name);
  Pass(1);
  Add("r");
  Add("held", true);
  Add("locked")->locked = true;
  pool_.SetCapacity(4);
  EXPECT_EQ(released_, "p ");
  // Capacity 1 would cost three of the four left, but the held and the locked one stay, so only q
  // and r go.
  pool_.SetCapacity(1);
  EXPECT_EQ(released_, "p q r ");
  pool_.Close();
  EXPECT_EQ(released_, "p q r held! locked! ");
  EXPECT_EQ(pool_.count(), 0);
}

TEST_F(ObjectPoolTest, LosesWhatNobodyHeldForTooLong) {
  pool_.SetExpireTime(10);
  pool_.autoReleaseInterval = 2;
  Add("old");
  const auto held = Add("held", true);
  Pass(1);
  Add("threshold");
  // Now "old" is 11 seconds old and "threshold" exactly 10, which is not yet too long.
  Pass(10);
  pool_.Update(1.5f);
  EXPECT_EQ(released_, "") << "the interval is not over";
  pool_.Update(1);
  EXPECT_EQ(released_, "old ");
  pool_.Unspawn(held->target);
  EXPECT_EQ(released_, "old ") << "its time begins when it is given back";
}

}  // namespace
}  // namespace object_pool_test
