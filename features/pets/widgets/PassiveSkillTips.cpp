#include "features/pets/widgets/PassiveSkillTips.h"

#include "config/records/PassiveSkillPo.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"

namespace G {

void PassiveSkillTips::Fields(Binder& b, const std::string& path) {
  b.Part(panel, path);
  b.Part(btnClose, path + "/Close");
  b.Part(icon, path + "/Panel/bg/Skill/Circle/Icon");
  b.Part(name, path + "/Panel/bg/Skill/txtSkill");
  b.Part(description, path + "/Panel/Describe/txtDescribe");
}

void PassiveSkillTips::Show(Row<PassiveSkillPo> skill) const {
  panel->SetActive(true);
  panel->GetOrAdd<GoesByTap>();         // for the back key, which would close the window
  Click(btnClose, [this] { Hide(); });  // first, so that a faulty row leaves a panel that closes
  ShowSprite(icon, atlas_, skill->icon.Text());
  name->SetText(skill->name());
  description->SetText(skill->descrip());
}

void PassiveSkillTips::Hide() const { panel->SetActive(false); }

}  // namespace G
