/*
 * Fills a set of meridian slots from JingMaiProxy and keeps one of them marked as selected.
 * ShowView numbers the slots, loads their arts and picks the first; later taps go through
 * SelectWuXue to SelectFunc.
 */
#include "features/martial/study/WuXueLeftSkillView.h"

#include "config/define/CommonEnum.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"

namespace G {

void WuXueLeftSkillView::Fields(Binder& b) { b.Parts(neiGongWuXueSkills, "WuXueIcon{0}", 1, JingMaiProxy::kMeridians); }

void WuXueLeftSkillView::ShowView() {
  int meridian = 0;
  for (const auto& slot : neiGongWuXueSkills) {
    // Numbers run from 1, as in the node names, and serve as keys of dictJingMai, so they must be
    // set before RefreshView.
    slot->Index = ++meridian;
    slot->subType = CommonEnum::PropSubType::NeiGongWuXue;
    slot->SetOnClickAction([this](RoleWuXueSlot& clicked) { SelectWuXue(clicked); });
  }
  RefreshView();
  // Needs the refresh above, since SelectFunc may read the slot's vo.
  SelectWuXue(*neiGongWuXueSkills.front());
}

void WuXueLeftSkillView::RefreshView() {
  for (const auto& slot : neiGongWuXueSkills) {
    slot->vo = JingMaiProxy::Instance().dictJingMai.At(slot->Index)->wuxueVo;
    slot->RefreshWuXueSlot();
    slot->wuxueIcon->ShowSelect(slot == selectSlot);
  }
}

void WuXueLeftSkillView::SelectWuXue(RoleWuXueSlot& slot) {
  if (selectSlot) selectSlot->wuxueIcon->ShowSelect(false);
  selectSlot = RefTo(&slot);
  slot.wuxueIcon->ShowSelect(true);
  // Also called when the selected slot is tapped again, which lets the listener recognise a second
  // tap.
  if (SelectFunc) SelectFunc(slot);
}

// Dereferences selectSlot, so a slot must have been selected before.
PlacedArt WuXueLeftSkillView::Selected() const { return {selectSlot->vo, selectSlot->Index}; }

void WuXueLeftSkillView::ShowRedPoints(const std::function<bool(const RoleWuXueSlot&)>& isRed) const {
  for (const auto& slot : neiGongWuXueSkills) slot->wuxueIcon->redPoint->SetActive(isRed(*slot));
}

}  // namespace G
