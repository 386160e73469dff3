/*
 * Declares the reward chooser of a chest: a list row, the window's parts and the mediator that
 * keeps the chosen position between clicks.
 */
#pragma once

#include "features/items/ItemVO.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;
class ShowModelView;
class WuXueIcon;
struct AwardVo;
struct StackToUse;

// Draws an award as an item cell or a martial art's icon; the mediator switches imgSelect, since
// only it knows the choice.
struct SelectAwardItem : DynamicInfinityItem {
  Ref<ItemCell> itemCell;
  Ref<WuXueIcon> wuxueIcon;
  Ref<Image> imgSelect;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct SelectAwardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/SelectAwardView";

  Ref<SceneNode> bg, model;
  Ref<Button> btnClose, btnCancel, btnReceived;
  Ref<DynamicInfinityListRenderer> listItem;
  Ref<Text> txtName, txtItemDes;
  Ref<ShowModelView> showModelView;

  void Fields(Binder& b) override;
};

// Lets the player choose which of its rewards a chest gives.
class SelectAwardMediator : public WindowMediator<SelectAwardView> {
 public:
  SelectAwardMediator();

 private:
  void ShowView(const StackToUse& use);
  void CloseView() { view.Close(); }
  void Closed() override;
  void AddEvent();
  void UpdateSelectDes();
  void DisplayModel(const NewItemPo& reward);
  void UseItem() const;
  List<AwardVo> Rewards() const;
  static std::string Description(Row<NewItemPo> reward);

  // The stack as it was at opening; UseItem looks it up again before use.
  Ptr<ItemVO> m_selectTreasureChestVo;
  // Position among Rewards(), from 0, not an item id.
  int m_selectIndex = 0;
  // How many chests to use at most.
  int m_selectNum = 1;
};

}  // namespace G
