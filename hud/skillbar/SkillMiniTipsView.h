#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// What the skill bar tells of a skill while its button is held.
class SkillMiniTipsView : public Component {
 public:
  Ref<Text> txtName, txtCD, txtDes;

  void ShowSkill(int skillId);  // nothing for an unknown one
  void showView(const Str& name, const Str& cd, const Str& des);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
