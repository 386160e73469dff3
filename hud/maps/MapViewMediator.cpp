/*
 * Drives the map window: opens it on the area page, places the hero, the NPC labels and the path
 * there, and turns taps, drags and keys into walking, panning and travel. Page changes run through
 * Toggle_WorldMap, whose change calls OnValueChange, so the page buttons just set the toggle.
 * showSecondaryMap rebuilds the projection for the current scene, and InitNPCName and
 * UpdateHeroAndLine rely on it. After that Update keeps the hero and the path current.
 */
#include "hud/maps/MapViewMediator.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/maps/ScenePicture.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/HotKey.h"
#include "ui/input/UIEventListeners.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/RateGate.h"
#include "world/InField.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

MapViewMediator::MapViewMediator() : WindowMediator("MapViewMediator") {
  namespace N = NotificationConstant;
  On(N::MAPVIEW_OPEN, &MapViewMediator::ShowView);
  On(N::OPEN_MGZD_MINI_MAP, &MapViewMediator::ShowView);  // that battlefield has no map of another kind
  On(N::MAPVIEW_CLOSE, &MapViewMediator::OnClickBtn_Close);
  On(N::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, &MapViewMediator::OnPrompt, When::Live);
  On(N::MAPVIEW_SHOWSECONDARYMAP, &MapViewMediator::OnClickBtn_Secondary, When::Live);
  On(N::ON_SCENE_LOADED, &MapViewMediator::OnSceneLoaded, When::Live);
}

void MapViewMediator::ShowView() {
  if (!SceneController::curScenePo) return;
  view.Open({.path = MapView::kTemplate, .history = true, .animation = true}, [this](MapView& v, bool fresh) {
    // The listeners belong to the view, so they are added once for a new one; a second round could
    // make one tap act twice.
    if (fresh) AddListener();
    // The page is drawn by the call below and not through OnValueChange, as the toggle may already
    // be off and would then have no change to report.
    v.Toggle_WorldMap->SetQuietly(false);
    showSecondaryMap();
  });
}

void MapViewMediator::AddListener() {
  Click(view->Btn_Close, [this] { OnClickBtn_Close(); });
  HotKey::Add(view->Btn_Close, {'m'});  // which has opened it
  Click(view->Btn_Faction, OnClickBtn_Faction);
  Click(view->Btn_Fomalhaut, OnClickBtn_Fomalhaut);
  Click(view->Btn_Search, [this] { OnClickBtn_Search(); });
  Click(view->Btn_Secondary, [this] { OnClickBtn_Secondary(); });
  Click(view->Btn_World, [this] {
    if (!RefusedInArena(kNotInArenaTip)) view->Toggle_WorldMap->SetOn(true);
  });
  view->Toggle_WorldMap->changed.Add(this, &MapViewMediator::OnValueChange);
  view->update = [this] { Update(); };

  const auto picture = UIEventListenerUtil::Get(RefTo(&view->Grid_SecondaryMap->Node()));
  picture->onDown = [this](const PointerData& pointer) {
    prePos = pointer.position;
    time = Clock::Time();
  };
  picture->onDrag = [this](const PointerData& pointer) {
    // prePos moves along with the pointer, so Pan gets just the step since the last event: from
    // 100 to 130 is 30, however far the drag has come.
    view->Pan(pointer.position - std::exchange(prePos, pointer.position));
  };
  picture->onUp = [this](const PointerData& pointer) { OnDragToRatEnd(pointer); };
}

void MapViewMediator::OnSceneLoaded() {
  if (!SceneController::cameBack) view->Toggle_WorldMap->SetOn(true);
  view->Text_SecondaryMapName->SetText(SceneController::curScenePo->name());
}

void MapViewMediator::OnPrompt(const Str& map, const Str& type) {
  if (type.Text() == "ChangeMapTips") view->Text_SecondaryMapName->SetText(map);
}

void MapViewMediator::OnClickBtn_Secondary() { view->Toggle_WorldMap->SetOn(false); }

void MapViewMediator::OnClickBtn_Search() {
  const auto list = view->Panel_NPC_Search;
  ShowPart(list, !list->Node().Active());
  if (list->Node().Active())
    list->ShowUI(SceneController::curScenePo->id, [this](Vector2 point) { view->SetTargetPos(point); });
}

void MapViewMediator::OnClickBtn_Faction() {
  constexpr int kLeastLevel = 16;
  if (MyRole().level < kLeastLevel) return Tip(21801038, RoleInfoProxy::GetRankLevelStrByLv(kLeastLevel));
  if (!RefusedInArena(kNotInArenaTip)) SendNotification(NotificationConstant::FACTION_BONFIRE_START);
}

void MapViewMediator::OnClickBtn_Fomalhaut() {
  constexpr int kLeastLevel = 10, kHomesByClan = 146;
  if (MyRole().level < kLeastLevel) return Tip(21801039, RoleInfoProxy::GetRankLevelStrByLv(kLeastLevel));
  if (RefusedInArena(kNotInArenaTip)) return;
  // A clan whose entry is 0 has no home to go to, and the tap ends here.
  if (const int home = ParamInt(kHomesByClan, MyRole().clan)) MapBtn_MapView::Travel(home, false);
}

