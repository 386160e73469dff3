/*
 * Loads the pages of a tabbed window on demand and keeps the current one in view. Select either
 * shows a node it already has or asks UIManager for the template, whose answer comes to Arrive; a
 * page that is current ends up in Show, which notifies its controller. What a pending load needs
 * lies in a shared State, so the answer can still be handled after the TabHost has been replaced.
 */
#include "ui/tabs/TabHost.h"

#include "engine/core/Files.h"
#include "framework/Note.h"
#include "ui/Filling.h"

namespace G {

TabHost::TabHost(const Ref<BaseUIView>& host, const Ref<SceneNode>& parent, std::span<const TabPage> pages,
                 TypeOf typeOf)
    : state_(std::make_shared<State>(State{host, parent, pages, std::move(typeOf)})) {
  constexpr Vector2 kLeast{300, 200};  // else the page knows better
  const Vector2 room = parent->NeedRect().Size();
  for (const TabPage& page : pages) {
    // Twice the offset goes: a room of 1000 by 600 and a page at (50, -20) leave 900 by 560.
    const Vector2 left = room - Vector2{std::abs(page.first.x), std::abs(page.first.y)} * 2;
    if (left.x <= kLeast.x || left.y <= kLeast.y) continue;
    const auto [known, fresh] = rooms_.emplace(page.path, left);
    if (!fresh) known->second = Least(known->second, left);
  }
}

bool TabHost::Select(int tab) {
  const auto state = state_;  // a page's controller may give the window another host
  if (!state) return false;
  const auto page = std::find_if(state->pages.begin(), state->pages.end(),
                                 [tab](const TabPage& candidate) { return candidate.tab == tab; });
  if (page == state->pages.end()) return false;
  const auto node = Page(tab);
  const bool loads = !node && UIManager::IsLoadingUI(page->path);
  // Chosen again while it loads, the current tab starts no second load. With its node gone and
  // nothing on the way, it goes on and loads anew.
  if (tab == state->current && (node || loads)) return false;
  state->current = tab;
  if (node) {
    node->Transform().SetLocalPosition(page->later);
    Show(*state, *page);
    return true;
  }
  ShowCurrent(*state);
  // A page on its way to a host that has gone would not come to this one.
  if (loads) UIManager::HideUI(engine::Files::NameOf(page->path));
  // The callback holds the state and so keeps it alive; page points into the table, which has to
  // outlast the load.
  UIManager::ShowUIAsync({.path = std::string(page->path), .layer = page->layer},
                         [state, page = &*page](const Ref<BaseUIView>& view) { Arrive(*state, *page, view); });
  return true;
}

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
  // Another tab may have been chosen during the load. The page is then kept, hidden, until its
  // turn comes.
  if (state.current == page.tab) {
    Show(state, page);
  } else {
    node->SetActive(false);
  }
}

void TabHost::ShowCurrent(const State& state) {
  for (const auto& [tab, node] : state.nodes) {
    if (node) node->SetActive(tab == state.current);
  }
}

void TabHost::Show(State& state, const TabPage& page) {
  const auto node = state.nodes.at(page.tab);
  if (page.activeFirst) ShowCurrent(state);
  const Str type = state.typeOf ? state.typeOf(page.tab) : Str(page.type);
  const auto fill = [&page, type, &view = *node] {
    NoteSender::SendAny(page.shown.name, page.shown.body(RefTo(&view)), type);
  };
  if (Filling::watch) Filling::watch(*node, fill);
  fill();
  if (!page.activeFirst) ShowCurrent(state);
  if (state.shown) state.shown(page.tab);
}

}  // namespace G
