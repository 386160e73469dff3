#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct MergeServerPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerPanelView";

  Ref<Button> btnClose;
  std::array<Ref<Toggle>, 6> toggles;  // by `MergeServerPanelIndex`
  Ref<SceneNode> tabParent;

  void Fields(Binder& b) override;
};

// Hosts the pages of the merged-server activities that are open.
class MergeServerPanelMediator : public WindowMediator<MergeServerPanelView> {
 public:
  MergeServerPanelMediator();

 private:
  static std::span<const TabPage> Pages();

  void ShowView();
  void HideView() { view.Close(); }
  void InitView();
  static bool IsOpen(int tab);

  TabHost pages_;
};

}  // namespace G
