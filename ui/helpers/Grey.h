#pragma once

#include "util/Names.h"

namespace G {

// What can't be used now is grey. All helpers that grey something end here; none takes its touches away by itself.
void SetGrey(const Ref<Graphic>& graphic, bool grey);  // does nothing for none
// All pictures and texts that are seen from the node down, and the plates that stand for pictures.
void SetGrey(const Ref<SceneNode>& node, bool grey);

}  // namespace G
