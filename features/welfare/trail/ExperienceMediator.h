#pragma once

#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class ExperienceMenuItem;
struct ExperienceTaskView;

struct ExperienceView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Experience/ExperienceView";

  Ref<Text> txtPowerTotal;
  Ref<Button> btnClose;
  Ref<ScrollView> scrollRect;
  Ref<SceneNode> content, taskCanvas;
  Ref<ExperienceMenuItem> menuItem;  // hidden: the window lists no chapters
  Ref<ExperienceTaskView> stagePanel;
  Ref<Button> btnRewards, btnTake;  // what the trail points earn lies over the map
  Ref<SceneNode> rewardsDot, rewards;
  Ref<DynamicInfinityListRenderer> rewardList;
  Ref<Text> txtPoints;

  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Frame() override;
};

// What the stage panel is shown with.
struct ExperienceTaskShowVo {
  Ref<ExperienceView> view;
  int contextId = 0;
};

// The window of the experience trail, around the panel of its stages.
class ExperienceMediator : public WindowMediator<ExperienceView> {
 public:
  ExperienceMediator();

  // For controls of the template.
  void OnLiLianClick();  // leaves the stages for the map of chapters
  static void ScrollRectChange(Vector2 position);

 private:
  void ShowView();
  void CloseView();
  void UpdateView();
  void ShowRewards();
  void OnPower(int powerType);
};

}  // namespace G
