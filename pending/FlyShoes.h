/*
 * Distinct component type that adds no state or behaviour to Component.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class FlyShoes : public Component {};

}  // namespace G
