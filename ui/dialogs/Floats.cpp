/*
 * Finds a vertical offset for floating messages so that they don't cover buttons, tabs or window
 * titles. It gathers the taken areas from five canvas layers, tests the home place first and then
 * searches outwards. State per kind is shared, so each kind also knows where the others lie.
 * Callers ask in each frame, and a kind that stops asking soon counts as gone.
 */
#include "ui/dialogs/Floats.h"

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "engine/space/Records.h"
#include "engine/widgets/ScrollView.h"
#include "ui/UIManager.h"
#include "ui/helpers/Ink.h"
#include "ui/look/Looks.h"
#include "ui/look/Skin.h"
#include "ui/look/WindowFrame.h"
#include "ui/tabs/TabStrip.h"

namespace G {
namespace {

struct Float {
  Rect area;
  float aside = 0;
  // Far enough back that nothing counts as seen before its first call, even with the clock at 0.
  float asked = -10, looked = -10;
};

std::array<Float, 5>& All() {
  static engine::EngineStatic<std::array<Float, 5>> all;
  return *all;
}

bool IsSeen(const Float& one) {
  constexpr float kGone = 0.3f;
  return Clock::RealTime() - one.asked < kGone;
}

Rect Moved(const Rect& area, float up) { return {area.x, area.y + up, area.width, area.height}; }

// The buttons and titles that a window shows.
void Collect(const SceneNode& node, Rect clip, std::vector<Rect>& taken) {
  constexpr float kFaint = 0.05f;
  // Returning here also leaves out everything below the node.
  if (!node.Active() || !node.Rect()) return;
  if (const auto fade = node.Get<engine::FadeGroup>(); fade && fade->alpha < kFaint) return;
  const auto area = [&] { return OnCanvas(node, node.Rect()->Area()); };
  const auto mask = node.Get<engine::Mask>();
  // The clip is passed by value, so the narrowing holds for this node and its children but not for
  // its siblings. A button scrolled out of view thus takes no place.
  if (node.Get<ScrollView>() || (mask && mask->IsLive())) clip = Common(clip, area());
  const Skin* skin = Looks::Of(node);
  const bool presses = (skin && skin->shape == Skin::Shape::Button) || node.Get<WidgetData>();  // or a strip of tabs
  if (presses && clip.Overlaps(area())) taken.push_back(Common(clip, area()));
  if (node.Name() == WindowFrame::kPanel) {
    const Rect panel = area();
    taken.push_back({panel.x, panel.Max().y - WindowFrame::kTitle, panel.width, WindowFrame::kTitle});
  }
  for (int i = 0; i < node.ChildCount(); ++i) Collect(*node.Child(i), clip, taken);
}

float FreePlace(const Float& own, const Rect& home) {
  using enum CanvasLayerOption;
  const Rect screen = UIManager::rootCanvas()->Node().Rect()->Area();
  std::vector<Rect> taken;
  for (const auto layer : {Game, Window, System, Overlay, Quit}) {
    Collect(UIManager::GetCanvasLayer(layer)->Node(), screen, taken);
  }
  const auto isFree = [&](float up) {
    const Rect area = Moved(home, up);
    return std::ranges::none_of(taken, [&](const Rect& one) { return one.Overlaps(area); });
  };
  // Tested before the other floats are added: they matter only once this one has to move.
  if (isFree(0)) return 0;
  for (const Float& other : All()) {
    if (&other != &own && IsSeen(other)) taken.push_back(other.area);
  }
  // Keeping the former offset while it is free stops the float from jumping between places that
  // are equally good.
  if (isFree(own.aside)) return own.aside;
  constexpr float kStep = 10, kFar = 150;  // further away nobody looks for it
  for (float way = kStep; way <= kFar; way += kStep) {
    // Tries -10, 10, -20, 20 and so on up to 150, so the nearest free place wins.
    for (const float up : {-way, way}) {
      const Rect there = Moved(home, up);
      if (there.y >= screen.y && there.Max().y <= screen.Max().y && isFree(up)) return up;
    }
  }
  // Nothing is free within reach, so it stays at home and covers what lies there.
  return 0;
}

}  // namespace

float Floats::Aside(Floating kind, const Rect& home) {
  constexpr float kBetweenLooks = 0.2f;
  Float& own = All().at(static_cast<std::size_t>(kind));
  const float now = Clock::RealTime();
  const bool comes = !IsSeen(own);
  if (comes) own.aside = 0;
  // Walking all those nodes is costly, so a float that stays looks again only after 0.2 seconds.
  if (comes || now - own.looked > kBetweenLooks) {
    own.looked = now;
    own.aside = FreePlace(own, home);
  }
  // Must follow the IsSeen test above, which would otherwise never find the float newly come.
  own.asked = now;
  own.area = Moved(home, own.aside);
  return own.aside;
}

void Floats::Put(Floating kind, SceneNode& node, Vector2 place) {
  // Home first: the area measured next must not contain the offset of the last frame.
  node.Rect()->SetAnchored(place);
  const float aside = Aside(kind, OnCanvas(node, node.Rect()->Area()));
  node.Rect()->SetAnchored(place + Vector2{0, aside});
}

}  // namespace G
