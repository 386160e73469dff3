#pragma once

namespace G {

// The share that a fight attribute comes to at a level: how much of a wound it spares, how often a blow is critical or
// is parried. 0 for all other attributes.
float FightRate(int attributeTypeId, int value, int level);

}  // namespace G
