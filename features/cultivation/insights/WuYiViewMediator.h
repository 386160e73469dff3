/*
 * Declares the view and the mediator of the insight page; the view holds the widgets, and the
 * mediator reads the models and writes into them.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class WuYiPos;

struct WuYiView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiView";

  std::vector<Ref<ExtendImage>> resourceIcons;
  std::vector<Ref<Text>> resourceCounts;
  // Without the core, which is corePosition; index 0 is position 1.
  std::vector<Ref<WuYiPos>> normalPositions;
  Ref<WuYiPos> corePosition;
  Ref<DynamicInfinityListRenderer> list;
  Ref<Text> txtNum, txtAttr;
  Ref<Button> btnAttr, btnResolve, btnCloseAttr;
  Ref<SceneNode> attrTips, attrMask, effectRoot, none;

  void Fields(Binder& b) override;
};

// The page with the worn insights and their bag.
class WuYiViewMediator : public WindowMediator<WuYiView> {
 public:
  WuYiViewMediator();

 private:
  // Matched by index with resourceIcons and resourceCounts.
  static const std::array<int, 3> kResources;

  void Show(const Ref<SceneNode>& page);
  void Bind();
  void Refresh();
  void ShowResources();
  void ShowBonuses();
  void Close() { view.Close(); }
};

}  // namespace G
