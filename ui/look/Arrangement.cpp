#include "ui/look/Arrangement.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/look/Parts.h"

namespace G {

using engine::TemplateFile;

// Parts that the code shows one at a time share a place: neighbours whose names both fit a line, and all children of a
// group of such a name.
static constexpr std::string_view kOneAtATime[] = {
    "state type",           "panelcan* panelhave* panelnot*", "*win *lose *success *fail", "active notactive",
    "open* noopen* close*", "summonfree summonnotfree",       "*can *cant no full",        "one ten",
};
static constexpr std::string_view kHoldsOneAtATime = "views pages states";
// Groups of a window that only hold its parts together.
static constexpr std::string_view kWrappers =
    "bg background panel content main view canvas highcanvas canvasmodel container root layout gobj* imagebg";
// Signs that lie on all of their group.
static constexpr std::string_view kOverAll =
    "*select* *choose* mask imgmask high highlight lit light dark gray normal active activation inactive";
// Groups that are filled with lines, and not with cells.
static constexpr std::string_view kFilledWithLines = "attr* *list *content content *rows lines";

// How much room a text needs that only the code knows, by its name.
struct TextRoom {
  std::string_view names;
  int signs, lines;
};
static constexpr TextRoom kTextRooms[] = {
    {"*des *desc* *des* *info* *tip* *content* *msg* *detail* *explain* *rule* *notice* *note* *introduc*", 36, 2},
    {"*time* *countdown* *timer* *date*", 9, 1},
    {"*name* *title* *caption* *school* *guild* *job* *cost* *price* *money* *power*", 7, 1},
    {"*num* *count* *lv* *level* *rank* *star* *rate* *day* *value* *vip*", 4, 1},
    {"*", 6, 1},
};

namespace {

constexpr Vector2 kScreen{1136, 640}, kPage{932, 496};  // the room that a window has for its pages
constexpr Vector2 kBeyondScreen{3000, 2000};
constexpr Color kShade{0, 0, 0, 0.5f};
constexpr float kTitle = 48, kEdge = 24, kGap = 8, kColumn = 220, kCell = 84, kCellScale = 0.75f, kLine = 22,
                kSign = 24, kTallLeast = 160, kTall = 260;
constexpr int kFontSize = 18, kHeadSize = 24, kUnsaidFontSize = 14;  // the engine's own, which no file asks for

// Parts that share a place, and the room that they take.
struct Block {
  std::vector<SceneNode*> parts;
  PartKind kind;        // of the first; a group of one is its part
  SceneNode* core;      // that part
  Vector2 size, place;  // from the top left corner of the group
};

using Blocks = std::vector<Block>;

void SetSize(SceneNode& part, Vector2 size) {
  UiRect& rect = part.NeedRect();
  if (!TemplateFile::SizeTold(part)) rect.SetSize(size);
}

// The place counts from the top left corner of the group.
void Put(SceneNode& part, Vector2 place, Vector2 group) {
  UiRect& rect = part.NeedRect();
  if (TemplateFile::PlaceTold(part)) return;
  const Vector2 size = Scale(rect.Size(), Vector2(part.Transform().LocalScale()));
  rect.SetAnchored(Vector2{place.x - group.x / 2, group.y / 2 - place.y - size.y} + Scale(size, rect.Pivot()));
}

// A text whose size is told was measured for its letters.
void Readable(Text& text, int size = kFontSize) {
  if (text.FontSize() == kUnsaidFontSize && !TemplateFile::SizeTold(text.Node())) text.SetFontSize(size);
}

void HeadLine(Text& text) {
  Readable(text, kHeadSize);
  text.SetAlignment(TextAnchor::MiddleCenter);
}

void Cover(SceneNode& part) {
  UiRect& rect = part.NeedRect();
  if (TemplateFile::PlaceTold(part) || TemplateFile::SizeTold(part)) return;
  rect.SetAnchors({0, 0}, {1, 1});
  rect.SetSizeDelta({});
  rect.SetAnchored({});
}

bool TakesRoom(PartKind kind) { return kind > PartKind::Mark; }
bool IsFrame(PartKind kind) {
  return kind == PartKind::TitleBar || kind == PartKind::Close || kind == PartKind::SideTabs;
}
bool IsList(PartKind kind) { return kind == PartKind::List || kind == PartKind::Scroll; }
bool IsTall(PartKind kind) { return IsList(kind) || kind == PartKind::Figure || kind == PartKind::PageHost; }
bool IsPressed(PartKind kind) { return kind == PartKind::Button || kind == PartKind::MainButton; }
bool IsGroup(PartKind kind) { return kind == PartKind::Group || kind == PartKind::Card; }

// Places what one template holds.
class Arranger {
 public:
  void Window(SceneNode& root, const std::string& name);
  void Row(SceneNode& row, float width);

