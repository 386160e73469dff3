#pragma once

#include "features/martial/study/StudyPanel.h"
#include "features/martial/study/UnderstandPanel.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class SkillSlotUnitView;
class SkillSlotsView;

struct WaiGongWuXueStudyView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueStudy/WaiGongWuXueStudyView";

  Ref<SkillSlotsView> skillsView;
  Ref<SceneNode> guideNode, Goto;
  Ref<OuterStudyPanel> study;
  Ref<WuXueTipAttribute> goAttribute;
  Ref<Button> btnGoto;
  Ref<WaiGongWuXueUnderstandPanel> underStandPanel;

  void Fields(Binder& b) override;
};

// The page of the skill panel on which the art of a slot is studied and, at the end of a stage, understood.
class WaiGongWuXueStudyMediator : public WindowMediator<WaiGongWuXueStudyView> {
 public:
  WaiGongWuXueStudyMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void InitView();
  void OnClose();
  void SlotsChanged();
  void MeansChanged();
  void AutoSelect(int position);
  void OnSelectSkill(const Ref<SkillSlotUnitView>& slot);
  void RefreshView();

  Ref<SkillSlotUnitView> selectWuXueSlot;
};

// Keeps the study page's panel of understanding up to date.
class WaiGongWuXueUnderstandPMediator : public Mediator {
 public:
  WaiGongWuXueUnderstandPMediator();

 protected:
  Ref<SceneNode> ViewNode() const override;

 private:
  void Bind(const Ref<WaiGongWuXueUnderstandPanel>& given);
  void Release() { panel = {}; }
  void Select(const Ref<SkillSlotUnitView>& slot);
  void SlotsChanged();
  void RefreshCells() { panel->RefreshCells(); }
  void RefreshConsumption() { panel->RefreshConsumption(); }

  Ref<WaiGongWuXueUnderstandPanel> panel;
  Ref<SkillSlotUnitView> selectWuXueSlot;
};

}  // namespace G
