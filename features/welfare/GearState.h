#pragma once

namespace G {

// A reward of a race, as the server numbers its states.
enum class GearState { Can_Not, Can, Taked };

}  // namespace G
