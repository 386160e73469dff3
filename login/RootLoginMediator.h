#pragma once

#include "login/ServerInfoVO.h"
#include "ui/Window.h"

namespace G {

// What lies behind the whole login: a film or the picture of the publisher's edition.
class RootLoginView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/RootLoginView";

  Ref<Button> btnGameNotice, btnOpenMV;
  Ref<Text> txtVersion;
  Ref<SceneNode> av;
  Ref<Image> pmBg;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

class RootLoginMediator : public WindowMediator<RootLoginView> {
 public:
  RootLoginMediator();

 private:
  void requestServerList();
  void showView(const Ptr<ServerInfoVO>& server);
  void ShowAgain() { showView({}); }
  void hideView();
};

}  // namespace G
