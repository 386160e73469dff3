#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;

// One currency: its icon, how much the player has, and the way to more.
class NaviResView : public BaseUIView {
 public:
  Ref<ExtendImage> EImgIcon;
  Ref<Button> BtnAdd;
  Ref<Text> TxtNum;

 protected:
  void Fields(Binder& b) override;
};

// The bar of currencies at the top of many windows.
class NaviView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Navi/NaviView";

  std::vector<Ref<NaviResView>> NaviResViews;  // 4
  Ref<Button> BtnShop;
  Ref<RowLayout> LayoutGroupGrid;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
