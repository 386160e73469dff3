/*
 * Declares the reward window with its three tabs and the mediator that holds the page host; an
 * index into tabs is also the number of the page.
 */
#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

class NewGangBattleRewardView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleRewardView";

  struct Tab {
    Ref<Toggle> toggle;
    Ref<SceneNode> GobjTrue, GobjFalse;
    Ref<Text> TxtName;
  };

  Ref<Button> btnClose;
  std::array<Tab, 3> tabs;
  Ref<SceneNode> GobjViews;

  // Changes only the look of the tabs; the mediator's Select changes the page along with it.
  void UpdateToggle(int selected) const;

 protected:
  void Fields(Binder& b) override;
};

// What the guild battle can give, on three pages.
class NewGangBattleRewardMediator : public WindowMediator<NewGangBattleRewardView> {
 public:
  NewGangBattleRewardMediator();

 private:
  void Show();
  void InitView();
  void Select(int tab);

  TabHost pages_;
};

}  // namespace G
