#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

struct WuYiPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiPanelView";

  Ref<Button> btnClose;
  Ref<Text> txtTitle;
  Ref<ScrollView> scrollRect;
  Ref<SceneNode> tabMenu, tabParent;
  Ptr<CommonWidgetUIData> cwd;

  void Fields(Binder& b) override;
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
