/*
 * Declares the overview page with its portrait, effects and the host for the two panels above it.
 * The view knows how to start and hide its effects, and the mediator decides when. Levels and
 * points are read from the proxies at each redraw and not kept here.
 */
#pragma once

#include "features/appearance/decoration/DecorateWidgets.h"
#include "ui/tabs/TabHost.h"

namespace G {

class CommonProgressBar;
struct DecoLvPo;
struct ResourcePointVO;

class DecorateOverView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Decorate/DecorateOverView";
  // The values are the keys of kPanels and what OpenPanel hands to TabHost::Select.
  enum Panel { kExchange, kResolve };

  Ref<Text> TxtPower, TxtLevel, TxtValueProgress;
  Ref<Button> BtnExchange, BtnResolve, BtnUp;
  Ref<SceneNode> CanvasPhoto, GobjAttrGrid, GobjViews;
  Ref<ExtendImage> EImgPhoto, EImgPop;
  Ref<Image> EImgHand;
  Ref<DecorateAttItemView> AttItemPower, AttItemLevel;
  Ref<CommonProgressBar> SderProgress;
  // Public because the mediator opens and drops panels on it. It is built in Created and not
  // usable before.
  TabHost panels;

  // Effects and portrait have canvases of their own, and would show through a panel.
  void SetEffectActive(bool active);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  // The node is a path inside the template for Fields, the name is what playEffect gets.
  struct Effect {
    const char *node, *name;
    float y = 0;
    CanvasLayerOption layer = CanvasLayerOption::Game;
  };
  static const std::array<Effect, 5> kEffects;
  static const std::array<TabPage, 2> kPanels;

  // As long as kEffects and in the same order.
  std::array<Ref<SceneNode>, 5> effectNodes_;
};

// The level of the collection, and the player's portrait with what is worn.
class DecorateOverMediator : public DecoratePageMediator<DecorateOverView> {
 public:
  DecorateOverMediator();

 private:
  void Show(const Ref<SceneNode>& body);
  void Close();
  void Update();
  void ShowAttributes(const DecoLvPo& level, Row<DecoLvPo> next);
  void ShowProgress(int need);
  void OpenPanel(DecorateOverView::Panel panel);
  void OnClickBtnExchange() { OpenPanel(DecorateOverView::kExchange); }
  // Uses view without a test, so it is registered with When::Live.
  void SetEffectActive(bool active) { view->SetEffectActive(active); }
  void ShowPoint(const Ptr<ResourcePointVO>& point);
  void OnPointChanged(int pointId);
};

}  // namespace G
