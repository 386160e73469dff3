#pragma once

#include "util/Names.h"
#include "util/io/ByteStream.h"

namespace G {

// A legacy command: its id and arguments, one after the other, little-endian.
class ByteArray {
 public:
  ByteArray() = default;
  // Starts with the low 16 bits of the command id.
  explicit ByteArray(std::int64_t opcode) { WriteShort(static_cast<std::int16_t>(opcode)); }
  // Received bytes: they can be overwritten, but not grow.
  explicit ByteArray(std::string bytes) : innerStream(std::move(bytes)) {}
  static Ptr<ByteArray> Create(std::int64_t opcode) { return New<ByteArray>(opcode); }
  static Ptr<ByteArray> Create(std::string bytes) { return New<ByteArray>(std::move(bytes)); }

  int Position() const { return static_cast<int>(innerStream.Position()); }
  void SetPosition(int position);
  int Length() const { return static_cast<int>(innerStream.Length()); }
  // All bytes, whatever the position.
  const std::string& ToArray() const { return innerStream.Bytes(); }
  void WriteTo(F::IO::ByteStream& stream) const { stream.Write(innerStream.Bytes()); }

  ByteArray& WriteByte(std::uint8_t value) { return Write(value); }
  ByteArray& WriteBool(bool value) { return Write<std::uint8_t>(value); }
  ByteArray& WriteShort(std::int16_t value) { return Write(value); }
  ByteArray& WriteUShort(std::uint16_t value) { return Write(value); }
  ByteArray& WriteInt(std::int32_t value) { return Write(value); }
  ByteArray& WriteUInt(std::uint32_t value) { return Write(value); }
  ByteArray& WriteLong(std::int64_t value) { return Write(value); }
  ByteArray& WriteFloat(float value) { return Write(std::bit_cast<std::uint32_t>(value)); }
  ByteArray& WriteDouble(double value) { return Write(std::bit_cast<std::uint64_t>(value)); }
  // Raises on none and on more than 32767 bytes, which the count cannot tell.
  ByteArray& WriteString(const Str& text);
  ByteArray& WriteBytes(std::string_view bytes);
  ByteArray& WriteRawVarint32(std::uint32_t value);

  // Every read raises when the bytes end first.
  int ReadByte() { return Read<std::uint8_t>(); }
  bool ReadBool() { return Read<std::uint8_t>() != 0; }
  int ReadShort() { return Read<std::int16_t>(); }
  int ReadUShort() { return Read<std::uint16_t>(); }
  int ReadInt() { return Read<std::int32_t>(); }
  std::int64_t ReadUInt() { return Read<std::uint32_t>(); }
  std::int64_t ReadLong() { return Read<std::int64_t>(); }
  float ReadFloat() { return std::bit_cast<float>(Read<std::uint32_t>()); }
  double ReadDouble() { return std::bit_cast<double>(Read<std::uint64_t>()); }
  std::string ReadString();
  // Fewer bytes than announced when the data ends first.
  std::string ReadBytes();
  int ReadVarint32();
  std::int64_t ReadRawVarint64SlowPath();

  F::IO::ByteStream innerStream;

 private:
  template <class T>
  ByteArray& Write(T value) {
    char bytes[sizeof(T)];
    for (std::size_t i = 0; i < sizeof(T); ++i) bytes[i] = static_cast<char>(value >> 8 * i);
    innerStream.Write({bytes, sizeof bytes});
    return *this;
  }
  template <class T>
  T Read() {
    std::make_unsigned_t<T> value = 0;
    int shift = 0;
    for (char byte : innerStream.Read(sizeof(T))) {
      value |= static_cast<std::make_unsigned_t<T>>(std::uint64_t{static_cast<unsigned char>(byte)} << shift);
      shift += 8;
    }
    return static_cast<T>(value);
  }
  std::uint64_t ReadVarint(const char* tooLong);
};

}  // namespace G
