#include "ui/navi/NaviView.h"

#include "engine/Button.h"
#include "engine/LineLayout.h"
#include "engine/Text.h"
#include "ui/ExtendImage.h"

namespace G {

void NaviResView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(EImgIcon, "EImgIcon");
  b.Part(BtnAdd, "BtnAdd");
  b.Part(TxtNum, "TxtNum");
}

void NaviView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(NaviResViews, "Grid/Res{0}", 0, 3);
  b.Part(BtnShop, "Grid/BtnShop");
  b.Part(LayoutGroupGrid, "Grid");
}

}  // namespace G
