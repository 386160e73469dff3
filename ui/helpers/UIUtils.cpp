/*
 * Shared helpers for windows: greying pictures, handling components by class name and filling
 * grids with item cells. The component calls look the class up first and give none for an unknown
 * one, while a grid is filled by handing each pair of the list to one row.
 */
#include "ui/helpers/UIUtils.h"

#include "engine/assets/Material.h"
#include "engine/widgets/Image.h"
#include "features/items/widgets/ItemCell.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/Rows.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Format.h"

namespace G {

Ref<Material> UIUtils::uiGray() { return SceneNodeUtil::getUIGray(); }

void UIUtils::SetSpriteGray(const Ref<Image>& image, bool status) { SetGrey(image, status); }
void UIUtils::SetSpriteGray(const Ref<SceneNode>& node, bool status) { SetGrey(node, status); }

const engine::ClassInfo* UIUtils::GetType(std::string_view name) {
  const auto* type = engine::FindClass(name);
  // An empty name gives none without a log entry, since only a name that was really given is worth
  // reporting.
  if (!type && !name.empty()) DebugUtil::log(Format("VbUtil.GetType({0}) is NULL !", name), DebugUtil::ERROR);
  return type;
}

Ref<Component> UIUtils::GetComponent(const Ref<SceneNode>& node, std::string_view typeName) {
  return node && engine::FindClass(typeName) ? node->Get(typeName) : nullptr;
}

Ref<Component> UIUtils::AddComponent(const Ref<SceneNode>& node, std::string_view typeName) {
  return node && engine::FindClass(typeName) ? node->Add(typeName) : nullptr;
}

Ref<Component> UIUtils::GetOrAddComponent(const Ref<SceneNode>& node, std::string_view typeName) {
  const auto found = GetComponent(node, typeName);
  return found ? found : AddComponent(node, typeName);
}

std::string UIUtils::GetSceneNodePath(const Ref<SceneNode>& node) {
  // Recursion climbs to the root, whose missing parent gives the empty text that ends it. For "b"
  // under the root "a" this builds "" + "a/" + "b/", so "a/b/".
  return node ? GetSceneNodePath(node->Parent()) + node->Name() + "/" : std::string();
}

void UIUtils::SetItemsByListIdNumber(const List<Ptr<IdNumberVo>>& list, const Ref<SceneNode>& grid, float scale) {
  const auto cell = ResourcesMgr::Load<SceneNode>(ItemCell::kTemplate);
  // A missing list counts as 0 rows, so the callback that reads the list isn't run for it.
  FillRows(grid, cell, list ? static_cast<int>(list.size()) : 0, [&](SceneNode& row, int i) {
    SetItemCellByIdNumber(row.Get<ItemCell>(), *list.at(i));
    row.Transform().SetLocalScale({scale, scale, scale});
  });
}

void UIUtils::SetItemCellByIdNumber(const Ref<ItemCell>& cell, const IdNumberVo& pair) {
  cell->UpdateItemCell3(pair.id, pair.num);
}

}  // namespace G
