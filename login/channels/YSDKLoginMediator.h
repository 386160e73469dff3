#pragma once

#include "ui/Window.h"

namespace G {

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
  using Login = std::function<void()>;

  void Show(const List<Any>& logins);  // both actions
  void Hide() { view.Close(); }
  static void autoLogin(const Login& wxLogin, const Login& qqLogin);
  static void Wait();
};

}  // namespace G
