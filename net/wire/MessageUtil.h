#pragma once

#include "net/wire/ByteArray.h"

namespace G {

// A record that legacy commands carry.
class IReadable {
 public:
  virtual ~IReadable() = default;
  virtual void ReadFromByteArray(ByteArray& bytes) = 0;
};

// A number of varint form: the kind of a count, or an argument of a command.
struct Varint {
  int value = 0;
};

// Memory grows with what was read, never with the count.
auto ReadMany(ByteArray& bytes, int count, auto read) {
  std::vector<decltype(read(bytes))> items;
  for (; count > 0; --count) items.push_back(read(bytes));
  return items;
}

// A counted list; -1 gives none.
template <class Count, class T>
List<T> ReadList(ByteArray& bytes, auto read) {
  int count = 0;
  if constexpr (std::same_as<Count, std::uint8_t>) {
    count = bytes.ReadByte();
  } else if constexpr (std::same_as<Count, std::int16_t>) {
    count = bytes.ReadShort();
  } else if constexpr (std::same_as<Count, std::int32_t>) {
    count = bytes.ReadInt();
  } else {
    static_assert(std::same_as<Count, Varint>);
    count = bytes.ReadVarint32();
  }
  if (count == -1) return {};
  return ReadMany(bytes, count, [&read](ByteArray& from) -> T { return read(from); });
}

// The lists and records that many commands share.
class MessageUtil {
 public:
  static List<int> ReadIntegerList(ByteArray& bytes) {
    return ReadList<std::int16_t, int>(bytes, [](ByteArray& from) { return from.ReadVarint32(); });
  }

  template <class T>
  static List<Ptr<T>> ReadIReadableList(ByteArray& bytes) {
    return ReadList<std::int16_t, Ptr<T>>(bytes, &ReadNew<T>);
  }

  // A record begins with a number that is never 0; a lone 0 stands for none.
  template <class T>
  static Ptr<T> ReadIReadableObject(ByteArray& bytes) {
    const int start = bytes.Position();
    if (bytes.ReadVarint32() == 0) return {};
    bytes.SetPosition(start);
    return ReadNew<T>(bytes);
  }

 private:
  template <class T>
  static Ptr<T> ReadNew(ByteArray& bytes) {
    auto record = New<T>();
    record->ReadFromByteArray(bytes);
    return record;
  }
};

}  // namespace G
