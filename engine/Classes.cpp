#include "engine/Classes.h"

#include "engine/Camera.h"

namespace engine {

void RegisterEngineClasses() { Register<Camera>("Camera"); }

}  // namespace engine
