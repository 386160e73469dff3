#include "engine/draw/SceneView.h"

#include "engine/assets/Material.h"
#include "engine/draw/Figure.h"
#include "engine/draw/Landscape.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Raster.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/space/Renderer.h"

namespace engine {
namespace {

// A camera's place and lens. In its own space x runs to the right, y up and z ahead.
struct Eye {
  Eye(const Camera& camera, int width, int height)
      : at(camera.Node().Transform().Position()),
        turn(camera.Node().Transform().Rotation()),
        inverse(turn.Inverse()),
        near(std::max(camera.nearPlane, 0.01f)),
        flat(camera.orthographic),
        center{static_cast<float>(width) / 2, static_cast<float>(height) / 2},
        scale(flat ? center.y / std::max(camera.size, 0.001f)
                   : center.y / std::tan(std::clamp(camera.fieldOfView, 1.0f, 170.0f) * kRadians / 2)),
        far(camera.farPlane),
        world(Axes::Of(inverse * -at, inverse)) {}

  Vector3 at;
  Quaternion turn, inverse;
  float near;
  bool flat;  // orthographic
  Vector2 center;
  float scale, far;
  Axes world;  // the scene as the camera has it

  Vector2 OnScreen(const Vector3& p) const {
    const float by = flat ? scale : scale / p.z;
    return {center.x + p.x * by, center.y - p.y * by};
  }
  bool Faces(const Vector3& normal, const Vector3& point) const { return (flat ? normal.z : Dot(normal, point)) < 0; }
  Raster::Plane PlaneOf(const Vector3& normal, const Vector3& point) const {
    const float distance = Dot(normal, point);
    const Vector3 n = flat ? Vector3{normal.x, normal.y, 0} / (normal.z * scale) : normal / (distance * scale);
    // Seen flat, nearness falls evenly from 1 to 0 at the far plane.
    const float by = flat ? 1 / far : 1;
    const float start = flat ? 1 - distance / normal.z * by : normal.z / distance;
    return {start - (n.x * center.x - n.y * center.y) * by, n.x * by, -n.y * by};
  }
  bool Sees(const Vector3& p, float reach) const {
    if (p.z + reach < near || p.z - reach > far) return false;
    const float by = flat ? 1 : std::max(p.z, 0.0f), slack = flat ? reach : reach * 1.6f;
    return std::abs(p.x) - slack < center.x / scale * by && std::abs(p.y) - slack < center.y / scale * by;
  }
};

// Something with a figure that is in sight.
struct Sight {
  const Figure* figure;
  Axes place;  // in the camera's space
  float distance;
  Color tint = Color::White;
  std::uint32_t joints = 0;  // the first of its own
};

struct Painting {
  std::vector<std::uint32_t> pixels;
  std::vector<float> depths;
  std::vector<Sight> sights;
  std::vector<Axes> joints, posed;
  std::vector<std::uint32_t> order;
  std::map<const SceneNode*, std::size_t> bodies;                  // those that can bear something
  std::vector<std::pair<Color, std::vector<std::uint32_t>>> rows;  // colours of the ground, hazier row by row
};

constexpr Vector3 kSun{-0.45f, 0.8f, -0.4f};
constexpr float kHazeFrom = 28, kHazeOver = 110, kMostHaze = 0.85f;

class SceneWork {
 public:
  SceneWork(const Camera& camera, int width, int height, Painting& painting)
      : camera_(camera),
        eye_(camera, width, height),
        p_(painting),
        raster_(painting.pixels.data(), width, height, width, false, painting.depths),
        sun_(eye_.inverse * Normalized(kSun)) {}

