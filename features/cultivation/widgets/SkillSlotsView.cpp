/*
 * Shows the strip of skill slots with its energy counter and keeps track of which slot is
 * selected. SkillSlotsView hands each unit its slot data and its seat row, and only then lets it
 * paint itself. A click goes from the unit through its selected callback to
 * OnSkillSlotViewSelected, which marks the unit and raises a static event for the pages. The tab
 * in CurSelectIndex affects both the red marks and whether the fixed slot may be chosen.
 */
#include "features/cultivation/widgets/SkillSlotsView.h"

#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SkillSeatPo.h"
#include "engine/scene/Binder.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"

namespace G {

void SkillSlotUnitView::Fields(Binder& b) {
  b.Part(btnOnClick, "");
  b.Part(skillBg, "skillBg");
  b.Part(skillSelectedBg, "choose");
  b.Part(imgLock, "Lock");
  b.Part(txtName, "Name");
  b.Part(txtNeedLv, "NeedLv");
  b.Part(skillIcon, "skillIcon");
  b.Part(empty, "Empty");
  b.Part(slotLvTrans, "lvBg");
  b.Part(txtSlotLv, "lvBg/lv");
  b.Part(redTip, "RedTip");
}

void SkillSlotUnitView::UpdateView() {
  const auto& art = skillSlotVo->WuXueVo;
  // The skill is found through the art's useValue. With no art or no such row, the old sprite
  // stays in place.
  if (const auto skill = art ? Find<NewSkillPo>(art->po->useValue) : nullptr) {
    ShowSprite(skillIcon, NewClanType::getClanSkillIconPath(MyRole().clan), skill->icon.Text());
  }
  // Needs both skillSlotVo and skillSeatPo, which SkillSlotsView::UpdateView sets before it calls
  // this.
  const bool locked = !skillSlotVo->IsOpen();
  btnOnClick->interactable = !locked;
  imgLock->SetActive(locked);
  ShowPart(txtNeedLv, locked);
  // A locked slot shows neither of these two. An open one shows the icon if it has an art, and the
  // empty mark if not.
  ShowPart(skillIcon, art && !locked);
  ShowPart(empty, !art && !locked);
  slotLvTrans->SetActive(!locked);
  txtName->SetText(skillSeatPo->name());
  (locked ? txtNeedLv : txtSlotLv)
      ->SetText(std::to_string(locked ? skillSeatPo->needLv : skillSlotVo->Level) + Localized(21800311));
  redTip->SetActive(IsRed());
}

bool SkillSlotUnitView::IsRed() const {
  using enum GlobalPanelEnum::SkillPanelIndex;
  const auto& slots = RoleWuXueSlotProxy::Instance();
  // The same slot is judged by another rule on each tab, and on a tab not named here it has no red
  // mark.
  switch (GlobalPanelEnum::SkillPanelIndex{slots.CurSelectIndex}) {
    case WAIGONGASSEMBLE:
      return slots.GetTab1SkillSlotRedPoint(skillSlotVo);
    case WAIGONGSKILL:
      return RoleWuXueSlotProxy::GetTab2SkillSlotRedPoint(skillSlotVo);
    case STUDYVIEW:
      return RoleWuXueSlotProxy::GetWaiGongStudyRedPointBySlotVo(skillSlotVo);
    default:
      return false;
  }
}

void SkillSlotUnitView::SelectSkill() {
  // Checks the lock itself, because a call from code doesn't pass through the button that
  // UpdateView disables.
  if (selected && !imgLock->ActiveInScene()) selected(RefTo(this));
}

void SkillSlotUnitView::UpdateSkillSlotViewSelectedState(bool on) {
  isSelected = on;
  skillSelectedBg->SetActive(on);
}

void SkillSlotsView::Fields(Binder& b) {
  // The nodes are numbered from 0 but the slots from 1, so "0skillSolt" becomes slot 1 in Created.
  b.Parts(skillSlotViews, "{0}skillSolt", 0, RoleWuXueSlotProxy::MAX_WAIGONG_WUXUE_SLOT_COUNT - 1);
  b.Part(btnShowSkillReleaseSettingsView, "btnSet");
  b.Part(btnEnergyBg, "totleItem/bg");
  b.Part(txtEnergyNum, "totleItem/value");
  b.Part(btnEnergyIcon, "totleItem/icon");
  b.Part(btnAddEnergy, "totleItem/add");
  b.Part(tipEnergyTrans, "EnergyTip");
  b.Part(txtTip, "EnergyTip/Text");
}

void SkillSlotsView::Created() {
  int position = 0;
  for (const auto& cell : skillSlotViews) {
    cell->slot = ++position;
    cell->selected = [this](const Ref<SkillSlotUnitView>& view) { OnSkillSlotViewSelected(view); };
    HideParts(cell->skillSelectedBg, cell->redTip);
    Click(cell, [cell = &*cell] { cell->SelectSkill(); });
  }
  tipEnergyTrans->SetActive(false);
  Click(btnEnergyIcon, [] { OpenSources(ResourcePointType::ENERGY); });
  Click(btnAddEnergy, [this] { ShowEnergyTip(); });
  Click(btnEnergyBg, [this] { ShowEnergyTip(); });
  GoesByTap::Add(tipEnergyTrans);
}

void SkillSlotsView::UpdateView() {
  const auto& slots = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot;
  // Without slot data nothing is painted, since the units read their skillSlotVo unchecked.
  if (slots.empty()) return;
  // All the slot data goes in before the loop below, which paints. A position without a unit is
  // skipped.
  for (const auto& [position, slot] : slots) {
    if (const auto cell = SlotView(position)) cell->skillSlotVo = slot;
  }
  for (const auto seat : All<SkillSeatPo>()) {
    const auto cell = SlotView(seat->seat);
    // The table has seats for several careers, and only those of the player's clan may name and
    // paint a unit.
    if (!cell || seat->career != MyRole().clan) continue;
    cell->skillSeatPo = seat;
    cell->UpdateView();
  }
  SetEnergyNum();
}

void SkillSlotsView::SetEnergyNum() {
  txtEnergyNum->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(ResourcePointType::ENERGY)));
}

