#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

enum class SceneItemRootType { Monster, Player, Particle, Sound, Item, NpcSpeeker };

// The nodes under which characters, effects and sounds hang. They belong to the loaded scene and go with it.
class SceneItemRootController : public Component {
 public:
  static void OnEnterScene();
  static Ref<SceneNode> getRootByType(SceneItemRootType rootType);

 private:
  static constexpr std::array kNames = {"Monster", "Player", "Particle", "Sound", "Item", "NpcSpeeker"};
  static inline std::array<Ref<SceneNode>, kNames.size()> roots;
};

}  // namespace G
