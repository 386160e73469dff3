/*
 * Turns three notifications into server requests through a table of names and commands; a note
 * with another name sends nothing.
 */
#include "features/role/AdvancedViewCommond.h"

#include "features/role/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void AdvancedViewCommond::Execute(const Note& note) {
  static constexpr std::pair<std::string_view, int> requests[] = {
      {NotificationConstant::ADVANCED_CMD_STAGE_ACTIVE, ProtocolIn::CMD_STAGE_ACTIVE},
      {NotificationConstant::ADVANCED_CMD_STAGE_WASH, ProtocolIn::CMD_STAGE_WASH},
      {NotificationConstant::ADVANCED_CMD_STAGE_WASH_SAVE, ProtocolIn::CMD_STAGE_WASH_SAVE},
  };
  for (const auto& [name, command] : requests) {
    // The body must hold an int; the cast sends it as one byte, so only 0 to 255 arrive unchanged.
    if (name == note.name) Request(command, static_cast<std::uint8_t>(note.body.As<int>()));
  }
}

}  // namespace G
