#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class ToggleGroup;
}

namespace G {

class ExtendImage;
class ScenePicture;
struct NewMonsterPo;

// A scene on the world map. A tap travels there.
class MapBtn_MapView : public Component {
 public:
  int ID_Map = 0;
  Ref<Text> Text_Name;
  Ref<ExtendImage> m_imageNameBg;

  // Asks for the teleport, and clears the way once it is confirmed.
  static void Travel(int sceneId, bool fromWorldMap);
  void ShowUI();

 protected:
  void Fields(Binder& b) override;

 private:
  void OnClick() const;
};

// An NPC that the map names, where the current scene has placed it.
struct MapNpc {
  Row<NewMonsterPo> monster;
  Vector3 place;

  // The lines to log for a scene that has no deployment, and for one without records; "{0}" is its id.
  static std::vector<MapNpc> OfScene(std::string_view noDeployment, std::string_view noRecords);
};

// The list of the scene's NPCs. Choosing one walks there.
class Panel_NPC_Search_MapView : public Component {
 public:
  Ref<SceneNode> Grid;
  Ref<Toggle> Template_NPC;
  Ref<ToggleGroup> mToggleGroup;
  Ref<Text> nobody;

  void ShowUI(int sceneId, const std::function<void(Vector2 point)>& Action_Target) const;

 protected:
  void Fields(Binder& b) override;
};

// Two pages: the picture of the current scene with the hero's way on it, and the world.
class MapView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/WorldMap/MapView";

  Ref<Toggle> Toggle_WorldMap;
  Ref<SceneNode> checkmark;
  Ref<Button> Btn_Close, Btn_Faction, Btn_Fomalhaut, Btn_Search, Btn_World, Btn_Secondary;
  Ref<Text> Text_SecondaryMapName;
  Ref<SceneNode> GO_SecondaryMap, GO_WorldMap;
  Ref<ExtendImage> Grid_SecondaryMap;  // all places of the area page are in its space
  Ref<ScenePicture> ground;
  Ref<SceneNode> Tran_Grid_Text, Tran_Hero, Tran_Target, points, point;
  Ref<Text> Text_NpcName_Template;
  Ref<Image> Image_Template;
  Ref<Panel_NPC_Search_MapView> Panel_NPC_Search;
  std::vector<Ref<MapBtn_MapView>> List_MapButton;
  std::vector<Ref<SceneNode>> List_Tran;  // mark the scene's corners, for whoever draws its picture
  float mInterval = 1;                    // between the dots of a path
  std::function<void()> update;           // in every frame

  void ShowPage(bool world);
  void SetTargetPos(std::optional<Vector2> target) const;  // none also clears the path
  void DrawLine(const std::vector<Vector2>& path) const;
  void Pan(Vector2 by) const;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void ShowDots(const std::vector<Vector2>& dots) const;

  Tween toggleTween;
};

}  // namespace G
