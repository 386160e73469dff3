/*
 * Drives the page of one race, with the race's type, note names and timer name as its settings.
 * Showing it adopts a page node made elsewhere, wires the button and runs UpdateView, which
 * redraws the countdown, standing and gears from SprintProxy. Level and power races differ here
 * just in the settings they pass.
 */
#include "features/welfare/sprint/SprintRaceMediator.h"

#include "features/role/RoleNotes.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "ui/widgets/DayClock.h"

namespace G {

// race_ is a copy, since the derived constructors pass a temporary.
SprintRaceMediator::SprintRaceMediator(const Race& race) : WindowMediator(race.name), race_(race) {
  On(race.showName, &SprintRaceMediator::ShowView);
  On(race.hideName, &SprintRaceMediator::HideView);
  On(NotificationConstant::UPDATE_SPRINT_VIEW, &SprintRaceMediator::UpdateView, When::Live);
  // Either change redraws the standing in both races; the view decides which value it shows.
  On({NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, NotificationConstant::TOTAL_BATTLE_POWER_CHANGE},
     &SprintRaceMediator::ShowStanding, When::Live);
}

void SprintRaceMediator::ShowView(const Ref<SceneNode>& page) {
  constexpr int kStrongerWindow = 20049;
  // The page must be adopted before its parts can be reached through view.
  view.Adopt(page);
  Click(view->btnStronger, [] { ElfProxy::OpenUIByID(kStrongerWindow); });
  UpdateView(race_.type);
}

void SprintRaceMediator::UpdateView(int type) {
  // The note reaches both races' mediators, so each drops the other's type.
  if (type != race_.type) return;
  const auto& model = SprintProxy::Instance();
  StartDayClock(race_.timer, view->txtLeftTime, model.GetTimer(type));
  view->ShowStanding();
  view->ShowGears(model.Race(type).list);
}

SprintLevelMediator::SprintLevelMediator()
    : SprintRaceMediator({SprintProxy::SPRINT_LEVEL_TYPE, "SPRINT_LEVEL_MEDIATOR",
                          NotificationConstant::SHOW_SPRINT_LEVEL_VIEW, NotificationConstant::HIDE_SPRINT_LEVEL_VIEW,
                          "SprintLevelEndTimer"}) {}

SprintPowerMediator::SprintPowerMediator()
    : SprintRaceMediator({SprintProxy::SPRINT_POWER_TYPE, "SPRINT_POWER_MEDIATOR",
                          NotificationConstant::SHOW_SPRINT_POWER_VIEW, NotificationConstant::HIDE_SPRINT_POWER_VIEW,
                          "SprintPowerEndTimer"}) {}

}  // namespace G
