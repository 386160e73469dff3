/*
 * Gives one sort of NPC a type of its own and inherits everything else.
 */
#pragma once

#include "world/characters/NPC.h"

namespace G {

class WeddingCar : public NPC {};

}  // namespace G
