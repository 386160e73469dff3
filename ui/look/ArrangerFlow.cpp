/*
 * Works out where blocks go and then moves the nodes there. Flow stacks blocks in bands by kind,
 * Spread sets up to three columns side by side and leaves the last to Flow, and SpreadToFit
 * repeats that in a larger room until the result can be scaled to fit. Places count from the top
 * left corner with y growing downwards, and they stay in the blocks until Place hands them to the
 * nodes. A block must have been through Size before it is placed in lines. A room with no positive
 * height means that the height is open.
 */
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Text.h"
#include "ui/look/Arranger.h"
#include "ui/look/Surface.h"

namespace G {

// What a deed costs.
static constexpr std::string_view kCosts = "*cost* *need* *consum* *material*";

// Side by side in lines that wrap, each in the middle of its line; returns where the next line begins.
float Arranger::PlaceInLines(Blocks& blocks, float width, float y, float x0) {
  float x = 0, line = 0;
  std::size_t first = 0;
  const auto level = [&](std::size_t end) {
    for (; first < end; ++first) blocks[first].place.y += (line - blocks[first].size.y) / 2;
  };
  for (std::size_t i = 0; i < blocks.size(); ++i) {
    Block& block = blocks[i];
    // The test for x lets a block that is wider than the room stand alone in its line, without an
    // empty line above it.
    if (x > 0 && x + block.size.x > width) {
      level(i);
      x = 0;
      y += line + kGap;
      line = 0;
    }
    block.place = {x0 + x, y};
    x += block.size.x + 2 * kGap;
    line = std::max(line, block.size.y);
  }
  level(blocks.size());
  // The gap below the last line is part of the result, and without blocks y comes back unchanged,
  // so an empty band costs nothing.
  return blocks.empty() ? y : y + line + kGap;
}

// In columns, each group below the shortest that it fits under. Returns where the longest ends.
float Arranger::Columns(Blocks& groups, float width, float y) {
  if (groups.empty()) return y;
  // One gap is added to the width because the last column needs none after it. Were kColumn 300
  // and kGap 10, a width of 610 would give 620 / 310 = 2 columns.
  const int most = std::max(static_cast<int>((width + kGap) / (kColumn + kGap)), 1);
  const int count = std::min(most, static_cast<int>(groups.size()));
  // With fewer groups than columns that would fit, the groups share the whole width.
  const float column = (width + kGap) / static_cast<float>(count) - kGap;
  float widest = 0;
  for (Block& block : groups) {
    Size(block, {column, 0});
    widest = std::max(widest, block.size.x);
  }
  // When two of the widest would fit into one column, the groups stand in a grid instead, with
  // steps as wide as the widest, filled line by line.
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
    // How many columns a block covers. With columns of 300 and a gap of 10, a width of 610 gives
    // 609 / 310, rounded up to 2. The 1 that is taken off keeps a small excess from costing
    // another column.
    const int wide = std::clamp(static_cast<int>(std::ceil((block.size.x - 1) / (column + kGap))), 1, count);
    int best = 0;
    float top = std::numeric_limits<float>::infinity();
    for (int i = 0; i + wide <= count; ++i) {
      // A block that covers several columns has to start below the longest of them. With ends at
      // 100, 40 and 60, a block two columns wide can start at 100 or at 60, and takes the second
      // column at 60. On a tie the leftmost place stays.
      const float end = *std::max_element(ends.begin() + i, ends.begin() + i + wide);
      if (end < top) {
        top = end;
        best = i;
      }
    }
    block.place = {static_cast<float>(best) * (column + kGap), top};
    // All covered columns now end at the same height, even where that leaves a hole above the
    // block.
    std::fill(ends.begin() + best, ends.begin() + best + wide, top + block.size.y + kGap);
  }
  return *std::ranges::max_element(ends);
}

Vector2 Arranger::ExtentOf(const Blocks& blocks) {
  Vector2 extent;
  for (const Block& block : blocks) {
    extent = {std::max(extent.x, block.place.x + block.size.x), std::max(extent.y, block.place.y + block.size.y)};
  }
  return extent;
}

