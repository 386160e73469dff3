#pragma once

#include <map>

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class NewGangBattleProxy;
class ScenePicture;

// B is the player's side, R the other one.
enum class GangBattleMapItemType { Hero, PlayerB, PlayerR, TowerR, TowerB, BaseR, BaseB, Other };

// A mark on the map, which has a picture for each type.
class NewGangBattleMapItem : public Component {
 public:
  std::array<Ref<SceneNode>, 8> looks;  // by type
  std::array<Ref<Image>, 4> hpBars;     // of towers and bases

  void SetDisplayType(GangBattleMapItemType type) const;
  void SetHp(float percent) const;

 protected:
  void Fields(Binder& b) override;
};

// Tells where the map's picture was tapped.
class NewGangBattleMap : public Component {
 public:
  std::function<void(Vector2 point)> pressMap;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

// The field of the guild battle from above: a window, and also the main screen's mini-map while the battle lasts.
class NewGangBattleMapView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleMapView";

  Ref<ExtendImage> map;
  Ref<ScenePicture> land;
  Ref<NewGangBattleMap> taps;
  Ref<Button> btnClose;
  Ref<SceneNode> root, dest, pathParent;
  Ref<NewGangBattleMapItem> item;
  std::vector<Ref<NewGangBattleMapItem>> monsters;
  std::map<int, Ref<NewGangBattleMapItem>> dicMapPlayer;  // by uid

  void ShowPicture();
  void StartShowMapInMainSceene();            // from then on the map moves, and the hero stays in place
  static Vector2 GetWorldPos(Vector2 point);  // x and z in hundredths

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr Vector2 kOffset{460, 475};
  static constexpr float kScale = 50;  // hundredths for a unit of the map

  void ShowMonsters(const NewGangBattleProxy& battle);
  void ShowPlayers(const NewGangBattleProxy& battle);
  void ShowHero();
  void ShowPath();
  Ref<NewGangBattleMapItem> NewMark() const;
  static GangBattleMapItemType TypeOf(int monsterId, int playerCamp);
  int MaxHpOf(int monsterId);
  static Vector2 ToMap(Vector2 hundredths) { return hundredths / kScale - kOffset; }
  static void SetPos(SceneNode& mark, Vector2 hundredths);
  static void SetPosByWorld(SceneNode& mark, Vector3 place);

  bool isLockPlayer = false;
  std::map<int, int> maxHp_;  // by monster, so that no frame reads the table's text again
};

}  // namespace G
