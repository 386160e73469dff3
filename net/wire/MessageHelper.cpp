/*
 * Finds messages by id or by name in the table msg::Messages and decodes bytes into a new record.
 * The table is indexed by id, and an id without a message is a null slot.
 */
#include "net/wire/MessageHelper.h"

#include "net/wire/Codec.h"
#include "net/wire/Layout.h"

namespace G {

namespace {

const msg::Layout* LayoutOfMessage(std::uint16_t type) {
  // An id past the end gives null just as an empty slot does, so callers need one check.
  return type < msg::Messages.size() ? msg::Messages[type] : nullptr;
}

}  // namespace

std::string_view MessageHelper::GetMessageName(std::uint16_t type) {
  const msg::Layout* layout = LayoutOfMessage(type);
  return layout ? layout->name : "";
}

std::uint16_t MessageHelper::GetMessageType(std::string_view name) {
  // A linear scan; null slots are skipped and the first match wins.
  for (const msg::Layout* layout : msg::Messages) {
    if (layout && layout->name == name) return layout->id;
  }
  return 0;
}

msg::Record MessageHelper::Deserialize(std::string_view body, std::uint16_t type, std::size_t* memory) {
  const msg::Layout* layout = LayoutOfMessage(type);
  // *memory keeps its old value on this path.
  if (!layout) return {};
  msg::Record record = msg::Record::Make(*layout);
  // Decode writes through an untyped pointer, so the record must have been made from this same
  // layout.
  const std::size_t taken = msg::Decode(body, *layout, record.Value());
  if (memory) *memory = taken;
  return record;
}

}  // namespace G
