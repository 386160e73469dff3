#include "resource/pools/ObjectPoolCacheable.h"
#include "ui/effects/CollisionEvent.h"
#include "ui/effects/TemplateEffects.h"
#include "ui/effects/UIDepth.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/input/UIEventListeners.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/paging/CenterOnChild.h"
#include "ui/paging/MyScrollRectHelper.h"
#include "ui/paging/PageIndicator.h"
#include "ui/paging/PageView.h"
#include "ui/paging/ScrollViewStylePage.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextMeshModifiers.h"
#include "ui/richtext/TextPic.h"
#include "ui/tabs/LabelledTab.h"

namespace G {

// Widgets that templates carry beside the declared parts of a window.
void RegisterWidgets() {
  using engine::Register;
  Register<BtnInCornerPress>("BtnInCornerPress");
  Register<BtnShrinkTrigger>("BtnShrinkTrigger");
  Register<ButtonPressEventParentShrinkTrigger>("ButtonPressEventParentShrinkTrigger");
  Register<ButtonPressEventParentTrigger>("ButtonPressEventParentTrigger");
  Register<ButtonPressEventTrigger>("ButtonPressEventTrigger");
  Register<CenterOnChildHorizonTal>("CenterOnChildHorizonTal");
  Register<CenterOnChildVertical>("CenterOnChildVertical");
  Register<CircleEvent>("CircleEvent");
  Register<CollisionEvent>("CollisionEvent");
  Register<DynamicHorizontalListRenderer>("DynamicHorizontalListRenderer");
  Register<DynamicInfinityListRenderer>("DynamicInfinityListRenderer");
  Register<ExToggleSelectListener>("ExToggleSelectListener");
  Register<Gradient>("Gradient");
  Register<JQZTScript>("JQZTScript");
  Register<KUIFxNode>("KUIFxNode");
  Register<LabelledTab>("LabelledTab");
  Register<LongPressEventTrigger>("LongPressEventTrigger");
  Register<LoopIndicator>("LoopIndicator");
  Register<LoopRotate>("LoopRotate");
  Register<MultiSizeVerticalListRender>("MultiSizeVerticalListRender");
  Register<UIDepth>("UIDepth");
  Register<MyScrollRectHelper>("MyScrollRectHelper");
  Register<ObjectPoolCacheable>("ObjectPoolCacheable");
  Register<PageView>("PageView");
  Register<ScrollViewStylePage>("ScrollViewStylePage");
  Register<ScrrIndicatorHView>("ScrrIndicatorHView");
  Register<ScrrIndicatorItemView>("ScrrIndicatorItemView", {"Template/ScrollRectIndicator/PageIndicatorTemplate"});
  Register<TextGradient>("TextGradient");
  Register<DynamicEmotionAnimView>("DynamicEmotionAnimView", {DynamicEmotionAnimView::kTemplate});
  Register<TextHref>("TextHref");
  Register<TextPic>("TextPic");
  Register<TextSpace>("TextSpace");
}

}  // namespace G
