#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
struct GemFillItem;
struct GemFillVO;
struct GemSlotVO;
struct GemSocket;

struct GemFillView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Gem/GemFill";

  std::vector<Ref<GemFillItem>> listEquip;
  std::vector<Ref<GemSocket>> sockets;
  Ref<ExtendImage> typeIcon;
  Ref<Text> txtTotalAttr, txtCondition;
  Ref<SceneNode> circle, tranTotalAttr, PowerRoot, effectRoot;
  Ref<SceneNode> gemObj, dragonCaveObj;  // the right side for an open slot, and for a locked one
  Ref<DynamicInfinityListRenderer> loopList;
  Ref<Button> btnCompose, btnGoto;
  Ref<Button> btnRecipes;  // not in every template

  void Fields(Binder& b) override;
  void Created() override;

  Ref<GemFillItem> EntryOf(int position) const;
  void SetBtnData() const;
  void SetData(const GemFillVO& vo, bool withEffect) const;
  void updateDisplayPanel(const GemSlotVO& slot) const;
};

// The gem page of the equipment window. A click on a slot does the one thing that the slot allows.
class GemFillMediator : public WindowMediator<GemFillView> {
 public:
  GemFillMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void BindControls();
  void Close() { view.Close(); }
  void SetData(bool withEffect);
  void OnSlotsChanged() { SetData(true); }
  void OnItemsChanged();
  void EquipOnClick(int position);
  void SlotOnClick(int number);
  static void GoToDragonCave();

  int selecedSlotIdx = 1;  // the last one clicked, be it locked
};

}  // namespace G
