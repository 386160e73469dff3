#pragma once

#include "ui/Window.h"

namespace G {

struct ItemVO;

// Nothing but the place of a tip in the middle of the screen; it takes no touches.
struct PropTipCenterView : BaseUIView {
  static constexpr char kTemplate[] = "UI/PropTip/PropTipCenterTemplate";

  void showCompareTips(const Ptr<ItemVO>& compare, const Ptr<ItemVO>& equip) const;
};

// Shows an item, such as that of a link, beside the one that the player wears in its place.
class PropTipCenterMediator : public WindowMediator<PropTipCenterView> {
 public:
  PropTipCenterMediator();

 private:
  void Compare(const Ptr<ItemVO>& item);
};

}  // namespace G
