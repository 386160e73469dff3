#pragma once

#include "ui/Window.h"

namespace G {

// A row of stars, each with its lit picture as a child.
struct DreamlandStars : Component {
  std::vector<Ref<SceneNode>> lit;

  void Fields(Binder& b) override { b.Parts(lit, "Star{0}/Lit", 1, 3); }
  void Show(int stars) const {
    for (int i = 0; const auto& star : lit) star->SetActive(i++ < stars);
  }
};

}  // namespace G
