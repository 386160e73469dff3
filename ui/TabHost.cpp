/*
 * Switches between the pages of a window, loading a page when it is first chosen and keeping its
 * node for later. `Select` records the chosen tab, then shows the kept node or starts a load that
 * ends in `Arrive`. The load shares the state, which therefore outlives the `TabHost` if need be.
 */
#include "ui/TabHost.h"

#include "framework/Note.h"

namespace G {

TabHost::TabHost(const Ref<BaseUIView>& host, const Ref<SceneNode>& parent, std::span<const TabPage> pages)
    : state_(std::make_shared<State>(State{host, parent, pages})) {}

bool TabHost::Select(int tab) {
  if (!state_ || tab == state_->current) return false;
  const auto page = std::find_if(state_->pages.begin(), state_->pages.end(),
                                 [tab](const TabPage& candidate) { return candidate.tab == tab; });
  if (page == state_->pages.end()) return false;
  // Set before loading, because `Arrive` compares with it.
  state_->current = tab;
  if (const auto node = Page(tab)) {
    node->Transform().SetLocalPosition(page->later);
    Show(*state_, *page);
    return true;
  }
  // A page on its way to a host that has gone would not come to this one.
  if (UIManager::IsLoadingUI(page->path)) UIManager::HideUI(page->path.substr(page->path.rfind('/') + 1));
  // The callback keeps a pointer into the span of pages, so that table has to outlive the load.
  UIManager::ShowUIAsync({.path = std::string(page->path), .layer = page->layer},
                         [state = state_, page = &*page](const Ref<BaseUIView>& view) { Arrive(*state, *page, view); });
  return true;
}

// Null for a page that hasn't arrived or whose node is gone, so `Select` loads it again.
Ref<SceneNode> TabHost::Page(int tab) const {
  if (!state_) return {};
  const auto found = state_->nodes.find(tab);
  return found == state_->nodes.end() || !found->second ? nullptr : found->second;
}

void TabHost::Arrive(State& state, const TabPage& page, const Ref<BaseUIView>& view) {
  if (!state.host) return UIManager::HideUI(view->uiAssetName());
  const Ref<SceneNode> node(&view->Node());
  state.nodes[page.tab] = node;
  node->SetParent(state.parent, false);
  node->Transform().SetLocalPosition(page.first);
  if (state.current == page.tab) {
    Show(state, page);
  } else {
    // If tab 1 is chosen and then tab 2 before page 1 arrives, page 1 is kept but stays hidden.
    node->SetActive(false);
  }
}

void TabHost::Show(State& state, const TabPage& page) {
  const auto refresh = [&] {
    for (const auto& [tab, node] : state.nodes) {
      if (node) node->SetActive(tab == state.current);
    }
  };
  // `at` throws for an unknown tab, so the node has to be stored before this call.
  const auto node = state.nodes.at(page.tab);
  if (page.activeFirst) refresh();
  NoteSender::SendNotification(page.showName, page.body ? page.body(node) : Any(node), page.type);
  if (!page.activeFirst) refresh();
}

}  // namespace G
