#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

// What the pages of the equipment window have in common.
namespace G {

class ItemIconCell;
class RedPointItem;
struct IdNumberVo;
struct ItemVO;

// The page that drives the slots.
enum class EquipSlotUse { Power, Refine, QualityUp, LevelUp };

// One position, with what is worn there.
struct EquipSlotItem : Component {
  Ref<Button> btnClick;
  Ref<Text> txtLv;
  Ref<ItemIconCell> itemCell;
  Ref<SceneNode> select;
  Ref<RedPointItem> redPoint;

  void Fields(Binder& b) override;
  void setData(EquipSlotUse type, int index);
  static int GetRedPointId(EquipSlotUse type, int index);
};

// The eight slots. They belong to the window, and the page that was shown last drives them.
struct EquipSlotGroup : Component {
  std::vector<Ref<EquipSlotItem>> listItem;

  // Shows the group, whose node a page's notification brings; `pick` gets the position of each click.
  static Ref<EquipSlotGroup> Take(const Ref<SceneNode>& node, const std::function<void(int position)>& pick);
  void Fields(Binder& b) override;
  void Fill(EquipSlotUse type) const;
  void Mark(int position) const;
};

// The piece that a page works on, or what becomes of it. A click on it opens its tip.
struct EquipTarget : Component {
  Ref<ItemIconCell> cell;
  Ref<Text> name, power;

  void Fields(Binder& b) override;
  void Show(const Ptr<ItemVO>& piece) const;  // none: nothing is worn there
};

// A value, and what the next step makes of it.
struct EquipAttrUpItem : Component {
  struct Texts {
    Str name;
    std::string now, next;  // no next one at the top
  };

  Ref<Text> txtName, txtNow, txtNext;

  void Fields(Binder& b) override;
  static void Fill(const std::vector<Ref<EquipAttrUpItem>>& rows, const std::vector<Texts>& texts);
};

// Materials as "owned/needed", currencies as "needed".
void ShowEquipCost(const std::vector<Ref<ItemIconCell>>& cells, const List<Ptr<IdNumberVo>>& cost);

}  // namespace G
