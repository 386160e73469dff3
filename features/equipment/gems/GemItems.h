#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

// The cells and rows of the gem windows.
namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemCell;
class ItemIconCell;
struct GemFillVO;
struct GemSlotVO;

// A position, with a mark for each open slot.
struct GemFillItem : Component {
  Ref<Button> btnClick;
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtName;
  Ref<SceneNode> select;
  std::vector<Ref<ExtendImage>> starList;

  void Fields(Binder& b) override;
  void setData(const GemFillVO& vo) const;

 private:
  static std::string MarkOf(const GemSlotVO& slot);
};

// A slot of the shown position.
struct GemSocket : Component {
  Ref<Button> button;
  Ref<Text> txtLv, txtState;
  Ref<ExtendImage> quality, icon;
  Ref<SceneNode> lvBg, lock, unLock, fill, redPoint, effectRoot1, effectRoot2;

  void Fields(Binder& b) override;
  void SetSlot(const GemSlotVO& slot, bool withEffect) const;
  void ShowState(const GemSlotVO& slot) const;  // what a press does, which the bag decides

 private:
  static Str StateOf(const GemSlotVO& slot);
  void Glow(bool justSet) const;
};

// A gem of the bag that the player may choose.
struct GemSelectItem : DynamicInfinityItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtName, txtValue;
  Ref<SceneNode> on;

  // Lists the gems that fit a position, and chooses the best.
  static void Offer(const Ref<DynamicInfinityListRenderer>& list, int position);
  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// An inlaid gem.
struct GemFillInItem : DynamicInfinityItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtName, txtType;
  Ref<Button> btnUnFill;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// The older gem window, which nothing opens.
struct GemView : BaseUIView {
  Ref<Toggle> tabEquip, tabPet;
  std::vector<Ref<GemSocket>> sockets;

  void Fields(Binder& b) override;
};

}  // namespace G
