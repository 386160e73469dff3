#pragma once

#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct RolePanelView : ScrollingTabFrameView {
  static constexpr char kTemplate[] = "Template/RolePanel/RolePanelView";
};

// The role's window: a frame around six pages, each of a feature of its own, and their red dots.
class RolePanelMediator : public WindowMediator<RolePanelView> {
 public:
  RolePanelMediator();

 private:
  using Tab = GlobalPanelEnum::RolePanelIndex;
  static constexpr char kOwnRole[] = "0";

  void Show(const std::optional<GlobalPanelEnum::RolePanelIndex>& tab, const Str& condition);
  void ShowDecoration(int page);
  void ShowFood(const std::optional<int>& itemId);
  void ShowView(Tab tab);
  void Build();
  void ShowOpenTabs();
  void OnToggleClick(int tab);
  void showRed();
  void ShowCloseButton(bool shown);
  void Close();
  void Closed() override;

  TabHost pages_;
  std::string showCondition = kOwnRole;  // with any other the tabs are hidden
};

}  // namespace G
