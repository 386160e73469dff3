/*
 * Shows the scene's name in the corner of the main screen and picks the map that a click opens.
 * Show adopts the panel and wires the buttons; the other notifications redraw through showMap or
 * ShowCorridorFloor, which rely on an adopted view. Both read the current scene anew and do
 * nothing without one. HasNoMap serves the drawing and the click alike, so that the tip is gone
 * where a click would open nothing.
 */
#include "hud/maps/MainUIMiniMapViewMediator.h"

#include "config/helpers/BattleScenes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/input/HotKey.h"
#include "util/RateGate.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneFunction.h"

namespace G {

static bool HasNoMap(const ScenePo& scene) {
  return KitLite::IsSSDExperienceCopy() || SceneController::isDeathFight() || DragonProxy::IsGateScene(scene.id);
}

void MainUIMiniMapView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtSceneName, "TxtSceneName");
  b.Part(txtSceneTips, "TxtSceneTips");
  b.Part(btnMap, "MiniMapBG/Button");
  b.Part(battleButton, "MiniMapBG/Button/Battle");
  b.Part(mapMask, "GangMap");
  b.Part(mapView, "GangMap/NewGangBattleMapView");
}

void MainUIMiniMapView::showSceneName(std::string_view name, int sceneFunc) const {
  // The number is a mask of the functions that the scene closes, so a set Map bit hides the tip.
  ShowPart(txtSceneTips, (sceneFunc & static_cast<int>(SceneFunction::Map)) == 0);
  const auto scene = SceneController::curScenePo;
  // The scene is tested first, since the rest of the chain reads its id. The final's own title
  // needs the right scene, an open final and its battle record; if one is lacking, the given name
  // stays.
  const bool inFinal = scene && GuildFinalScene() == scene->id && YULActivityProxy::Instance()->isOpenGangWarsFinal &&
                       GuildBattlePreProxy::Instance()->guildBattleFinalPKInfoVo;
  txtSceneName->SetText(inFinal ? Localized(70002205) : std::string(name));
}

void MiniMapView::Fields(Binder& b) { b.Part(map, "Mask/PlayerRoot/Map"); }

void MiniMapView::Frame() {
  if (EveryNth(3) && SceneController::CurrentHero()) map->Box().SetAnchored({});
}

MainUIMiniMapViewMediator::MainUIMiniMapViewMediator() : WindowMediator("MainUIMiniMapViewMediator") {
  namespace N = NotificationConstant;
  On(N::MAIN_UI_SHOW_MINI_MAP, &MainUIMiniMapViewMediator::Show);
  On(N::ROLE_LOGIN_GAME_SERVER_SUCCESS, &MainUIMiniMapViewMediator::showMap, When::Live);
  On(N::ON_SCENE_LOADED, &MainUIMiniMapViewMediator::OnSceneLoaded, When::Live);
  On(N::ROLE_CHANGE_SCENE, &MainUIMiniMapViewMediator::showMap, When::Live);  // also where the picture stays
  On(N::UI_ENDLESS_CORRIDOR_UPDATE_MAP_NAME, &MainUIMiniMapViewMediator::ShowCorridorFloor, When::Live);
}

void MainUIMiniMapViewMediator::Show(const Ref<SceneNode>& panel) {
  // A repeated call keeps the view it has. If the panel can't be adopted, nothing is wired.
  if (!view && !view.Adopt(panel)) return;
  Click(view->btnMap, mapOnClick);
  Click(view->battleButton, mapOnClick);
  HotKey::Add(view->btnMap, {'m'});
  showMap();
}

void MainUIMiniMapViewMediator::OnSceneLoaded() {
  showMap();
  // Activated after the redraw, so the corner doesn't appear with the former scene's name.
  view.Node()->SetActive(true);
}

void MainUIMiniMapViewMediator::showMap() {
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  view->showSceneName(scene->name().Text(), scene->funtionClose);
  // Follows the plain name because it overwrites it. While the floor is unknown, it returns early
  // and the plain name remains.
  if (OpenNpcDialogVO::IsWuXianHuiLang()) ShowCorridorFloor();
  const bool battle = bool(NewGangBattleProxy::Running());
  view->mapMask->SetActive(battle);
  view->battleButton->SetActive(battle);
  if (battle) view->mapView->Send("StartShowMapInMainSceene");
  // Has to come last: showSceneName, also when called for the corridor, sets the tip again from
  // the scene's mask.
  if (battle || HasNoMap(*scene)) HideParts(view->txtSceneTips);  // marks stand there, or nothing would open
}

void MainUIMiniMapViewMediator::ShowCorridorFloor() {
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  const auto& place = EndlessCorridorProxy::Instance()->m_endlessRorridorVo;
  if (place.m_guanKaNum == 0) return;  // not told yet
  // The text 21800226 is used twice, after the name and between the two numbers. For numbers 3 and
  // 2 the line reads: name, 21800226, 3, 21800763, 21800226, 2, 21801018.
  view->showSceneName(Format("{0}{1}{2}{3}{1}{4}{5}", scene->name(), Localized(21800226), place.m_guanKaNum,
                             Localized(21800763), place.m_layerNum, Localized(21801018)),
                      scene->funtionClose);
}

void MainUIMiniMapViewMediator::mapOnClick() {
  namespace N = NotificationConstant;
  // The order decides. A running gang battle comes first and needs no scene, and the scene of
  // MingGuangScene and the guild final come before the general ban, so their maps open even where
  // the Map function is closed. Scenes without a map end silently, without the tip.
  if (NewGangBattleProxy::Running()) return SendNotification(N::SHOW_NEW_GANG_BATTLE_MAP_VIEW);
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  if (MingGuangScene() == scene->id) return SendNotification(N::OPEN_MGZD_MINI_MAP);
  if (HasNoMap(*scene)) return;
  if (GuildFinalScene() == scene->id) return SendNotification(N::GANG_WARS_FINAL_OPEN_MINI_MAP_UI, 1);
  if (SceneForbids(SceneFunction::Map)) return Tip(22500316);
  const auto hero = SceneController::CurrentHero();
  // Only a dead hero blocks the map; without any hero it still opens.
  if (!hero || hero->currentStatus() != CharacterStatusType::DIE) SendNotification(N::MAPVIEW_OPEN);
}

}  // namespace G
