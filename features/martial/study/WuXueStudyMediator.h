#pragma once

#include "features/martial/study/StudyPanel.h"
#include "features/martial/study/UnderstandPanel.h"
#include "features/martial/study/WuXueLeftSkillView.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct WuXuePanelLeftCommonView;
struct WuXueReplacePanel;

struct WuXueStudyView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueStudy/WuXueStudyView";
  enum class Panel { Goto, Replace, Study, Understand };

  Ref<WuXueLeftSkillView> skillView;
  Ref<WuXuePanelLeftCommonView> leftCommonView;
  Ref<SceneNode> Goto, buttonPanel, effectRoot;
  Ref<Text> txtGoto;
  Ref<Button> btnGoto, closeButtonArea, btnReplace, btnRemove;
  Ref<WuXueReplacePanel> replacePanel;
  Ref<InnerStudyPanel> study;
  Ref<WuXueTipAttribute> goAttribute;
  Ref<InnerUnderstandPanel> understand;

  void Fields(Binder& b) override;
  void Enabled() override;
  void ShowPanel(Panel shown);
  void ShowButtonsBeside(const RoleWuXueSlot& slot);
};

// The page of the martial panel on which the art of a meridian is placed, studied, understood and taken out.
class WuXueStudyMediator : public WindowMediator<WuXueStudyView> {
 public:
  WuXueStudyMediator();

 private:
  using Panel = WuXueStudyView::Panel;

  void ShowView(const Ref<SceneNode>& page, const Str& slot);  // its type may name a meridian
  void AddEvent();
  void OnClose() { view.Close(); }
  void SlotsChanged();
  void MeansChanged();
  void MastersChanged();
  void ChoiceChanged() { view->understand->RefreshCells(); }
  void OnSelectSkill(const RoleWuXueSlot& slot);
  Panel PanelOfSelected() const;
  void RefreshView();
  void ShowRedPoints();
  void OnClickReplace();
  void OnClickRemove();

  int selected_ = 0;       // the meridian; 0 on a new page
  Ptr<WuXueVo> replaced_;  // for which the player looks through the others
};

}  // namespace G
