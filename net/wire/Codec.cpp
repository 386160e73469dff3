/*
 * Turns records into tagged binary fields and back, driven by the Layout tables instead of code
 * for each class. The Decoder looks up a field by its key, stores the value at the field's offset
 * and calls itself for nested records, while one memory count runs through all levels. The Encoder
 * fills its buffer from the end to the front: value first, then its length and key, so that a
 * nested length needs no pass of its own. Both reach into records by raw offset, so the tables
 * must match the C++ types exactly.
 */
#include "net/wire/Codec.h"

#include <bit>
#include <cstring>

#include "engine/core/PlainText.h"
#include "net/wire/Layout.h"

namespace msg {

namespace {

constexpr std::size_t kMostMemory = 32 << 20;  // of one packet; none of the game comes near it

// Wire types.
enum Wire { Varint = 0, Fixed64 = 1, Bytes = 2, Fixed32 = 5 };

// Copied with memcpy because bytes on the wire have no alignment to rely on. The byte order is the
// machine's own, so floats and the prepared keys need a little-endian one.
template <class T>
T Load(const void* from) {
  T value;
  std::memcpy(&value, from, sizeof value);
  return value;
}
template <class T>
void Store(void* to, T value) {
  std::memcpy(to, &value, sizeof value);
}

// Gives small numbers of either sign a small code: 0, -1, 1, -2 become 0, 1, 2, 3. Shifting a
// negative number right leaves all ones, and these flip the bits.
std::uint32_t ZigZag(std::int32_t value) {
  return static_cast<std::uint32_t>(value) << 1 ^ static_cast<std::uint32_t>(value >> 31);
}
std::uint64_t ZigZag(std::int64_t value) {
  return static_cast<std::uint64_t>(value) << 1 ^ static_cast<std::uint64_t>(value >> 63);
}
// For the code 3, the shift gives 1 and the right side is all ones, so the result has the bits of
// -2.
template <class T>
T UnZigZag(T value) {
  return value >> 1 ^ (~(value & 1) + 1);
}

// A field's value as the number that is written on the wire.
std::uint64_t NumberOf(Kind kind, const void* value) {
  // Relies on Int32 and SInt32 standing first in Kind. A plain Int32 is widened with its sign, so
  // -1 takes ten bytes on the wire, just as a 64-bit -1 does.
  if (kind <= Kind::SInt32) [[likely]] {
    const auto number = Load<std::int32_t>(value);
    return kind == Kind::Int32 ? static_cast<std::uint64_t>(std::int64_t{number}) : ZigZag(number);
  }
  if (kind == Kind::Bool) return Load<bool>(value);
  const auto number = Load<std::int64_t>(value);
  return kind == Kind::Int64 ? static_cast<std::uint64_t>(number) : ZigZag(number);
}

// The step from one list element to the next, also charged to the memory count. Records are not
// covered here: their size comes from their layout.
constexpr std::size_t SizeOf(Kind kind) {
  switch (kind) {
    case Kind::Int64:
    case Kind::SInt64:
      return 8;
    case Kind::Bool:
      return 1;
    case Kind::Text:
      return sizeof(std::string);
    case Kind::NeedText:
      return sizeof(Str);
    default:
      return 4;
  }
}

// Gives out the memory behind a record for the count of its references: a packet costs one allocation.
template <class T>
struct BehindRecord {
  using value_type = T;
  static constexpr std::size_t kSize = 96;

  char* block;
  std::size_t record;

