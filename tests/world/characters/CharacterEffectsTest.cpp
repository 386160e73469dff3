/*
 * Checks what is shown on the steered hero: buff layers, dust, ghosts, fading and the turn of his
 * head. Effects come some time after they are asked for, so the tests run the clock before
 * looking, and shader values are read from the hero's own material.
 */
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/motion/Animator.h"
#include "engine/space/Renderer.h"
#include "tests/world/control/SteeredHeroTest.h"
#include "world/characters/LookAtCameraIK.h"

namespace G {

class CharacterEffects : public SteeredHeroTest {
 protected:
  Material& Skin() { return hero->meshRendere->OwnMaterial(); }
};

TEST_F(CharacterEffects, EachLevelOfABuffAddsALayer) {
  const auto held = [&](const char* path) {
    const auto slot = hero->modelObj->Find(path);
    return slot ? static_cast<float>(slot->ChildCount()) : 0;
  };
  // Per level: children in the hand slot, the star and colour switches, then children of 193007
  // and 193008. The hero climbs from level to level without a reset, so a 1 also shows that no
  // layer is added twice.
  const std::pair<int, std::array<float, 5>> cases[] = {
      {1, {1, 1, 0, 0, 0}}, {2, {1, 1, 1, 0, 0}}, {3, {1, 1, 1, 1, 0}}, {4, {1, 1, 1, 1, 1}}};
  for (const auto& [level, layers] : cases) {
    hero->SetSaiYanEffect(level);
    Run(0.3f);
    EXPECT_EQ((std::array{held("Bip001/Bip001 L Hand/193006"), Skin().Float("_UseStar"),
                          Skin().Float("_UseColorChange"), held("193007"), held("193008")}),
              layers);
  }
  hero->SetSaiYanEffect(0);
  EXPECT_EQ(Skin().Float("_UseStar") + Skin().Float("_UseColorChange"), 0);
}

TEST_F(CharacterEffects, WhatComesAfterItsBuffIsDropped) {
  hero->SetSaiYanEffect(2);
  hero->SetSaiYanEffect(0);
  // In this time the test above sees its effects arrive; here they come too late and must not be
  // attached.
  Run(0.3f);
  EXPECT_FALSE(hero->modelObj->Find("Bip001/Bip001 L Hand/193006"));
  EXPECT_EQ(Skin().Float("_UseStar") + Skin().Float("_UseColorChange"), 0);
}

TEST_F(CharacterEffects, TheHeroRaisesDustLeavesGhostsAndFades) {
  EXPECT_FALSE(hero->dustEffect->Active());
  EXPECT_EQ(hero->handTrailEffectLeft.Get()->Parent()->Name(), "Bip001 L Hand");
  hero->FindRoad(At(0, 9));
  EXPECT_TRUE(hero->dustEffect->Active());

  hero->PlayDodgeGhost();
  Run(0.5f);
  EXPECT_TRUE(World::Find("ghost"));
  Run(2);
  EXPECT_FALSE(World::Find("ghost"));

  hero->SetAlphaEffect(true);
  Run(1);
  EXPECT_NEAR(Skin().Float("_AlphaCon"), 0.2f, 0.04f);
  hero->SetAlphaEffect(false);
  Run(1);
  EXPECT_EQ(Skin().shader->name, "Custom/Avatar");
}

TEST_F(CharacterEffects, TheHeadFollowsWhatIsInFrontAndElseTurnsBack) {
  const auto head = hero->modelObj->Add<LookAtCameraIK>();
  // At(3, 2) lies 56 degrees off the axis from which At(1, 3) is only 18 away. That is too far
  // aside, so the head goes to the rest point instead.
  const Vector3 front = At(1, 3) + Vector3::Up, rest = At(-0.8135f, 1.8271f) + Vector3::Up * 0.85f;
  head->startLookAtIK(front);
  Run(3);
  EXPECT_TRUE(Near(hero->animator->lookAt.position, front, 0.01f));
  head->startLookAtIK(At(3, 2));
  Run(3);
  EXPECT_TRUE(Near(hero->animator->lookAt.position, rest, 0.01f));
}

}  // namespace G
