#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

// The window of the dialog box. Each style has a template, and so a class, of its own.
class MessageBoxView : public BaseUIView {
 public:
  Ref<Text> txtTitle, txtDetailMsg, btnOkTitle, btnCancleTitle;
  Ref<SceneNode> closeGroup;
  Ref<Button> btnClose, btnOk, btnCancle;

  void UpdateMessageBoxView(const BoxSpec& box);
  void CountDown();  // each second

  static void Register();

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  void Answer(std::function<void()> action);

  BoxSpec box_;
  std::string counted_;  // what the label that counts says besides
};

template <MessageBoxStyleType style>
class MessageBoxViewOf : public MessageBoxView {
 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
