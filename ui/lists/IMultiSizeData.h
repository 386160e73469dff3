#pragma once

#include "engine/core/EnumNames.h"
#include "resource/pools/ObjectPoolCacheable.h"

namespace G {

// An element of a list whose entries differ in kind and height.
class IMultiSizeData {
 public:
  virtual ~IMultiSizeData() = default;
  virtual CacheVars GetRenderCacheVars() const = 0;  // the kind of its entry
  virtual std::string GetRenderGoName() const { return std::string(EnumName(GetRenderCacheVars())); }
};

}  // namespace G
