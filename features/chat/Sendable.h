#pragma once

#include "engine/core/PlainText.h"

namespace G {

// Readers take all behind a plain "&" for snapshots, and may take a "<" that was typed or spoken for a tag.
inline std::string Sendable(std::string_view words) {
  std::string sendable;
  for (const char c : words) {
    sendable += c == '&' ? "＆" : c == engine::PlainText::kLess ? "＜" : std::string_view(&c, 1);
  }
  return sendable;
}

}  // namespace G
