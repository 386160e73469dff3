/*
 * Registers the widget classes that have no template path of their own, after recording one asset
 * type under a text name. `RegisterUi` calls it before it registers the classes with templates.
 * The calls pass only the type, so each class needs its full header among the includes. A new
 * widget belongs here if other templates place it on their nodes, and in `RegisterUi` if it has a
 * template itself.
 */
#include "engine/assets/Assets.h"
#include "resource/pools/ObjectPoolCacheable.h"
#include "ui/UIViewLoader.h"
#include "ui/dialogs/TipsMsgBox.h"
#include "ui/effects/CollisionEvent.h"
#include "ui/effects/Curves.h"
#include "ui/effects/Glimmer.h"
#include "ui/effects/TemplateEffects.h"
#include "ui/effects/TextEffects.h"
#include "ui/effects/UIDepth.h"
#include "ui/images/ChangeEGUISprite.h"
#include "ui/images/CircleImage.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/NetImage.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/images/SliceImage.h"
#include "ui/images/SpriteAtlasAssetConfigCreater.h"
#include "ui/input/EnterKey.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/LateTaps.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/input/PressListeners.h"
#include "ui/input/ScrollControl.h"
#include "ui/input/UIEventListeners.h"
#include "ui/input/UIScale.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/look/Looks.h"
#include "ui/look/Surface.h"
#include "ui/look/WindowFrame.h"
#include "ui/paging/CenterOnChild.h"
#include "ui/paging/MyScrollRectHelper.h"
#include "ui/paging/PageIndicator.h"
#include "ui/paging/PageView.h"
#include "ui/paging/ScrollViewStylePage.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextMeshModifiers.h"
#include "ui/richtext/TextPic.h"
#include "ui/tabs/LabelledTab.h"
#include "ui/widgets/BattleBoard.h"
#include "ui/widgets/ChoiceRow.h"
#include "ui/widgets/ChooseDateView.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/ConsumptionCell.h"
#include "ui/widgets/ExtendToggle.h"
#include "ui/widgets/NeedItem.h"
#include "ui/widgets/RewardViews.h"
#include "ui/widgets/Slider_Nad.h"
#include "ui/widgets/Star.h"
#include "ui/widgets/StepRow.h"
#include "ui/widgets/TemplateWidgets.h"
#include "ui/widgets/ToggleContainer.h"
#include "ui/widgets/UITransitionAnim.h"
#include "ui/widgets/VBoxLayout.h"

namespace G {

// Widgets that templates place on nodes of their own.
void RegisterWidgets() {
  // The asset type is given its name as text, unlike the widgets below, so renaming the class
  // leaves this string as it was.
  engine::Assets::Record<EGUISpriteAsset>("EGUISpriteAsset");

  using engine::Register;
  // The list is alphabetical without regard to case: `ExtendToggle` comes before
  // `ExToggleSelectListener`.
  Register<ArrangeRewardItemView>();
  Register<ArrangeRewardView>();
  // Only the row is registered here. `BattleBoardView` has a template and is registered in
  // `RegisterUi`.
  Register<BattleBoardRow>();
  Register<BtnInCornerPress>();
  Register<BtnShrinkTrigger>();
  Register<ButtonPressEventParentShrinkTrigger>();
  Register<ButtonPressEventParentTrigger>();
  Register<ButtonPressEventTrigger>();
  Register<CenterOnChildHorizonTal>();
  Register<CenterOnChildVertical>();
  Register<ChangeEGUISprite>();
  Register<ChoiceRow>();
  Register<ChooseDateView>();
  Register<CircleEvent>();
  Register<CircleImage>();
  Register<CollisionEvent>();
  Register<CommonProgressBar>();
  Register<ConsumptionCell>();
  Register<Curve_Nad>();
  Register<DynamicHorizontalListRenderer>();
  Register<DynamicInfinityListRenderer>();
  Register<EasyUISettings>();
  // `BaseUIView::TriggerList` holds references to components of this type.
  Register<ExNoviceTrigger>();
  Register<ExtendImage>();
  Register<ExtendToggle>();
  Register<ExToggleSelectListener>();
  Register<Glimmer>();
  // `UIClean::LeaveFront` asks these panels to leave before it tries the close button of the
  // window they are in.
  Register<GoesByTap>();
  Register<Gradient>();
  Register<JQZTScript>();
  Register<KUIFxNode>();
  Register<LabelledTab>();
  Register<LateTaps>();
  // The one entry out of alphabetical order: look for it here, not among the names with E.
  Register<EnterKey>();
  Register<LongPressEventTrigger>();
  // `UIClean::LeaveFront` recognizes the ways out of a window by this component: parts that look
  // like "Close" or "Beside", and those with `leaves` set.
  Register<Looks>();
  Register<LoopIndicator>();
  Register<LoopRotate>();
  Register<MoveCurveScript>();
  Register<MultiSizeVerticalListRender>();
  Register<MyScrollRectHelper>();
  Register<NeedItem>();
  Register<NetImage>();
  Register<ObjectPoolCacheable>();
  Register<OutLine>();
  Register<OutLineEffect>();
  Register<PageView>();
  Register<Picker>();
  Register<PickerElement>();
  Register<PlayVideoOnPanex>();
  Register<PreviewRewardItemView>();
  Register<PreviewRewardView>();
  Register<RenderTextureKit>();
  Register<RepeatPressEventTrigger>();
  Register<ScaleButton>();
  Register<ScrollControl>();
  Register<ScrollViewStylePage>();
  // Its neighbour by name, `ScrrIndicatorItemView`, has a template and so is registered in
  // `RegisterUi`.
  Register<ScrrIndicatorHView>();
  Register<SliceImage>();
  Register<Slider_Nad>();
  Register<SmallKeyView>();
  Register<SpriteAtlasAssetConfigCreater>();
  Register<Star>();
  Register<StarLevelItem>();
  Register<StepRow>();
  Register<Surface>();
  Register<TakesTurns>();
  Register<TappedThrough>();
  Register<Text_Item>();
  Register<TextGradient>();
  Register<TextHref>();
  Register<TextPic>();
  Register<TextSpace>();
  Register<TipsMsgBox>();
  Register<ToggleContainer>();
  Register<ToggleNode>();
  Register<TxtAni>();
  Register<UIDepth>();
  Register<UIFontDirty>();
  // Registered like a widget, although `TabHost` and `UIClean` reach it through static calls.
  Register<UIManager>();
  Register<UIParticleScale>();
  Register<UIScale>();
  Register<UITransitionAnim>();
  // `UICanvas` uses its static functions to load the canvas and to copy the templates of older
  // views.
  Register<UIViewLoader>();
  Register<UnderLineText>();
  Register<VBoxLayout>();
  Register<WindowFrame>();
}

}  // namespace G
