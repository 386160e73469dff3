/*
 * Declares a message window with three buttons, a toggle and a text, and the mediator behind it,
 * whose showView prepares the view and whose Answer takes the chosen callback.
 */
#pragma once

#include "ui/Window.h"

namespace engine {
class Button;
class Text;
class Toggle;
}  // namespace engine

namespace G {

class MsgBoxToggleView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/MsgBoxToggle/MsgBoxToggleView";

  Ref<Button> btnOk, btnCancel, btnClose;
  Ref<Toggle> toggle;
  Ref<Text> txtMsg;

 protected:
  void Fields(Binder& b) override;
};

class MsgBoxToggleMediator : public WindowMediator<MsgBoxToggleView> {
 public:
  MsgBoxToggleMediator();

 private:
  void showView();
  void Answer(const std::function<void()>& action);
};

}  // namespace G
