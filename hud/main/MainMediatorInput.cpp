#include "engine/widgets/ScrollView.h"
#include "features/bag/BagNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/mail/MailNotes.h"
#include "features/mounts/HorseProxy.h"
#include "features/recharge/widgets/FirstRechargeTips.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainMediator.h"
#include "hud/main/TouchAreaController.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/ClickWithSound.h"
#include "ui/input/HotKey.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"

namespace G {

void MainMediator::bindEvent() {
  namespace N = NotificationConstant;
  view->touchController->onMoveStart.Add(TouchOnMoveStart);
  view->touchController->onMove.Add(TouchOnMove);
  view->touchController->onMoveEnd.Add(TouchOnMoveEnd);
  view->onStateChangeHandler.Add(enableEvent);
  view->onMainUIReady.Add([this] { OnReady(); });

  BindWindowButtons();
  Click(view->btnHorse, HorseOnClick);
  HotKey::Add(view->btnHorse, {'h'});
  HotKey::Add(view->btnBag, {'b'});
  Click(view->btnBecomeStronger, [this] { BecomeStrongerOnClick(); });
  Click(view->btnAdjustView, [this] { AdjustViewOnClick(); });
  Click(view->btnSwitchFunction, [this] { SwitchFunctionOnClick(); });
  Click(view->btnLuckyChance, LuckyChanceClick);
  Click(view->btnFirstRecharge, [this] { FirstRechargeClick(); });
  Click(view->btnCloseFirstTips, [this] { view->firstTips->SetActive(false); });

  view->viewPlayAnim = [](int way) {
    const bool comesIn = way == 1;
    if (!comesIn) SendNotification(N::MAIN_UI_TELL_DUNGEON_SHOW, false);
    SendNotification(N::MAIN_UI_ANIM, comesIn);
  };
  view->actionMainUIAnim = [](bool back) { SendNotification(N::MAIN_UI_ANIM_ACTION, back); };
}

void MainMediator::BindWindowButtons() {
  namespace N = NotificationConstant;
  struct Opener {
    Ref<Button> MainView::*button;
    std::string_view notification, sound = {};
    Any (*body)() = nullptr;
  };
  static constexpr Opener kOpeners[] = {
      {&MainView::btnBag, N::BAGPACK_OPEN, "ui_baoguo"},
      {&MainView::btnWuzhe, N::SHOW_WUZHESTATE_VIEW},
      {&MainView::btnFriend, N::SOCIAL_CONNECTIONS_OPEN, "ui_baitan", [] { return Any(New<FocusParameter>()); }},
      {&MainView::btnMail, N::MAIL_VIEW_OPEN, "ui_baitan"},
      {&MainView::btnExpTask, N::SHOW_EXPERIENCE_VIEW, "ui_baitan"},
      {&MainView::btnMeridiansTask, N::SHOW_MERIDIANS_VIEW, "ui_baitan"},
      {&MainView::btnBoss, N::OPEN_BOSS_TRIAL, "ui_banghui"},
      {&MainView::btnTempBag, N::TEMP_OPEN},
      {&MainView::btnSystemOpen, N::SYSTEM_OPEN_UI_OPEN},
      {&MainView::btnSevenTarget, N::SHOW_SEVEN_DAY_TARGET_VIEW},
  };
  for (const Opener& opener : kOpeners) {
    ClickWithSound((*view).*opener.button, opener.sound,
                   [&opener] { SendAny(opener.notification, opener.body ? opener.body() : Any()); });
  }
}

void MainMediator::enableEvent(bool value) {
  if (!value) return;
  RoleControlProxy::Instance()->isJoyStick = false;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
}

bool MainMediator::MaySteer() { return SceneController::Instance() && !RoleControlProxy::IsInArena(); }

void MainMediator::TouchOnMoveStart() {
  if (!MaySteer()) return;
  SceneController::Instance()->rayCastUI = true;
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "touchcontroller");
  SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "MainUIViewMediator 1");
  SendNotification(NotificationConstant::ROLE_CONTROL_MOVE_START);
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->_fsm && hero->currentStatus() == CharacterStatusType::PLAY_ANIMATION) {
    hero->ChangeStatus(CharacterStatusType::IDLE);
  }
  if (const auto bot = Facade::Proxy<BotProxy>()) bot->stopBotRequest();
}

void MainMediator::TouchOnMove(Vector2 vector) {
  if (MaySteer()) SendNotification(NotificationConstant::ROLE_CONTROL_MOVE_IN, vector);
}

void MainMediator::TouchOnMoveEnd() {
  const auto scene = SceneController::Instance();
  if (!scene || (!MaySteer() && !RoleControlProxy::Instance()->isJoyStick)) return;
  scene->rayIsMove = false;
  scene->rayCastUI = true;
  SendNotification(NotificationConstant::ROLE_CONTROL_MOVE_END);
  SendNotification(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
}

void MainMediator::HorseOnClick() {
  if (BattleProxy::inBattle()) return Tip(21800842);
  auto& mounts = HorseProxy::Instance();
  if (mounts.GetLastHorseId() == 0) {
    const int active = mounts.GetActiveHorse();
    mounts.SetLastHorseId(active);
    if (active == 0) return Tip(21800024);
  }
  SendNotification(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
}

void MainMediator::AdjustViewOnClick() {
  ShowPart(view->btnAdjustView, false);
  if (const auto camera = CameraController::instance) camera->resetCameraAngle();
}

void MainMediator::SwitchFunctionOnClick() {
  constexpr float kPause = 0.5f;
  if (Clock::FixedTime() - lastTime < kPause) return PopTips::ShowPopTips(KLocalization::GetLocalString("请稍后"));
  SwitchFunction();
}

void MainMediator::SwitchFunction() {
  lastTime = Clock::FixedTime();
  view->switchToFunction(!view->IsSkillControl);
  SendNotification(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, view->IsSkillControl);
}

void MainMediator::BecomeStrongerOnClick() {
  constexpr int kRowsInSight = 4;
  if (!view->IsStrongerActive()) return StrongerEntry::Open(FunctionList::stronger);
  const auto menu = view->strongerPanel;
  menu->SetActive(!menu->Active());
  if (!menu->Active()) return;
  view->firstRechargeTips->OnClose();  // it stands where the menu opens

  const auto& entries = view->functionList;
  const int count = static_cast<int>(entries.size());
  FillRows(view->strongerList, RefTo(&view->btnStronger->Node()), count, [&](SceneNode& row, int i) {
    row.Find("Text")->Get<Text>()->SetText(StrongerEntry::Name(entries.at(i)));
    Click(RefTo(&row), [entry = entries.at(i), menu] {
      StrongerEntry::Open(entry);
      ShowPart(menu, false);
    });
  });
  view->strongerScroll->SetVertical(1);
  view->strongerScroll->vertical = count > kRowsInSight;
}

}  // namespace G
