/*
 * Notes the pages that a window shows as it opens, then presses its tabs one by one until the same
 * pages stand there again. If none brings them back, the answer names them.
 */
#include "tests/sweep/FirstPage.h"

#include "ui/BaseUIView.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G::sweep {

std::vector<std::string> FirstPage::PagesOf(const sight::Node& window) {
  std::vector<std::string> pages;
  for (const auto& page : window->AllBelow<BaseUIView>()) {
    // The window may be a view itself, and it isn't its own page.
    if (&page->Node() != window.Get()) pages.push_back(page->uiAssetName());
  }
  return pages;
}

std::string FirstPage::Lack(const sight::Node& window, const std::function<void(const sight::Node& tab)>& press) {
  if (sight::HidesTabs(window)) return window->Name() + " opens without a tab";
  const auto first = PagesOf(window);
  // Those of a page lead nowhere else.
  const auto tabs = Where(sight::Tabs(window),
                          [&](const sight::Node& tab) { return &tab->Above<BaseUIView>()->Node() == window.Get(); });
  if (first.empty() || tabs.empty()) return {};
  for (const auto& tab : tabs) {
    press(tab);
    // A window that is gone after a press ends the search without a complaint.
    if (!window || PagesOf(window) == first) return {};
  }
  return Format("{0} opens on {1}, to which no tab leads", window->Name(), text::Join(first, " "));
}

}  // namespace G::sweep
