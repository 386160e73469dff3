/*
 * Works the client's windows as a player would: tells which screen is up, presses buttons, fills
 * in the sign-in form and reads message boxes. Press and SignIn let the client run until a
 * condition holds, with a limit of 5, and return false when a step fails. HostChannel sets up the
 * host's answers for a channel's login and logout.
 */
#include "standin/Player.h"

#include "engine/Engine.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Host.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "login/channels/HvsdkGameHandler.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"

using G::UIManager;

static bool Shows(std::string_view window) {
  const auto view = UIManager::GetUI(window);
  return view && view->Node().ActiveInScene();
}

bool Player::SeesLogin() { return Shows("RootLoginView") && Shows("EnterGameView") && !Shows("LoadingSceneView"); }

bool Player::SeesRoles() {
  const auto ready = [](std::string_view window) {
    // Shows comes first, as it makes sure that there is a view to search for the mask.
    return Shows(window) && !UIManager::GetUI(window)->Find("Image_Mask")->Active();
  };
  return (ready("SelectRoleView") || ready("CreateRoleView")) && !Shows("LoadingSceneView");
}

bool Player::SignIn(const std::string& account, const std::string& password) {
  const auto channel = G::HvsdkGameHandler::Sdk;
  // Read before the press, because the press can start the channel's sign-in and change the
  // answer.
  const bool signedIn = !channel || channel->isSDKLoginSuccess();
  if (!Press("EnterGameView", "BtnGameLogin")) return false;
  if (!signedIn) {  // the first press has the channel sign in
    return client_.RunUntil([&] { return channel->isSDKLoginSuccess(); }, 5) && Press("EnterGameView", "BtnGameLogin");
  }
  // Account and password are used only without a channel, in the form below.
  if (channel) return true;
  if (!client_.RunUntil([] { return Shows("UserLoginView"); }, 5)) return false;
  const auto form = UIManager::GetUI("UserLoginView");
  Type(*form->Find<engine::TextInput>("Panel/UserName/InputAccount"), account);
  Type(*form->Find<engine::TextInput>("Panel/Password/InputPassword"), password);
  return Press("UserLoginView", "Panel/Button/BtnGameLogin");
}

bool Player::Press(std::string_view window, std::string_view button) {
  // The click is itself the condition: it is tried again until the window is there and Click
  // succeeds, then the waiting ends.
  const auto press = [&] {
    const auto view = UIManager::GetUI(window);
    return view && engine::Ui::Click(view->Find(button));
  };
  return client_.RunUntil(press, 5);
}

void Player::Type(engine::TextInput& input, std::string_view text) {
  input.Focus();
  // Emptied first, so that the new text replaces what the input held.
  input.SetText("");
  input.Type(text);
  input.EndFocus();
}

std::string Player::Message() {
  // The first box that shows is read. The cast relies on all three names belonging to
  // MessageBoxView windows.
  for (const char* box : {"MessageBoxView-OK", "MessageBoxView-OK_CANCLE", "MessageBoxView-OK_CANCLE_SPECIAL_0"}) {
    if (Shows(box)) return static_cast<G::MessageBoxView&>(*UIManager::GetUI(box)).txtDetailMsg->GetText();
  }
  return "";
}

void Player::HostChannel(const std::string& token) {
  // The handler outlives this call, so it holds its own copy of the token. For "t1" it reports
  // "u1|t1".
  engine::Host::On("login", [token](auto) {
    engine::Host::Receive("Channel", "OnLoginSuccess", "u1|" + token);
    return engine::Any();
  });
  engine::Host::On("logout", [](auto) {
    engine::Host::Receive("Channel", "onLogoutSuccess", "");
    return engine::Any();
  });
}
