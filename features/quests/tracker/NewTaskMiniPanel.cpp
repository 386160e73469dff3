#include "features/quests/tracker/NewTaskMiniPanel.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/ScenePo.h"
#include "engine/motion/Animator.h"
#include "features/quests/TrackerPage.h"
#include "features/teams/widgets/TeamContentMiniPanel.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/widgets/ToggleContainer.h"
#include "world/scene/SceneController.h"

namespace G {

void NewTaskMiniPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_AniVisHide, "Container");
  b.Part(m_ToggleContainer, "Container/Tabs");
  b.Part(m_TxtTeam, "Container/Tabs/Team/Count");
  b.Part(m_GoTaskContent, "Container/TaskContent");
  b.Part(m_Tog1, "Container/TaskContent/Modes/Common");
  b.Part(m_Tog2, "Container/TaskContent/Modes/Upgrade");
  b.Part(m_Tog4, "Container/TaskContent/Modes/Exploration");
  b.Part(m_MultiList, "Container/TaskContent/Scroll/Content");
  b.Part(noQuests, "Container/TaskContent/NoQuests");
  b.Part(m_TeamContent, "Container/TeamContent");
  b.Part(m_GoArrow, "Arrow");
}

void NewTaskMiniPanel::Created() {
  BaseUIView::Created();
  m_MultiList->InitRendererList();
  m_ToggleContainer->OnSelect.Add(this, &NewTaskMiniPanel::SetToggleContentVisible);
  m_ToggleContainer->SetSelectIndex(TrackerPage::kQuests);
  Click(m_GoArrow, [this] { ChangeMiniPanelShowOrHide(!m_vis); });
  Notch::PlaceBeside(Node());
}

void NewTaskMiniPanel::Enabled() {
  if (m_vis) ChangeMiniPanelShowOrHide(true);
}

void NewTaskMiniPanel::ChangeMiniPanelShowOrHide(bool va) {
  constexpr int kFirstScene = 201001;
  constexpr Vector3 kFolded{0, 0, 180};
  const auto scene = SceneController::curScenePo;
  if (va && scene && scene->id == kFirstScene) SendNoviceTrigger(NoviceTrigger::OnEnterFirstScene);
  tweenArrow.Kill();
  m_GoArrow->Transform().SetEuler(va ? kFolded : Vector3::Zero);
  tweenArrow = Tween::RotateLocal(m_GoArrow, va ? Vector3::Zero : kFolded, 0.5f);
  m_vis = va;
  m_AniVisHide->SetBool("IsShow", va);
}

void NewTaskMiniPanel::SetToggleContentVisible(int index) {
  const bool quests = index == TrackerPage::kQuests;
  m_GoTaskContent->SetActive(quests);
  ShowPart(m_TeamContent, !quests);
  m_TxtTeam->SetColor(quests ? m_ColorNormalToggle : m_ColorHighlightToggle);
}

Ref<Toggle> NewTaskMiniPanel::GetToggleTabByTaskMode(TaskMode mode) const {
  return mode == TaskMode::Common ? m_Tog1 : mode == TaskMode::Upgrade ? m_Tog2 : m_Tog4;
}

void NewTaskMiniPanel::UpdateTaskModeTabText() const {
  for (const auto& tab : {m_Tog1, m_Tog2, m_Tog4}) {
    const bool chosen = tab == GetToggleTabByTaskMode(m_TaskMode);
    tab->Node().Below<Text>(true)->SetColor(chosen ? m_ColorHighlightToggle : m_ColorTaskModeNormalToggle);
  }
}

}  // namespace G
