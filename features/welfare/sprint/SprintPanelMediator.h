#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct SprintPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Sprint/SprintPanelView";

  Ref<Button> btnClose;
  std::array<Ref<Toggle>, 6> toggles;  // by tab
  Ref<Text> txtTimeLabel, txtLeftTime;
  Ref<SceneNode> tabParent;

  void Fields(Binder& b) override;
};

// The window that gathers a new server's races and theme days.
class SprintPanelMediator : public WindowMediator<SprintPanelView> {
 public:
  static constexpr char NAME[] = "SPRINT_PANEL_MEDIATOR";

  SprintPanelMediator();

 private:
  using Tab = GlobalPanelEnum::SprintPanelIndex;

  static std::span<const TabPage> Pages();
  static NoteName<> HideNameOf(Tab tab);  // null for a race

  void ShowView();
  void HideView() { view.Close(); }
  void InitView();
  void OpenSystem();
  void Select(Tab tab);
  void Refresh();
  void ShowLeftTime();

  std::optional<Tab> current_;
  TabHost pages_;
};

}  // namespace G
