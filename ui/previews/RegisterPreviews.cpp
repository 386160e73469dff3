#include "ui/previews/RoleShowModelView.h"
#include "ui/previews/RotateModelView.h"
#include "ui/previews/ShowModelView.h"
#include "ui/previews/ShowPlaneEffect.h"

namespace G {

void RegisterPreviews() {
  engine::Register<RoleShowModelView>("RoleShowModelView");
  engine::Register<RotateModelView>("RotateModelView");
  engine::Register<ShowModelView>("ShowModelView");
  engine::Register<ShowPlaneEffect>("ShowPlaneEffect");
}

}  // namespace G
