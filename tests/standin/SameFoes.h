#pragma once

#include <gtest/gtest.h>

#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "standin/StandIn.h"
#include "util/Text.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/IdentityType.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// Looks each second, in whatever scene a test leads the hero, whether client and server agree whom he may strike: else
// he fights the air, or is struck by somebody whom he can't choose.
class SameFoes : public engine::Component {
 public:
  StandIn* server = nullptr;

  void LateFrame() override {
    constexpr int kPatience = 8;  // an entrance takes that long
    if (engine::Clock::RealTime() < next_) return;
    next_ = engine::Clock::RealTime() + 1;
    const auto before = std::exchange(differing_, {});
    const auto hero = SceneController::CurrentHero();
    const auto foes = hero ? ToldFoes(hero->characterVo->id) : std::nullopt;
    if (!foes) return;
    for (const auto& [id, one] : SceneController::Instance()->objDic) {
      if (!one || one == hero || !one->characterWrap || !one->modelObj || one->characterVo->batHp <= 0) continue;
      const bool marked = SkillHelper::TargetTypeFilter(*one->characterWrap, IdentityType::allEnemy);
      if (marked == foes->contains(id)) continue;
      const auto known = before.find(id);
      differing_[id] = known == before.end() ? 1 : known->second + 1;
      if (differing_.at(id) == kPatience) {
        ADD_FAILURE() << one->characterVo->name() << " (" << id << ") in scene " << SceneController::curScenePo->id
                      << (marked ? " is marked as an enemy, and no blow hurts him" : " can be struck, but not chosen");
      }
    }
  }

 private:
  // Of the role with that body, out of "body:id,id body:id"; none while it is nowhere.
  std::optional<std::set<int>> ToldFoes(int body) const {
    std::optional<std::set<int>> foes;
    text::EachPiece(server->Ask("foes"), ' ', [&](std::string_view one) {
      const auto colon = one.find(':');
      if (colon == one.npos || text::Int(one.substr(0, colon)) != body) return;
      foes.emplace();
      for (const int id : text::Ints(one.substr(colon + 1), ',', text::Bad::Skip)) foes->insert(id);
    });
    return foes;
  }

  float next_ = 0;
  std::map<int, int> differing_;  // how often in a row, by character
};

}  // namespace G::roadtest
