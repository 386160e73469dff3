#pragma once

#include "resource/pools/ObjectPoolCacheable.h"

namespace G {

// An element of a list whose entries differ in kind and height.
class IMultiSizeData {
 public:
  virtual ~IMultiSizeData() = default;
  virtual CacheVars GetRenderCacheVars() const = 0;  // the kind of its entry
};

}  // namespace G
