/*
 * Component that carries a cell scale, 1 on each axis by default.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class WuXueIcon : public Component {
 public:
  Vector3 defaultCellScale{1, 1, 1};
};

}  // namespace G
