/*
 * Shared front for meridian progress. CurrentPo returns an empty row, so callers must check it
 * before reading the activation record.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct TwelveMeridiansActivationPo;

class MeridiansProxy {
 public:
  static MeridiansProxy& Instance() {
    static MeridiansProxy instance;
    return instance;
  }
  bool isMeridiansEnd() const { return false; }
  Row<TwelveMeridiansActivationPo> CurrentPo() const { return {}; }
  bool isTaskComplete(int /*taskId*/) const { return false; }
};

}  // namespace G
