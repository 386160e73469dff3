#pragma once

#include "util/Names.h"

namespace G {

class Vars {
 public:
  // Empty for an unknown school.
  static std::string GetSchoolName(int id);
};

}  // namespace G
