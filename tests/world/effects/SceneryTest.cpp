/*
 * Builds a small template with a node "Thing", lets time pass or a "Hero" node walk by, and reads
 * what the scenery components have written into the material of "Thing". The components run with
 * the engine's frames, so each change of place is followed by a step.
 */
#include "engine/assets/Material.h"
#include "engine/scene/Clock.h"
#include "engine/space/Renderer.h"
#include "tests/WindowTest.h"
#include "world/effects/EffectScripts.h"
#include "world/effects/Scenery.h"

namespace G {

class Scenery : public WindowTest {
 protected:
  // Builds a template and answers the material of its node "Thing".
  Material& Place(const std::string& nodes) {
    // Both files must exist before the template is loaded, since "Spot" names "Paint" as its
    // material.
    WriteFile("content/resources/Paint.json", R"({"material": "Leaf", "values": {"_RimColor": [0.1, 0.2, 0.3, 1]}})");
    WriteFile("content/resources/Spot.json", nodes);
    spot = SceneNode::Copy(Assets::Load<SceneNode>("Spot"));
    engine_.Step();
    return spot->Find("Thing")->Get<Renderer>()->OwnMaterial();
  }
  // The grass stands at x = 10, and the material holds places relative to it.
  Material& PlaceGrass(const std::string& kind) {
    return Place(R"({"Hero": {}, "Thing": {"pos": [10, 0, 0], "Renderer": {"materials": ["Paint"]}, ")" + kind +
                 R"(": {"m_targetHero": "@Hero"}}})");
  }
  void WalkTo(float x) {
    spot->Find("Hero")->Transform().SetPosition({x, 0, 0});
    engine_.Step();
  }

  Ref<SceneNode> spot;
};

TEST_F(Scenery, GrassStaysBentForTwoSecondsWhereItWasSteppedOn) {
  Material& grass = PlaceGrass("GrassEffect");
  const auto bent = [&] {
    std::vector<float> places;
    // Unused entries of the array are zero and are left out.
    for (const Vector3& point : grass.Vectors("_PosArray")) {
      if (point != Vector3::Zero) places.push_back(point.x);
    }
    return places;
  };
  WalkTo(8.5f);
  WalkTo(8.75f);
  engine_.Run(1);
  WalkTo(11.5f);
  // 8.5 - 10 = -1.5 and 11.5 - 10 = 1.5. The step to 8.75 is too close to the one before to be
  // noted.
  EXPECT_EQ(bent(), (std::vector{-1.5f, 1.5f}));
  WalkTo(20);
  // The first print is now 2.2 s old and gone, the second only 1.2 s. When that has run out too,
  // the plain shader returns.
  engine_.Run(1.2f);
  EXPECT_EQ(bent(), std::vector{1.5f});
  EXPECT_EQ(grass.shader->name, "Consume/Leaf Swing");
  engine_.Run(1);
  EXPECT_EQ(grass.shader->name, "Leaf");
}

TEST_F(Scenery, SimpleGrassSwingsOutInTenSteps) {
  Material& grass = PlaceGrass("GrassEffectSimple");
  WalkTo(9);
  EXPECT_EQ(grass.Vector("_Pos"), (Vector3{-1, 0, 0}));
  EXPECT_EQ(grass.Vector("_Direction"), Vector3::One * 0.06f);
  WalkTo(20);
  engine_.Run(1.5f);
  EXPECT_EQ(grass.Vector("_Direction"), Vector3::One * 0.038f);
  engine_.Run(15);
  // The swing dies down from 0.06 to 0.02 and rests there, not at zero.
  EXPECT_EQ(grass.Vector("_Direction"), Vector3::One * 0.02f);
}

TEST_F(Scenery, SnowSetsInLate) {
  Place(R"({"Thing": {"Renderer": {}, "SnowActive": {}}})");
  engine_.Run(0.7f);
  EXPECT_FALSE(spot->Find("Thing")->Active());
  engine_.Run(0.2f);
  EXPECT_TRUE(spot->Find("Thing")->Active());
}

TEST_F(Scenery, AFadedEffectIsWholeAgainOnceSwitchedOff) {
  Material& paint =
      Place(R"({"": {"ParticleFadeoutEffect": {}}, "Thing": {"active": false, "Renderer": {"materials": ["Paint"]}}})");
  spot->Get<ParticleFadeoutEffect>()->Fadeout(1);
  // Fadeout(1) waits a second before the alpha begins to fall, which the clock confirms below.
  ASSERT_TRUE(engine_.RunUntil([&] { return paint.ColorOf("_RimColor").a < 1; }, 1.2f));
  EXPECT_GT(Clock::Time(), 1);
  engine_.Step();
  EXPECT_EQ(paint.ColorOf("_RimColor"), (Color{0.1f, 0.2f, 0.3f, 0.8f}));
  // The fade must not add a colour that the material never had.
  EXPECT_FALSE(paint.Has("_Color"));
  spot->SetActive(false);
  EXPECT_EQ(paint.ColorOf("_RimColor").a, 1);
}

}  // namespace G