// Lines first, then cells, inner groups in columns, what is tall in the height that is left, and buttons at the end.
Vector2 Arranger::Flow(Blocks& blocks, Vector2 room) {
  // Only with a fixed height are costs taken to the buttons and the buttons moved to the foot.
  const bool window = room.y > 0;
  Blocks lines, cells, strips, groups, tall, buttons, costs;
  for (Block& block : blocks) {
    const PartKind kind = block.kind;
    // The first test that holds decides. A list that runs sideways is asked for before the tall
    // kinds, as its height comes from its cells, and a group that holds something tall is asked
    // for before the plain groups. StripHeight also arranges the row of such a list.
    Blocks& into = kind == PartKind::List && StripHeight(*block.core) > 0                       ? strips
                   : IsTall(kind) || (IsGroup(kind) && HoldsTall(*block.parts.front()))         ? tall
                   : window && IsIcon(kind) && NameMatches(block.parts.front()->Name(), kCosts) ? costs
                   : IsGroup(kind)                                                              ? groups
                   : kind == PartKind::Cell || kind == PartKind::Picture                        ? cells
                   : IsPressed(kind)                                                            ? buttons
                                                                                                : lines;
    into.push_back(std::move(block));
  }
  // They stand beside the buttons that take them.
  std::ranges::move(buttons, std::back_inserter(costs));
  buttons = std::move(costs);
  float y = 0;
  for (Blocks* some : {&lines, &cells, &buttons}) {
    for (Block& block : *some) Size(block, {room.x, 0});
  }
  // The lines were measured for the whole width, so they are measured again for what the picture
  // leaves. With less than 120 left, they stand above it as usual.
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
  // The buttons are laid out from 0 to learn their height, which what is tall has to leave free.
  // They are moved down to their real place near the end.
  const float foot = PlaceInLines(buttons, room.x, 0);
  if (!tall.empty()) {
    const float height = room.y > 0 ? std::max(room.y - y - foot, kTallLeast) : kTall;
    const int across =
        std::clamp(static_cast<int>((room.x + kGap) / (kColumn + kGap)), 1, static_cast<int>(tall.size()));
    const float width = (room.x + kGap) / static_cast<float>(across) - kGap;
    for (Block& block : tall) Size(block, {width, height});
    y = PlaceInLines(tall, room.x + kGap, y);
  }
  // The deeds of a window stand at its foot.
  const float end = buttons.empty() ? y : std::max(y, window ? room.y - foot + kGap : y);
  for (Block& block : buttons) block.place.y += end;
  // The blocks come back sorted by band, so a caller can't count on their old order.
  blocks.clear();
  for (Blocks* some : {&lines, &cells, &strips, &groups, &tall, &buttons}) {
    std::ranges::move(*some, std::back_inserter(blocks));
  }
  return ExtentOf(blocks);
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
  // Without figures, lists get the full width when one wishes for more than half of it, when there
  // are more than two, or when they outnumber the rest.
  const bool wide = figures.empty() && (wish > room.x / 2 || lists.size() > 2 || lists.size() > rest.size());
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
    // The blocks of a column share its height, less the gaps between them.
    const float height = (room.y + kGap) / static_cast<float>(some.size()) - kGap;
    float y = 0, widest = 0;
    for (Block& block : some) {
      Size(block, {width, height});
      block.place = {x, y};
      y += block.size.y + kGap;
      widest = std::max(widest, block.size.x);
    }
    // Moves on by the width that was really used, which can differ from the one offered when the
    // file tells a size.
    x += widest + 2 * kGap;
  };
  // A wish of 500 in a room 1000 wide is granted, as the limit is 600; beside a figure the same
  // list gets 280.
  column(lists, std::clamp(wish, 260.0f, figures.empty() ? 0.6f * room.x : 280.0f));
  column(figures, 280);
  Flow(rest, {room.x - x, room.y});
  for (Block& block : rest) block.place.x += x;
  join();
  return ExtentOf(blocks);
}

