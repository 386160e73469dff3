/*
 * Shows the window where the player picks one of two logins, and closes it on
 * HIDE_YSDK_LOGIN_VIEW. The two login functions come with the opening note, so this code needs no
 * channel object; a kind saved from an earlier login is started as soon as the window opens.
 */
#include "login/channels/YSDKLoginMediator.h"

#include "engine/device/Preferences.h"
#include "engine/widgets/Button.h"
#include "login/OwnNotes.h"
#include "login/channels/YSDK.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/input/PointerClickListener.h"
#include "world/combat/TweenEffectController.h"

namespace G {

void YSDKLoginView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnWxLogin, "BtnWxLogin");
  b.Part(btnQqLogin, "BtnQqLogin");
}

YSDKLoginMediator::YSDKLoginMediator() : WindowMediator("YSDKLoginMediator") {
  On(NotificationConstant::SHOW_YSDK_LOGIN_VIEW, &YSDKLoginMediator::Show);
  On(NotificationConstant::HIDE_YSDK_LOGIN_VIEW, &YSDKLoginMediator::Hide);
}

void YSDKLoginMediator::Show(const YsdkLogins& logins) {
  view.Open({.path = YSDKLoginView::kTemplate, .layer = CanvasLayerOption::Window}, [logins](YSDKLoginView& v, bool) {
    autoLogin(logins);
    for (const auto& [button, login] : {std::pair(v.btnWxLogin, logins.wx), std::pair(v.btnQqLogin, logins.qq)}) {
      // Copied into the handler, because the pair it comes from is gone after the loop.
      Click(button, [login = login] {
        login();
        Wait();
      });
    }
  });
}

void YSDKLoginMediator::autoLogin(const YsdkLogins& logins) {
  if (!engine::Preferences::Has(YSDK::LOGIN_TYPE)) return;
  const std::string kind = engine::Preferences::Text(YSDK::LOGIN_TYPE);
  if (kind == YSDK::kWx) logins.wx();
  if (kind == YSDK::kQq) logins.qq();
  Wait();
}

void YSDKLoginMediator::Wait() {
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  // Hidden by a timer, not by the login's result, so it goes away even when the host never
  // answers.
  TweenEffectController::Instance()->DelayToInvokeDo([] { ActivityIndicator::HideActivityIndicatorView(); }, 3);
}

}  // namespace G
