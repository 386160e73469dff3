#include "engine/draw/CanvasPainter.h"

#include "engine/assets/Font.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Output.h"
#include "engine/core/Utf8.h"
#include "engine/device/Screen.h"
#include "engine/draw/Films.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Look.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Plates.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/GlyphMark.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"

namespace engine {
namespace {

// Where a node's own space lies on the picture.
struct OnPicture {
  Vector2 origin, right, up;  // pixels: its zero, and a unit along each axis

  Vector2 At(Vector2 local) const { return origin + right * local.x + up * local.y; }
  bool Upright() const { return std::abs(right.y) < 0.001f && std::abs(up.x) < 0.001f; }
  Rect Around(const Rect& area) const {
    const Vector2 a = At(area.Min()), b = At(area.Max());
    const Vector2 c = At({area.Min().x, area.Max().y}), d = At({area.Max().x, area.Min().y});
    const Vector2 low = Least(Least(a, b), Least(c, d)), high = Most(Most(a, b), Most(c, d));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
  }
  // What can only be drawn upright, while it turns.
  bool Slants() const { return std::abs(right.x) > 0.001f && !Upright(); }
  Rect Righted(const Rect& area) const {
    const Vector2 size{area.width * Length(right), area.height * Length(up)}, low = At(area.Center()) - size / 2;
    return {low.x, low.y, size.x, size.y};
  }
};

struct Seen {
  Graphic* graphic;
  int order;
  float alpha;
  std::optional<Rect> clip;
  int state;  // of the control that it belongs to
};

struct GlyphQuad {
  Sheets::Spot spot;
  Vector2 at;  // pixels from the node's zero, whole ones
  Color color;
  Rect halo;  // on the same picture; none: the character itself paints it
};

// What lies around the characters of a graphic.
struct Rim {
  Color color = Color::Clear;
  Vector2 by;    // pixels
  int kept = 0;  // pixels, when characters are kept with it
};

// What becomes of a graphic's mesh: kept beside it until either changes.
struct Painted {
  int state = 0;
  float settles = 0;  // when it is dressed once more: what lies around it may still be loading
  Vector2 scale;      // pixels for a unit
  unsigned age = 0;
  bool whole = false;  // not fading
  bool late = false;   // some characters are still to be drawn
  Look look;
  std::vector<GlyphQuad> glyphs;
};

class CanvasWork {
 public:
  explicit CanvasWork(const Camera* camera) : camera_(camera), painter_(Painter::Current()) {}

  void Add(const Canvas& canvas) { Collect(canvas.Node(), canvas.Order(), 1, {}, nullptr, 0); }
  void Draw() {
    std::ranges::stable_sort(seen_, {}, &Seen::order);
    std::optional<Rect> clip;
    for (const Seen& each : seen_) {
      if (each.clip.has_value() != clip.has_value() || (clip && !Same(*clip, *each.clip))) {
        clip = each.clip;
        painter_.Clip(clip);
      }
      Guard("drawing", [&] { DrawGraphic(each); });  // one that fails hides no other
    }
    painter_.Clip({});
    DrawCaret();
  }

 private:
  Vector2 ToPicture(Vector3 world) const {
    if (!camera_)
      return {world.x * painter_.Size().x / Screen::Size().x, world.y * painter_.Size().y / Screen::Size().y};
    const Vector3 at = camera_->WorldToViewport(world);
    return Scale(Vector2(at), painter_.Size());
  }

  OnPicture PlaceOf(const SceneNode& node) const {
    const Transform& place = node.Transform();
    const Vector3 at = place.Position(), scale = place.WorldScale();
    const Vector2 origin = ToPicture(at);
    return {origin, ToPicture(at + place.Right() * scale.x) - origin, ToPicture(at + place.Up() * scale.y) - origin};
  }

  static void Cut(std::optional<Rect>& clip, const Rect& by) {
    const Rect all = clip.value_or(by);
    const Vector2 low = Most(all.Min(), by.Min()), high = Most(low, Least(all.Max(), by.Max()));
    clip = Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  }

  // Widgets that nobody gave a layer are on that of the canvas.
  bool Shows(const SceneNode& node) const {
    static const int kCanvasLayer = LayerNumber("UI");
    const int layer = node.Layer() == 0 ? kCanvasLayer : node.Layer();
    return !camera_ || camera_->cullingMask >> (layer & 31) & 1;
  }

