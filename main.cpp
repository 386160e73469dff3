#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

#include "standin/StandIn.h"
#include "standin/Walk.h"
#include "util/Text.h"

static constexpr char kHelp[] = R"(./run [OPTION]...
Walks the client from its first scene into the game, and prints a line for each station.

  --packed DIR     start from another packed folder, against the servers that its "version.txt" names;
                   without it the walk starts a stand-in server, and goes on through that one's world
  --account NAME   the account that is typed ("player"); the password is PASSWORD of the environment
  --role NAME      the role that is picked; else the first, and a new one when there is none
  --stay SECONDS   then stay that long in real time, walking to and fro and living through lost lines
  --mode Server    patch the content from the server first
  --channel KEY    the stand-in's sign-in channel: PM, Quick, YSDK, Huawei, Aligames, Fenwick; YUL is none
  --help           show this

Ends with 0 when every station was reached, with 1 when not, and with 2 for a wrong option.
)";

struct Options {
  Walk walk{.persistent = "build/data", .login = {.account = "player"}};
  std::string channel = "YUL";

  bool Set(std::string_view name, const std::string& value) {
    if (name == "--packed") {
      walk.packed = value;
    } else if (name == "--account") {
      walk.login.account = value;
    } else if (name == "--role") {
      walk.login.role = value;
    } else if (name == "--stay") {
      walk.stay = G::text::Int(value, -1);
    } else if (name == "--mode" && value == "Server") {
      walk.patch = true;
    } else if (name == "--channel") {
      channel = value;
    } else {
      return false;
    }
    return walk.stay >= 0;
  }
};

static bool WalkWithStandIn(Walk walk, const std::string& channel) {
  std::string made = std::filesystem::temp_directory_path() / "client-XXXXXX";
  if (!mkdtemp(made.data())) {
    std::perror(made.c_str());
    return false;
  }
  const std::filesystem::path folder = made;
  walk.packed = folder / "packed";
  walk.persistent = folder / "data";
  bool whole = false;
  try {
    StandIn standIn("build/packed", walk.packed, channel);
    if (walk.patch) standIn.ServeContent();
    walk.standIn = &standIn;
    whole = walk.Run();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
  }
  std::filesystem::remove_all(folder);
  return whole;
}

int main(int argc, char** argv) {
  Options options;
  for (int i = 1; i < argc; i += 2) {
    const bool asked = std::string_view(argv[i]) == "--help";
    if (!asked && i + 1 < argc && options.Set(argv[i], argv[i + 1])) continue;
    std::fputs(kHelp, asked ? stdout : stderr);
    return asked ? 0 : 2;
  }
  Walk& walk = options.walk;
  if (const char* password = std::getenv("PASSWORD")) walk.login.password = password;
  for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGPIPE}) std::signal(signal, [](int) { Player::Stop(); });
  return (walk.packed.empty() ? WalkWithStandIn(walk, options.channel) : walk.Run()) ? 0 : 1;
}