 private:
  PartKind Kind(const SceneNode& part);
  SceneNode* OnlyPart(const SceneNode& group);
  Block BlockOf(SceneNode& part);
  bool ShareAPlace(const SceneNode& group, const SceneNode& first, const SceneNode& second);
  std::string_view TabOf(const SceneNode& part) const;
  bool HasFrame(const SceneNode& group, int depth = 0);
  bool HoldsTall(const SceneNode& group, int depth = 0);
  bool HoldsButton(const SceneNode& group);
  // What starts hidden and is too much to come in front of the rest.
  bool IsPage(const SceneNode& group) { return HoldsTall(group) && !HasFrame(group); }
  void Collect(SceneNode& group, bool window, Blocks& blocks);
  void Framed(SceneNode& window, Vector2 most);

  Vector2 Spread(Blocks& blocks, Vector2 room);
  Vector2 Flow(Blocks& blocks, Vector2 room);
  float Columns(Blocks& groups, float width, float y);
  void Place(const Blocks& blocks, Vector2 from, Vector2 group);
  void Size(Block& block, Vector2 room);
  Vector2 SizeOf(SceneNode& part, Vector2 room);
  static Vector2 SizeOfText(Text& text, Vector2 room);
  Vector2 Group(SceneNode& group, Vector2 room);
  Vector2 Slots(SceneNode& part, Vector2 room);
  float ListWish(SceneNode& part);
  float StripHeight(SceneNode& part);
  void Tall(SceneNode& part, Vector2 size);
  Vector2 ButtonSize(SceneNode& part);
  void Scroll(SceneNode& content, float width);
  void Icon(SceneNode& icon);
  void Inside(SceneNode& part, PartKind kind);
  void Signs(SceneNode& group);
  void Overlay(SceneNode& group);
  void Frame(Vector2 window);
  void Shade(SceneNode& window);
  void Title(SceneNode& window, const std::string& name);
  void Prototypes(SceneNode& root, float width);

  std::unordered_map<const SceneNode*, PartKind> kinds_;
  std::vector<std::string> tabs_;  // what the tabs are called
  std::vector<SceneNode*> frame_;  // the window's, wherever they hang
  std::vector<SceneNode*> masks_;
  std::vector<SceneNode*> popups_;  // windows within the window
  std::vector<SceneNode*> hidden_;  // groups that take no room: they come in front of the others, or are copied
  std::set<const SceneNode*> rows_;
  std::set<const InfinityGrid*> sized_;
  float listWidth_ = 0;
};

}  // namespace

PartKind Arranger::Kind(const SceneNode& part) {
  const auto [known, fresh] = kinds_.try_emplace(&part);
  if (fresh) known->second = KindOf(part);
  return known->second;
}

static std::string TabName(const SceneNode& tab) {
  std::string name = PlainName(tab.Name());
  for (const std::string_view word : {"toggle", "tab", "btn"}) {
    if (const auto at = name.find(word); at != name.npos) name.erase(at, word.size());
  }
  return name;
}

// The tab whose name the part bears; empty for none.
std::string_view Arranger::TabOf(const SceneNode& part) const {
  const std::string name = PlainName(part.Name());
  std::string_view best;
  for (const std::string& tab : tabs_) {
    if (tab.size() > best.size() && name.find(tab) != name.npos) best = tab;
  }
  return best;
}

// Whether the code shows one at a time.
bool Arranger::ShareAPlace(const SceneNode& group, const SceneNode& first, const SceneNode& second) {
  if (NameMatches(group.Name(), kHoldsOneAtATime)) return true;
  if (!first.Active() && !second.Active() && (!IsGroup(Kind(first)) || (IsPage(first) && IsPage(second)))) return true;
  if (!tabs_.empty() && Kind(first) >= PartKind::List && Kind(second) >= PartKind::List) {
    const auto tab = TabOf(first), other = TabOf(second);
    if (!tab.empty() && !other.empty() && tab != other) return true;
  }
  return std::ranges::any_of(kOneAtATime, [&](std::string_view names) {
    return NameMatches(first.Name(), names) && NameMatches(second.Name(), names);
  });
}

Block Arranger::BlockOf(SceneNode& part) {
  Block block{{&part}, Kind(part), &part, {}, {}};
  while (block.kind == PartKind::Group) {
    SceneNode* only = OnlyPart(*block.core);
    if (!only) break;
    block.core = only;
    block.kind = Kind(*only);
  }
  return block;
}

// None when there are none or several.
SceneNode* Arranger::OnlyPart(const SceneNode& group) {
  SceneNode* only = nullptr;
  for (const auto& child : group.Children()) {
    if (!TakesRoom(Kind(*child))) continue;
    if (only) return nullptr;
    only = child.Get();
  }
  return only;
}

bool Arranger::HasFrame(const SceneNode& group, int depth) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (IsFrame(kind) || kind == PartKind::Mask) return true;
    if (depth < 2 && kind == PartKind::Group && child->Active() && NameMatches(child->Name(), kWrappers) &&
        HasFrame(*child, depth + 1)) {
      return true;
    }
  }
  return false;
}

bool Arranger::HoldsTall(const SceneNode& group, int depth) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (IsTall(kind) || (IsGroup(kind) && depth < 2 && HoldsTall(*child, depth + 1))) return true;
  }
  return false;
}

bool Arranger::HoldsButton(const SceneNode& group) {
  const auto children = group.Children();
  return std::ranges::any_of(children, [&](const auto& child) { return IsPressed(Kind(*child)); });
}