  // What a control tells by the looks of its parts, whose meshes stay as they are.
  static int StateOf(const Control& control, bool grey) {
    const auto* toggle = dynamic_cast<const Toggle*>(&control);
    const auto* slider = dynamic_cast<const Slider*>(&control);
    const float value = toggle ? static_cast<float>(toggle->IsOn()) : slider ? slider->Normalized() : 0;
    return static_cast<int>(value * 1000) * 4 + control.interactable * 2 + grey;
  }

  void Collect(SceneNode& node, int order, float alpha, std::optional<Rect> clip, const SceneNode* viewport,
               int state) {
    if (const auto canvas = node.Get<Canvas>()) {
      if (!Shows(node)) return;
      if (canvas->sortingOrder != 0) order = canvas->sortingOrder;
    }
    if (const auto group = node.Get<FadeGroup>(); group && group->IsEnabled()) {
      alpha = (group->ignoreParents ? 1 : alpha) * group->alpha;
    }
    if (alpha <= 0) return;
    const auto graphic = node.Get<Graphic>();
    if (const auto control = node.Get<Control>()) state = StateOf(*control, graphic && IsGrey(*graphic));
    const bool drawn = graphic && graphic->IsLive() && Shows(node);
    const auto mask = node.Get<Mask>();
    const bool masks = mask && mask->IsLive();
    if (drawn && !(masks && !mask->showsGraphic)) seen_.push_back({graphic.Get(), order, alpha, clip, state});
    const auto view = node.Get<ScrollView>();
    if (view && view->viewport) viewport = view->viewport.Get();
    if (node.Rect() && (masks || &node == viewport || (view && !view->viewport))) {
      Cut(clip, PlaceOf(node).Around(node.Rect()->Area()));
      if (clip->width <= 0 || clip->height <= 0) return;
    }
    for (int i = 0; i < node.ChildCount(); ++i) {
      const auto child = node.Child(i);
      if (child->Active()) Collect(*child, order, alpha, clip, viewport, state);
    }
  }

  void DrawGraphic(const Seen& seen) {
    Graphic& graphic = *seen.graphic;
    const Color& own = graphic.GetColor();
    if (own.a <= 0) return;
    const float alpha = graphic.ShownAlpha() / own.a;  // the mesh has the colour's own
    const OnPicture place = PlaceOf(graphic.Node());
    const auto& material = graphic.GetMaterial();
    if (material && material->shader && material->shader->name == "UI/GuideHole") {
      return DrawHole(*material, place, {own.r, own.g, own.b, own.a * alpha});
    }
    const Rect around = place.Around(graphic.Box().Area());
    const Rect screen{0, 0, painter_.Size().x, painter_.Size().y};
    if (alpha <= 0 || !(seen.clip ? *seen.clip : screen).Overlaps(around)) return;
    if (DrawFilm(graphic, place, around, alpha)) return;
    const Picture* picture = PictureOf(graphic);
    const Painted& painted = PaintedOf(graphic, place, seen.state, own.a >= 1 && alpha >= 1);
    if (picture || IsDrawing(graphic) || IsTurnedArea(place, painted.look)) {
      DrawMesh(graphic.Mesh(), place, picture, alpha);
    } else {
      const bool slants = place.Slants();
      const float unit = Length(place.up);
      const Rect area = slants ? place.Righted(graphic.Box().Area()) : around;
      for (const Plate& plate : painted.look.plates) Plates::Draw(plate, area, unit, own, alpha);
    }
    if (material && material->shader && material->shader->name == "UI/OutLine") {
      DrawOutLine(around, std::abs(place.up.y), alpha * std::clamp(material->Float("_OutLineAlpha"), 0.0f, 1.0f));
    }
    const bool turned = IsTurned(place) && IsArrow(graphic, painted.look);
    for (const GlyphQuad& glyph : painted.glyphs) {
      if (turned) {
        PasteTurned(glyph, place, alpha);
        continue;
      }
      const Vector2 at{std::round(place.origin.x) + glyph.at.x, std::round(place.origin.y) + glyph.at.y};
      painter_.Paste(*glyph.spot.picture, glyph.spot.area, {at.x, at.y, glyph.spot.area.width, glyph.spot.area.height},
                     {glyph.color.r, glyph.color.g, glyph.color.b, glyph.color.a * alpha});
    }
  }

  // Shapes of its own rather than a rectangle, such as a curve.
  static bool IsDrawing(Graphic& graphic) {
    return graphic.Mesh().vertices.size() != 4 && !dynamic_cast<const Image*>(&graphic) &&
           !dynamic_cast<const Text*>(&graphic);
  }

