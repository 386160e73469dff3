/*
 * The back key runs `leave` if one is set and passes on its answer; else it hides the panel, as a
 * tap does.
 */
#include "ui/input/GoesByTap.h"

#include "ui/input/PointerClickListener.h"

namespace G {

bool GoesByTap::Leave() {
  if (leave) return leave();
  Node().SetActive(false);
  return true;
}

void GoesByTap::Add(const Ref<SceneNode>& panel) {
  panel->GetOrAdd<GoesByTap>();
  Click(panel, [panel = panel.Get()] { panel->SetActive(false); });
}

}  // namespace G
