#pragma once

#include "engine/core/Json.h"
#include "util/DebugUtil.h"

namespace G {

// The record in a JSON text of a channel. None when it is malformed, which is logged without the text and its tokens.
template <class Record>
std::optional<Record> ReadReport(std::string_view text) {
  try {
    return engine::Json::Parse(text, "report of the channel").As<Record>();
  } catch (const engine::Fault& fault) {
    DebugUtil::log(fault.what(), DebugUtil::ERROR);
    return std::nullopt;
  }
}

}  // namespace G
