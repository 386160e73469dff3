#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

#include "standin/Album.h"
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
  --pictures DIR   save a picture of every station, window and tab there, and a page that shows them
  --window NAME    with a role to which all is open, only look for the window or page whose template has this name;
                   of the others no pictures are saved
  --channel KEY    the stand-in's sign-in channel: PM, Quick, YSDK, Huawei, Aligames, Fenwick; YUL is none
  --help           show this

Ends with 0 when every station was reached, with 1 when not, and with 2 for a wrong option.
)";

struct Options {
  Walk walk{.persistent = "build/data", .login = {.account = "player"}};
  std::string channel = "YUL", pictures;
  bool plays = false, asVeteran = false;  // ./play says so

  // Takes one option with its value, and returns false for an unknown name or a bad value, upon
  // which main prints the help and ends with 2. A mode other than Server falls through to that as
  // well.
  bool Set(std::string_view name, const std::string& value) {
    if (name == "--packed") {
      walk.packed = value;
    } else if (name == "--account") {
      walk.login.account = value;
    } else if (name == "--role") {
      walk.login.role = value;
    } else if (name == "--stay") {
      // Text that is no number becomes -1, and the check at the end refuses it together with
      // negative times.
      walk.stay = G::text::Int(value, -1);
    } else if (name == "--mode" && value == "Server") {
      walk.patch = true;
    } else if (name == "--pictures") {
      pictures = value;
    } else if (name == "--window") {
      walk.window = value;
    } else if (name == "--channel") {
      channel = value;
    } else {
      return false;
    }
    return walk.stay >= 0;
  }
};

// Who plays finds settings and roles again; a walk starts anew.
static bool WithStandIn(const Options& options, const std::function<bool(const Walk&)>& act) {
  std::string made = std::filesystem::temp_directory_path() / "client-XXXXXX";
  // mkdtemp puts the real name in place of the X's, inside the string itself.
  if (!mkdtemp(made.data())) {
    std::perror(made.c_str());
    return false;
  }
  const std::filesystem::path folder = made;
  Walk walk = options.walk;
  walk.packed = folder / "packed";
  // A walk gets a data folder that vanishes with the rest, while a player's data stays in
  // build/data.
  if (!options.plays) walk.persistent = folder / "data";
  const char* const roles = options.asVeteran ? "/veterans.json" : "/roles.json";
  bool whole = false;
  try {
    // The server lives inside the try block, so it is gone before its folder is removed below,
    // also after an exception.
    StandIn standIn("build/packed", walk.packed, options.channel, options.plays ? walk.persistent + roles : "");
    if (options.asVeteran) standIn.Set("veteran", "1");
    if (walk.patch) standIn.ServeContent();
    walk.standIn = &standIn;
    whole = act(walk);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
  }
  std::filesystem::remove_all(folder);
  return whole;
}

static bool Play(const Walk& walk) {
  try {
    walk.Play();
    return true;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\nWithout a display, ./run --pictures DIR saves pictures of the game.\n", error.what());
    return false;
  }
}

int main(int argc, char** argv) {
  Options options;
  const auto says = [&](int i, std::string_view word) { return i < argc && argv[i] == word; };
  const bool plays = options.plays = says(1, "--play");
  options.asVeteran = plays && says(2, "--veteran");
  // Options come in pairs after the leading words: with "--play --veteran" the first name is at 3,
  // otherwise at 2 or 1. A last name without a value ends in the help and a 2.
  for (int i = 1 + plays + options.asVeteran; i < argc; i += 2) {
    const bool asked = std::string_view(argv[i]) == "--help";
    if (!asked && i + 1 < argc && options.Set(argv[i], argv[i + 1])) continue;
    std::fputs(kHelp, asked ? stdout : stderr);
    return asked ? 0 : 2;
  }
  Walk& walk = options.walk;
  options.asVeteran |= !walk.window.empty();
  if (!std::filesystem::exists("content/scenes/first.json")) {
    std::fputs("The game's content/ isn't here. ./run and ./play start the client in its own folder.\n", stderr);
    return 1;
  }
  if (!walk.packed.empty() && !std::filesystem::exists(walk.packed + "/version.txt")) {
    std::fprintf(stderr, "%s holds no packed content: it has no \"version.txt\".\n", walk.packed.c_str());
    return 1;
  }
  if (const char* password = std::getenv("PASSWORD")) walk.login.password = password;
  // The window has its own way to end.
  for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGPIPE}) {
    if (!plays) std::signal(signal, [](int) { TestPlayer::Stop(); });
  }
  std::optional<Album> album;
  try {
    if (!options.pictures.empty()) album.emplace(options.pictures);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  // walk refers into options, so the copy that WithStandIn makes carries the album too. The album
  // itself lives until main returns.
  if (album) walk.album = &*album;
  const auto act = [plays](const Walk& one) { return plays ? Play(one) : one.Run(); };
  return (walk.packed.empty() ? WithStandIn(options, act) : act(walk)) ? 0 : 1;
}
