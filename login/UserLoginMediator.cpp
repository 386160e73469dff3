/*
 * Runs the form for account and password. It opens on USER_ENTER_GAME with the stored account
 * filled in, hands what was typed to GameServerProxy, and closes when the role screens or the
 * enter-game screen take over. Cancelling closes it too and tells the others. Whether the sign-in
 * is an operator's is kept in UserProxy, not in the form.
 */
#include "login/UserLoginMediator.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/TextInput.h"
#include "framework/Facade.h"
#include "login/GameServerProxy.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/input/HotKey.h"
#include "ui/input/PointerClickListener.h"
#include "util/BuildingConfig.h"

namespace G {

void UserLoginView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnLogin, "Panel/Button/BtnGameLogin");
  b.Part(btnCancle, "Panel/Button/BtnCancle");
  b.Part(btnSuper, "Panel/Button/BtnSuper");
  b.Part(inputFieldName, "Panel/UserName/InputAccount");
  b.Part(inputFieldPassword, "Panel/Password/InputPassword");
}

UserLoginMediator::UserLoginMediator() : WindowMediator("USERLOGIN_MEDIATOR") {
  On(NotificationConstant::USER_ENTER_GAME, &UserLoginMediator::Show);
  // Either note means that the form has done its work, whether the sign-in succeeded or a server
  // was chosen.
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &UserLoginMediator::hideView);
  On(NotificationConstant::SHOW_ENTER_GAME_UI, &UserLoginMediator::hideView);
}

void UserLoginMediator::Show() {
  view.Open({.path = UserLoginView::kTemplate, .animation = true}, [this](UserLoginView& v, bool fresh) {
    // What follows stays with the view, so doing it again on a reused one would make a single
    // click sign in twice.
    if (fresh) {
      Click(v.btnLogin, [this] { loginOnClick(); });
      Click(v.btnCancle, [this] { loginCancleOnClick(); });
      Click(v.btnSuper, [this] { loginSuperOnClick(); });
      HotKey::AddEnter(v.btnLogin);
      // Enter in either field works like a click on the login button.
      for (const auto& field : {v.inputFieldName, v.inputFieldPassword}) EnterPresses(field, v.btnLogin);
      v.btnSuper->Node().SetActive(BuildingConfig::isDebug);  // signs in as an operator
    }
    const auto stored = UserPersistentData::GetOrNew();
    // An empty stored value doesn't overwrite what the field already holds.
    if (!stored->strAccountName.empty()) v.inputFieldName->SetText(stored->strAccountName);
    if (!stored->strAccountPassword.empty()) v.inputFieldPassword->SetText(stored->strAccountPassword);
  });
}

void UserLoginMediator::loginOnClick() {
  const auto user = Facade::Proxy<UserProxy>();
  const auto game = Facade::Proxy<GameServerProxy>();
  // Shown first: a server that can't be reached hides it at once.
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  // The texts are read at the moment of the click and passed on as they were typed, without a
  // check for empty ones.
  game->OnLogin(view->inputFieldName->GetText(), "", view->inputFieldPassword->GetText(), "", "",
                BuildingConfig::channelCode, -1);
  // Cleared at each ordinary login, so that an earlier operator's login doesn't carry over.
  user->isSuperLogin = false;
}

void UserLoginMediator::loginSuperOnClick() {
  loginOnClick();
  // Has to follow loginOnClick, which sets the flag to false; the other way round the operator's
  // login would count as an ordinary one.
  Facade::Proxy<UserProxy>()->isSuperLogin = true;
}

void UserLoginMediator::loginCancleOnClick() {
  view.Close(false, true);
  SendNotification(NotificationConstant::USER_CANCLE_LOGIN);
}

}  // namespace G
