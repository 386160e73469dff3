#pragma once

#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct WuXuePanelView : ScrollingTabFrameView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/WuXuePanelView";
};

// The window in which the role's inner side grows: a column of tabs, each with a page of another controller.
class WuXuePanelMediator : public WindowMediator<WuXuePanelView> {
 public:
  WuXuePanelMediator();

 private:
  using Index = GlobalPanelEnum::WuXuePanelIndex;
  struct Tab {
    int textId;
    bool (*isOpen)();
    bool (*isRed)();
  };
  static const std::array<Tab, 6> kTabs;
  static const std::array<TabPage, 6> kPages;

  void Show(Index tab, const Str& type);
  static bool MayOpen(Index tab);
  void Initialise();
  void Select(int tab);
  Str ConditionOf(int tab);
  void ShowOpenTabs();
  void ShowRedTabs();
  void RefreshRedPoints();
  void Close();
  void Closed() override { showCondition = "0"; }

  TabHost pages_;
  std::string studyShowCondition;   // the meridian to begin with, told once
  std::string showCondition = "0";  // any other number: the panel is about one meridian, and has no tabs
};

}  // namespace G
