/*
 * Brings resource points from the server into ResourcePointProxy: GetPoint stores one change and
 * announces its id, while AllResourcePoint stores a whole list and updates once at the end.
 */
#include "features/items/PointProxy.h"

#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "net/messages/Items.h"
#include "net/wire/ByteArray.h"

namespace G {

void PointProxy::Init() { On(&PointProxy::GetPoint); }

void PointProxy::GetPoint(const msg::S2CPointMsg& point) {
  const auto points = ResourcePointProxy::Instance();
  // Runs while the proxy still holds the old number.
  points->UpdatePoint(point.pointId, point.num, point.cumulate, point.source);
  points->SetNumById(point.pointId, point.num, point.cumulate);
  SendNotification(NotificationConstant::UPDATE_RESOURCE_POINT, point.pointId);
}

}  // namespace G

namespace Message {

void ResourcePointMessage::AllResourcePoint(G::ByteArray& command) {
  const auto points = G::ResourcePointProxy::Instance();
  for (int left = command.ReadShort(); left > 0; --left) {
    // Read in separate statements, because C++ leaves the evaluation order of arguments open.
    const int id = command.ReadVarint32();
    const int value = command.ReadVarint32();
    points->SetNumById(id, value, command.ReadLong());
  }
  points->updateAllPoint();
}

}  // namespace Message