  BehindRecord(char* block, std::size_t record) : block(block), record(record) {}
  template <class U>
  BehindRecord(const BehindRecord<U>& other) : block(other.block), record(other.record) {}
  // The shared_ptr asks here for its count block and gets the bytes behind the record. The
  // record's size must therefore be a multiple of that block's alignment.
  T* allocate(std::size_t) {
    static_assert(sizeof(T) <= kSize);
    return reinterpret_cast<T*>(block + record);
  }
  // Frees the record's memory too, as both are one block. It runs once the last weak reference is
  // gone as well, after the record has been destroyed.
  void deallocate(T*, std::size_t) { ::operator delete(block); }
};

[[noreturn]] void RaiseBytes(const char* what) { throw engine::Fault(engine::Fault::Kind::Format, what); }

// Reads the bytes of one record and of those inside it.
class Decoder {
 public:
  // The count is held by reference, so that packed values, which get a Decoder of their own, still
  // draw on the same limit.
  Decoder(std::string_view bytes, std::size_t& memory) : at_(bytes.data()), end_(at_ + bytes.size()), memory_(memory) {}

  void Read(const Layout& layout, char* record);

 private:
  std::uint64_t Number() {
    // A byte below 0x80 is a whole number by itself. Longer numbers and the end of the bytes are
    // left to LongNumber.
    if (at_ != end_ && *at_ >= 0) return static_cast<std::uint64_t>(*at_++);
    return LongNumber();
  }
  [[gnu::noinline]] std::uint64_t LongNumber() {
    std::uint64_t value = 0;
    for (int shift = 0; shift < 70; shift += 7) {
      if (at_ == end_) RaiseBytes("record ends inside a number");
      const auto byte = static_cast<unsigned char>(*at_++);
      value |= static_cast<std::uint64_t>(byte & 0x7F) << shift;
      if (byte < 0x80) return value;
    }
    RaiseBytes("number of more than ten bytes");
  }
  std::string_view Take(std::uint64_t size) {
    // Compares sizes, not pointers: a huge announced size added to at_ could run past any valid
    // address.
    if (size > static_cast<std::uint64_t>(end_ - at_)) RaiseBytes("record ends inside a field");
    at_ += size;
    return {at_ - size, size};
  }
  std::uint32_t Key() {
    const std::uint64_t key = Number();
    // The tag is the key without its lowest three bits, so a key below 8 would have the tag 0.
    if (key < 8 || key > UINT32_MAX) RaiseBytes("field without a valid tag");
    return static_cast<std::uint32_t>(key);
  }

  // A list's entry of two bytes can be a record of hundreds.
  void* Add(const Field& field, void* to, std::size_t count, std::size_t size) {
    // A single record that is already there is merged into and takes no new memory. The charge
    // comes before the list grows, so an excessive one is refused without allocating it.
    if (field.rule == Rule::Repeated || field.access->items(to).count == 0) memory_ += count * size;
    if (memory_ > kMostMemory) [[unlikely]]
      RaiseBytes("record that takes too much memory");
    return field.access->add(to, count);
  }

  void ReadValue(Kind kind, void* to);
  void ReadRecords(const Field& field, void* to);
  bool ReadPacked(const Layout& layout, std::uint32_t key, char* record);
  void Skip(std::uint32_t key);
  std::size_t CountRun(std::uint32_t key);

