/*
 * Declares the widgets and drawing calls of the refunded-offer window; the mediator reaches the
 * widgets directly, while the steps behind ShowOffer stay private.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace msg {
struct FreeBuyInfoMsg;
}

namespace G {

// Forward declarations are enough for the references held here; code that uses the widgets
// includes their headers itself.
class ExtendImage;
struct FreeBuyPo;
class ItemIconCell;
class LabelledTab;
class ShowModelView;

// The tabs of the packs whose price comes back, and one of them.
class FreeBuyView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/FreeBuy/FreeBuyView";

  Ref<Button> btnClose, btnBuy, btnReceive;
  Ref<Text> texPrice, texJade, texPlusTime, texFighting, texTime, texEndTime;
  Ref<ExtendImage> imgCurrency, imgPackIcon, wuxueIcon;
  std::vector<Ref<ItemIconCell>> packRewards;
  Ref<ItemIconCell> returnItemIconCell;
  Ref<SceneNode> activityTypeContent, effectModel;
  // The pattern from which the mediator fills activityTypeContent with one tab per offer.
  Ref<LabelledTab> activityTypeItem;
  Ref<ShowModelView> showModelView;

  void ShowOffer(const FreeBuyPo& po, const msg::FreeBuyInfoMsg& offer) const;
  void ShowTimeLeft(int hours) const;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowTerms(const FreeBuyPo& po) const;
  void ShowState(const FreeBuyPo& po, const msg::FreeBuyInfoMsg& offer) const;
  void ShowModel(const FreeBuyPo& po) const;
};

}  // namespace G
