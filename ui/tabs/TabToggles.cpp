/*
 * Connects a window's toggles to its tab numbers and decides which tab is chosen at first. The tab
 * being left also reports a change, but only the one turned on leads to a choice.
 */
#include "ui/tabs/TabToggles.h"

#include "engine/widgets/Toggle.h"
#include "ui/helpers/Rows.h"

namespace G {

void WhenTabChosen(TabToggles toggles, const std::function<void(int tab)>& choose) {
  for (int tab = 0; tab < std::ssize(toggles); ++tab) {
    toggles[tab]->changed.Add([choose, tab](bool on) {
      if (on) choose(tab);
    });
  }
}

void ShowOpenTabs(TabToggles toggles, const std::function<bool(int tab)>& isOpen) {
  std::vector<TabGate> gates;
  for (int tab = 0; tab < std::ssize(toggles); ++tab) gates.emplace_back(tab, isOpen(tab));
  ShowOpenTabs(toggles, gates);
}

// The order of the gates decides, not that of the toggles: with {2, open}, {0, open} tab 2 is
// chosen. With none open, none is chosen.
void ShowOpenTabs(TabToggles toggles, const std::vector<TabGate>& gates) {
  Ref<Toggle> first;
  for (const auto& [tab, open] : gates) {
    ShowPart(toggles[tab], open);
    toggles[tab]->SetQuietly(false);  // one that is on would tell nobody
    if (open && !first) first = toggles[tab];
  }
  if (first) first->SetOn(true);
}

}  // namespace G
