#pragma once

#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct TabRedPoint;

struct CommerceTotalView : TabFrameView {
  static constexpr char kTemplate[] = "Template/CommerceView/CommerceView";
};

// The window that holds the limited gifts, the shop and the recharge page.
class CommerceTotalViewMediator : public WindowMediator<CommerceTotalView> {
 public:
  CommerceTotalViewMediator();

 private:
  using Index = GlobalPanelEnum::Commerce;
  struct Tab {
    int nameId, titleId;
    bool (*isOpen)();
    void (*refuse)();
  };
  static const std::array<Tab, 3> kTabs;
  static const std::array<TabPage, 3> kPages;
  static bool IsOpen(Index tab) { return kTabs.at(static_cast<int>(tab)).isOpen(); }

  void OnOpen(int tab);
  void OnScoreShop(int scoreTab);
  void OnGiftsChanged();
  void ShowView(Index tab, bool anew);  // anew: a page that is shown already starts over
  static bool Refuses(Index tab);
  void Fill(Index tab);
  void Build();
  void OnValueChange(int tab);
  void HideSelectedIndex();
  void ShowOrHideViewRedPoint(const TabRedPoint& point);

  Index curIndex = Index::LimitTime;  // the tab that is shown, or was last
  bool again_ = false;                // the next press on that tab shows its page anew
  TabHost pages_;
};

}  // namespace G
