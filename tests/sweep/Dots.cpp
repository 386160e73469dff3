/*
 * Follows the red dots as a player would: presses the button that bears one, looks for dots
 * further in, takes what the page offers, and fails where a dot leads to nothing. The check from
 * behind opens the entries and tabs and expects a dot on the way to each page that has one. A
 * third check compares the points seen on widgets with the tree in RedPointMgr. What is in front
 * is looked up anew after each press, so each step has to return to the windows from which it
 * began.
 */
#include "tests/sweep/Dots.h"

#include <gtest/gtest.h>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Ui.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/items/widgets/ItemCellBase.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/NetworkProxy.h"
#include "tests/sweep/Excused.h"
#include "ui/UIManager.h"
#include "ui/input/EnterKey.h"
#include "ui/input/PointerClickListener.h"
#include "ui/look/Looks.h"
#include "util/Lists.h"

namespace G::sweep {

// What leads to something that this player can't press.
static constexpr Excused kBeyondThisPlayer[] = {
    {"MainView/LeftTop/DestInfor/BtnBecomeStronger", "unfolds a menu"},
    {"MainView/RightTop/ActivityEntry/Group/BtnLuckyRoundTable", "the prize comes with the next recharge"},
    {"RolePanelView/TabParent/RoleAttributeView/RoleEquipList/", "the list of pieces lies beside the tip"},
};

// Ways whose dots stand elsewhere.
static constexpr Excused kToldOtherwise[] = {
    {"MainView/LeftTop/RoleInfor/HeadBG", "the entry to the role bears it"},
};

constexpr float kRound = 1.5f;  // until each point has been looked at

// Points whose dots are no part of the tree.
static const std::map<int, std::string_view> kShownOtherwise{
    {203, "lights 204 as well"},
    {510, "gone when its page opens"},
    {520, "gone when its page opens"},
    {903, "its page is closed"},
    {1302, "only on the days on which words are collected"},
    {1500, "a row of the new server's menu"},
    {2300, "a row of the new server's menu"},
    {2400, "a row of the new server's menu"},
    {3201, "a row of the window between servers"},
    {3301, "a row of the new server's menu"},
    {3302, "a row of the new server's menu"},
    {3422, "nothing lights it"},
};

// Makes rows of one list alike: "Row#2" and "Row#15" both become "Row", so they count as the same
// level.
static std::string WithoutNumbers(std::string text) {
  std::erase_if(text, [](char c) { return c == '#' || (c >= '0' && c <= '9'); });
  return text;
}

static bool IsPressed(const SceneNode& node) {
  const auto listener = node.Get<PointerClickListener>();
  const auto button = node.Get<engine::Button>();
  // A button or listener that nobody listens to isn't pressed, while a toggle counts in any case.
  return node.Get<engine::Toggle>() || (listener && listener->onClick) || (button && !button->clicked.Empty());
}

// Also behind another window.
static bool Shows(const SceneNode& dot) {
  return std::ranges::any_of(dot.AllBelow<engine::Graphic>(true), [&](const auto& graphic) {
    // Looks from the picture up to the dot and no further, so a hidden node between them hides the
    // picture, but one above the dot doesn't.
    for (auto node = RefTo(&graphic->Node()); node.Get() != &dot; node = node->Parent()) {
      if (!node->Active()) return false;
    }
    return graphic->IsEnabled() && graphic->GetColor().a > 0;
  });
}

static void LookForDots(const sight::Node& node, sight::Nodes& dots) {
  if (!node->Active()) return;
  if (Looks::Is(*node, "RedPoint")) {
    if (Shows(*node)) dots.push_back(node);
    // Nothing below a dot is searched, whether it shows or not.
    return;
  }
  for (const auto& child : node->Children()) LookForDots(child, dots);
}

static void LookForButtons(const sight::Node& node, sight::Nodes& buttons) {
  if (!node->Active()) return;
  // The search goes on below a button, so buttons within buttons are found as well.
  if (IsPressed(*node)) buttons.push_back(node);
  for (const auto& child : node->Children()) LookForButtons(child, buttons);
}

// What bears it, else the nearest of its group. A cell only describes its item.
static sight::Node ButtonOf(const SceneNode& dot) {
  // Climbs from the dot and looks around at each step, so the closest group with a button decides.
  // It stops at the root of the view, and a dot without a button up to there gives null.
  for (auto above = dot.Parent(); above && !above->Get<BaseUIView>(); above = above->Parent()) {
    if (IsPressed(*above)) return above;
    sight::Nodes buttons;
    for (const auto& child : above->Children()) LookForButtons(child, buttons);
    if (buttons.empty()) continue;
    return *std::ranges::min_element(buttons, {}, [&](const sight::Node& one) {
      const float way = Distance(one->Transform().Position(), dot.Transform().Position());
      // Pairs compare their first part first, and false comes before true: a plain button 300 away
      // wins over an item cell 20 away.
      return std::pair(bool(one->Below<ItemCellBase>()), way);
    });
  }
  return {};
}

std::vector<Dots::Lit> Dots::InFront() {
  const auto windows = sight::Windows();
  sight::Nodes dots;
  LookForDots(windows.empty() ? RefTo(&UIManager::GetUI("MainView")->Node()) : windows.back(), dots);
  std::vector<Lit> lit;
  // The level is the path of the button's parent without numbers, so buttons side by side share
  // it. Dots without a button are dropped.
  for (const Node& dot : dots) {
    if (const Node button = ButtonOf(*dot))
      lit.push_back({button, sight::PathOf(button), WithoutNumbers(sight::PathOf(button->Parent()))});
  }
  return lit;
}

bool Dots::IsLit(const Lit& dot) {
  // The button may have been destroyed since the dot was found.
  if (!dot.button) return false;
  // Its page may have gone; the window may only be covered.
  for (auto node = dot.button; !node->Parent()->Get<engine::Canvas>(); node = node->Parent()) {
    if (!node->Active()) return false;
  }
  sight::Nodes dots;
  LookForDots(dot.button->Parent(), dots);
  // Other buttons may stand beside this one, so only a dot that is assigned to this very button
  // counts.
  return std::ranges::any_of(dots, [&](const Node& one) { return ButtonOf(*one) == dot.button; });
}

void Dots::Pause(float seconds) {
  // The condition never holds, so the wait lasts its full time while the game runs on.
  player_.Wait([] { return false; }, seconds);
}

static std::string Texts() {
  std::string texts;
  for (const Ref<SceneNode>& window : sight::Windows()) {
    for (const auto& text : window->AllBelow<engine::Text>()) texts += text->GetText() + "\n";
  }
  return texts;
}

// The points are looked at anew half a second after the news.
bool Dots::Press(const Node& button) {
  const std::string before = Texts();
  const auto asks = [this](const Node& one) {
    // Whether the press did something is told by the number of requests before and after it.
    const int asked = NetworkProxy::talk().asked;
    tour_.Reach(one);
    tour_.Settle();
    Pause(0.6f);
    if (TestPlayer::Sees("EquipReceive")) Pause(2);  // forging takes its time, then asks
    return NetworkProxy::talk().asked > asked;
  };
  bool done = asks(button);
  const auto windows = sight::Windows();
  if (!windows.empty() && sight::Asks(windows.back())) {
    const auto yes = FirstWhere(sight::Buttons(windows.back()), [](const Node& one) { return EnterKey::IsRed(*one); });
    // In a question the first press has only opened the box, so the press on the red button
    // decides instead. Without a red button nothing was done.
    done = yes && asks(yes);
  }
  // A request alone isn't enough: if no text has changed, the server may have refused it.
  return done && Texts() != before;
}

// Closes what has come over them.
void Dots::ReturnTo(const sight::Nodes& windows) {
  // The bound ends the loop when a window won't close or another keeps coming. With an empty list
  // of windows, everything is closed.
  constexpr int kMost = 8;
  for (int i = 0; i < kMost; ++i) {
    tour_.Settle();
    const auto now = sight::Windows();
    if (now.empty() || std::ranges::count(windows, now.back()) > 0) return;
    tour_.Close(now.back());
  }
}

// What the page offers, red buttons first, until the dot is out or something could be done often enough.
bool Dots::Take(const Lit& dot) {
  constexpr int kMost = 12, kEnough = 2;
  const auto windows = sight::Windows();
  if (windows.empty()) return false;
  std::set<std::string> vain;
  int done = 0;
  for (int i = 0; i < kMost && done < kEnough && IsLit(dot) && windows.back(); ++i) {
    auto offers = sight::Buttons(windows.back());
    // Counts as an aim reached without being pressed, since it would lead out of the page.
    if (std::ranges::any_of(offers, &Tour::LeadsAway)) return true;  // to a fight
    std::erase_if(offers, [&](const Node& one) {
      const auto control = one->Get<engine::Button>();
      const bool own = one == dot.button, grey = control && !control->interactable;
      // Grey buttons and those pressed in vain drop out. So do item cells and buttons without
      // text, unless it is the one that bears the dot.
      return grey || (!own && (one->Below<ItemCellBase>() || !one->Below<engine::Text>())) ||
             vain.contains(sight::PathOf(one));
    });
    if (offers.empty()) break;
    // The button with the dot comes first, then red ones, then the rest, and among equals the
    // first in the list.
    const auto next = std::ranges::min_element(offers, {}, [&](const Node& one) {
      return one == dot.button ? 0 : EnterKey::IsRed(*one) ? 1 : 2;
    });
    // Taken before the press, which may destroy the button.
    const std::string path = sight::PathOf(*next);
    Press(*next) ? void(++done) : void(vain.insert(path));
    ReturnTo(windows);
    // The page has closed or given way to another, so the press has led somewhere.
    if (sight::Windows() != windows) return true;
  }
  return done == kEnough || !IsLit(dot);
}

void Dots::Lead(const Lit& dot, std::vector<std::string> levels) {
  constexpr std::size_t kDeepest = 6;
  constexpr int kMost = 30;
  const auto before = sight::Windows();
  std::set<std::string> known;
  if (before.empty()) {
    // Only needed on the main screen: if the press opens no window but unfolds something there,
    // the dots that were already lit mustn't pass for deeper ones.
    for (const Lit& one : InFront()) known.insert(one.path);
  }
  // The levels are a copy, so each branch knows only its own way down.
  levels.push_back(dot.level);
  Press(dot.button);
  const auto here = sight::Windows();
  const std::string front = here.empty() ? "the main screen" : here.back()->Name();
  bool leads = false;
  const auto findDeeper = [&] {
    return Where(InFront(), [&](const Lit& one) {
      // A dot on a level already passed, or above it, isn't deeper. After "Bag/Tabs", one on "Bag"
      // is left out and one on "Bag/Tabs/Page" counts. The added slash keeps "Bag/Tab" from being
      // taken for a part of "Bag/Tabs".
      const auto isWithin = [&](const std::string& level) { return (level + "/").starts_with(one.level + "/"); };
      return std::ranges::none_of(levels, isWithin) && !(here.empty() && known.contains(one.path));
    });
  };
  for (int i = 0; i < kMost && levels.size() < kDeepest && sight::Windows() == here; ++i) {
    const auto deeper = findDeeper();
    // Deeper dots count as a lead even if all of them have been followed already by another way.
    leads |= !deeper.empty();
    const auto next = std::ranges::find_if(deeper, [&](const Lit& one) { return !followed_.contains(one.path); });
    if (next == deeper.end()) break;
    // Noted before going in, so that the same dot isn't followed again from further down.
    followed_.insert(next->path);
    Lead(Lit(*next), levels);
    ReturnTo(here);
  }
  // The order matters: taking something changes the game, so it is tried only when no dot led
  // deeper and this one is still lit.
  leads = leads || !IsLit(dot) || Take(dot) || !findDeeper().empty();  // what was taken may have lit others
  ReturnTo(before);
  Pause(1);
  // Looked at once more after the pause, since a dot may go out late.
  if (leads || !IsLit(dot)) return;
  if (!Excused::Has(kBeyondThisPlayer, dot.path))
    ADD_FAILURE() << "the dot on " << dot.path << " leads to nothing in " << front;
}

void Dots::FollowAll() {
  for (;;) {
    do {
      // Repeated until no window has come up during the pause, so that a late offer doesn't cover
      // the main screen.
      ReturnTo({});
      Pause(3);  // what the game offers comes one after another
    } while (!sight::Windows().empty());
    // Read anew in each round, because the last lead may have lit or put out others. Each round
    // adds a path, and the walk ends when no lit dot is new.
    const auto dots = InFront();
    const auto next = std::ranges::find_if(dots, [&](const Lit& one) { return !followed_.contains(one.path); });
    if (next == dots.end()) return;
    followed_.insert(next->path);
    Lead(Lit(*next), {});
  }
}

void Dots::Follow() {
  FollowAll();
  engine::Ui::Click(UIManager::GetUI("MainView")->Find("RightCenter/BtnSwitchFunction"));
  Pause(2);
  // The second walk sees the main screen after the switch, and the paths followed before are
  // skipped.
  FollowAll();
  // A walk that finds hardly any dots would pass without having tested much, so at least 101 are
  // expected.
  EXPECT_GT(followed_.size(), 100u);
}

// The dots of its tabs tell of the pages, that of the entry of the whole window.
void Dots::ExpectWay(const Node& window, const std::string& entry, bool entryIsLit) {
  const auto tabs = sight::Tabs(window);
  const auto isOf = [](const Node& tab, const Lit& dot) {
    // A dot belongs to a tab if its button is the tab, lies within it or encloses it.
    return dot.button == tab || dot.button->IsBelow(*tab) || tab->IsBelow(*dot.button);
  };
  const auto isOnPage = [&](const Lit& dot) {
    return std::ranges::none_of(tabs, [&](const Node& tab) { return tab && isOf(tab, dot); });
  };
  const auto expectNone = [&](const std::vector<Lit>& dots, const std::string& way) {
    if (Excused::Has(kToldOtherwise, way)) return;
    for (const Lit& dot : dots) ADD_FAILURE() << dot.path << " has a dot, but " << way << " has none";
  };
  // Comes before the tabs are pressed, while the page that the entry has opened is still in front.
  if (!entryIsLit) expectNone(InFront(), entry);
  for (const Node& tab : tabs) {
    // Pressing an earlier tab may have closed the window, covered it or removed this tab.
    if (!tab || !tab->ActiveInScene() || sight::Windows().empty() || sight::Windows().back() != window) continue;
    const std::string path = sight::PathOf(tab);
    tour_.Reach(tab);
    tour_.Settle();
    Pause(kRound);
    if (sight::Windows().empty() || sight::Windows().back() != window) continue;
    const auto dots = InFront();
    const Node own = tab->Find("RedPoint");  // a picture of its own in some strips
    const bool isLit =
        (own && Shows(*own)) || std::ranges::any_of(dots, [&](const Lit& dot) { return isOf(tab, dot); });
    // Only dots outside the tabs speak for this page, as those on other tabs tell of other pages.
    if (!isLit) expectNone(Where(dots, isOnPage), path);
  }
}

void Dots::LookBehind() {
  ReturnTo({});
  Pause(kRound);
  for (const Node& entry : sight::Entries()) {
    if (!entry || !entry->ActiveInScene() || Tour::LeadsAway(entry)) continue;
    const std::string path = sight::PathOf(entry);
    // Read before the entry is pressed, since opening the window may put its dot out.
    const bool isLit = std::ranges::any_of(InFront(), [&](const Lit& dot) { return dot.button == entry; });
    tour_.Reach(entry);
    tour_.Settle();
    Pause(kRound);
    if (const auto windows = sight::Windows(); !windows.empty()) ExpectWay(windows.back(), path, isLit);
    ReturnTo({});
  }
}

static std::set<int>& PointsSeen() {
  // Kept for the whole run of the program, so points noted by several walks and tests add up.
  static std::set<int> points;
  return points;
}

void Dots::NotePoints() {
  // Finds only widgets that exist at this moment, so it has to be called again as pages come and
  // go.
  for (const auto& dot : engine::World::FindAll<RedPointWidget>()) PointsSeen().insert(dot->PointId);
}

void Dots::ExpectPoints() {
  for (const int seen : PointsSeen()) {
    const auto point = RedPointMgr::GetRedPointById(seen);
    // Id 0 is let through without a point; any other id on a widget needs one in the tree.
    EXPECT_TRUE(point || seen == 0) << "the dot " << seen << " never lights: no row adds it";
    if (!point) continue;
    for (const int behind : point->refPoints) {
      // A point that lights a seen one must have been seen itself or be listed as shown otherwise,
      // or the player would be led on without finding its dot. The notes must be complete by then.
      EXPECT_TRUE(PointsSeen().contains(behind) || kShownOtherwise.contains(behind))
          << "the dot " << behind << ", which lights " << seen << ", is shown nowhere";
    }
  }
}

}  // namespace G::sweep
