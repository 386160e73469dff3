#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

#include "standin/StandIn.h"
#include "standin/Walk.h"

struct Options {
  std::string packed;  // another folder than the project's: then its servers are real ones
  std::string channel = "YUL";
  std::string account = "player";
  bool patch = false;
};

static bool Read(int argc, char** argv, Options& options) {
  for (int i = 1; i < argc; i += 2) {
    const std::string_view name = argv[i];
    if (i + 1 == argc) return false;
    if (name == "--packed") {
      options.packed = argv[i + 1];
    } else if (name == "--channel") {
      options.channel = argv[i + 1];
    } else if (name == "--account") {
      options.account = argv[i + 1];
    } else if (name == "--mode" && std::string_view(argv[i + 1]) == "Server") {
      options.patch = true;
    } else {
      return false;
    }
  }
  return true;
}

int main(int argc, char** argv) {
  Options options;
  if (!Read(argc, argv, options)) {
    std::fprintf(stderr, "client [--account NAME] [--channel KEY] [--mode Server] [--packed DIR]; PASSWORD is typed\n");
    return 2;
  }
  for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGPIPE}) std::signal(signal, [](int) { Walk::Stop(); });
  // Servers far away get the time that the client's own patience means.
  constexpr int kRealTime = 33, kNearby = 1;
  if (!options.packed.empty()) {
    return Walk{options.packed, "build/data", options.account, kRealTime, /*ownContent=*/false, options.patch}.Run()
               ? 0
               : 1;
  }

  const auto folder = std::filesystem::temp_directory_path() / ("client-" + std::to_string(getpid()));
  options.packed = folder / "packed";
  bool whole = false;
  try {
    StandIn standIn("build/packed", options.packed, options.channel);
    if (options.patch) standIn.ServeContent();
    whole = Walk{options.packed, folder / "data", options.account, kNearby, /*ownContent=*/true, options.patch}.Run();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
  }
  std::filesystem::remove_all(folder);
  return whole ? 0 : 1;
}
