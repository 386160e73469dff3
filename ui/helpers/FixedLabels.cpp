/*
 * Walks the static table and the bound texts in step, so Fields must have filled the texts before
 * Show writes them.
 */
#include "ui/helpers/FixedLabels.h"

#include "engine/scene/Binder.h"
#include "ui/Widgets.h"

namespace G {

void FixedLabels::Fields(Binder& b) {
  for (int i = 0; const Label& label : table_) b.Part(texts_.at(i++), label.path);
}

void FixedLabels::Show() const {
  for (int i = 0; const Label& label : table_) {
    texts_.at(i++)->SetText(Localized(label.textId, label.argument) + label.suffix);
  }
}

}  // namespace G
