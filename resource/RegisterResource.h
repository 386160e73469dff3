#pragma once

namespace G {

void RegisterResource();

}  // namespace G
