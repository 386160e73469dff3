#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct CommonWidgetUIData;

// The frame that most feature windows share: a title, a close button, a column of tabs and room for their pages.
struct TabFrameView : BaseUIView {
  Ref<Button> btnClose;
  Ref<Text> txtTitle;
  Ref<SceneNode> tabMenu, tabParent;
  Ptr<CommonWidgetUIData> cwd;

  // Once for each new window. Red points: ids for all tabs or none.
  void BuildTabs(std::vector<std::string> names, std::function<void(int tab)> select, std::vector<int> redPoints = {});
  virtual void OfferTabs(const std::function<bool(int tab)>& isOpen);
  // True when any dot is lit.
  bool ShowRedTabs(const std::function<bool(int tab)>& isRed) const;
  void ShowTitleOf(int tab) const;
  void Fields(Binder& b) override { BindFrame(b, "TabMenu"); }

 protected:
  void BindFrame(Binder& b, const char* menuPath);
};

// The same with a column that scrolls while more tabs are open than fit.
struct ScrollingTabFrameView : TabFrameView {
  Ref<ScrollView> scrollRect;

  void OfferTabs(const std::function<bool(int tab)>& isOpen) override;
  void Fields(Binder& b) override;
};

}  // namespace G
