#pragma once

#include "util/io/ByteStream.h"

// Integers in a stated byte order, whatever the processor's own.
namespace F::IO {

class BigEndianBinaryReader {
 public:
  static std::int32_t ReadInt32(ByteStream& stream);
};

class BigEndianBinaryWriter {
 public:
  static void WriteInt32(ByteStream& stream, std::int32_t value);
};

class LittleEndianBinaryReader {
 public:
  static std::int16_t ReadInt16(ByteStream& stream);
};

class LittleEndianBinaryWriter {
 public:
  static void WriteInt16(ByteStream& stream, std::int16_t value);
};

}  // namespace F::IO
