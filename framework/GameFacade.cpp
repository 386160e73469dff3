/*
 * Makes a node for each registered module, orders the modules by priority and drives them through
 * loading and regular updates. `ProvideModule` must run before the facade exists, since `Enabled`
 * makes the modules from that list. Received records go by id to the modules that listen, outgoing
 * ones to the sender that was set. The list and the sender live outside the facade, so they can be
 * set before it is made.
 */
#include "framework/GameFacade.h"

#include "engine/Engine.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "framework/EmberFacade.h"
#include "framework/Manifest.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/OrderedMap.h"

namespace G {

struct GameFacadeShared {
  Ref<GameFacade> facade;
  OrderedMap<std::string, GameFacade::Maker> classes;
  GameFacade::Sender sender;

  static GameFacadeShared& Get() {
    static engine::EngineStatic<GameFacadeShared> shared;
    return *shared;
  }
};

GameFacade::GameFacade() {
  auto& facade = GameFacadeShared::Get().facade;
  if (facade) throw Fault("Facade Singleton already constructed!");
  facade = this;
}

GameFacade& GameFacade::Instance() {
  // A reference to the shared slot: adding the component runs the constructor, which fills the
  // slot that is returned below.
  auto& facade = GameFacadeShared::Get().facade;
  if (!facade) {
    const auto node = SceneNode::Make("GameFacade");
    node->KeepAcrossScenes();
    node->Add<GameFacade>();
  }
  return *facade;
}

void GameFacade::ProvideModule(std::string_view name, Maker make) {
  auto& shared = GameFacadeShared::Get();
  if (shared.facade) throw Fault("provided after the facade was made: " + std::string(name));
  shared.classes.Set(std::string(name), make);
}

void GameFacade::Enabled() {
  _gameModules.clear();
  for (const auto& [name, make] : GameFacadeShared::Get().classes) {
    engine::Guard(name, [&] {
      const auto node = SceneNode::Make(name, RefTo(&Node()));
      make(*node);
      const auto module = node->Get<GameProxy>();
      RegisterProxy(*module);
      // Reached only when the steps above succeed, so a module that fails is left out of the later
      // walks.
      _gameModules.push_back(module);
    });
  }
  // Lowest first, but `EachFromLast` walks backwards: priorities A 0, B 5, C 0 sort to A, C, B and
  // run as B, C, A.
  StableSort(_gameModules, [](const auto& a, const auto& b) {
    return a->priority() < b->priority() ? -1 : a->priority() > b->priority();
  });
  // Only now, so that the constructors of data models and window controllers find the modules.
  EmberFacade::Instance();
}

// One module that fails must not silence the others.
template <class Act>
void GameFacade::EachFromLast(const char* step, Act act) {
  for (auto module = _gameModules.rbegin(); module != _gameModules.rend(); ++module) {
    engine::Guard(Format("{0} {1}", step, (*module)->ProxyName()), [&] { act(**module); });
  }
}

void GameFacade::Init() {
  EachFromLast("GameModule.Init", [](GameProxy& module) { module.Init(); });
  // A second walk, so that every module has had its turn at `Init` before the first
  // `InitComplete`.
  EachFromLast("GameModule.InitComplete", [](GameProxy& module) { module.InitComplete(); });
}

void GameFacade::Load() {
  EachFromLast("GameModule.Load", [](GameProxy& module) { module.Load(); });
  EachFromLast("GameModule.LoadCompleted", [](GameProxy& module) { module.LoadCompleted(); });
}

void GameFacade::RegisterResp(int id, GameProxy& proxy, Receiver receive) {
  // At the front, so the latest to register hears a message first.
  _respDictionary[id].push_front({&proxy, std::move(receive)});
}

void GameFacade::Recv(int id, const msg::Record& data) {
  if (id <= 0 || !data) return;
  const auto found = _respDictionary.find(id);
  if (found == _respDictionary.end()) return;
  for (const auto& response : found->second) {
    if (response.proxy) {
      engine::Guard(response.proxy->Class().name, [&] { response.receive(data); });
    }
  }
}

void GameFacade::SetSender(Sender sender) { GameFacadeShared::Get().sender = std::move(sender); }

void GameFacade::Send(int id, const msg::Record& data) {
  const auto& sender = GameFacadeShared::Get().sender;
  // Without a sender the record is dropped silently.
  if (sender) sender(id, data);
}

// Spreads a round over frames, one module in each. With three modules, three frames update indexes
// 0 to 2 and a fourth resets the index and notes the time; only then does the wait start again.
void GameFacade::Frame() {
  if (_gameModules.empty() || Clock::Time() - _lastUpdateTime <= 1) return;
  if (_lastUpdateIndex < _gameModules.size()) {
    _gameModules.at(_lastUpdateIndex++)->UpdatePerSecond();
  } else {
    _lastUpdateIndex = 0;
    _lastUpdateTime = Clock::Time();
  }
}

void GameProxy::Listen(int id, std::source_location where, std::function<void(const msg::Record&)> receive) {
  Manifest::AddMessage(id, where);
  GameFacade::Instance().RegisterResp(id, *this, std::move(receive));
}

void GameProxy::SendRecord(int id, msg::Record data) { GameFacade::Send(id, data); }

}  // namespace G
