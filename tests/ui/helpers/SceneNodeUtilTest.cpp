/*
 * Tries the helpers that search, fill and change node trees, along with a few for canvas points,
 * areas, animation and the clipboard. Each test gets a fresh root node and hangs its own nodes
 * below it. Some helpers keep state between calls, such as the template and pool of item cells,
 * the last canvas point and the shared data cache, so the order of calls inside those tests
 * matters.
 */
#include "config/DataCache.h"
#include "config/helpers/GameApp.h"
#include "config/records/GatewayPo.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Host.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Text.h"
#include "tests/WindowTest.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace scene_node_util_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using G::SceneNodeUtil;
using G::SceneNodeUtility;

class SceneNodeUtilTest : public WindowTest {
 protected:
  Ref<SceneNode> root_ = SceneNode::Make("Root");
  // Without a parent the node goes straight below the root.
  Ref<SceneNode> Add(std::string_view name, Ref<SceneNode> parent = {}) {
    return SceneNode::Make(name, parent ? parent : root_);
  }
};

TEST_F(SceneNodeUtilTest, FindsActiveNodesByName) {
  // Two nodes share the name "A". The hidden one comes first, so finding the deep one shows that
  // inactive nodes are passed over and that the search goes down into "B".
  const auto hidden = Add("A"), shown = Add("B"), deep = Add("A", shown);
  hidden->SetActive(false);
  EXPECT_EQ(SceneNodeUtil::findChildByName(root_, "A"), deep);
  EXPECT_EQ(SceneNodeUtil::findChildByName(root_, "Root"), root_);
  EXPECT_FALSE(SceneNodeUtil::findChildByName(root_, "C"));
  EXPECT_FALSE(SceneNodeUtil::findChildByName({}, "A"));
}

TEST_F(SceneNodeUtilTest, AMissingPathHasNoComponent) {
  EXPECT_FALSE(G::SceneNodeUtility::GetChildComponent<engine::Text>(SceneNode::Make("Root"), "Missing"));
}

TEST_F(SceneNodeUtilTest, FindsTheGatewaysOfAScene) {
  using G::GatewayPo;
  EXPECT_TRUE(SceneNodeUtil::GetListGatewayPoBySceneId(5).empty());
  const auto here = engine::New<GatewayPo>(GatewayPo{.id = 1, .sceneId = 5});
  // Its id equals the scene id that is searched for, so a mix-up of the two fields would bring up
  // the wrong gateway.
  const auto there = engine::New<GatewayPo>(GatewayPo{.id = 5, .sceneId = 6});
  G::GameApp::dataCache = engine::New<G::DataCache>();
  // The cache files its lists under the name of the record type, and a lookup by id reads the same
  // list.
  G::GameApp::dataCache->dicGamePos["GatewayPo"] = engine::List<engine::Ptr<GatewayPo>>{here, there};
  EXPECT_EQ(SceneNodeUtil::GetListGatewayPoBySceneId(5), std::vector{here});
  EXPECT_EQ(G::GameApp::dataCache->getGamePo<GatewayPo>(5), there);
  // The cache is static and would carry these gateways into later tests.
  G::GameApp::dataCache = {};
}

TEST_F(SceneNodeUtilTest, GrowsListsOnlyWhenNeeded) {
  const auto row = SceneNode::Make("Row");
  // Index 0 has no child yet, so the row is copied. The next call finds that child, returns it and
  // only applies the new active flag.
  const auto first = SceneNodeUtility::GetItem(row, root_, 0, true);
  EXPECT_EQ(SceneNodeUtility::GetItem(row, root_, 0, false), first);
  EXPECT_FALSE(first->Active());
  SceneNodeUtility::GetItem(row, root_, 1, true);
  EXPECT_EQ(root_->ChildCount(), 2);
  // An index past the last child gives an empty reference.
  EXPECT_FALSE(SceneNodeUtility::GetChild(root_, 2));
  SceneNodeUtility::removeAllChild(root_);
  EXPECT_EQ(root_->ChildCount(), 0);
}

TEST_F(SceneNodeUtilTest, ChangesWholeSubtrees) {
  const auto child = Add("A"), deep = Add("B", child);
  const auto text = deep->Add<engine::Text>();
  // The branch is turned off first, so both calls below have to reach nodes that are not active.
  child->SetActive(false);
  G::SceneNodeExtension::SetLayerIncludeChildren(root_, "UI_Effect");
  EXPECT_EQ(deep->Layer(), engine::LayerNumber("UI_Effect"));
  SceneNodeUtil::clearRaycastTarget(root_);
  EXPECT_FALSE(text->catchesTouches);
}

