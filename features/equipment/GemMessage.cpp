/*
 * Reads the one-byte results of gem actions and turns them into notifications and tips, keeping no
 * state. Removing and quick composing notify whatever the byte says.
 */
#include "features/equipment/GemMessage.h"

#include "features/equipment/OwnNotes.h"
#include "framework/EmberFacade.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void GemMessage::SetGem(G::ByteArray& command) { command.ReadByte(); }

void GemMessage::RemoveGem(G::ByteArray& command) {
  command.ReadByte();
  G::EmberFacade::SendNotification(G::NotificationConstant::GEMSYNTHESISRESULT);
}

void GemMessage::ComposeGem(G::ByteArray& command) {
  // A failure ends here with a tip, and no notification is sent.
  if (command.ReadByte() == 0) return G::Tip(21800199);
  G::EmberFacade::SendNotification(G::NotificationConstant::GEMSYNTHESISRESULT);
}

void GemMessage::QuickComposeGem(G::ByteArray& command) {
  command.ReadByte();
  G::EmberFacade::SendNotification(G::NotificationConstant::GEMQUICKSYNTHESISRESULT);
}

void GemMessage::GemIdxUnlock(G::ByteArray& command) {
  const bool unlocked = command.ReadByte() != 0;
  // Sent after a failure, too; the tip is for success alone.
  G::EmberFacade::SendNotification(G::NotificationConstant::UPDATE_ROELGEM_ITEM);
  if (unlocked) G::Tip(22500007);
}

}  // namespace Message
