#include "tests/sweep/Fresh.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Sprite.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/sweep/Excused.h"
#include "ui/Filling.h"
#include "ui/UIManager.h"
#include "util/Format.h"

namespace G::sweep {

static bool IsSeen(const sight::Node& window) {
  const auto windows = sight::Windows();
  return window && !windows.empty() && windows.back() == window;
}

// Its innermost pages alone, as what holds them would turn to the first.
static std::vector<Ref<Filling>> PagesOf(const SceneNode& window) {
  std::vector<Ref<Filling>> pages = window.AllBelow<Filling>();
  std::erase_if(pages, [&](const auto& page) {
    return std::ranges::any_of(
        pages, [&](const auto& other) { return !(other == page) && other->Node().IsBelow(page->Node()); });
  });
  return pages;
}

void Fresh::AfterPage(const Node& window) {
  const auto pages = PagesOf(*window);
  std::string name = window->Name();
  for (const auto& page : pages) name += " " + page->Node().Name();
  if (pages.empty() || !pages_.insert(name).second) return;
  FillAgain(window);  // what the player had chosen
  const Facts noise = FillAgain(window);
  const auto grows = [](const auto& change) { return change.second.starts_with("is new"); };
  if (std::ranges::any_of(noise, grows)) return (void)std::printf("fresh %s: builds\n", name.c_str());
  const Facts before = Read(window);
  BringNews(window);
  if (!IsSeen(window)) return (void)std::printf("fresh %s: gone with the news\n", name.c_str());
  Facts changes = FillAgain(window);
  if (changes.empty()) return;
  for (const auto& [path, change] : FillAgain(window)) changes.erase(path);
  for (const auto& [path, change] : noise) changes.erase(path);
  if (changes.empty()) return;
  std::printf("stale %s: %zu\n", name.c_str(), changes.size());
  for (int left = 8; const auto& [path, change] : changes) {
    if (--left < 0) break;
    const auto was = before.find(path);
    std::printf("   %s %s (before the news: %s)\n", path.c_str(), change.c_str(),
                was == before.end() ? "none" : was->second.c_str());
  }
}

void Fresh::BringNews(const Node& window) {
  constexpr int kHighest = 89;
  standIn_.Order("spoils");
  standIn_.Order("pay");
  if (MyRole().level < kHighest) {
    standIn_.Set("level", std::to_string(MyRole().level + 1));
    standIn_.Order("rise");
  }
  standIn_.Set("time", "5:01");
  standIn_.Order("skip");
  Rest();
  Rest();
  hands_.ReturnTo(window);
}

Fresh::Facts Fresh::FillAgain(const Node& window) {
  if (!IsSeen(window)) return {};
  const Facts before = Read(window);
  for (const auto& page : PagesOf(*window)) {
    if (page) Filling::Again(page->Node());
  }
  Rest();
  return IsSeen(window) ? Compare(before, Read(window)) : Facts();
}

Fresh::Facts Fresh::Compare(const Facts& before, const Facts& after) {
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

void Fresh::Rest() {
  for (int i = 0; i < 3; ++i) engine::Engine::Current().Step(0.6f);
  player_.HearEcho();
  for (int i = 0; i < 2; ++i) engine::Engine::Current().Step(0.6f);
}

Fresh::Facts Fresh::Read(const Node& window) {
  Facts facts;
  const auto read = [&](const auto& self, const Node& node) -> void {
    std::string fact;
    if (const auto text = node->Get<engine::Text>()) fact += "says " + text->GetText();
    if (const auto image = node->Get<engine::Image>(); image && image->ShownSprite())
      fact += "shows " + image->ShownSprite()->name;
    if (const auto toggle = node->Get<engine::Toggle>()) fact += toggle->IsOn() ? "is on" : "is off";
    if (const auto control = node->Get<engine::Control>(); control && !control->interactable) fact += "is grey";
    if (const auto graphic = node->Get<engine::Graphic>()) {
      const auto& c = graphic->GetColor();
      fact += Format(" in {0:0.0} {1:0.0} {2:0.0}", c.r, c.g, c.b);
    }
    if (!fact.empty()) facts[sight::PathOf(node)] = fact;
    for (const auto& child : node->Children()) {
      if (child->Active()) self(self, child);
    }
  };
  if (window && window->ActiveInScene()) read(read, window);
  return facts;
}

}  // namespace G::sweep
