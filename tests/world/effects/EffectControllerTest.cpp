/*
 * Plays effects through the controller, UiEffect and EffectSlot below one root node. A request
 * returns before its effect has loaded, so simulated time is run through engine_ before the root's
 * children and the shared callback counter are checked. Times follow from the packed effects:
 * "spark" is over after 2 s, while "loop" has no end of its own. A Ref turns false once its object
 * is destroyed, which tells removal from mere stopping.
 */
#include "engine/assets/Material.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/space/Renderer.h"
#include "tests/world/effects/EffectTest.h"
#include "ui/effects/UiEffect.h"
#include "world/effects/EffectController.h"
#include "world/effects/EffectSlot.h"

namespace G {

class EffectPlayer : public EffectTest {
 protected:
  const Ref<EffectController> effects = EffectController::Instance();
  const Ref<SceneNode> root = SceneNode::Make("Root");
  int calls = 0;
  const std::function<void()> count = [this] { ++calls; };
};

TEST_F(EffectPlayer, PlacesAnEffectAndCallsBackAfterItsDuration) {
  effects->playEffect("ui", "spark", root,
                      {.pos = {1, 2, 3},
                       .scale = {4, 5, 6},
                       .layerOption = CanvasLayerOption::Window,
                       .order = 7,
                       .speed = 2,
                       .callback = count});
  // The duration counts from the moment the effect appears, so the time spent loading is waited
  // out first.
  ASSERT_TRUE(engine_.RunUntil([&] { return root->ChildCount() == 1; }, 1));
  const auto effect = root->Child(0);
  EXPECT_EQ(effect->Transform().LocalPosition(), (Vector3{1, 2, 3}));
  EXPECT_EQ(effect->Transform().LocalScale(), (Vector3{4, 5, 6}));
  // The requested order is added to a base and not used as it is: 7 comes out as 407.
  EXPECT_EQ(effect->Get<Renderer>()->sortingOrder, 407);
  EXPECT_EQ(effect->Below<Animator>()->speed, 2);
  // A delay of 0.5 s and a lifetime of 1.5 s make 2 s, halved by the speed of 2: still running
  // after 0.9 s, over after 1.1 s.
  engine_.Run(0.9f);
  EXPECT_EQ(calls, 0);
  engine_.Run(0.2f);
  EXPECT_EQ(calls, 1);
  EXPECT_TRUE(effect);
}

TEST_F(EffectPlayer, AParentHoldsOneEffectUntilThatIsCleared) {
  UiEffect(root, "spark", count);
  UiEffect(root, "spark", count);
  engine_.Run(3);
  ASSERT_EQ(root->ChildCount(), 1);
  EXPECT_EQ(calls, 2);
  const auto particles = root->Child(0)->Get<Particles>();
  EXPECT_TRUE(particles->IsStopped());

  // While the spark is still there, asking for "loop" restarts it instead of adding a child.
  UiEffect(root, "loop", count, true);
  EXPECT_TRUE(particles->IsPlaying());
  engine_.Run(1);
  UiEffect(root, "loop", count, true);
  // Now 2.1 s after the first play, its callback is due and makes three, but the second play is
  // only 1.1 s old and keeps the child. It ends a second later with the fourth call and the
  // removal.
  engine_.Run(1.1f);
  EXPECT_EQ(root->ChildCount(), 1) << "the later play isn't over yet";
  EXPECT_EQ(calls, 3);
  engine_.Run(1);
  EXPECT_EQ(root->ChildCount(), 0);
  EXPECT_EQ(calls, 4);
}

TEST_F(EffectPlayer, CallsBackWithoutTheEffectButNeverWithoutTheParent) {
  UiEffect(root, "lost", count);
  Load();
  EXPECT_EQ(calls, 1);

  UiEffect(root, "spark", count, true);
  Load();
  Destroy(root->Child(0));
  engine_.Run(2.1f);
  EXPECT_EQ(calls, 2);

  const auto loading = SceneNode::Make("Loading", root), playing = SceneNode::Make("Playing", root);
  UiEffect(playing, "spark", count);
  Load();
  UiEffect(loading, "loop", count);
  effects->playRoleEffect(2, loading, false);
  // One effect is playing and two are still loading here; none may call back or leave particles
  // behind once the parent is gone.
  Destroy(root);
  engine_.Run(3);
  EXPECT_EQ(calls, 2);
  EXPECT_FALSE(World::FindOne<Particles>());
}

TEST_F(EffectPlayer, RoleEffectsAddUpAndSceneEffectsStandInTheWorld) {
  effects->playRoleEffect(1, root, true, 1, 1.5f);
  effects->playRoleEffect(1, root, true);
  EffectController::playRoleEffect1(2, root);
  engine_.Run(1);
  ASSERT_EQ(root->ChildCount(), 3);
  EXPECT_EQ(root->Child(0)->Transform().LocalPosition(), (Vector3{0, 1.5f, 0}));
  engine_.Run(1.5f);
  EXPECT_EQ(root->ChildCount(), 1);

  Destroy(root);
  effects->playSceneEffect(1, {7, 8, 9}, {0, 90, 0}, false);
  Load();
  const Transform& place = World::FindOne<Particles>()->Node().Transform();
  EXPECT_EQ(place.Position(), (Vector3{7, 8, 9}));
  EXPECT_EQ(place.Forward(), Vector3::Right);
}

TEST_F(EffectPlayer, AnItemsFrameGlintsByQualityInsideItsList) {
  const auto list = SceneNode::Make("List", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
  list->NeedRect().SetSize({200, 100});
  list->Rect()->SetPivot({0.25f, 1});
  list->Transform().SetLocalPosition({10, 20, 0});
  list->Transform().SetLocalScale({2, 3, 1});
  const auto shown = [&] {
    std::string names;
    for (const auto& child : root->Children()) names += child->Active() ? child->Name() : "";
    return names;
  };

  effects->playItemQualityEffect(5, root, CanvasLayerOption::Game, list, 2, count);
  engine_.Run(2.5f);
  EXPECT_EQ(shown(), "ICON_huang_root");
  // The mask holds left, right, bottom and top. With pivot 0.25 and scale 2, left is 10 - 0.25 *
  // 200 * 2 = -90 and right 10 + 0.75 * 200 * 2 = 310; the pivot at the top gives 20 - 100 * 3 =
  // -280 and 20.
  EXPECT_EQ(root->Below<Renderer>()->OwnMaterial().ColorOf("_MaskRect"), (Color{-90, 310, -280, 20}));

  effects->playItemQualityEffect(3, root, CanvasLayerOption::Game, list, 2, count);
  engine_.Run(2.5f);
  EXPECT_EQ(shown(), "");
  EXPECT_EQ(root->ChildCount(), 4);
  EXPECT_EQ(calls, 1);
}

TEST_F(EffectPlayer, AStoppedEffectPlaysOnUnlessThereIsAPool) {
  // The name matters: stopEffect is given no id, yet the pool later hands this node out under 2.
  const auto particles = SceneNode::Make("2", root)->Add<Particles>();
  particles->loop = true;
  effects->stopEffect(&particles->Node(), 0, count);
  Load();
  EXPECT_TRUE(particles->IsPlaying());

  effects->initObjectPool();
  effects->stopEffect(&particles->Node(), 0, count);
  Load();
  EXPECT_TRUE(particles->IsStopped());
  EXPECT_EQ(calls, 2);
  EXPECT_EQ(effects->getEffectByObjectPool(2), root->Child(0));
  // The pool held one such effect, and taking it out has emptied it.
  EXPECT_FALSE(effects->getEffectByObjectPool(2));
}

TEST_F(EffectPlayer, ASlotShowsOnlyWhatWasAskedLast) {
  EffectSlot slot;
  slot.Show(1, root);
  // The first request is overtaken while it loads, so only the loop of resource 2 may appear.
  slot.Show(2, root, {0, 3, 0});
  Load();
  ASSERT_EQ(World::FindAll<Particles>().size(), 1u);
  EXPECT_TRUE(slot.Get()->Get<Particles>()->loop);
  EXPECT_EQ(root->Child(0)->Transform().LocalPosition(), (Vector3{0, 3, 0}));

  slot.Show(1, root);
  slot.Clear();
  Load();
  EXPECT_FALSE(World::FindOne<Particles>());
}

}  // namespace G
