#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class Graphic;

// Finds what lies under a pointer on the canvas beside it, and on those below that have no raycaster of their own.
class Raycaster : public Widget {
 public:
  std::vector<Ref<SceneNode>> HitList(const PointerData& pointer) const;  // front first

 protected:
  void Turned(bool on) override;

 private:
  friend class EventSystem;
  friend class Ui;
  struct Drawn {
    SceneNode* node;
    Graphic* graphic;
    int order;
  };
  // The graphics switched on from the node down, the hindmost first. With a marked node, which is listed in any case,
  // also those that belong to other raycasters.
  static std::vector<Drawn> AllDrawn(SceneNode& top, const SceneNode* marked = nullptr);
  static void Collect(SceneNode& node, int order, const SceneNode* marked, std::vector<Drawn>& all);
  static bool Catches(const Graphic& graphic, const PointerData& pointer);  // a touch inside its rectangle
  static bool Hits(const Graphic& graphic, const PointerData& pointer);
};

}  // namespace engine