  // False when there was nothing to see.
  bool Draw() {
    constexpr int kSolidColor = 2;  // of the clear modes
    if (!std::isfinite(Dot(eye_.world.at, Vector3::One) + eye_.scale)) return false;
    Landscape* const land =
        eye_.flat || camera_.clearMode == kSolidColor ? nullptr : Landscape::Current(camera_.cullingMask);
    if (land) view_ = &land->Seen();
    Gather();
    if (!land && p_.sights.empty() && (eye_.flat || !camera_.target)) return false;
    // Behind a model that is filmed for a window there is the window.
    raster_.Rows(0, raster_.Height(), raster_.Pack(camera_.target ? Color::Clear : camera_.background));
    if (land) DrawLand();
    for (const Sight& sight : p_.sights) {
      for (const Figure::Mark& mark : sight.figure->Marks()) DrawMark(sight, mark);
    }
    for (const std::uint32_t i : p_.order) DrawSolids(p_.sights[i]);
    for (const Particles* particles : Particles::Live()) DrawFlash(*particles);
    if (!land && camera_.target) Unmix();
    return true;
  }

 private:
  float Haze(float distance) const {
    return view_ ? std::clamp((distance - kHazeFrom) / kHazeOver, 0.0f, kMostHaze) : 0;
  }

  // The rims of what stands before nothing have taken on its black.
  void Unmix() {
    for (std::uint32_t& pixel : p_.pixels) {
      const std::uint32_t alpha = pixel >> 24;
      if (alpha == 0 || alpha == 255) continue;
      const auto full = [&](int shift) { return std::min((pixel >> shift & 255) * 255 / alpha, 255u) << shift; };
      pixel = alpha << 24 | full(16) | full(8) | full(0);
    }
  }

  // The sky, far hills, and the ground with its tiles and ways.

  void DrawLand() {
    p_.rows.clear();
    const int height = raster_.Height();
    // How far the ground is at a row; nothing leans, so it is the same all along.
    const Vector3 ahead = eye_.turn * Vector3::Forward, up = eye_.turn * Vector3::Up;
    hazes_.assign(static_cast<std::size_t>(height), kMostHaze);
    int horizon = 0;
    for (int y = 0; y < height; ++y) {
      const float rise = (eye_.center.y - static_cast<float>(y) - 0.5f) / eye_.scale;
      const float fall = -(ahead.y + up.y * rise);
      if (fall <= 0.001f || eye_.at.y <= 0) {
        horizon = y + 1;
      } else {
        hazes_[static_cast<std::size_t>(y)] = Haze(eye_.at.y / fall * std::sqrt(1 + rise * rise));
      }
    }
    for (int y = 0; y < horizon; ++y) {
      const float share = static_cast<float>(horizon - y) / static_cast<float>(height) * 2.2f;
      raster_.Rows(y, y + 1, raster_.Pack(Lerp(view_->haze, view_->sky, std::min(share, 1.0f))));
    }
    DrawHills(horizon);
    const auto& field = RowsOf(view_->light);
    for (int y = horizon; y < height; ++y) raster_.Rows(y, y + 1, field[static_cast<std::size_t>(y)]);
    if (eye_.at.y <= 0) return;
    DrawTiles();
    for (const Landscape::Area& area : view_->areas) DrawGround(area.outline, area.color);
  }

  const std::vector<std::uint32_t>& RowsOf(const Color& color) {
    for (const auto& [known, rows] : p_.rows) {
      if (Same(known, color)) return rows;
    }
    auto& rows = p_.rows.emplace_back(color, std::vector<std::uint32_t>()).second;
    rows.reserve(hazes_.size());
    for (const float haze : hazes_) rows.push_back(raster_.Pack(Lerp(color, view_->haze, haze)));
    return rows;
  }

