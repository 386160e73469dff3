#pragma once

#include <memory>
#include <string_view>

#include "net/wire/Record.h"

namespace msg {

struct Field;

// Writes records from back to front: the length of a nested record is known when its turn comes.
class Encoder {
 public:
  Encoder() { Grow(nullptr, 0); }

  // Valid until the next call. None gives no bytes.
  std::string_view Encode(const Record& record);
  template <class T>
  std::string_view Encode(const T& record) {
    return Encode(T::layout, &record);
  }
  std::string_view Encode(const Layout& layout, const void* record);

 private:
  // Each writes in front of `at` and answers where it began.
  char* Put(const Layout& layout, const char* record, char* at);
  char* PutItems(const Field& field, const char* value, char* at);
  char* PutValue(const Field& field, const char* value, char* at);
  char* PutText(const Field& field, const char* value, char* at);
  static char* PutKey(const Field& field, char* at);
  static char* PutNumber(std::uint64_t value, char* at);
  char* PutBytes(std::string_view bytes, char* at);
  char* Room(char* at, std::size_t size);
  char* Grow(char* at, std::size_t size);

  char* End() const { return buffer_.get() + size_; }
  std::size_t Written(const char* at) const { return static_cast<std::size_t>(End() - at); }

  std::unique_ptr<char[]> buffer_;
  std::size_t size_ = 0;
  char* limit_ = nullptr;  // less room than this is left for no number
};

// Adds what the bytes hold to the record, and answers about how much memory it takes. Raises on bytes that are no
// record of its class, or one that takes too much.
std::size_t Decode(std::string_view bytes, const Layout& layout, void* record);
template <class T>
T Decode(std::string_view bytes) {
  T record;
  Decode(bytes, T::layout, &record);
  return record;
}

}  // namespace msg
