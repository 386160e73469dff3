#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"
#include "util/IdNumberVo.h"

namespace engine {
class Font;
class Material;
class Text;
}  // namespace engine

namespace G {

class ExtendImage;
struct GatewayPo;

// What windows do with scene objects: find children, place things over the scene, show rewards and power.
// Operations that take a node do nothing for none.
class SceneNodeUtil {
 public:
  // The node itself or the first active one below it, depth first.
  static Ref<SceneNode> findChildByName(const Ref<SceneNode>& parent, std::string_view name);
  static void destory(const Ref<SceneNode>& obj) { engine::Destroy(obj); }
  static void DespawnAllChild(const Ref<SceneNode>& obj);  // back to their pools
  // Of the whole subtree.
  static void clearRaycastTarget(const Ref<SceneNode>& obj);
  static void SetSceneNodeChildLayer(const Ref<SceneNode>& obj, int layer);
  // Of the direct children.
  static void setSceneNodeChildVisibel(const Ref<SceneNode>& obj, bool visibel);
  static void setSceneNodeChildLocalPosition(const Ref<SceneNode>& obj, Vector3 vec);
  static bool isHaveListIntByIdx(const List<int>& listInt, int idx);
  static std::vector<Ptr<GatewayPo>> GetListGatewayPoBySceneId(int sceneId);
  static void showItemTips(int itemID);  // only a line in the log

  // Where a point of the scene lies on the canvas. Without a scene, the last answer.
  static Vector2 worldToUI(Vector3 pos);
  // Pixels for one unit of the canvas, between those of width and height.
  static float GetSceneOffsct();
  static float calArea(Vector2 a, Vector2 b, Vector2 c);
  // Whether a point lies in a convex quadrilateral or on its border.
  static bool isInArea(Vector2 point, Vector2 a, Vector2 b, Vector2 c, Vector2 d);

  static Ref<engine::Material> getUIGray();
  static Ref<ExtendImage> CreateImageObj(std::string_view name, std::string_view altasPath, std::string_view sprite);
  static Ref<engine::Text> CreateCommonText(std::string_view content, int size, std::string_view font);

  // Templates that the main screen loads ahead; none until they have come.
  static void PreLoadLevelIcon();
  static Ref<SceneNode> CreateLevelIcon() { return levelIconTemplate; }
  static void PreLoadItemCell();
  static Ref<SceneNode> CreateItemCell() { return itemCellTemplate; }

  // A cell for each reward, in place of the children. An empty list leaves them.
  static void CreateListItemCell(const Ref<SceneNode>& root, const List<Ptr<IdNumberVo>>& listItem);
  // The same, with what the player owns of each.
  static void CreateListItemCell1(const Ref<SceneNode>& root, const List<Ptr<IdNumberVo>>& listItem);
  // A row of digit pictures in place of the children, from the right edge on or in the middle.
  static void CreateBattlePower(const Ref<SceneNode>& root, std::int64_t battlePower, int space);
  static void CreateBattlePowerAlignCenter(const Ref<SceneNode>& root, std::int64_t battlePower, int space);

  // Fills the `HeadPortrait` in the middle of the holder, which gets one on first use.
  static Ref<SceneNode> ShowHead(const Ref<SceneNode>& holder, int clan, int lv, bool isClicked = false);

  // Both are paused, for the caller to play and to kill. The first one goes there and back for ever.
  static engine::Tween createBreathAnim(const Ref<SceneNode>& tran, float scale, float time);
  static engine::Tween createCountAnim(const Ref<SceneNode>& tran, float scale, float time);

 private:
  static void ShowPower(const Ref<SceneNode>& root, std::int64_t battlePower, int space, Vector2 anchor, Vector2 pivot);
  static inline Ref<SceneNode> itemCellTemplate, levelIconTemplate;
  static inline Vector2 vector2;
};

}  // namespace G
