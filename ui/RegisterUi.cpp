#include "engine/Engine.h"
#include "framework/Provide.h"
#include "ui/UICanvas.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "ui/dialogs/DarkView.h"
#include "ui/dialogs/DarkViewMediator.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/MaskMediator.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/dialogs/MsgBoxToggleMediator.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/dialogs/NeedTipsMediator.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/look/Arrangement.h"
#include "ui/look/Theme.h"
#include "ui/navi/NaviMediator.h"
#include "ui/navi/NaviProxy.h"
#include "ui/paging/PageIndicator.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "ui/widgets/BattleBoard.h"
#include "ui/widgets/LevelIcon.h"
#include "ui/widgets/SlideSwitch.h"

namespace G {

void RegisterWidgets();

// What has a template of its own: windows, and the parts that several of them show.
void RegisterUi() {
  Arrangement::Install();
  Theme::Install();
  RegisterWidgets();

  Provide<DarkViewMediator>();
  Provide<MaskMediator>();
  Provide<MsgBoxToggleMediator>();
  Provide<MsgBoxToggleProxy>();
  Provide<NaviMediator>();
  Provide<NaviProxy>();
  Provide<NeedTipsMediator>();
  Provide<SmallKeyboardMediator>();
  engine::AtReset(GeneralOperationBox::Reset);

  using engine::Register;
  MessageBoxView::Register();
  Register<ActivityIndicatorView>("ActivityIndicatorView", {"Template/ActivityIndicatorView"});
  Register<BattleBoardView>("BattleBoardView", {BattleBoardView::kTemplate});
  Register<DarkView>("DarkView", {"UI/DarkView/DarkView"});
  Register<DynamicEmotionAnimView>("DynamicEmotionAnimView", {DynamicEmotionAnimView::kTemplate});
  Register<GeneralOperationBar>("GeneralOperationBar", {"UI/Common/GeneralOperationBar"});
  Register<HeadPortrait>("HeadPortrait", {HeadPortrait::kTemplate});
  Register<LevelIcon>("LevelIcon", {"Template/Common/LevelIcon"});
  Register<LittleHead>("LittleHead", {LittleHead::kLeft, LittleHead::kRight});
  Register<MaskView>("MaskView", {"Template/Mask/MaskView"});
  Register<MsgBoxToggleView>("MsgBoxToggleView", {"Template/MsgBoxToggle/MsgBoxToggleView"});
  Register<NaviView>("NaviView", {"Template/Navi/NaviView"});
  Register<NeedTipsView>("NeedTipsView", {"Template/NeedTips/NeedTipsView"});
  Register<Poptip>("Poptip", {"Template/Widget/PopTip"});
  Register<ScrrIndicatorItemView>("ScrrIndicatorItemView", {"Template/ScrollRectIndicator/PageIndicatorTemplate"});
  Register<SlideSwitch>("SlideSwitch", {"Template/Widget/SlideSwitchTemplate"});
  Register<SmallKeyboardView>("SmallKeyboardView", {"UI/Common/SmallKeyboard/SmallKeyboardView"});
  Register<UICanvas>("UICanvas", {"UI/UICanvas"});
}

}  // namespace G