void Arranger::Collect(SceneNode& group, bool window, Blocks& blocks) {
  SceneNode* before = nullptr;
  const SceneNode* only = window ? OnlyPart(group) : nullptr;
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    child->NeedRect();
    if (window && kind == PartKind::Mask) masks_.push_back(child.Get());
    if (!TakesRoom(kind) || TemplateFile::PlaceTold(*child)) continue;
    const bool wraps = window && kind == PartKind::Group && child->Active() && !TemplateFile::SizeTold(*child);
    if (window && (IsFrame(kind) || (kind == PartKind::Title && child->ChildCount() == 0))) {
      frame_.push_back(child.Get());
    } else if (wraps && (child.Get() == only || NameMatches(child->Name(), kWrappers))) {
      Cover(*child);
      Collect(*child, true, blocks);
    } else if (window && kind == PartKind::Group && HasFrame(*child)) {
      popups_.push_back(child.Get());
    } else {
      const bool shares = before && !blocks.empty() && ShareAPlace(group, *before, *child);
      if (!shares && !child->Active() && IsGroup(kind) && !IsPage(*child)) {
        hidden_.push_back(child.Get());
        continue;
      }
      if (shares) {
        blocks.back().parts.push_back(child.Get());
      } else {
        blocks.push_back(BlockOf(*child));
      }
      before = child.Get();
    }
  }
}

Vector2 Arranger::SizeOfText(Text& text, Vector2 room) {
  Readable(text);
  if (text.Alignment() == TextAnchor::UpperLeft) text.SetAlignment(TextAnchor::MiddleLeft);
  const float sign = static_cast<float>(text.FontSize()), line = std::ceil(1.2f * sign);
  if (!text.GetText().empty()) {
    // The code may write another word.
    const float width = std::max(text.PreferredWidth(), std::min(4 * sign, room.x));
    return {std::min(width, room.x), line * std::ceil(width / room.x)};
  }
  const auto wanted =
      std::ranges::find_if(kTextRooms, [&](const TextRoom& one) { return NameMatches(text.Node().Name(), one.names); });
  return {std::min(sign * static_cast<float>(wanted->signs), room.x), line * static_cast<float>(wanted->lines)};
}

static Ref<InfinityGrid> GridOf(const SceneNode& list) {
  auto grid = list.Get<InfinityGrid>();
  for (const auto& child : list.Children()) {
    if (!grid) grid = child->Get<InfinityGrid>();
  }
  return grid;
}

static Ref<SceneNode> RowOf(const SceneNode& list) {
  if (const auto loop = list.Get<LoopList>()) return loop->cell;
  const auto grid = GridOf(list);
  return grid ? grid->RenderGO : nullptr;
}

static int LanesOf(const SceneNode& list) {
  const auto loop = list.Get<LoopList>();
  const auto grid = loop ? nullptr : GridOf(list);
  return std::max(loop ? loop->lanes : grid ? grid->lanes : 1, 1);
}

static float LabelWidth(const SceneNode& part) {
  float width = 0;
  for (const auto& text : part.AllBelow<Text>(true)) {
    Readable(*text);
    width = std::max(width, text->PreferredWidth());
  }
  return width;
}

Vector2 Arranger::SizeOf(SceneNode& part, Vector2 room) {
  switch (Kind(part)) {
    case PartKind::Text:
    case PartKind::Title: {
      const Vector2 own = SizeOfText(*part.Get<Text>(), room);
      if (part.ChildCount() == 0) return own;
      // What hangs on a text follows it in the line.
      Blocks blocks;
      Collect(part, false, blocks);
      const Vector2 rest = Flow(blocks, {std::max(room.x - own.x - kGap, 60.0f), 0});
      SetSize(part, own);
      Place(blocks, {own.x + kGap, 0}, part.Rect()->Size());
      return {own.x + kGap + rest.x, std::max(own.y, rest.y)};
    }
    case PartKind::Stars:
      return {120, kLine};
    case PartKind::Picture:
      return {48, 48};
    case PartKind::Cell:
      part.Transform().SetLocalScale(Vector3::One * kCellScale);
      return {kCell, kCell};
    case PartKind::Bar:
      return {std::min(room.x, 200.0f), 16};
    case PartKind::Field:
      return {std::min(room.x, 240.0f), 40};
    case PartKind::Tool:
    case PartKind::Close:
      return {40, 40};
    case PartKind::Switch:
      return {28 + kGap + LabelWidth(part), 32};
    case PartKind::Tab:
      return {std::max(LabelWidth(part) + 32, 96.0f), 40};
    case PartKind::Button:
    case PartKind::MainButton:
      return ButtonSize(part);
    case PartKind::Slots:
      return Slots(part, room);
    case PartKind::List:
    case PartKind::Scroll:
    case PartKind::Figure:
    case PartKind::PageHost:
      Tall(part, {room.x, room.y > 0 ? room.y : kTallLeast});
      return part.Rect()->Size();
    default:
      return Group(part, room);
  }
}

