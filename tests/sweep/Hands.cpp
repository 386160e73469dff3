/*
 * Helps other walks to let time pass, to get back to a window and to tell what has changed in it.
 * Read turns the active parts of a window into facts by path, and Compare sets two such readings
 * against each other. PageOf and WithoutNumbers give names by which pages and buttons of a kind
 * are known again.
 */
#include "tests/sweep/Hands.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Screen.h"
#include "engine/widgets/Toggle.h"
#include "net/NetworkProxy.h"
#include "ui/UIManager.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::sweep {

void Hands::Pass(float seconds) {
  constexpr float kFrame = 0.6f;
  // Time goes in whole frames, so it is rounded up: 1.4 seconds take three frames, which makes
  // 1.8.
  for (float left = seconds; left > 0; left -= kFrame) engine::Engine::Current().Step(kFrame);
}

bool Hands::IsInFront(const Node& window) {
  const auto windows = sight::Windows();
  return window && !windows.empty() && windows.back() == window;
}

void Hands::ReturnTo(const Node& window) const {
  constexpr int kMost = 6;
  // Each round takes away one window at most, and after six it gives up, so callers can't count on
  // being back.
  for (int i = 0; i < kMost && window && !IsInFront(window); ++i) {
    player_.Wait([] { return !UIManager::IsLoadingUI(); });
    Pass(0.6f);
    const auto windows = sight::Windows();
    if (windows.empty() || IsInFront(window)) return;
    const bool closes = engine::Ui::Click(sight::CloseButton(windows.back()));
    // Without a close button that takes the click, it taps beside the window, in turn at the far
    // corner and at the near one.
    if (!closes) player_.Tap(i % 2 ? Vector2{1, 1} : engine::Screen::Size() - Vector2{1, 1});
    Pass(0.6f);
  }
}

void Hands::LoseLine(StandIn& server) const {
  const auto connected = [] { return NetworkProxy::Instance().connected(); };
  server.Order("cut");
  // The loss has to be seen first, else the line that still stands would pass for the new one.
  player_.Wait([=] { return !connected(); });
  ASSERT_TRUE(player_.Wait(
      [=] { return connected() && SceneController::CurrentHero() && !TestPlayer::Sees("ActivityIndicatorView"); }));
}

std::string Hands::WithoutNumbers(std::string text) {
  // Rows of a list thus become one kind: "List/Item12" and "List/Item3" both read "List/Item".
  std::erase_if(text, [](char c) { return c == '#' || c == '.' || (c >= '0' && c <= '9'); });
  return text;
}

std::string Hands::PageOf(const Node& window) {
  std::string page = window->Name();
  for (const auto& view : window->AllBelow<BaseUIView>()) page += " " + view->Node().Name();
  for (const auto& toggle : window->AllBelow<engine::Toggle>()) {
    // Only a toggle in a group is taken for a tab; a lone switch doesn't make another page.
    if (toggle->Group() && toggle->IsOn()) page += " " + toggle->Node().Name();
  }
  return page;
}

Hands::Facts Hands::Read(const Node& window, const std::function<std::string(const engine::SceneNode& part)>& factOf) {
  Facts facts;
  // The lambda is handed to itself to call itself for the children. Inactive ones are left out
  // with all below them, so a part that is hidden later counts as gone.
  const auto read = [&](const auto& self, const Node& node) -> void {
    if (const std::string fact = factOf(*node); !fact.empty()) facts[sight::PathOf(node)] = fact;
    for (const auto& child : node->Children()) {
      if (child->Active()) self(self, child);
    }
  };
  if (window && window->ActiveInScene()) read(read, window);
  return facts;
}

Hands::Facts Hands::Compare(const Facts& before, const Facts& after) {
  Facts changes;
  for (const auto& [path, fact] : before) {
    const auto now = after.find(path);
    if (now == after.end()) {
      changes[path] = fact + " and is gone";
    } else if (now->second != fact) {
      changes[path] = fact + ", then " + now->second;
    }
  }
  for (const auto& [path, fact] : after) {
    if (!before.contains(path)) changes[path] = "is new and " + fact;
  }
  return changes;
}

}  // namespace G::sweep
