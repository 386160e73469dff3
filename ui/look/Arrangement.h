#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Gives a place and a size to each part of a template that its file says nothing of: by what the part is, once, when
// the template has been built. Copies take the places over.
class Arrangement {
 public:
  // For all templates that are built from now on.
  static void Install();
  // A window that has no title of its own shows that name.
  static void Arrange(SceneNode& root, const std::string& name = {});
};

}  // namespace G
