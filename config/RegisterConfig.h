#pragma once

namespace G {

void RegisterConfig();

}  // namespace G