  void DrawHills(int horizon) {
    constexpr int kSteps = 48;
    if (horizon <= 0) return;
    const float yaw = std::atan2((eye_.turn * Vector3::Forward).x, (eye_.turn * Vector3::Forward).z);
    const float foot = static_cast<float>(horizon) + 1, wide = static_cast<float>(raster_.Width());
    for (const int range : {0, 1}) {
      const auto top = [&](float x) {
        const float bearing = yaw + std::atan((x - eye_.center.x) / eye_.scale), n = static_cast<float>(range);
        const float wave =
            std::sin(bearing * 5 + n * 2) + 0.6f * std::sin(bearing * 11 + n * 5) + 0.3f * std::sin(bearing * 23 + n);
        return foot - eye_.scale * std::max(0.1f - 0.04f * n + 0.035f * wave, 0.01f);
      };
      const Color color = Lerp(view_->hills, view_->haze, range == 0 ? 0.6f : 0.3f);
      for (int i = 0; i < kSteps; ++i) {
        const float from = wide * static_cast<float>(i) / kSteps, to = wide * static_cast<float>(i + 1) / kSteps;
        const std::array<Vector2, 4> strip{{{from, foot}, {to + 1, foot}, {to + 1, top(to + 1)}, {from, top(from)}}};
        raster_.Flat(strip, color);
      }
    }
  }

  void DrawTiles() {
    constexpr float kSight = 70;
    const float tile = view_->tile;
    const Rect& ground = view_->ground;
    const Vector3 ahead = eye_.turn * Vector3::Forward;
    const Vector2 middle = Vector2{eye_.at.x, eye_.at.z} + Normalized(Vector2{ahead.x, ahead.z}) * (kSight * 0.6f);
    const Vector2 from = ground.Min(), to = ground.Max();
    const auto tileAt = [&](float at, float low, float high) {
      return static_cast<int>(std::floor(std::clamp(at, low, high) / tile));
    };
    const int left = tileAt(middle.x - kSight, from.x, to.x), right = tileAt(middle.x + kSight, from.x, to.x);
    const int low = tileAt(middle.y - kSight, from.y, to.y), high = tileAt(middle.y + kSight, from.y, to.y);
    for (int z = low; z < high; ++z) {
      for (int x = left; x < right; ++x) {
        if ((x + z) % 2 != 0) continue;
        const float fromX = static_cast<float>(x) * tile, fromZ = static_cast<float>(z) * tile;
        const std::array<Vector2, 4> square{
            {{fromX, fromZ}, {fromX, fromZ + tile}, {fromX + tile, fromZ + tile}, {fromX + tile, fromZ}}};
        DrawGround(square, view_->dark);
      }
    }
  }

  void DrawGround(std::span<const Vector2> outline, const Color& color) {
    points_.clear();
    for (const Vector2& point : outline) points_.push_back(eye_.world.Point({point.x, 0, point.y}));
    if (Project()) raster_.Flat(flat_, RowsOf(color));
  }

  // The part of `points_` that lies before the camera, into `flat_`. False when there is none.
  bool Project() {
    flat_.clear();
    const std::size_t count = points_.size();
    for (std::size_t i = 0; i < count; ++i) {
      const Vector3 &from = points_[i], &to = points_[i + 1 == count ? 0 : i + 1];
      const bool before = from.z >= eye_.near;
      if (before) flat_.push_back(eye_.OnScreen(from));
      if (before != (to.z >= eye_.near)) {
        flat_.push_back(eye_.OnScreen(Lerp(from, to, (eye_.near - from.z) / (to.z - from.z))));
      }
    }
    return flat_.size() > 2;
  }

  // What stands in the scene.

