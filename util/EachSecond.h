#pragma once

#include <functional>
#include <string>

namespace G {

// Shows something now and each second from then on, for as long as `show` answers true. Names are global: a new start
// replaces the old. For times that a model or the clock knows; `CountDown` keeps a count of its own.
void EachSecond(const std::string& timer, std::function<bool()> show);

}  // namespace G
