/*
 * Paints what a camera sees into a buffer of pixels. Look gathers the figures in sight, with their
 * joints in the camera's space, and Paint then draws them; Stamp can come between the two to tell
 * whether painting is needed at all. A Painting outlives the SceneWork that fills it, so buffers
 * are used again and the land with its still growth is kept while the camera rests. Draw and Paint
 * of SceneView share one Painting, while Film has its own, so filming a model does not disturb the
 * kept ground.
 */
#include "engine/draw/SceneView.h"

#include "engine/draw/Eye.h"
#include "engine/draw/ImageEffect.h"
#include "engine/draw/LandPainter.h"
#include "engine/draw/Painter.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/space/Renderer.h"

namespace engine {
namespace {

// Something with a figure that is in sight.
struct Sight {
  const Figure* figure;
  Axes place;  // in the camera's space
  float distance;
  Color tint = Color::White;
  std::uint32_t joints = 0;  // the first of its own
  bool still = false;        // as long as the camera is
};

// The land and what stands still on it: most of a picture, as long as the camera rests.
struct Ground {
  // What must be equal for the kept picture to serve again. The subject is part of it because
  // Cover thins the crowns in front of it.
  struct Seen {
    int land = 0, width = 0, height = 0;
    Vector3 at, subject;
    Quaternion turn;
    float scale = 0;
    bool operator==(const Seen&) const = default;
  };
  Seen seen;          // in the last picture
  bool kept = false;  // it is below
  std::vector<std::uint32_t> pixels;
  std::vector<float> depths;
};

struct Painting {
  Ground ground;
  std::vector<std::uint32_t> pixels;
  std::vector<float> depths;
  std::vector<Sight> sights;
  // `joints` holds those of all sights one after another, in the camera's space; `posed` is only
  // room for one figure's pose, before its place is applied.
  std::vector<Axes> joints, posed;
  // Indexes into `sights`, the farthest first.
  std::vector<std::uint32_t> order;
  std::map<const SceneNode*, std::size_t> bodies;  // those that can bear something
};

constexpr Vector3 kSun{-0.45f, 0.8f, -0.4f};

class SceneWork {
 public:
  // The pixels must have their final size by now, since the raster keeps their address. eye_ must
  // stay declared before raster_ and sun_, because members are set up in that order and sun_ needs
  // it.
  SceneWork(const Camera& camera, int width, int height, Painting& painting)
      : camera_(camera),
        eye_(camera, width, height),
        p_(painting),
        raster_(painting.pixels.data(), width, height, painting.depths),
        sun_(eye_.inverse * Normalized(kSun)) {}

  // False when there is nothing to see.
  bool Look() {
    constexpr int kSolidColor = 2;  // of the clear modes
    // One infinite part, or one that is no number, spoils the whole sum, so this single test
    // covers the place and the scale.
    if (!std::isfinite(Dot(eye_.world.at, Vector3::One) + eye_.scale)) return false;
    Landscape* const land =
        eye_.flat || camera_.clearMode == kSolidColor ? nullptr : Landscape::Current(camera_.cullingMask);
    Ground& ground = p_.ground;
    if (land) {
      view_ = &land->Seen();
      subject_ = land->subject;
      const Ground::Seen now{
          land->Node().Id(), raster_.Width(), raster_.Height(), eye_.at, subject_.value_or(Vector3()),
          eye_.turn,         eye_.scale};
      // The ground is saved in the second picture from the same view and used from the third on,
      // so a moving camera never pays for the copy. Without land rests_ stays false and the kept
      // ground is left alone.
      rests_ = ground.seen == now;
      if (!rests_) ground.seen = now;
      ground.kept = ground.kept && rests_;
    }
    Gather(land && ground.kept);
    // A camera with a target counts as seeing something even when no figure is in sight, unless it
    // is flat; its picture is then wiped to clear.
    return land || !p_.sights.empty() || (!eye_.flat && camera_.target);
  }

