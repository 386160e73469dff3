#pragma once

#include <span>

namespace G {

// The order in which the facade makes and registers what the features provide: listeners of one notification are called
// in it, and data models are reset in it. A name that nobody provides is skipped, and noted as lacking.
class Registrations {
 public:
  struct Binding {
    const char* notification;
    const char* command;
  };

  static std::span<const char* const> Models();
  static std::span<const Binding> Commands();
  static std::span<const char* const> Mediators();
};

}  // namespace G
