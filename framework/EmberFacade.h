#pragma once

#include "framework/Facade.h"

namespace G {

// The notification facade: makes the data models, commands and window controllers that the features provide, finds them
// by name and carries every notification between them.
class EmberFacade : public Facade {
 public:
  static EmberFacade& Instance();

  using Maker = std::unique_ptr<Object> (*)();
  // For `Provide`: the class of that name in the order of registration.
  static void ProvideModel(std::string_view name, Maker make);
  static void ProvideMediator(std::string_view name, Maker make);
  static void ProvideCommand(std::string_view name, CommandFactory make);

 private:
  friend class Facade;
  EmberFacade() = default;
  static void InitializeModel();
  static void InitializeController();
  static void InitializeView();
};

}  // namespace G
