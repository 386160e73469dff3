/*
 * Binds the currency bar and its slots to named template parts, the base view's fields first.
 */
#include "ui/navi/NaviView.h"

#include "engine/canvas/LineLayout.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/images/ExtendImage.h"

namespace G {

void NaviResView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(EImgIcon, "EImgIcon");
  b.Part(BtnAdd, "BtnAdd");
  b.Part(TxtNum, "TxtNum");
}

void NaviView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Fill picks slots by this order, from either end.
  b.Parts(NaviResViews, "Grid/Res{0}", 0, 3);
  b.Part(BtnShop, "Grid/BtnShop");
  b.Part(LayoutGroupGrid, "Grid");
}

}  // namespace G
