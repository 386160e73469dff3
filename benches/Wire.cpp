/*
 * Compares the game's own message codec with the classes of protobuf, for decoding and for
 * encoding. Messages are chosen by the weight of their layouts, filled through reflection and
 * serialized by protobuf; the codec then has to read those bytes and write them back unchanged
 * before its time is taken. Each message yields a ratio of the two times, and the figures are the
 * geometric means, where a value below 1 means that the codec is faster.
 */
#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include "benches/Bench.h"
#include "net/wire/Codec.h"
#include "net/wire/Layout.h"
#include "net/wire/MessageHelper.h"

namespace {

namespace pb = google::protobuf;

// Fields of the record and of those inside it.
int WeightOf(const msg::Layout& layout) {
  // Counts 1 for the record itself: three plain fields and a record of two give 1 + 3 + (1 + 2) =
  // 7. A layout that held itself would never end.
  int weight = 1;
  for (const msg::Field& field : layout.fields) {
    weight += field.kind == msg::Kind::Record ? WeightOf(*field.access->layout) : 1;
  }
  return weight;
}

// Values as the game's are: ids of eight digits, small levels, short names, lists of five.
void FillWire(pb::Message& record) {
  const auto* type = record.GetDescriptor();
  const auto* reflection = record.GetReflection();
  for (int i = 0; i < type->field_count(); ++i) {
    const auto* field = type->field(i);
    // Every third field gets the long number: field 3 holds 10000003, field 4 holds 28.
    const int number = i % 3 ? 7 * i : 10000000 + i;
    for (int n = field->is_repeated() ? 5 : 1; n > 0; --n) {
      const bool list = field->is_repeated();
      const auto set = [&](auto add, auto put, auto value) {
        list ? (reflection->*add)(&record, field, value) : (reflection->*put)(&record, field, value);
      };
      using R = pb::Reflection;
      switch (field->cpp_type()) {
        case pb::FieldDescriptor::CPPTYPE_INT32:
          set(&R::AddInt32, &R::SetInt32, number);
          break;
        case pb::FieldDescriptor::CPPTYPE_INT64:
          set(&R::AddInt64, &R::SetInt64, std::int64_t{number} * 100000);
          break;
        case pb::FieldDescriptor::CPPTYPE_FLOAT:
          set(&R::AddFloat, &R::SetFloat, 1.5f);
          break;
        case pb::FieldDescriptor::CPPTYPE_BOOL:
          set(&R::AddBool, &R::SetBool, true);
          break;
        case pb::FieldDescriptor::CPPTYPE_ENUM:
          set(&R::AddEnumValue, &R::SetEnumValue, 1);
          break;
        case pb::FieldDescriptor::CPPTYPE_STRING:
          set(&R::AddString, &R::SetString, std::string("令狐冲") + "001");
          break;
        // Whatever has no case above is taken for a message, so a schema with unsigned or double
        // fields would need cases for them.
        default:
          FillWire(*(list ? reflection->AddMessage(&record, field) : reflection->MutableMessage(&record, field)));
      }
    }
  }
}

// The twenty largest messages and twenty small ones, against the classes that protoc makes of the same schema.
void BenchWire() {
  std::vector<const msg::Layout*> layouts(msg::Messages.begin(), msg::Messages.end());
  std::erase_if(layouts, [](const msg::Layout* layout) { return !layout || layout->fields.empty(); });
  std::ranges::stable_sort(layouts, std::greater(), [](const msg::Layout* layout) { return WeightOf(*layout); });
  // Needs at least 40 layouts, or the range to erase would run backwards.
  layouts.erase(layouts.begin() + 20, layouts.end() - 20);

  double decode = 0, encode = 0;
  msg::Encoder encoder;
  std::string out;
  for (const msg::Layout* layout : layouts) {
    const auto* type = pb::DescriptorPool::generated_pool()->FindMessageTypeByName("wire." + std::string(layout->name));
    const pb::Message* prototype = pb::MessageFactory::generated_factory()->GetPrototype(type);
    const std::unique_ptr<pb::Message> theirs(prototype->New());
    FillWire(*theirs);
    const std::string bytes = theirs->SerializeAsString();
    const msg::Record ours = G::MessageHelper::Deserialize(bytes, layout->id);
    if (encoder.Encode(ours) != bytes) throw std::runtime_error(std::string("encodings differ: ") + layout->name);

    // Long messages get fewer rounds, so that each takes a similar time: 20 bytes give 5000
    // rounds, 380 bytes 500.
    const auto rounds = 200'000 / (bytes.size() + 20);
    const auto time = [&](auto run) {
      return BestSeconds(
          15, [] {},
          [&] {
            for (std::size_t i = 0; i < rounds; ++i) run();
          });
    };
    decode += std::log(time([&] { G::MessageHelper::Deserialize(bytes, layout->id); }) / time([&] {
                         const std::unique_ptr<pb::Message> record(prototype->New());
                         if (!record->ParseFromString(bytes)) std::abort();
                       }));
    encode +=
        std::log(time([&] { out.assign(encoder.Encode(ours)); }) / time([&] { theirs->SerializeToString(&out); }));
  }
  const auto count = static_cast<double>(layouts.size());
  // The mean of the logarithms lets ratios of 2 and 0.5 cancel out to 1.
  Figure("wire_decode_ratio", std::exp(decode / count));
  Figure("wire_encode_ratio", std::exp(encode / count));
}

const Bench bench_wire("wire", BenchWire);

}  // namespace
