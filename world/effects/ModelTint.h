#pragma once

#include "util/Names.h"

namespace G {

// How the effects on a model's material change its colours: it fades, dissolves or freezes.
Color ModelTint(const Renderer& renderer);

}  // namespace G