  const char* at_;
  const char* end_;
  std::size_t& memory_;  // of all lists so far
};

void Decoder::Read(const Layout& layout, char* record) {
  const Field* const first = layout.fields.data();
  const Field* const last = first + layout.fields.size();
  const Field* next = first;
  std::string unknown;
  while (at_ != end_) {
    const char* const start = at_;
    const std::uint32_t key = Key();
    // Fields mostly come in the order of the table.
    const Field* field = next;
    while (field != last && field->key != key) ++field;
    // The search wraps round: with five fields and the fourth expected, it tries the fourth and
    // fifth, then the first three.
    if (field == last) {
      for (field = first; field != next && field->key != key;) ++field;
      if (field == next) {
        // No field has this exact key. It is a packed list, a wrong wire type, which raises, or an
        // unknown tag. Bytes of an unknown field are kept together with its key, so that the
        // Encoder can write them out again.
        if (ReadPacked(layout, key, record)) continue;
        Skip(key);
        unknown.append(start, at_);
        continue;
      }
    }
    char* const value = record + field->offset;
    if (field->kind == Kind::Record) {
      ReadRecords(*field, value);
    } else {
      ReadValue(field->kind, field->rule == Rule::Repeated ? Add(*field, value, 1, SizeOf(field->kind)) : value);
    }
    // A repeated field stays the expected one, since its next element may follow.
    next = field->rule == Rule::Repeated ? field : field + 1;
  }
  if (unknown.empty()) return;
  auto& known = *reinterpret_cast<Unknown*>(record + layout.unknown);
  // Copies of a record share this string, so it may be changed only by its sole owner. With other
  // owners, or with none yet, a new string takes its place.
  if (known.use_count() == 1) {
    // In place: a record may come in a million pieces.
    std::const_pointer_cast<std::string>(known)->append(unknown);
  } else {
    known = std::make_shared<std::string>(known ? *known + unknown : std::move(unknown));
  }
}

void Decoder::ReadValue(Kind kind, void* to) {
  switch (kind) {
    case Kind::Int32:
      // Keeps the low 32 bits, which turns the ten bytes of a negative number back into it.
      return Store(to, static_cast<std::int32_t>(Number()));
    case Kind::SInt32:
      return Store(to, UnZigZag(static_cast<std::uint32_t>(Number())));
    case Kind::Int64:
      return Store(to, Number());
    case Kind::SInt64:
      return Store(to, UnZigZag(Number()));
    case Kind::Bool:
      return Store(to, Number() != 0);
    case Kind::Float:
      return Store(to, Load<float>(Take(4).data()));
    case Kind::Text:
      static_cast<std::string*>(to)->assign(Take(Number()));
      // One character replaces one, so the length stays the same. PutText swaps them back.
      std::ranges::replace(*static_cast<std::string*>(to), '<', engine::PlainText::kLess);
      return;
    case Kind::NeedText:
      *static_cast<Str*>(to) = engine::PlainText::In(std::string(Take(Number())));
      return;
    case Kind::Record:
      return;
  }
}

// Reads a whole run of records with the same key. The list grows once, before the loop, so
// `record` can step through it without being moved. For each element end_ is narrowed to its
// bytes, which is where Read stops, and is then restored; at_ already stands right behind the
// element.
void Decoder::ReadRecords(const Field& field, void* to) {
  const Layout& layout = *field.access->layout;
  std::size_t count = field.rule == Rule::Repeated ? CountRun(field.key) : 1;
  char* record = static_cast<char*>(Add(field, to, count, layout.size));
  const char* const end = end_;
  while (true) {
    const std::string_view bytes = Take(Number());
    at_ = bytes.data();
    end_ = at_ + bytes.size();
    Read(layout, record);
    end_ = end;
    if (--count == 0) return;
    record += layout.size;
    // Steps over the next key, which CountRun has already compared.
    Key();
  }
}

// Elements of one list mostly follow each other; their number saves growing the list step by step.
std::size_t Decoder::CountRun(std::uint32_t key) {
  // Looks ahead without storing anything, then goes back. The first key has been read already, so
  // the count starts at 1: three equal keys in a row give 3.
  const char* const start = at_;
  std::size_t count = 1;
  for (Take(Number()); at_ != end_ && Key() == key; Take(Number())) ++count;
  at_ = start;
  return count;
}

// Repeated numbers may also come as one field. Any other known field of a wrong wire type is an error.
bool Decoder::ReadPacked(const Layout& layout, std::uint32_t key, char* record) {
  for (const Field& field : layout.fields) {
    // Only tags are compared, since the whole key, wire type included, has failed to match.
    if (field.key >> 3 != key >> 3) continue;
    if (field.rule != Rule::Repeated || (key & 7) != Bytes) RaiseBytes("field of a wrong wire type");
    // Bounded by the field's own bytes, so that a number cut off at its end raises instead of
    // running into the next field.
    Decoder values(Take(Number()), memory_);
    while (values.at_ != values.end_) {
      values.ReadValue(field.kind, Add(field, record + field.offset, 1, SizeOf(field.kind)));
    }
    return true;
  }
  return false;
}

void Decoder::Skip(std::uint32_t key) {
  switch (key & 7) {
    case Varint:
      Number();
      return;
    case Fixed64:
      Take(8);
      return;
    case Bytes:
      Take(Number());
      return;
    case Fixed32:
      Take(4);
      return;
    // Wire types 3, 4, 6 and 7 end up here: their length can't be told, so reading can't go on
    // behind them.
    default:
      RaiseBytes("field of an unknown wire type");
  }
}

}  // namespace

std::size_t Decode(std::string_view bytes, const Layout& layout, void* record) {
  // The input size covers the contents of texts; lists and nested records are added as they are
  // read.
  std::size_t memory = bytes.size() + layout.size;
  Decoder(bytes, memory).Read(layout, static_cast<char*>(record));
  return memory;
}

std::string_view Encoder::Encode(const Record& record) {
  return record ? Encode(*record.LayoutOf(), record.Value()) : std::string_view();
}

std::string_view Encoder::Encode(const Layout& layout, const void* record) {
  // Starts at the end of the buffer again, over the bytes of the previous call.
  const char* const at = Put(layout, static_cast<const char*>(record), End());
  return {at, Written(at)};
}

[[gnu::always_inline]] inline char* Encoder::Put(const Layout& layout, const char* record, char* at) {
  // Written first and so placed last: unknown fields come out behind all known ones.
  if (auto& unknown = *reinterpret_cast<const Unknown*>(record + layout.unknown)) [[unlikely]]
    at = PutBytes(*unknown, at);
  const Field* const first = layout.fields.data();
  // Going from the last field to the first makes them come out in the order of the table.
  for (const Field* field = first + layout.fields.size(); field != first;) {
    --field;
    const char* const value = record + field->offset;
    if (field->access) [[unlikely]] {
      at = PutItems(*field, value, at);
    } else {
      at = PutValue(*field, value, at);
    }
  }
  return at;
}

char* Encoder::PutItems(const Field& field, const char* value, char* at) {
  const auto [items, count] = field.access->items(value);
  const char* const first = static_cast<const char*>(items);
  if (const Layout* const layout = field.access->layout) {
    for (const char* item = first + count * layout->size; item != first;) {
      item -= layout->size;
      // Counted from the end of the buffer, this stays right when Grow moves everything, where a
      // saved pointer would not. With 20 bytes before and 25 after, the length is 5.
      const std::size_t behind = Written(at);
      // The nested record may have used up the reserve, so room is made again before its length
      // and key.
      at = Room(Put(*layout, item, at), 0);
      at = PutKey(field, PutNumber(Written(at) - behind, at));
    }
    return at;
  }
  const std::size_t size = SizeOf(field.kind);
  for (const char* item = first + count * size; item != first;) at = PutValue(field, item -= size, at);
  return at;
}

// The value, then its key in front of it.
[[gnu::always_inline]] inline char* Encoder::PutValue(const Field& field, const char* value, char* at) {
  // Relies on the order of Kind again: everything up to Bool is written as a number, while Float
  // and the texts follow it.
  if (field.kind > Kind::Bool) [[unlikely]]
    return PutText(field, value, at);
  const std::uint64_t number = NumberOf(field.kind, value);
  if (number == 0 && field.rule == Rule::Optional) [[unlikely]]
    return at;
  return PutKey(field, PutNumber(number, Room(at, 0)));
}

char* Encoder::PutText(const Field& field, const char* value, char* at) {
  const bool optional = field.rule == Rule::Optional;
  if (field.kind == Kind::Float) {
    if (optional && Load<float>(value) == 0) return at;
    return PutKey(field, PutBytes({value, sizeof(float)}, at));
  }
  const bool need = field.kind == Kind::NeedText;
  // None is left out whatever the rule, while an empty text is left out only if the field is
  // optional.
  if (need && reinterpret_cast<const Str*>(value)->None()) return at;
  const std::string& text =
      need ? reinterpret_cast<const Str*>(value)->Text() : *reinterpret_cast<const std::string*>(value);
  if (optional && text.empty()) return at;
  at = PutBytes(text, at);
  // Swapped in the buffer, so the record itself stays unchanged.
  std::replace(at, at + text.size(), engine::PlainText::kLess, '<');
  return PutKey(field, PutNumber(text.size(), at));
}

inline char* Encoder::PutKey(const Field& field, char* at) {
  // Copies four bytes at once, though only the last frontSize of them belong to the key; the
  // others are overwritten later or lie in front of the result. Key 0x0A is stored as 00 00 00 0A,
  // and the start moves back by one. Four bytes must therefore be free here even for a short key.
  Store(at - 4, field.front);
  return at - field.frontSize;
}

inline char* Encoder::PutNumber(std::uint64_t value, char* at) {
  if (value < 0x80) [[likely]] {
    *--at = static_cast<char>(value);
    return at;
  }
  // The size must be known first, because the bytes run forward from their start. 300 has 9 bits:
  // (81 + 64) / 64 gives 2. A full 64 bits give 10.
  const int size = (std::bit_width(value) * 9 + 64) / 64;  // a byte for every seven bits, without a division
  char* to = at - size;
  for (; value >= 0x80; value >>= 7) *to++ = static_cast<char>(value | 0x80);
  *to = static_cast<char>(value);
  return at - size;
}

inline char* Encoder::PutBytes(std::string_view bytes, char* at) {
  at = Room(at, bytes.size()) - bytes.size();
  std::memcpy(at, bytes.data(), bytes.size());
  return at;
}

// Also leaves room for the two numbers that come before any value.
inline char* Encoder::Room(char* at, std::size_t size) {
  // The distance is signed because `at` may already lie below the limit, inside the reserve that
  // numbers and keys use up.
  return at - limit_ < static_cast<std::ptrdiff_t>(size) ? Grow(at, size) : at;
}

// Rare. Inlined, it makes each of its callers save every register.
[[gnu::noinline, gnu::cold]] char* Encoder::Grow(char* at, std::size_t size) {
  const std::size_t written = Written(at);
  // The constructor's call gets 1024 bytes this way. Later, with 1024 in use as the size, 1000
  // written and 5000 wanted, the larger of 2048 and 7024 is taken.
  const std::size_t grown = std::max<std::size_t>(size_ * 2, written + size + 1024);
  std::unique_ptr<char[]> buffer(new char[grown]);
  // The written bytes move to the end of the new buffer while the old one still exists. Afterwards
  // pointers into the old one are dead, so callers must go on with the returned one.
  if (written) std::memcpy(buffer.get() + grown - written, at, written);
  buffer_ = std::move(buffer);
  size_ = grown;
  // These 32 bytes hold a number of up to ten bytes and the four that PutKey stores, without
  // another check.
  limit_ = buffer_.get() + 32;
  return End() - written;
}

Record Record::Make(const Layout& layout) {
  // A record of 200 bytes gets a block of 296, with the count block of the shared_ptr starting at
  // 200.
  char* const block = static_cast<char*>(::operator new(layout.size + BehindRecord<char>::kSize));
  layout.construct(block);
  return {&layout, std::shared_ptr<void>(block, layout.destroy, BehindRecord<char>(block, layout.size))};
}

void Record::RaiseClass(const Layout& wanted) const {
  throw engine::Fault(engine::Fault::Kind::Cast, std::string(layout_->name) + " read as " + wanted.name);
}

}  // namespace msg
