/*
 * Holds a current name, empty at start, that Reset leaves as it is.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class SchoolChallengeProxy : public ModelProxy {
 public:
  SchoolChallengeProxy() : ModelProxy("SchoolChallengeProxy") {}
  void Reset() override {}

  std::string m_currentName;
};

}  // namespace G