Vector2 Arranger::Slots(SceneNode& part, Vector2 room) {
  if (part.Get<LayoutGroup>()) return {room.x, kCell};
  const auto set = [](LineLayout& line) {
    line.spacing = kGap;
    line.expandWidth = line.expandHeight = false;
  };
  if (NameMatches(part.Name(), kFilledWithLines)) {
    set(*part.Add<ColumnLayout>());
    return {room.x, kCell + kLine};
  }
  set(*part.Add<RowLayout>());
  return {room.x, kCell};
}

void Arranger::Size(Block& block, Vector2 room) {
  block.size = {};
  for (SceneNode* part : block.parts) {
    const Vector2 wanted = SizeOf(*part, room);
    // A text keeps its own size, whatever hangs on it.
    if (!part->Get<Text>() || part->ChildCount() == 0) SetSize(*part, wanted);
    const Vector2 own = TemplateFile::SizeTold(*part) ? part->Rect()->Size() : wanted;
    const Vector2 real = Scale(own, Vector2(part->Transform().LocalScale()));
    block.size = {std::max(block.size.x, real.x), std::max(block.size.y, real.y)};
  }
}

// As wide as its icons and labels in a line.
Vector2 Arranger::ButtonSize(SceneNode& part) {
  Blocks blocks;
  Collect(part, false, blocks);
  float width = 32;
  for (Block& block : blocks) {
    Size(block, {208, 0});
    width += (Kind(*block.parts.front()) == PartKind::Picture ? 28 : block.size.x) + kGap;
  }
  return {std::clamp(width, 112.0f, 260.0f), 44};
}

// Side by side in lines that wrap; returns where the next line begins.
static float PlaceInLines(Blocks& blocks, float width, float y, float x0 = 0) {
  float x = 0, line = 0;
  for (Block& block : blocks) {
    if (x > 0 && x + block.size.x > width) {
      x = 0;
      y += line + kGap;
      line = 0;
    }
    block.place = {x0 + x, y};
    x += block.size.x + 2 * kGap;
    line = std::max(line, block.size.y);
  }
  return blocks.empty() ? y : y + line + kGap;
}

// In columns, each group below the shortest that it fits under. Returns where the longest ends.
float Arranger::Columns(Blocks& groups, float width, float y) {
  if (groups.empty()) return y;
  const int most = std::max(static_cast<int>((width + kGap) / (kColumn + kGap)), 1);
  const int count = std::min(most, static_cast<int>(groups.size()));
  const float column = (width + kGap) / static_cast<float>(count) - kGap;
  float widest = 0;
  for (Block& block : groups) {
    Size(block, {column, 0});
    widest = std::max(widest, block.size.x);
  }
  if (2 * widest + kGap <= column) {
    // Small ones stand closer.
    const int fit = std::max(static_cast<int>((width + 2 * kGap) / (widest + 2 * kGap)), 1);
    float x = 0, line = 0;
    int i = 0;
    for (Block& block : groups) {
      if (i > 0 && i % fit == 0) {
        x = 0;
        y += line + kGap;
        line = 0;
      }
      block.place = {x, y};
      x += widest + 2 * kGap;
      line = std::max(line, block.size.y);
      ++i;
    }
    return y + line + kGap;
  }
  std::vector<float> ends(static_cast<std::size_t>(count), y);
  for (Block& block : groups) {
    const int wide = std::clamp(static_cast<int>(std::ceil((block.size.x - 1) / (column + kGap))), 1, count);
    int best = 0;
    float top = std::numeric_limits<float>::infinity();
    for (int i = 0; i + wide <= count; ++i) {
      const float end = *std::max_element(ends.begin() + i, ends.begin() + i + wide);
      if (end < top) {
        top = end;
        best = i;
      }
    }
    block.place = {static_cast<float>(best) * (column + kGap), top};
    std::fill(ends.begin() + best, ends.begin() + best + wide, top + block.size.y + kGap);
  }
  return *std::ranges::max_element(ends);
}

static Vector2 ExtentOf(const Blocks& blocks) {
  Vector2 extent;
  for (const Block& block : blocks) {
    extent = {std::max(extent.x, block.place.x + block.size.x), std::max(extent.y, block.place.y + block.size.y)};
  }
  return extent;
}

