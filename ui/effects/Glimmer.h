#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/core/EnumNames.h"
#include "engine/draw/Look.h"
#include "util/Names.h"

namespace G {

// What is seen of a window's effect, in the time of the particles beside it. It is as large as what it plays on.
class Glimmer : public engine::Graphic {
 public:
  enum class Kind {
    Rim,     // breathes around what waits
    Burst,   // a ring opens and sparks fly off: something has succeeded
    Petals,  // sink through the place
  };

  // The part that it lies on, when that shows something by itself.
  Ref<Graphic> Bearer() const;
  engine::Look Seen(const engine::Look& bearer) const;
  bool HitTest(Vector2 /*screen*/, const Camera* /*camera*/) const override { return false; }

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  Kind kind = Kind::Rim;
  int step_ = -1;        // of its time that is shown
  bool covers_ = false;  // its bearer
};

constexpr auto EnumTable(Glimmer::Kind) {
  using enum Glimmer::Kind;
  return std::to_array<engine::EnumEntry<Glimmer::Kind>>({{Rim, "Rim"}, {Burst, "Burst"}, {Petals, "Petals"}});
}

}  // namespace G
