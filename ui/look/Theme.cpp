#include "ui/look/Theme.h"

#include "engine/Engine.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/UiRect.h"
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
#include "ui/images/CircleImage.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/lists/InfinityGrid.h"
#include "ui/lists/LoopItem.h"
#include "ui/look/Icons.h"
#include "ui/look/Looks.h"
#include "ui/look/Palette.h"
#include "ui/look/Parts.h"
#include "ui/look/Surface.h"

namespace G {

namespace theme {

// A plate, and the colour of what is written on it.
struct Skin {
  Color fill, edge;
  float width, radius;
  Color ink;
};

namespace skins {

constexpr float kRound = 1000;  // as round as the part is high

constexpr Skin kPanel{palette::kPaper, palette::kInk, 1.2f, 6, palette::kInk};
constexpr Skin kTitleBar{palette::kInk, palette::kInk, 0, 6, palette::kTitle};
constexpr Skin kList{palette::kPale, palette::kInk, 1.2f, 4, palette::kInk};
constexpr Skin kRow{palette::kPaper, palette::kShaded, 1.2f, 4, palette::kInk};
constexpr Skin kChosen{Color::Clear, palette::kSeal, 2, 4, palette::kInk};
constexpr Skin kButton{palette::kPale, palette::kInk, 1.2f, 4, palette::kInk};
constexpr Skin kMainButton{palette::kSeal, palette::kInk, 1.2f, 4, palette::kCream};
constexpr Skin kOffButton{palette::Hex(0xCFC6B4), palette::Hex(0xA89F90), 1.2f, 4, palette::Hex(0x8B8274)};
constexpr Skin kField{palette::kBright, palette::kInk, 1.2f, 4, palette::kInk};
constexpr Skin kBubble{palette::kBright, palette::kShaded, 1.2f, 8, palette::kInk};
constexpr Skin kOwnBubble{palette::kTitle, palette::kGold, 1.2f, 8, palette::kInk};
// Around a portrait, and behind a line of the chat.
constexpr Skin kBambooFrame{Color::Clear, palette::Hex(0x5E8B4E), 6, kRound, palette::kInk};
constexpr Skin kPlumFrame{Color::Clear, palette::Hex(0xC4566F), 6, kRound, palette::kInk};
constexpr Skin kCloudBubble{palette::Hex(0xDCE8F0), palette::Hex(0x5F87A6), 2.5f, 12, palette::kInk};
constexpr Skin kGroove{palette::kShaded, Color::Clear, 0, kRound, palette::kInk};
constexpr Skin kDot{palette::kSeal, palette::kPaper, 1.5f, kRound, palette::kCream};
constexpr Skin kVeil{palette::Hex(0x15110E, 0.6f), Color::Clear, 0, 4, palette::kCream};

constexpr Skin kNight{palette::kNight, palette::kGold, 1.5f, 6, palette::kCream};
constexpr Skin kAnyGround{palette::kNight, Color::Clear, 0, 0, palette::kCream};  // the scene itself
constexpr Skin kOverScene{palette::Hex(0x2D2723, 0.66f), Color::Clear, 0, 6, palette::kCream};
constexpr Skin kEntry{palette::Hex(0x2D2723, 0.8f), palette::kGold, 2, kRound, palette::kCream};
constexpr Skin kMainEntry{palette::Hex(0x2D2723, 0.8f), palette::kSeal, 2, kRound, palette::kTitle};
constexpr Skin kRing{Color::Clear, palette::kGold, 2, kRound, palette::kCream};
constexpr Skin kRoundVeil{palette::Hex(0x15110E, 0.7f), Color::Clear, 0, kRound, palette::kCream};
constexpr Skin kStick{palette::Hex(0x2D2723, 0.3f), Color::Clear, 0, kRound, palette::kCream};
constexpr Skin kThumb{palette::Hex(0xFFF4DF, 0.6f), Color::Clear, 0, kRound, palette::kInk};
constexpr Skin kPill{palette::Hex(0x1A1A18, 0.85f), Color::Clear, 0, kRound, palette::kCream};

constexpr Skin kHealth{palette::kSeal, Color::Clear, 0, kRound, palette::kCream};
constexpr Skin kFill{palette::kGold, Color::Clear, 0, kRound, palette::kCream};

}  // namespace skins

// Pictures that are plates, bars or frames, and signs with a meaning of their own.
struct PictureRule {
  std::string_view names;
  const Skin* skin;
  const char* sign = "";
  bool corner = false;  // a small sign in the upper left corner
};
static constexpr PictureRule kSpriteLooks[] = {
    {"nuibtn", &skins::kButton},
    {"plate", &skins::kOverScene},
    {"bubble", &skins::kBubble},
    {"bubbleown", &skins::kOwnBubble},
    {"framebamboo", &skins::kBambooFrame},
    {"frameplum", &skins::kPlumFrame},
    {"bubblecloud", &skins::kCloudBubble},
    {"redcloseyellow", &skins::kOwnBubble},  // a large red packet
    {"redclosepurple", &skins::kNight},      // one of welfare
    {"banner", &skins::kNight},
    {"zhuangbeishuxingdi", &skins::kNight},  // the type of an art
    {"groove", &skins::kGroove},
    {"bagualv", &skins::kNight},
    {"baguatipslv", &skins::kNight, "☯"},
    {"ssfeicon", nullptr, "◆"},
    {"d t", nullptr, "☯"},  // the places of a suit
    {"zbxticon zbxticona", nullptr, "⚒"},
    {"mappaper", &skins::kPanel, "⛰"},
    {"map panel mini", &skins::kPanel},
    {"chosenmark", &skins::kChosen},
    {"knob", &skins::kDot},
    {"commontabbg", &skins::kMainButton},
    {"imgmidbtn", &skins::kButton},
    {"tabbg", &skins::kList},
    {"tabdividingline", &skins::kGroove},
    {"lefttabdot", &skins::kFill},
    {"maphero *zengjia", nullptr, "▲"},
    {"*jiangdi", nullptr, "▼"},
    {"switchedon", &skins::kDot, "✔"},
    {"touziwrong", nullptr, "✕"},  // an answer
    {"speakerround", &skins::kEntry, "📢"},
    {"*unselected *uns enable disable btn", &skins::kButton},
    {"*onselect *selected *lefts nuibtngongneng", &skins::kMainButton},
    {"skillframe touxiangbg *headring* zuduizhiyeicondi", &skins::kEntry},
    {"levelcbg levelcirclebg", nullptr},
    {"ring", &skins::kRing},
    {"skillattack", &skins::kMainEntry, "⚔"},
    {"skillcd", &skins::kRoundVeil},
    {"skilllock", &skins::kRoundVeil, "🔒"},
    {"skillstick skillstickred skillactive", &skins::kStick},
    {"skillthumb", &skins::kThumb},
    {"skillcancel", &skins::kEntry, "✕"},
    {"*xuetiao*", &skins::kHealth},
    {"qipao", &skins::kPill},
    {"new", &skins::kDot},
    {"guidehand", &skins::kDot, "☝"},
    {"guidegirl", nullptr, "👧"},
    {"chatworld", nullptr, "世界"},
    {"chatteam", nullptr, "队伍"},
    {"chatguild", nullptr, "帮会"},
    {"chatcurrent", nullptr, "当前"},
    {"chatsystem", nullptr, "系统"},
    {"chatrecruit", nullptr, "招募"},
    {"chatfaction", nullptr, "阵营"},
    {"chatkuafu", nullptr, "跨服"},
    {"chathorn", nullptr, "喇叭"},
    {"lilianiconrichang", nullptr, "每日"},
    {"lilianicontuijian", nullptr, "推荐"},
    {"chattrain", nullptr, "历练"},
    {"operationteleport", &skins::kNight, "🌀"},
    {"operationopen", &skins::kNight, "✋"},
};
// Those that only a number tells apart: chosen tabs, ways to revive that can't be pressed, and stone rooms that aren't
// open yet or are delved.
static const Skin* SkinByNumber(std::string_view sprite) {
  if (sprite == "nui_btn02" || sprite == "wu_btn_2_1") return &skins::kMainButton;
  if (sprite == "shishi_icon_yeshu01" || sprite == "nui_btn_gongneng_01") return &skins::kOffButton;
  return sprite == "shishi_icon_yeshu03" ? &skins::kOwnBubble : nullptr;
}
static constexpr std::string_view kFrameSprites =
    "qualityicon itemquality qualitybg circularqualitybg roundquality pettouxiangkuangpinzhi* pinzi jhjyiconbg";

// What has been found out once about a node or a name, until there is too much of it.
template <class Key, class Value>
class Known {
 public:
  Value Get(const Key& key, auto find) {
    constexpr std::size_t kMost = 50000;
    const auto found = all_.find(key);
    if (found != all_.end()) return found->second;
    const Value value = find();
    if (all_.empty()) engine::AtReset([this] { all_.clear(); });
    if (all_.size() > kMost) all_.clear();
    return all_.emplace(key, value).first->second;
  }

