/*
 * Runs the backdrop that stands behind the login screens. A request for the server list starts the
 * download, the waiting indicator and the login music; a later note opens the window, and entering
 * the role screens closes it. On opening, the window also asks for the notices and passes on the
 * server it was given.
 */
#include "login/RootLoginMediator.h"

#include "boot/BootNotes.h"
#include "engine/assets/Sprite.h"
#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/LoginNotes.h"
#include "login/OwnNotes.h"
#include "login/channels/HvsdkGameHandler.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/helpers/SoundUtil.h"
#include "world/combat/TweenEffectController.h"

namespace G {

void RootLoginView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnGameNotice, "layout/BtnGameNotice");
  b.Part(btnOpenMV, "layout/BtnUserOpenMV");
  b.Part(txtVersion, "versionText");
  b.Part(av, "Video");
  b.Part(pmBg, "PMBg");
}

void RootLoginView::Created() {
  BaseUIView::Created();
  // Without an Sdk the version text stays as the template has it.
  if (const auto sdk = HvsdkGameHandler::Sdk) {
    txtVersion->SetText(KLocalization::GetLocalString(21801478).Text() + sdk->appVersionName());
  }
  btnOpenMV->Node().SetActive(false);
  pmBg->Node().SetActive(false);
  // An empty path means that there is no picture, so the film plays and the method ends. Otherwise
  // the film stays off and the picture, already loaded, appears half a second later.
  const std::string edition = HvsdkGameHandler::EditionPicture();
  av->SetActive(edition.empty());
  if (edition.empty()) return;
  pmBg->SetSprite(ResourcesMgr::Load<Sprite>(edition));
  engine::After(RefTo(this), 0.5f, [this] { pmBg->Node().SetActive(true); });
}

RootLoginMediator::RootLoginMediator() : WindowMediator("ROOTLOGIN_MEDIATOR") {
  On(NotificationConstant::REQUEST_SERVERLIST, &RootLoginMediator::requestServerList);
  On(NotificationConstant::SHOW_LOGIN_VIEW, &RootLoginMediator::showView);
  On(NotificationConstant::SELECTROLEVIEW_BACK, &RootLoginMediator::ShowAgain);
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &RootLoginMediator::hideView);
}

void RootLoginMediator::requestServerList() {
  if (const auto servers = Facade::Proxy<HttpRequestServerListProxy>()) servers->httpRequestServerList();
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  SoundUtil::loadTouches();
  // The list can be requested more than once, and the music must not start a second time over
  // itself.
  if (!SoundUtil::IsPlayLoginSound()) SoundUtil::playUISound(SoundUtil::ui_sound_login, -1);
}

void RootLoginMediator::showView(const Ptr<ServerInfoVO>& server) {
  view.Open({.path = RootLoginView::kTemplate, .animation = true}, [server](RootLoginView& v, bool fresh) {
    SendNotification(NotificationConstant::GameNotice_OPEN, 2);
    // Attached to a fresh view only, so that a reused one doesn't get a second handler and open
    // the notices twice.
    if (fresh) Click(v.btnGameNotice, [] { SendNotification(NotificationConstant::GameNotice_OPEN, 1); });
    // ShowAgain passes no server, and then the current choice is left alone.
    if (server) SendNotification(NotificationConstant::USER_CHANGE_SERVER, server);
    // The loading scene stays for another 1.5 seconds to cover the window while it appears.
    TweenEffectController::Instance()->DelayToInvokeDo(
        [] { SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW); }, 1.5f);
  });
}

void RootLoginMediator::hideView() {
  // Asks for the loading screen before the backdrop goes.
  SendNotification(NotificationConstant::SHOW_LOADING_GAME_DATA, KLocalization::GetLocalString(21800998).Text());
  view.Close();
}

}  // namespace G
