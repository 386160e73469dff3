#pragma once

#include "framework/Mediator.h"

namespace G {

// Only holds its name among the controllers: `NewEverydayRechargeMediator` has taken over the window.
class EverydayRechargeMediator : public Mediator {
 public:
  EverydayRechargeMediator() : Mediator("EverydayRechargeMediator") {}
};

}  // namespace G
