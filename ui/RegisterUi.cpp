#include "framework/Provide.h"
#include "ui/UICanvas.h"
#include "ui/UIViewLoader.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "ui/dialogs/DarkView.h"
#include "ui/dialogs/FristView.h"
#include "ui/dialogs/MaskMediator.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/dialogs/MsgBoxToggleMediator.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/dialogs/NeedTipsMediator.h"
#include "ui/dialogs/PopTips.h"
#include "ui/dialogs/TipsMsgBox.h"
#include "ui/images/ChangeEGUISprite.h"
#include "ui/images/CircleImage.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/NetImage.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/images/SliceImage.h"
#include "ui/images/SpriteAtlasAssetConfigCreater.h"
#include "ui/input/PressListeners.h"
#include "ui/input/ScrollControl.h"
#include "ui/input/UIScale.h"
#include "ui/look/Arrangement.h"
#include "ui/look/Surface.h"
#include "ui/look/Theme.h"
#include "ui/widgets/ExtendToggle.h"
#include "ui/widgets/NeedItem.h"
#include "ui/widgets/Slider_Nad.h"

namespace G {

void RegisterWidgets();

void RegisterBuilders();

void RegisterUi() {
  Arrangement::Install();
  Theme::Install();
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
  engine::Register<SpriteAtlasAssetConfigCreater>("SpriteAtlasAssetConfigCreater");
  engine::Register<Surface>("Surface");
  engine::Register<TipsMsgBox>("TipsMsgBox");
  engine::Register<UIManager>("UIManager");
  engine::Register<UIScale>("UIScale");
  engine::Register<UIViewLoader>("UIViewLoader");
}

}  // namespace G
