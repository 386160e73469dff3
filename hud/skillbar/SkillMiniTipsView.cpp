/*
 * Fills the small panel with a skill's name, cooldown and description, either looked up by id or
 * given as ready texts.
 */
#include "hud/skillbar/SkillMiniTipsView.h"

#include "config/records/NewSkillPo.h"
#include "features/cultivation/SkillProxy.h"
#include "ui/Widgets.h"

namespace G {

void SkillMiniTipsView::ShowSkill(int skillId) {
  const auto skill = Find<NewSkillPo>(skillId);
  // An unknown skill leaves the panel as it was, shown or hidden, with its earlier texts.
  if (!skill) return;
  Node().SetActive(true);
  showView(skill->name(), Format(KLocalization::GetLocalString(21801030), SkillProxy::getSkillCD(skillId)),
           SkillProxy::Instance()->createSkillDes(skillId));
}

void SkillMiniTipsView::showView(const Str& name, const Str& cd, const Str& des) {
  txtName->SetText(name);
  txtCD->SetText(cd);
  txtDes->SetText(des);
}

void SkillMiniTipsView::Fields(Binder& b) {
  b.Part(txtName, "TxtName");
  b.Part(txtCD, "TxtCD");
  b.Part(txtDes, "TxtDes");
}

}  // namespace G
