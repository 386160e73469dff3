/*
 * Binds the parts of a menu row, makes its whole node clickable to select it, and shows the choice
 * by arrow and frame together; the red dot starts hidden.
 */
#include "features/events/widgets/ActivityMenuRow.h"

#include "ui/Widgets.h"

namespace G {

void ActivityMenuRow::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_GoFrame, "Frame");
  b.Part(m_ImgIcon, "Icon");
  b.Part(m_GoArrow, "Arrow");
  b.Part(m_GoRedPoint, "RedPoint");
  b.Part(m_TxtName, "Name");
}

void ActivityMenuRow::Created() {
  m_GoRedPoint->SetActive(false);
  Click(RefTo(&Node()), [this] { Select(); });
}

void ActivityMenuRow::ShowChosen(bool chosen) const {
  m_GoArrow->SetActive(chosen);
  m_GoFrame->SetActive(chosen);
}

}  // namespace G