  // A plain area that stands at a slant, such as the line between two places. All else keeps upright.
  static bool IsTurnedArea(const OnPicture& place, const Look& look) {
    return !place.Upright() && look.plates.size() == 1 && look.plates[0].edgeWidth <= 0 && look.plates[0].radius <= 0;
  }

  static bool IsTurned(const OnPicture& place) { return !place.Upright() || place.right.x < 0 || place.up.y < 0; }

  // A character that points somewhere turns with its node. All others can only be read upright.
  static bool IsArrow(const Graphic& graphic, const Look& look) {
    constexpr std::array<std::string_view, 9> kArrows{"⮝", "▲", "▼", "❮", "❯", "←", "→", "↑", "↓"};
    const auto* text = dynamic_cast<const Text*>(&graphic);
    return std::ranges::count(kArrows, text ? text->GetText() : look.glyph) > 0;
  }

  void PasteTurned(const GlyphQuad& glyph, const OnPicture& place, float alpha) {
    const Rect& shape = glyph.spot.area;
    const Vector2 sheet{static_cast<float>(glyph.spot.picture->Width()),
                        static_cast<float>(glyph.spot.picture->Height())};
    const Vector2 right = Normalized(place.right), up = Normalized(place.up);
    const Color& ink = glyph.color;
    corners_.clear();
    // By way of its middle: as two triangles, one that is turned by 90 degrees would be taken for an upright rectangle.
    for (const Vector2 corner : {Vector2{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0.5f, 0.5f}}) {
      const Vector2 at = glyph.at + Scale(shape.Size(), corner);
      const Vector2 uv{(shape.x + shape.width * corner.x) / sheet.x,
                       1 - (shape.y + shape.height * (1 - corner.y)) / sheet.y};
      corners_.push_back({place.origin + right * at.x + up * at.y, {ink.r, ink.g, ink.b, ink.a * alpha}, uv});
    }
    painter_.Triangles(corners_, std::array{0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4}, glyph.spot.picture);
  }

  const Picture* PictureOf(const Graphic& graphic) const {
    Ref<Texture> texture;
    if (const auto* image = dynamic_cast<const Image*>(&graphic)) {
      texture = image->ShownSprite() ? image->ShownSprite()->Source() : nullptr;
    } else if (const auto* plain = dynamic_cast<const TextureImage*>(&graphic)) {
      texture = plain->GetTexture();
    }
    return texture ? painter_.PictureOf(*texture, IsGrey(graphic)) : nullptr;
  }

  // What a camera draws into a texture is drawn when somebody sees it. A texture without a camera keeps its picture.
  bool DrawFilm(Graphic& graphic, const OnPicture& place, const Rect& around, float alpha) {
    const auto* shown = dynamic_cast<const TextureImage*>(&graphic);
    const auto* texture = shown ? dynamic_cast<const RenderTexture*>(shown->GetTexture().Get()) : nullptr;
    if (!texture) return false;
    const Rect& uv = shown->Uv();
    const float wide = std::min(around.width / std::max(std::abs(uv.width), 0.01f), painter_.Size().x);
    const Films::Film* film = Films::Find(*texture, static_cast<int>(std::lround(wide)), IsGrey(graphic));
    if (!film) return false;
    if (!film->picture) return true;
    const Vector2 size{static_cast<float>(film->picture->Width()), static_cast<float>(film->picture->Height())};
    if (IsTurned(place) || uv.width <= 0 || uv.height <= 0) {
      DrawMesh(graphic.Mesh(), place, film->picture.get(), alpha);
      return true;
    }
    // Only what isn't clear, and mostly pixel by pixel.
    std::optional<Rect> part = film->part;
    const Rect seen{std::round(uv.x * size.x), std::round((1 - uv.y - uv.height) * size.y),
                    std::round(uv.width * size.x), std::round(uv.height * size.y)};
    Cut(part, seen);
    if (part->width < 1 || part->height < 1) return true;
    const auto by = [](float on, float of) { return std::abs(on - of) < 1 ? 1 : on / of; };
    const Vector2 scale{by(around.width, seen.width), by(around.height, seen.height)};
    const Color& own = graphic.GetColor();
    painter_.Paste(*film->picture, *part,
                   {std::round(around.x) + (part->x - seen.x) * scale.x,
                    std::round(around.y) + (seen.y + seen.height - part->y - part->height) * scale.y,
                    part->width * scale.x, part->height * scale.y},
                   {own.r, own.g, own.b, own.a * alpha});
    return true;
  }

