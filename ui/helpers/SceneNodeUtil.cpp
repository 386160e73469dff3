/*
 * Helpers for scene nodes: finding, clearing and switching children, filling a root with item
 * cells, showing battle power and portraits, mapping world points to the UI, testing areas and
 * making scale animations. Item cells and returned children go through the pool of
 * ResourceManager, so a root is emptied by giving its children back. The two preload methods store
 * templates in static members once their loading ends. The last mapped UI point is static as well
 * and is shared by all callers.
 */
#include "ui/helpers/SceneNodeUtil.h"

#include "config/DataCache.h"
#include "config/helpers/GameApp.h"
#include "config/records/GatewayPo.h"
#include "engine/assets/Font.h"
#include "engine/assets/Material.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Text.h"
#include "features/items/widgets/ItemCell.h"
#include "resource/pools/ResourceManager.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/LevelIcon.h"
#include "util/DebugUtil.h"

namespace G {
namespace {

// Both item lists go through here and differ only in how `fill` sets a cell. The template node
// must carry an ItemCell, which is used without a check.
template <class Fill>
void SceneNodeUtilFillCells(const Ref<SceneNode>& root, const List<Ptr<IdNumberVo>>& rewards, Fill fill) {
  const auto cell = SceneNodeUtil::CreateItemCell();
  // Returns before the clearing below, so an empty list leaves the cells of the last call in
  // place.
  if (!rewards || rewards->empty() || !cell) return;
  // Must come before the loop, or the new cells would be given back as well.
  SceneNodeUtil::DespawnAllChild(root);
  for (const auto& reward : rewards) {
    const auto node = ResourceManager::Instance()->GetObjectFromPool(cell, true, 10);
    fill(*node->Get<ItemCell>(), *reward);
    node->SetParent(root, false);
  }
}

// Only a negative loop count makes it run there and back. The sequence is made paused, so the
// caller has to start it.
engine::Tween SceneNodeUtilScaling(const Ref<SceneNode>& node, float scale, float seconds, int loops) {
  engine::Sequence sequence({.loops = loops, .thereAndBack = loops < 0, .paused = true, .kept = true});
  return sequence.Append(engine::Tween::Scale(node, {scale, scale, scale}, seconds));
}

}  // namespace

Ref<SceneNode> SceneNodeUtil::findChildByName(const Ref<SceneNode>& parent, std::string_view name) {
  // The start node is compared even when it is inactive, and a null one is handed back as null.
  // Below it the search goes depth first and passes over inactive children with all that hangs
  // under them.
  if (!parent || parent->Name() == name) return parent;
  for (const auto& child : parent->Children()) {
    if (!child->Active()) continue;
    if (auto found = findChildByName(child, name)) return found;
  }
  return {};
}

void SceneNodeUtil::DespawnAllChild(const Ref<SceneNode>& obj) {
  // Runs from the last child to the first, since each one taken out would shift those behind it. A
  // null node counts as having no children.
  for (int i = obj ? obj->ChildCount() : 0; i-- > 0;) {
    const auto child = obj->Child(i);
    child->SetParent({});
    ResourceManager::Instance()->ReturnObjectToPool(child);
  }
}

void SceneNodeUtil::clearRaycastTarget(const Ref<SceneNode>& obj) {
  if (!obj) return;
  for (const auto& graphic : obj->AllBelow<engine::Graphic>(true)) graphic->catchesTouches = false;
}

void SceneNodeUtil::SetSceneNodeChildLayer(const Ref<SceneNode>& obj, int layer) {
  if (!obj) return;
  obj->SetLayer(layer);
  // Goes down the whole tree, while the two methods that follow change direct children only.
  for (const auto& child : obj->Children()) SetSceneNodeChildLayer(child, layer);
}

void SceneNodeUtil::setSceneNodeChildVisibel(const Ref<SceneNode>& obj, bool visibel) {
  if (!obj) return;
  for (const auto& child : obj->Children()) child->SetActive(visibel);
}

void SceneNodeUtil::setSceneNodeChildLocalPosition(const Ref<SceneNode>& obj, Vector3 vec) {
  if (!obj) return;
  for (const auto& child : obj->Children()) child->Transform().SetLocalPosition(vec);
}

// Looks for `idx` as a value, not as a position: a list of 5 and 7 has 7 but not 1.
bool SceneNodeUtil::isHaveListIntByIdx(const List<int>& listInt, int idx) {
  return std::ranges::find(listInt, idx) != listInt.end();
}

std::vector<Ptr<GatewayPo>> SceneNodeUtil::GetListGatewayPoBySceneId(int sceneId) {
  const auto gateways = GameApp::dataCache ? GameApp::dataCache->getGamePoList<GatewayPo>() : nullptr;
  if (!gateways) return {};
  // A copy, so that the erasing below leaves the cached list whole for its other users.
  auto ofScene = *gateways;
  std::erase_if(ofScene, [sceneId](const auto& gateway) { return gateway->sceneId != sceneId; });
  return ofScene;
}

void SceneNodeUtil::showItemTips(int /*itemID*/) { DebugUtil::log("点击了道具提示", DebugUtil::INFO); }

Vector2 SceneNodeUtil::worldToUI(Vector3 pos) {
  static Ref<Camera> ui;  // kept: every head bar asks in every frame
  if (!ui) ui = UIManager::uiCamera();
  const auto scene = engine::Camera::Main();
  if (scene && ui) {
    // Goes through screen coordinates, the one space that both cameras share.
    const Vector3 point = ui->ScreenToWorld(scene->WorldToScreen(pos));
    vector2 = {point.x, point.y};
  }
  // While a camera is missing this is still the point of the last successful call, whoever made
  // it.
  return vector2;
}

float SceneNodeUtil::GetSceneOffsct() {
  const auto scale = UIManager::canvasScaler();
  const Vector2 screen = engine::Screen::Size();
  // Blends the width ratio and the height ratio by `match`. A screen of 2000 by 750 with a
  // reference of 1000 by 500 gives 2 at match 0, 1.5 at match 1 and 1.75 at 0.5.
  return screen.x / scale->reference.x * (1 - scale->match) + screen.y / scale->reference.y * scale->match;
}

float SceneNodeUtil::calArea(Vector2 a, Vector2 b, Vector2 c) {
  // Heron's formula: sides 3, 4 and 5 give s = 6 and the root of 6 * 3 * 2 * 1, which is 6.
  const float p = Length(b - a), q = Length(c - b), r = Length(a - c), s = (p + q + r) / 2;
  // Rounding may take the product of a flat triangle below 0.
  return std::sqrt(std::max(s * (s - p) * (s - q) * (s - r), 0.0f));
}

// On the same side of all its edges. A sum of areas would fail near the border of a large one, for want of digits.
bool SceneNodeUtil::isInArea(Vector2 point, Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  // The first corner comes again at the end to close the fourth edge. Corners must follow each
  // other around a convex shape, in either direction.
  const std::array corners{a, b, c, d, a};
  bool left = true, right = true;
  for (std::size_t i = 0; i < 4; ++i) {
    const Vector2 edge = corners.at(i + 1) - corners.at(i), to = point - corners.at(i);
    // The sign tells the side of the edge, and 0 means on its line, which suits both flags, so the
    // border counts as inside. For a square from (0,0) to (2,2), the point (1,1) gives 2 at each
    // edge, while (3,1) gives 2 and then -2, which clears both flags.
    const float side = edge.x * to.y - edge.y * to.x;
    left &= side >= 0;
    right &= side <= 0;
  }
  return left || right;
}

Ref<engine::Material> SceneNodeUtil::getUIGray() { return ResourcesMgr::Load<engine::Material>("SpriteDefaultGray"); }

Ref<ExtendImage> SceneNodeUtil::CreateImageObj(std::string_view name, std::string_view altasPath,
                                               std::string_view sprite) {
  const auto image = SceneNode::Make(name)->Add<ExtendImage>();
  image->SetSprite(altasPath, sprite, true);
  return image;
}

Ref<engine::Text> SceneNodeUtil::CreateCommonText(std::string_view content, int size, std::string_view font) {
  const auto text = SceneNode::Make("Text")->Add<engine::Text>();
  text->Box().SetSizeDelta({0, 0});
  text->SetText(content);
  text->SetAlignment(engine::TextAnchor::MiddleCenter);
  // The size delta was set to 0 above, so the box is no measure for breaking lines.
  text->SetWraps(false);
  text->SetFontSize(size);
  text->SetFont(ResourcesMgr::Load<engine::Font>(font));
  return text;
}

void SceneNodeUtil::PreLoadLevelIcon() {
  UIViewLoader::LoadUIViewAsync(LevelIcon::kTemplate, [](const auto& obj) { levelIconTemplate = obj; });
}

void SceneNodeUtil::PreLoadItemCell() {
  // Returns before the template is there; it is stored only when the callback runs.
  UIViewLoader::LoadUIViewAsync(ItemCell::kTemplate, [](const auto& obj) { itemCellTemplate = obj; });
}

void SceneNodeUtil::CreateListItemCell(const Ref<SceneNode>& root, const List<Ptr<IdNumberVo>>& listItem) {
  SceneNodeUtilFillCells(root, listItem,
                         [](ItemCell& cell, const IdNumberVo& vo) { cell.SetItemCell2(vo.id, vo.num, false); });
}

void SceneNodeUtil::CreateListItemCell1(const Ref<SceneNode>& root, const List<Ptr<IdNumberVo>>& listItem) {
  SceneNodeUtilFillCells(root, listItem, [](ItemCell& cell, const IdNumberVo& vo) { cell.SetItemCell(vo.id, vo.num); });
}

void SceneNodeUtil::CreateBattlePower(const Ref<SceneNode>& root, std::int64_t battlePower, int space) {
  // The row's left middle sits on the right middle of the root, so longer numbers grow to the
  // right, outside it.
  ShowPower(root, battlePower, space, {1, 0.5f}, {0, 0.5f});
}

void SceneNodeUtil::CreateBattlePowerAlignCenter(const Ref<SceneNode>& root, std::int64_t battlePower, int space) {
  ShowPower(root, battlePower, space, {0.5f, 0.5f}, {0.5f, 0.5f});
}

void SceneNodeUtil::ShowPower(const Ref<SceneNode>& root, std::int64_t battlePower, int space, Vector2 anchor,
                              Vector2 pivot) {
  // A negative power is shown as 0.
  const auto row = NADUtils::GetAssembledNumber({}, "touxiang_zhanli_", std::max<std::int64_t>(battlePower, 0), -2);
  SceneNodeUtility::removeAllChild(root);
  row->SetParent(root, false);
  auto& box = row->NeedRect();
  box.SetAnchors(anchor, anchor);
  box.SetPivot(pivot);
  const auto layout = row->Get<engine::RowLayout>();
  // Replaces the -2 that the row was built with.
  layout->spacing = static_cast<float>(space);
  layout->Changed();
  // Set after anchors and pivot, because they decide which place 0, 0 means.
  box.SetAnchored({0, 0});
}

Ref<SceneNode> SceneNodeUtil::ShowHead(const Ref<SceneNode>& holder, int clan, int lv, bool isClicked) {
  auto portrait = holder->Below<HeadPortrait>(true);
  // A portrait already there is reused, so `isClicked` matters only in the call that creates it.
  if (!portrait) {
    portrait = HeadPortrait::CreatHead(isClicked, 1);
    portrait->Node().SetParent(holder, false);
    portrait->Node().Transform().SetLocalScale(Vector3::One);
  }
  portrait->SetHead(clan, lv);
  return RefTo(&portrait->Node());
}

engine::Tween SceneNodeUtil::createBreathAnim(const Ref<SceneNode>& tran, float scale, float time) {
  // The -1 makes it swing: with a scale of 1.2 the node goes to 1.2 and back again.
  return SceneNodeUtilScaling(tran, scale, time, -1);
}

engine::Tween SceneNodeUtil::createCountAnim(const Ref<SceneNode>& tran, float scale, float time) {
  // One run to the given scale, without the way back.
  return SceneNodeUtilScaling(tran, scale, time, 1);
}

}  // namespace G
