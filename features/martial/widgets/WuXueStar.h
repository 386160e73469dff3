#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// Up to three stars of the lowest quality.
struct WuXueStar : Component {
  std::vector<Ref<ExtendImage>> imgStars;

  void ShowStar(int count) const;
  void Fields(Binder& b) override;
  void Started() override;
};

}  // namespace G
