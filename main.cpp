#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>

#include "engine/Engine.h"
#include "engine/Output.h"
#include "engine/Scene.h"
#include "framework/Facade.h"
#include "framework/RegisterAll.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/UserProxy.h"
#include "net/NetworkProxy.h"
#include "standin/Player.h"
#include "standin/StandIn.h"

// Set when the player wants out: the walk ends early, but orderly, and takes its server and its files along.
static volatile std::sig_atomic_t stopped = 0;

// Walks the road from the first scene into the game, a line for each station. Ends with 0 when all were reached.
class Walk {
 public:
  enum class Pace { Free, Answer };  // a server needs real time

  Walk(engine::Engine& client, int answerPace) : client_(client), answerPace_(answerPace) {}

  void To(const char* station, Pace pace, const std::function<bool()>& reached) {
    if (!whole_) return;
    client_.Pace(pace == Pace::Answer ? answerPace_ : 0);
    whole_ = client_.RunUntil([&] { return stopped || reached(); }, 60) && !stopped;
    std::printf("%s: %s\n", station, whole_ ? "ok" : "not reached");
    if (!whole_ && !Player::Message().empty()) std::printf("  %s\n", Player::Message().c_str());
  }
  bool Whole() const { return whole_; }

 private:
  engine::Engine& client_;
  int answerPace_;  // milliseconds of a frame
  bool whole_ = true;
};

struct Options {
  std::string packed;  // another folder than the project's: then its servers are real ones
  std::string channel = "YUL";
  std::string account = "player";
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
    } else {
      return false;
    }
  }
  return true;
}

static bool WalkIn(const Options& options, const std::string& persistent, int answerPace) {
  engine::Engine client({.packed = options.packed, .persistent = persistent, .invent = true});
  RegisterAll();
  Player::HostChannel();
  Player player(client);
  Walk walk(client, answerPace);
  engine::World::LoadScene("first");
  for (const char* scene : {"first", "startScene", "mainScene"}) {
    walk.To(scene, Walk::Pace::Free, [scene] { return bool(engine::World::Loaded(scene)); });
  }
  walk.To("server list", Walk::Pace::Answer, [] {
    const auto servers = G::Facade::Proxy<G::HttpRequestServerListProxy>();
    return servers && servers->serverInfoVOs();
  });
  walk.To("login screen", Walk::Pace::Free, &Player::SeesLogin);
  if (walk.Whole()) {
    const char* password = std::getenv("PASSWORD");
    player.SignIn(options.account, password ? password : "");
  }
  walk.To("connection", Walk::Pace::Answer, [] { return G::NetworkProxy::Instance().connected(); });
  const auto account = [] { return G::Facade::Proxy<G::UserProxy>()->userPo; };
  walk.To("account", Walk::Pace::Answer, [&] { return bool(account()); });
  if (walk.Whole()) std::printf("roles: %zu\n", account()->listRoleBriefVo.size());
  for (const auto& line : engine::Output::Caught())
    std::printf("caught: %s: %s\n", line.source.c_str(), line.text.c_str());
  return walk.Whole() && engine::Output::Caught().empty();
}

int main(int argc, char** argv) {
  Options options;
  if (!Read(argc, argv, options)) {
    std::fprintf(stderr, "client [--account NAME] [--channel KEY] [--packed DIR]; PASSWORD is typed\n");
    return 2;
  }
  for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGPIPE}) std::signal(signal, [](int) { stopped = 1; });
  // Servers far away get the time that the client's own patience means.
  constexpr int kRealTime = 33, kNearby = 1;
  if (!options.packed.empty()) return WalkIn(options, "build/data", kRealTime) ? 0 : 1;

  const auto folder = std::filesystem::temp_directory_path() / ("client-" + std::to_string(getpid()));
  options.packed = folder / "packed";
  bool whole = false;
  try {
    const StandIn standIn("build/packed", options.packed, options.channel);
    whole = WalkIn(options, folder / "data", kNearby);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
  }
  std::filesystem::remove_all(folder);
  return whole ? 0 : 1;
}