  void Gather() {
    p_.sights.clear();
    p_.joints.clear();
    p_.order.clear();
    p_.bodies.clear();
    if (view_) {
      for (const Landscape::Growth& growth : view_->growth) {
        const Figure* figure = Figure::Find(growth.figure);
        if (!figure) continue;
        const Vector3 at = eye_.world.Point(growth.at);
        if (!eye_.Sees(at, figure->Reach() * growth.size)) continue;
        const Axes place =
            eye_.world * Axes::Of(growth.at, Quaternion::Euler({0, growth.turn, 0}), Vector3::One * growth.size);
        Add({figure, place, at.z}, nullptr, 0);
      }
    }
    held_.clear();
    for (const Renderer* renderer : Renderer::Live()) {
      const SceneNode& node = renderer->Node();
      if (renderer->figure.empty() || !(camera_.cullingMask >> (node.Layer() & 31) & 1)) continue;
      const Figure* figure = Figure::Find(renderer->figure);
      if (!figure) continue;
      const Transform& place = node.Transform();
      const Vector3 at = eye_.world.Point(place.Position()), size = place.WorldScale();
      const float largest = std::max({std::abs(size.x), std::abs(size.y), std::abs(size.z)});
      if (!eye_.Sees(at, figure->Reach() * largest)) continue;
      const Sight sight{figure, eye_.world * Axes::Of(place.Position(), place.Rotation(), size), at.z,
                        Renderer::tint ? Renderer::tint(*renderer) : Color::White};
      if (sight.tint.a <= 0.01f) continue;
      if (figure->Moves()) {
        const Ref<Animator> animator = node.Above<Animator>();
        p_.bodies.emplace(&node, p_.sights.size());
        Add(sight, animator.Get(), static_cast<float>(node.Id() % 16) / 16);
      } else {
        held_.emplace_back(&node, sight);
      }
    }
    for (auto& [node, sight] : held_) {
      Hold(*node, sight);
      Add(sight, nullptr, 0);
    }
    p_.order.resize(p_.sights.size());
    for (std::uint32_t i = 0; i < p_.order.size(); ++i) p_.order[i] = i;
    std::ranges::sort(p_.order, std::greater(), [&](std::uint32_t i) { return p_.sights[i].distance; });
  }

  void Add(Sight sight, const Animator* animator, float since) {
    sight.joints = static_cast<std::uint32_t>(p_.joints.size());
    sight.figure->Pose(animator, since, p_.posed);
    for (const Axes& joint : p_.posed) p_.joints.push_back(sight.place * joint);
    p_.sights.push_back(sight);
  }

  // What hangs on a node that goes with a joint of a body moves along with it.
  void Hold(const SceneNode& node, Sight& sight) const {
    for (const SceneNode* bearer = Above(node); bearer; bearer = Above(*bearer)) {
      const auto body = p_.bodies.find(bearer);
      if (body == p_.bodies.end()) continue;
      const Sight& bears = p_.sights[body->second];
      for (const SceneNode* on = &node; on != bearer; on = Above(*on)) {
        const int joint = bears.figure->JointOf(on->Name());
        if (joint < 0) continue;
        sight.place = p_.joints[bears.joints + static_cast<std::size_t>(joint)];
        return;
      }
      return;
    }
  }
  static const SceneNode* Above(const SceneNode& node) { return node.Parent().Get(); }

  // Flat on the ground below, whichever way its model leans.
  void DrawMark(const Sight& sight, const Figure::Mark& mark) {
    const Vector3 up = eye_.inverse * Vector3::Up;
    Vector3 feet = sight.place.at;
    if (mark.shape == Raster::Mark::Shadow && view_) {
      feet -= up * Dot(feet - eye_.world.at, up);  // it stays below who jumps
    }
    const Vector3 right = sight.place.right - up * Dot(sight.place.right, up);
    const Vector3 ahead = Normalized(Cross(right, up)) * Length(sight.place.forward);
    DrawFlat(mark.shape, mark.color, feet, right * mark.radius, ahead * mark.radius);
  }

