/*
 * Compares the project's message codec with protobuf itself. Judge loads the schemas at run time,
 * fills protobuf messages with random values and serialises them; the codec must decode those
 * bytes and encode them again without a change. Further tests fix exact bytes, tolerated
 * variations, limits on memory and the refusal of broken input. Random values come from one
 * generator with a fixed seed, so a failure can be repeated.
 */
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/unknown_field_set.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <random>

#include "net/messages/Bosses.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Events.h"
#include "net/messages/Guild.h"
#include "net/messages/Pets.h"
#include "net/messages/Pvp.h"
#include "net/messages/Session.h"
#include "net/messages/Shared.h"
#include "net/wire/Codec.h"
#include "net/wire/Layout.h"
#include "net/wire/MessageHelper.h"

namespace codec_test {

namespace pb = google::protobuf;
using G::MessageHelper;

std::string Bytes(std::initializer_list<int> bytes) { return {bytes.begin(), bytes.end()}; }

template <class T>
std::string Encoded(const T& record) {
  return std::string(msg::Encoder().Encode(record));
}

// Protobuf's own messages, built from the same schema, as an independent judge.
class Judge : pb::compiler::MultiFileErrorCollector {
 public:
  // Both roots are mapped before the first import, because imports are looked up through them. The
  // paths are relative, so the test must run in the directory that contains net/messages.
  Judge() {
    tree_.MapPath("", ".");
    tree_.MapPath("", "/usr/include");
    for (auto& file : std::filesystem::directory_iterator("net/messages")) importer_.Import(file.path().string());
  }
  // The name must be one that Find knows. The message depends on factory_ and must be gone before
  // the Judge is.
  std::unique_ptr<pb::Message> Make(const std::string& name) {
    return std::unique_ptr<pb::Message>(factory_.GetPrototype(Find(name))->New());
  }
  const pb::Descriptor* Find(const std::string& name) {
    return importer_.pool()->FindMessageTypeByName("wire." + name);
  }
  // Every field with a value or, at random, without one. An optional value is never the default, which nobody writes.
  void Fill(pb::Message& record) {
    const auto* type = record.GetDescriptor();
    for (int i = 0; i < type->field_count(); ++i) {
      const auto* field = type->field(i);
      const bool text = field->type() == pb::FieldDescriptor::TYPE_STRING;
      const bool plain = !text && field->type() != pb::FieldDescriptor::TYPE_MESSAGE;
      // Required numbers are never left out, since the encoder writes them even when they were
      // missing and the bytes would then differ. Everything else is skipped one time in four.
      if (!(field->is_required() && plain) && random_() % 4 == 0) continue;
      for (unsigned n = field->is_repeated() ? random_() % 4 : 1; n > 0; --n) FillOne(record, field);
    }
    // One unknown field of each wire kind: varint, length-delimited, 32 and 64 bits. They have to
    // survive decoding and encoding, also inside nested records, which come through here too.
    if (random_() % 4 == 0) {
      auto* unknown = record.GetReflection()->MutableUnknownFields(&record);
      unknown->AddVarint(7000, Number());
      unknown->AddLengthDelimited(7001, "later");
      unknown->AddFixed32(7002, random_());
      unknown->AddFixed64(7003, Number());
    }
  }
  std::mt19937& Random() { return random_; }

 private:
  // An error in a schema fails the test that created the Judge.
  void AddError(const std::string& file, int line, int, const std::string& text) override {
    ADD_FAILURE() << file << ":" << line << ": " << text;
  }
  // Shifting 64 random bits by 0 to 63 gives numbers of every size, and so varints of every
  // length. The last bit is set so that the result is never 0, the default.
  std::uint64_t Number() { return (std::uint64_t{random_()} << 32 | random_()) >> random_() % 64 | 1; }
  void FillOne(pb::Message& record, const pb::FieldDescriptor* field) {
    const auto* reflection = record.GetReflection();
    const bool list = field->is_repeated();
    const auto set = [&](auto add, auto put, auto value) {
      list ? (reflection->*add)(&record, field, value) : (reflection->*put)(&record, field, value);
    };
    using R = pb::Reflection;
    // Number is odd, so it can't be the lowest 64-bit value, whose negation would overflow.
    const auto number = static_cast<std::int64_t>(Number()) * (random_() % 2 ? 1 : -1);
    switch (field->cpp_type()) {
      case pb::FieldDescriptor::CPPTYPE_INT32:
        return set(&R::AddInt32, &R::SetInt32, static_cast<int>(number) | 1);
      case pb::FieldDescriptor::CPPTYPE_INT64:
        return set(&R::AddInt64, &R::SetInt64, number);
      case pb::FieldDescriptor::CPPTYPE_FLOAT:
        return set(&R::AddFloat, &R::SetFloat, static_cast<float>(number));
      case pb::FieldDescriptor::CPPTYPE_BOOL:
        return set(&R::AddBool, &R::SetBool, true);
      case pb::FieldDescriptor::CPPTYPE_ENUM:
        return set(&R::AddEnumValue, &R::SetEnumValue, 1);
      case pb::FieldDescriptor::CPPTYPE_STRING:
        // An optional text gets at least one character, because an empty one is its default.
        // Required and repeated texts may be empty.
        return set(&R::AddString, &R::SetString, std::string(field->is_optional() + random_() % 40, 'x'));
      default:
        // Every type without a case above is taken for a record here, so a schema that brings in
        // another number type needs a case of its own.
        return Fill(*(list ? reflection->AddMessage(&record, field) : reflection->MutableMessage(&record, field)));
    }
  }