TEST_F(SceneNodeUtilTest, ShowsOneRowOfPower) {
  SceneNodeUtil::CreateBattlePower(root_, 1234, 3);
  // The second call clears the row of the first, so one child is left. The checks then see the
  // centred variant, with its pivot at 0.5 on both axes and the spacing taken from the last
  // argument.
  SceneNodeUtil::CreateBattlePowerAlignCenter(root_, -5, 3);
  ASSERT_EQ(root_->ChildCount(), 1);
  const auto row = root_->Child(0);
  EXPECT_EQ(row->Name(), "0");
  EXPECT_EQ(row->Get<engine::RowLayout>()->spacing, 3);
  EXPECT_EQ(row->NeedRect().Pivot(), engine::Vector2(0.5f, 0.5f));
}

TEST_F(SceneNodeUtilTest, FillsPooledCells) {
  const engine::List<engine::Ptr<G::IdNumberVo>> rewards = {engine::New<G::IdNumberVo>(1, 2),
                                                            engine::New<G::IdNumberVo>(3, 4)};
  SceneNodeUtil::CreateListItemCell(root_, rewards);
  EXPECT_EQ(root_->ChildCount(), 0) << "no template yet";
  SceneNodeUtil::PreLoadItemCell();
  // The template loads in the background. Until it is there CreateItemCell returns nothing, so the
  // engine runs until a cell comes or the time is up.
  ASSERT_TRUE(engine_.RunUntil([] { return bool(SceneNodeUtil::CreateItemCell()); }, 5));
  SceneNodeUtil::CreateListItemCell(root_, rewards);
  const auto first = root_->Children();
  ASSERT_EQ(first.size(), 2u);
  SceneNodeUtil::CreateListItemCell1(root_, rewards);
  // The old cells go back to the pool and are handed out again, in an order that nobody may rely
  // on; hence a permutation is enough.
  EXPECT_TRUE(std::ranges::is_permutation(root_->Children(), first)) << "out of the pool again";
  // An empty list returns early and leaves the two cells of the last fill in place.
  SceneNodeUtil::CreateListItemCell(root_, engine::List<engine::Ptr<G::IdNumberVo>>({}));
  EXPECT_EQ(root_->ChildCount(), 2);
}

TEST_F(SceneNodeUtilTest, PlacesScenePointsOnTheCanvas) {
  const auto camera = SceneNode::Make("rotateCamera");
  camera->SetTag("MainCamera");
  camera->Add<engine::Camera>();
  // The point lies straight ahead of a camera at the origin, so it falls on the canvas centre,
  // which is zero. Moving it by 1 along x may change x only.
  EXPECT_EQ(SceneNodeUtil::worldToUI({0, 0, 10}), engine::Vector2()) << "the middle of both";
  const auto right = SceneNodeUtil::worldToUI({1, 0, 10});
  EXPECT_GT(right.x, 0);
  EXPECT_NEAR(right.y, 0, 0.001);
  // An inactive camera is not found. The helper then repeats its last result, although the point
  // asked for is a different one.
  camera->SetActive(false);
  EXPECT_EQ(SceneNodeUtil::worldToUI({1, 2, 3}), right) << "without a scene, the last answer";
}

TEST_F(SceneNodeUtilTest, TellsWhatLiesInAnArea) {
  const auto inside = [](float x, float y) { return SceneNodeUtil::isInArea({x, y}, {0, 0}, {1, 0}, {1, 1}, {0, 1}); };
  EXPECT_TRUE(inside(0.5f, 0.5f));
  EXPECT_FALSE(inside(2, 0.5f));
  // Points on the bottom and right edges count as inside.
  for (float at = 0; at <= 1; at += 0.01f) EXPECT_TRUE(inside(at, 0) && inside(1, at)) << at;
  // The square reaches from 100 to 134 and x stays 0.2 short of its right edge. The whole column
  // must count as inside, whatever rounding the growing float brings.
  for (float at = 0.1f; at < 34; at += 0.1f) {
    EXPECT_TRUE(SceneNodeUtil::isInArea({133.8f, 90 + at}, {100, 90}, {134, 90}, {134, 124}, {100, 124})) << at;
  }
}

TEST_F(SceneNodeUtilTest, BreathesUntilKilled) {
  const auto breath = SceneNodeUtil::createBreathAnim(root_, 2, 1);
  engine_.Run(1);
  // The animation is created paused, so a second of running leaves the scale at 1.
  EXPECT_EQ(root_->Transform().LocalScale().x, 1) << "paused";
  breath.Play();
  // One way takes a second: after five the scale is near its large end of 2, and after the sixth
  // it is back near 1.
  engine_.Run(5);
  EXPECT_GT(root_->Transform().LocalScale().x, 1.9f);
  engine_.Run(1);
  EXPECT_LT(root_->Transform().LocalScale().x, 1.1f);
}

TEST_F(SceneNodeUtilTest, CopiesToTheClipboard) {
  std::string copied;
  engine::Host::On("copyTextToClipboard",
                   [&](auto args) { return copied = args[0].template As<std::string>(), nullptr; });
  G::CopyClipBoard::Set("text");
  EXPECT_EQ(copied, "text");
}

}  // namespace
}  // namespace scene_node_util_test
