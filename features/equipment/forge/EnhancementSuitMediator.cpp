/*
 * Shows the bonus step of a suit that is in force beside the next one, for either the skills or
 * the equipment. Levels collects the members' levels, and the lowest of them decides both steps.
 * Fill then counts how many members already meet the next target and passes the records to the two
 * EnhancementSuitItem panels. The figures are taken once per opening.
 */
#include "features/equipment/forge/EnhancementSuitMediator.h"

#include "config/Entries.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/equipment/EnhancementSuitKind.h"
#include "features/equipment/EnhancementSuitProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/martial/WuXueVo.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"

namespace G {

void EnhancementSuitItem::Fields(Binder& b) {
  b.Part(noLabel, "NoLabel");
  b.Part(nameText, "NameText");
  b.Part(nextText, "NextText");
  b.Part(labelTarget, "TargetLabel");
  b.Part(targetText, "TargetText");
  b.Part(txtEffectName, "EffectNameText");
  b.Part(txtEffectValue, "EffectValueText");
}

void EnhancementSuitItem::SetData(const EnhancementSuitPo& step, int num, int next) const {
  // A target of 0 marks a step that does not exist, such as one beyond either end of the steps;
  // only the label for that case is then shown.
  const bool exists = step.needTarget != 0;
  ShowPart(noLabel, !exists);
  for (const auto& text : {nameText, nextText, labelTarget, targetText, txtEffectName, txtEffectValue}) {
    ShowPart(text, exists);
  }
  if (!exists) return;
  Localize(nameText, 70002055, step.needTarget);
  Localize(targetText, 70002056, num, step.needTarget);
  // With 3 of 8 members there, the text is "3/8"; a negative count leaves it blank.
  nextText->SetText(next < 0 ? "" : Format("{0}/{1}", next, num));
  // Names and values go to two separate texts, so both get one line per bonus in the same order to
  // stay level with each other.
  std::string names, values;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(step.percentAtb)) {
    names += RoleAttributeType::GetRoleAttributeNameByTypeId(id) + "\n";
    values += Format("+{0}\n", value);
  }
  txtEffectName->SetText(names);
  txtEffectValue->SetText(values);
}

void EnhancementSuitView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "MaskBg");
  b.Part(current, "Current");
  b.Part(next, "Next");
}

EnhancementSuitMediator::EnhancementSuitMediator() : WindowMediator("ENHANCEMENT_SUIT_MEDIATOR") {
  On(NotificationConstant::SHOW_ENHANCEMENT_SUIT_VIEW, &EnhancementSuitMediator::Show);
  On(NotificationConstant::CLOSE_ENHANCEMENT_SUIT_VIEW, &EnhancementSuitMediator::Close);
}

void EnhancementSuitMediator::Show(EnhancementSuitKind kind) {
  view.Open({.path = EnhancementSuitView::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this, kind](EnhancementSuitView& window, bool) {
              Click(window.mask, [this] { Close(); });
              // Filled at every opening, not just for a fresh view, because the kind and the
              // levels may have changed since.
              Fill(kind == EnhancementSuitKind::Skills);
            });
}

void EnhancementSuitMediator::Fill(bool ofSkills) {
  const auto levels = Levels(ofSkills);
  const int num = static_cast<int>(levels.size());
  // The weakest member sets the level of the suit: 10, 12 and 7 give 7. The check for no members
  // is needed because std::ranges::min has no defined result for an empty range.
  const int lowest = levels.empty() ? 0 : std::ranges::min(levels);
  const auto current = ofSkills ? EnhancementSuitProxy::GetCurrentSkillEnhancementSuitPo(lowest)
                                : EnhancementSuitProxy::GetCurrentEquipmentEnhancementSuitPo(lowest);
  const auto next = ofSkills ? EnhancementSuitProxy::GetNextSkillEnhancementSuitPo(lowest)
                             : EnhancementSuitProxy::GetNextEquipmentEnhancementSuitPo(lowest);
  // For a target of 10, the levels 10, 12 and 7 count as 2, shown as "2/3". If there is no next
  // step, the count goes unused, as SetData returns before it.
  const auto reached = std::ranges::count_if(levels, [&](int level) { return level >= next.needTarget; });
  // The current step needs no progress, hence the -1.
  view->current->SetData(current, num, -1);
  view->next->SetData(next, num, static_cast<int>(reached));
}

std::vector<int> EnhancementSuitMediator::Levels(bool ofSkills) {
  std::vector<int> levels;
  if (ofSkills) {
    for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
      levels.push_back(slot->Level);  // a locked one keeps the set back
    }
  } else {
    for (const auto& power : EquipProxy::Instance().ListEquipPower()) levels.push_back(power->lv);
  }
  return levels;
}

}  // namespace G
