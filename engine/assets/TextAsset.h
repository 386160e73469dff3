#pragma once

#include "engine/assets/Asset.h"

namespace engine {

// A text or plain bytes that came with the content.
class TextAsset : public Asset {
 public:
  explicit TextAsset(std::string content) : bytes(std::move(content)) {}

  // Without the mark that some editors put in front of UTF-8.
  std::string_view Text() const {
    std::string_view text = bytes;
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    return text;
  }

  const std::string bytes;
};

}  // namespace engine
