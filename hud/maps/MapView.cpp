/*
 * Fills and moves the parts of the map window: the world page with its travel buttons, the area
 * page with target marker, dotted path and movable picture, and the list of NPCs. MapViewMediator
 * decides what is shown; it passes in positions in the space of Grid_SecondaryMap and sets update,
 * which Frame then runs. MapBtn_MapView checks activities and level on a tap before it asks for a
 * teleport. MapNpc::OfScene reads the entities deployed in the current scene, for the search list
 * and also for the labels on the picture.
 */
#include "hud/maps/MapView.h"

#include "config/SceneDeployEntitiesPo.h"
#include "config/StaticGroup.h"
#include "config/define/RoleType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/activities/YULActivityProxy.h"
#include "features/events/EventNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/maps/ScenePicture.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

// A limit of 0 is none.
static bool LevelAdmits(const ScenePo& scene) {
  return MyRole().level >= scene.mapLv && (scene.mapLvLimit < 1 || MyRole().level <= scene.mapLvLimit);
}

static const char* MapPlateOf(const ScenePo& scene) {
  constexpr int kCapital = 201003, kFirstSect = 204001, kLastSect = 204003;
  // The level comes first, so a scene that the role cannot enter gets Bg4 even when its id has a
  // plate of its own, as 204002 has with Bg2.
  if (!LevelAdmits(scene)) return "Bg4";
  if (scene.id >= kFirstSect && scene.id <= kLastSect) return "Bg2";
  return scene.id == kCapital ? "Bg3" : "Bg1";
}

void MapBtn_MapView::Fields(Binder& b) {
  b.Field(ID_Map, "ID_Map");
  b.Part(Text_Name, "Text_Name");
  b.Part(m_imageNameBg, "NameBg123");
}

void MapBtn_MapView::ShowUI() {
  if (!Node().ActiveInScene()) return;
  const auto scene = Find<ScenePo>(ID_Map);
  if (!scene) return DebugUtil::log(Format("这个ID不存在:{0};请策划检查配置", ID_Map), DebugUtil::WARNING);
  Text_Name->SetText(ColorUtil::buildColor("Lv " + std::to_string(scene->mapLv), "FFFFFFFF"));
  m_imageNameBg->SetSprite("WorldMap4", MapPlateOf(*scene));
  Click(RefTo(&Node()), [this] { OnClick(); });
}

void MapBtn_MapView::OnClick() const {
  const auto scene = Find<ScenePo>(ID_Map);
  const auto activities = text::Ints(scene->gamesystemID.Text(), '|', text::Bad::Skip);
  const auto isOpen = [](int id) { return YULActivityProxy::IsActivityOpen(id, true); };
  // A scene tied to activities needs at least one of them open: for "12|15" it is enough that 15
  // is. A scene that lists none passes.
  if (!activities.empty() && std::ranges::none_of(activities, isOpen)) return Tip(21801496);
  if (!LevelAdmits(*scene)) return Tip(21801497);
  // There is no teleport to the scene the hero is already in; the notification turns the window to
  // the area page instead.
  if (ID_Map != SceneController::curScenePo->id) return Travel(ID_Map, true);
  Facade::SendNotification(NotificationConstant::MAPVIEW_SHOWSECONDARYMAP);
}

void MapBtn_MapView::Travel(int sceneId, bool fromWorldMap) {
  Message::SceneMessage::RequestMapTeleport(sceneId, [fromWorldMap] {
    namespace N = NotificationConstant;
    Facade::SendNotification(N::INTERRUPT_TASK_AUTO_EXECUTION, fromWorldMap ? "mapbtn_mapview" : "mapview866");
    Facade::SendNotification(N::MAPVIEW_CLOSE);
    Facade::SendNotification(N::SET_CAMPFIGHTINFOPANEL_VIS, false);
    if (fromWorldMap) Facade::SendNotification(N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1);
  });
}

std::vector<MapNpc> MapNpc::OfScene(std::string_view noDeployment, std::string_view noRecords) {
  const auto deployed = SceneController::sceneDeployEntitiesPo;
  if (!deployed || !deployed->sceneDeployEntityRecordPoList) {
    DebugUtil::log(Format(deployed ? noRecords : noDeployment, SceneController::curScenePo->id), DebugUtil::WARNING);
    return {};
  }
  std::vector<MapNpc> npcs;
  for (const auto& record : deployed->sceneDeployEntityRecordPoList) {
    const auto monster = Find<NewMonsterPo>(record->monsterid);
    if (!monster) DebugUtil::log(Format("找不到这个怪物ID：{0}", record->monsterid), DebugUtil::WARNING);
    // An npcListNum of 0 keeps an NPC out of both the list and the labels.
    if (monster && monster->npcListNum != 0 && monster->monsterType == RoleType::NPC)
      npcs.push_back({monster, record->Position()});
  }
  return npcs;
}

void Panel_NPC_Search_MapView::Fields(Binder& b) {
  b.Part(Grid, "ScrollView/Grid");
  b.Part(mToggleGroup, "ScrollView/Grid");
  b.Part(Template_NPC, "Template_NPC");
  b.Part(nobody, "Nobody");
}

