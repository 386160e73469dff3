/*
 * Finds message layouts by id or by name, and builds a decoded record from a body and its id.
 */
#include "net/MessageHelper.h"

#include "net/Codec.h"
#include "net/Layout.h"

namespace G {

namespace {

// Needs msg::Messages sorted by id. With ids 3 and 7, a search for 5 stops at 7, and the
// comparison turns that into null.
const msg::Layout* LayoutOfMessage(std::uint16_t type) {
  const auto found = std::ranges::lower_bound(msg::Messages, type, {}, &msg::Layout::id);
  return found != msg::Messages.end() && (*found)->id == type ? *found : nullptr;
}

}  // namespace

std::string_view MessageHelper::GetMessageName(std::uint16_t type) {
  const msg::Layout* layout = LayoutOfMessage(type);
  return layout ? layout->name : "";
}

std::uint16_t MessageHelper::GetMessageType(std::string_view name) {
  const auto found = std::ranges::find(msg::Messages, name, &msg::Layout::name);
  return found != msg::Messages.end() ? (*found)->id : 0;
}

msg::Record MessageHelper::Deserialize(std::string_view body, std::uint16_t type) {
  const msg::Layout* layout = LayoutOfMessage(type);
  if (!layout) return {};
  // The record owns the object before decoding starts, so drop still runs when Decode raises.
  msg::Record record(layout, std::shared_ptr<void>(layout->make(), layout->drop));
  msg::Decode(body, *layout, record.Value());
  return record;
}

}  // namespace G