// Lines first, then cells, inner groups in columns, what is tall in the height that is left, and buttons at the end.
Vector2 Arranger::Flow(Blocks& blocks, Vector2 room) {
  Blocks lines, cells, strips, groups, tall, buttons;
  for (Block& block : blocks) {
    const PartKind kind = block.kind;
    Blocks& into = kind == PartKind::List && StripHeight(*block.core) > 0               ? strips
                   : IsTall(kind) || (IsGroup(kind) && HoldsTall(*block.parts.front())) ? tall
                   : IsGroup(kind)                                                      ? groups
                   : kind == PartKind::Cell || kind == PartKind::Picture                ? cells
                   : IsPressed(kind)                                                    ? buttons
                                                                                        : lines;
    into.push_back(std::move(block));
  }
  float y = 0;
  for (Blocks* some : {&lines, &cells, &buttons}) {
    for (Block& block : *some) Size(block, {room.x, 0});
  }
  if (cells.size() == 1 && !lines.empty() && room.x - cells[0].size.x >= 120) {
    // A picture with its lines beside it.
    const float beside = cells[0].size.x + 2 * kGap;
    cells[0].place = {};
    for (Block& block : lines) Size(block, {room.x - beside, 0});
    y = std::max(PlaceInLines(lines, room.x - beside, 0, beside), cells[0].size.y + kGap);
  } else {
    y = PlaceInLines(lines, room.x, y);
    y = PlaceInLines(cells, room.x, y);
  }
  for (Block& block : strips) Size(block, {room.x, 0});
  y = PlaceInLines(strips, room.x, y);
  y = Columns(groups, room.x, y);
  const float foot = PlaceInLines(buttons, room.x, 0);
  if (!tall.empty()) {
    const float height = room.y > 0 ? std::clamp(room.y - y - foot, kTallLeast, 460.0f) : kTall;
    const int across =
        std::clamp(static_cast<int>((room.x + kGap) / (kColumn + kGap)), 1, static_cast<int>(tall.size()));
    const float width = (room.x + kGap) / static_cast<float>(across) - kGap;
    for (Block& block : tall) Size(block, {width, height});
    y = PlaceInLines(tall, room.x + kGap, y);
  }
  // The deeds of a window stand at its foot.
  const bool window = room.y > 0;
  const float end = buttons.empty() ? y : std::max(y, window ? room.y - foot + kGap : y);
  for (Block& block : buttons) block.place.y += end;
  blocks.clear();
  for (Blocks* some : {&lines, &cells, &strips, &groups, &tall, &buttons}) {
    std::ranges::move(*some, std::back_inserter(blocks));
  }
  return ExtentOf(blocks);
}

// How wide a list would be with all that a row holds in one line.
float Arranger::ListWish(SceneNode& part) {
  if (TemplateFile::SizeTold(part)) return part.Rect()->Width();
  const auto row = RowOf(part);
  if (!row) return 320;
  const auto lanes = static_cast<float>(LanesOf(part));
  if (Kind(*row) == PartKind::Cell) return lanes * (kCell + kGap);
  Blocks blocks;
  Collect(*row, false, blocks);
  float width = 4 * kGap;
  for (Block& block : blocks) {
    Size(block, {kColumn, 0});
    width += block.size.x + kGap;
  }
  return std::max(width * lanes, 240.0f);
}

// What there is to choose at the left, what was chosen in the middle, and all else at the right.
Vector2 Arranger::Spread(Blocks& blocks, Vector2 room) {
  Blocks lists, figures, rest;
  for (Block& block : blocks) {
    (IsList(block.kind) && StripHeight(*block.core) == 0 ? lists
     : block.kind == PartKind::Figure                    ? figures
                                                         : rest)
        .push_back(std::move(block));
  }
  const auto join = [&] {
    blocks.clear();
    for (Blocks* some : {&lists, &figures, &rest}) std::ranges::move(*some, std::back_inserter(blocks));
  };
  float wish = 0;
  for (const Block& block : lists) wish = std::max(wish, ListWish(*block.core));
  const bool wide = figures.empty() && (wish > room.x / 2 || lists.size() > 2);
  if (rest.empty() || lists.size() + figures.size() == 0 || wide) {
    // Rows that need the width get it, unless too little height would be left.
    Blocks tried = rest;
    if (!wide || Flow(tried, {room.x, 0}).y < room.y - 200) {
      join();
      return Flow(blocks, room);
    }
  }
  float x = 0;
  const auto column = [&](Blocks& some, float width) {
    if (some.empty()) return;
    const float height = (room.y + kGap) / static_cast<float>(some.size()) - kGap;
    float y = 0, widest = 0;
    for (Block& block : some) {
      Size(block, {width, height});
      block.place = {x, y};
      y += block.size.y + kGap;
      widest = std::max(widest, block.size.x);
    }
    x += widest + 2 * kGap;
  };
  column(lists, std::clamp(wish, 260.0f, figures.empty() ? 0.6f * room.x : 280.0f));
  column(figures, 280);
  Flow(rest, {room.x - x, room.y});
  for (Block& block : rest) block.place.x += x;
  join();
  return ExtentOf(blocks);
}

// What takes no room: backgrounds and frames lie on the whole group, other signs and red dots in its upper corners.
void Arranger::Signs(SceneNode& group) {
  const Vector2 whole = group.NeedRect().Size();
  float x = 0;
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::Background || (kind == PartKind::Mark && NameMatches(child->Name(), kOverAll))) {
      Cover(*child);
    } else if (kind == PartKind::RedDot) {
      SetSize(*child, {16, 16});
      Put(*child, {whole.x - 12, -4}, whole);
    } else if (kind == PartKind::Mark) {
      SetSize(*child, {kSign, kSign});
      Put(*child, {x, 0}, whole);
      if (child->Active()) x += kSign;
    }
  }
}

void Arranger::Place(const Blocks& blocks, Vector2 from, Vector2 group) {
  for (const Block& block : blocks) {
    for (SceneNode* part : block.parts) {
      Put(*part, from + block.place, group);
      Inside(*part, Kind(*part));
    }
  }
}

