/*
 * Registers the preview components with the engine by type, so HorseModelView needs its own entry
 * although it derives from HorseShowModelView.
 */
#include "ui/previews/HorseShowModelView.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/previews/RotateModelView.h"
#include "ui/previews/ShowModelView.h"
#include "ui/previews/ShowPlaneEffect.h"

namespace G {

void RegisterPreviews() {
  engine::Register<HorseModelView>();
  engine::Register<HorseShowModelView>();
  engine::Register<RoleShowModelView>();
  engine::Register<RotateModelView>();
  engine::Register<ShowModelView>();
  engine::Register<ShowPlaneEffect>();
}

}  // namespace G
