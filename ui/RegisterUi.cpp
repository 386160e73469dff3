#include "framework/Provide.h"
#include "ui/ActivityIndicatorView.h"
#include "ui/ChangeEGUISprite.h"
#include "ui/CircleImage.h"
#include "ui/DarkView.h"
#include "ui/ExtendImage.h"
#include "ui/ExtendToggle.h"
#include "ui/FristView.h"
#include "ui/MaskMediator.h"
#include "ui/MessageBoxView.h"
#include "ui/MsgBoxToggleMediator.h"
#include "ui/MsgBoxToggleProxy.h"
#include "ui/NeedItem.h"
#include "ui/NeedTipsMediator.h"
#include "ui/NetImage.h"
#include "ui/PopTips.h"
#include "ui/PressListeners.h"
#include "ui/RenderTextureKit.h"
#include "ui/ScrollControl.h"
#include "ui/SliceImage.h"
#include "ui/Slider_Nad.h"
#include "ui/TipsMsgBox.h"
#include "ui/UICanvas.h"
#include "ui/UIScale.h"
#include "ui/UIViewLoader.h"

namespace G {

void RegisterWidgets();

void RegisterBuilders();

void RegisterUi() {
  RegisterBuilders();
  RegisterWidgets();
  Provide<MaskMediator>();
  Provide<MsgBoxToggleMediator>();
  Provide<MsgBoxToggleProxy>();
  Provide<NeedTipsMediator>();

  engine::Register<ActivityIndicatorView>("ActivityIndicatorView", {"Template/ActivityIndicatorView"});
  engine::Register<DarkView>("DarkView", {"UI/DarkView/DarkView"});
  engine::Register<FristView>("FristView", {"Template/Frist/FristView"});
  engine::Register<MaskView>("MaskView", {"Template/Mask/MaskView"});
  MessageBoxView::Register();
  engine::Register<MsgBoxToggleView>("MsgBoxToggleView", {"Template/MsgBoxToggle/MsgBoxToggleView"});
  engine::Register<NeedTipsView>("NeedTipsView", {"Template/NeedTips/NeedTipsView"});
  engine::Register<Poptip>("Poptip", {"Template/Widget/PopTip"});
  engine::Register<UICanvas>("UICanvas", {"UI/UICanvas"});

  engine::Assets::Record<EGUISpriteAsset>("EGUISpriteAsset");
  engine::Register<ChangeEGUISprite>("ChangeEGUISprite");
  engine::Register<CircleImage>("CircleImage");
  engine::Register<EasyUISettings>("EasyUISettings");
  engine::Register<ExNoviceTrigger>("ExNoviceTrigger");
  engine::Register<ExtendImage>("ExtendImage");
  engine::Register<ExtendToggle>("ExtendToggle");
  engine::Register<NeedItem>("NeedItem");
  engine::Register<NetImage>("NetImage");
  engine::Register<RenderTextureKit>("RenderTextureKit");
  engine::Register<RepeatPressEventTrigger>("RepeatPressEventTrigger");
  engine::Register<ScaleButton>("ScaleButton");
  engine::Register<ScrollControl>("ScrollControl");
  engine::Register<SliceImage>("SliceImage");
  engine::Register<Slider_Nad>("Slider_Nad");
  engine::Register<TipsMsgBox>("TipsMsgBox");
  engine::Register<UIManager>("UIManager");
  engine::Register<UIScale>("UIScale");
  engine::Register<UIViewLoader>("UIViewLoader");
}

}  // namespace G
