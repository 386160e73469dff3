/*
 * Renders a title and description as a list row whose height follows the text.
 */
#include "features/cultivation/widgets/SkillInfoDesItem.h"

#include "ui/Widgets.h"
#include "util/Text.h"

namespace G {

void SkillInfoDesItem::OnRender() {
  const auto data = GetData<SkillInfoDesDataVO>();
  m_TxtTitle->SetText(data->title);
  m_TxtDesc->SetText(text::WithLineBreaks(data->desc));
  // The text must be set before this, as GetSize measures it. A description 60 high makes a row of
  // 60 + 28 + 5 = 93.
  Node().Rect()->SetSize(GetSize());
  m_TxtDesc->Node().Rect()->SetHeight(m_TxtDesc->PreferredHeight());
}

Vector2 SkillInfoDesItem::GetSize() {
  constexpr float kWidth = 418, kTitleHeight = 28, kGap = 5;
  return {kWidth, m_TxtDesc->PreferredHeight() + kTitleHeight + kGap};
}

void SkillInfoDesItem::ResetFromCache() {
  m_TxtTitle->SetText("");
  m_TxtDesc->SetText("");
}

void SkillInfoDesItem::Fields(Binder& b) {
  MultiSizeItem::Fields(b);
  b.Part(m_TxtTitle, "TxtTitle");
  b.Part(m_TxtDesc, "TxtDesc");
}

}  // namespace G
