/*
 * Puts effect components on the hero of an entered scene and reads the result from his renderer's
 * own material or from the ghosts left in the world. Values that change over time are compared
 * with a tolerance, since they depend on where the frames fall.
 */
#include "engine/assets/Material.h"
#include "engine/space/Renderer.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "world/characters/Hero.h"
#include "world/effects/ModelEffects.h"

namespace G {

class ModelEffects : public GameTest {
 protected:
  void SetUp() override {
    hero = EnterScene();
    ASSERT_TRUE(hero->meshRendere);
  }
  // The effect works on the renderer beside it, but it has to be told its character before the
  // first frame runs.
  template <class Effect>
  Ref<Effect> Wear() {
    const auto effect = hero->meshRendere->Node().Add<Effect>();
    effect->character = hero;
    return effect;
  }
  float Skin(std::string_view property) const { return hero->meshRendere->OwnMaterial().Float(property); }

  Ref<Hero> hero;
};

TEST_F(ModelEffects, AModelStaysSeeThroughUntilItFadesBack) {
  const auto fade = Wear<ModelAlphaEffect>();
  fade->alphaIn();
  Run(3);
  EXPECT_NEAR(Skin("_AlphaCon"), 0.22f, 0.021f);
  fade->alphaOut();
  Run(0.5f);
  EXPECT_NEAR(Skin("_AlphaCon"), 0.73f, 0.05f);
  // At about 1 per second the value rises from 0.22 to 0.73 in half a second and is full before
  // 0.9 s, when the component removes itself.
  Run(0.4f);
  EXPECT_FALSE(fade);
}

TEST_F(ModelEffects, ADissolveNeverGoesPastOne) {
  Wear<DissolveEffect>();
  Run(1);
  EXPECT_NEAR(Skin("_Amount"), 0.7f, 0.03f);
  // At 0.7 per second the amount would now be 1.4.
  Run(1);
  EXPECT_NEAR(Skin("_Amount"), 0.985f, 0.015f);
}

TEST_F(ModelEffects, GhostsDarkenAndOutliveTheirTrail) {
  const auto trail = hero->Node().Add<MotionGhostEffect>();
  trail->material = Material::Make({});
  trail->defaultColor = {1, 1, 1, 0.4f};
  trail->play(0.2f);
  Run(0.3f);
  trail->stop();
  const auto ghost = World::Find("ghost");
  ASSERT_TRUE(ghost);
  EXPECT_EQ(ghost->Transform().Position(), hero->Position());
  Run(1.3f);
  ASSERT_TRUE(ghost);
  const Color tint = ghost->Get<Renderer>()->OwnMaterial().ColorOf("_TintColor");
  EXPECT_LT(tint.r, 0.1f);
  // Only the colour darkens; the alpha keeps its default.
  EXPECT_EQ(tint.a, 0.4f);
  Run(0.4f);
  EXPECT_FALSE(World::Find("ghost"));

  trail->draw(100, 1, {});
  Destroy(trail);
  Settle();
  EXPECT_FALSE(World::Find("ghost"));
}

}  // namespace G
