/*
 * Recognises windows, tabs and buttons by the components, click handlers and names of the nodes on
 * the screen. Most questions run one search, Below, which gathers the active nodes under a window
 * level by level and keeps those that pass a test. Where a single button is asked for, the first
 * match is taken, which is the one nearest to the window's root. PathOf turns a node into a name
 * by which callers can remember it.
 */
#include "standin/Sight.h"

#include "engine/canvas/Canvas.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/input/PointerClickListener.h"
#include "ui/tabs/TabStrip.h"
#include "util/Lists.h"

namespace sight {
namespace {

// The tip of an art lies in a holder of its own.
bool IsWindow(const Node& node) {
  // A window hangs directly under a canvas, a tip one level deeper. The node needs a parent, which
  // is why PathOf checks for one before it asks.
  const Node layer = node->Get<G::WuXueTipView>() ? node->Parent()->Parent() : node->Parent();
  return layer->Get<engine::Canvas>() && (node->Get<G::BaseUIView>() || node->Get<G::WuXueTipView>());
}

// Level by level.
Nodes Below(const Node& root, bool (*test)(const Node&)) {
  // The list is both queue and result. It is walked by index because appending may move its
  // storage. The root is in it even when inactive; what lies below an inactive child isn't
  // reached.
  Nodes shown{root};
  for (std::size_t i = 0; i < shown.size(); ++i) {
    std::ranges::copy_if(shown.at(i)->Children(), std::back_inserter(shown), [](auto& node) { return node->Active(); });
  }
  return G::Where(shown, test);
}

bool IsButton(const Node& node) {
  const auto listener = node->Get<G::PointerClickListener>();
  const auto button = node->Get<engine::Button>();
  // A button without a handler doesn't count, as a press on it would do nothing.
  return (listener && listener->onClick) || (button && !button->clicked.Empty());
}

bool IsInStrip(const Node& node) { return bool(node->Parent()->Get<G::WidgetData>()); }

// Some windows keep their tabs apart by themselves: those are known only by their names.
bool IsTab(const Node& node) {
  const auto toggle = node->Get<engine::Toggle>();
  constexpr std::string_view kHolders[] = {"TabGroup", "TabMenu", "TabParent", "Tabs"};
  const bool named = node->Name().ends_with("Tab") || std::ranges::count(kHolders, node->Parent()->Name()) > 0;
  // A name alone isn't enough: a node "BagTab" with neither toggle nor handler is no tab, unless
  // it sits in a strip.
  return IsInStrip(node) || (toggle && toggle->Group()) || (named && (toggle || IsButton(node)));
}

// The deed must be given in lower case, since only the node's name is lowered: "clos" finds
// "CloseBtn" as well as "btn_close".
bool IsButtonFor(std::string_view deed, const Node& node) {
  std::string name = node->Name();
  std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return name.find(deed) != name.npos && IsButton(node);
}

bool Closes(const Node& node) { return IsButtonFor("clos", node); }
bool Agrees(const Node& node) { return IsButtonFor("btnok", node) || IsButtonFor("btnconfirm", node); }
// The short stem fits both "Cancel" and "Cancle".
bool Refuses(const Node& node) { return IsButtonFor("canc", node); }
bool Declines(const Node& node) { return IsButtonFor("refuse", node); }

}  // namespace

Nodes Windows() {
  using enum G::CanvasLayerOption;
  Nodes windows;
  // The order of the layers makes the order of the result, whose last window is taken for the one
  // in front.
  for (const auto layer : {Main, Game, Window, System, Overlay, Loading}) {
    for (Node node : G::UIManager::GetCanvasLayer(layer)->Node().Children()) {
      // Looks through a holder with a single child, such as that of a tip.
      if (!IsWindow(node) && node->ChildCount() == 1) node = node->Child(0);
      if (node->Active() && IsWindow(node) && !G::WindowKind::Of(node->Name()).fixture) windows.push_back(node);
    }
  }
  return windows;
}

Nodes Entries() { return Below(RefTo(&G::UIManager::GetUI("MainView")->Node()), IsButton); }

// A page is made after its host, unless it is part of the template and the host builds a strip.
Nodes Tabs(const Node& window) {
  Nodes tabs = Below(window, IsTab);
  // False sorts before true, so tabs outside a strip come first. The negated id puts later parents
  // ahead: tabs under parent 9 precede those under parent 7, and siblings keep their order.
  std::ranges::sort(tabs, {},
                    [](const Node& tab) { return std::tuple(IsInStrip(tab), -tab->Parent()->Id(), tab->Index()); });
  return tabs;
}

bool HidesTabs(const Node& window) {
  Nodes tabs;
  for (const Node& shown : Below(window, [](const Node&) { return true; })) {
    // Below leaves out inactive nodes, so hidden tabs are found by looking at the children of
    // those that show.
    std::ranges::copy_if(shown->Children(), std::back_inserter(tabs), IsTab);
  }
  return !tabs.empty() && std::ranges::none_of(tabs, [](const Node& tab) { return tab->Active(); });
}

Nodes Buttons(const Node& window) {
  return Below(window, [](const Node& node) { return IsButton(node) && !IsTab(node) && !Closes(node); });
}

bool Asks(const Node& window) { return !Below(window, Refuses).empty(); }

Node AgreeButton(const Node& window) {
  const Nodes found = Below(window, Agrees);
  return found.empty() ? Node() : found.front();
}

Node CloseButton(const Node& window) {
  // The order is the preference: a close button deep in the window still wins over a cancel button
  // near its root.
  for (const auto test : {Closes, Refuses, Agrees, Declines}) {
    if (const Nodes found = Below(window, test); !found.empty()) return found.front();
  }
  return {};
}

std::string PathOf(const Node& node) {
  if (!node->Parent() || IsWindow(node)) return node->Name();
  // Hidden siblings count too, so a row keeps its path when one before it is hidden. The third
  // "Row" has two twins before it and becomes "Row#3"; the first stays "Row".
  Nodes before = node->Parent()->Children();
  before.resize(static_cast<std::size_t>(node->Index()));
  const auto twins = std::ranges::count_if(before, [&](const Node& other) { return other->Name() == node->Name(); });
  return PathOf(node->Parent()) + "/" + node->Name() + (twins == 0 ? "" : "#" + std::to_string(twins + 1));
}

}  // namespace sight
