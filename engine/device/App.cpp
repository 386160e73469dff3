/*
 * Derives the application's folders from the engine's options and turns local addresses into paths
 * inside them.
 */
#include "engine/device/App.h"

#include <filesystem>

#include "engine/Engine.h"
#include "engine/core/Files.h"

namespace engine {

// Empty where the package lies beside what the client keeps.
static EngineStatic<std::string> appData;

std::string App::Packed() { return std::filesystem::absolute(Engine::Current().options().packed).lexically_normal(); }
std::string App::Persistent() {
  return std::filesystem::absolute(Engine::Current().options().persistent).lexically_normal();
}
std::string App::Temporary() { return Persistent() + "/temporary"; }
std::string App::Data() { return appData->empty() ? Persistent() + "/package" : *appData; }
void App::SetData(std::string path) { *appData = std::move(path); }

std::string App::Local(std::string_view address) {
  std::string_view path = address.substr(0, address.find('?'));
  if (path.starts_with("file://")) path.remove_prefix(7);
  if (!path.starts_with('/')) return Files::Inside(Packed(), path);
  // Unless SetData has named another folder, Data() lies under Persistent(), so its paths already
  // match there.
  for (const std::string& folder : {Packed(), Persistent(), Data()}) {
    // The added slash keeps a sibling such as /a/packed2 from passing for /a/packed. What follows
    // it goes to Files::Inside as a relative path.
    if (path.starts_with(folder + "/")) return Files::Inside(folder, path.substr(folder.size() + 1));
  }
  throw Fault("not in a folder of the application: " + std::string(path));
}

void App::Quit() { Engine::Current().Quit(); }

}  // namespace engine
