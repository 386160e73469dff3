/*
 * Runs state machines whose states are told apart by class. The manager keeps the machines by full
 * name and updates them in walks; a machine passes updates and events to its current state alone.
 * States may switch, or make and destroy machines, from within these calls, so the code walks
 * copies of lists and holds on to what is running. Destroying a machine exits its current state,
 * then tells all its states.
 */
#include "framework/FsmManager.h"

#include "framework/FrameworkLog.h"

namespace F {

void FsmState::SubscribeEvent(int eventId, FsmEventHandler handler) {
  if (!handler) return FrameworkLog::LogError("Fsm Event handler is null.");
  _eventHandlers[eventId].push_back(std::move(handler));
}

Fsm::Fsm(std::string_view name, std::string fullName, const Ref<Object>& owner, std::vector<Ptr<FsmState>> states)
    : _name(name), _fullName(std::move(fullName)) {
  // A machine refused here stays without states, so a later `Start` finds nothing to enter and
  // logs that.
  if (!owner || states.empty()) {
    FrameworkLog::LogError(owner ? "Fsm states params is invalid." : "Fsm owner is null.");
    return;
  }
  for (const auto& state : states) {
    if (!state) {
      FrameworkLog::LogError("Fsm state is null.");
    } else if (Find(typeid(*state))) {
      FrameworkLog::LogErrorFormat("Fsm '{0}' state '{1}' is already exist.", _fullName, G::FullName(typeid(*state)));
    } else {
      _allStates.push_back(state);
      // Runs as soon as the state is added, so `OnInit` can find earlier states but not later
      // ones.
      state->OnInit(*this);
    }
  }
}

Ptr<FsmState> Fsm::Find(const std::type_info& stateType) const {
  for (const auto& state : _allStates) {
    // Compares exact classes: a state isn't found by its base class.
    if (typeid(*state) == stateType) return state;
  }
  return {};
}

void Fsm::Enter(const Ptr<FsmState>& state) {
  // Set before `OnEnter`, so that the state can already send itself events or change to another.
  _currentState = state;
  state->OnEnter(*this);
}

void Fsm::Start(const std::type_info& stateType) {
  if (running()) return FrameworkLog::LogError("Fsm is running, can not start again.");
  if (const auto state = Find(stateType)) return Enter(state);
  FrameworkLog::LogErrorFormat("Fsm '{0}' can not start state '{1}' which is not exist.", _fullName,
                               G::FullName(stateType));
}

void Fsm::ChangeState(const std::type_info& stateType) {
  if (!running()) return FrameworkLog::LogError("Current state is null.");
  // Looked up before leaving, so an unknown class doesn't disturb the current state.
  if (const auto state = Find(stateType)) {
    const auto left = _currentState;
    left->OnExit(*this);
    return Enter(state);
  }
  FrameworkLog::LogErrorFormat("Fsm '{0}' can not change state to '{1}' which is not exist.", _fullName,
                               G::FullName(stateType));
}

void Fsm::SendEvent(const Any& sender, int eventID, const Any& userData) {
  if (!running()) return FrameworkLog::LogError("Current state is invalid.");
  const auto found = _currentState->_eventHandlers.find(eventID);
  if (found == _currentState->_eventHandlers.end()) return;
  // A copy, because a handler may destroy the machine, and `FsmState::OnDestroy` clears the table
  // that holds this list.
  for (const auto& handler : std::vector(found->second)) handler(*this, sender, userData);
}

// A state may end the machine from within, so it is held while it runs.
void Fsm::Update(float delta) {
  if (!running()) return;
  const auto state = _currentState;
  state->Update(*this, delta);
}

void Fsm::UpdatePerSecond() {
  if (const auto state = _currentState) state->UpdatePerSecond(*this);
}

void Fsm::OnDestroy() {
  // Emptied before `OnExit`, so `running()` is false there and `ChangeState` is refused. A second
  // call finds no states left to tell.
  if (const auto state = std::exchange(_currentState, {})) state->OnExit(*this);
  for (const auto& state : std::exchange(_allStates, {})) state->OnDestroy(*this);
  _destroyed = true;
}

Ptr<Fsm> FsmManager::Create(std::string_view name, std::string fullName, const Ref<Object>& owner,
                            std::vector<Ptr<FsmState>> states) {
  // The states passed in are dropped here without `OnInit`.
  if (const auto* fsm = _allFsms.Find(fullName)) return *fsm;
  const auto fsm = New<Fsm>(name, fullName, owner, std::move(states));
  return _allFsms.Set(std::move(fullName), fsm);
}

bool FsmManager::Destroy(std::string_view fullName) {
  const auto* found = _allFsms.Find(fullName);
  if (!found) return false;
  // Keeps the machine alive past its removal, and with it the name that `DestroyFsm` passes as a
  // view into it.
  const auto fsm = *found;
  fsm->OnDestroy();
  _allFsms.Remove(fullName);
  return true;
}

bool FsmManager::DestroyFsm(const Ptr<Fsm>& fsm) {
  if (fsm) return Destroy(fsm->fullName());
  FrameworkLog::LogError("Fsm is null.");
  return false;
}

std::vector<Ptr<Fsm>> FsmManager::GetAllFsms() const {
  std::vector<Ptr<Fsm>> fsms;
  for (const auto& [name, fsm] : _allFsms) fsms.push_back(fsm);
  return fsms;
}

template <class Act>
void FsmManager::EachLiving(Act act) {
  _tmpFsms.clear();
  for (const auto& [name, fsm] : _allFsms) _tmpFsms.push_back(fsm);
  for (const auto& fsm : _tmpFsms) {
    // If A's update destroys B, B is still in the copied list and is skipped here; a machine made
    // meanwhile waits for the next walk.
    if (!fsm->destroyed()) act(*fsm);
  }
}

void FsmManager::UpdateInternal(float delta) {
  EachLiving([delta](Fsm& fsm) { fsm.Update(delta); });
}

void FsmManager::UpdatePerSecond() {
  EachLiving([](Fsm& fsm) { fsm.UpdatePerSecond(); });
}

void FsmManager::Destroyed() {
  EachLiving([](Fsm& fsm) { fsm.OnDestroy(); });
  _allFsms.clear();
  _tmpFsms.clear();
}

}  // namespace F
