/*
 * Checks the byte formats that G::ByteArray, MessageUtil and the endian readers and writers put on
 * the wire. Expected bytes are spelled out with Hex, and Written collects what a chain of writes
 * leaves in a fresh array. Reading and writing move one position inside the array or stream, so
 * the reads in a test must follow the order of the writes. Broken input has to end in
 * engine::Fault.
 */
#include <gtest/gtest.h>

#include "net/wire/ByteArray.h"
#include "net/wire/MessageUtil.h"
#include "util/io/Endian.h"

namespace byte_array_test {

using G::ByteArray;
using G::MessageUtil;

std::string Hex(std::initializer_list<int> bytes) { return {bytes.begin(), bytes.end()}; }

// What each write gives on the wire, behind the command id.
std::string Written(auto write) {
  ByteArray bytes;
  write(bytes);
  return bytes.ToArray();
}

TEST(ByteArray, WritesEachKind) {
  // 18102 is 0x46B6, low byte first. 70000 is 0x11170, of which the low 16 bits, 0x1170, remain.
  EXPECT_EQ(ByteArray(18102).ToArray(), Hex({0xB6, 0x46}));
  EXPECT_EQ(ByteArray(70000).ToArray(), Hex({0x70, 0x11}));
  // The 16-bit count is of UTF-8 bytes, not characters: two characters of three bytes give 6.
  EXPECT_EQ(Written([](auto& b) { b.WriteString("少林").WriteString(""); }), Hex({6, 0}) + "少林" + Hex({0, 0}));
  // 300 is 2 * 128 + 44, so the low seven bits go first with the continuation bit, 44 + 128 =
  // 0xAC, and then 2.
  EXPECT_EQ(Written([](auto& b) { b.WriteBool(true).WriteRawVarint32(300); }), Hex({1, 0xAC, 2}));
  EXPECT_EQ(Written([](auto& b) { b.WriteFloat(1).WriteInt(-2); }), Hex({0, 0, 0x80, 0x3F, 0xFE, 255, 255, 255}));
  EXPECT_THROW(ByteArray().WriteString(nullptr), engine::Fault);
  EXPECT_THROW(ByteArray().WriteString(std::string(40000, 'x')), engine::Fault);
}

TEST(ByteArray, ReadsBackWhatItWrote) {
  ByteArray bytes(7);
  bytes.WriteByte(200).WriteShort(-3).WriteUShort(65000).WriteInt(-70000).WriteUInt(4000000000u).WriteLong(-5000000000);
  bytes.WriteFloat(1.5f).WriteDouble(-0.1).WriteString("剑").WriteBytes("abc").WriteRawVarint32(4294967295u);
  // Skips the two bytes of the command id 7.
  bytes.SetPosition(2);
  EXPECT_EQ(bytes.ReadByte(), 200);
  EXPECT_EQ(bytes.ReadShort(), -3);
  EXPECT_EQ(bytes.ReadUShort(), 65000);
  EXPECT_EQ(bytes.ReadInt(), -70000);
  EXPECT_EQ(bytes.ReadUInt(), 4000000000);
  EXPECT_EQ(bytes.ReadLong(), -5000000000);
  EXPECT_EQ(bytes.ReadFloat(), 1.5f);
  EXPECT_EQ(bytes.ReadDouble(), -0.1);
  EXPECT_EQ(bytes.ReadString(), "剑");
  EXPECT_EQ(bytes.ReadBytes(), "abc");
  EXPECT_EQ(bytes.ReadVarint32(), -1);
  EXPECT_THROW(bytes.ReadByte(), engine::Fault);
}

TEST(ByteArray, ReadsVarints) {
  EXPECT_EQ(ByteArray(Hex({0x96, 1})).ReadVarint32(), 150);
  // Ten bytes are the longest varint, -1 in 64 bits, and the low 32 bits still give -1. One more
  // continuation bit in the tenth byte makes it a fault.
  EXPECT_EQ(ByteArray(std::string(9, '\xFF') + '\1').ReadVarint32(), -1);
  try {
    ByteArray(std::string(10, '\xFF')).ReadVarint32();
    ADD_FAILURE();
  } catch (const engine::Fault& fault) {
    EXPECT_STREQ(fault.what(), "Varint32格式错误");
  }
}

TEST(ByteArray, TrustsNoCountOfTheServer) {
  // A count of 2147483647 is cut down to the two bytes present, while a negative count or a string
  // that is too short is refused.
  EXPECT_EQ(ByteArray(Hex({255, 255, 255, 127, 'a', 'b'})).ReadBytes(), "ab");
  EXPECT_THROW(ByteArray(Hex({255, 255, 255, 255})).ReadBytes(), engine::Fault);
  EXPECT_THROW(ByteArray(Hex({5, 0, 'a'})).ReadString(), engine::Fault);
  ByteArray list(Hex({255, 255, 255, 127, 1}));
  EXPECT_THROW((G::ReadList<int, int>(list, [](ByteArray& from) { return from.ReadByte(); })), engine::Fault);
  EXPECT_THROW(ByteArray(Hex({1, 2})).WriteInt(1), engine::Fault);
}

struct Pair : G::IReadable {
  int id = 0, number = 0;
  void ReadFromByteArray(ByteArray& bytes) override {
    id = bytes.ReadVarint32();
    number = bytes.ReadVarint32();
  }
};

TEST(MessageUtil, ReadsListsAndRecords) {
  // A count of -1 means no list and 0 an empty one. A single record has no flag before it: a
  // leading 0 means none, but the 3 is already its id.
  ByteArray bytes(Hex({255, 255, 0, 0, 2, 0, 5, 0x96, 1, /* records */ 1, 0, 7, 8, /* none */ 0, /* one */ 3, 4}));
  EXPECT_FALSE(MessageUtil::ReadIntegerList(bytes));
  EXPECT_EQ(MessageUtil::ReadIntegerList(bytes).size(), 0u);
  EXPECT_EQ(*MessageUtil::ReadIntegerList(bytes), (std::vector{5, 150}));
  EXPECT_EQ(MessageUtil::ReadIReadableList<Pair>(bytes).at(0)->number, 8);
  EXPECT_FALSE(MessageUtil::ReadIReadableObject<Pair>(bytes));
  EXPECT_EQ(MessageUtil::ReadIReadableObject<Pair>(bytes)->id, 3);
}

TEST(Endian, ReadsAndWritesInTheStatedOrder) {
  F::IO::ByteStream stream;
  F::IO::BigEndianBinaryWriter::WriteInt32(stream, 258);
  F::IO::BigEndianBinaryWriter::WriteInt32(stream, -2);
  F::IO::LittleEndianBinaryWriter::WriteInt16(stream, 22222);
  F::IO::LittleEndianBinaryWriter::WriteInt16(stream, -1);
  EXPECT_EQ(stream.Bytes(), Hex({0, 0, 1, 2, 255, 255, 255, 254, 0xCE, 0x56, 255, 255}));
  stream.SetPosition(0);
  EXPECT_EQ(F::IO::BigEndianBinaryReader::ReadInt32(stream), 258);
  EXPECT_EQ(F::IO::BigEndianBinaryReader::ReadInt32(stream), -2);
  EXPECT_EQ(F::IO::LittleEndianBinaryReader::ReadInt16(stream), 22222);
  EXPECT_EQ(F::IO::LittleEndianBinaryReader::ReadInt16(stream), -1);
}

}  // namespace byte_array_test
