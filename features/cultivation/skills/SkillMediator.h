#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class SkillSlotsView;
class SlotsUpgradeView;

struct SkillView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Skill/SkillView";

  Ref<Button> btnSuit, btnSchools;
  Ref<SkillSlotsView> skillSlotsView;
  Ref<SlotsUpgradeView> slotsUpgradeView;

  void Fields(Binder& b) override;
};

// The page of the skill panel on which the slots are raised.
class SkillMediator : public WindowMediator<SkillView> {
 public:
  SkillMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void SelectMinSkill();
  void Close() { view.Close(); }
  void SlotsChanged();
  void PointsChanged();
  void RedPointsChanged();
};

}  // namespace G
