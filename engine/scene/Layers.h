#pragma once

#include <string_view>

namespace engine {

// The layers of nodes by name; unknown names answer -1.
int LayerNumber(std::string_view name);
int LayerMask(std::initializer_list<std::string_view> names);

}  // namespace engine
