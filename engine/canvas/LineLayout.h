#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// Children one after the other. See RowLayout and ColumnLayout.
class LineLayout : public LayoutGroup {
 public:
  float spacing = 0;
  bool controlWidth = false, controlHeight = false;  // gives the children the sizes they want
  bool expandWidth = true, expandHeight = true;      // shares out the room that is left

  LayoutSize Wants(int axis) const override;

 protected:
  explicit LineLayout(int along) : along_(along) {}
  void Fields(Binder& b) override;
  void Arrange(int axis) override;

 private:
  bool Controls(int axis) const { return axis == 0 ? controlWidth : controlHeight; }
  bool Expands(int axis) const { return axis == 0 ? expandWidth : expandHeight; }
  LayoutSize WantsOf(const Item& item, int axis) const;

  int along_;
};

class RowLayout : public LineLayout {
 public:
  RowLayout() : LineLayout(0) {}
};

class ColumnLayout : public LineLayout {
 public:
  ColumnLayout() : LineLayout(1) {}
};

}  // namespace engine
