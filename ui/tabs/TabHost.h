#pragma once

#include "framework/Notification.h"
#include "ui/UIManager.h"

namespace G {

// Tells a page's controller that it is on screen: with the page's node, or with what a lambda makes of it.
struct PageNote {
  constexpr PageNote() = default;
  constexpr PageNote(const NoteName<Ref<SceneNode>>& name) : name(name) {}
  template <class Body, class Make>
  constexpr PageNote(const NoteName<Body>& name, Make)
      : name(name), body([](const Ref<SceneNode>& page) -> Any { return Body(Make()(page)); }) {}

  std::string_view name;
  Any (*body)(const Ref<SceneNode>& page) = [](const Ref<SceneNode>& page) -> Any { return page; };
};

// A page of a host: a window of its own, with its own controller.
struct TabPage {
  int tab;
  std::string_view path;  // of its template
  PageNote shown;
  Vector3 first = {};  // where it lies when it has loaded
  Vector3 later = {};  // and whenever it is chosen again
  const char* type = nullptr;
  CanvasLayerOption layer = CanvasLayerOption::Temp;
  bool activeFirst = false;  // shown before its controller hears of it
};

// The pages of a tabbed window: loads each on first use and shows the current one. Gates, titles, red points and
// closing stay with the controller. To be made anew for each new window of the host.
class TabHost {
 public:
  // For a host whose pages get another type from time to time, in place of those of its table.
  using TypeOf = std::function<Str(int tab)>;

  TabHost() = default;
  TabHost(const Ref<BaseUIView>& host, const Ref<SceneNode>& parent, std::span<const TabPage> pages,
          TypeOf typeOf = {});

  // False for the current tab, unless its page was closed, and for one without a page.
  bool Select(int tab);
  void Deselect() { state_->current = -1; }  // the next choice shows its page anew
  // Runs each time after a page has been handed to its controller.
  void WhenShown(std::function<void(int tab)> shown) { state_->shown = std::move(shown); }
  int Current() const { return state_ ? state_->current : -1; }
  // None until it has loaded.
  Ref<SceneNode> Page(int tab) const;
  // What hosts have had for each page, by its template; the least of several.
  static const std::map<std::string_view, Vector2>& Rooms() { return rooms_; }

 private:
  struct State {
    Ref<BaseUIView> host;
    Ref<SceneNode> parent;
    std::span<const TabPage> pages;  // a static table
    TypeOf typeOf;
    std::function<void(int tab)> shown;
    std::map<int, Ref<SceneNode>> nodes;
    int current = -1;
  };
  static void Arrive(State& state, const TabPage& page, const Ref<BaseUIView>& view);
  static void ShowCurrent(const State& state);  // and no other page, not even while it loads
  static void Show(State& state, const TabPage& page);

  static inline std::map<std::string_view, Vector2> rooms_;
  std::shared_ptr<State> state_;  // outlives the host while a page loads
};

}  // namespace G
