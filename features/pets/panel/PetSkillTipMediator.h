#pragma once

#include "features/pets/widgets/PetTipView.h"
#include "ui/Window.h"

namespace G {

class PetSkillItem;
struct PetSkillShown;

struct PetSkillTipView : PetTipView {
  static constexpr char kTemplate[] = "Template/Pet/PetSkillTipView";

  Ref<PetSkillItem> petSkillItem;
  Ref<Text> txtDescribe, txtStarUp;
  Ref<SceneNode> txtLeader, txtPassive;

  PetSkillTipView();
  void Fields(Binder& b) override;
};

// Fills the tip of a pet's skill, which the pet panel loads.
class PetSkillTipMediator : public WindowMediator<PetSkillTipView> {
 public:
  PetSkillTipMediator();

 private:
  void Show(const PetSkillShown& skill);
  void Close() { view.Close(); }
};

}  // namespace G
