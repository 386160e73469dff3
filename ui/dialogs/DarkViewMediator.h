#pragma once

#include "ui/Window.h"
#include "ui/dialogs/DarkView.h"

namespace G {

// Darkens the screen while a story takes the player to another scene.
class DarkViewMediator : public WindowMediator<DarkView> {
 public:
  DarkViewMediator();

 private:
  void Show();
  void Close() { view.Close(); }
};

}  // namespace G
