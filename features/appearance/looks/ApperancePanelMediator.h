#pragma once

#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct ApperanceKind;

struct ApperancePanelView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Apperance/ApperancePanelView";
};

// The one way to all appearances: the growth of the wings, the looks of each kind, and their handbook.
class ApperancePanelMediator : public WindowMediator<ApperancePanelView> {
 public:
  ApperancePanelMediator();

 private:
  static constexpr int kTabCount = 7;

  struct Tab {
    int format, subject;  // the texts of its name
    const ApperanceKind* kind;
    const char* page = nullptr;        // guides find it by this name
    std::array<int, 2> features = {};  // both must be open; without any it has no button
    bool (*isRed)() = nullptr;
  };
  static const std::array<Tab, kTabCount> kTabs;
  static const std::array<TabPage, kTabCount> kPages;

  void ShowView(const std::optional<GlobalPanelEnum::ApperancePanelIndex>& page, const Str& item);
  void CreateTab();
  void OpenSystem();
  void ShowTabView(int index);
  void showCwdRedPoint();
  void HideView() { view.Close(); }

  TabHost pages_;
  // The item that the panel was opened for: each tab of its kind selects the look that it unlocks.
  Str unlockItemId;
  const ApperanceKind* itemKind_ = nullptr;
};

}  // namespace G
