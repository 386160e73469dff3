/*
 * Places children of one size in columns and rows, one axis at a time. Cells turns the number of
 * children into a grid, from the fixed count or from the room in the box; Wants makes a length of
 * it for the layout above, and Arrange a place for each child. A flexible grid that fills across
 * reads its current width to count its rows, so its width has to be settled before its height
 * comes out right.
 */
#include "engine/canvas/GridLayout.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void GridLayout::Fields(Binder& b) {
  LayoutGroup::Fields(b);
  b.Field(cellSize, "cellSize");
  b.Field(spacing, "spacing");
  b.Field(downFirst, "downFirst");
  b.Field(constraint, "constraint");
  b.Field(constraintCount, "constraintCount");
}

float GridLayout::Length(int axis, int cells) const {
  const float cell = axis == 0 ? cellSize.x : cellSize.y, gap = axis == 0 ? spacing.x : spacing.y;
  // There is one gap fewer than cells: 3 cells of 100 with a spacing of 10 take 320. No cells take
  // nothing, not a negative gap.
  return cells > 0 ? static_cast<float>(cells) * (cell + gap) - gap : 0;
}

std::array<int, 2> GridLayout::Cells(int count) const {
  const int fixed = std::max(constraintCount, 1);
  // Rounds up, so a part-filled line counts: 7 children at 3 to a line need 3 lines.
  const auto lines = [count](int cells) { return (count + cells - 1) / cells; };
  if (constraint == Constraint::Columns) return {fixed, lines(fixed)};
  if (constraint == Constraint::Rows) return {lines(fixed), fixed};
  const auto fitting = [&](int axis) {
    const float room = (axis == 0 ? Box().Width() : Box().Height()) - Around(axis);
    // One cell and one gap, the distance from one cell to the next. At 0 or below it can't divide
    // the room, so all children go in one line.
    const float step = Length(axis, 2) - Length(axis, 1);
    if (step <= 0) return std::max(count, 1);
    // Room for 320 with cells of 100 and gaps of 10 gives (320 + 110 - 100) / 110 = 3. The small
    // addition keeps a cell that just fits from being lost to rounding.
    const float cells = (room + step - Length(axis, 1) + 0.001f) / step;
    return static_cast<int>(std::clamp(cells, 1.0f, static_cast<float>(std::max(count, 1))));
  };
  if (downFirst) return {lines(fitting(1)), fitting(1)};
  return {fitting(0), lines(fitting(0))};
}

LayoutSize GridLayout::Wants(int axis) const {
  const int count = static_cast<int>(Items(axis).size());
  if (axis == 0 && constraint == Constraint::Flexible) {
    // Any width will do, so the grid would like to be about square.
    const int square = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    // The least is one column, the preferred a square: 10 children ask for 4 columns.
    return {Length(0, std::min(count, 1)) + Around(0), Length(0, square) + Around(0), -1};
  }
  const float length = Length(axis, Cells(count).at(static_cast<std::size_t>(axis))) + Around(axis);
  return {length, length, -1};
}

void GridLayout::Arrange(int axis) {
  const auto items = Items(axis);
  const int count = static_cast<int>(items.size());
  const auto [columns, rows] = Cells(count);
  const int first = std::max(downFirst ? rows : columns, 1);  // cells in a line
  // Cells really taken along this axis, so that a line that isn't full is still aligned as a
  // block: 2 children in a grid of 5 columns count as 2.
  const int used = (axis == 1) == downFirst ? std::min(first, count) : (count + first - 1) / first;
  const float inner = (axis == 0 ? Box().Width() : Box().Height()) - Around(axis);
  const float start = Before(axis) + (inner - Length(axis, used)) * Share(axis);
  for (int i = 0; i < count; ++i) {
    // The position within the line, or the number of the line. Filling across with 3 columns,
    // child 4 goes to column 1 and row 1, both counted from 0.
    const int cell = (axis == 1) == downFirst ? i % first : i / first;
    const float step = Length(axis, 2) - Length(axis, 1);
    Put(*items[static_cast<std::size_t>(i)].rect, axis, start + static_cast<float>(cell) * step, Length(axis, 1));
  }
}

}  // namespace engine
