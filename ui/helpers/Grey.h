#pragma once

#include "util/Names.h"

namespace G {

// What can't be used now is grey, and still answers a touch, mostly by what is missing. None is left alone.
void SetGrey(const Ref<Graphic>& graphic, bool grey);
void SetGrey(const Ref<SceneNode>& node, bool grey);  // and all that shows below it, also while a window covers it
void SetGrey(const Ref<Button>& button, bool grey);

// Grey, and a touch goes past it: for what has no answer to give.
void SetDisabled(const Ref<Graphic>& graphic, bool disabled);
void SetDisabled(const Ref<Button>& button, bool disabled);

}  // namespace G
