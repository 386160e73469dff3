/*
 * Hands the settings and the operator's tools to the framework and adds the button that opens the
 * settings. Provide takes the proxies and mediators, Register the views and components. RegisterGm
 * is the one entry point and runs the two static helpers before adding the button. The order of
 * the Provide calls does not set the order in which listeners are called; the lists in
 * Registrations do.
 */
#include "framework/Provide.h"
#include "gm/GMPlayerPrefProxy.h"
#include "gm/GMProxy.h"
#include "gm/GmNotes.h"
#include "gm/PerformanceControllerProxy.h"
#include "gm/SendRequestViewProxy.h"
#include "gm/SetMonsterProxy.h"
#include "gm/SettingProxy.h"
#include "gm/console/Console.h"
#include "gm/console/ConsoleWindow.h"
#include "gm/deploy/SetMonsterMediator.h"
#include "gm/logs/DebugLog.h"
#include "gm/logs/Logger.h"
#include "gm/panel/GMMediator.h"
#include "gm/requests/SelectTrigger.h"
#include "gm/requests/SendRequestViewMediator.h"
#include "gm/settings/CouponMediator.h"
#include "gm/settings/PersonageMediator.h"
#include "gm/settings/RelationGMMediator.h"
#include "gm/settings/SettingPanelMediator.h"
#include "gm/settings/SystemMediator.h"
#include "gm/stage/AVRecorder.h"
#include "gm/stage/ActionTest.h"
#include "gm/stage/SimpleJoystick.h"
#include "hud/entries/MainEntry.h"
#include "hud/unlock/OpenSystemType.h"

namespace G {

static void RegisterSettings() {
  Provide<SettingProxy>();

  Provide<CouponMediator>();
  Provide<PersonageMediator>();
  Provide<RelationGMMediator>();
  Provide<SettingPanelMediator>();
  Provide<SystemMediator>();

  Register<CouponView>({CouponView::kTemplate});
  // Registered without a template, unlike the other views of this group.
  Register<Panel_RelationGM_elfView>();
  Register<PersonageView>({PersonageView::kTemplate});
  Register<RelationGMView>({RelationGMView::kTemplate});
  Register<SettingPanel>({SettingPanel::kTemplate});
  Register<SystemView>({SystemView::kTemplate});
}

static void RegisterOperatorTools() {
  // A GameProxy, reached through Module, whereas GMProxy and PerformanceControllerProxy are
  // ModelProxy classes.
  Provide<GMPlayerPrefProxy>();
  Provide<GMProxy>();
  Provide<PerformanceControllerProxy>();
  Provide<SendRequestViewProxy>();
  Provide<SetMonsterProxy>();

  Provide<GMMediator>();
  Provide<SendRequestViewMediator>();
  Provide<SetMonsterMediator>();

  Register<Console>();
  Register<ConsoleWindow>();
  // The three views pass their templates; the two console classes above are registered without
  // one.
  Register<GMView>({GMView::kTemplate});
  Register<SendRequestView>({SendRequestView::kTemplate});
  Register<SetMonsterView>({SetMonsterView::kTemplate});

  // For whoever puts them into a scene by hand.
  Register<ActionTest>();
  Register<AVRecorder>();
  Register<DebugLog>();
  Register<Logger>();
  Register<SelectTrigger>();
  Register<SimpleJoystick>();
}

void RegisterGm() {
  RegisterSettings();
  RegisterOperatorTools();

  namespace N = NotificationConstant;
  // Pressing the button sends SETTINGUI_OPEN with 0. The notification carries an optional int, so
  // listeners get a present value of 0, which differs from an empty one.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/BtnSetting",
            .press = Sends(N::SETTINGUI_OPEN, 0),
            .sound = "ui_shezhi",
            .feature = OpenSystemType::OPEN_SYSTEM_SETTING_SYSTEM});
}

}  // namespace G
