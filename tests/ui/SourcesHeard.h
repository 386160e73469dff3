#pragma once

#include "framework/Facade.h"
#include "framework/NotificationConstant.h"

// Hears for which item the player is led to its sources.
struct SourcesHeard : G::Mediator {
  SourcesHeard() {
    On(G::NotificationConstant::SHOW_GET_WAY_VIEW, &SourcesHeard::Show);
    G::Facade::RegisterMediator(*this);
  }
  void Show(const engine::List<int>& item) { shown = *item; }
  std::vector<int> shown;
};
