/*
 * Plays the client through what a player has: clicks on buttons, typed text and touches on the
 * screen. Whatever takes time goes through Wait, which runs frames until a test holds and is the
 * one place where a stop, an interruption or the real clock takes effect. Pressing, signing in and
 * steering therefore fail as soon as waits do. The questions about what is seen read the current
 * windows and change nothing, so they can serve as tests for a wait.
 */
#include "standin/TestPlayer.h"

#include "config/define/MainUIAddtionType.h"
#include "engine/Engine.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/CommandManager.h"
#include "net/NetworkProxy.h"
#include "net/Request.h"
#include "standin/server/Errand.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

using engine::TouchPhase;
using engine::Vector2;
using engine::Vector3;
using G::SceneController;
using G::UIManager;

static constexpr float kMoment = 5;  // seconds in which a window opens or moves

static engine::Ref<G::MessageBoxView> ShownBox() {
  for (const char* box : {"MessageBoxView-OK", "MessageBoxView-OK_CANCLE", "MessageBoxView-OK_CANCLE_SPECIAL_0"}) {
    if (TestPlayer::Sees(box)) return UIManager::GetUI(box)->Node().Get<G::MessageBoxView>();
  }
  return {};
}

// One channel goes no further until the player has chosen how to sign in.
static void ChooseKindOfLogin() {
  if (const auto choice = UIManager::GetUI("YSDKLogin")) engine::Ui::Click(choice->Find("BtnWxLogin"));
}

bool TestPlayer::HearEcho() {
  // The flag lets a player bind the handler just once, at its first echo.
  if (!std::exchange(hearsEchoes_, true)) G::CommandManager::Bind(errand::kEcho, [](G::ByteArray&) { ++echoes_; });
  G::Request(errand::kEcho);
  // Compares with the count at this moment, so echoes already heard don't satisfy the wait.
  return Wait([before = echoes_] { return echoes_ > before; });
}

bool TestPlayer::Wait(const Test& reached, float seconds) {
  bool broken = false;
  const auto over = [&] {
    // Milliseconds for a frame, worked out anew each time as the target rate may change: 30 frames
    // a second give 33. The lower bound of 1 keeps a rate of zero or less from being divided by.
    const int real = 1000 / std::max(engine::Clock::TargetFrameRate(), 1);
    client_.Pace(realTime_ ? real : 0);
    // Done before the test, as the choice may come up during any wait.
    ChooseKindOfLogin();
    // Remembered because the run ends the same way for a reached goal and for a break. Once
    // broken, the test isn't asked any more.
    broken = stopped_ || (interrupted_ && interrupted_());
    return broken || reached();
  };
  const bool ended = client_.RunUntil(over, seconds);
  // Back to full speed, so that the pace of a wait doesn't outlast it.
  client_.Pace(0);
  return ended && !broken;
}

bool TestPlayer::Sees(std::string_view window) {
  const auto view = UIManager::GetUI(window);
  // A window that exists but is hidden, itself or through a parent, isn't seen.
  return view && view->Node().ActiveInScene();
}

bool TestPlayer::SeesLogin() { return Sees("RootLoginView") && Sees("EnterGameView") && !Sees("LoadingSceneView"); }

bool TestPlayer::SeesRoles() {
  const auto ready = [](std::string_view window) {
    // Asked in this order because the mask can only be looked up in a window that is there.
    return Sees(window) && !UIManager::GetUI(window)->Find("Image_Mask")->Active();
  };
  return (ready("SelectRoleView") || ready("CreateRoleView")) && !Sees("LoadingSceneView");
}

bool TestPlayer::SeesGame() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->modelObj && Sees("MainView") && G::MainUIAddtionType::loadingFinish &&
         G::NetworkProxy::Instance().connected() && !Sees("LoadingSceneView") && !Sees("ActivityIndicatorView");
}

std::string TestPlayer::Message() {
  const auto box = ShownBox();
  return box ? box->txtDetailMsg->GetText() : "";
}

