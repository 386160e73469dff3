/*
 * Wires the activity hall into the client: RegisterActivities() provides the models, binds the
 * commands to static handlers of YULActivityMessage, registers the controllers and views, then
 * adds the red points and the main entry. The handlers store what the server sends in the models
 * and send notifications. The red-point tests are handed over as functions that look the models up
 * when called, so they read the state of that moment. The entry's dot is ACTIVITY_MAIN, the parent
 * of the two points that have tests.
 */
#include "features/activities/ActivityQueries.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityMessage.h"
#include "features/activities/YULActivityProxy.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/activities/hall/ActiveDegreeBoxView.h"
#include "features/activities/hall/ActiveDegreeItemView.h"
#include "features/activities/hall/ActiveDegreeMediator.h"
#include "features/activities/hall/NewActivityMediator.h"
#include "features/activities/hall/YULActivityPanelActivityWeekViewMediator.h"
#include "features/activities/hall/YULActivityUIMediator.h"
#include "features/activities/hall/YULActivityUIPanelActivityDetailsViewMediator.h"
#include "features/activities/inside/MiniActivityMediator.h"
#include "features/activities/reminders/ActivityNotifyMediator.h"
#include "features/activities/reminders/ActivityOpenTipsMediator.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

// Builds a small tree: ACTIVITY_MAIN has no test of its own, and the other two name it as their
// parent. Its id has to stay the one that the entry in RegisterActivities() uses as its dot.
static void RegisterActivityRedPoints() {
  AddRedPoint({.id = RedPointType::ACTIVITY_MAIN, .feature = OpenSystemType::OPEN_SYSTEM_ACTIVITYHALL});
  AddRedPoint({.id = RedPointType::ACTIVITY_NORMAL,
               .parent = RedPointType::ACTIVITY_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN,
               .lit = [] {
                 if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN)) return false;
                 // The argument must be a bool: true asks for a box on the normal page, while an
                 // int such as 1 would choose the overload that asks about the activity with id 1.
                 // The search stops at the first source that has something to take.
                 return YULActivityProxy::Instance()->activityHaveBoxToReceive(true) ||
                        YULActivityLivePointBoxProxy::Instance()->haveBoxToReceive() ||
                        ExpTrialProxy::Instance().RedPoint();
               }});
  AddRedPoint({.id = RedPointType::ACTIVITY_LIMITTIME,
               .parent = RedPointType::ACTIVITY_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_LIMITED,
               .lit = [] {
                 // Two unlocks are needed, though `feature` names just the second: with the
                 // limited activities unlocked but the main feature still locked, the point stays
                 // dark.
                 if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN)) return false;
                 if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_LIMITED)) return false;
                 const auto hall = YULActivityProxy::Instance();
                 // The second test also refreshes the level flags of the list, and it runs only
                 // when no box on the limited page waits.
                 return hall->activityHaveBoxToReceive(false) || hall->isLimitTimeActivityNotFinish();
               }});
}

static void RegisterActivityWindows() {
  Provide<ActiveDegreeMediator>();
  Provide<ActivityNotifyMediator>();
  Provide<ActivityOpenTipsMediator>();
  Provide<MiniActivityMediator>();
  Provide<NewActivityMediator>();
  Provide<YULActivityPanelActivityWeekViewMediator>();
  Provide<YULActivityUIMediator>();
  Provide<YULActivityUIPanelActivityDetailsViewMediator>();

  Register<ActiveDegreeBoxView>();
  Register<ActiveDegreeItemView>();
  Register<ActiveDegreeView>({ActiveDegreeView::kTemplate});
  Register<ActivityNotifyItemView>({ActivityNotifyItemView::kTemplate});
  Register<ActivityNotifyView>({ActivityNotifyView::kTemplate});
  // The one view here that is registered with window options, so it can't be folded into the plain
  // Register calls around it.
  RegisterWindow<MiniActivityView>(
      MiniActivityView::kTemplate,
      {.stays = true, .fixture = true, .speaksForAll = true, .guide = WindowKind::Guide::GoesOn});
  Register<ActivityOpenTipsView>({ActivityOpenTipsView::kTemplate});
  Register<BlankHallPage>({BlankHallPage::kCamp});
  Register<NewActivityItemView>();
  Register<NewActivityView>({NewActivityView::kTemplate});
  Register<YULActivityPanelWeekItemView>({YULActivityPanelWeekItemView::kTemplate});
  Register<YULActivityUIPanelActivityDetailsView>({YULActivityUIPanelActivityDetailsView::kTemplate});
  Register<YULActivityUIPanelActivityWeekView>({YULActivityUIPanelActivityWeekView::kTemplate});
  Register<YULActivityUIView>({YULActivityUIView::kTemplate});
}

void RegisterActivities() {
  // The handlers and red-point tests reach these models through Instance(), which looks them up in
  // the Facade, so they are provided before anything that calls on them is bound.
  Provide<YULActivityLivePointBoxProxy>();
  Provide<YULActivitypanelBossViewProxy>();
  Provide<YULActivityProxy>();

  using Hall = Message::YULActivityMessage;
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_OPEN, &Hall::RecvActivityOpen);
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_CLOSE, &Hall::RecvActivityClose);
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_INFO, &Hall::RecvActivityNumber);
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_FINISH, &Hall::activityFinish);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_LIVENESS, &Hall::RecvPlayerLivePoint);
  // CMD_BOX_INFO_NEW and CMD_BOX_INFO are different messages: the first brings the text of the
  // live-point boxes already taken, the second a list of boxes with their times.
  CommandManager::Bind(ProtocolOut::CMD_BOX_INFO_NEW, &Hall::RecvPlayerLiveBoxGet);
  CommandManager::Bind(ProtocolOut::CDM_OPEN_BOX_NEW, &Hall::BoxGetResult);
  CommandManager::Bind(ProtocolOut::CMD_BOX_INFO, &Hall::RecvBoxInfo);
  CommandManager::Bind(ProtocolIn::CMD_FETCH_BOX, &Hall::SendGetBox);  // only the request has a name
  // Bound with the hall's commands, but its handler passes the text on to SystemOpen1Proxy and
  // touches none of the models above.
  CommandManager::Bind(ProtocolOut::CMD_LEVEL_REWARD, &Hall::updateLevelRewards);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_INFO, &Hall::ResponseBossInfo);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_GETHP, &Hall::ResponseBossHPInfo);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_TREASUREBOX_INFO, &Hall::ResponseBossBoxInfo);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_TREASUREBOX_ERROR, &Hall::BoxError);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_REFRESH, &Hall::bossReflush);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_OPENSTATE, &Hall::OnResponseWorldBossNianOpenState);

  RegisterActivityWindows();
  RegisterActivityRedPoints();

  // The button and the root red point name the same feature, so a change of the unlock has to be
  // made in both places.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnActivityCenter",
            .press = OpenActivityHall,
            .sound = "ui_huodong",
            .feature = OpenSystemType::OPEN_SYSTEM_ACTIVITYHALL,
            .dot = RedPointType::ACTIVITY_MAIN});
}

}  // namespace G
