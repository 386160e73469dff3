/*
 * Declares a window in two halves: a view with the widgets, which can describe an insight from its
 * message, and a mediator that keeps the 64-bit id between calls, so that redrawing takes no
 * argument.
 */
#pragma once

#include "features/cultivation/insights/WuYiLook.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct WuYiUpgrade : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiUpgrade";

  WuYiLook look;
  Ref<Text> txtTitle, txtName, txtAttr, txtUp, txtCost;
  Ref<SceneNode> up1, up2, costLabel;
  Ref<ExtendImage> costIcon;
  Ref<Button> btnClose, btnUpgrade;

  void Fields(Binder& b) override;
  void Describe(const msg::WushuMsg& insight);
};

// The window that raises an insight level by level.
class WuYiUpgradeMediator : public WindowMediator<WuYiUpgrade> {
 public:
  WuYiUpgradeMediator();

 private:
  void Show(std::int64_t id);
  void Bind();
  void Refresh();
  void Close() { view.Close(); }

  std::int64_t _id = 0;
};

}  // namespace G
