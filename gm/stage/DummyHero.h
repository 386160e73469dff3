#pragma once

#include "world/characters/Player.h"

namespace G {

// A dummy for trying out actions without a server.
class DummyHero : public Player {
 public:
  bool isLeader = false;  // else it is the leader's enemy

  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;
  std::optional<int> StageIdentity() const override;

 protected:
  void Created() override;
  void Started() override {}
  void Frame() override;
};

}  // namespace G