  void DrawFlat(Raster::Mark shape, const Color& color, const Vector3& middle, const Vector3& right,
                const Vector3& ahead) {
    if (eye_.flat || color.a <= 0) return;
    Vector3 up = Cross(ahead, right);
    if (Dot(up, middle) < 0) up = -up;  // so that it points to the ground
    const float below = Dot(up, middle);
    if (std::abs(below) < 1e-6f || Dot(right, right) < 1e-8f || Dot(ahead, ahead) < 1e-8f) return;
    points_ = {middle - right - ahead, middle - right + ahead, middle + right + ahead, middle + right - ahead};
    if (!Project()) return;
    // Where the ray through a pixel meets the ground, in parts of `right` and `ahead`: u and v over w.
    const auto along = [&](const Vector3& v) {  // a product with the ray, by the pixel's place
      const float x = v.x / eye_.scale, y = -v.y / eye_.scale;
      return Raster::Plane{v.z - x * eye_.center.x - y * eye_.center.y, x, y};
    };
    const auto part = [&](const Vector3& axis) {
      const Vector3 unit = axis / Dot(axis, axis);
      return along(unit * below - up * Dot(middle, unit));
    };
    const float pixel = std::max(middle.z, eye_.near) / (eye_.scale * Length(right));
    raster_.Draw(shape, flat_, color, {part(right), part(ahead), along(up)}, pixel * 1.3f);
  }

  void DrawSolids(const Sight& sight) {
    constexpr float kLeast = 0.6f;  // pixels
    const float haze = Haze(sight.distance);
    const float seen = eye_.flat ? 0 : kLeast * sight.distance / (eye_.scale * std::max(Length(sight.place.up), 0.01f));
    for (const Figure::Solid& solid : sight.figure->Solids()) {
      if (solid.size < seen) continue;
      DrawSolid(solid, p_.joints[sight.joints + static_cast<std::size_t>(solid.joint)], sight.tint, haze);
    }
  }

  void DrawSolid(const Figure::Solid& solid, const Axes& place, const Color& tint, float haze) {
    constexpr std::size_t kMostCorners = 12;
    const std::size_t corners = solid.points.size() / 2;
    std::array<Vector3, 2 * kMostCorners> points;
    std::array<Vector2, 2 * kMostCorners> flat;
    bool whole = true;
    for (std::size_t i = 0; i < solid.points.size(); ++i) {
      points[i] = place.Point(solid.points[i]);
      whole = whole && points[i].z >= eye_.near;
      if (whole) flat[i] = eye_.OnScreen(points[i]);
    }
    // The sides, then the top and the base.
    std::array<Vector3, kMostCorners + 2> normals;
    unsigned seen = 0;
    const auto look = [&](std::size_t face, const Vector3& a, const Vector3& b, const Vector3& c) {
      normals[face] = Cross(b - a, c - b);
      if (eye_.Faces(normals[face], a)) seen |= 1u << face;
    };
    const std::size_t top = corners, base = corners + 1;
    for (std::size_t i = 0; i < corners; ++i) {
      const std::size_t next = i + 1 == corners ? 0 : i + 1;
      look(i, points[i], points[next], points[next + corners]);
    }
    look(top, points[corners], points[corners + 1], points[corners + 2]);
    look(base, points[2], points[1], points[0]);

    const auto paint = [&](std::size_t face, std::span<const std::size_t> at, unsigned joined) {
      const Vector3& normal = normals[face];
      const float length = Length(normal);
      if (length < 1e-9f) return;
      const float light = 0.74f + 0.3f * Dot(normal, sun_) / length;
      Color color = Scale(solid.color * light, tint);
      color.a = tint.a;
      if (haze > 0) color = Lerp(color, {view_->haze.r, view_->haze.g, view_->haze.b, color.a}, haze);
      const Raster::Plane plane = eye_.PlaneOf(normal, points[at[0]]);
      if (whole) {
        std::array<Vector2, kMostCorners> shape;
        for (std::size_t i = 0; i < at.size(); ++i) shape[i] = flat[at[i]];
        Fill({shape.data(), at.size()}, color, plane, joined);
      } else {
        points_.clear();
        for (const std::size_t i : at) points_.push_back(points[i]);
        if (Project()) Fill(flat_, color, plane, 0);
      }
    };
    for (std::size_t i = 0; i < corners; ++i) {
      if (!(seen >> i & 1)) continue;
      const std::size_t next = i + 1 == corners ? 0 : i + 1, last = i == 0 ? corners - 1 : i - 1;
      const std::array<std::size_t, 4> side{i, next, next + corners, i + corners};
      paint(i, side, (seen >> base & 1) | (seen >> next & 1) << 1 | (seen >> top & 1) << 2 | (seen >> last & 1) << 3);
    }
    std::array<std::size_t, kMostCorners> cap;
    for (const std::size_t face : {top, base}) {
      if (!(seen >> face & 1)) continue;
      for (std::size_t i = 0; i < corners; ++i) cap[i] = face == top ? corners + i : i;
      paint(face, {cap.data(), corners}, seen);  // side i begins at the edge from point i
    }
  }