bool TestPlayer::SignIn(const std::string& account, const std::string& password) {
  const auto enter = [this] {
    if (!Press("EnterGameView", "BtnGameLogin")) return false;
    ClearWay();  // a server in maintenance is warned of, and may let the player in all the same
    return true;
  };
  const auto channel = G::HvsdkGameHandler::Sdk;
  // Without a channel this counts as signed in, so one press leads to the account form. A channel
  // already signed in needs that one press too; otherwise a second follows once it has succeeded.
  const bool signedIn = !channel || channel->isSDKLoginSuccess();
  if (!enter()) return false;
  // The first press has the channel sign in.
  if (!signedIn) return Wait([&] { return channel->isSDKLoginSuccess(); }, kMoment) && enter();
  if (channel) return true;
  if (!Wait([] { return Sees("UserLoginView"); }, kMoment)) return false;
  const auto form = UIManager::GetUI("UserLoginView");
  Type(*form->Find<engine::TextInput>("Panel/UserName/InputAccount"), account);
  Type(*form->Find<engine::TextInput>("Panel/Password/InputPassword"), password);
  // True means that the button took the press. Whether the server accepts the account is for the
  // caller to find out.
  return Press("UserLoginView", "Panel/Button/BtnGameLogin");
}

bool TestPlayer::Press(std::string_view window, std::string_view button) {
  // Tried again in each frame. The window is looked up afresh, as it may open meanwhile, and a
  // click that isn't taken has boxes and notices cleared before the next try.
  const auto press = [&] {
    const auto view = UIManager::GetUI(window);
    if (view && engine::Ui::Click(view->Find(button))) return true;
    ClearWay();
    return false;
  };
  return Wait(press, kMoment);
}

void TestPlayer::ClearWay() {
  if (const auto box = ShownBox()) engine::Ui::Click(box->btnOk);
  if (Sees("NoticeView")) engine::Ui::Click(UIManager::GetUI("NoticeView")->Find("CommonTitle/btn_close"));
  if (Sees("CommonTipsView")) engine::Ui::Click(UIManager::GetUI("CommonTipsView")->Find("CloseBtn"));
}

void TestPlayer::Type(engine::TextInput& input, std::string_view text) {
  input.Focus();
  // Takes out what the field held, so that the new text stands alone.
  input.SetText("");
  input.Type(text);
  input.EndFocus();
}

void TestPlayer::Touch(TouchPhase phase, Vector2 at) {
  engine::Input::Touch(0, phase, at.x, at.y);
  // Lets a frame pass, so that the beginning and the end of a tap don't fall into the same one.
  Wait([frame = engine::Clock::FrameCount()] { return engine::Clock::FrameCount() > frame; });
}

void TestPlayer::Tap(Vector3 point) { Tap(Vector2(engine::Camera::Main()->WorldToScreen(point))); }

void TestPlayer::Tap(Vector2 at) {
  Touch(TouchPhase::Began, at);
  Touch(TouchPhase::Ended, at);
}

bool TestPlayer::Steer(const std::function<Vector2()>& push, const Test& until, float seconds) {
  constexpr float kPixels = 50;
  if (!Sees("MainView")) return false;
  const auto stick = UIManager::GetUI("MainView")->Find("LeftBottom/JoyStick/New Joystick");
  const Vector2 centre(UIManager::uiCamera()->WorldToScreen(stick->Transform().Position()));
  Touch(TouchPhase::Began, centre);
  const auto hold = [&] {
    // Asked before the push, which may rely on what the test has just checked, as WalkTo does with
    // its hero.
    if (until()) return true;
    // Only the direction of the push counts; the finger stays 50 pixels from the centre. A push of
    // (3, 4) becomes (0.6, 0.8) and moves it by (30, 40).
    const Vector2 at = centre + Normalized(push()) * kPixels;
    // Goes straight to the input, since the member Touch would start a wait inside this one.
    engine::Input::Touch(0, TouchPhase::Moved, at.x, at.y);
    return false;
  };
  const bool reached = Wait(hold, seconds);
  // Lifts the finger after a failed wait too, or the stick would stay held.
  Touch(TouchPhase::Ended, centre);
  return reached;
}

bool TestPlayer::WalkTo(Vector3 goal, float near) {
  const auto hero = SceneController::CurrentHero();
  const auto towardGoal = [&] {
    const float yaw = engine::Camera::Main()->Node().Transform().Euler().y;
    // Turns the way to the goal back by the camera's yaw, from the scene's axes to those of the
    // picture. A goal 10 ahead of the camera becomes (0, 0, 10), whatever the yaw, and so a push
    // straight up.
    const Vector3 seen = engine::Quaternion::Euler(0, -yaw, 0) * (goal - hero->Position());
    return Vector2(seen.x, seen.z);
  };
  // A hero who disappears on the way ends the walk at once, and the last check makes that a
  // failure.
  return Steer(towardGoal, [&] { return !hero || G::GroundDistance(hero->Position(), goal) < near; }) && hero;
}
