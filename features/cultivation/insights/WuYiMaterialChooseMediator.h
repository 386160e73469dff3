/*
 * Declares the window for picking a material, with its rows and their entries. The mediator keeps
 * the choice and wraps each candidate in an entry for the rows to draw.
 */
#pragma once

#include "features/cultivation/WuYiProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemIconCell;

// Made anew at each Fill, so the flag is a copy for drawing; the choice itself is the mediator's
// select.
struct WuYiMaterialChoose {
  bool select = false;
  // Place in the list from 0, which decides whether the row draws a shelf.
  int index = 0;
  WuYiProxy::Insight wushuMsg;
};

struct WuYiMaterialChooseItem : DynamicInfinityItem {
  Ref<ItemIconCell> cell;
  Ref<SceneNode> equip, shelf;
  Ref<Text> texLevel, texName;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

struct WuYiMaterialChooseView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiMaterialChooseView";

  Ref<Button> btnClose, btnConfirm;
  Ref<SceneNode> none;
  Ref<DynamicInfinityListRenderer> list;

  void Fields(Binder& b) override;
};

// The window in which the player picks the insight that goes into a recipe.
class WuYiMaterialChooseMediator : public WindowMediator<WuYiMaterialChooseView> {
 public:
  WuYiMaterialChooseMediator();

 private:
  void Show(const List<WuYiProxy::Insight>& offer);  // the present choice, then all candidates
  void Bind();
  void Fill();
  void Close();

  WuYiProxy::Insights list;
  // Sent when the window closes; null after an empty offer.
  WuYiProxy::Insight select;
};

}  // namespace G
