/*
 * Decides how large a part wants to be by its kind, and writes sizes and places into the rects.
 * SizeOf goes down into groups and lists, which come back here for their own parts, and Size
 * gathers the results for a block. Once a part has its final size, Inside and Signs fit in what
 * takes no room of its own: labels, backgrounds, marks, red dots and numbers. That order matters,
 * as they all measure the rect they fill. SetSize, Put and Cover leave alone what the file has
 * told, so the real size has to be read back from the rect.
 */
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/look/Arranger.h"

namespace G {

// Groups that are filled with lines, and not with cells.
static constexpr std::string_view kFilledWithLines = "attr* *list *content content *rows lines";
// How much room a text needs that only the code knows, by its name.
struct TextRoom {
  std::string_view names;
  int signs, lines;
};
// The first row that fits counts, so a name that fits both a description and a title gets the room
// of a description. The last row is there for all other names, as SizeOfText uses the row it finds
// without asking whether there is one.
static constexpr TextRoom kTextRooms[] = {
    {"*des *desc* *des* *info* *tip* *content* *msg* *detail* *explain* *rule* *notice* *note* *introduc*", 36, 2},
    {"*time* *countdown* *timer* *date*", 9, 1},
    {"*name* *title* *caption* *school* *guild* *job* *cost* *price* *money* *power*", 7, 1},
    {"*num* *count* *lv* *level* *rank* *star* *rate* *day* *value* *vip*", 4, 1},
    {"*", 6, 1},
};

void Arranger::SetSize(SceneNode& part, Vector2 size) {
  UiRect& rect = part.NeedRect();
  if (!engine::TemplateFile::SizeTold(part)) rect.SetSize(size);
}

// The place counts from the top left corner of the group.
void Arranger::Put(SceneNode& part, Vector2 place, Vector2 group) {
  UiRect& rect = part.NeedRect();
  if (engine::TemplateFile::PlaceTold(part)) return;
  const Vector2 size = Scale(rect.Size(), Vector2(part.Transform().LocalScale()));
  // Turns a place that counts down from the top left into one that counts up from the middle, then
  // adds the pivot. In a group of 200 by 100, a part of 40 by 20 at 10, 10 with its pivot in the
  // middle lands at -70, 30. This holds for parts anchored to the middle of their group.
  rect.SetAnchored(Vector2{place.x - group.x / 2, group.y / 2 - place.y - size.y} + Scale(size, rect.Pivot()));
}

void Arranger::Cover(SceneNode& part) {
  UiRect& rect = part.NeedRect();
  if (engine::TemplateFile::PlaceTold(part) || engine::TemplateFile::SizeTold(part)) return;
  // Anchored to the corners without any difference in size, the part follows its parent when that
  // is resized later.
  rect.SetAnchors({0, 0}, {1, 1});
  rect.SetSizeDelta({});
  rect.SetAnchored({});
}

// A text whose size is told was measured for its letters.
void Arranger::Readable(Text& text, int size) {
  // Once a text has a real size, later calls change nothing, so the first caller decides.
  if (text.FontSize() == kUnsaidFontSize && !engine::TemplateFile::SizeTold(text.Node())) text.SetFontSize(size);
}

static bool IsUnaligned(const Text& text) {
  return text.Alignment() == TextAnchor::UpperLeft && !engine::TemplateFile::AlignmentTold(text.Node());
}

Vector2 Arranger::SizeOfText(Text& text, Vector2 room) {
  Readable(text);
  if (IsUnaligned(text)) text.SetAlignment(TextAnchor::MiddleLeft);
  const float sign = static_cast<float>(text.FontSize()), line = std::ceil(1.2f * sign);
  if (!text.GetText().empty()) {
    // The code may write another word.
    const float width = std::max(text.PreferredWidth(), std::min(4 * sign, room.x));
    return {std::min(width, room.x), line * std::ceil(width / room.x)};
  }
  const auto wanted =
      std::ranges::find_if(kTextRooms, [&](const TextRoom& one) { return NameMatches(text.Node().Name(), one.names); });
  // An empty text gets its room from its name: at a font size of 20, a name that fits the row for
  // times is 180 wide and one line high.
  return {std::min(sign * static_cast<float>(wanted->signs), room.x), line * static_cast<float>(wanted->lines)};
}

float Arranger::LabelWidth(const SceneNode& part) {
  float width = 0;
  for (const auto& text : part.AllBelow<Text>(true)) {
    Readable(*text);
    width = std::max(width, text->PreferredWidth());
  }
  return width;
}

// As wide as its icons and labels in a line.
Vector2 Arranger::ButtonSize(SceneNode& part) {
  Blocks blocks;
  Collect(part, false, blocks);
  float width = 32;
  for (Block& block : blocks) {
    Size(block, {208, 0});
    // Icons count with the size that OnButton gives them, not with their own. With a gap of 8, a
    // label of 60 makes 32 + 68 = 100, which is raised to 112.
    width += (IsIcon(Kind(*block.parts.front())) ? kButtonIcon : block.size.x) + kGap;
  }
  return {std::clamp(width, 112.0f, 260.0f), 44};
}

Vector2 Arranger::Slots(SceneNode& part, Vector2 room) {
  if (part.Get<LayoutGroup>()) return {room.x, kCell};
  // What is put in later stands kGap apart and is not stretched over the free room.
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

// This does more than measure: it arranges the insides of groups and lists, places what hangs on a
// text, scales cells and adds layouts to slots. A height of 0 in room means that the height is
// open.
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
      // Set here because Place measures the text, and because Size leaves out a text that has
      // children. The result covers the text and what hangs on it, so the neighbours keep clear of
      // both.
      SetSize(part, own);
      Place(blocks, {own.x + kGap, 0}, part.Rect()->Size());
      return {own.x + kGap + rest.x, std::max(own.y, rest.y)};
    }
    case PartKind::Stars:
      return {120, kLine};
    case PartKind::Picture:
      return {48, 48};
    case PartKind::Cell:
      // The scale is set here, before Size multiplies it into the room that the cell takes.
      if (!engine::TemplateFile::ScaleTold(part)) part.Transform().SetLocalScale(Vector3::One * kCellScale);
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
      if (Kind(part) == PartKind::TitleBar && part.ChildCount() == 0) return {160, 32};
      return Group(part, room);
  }
}

