/*
 * Turns a landscape's JSON file into a View of colours, areas and growth, and keeps a list of the
 * landscapes that are enabled. Enabled and Disabled put a component on that list and take it off,
 * and Current picks from it by layer. Seen reads the file at its first call, through Read, and
 * hands out the same View from then on.
 */
#include "engine/draw/Landscape.h"

#include "engine/assets/Assets.h"
#include "engine/core/Output.h"
#include "engine/draw/Figure.h"
#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"

namespace engine {

static std::vector<Landscape*> landscapes;

void Landscape::Fields(Binder& b) { b.Field(file_, "file"); }
void Landscape::Enabled() { landscapes.push_back(this); }
void Landscape::Disabled() { std::erase(landscapes, this); }

// Where several match, the one enabled earliest wins. The layer's bit is shifted to the lowest
// place: with layers 4 and layer 2, 4 >> 2 & 1 is 1.
Landscape* Landscape::Current(int layers) {
  for (Landscape* one : landscapes) {
    if (one->Alive() && layers >> (one->Node().Layer() & 31) & 1) return one;
  }
  return nullptr;
}

const Landscape::View& Landscape::Seen() {
  if (view_) return *view_;
  // The defaults stand here before the file is read, so a failed read leaves them whole, and later
  // calls return them instead of trying again.
  view_ = std::make_unique<View>();
  Guard("landscape", [&] {
    const auto text = Assets::ResourceText(file_);
    if (!text) throw Fault(Fault::Kind::Format, "no landscape " + file_);
    *view_ = Read(Json::Parse(*text, file_));
  });
  return *view_;
}

static std::vector<Vector2> LandscapePoints(const Json& list) {
  std::vector<Vector2> points;
  // Numbers come in pairs, and an odd last one is dropped: 1, 2, 3 gives the single point (1, 2).
  for (std::size_t i = 0; i + 1 < list.Items().size(); i += 2) {
    points.push_back({static_cast<float>(list.At(i).Real()), static_cast<float>(list.At(i + 1).Real())});
  }
  return points;
}

static std::vector<Vector2> RoundOutline(Vector2 center, float radius) {
  constexpr int kCorners = 32;
  std::vector<Vector2> outline;
  for (int i = 0; i < kCorners; ++i) {
    const float angle = static_cast<float>(i) * 2 * kPi / kCorners;
    outline.push_back(center + Vector2{std::sin(angle), std::cos(angle)} * radius);
  }
  return outline;
}

Landscape::View Landscape::Read(const Json& record) {
  View view;
  const auto color = [&](std::string_view key, Color& into) {
    if (const Json* text = record.Find(key)) into = ColorOfText(text->Text());
  };
  color("light", view.light);
  color("dark", view.dark);
  color("sky", view.sky);
  color("haze", view.haze);
  color("hills", view.hills);
  if (const Json* tile = record.Find("tile")) view.tile = static_cast<float>(tile->Real());
  if (const Json* ground = record.Find("ground")) {
    const auto corners = LandscapePoints(*ground);
    // Two opposite corners, the lower first: -10, -5, 30, 15 gives a width of 40 and a height of
    // 20.
    view.ground = {corners.at(0).x, corners.at(0).y, corners.at(1).x - corners.at(0).x,
                   corners.at(1).y - corners.at(0).y};
  }
  // The lambda returns a reference into this when a key is missing, so it has to outlive the loops
  // below.
  const Json none = Json::List();
  const auto list = [&](std::string_view key) -> const std::vector<Json>& {
    const Json* found = record.Find(key);
    return (found ? *found : none).Items();
  };
  for (const Json& one : list("areas")) {
    Area area{ColorOfText(one.At("color").Text())};
    if (const Json* path = one.Find("path")) {
      const float half = static_cast<float>(one.At("width").Real()) / 2;
      const auto corners = LandscapePoints(*path);
      // An outline must be convex, so a bent path is cut up: a disc at each point and a rectangle
      // between neighbours. Three points give five areas.
      for (std::size_t i = 0; i < corners.size(); ++i) {
        area.outline = RoundOutline(corners[i], half);
        view.areas.push_back(area);
        if (i == 0) continue;
        // From (0, 0) to (10, 0) at width 4, way is (2, 0) and side is (0, -2), which puts the
        // long edges at -2 and 2.
        const Vector2 from = corners[i - 1], to = corners[i], way = Normalized(to - from) * half, side{way.y, -way.x};
        area.outline = {from + side, to + side, to - side, from - side};
        view.areas.push_back(area);
      }
      continue;
    }
    if (const Json* round = one.Find("round")) {
      area.outline = RoundOutline({static_cast<float>(round->At(0).Real()), static_cast<float>(round->At(1).Real())},
                                  static_cast<float>(round->At(2).Real()));
    } else {
      area.outline = LandscapePoints(one.At("at"));
    }
    view.areas.push_back(std::move(area));
  }
  for (const Json& one : list("growth")) {
    const Json *turn = one.Find("turn"), *size = one.Find("size");
    for (const Vector2 at : LandscapePoints(one.At("at"))) {
      Growth growth{one.At("figure").Text(), {at.x, 0, at.y}};
      // No two trees are alike, yet each stays as it is.
      const float chance = std::abs(std::sin(at.x * 12.9898f + at.y * 78.233f));
      // As chance lies between 0 and 1, sizes run from 0.8 to 1.25; a chance of 0.5 gives a turn
      // of 180 and a size of 1.025.
      growth.turn = turn ? static_cast<float>(turn->Real()) : chance * 360;
      growth.size = size ? static_cast<float>(size->Real()) : 0.8f + 0.45f * chance;
      view.growth.push_back(std::move(growth));
    }
  }
  return view;
}

}  // namespace engine