void MapViewMediator::OnValueChange(bool isOn) {
  if (!isOn) return showSecondaryMap();
  if (RefusedInArena(kNotInArenaTip)) return;
  // The page must be up before the buttons are filled, because MapBtn_MapView::ShowUI does nothing
  // for a button that is not active in the scene.
  view->ShowPage(true);
  for (const auto& entry : view->List_MapButton) entry->ShowUI();
}

void MapViewMediator::showSecondaryMap() {
  const auto scene = SceneController::curScenePo;
  view->ShowPage(false);
  view->Text_SecondaryMapName->SetText(scene->name());
  view->SetTargetPos({});
  ShowPart(view->Panel_NPC_Search, false);
  SceneNodeUtility::removeAllChild(view->Tran_Grid_Text);

  const Vector2 size{static_cast<float>(scene->miniMapX), static_cast<float>(scene->miniMapZ)};
  SceneNode& picture = view->Grid_SecondaryMap->Node();
  picture.Rect()->SetSize(size);
  picture.Transform().SetLocalPosition(-size / 2);
  // A scene without a picture must leave no projection behind: Update and OnDragToRatEnd take its
  // absence as a sign to do nothing, and an old one would place the hero by the wrong scene.
  projection.reset();
  if (size.x == 0 || size.y == 0) DebugUtil::log(Format("请策划场景检查配表:{0}", scene->id), DebugUtil::WARNING);
  if (size.x == 0) return;
  view->Grid_SecondaryMap->SetSprite(scene->miniMap.Text(), scene->miniMap.Text());
  // Set before the calls below, which use it unchecked.
  projection.emplace(scene);
  view->ground->Show(*projection);
  if (scene->isPresetMonster) InitNPCName();
  UpdateHeroAndLine();
}

// Who waits to go on with the main story gets a mark in place of the name.
void MapViewMediator::InitNPCName() {
  auto npcs = MapNpc::OfScene("请策划大爷确定是否有：{0}怪物配置", "该场景没有配怪");
  StableSort(npcs, [](const MapNpc& a, const MapNpc& b) { return a.monster->id - b.monster->id; });
  for (const MapNpc& npc : npcs) {
    Ref<Component> label;
    if (NewTaskProxy::Instance()->HasMainStoryAt(npc.monster->id)) {
      const auto mark = SceneNode::Copy(view->Image_Template, view->Tran_Grid_Text);
      mark->NativeSize();
      mark->Node().Transform().SetLocalScale(Vector3::One * 0.7f);
      label = mark;
    } else {
      const auto name = SceneNode::Copy(view->Text_NpcName_Template, view->Tran_Grid_Text);
      name->SetText(npc.monster->name());
      label = name;
    }
    label->Node().Transform().SetLocalPosition(projection->ToMap(npc.place));
    ShowPart(label, true);
  }
}

void MapViewMediator::Update() {
  if (!view || !projection) return;
  // Lets one call in seven redraw the hero and the path, and none while the toggle is on the world
  // page.
  if (EveryNth(7) && !view->Toggle_WorldMap->IsOn()) UpdateHeroAndLine();
  if (!Input::KeyPressed('f')) return;
  const auto corners = projection->Corners();
  for (std::size_t i = 0; i < corners.size(); ++i)
    view->List_Tran.at(i)->Transform().SetLocalPosition(projection->ToMap(corners.at(i)));
}

void MapViewMediator::UpdateHeroAndLine() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  const auto mover = hero->Body();
  const Vector3 at = mover->Position();
  // The arrow is placed with the height cut to a whole number, 3.9 becoming 3, while the line
  // below starts from the full height.
  const Vector2 arrow = projection->ToMap({at.x, std::trunc(at.y), at.z});
  view->Tran_Hero->Transform().SetLocalPosition(arrow);
  view->Tran_Hero->Transform().SetLocalEuler({0, 0, projection->TurnOf(mover->Node().Transform().LocalEuler().y)});

  std::vector line{projection->ToMap(at)};
  if (const auto path = SceneController::Instance()->getHeroFindPath()) {
    for (const Vector3& corner : path) line.push_back(projection->ToMap(corner));
  }
  // A single point means that there is no path, and less than 1 map unit to its end counts as
  // arrived. Both take away the marker and the dots.
  if (line.size() == 1 || Distance(arrow, line.back()) < 1) return view->SetTargetPos({});
  view->SetTargetPos(line.back());
  view->DrawLine(line);
}

void MapViewMediator::OnDragToRatEnd(const PointerData& pointer) {
  const auto hero = SceneController::CurrentHero();
  constexpr float kLongestTap = 0.2f;  // seconds
  // A tap is a press without a drag, shorter than 0.2 seconds: down at 5.0 and up at 5.1 walks the
  // hero, up at 5.3 does not.
  if (pointer.dragged || Clock::Time() - time >= kLongestTap || !projection || !hero) return;
  const auto spot = view->Grid_SecondaryMap->Node().Rect()->ToLocal(pointer.position, UIManager::uiCamera().Get());
  const auto ground = spot ? projection->GroundAt(*spot) : std::nullopt;
  // The hero keeps its present course when the tap gives no place on the ground, since the reset
  // comes after this check.
  if (!ground) return;
  // The old move is dropped before the new search; the other way round the reset would fall on the
  // new walk.
  SceneController::Instance()->resetHeroMove();
  hero->FindRoad(*ground, 1);
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "mapview");
  DebugUtil::log(Format("找到寻路点：({0}, {1}, {2})", ground->x, ground->y, ground->z), DebugUtil::INFO);
}

}  // namespace G
