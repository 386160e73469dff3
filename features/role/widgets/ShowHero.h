#pragma once

#include "ui/previews/RoleShowModelView.h"

namespace G {

// Puts the hero on that stage as it looks now; nothing without one.
inline void ShowHero(RoleShowModelView& stage, std::string source) {
  auto hero = ModelVariable::OfHero();
  if (!hero) return;
  hero->Source = std::move(source);
  stage.showRoleModal(New<ModelVariable>(std::move(*hero)));
}

}  // namespace G
