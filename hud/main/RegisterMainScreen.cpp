#include "hud/main/DragEvent.h"
#include "hud/main/TouchAreaController.h"

namespace G {

void RegisterMainScreen() {
  Register<DragEvent>("DragEvent");
  Register<TouchAreaController>("TouchAreaController");
}

}  // namespace G
