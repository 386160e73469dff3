/*
 * Answers gem lookups by type; GetGemFillVO returns an empty pointer, so callers test the result
 * first.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct GemFillVO;

class GemProxy : public ModelProxy {
 public:
  GemProxy() : ModelProxy("GemProxy") {}
  void Reset() override {}
  Ptr<GemFillVO> GetGemFillVO(int /*type*/) { return {}; }
  void SetFillSlot(int /*type*/, int /*slot*/, int /*gemId*/) {}
};

}  // namespace G