  // A blinking line where the player types, a veil over what the next key replaces, or a line below what an input
  // method still holds back.
  void DrawCaret() {
    const auto selected = EventSystem::Selected();
    const auto field = selected ? selected->Get<TextInput>() : nullptr;
    if (!field || !field->HasFocus() || !field->label) return;
    const int composed = field->Composed();
    const bool marked = field->IsMarked();
    if (!marked && composed == 0 && std::fmod(Clock::RealTime(), 1.0f) > 0.5f) return;
    Text& label = *field->label;
    if (std::ranges::find(seen_, &label, &Seen::graphic) == seen_.end()) return;
    const Vector2 top = field->CaretTop(field->Caret() + composed);
    const Vector2 from = marked ? field->CaretTop(0) : field->CaretTop(field->Caret());
    const OnPicture on = PlaceOf(label.Node());
    const Vector2 low = on.At({std::min(from.x, top.x), top.y - static_cast<float>(label.FontSize())});
    const Vector2 high = on.At({top.x, from.y});
    Color color = Dresser::ink ? Dresser::ink(label, label.GetColor()) : label.GetColor();
    if (marked) color.a *= 0.25f;
    constexpr float kLine = 2;
    const float height = composed > 0 ? kLine : high.y - low.y;
    painter_.Fill({low.x, low.y, std::max(high.x - low.x, kLine), height}, color);
  }

  void DrawMesh(const UiMesh& mesh, const OnPicture& place, const Picture* picture, float alpha) {
    corners_.clear();
    for (const UiVertex& corner : mesh.vertices) {
      const Color& color = corner.color;
      corners_.push_back({place.At(corner.position), {color.r, color.g, color.b, color.a * alpha}, corner.uv});
    }
    painter_.Triangles(corners_, mesh.indices, picture);
  }

  // A golden edge around a picture, which its owner lets pulse.
  static void DrawOutLine(const Rect& around, float unit, float alpha) {
    constexpr Color kGold{0.73f, 0.55f, 0.24f, 1};
    Plates::Draw({.edge = kGold, .edgeWidth = 3, .radius = 4}, around, unit, Color::White, alpha);
  }

  // Veils the screen but for a round hole with a soft edge, through which a guide shows what to press.
  void DrawHole(const Material& material, const OnPicture& place, const Color& color) {
    constexpr int kSides = 48, kRings = 3;
    constexpr float kSoft = 16, kBeyondScreen = 4000;
    const Vector2 middle(material.Vector("_Center"));
    const float edge = std::round(material.Float("_Silder"));  // it comes to rest ever more slowly
    const float radii[kRings]{edge, edge + kSoft, edge + kBeyondScreen};
    corners_.clear();
    std::vector<int> indices;
    for (int side = 0; side < kSides; ++side) {
      const float angle = 2 * kPi * static_cast<float>(side) / kSides;
      const int first = side * kRings, next = (side + 1) % kSides * kRings;
      for (int ring = 0; ring < kRings; ++ring) {
        const Vector2 at = middle + Vector2{std::cos(angle), std::sin(angle)} * radii[ring];
        corners_.push_back({place.At(at), {color.r, color.g, color.b, ring == 0 ? 0 : color.a}, {}});
        if (ring + 1 == kRings) continue;
        for (const int corner : {first, first + 1, next + 1, first, next + 1, next}) indices.push_back(corner + ring);
      }
    }
    painter_.Triangles(corners_, indices);
  }

