/*
 * Adds the parts of a legacy command whose length varies to the fixed-size reads and writes of the
 * header. Text carries a signed 16-bit byte count and raw bytes a signed 32-bit one; a negative
 * count raises before any content is read. Text passes through engine::PlainText in both
 * directions.
 */
#include "net/wire/ByteArray.h"

#include "engine/core/PlainText.h"

namespace G {

void ByteArray::SetPosition(int position) {
  if (position < 0) throw Fault(Fault::Kind::Range, "negative position in a command");
  innerStream.SetPosition(static_cast<std::size_t>(position));
}

ByteArray& ByteArray::WriteString(const Str& text) {
  const std::string bytes = engine::PlainText::Out(text.Need());
  // The limit applies to the converted text, since its bytes are the ones counted and written.
  if (bytes.size() > INT16_MAX) throw Fault(Fault::Kind::Range, "text too long for a command");
  WriteShort(static_cast<std::int16_t>(bytes.size()));
  innerStream.Write(bytes);
  return *this;
}

ByteArray& ByteArray::WriteBytes(std::string_view bytes) {
  WriteInt(static_cast<std::int32_t>(bytes.size()));
  innerStream.Write(bytes);
  return *this;
}

ByteArray& ByteArray::WriteRawVarint32(std::uint32_t value) {
  // Seven bits at a time, lowest first, with the top bit set while more follow: 300 gives 0xAC,
  // 0x02.
  for (; value > 0x7F; value >>= 7) WriteByte(static_cast<std::uint8_t>(value | 0x80));
  return WriteByte(static_cast<std::uint8_t>(value));
}

std::string ByteArray::ReadString() {
  const int count = ReadShort();
  if (count < 0) throw Fault(Fault::Kind::Range, "text of a negative length");
  return engine::PlainText::In(std::string(innerStream.Read(static_cast<std::size_t>(count))));
}

std::string ByteArray::ReadBytes() {
  const int count = ReadInt();
  if (count < 0) throw Fault(Fault::Kind::Range, "bytes of a negative count");
  return std::string(innerStream.Read(std::min(static_cast<std::size_t>(count), innerStream.Left())));
}

// A negative number may come in ten bytes, as a 64-bit one.
int ByteArray::ReadVarint32() { return static_cast<int>(ReadVarint("Varint32格式错误")); }

std::int64_t ByteArray::ReadRawVarint64SlowPath() { return static_cast<std::int64_t>(ReadVarint("")); }

std::uint64_t ByteArray::ReadVarint(const char* tooLong) {
  std::uint64_t value = 0;
  // The shifts 0 to 63 allow ten bytes; of the tenth, only the lowest bit still fits into the
  // value.
  for (int shift = 0; shift < 70; shift += 7) {
    const auto byte = Read<std::uint8_t>();
    value |= std::uint64_t{byte & 0x7Fu} << shift;
    if (byte < 0x80) return value;
  }
  throw Fault(Fault::Kind::Format, tooLong);
}

}  // namespace G
