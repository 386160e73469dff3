#pragma once

#include "engine/core/Base64.h"
#include "engine/device/Preferences.h"

namespace G {

// Byte arrays in the stored preferences.
class PlayerDataIO {
 public:
  static void SetByteArray(std::string_view key, std::string_view bta) {
    engine::Preferences::SetText(key, engine::Base64::Encode(bta));
  }
  // None when missing or empty.
  static std::optional<std::string> GetByteArray(std::string_view key) {
    const std::string text = engine::Preferences::Text(key);
    if (text.empty()) return std::nullopt;
    return engine::Base64::Decode(text);
  }
  static void Delete(std::string_view key) { engine::Preferences::Delete(key); }
};

}  // namespace G
