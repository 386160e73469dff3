#pragma once

#include "framework/Facade.h"

namespace G {

// Takes what the role screens decide to the game server.
class RoleCreateOrDeleteCommond : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
