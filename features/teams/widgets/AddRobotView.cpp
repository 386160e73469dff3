/*
 * Leads both buttons into Answer, which runs the owner's callback, if one is set, and hides the
 * box afterwards, so a callback can't keep it open.
 */
#include "features/teams/widgets/AddRobotView.h"

#include "ui/Widgets.h"

namespace G {

void AddRobotView::Fields(Binder& b) {
  b.Part(m_buttonCancel, "BtnCancel");
  b.Part(m_buttonConfirm, "BtnConfirm");
}

void AddRobotView::Started() {
  Click(m_buttonCancel, [this] { OnClickBtnCancel(); });
  Click(m_buttonConfirm, [this] { OnClickBtnConfirm(); });
}

void AddRobotView::SetShow(bool shown) { Node().SetActive(shown); }

void AddRobotView::Answer(const std::function<void()>& act) {
  if (act) act();
  SetShow(false);
}

}  // namespace G
