#pragma once

#include "util/Names.h"

namespace G {

// What a pooled effect asks of its owner: an act, a bullet, a fighter or the battle's root.
// Owners are `Object`s, too, so that effects can watch them by `Ref`.
class IOwnedEffect {
 public:
  virtual ~IOwnedEffect() = default;

  virtual Ref<SceneNode> Transform() const = 0;  // may be none
  virtual bool IsFollowPos() const = 0;
  virtual bool IsFollowRot() const = 0;
  // Position and Euler angles of an owner without a node.
  virtual std::optional<Vector3> GetPos() const { return {}; }
  virtual std::optional<Vector3> GetRot() const { return {}; }
  virtual float PlaySpeed() const = 0;
  virtual bool ByLeader() const = 0;               // it belongs to the player's own character
  virtual bool PlaySound() const { return true; }  // of others' acts and bullets, only a skill's are heard
  virtual bool IsRidingHorse() const = 0;
  // For acts: the fighter plays none of the skill acts any more, which ends the effects that follow it.
  virtual bool HasLeftSkill() const { return false; }
};

}  // namespace G