void Panel_NPC_Search_MapView::ShowUI(int sceneId, const std::function<void(Vector2 point)>& Action_Target) const {
  constexpr int kFindNpc = 2;
  constexpr float kRoughScale = 5;  // the marker stands there only until the path is known
  SceneNodeUtility::removeAllChild(Grid);
  auto npcs = MapNpc::OfScene("请策划检查：{0}的配置", "请策划检查：{0}的配置的解析后的对应场景的部署数据");
  ShowPart(nobody, npcs.empty());
  StableSort(npcs, [](const MapNpc& a, const MapNpc& b) { return a.monster->npcListNum - b.monster->npcListNum; });
  for (const MapNpc& npc : npcs) {
    const auto entry = SceneNode::Copy(Template_NPC, Grid);
    entry->Node().Find("Text_Name")->Get<Text>()->SetText(npc.monster->name());
    entry->SetGroup(mToggleGroup);
    Click(entry, [=] {  // also of the one that is chosen: the hero may have gone elsewhere
      // The marker goes up at once, from x and z: a place at x 10, z 4 puts it at (50, 20). The
      // next UpdateHeroAndLine moves it to the end of the path, or removes it if there is none.
      Action_Target(Vector2{npc.place.x, npc.place.z} * kRoughScale);
      SceneController::autoFindRoad({kFindNpc, sceneId, npc.monster->id});
    });
    ShowPart(entry, true);
  }
}

void MapView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(GO_SecondaryMap, "Area");
  b.Part(Grid_SecondaryMap, "Area/Picture");
  b.Part(ground, "Area/Picture/Ground");
  b.Part(points, "Area/Picture/Points");
  b.Part(Tran_Grid_Text, "Area/Picture/Names");
  b.Part(Tran_Target, "Area/Picture/Target");
  b.Part(Tran_Hero, "Area/Picture/Hero");
  b.Parts(List_Tran, "Area/Picture/Corner{0}", 0, 3);
  b.Part(Panel_NPC_Search, "Area/Search");
  b.Part(GO_WorldMap, "World");
  b.EachChild(List_MapButton, "World", 0);
  b.Part(point, "Point");
  b.Part(Text_NpcName_Template, "NpcName");
  b.Part(Image_Template, "QuestMark");
  b.Part(Text_SecondaryMapName, "Title/Name");
  b.Part(Toggle_WorldMap, "Toggle_WorldMap");
  b.Part(checkmark, "Toggle_WorldMap/Background/Checkmark");
  b.Part(Btn_World, "Btn_World");
  b.Part(Btn_Secondary, "Btn_Secondary");
  b.Part(Btn_Search, "Btn_Search");
  b.Part(Btn_Faction, "Btn_Faction");
  b.Part(Btn_Fomalhaut, "Btn_Fomalhaut");
  b.Part(Btn_Close, "Btn_Close");
  b.Field(mInterval, "mInterval");
}

void MapView::Frame() {
  if (update) update();
}

void MapView::ShowPage(bool world) {
  constexpr float kToggleWidth = 58.6f;
  const auto toggle = RefTo(&Toggle_WorldMap->Node());
  // A quick second switch would otherwise leave two tweens working on the same size.
  toggleTween.Kill();
  // The height jumps to a start value and then eases to its rest: 140 to 237 for the world, 260 to
  // 124 for the area.
  toggle->Rect()->SetSizeDelta({kToggleWidth, world ? 140.0f : 260.0f});
  toggleTween = Tween::Size(toggle, {kToggleWidth, world ? 237.0f : 124.0f}, 0.5f);
  checkmark->Transform().SetEuler({0, 0, world ? 180.0f : 0});
  GO_WorldMap->SetActive(world);
  GO_SecondaryMap->SetActive(!world);
  ShowPart(Btn_Search, !world);
  Text_SecondaryMapName->Node().Parent()->SetActive(!world);
}

void MapView::SetTargetPos(std::optional<Vector2> target) const {
  Tran_Target->SetActive(target.has_value());
  if (!target) return ShowDots({});
  Tran_Target->Transform().SetLocalPosition(*target);
}

// Counted back from the end, so that the dots stand still while the hero walks.
void MapView::DrawLine(const std::vector<Vector2>& path) const {
  // Needs at least one point, since path.size() - 1 wraps around for none, and an mInterval above
  // 0, since the inner loop would not end otherwise.
  std::vector<Vector2> dots;
  float next = mInterval;  // from the end of the leg
  for (std::size_t i = path.size() - 1; i > 0; --i) {
    const Vector2 back = path.at(i - 1) - path.at(i);
    // With an interval of 10 and the path (0, 0), (25, 0), (25, 12), the last leg gets a dot at
    // (25, 2). Its length of 12 is then taken off the next distance, 20, so the leg before begins
    // at 8 and gets dots at (17, 0) and (7, 0).
    for (; next <= Length(back); next += mInterval) dots.push_back(path.at(i) + Normalized(back) * next);
    next -= Length(back);
  }
  ShowDots(dots);
}

void MapView::ShowDots(const std::vector<Vector2>& dots) const {
  FillRows(points, point, static_cast<int>(dots.size()),
           [&](SceneNode& dot, int i) { dot.Transform().SetLocalPosition(dots.at(i)); });
}

void MapView::Pan(Vector2 by) const {
  constexpr Vector2 kViewport{1109.5f, 640};
  // A side that fits stays in the middle.
  const auto fit = [](float size, float room, float wanted) {
    // The position is that of the picture's low corner, seen from the middle of the viewport. A
    // width of 2000 may range from -1445.25 to -554.75, which leaves no gap at either edge; a
    // width of 600 rests at -300. The small case is split off first because std::clamp needs a low
    // bound that is not above the high one.
    return size <= room ? -size / 2 : std::clamp(wanted, room / 2 - size, -room / 2);
  };
  SceneNode& picture = Grid_SecondaryMap->Node();
  const Vector2 size = picture.Rect()->Size(), wanted = Vector2(picture.Transform().LocalPosition()) + by;
  picture.Transform().SetLocalPosition(Vector2{fit(size.x, kViewport.x, wanted.x), fit(size.y, kViewport.y, wanted.y)});
}

}  // namespace G
