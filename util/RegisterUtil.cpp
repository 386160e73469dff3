/*
 * Registers the DelayDestroy and Worker components with the engine.
 */
#include "engine/scene/Component.h"
#include "util/DelayDestroy.h"
#include "util/Worker.h"

namespace G {

void RegisterUtil() {
  engine::Register<DelayDestroy>();
  engine::Register<Worker>();
}

}  // namespace G
