#pragma once

#include <atomic>
#include <string_view>

namespace F::IO {

// Hears each read of a stream, so that a test can tell what is always the same. Only builds with sanitizers ask it.
struct ReadWatch {
  static inline std::atomic<void (*)(std::string_view bytes)> hear = nullptr;
};

}  // namespace F::IO
