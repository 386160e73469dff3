#pragma once

#include <typeinfo>
#include <unordered_map>

#include "framework/FrameworkModule.h"
#include "util/OrderedMap.h"
#include "util/TypeNames.h"

namespace F {

class Fsm;

using FsmEventHandler = std::function<void(Fsm& fsm, const Any& sender, const Any& userData)>;

// A state of a machine. Only the current one hears events.
class FsmState {
 public:
  virtual ~FsmState() = default;
  virtual void OnInit(Fsm&) {}
  virtual void OnEnter(Fsm&) {}
  virtual void OnExit(Fsm&) {}
  virtual void Update(Fsm&, float /*delta*/) {}
  virtual void UpdatePerSecond(Fsm&) {}
  virtual void OnDestroy(Fsm&) { _eventHandlers.clear(); }

 protected:
  // Several handlers of one event run in this order.
  void SubscribeEvent(int eventId, FsmEventHandler handler);

 private:
  friend class Fsm;
  std::unordered_map<int, std::vector<FsmEventHandler>> _eventHandlers;
};

// One state of each class, at most one of them current. Misuse is logged and changes nothing.
class Fsm {
 public:
  Fsm(std::string_view name, std::string fullName, const Ref<Object>& owner, std::vector<Ptr<FsmState>> states);

  const std::string& name() const { return _name; }
  const std::string& fullName() const { return _fullName; }
  bool running() const { return bool(_currentState); }
  bool destroyed() const { return _destroyed; }

  template <class State>
  void Start() {
    Start(typeid(State));
  }
  // To its own class: leaves the state and enters it again.
  template <class State>
  void ChangeState() {
    ChangeState(typeid(State));
  }
  template <class State>
  Ptr<FsmState> GetState() const {
    return Find(typeid(State));
  }
  // Handled before it returns.
  void SendEvent(const Any& sender, int eventID, const Any& userData = {});

  void Update(float delta);
  void UpdatePerSecond();
  void OnDestroy();

 private:
  void Start(const std::type_info& stateType);
  void ChangeState(const std::type_info& stateType);
  void Enter(const Ptr<FsmState>& state);
  Ptr<FsmState> Find(const std::type_info& stateType) const;

  const std::string _name, _fullName;
  std::vector<Ptr<FsmState>> _allStates;
  Ptr<FsmState> _currentState;
  bool _destroyed = false;
};

// Keeps the machines by the class of their owner and their name, and drives them.
class FsmManager : public FrameworkModule {
 public:
  // A machine that exists is returned unchanged.
  template <class Owner>
  Ptr<Fsm> CreateFsm(std::string_view name, Owner* owner, std::vector<Ptr<FsmState>> states) {
    return Create(name, FullName<Owner>(name), Ref<Object>(owner), std::move(states));
  }
  template <class Owner>
  Ptr<Fsm> CreateFsm(Owner* owner, std::vector<Ptr<FsmState>> states) {
    return CreateFsm({}, owner, std::move(states));
  }
  template <class Owner>
  Ptr<Fsm> GetFsm(std::string_view name = {}) const {
    const auto* fsm = _allFsms.Find(FullName<Owner>(name));
    return fsm ? *fsm : Ptr<Fsm>();
  }
  template <class Owner>
  bool HasFsm(std::string_view name = {}) const {
    return bool(GetFsm<Owner>(name));
  }
  template <class Owner>
  bool DestroyFsm(std::string_view name = {}) {
    return Destroy(FullName<Owner>(name));
  }
  bool DestroyFsm(const Ptr<Fsm>& fsm);
  int fsmCount() const { return static_cast<int>(_allFsms.size()); }
  std::vector<Ptr<Fsm>> GetAllFsms() const;

  void UpdateInternal(float delta) override;
  void UpdatePerSecond() override;

 protected:
  void Destroyed() override;

 private:
  template <class Owner>
  static std::string FullName(std::string_view name) {
    return std::string(G::FullName<Owner>()) + "." + std::string(name);
  }
  Ptr<Fsm> Create(std::string_view name, std::string fullName, const Ref<Object>& owner,
                  std::vector<Ptr<FsmState>> states);
  bool Destroy(std::string_view fullName);
  template <class Act>
  void EachLiving(Act act);

  G::OrderedMap<std::string, Ptr<Fsm>> _allFsms;
  std::vector<Ptr<Fsm>> _tmpFsms;  // those of the present walk: states may make and destroy machines
};

}  // namespace F
