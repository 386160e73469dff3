/*
 * Runs the page that shows the skill slots and what raising them costs. The show note hands over
 * the page node; this controller adopts it, selects a slot and wires the two buttons that lead to
 * other windows. Later notes about slots, points and red points are passed on to the two child
 * views, which do the drawing themselves.
 */
#include "features/cultivation/skills/SkillMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/skills/SlotsUpgradeView.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/equipment/EnhancementSuitKind.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "ui/Widgets.h"

namespace G {

void SkillView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnSuit, "SuitButton");
  b.Part(btnSchools, "SchoolsButton");
  b.Part(skillSlotsView, "Right");
  b.Part(slotsUpgradeView, "SlotsUpgrade");
}

SkillMediator::SkillMediator() : WindowMediator("SKILL_MEDIATOR") {
  On(NotificationConstant::SHOW_SKILL_VIEW, &SkillMediator::Show);
  On(NotificationConstant::CLOSE_SKILL_VIEW, &SkillMediator::Close);
  On(NotificationConstant::REFRESH_WUXUE_SLOT_INFO, &SkillMediator::SlotsChanged, When::Live);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &SkillMediator::PointsChanged, When::Live);
  On(NotificationConstant::REFRESH_REDPOINT, &SkillMediator::RedPointsChanged, When::Live);
}

void SkillMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  if (!view) return;
  SelectMinSkill();
  Click(view->btnSuit,
        [] { SendNotification(NotificationConstant::SHOW_ENHANCEMENT_SUIT_VIEW, EnhancementSuitKind::Skills); });
  Click(view->btnSchools, [] { SendNotification(NotificationConstant::SHOW_SKILLS_UI); });
}

// The lowest slot that holds an art.
void SkillMediator::SelectMinSkill() {
  RoleWuXueSlotProxy::Slot lowest;
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    if (!slot->IsOpen() || slot->State == RoleWuXueSlotState::ACTIVATION) continue;
    // The strict comparison keeps the first slot met on a tie: of the levels 4, 2 and 2 it takes
    // the first 2.
    if (!lowest || slot->Level < lowest->Level) lowest = slot;
  }
  // If no slot qualifies, nothing is selected here, and SlotsUpgradeView falls back to the first
  // cell when it next updates.
  if (lowest) view->skillSlotsView->SlotView(lowest->Position)->SelectSkill();
}

void SkillMediator::SlotsChanged() { view->skillSlotsView->UpdateView(); }

void SkillMediator::PointsChanged() { view->skillSlotsView->SetEnergyNum(); }

void SkillMediator::RedPointsChanged() {
  view->slotsUpgradeView->ShowAllUpRedPoint();
  view->skillSlotsView->UpdateView();
}

}  // namespace G
