/*
 * Makes shared widgets and windows known to the engine in a single call. Mediators and a proxy are
 * provided first, then a reset function is handed over, and then classes are registered under text
 * names. Those with templates of their own list the paths beside the name, the others give the
 * name alone.
 */
#include "engine/Engine.h"
#include "framework/Provide.h"
#include "ui/dialogs/DarkViewMediator.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/effects/Curves.h"
#include "ui/effects/TextEffects.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/navi/NaviMediator.h"
#include "ui/navi/NaviProxy.h"
#include "ui/widgets/ChooseDateView.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/ConsumptionCell.h"
#include "ui/widgets/LevelIcon.h"
#include "ui/widgets/RewardViews.h"
#include "ui/widgets/SlideSwitch.h"
#include "ui/widgets/Star.h"
#include "ui/widgets/TemplateWidgets.h"
#include "ui/widgets/ToggleContainer.h"
#include "ui/widgets/UITransitionAnim.h"
#include "ui/widgets/VBoxLayout.h"

namespace G {

// The widgets that feature windows are made of, and the windows that many features open.
void RegisterBuilders() {
  Provide<DarkViewMediator>();
  Provide<NaviMediator>();
  Provide<NaviProxy>();
  Provide<SmallKeyboardMediator>();
  // Passes the function itself without calling it, so nothing is reset at this point.
  engine::AtReset(GeneralOperationBox::Reset);

  using engine::Register;
  // The text equals the class name letter for letter. The compiler doesn't compare them, so a
  // rename has to change both.
  Register<GeneralOperationBar>("GeneralOperationBar", {"UI/Common/GeneralOperationBar"});
  Register<HeadPortrait>("HeadPortrait", {HeadPortrait::kTemplate});
  Register<LevelIcon>("LevelIcon", {"Template/Common/LevelIcon"});
  // One class serves two templates, so both paths stand in the same list.
  Register<LittleHead>("LittleHead", {LittleHead::kLeft, LittleHead::kRight});
  Register<NaviView>("NaviView", {"Template/Navi/NaviView"});
  // The path ends in `SlideSwitchTemplate`, not in the class name, so neither can be derived from
  // the other.
  Register<SlideSwitch>("SlideSwitch", {"Template/Widget/SlideSwitchTemplate"});
  Register<SmallKeyboardView>("SmallKeyboardView", {"UI/Common/SmallKeyboard/SmallKeyboardView"});

  // From here on there are no template paths. The entries are in alphabetical order, which makes a
  // missing or double one easy to spot.
  Register<ArrangeRewardItemView>("ArrangeRewardItemView");
  Register<ArrangeRewardView>("ArrangeRewardView");
  Register<ChooseDateView>("ChooseDateView");
  Register<CommonProgressBar>("CommonProgressBar");
  Register<ConsumptionCell>("ConsumptionCell");
  Register<Curve_Nad>("Curve_Nad");
  Register<MoveCurveScript>("MoveCurveScript");
  Register<OutLine>("OutLine");
  Register<OutLineEffect>("OutLineEffect");
  Register<Picker>("Picker");
  Register<PickerElement>("PickerElement");
  Register<PlayVideoOnPanex>("PlayVideoOnPanex");
  Register<PreviewRewardItemView>("PreviewRewardItemView");
  Register<PreviewRewardView>("PreviewRewardView");
  Register<SmallKeyView>("SmallKeyView");
  Register<Star>("Star");
  Register<StarLevelItem>("StarLevelItem");
  Register<Text_Item>("Text_Item");
  Register<ToggleContainer>("ToggleContainer");
  Register<ToggleNode>("ToggleNode");
  Register<TxtAni>("TxtAni");
  Register<UIFontDirty>("UIFontDirty");
  Register<UIParticleScale>("UIParticleScale");
  Register<UITransitionAnim>("UITransitionAnim");
  Register<UnderLineText>("UnderLineText");
  Register<VBoxLayout>("VBoxLayout");
}

}  // namespace G
