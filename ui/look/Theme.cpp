#include "ui/look/Theme.h"

#include "engine/Engine.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Lacks.h"
#include "engine/core/Utf8.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"
#include "ui/BaseUIView.h"
#include "ui/effects/Glimmer.h"
#include "ui/images/CircleImage.h"
#include "ui/lists/InfinityGrid.h"
#include "ui/look/Icons.h"
#include "ui/look/Looks.h"
#include "ui/look/Palette.h"
#include "ui/look/Skin.h"
#include "ui/look/Surface.h"
#include "ui/look/WindowFrame.h"

namespace G {

namespace theme {

using Shape = Skin::Shape;

constexpr float kRound = 1000;  // as round as the part is high

static const Skin& Plate(std::string_view name) {
  static const Skin none;
  const Skin* skin = Skin::Named(name);
  return skin ? *skin : none;
}

static Manner MannerOf(const SceneNode& part) {
  Manner manner = Manner::Scene;  // of what belongs to no window
  for (const SceneNode* node = &part; node; node = node->Parent().Get()) {
    if (!node->Get<BaseUIView>()) continue;
    const auto looks = node->Get<Looks>();
    manner = looks ? looks->manner : Manner::Paper;
  }
  return manner;
}

// Some windows only grey a button that can't be used, and tell why when it is pressed.
static bool IsOff(const SceneNode& part) {
  if (const auto control = part.Get<Control>(); control && !control->interactable) return true;
  const auto graphic = part.Get<Graphic>();
  const auto material = graphic ? graphic->GetMaterial() : nullptr;
  return material && material->shader && material->shader->name.ends_with("Gray");
}

static const Skin& ForState(const SceneNode& part, const Skin& skin) {
  return skin.off && IsOff(part) ? *skin.off : skin;
}

static bool IsTurnedOn(const SceneNode& part) {
  const auto toggle = part.Get<Toggle>();
  return toggle && toggle->IsOn();
}

static bool Is(const SceneNode& part, Shape shape) {
  const Skin* skin = Looks::Of(part);
  return skin && skin->shape == shape;
}

// An empty list has no plate, as a sentence may stand in its place.
static bool HoldsRows(const SceneNode& list) {
  if (const auto loop = list.Get<engine::LoopList>()) return loop->Count() > 0;
  const auto grid = list.Below<InfinityGrid>(true);
  if (!grid) return true;
  const Vector2 rows = grid->Node().Rect()->Size();
  return grid->HasInited() && rows.x * rows.y > 0;
}

// What a part is drawn as in its present state; null for one that shows nothing by itself.
static const Skin* SkinOf(const SceneNode& part, Manner manner) {
  const Skin* skin = Looks::Of(part);
  if (!skin || (skin->shape == Shape::List && !HoldsRows(part))) return nullptr;
  // Only its words show, such as what has been taken.
  const auto image = part.Get<Image>();
  if (skin->shape == Shape::Button && image && !image->IsEnabled()) return nullptr;
  if (skin->on && IsTurnedOn(part)) return skin->on;
  if (skin->dark && manner != Manner::Paper) return skin->dark;
  if (skin->scene && manner == Manner::Scene) return skin->scene;
  return &ForState(part, *skin);
}

// The same, where texts stand on it.
static const Skin* PlateOnPart(const SceneNode& part, Manner manner) {
  const Skin* skin = Is(part, Shape::Box) || part.Get<Slider>() ? nullptr : SkinOf(part, manner);
  return skin && skin->IsPlate() ? skin : nullptr;
}

static std::string_view SpriteOf(const SceneNode& part) {
  const auto image = part.Get<Image>();
  const Sprite* sprite = image ? image->ShownSprite().Get() : nullptr;
  return sprite ? std::string_view(sprite->name) : std::string_view();
}

// The plate that a picture stands for.
static const Skin* PlateOnPicture(const SceneNode& part) {
  const Skin* skin = part.Active() ? Skin::OfSprite(SpriteOf(part)) : nullptr;
  return skin && skin->IsPlate() && part.Get<Image>()->IsEnabled() ? &ForState(part, *skin) : nullptr;
}

// That of a picture which covers the point, by itself or within its group.
static const Skin* PlateAt(const SceneNode& part, Vector2 point) {
  const Skin* skin = PlateOnPicture(part);
  if (!skin && part.Active() && part.Get<Toggle>()) skin = PlateOnPart(part, MannerOf(part));
  if (skin) return part.Rect()->Contains(point) ? skin : nullptr;
  if (!part.Active() || part.Get<Graphic>()) return nullptr;
  for (int i = part.ChildCount(); --i >= 0;) {
    const auto child = part.Child(i);
    skin = PlateOnPicture(*child);
    if (skin && child->Rect()->Contains(point)) return skin;
  }
  return nullptr;
}

// What a text or a sign lies on: a picture behind it, or a part around it.
static const Skin& GroundOf(const SceneNode& part) {
  const Manner manner = MannerOf(part);
  const Vector2 middle = part.Transform().ToWorld(part.Rect()->Area().Center());
  for (const SceneNode* node = &part; node; node = node->Parent().Get()) {
    if (node != &part && Is(*node, Shape::Entry)) return Plate("Scene");
    const engine::UiRect* box = node == &part ? nullptr : node->Rect();
    const bool beside = box && !box->Contains(middle);  // such as a name below its icon
    if (const Skin* skin = node == &part || beside ? nullptr : PlateOnPicture(*node)) return *skin;
    if (const Skin* skin = beside ? nullptr : PlateOnPart(*node, manner)) return *skin;
    // That of the window, or of a smaller one within it.
    if (const auto panel = node->Find(WindowFrame::kPanel)) {
      const bool onTitle = panel->Transform().ToLocal(middle).y > panel->Rect()->Area().Max().y - WindowFrame::kTitle;
      if (onTitle) return Plate("TitleBar");
      break;
    }
    if (node->Get<BaseUIView>()) break;
    const auto above = node->Parent();
    for (int i = above ? node->Index() : 0; --i >= 0;) {
      if (const Skin* skin = PlateAt(*above->Child(i), middle)) return *skin;
    }
  }
  return Plate(manner == Manner::Paper ? "Panel" : manner == Manner::Scene ? "Scene" : "Night");
}

static engine::Plate PlateOf(const Skin& skin) {
  return {.fill = skin.fill, .edge = skin.edge, .edgeWidth = skin.width, .radius = skin.radius};
}

static engine::Look LookOf(const Skin& skin) {
  engine::Look look{.glyph = skin.sign, .ink = skin.ink, .glyphSize = skin.size};
  if (skin.IsPlate()) look.plates.push_back(PlateOf(skin));
  if (skin.corner) look.glyphAt = {0.2f, 0.8f};
  return look;
}

// The frame of a thing, in the colour of its quality.
static Skin ThemeFrame(int quality) {
  Skin frame = Plate("Cell");
  frame.edge = palette::Quality(quality);
  return frame;
}

// Whether an earlier part of the same cell shows one.
static bool IsBehind(const SceneNode& part, const auto& shown) {
  const auto above = part.Parent();
  if (!above) return false;
  for (int i = 0, end = part.Index(); i < end; ++i) {
    if (shown(*above->Child(i))) return true;
  }
  return shown(*above);
}

// Such as the cell of a book, whose frame is an effect.
static bool IsBareCell(const SceneNode& part) {
  const auto frame = part.Get<Image>();
  return Is(part, Shape::Cell) && frame && !frame->IsEnabled();
}

// Over the scene every button is a round sign.
static bool ShowsFrame(const SceneNode& part) {
  constexpr float kReadable = 4;
  const Skin* plate = PlateOnPicture(part);
  return (Is(part, Shape::Cell) && !IsBareCell(part)) ||
         (plate && palette::Contrast(plate->fill, palette::kCream) > kReadable) ||
         (part.Get<Button>() && MannerOf(part) == Manner::Scene);
}

static bool ShowsPicture(const SceneNode& part) {
  return part.Active() && !SpriteOf(part).empty() && !PlateOnPicture(part);
}

static bool HoldsPicture(const SceneNode& part) {
  const auto children = part.Children();
  return std::ranges::any_of(children, [](const auto& child) { return ShowsPicture(*child); });
}

// Of characters set as a text: those of the Chinese script are as wide as high, all others half as wide.
static float WidthOf(std::string_view text) {
  constexpr char32_t kFirstWide = 0x2E80;
  float width = 0;
  for (std::size_t at = 0; at < text.size();) width += engine::NextCharacter(text, at) < kFirstWide ? 0.5f : 1;
  return std::max(width, 0.5f);
}

static float SizeThatFits(std::string_view text, Vector2 room) {
  return std::min(room.y, room.x / WidthOf(text)) * 0.9f;
}

constexpr float kCaption = 15;  // the height of an entry's name

// Below the name of an entry, whatever passes behind it.
static engine::Plate CaptionGround(float room, float width) {
  constexpr float kMargin = 3;
  engine::Plate ground = PlateOf(Plate("Pill"));
  ground.left = ground.right = (room - width) / 2 - kMargin;
  return ground;
}

// A name that is a picture.
static engine::Look ThemeCaption(const SceneNode& part, const std::string& name) {
  constexpr float kSize = 13;
  const Vector2 size = part.Rect()->Size();
  engine::Plate ground = CaptionGround(size.x, kSize * WidthOf(name));
  ground.top = ground.bottom = (size.y - kCaption) / 2;
  return {.plates = {ground}, .glyph = name, .ink = palette::kCream, .glyphSize = kSize};
}

static engine::Look ThemeQuality(const SceneNode& part, std::string_view sprite) {
  const std::string_view mark = sprite.substr(sprite.find_last_not_of("0123456789ABS") + 1);
  const bool letters = !mark.empty() && mark.front() > '9';
  if (letters) {  // a grade; all are set alike
    const float size = SizeThatFits("SSS", part.Rect()->Size());
    return {.glyph = std::string(mark), .ink = palette::kGold, .glyphSize = size};
  }
  int quality = 0;
  for (const char c : mark) quality = std::min(quality * 10 + (c - '0'), 100);
  Skin frame = ThemeFrame(quality);
  if (IsBehind(part, ShowsPicture) && !HoldsPicture(part)) frame.fill = Color::Clear;
  return LookOf(frame);
}

static void NoteSign(std::string_view sprite) {
  if (!Skin::OfSprite(sprite)) engine::Lacks::Note("sign for the picture " + std::string(sprite));
}

// Numbers and words before the scene tell by their colour whom they are good for.
static Color InkOverScene(std::string_view sprite) {
  static constexpr std::pair<std::string_view, Color> kInks[] = {
      {"plus", palette::Hex(0xA6E39A)}, {"minus_player", palette::Hex(0xFF9A85)}, {"crit", palette::Hex(0xFFCF70)}};
  const auto* found = std::ranges::find_if(kInks, [&](const auto& one) { return sprite.starts_with(one.first); });
  return found == std::end(kInks) ? palette::kCream : found->second;
}

// A thing by its sign, in a frame unless an earlier part has one.
static engine::Look ThemePicture(const SceneNode& part, std::string_view sprite) {
  const auto looks = part.Get<Looks>();
  const Icon told{.text = looks ? looks->sign : ""};
  const Icon& known = sprite.empty() ? told : Icons::Of(sprite);
  const Icon& icon = known.unknown && !told.text.empty() ? told : known;
  if (icon.text.empty()) return {};
  // What keeps its corners when it is stretched is a plate, whatever it is called.
  const auto image = part.Get<Image>();
  if (image && image->DrawType() == Image::Type::Sliced && (icon.unknown || !Icons::DigitsOf(sprite).empty())) {
    return LookOf(Plate(MannerOf(part) == Manner::Paper ? "Button" : "OverScene"));
  }
  if (icon.unknown) NoteSign(sprite);
  if (const auto above = part.Parent(); !icon.picture && above && Is(*above, Shape::Entry)) {
    return ThemeCaption(part, icon.text);
  }
  constexpr float kSmall = 40;  // such as the coin beside a price
  const Vector2 middle = part.Transform().ToWorld(part.Rect()->Area().Center());
  const bool framed = IsBehind(part, [&](const SceneNode& one) {
    const bool beside = one.Rect() && &one != part.Parent().Get() && !one.Rect()->Contains(middle);
    return !beside && ShowsFrame(one);  // a badge stands beside a portrait, on the window
  });
  engine::Look look;
  const float height = part.Rect()->Height() * part.Transform().LocalScale().y;
  if (icon.picture && !framed && height >= kSmall) {
    look = LookOf(ThemeFrame(icon.quality));
    engine::Plate& plate = look.plates.front();
    if (dynamic_cast<const CircleImage*>(image.Get())) plate.radius = kRound;
    // In place of the cell's own frame.
    if (const auto cell = part.Parent(); cell && IsBareCell(*cell) && cell->Rect()->Height() >= kSmall) {
      const Vector2 out = (part.Rect()->Size() - cell->Rect()->Size()) / 2;
      plate.left = plate.right = out.x;
      plate.bottom = plate.top = out.y;
    }
  }
  look.glyph = icon.text;
  if (!icon.picture) look.glyphSize = SizeThatFits(icon.text, part.Rect()->Size());
  const bool dark = framed || !look.plates.empty();
  look.ink = icon.quality > 0 ? palette::Quality(icon.quality) : dark ? palette::kTitle : GroundOf(part).ink;
  // Small signs are thin: a blue one is lost on a red button.
  if (!dark || height < kSmall) look.ink = palette::Readable(look.ink, GroundOf(part).fill);
  if (!icon.picture && &GroundOf(part) == &Plate("Scene")) {
    if (!dark) look.ink = InkOverScene(sprite);
    look.halo = palette::kNight;
  }
  return look;
}

// A number in the corner, such as how often a piece was enhanced, is none.
static bool HasLabel(const SceneNode& part) {
  for (int i = 0; i < part.ChildCount(); ++i) {
    const auto child = part.Child(i);
    if (!child->Active()) continue;
    const auto text = child->Get<Text>();
    const bool label = text && !text->GetText().empty() && text->Alignment() != engine::TextAnchor::LowerRight;
    if (label || HasLabel(*child)) return true;
  }
  return false;
}

static std::string SignOf(const SceneNode& part, std::string_view sprite) {
  const auto looks = part.Get<Looks>();
  if (sprite.empty()) return looks ? looks->sign : "";
  const Icon& icon = Icons::Of(sprite);
  if (!icon.unknown) return icon.text;
  NoteSign(sprite);
  return "";
}

// Without a label it bears a sign, and over the scene it is round.
static engine::Look ThemeButton(const SceneNode& part, const Skin& skin, std::string_view sprite) {
  if (HasLabel(part)) return LookOf(skin);
  engine::Look look = LookOf(MannerOf(part) == Manner::Scene ? Plate("Entry") : skin);
  look.glyph = SignOf(part, sprite);
  return look;
}

// A disc, whatever its place is like.
static engine::Look ThemeDisc(const SceneNode& part, const Skin& skin, std::string_view sprite) {
  engine::Look look = LookOf(skin);
  if (HasLabel(part)) return look;
  const Vector2 size = part.Rect()->Size();
  engine::Plate& disc = look.plates.front();
  disc.left = disc.right = std::max(size.x - size.y, 0.0f) / 2;
  disc.top = disc.bottom = std::max(size.y - size.x, 0.0f) / 2;
  look.glyph = SignOf(part, sprite);
  return look;
}

// A way from the main screen into a window: a round sign, and its name below, on a ground of its own.
static engine::Look ThemeEntry(const SceneNode& part, const Skin& skin, std::string_view sprite) {
  constexpr float kSign = 0.66f;
  const Vector2 size = part.Rect()->Size();
  const float side = size.y - kCaption;
  engine::Look look = LookOf(skin);
  look.plates[0].bottom = kCaption;
  look.plates[0].left = look.plates[0].right = (size.x - side) / 2;
  look.glyphSize = side * kSign;
  look.glyphAt = {0.5f, 1 - side / 2 / size.y};
  look.glyph = SignOf(part, sprite);
  const auto caption = part.Find("Caption");
  if (const auto name = caption ? caption->Get<Text>() : nullptr; name && !name->GetText().empty()) {
    look.plates.push_back(CaptionGround(size.x, name->PreferredWidth()));
    look.plates.back().top = size.y - kCaption;
  }
  return look;
}

static engine::Look ThemeBar(const SceneNode& part, const Skin& fill) {
  if (!fill.IsPlate()) return {};  // its parts show all
  engine::Look look = LookOf(Plate("Groove"));
  const auto slider = part.Get<Slider>();
  const float value = slider ? slider->Normalized() : 0;
  const Vector2 size = part.Rect()->Size();
  if (value > 0) {
    look.plates.push_back(PlateOf(fill));
    look.plates.back().right = size.x * (1 - value);
  }
  if (!part.Find("Handle")) return look;
  constexpr float kBeyond = 3;  // what the finger drags is higher than the bar
  engine::Plate handle = PlateOf(Plate("Dot"));
  const float radius = size.y / 2 + kBeyond;
  handle.top = handle.bottom = -kBeyond;
  handle.left = size.x * value - radius;
  handle.right = size.x * (1 - value) - radius;
  look.plates.push_back(handle);
  return look;
}

static engine::Look ThemeSwitch(const SceneNode& part, const Skin& skin) {
  constexpr float kBox = 24;
  engine::Look look = LookOf(skin);
  const Vector2 size = part.Rect()->Size();
  engine::Plate& box = look.plates.front();
  box.right = std::max(size.x - kBox, 0.0f);
  box.top = box.bottom = std::max((size.y - kBox) / 2, 0.0f);
  if (!IsTurnedOn(part)) return look;
  look.glyph = "✔";
  look.ink = palette::kSeal;
  look.glyphSize = kBox;
  look.glyphAt = {kBox / 2 / std::max(size.x, kBox), 0.5f};
  return look;
}

static engine::Look ThemeDot(const SceneNode& part, const Skin& skin) {
  constexpr float kSize = 14;
  engine::Look look = LookOf(skin);
  engine::Plate& dot = look.plates.front();
  const Vector2 spare = Most((part.Rect()->Size() - Vector2{kSize, kSize}) / 2, {0, 0});
  dot.left = dot.right = spare.x;
  dot.top = dot.bottom = spare.y;
  return look;
}

// A round vessel, filled from below: strips as wide as it is at their height.
static engine::Look ThemeBall(const SceneNode& part, float fill) {
  constexpr float kStrip = 2;
  const float height = part.Rect()->Height(), radius = height / 2;
  engine::Look look = LookOf(Plate("Groove"));
  for (float y = 0; y + kStrip <= height * fill; y += kStrip) {
    const float away = y + kStrip / 2 - radius, aside = radius - std::sqrt(radius * radius - away * away);
    look.plates.push_back(
        {.fill = palette::kGold, .left = aside, .bottom = y, .right = aside, .top = height - y - kStrip});
  }
  look.plates.push_back({.edge = palette::kInk, .edgeWidth = 4, .radius = kRound});
  return look;
}

// Stuck on a photo, whatever that shows.
static engine::Look ThemeSticker(const SceneNode& part, std::string_view sprite) {
  constexpr float kFlake = 40;  // smaller ones are sprinkled over all of it
  if (part.Rect()->Height() < kFlake) return {.glyph = Icons::Of(sprite).text};
  return {.glyph = Icons::Of(sprite).text, .ink = palette::kTitle, .halo = palette::kNight};
}

// Around a photo, which stays in sight.
static engine::Look ThemePhotoFrame() {
  constexpr float kBorder = 20, kLine = 3, kGap = 6;
  const auto band = [](Color colour, float inset, float width) {
    return engine::Plate{
        .edge = colour, .edgeWidth = width, .left = inset, .bottom = inset, .right = inset, .top = inset};
  };
  return {.plates = {band(palette::Hex(0x4C6B45), 0, kBorder), band(palette::kGold, kBorder, kLine),
                     band(palette::Hex(0x4C6B45), kBorder + kLine + kGap, kLine)}};
}

// From the edges of the screen inwards, so that what happens in the middle stays in sight.
static engine::Look ThemeGlow(Color colour) {
  constexpr int kSteps = 8;
  constexpr float kWidth = 8;
  engine::Look look;
  for (int step = 0; step < kSteps; ++step) {
    const float inset = kWidth * static_cast<float>(step), left = 1 - static_cast<float>(step) / kSteps;
    colour.a = left * left;
    look.plates.push_back(
        {.edge = colour, .edgeWidth = kWidth, .left = inset, .bottom = inset, .right = inset, .top = inset});
  }
  return look;
}

static engine::Look ThemePaper(float height, bool titled) {
  constexpr float kInset = 8;
  engine::Look look = LookOf(Plate("Panel"));
  engine::Plate line{.edge = palette::kGold, .edgeWidth = 1, .radius = 4};
  line.edge.a = 0.5f;
  line.left = line.right = line.top = line.bottom = kInset;
  look.plates.push_back(line);
  if (!titled) return look;
  look.plates.push_back(PlateOf(Plate("TitleBar")));
  look.plates.back().bottom = height - WindowFrame::kTitle;
  return look;
}

static bool CoversScreen(const SceneNode& window) {
  const engine::UiRect* rect = window.Rect();
  return rect->AnchorMin() == Vector2{0, 0} && rect->AnchorMax() == Vector2{1, 1};
}

static bool IsPage(const SceneNode& window) {
  const auto host = window.Parent();
  return host && host->Above<BaseUIView>();
}

// A panel; else the root of a window that has none, or the background on it.
static engine::Look ThemeWindow(const SceneNode& part) {
  const bool titled = part.Name() == WindowFrame::kPanel;
  if (!titled && part.Get<BaseUIView>() && (IsPage(part) || CoversScreen(part) || part.Find(WindowFrame::kPanel)))
    return {};
  switch (MannerOf(part)) {
    case Manner::Tip:
    case Manner::Talk:
      return LookOf(Plate("Night"));
    case Manner::Pill:
      return LookOf(Plate("Pill"));
    case Manner::Paper:
      return ThemePaper(part.Rect()->Height(), titled);
    case Manner::Scene:
      return {};
  }
  return {};
}

// A row that is as wide as its list stays within it, so that the list's edge is seen all around. So does its mark.
static void KeepInList(const SceneNode& part, engine::Look& look) {
  constexpr float kInset = 5, kBetween = 3, kAcross = 0.6f;
  const auto above = part.Parent();
  const SceneNode* row = Looks::IsRow(part) ? &part : nullptr;
  const Skin* skin = part.Get<Looks>() ? Looks::Of(part) : nullptr;
  if (skin && skin->shape == Shape::Plate && !part.Get<Control>() && !row && above && Looks::IsRow(*above))
    row = above.Get();
  if (!row || look.plates.empty()) return;
  const SceneNode* list = row->Parent().Get();
  while (list && !Is(*list, Shape::List)) list = list->Parent().Get();
  if (!list || MannerOf(part) != Manner::Paper) return;
  const auto inList = [&](Vector2 corner) { return list->Transform().ToLocal(row->Transform().ToWorld(corner)); };
  const Rect room = list->Rect()->Area();
  const Vector2 low = inList(row->Rect()->Area().Min()), high = inList(row->Rect()->Area().Max());
  engine::Plate& plate = look.plates.front();
  const auto keep = [&](float& first, float& last, float before, float size, float behind) {
    const bool across = size > kAcross * (before + size + behind);
    first += across ? std::clamp(kInset - before, 0.0f, kInset) : kBetween;
    last += across ? std::clamp(kInset - behind, 0.0f, kInset) : kBetween;
  };
  keep(plate.left, plate.right, low.x - room.Min().x, high.x - low.x, room.Max().x - high.x);
  keep(plate.bottom, plate.top, low.y - room.Min().y, high.y - low.y, room.Max().y - high.y);
}

// What a picture stands for that shows no thing.
static engine::Look DressSprite(const SceneNode& part, const Skin& skin, std::string_view sprite) {
  switch (skin.shape) {
    case Shape::Quality:
      return ThemeQuality(part, sprite);
    case Shape::Word:
      return ThemePicture(part, sprite);
    case Shape::Sticker:
      return ThemeSticker(part, sprite);
    case Shape::Border:
      return ThemePhotoFrame();
    case Shape::Glow:
      return ThemeGlow(skin.fill);
    case Shape::Dot:
      return ThemeDot(part, skin);
    default: {
      engine::Look look = LookOf(ForState(part, skin));
      look.glyphSize = std::min(look.glyphSize, part.Rect()->Height());
      return look;
    }
  }
}

// What a part is for, its widgets or its layout file say.
static engine::Look DressWidget(const SceneNode& part, std::string_view sprite) {
  const Skin* skin = Looks::Of(part);
  if (part.Name() == WindowFrame::kPanel || (!skin && part.Get<BaseUIView>())) return ThemeWindow(part);
  if (!skin || (Looks::IsRow(part) && !sprite.empty())) return ThemePicture(part, sprite);
  if (part.Get<Slider>()) return ThemeBar(part, *skin);
  const Manner manner = MannerOf(part);
  if (skin->shape == Shape::Behind) {
    const auto owner = part.Parent();
    if (owner && owner->Get<BaseUIView>() && CoversScreen(*owner) && !IsPage(*owner)) return ThemeWindow(part);
    const Skin* whole = owner ? PlateOnPart(*owner, manner) : nullptr;
    return whole ? LookOf(*whole) : engine::Look();
  }
  const Skin* shown = SkinOf(part, manner);
  if (!shown) return {};
  switch (skin->shape) {
    case Shape::Button:
      return ThemeButton(part, *shown, sprite);
    case Shape::Disc:
      return ThemeDisc(part, *shown, sprite);
    case Shape::Entry:
      return ThemeEntry(part, *shown, sprite);
    case Shape::Box:
      return ThemeSwitch(part, *shown);
    case Shape::Dot:
      return ThemeDot(part, *shown);
    default:
      return LookOf(*shown);
  }
}

// What the layout file says holds, then the picture's own plate.
static engine::Look DressPart(const SceneNode& part, const Image* image) {
  const std::string_view sprite = image ? SpriteOf(part) : std::string_view();
  const auto looks = part.Get<Looks>();
  const bool told = looks && !looks->plate.empty();
  Color own = image ? image->GetColor() : Color::White;
  if (told) own.a = 1;  // its plate may be fading
  // A plain area in its own colour, such as a veil.
  if (sprite.empty() && !(own == Color::White)) return {.plates = {{.fill = Color::White}}};
  const Skin* skin = told ? nullptr : Skin::OfSprite(sprite);
  engine::Look look = skin ? DressSprite(part, *skin, sprite) : DressWidget(part, sprite);
  KeepInList(part, look);
  return look;
}

// What an empty field asks for must not look like something that the player has typed.
static bool IsHint(const Graphic& text) {
  const auto above = text.Node().Parent();
  const auto field = above ? above->Get<engine::TextInput>() : nullptr;
  return field && field->placeholder.Get() == &text;
}

}  // namespace theme

engine::Look Theme::Dress(const Graphic& graphic) {
  const SceneNode& part = graphic.Node();
  if (dynamic_cast<const engine::TextureImage*>(&graphic)) return {};
  if (const auto* effect = dynamic_cast<const Glimmer*>(&graphic)) {
    const auto bearer = effect->Bearer();
    return effect->Seen(bearer ? Dress(*bearer) : engine::Look());
  }
  if (dynamic_cast<const Text*>(&graphic)) {
    const bool bare = &theme::GroundOf(part) == &theme::Plate("Scene");
    return {.halo = bare ? palette::kNight : Color::Clear};
  }
  const auto* image = dynamic_cast<const Image*>(&graphic);
  const Skin* picture = image ? Skin::OfSprite(theme::SpriteOf(part)) : nullptr;
  if (picture && picture->shape == Skin::Shape::Ball) return theme::ThemeBall(part, image->FillAmount());
  engine::Look look = theme::DressPart(part, image);
  if (!image || image->FillAmount() >= 1) return look;
  if (image->FillAmount() <= 0) return {};
  if (look.plates.empty()) look.ink.a *= image->FillAmount();  // a sign alone pales
  const float width = graphic.Box().Width(), height = graphic.Box().Height();
  const float gone = std::max(width, height) * (1 - image->FillAmount());
  for (engine::Plate& plate : look.plates) {
    if (plate.radius == theme::kRound && width == height) {  // a disc stays one
      for (float* side : {&plate.left, &plate.right, &plate.bottom, &plate.top}) *side += gone / 2;
    } else {
      (height > width ? plate.top : plate.right) += gone;  // along its longer side
    }
  }
  return look;
}

Color Theme::Ink(const Graphic& text, Color asked) {
  if (theme::IsHint(text)) return theme::Plate("OffButton").ink;
  const Skin& ground = theme::GroundOf(text.Node());
  if (Color{asked.r, asked.g, asked.b} == Color::White) return {ground.ink.r, ground.ink.g, ground.ink.b, asked.a};
  return palette::Readable(asked, ground.fill);
}

// Pictures of things may look alike, as there are more swords than signs. What tells a state may not.
void Theme::Compare(const Sprite& before, const Sprite& now) {
  const Skin *old = Skin::OfSprite(before.name), *present = Skin::OfSprite(now.name);
  if (!old || !present || before.name == now.name || !old->IsPlate() || !old->LooksLike(*present)) return;
  if (old->shape == Skin::Shape::Quality) return;  // the name's number colours it
  engine::Lacks::Note("difference between the pictures " + before.name + " and " + now.name);
}

void Theme::Install() {
  engine::AtReset([] {
    engine::Dresser::dress = nullptr;
    engine::Dresser::ink = nullptr;
    engine::Dresser::halo = engine::Dresser::pale = Color::Clear;
    engine::Dresser::changed = nullptr;
  });
  engine::Dresser::changed = Compare;
  engine::Dresser::dress = Dress;
  engine::Dresser::ink = Ink;
  engine::Dresser::halo = palette::kNight;
  engine::Dresser::pale = palette::kCream;
  engine::TemplateFile::WhenBuilt([](SceneNode& root, std::string_view) { Surface::Lay(root); });
}

}  // namespace G
