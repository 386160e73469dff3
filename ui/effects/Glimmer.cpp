#include "ui/effects/Glimmer.h"

#include "engine/canvas/UiRect.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Binder.h"
#include "engine/space/Renderer.h"

namespace G {

constexpr int kGlimmerSteps = 16;  // the fewer, the less is drawn anew
constexpr float kGlimmerRound = 1000;

void Glimmer::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(kind, "kind");
}

// A place that no layout file has given a size stands for the part that it lies on.
void Glimmer::Started() {
  constexpr Vector2 kUnplaced{100, 100};
  constexpr float kLargest = 320;
  catchesTouches = false;
  const auto place = Node().Parent();
  if (!place || !place->Rect()) return;
  // Its figure is for cameras that film the effect by itself.
  if (const auto renderer = Node().Get<engine::Renderer>()) renderer->SetEnabled(false);
  Node().Transform().SetLocalPosition({});
  Vector2 size = place->Rect()->Size();
  const auto bearer = place->Parent();
  // A mere point in the middle of a button means the button, too.
  const bool marksMiddle = kind == Kind::Rim && size == Vector2{} && place->Rect()->Anchored() == Vector2{};
  covers_ = (size == kUnplaced || marksMiddle) && bearer && bearer->Rect();
  if (covers_) size = bearer->Rect()->Size();
  if (std::max(size.x, size.y) > kLargest || std::min(size.x, size.y) <= 0) size = kUnplaced, covers_ = false;
  Box().SetSize(size);
}

Ref<engine::Graphic> Glimmer::Bearer() const { return covers_ ? Node().Parent()->Parent()->Get<Graphic>() : nullptr; }

void Glimmer::Frame() {
  // Callers give the measures of a drawn picture, which this one doesn't have. Some do so when it has played.
  auto& transform = Node().Transform();
  if (transform.LocalScale() != Vector3::One) transform.SetLocalScale(Vector3::One);
  const auto particles = Node().Get<engine::Particles>();
  const float share = particles ? particles->Share() : -1;
  const int step = share < 0 || share >= 1 ? -1 : static_cast<int>(share * kGlimmerSteps);
  if (std::exchange(step_, step) != step) SetVerticesDirty();
}

// A square around a point of the rectangle, as a plate that keeps to its edges.
static engine::Plate GlimmerDot(Vector2 size, Vector2 at, float side) {
  const Vector2 low = at - Vector2{side, side} / 2;
  return {.radius = kGlimmerRound,
          .left = low.x,
          .bottom = low.y,
          .right = size.x - low.x - side,
          .top = size.y - low.y - side};
}

engine::Look Glimmer::Seen(const engine::Look& bearer) const {
  if (step_ < 0) return {};
  const float share = static_cast<float>(step_) / kGlimmerSteps, turn = 2 * engine::kPi;
  const Vector2 size = Box().Size(), middle = size / 2;
  const float small = std::min(size.x, size.y);
  engine::Look look;
  if (kind == Kind::Rim) {
    constexpr float kOut = 2, kCorner = 6;
    engine::Plate rim = bearer.plates.empty() ? engine::Plate{.radius = kCorner} : bearer.plates.front();
    rim.fill = Color::Clear;
    rim.edge = {1, 1, 1, 0.3f + 0.6f * std::sin(share * turn / 2)};
    rim.edgeWidth = 3;
    for (float* side : {&rim.left, &rim.right, &rim.top, &rim.bottom}) *side -= kOut;
    look.plates.push_back(rim);
  } else if (kind == Kind::Burst) {
    // Few sizes for all, as each is kept on the sheets. It is over when whoever has waited for the effect goes on.
    constexpr int kSparks = 10;
    constexpr float kWidening = 16, kWidest = 240;
    const float left = 1 - 2 * share, open = 1 - left * left;
    if (left <= 0) return {};
    const float ring = std::min(std::round(small * (0.4f + 0.9f * open) / kWidening) * kWidening, kWidest);
    look.plates.push_back(GlimmerDot(size, middle, ring));
    look.plates.back().edge = {1, 1, 1, left * 0.9f};
    look.plates.back().edgeWidth = 4;
    for (int i = 0; i < kSparks; ++i) {
      const float angle = turn * static_cast<float>(i) / kSparks, way = small * (0.2f + (i % 2 ? 0.55f : 0.4f) * open);
      look.plates.push_back(
          GlimmerDot(size, middle + Vector2{std::cos(angle), std::sin(angle)} * way, left > 0.5f ? 7 : 4));
      look.plates.back().fill = {1, 1, 1, left};
    }
  } else {
    constexpr int kPetals = 9;
    for (int i = 0; i < kPetals; ++i) {
      const float start = static_cast<float>(i * 7 % kPetals) / kPetals, fall = std::fmod(share + start, 1.0f);
      const float x = (static_cast<float>(i) + 0.5f) / kPetals + 0.05f * std::sin(fall * turn);
      look.plates.push_back(GlimmerDot(size, {x * size.x, (1 - fall) * size.y}, 7));
      look.plates.back().fill = {1, 1, 1, std::sin(fall * turn / 2) * 0.8f};
    }
  }
  return look;
}

}  // namespace G
