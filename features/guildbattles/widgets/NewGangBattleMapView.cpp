/*
 * Draws the battle's small map anew in each frame from the running battle and the scene. Buildings
 * and other monsters take marks by their index, players keep one mark for each uid, and the own
 * hero is placed from the scene instead of the reported positions. Places in the scene are in
 * metres and the battle's positions in hundredths; both pass through SetPos to become points on
 * the map. The view works as a window or, once StartShowMapInMainSceene has run, as a map that
 * moves under the hero.
 */
#include "features/guildbattles/widgets/NewGangBattleMapView.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/NewMonsterPo.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/device/Screen.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "hud/maps/ScenePicture.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void NewGangBattleMapItem::Fields(Binder& b) {
  // SetDisplayType uses the number of the type as an index into looks, so this order has to be
  // that of GangBattleMapItemType.
  static constexpr std::array kLooks{"Hero", "PlayerB", "PlayerR", "TowerR", "TowerB", "BaseR", "BaseB", "Enemy"};
  static constexpr std::array kBars{"TowerR/Hp", "TowerB/Hp", "BaseR/Hp", "BaseB/Hp"};
  for (int i = 0; auto& look : looks) b.Part(look, kLooks.at(i++));
  for (int i = 0; auto& bar : hpBars) b.Part(bar, kBars.at(i++));
}

void NewGangBattleMapItem::SetDisplayType(GangBattleMapItemType type) const {
  for (const auto& look : looks) look->SetActive(look == looks.at(static_cast<int>(type)));
}

void NewGangBattleMapItem::SetHp(float percent) const {
  // The four bars get the same value, which does no harm: each is a child of its look, and just
  // one look is on.
  for (const auto& bar : hpBars) bar->SetFillAmount(percent);
}

bool NewGangBattleMap::PointerEvent(PointerKind kind, PointerData& data) {
  constexpr Vector2 kCanvas{1136, 640};
  // False leaves the event unused, also for a click while nobody has set pressMap.
  if (kind != PointerKind::Click || !pressMap) return false;
  const Vector2 screen = engine::Screen::Size();
  // Fits the 1136 by 640 canvas to the screen by the side that limits it. On 2560 by 1280 the
  // ratio 2 is above 1.775, so the height counts and the scale is 640 / 1280 = 0.5.
  const float scale = screen.x / screen.y > kCanvas.x / kCanvas.y ? kCanvas.y / screen.y : kCanvas.x / screen.x;
  const Vector3 middle = Node().Transform().Position();
  // Measures from the middle of the screen and then from the map. On that screen a press at (1536,
  // 640) gives (256, 0), scaled (128, 0), less the map's own position.
  pressMap((data.pressPosition - screen / 2) * scale - Vector2{middle.x, middle.y});
  return true;
}

void NewGangBattleMapView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(map, "Map");
  b.Part(taps, "Map");
  b.Part(land, "Map/Land");
  b.Part(btnClose, "btnClose");
  b.Part(root, "root");
  b.Part(item, "item");
  b.Part(dest, "Dest");
  b.Part(pathParent, "Path");
  b.Op("StartShowMapInMainSceene", &NewGangBattleMapView::StartShowMapInMainSceene);
}

void NewGangBattleMapView::Created() {
  BaseUIView::Created();
  // item is the pattern that NewMark copies, so it stays hidden itself.
  HideParts(item, dest, pathParent);
}

void NewGangBattleMapView::ShowPicture() {
  map->SetSprite("mini_94003", "mini_94003");
  // The lower left corner of the picture as a place in the scene, in metres. The map's second axis
  // is the scene's z, as its y is the height.
  const Vector2 size = map->Node().Rect()->Size(), corner = GetWorldPos(-size / 2) / 100;
  land->Show({corner.x, corner.y, size.x * kScale / 100, size.y * kScale / 100}, [](Vector3 place) {
    return ToMap(Vector2{place.x, place.z} * 100);
  });
}

void NewGangBattleMapView::StartShowMapInMainSceene() {
  // From now on ShowHero moves the map and ShowPath shows no route.
  isLockPlayer = true;
  HideParts(btnClose);
  ShowPicture();
  Node().Transform().SetLocalPosition({});
}

// Takes a point on the map to hundredths in the scene. ToMap has to undo just this, so a change of
// kOffset or kScale must reach both.
Vector2 NewGangBattleMapView::GetWorldPos(Vector2 point) { return (point + kOffset) * kScale; }

void NewGangBattleMapView::SetPos(SceneNode& mark, Vector2 hundredths) {
  const Vector2 point = ToMap(hundredths);
  mark.Transform().SetLocalPosition({point.x, point.y, 0});
}

void NewGangBattleMapView::SetPosByWorld(SceneNode& mark, Vector3 place) {
  SetPos(mark, Vector2{place.x, place.z} * 100);
}

void NewGangBattleMapView::Frame() {
  const auto battle = NewGangBattleProxy::Running();
  // Without a running battle the marks stay as they are.
  if (!battle) return;
  ShowMonsters(*battle);
  // Comes before ShowHero, which looks for the mark that this makes for the own player.
  ShowPlayers(*battle);
  ShowHero();
  ShowPath();
}

