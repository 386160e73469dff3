#pragma once

#include <array>

#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CollectView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Collect/CollectView";

  Ref<Button> btnClose;
  std::array<Ref<Toggle>, 5> toggles;  // by `GlobalPanelEnum::CollectIndex`
  Ref<SceneNode> tabParent;

  void Fields(Binder& b) override;
};

// The window of the timed collecting and spending events: a tab for each that runs, whose page has its own controller.
class CollectMediator : public WindowMediator<CollectView> {
 public:
  CollectMediator();
  void RefreshTab(int index);  // chooses that tab, if it is shown

 private:
  void ShowView();
  void Bind(CollectView& v);
  void OpenSystem();
  void HideView();

  TabHost tabs_;
};

}  // namespace G
