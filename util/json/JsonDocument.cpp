#include "util/json/JsonDocument.h"

#include <cstring>
#include <memory_resource>

namespace F {
namespace {

struct JsonDocument {
  explicit JsonDocument(std::string text) : text(std::move(text)), memory(this->text.size() / 4 + 1024) {}
  std::string text;
  std::pmr::monotonic_buffer_resource memory;
};

// Names in an order of their own: short ones first, letter case ignored.
int JsonCompareKeys(std::string_view a, std::string_view b) {
  if (a.size() != b.size()) return a.size() < b.size() ? -1 : 1;
  const auto lower = [](unsigned char c) { return c >= 'A' && c <= 'Z' ? c + 32 : c; };
  for (std::size_t i = 0; i < a.size(); ++i) {
    if (const int difference = lower(a[i]) - lower(b[i])) return difference;
  }
  return 0;
}

}  // namespace

// Works in place: texts stay where they are, escapes are shortened there. The text ends with a zero, so the loops over
// its characters need to look for the end only there.
class JsonReader {
 public:
  explicit JsonReader(JsonDocument& document)
      : memory_(document.memory),
        text_(document.text.data()),
        at_(text_ + std::min(document.text.find_first_of("{["), document.text.size())),
        end_(text_ + document.text.size()) {
    open_.reserve(4096);
  }

  const JsonTable* Read() {
    const Bits value = at_ == end_ ? Bits{JsonValue::None_} : ReadValue();
    return tooDeep_ ? nullptr : JsonValue(text_, value).Table();
  }

 private:
  using Bits = JsonValue::Bits;
  static constexpr int kDeepest = 200;

  // What may end a run of characters.
  enum Stop : std::uint8_t { kWordEnd = 1, kStringEnd = 2 };
  static constexpr auto kStops = [] {
    std::array<std::uint8_t, 256> stops{};
    for (const unsigned char c : {',', ']', '}', ':', '\0'}) stops[c] |= kWordEnd;
    for (const unsigned char c : {'"', '\\', '\0'}) stops[c] |= kStringEnd;
    return stops;
  }();
  void RunTo(Stop stop) {
    char* at = at_;
    for (;; ++at) {
      if (kStops[static_cast<unsigned char>(*at)] & stop && (*at || at == end_)) break;
    }
    at_ = at;
  }

  // At a character that is no blank.
  Bits ReadValue() {
    switch (*at_) {
      case '"':
        return ReadString();
      case '{':
        return Nested(&JsonReader::ReadTable);
      case '[':
        return Nested(&JsonReader::ReadList);
      case '}':
      case ']':
      case ':':
      case ',':
        ++at_;
        return JsonValue::None_;
      default:
        return ReadWord();
    }
  }

  Bits Nested(Bits (JsonReader::*read)()) {
    if (depth_ == kDeepest) {
      tooDeep_ = true;
      at_ = end_;
      return JsonValue::None_;
    }
    ++depth_;
    ++at_;
    const std::size_t from = open_.size();
    const Bits value = (this->*read)();
    open_.resize(from);
    --depth_;
    return value;
  }

  // A text that ends early gives what was read so far, in both.
  Bits ReadList() {
    const std::size_t from = open_.size();
    while (at_ != end_) {
      SkipBlanks();
      if (at_ == end_) return JsonValue::None_;
      if (*at_ == ']') {
        ++at_;
        break;
      }
      if (*at_ == ',') {
        ++at_;
      } else {
        open_.push_back(ReadValue());
      }
    }
    return Keep(from, open_.size() - from) | JsonValue::List_;
  }

  Bits ReadTable() {
    const std::size_t from = open_.size();
    while (at_ != end_) {
      SkipBlanks();
      if (at_ == end_) return JsonValue::None_;
      if (*at_ == '}') {
        ++at_;
        break;
      }
      if (*at_ == ',') {
        ++at_;
      } else if (*at_ == '"') {
        const Bits key = ReadString();
        if (TextOf(key).empty()) continue;
        SkipBlanks();
        if (at_ == end_ || *at_ != ':') continue;
        ++at_;
        SkipBlanks();
        const Bits value = at_ == end_ ? Bits{JsonValue::None_} : ReadValue();
        open_.push_back(key);
        open_.push_back(value);
      } else {
        return JsonValue::None_;
      }
    }
    return Keep(from, SortEntries(from)) | JsonValue::Table_;
  }