  static const Painted& PaintedOf(Graphic& graphic, const OnPicture& place, int state, bool whole) {
    constexpr float kLoading = 0.5f;
    const UiMesh& mesh = graphic.Mesh();
    auto painted = std::static_pointer_cast<Painted>(graphic.painted);
    const bool settled = painted && Clock::RealTime() > painted->settles;
    if (painted && (painted->state != state || settled)) painted.reset();
    const Vector2 scale{Length(place.right), Length(place.up)};
    const bool same = painted && painted->scale == scale && painted->whole == whole;
    if (same && painted->age == Sheets::Age() && !painted->late) return *painted;
    const auto* text = dynamic_cast<const Text*>(&graphic);
    if (!painted) {
      painted = std::make_shared<Painted>();
      graphic.painted = painted;
      painted->state = state;
      painted->settles = settled ? std::numeric_limits<float>::infinity() : Clock::RealTime() + kLoading;
      painted->look = LookOf(graphic, text);
    }
    const bool shown = painted->scale == scale && !painted->late && Sheets::Hold(painted->age);
    const auto before = std::exchange(painted->glyphs, {});
    const unsigned age = std::exchange(painted->age, Sheets::Age());
    painted->scale = scale;
    painted->late = false;
    const bool wasWhole = std::exchange(painted->whole, whole);
    const Rim rim = RimOf(*painted, graphic);
    if (text) SetText(*painted, graphic, mesh, rim);
    if (!painted->look.glyph.empty()) SetSign(*painted, graphic, rim);
    if (rim.color.a > 0) AddRim(*painted, rim);
    if (shown && painted->late) {  // while the sheets start anew the old ones can still be seen
      painted->glyphs = before;
      painted->age = age;
      painted->whole = wasWhole;
      painted->late = false;
      return *painted;
    }
    if (IsGrey(graphic)) {
      for (GlyphQuad& glyph : painted->glyphs) glyph.color = Grey(glyph.color);
    }
    return *painted;
  }

  static Look LookOf(const Graphic& graphic, bool text) {
    Look look;
    if (Dresser::dress) {
      look = Dresser::dress(graphic);
    } else if (!text) {
      look.plates = {{.fill = {1, 1, 1, 0.2f}, .edge = {1, 1, 1, 0.6f}, .edgeWidth = 1}};
    }
    if (!IsGrey(graphic)) return look;
    for (Plate& plate : look.plates) {
      plate.fill = Grey(plate.fill);
      plate.edge = Grey(plate.edge);
    }
    return look;
  }

  static bool IsGrey(const Graphic& graphic) {
    const auto& material = graphic.GetMaterial();
    return material && material->shader && material->shader->name.ends_with("Gray");
  }

  // A trace of the colour stays, or pale paper would look blue.
  static Color Grey(const Color& color) {
    constexpr float kTrace = 0.4f;
    const float light = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
    const auto fade = [=](float part) { return light + kTrace * (part - light); };
    return {fade(color.r), fade(color.g), fade(color.b), color.a};
  }

  static int ToPixels(float size, const Painted& painted) {
    return std::clamp(static_cast<int>(std::lround(size * painted.scale.y)), 1, 400);
  }

  static Rim RimOf(const Painted& painted, const Graphic& graphic) {
    const auto outline = graphic.Node().Get<Outline>();
    const bool lined = outline && outline->IsLive();
    const Color color = lined ? outline->color : painted.look.halo;
    const Vector2 distance = lined ? outline->distance : Vector2{1, 1};
    const Vector2 by{std::max(std::round(std::abs(distance.x) * painted.scale.x), 1.0f),
                     std::max(std::round(std::abs(distance.y) * painted.scale.y), 1.0f)};
    const bool kept = painted.whole && color == Dresser::halo && color.a > 0 && by.x == by.y && !IsGrey(graphic);
    return {color, by, kept ? static_cast<int>(by.x) : 0};
  }

  static Glyphs::Style StyleOf(int size, bool bold, const Color& ink, const Rim& rim) {
    if (rim.kept == 0 || ink.a < 1) return {size, bold};
    return {size, bold, rim.kept, ink == Dresser::pale};
  }

  static void SetText(Painted& painted, const Graphic& graphic, const UiMesh& mesh, const Rim& rim) {
    std::optional<Color> last;  // most characters share a colour
    Color ink;
    for (std::size_t i = 0; i + 5 < mesh.indices.size(); i += 6) {
      std::array<const UiVertex*, 6> corners;
      for (std::size_t n = 0; n < corners.size(); ++n) {
        corners[n] = &mesh.vertices.at(static_cast<std::size_t>(mesh.indices[i + n]));
      }
      const GlyphMark mark = GlyphMark::Of(corners[0]->uv);
      if (mark.character <= ' ') continue;
      Vector2 low = corners[0]->position;
      Color asked;
      float from = 1, to = 0;  // the part of the cell's height
      for (const UiVertex* corner : corners) {
        low = Least(low, Vector2(corner->position));
        asked = asked + corner->color / static_cast<float>(corners.size());
        from = std::min(from, GlyphMark::Place(corner->uv).y);
        to = std::max(to, GlyphMark::Place(corner->uv).y);
      }
      asked.a = corners[0]->color.a;
      if (!last || !(*last == asked)) {
        last = asked;
        ink = Dresser::ink ? Dresser::ink(graphic, asked) : asked;
      }
      const int size = ToPixels(mark.size, painted);
      const bool cut = to - from < 1;
      const auto style = StyleOf(size, mark.bold, ink, cut ? Rim() : rim);
      const auto& glyph = Glyphs::Find(mark.character, style);
      painted.late |= glyph.spot.Late();
      if (!glyph.spot.picture) continue;
      GlyphQuad quad{glyph.spot,
                     {std::round(low.x * painted.scale.x) + static_cast<float>(glyph.left),
                      std::round(low.y * painted.scale.y) + static_cast<float>(glyph.bottom)},
                     style.pale ? Color::White : ink,
                     glyph.halo};
      if (cut && !CutGlyph(quad, glyph.bottom, static_cast<float>(size), from, to)) continue;
      painted.glyphs.push_back(quad);
    }
  }

