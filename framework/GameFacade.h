#pragma once

#include <forward_list>
#include <unordered_map>

#include "framework/Facade.h"
#include "framework/GameProxy.h"

namespace G {

// Makes the modules, drives their start and their periodic work, and brings the server's messages to them.
class GameFacade : public Component, public Facade {
 public:
  using Maker = void (*)(SceneNode& node);
  using Receiver = std::function<void(const msg::Record&)>;
  using Sender = std::function<void(int id, const msg::Record&)>;

  GameFacade();
  static GameFacade& Instance();
  // For `Provide`.
  static void ProvideModule(std::string_view name, Maker make);

  // The steps of the start: every module's first hook, then every module's second one.
  void Init();
  void Load();

  void RegisterResp(int id, GameProxy& proxy, Receiver receive);
  // Brings a message to its receivers, the last registered first. Ids of 0 or less have none.
  void Recv(int id, const msg::Record& data);

  // Where messages of the modules go: the connection to the game server, or a test. Without one they are dropped.
  static void SetSender(Sender sender);
  static void Send(int id, const msg::Record& data);

  // The first module that is of the class or derives from it; none when there is none.
  template <class T>
  Ref<T> GetPoxy() const {
    for (const auto& module : _gameModules) {
      if (T* found = dynamic_cast<T*>(module.Get())) return found;
    }
    return {};
  }

 protected:
  void Enabled() override;
  void Frame() override;

 private:
  struct Response {
    Ref<GameProxy> proxy;
    Receiver receive;
  };

  template <class Act>
  void EachFromLast(const char* step, Act act);

  std::vector<Ref<GameProxy>> _gameModules;                              // by priority, ascending
  std::unordered_map<int, std::forward_list<Response>> _respDictionary;  // the last registered first
  std::size_t _lastUpdateIndex = 0;
  float _lastUpdateTime = 0;
};

// The one object of a module class. Raises while there is none.
template <class T>
T& Module() {
  static Ref<T> module;
  if (!module) {
    GameFacade::Instance();
    module = Facade::Proxy<T>();
    if (!module) throw Fault(Fault::Kind::None, "no module " + std::string(ShortName<T>()));
  }
  return *module;
}

}  // namespace G