void SkillSlotsView::OnSkillSlotViewSelected(const Ref<SkillSlotUnitView>& view) {
  using Tab = GlobalPanelEnum::SkillPanelIndex;
  // SelectChangeableSlot passes none when no slot qualifies. The selection then stays as it is.
  if (!view) return;
  // The first slot can be raised, but its art is fixed.
  const bool raising = Tab{RoleWuXueSlotProxy::Instance().CurSelectIndex} == Tab::WAIGONGSKILL;
  // Leaves before anything is changed, so the earlier selection stays and no event is raised.
  if (view->slot == RoleWuXueSlotProxy::kFixedSlot && !raising) return Tip(70002583);
  // Visits each unit, so that selecting one also deselects the others.
  for (const auto& cell : skillSlotViews) cell->UpdateSkillSlotViewSelectedState(cell == view);
  tipEnergyTrans->SetActive(false);
  onSkillSlotViewSelected.Raise(view);
}

void SkillSlotsView::SelectChangeableSlot() {
  const auto slot = GetSelectedSkillSlotView();
  // A selected slot is announced again. If none is selected, or the fixed one is, the first open
  // slot with a changeable art takes its place.
  OnSkillSlotViewSelected(slot && slot->slot != RoleWuXueSlotProxy::kFixedSlot ? slot
                                                                               : GetNormalSelectedSkillSlotView());
}

Ref<SkillSlotUnitView> SkillSlotsView::SlotView(int position) const {
  // Positions count from 1, and one outside the strip gives none, which the callers check.
  return At1(skillSlotViews, position, Ref<SkillSlotUnitView>());
}

Ref<SkillSlotUnitView> SkillSlotsView::GetSelectedSkillSlotView() const {
  return FirstWhere(skillSlotViews, [](const auto& cell) { return cell->isSelected; });
}

Ref<SkillSlotUnitView> SkillSlotsView::GetNormalSelectedSkillSlotView() const {
  return FirstWhere(skillSlotViews, [](const auto& cell) {
    // The data may not have come yet, so it is tested before IsOpen is asked.
    return cell->slot != RoleWuXueSlotProxy::kFixedSlot && cell->skillSlotVo && cell->skillSlotVo->IsOpen();
  });
}

void SkillSlotsView::ShowEnergyTip() {
  tipEnergyTrans->SetActive(true);
  Localize(txtTip, 19911101);
}

}  // namespace G
