/*
 * Declares the page with its tab heads and the mediator that swaps the child pages below them. The
 * children are reached through notes and templates alone, so this class holds no pointer to their
 * mediators.
 */
#pragma once

#include "features/appearance/decoration/DecorateWidgets.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct DecorateKind;
class RedPointItem;

struct DecorateTabItemView : Component {
  Ref<Toggle> ToggleSelf;
  Ref<Text> TxtName;
  Ref<RedPointItem> RedPoint;
  void Fields(Binder& b) override;
};

struct DecorateView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Decorate/DecorateView";
  Ref<DecorateTabItemView> TabItem;
  Ref<ToggleGroup> TabGrid;
  Ref<SceneNode> Views;
  Ref<DecorateMoney> Money;

  Ref<DecorateTabItemView> Tab(int index) const;
  void Fields(Binder& b) override;
};

// The decorations' page of the role window: the overview, the frames and the bubbles.
class DecorateMediator : public WindowMediator<DecorateView> {
 public:
  DecorateMediator();

 private:
  // kNone is the value compared with TabHost::Current() when no page is selected.
  static constexpr int kTabCount = 3, kNone = -1;

  // What the mediator must know of a tab besides its page; the page's template and show note stand
  // in kPages.
  struct Tab {
    int nameId, redPoint, feature;
    NoteName<> hide;
  };
  static Tab Of(int nameId, const DecorateKind& kind);
  static const std::array<Tab, kTabCount> kTabs;
  static const std::array<TabPage, kTabCount> kPages;

  void Show(const Ref<SceneNode>& body);
  // Just stores the wish; UpdateOpenToggles applies it at the next Show.
  void SetNextTab(int index) { nextToggleIndex = index; }
  void UpdateOpenToggles();
  void UpdateToggleTxtName();
  void ShowChildView(int index);
  void HideChildView();
  void UpdateMoney();

  TabHost pages_;
  int nextToggleIndex = 0;  // waits until that tab is open
};

}  // namespace G
