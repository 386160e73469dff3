/*
 * Runs a row of tabs. A ToggleNode only reports its click; the container finds the node's index
 * and then sets the state of every tab, so one at most is selected. Nothing is selected on
 * creation: the pictures stay as built until the first SetSelectIndex, although the index reads 0.
 */
#include "ui/widgets/ToggleContainer.h"

#include "engine/canvas/PointerEvent.h"
#include "engine/widgets/Image.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

void ToggleNode::Fields(Binder& b) {
  b.Field(m_ImageBackground, "m_ImageBackground");
  b.Field(m_ImageHighlight, "m_ImageHighlight");
}

void ToggleNode::SetIsSelect(bool value) {
  m_IsSelect = value;
  m_ImageHighlight->Node().SetActive(value);
  m_ImageBackground->Node().SetActive(!value);
}

bool ToggleNode::PointerEvent(PointerKind kind, PointerData&) {
  if (kind != PointerKind::Click) return false;
  DebugUtil::log("click", DebugUtil::INFO);
  if (OnClick) OnClick(RefTo(&Node()));
  return true;
}

void ToggleContainer::Fields(Binder& b) { b.Field(m_Toggles, "m_Toggles"); }

void ToggleContainer::Created() {
  for (const auto& toggle : m_Toggles) {
    // The lambda holds a bare pointer to the container, hence the guard by WhenAlive.
    toggle->OnClick = WhenAlive(RefTo(this), [this](const Ref<SceneNode>& go) {
      if (OnClick) OnClick(go);
      if (const int index = GetToggleIndex(go); index >= 0) SetSelectIndex(index);
    });
  }
}

// The index is stored first, so listeners of OnSelect already read the new one. An index outside
// the row, such as -1, deselects all tabs and raises nothing.
void ToggleContainer::SetSelectIndex(int index) {
  m_CurrentSelectIndex = index;
  for (int i = 0; i < static_cast<int>(m_Toggles.size()); ++i) {
    m_Toggles[i]->SetIsSelect(i == index);
    if (i == index && !OnSelect.Empty()) {
      DebugUtil::log(Format("select index {0}", index), DebugUtil::INFO);
      OnSelect.Raise(index);
    }
  }
}

int ToggleContainer::GetToggleIndex(const Ref<SceneNode>& node) const {
  const auto found = std::ranges::find_if(m_Toggles, [&](const auto& toggle) { return &toggle->Node() == node.Get(); });
  return found != m_Toggles.end() ? static_cast<int>(found - m_Toggles.begin()) : -1;
}

}  // namespace G
