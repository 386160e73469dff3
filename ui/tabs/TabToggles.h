#pragma once

#include <span>

#include "util/Names.h"

// Tabs that are toggles of a window's template, numbered from 0.
namespace G {

using TabToggles = std::span<const Ref<Toggle>>;

// Once for each new window.
void WhenTabChosen(TabToggles toggles, const std::function<void(int tab)>& choose);

// Shows the tabs that are open, and chooses the first of them, even if it is on already.
void ShowOpenTabs(TabToggles toggles, const std::function<bool(int tab)>& isOpen);

struct TabGate {
  TabGate(auto ofTab, bool isOpen) : tab(static_cast<int>(ofTab)), open(isOpen) {}

  int tab;
  bool open;
};

// The same for a window that prefers its tabs in an order of its own.
void ShowOpenTabs(TabToggles toggles, const std::vector<TabGate>& gates);

}  // namespace G
