#pragma once

#include "world/characters/Character.h"

namespace G {

// The leader of a player's pets, which walks beside its master. It is the client's own: the server doesn't move it.
class NewPet : public Character {
 public:
  int petId = 0;     // without one it has no mind
  int masterId = 0;  // from its first frame

  // None while the master isn't in the scene. The pet jumps to a master that it has newly found.
  Ref<Character> master();
  void JumpTo(const Character& target);
  void WalkTo(const Character& target, float distance);

  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;

 protected:
  void Started() override;

 private:
  static std::optional<Vector3> Grounded(Vector3 place);
  void InitData();

  Ref<Character> _master;
};

}  // namespace G
