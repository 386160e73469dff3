#pragma once

#include "util/Names.h"

namespace G {

class Vars {
 public:
  // The windows whose coming and going switches the mask over a window that loads.
  static constexpr std::array<std::string_view, 2> UILoadingMasks{"TeamPlatPanel", "NewTaskPanel"};

  // Empty for an unknown school.
  static std::string GetSchoolName(int id);
};

}  // namespace G