  // The same number as long as the picture of what was looked at would be the same; 0 where nobody can tell.
  std::uint64_t Stamp() const {
    if (view_) return 0;
    std::uint64_t stamp = 1;
    const auto add = [&stamp](const auto& part) {
      // The raw bytes are hashed, so a type added here should have no padding, whose content may
      // differ between equal values.
      const std::string_view bytes(reinterpret_cast<const char*>(&part), sizeof(part));
      // Setting the lowest bit keeps the stamp odd: it can be neither 0 nor Film's number for an
      // empty picture.
      stamp = ((stamp ^ std::hash<std::string_view>()(bytes)) * 0x9E3779B97F4A7C15) | 1;
    };
    add(eye_.turn);
    add(std::array{eye_.scale, eye_.near, eye_.far});
    for (const Sight& sight : p_.sights) {
      add(sight.figure);
      add(sight.place);
      add(sight.tint);
    }
    for (const Axes& joint : p_.joints) add(joint);
    for (const Particles* particles : Particles::Live()) {
      if (!Flashes(*particles)) continue;
      add(particles->Share());
      add(particles->Node().Transform().Position());
    }
    return stamp;
  }

  void Paint() {
    Ground& ground = p_.ground;
    if (view_ && ground.kept) {
      // The copies are as large as the buffers, since width and height are part of `seen`, so the
      // pixels stay where raster_ points.
      p_.pixels = ground.pixels;
      p_.depths = ground.depths;
    } else {
      p_.depths.assign(p_.pixels.size(), 0);
      // Behind a model that is filmed for a window there is the window.
      raster_.Rows(0, raster_.Height(), raster_.Pack(camera_.target ? Color::Clear : camera_.background));
      if (view_) LandPainter::Draw(eye_, *view_, raster_);
      // Only what is still may be drawn before the ground is saved; anything that moves would be
      // left standing in the kept picture.
      DrawSights(true);
      if (rests_) {
        ground.pixels = p_.pixels;
        ground.depths = p_.depths;
        ground.kept = true;
      }
    }
    DrawSights(false);
    // Flashes come after the solids, because they leave no nearness behind and a later solid would
    // paint over them.
    for (const Particles* particles : Particles::Live()) DrawFlash(*particles);
    if (!view_ && camera_.target) Unmix();
  }

 private:
  float Haze(float distance) const { return view_ ? view_->Haze(distance) : 0; }

  // The rims of what stands before nothing have taken on its black.
  void Unmix() {
    for (std::uint32_t& pixel : p_.pixels) {
      const std::uint32_t alpha = pixel >> 24;
      if (alpha == 0 || alpha == 255) continue;
      // Divides the alpha back out. A red of 200 laid half over nothing leaves alpha 127 and red
      // 100, and 100 * 255 / 127 gives 200 again. The limit catches what rounding pushes above
      // 255.
      const auto full = [&](int shift) { return std::min((pixel >> shift & 255) * 255 / alpha, 255u) << shift; };
      pixel = alpha << 24 | full(16) | full(8) | full(0);
    }
  }

  // What stands in the scene.

  void Gather(bool hasGround) {
    p_.sights.clear();
    p_.joints.clear();
    p_.order.clear();
    p_.bodies.clear();
    if (view_) GatherGrowth(hasGround);
    GatherFigures();
    p_.order.resize(p_.sights.size());
    for (std::uint32_t i = 0; i < p_.order.size(); ++i) p_.order[i] = i;
    // Far to near, so that a translucent sight lies over what is behind it.
    std::ranges::sort(p_.order, std::greater(), [&](std::uint32_t i) { return p_.sights[i].distance; });
  }