  void Fill(std::span<const Vector2> shape, const Color& color, const Raster::Plane& plane, unsigned joined) {
    color.a < 1 ? raster_.Clear(shape, color, plane) : raster_.Solid(shape, color, plane, joined);
  }

  // An effect is a ring that widens and fades, with a few sparks that rise.
  void DrawFlash(const Particles& particles) {
    constexpr int kSparks = 6;
    const SceneNode& node = particles.Node();
    if (!particles.emits || node.Rect() || !(camera_.cullingMask >> (node.Layer() & 31) & 1)) return;
    const float share = particles.Share();
    const Vector3 at = eye_.world.Point(node.Transform().Position()), up = eye_.inverse * Vector3::Up;
    const float size = std::clamp(particles.size, 0.2f, 5.0f) * (0.3f + 0.7f * share);
    if (share < 0 || share >= 1 || !eye_.Sees(at, size + 2)) return;
    Color color = particles.color;
    color.a *= (1 - share) * 0.8f;
    const Vector3 right = Normalized(eye_.inverse * Vector3::Right);
    DrawFlat(Raster::Mark::Ring, color, at, right * size, Cross(right, up) * size);
    for (int i = 0; i < kSparks; ++i) {
      const float angle = static_cast<float>(i) * 2 * kPi / kSparks + static_cast<float>(node.Id());
      const Vector3 out = eye_.inverse * Vector3{std::sin(angle), 0, std::cos(angle)};
      const Vector3 spark = at + out * (size * 0.7f) + up * (0.3f + 1.5f * share * (1 + 0.3f * std::sin(angle * 3)));
      if (spark.z < eye_.near) continue;
      const Vector2 p = eye_.OnScreen(spark);
      const float r = 0.05f * eye_.scale / spark.z;
      const std::array<Vector2, 4> shape{
          {{p.x - r, p.y}, {p.x, p.y - r * 1.6f}, {p.x + r, p.y}, {p.x, p.y + r * 1.6f}}};
      raster_.Clear(shape, color, {1 / spark.z, 0, 0});
    }
  }

  const Camera& camera_;
  Eye eye_;
  Painting& p_;
  Raster raster_;
  Vector3 sun_;
  const Landscape::View* view_ = nullptr;
  std::vector<float> hazes_;
  std::vector<Vector3> points_;
  std::vector<Vector2> flat_;
  std::vector<std::pair<const SceneNode*, Sight>> held_;
};

}  // namespace

static bool DrawScene(const Camera& camera, int width, int height, Painting& painting) {
  painting.pixels.resize(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  return SceneWork(camera, width, height, painting).Draw();
}

static Painting& ScenePainting() {
  static Painting painting;
  return painting;
}

const std::uint32_t* SceneView::Draw(const Camera& camera, int width, int height) {
  Painting& painting = ScenePainting();
  if (!DrawScene(camera, width, height, painting)) std::ranges::fill(painting.pixels, 0xff000000);
  return painting.pixels.data();
}

void SceneView::Paint(const Camera& camera) {
  if (camera.orthographic && !camera.target) return;
  Painter& painter = Painter::Current();
  const Vector2 size = painter.Size();
  Painting& painting = ScenePainting();
  if (DrawScene(camera, static_cast<int>(size.x), static_cast<int>(size.y), painting)) {
    painter.Cover(painting.pixels.data());
  }
}

}  // namespace engine
