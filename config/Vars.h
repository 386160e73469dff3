#pragma once

#include <array>

#include "util/Names.h"

namespace G {

class Vars {
 public:
  // Windows that come with a mask while they load.
  static constexpr std::array<std::string_view, 2> UILoadingMasks{"TeamPlatPanel", "NewTaskPanel"};

  // Empty for an unknown school.
  static std::string GetSchoolName(int id);
};

}  // namespace G
