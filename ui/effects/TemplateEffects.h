#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class TextureImage;
}

namespace G {

// Reveals its images one after another, then goes with its node.
class JQZTScript : public Component {
 public:
  std::vector<Ref<TextureImage>> Imags;

 protected:
  void Fields(Binder& b) override;
  void Created() override { StartRoutine(Reveal()); }

 private:
  Routine Reveal();
};

// Lifts the effects below it above the canvas that they lie in.
class KUIFxNode : public Component {
 protected:
  void Started() override;
};

class LoopRotate : public Component {
 public:
  Vector3 eulerAngles;  // degrees a second

 protected:
  void Fields(Binder& b) override { b.Field(eulerAngles, "eulerAngles"); }
  void Frame() override;
};

}  // namespace G
