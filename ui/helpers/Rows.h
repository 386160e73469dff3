#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Row i is child i, not counting the first `skip`, or a copy of `row`. Surplus children are hidden.
void FillRows(const Ref<SceneNode>& parent, const Ref<SceneNode>& row, int n,
              const std::function<void(SceneNode& row, int i)>& fill, int skip = 0);

// The same for cells that the window has anyway, nodes or components; cells beyond n are hidden.
template <class T, class Fill>
void FillCells(const std::vector<Ref<T>>& cells, int n, Fill fill) {
  for (int i = 0; i < static_cast<int>(cells.size()); ++i) {
    const Ref<T>& cell = cells[i];
    if constexpr (std::same_as<T, SceneNode>) {
      cell->SetActive(i < n);
    } else {
      cell->Node().SetActive(i < n);
    }
    if (i < n) fill(*cell, i);
  }
}

// Switches a node, or that of a widget. Nothing happens for a part that the template lacks.
void ShowPart(const Ref<SceneNode>& part, bool show);
void ShowPart(const Ref<Component>& part, bool show);
void HideParts(const auto&... parts) { (ShowPart(parts, false), ...); }

}  // namespace G
