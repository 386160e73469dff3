/*
 * A column of rows that scrolls behind a fixed pin and settles with one row on it. SetDataProvider
 * builds the rows, Frame finds the one at the pin and reports it through OnPicking, and once the
 * column has come to rest LocateToIndex eases it into place. OnPick follows only when that
 * movement has finished. A row that can't be chosen is exchanged for one that can by Choosable.
 */
#include "ui/widgets/Picker.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/Text.h"
#include "ui/input/UIEventListeners.h"
#include "ui/widgets/VBoxLayout.h"
#include "util/DebugUtil.h"

namespace G {

void PickerElement::Fields(Binder& b) { b.Field(m_Txt, "m_Txt"); }

bool PickerElement::IsInPin(float pinY) const {
  const float top = Node().Transform().Position().y;
  // Only the upper edge belongs to the row, so of two rows that touch just one matches. A row with
  // its top at 100 and a height of 40 takes pins above 60 and up to 100.
  return pinY > top - Box().Height() && pinY <= top;
}

void Picker::Fields(Binder& b) {
  b.Field(m_GoRenderItem, "m_GoRenderItem");
  b.Field(m_Pin, "m_Pin");
  b.Field(m_EaseDelaySecond, "m_EaseDelaySecond");
  b.Part(m_VBox, "");
}

void Picker::Created() {
  const auto view = Node().Parent();
  // The listeners sit on the parent node, which may outlive the picker, hence the guard. A new
  // drag also stops a movement that is under way.
  OnStartDragListener::Get(view)->onBeginDrag = WhenAlive(RefTo(this), [this](const Ref<SceneNode>&) {
    m_Tweener.Kill();
    m_IsDraging = true;
    DebugUtil::log("onDragBegin", DebugUtil::INFO);
  });
  OnEndDragListener::Get(view)->onEndDrag = WhenAlive(RefTo(this), [this](const Ref<SceneNode>&) {
    m_IsDraging = false;
    DebugUtil::log("onDragEnd", DebugUtil::INFO);
  });
}

void Picker::SetDataProvider(DataProvider values) {
  m_Tweener.Kill();
  // No row is selected and the column counts as resting, so new values don't settle by themselves
  // before something moves it.
  m_CurrentSelect = -1;
  m_IsStaticState = true;
  for (const auto& row : m_Rows) engine::Destroy(RefTo(&row->Node()));
  m_Rows.clear();
  m_DataProvider = std::move(values);
  std::vector<Ref<SceneNode>> nodes;
  for (const auto& value : m_DataProvider) {
    const auto row = SceneNode::Copy(m_GoRenderItem, RefTo(&Node()))->Get<PickerElement>();
    row->SetData(value);
    row->OnClickHandler = m_OnClickItemHandler;
    m_Rows.push_back(row);
    nodes.push_back(RefTo(&row->Node()));
  }
  m_VBox->SetTransList(nodes);
}

void Picker::Frame() {
  if (m_Rows.empty()) return;
  const float pin = m_Pin->Transform().Position().y;
  const auto rows = m_Rows;  // a listener may hand in new values
  for (int i = 0; i < static_cast<int>(rows.size()); ++i) {
    // A listener has replaced the rows during this loop, and the old indexes mean nothing any
    // more.
    if (!rows[i]) return;
    const bool isIn = rows[i]->IsInPin(pin);
    rows[i]->OnPinInHandler(isIn);
    if (!isIn) continue;
    m_CurrentSelect = i;
    if (OnPicking) OnPicking(i);
  }
  if (m_IsDraging) return;
  // Movement is measured from frame to frame. The first frame with less than 0.1 after a movement
  // makes the column settle, and later ones do nothing.
  const float y = Box().Anchored().y, moved = std::abs(y - m_LastPosY);
  m_LastPosY = y;
  if (moved >= 0.1f) {
    m_IsStaticState = false;
  } else if (!m_IsStaticState) {  // also when the scroll view has stopped it dead, at its end
    m_IsStaticState = true;
    LocateToIndex(m_CurrentSelect);
  }
}

void Picker::LocateToIndex(int index) {
  if (index < 0 || index >= static_cast<int>(m_Rows.size())) return;
  m_Tweener.Kill();
  index = Choosable(index);
  if (index < 0) return;
  const float height = m_GoRenderItem->NeedRect().Height();
  // Brings the middle of the row to the pin: with rows 40 high, index 2 gives 2.5 * 40 = 100, plus
  // the pin's own offset.
  const float y = (static_cast<float>(index) + 0.5f) * height + m_Pin->Rect()->Anchored().y;
  m_Tweener =
      engine::Tween::MoveLocal(RefTo(&Node()), engine::Axis::Y, y, m_EaseDelaySecond, {.onComplete = [this, index] {
                                 m_IsStaticState = true;
                                 // The end of this movement must not look like a new scroll to
                                 // Frame, which would settle the column again.
                                 m_LastPosY = Box().Anchored().y;
                                 if (OnPick) OnPick(index);
                               }});
}

void Picker::LocateToData(const Ptr<PickElementData>& data) {
  const auto found = std::ranges::find(m_DataProvider, data);
  if (found != m_DataProvider.end()) LocateToIndex(static_cast<int>(found - m_DataProvider.begin()));
}

// Straight to it: on its way over the end, the scroll view would pull the column back and push it too far.
int Picker::Choosable(int index) const {
  // With the states Up, Normal, Normal, Up, index 1 stays, and both 0 and 3 lead to 1, the first
  // free row. A row in a state other than these two leads to the last free one. Without any free
  // row the answer is -1, and LocateToIndex does nothing.
  const auto state = m_DataProvider.at(index)->State;
  const auto free = [](const Ptr<PickElementData>& value) {
    return value->State == PickElementData::DataState::Normal;
  };
  const auto first = std::ranges::find_if(m_DataProvider, free);
  if (first == m_DataProvider.end()) return -1;
  if (state == PickElementData::DataState::Normal) return index;
  // The base of a reverse iterator points one behind its element, hence the step back. A free row
  // is known to exist here.
  const auto last = std::find_if(m_DataProvider.rbegin(), m_DataProvider.rend(), free).base() - 1;
  return static_cast<int>((state == PickElementData::DataState::Up ? first : last) - m_DataProvider.begin());
}

}  // namespace G