 private:
  std::unordered_map<Key, Value> all_;
};

static PartKind ThemeKind(const SceneNode& part) {
  static Known<int, PartKind> known;
  return known.Get(part.Id(), [&] { return KindOf(part); });
}

static const PictureRule* RuleFor(std::string_view sprite) {
  static Known<std::string, const PictureRule*> known;
  return known.Get(std::string(sprite), [&]() -> const PictureRule* {
    const auto rule =
        std::ranges::find_if(kSpriteLooks, [&](const auto& one) { return NameMatches(sprite, one.names); });
    return rule == std::end(kSpriteLooks) ? nullptr : &*rule;
  });
}

static const Skin* SkinOf(PicturePlate plate) {
  switch (plate) {
    case PicturePlate::Fill:
      return &skins::kFill;
    case PicturePlate::Health:
      return &skins::kHealth;
    case PicturePlate::Cooldown:
      return &skins::kRoundVeil;
    case PicturePlate::Stick:
      return &skins::kStick;
    case PicturePlate::Thumb:
      return &skins::kThumb;
    case PicturePlate::Guessed:
    case PicturePlate::None:
      return nullptr;
  }
  return nullptr;
}

static PicturePlate PlateToldFor(const SceneNode& part) {
  const auto looks = part.Get<Looks>();
  return looks ? looks->plate : PicturePlate::Guessed;
}

static Manner MannerOf(const SceneNode& part) {
  const SceneNode* window = nullptr;  // the outermost view
  Ref<SceneNode> layer;
  for (const SceneNode* node = &part; node; node = node->Parent().Get()) {
    if (!node->Get<BaseUIView>()) continue;
    window = node;
    layer = node->Parent();
  }
  if (!window) return Manner::Scene;
  static Known<int, Manner> known;
  return known.Get(window->Id(), [&] {
    const auto looks = window->Get<Looks>();
    if (looks && looks->manner != Manner::Guessed) return looks->manner;
    const bool framed = bool(window->Find(Surface::kPanel));
    const bool below = layer && (layer->Name() == "Main" || layer->Name() == "Dynamic");
    return below && !framed ? Manner::Scene : Manner::Paper;
  });
}

static bool IsRow(const SceneNode& part) { return part.Get<DynamicInfinityItem>() || part.Get<LoopItem>(); }

// Some windows only grey a button that can't be used, and tell why when it is pressed.
static bool IsOff(const SceneNode& part) {
  if (const auto control = part.Get<Control>(); control && !control->interactable) return true;
  const auto graphic = part.Get<Graphic>();
  const auto material = graphic ? graphic->GetMaterial() : nullptr;
  return material && material->shader && material->shader->name.ends_with("Gray");
}

static const Skin* WhenOff(const SceneNode& part, const Skin* skin) {
  return (skin == &skins::kButton || skin == &skins::kMainButton) && IsOff(part) ? &skins::kOffButton : skin;
}

static bool IsTurnedOn(const SceneNode& part) {
  const auto toggle = part.Get<Toggle>();
  return toggle && toggle->IsOn();
}

// An empty list has no plate, as a sentence may stand in its place.
static bool HoldsRows(const SceneNode& list) {
  if (const auto loop = list.Get<engine::LoopList>()) return loop->Count() > 0;
  const auto grid = list.Below<InfinityGrid>(true);
  if (!grid) return true;
  const Vector2 rows = grid->Node().Rect()->Size();
  return grid->HasInited() && rows.x * rows.y > 0;
}

// Of what a player reads or presses; none for a part that shows nothing by itself.
static const Skin* SkinOf(const SceneNode& part, Manner manner) {
  const bool scene = manner != Manner::Paper;
  const PartKind kind = ThemeKind(part);
  switch (kind) {
    case PartKind::Close:
      return &skins::kDot;
    case PartKind::Tool:
      return &skins::kEntry;
    case PartKind::Cell:
      return &skins::kNight;
    case PartKind::Field:
      return &skins::kField;
    case PartKind::List:
      return scene || !HoldsRows(part) ? nullptr : &skins::kList;
    case PartKind::TitleBar:
      return scene ? nullptr : &skins::kTitleBar;
    case PartKind::Card:
      return scene ? nullptr : &skins::kRow;
    case PartKind::Tab:
      if (IsTurnedOn(part)) return &skins::kMainButton;
      return scene ? &skins::kOverScene : &skins::kButton;
    case PartKind::Button:
    case PartKind::MainButton:
      // Only its words show, such as what has been taken.
      if (const auto image = part.Get<Image>(); image && !image->IsEnabled()) return nullptr;
      if (IsRow(part)) return scene ? &skins::kOverScene : &skins::kRow;
      if (manner == Manner::Scene) return &skins::kOverScene;
      return WhenOff(part, kind == PartKind::MainButton ? &skins::kMainButton : &skins::kButton);
    default:
      return !IsRow(part) ? nullptr : scene ? &skins::kOverScene : &skins::kRow;
  }
}

static std::string_view SpriteOf(const SceneNode& part) {
  const auto image = part.Get<Image>();
  const Sprite* sprite = image ? image->ShownSprite().Get() : nullptr;
  return sprite ? std::string_view(sprite->name) : std::string_view();
}

static bool IsFrameSprite(std::string_view sprite) { return !sprite.empty() && NameMatches(sprite, kFrameSprites); }

// The plate that a picture stands for.
static const Skin* PlateOnPicture(const SceneNode& part) {
  const std::string_view sprite = part.Active() ? SpriteOf(part) : std::string_view();
  if (sprite.empty() || !part.Get<Image>()->IsEnabled()) return nullptr;
  if (const Skin* skin = SkinByNumber(sprite)) return WhenOff(part, skin);
  if (IsFrameSprite(sprite)) return &skins::kNight;
  const PictureRule* rule = RuleFor(sprite);
  return rule ? WhenOff(part, rule->skin) : nullptr;
}

// That of a picture which covers the point, by itself or within its group.
static const Skin* PlateAt(const SceneNode& part, Vector2 point) {
  const Skin* skin = PlateOnPicture(part);
  if (!skin && part.Active() && part.Get<Toggle>()) skin = SkinOf(part, MannerOf(part));
  if (skin) return part.Rect()->Contains(point) ? skin : nullptr;
  if (!part.Active() || part.Get<Graphic>()) return nullptr;
  for (int i = part.ChildCount(); --i >= 0;) {
    const auto child = part.Child(i);
    skin = PlateOnPicture(*child);
    if (skin && child->Rect()->Contains(point)) return skin;
  }
  return nullptr;
}

// A way from the main screen into a window: a round sign, and its name below.
static bool IsEntry(const SceneNode& part) { return part.Get<Button>() && part.Find("Caption"); }

// What a text or a sign lies on: a picture behind it, or a part around it.
static const Skin& GroundOf(const SceneNode& part) {
  const Manner manner = MannerOf(part);
  const Vector2 middle = part.Transform().ToWorld(part.Rect()->Area().Center());
  for (const SceneNode* node = &part; node; node = node->Parent().Get()) {
    if (node != &part && IsEntry(*node)) return skins::kAnyGround;
    const engine::UiRect* box = node == &part ? nullptr : node->Rect();
    const bool beside = box && !box->Contains(middle);  // such as a name below its icon
    if (const Skin* skin = node == &part || beside ? nullptr : PlateOnPicture(*node)) return *skin;
    if (const Skin* skin = beside ? nullptr : SkinOf(*node, manner)) return *skin;
    // That of the window, or of a smaller one within it.
    if (const auto panel = node->Find(Surface::kPanel)) {
      const bool onTitle = panel->Transform().ToLocal(middle).y > panel->Rect()->Area().Max().y - Surface::kTitle;
      if (onTitle) return skins::kTitleBar;
      break;
    }
    if (node->Get<BaseUIView>()) break;
    const auto above = node->Parent();
    for (int i = above ? node->Index() : 0; --i >= 0;) {
      if (const Skin* skin = PlateAt(*above->Child(i), middle)) return *skin;
    }
  }
  return manner == Manner::Paper ? skins::kPanel : manner == Manner::Scene ? skins::kAnyGround : skins::kNight;
}

static engine::Plate PlateOf(const Skin& skin) {
  return {.fill = skin.fill, .edge = skin.edge, .edgeWidth = skin.width, .radius = skin.radius};
}

static engine::Look LookOf(const Skin& skin) { return {.plates = {PlateOf(skin)}, .ink = skin.ink}; }

static engine::Look LookOf(const Skin* skin) { return skin ? LookOf(*skin) : engine::Look(); }

static engine::Look LookOf(const PictureRule& rule) {
  engine::Look look = rule.skin ? LookOf(*rule.skin) : engine::Look{.ink = palette::kGold};
  look.glyph = rule.sign;
  if (rule.corner) {
    look.glyphSize = 18;
    look.glyphAt = {0.2f, 0.8f};
  }
  return look;
}

static engine::Look LookOf(const PartSign& sign) {
  using enum PartSign::Plate;
  const Skin* skin = sign.plate == Chosen ? &skins::kChosen
                     : sign.plate == Veil ? &skins::kVeil
                     : sign.plate == Dot  ? &skins::kDot
                                          : nullptr;
  return LookOf(PictureRule{.skin = skin, .sign = sign.glyph, .corner = sign.small});
}

// The frame of a thing, in the colour of its quality.
static Skin ThemeFrame(int quality) {
  Skin frame = skins::kNight;
  frame.edge = palette::Quality(quality);
  frame.width = 2.5f;
  frame.radius = 4;
  return frame;
}

// Whether an earlier part of the same cell shows one.
static bool IsBehind(const SceneNode& part, bool (*shown)(const SceneNode&)) {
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
  return ThemeKind(part) == PartKind::Cell && frame && !frame->IsEnabled();
}

// Over the scene every button is a round sign.
static bool ShowsFrame(const SceneNode& part) {
  constexpr float kReadable = 4;
  const Skin* plate = PlateOnPicture(part);
  return (ThemeKind(part) == PartKind::Cell && !IsBareCell(part)) ||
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
static float SizeThatFits(std::string_view text, Vector2 room) {
  constexpr char32_t kFirstWide = 0x2E80;
  float width = 0;
  for (std::size_t at = 0; at < text.size();) width += engine::NextCharacter(text, at) < kFirstWide ? 0.5f : 1;
  return std::min(room.y, room.x / std::max(width, 0.5f)) * 0.9f;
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

// Numbers and words before the scene tell by their colour whom they are good for.
static Color InkOverScene(std::string_view sprite) {
  static constexpr std::pair<std::string_view, Color> kInks[] = {
      {"plus", palette::Hex(0xA6E39A)}, {"minus_player", palette::Hex(0xFF9A85)}, {"crit", palette::Hex(0xFFCF70)}};
  const auto* found = std::ranges::find_if(kInks, [&](const auto& one) { return sprite.starts_with(one.first); });
  return found == std::end(kInks) ? palette::kCream : found->second;
}

// A sprite without a word in its name shows what the parts around it are called after.
static const Icon& ThemeIcon(const SceneNode& part, std::string_view sprite) {
  const Icon& own = Icons::Of(sprite.empty() ? std::string_view(part.Name()) : sprite);
  for (const SceneNode* node = &part; own.unknown && !sprite.empty() && node; node = node->Parent().Get()) {
    std::string_view name = node->Name();
    if (name.ends_with("View")) name.remove_suffix(4);  // no word for what it shows
    if (const Icon& icon = Icons::Of(name); !icon.unknown) return icon;
    if (node->Get<BaseUIView>()) break;
  }
  return own;
}

static engine::Look ThemePicture(const SceneNode& part, std::string_view sprite) {
  // What keeps its corners when it is stretched is a plate, whatever it is called.
  const auto image = part.Get<Image>();
  if (!sprite.empty() && image->DrawType() == Image::Type::Sliced &&
      (!Icons::DigitsOf(sprite).empty() || Icons::Of(sprite).unknown)) {
    return LookOf(MannerOf(part) == Manner::Paper ? skins::kButton : skins::kOverScene);
  }
  constexpr float kSmall = 40;  // such as the coin beside a price
  if (sprite.starts_with("star") || sprite.starts_with("Star")) {
    const bool empty = sprite.ends_with("_0") || sprite.starts_with("Star0");
    constexpr float kLargest = 22;
    return {.glyph = empty ? "☆" : "★", .ink = palette::kGold, .glyphSize = std::min(part.Rect()->Height(), kLargest)};
  }
  const Icon& icon = ThemeIcon(part, sprite);
  if (sprite.empty() && icon.unknown) return {};
  const bool framed = IsBehind(part, ShowsFrame);
  engine::Look look;
  const float height = part.Rect()->Height() * part.Transform().LocalScale().y;
  if (icon.picture && !framed && height >= kSmall) {
    look = LookOf(ThemeFrame(icon.quality));
    engine::Plate& plate = look.plates.front();
    if (dynamic_cast<const CircleImage*>(image.Get())) plate.radius = skins::kRound;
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
  if (!dark) look.ink = palette::Readable(look.ink, GroundOf(part).fill);
  if (!icon.picture && &GroundOf(part) == &skins::kAnyGround) {
    if (!dark) look.ink = InkOverScene(sprite);
    look.halo = palette::kNight;
  }
  return look;
}

static bool HasLabel(const SceneNode& part) {
  for (int i = 0; i < part.ChildCount(); ++i) {
    const auto child = part.Child(i);
    if (!child->Active()) continue;
    const auto text = child->Get<Text>();
    if ((text && !text->GetText().empty()) || HasLabel(*child)) return true;
  }
  return false;
}

static engine::Look ThemeButton(const SceneNode& part, Manner manner, std::string_view sprite) {
  const Skin* skin = SkinOf(part, manner);
  if (!skin || IsRow(part) || HasLabel(part)) return LookOf(skin);
  const bool entry = manner == Manner::Scene && ThemeKind(part) != PartKind::Close;
  engine::Look look = LookOf(entry ? skins::kEntry : *skin);
  if (ThemeKind(part) == PartKind::Tool) {  // a disc, whatever its place is like
    const Vector2 size = part.Rect()->Size();
    engine::Plate& disc = look.plates.front();
    disc.left = disc.right = std::max(size.x - size.y, 0.0f) / 2;
    disc.top = disc.bottom = std::max(size.y - size.x, 0.0f) / 2;
  }
  const Icon& icon = Icons::Of(sprite.empty() ? std::string_view(part.Name()) : sprite);
  if (!icon.unknown) look.glyph = icon.text;
  return look;
}

static engine::Look ThemeEntry(const SceneNode& part, std::string_view sprite) {
  constexpr float kCaption = 15, kSign = 0.66f;
  const Vector2 size = part.Rect()->Size();
  const float side = size.y - kCaption;
  engine::Look look{.plates = {PlateOf(skins::kEntry)}, .ink = skins::kEntry.ink};
  look.plates[0].bottom = kCaption;
  look.plates[0].left = look.plates[0].right = (size.x - side) / 2;
  look.glyphSize = side * kSign;
  look.glyphAt = {0.5f, 1 - side / 2 / size.y};
  const Icon& icon = Icons::Of(sprite.empty() ? std::string_view(part.Name()) : sprite);
  if (!icon.unknown) look.glyph = icon.text;
  return look;
}

static engine::Look ThemeBar(const SceneNode& part) {
  const PicturePlate told = PlateToldFor(part);
  if (told == PicturePlate::None) return {};  // its parts show all
  engine::Look look = LookOf(skins::kGroove);
  const auto slider = part.Get<Slider>();
  const float value = slider ? slider->Normalized() : 0;
  const Vector2 size = part.Rect()->Size();
  if (value > 0) {
    const Skin* skin = SkinOf(told);
    look.plates.push_back(PlateOf(skin ? *skin : skins::kFill));
    look.plates.back().right = size.x * (1 - value);
  }
  if (!part.Find("Handle")) return look;
  constexpr float kBeyond = 3;  // what the finger drags is higher than the bar
  engine::Plate handle = PlateOf(skins::kDot);
  const float radius = size.y / 2 + kBeyond;
  handle.top = handle.bottom = -kBeyond;
  handle.left = size.x * value - radius;
  handle.right = size.x * (1 - value) - radius;
  look.plates.push_back(handle);
  return look;
}

static engine::Look ThemeSwitch(const SceneNode& part) {
  constexpr float kBox = 24;
  engine::Look look = LookOf(skins::kField);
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

static engine::Look ThemeDot(const SceneNode& part) {
  constexpr float kSize = 14;
  engine::Look look = LookOf(skins::kDot);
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
  engine::Look look = LookOf(skins::kGroove);
  for (float y = 0; y + kStrip <= height * fill; y += kStrip) {
    const float away = y + kStrip / 2 - radius, aside = radius - std::sqrt(radius * radius - away * away);
    look.plates.push_back(
        {.fill = palette::kGold, .left = aside, .bottom = y, .right = aside, .top = height - y - kStrip});
  }
  look.plates.push_back({.edge = palette::kInk, .edgeWidth = 4, .radius = skins::kRound});
  return look;
}

// Of a server: open, in maintenance, or crowded.
static engine::Look ThemeServerState(std::string_view sprite) {
  Skin dot = skins::kDot;
  dot.fill = sprite.ends_with('1') ? palette::Quality(1) : sprite.ends_with('2') ? palette::kSeal : palette::Quality(2);
  return LookOf(dot);
}

// One layer of a boss's life, so that those that follow each other differ.
static engine::Look ThemeLifeLayer(std::string_view sprite) {
  constexpr std::array kLayers{palette::Quality(5), palette::kSeal,  palette::Quality(4),   palette::Quality(3),
                               palette::Quality(2), palette::kTitle, palette::Hex(0x3F8F8C)};
  Skin layer = skins::kHealth;
  layer.fill = kLayers.at(static_cast<std::size_t>(std::clamp(sprite.back() - '1', 0, 6)));
  return LookOf(layer);
}

// Stuck on a photo, whatever that shows.
static engine::Look ThemeSticker(const SceneNode& part, std::string_view sprite) {
  constexpr float kFlake = 40;                                       // smaller ones are sprinkled over all of it
  if (sprite == "sticker_scroll") return LookOf(skins::kOwnBubble);  // the player's words stand on it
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
  engine::Look look = LookOf(skins::kPanel);
  engine::Plate line{.edge = palette::kGold, .edgeWidth = 1, .radius = 4};
  line.edge.a = 0.5f;
  line.left = line.right = line.top = line.bottom = kInset;
  look.plates.push_back(line);
  if (!titled) return look;
  look.plates.push_back(PlateOf(skins::kTitleBar));
  look.plates.back().bottom = height - Surface::kTitle;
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
  const bool titled = part.Name() == Surface::kPanel;
  if (!titled && part.Get<BaseUIView>() && (IsPage(part) || CoversScreen(part) || part.Find(Surface::kPanel)))
    return {};
  switch (MannerOf(part)) {
    case Manner::Tip:
    case Manner::Talk:
      return LookOf(skins::kNight);
    case Manner::Pill:
      return LookOf(skins::kPill);
    case Manner::Paper:
      return ThemePaper(part.Rect()->Height(), titled);
    case Manner::Guessed:
    case Manner::Scene:
      return {};
  }
  return {};
}

// A toggle's own plate tells whether it is on.
static bool ShowsItsState(const Ref<SceneNode>& part) {
  if (!part || !part->Get<Graphic>()) return false;
  const PartKind kind = ThemeKind(*part);
  return kind == PartKind::Tab || kind == PartKind::Switch;
}

// A row that is as wide as its list stays within it, so that the list's edge is seen all around. So does its mark.
static void KeepInList(const SceneNode& part, engine::Look& look) {
  constexpr float kInset = 5, kBetween = 3, kAcross = 0.6f;
  const auto above = part.Parent();
  const SceneNode* row = IsRow(part) ? &part : nullptr;
  if (!row && above && IsRow(*above) && ThemeKind(part) == PartKind::Mark) row = above.Get();
  if (!row || look.plates.empty()) return;
  const SceneNode* list = row->Parent().Get();
  while (list && ThemeKind(*list) != PartKind::List) list = list->Parent().Get();
  if (!list || SkinOf(*list, MannerOf(part)) != &skins::kList) return;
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

static engine::Look DressPart(const SceneNode& part, const Image* image) {
  const std::string_view sprite = image ? SpriteOf(part) : std::string_view();
  // A plain area in its own colour, such as a veil.
  if (image && sprite.empty() && !(image->GetColor() == Color::White)) return {.plates = {{.fill = Color::White}}};
  const PartKind kind = ThemeKind(part);
  const PicturePlate told = PlateToldFor(part);
  if (told != PicturePlate::Guessed && kind != PartKind::Bar) return LookOf(SkinOf(told));
  if (const Skin* skin = SkinByNumber(sprite)) return LookOf(WhenOff(part, skin));
  if (IsFrameSprite(sprite)) return ThemeQuality(part, sprite);
  if (const auto surface = part.Get<Surface>(); surface && surface->plate) return LookOf(skins::kList);
  if (sprite.starts_with("img_server_state_")) return ThemeServerState(sprite);
  if (NameMatches(sprite, "bossxuetiao hpfastboos")) return ThemeLifeLayer(sprite);
  if (sprite.starts_with("sticker_")) return ThemeSticker(part, sprite);
  if (sprite == "photo_bamboo") return ThemePhotoFrame();
  if (sprite == "hp_danger_effect") return ThemeGlow(palette::kSeal);
  if (sprite == "hp_safe_effect") return ThemeGlow(palette::kGain);
  if (part.Name() == Surface::kPanel) return ThemeWindow(part);
  if (IsEntry(part)) return ThemeEntry(part, sprite);
  if (kind == PartKind::RedDot) return ThemeDot(part);
  if (!sprite.empty()) {
    if (const PictureRule* rule = RuleFor(sprite)) {
      PictureRule shown = *rule;
      shown.skin = WhenOff(part, rule->skin);
      return LookOf(shown);
    }
  }
  switch (kind) {
    case PartKind::Mask:
      return {};
    case PartKind::Mark: {
      if (ShowsItsState(part.Parent())) return {};
      const PartSign* sign = SignNamed(part.Name());  // none once it has been renamed
      return sign ? LookOf(*sign) : engine::Look();
    }
    case PartKind::Close: {
      engine::Look look = LookOf(skins::kDot);
      look.glyph = "✕";
      return look;
    }
    case PartKind::Cell:
      return LookOf(ThemeFrame(0));
    case PartKind::Bar:
      return ThemeBar(part);
    case PartKind::Switch:
      return ThemeSwitch(part);
    case PartKind::Tab:
    case PartKind::Tool:
    case PartKind::Button:
    case PartKind::MainButton:
      return ThemeButton(part, MannerOf(part), sprite);
    case PartKind::Background: {
      const auto owner = part.Parent();
      if (!owner) return {};
      if (!sprite.empty() && ThemeKind(*owner) == PartKind::Background) return ThemePicture(part, sprite);
      if (owner->Get<BaseUIView>() && CoversScreen(*owner) && !IsPage(*owner)) return ThemeWindow(part);
      return LookOf(SkinOf(*owner, MannerOf(part)));
    }
    case PartKind::TitleBar:
      return {};  // the window draws it
    case PartKind::Stars:
    case PartKind::Picture:
      return ThemePicture(part, sprite);
    default:
      if (part.Get<BaseUIView>()) return ThemeWindow(part);
      if (!sprite.empty() && IsRow(part)) return ThemePicture(part, sprite);  // such as a book in a grid
      if (const Skin* skin = SkinOf(part, MannerOf(part))) return LookOf(*skin);
      return sprite.empty() ? engine::Look() : ThemePicture(part, sprite);
  }
}

// What an empty field asks for must not look like something that the player has typed.
static bool IsHint(const Graphic& text) {
  const auto above = text.Node().Parent();
  const auto field = above ? above->Get<engine::TextInput>() : nullptr;
  return field && field->placeholder.Get() == &text;
}

}  // namespace theme

engine::Look Theme::Dress(const Graphic& graphic) {
  if (dynamic_cast<const engine::TextureImage*>(&graphic)) return {};
  if (dynamic_cast<const Text*>(&graphic)) {
    const bool bare = &theme::GroundOf(graphic.Node()) == &theme::skins::kAnyGround;
    return {.halo = bare ? palette::kNight : Color::Clear};
  }
  const auto* image = dynamic_cast<const Image*>(&graphic);
  if (image && theme::SpriteOf(graphic.Node()) == "ball") return theme::ThemeBall(graphic.Node(), image->FillAmount());
  engine::Look look = theme::DressPart(graphic.Node(), image);
  theme::KeepInList(graphic.Node(), look);
  if (!image || image->FillAmount() >= 1) return look;
  if (image->FillAmount() <= 0) return {};
  const float width = graphic.Box().Width(), gone = width * (1 - image->FillAmount());
  for (engine::Plate& plate : look.plates) {
    if (plate.radius == theme::skins::kRound && width == graphic.Box().Height()) {  // a disc stays one
      for (float* side : {&plate.left, &plate.right, &plate.bottom, &plate.top}) *side += gone / 2;
    } else {
      plate.right += gone;
    }
  }
  return look;
}

Color Theme::Ink(const Graphic& text, Color asked) {
  if (theme::IsHint(text)) return theme::skins::kOffButton.ink;
  const theme::Skin& ground = theme::GroundOf(text.Node());
  if (Color{asked.r, asked.g, asked.b} == Color::White) return {ground.ink.r, ground.ink.g, ground.ink.b, asked.a};
  return palette::Readable(asked, ground.fill);
}

void Theme::Install() {
  engine::AtReset([] { engine::Dresser::dress = nullptr, engine::Dresser::ink = nullptr; });
  engine::Dresser::dress = Dress;
  engine::Dresser::ink = Ink;
  engine::TemplateFile::WhenBuilt([](SceneNode& root, std::string_view) { Surface::Lay(root); });
}

}  // namespace G
