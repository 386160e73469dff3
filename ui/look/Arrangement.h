#pragma once

#include "engine/core/Math.h"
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
  // A page of another window gets the room that this one has for it.
  static void Arrange(SceneNode& root, const std::string& name = {}, Vector2 room = {});
  // That template is a page of another window: it stands in that one's frame, whatever it has of its own. To be told
  // before it is built.
  static void NotePage(std::string_view path, Vector2 room);
  // The pages told so far, each with the least room that it has.
  static const std::map<std::string, Vector2, std::less<>>& Pages() { return pages_; }

 private:
  static inline std::map<std::string, Vector2, std::less<>> pages_;
};

}  // namespace G
