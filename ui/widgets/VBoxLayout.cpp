/*
 * Places nodes in a column and sizes its own box to fit.
 */
#include "ui/widgets/VBoxLayout.h"

#include "engine/canvas/UiRect.h"

namespace G {

void VBoxLayout::Fields(Binder& b) {
  b.Field(m_SpaceY, "m_SpaceY");
  b.Field(testList, "testList");
  b.Op("Test", &VBoxLayout::Test);
}

void VBoxLayout::SetTransList(const std::vector<Ref<SceneNode>>& list) {
  float posy = 0;
  for (const auto& item : list) {
    auto& box = item->NeedRect();
    box.SetAnchored3D({0, posy, 0});
    // Leaves out the gap after the last row: heights 30 and 20 with a space of 2 give 52. An empty
    // list keeps the old size.
    Box().SetSize({Box().Width(), std::abs(posy) + box.Height()});
    posy -= box.Height() + static_cast<float>(m_SpaceY);
  }
}

}  // namespace G
