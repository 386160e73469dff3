#include "ui/dialogs/Floats.h"

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "engine/space/Records.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/helpers/Ink.h"
#include "ui/look/Looks.h"
#include "ui/look/WindowFrame.h"

namespace G {
namespace {

struct Place {
  Vector2 at;            // from the middle of the screen
  bool fromTop = false;  // else that of its upper edge
  float room = 100;      // how high it may be there
};

// Windows leave a strip below and above them, where the money stands in the middle.
constexpr float kStrip = 305, kRoom = 28;
constexpr Place kBelow{{0, -kStrip}, false, kRoom}, kBelowLeft{{-244, -kStrip}, false, kRoom},
    kBelowRight{{324, -kStrip}, false, kRoom}, kAbove{{0, kStrip}, false, kRoom},
    kAboveLeft{{-430, kStrip}, false, kRoom}, kAboveRight{{430, kStrip}, false, kRoom};

std::span<const Place> PlacesOf(Floating kind) {
  static constexpr Place kAnnouncement[] = {{{0, -110}, true}, {{0, 94}}, kAbove, kBelowLeft};
  static constexpr Place kBroadcast[] = {{{0, 160}}, {{0, 94}}, kAbove, kBelowLeft};
  static constexpr Place kLevel[] = {{{0, -34}, true}, kAboveRight, kAboveLeft, kBelowRight};
  static constexpr Place kPower[] = {{{0, -77}, false, 36}, kAboveLeft, kAboveRight, kBelowLeft};
  static constexpr Place kTips[] = {{{0, 147}},   {{0, 93}}, {{230, 93}}, {{0, -75}},
                                    {{230, -75}}, kBelow,    kBelowRight, kBelowLeft};
  switch (kind) {
    case Floating::Announcement:
      return kAnnouncement;
    case Floating::Broadcast:
      return kBroadcast;
    case Floating::Level:
      return kLevel;
    case Floating::Power:
      return kPower;
    case Floating::Tips:
      return kTips;
  }
  return {};
}

struct Float {
  int node = 0;
  float asked = -10, looked = -10;
  std::size_t place = 0;
  Rect area;
};

std::array<Float, 5>& All() {
  static engine::EngineStatic<std::array<Float, 5>> all;
  return *all;
}

constexpr float kGone = 0.3f;  // since it was last asked for

// Counts what lies in an area.
class Under {
 public:
  explicit Under(const Rect& area) : area_(area), screen_(UIManager::rootCanvas()->Node().Rect()->Area()) {}

  int Count() {
    using enum CanvasLayerOption;
    for (const auto layer : {Main, Game, Window, System, Overlay, Quit}) {
      const bool floats = layer == System || layer == Overlay;  // and much else that only flies by
      for (const auto& window : UIManager::GetCanvasLayer(layer)->Node().Children()) {
        const auto view = window && window->Active() ? window->Get<BaseUIView>() : nullptr;
        if (view && !(floats && WindowKind::Of(view->uiAssetName()).fixture)) Visit(*window, screen_);
      }
    }
    return count_;
  }

 private:
  void Visit(const SceneNode& node, Rect clip) {
    if (!node.Rect() || std::ranges::count(All(), node.Id(), &Float::node) > 0) return;
    if (const auto fade = node.Get<engine::FadeGroup>(); fade && fade->alpha < kFaint) return;
    const auto view = node.Get<ScrollView>();
    const auto mask = node.Get<engine::Mask>();
    if (view || (mask && mask->IsLive())) clip = Common(clip, OnCanvas(node, node.Rect()->Area()));
    if (!clip.Overlaps(area_)) return;
    if (const auto graphic = node.Get<engine::Graphic>(); graphic && Shows(*graphic, clip)) ++count_;
    for (int i = 0; i < node.ChildCount(); ++i) {
      if (node.Child(i)->Active()) Visit(*node.Child(i), clip);
    }
  }

  // What fills the screen is a shade.
  bool Shows(engine::Graphic& graphic, const Rect& clip) const {
    const SceneNode& node = graphic.Node();
    if (!graphic.IsLive() || graphic.ShownAlpha() < kFaint) return false;
    const Rect whole = OnCanvas(node, node.Rect()->Area());
    if (!Common(whole, clip).Overlaps(area_) || whole.width >= screen_.width) return false;
    if (const auto text = node.Get<Text>()) return Common(OnCanvas(node, InkOf(*text)), clip).Overlaps(area_);
    if (const auto picture = node.Get<TextureImage>()) return true;
    const auto image = node.Get<Image>();
    return node.Name() == WindowFrame::kPanel || Looks::Of(node) || (image && image->ShownSprite());
  }

  static constexpr float kFaint = 0.05f;
  const Rect area_, screen_;
  int count_ = 0;
};

// Lines of text fill their place, a plate gets smaller as a whole.
Rect AreaAt(const Place& place, Floating kind, Vector2 size) {
  const Rect screen = UIManager::rootCanvas()->Node().Rect()->Area();
  const float height = std::min(size.y, place.room);
  const float width = kind == Floating::Tips ? size.x : size.x * height / size.y;
  const Vector2 at = place.at + (place.fromTop ? Vector2{0, screen.Max().y} : Vector2{});
  return {at.x - width / 2, at.y - height / 2, width, height};
}

int Hides(Floating kind, const Rect& area) {
  int hidden = Under(area).Count();
  for (std::size_t i = 0; i < static_cast<std::size_t>(kind); ++i) {
    const Float& other = All().at(i);
    hidden += Clock::RealTime() - other.asked < kGone && other.area.Overlaps(area);
  }
  return hidden;
}

}  // namespace

Rect Floats::AreaOf(Floating kind, const SceneNode& plate, Vector2 size) {
  constexpr float kBetweenLooks = 0.2f;
  Float& own = All().at(static_cast<std::size_t>(kind));
  const float now = Clock::RealTime();
  const auto places = PlacesOf(kind);
  own.node = plate.Id();
  const bool comes = now - std::exchange(own.asked, now) > kGone;
  if (comes) own.place = 0;
  const bool looks = comes || now - own.looked > kBetweenLooks;
  if (looks) {
    own.looked = now;
    int least = Hides(kind, AreaAt(places[own.place], kind, size));
    for (std::size_t i = 0; i < places.size() && least > 0; ++i) {
      const int hidden = Hides(kind, AreaAt(places[i], kind, size));
      if (hidden >= least) continue;
      least = hidden;
      own.place = i;
    }
  }
  own.area = AreaAt(places[own.place], kind, size);
  return own.area;
}

void Floats::Renew(Floating kind) { All().at(static_cast<std::size_t>(kind)).asked = -10; }

void Floats::Put(Floating kind, SceneNode& node, const SceneNode& plate) {
  const Vector2 size = plate.Rect()->Size();
  const Rect area = AreaOf(kind, node, size);
  const float scale = area.height / size.y;
  node.Transform().SetLocalPosition({area.Center().x, area.Center().y, 0});
  node.Transform().SetLocalScale({scale, scale, 1});
}

}  // namespace G
