#include "ui/look/Arrangement.h"

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Text.h"
#include "ui/BaseUIView.h"
#include "ui/lists/InfinityGrid.h"
#include "ui/look/Parts.h"

namespace G {

using engine::TemplateFile;

// Parts that the code shows one at a time share a place: neighbours whose names both fit a line, and all children of a
// group of such a name.
static constexpr std::string_view kOneAtATime[] = {
    "state type", "panelcan* panelhave* panelnot*", "*win *lose *success *fail", "active notactive",
    "open close", "summonfree summonnotfree"};
static constexpr std::string_view kHoldsOneAtATime = "panels views pages states";
// Groups of a window that only hold its parts together.
static constexpr std::string_view kWrappers =
    "bg background panel content main view canvas highcanvas container root page layout gobj* imagebg";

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

constexpr Vector2 kLargest{980, 580}, kPage{932, 508};
constexpr float kTitle = 48, kEdge = 24, kGap = 8, kColumn = 220, kCell = 84, kLine = 24;
constexpr int kFontSize = 18, kUnsaidFontSize = 14;  // the engine's own, which no file asks for

// Parts that share a place, and the room that they take.
struct Block {
  std::vector<SceneNode*> parts;
  PartKind kind;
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
  const Vector2 size = rect.Size();
  rect.SetAnchored(Vector2{place.x - group.x / 2, group.y / 2 - place.y - size.y} + Scale(size, rect.Pivot()));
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
bool IsLabelled(PartKind kind) { return IsPressed(kind) || kind == PartKind::Tab || kind == PartKind::Tool; }

// Places what one template holds.
class Arranger {
 public:
  void Window(SceneNode& root);
  void Row(SceneNode& row, float width);
  void Prototypes(SceneNode& root, float width);

 private:
  void Collect(SceneNode& group, bool window, Blocks& blocks);
  Vector2 Group(SceneNode& group, Vector2 room);
  Vector2 Flow(Blocks& blocks, Vector2 room);
  void Place(const Blocks& blocks, Vector2 from, Vector2 group);
  void Size(Block& block, Vector2 room);
  Vector2 SizeOf(SceneNode& part, PartKind kind, Vector2 room);
  static Vector2 SizeOfText(Text& text, Vector2 room);
  void Tall(SceneNode& part, Vector2 size);
  void Frame(Vector2 window);
  void Overlay(SceneNode& group);

