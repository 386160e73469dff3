#pragma once

#include "engine/Precompiled.h"

// The engine's names are written plain. A name of the client hides one of the engine.
// What is only declared here needs its own header.
namespace engine {
class Asset;
class Binder;
class Camera;
class Clock;
class Component;
class Output;
class Scene;
class Screen;
class UiRect;
class World;
}  // namespace engine

namespace G {
using namespace engine;
}
namespace F {
using namespace engine;
}
namespace msg {
using namespace engine;
}
namespace Message {
using namespace engine;
}

namespace YUL2 = G;
