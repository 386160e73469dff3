#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct WuYiPanelView : ScrollingTabFrameView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiPanelView";
};

// The window of the insights: a tab to wear them and one to compose them.
class WuYiPanelMediator : public WindowMediator<WuYiPanelView> {
 public:
  WuYiPanelMediator();

 private:
  static const std::array<TabPage, 2> kPages;

  void ShowView(int tab);
  void InitView();
  void HideView() { view.Close(); }

  TabHost pages_;
};

}  // namespace G
