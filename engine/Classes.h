#pragma once

namespace engine {

// Makes the engine's own components known to templates by name. One line each, sorted.
void RegisterEngineClasses();

}  // namespace engine