void Arranger::Size(Block& block, Vector2 room) {
  block.size = {};
  for (SceneNode* part : block.parts) {
    // SizeOf goes first, since it can change the scale that is read below. Parts that share a
    // place need the largest width and the largest height among them: 100 by 40 and 60 by 80 make
    // 100 by 80.
    const Vector2 wanted = SizeOf(*part, room);
    // A text keeps its own size, whatever hangs on it.
    if (!part->Get<Text>() || part->ChildCount() == 0) SetSize(*part, wanted);
    const Vector2 own = engine::TemplateFile::SizeTold(*part) ? part->Rect()->Size() : wanted;
    const Vector2 real = Scale(own, Vector2(part->Transform().LocalScale()));
    block.size = {std::max(block.size.x, real.x), std::max(block.size.y, real.y)};
  }
}

void Arranger::RedDot(SceneNode& dot, Vector2 group) {
  SetSize(dot, {16, 16});
  // The dot reaches out of the corner by 4 to the right and by 4 at the top.
  Put(dot, {group.x - 12, -4}, group);
}

// What takes no room: backgrounds and frames lie on the whole group, other signs and red dots in its upper corners.
void Arranger::Signs(SceneNode& group) {
  const Vector2 whole = group.NeedRect().Size();
  float x = 0;
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::Background || (kind == PartKind::Mark && SignNamed(child->Name())->whole)) {
      Cover(*child);
    } else if (kind == PartKind::RedDot) {
      RedDot(*child, whole);
    } else if (kind == PartKind::Mark) {
      SetSize(*child, {kSign, kSign});
      Put(*child, {x, 0}, whole);
      // A mark that is switched off takes no step, so the next one gets the same place.
      if (child->Active()) x += kSign;
    }
  }
}

void Arranger::Inside(SceneNode& part, PartKind kind) {
  if (IsPressed(kind)) OnButton(part);
  if (kind == PartKind::Tab || kind == PartKind::Tool || kind == PartKind::Switch) Overlay(part);
  // In a cell that is itself a Button this step only sets the texts; in other cells Icon stretches
  // the pictures as well.
  if (kind == PartKind::Cell) part.Get<Button>() ? Counts(part) : Icon(part);
  if (kind == PartKind::Stars) StarRow(part);
}