void NewGangBattleMapView::ShowMonsters(const NewGangBattleProxy& battle) {
  while (monsters.size() < battle.monsterMapInfo.size()) monsters.push_back(NewMark());
  FillCells(monsters, static_cast<int>(battle.monsterMapInfo.size()), [&](NewGangBattleMapItem& mark, int i) {
    const auto& monster = battle.monsterMapInfo.at(i);
    const auto type = TypeOf(monster.monsterId, battle.playerCamp);
    mark.SetDisplayType(type);
    SetPos(mark.Node(), {static_cast<float>(monster.posX), static_cast<float>(monster.posZ)});
    // Has no bar among kBars, so its full health needn't be looked up.
    if (type == GangBattleMapItemType::Other) return;
    // Both are made float first; as whole numbers 50 / 100 would be 0. MaxHpOf gives at least 1,
    // so this never divides by zero.
    mark.SetHp(static_cast<float>(monster.nowHp) / static_cast<float>(MaxHpOf(monster.monsterId)));
  });
}

GangBattleMapItemType NewGangBattleMapView::TypeOf(int monsterId, int playerCamp) {
  using enum GangBattleMapItemType;
  // The camp is the building's owner. For 900002001, owned by camp 2, a player of camp 2 sees
  // TowerB and one of camp 1 sees TowerR: the own side is blue on this map.
  static constexpr struct {
    int id, camp;
    GangBattleMapItemType own, enemy;
  } kBuildings[] = {{900002001, 2, TowerB, TowerR},
                    {900002002, 2, BaseB, BaseR},
                    {900002003, 1, TowerB, TowerR},
                    {900002004, 1, BaseB, BaseR}};
  for (const auto& building : kBuildings) {
    if (building.id == monsterId) return building.camp == playerCamp ? building.own : building.enemy;
  }
  return Other;
}

int NewGangBattleMapView::MaxHpOf(int monsterId) {
  constexpr int kMaxHp = 6;
  // Puts in 1 and keeps it if no entry has the attribute. Later calls for the same monster return
  // the stored value, so the entries are read once and not in each frame.
  const auto [known, fresh] = maxHp_.try_emplace(monsterId, 1);
  if (!fresh) return known->second;
  for (const auto& [attribute, value, unused] : Entries(G::Find<NewMonsterPo>(monsterId)->batAttrExp, 2)) {
    if (attribute == kMaxHp) return known->second = std::max(value, 1);
  }
  return known->second;
}

void NewGangBattleMapView::ShowPlayers(const NewGangBattleProxy& battle) {
  using Type = GangBattleMapItemType;
  for (const auto& [uid, place] : battle.playerMapInfo) {
    const auto player = battle.PlayerOf(uid);
    // Has to come before the lookup below, which adds an empty entry for an unknown uid; the
    // second loop would then meet a mark that isn't there.
    if (!player) continue;
    auto& mark = dicMapPlayer[uid];
    if (!mark) mark = NewMark();
    const Type side = battle.IsBlue(*player) ? Type::PlayerB : Type::PlayerR;
    mark->SetDisplayType(uid == SceneController::curUid ? Type::Hero : side);  // numbers return in the next battle
  }
  for (const auto& [uid, mark] : dicMapPlayer) {
    const Vector2* place = battle.playerMapInfo.Find(uid);
    // Marks are kept and just hidden when a uid is missing from the positions, so a player who
    // comes back gets the same one.
    ShowPart(mark, place != nullptr);
    // The own mark is left out because ShowHero places it from the hero in the scene.
    if (place && uid != SceneController::curUid) SetPos(mark->Node(), *place);
  }
}

void NewGangBattleMapView::ShowHero() {
  const auto hero = SceneController::CurrentHero();
  const auto found = dicMapPlayer.find(SceneController::curUid);
  if (!hero || found == dicMapPlayer.end()) return;
  SceneNode& mark = found->second->Node();
  SetPosByWorld(mark, hero->Node().Transform().Position());
  // A turn about the upright axis becomes one in the plane of the map, with the sign reversed: 90
  // degrees in the scene is -90 here.
  mark.Transform().SetLocalEuler({0, 0, -hero->Body()->Node().Transform().LocalEuler().y});
  // Moves the map by the opposite of the mark's offset, which brings the hero to the middle. With
  // the map at (10, 0) and the mark at (60, 20) it goes to (-50, -20).
  if (isLockPlayer) Node().Transform().SetLocalPosition(Node().Transform().Position() - mark.Transform().Position());
}

void NewGangBattleMapView::ShowPath() {
  const auto scene = SceneController::Instance();
  // A locked map gets an empty path, which switches off the route and its end below.
  const auto path = scene && !isLockPlayer ? scene->getHeroFindPath() : List<Vector3>();
  const bool walks = path && path.size() > 0;
  pathParent->SetActive(walks);
  dest->SetActive(walks);
  // The last point of the path is where the hero is heading.
  if (walks) SetPosByWorld(*dest, path.at(path.size() - 1));
}

Ref<NewGangBattleMapItem> NewGangBattleMapView::NewMark() const {
  const auto mark = SceneNode::Copy(RefTo(&item->Node()), root);
  setParent(mark, root);
  return mark->Get<NewGangBattleMapItem>();
}

}  // namespace G
