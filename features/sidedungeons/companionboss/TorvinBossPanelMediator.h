#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct TorvinBossPanelView : TabFrameView {
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossPanelView";
};

// Holds the two tabs of dropped equipment: the player's own, and that of others.
class TorvinBossPanelMediator : public WindowMediator<TorvinBossPanelView> {
 public:
  TorvinBossPanelMediator();

 private:
  static const std::array<TabPage, 2> kPages;

  void Show();
  void SelectTab(int tab);
  void Close() { view.Close(); }

  TabHost pages_;
};

}  // namespace G