float Arranger::SpreadToFit(Blocks& blocks, Vector2 room) {
  constexpr std::array kFits{1.0f, 0.87f, 0.75f};
  for (const float fit : kFits) {
    // A smaller scale is the same as a larger room: a width of 870 at 0.87 is laid out as 1000 and
    // then shrunk. The 1 of slack allows for rounding. If nothing fits, the blocks hold the layout
    // for the last factor, so the result always belongs to their places and has to be given to
    // Place.
    const Vector2 used = Spread(blocks, room / fit) * fit;
    if (used.x <= room.x + 1 && used.y <= room.y + 1) return fit;
  }
  return kFits.back();
}

void Arranger::Place(const Blocks& blocks, Vector2 from, Vector2 group, float fit) {
  for (const Block& block : blocks) {
    for (SceneNode* part : block.parts) {
      // Scaled before Put, which reads the scale to find the real size. The factor goes on top of
      // the scale that is there, so placing the same parts again with a fit below 1 shrinks them
      // again.
      if (fit < 1) part->Transform().SetLocalScale(part->Transform().LocalScale() * fit);
      Put(*part, from + block.place * fit, group);
      // Comes last, because the inner parts are laid out by the size of the part.
      Inside(*part, Kind(*part));
    }
  }
}

// A caption and one or two values that the code writes.
bool Arranger::IsFact(const Blocks& blocks) {
  constexpr std::string_view kCaptions = "*name* *label* *caption* *attr* *type* *title*";
  if (blocks.size() != 2 && blocks.size() != 3) return false;
  return std::ranges::all_of(blocks, [&](const Block& block) {
    const SceneNode& part = *block.parts.front();
    const auto text = part.Get<Text>();
    if (block.parts.size() > 1 || !text || !part.Active() || part.ChildCount() > 0) return false;
    // The first text has to be the caption, by its words or by its name. The others must be empty
    // in the file, which is the sign that the code fills them.
    return &block != &blocks.front() ? text->GetText().empty()
                                     : !text->GetText().empty() || NameMatches(part.Name(), kCaptions);
  });
}

bool Arranger::HoldsFact(SceneNode& group) {
  Blocks blocks;
  Collect(group, false, blocks);
  return IsFact(blocks);
}

// The caption at the left, the values in columns that end at the right.
Vector2 Arranger::Fact(SceneNode& group, const Blocks& blocks, float width) {
  const Vector2 size{std::min(width, 320.0f), kLine + kGap};
  SetSize(group, size);
  // Read back, because a size told by the file is not changed.
  const Vector2 whole = group.Rect()->Size();
  // At a width of 320, one value gets 160 beside a caption of 160; two values get 96 each and
  // leave 128.
  const float value = whole.x * (blocks.size() == 2 ? 0.5f : 0.3f);
  float x = 0;
  for (const Block& block : blocks) {
    SceneNode& part = *block.parts.front();
    const auto text = part.Get<Text>();
    const bool caption = &block == &blocks.front();
    const float wide = caption ? whole.x - value * static_cast<float>(blocks.size() - 1) : value;
    Readable(*text);
    text->SetAlignment(caption ? TextAnchor::MiddleLeft : TextAnchor::MiddleRight);
    SetSize(part, {wide, whole.y});
    Put(part, {x, 0}, whole);
    x += wide;
  }
  return whole;
}

// Gives the parts of a group their places within that width, and the group its size.
Vector2 Arranger::Group(SceneNode& group, Vector2 room) {
  UiRect& box = group.NeedRect();
  if (engine::TemplateFile::SizeTold(group)) room = box.Size();
  Vector2 edge = Kind(group) == PartKind::Card ? Vector2{kGap, kGap} : Vector2{};
  Blocks blocks;
  Collect(group, false, blocks);
  if (IsFact(blocks)) {
    Signs(group);
    return Fact(group, blocks, room.x);
  }
  if (blocks.size() > 1 && !group.Get<Graphic>() &&
      std::ranges::all_of(blocks, [&](const Block& one) { return IsGroup(one.kind) && HoldsFact(*one.core); })) {
    // Facts that belong together share a plate.
    const auto plate = group.Add<Surface>();
    plate->letsThrough = plate->plate = true;
    edge = {1.5f * kGap, kGap};
    room.x = std::min(room.x, 320 + 2 * edge.x);
  }
  // Of signs and pictures alone: as large as a cell.
  const Vector2 size = blocks.empty() ? Vector2{kCell, kCell} : Flow(blocks, room - edge * 2);
  // The size has to stand before Signs, Icon and Place, which all measure the group.
  SetSize(group, size + edge * 2);
  const auto children = group.Children();
  const bool told =
      std::ranges::any_of(children, [](const auto& child) { return engine::TemplateFile::PlaceTold(*child); });
  blocks.empty() && !told ? Icon(group) : Signs(group);
  Place(blocks, edge, box.Size());
  return box.Size();
}

