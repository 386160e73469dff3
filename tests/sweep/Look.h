#pragma once

#include "engine/core/Math.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class Graphic;
}

namespace G::sweep {

// Looks at what the screen shows as a player does. Each thing that falls short fails the test: buttons that no finger
// reaches or that bear nothing, texts that don't fit or lie on each other, parts beyond the edge of the screen.
class Look {
 public:
  // The front window with its pages, else the main screen: once in each state, when it has been seen `calls` times.
  // With made-up data only what holds whatever the data are.
  static void OnceSeen(int calls, bool madeUp = false);
  // Whether each page fits into the windows that have been seen and may show it.
  static void AtPages();

 private:
  // What shows of a graphic, from the back to the front, in units of the canvas.
  struct Shown {
    engine::Graphic* graphic;
    Rect area;     // what is cut off left out
    bool cutAway;  // by a scroll view
  };

  explicit Look(const SceneNode& root);
  static void At(const Ref<SceneNode>& root, bool madeUp);
  void Collect(const SceneNode& node, std::optional<Rect> clip);
  bool BringsShade(const SceneNode& panel) const;
  bool IsOpenedOver(const SceneNode& lower, const SceneNode& upper) const;
  std::vector<const SceneNode*> HitsAt(Vector2 point) const;  // what a finger meets there, front first
  void LookAtControls() const;
  void TouchAllOver(const SceneNode& control, const Rect& area) const;
  void LookAtLists() const;
  void LookAtWheel() const;
  void LookAtFrames(bool texts) const;
  void LookAtCounts() const;
  void LookAtTexts() const;
  void LookAtEdges(bool texts) const;

  const SceneNode& root_;
  const SceneNode& canvas_;
  std::vector<Shown> shown_;
  std::vector<std::pair<const SceneNode*, Rect>> controls_;
  std::vector<std::pair<const engine::Graphic*, Rect>> touched_;  // what catches touches, from the back to the front
};

}  // namespace G::sweep
