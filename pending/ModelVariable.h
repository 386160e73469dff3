/*
 * Bundles a model node with its ids; ModelAvatar starts at -1, bodyDressId at 0.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct ModelVariable {
  int ModelAvatar = -1;
  int bodyDressId = 0;
  Ref<SceneNode> Model;
};

}  // namespace G