// Gives the parts of a group their places within that width, and the group its size.
Vector2 Arranger::Group(SceneNode& group, Vector2 room) {
  UiRect& box = group.NeedRect();
  if (TemplateFile::SizeTold(group)) room = box.Size();
  const Vector2 edge = Kind(group) == PartKind::Card ? Vector2{kGap, kGap} : Vector2{};
  Blocks blocks;
  Collect(group, false, blocks);
  // Of signs and pictures alone: as large as a cell.
  const Vector2 size = blocks.empty() ? Vector2{kCell, kCell} : Flow(blocks, room - edge * 2);
  SetSize(group, size + edge * 2);
  blocks.empty() ? Icon(group) : Signs(group);
  Place(blocks, edge, box.Size());
  return box.Size();
}

// What stands side by side in a line is spread over the width, so that the rows of a list make columns.
void Arranger::Row(SceneNode& row, float width) {
  rows_.insert(&row);
  UiRect& box = row.NeedRect();
  if (Kind(row) == PartKind::Cell) return SetSize(row, {kCell, kCell});
  if (TemplateFile::SizeTold(row)) width = box.Width();
  Blocks blocks;
  Collect(row, false, blocks);
  // The picture first, what can be done with it at the end.
  std::ranges::stable_sort(blocks, {}, [&](const Block& block) {
    if (block.kind == PartKind::Cell || block.kind == PartKind::Picture) return 0;
    return IsPressed(block.kind) || (IsGroup(block.kind) && HoldsButton(*block.core)) ? 2 : 1;
  });
  const float inner = width - 2 * kGap;
  float needed = 0, height = 0;
  for (Block& block : blocks) {
    Size(block, {std::max(inner / 2, 120.0f), 0});
    needed += block.size.x + kGap;
    height = std::max(height, block.size.y);
  }
  if (needed - kGap <= inner) {
    const float spare = (inner - needed + kGap) / std::max(static_cast<float>(blocks.size()), 1.0f);
    float x = 0;
    for (Block& block : blocks) {
      block.place = {x, (height - block.size.y) / 2};
      x += block.size.x + kGap + spare;
    }
    if (!blocks.empty() && IsPressed(blocks.back().kind)) blocks.back().place.x = inner - blocks.back().size.x;
  } else {
    height = Flow(blocks, {inner, 0}).y;
  }
  SetSize(row, {width, std::max(height, kLine) + 2 * kGap});
  Signs(row);
  Place(blocks, {kGap, kGap}, box.Size());
}

void Arranger::Tall(SceneNode& part, Vector2 size) {
  if (const float height = StripHeight(part); height > 0) size.y = height;
  SetSize(part, size);
  const Vector2 real = part.Rect()->Size();
  if (Kind(part) == PartKind::Figure || Kind(part) == PartKind::PageHost) return;
  listWidth_ = std::max(listWidth_, real.x);
  const auto viewport = part.Find("Viewport");
  if (viewport) Cover(*viewport);
  if (const auto list = part.Get<LoopList>()) {
    if (list->content) Cover(*list->content);
    if (list->cell && !list->sideways) Row(*list->cell, real.x / static_cast<float>(std::max(list->lanes, 1)));
    return;
  }
  if (const auto grid = GridOf(part)) {
    if (&grid->Node() != &part) Cover(grid->Node());
    if (!grid->RenderGO) return;
    if (!dynamic_cast<DynamicHorizontalListRenderer*>(grid.Get())) {
      Row(*grid->RenderGO, real.x / static_cast<float>(std::max(grid->lanes, 1)));
    }
    // Unless the file says it; a list may be arranged more than once.
    if (grid->CellSize == Vector2{20, 20}) sized_.insert(grid.Get());
    if (sized_.contains(grid.Get())) grid->CellSize = grid->RenderGO->Rect()->Size();
    return;
  }
  if (const auto view = part.Get<ScrollView>(); view && view->content) return Scroll(*view->content, real.x);
  const auto holder = viewport ? viewport : Ref<SceneNode>(&part);
  for (const auto& content : holder->Children()) {
    if (TakesRoom(Kind(*content))) Scroll(*content, real.x);
  }
}

// A list that runs sideways is as high as its cells; 0 for the others.
float Arranger::StripHeight(SceneNode& part) {
  if (Kind(part) != PartKind::List) return 0;
  const auto loop = part.Get<LoopList>();
  const auto grid = loop ? nullptr : GridOf(part);
  if (loop ? !loop->sideways : !dynamic_cast<DynamicHorizontalListRenderer*>(grid.Get())) return 0;
  const auto row = RowOf(part);
  if (!row) return 0;
  Row(*row, kColumn);
  return row->Rect()->Height() * static_cast<float>(std::max(loop ? loop->lanes : grid->lanes, 1));
}

// Hangs at the top edge of its view and is as long as what it holds.
void Arranger::Scroll(SceneNode& content, float width) {
  if (TemplateFile::PlaceTold(content) || TemplateFile::SizeTold(content)) return;
  const Vector2 size = SizeOf(content, {width, 0});
  UiRect& box = content.NeedRect();
  box.SetPivot({0.5f, 1});
  box.SetAnchors({0.5f, 1}, {0.5f, 1});
  box.SetSize({width, size.y});
  box.SetAnchored({});
}

