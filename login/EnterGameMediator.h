#pragma once

#include "login/ServerInfoVO.h"
#include "ui/Window.h"

namespace G {

// The chosen server and the button that enters it.
class EnterGameView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/EnterGameView";
  static constexpr char USER_AGREE[] = "UserAgree";  // preference: 1 once the player agreed
  static bool NeedsAgreement();                      // to the user agreement, as two channels want it

  Ref<Button> btnEnterGame, btnChangeServer;
  Ref<SceneNode> loginQueuePanel, goAgreement, goUserPanel, goPrivacyPanel;
  Ref<Toggle> toggleAgree;
  Ref<Button> btnUser, btnPrivacy, btnUserClose, btnPrivacyClose;
  Ref<Text> textNum, txtServerName;
  Ref<SceneNode> serverStateNormal, serverStateMaintain, serverStateBusy;
  int serverState = 0;

  void ShowServer(const ServerInfoVO& server);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// Enters the game: through the channel's sign-in and the authentication service, or through the account form.
class EnterGameMediator : public WindowMediator<EnterGameView> {
 public:
  EnterGameMediator();

 private:
  void ShowServer(const Ptr<ServerInfoVO>& server);  // none: the same again
  void Show();
  void Hide() { view.Close(); }
  void ShowQueue(int position);
  void BackToLogin();

  void changeServerOnClick();
  void enterGameOnClick();
  void EnterWithChannel();
  void Authenticate();
  void Authenticated(const std::string& reply);

  Ptr<ServerInfoVO> serverinfoVo;
};

}  // namespace G
