/*
 * Model proxy whose activity request and reset both return at once.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class NewAreaProxy : public ModelProxy {
 public:
  void RequestAllActivity() {}
  void Reset() override {}
};

}  // namespace G
