/*
 * Declares the window around the reward page and the task page, with a toggle for each of them and
 * a TabHost as the mediator's state.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

// None is -1, so the two real pages count from 0 and it can stand for no page.
enum class DarksteelPage { None = -1, ReawrdView, TaskView };

struct DarksteelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Darksteel/DarksteelView";

  Ref<Toggle> ToggleReward, ToggleTask;
  Ref<SceneNode> GobjViews;
  Ref<Button> BtnClose;

  void Fields(Binder& b) override;
};

// The window of the season pass. It closes when the pass ends.
class DarksteelMediator : public WindowMediator<DarksteelView> {
 public:
  using DarksteelPageEnum = DarksteelPage;

  DarksteelMediator();

 private:
  using Page = DarksteelPageEnum;

  void Show();
  void Hide();
  void Init();
  void SetSelectedToggle(Page page);
  void ShowPage(Page page);
  void HideChildView() const;

  TabHost pages_;
};

}  // namespace G
