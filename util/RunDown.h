#pragma once

#include <functional>
#include <string>

namespace G {

// Counts a model's number of seconds down to 0. The model may end that earlier, by setting it to 0.
// Then `ended` runs.
void RunDown(const std::string& timer, int& seconds, std::function<void()> ended = {});

}  // namespace G
