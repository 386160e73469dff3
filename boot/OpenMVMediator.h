#pragma once

#include "boot/OpenMVView.h"
#include "ui/Window.h"

namespace engine {
enum class VideoEvent;
}

namespace G {

// Shows the opening film in place of the login music, until it ends or the player closes it.
class OpenMVMediator : public WindowMediator<OpenMVView> {
 public:
  static constexpr char NAME[] = "OPENMV_MEDIATOR";
  OpenMVMediator();

 private:
  void showView();
  void BindEvent();
  void OnVideoEvent(engine::VideoEvent et);
  void closeEvent();
};

}  // namespace G
