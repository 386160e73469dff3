/*
 * Shows the battle's rewards in a window with three tabs and a page for each. A fresh window is
 * set up once: the page host is made, the toggles join one group, and the first is turned on.
 * After that, a toggle going on leads to Select, which updates the look of the tabs and changes
 * the page.
 */
#include "features/guildbattles/signup/NewGangBattleRewardMediator.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/guildbattles/signup/NewGangBattleRewardPages.h"
#include "ui/Widgets.h"

namespace G {

void NewGangBattleRewardView::Fields(Binder& b) {
  // The order must match the tab numbers in InitView, as the index alone ties a toggle to its
  // page.
  static constexpr std::array kTabPaths{"Bg/ToggleGang", "Bg/ToggleSelf", "Bg/ToggleSelfScore"};
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(GobjViews, "Bg/Views");
  for (int i = 0; Tab & tab : tabs) {
    const std::string path = kTabPaths.at(i++);
    b.Part(tab.toggle, path);
    b.Part(tab.GobjTrue, path + "/GobjTrue");
    b.Part(tab.GobjFalse, path + "/GobjFalse");
    b.Part(tab.TxtName, path + "/TxtName");
  }
}

void NewGangBattleRewardView::UpdateToggle(int selected) const {
  constexpr Color kOn{140 / 255.0f, 89 / 255.0f, 49 / 255.0f}, kOff{96 / 255.0f, 138 / 255.0f, 160 / 255.0f};
  for (int i = 0; const Tab& tab : tabs) {
    const bool on = i++ == selected;
    tab.GobjTrue->SetActive(on);
    tab.GobjFalse->SetActive(!on);
    tab.TxtName->SetColor(on ? kOn : kOff);
  }
}

NewGangBattleRewardMediator::NewGangBattleRewardMediator() : WindowMediator("NEW_GANG_BATTLE_REWARD_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_REWARD_VIEW, &NewGangBattleRewardMediator::Show);
}

void NewGangBattleRewardMediator::Show() {
  view.Open({.path = NewGangBattleRewardView::kTemplate}, [this](NewGangBattleRewardView&, bool fresh) {
    // Set up only once, because InitView adds a handler to each toggle and a second run would make
    // every change call Select twice.
    if (fresh) InitView();
  });
}

void NewGangBattleRewardMediator::InitView() {
  constexpr auto page = [](int tab, std::string_view path, const PageNote& shown) {
    return TabPage{.tab = tab, .path = path, .shown = shown, .layer = CanvasLayerOption::Game, .activeFirst = true};
  };
  static constexpr TabPage kPages[] = {
      page(0, NewGangBattleRewardFamilyView::kTemplate, NewGangBattleRewardFamilyView::kShow),
      page(1, NewGangBattleRewardMySelfView::kTemplate, NewGangBattleRewardMySelfView::kShow),
      page(2, NewGangBattleRewardMySelfScoreView::kTemplate, NewGangBattleRewardMySelfScoreView::kShow)};
  pages_ = TabHost(view, view->GobjViews, kPages);
  Click(view->btnClose, [this] { view.Close(); });
  const auto group = view.Node()->GetOrAdd<ToggleGroup>();
  for (int i = 0; const auto& tab : view->tabs) {
    tab.toggle->SetGroup(group);
    tab.toggle->changed.Add([this, index = i++](bool on) {
      // The toggle that goes off reports its change too; only the one going on may choose the
      // page.
      if (on) Select(index);
    });
  }
  // Comes last, since the first page is selected through the handler added above, which in turn
  // needs pages_.
  view->tabs.front().toggle->SetOn(true);
}

void NewGangBattleRewardMediator::Select(int tab) {
  view->UpdateToggle(tab);
  pages_.Select(tab);
}

}  // namespace G
