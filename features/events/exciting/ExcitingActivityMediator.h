#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct ExcitingActivityView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ExcitingActivities/ExcitingActivityView";
  Ref<Button> btnClose;
  std::array<Ref<Toggle>, 9> toggles;  // in the order of the kinds
  Ref<SceneNode> tabParent;

  void Fields(Binder& b) override;
};

// The panel of the exciting activities: a tab and a page for each kind that is open.
class ExcitingActivityMediator : public WindowMediator<ExcitingActivityView> {
 public:
  ExcitingActivityMediator();

 private:
  static std::span<const TabPage> Pages();
  void ShowView();
  void InitView();
  static bool IsOpen(int tab);
  void FollowActivities();
  void HideView();

  TabHost pages_;
};

}  // namespace G
