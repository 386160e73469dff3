#pragma once

#include "framework/GameProxy.h"

namespace G {

// Registers all tables and has them loaded. Features read them with `Find` and `All`.
class NewItemProxy : public GameProxy {
 public:
  void Init() override;
  void Load() override;
};

}  // namespace G
