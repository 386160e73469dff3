/*
 * Returns the caller's own text: the default for an id, or the entry itself.
 */
#pragma once

#include "util/Names.h"

namespace G {

class KLocalization {
 public:
  static Str GetLocalString(int id, const Str& defaultText = {}) { return defaultText; }
  static Str GetLocalString(const std::string& entry) { return entry; }
};

}  // namespace G
