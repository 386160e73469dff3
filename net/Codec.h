#pragma once

#include <memory>
#include <string_view>

#include "net/Record.h"

namespace msg {

struct Field;

// Writes records from back to front: the length of a nested record is known when its turn comes.
class Encoder {
 public:
  // Valid until the next call. None gives no bytes.
  std::string_view Encode(const Record& record);
  template <class T>
  std::string_view Encode(const T& record) {
    return Encode(T::layout, &record);
  }
  std::string_view Encode(const Layout& layout, const void* record);

 private:
  void Put(const Layout& layout, const char* record);
  void PutValue(const Field& field, const char* value);
  void PutNumber(std::uint64_t value);
  void PutBytes(std::string_view bytes);
  void Room(std::size_t size) {
    if (static_cast<std::size_t>(at_ - buffer_.get()) < size) Grow(size);
  }
  void Grow(std::size_t size);
  std::size_t Written() const { return static_cast<std::size_t>(buffer_.get() + size_ - at_); }

  // Filled from its end to its start.
  std::unique_ptr<char[]> buffer_;
  std::size_t size_ = 0;
  char* at_ = nullptr;
};

// Adds what the bytes hold to the record. Raises on bytes that are no record of its class.
void Decode(std::string_view bytes, const Layout& layout, void* record);
template <class T>
T Decode(std::string_view bytes) {
  T record;
  Decode(bytes, T::layout, &record);
  return record;
}

}  // namespace msg
