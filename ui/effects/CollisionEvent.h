#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// A point that lines may cross. The first line that touches it holds it; its first child shows that.
class CircleEvent : public Component {
 public:
  int m_circleId = -1;
  bool m_isCrossed = false;
  std::string m_lineName;  // empty while free
};

// The area of a line: marks the points that enter it.
class CollisionEvent : public Component {
 public:
  std::function<void(CircleEvent& circle)> m_actIsColl;

 protected:
  void Contact(const Ref<SceneNode>& other, bool entered) override;
};

}  // namespace G
