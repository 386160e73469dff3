/*
 * Draws the ground of a scene as flat coloured shapes. Show gathers outlines along x and z from
 * the landscape and from the boxes on the Blocked layer; Add cuts them to the scene's rectangle,
 * maps them into the picture and stores them in shapes_. OnPopulateMesh turns the stored shapes
 * into triangles, so Show marks the vertices dirty when it starts a new set. The order of the Add
 * calls is the order in the mesh: light ground, areas, growth, roofs.
 */
#include "hud/maps/ScenePicture.h"

#include "engine/draw/Landscape.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/space/Collider.h"
#include "hud/maps/MapProjection.h"
#include "ui/look/Palette.h"

namespace G {

namespace mapcolors {

// Of what grows on the ground, by the last part of its figure's name. The rest is too small for a map.
struct Growth {
  std::string_view figure;
  Color color;
  float radius;
};
constexpr Growth kGrowth[] = {
    {"tree", palette::Hex(0x7C9160), 2.4f},   {"blossom", palette::Hex(0xD9A3A4), 2.4f},
    {"pine", palette::Hex(0x6E8A68), 2.2f},   {"bamboo", palette::Hex(0x8AA062), 1.4f},
    {"willow", palette::Hex(0x8AA062), 2.4f}, {"rock", palette::Hex(0xA8A296), 1.2f},
};
constexpr Color kRoof = palette::Hex(0x6B5648);
constexpr float kPaperShare = 0.25f;  // as if washed onto it

}  // namespace mapcolors

// Cuts off what lies beyond one side, where `inside` is negative.
static std::vector<Vector2> CutMapShape(const std::vector<Vector2>& shape,
                                        const std::function<float(Vector2)>& inside) {
  std::vector<Vector2> kept;
  for (std::size_t i = 0; i < shape.size(); ++i) {
    const Vector2 from = shape[i], to = shape[(i + 1) % shape.size()];
    const float a = inside(from), b = inside(to);
    if (a >= 0) kept.push_back(from);
    // The cut divides the edge by the two distances: with 2 inside and 6 beyond, a is 2 and b is
    // -6, so it lies 2 / 8 of the way along. The signs differ here, so a - b cannot be 0.
    if ((a >= 0) != (b >= 0)) kept.push_back(from + (to - from) * (a / (a - b)));
  }
  return kept;
}

void ScenePicture::Add(const ToMap& map, const Rect& scene, Color color, std::vector<Vector2> outline) {
  const Vector2 low = scene.Min(), high = scene.Max();
  outline = CutMapShape(outline, [&](Vector2 p) { return p.x - low.x; });
  outline = CutMapShape(outline, [&](Vector2 p) { return high.x - p.x; });
  outline = CutMapShape(outline, [&](Vector2 p) { return p.y - low.y; });
  outline = CutMapShape(outline, [&](Vector2 p) { return high.y - p.y; });
  // An outline wholly outside comes back empty, and fewer than three corners enclose no area.
  if (outline.size() < 3) return;
  for (Vector2& corner : outline) corner = map({corner.x, 0, corner.y});
  // Goes a quarter of the way to the paper: a channel of 0.4 on paper of 0.8 becomes 0.5.
  const Color wash = color + (palette::kPaper - color) * mapcolors::kPaperShare;
  shapes_.push_back({wash, std::move(outline)});
}

void ScenePicture::Show(const MapProjection& map) {
  const auto corners = map.Corners();
  // Takes the first corner as the lowest and the last as the highest, so it depends on the order
  // that MapProjection::Corners keeps.
  const Vector2 low{corners.front().x, corners.front().z}, high{corners.back().x, corners.back().z};
  Show({low.x, low.y, high.x - low.x, high.y - low.y}, [&](Vector3 place) { return map.ToMap(place); });
}

void ScenePicture::Show(const Rect& scene, const ToMap& map) {
  constexpr int kAllLayers = -1;
  shapes_.clear();
  SetVerticesDirty();
  auto* const land = engine::Landscape::Current(kAllLayers);
  if (!land) return;
  const auto box = [](Vector2 from, Vector2 to) {
    return std::vector<Vector2>{from, {from.x, to.y}, to, {to.x, from.y}};
  };
  const auto& view = land->Seen();
  Add(map, scene, view.light, box(view.ground.Min(), view.ground.Max()));
  for (const auto& area : view.areas) Add(map, scene, area.color, area.outline);
  for (const auto& growth : view.growth) {
    const auto* look = std::ranges::find_if(
        mapcolors::kGrowth, [&](const auto& one) { return std::string_view(growth.figure).ends_with(one.figure); });
    if (look == std::end(mapcolors::kGrowth)) continue;
    std::vector<Vector2> crown;
    for (int i = 0; i < 6; ++i) {
      // The six corners stand 60 degrees apart; a tree of size 1.5 gets a radius of 2.4 * 1.5 =
      // 3.6.
      const float angle = static_cast<float>(i) * engine::kPi / 3;
      crown.push_back(Vector2{growth.at.x, growth.at.z} +
                      Vector2{std::cos(angle), std::sin(angle)} * (look->radius * growth.size));
    }
    Add(map, scene, look->color, std::move(crown));
  }
  const int blocked = LayerMask({"Blocked"});
  for (const auto& house : engine::World::FindAll<engine::BoxCollider>()) {
    if ((blocked >> house->Node().Layer() & 1) == 0) continue;
    const auto bounds = house->WorldBounds();
    // The world bounds lie along the axes, so a house that stands askew gets a roof larger than
    // its own outline.
    Add(map, scene, mapcolors::kRoof, box({bounds.Min().x, bounds.Min().z}, {bounds.Max().x, bounds.Max().z}));
  }
}

void ScenePicture::OnPopulateMesh(UiMesh& toFill) {
  toFill.Clear();
  for (const Shape& shape : shapes_) {
    const int first = static_cast<int>(toFill.vertices.size());
    for (const Vector2 corner : shape.outline) toFill.vertices.push_back({corner, Scale(shape.color, GetColor())});
    // A fan from the first corner, which is right for convex outlines only: five corners give
    // 0-1-2, 0-2-3 and 0-3-4.
    for (int i = 2; i < std::ssize(shape.outline); ++i) toFill.AddTriangle(first, first + i - 1, first + i);
  }
}

}  // namespace G
