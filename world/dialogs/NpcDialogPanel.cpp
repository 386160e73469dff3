/*
 * Fills the dialog window's line and menu buttons, and reports when the window is gone. Close only
 * stores the callback and starts the hiding; OnUIHideAniEnd runs it once the window has really
 * ended.
 */
#include "world/dialogs/NpcDialogPanel.h"

#include "engine/widgets/TextureImage.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"

namespace G {

void ActivityMenuItem::Fields(Binder& b) {
  b.Parts(m_BtnMenu, "List/Button{0}", 1, kButtons);
  b.Parts(captions_, "List/Button{0}/Text", 1, kButtons);
}

// The height follows the buttons shown, so three entries give 3 * 60 + 80 = 260. With ten entries,
// eight get a button and the last two are logged.
void ActivityMenuItem::SetMenuButton(const std::vector<OpenNpcClickAction>& actions) {
  const int shown = std::min(static_cast<int>(actions.size()), kButtons);
  FillCells(m_BtnMenu, shown, [&](Button& button, int i) {
    captions_.at(i)->SetText(actions.at(i).m_BtnName);
    Click(RefTo(&button), actions.at(i).m_Action);
  });
  for (const auto& surplus : std::span(actions).subspan(shown)) {
    DebugUtil::log("no button for the menu entry " + surplus.m_BtnName, DebugUtil::WARNING);
  }
  Node().Rect()->SetHeight(kEntryHeight * static_cast<float>(shown) + kMargins);
}

void NpcDialogPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_GoBlackMask, "BlackMask");
  b.Part(m_GoContainer, "Container");
  b.Part(m_GoNextClick, "Container/NextClick");
  b.Part(line_, "Container/Left");
  b.Part(m_ActivityMenu, "Container/ActivityMenu");
  b.Part(m_GoBtnSkip, "BtnSkip");
}

NpcDialogShowImpl& NpcDialogPanel::GetShowImpl() const {
  ShowPart(line_, true);
  return *line_;
}

void NpcDialogPanel::SetMenuButtonInfo(const std::vector<OpenNpcClickAction>& actions) const {
  if (actions.empty()) return;
  ShowPart(m_ActivityMenu, true);
  HideParts(m_GoBtnSkip);
  m_ActivityMenu->SetMenuButton(actions);
}

void NpcDialogPanel::Close(std::function<void()> callback) {
  // Must be stored before DestoryUI, as the end of the hiding looks for it.
  onClosed = std::move(callback);
  HideParts(line_->m_RawImage);
  DestoryUI();
}

void NpcDialogPanel::OnUIHideAniEnd() {
  // Taken before the base call, which may end the window.
  const auto self = RefTo(this);
  BaseUIView::OnUIHideAniEnd();
  if (self) return;  // only covered by another window
  // Emptied before it is called, so one callback cannot run twice.
  if (const auto closed = std::exchange(onClosed, {})) closed();
}

}  // namespace G