  // The order of these members matters: the importer takes the address of tree_, and factory_ is
  // destroyed before the importer whose descriptors it uses.
  pb::compiler::DiskSourceTree tree_;
  pb::compiler::Importer importer_{&tree_, this};
  pb::DynamicMessageFactory factory_;
  std::mt19937 random_{20};
};

TEST(Codec, AgreesWithProtobufOnEveryRecord) {
  Judge judge;
  // One encoder serves all records, so anything left over from the previous one would show up in
  // the bytes.
  msg::Encoder encoder;
  int count = 0;
  for (const msg::Layout* layout : msg::Messages) {
    // The table is indexed by message id and has null where an id is unused.
    if (!layout) continue;
    ++count;
    ASSERT_TRUE(judge.Find(layout->name)) << layout->name;
    for (int round = 0; round < 8; ++round) {
      const auto theirs = judge.Make(layout->name);
      judge.Fill(*theirs);
      const std::string bytes = theirs->SerializePartialAsString();
      const msg::Record ours = MessageHelper::Deserialize(bytes, layout->id);
      ASSERT_EQ(encoder.Encode(ours), bytes) << theirs->DebugString();
    }
  }
  // Keeps the test from passing on an empty or shortened table.
  EXPECT_GT(count, 600);
}

TEST(Codec, WritesTheBytesOfTheServer) {
  // A key is the field number times 8 plus the wire type: 8, 16 and 24 are fields 1, 2 and 3 as
  // varints.
  EXPECT_EQ(Encoded(msg::C2SPetUpLevel{.petId = 5, .itemId = 10, .itemCount = 1}), Bytes({8, 5, 16, 10, 24, 1}));
  // This field is zigzag encoded, so -1 becomes 1. The plain id below is extended to 64 bits
  // instead, and -1 takes ten bytes.
  EXPECT_EQ(Encoded(msg::KvIntInt{.key = -1}), Bytes({8, 1}));
  EXPECT_EQ(Encoded(msg::KvIntInt{}), "");
  EXPECT_EQ(Encoded(msg::C2SMeridianUplevel{.id = -1}), Bytes({8, 255, 255, 255, 255, 255, 255, 255, 255, 255, 1}));
  // Required numbers always, required texts once they are set.
  EXPECT_EQ(Encoded(msg::C2SMeridianUplevel{}), Bytes({8, 0}));
  EXPECT_EQ(Encoded(msg::S2CKill{.killerName = ""}), Bytes({10, 0}));
  // An optional record once it is set, even when it holds nothing.
  msg::S2CMeridianInfo info;
  info.martialSkillMsg = engine::New<msg::MartialSkillMsg>();
  // 42 is field 5 with a length. Its 8 bytes are the four required numbers of the inner record,
  // each a key and a 0.
  EXPECT_EQ(Encoded(info), Bytes({8, 0, 16, 0, 24, 0, 32, 0, 42, 8, 8, 0, 16, 0, 24, 0, 32, 0}));
  EXPECT_EQ(Encoded(msg::C2SGuildApplyJoin{.guildId = {5, 7}}), Bytes({8, 5, 8, 7}));
}

TEST(Codec, ReadsWhatOthersMayWrite) {
  // Numbers in one field, enumeration values of a later version, missing required fields.
  EXPECT_EQ(msg::Decode<msg::C2SGuildApplyJoin>(Bytes({10, 2, 5, 7})).guildId, (std::vector{5, 7}));
  EXPECT_EQ(Encoded(msg::Decode<msg::S2CKFState>(Bytes({8, 99}))), Bytes({8, 99}));
  const auto kill = msg::Decode<msg::S2CKill>(Bytes({18, 1, 'b'}));
  EXPECT_TRUE(kill.killerName.None());
  EXPECT_EQ(kill.bossName, msg::Str("b"));
  // A record in two pieces is one record.
  const auto info = msg::Decode<msg::S2CMeridianInfo>(Bytes({42, 2, 8, 5, 42, 2, 16, 6}));
  EXPECT_EQ(info.martialSkillMsg->id, 5);
  EXPECT_EQ(info.martialSkillMsg->martialId, 6);
}

TEST(Codec, APacketTakesLittleMoreThanItsBytes) {
  // Two bytes for each record of a list.
  std::string list;
  // The packet has only 4 MB, but a record object for each two bytes would take many times that,
  // so decoding has to give up.
  for (int i = 0; i < 2'000'000; ++i) list += Bytes({42, 0});
  EXPECT_THROW(msg::Decode<msg::S2CActivityOpen>(list), engine::Fault);
  // One record in pieces, each with a field that nobody knows.
  std::string pieces;
  for (int i = 0; i < 500'000; ++i) pieces += Bytes({42, 2, 120, 1});
  const auto info = msg::Decode<msg::S2CMeridianInfo>(pieces);
  // This packet is accepted and nothing is dropped: 500,000 unknown fields of two bytes make
  // 1,000,000, and the required numbers of the record put the size above that.
  EXPECT_GT(Encoded(*info.martialSkillMsg).size(), 1'000'000);
}

TEST(Codec, RefusesBrokenBytes) {
  const std::pair<const char*, std::string> cases[] = {
      {"ends after the key", Bytes({8})},
      {"ends inside a number", Bytes({8, 128})},
      {"endless number", Bytes({8}) + std::string(11, '\x80')},
      {"tag 0", Bytes({0, 1})},
      {"text for a number", Bytes({8 + 2, 1, 1})},
      {"number for a text", Bytes({32, 1})},
      {"text beyond the end", Bytes({34, 5, 'a'})},
      {"text of 2^63 bytes", Bytes({34, 128, 128, 128, 128, 128, 128, 128, 128, 128, 1})},
      {"unknown wire type", Bytes({15})},
  };
  // The keys used here are 8 for field 1, a number, and 34 for field 4, a text. 15 is field 1 with
  // wire type 7, which doesn't exist. The length of 2^63 would turn negative in a signed 64-bit
  // number.
  for (auto& [what, bytes] : cases) EXPECT_THROW(msg::Decode<msg::S2CBossCD>(bytes), engine::Fault) << what;
}

TEST(Codec, SurvivesMutatedPackets) {
  Judge judge;
  auto& random = judge.Random();
  msg::Encoder encoder;
  int refused = 0;
  for (const msg::Layout* layout : msg::Messages) {
    if (!layout) continue;
    const auto theirs = judge.Make(layout->name);
    judge.Fill(*theirs);
    const std::string whole = theirs->SerializePartialAsString();
    for (int round = 0; round < 20 && !whole.empty(); ++round) {
      // Every fourth round cuts the packet at a random place before its end. Then up to three
      // bytes are overwritten in any round.
      std::string bytes = whole.substr(0, round % 4 ? whole.size() : random() % whole.size());
      for (unsigned n = random() % 4; n > 0 && !bytes.empty(); --n)
        bytes[random() % bytes.size()] = static_cast<char>(random());
      try {
        // What is accepted is read the same way again.
        const std::string again(encoder.Encode(MessageHelper::Deserialize(bytes, layout->id)));
        EXPECT_EQ(encoder.Encode(MessageHelper::Deserialize(again, layout->id)), again);
      } catch (const engine::Fault&) {
        ++refused;
      }
    }
  }
  // Shows that the mutations do reach the error paths.
  EXPECT_GT(refused, 100);
}

TEST(MessageHelper, KnowsNamesAndIds) {
  EXPECT_EQ(MessageHelper::GetMessageName(3), "C2SHeartBeat");
  EXPECT_EQ(MessageHelper::GetMessageType("C2SHeartBeat"), 3);
  // KvIntInt exists only inside other messages and has no id, which gives the same 0 as an unknown
  // name.
  EXPECT_EQ(MessageHelper::GetMessageType("KvIntInt"), 0);
  // Id 0, the first id past the table and the highest possible one give an empty name and no
  // record instead of a fault.
  for (int id : {0, static_cast<int>(msg::Messages.size()), 65535}) {
    EXPECT_EQ(MessageHelper::GetMessageName(static_cast<std::uint16_t>(id)), "") << id;
    EXPECT_FALSE(MessageHelper::Deserialize("x", static_cast<std::uint16_t>(id))) << id;
  }
  const auto beat = MessageHelper::Deserialize("", 4).As<msg::S2CHeartBeat>();
  EXPECT_EQ(beat->NowTime, 0);
  EXPECT_THROW(MessageHelper::Deserialize("", 4).As<msg::C2SHeartBeat>(), engine::Fault);
}

}  // namespace codec_test
