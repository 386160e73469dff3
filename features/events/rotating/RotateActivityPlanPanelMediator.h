#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct RotateActivityPlanPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RotateActivityPlan/RotateActivityPlanPanelView";

  Ref<Button> btnClose;
  std::array<Ref<Toggle>, 8> listToggle;
  Ref<Text> txtLeftTime;
  Ref<SceneNode> tabParent;

  std::function<void()> seen;  // again, after another window had covered it

  void Fields(Binder& b) override;
  void Enabled() override {
    if (seen) seen();
  }
};

// The window of the rotating rankings: a tab for each that is open when it is shown. The power rankings share a page.
class RotateActivityPlanPanelMediator : public WindowMediator<RotateActivityPlanPanelView> {
 public:
  static constexpr char NAME[] = "ROTATEACTIVITYPLAN_PANEL_MEDIATOR";

  RotateActivityPlanPanelMediator();

 private:
  enum Page { kTodayPay, kPowerRank };

  static bool IsOpen(int tab);
  void ShowView(const std::optional<int>& tab);
  void HideView() { view.Close(); }
  void InitView();
  void Select(int tab);
  void Refresh();
  void AskStanding() const;
  void ShowLeftTime();
  int Kind() const;

  int _curSelectIndex = -1;
  TabHost pages_;
};

}  // namespace G
