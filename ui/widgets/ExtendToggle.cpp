/*
 * Swaps two nodes whenever the toggle reports a change. Until the first report they stay as the
 * template has them.
 */
#include "ui/widgets/ExtendToggle.h"

#include "engine/widgets/Toggle.h"

namespace G {

void ExtendToggle::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(background, "Background");
  b.Part(selected, "Selected");
}

void ExtendToggle::Created() { toggle->changed.Add(this, &ExtendToggle::Changed); }

void ExtendToggle::Changed(bool on) {
  background->SetActive(!on);
  selected->SetActive(on);
}

}  // namespace G
