#pragma once

#include <string>

#include "engine/core/Object.h"

namespace engine {

// Something loaded. Belongs to its references: the last one frees it.
class Asset : public Object {
 public:
  std::string name;

 protected:
  bool OwnedByRefs() const override { return true; }

 private:
  friend class Assets;
};

}  // namespace engine
