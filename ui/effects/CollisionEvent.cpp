/*
 * Lets a line claim the circles that it touches on the UI layer and free them when it leaves.
 */
#include "ui/effects/CollisionEvent.h"

#include "engine/scene/Layers.h"

namespace G {

void CollisionEvent::Contact(const Ref<SceneNode>& other, bool entered) {
  const auto circle = other->Get<CircleEvent>();
  if (!circle || other->Layer() != engine::LayerNumber("UI")) return;
  const std::string& line = Node().Name();
  // Leaving frees a circle only for the line whose name it holds, so lines need distinct names.
  const bool changes =
      entered ? !circle->m_isCrossed && circle->m_lineName.empty() : circle->m_isCrossed && circle->m_lineName == line;
  if (!changes) return;
  circle->m_isCrossed = entered;
  circle->m_lineName = entered ? line : "";
  other->Child(0)->SetActive(entered);
  if (entered && m_actIsColl) m_actIsColl(*circle);
}

}  // namespace G
