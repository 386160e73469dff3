#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct ArenaPanelView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaPanelView";
};

// The arena's window, with its tabs for the challenge, the awards and the ranking.
class ArenaPanelMediator : public WindowMediator<ArenaPanelView> {
 public:
  ArenaPanelMediator();

 private:
  static constexpr int CHALLENGE_TITLE = 22000018, REWARD_TITLE = 22000019, RANK_TITLE = 22000020;
  static constexpr int kChallengeTab = 0;
  static const std::array<TabPage, 3> kPages;

  void ShowView(const std::optional<int>& tabIndex);
  void CreateTab();
  void Select(int tab);
  void HideView() { view.Close(); }
  void Closed() override;

  TabHost pages_;
};

}  // namespace G
