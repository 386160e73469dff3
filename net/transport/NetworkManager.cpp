/*
 * Keeps the TCP connectors, updates them in turn and turns their callbacks into the module's
 * events. A callback may come on a socket's thread, so it only appends to the shared Pending list,
 * which UpdateInternal later empties and raises. An event whose connector has left connectors_ by
 * then is dropped.
 */
#include "net/transport/NetworkManager.h"

#include "framework/FrameworkLog.h"
#include "net/transport/TcpConnector.h"
#include "util/Format.h"

namespace F {

NetworkManager::NetworkManager() = default;
NetworkManager::~NetworkManager() { NetworkManager::Close(); }

void NetworkManager::Pending::Add(NetworkEvent event) {
  constexpr std::size_t kMostReports = 1000;
  std::lock_guard lock(mutex);
  // No frame may run for long, and each unreadable packet leaves a report.
  const auto* error = std::get_if<NetworkErrorEventArgs>(&event);
  // Only custom errors are held back. With 1000 events waiting, one more of them is dropped, while
  // a closed event still becomes number 1001: without it listeners would take the line for open.
  if (events.size() >= kMostReports && error && error->errorCode == NetworkError::CustomError) return;
  events.push_back(std::move(event));
}

Ptr<IConnector> NetworkManager::CreateConnector(const std::string& name, std::shared_ptr<INetworkAdapter> adapter) {
  if (!adapter) {
    FrameworkLog::LogError("network connector adapter is invalid.");
    return {};
  }
  if (adapter->packetHeaderLength() <= 0) {
    FrameworkLog::LogError("packet header length is invalid.");
    return {};
  }
  // The existing connector keeps its own adapter, and the one passed in is let go. An empty name
  // is never found, so it always makes a new connector.
  if (Ptr<IConnector> existing = GetConnector(name)) {
    FrameworkLog::LogError(G::Format("connector is exist '{0}'.", name));
    return existing;
  }
  auto connector = New<TcpConnector>(name, std::move(adapter));
  Subscribe(*connector);
  connectors_.push_back(connector);
  return connector;
}

bool NetworkManager::DestroyConnector(const std::string& name) {
  const auto found = std::ranges::find(connectors_, name, [](const auto& connector) { return connector->name(); });
  if (name.empty() || found == connectors_.end()) return false;
  // Keeps the connector alive past the erase, which may drop the last other owner. As it leaves
  // the list before it closes, its remaining events are no longer raised.
  const Ptr<TcpConnector> connector = *found;
  connectors_.erase(found);
  connector->Close();
  return true;
}

Ptr<IConnector> NetworkManager::GetConnector(const std::string& name) const {
  for (const auto& connector : connectors_) {
    if (!name.empty() && connector->name() == name) return connector;
  }
  return {};
}

void NetworkManager::GetAllConnectors(std::vector<Ptr<IConnector>>& results) const {
  results.insert(results.end(), connectors_.begin(), connectors_.end());
}

void NetworkManager::UpdateInternal(float delta) {
  // A handler may make or destroy connectors.
  for (std::size_t i = 0; i < connectors_.size(); ++i) {
    // A pointer of its own, since a handler that destroys this connector would otherwise free it
    // in the middle of its Update.
    const Ptr<TcpConnector> connector = connectors_[i];
    connector->Update(delta);
  }
  std::vector<NetworkEvent> events;
  {
    std::lock_guard lock(pending_->mutex);
    // The swap keeps the lock short and leaves it free while handlers run. What they cause to be
    // added waits for the next call.
    events.swap(pending_->events);
  }
  for (const NetworkEvent& event : events) {
    const auto& connector = std::visit([](const NetworkEventArgs& args) { return args.connector; }, event);
    if (std::ranges::find(connectors_, connector) != connectors_.end()) Raise(event);  // else it has been destroyed
  }
}

void NetworkManager::Close() {
  // The member is emptied first, so a second call, as from the destructor after an explicit Close,
  // finds nothing to close. The events are cleared last, to take along those that closing has
  // added.
  for (const auto& connector : std::exchange(connectors_, {})) {
    connector->Close();
  }
  std::lock_guard lock(pending_->mutex);
  pending_->events.clear();
}

void NetworkManager::Subscribe(TcpConnector& connector) const {
  // The connector is captured by reference: an owning pointer inside its own callbacks would keep
  // it alive forever. The owning one is made for each event, so the connector lives at least until
  // that event is handled.
  const auto add = [pending = pending_, &connector](auto event) {
    event.connector = Ptr<IConnector>(connector.shared_from_this());
    pending->Add(std::move(event));
  };
  // What customErrorData holds depends on the code: an int for LossPing, a string for
  // connectorCustomError, nothing for connectorError. Listeners must look at errorCode before they
  // read it.
  const auto error = [add](NetworkError code, std::string message, engine::Any data) {
    NetworkErrorEventArgs event;
    event.errorCode = code;
    event.errorMessage = std::move(message);
    event.customErrorData = std::move(data);
    add(std::move(event));
  };
  connector.connectorConnected = [add](const engine::Any& userData) {
    NetworkConnectedEventArgs event;
    event.userData = userData;
    add(std::move(event));
  };
  connector.connectorClosed = [add] { add(NetworkClosedEventArgs()); };
  connector.connectorLossPing = [error](int count) { error(NetworkError::LossPing, {}, count); };
  connector.connectorError = [error](NetworkError code, const std::string& message) { error(code, message, {}); };
  connector.connectorCustomError = [error](NetworkError code, const std::string& data) { error(code, {}, data); };
}

void NetworkManager::Raise(const NetworkEvent& event) {
  // The variant holds one kind at a time, so just one of these three raises.
  if (auto* connected = std::get_if<NetworkConnectedEventArgs>(&event)) networkConnected.Raise(*connected);
  if (auto* closed = std::get_if<NetworkClosedEventArgs>(&event)) networkClosed.Raise(*closed);
  if (auto* error = std::get_if<NetworkErrorEventArgs>(&event)) networkError.Raise(*error);
}

}  // namespace F
