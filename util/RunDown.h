#pragma once

#include <string>

namespace G {

// Counts a model's number of seconds down to 0. The model may end that earlier, by setting it to 0.
void RunDown(const std::string& timer, int& seconds);

}  // namespace G
