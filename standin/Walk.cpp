#include "standin/Walk.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>

#include "boot/RegisterAll.h"
#include "engine/Engine.h"
#include "engine/core/Lacks.h"
#include "engine/core/Output.h"
#include "engine/scene/Scene.h"
#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/UserProxy.h"
#include "net/NetworkProxy.h"
#include "resource/bundles/AssetBundleManager.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "standin/Player.h"

namespace {

volatile std::sig_atomic_t stopped = 0;

// Runs the client from station to station, as long as each is reached.
class Stations {
 public:
  enum class Pace { Free, Answer };  // a server needs real time

  Stations(engine::Engine& client, int answerPace) : client_(client), answerPace_(answerPace) {}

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

}  // namespace

void Walk::Stop() { stopped = 1; }

bool Walk::Run() const {
  engine::Engine client({.packed = packed, .persistent = persistent, .invent = true});
  RegisterAll();
  if (patch) G::AssetBundleManagerSettings::GetSettings().LoadMode = G::AssetBundleLoadMode::Server;
  Player::HostChannel();
  Player player(client);
  Stations walk(client, answerPace);
  engine::World::LoadScene("first");
  for (const char* scene : {"first", "startScene", "mainScene"}) {
    walk.To(scene, Stations::Pace::Free, [scene] { return bool(engine::World::Loaded(scene)); });
  }
  if (patch) {
    walk.To("patch", Stations::Pace::Answer,
            [] { return bool(G::AssetBundleManager::GetLoadedAssetBundle("config_bundle_yul.bundle")); });
  }
  walk.To("server list", Stations::Pace::Answer, [] {
    const auto servers = G::Facade::Proxy<G::HttpRequestServerListProxy>();
    return servers && servers->serverInfoVOs();
  });
  walk.To("login screen", Stations::Pace::Free, &Player::SeesLogin);
  if (walk.Whole()) {
    const char* password = std::getenv("PASSWORD");
    player.SignIn(account, password ? password : "");
  }
  walk.To("connection", Stations::Pace::Answer, [] { return G::NetworkProxy::Instance().connected(); });
  const auto user = [] { return G::Facade::Proxy<G::UserProxy>()->userPo; };
  walk.To("account", Stations::Pace::Answer, [&] { return bool(user()); });
  if (walk.Whole()) std::printf("roles: %zu\n", user()->listRoleBriefVo.size());
  walk.To("role screen", Stations::Pace::Free, &Player::SeesRoles);
  for (const auto& line : engine::Output::Caught())
    std::printf("caught: %s: %s\n", line.source.c_str(), line.text.c_str());
  const auto lacks = engine::Lacks::Take();
  for (const std::string& lack : lacks) std::printf("the content lacks: %s\n", lack.c_str());
  return walk.Whole() && engine::Output::Caught().empty() && (lacks.empty() || !ownContent);
}
