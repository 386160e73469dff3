#pragma once

#include "engine/core/EnumNames.h"
#include "engine/scene/Component.h"

namespace engine {

class Canvas;
class Graphic;
class UiRect;

// Sizes and places come out right at the end of each frame, or at once when asked for.
class Layout {
 public:
  static void Now(UiRect* rect);  // with all below it
  // What the widgets of a node want together; a LayoutHint goes first.
  static LayoutSize Wants(const SceneNode& node, int axis);
  // A wish or a place changed: the groups and fitters that depend on it run again.
  static void Touch(const SceneNode& node);
  static const std::vector<Canvas*>& Canvases();  // those that are live

 private:
  friend class Canvas;
  friend class Engine;
  friend class Graphic;
  static constexpr int kMostPasses = 8;
  static constexpr std::size_t kMostTouched = 10000;  // in a frame: two groups may never agree
  static void Follow(Canvas& canvas, bool on);
  static void Redraw(Graphic& graphic);
  static void Step();
  static void Clear();
  static void Arrange(SceneNode& node, int axis);
};

}  // namespace engine
