#pragma once

#include "ui/Window.h"

namespace G {

class MailView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Mail/MailView";

  Ref<SceneNode> groupNode;  // holds the mailbox
  Ref<Text> txtTitle;
  Ref<Button> btnClose;
  std::function<void()> closeAction;

  void ButtonClickOnClose();

 protected:
  void Fields(Binder& b) override;
};

// The frame around the mailbox.
class MailMediator : public WindowMediator<MailView> {
 public:
  MailMediator();

 private:
  void Show();
  void ClickOnClose();
};

}  // namespace G
