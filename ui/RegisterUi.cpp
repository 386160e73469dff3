/*
 * Sets up the user interface in one call: the theme and the widgets first, then the sound levels,
 * the mediators and proxies, and last the classes with templates. `Register` takes a list of
 * template paths, while `RegisterWindow` takes one path and the options of that window.
 */
#include "engine/Engine.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/VideoPlayer.h"
#include "framework/Provide.h"
#include "ui/UICanvas.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "ui/dialogs/DarkView.h"
#include "ui/dialogs/DarkViewMediator.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/MaskMediator.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/dialogs/MsgBoxToggleMediator.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/dialogs/NeedTipsMediator.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/look/Theme.h"
#include "ui/navi/NaviMediator.h"
#include "ui/navi/NaviProxy.h"
#include "ui/paging/PageIndicator.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "ui/widgets/BattleBoard.h"
#include "ui/widgets/LevelIcon.h"
#include "ui/widgets/SlideSwitch.h"

namespace G {

// Defined in `ui/RegisterWidgets.cpp`. A change of its signature there has to be repeated here, or
// the program won't link.
void RegisterWidgets();

// What has a template of its own: windows, and the parts that several of them show.
void RegisterUi() {
  Theme::Install();
  RegisterWidgets();
  // Stores an address and not a value, so a level that changes later needs no new assignment.
  // Videos follow the music level, other sources the effect level.
  engine::AudioSource::ownLevel = &SoundUtil::EffectLevel;
  engine::VideoPlayer::ownLevel = &SoundUtil::MusicLevel;

  Provide<DarkViewMediator>();
  Provide<InvitationProxy>();
  Provide<MaskMediator>();
  Provide<MsgBoxToggleMediator>();
  Provide<MsgBoxToggleProxy>();
  Provide<NaviMediator>();
  Provide<NaviProxy>();
  Provide<NeedTipsMediator>();
  Provide<SmallKeyboardMediator>();
  engine::AtReset(GeneralOperationBox::Reset);

  using engine::Register;
  // This is the class's own static function, not the `engine::Register` named just above.
  MessageBoxView::Register();
  RegisterWindow<ActivityIndicatorView>(ActivityIndicatorView::kTemplate, {.fixture = true});
  Register<BattleBoardView>({BattleBoardView::kTemplate});
  Register<DarkView>({DarkView::kTemplate});
  Register<DynamicEmotionAnimView>({DynamicEmotionAnimView::kTemplate});
  Register<GeneralOperationBar>({GeneralOperationBar::kTemplate});
  Register<HeadPortrait>({HeadPortrait::kTemplate});
  Register<LevelIcon>({LevelIcon::kTemplate});
  Register<LittleHead>({LittleHead::kLeft, LittleHead::kRight});
  Register<MaskView>({MaskView::kTemplate});
  RegisterWindow<MsgBoxToggleView>(MsgBoxToggleView::kTemplate, {.asks = true});
  // Designated initializers have to follow the order in which the options are declared. Those left
  // out, such as `asks`, keep their defaults.
  RegisterWindow<NaviView>(NaviView::kTemplate, {.stays = true, .fixture = true, .guide = WindowKind::Guide::GoesOn});
  Register<NeedTipsView>({NeedTipsView::kTemplate});
  // The key at the manager is the last part of the path, so it is `PopTip`, spelled differently
  // from the class `Poptip`.
  Register<Poptip>({"Template/Widget/PopTip"});
  Register<ScrrIndicatorItemView>({ScrrIndicatorItemView::kTemplate});
  Register<SlideSwitch>({SlideSwitch::kTemplate});
  Register<SmallKeyboardView>({SmallKeyboardView::kTemplate});
  // `UICanvas::Instance` loads by the same constant when the scene holds no canvas yet.
  Register<UICanvas>({UICanvas::kTemplate});
}

}  // namespace G
