#pragma once

#include "ui/Window.h"

namespace G {

struct YsdkLogins;

class YSDKLoginView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/YSDKLogin";

  Ref<Button> btnWxLogin, btnQqLogin;

 protected:
  void Fields(Binder& b) override;
};

// One channel has two kinds of login. The kind of last time is taken again by itself.
class YSDKLoginMediator : public WindowMediator<YSDKLoginView> {
 public:
  YSDKLoginMediator();

 private:
  void Show(const YsdkLogins& logins);
  void Hide() { view.Close(); }
  static void autoLogin(const YsdkLogins& logins);
  static void Wait();
};

}  // namespace G
