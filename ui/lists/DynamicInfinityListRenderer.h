#pragma once

#include "ui/lists/InfinityGrid.h"

namespace G {

// Scrolls up and down.
class DynamicInfinityListRenderer : public InfinityGrid {
 public:
  DynamicInfinityListRenderer() : InfinityGrid(false, "ColumnCount") {}

  // Brings the line of an element to the top, in `delay` seconds. Raises outside of the list.
  void LocateRenderItemAtIndex(int index, float delay);
  void LocateRenderItemAtTarget(const Any& target, float delay);
  void MoveToTop() {
    if (Count() > 0) LocateRenderItemAtIndex(0, 0.4f);
  }

 private:
  Tween move_;
};

// Scrolls sideways; its columns fill from the top.
class DynamicHorizontalListRenderer : public InfinityGrid {
 public:
  DynamicHorizontalListRenderer() : InfinityGrid(true, "RowCount") {}

  void Locate2Left();
};

}  // namespace G
