/*
 * Holds the platform SDK behind an interface whose defaults do nothing.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct ISDKInterface {
  virtual ~ISDKInterface() = default;
  virtual void exit() {}
  virtual std::string getAuthChannel() { return ""; }
};

class HvsdkGameHandler {
 public:
  // Empty until an implementation is assigned, so check it before calling through it.
  static inline Ptr<ISDKInterface> Sdk;
};

}  // namespace G