// What needs more than a line: the picture at the left, facts beside it in their own lines, deeds at the right.
float Arranger::RowLine(Blocks& blocks, float width) {
  Blocks picture, facts, deeds;
  const auto icons = std::ranges::count_if(blocks, [](const Block& block) { return IsIcon(block.kind); });
  for (Block& block : blocks) {
    const bool deed = IsPressed(block.kind) || (IsGroup(block.kind) && HoldsButton(*block.core));
    (icons == 1 && IsIcon(block.kind) ? picture : deed ? deeds : facts).push_back(std::move(block));
  }
  const auto widest = [](const Blocks& some) {
    float most = 0;
    for (const Block& block : some) most = std::max(most, block.size.x + 2 * kGap);
    return most;
  };
  const float left = widest(picture), right = widest(deeds), middle = width - left - right;
  // Too narrow for three columns, so all goes back into one list and flows over the full width.
  if (facts.empty() || middle < 100) {
    for (Blocks* some : {&facts, &deeds}) std::ranges::move(*some, std::back_inserter(picture));
    blocks = std::move(picture);
    return Flow(blocks, {width, 0}).y;
  }
  Flow(facts, {middle, 0});
  float height = ExtentOf(facts).y, y = 0;
  for (Block& block : deeds) {
    block.place = {width - block.size.x, y};
    y += block.size.y + kGap;
  }
  // After the loop y holds one gap too many, so the deeds are y - kGap high. Without deeds that is
  // negative and loses against the other heights.
  height = std::max({height, y - kGap, picture.empty() ? 0 : picture.front().size.y});
  for (Block& block : picture) block.place = {0, (height - block.size.y) / 2};
  const Vector2 beside{left, (height - ExtentOf(facts).y) / 2};
  for (Block& block : facts) block.place = block.place + beside;
  // Moves the stack of deeds to the middle: with a height of 100, two deeds of 40 and a gap of 8,
  // y is 96 and they go down by 6.
  for (Block& block : deeds) block.place.y += (height - y + kGap) / 2;
  blocks = std::move(picture);
  for (Blocks* some : {&facts, &deeds}) std::ranges::move(*some, std::back_inserter(blocks));
  return height;
}

// What stands side by side in a line is spread over the width, so that the rows of a list make columns.
void Arranger::Row(SceneNode& row, float width) {
  rows_.insert(&row);
  UiRect& box = row.NeedRect();
  if (Kind(row) == PartKind::Cell) return SetSize(row, {kCell, kCell});
  if (engine::TemplateFile::SizeTold(row)) width = box.Width();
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
  // One gap too many was counted, and it is taken off here and in the spare room.
  if (needed - kGap <= inner) {
    // Shared by the number of blocks, so some room stays after the last one too. With 400 inside,
    // two blocks of 100 and a gap of 8, spare is 96 and the second block starts at 204. If it is a
    // button, it then moves to 300, so that the buttons of all rows of that width end at the right
    // edge.
    const float spare = (inner - needed + kGap) / std::max(static_cast<float>(blocks.size()), 1.0f);
    float x = 0;
    for (Block& block : blocks) {
      block.place = {x, (height - block.size.y) / 2};
      x += block.size.x + kGap + spare;
    }
    if (!blocks.empty() && IsPressed(blocks.back().kind)) blocks.back().place.x = inner - blocks.back().size.x;
  } else {
    height = RowLine(blocks, inner);
  }
  SetSize(row, {width, std::max(height, kLine) + 2 * kGap});
  Signs(row);
  Place(blocks, {kGap, kGap}, box.Size());
}

}  // namespace G
