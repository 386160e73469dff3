#pragma once

// What nearly every source needs, parsed once a build.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

#include "engine/Any.h"
#include "engine/Binder.h"
#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Object.h"
#include "engine/Str.h"
#include "engine/Values.h"
