/*
 * Declares the page for composing insights, the rows of its list and the entries those rows draw.
 * The view holds widgets and no recipe state: selection lives in the entries, and whatever the
 * right side shows comes in as arguments.
 */
#pragma once

#include "features/cultivation/WuYiProxy.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemIconCell;

// The order matters twice: a recipe's type number is cast straight to this enum, and Caption uses
// the value as the place in its table. A new type needs its caption at the same place.
enum class WuYiComposeType {
  Advanced,
  PurpleWuYiAlone,
  OrangeWuYiAlone,
  PurpleWuYiDouble,
  OrangeWuYiDouble,
  PurpleAoYiDouble,
  OrangeAoYiDouble
};

// A line of the list: a type of recipes, or a recipe of the type that is unfolded.
struct WuYiComposeTab {
  enum class Kind { Type, Recipe };

  Kind tab = Kind::Type;
  bool select = false;
  WuYiProxy::Recipe po;  // of a type, its first
};

struct WuYiComposeTabItem : DynamicInfinityItem {
  Ref<Text> txtName;
  Ref<SceneNode> bigUnChoose, bigChoose, smallLine, smallChoose;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
  static Str Caption(WuYiComposeType type);
};

struct WuYiComposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiComposeView";
  // Also the highest number in the node names that Fields binds, so raising it needs further
  // Material nodes in the template.
  static constexpr int kMaterials = 2;

  // One input of the recipe, spread over two places of the template: the cell with its worn mark,
  // and the panel with its name.
  struct Material {
    Ref<ItemIconCell> cell;
    Ref<SceneNode> equip, panel;
    Ref<Text> name;

    void Clear() const;
    void Show(int itemId, const WuYiProxy::Insight& chosen, bool enough) const;
  };

  Ref<DynamicInfinityListRenderer> list;
  Ref<ItemIconCell> wuyiIcon, costIcon;
  std::array<Material, kMaterials> materials;
  Ref<ExtendImage> imgCostResource, imgTipsIcon;
  Ref<Text> texCostResource, texName, texAttr, texTips;
  Ref<SceneNode> attrGroup, tipsPanel, effectRoot1, effectRoot2;
  Ref<Button> btnCompos;

  void Fields(Binder& b) override;
  void ShowProduct(int itemId);
  void ShowCost(int itemId, int needed, int owned);
  void ShowReturn(int powder);
  void PlayEffect() const;

 private:
  static std::string GetComposeItemName(int itemId);
  static void Grey(const ItemIconCell& cell, bool grey);
};

}  // namespace G
