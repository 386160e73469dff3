#pragma once

#include "net/wire/ByteArray.h"

namespace G::Data {

// The bytes of a photo template with a cursor: little-endian, texts and blocks behind a count of 32 bits.
// A read raises when the bytes end first, and on a negative count.
class Bfs {
 public:
  const std::string& source() const { return bytes.ToArray(); }
  void SetSource(std::string_view content);
  void ResetPosition() { bytes.SetPosition(0); }

  void copy(std::string_view raw) { bytes.innerStream.Write(raw); }
  std::string get(int length);

  void WriteInt32(int value) { bytes.WriteInt(value); }
  void WriteShort(std::int16_t value) { bytes.WriteShort(value); }
  void WriteByte(std::uint8_t value) { bytes.WriteByte(value); }
  void WriteBool(bool value) { bytes.WriteBool(value); }
  void WriteLong(std::int64_t value) { bytes.WriteLong(value); }
  void WriteFloat(float value) { bytes.WriteFloat(value); }
  void WriteBytes(std::string_view block);
  void WriteString(std::string_view text) { WriteBytes(text); }

  int ReadInt32() { return bytes.ReadInt(); }
  int ReadShort() { return bytes.ReadShort(); }
  int ReadByte() { return bytes.ReadByte(); }
  bool ReadBool() { return bytes.ReadBool(); }
  std::int64_t ReadLong() { return bytes.ReadLong(); }
  float ReadFloat() { return bytes.ReadFloat(); }
  std::string ReadBytes() { return get(ReadInt32()); }
  std::string ReadString() { return ReadBytes(); }

 private:
  ByteArray bytes;
};

}  // namespace G::Data
