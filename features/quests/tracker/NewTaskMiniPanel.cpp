/*
 * Binds the parts of the tracker panel, switches between the quests and the team page, and slides
 * the panel in and out. A choice in m_ToggleContainer reaches SetToggleContentVisible, and a click
 * on the arrow calls ChangeMiniPanelShowOrHide with the reverse of m_vis. That field changes at
 * once, while the three tweens take half a second to catch up with it.
 */
#include "features/quests/tracker/NewTaskMiniPanel.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/ScenePo.h"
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
  b.Part(container, "Container");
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
  b.Part(arrowSign, "Arrow/Sign");
}

void NewTaskMiniPanel::Created() {
  BaseUIView::Created();
  m_MultiList->InitRendererList();
  // Added before the first SetSelectIndex, as a later listener would miss what that call reports.
  m_ToggleContainer->OnSelect.Add(this, &NewTaskMiniPanel::SetToggleContentVisible);
  m_ToggleContainer->SetSelectIndex(TrackerPage::kQuests);
  Click(m_GoArrow, [this] { ChangeMiniPanelShowOrHide(!m_vis); });
  Notch::MovePast({RefTo(&Node())});
}

void NewTaskMiniPanel::Enabled() {
  // Plays the unfolding again, and with it the novice trigger of the first scene. A folded panel
  // is left alone.
  if (m_vis) ChangeMiniPanelShowOrHide(true);
}

void NewTaskMiniPanel::ChangeMiniPanelShowOrHide(bool va) {
  constexpr int kFirstScene = 201001;
  constexpr float kSeconds = 0.5f, kAway = 300;  // out of sight, also beside a notch
  constexpr float kArrowAt = 126, kArrowFolded = -94;
  const auto scene = SceneController::curScenePo;
  if (va && scene && scene->id == kFirstScene) SendNoviceTrigger(NoviceTrigger::OnEnterFirstScene);
  m_vis = va;
  const Vector3 pointsIn{0, 0, 180}, pointsOut{};
  // Stopped first, or the old tween would go on turning the sign away from the angle set next. The
  // sign then starts at the angle of the opposite state, so it makes the full half turn even when
  // a click cuts the last one short.
  tweenArrow.Kill();
  arrowSign->Transform().SetLocalEuler(va ? pointsIn : pointsOut);
  tweenArrow = Tween::RotateLocal(arrowSign, va ? pointsOut : pointsIn, kSeconds);
  slide.Kill();
  arrowSlide.Kill();
  arrowSlide = Tween::MoveLocal(m_GoArrow, engine::Axis::X, va ? kArrowAt : kArrowFolded, kSeconds);
  // It has to be active in both directions to be seen moving. Only at the end of the slide does it
  // take the value of m_vis, which hides it after folding.
  container->SetActive(true);
  slide = Tween::MoveLocal(container, engine::Axis::X, va ? 0 : -kAway, kSeconds,
                           {.onComplete = [this] { container->SetActive(m_vis); }});
}

void NewTaskMiniPanel::SetToggleContentVisible(int index) {
  const bool quests = index == TrackerPage::kQuests;
  m_GoTaskContent->SetActive(quests);
  ShowPart(m_TeamContent, !quests);
  m_TxtTeam->SetColor(quests ? m_ColorNormalToggle : m_ColorHighlightToggle);
}

Ref<Toggle> NewTaskMiniPanel::GetToggleTabByTaskMode(TaskMode mode) const {
  // A mode other than Common and Upgrade ends at m_Tog4, TaskMode::All included.
  return mode == TaskMode::Common ? m_Tog1 : mode == TaskMode::Upgrade ? m_Tog2 : m_Tog4;
}

void NewTaskMiniPanel::UpdateTaskModeTabText() const {
  for (const auto& tab : {m_Tog1, m_Tog2, m_Tog4}) {
    const bool chosen = tab == GetToggleTabByTaskMode(m_TaskMode);
    tab->Node().Below<Text>(true)->SetColor(chosen ? m_ColorHighlightToggle : m_ColorTaskModeNormalToggle);
  }
}

}  // namespace G
