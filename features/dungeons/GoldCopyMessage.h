#pragma once

#include "features/dungeons/GoldCopyProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

// The commands of the gold tower: a floor begins, a floor is cleared.
struct GoldCopyMessage {
  static void TowerInfo(G::ByteArray& command) { G::GoldCopyProxy::ResponseTowerInfo(command.ReadVarint32()); }
  static void TowerFinish(G::ByteArray& command) { G::GoldCopyProxy::ResponseTowerFinish(command.ReadVarint32()); }
};

}  // namespace Message
