#pragma once

#include "framework/DataModelManager.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;
struct EquipBuildPo;

// A row of the list of recipes; as a `Ptr`, the body of "CLICKTAB_EQUIP_MADE".
struct EquipMadeTab {
  static constexpr int kPosition = 0, kRecipe = 1;

  int tab = kPosition;
  bool select = false;
  Row<EquipBuildPo> po;  // of a position, its first recipe
  bool red = false;      // it can be made, or one of the position's can

  std::string GetTabName() const;
};

struct EquipBuildTabItem : LoopItem {
  Ref<SceneNode> big, bigChosen, small, smallChosen, redPoint1, redPoint2;
  std::array<Ref<Text>, 4> txtNames;
  Ref<ExtendImage> icon, iconChosen;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// A possible result with its chance.
struct EquipMadePreItem : Component {
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtQuality, txtRate;

  void Fields(Binder& b) override;
};

struct EquipMadeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipMade";

  Ref<LoopList> loop;
  Ref<Text> texName, texLevel;
  std::vector<Ref<EquipMadePreItem>> preItemList;
  std::vector<Ref<ItemIconCell>> listSlotItem;
  Ref<Button> btnMake;

  void Fields(Binder& b) override;
  void SetPreview(const EquipBuildPo& recipe) const;
  void SetSlotItem(const EquipBuildPo& recipe) const;
};

// The page that makes equipment. The position of the chosen recipe is the open one of its list.
class EquipMadeMediator : public WindowMediator<EquipMadeView>, public IDataModel {
 public:
  EquipMadeMediator();
  void Reset() override { curSelectId = 0; }

 private:
  void Show(const Ref<SceneNode>& page);
  void Close() { view.Close(); }
  void OnSelectTab(const Ptr<EquipMadeTab>& row);
  void SetInfo();
  void ShowRecipes() const;
  std::vector<Ptr<EquipMadeTab>> Tabs() const;
  void Refresh();
  void EquipMade() const;
  Row<EquipBuildPo> Chosen() const;

  int curSelectId = 0;
  bool isUnfold = true;
};

}  // namespace G
