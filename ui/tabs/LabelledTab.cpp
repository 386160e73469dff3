/*
 * Finds the parts of a tab in its template and readies it for a label and a callback; from then on
 * the toggle's changes drive both the check mark and the callback.
 */
#include "ui/tabs/LabelledTab.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

namespace G {

void LabelledTab::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(offLabel, "Background/Label");
  b.Part(checkmark, "Checkmark");
  b.Part(onLabel, "Checkmark/Label");
  b.PartIfAny(redPoint, "RedPoint");
}

void LabelledTab::Prepare(std::string_view label, std::function<void()> select) {
  offLabel->SetText(label);
  onLabel->SetText(label);
  // By hand, as the listener that keeps it in step with the toggle is added further down.
  checkmark->SetActive(false);
  toggle->SetQuietly(false);
  toggle->SetGroup(Node().Parent()->GetOrAdd<ToggleGroup>());
  toggle->changed.RemoveAll();
  toggle->changed.Add([this, select = std::move(select)](bool on) {
    checkmark->SetActive(on);
    if (on) select();
  });
}

}  // namespace G