  // Sorts the entries from `from` on by key, drops the earlier of equal keys and tells how many values remain.
  std::size_t SortEntries(std::size_t from) {
    using Entry = std::array<Bits, 2>;
    const std::size_t count = (open_.size() - from) / 2;
    if (count < 2) return count * 2;
    std::vector<Entry> entries(count);
    std::memcpy(entries.data(), &open_[from], count * sizeof(Entry));
    std::ranges::sort(entries, [&](const Entry& a, const Entry& b) {
      const int order = JsonCompareKeys(TextOf(a[0]), TextOf(b[0]));
      return order ? order < 0 : a[0] > b[0];  // of equal keys the one that stands later in the text comes first
    });
    const auto rest = std::ranges::unique(
        entries, [&](const Entry& a, const Entry& b) { return JsonCompareKeys(TextOf(a[0]), TextOf(b[0])) == 0; });
    entries.erase(rest.begin(), rest.end());
    std::memcpy(&open_[from], entries.data(), entries.size() * sizeof(Entry));
    return entries.size() * 2;
  }

  // Moves `size` values from the open ones to the document's memory.
  Bits Keep(std::size_t from, std::size_t size) {
    void* place = memory_.allocate(sizeof(Cells) + size * sizeof(Bits), alignof(Cells));
    new (place) Cells(text_, size);
    if (size) std::memcpy(static_cast<char*>(place) + sizeof(Cells), &open_[from], size * sizeof(Bits));
    return reinterpret_cast<Bits>(place);
  }

  Bits ReadString() {
    char* const from = ++at_;
    RunTo(kStringEnd);
    char* to = at_;
    while (at_ != end_ && *at_ != '"') {
      if (*at_ != '\\') {
        *to++ = *at_++;
      } else if (++at_ != end_) {
        const char escape = *at_++;
        switch (escape) {
          case 'n':
            *to++ = '\n';
            break;
          case 'r':
            *to++ = '\r';
            break;
          case 't':
            *to++ = '\t';
            break;
          case '"':
          case '\\':
            *to++ = escape;
            break;
          default:
            *to++ = '\\';
            *to++ = escape;
        }
      }
    }
    if (at_ != end_) ++at_;
    return Text(from, to);
  }

  // Blanks inside and behind a word belong to it.
  Bits ReadWord() {
    const char* const from = at_;
    RunTo(kWordEnd);
    return Text(from, at_);
  }

  Bits Text(const char* from, const char* to) const {
    return Bits(from - text_) << 32 | Bits(to - from) << 2 | JsonValue::Text_;
  }
  std::string_view TextOf(Bits bits) const { return JsonValue(text_, bits).Text().Text(); }

  // Mostly there is nothing to skip.
  void SkipBlanks() {
    if (!Plain(*at_)) SkipSomeBlanks();
  }
  static bool Plain(unsigned char c) { return c > ' ' && c < 0xC2; }
  void SkipSomeBlanks() {
    while (!Plain(*at_) && at_ != end_) {
      const int length = *at_ == ' ' || (*at_ >= '\t' && *at_ <= '\r') ? 1 : WideBlank();
      if (!length) return;
      at_ += length;
    }
  }
  // The length of a blank beyond ASCII, or 0.
  int WideBlank() const {
    const std::string_view rest(at_, end_ - at_);
    for (const std::string_view blank :
         {"\u0085", "\u00A0", "\u1680", "\u2028", "\u2029", "\u202F", "\u205F", "\u3000"}) {
      if (rest.starts_with(blank)) return static_cast<int>(blank.size());
    }
    return rest.starts_with("\xE2\x80") && rest.size() > 2 && rest[2] <= '\x8A' ? 3 : 0;  // U+2000 to U+200A
  }

  std::pmr::monotonic_buffer_resource& memory_;
  char* const text_;
  char* at_;
  char* const end_;
  std::vector<Bits> open_;  // the values of the lists and tables that are not closed yet
  int depth_ = 0;
  bool tooDeep_ = false;
};

std::optional<JsonValue> JsonTable::Find(std::string_view key) const {
  std::size_t low = 0;
  std::size_t high = entries_.size() / 2;
  while (low < high) {
    const std::size_t middle = (low + high) / 2;
    const int order = JsonCompareKeys(entries_[2 * middle].Text().Text(), key);
    if (order == 0) return entries_[2 * middle + 1];
    if (order < 0) {
      low = middle + 1;
    } else {
      high = middle;
    }
  }
  return std::nullopt;
}

Ptr<const JsonTable> ReadJsonTable(std::string text) {
  if (text.size() >= 1u << 30) return {};  // lengths have 30 bits
  const auto document = std::make_shared<JsonDocument>(std::move(text));
  const JsonTable* table = JsonReader(*document).Read();
  return table ? Ptr<const JsonTable>(std::shared_ptr<const JsonTable>(document, table)) : nullptr;
}

}  // namespace F
