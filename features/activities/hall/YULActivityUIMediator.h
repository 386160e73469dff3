#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

class YULActivityUIView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/YULActivityUITemplate";
  Ref<Button> btn_close;
  Ref<Text> title;
  Ref<SceneNode> tabMenu, tabParent;
  Ptr<CommonWidgetUIData> cwd;

 protected:
  void Fields(Binder& b) override;
};

// The page of the camps, which only says that there is nothing to do yet.
struct BlankHallPage : BaseUIView {
  static constexpr char kCamp[] = "UI/YULActivity/YULActivity_Panel_Camp_View";
};

// The activity hall: five tabs, whose pages have controllers of their own. Closed, it is only hidden.
class YULActivityUIMediator : public WindowMediator<YULActivityUIView> {
 public:
  static inline int HighActivityId = 0;  // to be pointed out by the page of the live points, which clears it

  YULActivityUIMediator();

 private:
  struct Tab {
    int name, feature, redPoint;
  };
  static std::span<const Tab> Tabs();
  static bool IsOffered(int tab);

  void Open(const std::optional<int>& tab, const Str& detail);
  void OpenAt(int activity);
  void CreatRootActivity(int tab, int detail, int highActivity);
  void Build();
  void Close() { view.Close(false, true); }
  void ShowTabView(int tab);
  void UpdateRedPoints();

  TabHost pages_;
};

}  // namespace G
