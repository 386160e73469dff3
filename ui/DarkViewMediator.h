#pragma once

#include "ui/DarkView.h"
#include "ui/Window.h"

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
