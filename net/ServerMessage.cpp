/*
 * Reads the arguments of three legacy commands: the server's clock, an error code and a refusal in
 * words.
 */
#include "net/ServerMessage.h"

#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "net/Asked.h"
#include "net/ErrorCode.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void ServerMessage::GetTime(G::ByteArray& command) {
  // Server minus client: 1000 read at a local 900 stores 100, to be added to local time.
  G::GameApp::serverClientDiff = command.ReadLong() - engine::Clock::UtcNow();
}

void ErrorCodeMessage::alertMsg(G::ByteArray& command) { G::ErrorCode::CheckError(command.ReadVarint32()); }

// A refusal in words.
void ErrorCodeMessage::popTip(G::ByteArray& command) {
  G::ActivityIndicator::HideActivityIndicatorView();
  G::AnyAsked::Refused();
  G::PopTips::ShowPopTips(command.ReadString());
}

}  // namespace Message
