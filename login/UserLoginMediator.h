#pragma once

#include "ui/Window.h"

namespace G {

class UserLoginView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/UserLoginView";

  Ref<Button> btnLogin, btnCancle, btnSuper;
  Ref<TextInput> inputFieldName, inputFieldPassword;

 protected:
  void Fields(Binder& b) override;
};

// The form for account and password, in builds without a channel.
class UserLoginMediator : public WindowMediator<UserLoginView> {
 public:
  UserLoginMediator();

 private:
  void Show();
  void hideView() { view.Close(false); }
  void loginOnClick();
  void loginSuperOnClick();
  void loginCancleOnClick();
};

}  // namespace G
