#pragma once

#include "config/define/TaskType.h"
#include "ui/BaseUIView.h"

namespace G {

class MultiSizeVerticalListRender;
class TeamContentMiniPanel;
class ToggleContainer;

// The panel at the left edge of the main screen: a page of quests, a page for the team, and an arrow that folds it
// away.
class NewTaskMiniPanel : public BaseUIView {
 public:
  static constexpr std::array kModes{TaskMode::Common, TaskMode::Upgrade, TaskMode::Exploration};

  Ref<ToggleContainer> m_ToggleContainer;
  Ref<SceneNode> m_GoTaskContent, m_GoArrow;
  Ref<SceneNode> noQuests;  // says so
  Ref<TeamContentMiniPanel> m_TeamContent;
  Ref<MultiSizeVerticalListRender> m_MultiList;
  Ref<Text> m_TxtTeam;  // how many members
  Ref<Toggle> m_Tog1, m_Tog2, m_Tog4;

  TaskMode m_TaskMode = TaskMode::Common;
  bool m_vis = true;  // not folded

  void ChangeMiniPanelShowOrHide(bool va);
  Ref<Toggle> GetToggleTabByTaskMode(TaskMode mode) const;
  void UpdateTaskModeTabText() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  static constexpr Color m_ColorNormalToggle{1, 1, 219 / 255.f},
      m_ColorHighlightToggle{40 / 255.f, 40 / 255.f, 40 / 255.f},
      m_ColorTaskModeNormalToggle{1, 252 / 255.f, 234 / 255.f};

  void SetToggleContentVisible(int index);

  Ref<SceneNode> container, arrowSign;
  Tween slide, arrowSlide, tweenArrow;
};

}  // namespace G
