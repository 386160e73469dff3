#include "ui/input/GoesByTap.h"

#include "ui/input/PointerClickListener.h"

namespace G {

void GoesByTap::Add(const Ref<SceneNode>& panel) {
  panel->GetOrAdd<GoesByTap>();
  Click(panel, [panel = panel.Get()] { panel->SetActive(false); });
}

}  // namespace G
