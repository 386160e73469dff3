#pragma once

#include "world/effects/EffectNode.h"

namespace G {

class Character;

// The pool of the battle's effects: nodes below the battle's root, the most recently taken first.
class EffectHelper {
 public:
  static constexpr int MAX_EFFECT_NUM = 200;  // kept
  // Playing at once, by the quality setting.
  static constexpr int MAX_SHOW_EFFECT_NUM = 10, MID_SHOW_EFFECT_NUM = 5, LOW_SHOW_EFFECT_NUM = 2;
  // Playing at once of one path: effects of other characters, and hits.
  static constexpr int LIMIT_SHOW_EFFECT_NUM = 2, HURT_SHOW_EFFECT_NUM = 5;

  // None for an empty path, for an owner out of view, and when too many play; the hero's are never too many.
  // No owner: the battle's root. limitNum 0: no limit for the path. The callback follows the end of the effect's life.
  static Ref<EffectNode> GetEffectItem0(std::string_view path, Ref<IOwnedEffect> owner, float ownedTime,
                                        std::string_view endPath = {}, int limitNum = 0,
                                        EffectNode::Action callBack = {});
  static void Recycle0(const Ref<EffectNode>& effect);

  static int MaxShowEffectNum();
  static bool IsInView(Vector3 worldPos);
  static float ParticleSystemLength(const SceneNode& effect);  // -1: it loops
  // Whether the effects of a character's skill are kept from this player.
  static bool IsLimit(const Ref<Character>& character, int skillId);

 private:
  // An idle or a new node; none once either limit is met on the way.
  static Ref<EffectNode> Take(const std::string& path, int most, int mostOfPath);
  static void DropOldest(const SceneNode& root);
};

}  // namespace G
