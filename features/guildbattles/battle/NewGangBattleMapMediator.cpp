/*
 * Opens the battle's map and turns a tap on it into a walk of the hero. The tap goes from a point
 * on the map to a place in the world, then to the ground there, and last to the hero's path
 * finding. The map stays open after a tap, and closes by its button, at the end of the battle or
 * when a scene is loading.
 */
#include "features/guildbattles/battle/NewGangBattleMapMediator.h"

#include "boot/BootNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "ui/Widgets.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

NewGangBattleMapMediator::NewGangBattleMapMediator() : WindowMediator("NEW_GANG_BATTLE_MAP_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_MAP_VIEW, &NewGangBattleMapMediator::Show);
  On(NotificationConstant::SHOW_END_NEW_GANG_BATTLE, &NewGangBattleMapMediator::Close);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &NewGangBattleMapMediator::Close);
}

void NewGangBattleMapMediator::Show() {
  view.Open({.path = NewGangBattleMapView::kTemplate, .layer = CanvasLayerOption::Window, .history = true},
            [this](NewGangBattleMapView& v, bool) {
              v.ShowPicture();
              // The handler is static, so its plain address will do and it holds no mediator.
              v.taps->pressMap = &onMapLock;
              Click(v.btnClose, [this] { Close(); });
            });
}

void NewGangBattleMapMediator::onMapLock(Vector2 point) {
  constexpr float kRayHeight = 100;
  // The map's units are a hundred to one of the world, and its y becomes the world's z. A result
  // of (4200, 1500) means x 42 and z 15.
  const Vector2 place = NewGangBattleMapView::GetWorldPos(point) / 100;
  const auto hero = SceneController::CurrentHero();
  const auto ground = GroundBelow({place.x, 0, place.y}, kRayHeight);
  // A tap where no ground is found changes nothing: auto battle and the present walk go on. That's
  // why this test stands before the three calls below.
  if (!hero || !ground) return;
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  // Has to come before FindRoad, so that it's the old movement that is reset and not the new road.
  SceneController::Instance()->resetHeroMove();
  hero->FindRoad(*ground);
}

}  // namespace G
