/*
 * Connects the stick and the buttons of the main screen to the game. bindEvent runs on a freshly
 * loaded view and gives each control its handler. The stick passes through start, move and end,
 * and most of what it does leaves as notifications. The switch between skills and growth entries
 * can be asked for by button or by notification, and both ways share SwitchFunction and the time
 * in lastTime. The last handler opens an entry directly or unfolds a menu of entries.
 */
#include "engine/widgets/ScrollView.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/entries/EntryButtons.h"
#include "hud/main/MainMediator.h"
#include "hud/main/TouchAreaController.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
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

  BindEntries(EntryStrip::Screen, view->Node());
  HotKey::Add(view->btnHorse, {'h'});
  HotKey::Add(view->btnBag, {'b'});
  Click(view->btnBecomeStronger, [this] { BecomeStrongerOnClick(); });
  Click(view->btnAdjustView, [this] { AdjustViewOnClick(); });
  Click(view->btnSwitchFunction, [this] { SwitchFunctionOnClick(); });
  Click(view->btnCloseFirstTips, [this] { view->firstTips->SetActive(false); });

  // Only 1 means that the screen comes in; every other value counts as leaving. On leaving, the
  // dungeon part is told first and the animation follows.
  view->viewPlayAnim = [](int way) {
    const bool comesIn = way == 1;
    if (!comesIn) SendNotification(N::MAIN_UI_TELL_DUNGEON_SHOW, false);
    SendNotification(N::MAIN_UI_ANIM, comesIn);
  };
  view->actionMainUIAnim = [](bool back) { SendNotification(N::MAIN_UI_ANIM_ACTION, back); };
}

// Clears what an earlier showing may have left behind: a stick that still counts as held, and an
// opening at the bottom right that still counts as running. Disabling needs nothing.
void MainMediator::enableEvent(bool value) {
  if (!value) return;
  RoleControlProxy::Instance()->isJoyStick = false;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
}

bool MainMediator::MaySteer() { return SceneController::Instance() && !RoleControlProxy::IsInArena(); }

void MainMediator::TouchOnMoveStart() {
  if (!MaySteer()) return;
  SceneController::Instance()->rayCastUI = true;
  // The quest and the automatic attack are told to stop before the move starts, so that they do
  // not pull against the player's own steering.
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "touchcontroller");
  SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "MainUIViewMediator 1");
  SendNotification(NotificationConstant::ROLE_CONTROL_MOVE_START);
  const auto hero = SceneController::CurrentHero();
  // Only a played animation is broken off for the move; other states are left alone.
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
  // A move that was begun must also be able to end. If steering has been forbidden since, the end
  // still passes as long as isJoyStick is set.
  if (!scene || (!MaySteer() && !RoleControlProxy::Instance()->isJoyStick)) return;
  scene->rayIsMove = false;
  scene->rayCastUI = true;
  SendNotification(NotificationConstant::ROLE_CONTROL_MOVE_END);
  SendNotification(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
}

void MainMediator::AdjustViewOnClick() {
  ShowPart(view->btnAdjustView, false);
  if (const auto camera = CameraController::instance) camera->resetCameraAngle();
}

void MainMediator::SwitchFunctionOnClick() {
  constexpr float kPause = 0.5f;
  // After a switch at 10.0, a click at 10.3 brings only the tip, and one at 10.5 switches again.
  if (Clock::FixedTime() - lastTime < kPause) return PopTips::ShowPopTips(KLocalization::GetLocalString("请稍后"));
  SwitchFunction();
}

void MainMediator::SwitchFunction() {
  // Noted here and not in the click handler, so a switch by notification starts the pause for the
  // button as well.
  lastTime = Clock::FixedTime();
  view->switchToFunction(!view->IsSkillControl);
  SendNotification(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, view->IsSkillControl);
}

void MainMediator::BecomeStrongerOnClick() {
  constexpr int kRowsInSight = 4;
  // Without an active menu the button leads straight to the general entry. Otherwise it folds the
  // menu in or out, and the rows are filled each time it unfolds.
  if (!view->IsStrongerActive()) return StrongerEntry::Open(FunctionList::stronger);
  const auto menu = view->strongerPanel;
  menu->SetActive(!menu->Active());
  if (!menu->Active()) return;
  view->firstRechargeTips->SetActive(false);  // it stands where the menu opens

  const auto& entries = view->functionList;
  const int count = static_cast<int>(entries.size());
  FillRows(view->strongerList, RefTo(&view->btnStronger->Node()), count, [&](SceneNode& row, int i) {
    row.Find("Text")->Get<Text>()->SetText(StrongerEntry::Name(entries.at(i)));
    // The entry and the menu are captured by value, because the click comes long after this loop
    // and its references have ended.
    Click(RefTo(&row), [entry = entries.at(i), menu] {
      StrongerEntry::Open(entry);
      ShowPart(menu, false);
    });
  });
  // Each unfolding begins at the top of the list. Scrolling is allowed from the fifth row on, as
  // four fit in sight.
  view->strongerScroll->SetVertical(1);
  view->strongerScroll->vertical = count > kRowsInSight;
}

}  // namespace G
