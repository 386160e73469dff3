/*
 * Writes one skill into a tip view that arrives inside the show note. Adopting that view comes
 * first, since the later steps write through it; the skill row for the description is looked up
 * from the star and the leader flag. A separate note closes the tip.
 */
#include "features/pets/panel/PetSkillTipMediator.h"

#include "config/records/PassiveSkillPo.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetSkillItem.h"
#include "ui/Widgets.h"

namespace G {

PetSkillTipView::PetSkillTipView() : PetTipView(NotificationConstant::HIDE_PET_SKILL_TIP) {}

void PetSkillTipView::Fields(Binder& b) {
  PetTipView::Fields(b);
  b.Part(petSkillItem, "Panel/bg/Skill");
  b.Part(txtDescribe, "Panel/Describe/txtDescribe");
  b.Part(txtStarUp, "Panel/txtLevelUp");
  b.Part(txtLeader, "Panel/bg/Skill/TypeLeader");
  b.Part(txtPassive, "Panel/bg/Skill/TypePassive");
}

PetSkillTipMediator::PetSkillTipMediator() : WindowMediator("PET_SKILLTIP_MEDIATOR") {
  On(NotificationConstant::SHOW_PET_TIP, &PetSkillTipMediator::Show);
  On(NotificationConstant::HIDE_PET_SKILL_TIP, &PetSkillTipMediator::Close);
}

void PetSkillTipMediator::Show(const PetSkillShown& skill) {
  view.Adopt(skill.tip);
  ++view->showCount;
  const auto& [star, isLeader, tip] = skill;
  view->petSkillItem->SetSkill(star, isLeader);
  view->txtDescribe->SetText(PetSkillItem::SkillOf(*star, isLeader)->descrip());
  view->txtStarUp->SetText(star->Description(isLeader));
  // The level-up text is hidden once the star reaches the pet's maxStar: with a maxStar of 5 it
  // shows at star 4 and is gone at 5.
  ShowPart(view->txtStarUp, star->star < PetProxy::Instance().FindPet(star->petId)->maxStar);
  view->txtLeader->SetActive(isLeader);
  view->txtPassive->SetActive(!isLeader);
}

}  // namespace G