  void GatherGrowth(bool hasGround) {
    for (const Landscape::Growth& growth : view_->growth) {
      const Figure* figure = Figure::Find(growth.figure);
      if (!figure) continue;
      const Vector3 at = eye_.world.Point(growth.at);
      if (!eye_.Sees(at, figure->Reach() * growth.size)) continue;
      const Axes place =
          eye_.world * Axes::Of(growth.at, Quaternion::Euler({0, growth.turn, 0}), Vector3::One * growth.size);
      Sight sight{figure, place, at.z};
      sight.tint.a = Cover(at, figure->Reach() * growth.size);
      // A thinned crown does not count as still: it is left out of the kept ground and blended
      // anew over each picture.
      sight.still = sight.tint.a >= 1 && !figure->Moves();
      if (sight.still && hasGround) continue;
      Add(sight, nullptr, 0);
    }
  }

  // How thick a crown before the camera's subject is: the nearer to its middle that one looks through, the thinner.
  float Cover(const Vector3& feet, float height) const {
    constexpr float kTree = 2, kThinnest = 0.3f;
    if (!subject_ || height < kTree) return 1;
    const Vector3 subject = eye_.world.Point(*subject_), way = Normalized(subject);
    // The middle of the crown is taken at 0.6 of the height above the feet.
    const Vector3 crown = feet + eye_.inverse * Vector3::Up * (height * 0.6f);
    if (crown.z >= subject.z) return 1;
    // For a height of 5, a crown whose middle is 1 off the line to the subject gets 1 / 2.5 = 0.4;
    // from 2.5 on it is whole.
    return std::clamp(Length(crown - way * Dot(crown, way)) / (height * 0.5f), kThinnest, 1.0f);
  }

  void GatherFigures() {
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
        // Must come before Add, which puts the sight at exactly this index.
        p_.bodies.emplace(&node, p_.sights.size());
        // The start differs between nodes by sixteenths: number 20 gives 4 / 16 = 0.25.
        Add(sight, animator.Get(), static_cast<float>(node.Id() % 16) / 16);
      } else {
        // Waits until all bodies are gathered, since the one that bears it may come later in the
        // list, and Hold needs that body's joints.
        held_.emplace_back(&node, sight);
      }
    }
    for (auto& [node, sight] : held_) {
      Hold(*node, sight);
      Add(sight, nullptr, 0);
    }
  }

  void Add(Sight sight, const Animator* animator, float since) {
    // Remembers where its joints begin before they are appended; solids and Hold add a joint's own
    // number to this.
    sight.joints = static_cast<std::uint32_t>(p_.joints.size());
    sight.figure->Pose(animator, since, p_.posed);
    for (const Axes& joint : p_.posed) p_.joints.push_back(sight.place * joint);
    p_.sights.push_back(sight);
  }

