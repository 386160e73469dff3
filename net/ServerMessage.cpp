#include "net/ServerMessage.h"

#include "engine/Clock.h"
#include "net/ErrorCode.h"
#include "ui/PopTips.h"
#include "util/GameApp.h"

namespace Message {

void ServerMessage::GetTime(G::ByteArray& command) {
  G::GameApp::serverClientDiff = command.ReadLong() - engine::Clock::UtcNow();
}

void ErrorCodeMessage::alertMsg(G::ByteArray& command) { G::ErrorCode::CheckError(command.ReadVarint32()); }

void ErrorCodeMessage::popTip(G::ByteArray& command) { G::PopTips::ShowPopTips(command.ReadString()); }

}  // namespace Message
