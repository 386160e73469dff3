#pragma once

#include "util/Names.h"

namespace G {

// Small helpers for the controllers of the hall's windows and pages.
struct YULActivityBaseMediator {
  // At once, in the middle of the parent.
  static Ref<SceneNode> CreatUITemplate(std::string_view path, const Ref<SceneNode>& parentObj);
  // Seen and touchable, or neither.
  static void SetCanvasGroup(FadeGroup& canvasGroup, bool bo);
};

}  // namespace G