  // Some blends draw a character in two halves. The quad lies as if its part of the cell were all of it.
  static bool CutGlyph(GlyphQuad& quad, int bottom, float size, float from, float to) {
    const float begin = static_cast<float>(bottom), end = begin + quad.spot.area.height;
    const float low = std::max(begin, std::round(from * size)), high = std::min(end, std::round(to * size));
    if (low >= high) return false;
    quad.spot.area.y += end - high;
    quad.spot.area.height = high - low;
    quad.at.y += low - begin - std::round(from * size);
    return true;
  }

  static void AddRim(Painted& painted, const Rim& rim) {
    std::vector<GlyphQuad> all;
    for (const GlyphQuad& glyph : painted.glyphs) {
      GlyphQuad around = glyph;
      if (glyph.halo.width > 0) {
        around.spot.area = glyph.halo;
        around.at -= rim.by;
        around.color = Color::White;
        all.push_back(around);
        continue;
      }
      around.color = rim.color;
      around.color.a *= glyph.color.a;  // it fades with its character
      for (const Vector2 way : {Vector2{-1, -1}, {-1, 1}, {1, -1}, {1, 1}}) {
        around.at = glyph.at + Scale(rim.by, way);
        all.push_back(around);
      }
    }
    all.insert(all.end(), painted.glyphs.begin(), painted.glyphs.end());
    painted.glyphs = std::move(all);
  }

  // The characters of a look, side by side around its middle: one alone by its shape, words as in a text.
  static void SetSign(Painted& painted, const Graphic& graphic, const Rim& rim) {
    constexpr float kFits = 0.7f;  // of the room
    const Look& look = painted.look;
    const Rect area = graphic.Box().Area();
    const auto count = static_cast<float>(CountCharacters(look.glyph));
    const float fits = std::min(area.height, area.width / count) * kFits;
    const int size = ToPixels(look.glyphSize > 0 ? look.glyphSize : fits, painted);
    const Color ink = Scale(look.ink, graphic.GetColor());
    const auto style = StyleOf(size, false, ink, rim);
    struct Step {
      Glyphs::Glyph glyph;
      float before, width;
    };
    std::vector<Step> steps;
    float width = 0;
    for (std::size_t at = 0; at < look.glyph.size();) {
      const char32_t character = NextCharacter(look.glyph, at);
      const Glyphs::Glyph& glyph = Glyphs::Find(character, style);
      const bool word = count > 1;
      steps.push_back({glyph, word ? static_cast<float>(glyph.left) : 0,
                       word ? std::round(Font::Advance(character, static_cast<float>(size))) : glyph.spot.area.width});
      width += steps.back().width;
    }
    const Vector2 middle = Scale(area.Min() + Scale(area.Size(), look.glyphAt), painted.scale);
    float left = std::round(middle.x - width / 2);
    for (const auto& [glyph, before, step] : steps) {
      painted.late |= glyph.spot.Late();
      if (glyph.spot.picture) {
        const float bottom = std::round(middle.y - glyph.spot.area.height / 2);
        painted.glyphs.push_back({glyph.spot, {left + before, bottom}, style.pale ? Color::White : ink, glyph.halo});
      }
      left += step;
    }
  }

  const Camera* camera_;
  Painter& painter_;
  std::vector<Seen> seen_;
  std::vector<Painter::Vertex> corners_;
};

}  // namespace

void CanvasPainter::Draw(const Camera* camera) {
  CanvasWork work(camera);
  for (const Canvas* canvas : Layout::Canvases()) {
    if (canvas->Root().Get() == canvas && canvas->Camera().Get() == camera) work.Add(*canvas);
  }
  work.Draw();
}

}  // namespace engine
