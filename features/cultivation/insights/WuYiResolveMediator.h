/*
 * Declares the window for resolving insights in bulk. It keeps no selection of its own; the marks
 * are held by WuYiProxy.
 */
#pragma once

#include "features/cultivation/WuYiProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;

struct WuYiResolveView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiResolveView";

  Ref<ExtendImage> itemItemCell;
  Ref<Text> txtItemNum;
  std::array<Ref<Toggle>, WuYiProxy::kFilters> filters;  // by quality
  Ref<DynamicInfinityListRenderer> wuYiDynList;
  Ref<Button> btnResolve, btnClose;

  void Fields(Binder& b) override;
};

// The window that turns several insights into powder at once.
class WuYiResolveMediator : public WindowMediator<WuYiResolveView> {
 public:
  WuYiResolveMediator();

 private:
  void ShowView();
  void Bind();
  // Marks anew from the toggles, which drops what the player marked or spared by hand.
  void ShowList();
  void FollowBag();
  // Brings the powder total and the button in line with the model's marks.
  void UpdateSelect();
  void HideView() { view.Close(); }
};

}  // namespace G
