#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Base of the cells of a `LoopList`, which calls both operations for each row that a cell comes to show.
class LoopItem : public Component {
 public:
  virtual void ScrollCellIndex(int /*idx*/) {}
  virtual void ScrollCellContent(const List<Any>& /*obj*/) {}  // [index, row]

 protected:
  void Fields(Binder& b) override {
    b.Op("ScrollCellIndex", &LoopItem::ScrollCellIndex);
    b.Op("ScrollCellContent", &LoopItem::ScrollCellContent);
  }
};

}  // namespace G
