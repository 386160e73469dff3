/*
 * Declares the tip window for one decoration and its controller, which is driven by notifications,
 * since Show and Hide are private.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemCell;

struct DecorateTipView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Decorate/DecorateTipView";
  Ref<SceneNode> MaskBg;
  Ref<ExtendImage> EImgIcon;
  Ref<G::ItemCell> ItemCell;
  Ref<Text> TxtName, TxtDes1;
  void Fields(Binder& b) override;
};

// Describes the decoration that an item unlocks.
class DecorateTipMediator : public WindowMediator<DecorateTipView> {
 public:
  DecorateTipMediator();

 private:
  // Takes the item's id, not the decoration's.
  void Show(int itemId);
  void Hide() { view.Close(); }
};

}  // namespace G
