#include "engine/device/App.h"

#include <filesystem>

#include "engine/Engine.h"
#include "engine/core/Files.h"

namespace engine {

struct AppBuild {
  std::string data, version = "1.0.0";
  bool debug = false;

  static AppBuild& Current() {
    static std::optional<AppBuild> build;
    if (!build) {
      build.emplace();
      AtReset([] { build.reset(); });
    }
    return *build;
  }
};

std::string App::Packed() { return std::filesystem::absolute(Engine::Current().options().packed).lexically_normal(); }
std::string App::Persistent() {
  return std::filesystem::absolute(Engine::Current().options().persistent).lexically_normal();
}
std::string App::Temporary() { return Persistent() + "/temporary"; }
std::string App::Data() {
  const auto& data = AppBuild::Current().data;
  return data.empty() ? Persistent() + "/package" : data;
}
void App::SetData(std::string path) { AppBuild::Current().data = std::move(path); }

std::string App::Local(std::string_view address) {
  std::string_view path = address.substr(0, address.find('?'));
  if (path.starts_with("file://")) path.remove_prefix(7);
  if (!path.starts_with('/')) return Files::Inside(Packed(), path);
  for (const std::string& folder : {Packed(), Persistent(), Data()}) {
    if (path.starts_with(folder + "/")) return Files::Inside(folder, path.substr(folder.size() + 1));
  }
  throw Fault("not in a folder of the application: " + std::string(path));
}

const std::string& App::Version() { return AppBuild::Current().version; }
bool App::DebugBuild() { return AppBuild::Current().debug; }
void App::SetBuild(std::string version, bool debug) {
  AppBuild::Current().version = std::move(version);
  AppBuild::Current().debug = debug;
}
void App::Quit() { Engine::Current().Quit(); }

}  // namespace engine
