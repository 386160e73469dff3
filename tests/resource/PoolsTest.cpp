/*
 * Tests the two pools for scene nodes. ResourceManager keeps copies of a template under a root
 * node of its own and grows the pool when it runs low; SpawnPool keeps a table of active and
 * inactive instances for each template. Both are singletons, and the counts in a test build on the
 * calls before them, so the order of the steps matters.
 */
#include "engine/scene/Scene.h"
#include "resource/pools/ResourceManager.h"
#include "resource/pools/SpawnPool.h"
#include "tests/EngineTest.h"

namespace G::pools_test {

class PoolsTest : public EngineTest {
 protected:
  // The root's name has the id of the template in it, so two templates called "Cell" have separate
  // pools.
  static Ref<SceneNode> Root(const Ref<SceneNode>& cell) {
    return World::Find("ResourceManager/" + cell->Name() + std::to_string(cell->Id()) + "Pool");
  }
  static int Parked(const Ref<SceneNode>& cell) {
    return static_cast<int>(std::ranges::count_if(
        Root(cell)->Children(), [](const auto& node) { return node->template Get<PoolObject>()->isPooled; }));
  }
  Ref<ResourceManager> pools = ResourceManager::Instance();
  Ref<SceneNode> cell = SceneNode::Make("Cell");
};

TEST_F(PoolsTest, GrowAsTheyAreUsed) {
  EXPECT_FALSE(pools->GetObjectFromPool(cell));
  const auto first = pools->GetObjectFromPool(cell, true, 10);
  EXPECT_TRUE(first->ActiveInScene());
  EXPECT_EQ(Parked(cell), 10);
  // Nine of the twelve calls bring the parked count from 10 to 1, and the last three leave it
  // there.
  for (int i = 0; i < 12; ++i) pools->GetObjectFromPool(cell, false);
  EXPECT_EQ(Parked(cell), 1) << "the last one stays to be copied";
  pools->ReturnTransformToPool(first);
  // A node that came from no pool must not end up in one: the next call still gives back first.
  pools->ReturnTransformToPool(SceneNode::Make("Stranger"));
  EXPECT_TRUE(pools->GetObjectFromPool(cell, false) == first);
  EXPECT_FALSE(first->Active());

  const auto other = SceneNode::Make("Cell");
  pools->InitPool(other, 0);
  EXPECT_EQ(Parked(other), 2);
  for (int windows = 0; windows < 3; ++windows) {
    for (int i = 0; i < 2; ++i) Destroy(pools->GetObjectFromPool(other));
    EXPECT_EQ(Parked(other), 1) << "what a window took with it doesn't count";
  }
  // The first call finds 1 parked and none in use, grows to 2 and leaves 1. The second finds 1 and
  // 1, grows by 2 to 3 parked and leaves 2.
  for (int i = 0; i < 2; ++i) pools->GetObjectFromPool(other);
  EXPECT_EQ(Parked(other), 2) << "1 parked and 1 in use, doubled, less the one taken";
}

TEST_F(PoolsTest, GoWithTheTemplatesOfAClosedWindow) {
  const auto taken = pools->GetObjectFromPool(cell, true, 3);
  // Looked up now, because the path is made from the name and id of the cell, which is destroyed
  // next.
  const auto root = Root(cell);
  Destroy(cell);
  pools->InitPool(SceneNode::Make("Cell"), 1);
  EXPECT_TRUE(root) << "one is still in use";
  Destroy(taken);
  pools->InitPool(SceneNode::Make("Cell"), 1);
  EXPECT_FALSE(root);
}

TEST_F(PoolsTest, SpawnedInstancesComeBack) {
  SpawnPool::Instance()->DoPreSpawn(cell, 2);
  auto& table = SpawnPool::Instance()->GetOrCreateTable(cell);
  EXPECT_EQ(table.inactiveCount(), 2);
  const auto instance = SpawnPool::Spawn(cell, {1, 2, 3});
  EXPECT_EQ(instance->Transform().Position(), (Vector3{1, 2, 3}));
  EXPECT_TRUE(instance->Active());
  SpawnPool::Despawn(instance);
  // Handing the same instance back twice must not list it twice.
  SpawnPool::Despawn(instance);
  EXPECT_FALSE(instance->Active());
  EXPECT_TRUE(SpawnPool::Spawn(cell, {}, Vector3(), cell) == instance) << "in the same frame";
  EXPECT_TRUE(instance->Parent() == cell);
  SpawnPool::Instance()->DoDespawnAll();
  // The 3 is 1 active and 2 inactive, though there are two instances. The next step settles it.
  EXPECT_EQ(table.ToString(), "Cell 3") << "handed back, it still counts as active as well";
  engine_.Step();
  EXPECT_EQ(table.activeCount(), 0);
  EXPECT_EQ(table.inactiveCount(), 2);
  const auto stranger = SceneNode::Make("Stranger");
  SpawnPool::Despawn(stranger);
  EXPECT_FALSE(stranger);
}

}  // namespace G::pools_test
