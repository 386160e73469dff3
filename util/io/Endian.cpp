#include "util/io/Endian.h"

namespace F::IO {

std::int32_t BigEndianBinaryReader::ReadInt32(ByteStream& stream) {
  std::uint32_t value = 0;
  for (char byte : stream.Read(4)) value = value << 8 | static_cast<unsigned char>(byte);
  return static_cast<std::int32_t>(value);
}

void BigEndianBinaryWriter::WriteInt32(ByteStream& stream, std::int32_t value) {
  const char bytes[] = {static_cast<char>(value >> 24), static_cast<char>(value >> 16), static_cast<char>(value >> 8),
                        static_cast<char>(value)};
  stream.Write({bytes, sizeof bytes});
}

std::int16_t LittleEndianBinaryReader::ReadInt16(ByteStream& stream) {
  const std::string_view bytes = stream.Read(2);
  return static_cast<std::int16_t>(static_cast<unsigned char>(bytes[0]) | bytes[1] << 8);
}

void LittleEndianBinaryWriter::WriteInt16(ByteStream& stream, std::int16_t value) {
  const char bytes[] = {static_cast<char>(value), static_cast<char>(value >> 8)};
  stream.Write({bytes, sizeof bytes});
}

}  // namespace F::IO
