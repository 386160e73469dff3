/*
 * A singleton whose lookup returns an empty string for every key.
 */
#pragma once

#include "util/Singleton.h"

namespace G {

class AliCloudOSS : public Singleton<AliCloudOSS> {
 public:
  std::string GetObject(const std::string& /*key*/) const { return {}; }
};

}  // namespace G
