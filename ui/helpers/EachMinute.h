#pragma once

#include <functional>
#include <string>

#include "util/Names.h"

namespace G {

// Fills a page anew with each full minute of the server, at which activities and days begin and end, for as long as
// the page lives. A covered one follows as soon as it is seen again. Names are global, as those of `EachSecond`.
void EachMinute(const std::string& timer, const Ref<Component>& page, std::function<void()> fill);

}  // namespace G