  std::vector<SceneNode*> frame_;  // the window's, wherever they hang
  std::set<const SceneNode*> rows_;
  float listWidth_ = 0;
};

}  // namespace

static bool ShareAPlace(const SceneNode& group, const SceneNode& first, const SceneNode& second) {
  if (NameMatches(group.Name(), kHoldsOneAtATime)) return true;
  if (!first.Active() && !second.Active()) return true;
  return std::ranges::any_of(kOneAtATime, [&](std::string_view names) {
    return NameMatches(first.Name(), names) && NameMatches(second.Name(), names);
  });
}

void Arranger::Collect(SceneNode& group, bool window, Blocks& blocks) {
  SceneNode* before = nullptr;
  for (const auto& child : group.Children()) {
    const PartKind kind = KindOf(*child);
    child->NeedRect();
    if (!TakesRoom(kind) || TemplateFile::PlaceTold(*child)) continue;
    if (window && IsFrame(kind)) {
      frame_.push_back(child.Get());
    } else if (window && kind == PartKind::Group && child->Active() && !TemplateFile::SizeTold(*child) &&
               NameMatches(child->Name(), kWrappers)) {
      Cover(*child);
      Collect(*child, true, blocks);
    } else {
      if (before && !blocks.empty() && ShareAPlace(group, *before, *child)) {
        blocks.back().parts.push_back(child.Get());
      } else {
        blocks.push_back({{child.Get()}, kind});
      }
      before = child.Get();
    }
  }
}

Vector2 Arranger::SizeOfText(Text& text, Vector2 room) {
  if (text.FontSize() == kUnsaidFontSize) text.SetFontSize(kFontSize);
  if (text.Alignment() == TextAnchor::UpperLeft) text.SetAlignment(TextAnchor::MiddleLeft);
  const float sign = static_cast<float>(text.FontSize()), line = std::ceil(1.2f * sign);
  if (!text.GetText().empty()) {
    const float width = std::max(text.PreferredWidth(), 1.0f);
    return {std::min(width, room.x), line * std::ceil(width / room.x)};
  }
  const auto wanted =
      std::ranges::find_if(kTextRooms, [&](const TextRoom& one) { return NameMatches(text.Node().Name(), one.names); });
  return {std::min(sign * static_cast<float>(wanted->signs), room.x), line * static_cast<float>(wanted->lines)};
}

static float LabelWidth(const SceneNode& part) {
  float width = 0;
  for (const auto& text : part.AllBelow<Text>(true)) {
    if (text->FontSize() == kUnsaidFontSize) text->SetFontSize(kFontSize);
    width = std::max(width, text->PreferredWidth());
  }
  return width;
}

Vector2 Arranger::SizeOf(SceneNode& part, PartKind kind, Vector2 room) {
  switch (kind) {
    case PartKind::Text:
    case PartKind::Title:
      return SizeOfText(*part.Get<Text>(), room);
    case PartKind::Stars:
      return {120, kLine};
    case PartKind::Picture:
      return {48, 48};
    case PartKind::Cell:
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
      return {std::clamp(LabelWidth(part) + 40, 112.0f, 240.0f), 44};
    case PartKind::Slots:
      return {room.x, kCell};
    default:
      return Group(part, room);
  }
}

void Arranger::Size(Block& block, Vector2 room) {
  for (SceneNode* part : block.parts) {
    SetSize(*part, SizeOf(*part, block.parts.size() > 1 ? KindOf(*part) : block.kind, room));
    const Vector2 real = part->Rect()->Size();
    block.size = {std::max(block.size.x, real.x), std::max(block.size.y, real.y)};
  }
}

// Side by side in lines that wrap; returns where the next line begins.
static float PlaceInLines(Blocks& blocks, float width, float y) {
  float x = 0, line = 0;
  for (Block& block : blocks) {
    if (x > 0 && x + block.size.x > width) {
      x = 0;
      y += line + kGap;
      line = 0;
    }
    block.place = {x, y};
    x += block.size.x + 2 * kGap;
    line = std::max(line, block.size.y);
  }
  return blocks.empty() ? y : y + line + kGap;
}

// Lines first, then cells, inner groups in columns, what is tall in the height that is left, and buttons at the end.
Vector2 Arranger::Flow(Blocks& blocks, Vector2 room) {
  Blocks lines, cells, groups, tall, buttons;
  for (Block& block : blocks) {
    const PartKind kind = block.kind;
    Blocks& into = IsTall(kind)                                          ? tall
                   : kind == PartKind::Group                             ? groups
                   : kind == PartKind::Cell || kind == PartKind::Picture ? cells
                   : IsPressed(kind)                                     ? buttons
                                                                         : lines;
    into.push_back(std::move(block));
  }
  float y = 0;
  for (Blocks* some : {&lines, &cells}) {
    for (Block& block : *some) Size(block, room);
    y = PlaceInLines(*some, room.x, y);
  }
  if (!groups.empty()) {
    const int most = std::max(static_cast<int>((room.x + kGap) / (kColumn + kGap)), 1);
    const int count = std::min(most, static_cast<int>(groups.size()));
    const float width = (room.x + kGap) / static_cast<float>(count) - kGap;
    std::vector<float> ends(static_cast<std::size_t>(count), y);
    for (Block& block : groups) {
      Size(block, {width, 0});
      const auto shortest = std::ranges::min_element(ends);
      block.place = {static_cast<float>(shortest - ends.begin()) * (width + kGap), *shortest};
      *shortest += block.size.y + kGap;
    }
    y = *std::ranges::max_element(ends);
  }
  for (Block& block : buttons) Size(block, room);
  const float foot = PlaceInLines(buttons, room.x, 0);
  if (!tall.empty()) {
    const float height = std::clamp(room.y - y - foot, 120.0f, 460.0f);
    const float width = (room.x + kGap) / static_cast<float>(tall.size()) - kGap;
    float x = 0;
    for (Block& block : tall) {
      block.size = {width, height};
      block.place = {x, y};
      for (SceneNode* part : block.parts) Tall(*part, block.size);
      x += width + kGap;
    }
    y += height + kGap;
  }
  for (Block& block : buttons) block.place.y += y;
  y += foot;
  blocks.clear();
  for (Blocks* some : {&lines, &cells, &groups, &tall, &buttons}) {
    std::ranges::move(*some, std::back_inserter(blocks));
  }
  return {room.x, std::max(y - kGap, 0.0f)};
}

void Arranger::Place(const Blocks& blocks, Vector2 from, Vector2 group) {
  for (const Block& block : blocks) {
    for (SceneNode* part : block.parts) {
      Put(*part, from + block.place, group);
      if (IsLabelled(block.kind)) Overlay(*part);
    }
  }
}

// Gives the parts of a group their places within that width, and the group its size.
Vector2 Arranger::Group(SceneNode& group, Vector2 room) {
  UiRect& box = group.NeedRect();
  if (TemplateFile::SizeTold(group)) room = box.Size();
  Blocks blocks;
  Collect(group, false, blocks);
  SetSize(group, Flow(blocks, room));
  Place(blocks, {}, box.Size());
  return box.Size();
}

// What stands side by side in a line is spread over the width, so that the rows of a list are columns.
void Arranger::Row(SceneNode& row, float width) {
  rows_.insert(&row);
  UiRect& box = row.NeedRect();
  if (TemplateFile::SizeTold(row)) width = box.Width();
  Blocks blocks;
  Collect(row, false, blocks);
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
  Place(blocks, {kGap, kGap}, box.Size());
}

void Arranger::Tall(SceneNode& part, Vector2 size) {
  SetSize(part, size);
  const Vector2 real = part.Rect()->Size();
  listWidth_ = std::max(listWidth_, real.x);
  if (const auto viewport = part.Find("Viewport")) Cover(*viewport);
  if (const auto list = part.Get<LoopList>(); list && list->cell) {
    Row(*list->cell, real.x / static_cast<float>(std::max(list->lanes, 1)));
  }
  auto grid = part.Get<InfinityGrid>();
  for (const auto& child : part.Children()) {
    if (!grid) grid = child->Get<InfinityGrid>();
  }
  if (!grid || !grid->RenderGO) return;
  const bool told = grid->CellSize != Vector2{20, 20};
  Row(*grid->RenderGO, told ? grid->CellSize.x : real.x / static_cast<float>(std::max(grid->lanes, 1)));
  if (!told) grid->CellSize = grid->RenderGO->Rect()->Size();
}

// Labels, backgrounds and signs lie on the whole of what holds them, a red dot on its corner.
void Arranger::Overlay(SceneNode& group) {
  for (const auto& child : group.Children()) {
    const PartKind kind = KindOf(*child);
    if (kind == PartKind::RedDot) {
      SetSize(*child, {16, 16});
      Put(*child, {group.NeedRect().Width() - 12, -4}, group.Rect()->Size());
    } else if (kind != PartKind::Effect && kind != PartKind::Prototypes) {
      Cover(*child);
      if (const auto text = child->Get<Text>()) {
        if (text->FontSize() == kUnsaidFontSize) text->SetFontSize(kFontSize);
        text->SetAlignment(TextAnchor::MiddleCenter);
      }
      Overlay(*child);
    }
  }
}

void Arranger::Frame(Vector2 window) {
  const auto close = [&](SceneNode& part) {
    SetSize(part, {40, 40});
    Put(part, {window.x - 44, 4}, window);
    Overlay(part);
  };
  for (SceneNode* part : frame_) {
    const PartKind kind = KindOf(*part);
    if (kind == PartKind::Close) {
      close(*part);
    } else if (kind == PartKind::SideTabs) {
      SetSize(*part, {80, window.y - kTitle - 2 * kEdge});
      Put(*part, {-56, kTitle + kEdge}, window);
    } else {
      // As large as the window, so that the close button finds its corner.
      Cover(*part);
      for (const auto& child : part->Children()) {
        if (KindOf(*child) == PartKind::Close) {
          close(*child);
        } else {
          SetSize(*child, {window.x - 2 * kTitle, kTitle});
          Put(*child, {kTitle, 0}, window);
          if (const auto text = child->Get<Text>()) text->SetAlignment(TextAnchor::MiddleCenter);
          Overlay(*child);
        }
      }
    }
  }
}

static bool HasFrame(const SceneNode& root) {
  const auto children = root.Children();
  return std::ranges::any_of(children, [](const auto& child) {
    return IsFrame(KindOf(*child)) || (NameMatches(child->Name(), kWrappers) && HasFrame(*child));
  });
}

// A title bar on top, then whatever the window holds. What has no frame is a page of another window.
void Arranger::Window(SceneNode& root) {
  const bool framed = HasFrame(root);
  SetSize(root, framed ? kLargest : kPage);
  const Vector2 whole = root.Rect()->Size();
  const Vector2 from = framed ? Vector2{kEdge, kTitle + kEdge} : Vector2{};
  Blocks blocks;
  Collect(root, true, blocks);
  Flow(blocks, {whole.x - 2 * from.x, whole.y - from.y - from.x});
  Place(blocks, from, whole);
  Frame(whole);
  Prototypes(root, listWidth_ > 0 ? listWidth_ : whole.x / 2);
}

// Rows that code copies into a group: as wide as the window's lists.
void Arranger::Prototypes(SceneNode& root, float width) {
  for (const auto& child : root.Children()) {
    if (KindOf(*child) == PartKind::Prototypes) {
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

void Arrangement::Arrange(SceneNode& root) {
  if (!root.Rect()) return;
  Arranger arranger;
  if (root.Get<BaseUIView>()) {
    arranger.Window(root);
  } else if (KindOf(root) != PartKind::Cell) {
    arranger.Row(root, 320);
  }
}

void Arrangement::Install() {
  TemplateFile::WhenBuilt([](SceneNode& root, std::string_view) { Arrange(root); });
}

}  // namespace G
