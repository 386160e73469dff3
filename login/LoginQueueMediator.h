#pragma once

#include "ui/Window.h"

namespace G {

class LoginQueueView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Login/LoginQueuePanel";

  Ref<Text> numText;

 protected:
  void Fields(Binder& b) override;
};

// Where the player stands in the queue of a full server.
class LoginQueueMediator : public WindowMediator<LoginQueueView> {
 public:
  static constexpr int kLeft = -1;  // in place of a position: the player waits no longer

  LoginQueueMediator();
  static std::string PositionText(int position);

 private:
  void Show(int num);
  void Hide() { view.Close(); }
};

}  // namespace G
