#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// What has filled a window or page as it was shown last, so that it can be done once more: whatever then reads
// otherwise has missed some news.
class Filling : public Component {
 public:
  static void Remember(SceneNode& view, std::function<void()> fill);
  static bool Again(const SceneNode& view);  // false when nothing is known of it

 private:
  std::function<void()> fill_;
};

}  // namespace G