  // What hangs on a node that goes with a joint of a body moves along with it.
  void Hold(const SceneNode& node, Sight& sight) const {
    for (const SceneNode* bearer = Above(node); bearer; bearer = Above(*bearer)) {
      const auto body = p_.bodies.find(bearer);
      // The nearest body above decides. If there is none in sight, or none of the names on the way
      // is one of its joints, the sight keeps the place of its own node.
      if (body == p_.bodies.end()) continue;
      const Sight& bears = p_.sights[body->second];
      // Climbs from the node itself, so the joint closest to it wins.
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

  void DrawSights(bool still) {
    for (const Sight& sight : p_.sights) {
      if (sight.still != still) continue;
      // Marks go first, so that the solids of the same pass cover them.
      for (const Figure::Mark& mark : sight.figure->Marks()) DrawMark(sight, mark);
    }
    for (const std::uint32_t i : p_.order) {
      if (p_.sights[i].still == still) DrawSolids(p_.sights[i]);
    }
  }

  // Flat on the ground below, whichever way its model leans.
  void DrawMark(const Sight& sight, const Figure::Mark& mark) {
    const Vector3 up = eye_.inverse * Vector3::Up;
    Vector3 feet = sight.place.at;
    if (mark.shape == Raster::Mark::Shadow && view_) {
      // Moves the shadow along the upright to the level of the world's origin: feet 1.5 above it
      // get their shadow 1.5 lower.
      feet -= up * Dot(feet - eye_.world.at, up);  // it stays below who jumps
    }
    const Vector3 right = sight.place.right - up * Dot(sight.place.right, up);
    const Vector3 ahead = Normalized(Cross(right, up)) * Length(sight.place.forward);
    DrawFlat(mark.shape, Scale(mark.color, sight.tint), feet, right * mark.radius, ahead * mark.radius, false);
  }

  void DrawFlat(Raster::Mark shape, const Color& color, const Vector3& middle, const Vector3& right,
                const Vector3& ahead, bool shines) {
    if (eye_.flat || color.a <= 0) return;
    Vector3 up = Cross(ahead, right);
    // Shade takes a w above 0 for ground and the rest for sky, so this sign must be right.
    if (Dot(up, middle) < 0) up = -up;  // so that it points to the ground
    const float below = Dot(up, middle);
    // Seen exactly from the side, or without extent, it has no area, and the divisions below would
    // fail.
    if (std::abs(below) < 1e-6f || Dot(right, right) < 1e-8f || Dot(ahead, ahead) < 1e-8f) return;
    points_ = {middle - right - ahead, middle - right + ahead, middle + right + ahead, middle + right - ahead};
    if (!eye_.Project(points_, flat_)) return;
    // Where the ray through a pixel meets the ground, in parts of `right` and `ahead`: u and v over w.
    const auto along = [&](const Vector3& v) {  // a product with the ray, by the pixel's place
      // The ray through a pixel is ((px - center.x) / scale, -(py - center.y) / scale, 1); y is
      // turned round because rows run downwards.
      const float x = v.x / eye_.scale, y = -v.y / eye_.scale;
      return Raster::Plane{v.z - x * eye_.center.x - y * eye_.center.y, x, y};
    };
    const auto part = [&](const Vector3& axis) {
      // The ray d meets the ground at d * below / Dot(up, d). Taking `middle` away and measuring
      // along `unit` gives u; multiplied by w = Dot(up, d) it is an even function of the pixel's
      // place. `unit` is divided by the squared length so that u is 1 at the end of the axis.
      const Vector3 unit = axis / Dot(axis, axis);
      return along(unit * below - up * Dot(middle, unit));
    };
    // The size of a pixel at the middle, in parts of the radius: at distance 10 with scale 500 and
    // radius 1 it is 0.02. The near limit keeps it above 0.
    const float pixel = std::max(middle.z, eye_.near) / (eye_.scale * Length(right));
    raster_.Draw(shape, flat_, color, {part(right), part(ahead), along(up)}, pixel * 1.3f, shines);
  }

  void DrawSolids(const Sight& sight) {
    constexpr float kLeast = 0.6f;  // pixels
    const float haze = Haze(sight.distance);
    // The smallest size that still fills 0.6 pixels: at distance 60, scale 600 and a place of
    // scale 1 that is 0.06. A flat camera leaves nothing out.
    const float seen = eye_.flat ? 0 : kLeast * sight.distance / (eye_.scale * std::max(Length(sight.place.up), 0.01f));
    for (const Figure::Solid& solid : sight.figure->Solids()) {
      if (solid.size < seen) continue;
      DrawSolid(solid, p_.joints[sight.joints + static_cast<std::size_t>(solid.joint)], sight.tint, haze);
    }
  }

  void DrawSolid(const Figure::Solid& solid, const Axes& place, const Color& tint, float haze) {
    constexpr std::size_t kMostCorners = 12;
    // The points are the corners of the base, then those of the top in the same order, so i +
    // corners lies above i. The arrays have room for 12 of each.
    const std::size_t corners = solid.points.size() / 2;
    std::array<Vector3, 2 * kMostCorners> points;
    std::array<Vector2, 2 * kMostCorners> flat;
    bool whole = true;
    for (std::size_t i = 0; i < solid.points.size(); ++i) {
      points[i] = place.Point(solid.points[i]);
      // Once a point is nearer than the near limit, `flat` is no longer filled, and each face goes
      // through Project instead.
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
    // Taken backwards, so that its normal points away from the top's.
    look(base, points[2], points[1], points[0]);

    const auto paint = [&](std::size_t face, std::span<const std::size_t> at, unsigned joined) {
      const Vector3& normal = normals[face];
      const float length = Length(normal);
      if (length < 1e-9f) return;
      // Runs from 0.44 for a face turned away from the sun to 1.04 for one turned straight to it.
      const float light = 0.74f + 0.3f * Dot(normal, sun_) / length;
      Color color = Scale(solid.color * light, tint);
      color.a = tint.a;
      // Haze is above 0 only when there is land, so view_ is set here.
      if (haze > 0) color = Lerp(color, {view_->haze.r, view_->haze.g, view_->haze.b, color.a}, haze);
      const Raster::Plane plane = eye_.PlaneOf(normal, points[at[0]]);
      if (whole) {
        std::array<Vector2, kMostCorners> shape;
        for (std::size_t i = 0; i < at.size(); ++i) shape[i] = flat[at[i]];
        Fill({shape.data(), at.size()}, color, plane, joined);
      } else {
        points_.clear();
        for (const std::size_t i : at) points_.push_back(points[i]);
        // No edge is passed as joined, since the projected shape need not have the same points in
        // the same order.
        if (eye_.Project(points_, flat_)) Fill(flat_, color, plane, 0);
      }
    };
    for (std::size_t i = 0; i < corners; ++i) {
      if (!(seen >> i & 1)) continue;
      const std::size_t next = i + 1 == corners ? 0 : i + 1, last = i == 0 ? corners - 1 : i - 1;
      const std::array<std::size_t, 4> side{i, next, next + corners, i + corners};
      // The edges of a side in the order of its points: base, next side, top, last side. Each bit
      // must stay with its edge, or seams show or outer edges turn jagged.
      paint(i, side, (seen >> base & 1) | (seen >> next & 1) << 1 | (seen >> top & 1) << 2 | (seen >> last & 1) << 3);
    }
    std::array<std::size_t, kMostCorners> cap;
    for (const std::size_t face : {top, base}) {
      if (!(seen >> face & 1)) continue;
      for (std::size_t i = 0; i < corners; ++i) cap[i] = face == top ? corners + i : i;
      // The bits of the top and the base lie beyond the cap's last edge, where Scan does not look.
      paint(face, {cap.data(), corners}, seen);  // side i begins at the edge from point i
    }
  }

  void Fill(std::span<const Vector2> shape, const Color& color, const Raster::Plane& plane, unsigned joined) {
    // What is translucent must not record nearness, or it would hide what is drawn behind it
    // later.
    color.a < 1 ? raster_.Clear(shape, color, plane) : raster_.Solid(shape, color, plane, joined);
  }

  bool Flashes(const Particles& particles) const {
    const SceneNode& node = particles.Node();
    if (!particles.emits || node.Rect() || !(camera_.cullingMask >> (node.Layer() & 31) & 1)) return false;
    const float share = particles.Share();
    return share >= 0 && share < 1;
  }

  // An effect is a ring that widens and fades, with a few sparks that rise.
  void DrawFlash(const Particles& particles) {
    constexpr int kSparks = 6;
    if (!Flashes(particles)) return;
    const SceneNode& node = particles.Node();
    const float share = particles.Share();
    const Vector3 at = eye_.world.Point(node.Transform().Position()), up = eye_.inverse * Vector3::Up;
    // A size of 2 halfway through gives 2 * 0.65 = 1.3, with the colour's alpha at 0.4 of its own
    // by then.
    const float size = std::clamp(particles.size, 0.2f, 5.0f) * (0.3f + 0.7f * share);
    if (!eye_.Sees(at, size + 2)) return;
    Color color = particles.color;
    color.a *= (1 - share) * 0.8f;
    const Vector3 right = Normalized(eye_.inverse * Vector3::Right);
    DrawFlat(Raster::Mark::Ring, color, at, right * size, Cross(right, up) * size, true);
    for (int i = 0; i < kSparks; ++i) {
      const float angle = static_cast<float>(i) * 2 * kPi / kSparks + static_cast<float>(node.Id());
      const Vector3 out = eye_.inverse * Vector3{std::sin(angle), 0, std::cos(angle)};
      // Neighbours are 60 degrees apart, which turns the sign of sin(angle * 3), so they rise to
      // different heights in turn.
      const Vector3 spark = at + out * (size * 0.7f) + up * (0.3f + 1.5f * share * (1 + 0.3f * std::sin(angle * 3)));
      if (spark.z < eye_.near) continue;
      const Vector2 p = eye_.OnScreen(spark);
      const float r = 0.05f * eye_.scale / spark.z;
      const std::array<Vector2, 4> shape{
          {{p.x - r, p.y}, {p.x, p.y - r * 1.6f}, {p.x + r, p.y}, {p.x, p.y + r * 1.6f}}};
      // The nearness is the same all over the spark, so nearer solids hide it, while the ring
      // above shines through them.
      raster_.Clear(shape, color, {1 / spark.z, 0, 0});
    }
  }

  const Camera& camera_;
  Eye eye_;
  Painting& p_;
  Raster raster_;
  Vector3 sun_;
  const Landscape::View* view_ = nullptr;
  bool rests_ = false;  // the camera, since the last picture
  std::optional<Vector3> subject_;
  std::vector<Vector3> points_;
  std::vector<Vector2> flat_;
  std::vector<std::pair<const SceneNode*, Sight>> held_;
};

}  // namespace

static bool DrawScene(const Camera& camera, int width, int height, Painting& painting) {
  // Before SceneWork is made, since its raster keeps the address of the pixels.
  painting.pixels.resize(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  SceneWork work(camera, width, height, painting);
  if (!work.Look()) return false;
  work.Paint();
  for (const ImageEffect* effect : ImageEffect::Live()) {
    // Changes the finished picture in place. The ground was saved earlier, so an effect is not
    // applied to it twice.
    if (effect->Node().IsBelow(camera.Node())) effect->Apply(painting.pixels, static_cast<std::size_t>(width));
  }
  return true;
}

static Painting& ScenePainting() {
  static Painting painting;
  return painting;
}

const std::uint32_t* SceneView::Draw(const Camera& camera, int width, int height) {
  Painting& painting = ScenePainting();
  // The pixels still hold an earlier picture when nothing was seen, so they are made opaque black.
  if (!DrawScene(camera, width, height, painting)) std::ranges::fill(painting.pixels, 0xff000000);
  return painting.pixels.data();
}

const std::uint32_t* SceneView::Film(const Camera& camera, int width, int height, std::uint64_t& seen) {
  // One buffer for all callers: the pixels returned last only until the next call.
  static Painting painting;
  painting.pixels.resize(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  SceneWork work(camera, width, height, painting);
  constexpr std::uint64_t kNothing = 2;  // a stamp is odd
  const bool any = work.Look();
  const std::uint64_t now = any ? work.Stamp() : kNothing;
  // Null tells the caller that its last picture still holds. A stamp of 0 never matches, so a
  // scene with land is painted each time.
  if (now != 0 && now == seen) return nullptr;
  seen = now;
  if (any) {
    work.Paint();
  } else {
    std::ranges::fill(painting.pixels, 0);
  }
  return painting.pixels.data();
}

void SceneView::Paint(const Camera& camera) {
  if (camera.orthographic && !camera.target) return;
  Painter& painter = Painter::Current();
  if (painter.CoverAgain()) return;
  const Vector2 size = painter.Size();
  Painting& painting = ScenePainting();
  // With nothing to see the painter is left as it is, rather than covered with an old picture.
  if (DrawScene(camera, static_cast<int>(size.x), static_cast<int>(size.y), painting)) {
    painter.Cover(painting.pixels.data());
  }
}

}  // namespace engine
