#pragma once

#include "framework/Facade.h"

namespace G {

// Takes what the windows ask for items to the server.
class ItemCommand : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
