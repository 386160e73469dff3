#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// Children of one size, in lines that fill up one after the other.
class GridLayout : public LayoutGroup {
 public:
  enum class Constraint { Flexible, Columns, Rows };

  Vector2 cellSize{100, 100}, spacing;
  bool downFirst = false;
  Constraint constraint = Constraint::Flexible;
  int constraintCount = 2;

  LayoutSize Wants(int axis) const override;

 protected:
  void Fields(Binder& b) override;
  void Arrange(int axis) override;

 private:
  std::array<int, 2> Cells(int count) const;  // columns and rows for so many children
  float Length(int axis, int cells) const;
};

constexpr auto EnumTable(GridLayout::Constraint) {
  using enum GridLayout::Constraint;
  return std::to_array<EnumEntry<GridLayout::Constraint>>(
      {{Flexible, "Flexible"}, {Columns, "Columns"}, {Rows, "Rows"}});
}

}  // namespace engine
