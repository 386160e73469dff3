/*
 * Decodes the parkour messages and passes them to ParkourProxy: a report becomes a list of courses
 * plus the current run, a start answer becomes one result code.
 */
#include "features/games/ParkourMessage.h"

#include "features/games/ParkourProxy.h"
#include "framework/Facade.h"
#include "net/wire/ByteArray.h"

namespace Message {

void ParkourMessage::ParkourInfo(G::ByteArray& command) {
  std::vector<G::Ptr<G::ParkourInfoVO>> courses;
  // The count comes first in the stream; zero or less reads no course.
  for (int left = command.ReadShort(); left > 0; --left) {
    // The braces matter: their initializers are evaluated from left to right, so the fields must
    // stand in the order of the stream.
    courses.push_back(G::New<G::ParkourInfoVO>(G::ParkourInfoVO{.type = command.ReadVarint32(),
                                                                .startSec = command.ReadVarint32(),
                                                                .endSec = command.ReadVarint32(),
                                                                .idx = command.ReadVarint32(),
                                                                .status = command.ReadVarint32(),
                                                                .topRoleName = command.ReadString(),
                                                                .topSec = command.ReadVarint32()}));
  }
  // The run follows the last course, so it can be read only after the whole list.
  const G::ParkourVO run{
      .type = command.ReadVarint32(), .rank = command.ReadVarint32(), .reward = command.ReadString()};
  G::Facade::Proxy<G::ParkourProxy>()->ResponeParkourInfo(std::move(courses), G::New<G::ParkourVO>(run));
}

void ParkourMessage::ParkourStart(G::ByteArray& command) { G::ParkourProxy::ResponeParkourStart(command.ReadByte()); }

}  // namespace Message
