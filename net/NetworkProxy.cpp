/*
 * Stands between the game and its single connector. Init subscribes to the network's events and
 * makes Send the facade's sender; incoming packets go by id to the facade, or as legacy commands
 * to NetMgr. The events keep _connected up to date and are passed to NetMgr, which decides whether
 * to take the line up again.
 */
#include "net/NetworkProxy.h"

#include "boot/GameFsm.h"
#include "config/helpers/GameApp.h"
#include "engine/Engine.h"
#include "framework/GameFacade.h"
#include "framework/KFramework.h"
#include "gm/GMProxy.h"
#include "net/NetMgr.h"
#include "net/OpenQuestions.h"
#include "net/ReconnectProxy.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/transport/NetworkManager.h"
#include "net/wire/SceneCommands.h"
#include "ui/input/Haste.h"
#include "util/DebugUtil.h"

namespace G {

NetworkProxy& NetworkProxy::Instance() { return Module<NetworkProxy>(); }

static engine::EngineStatic<F::INetworkManager*> givenNetwork;
static engine::EngineStatic<NetworkProxy::Talk> talkSoFar;

const NetworkProxy::Talk& NetworkProxy::talk() { return *talkSoFar; }

void NetworkProxy::SetNetwork(F::INetworkManager& manager) { *givenNetwork = &manager; }

void NetworkProxy::Init() {
  // The given manager is read here alone, so SetNetwork has an effect only before Init.
  F::INetworkManager& manager = *givenNetwork ? **givenNetwork : KFramework::NetworkManager();
  manager.networkConnected.Add({RefTo(this), [this](const auto&) { OnNetworkConnected(); }});
  manager.networkClosed.Add({RefTo(this), [this](const auto&) { OnNetworkClosed(); }});
  manager.networkError.Add({RefTo(this), [this](const auto& error) { OnNetworkError(error); }});
  _connector = manager.CreateConnector("GameConnector", std::make_shared<GameNetworkAdapter>());
  _connector->SetDefaultHandler([this](F::IConnector&, const Ptr<F::IPacket>& packet) {
    OnNetworkRecv(static_cast<const GamePacket&>(*packet));
  });
  GameFacade::SetSender([this](int id, const msg::Record& data) { Send(New<GamePacket>(id, data)); });
}

void NetworkProxy::SetPingInterval(float seconds) {
  if (_connector) _connector->SetPingInterval(seconds);
}

void NetworkProxy::Connect(const std::string& address) {
  // _connected changes with the events, so a call during a running attempt still reaches the
  // connector.
  if (_connector && !_connected) _connector->Connect(address);
}

void NetworkProxy::Send(const Ptr<GamePacket>& packet) {
  // Noted before the connection check: a question asked while the line is down isn't sent, but
  // OpenQuestions can repeat it later.
  OpenQuestions::Note(packet);
  if (!connected()) return;
  if (!IsSceneCommand(packet->CommandId())) ++talkSoFar->asked;
  Haste::Note(*packet);
  const int id = packet->id;
  // An operator's load test; commands of the scene are spared.
  const auto operators = Facade::Proxy<GMProxy>();
  const bool hundredfold = id != 0 && !IsSceneCommand(id) && operators && operators->isHundredMessage;
  // The packet was counted in asked once, however often it is sent here.
  for (int i = hundredfold ? 100 : 1; i > 0; --i) _connector->Send(packet);
}

void NetworkProxy::Close() {
  if (_connector) _connector->Close();
}

// Resets the flag even when a receiver throws.
struct ScopedHearing {
  ScopedHearing() { talkSoFar->hears = true; }
  ~ScopedHearing() { talkSoFar->hears = false; }
};

void NetworkProxy::OnNetworkRecv(const GamePacket& packet) {
  // Any packet is a sign of life. NetMgr's heartbeat closes the line once the count times 5
  // seconds reaches half the ping interval: at an interval of 30, that is a count of 3.
  GameApp::pingCount = 0;
  Haste::Hear(packet);
  // Before the receivers run, so that a question they ask anew isn't struck off by this answer.
  OpenQuestions::Hear(packet);
  const ScopedHearing hearing;
  if (packet.id != 0) {
    GameFacade::Instance().Recv(packet.id, packet.data);
  } else if (packet.command) {
    NetMgr::Instance()->receivedHandler(*packet.command);
  }
}

void NetworkProxy::OnNetworkConnected() {
  // Set before NetMgr is told, because what it does next asks connected() and Send drops packets
  // without it.
  _connected = true;
  NetMgr::Instance()->connectedHandler(0);
  GameFsm::SendEvent(RefTo(this), GameFsm::SOCKET_CONNECTED);
}

void NetworkProxy::OnNetworkClosed() {
  // Cleared first, since NetMgr ignores a loss while connected() is still true.
  _connected = false;
  NetMgr::Instance()->disconnectedHandler();
}

void NetworkProxy::OnNetworkError(const F::NetworkErrorEventArgs& error) {
  switch (error.errorCode) {
    case F::NetworkError::SerializeError:
    case F::NetworkError::DeserializePacketError:
    case F::NetworkError::CustomError:
      // One bad packet was left out; the line is whole.
      DebugUtil::log(error.customErrorData.Try<std::string>().value_or(error.errorMessage), DebugUtil::ERROR);
      return;
    case F::NetworkError::LossPing:
      // Half open: it would take everything and answer nothing. The closed event follows.
      Close();
      return;
    case F::NetworkError::ConnectError:
      ReconnectProxy::Instance().AttemptFailed();
      [[fallthrough]];
    default:
      // _connected stays as it is here, so NetMgr acts on the error only if the line is really
      // down.
      NetMgr::Instance()->disconnectedHandler();
  }
}

}  // namespace G