// Pictures fill an icon, the name stands at its foot and a number in its corner.
void Arranger::Icon(SceneNode& icon) {
  const Vector2 whole = icon.NeedRect().Size();
  for (const auto& child : icon.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::Text) {
      const auto text = child->Get<Text>();
      Readable(*text, 16);
      text->SetAlignment(TextAnchor::LowerRight);
      SetSize(*child, {whole.x - 8, 20});
      Put(*child, {4, whole.y - 22}, whole);
    } else if (kind == PartKind::RedDot) {
      SetSize(*child, {16, 16});
      Put(*child, {whole.x - 12, -4}, whole);
    } else if (kind != PartKind::Effect) {
      Cover(*child);
      Icon(*child);
    }
  }
}

void Arranger::Inside(SceneNode& part, PartKind kind) {
  if (IsPressed(kind) || kind == PartKind::Tab || kind == PartKind::Tool || kind == PartKind::Switch) Overlay(part);
  if (kind == PartKind::Cell && !part.Get<Button>()) Icon(part);
}

// Labels, backgrounds and signs lie on the whole of what holds them, a red dot on its corner.
void Arranger::Overlay(SceneNode& group) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::RedDot) {
      SetSize(*child, {16, 16});
      Put(*child, {group.NeedRect().Width() - 12, -4}, group.Rect()->Size());
    } else if (kind != PartKind::Effect && kind != PartKind::Prototypes) {
      Cover(*child);
      if (const auto text = child->Get<Text>()) {
        Readable(*text);
        text->SetAlignment(TextAnchor::MiddleCenter);
      }
      Overlay(*child);
    }
  }
}

void Arranger::Frame(Vector2 window) {
  for (SceneNode* part : frame_) {
    const PartKind kind = Kind(*part);
    if (kind == PartKind::SideTabs) {
      SetSize(*part, {80, window.y - kTitle - 2 * kEdge});
      Put(*part, {-56, kTitle + kEdge}, window);
      continue;
    }
    if (kind == PartKind::Title) {
      SetSize(*part, {window.x - 2 * kTitle, kTitle});
      Put(*part, {kTitle, 0}, window);
      HeadLine(*part->Get<Text>());
      continue;
    }
    SceneNode* close = kind == PartKind::Close ? part : nullptr;
    if (!close) {
      SetSize(*part, {window.x, kTitle});
      Put(*part, {}, window);
      for (const auto& child : part->Children()) {
        if (Kind(*child) == PartKind::Close) {
          close = child.Get();
        } else {
          SetSize(*child, {window.x - 2 * kTitle, kTitle});
          Put(*child, {kTitle, 0}, {window.x, kTitle});
          Overlay(*child);
          if (const auto text = child->Below<Text>(true)) HeadLine(*text);
        }
      }
    }
    if (!close) continue;
    SetSize(*close, {40, 40});
    Put(*close, {window.x - 44, 4}, close == part ? window : Vector2{window.x, kTitle});
    Overlay(*close);
  }
}

// Darkens what lies behind the window. A touch beside it reaches the part that closes it, if the code has one.
void Arranger::Shade(SceneNode& window) {
  for (SceneNode* mask : masks_) {
    if (!mask->Get<Button>()) continue;
    SetSize(*mask, kBeyondScreen);
    mask->ToFirst();
  }
  SceneNode& shade = TemplateFile::NodeAt(window, "WindowShade");
  shade.ToFirst();
  const auto image = shade.Add<Image>();
  image->SetColor(kShade);
  image->catchesTouches = false;
  SetSize(shade, kBeyondScreen);
}

// A window whose code shows no title bears its name.
void Arranger::Title(SceneNode& window, const std::string& name) {
  SceneNode* bar = nullptr;
  for (SceneNode* part : frame_) {
    if (Kind(*part) == PartKind::Title) return;
    if (Kind(*part) == PartKind::TitleBar) bar = part;
  }
  if (name.empty() || (bar && bar->Below<Text>(true))) return;
  const float width = window.Rect()->Width();
  if (!bar) {
    bar = &TemplateFile::NodeAt(window, "WindowTitle");
    bar->ToFirst();
    SetSize(*bar, {width, kTitle});
    Put(*bar, {}, window.Rect()->Size());
  }
  SceneNode& label = TemplateFile::NodeAt(*bar, "Name");
  const auto text = label.Add<Text>();
  text->SetText(name);
  HeadLine(*text);
  text->catchesTouches = false;
  SetSize(label, {width - 2 * kTitle, kTitle});
}