void Arranger::StarRow(SceneNode& stars) {
  const Vector2 whole = stars.NeedRect().Size();
  // Stars are squares that must fit both ways: in 120 by 32, five stars are 24 wide and stand 4
  // below the top.
  const float step = std::min(whole.x / static_cast<float>(std::max(stars.ChildCount(), 1)), whole.y);
  float x = 0;
  for (const auto& star : stars.Children()) {
    SetSize(*star, {step, step});
    Put(*star, {x, (whole.y - step) / 2}, whole);
    x += step;
  }
}

// A file that places and aligns a text means it.
static void AlignUnlessTold(Text& text, TextAnchor way) {
  // An alignment stays only if the file has placed the text and the text is not simply at the
  // default.
  if (IsUnaligned(text) || !engine::TemplateFile::PlaceTold(text.Node())) text.SetAlignment(way);
}

// Labels, backgrounds and signs lie on the whole of what holds them, a red dot on its corner.
void Arranger::Overlay(SceneNode& group) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::Cell) {
      const Vector2 whole = group.NeedRect().Size();
      const float side = std::min(whole.x, whole.y);
      SetSize(*child, {side, side});
      Put(*child, (whole - Vector2{side, side}) / 2, whole);
      Icon(*child);
    } else if (kind == PartKind::RedDot) {
      RedDot(*child, group.NeedRect().Size());
    } else if (kind != PartKind::Effect && kind != PartKind::Prototypes) {
      Cover(*child);
      if (const auto text = child->Get<Text>()) {
        Readable(*text);
        AlignUnlessTold(*text, TextAnchor::MiddleCenter);
      }
      // Goes on into what was just stretched, so labels deeper down cover the whole as well.
      Overlay(*child);
    }
  }
}

// A price, its coin and a label stand in a line; what else a button holds lies on the whole of it.
void Arranger::OnButton(SceneNode& button) {
  // All parts are stretched over the button first. Each early return below leaves them so.
  Overlay(button);
  const Vector2 whole = button.NeedRect().Size();
  std::vector<std::pair<SceneNode*, Vector2>> line;
  // Starts at minus one gap, so that only the gaps between parts count. An icon of 30 and a text
  // of 60 with kGap at 8 make 94; in a button 200 wide the line starts at 53 and the text at 87.
  float width = -kGap / 2;
  bool icons = false;
  for (const auto& child : button.Children()) {
    const PartKind kind = Kind(*child);
    if (!child->Active() || (kind != PartKind::Text && !IsIcon(kind))) continue;
    if (engine::TemplateFile::PlaceTold(*child) || engine::TemplateFile::SizeTold(*child)) return;
    const Vector2 size = IsIcon(kind) ? Vector2{kButtonIcon, kButtonIcon} : SizeOfText(*child->Get<Text>(), whole);
    icons |= IsIcon(kind);
    width += size.x + kGap / 2;
    line.emplace_back(child.Get(), size);
  }
  if (!icons || line.size() < 2 || width > whole.x) return;
  float x = (whole.x - width) / 2;
  for (const auto& [part, size] : line) {
    // Overlay has stretched these parts to the edges, but Put counts from the middle, so the
    // anchors go back there before the size is set.
    part->Rect()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    part->Rect()->SetSize(size);
    Put(*part, {x, (whole.y - size.y) / 2}, whole);
    x += size.x + kGap / 2;
  }
}

// Pictures fill an icon, the name stands at its foot and a number in its corner.
void Arranger::Icon(SceneNode& icon) {
  const Vector2 whole = icon.NeedRect().Size();
  for (const auto& child : icon.Children()) {
    const PartKind kind = Kind(*child);
    if (kind == PartKind::RedDot) {
      RedDot(*child, whole);
    } else if (kind != PartKind::Effect && kind != PartKind::Text) {
      // Texts are passed over here, because Counts gives them their own place once the pictures
      // are done.
      Cover(*child);
      Icon(*child);
    }
  }
  Counts(icon);
}

// How many they are stands at the lower right.
void Arranger::Counts(SceneNode& icon) {
  const Vector2 whole = icon.NeedRect().Size();
  for (const auto& child : icon.Children()) {
    if (Kind(*child) != PartKind::Text) continue;
    const auto text = child->Get<Text>();
    Readable(*text, 16);
    AlignUnlessTold(*text, TextAnchor::LowerRight);
    // A strip 20 high with 4 free at either side and 2 below: in an icon of 80 by 80 it is 72 wide
    // and runs from 58 to 78.
    SetSize(*child, {whole.x - 8, 20});
    Put(*child, {4, whole.y - 22}, whole);
  }
}

}  // namespace G
