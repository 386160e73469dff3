#pragma once

#include "framework/Facade.h"

namespace G {

// Asks the server to activate, wash or save the stage whose number is the body.
class AdvancedViewCommond : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