// A title bar on top, then what the window holds; no larger than that needs.
void Arranger::Framed(SceneNode& window, Vector2 most) {
  const Vector2 from{kEdge, kTitle + kEdge / 2};
  std::vector<Vector2> sizes{{460, 360}, {700, 460}, {980, 580}};
  if (TemplateFile::SizeTold(window)) sizes = {window.Rect()->Size()};
  for (const Vector2& size : sizes) {
    const bool last = size == sizes.back() || size.x >= most.x;
    frame_.clear();
    masks_.clear();
    popups_.clear();
    hidden_.clear();
    Blocks blocks;
    Collect(window, true, blocks);
    const bool full = std::ranges::any_of(blocks, [](const Block& one) { return one.kind == PartKind::PageHost; }) ||
                      std::ranges::any_of(frame_, [&](auto* part) { return Kind(*part) == PartKind::SideTabs; });
    if (full && !last) continue;
    const Vector2 room{size.x - 2 * from.x, size.y - from.y - kEdge};
    const Vector2 used = last ? Spread(blocks, room) : Flow(blocks, {room.x, 0});
    if (!last && (used.y > room.y || used.x > room.x)) continue;
    SetSize(window, {size.x, last ? size.y : std::max(used.y + from.y + kEdge, 200.0f)});
    const Vector2 whole = window.Rect()->Size();
    Place(blocks, from, whole);
    Frame(whole);
    if (!TemplateFile::PlaceTold(window)) Shade(window);
    break;
  }
  for (SceneNode* popup : std::exchange(popups_, {})) {
    Framed(*popup, {700, 460});
    popup->ToLast();
  }
}

void Arranger::Window(SceneNode& root, const std::string& name) {
  for (const auto& toggle : root.AllBelow<Toggle>(true)) {
    if (Kind(toggle->Node()) == PartKind::Tab) tabs_.push_back(TabName(toggle->Node()));
  }
  std::erase_if(tabs_, [](const std::string& name) { return name.size() < 3; });
  // A file may spread it over the screen.
  const bool screen = TemplateFile::SizeTold(root) && root.Rect()->Width() < 1;
  if (!screen && HasFrame(root)) {
    Framed(root, {980, 580});
    Title(root, name);
  } else {
    // A page of another window, or a screen of its own, on which windows lie.
    SetSize(root, kPage);
    const Vector2 whole = screen ? kScreen : root.Rect()->Size();
    const Vector2 from = screen ? Vector2{kEdge, kEdge} : Vector2{};
    Blocks blocks;
    Collect(root, !screen, blocks);
    if (screen) {
      std::erase_if(blocks, [&](const Block& block) {
        if (!IsGroup(Kind(*block.parts.front())) || !HasFrame(*block.parts.front())) return false;
        popups_.push_back(block.parts.front());
        return true;
      });
    }
    const bool full = screen || std::ranges::any_of(blocks, [&](const Block& block) {
                        return IsTall(block.kind) || (IsGroup(block.kind) && HoldsTall(*block.core));
                      });
    const Vector2 used = Spread(blocks, {whole.x - 2 * from.x, full ? whole.y - 2 * from.y : 0});
    if (full) {
      Place(blocks, from, whole);
    } else {
      // Little stands in the middle, and is no larger than it needs.
      SetSize(root, used);
      Place(blocks, {}, root.Rect()->Size());
    }
    for (SceneNode* popup : std::exchange(popups_, {})) {
      Framed(*popup, {700, 460});
      popup->ToLast();
    }
  }
  const float width = listWidth_ > 0 ? listWidth_ : root.Rect()->Width() / 2;
  while (!hidden_.empty()) {
    for (SceneNode* part : std::exchange(hidden_, {})) {
      if (rows_.contains(part)) continue;
      if (part->Components().empty()) {
        Group(*part, {std::min(width, 460.0f), 0});
      } else {
        Row(*part, width);
      }
    }
  }
  Prototypes(root, width);
}

// Rows that code copies into a group: as wide as the window's lists.
void Arranger::Prototypes(SceneNode& root, float width) {
  for (const auto& child : root.Children()) {
    if (Kind(*child) == PartKind::Prototypes) {
      const bool holder = child->Components().empty();
      if (!holder && !rows_.contains(child.Get())) Row(*child, width);
      for (const auto& row : child->Children()) {
        if (holder && !rows_.contains(row.Get())) Row(*row, width);
      }
    } else {
      Prototypes(*child, width);
    }
  }
}

// What lies over the scene all the time, and the stickers of a photo, are placed by hand.
static constexpr std::string_view kPlacedByHand[] = {"Template/Main/", "UI/MainUI/", "UI/HeadInfoView/",
                                                     "Template/TakePhoto/", "UI/TakePhoto/"};

void Arrangement::Arrange(SceneNode& root, const std::string& name) {
  if (!root.Rect()) return;
  Arranger arranger;
  if (root.Get<BaseUIView>()) {
    arranger.Window(root, name);
  } else if (KindOf(root) != PartKind::Cell) {
    arranger.Row(root, 320);
  }
}

void Arrangement::Install() {
  const auto names = std::make_shared<std::optional<engine::Json>>();
  TemplateFile::WhenBuilt([names](SceneNode& root, std::string_view path) {
    if (std::ranges::any_of(kPlacedByHand, [&](auto folder) { return path.starts_with(folder); })) return;
    if (!*names) {
      const auto text = engine::Assets::ResourceText("Look/WindowNames");
      *names = text ? engine::Json::Parse(*text, "WindowNames") : engine::Json::Object();
    }
    const engine::Json* name = (*names)->Find(path);
    Arrange(root, name ? name->Text() : "");
  });
}

}  // namespace G
