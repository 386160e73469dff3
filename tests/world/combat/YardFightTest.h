#pragma once

#include "tests/world/characters/CharacterTest.h"
#include "world/actions/AttackConfig.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/effects/EffectNode.h"

namespace G {

// The yard, with fighters whose controllers are running.
class YardFightTest : public CharacterTest {
 protected:
  static constexpr int kHero = TestScene::kHeroUid;
  static constexpr int kSkill = 900;  // of `GiveBallistics`

  YardFightTest() { Run(1.5f); }  // the camera follows, and the hero has made its turn of arrival

  static Ref<CharacterWrap> Fighter(const TestCharacter& who) {
    const Ref<CharacterWrap> fighter = Appear(who)->characterWrap.Get();
    if (!fighter->BatCtrl()) fighter->Init(false, true);
    Settle();
    return fighter;
  }

  // An attack of the test's own, beside those of the content.
  static void GiveBallistics(std::string_view list) {
    const auto own = New<AttackConfig>(*AttackConfig::Current());
    Json::Parse(R"({"attacks": [{"skillId": 900, "ballistic": [)" + std::string(list) + "]}]}").Read(*own);
    AttackConfig::SetCurrent(own);
  }

  static Ref<SceneNode> Playing(std::string_view name) {
    for (const auto& effect : World::FindAll<EffectNode>()) {
      if (effect->path.ends_with(name)) return &effect->Node();
    }
    return {};
  }
};

}  // namespace G
