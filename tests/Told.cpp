/*
 * Gathers the values that the client reads and, at the end of the process, writes them to a file
 * in the folder that TOLD names. Bytes read come through the hook `ReadWatch::hear` and are filed
 * under the chain of callers; messages come as records and are filed under dotted field names.
 * Both end in the shared `notes`, which outlive a `Told`. A `Told` has to be made on the game's
 * thread, further out on the stack than the reads, because its constructor notes both.
 */
#include "tests/Told.h"

#include <link.h>

#include <cstdlib>
#include <fstream>
#include <optional>
#include <thread>
#include <unordered_map>

#include "framework/GameFacade.h"
#include "net/NetworkProxy.h"
#include "net/wire/Layout.h"
#include "util/io/ReadWatch.h"

namespace {

struct Values {
  std::optional<std::string> first;
  bool vary = false;

  // Keeps the first value only; once another differs, `vary` stays true.
  void Add(std::string_view value) {
    if (!first) first = value;
    vary = vary || *first != value;
  }
};

// Of all tests that the process runs. A command's fields have no names, only the place in the code that reads them.
struct Notes {
  static constexpr int kFrames = 10;  // from the read outwards, as far as a list of records takes
  using Places = std::array<std::uint32_t, kFrames>;
  struct Hash {
    std::size_t operator()(const Places& places) const {
      // The numbers lie without gaps, so equal chains have equal bytes and equal hashes.
      return std::hash<std::string_view>()({reinterpret_cast<const char*>(places.data()), sizeof places});
    }
  };

  std::unordered_map<Places, Values, Hash> reads;
  std::map<std::string, Values> fields;

  ~Notes() {
    const char* const folder = std::getenv("TOLD");
    if (!folder) return;
    // The process id in the name keeps processes that run side by side from writing over each
    // other.
    std::ofstream file(std::string(folder) + "/" + std::to_string(getpid()));
    const auto write = [&](const Values& values) {
      // A value that never varied is written as the decimal codes of its bytes, so the text 12
      // becomes "49 50"; one that varied is only a star.
      for (const char byte : values.vary ? std::string() : *values.first)
        file << ' ' << int{static_cast<unsigned char>(byte)};
      file << (values.vary ? " *\n" : "\n");
    };
    for (const auto& [places, values] : reads) {
      for (const std::uint32_t place : places) file << place << ' ';
      file << '=';
      write(values);
    }
    for (const auto& [name, values] : fields) {
      file << name << " =";
      write(values);
    }
  }
};

Notes notes;
std::thread::id gameThread;
const void* lastFrame;  // the libraries beyond it keep no chain of frames

std::uintptr_t ProgramStart() {
  std::uintptr_t start = 0;
  dl_iterate_phdr(
      [](dl_phdr_info* first, std::size_t, void* found) {
        *static_cast<std::uintptr_t*>(found) = first->dlpi_addr;
        // The first entry is the program itself, and a result other than 0 ends the walk there.
        return 1;
      },
      &start);
  return start;
}

std::string TextOf(msg::Kind kind, const char* value) {
  using enum msg::Kind;
  const auto load = [value]<class T>(T) { return *reinterpret_cast<const T*>(value); };
  switch (kind) {
    case Int32:
    case SInt32:
      return std::to_string(load(std::int32_t()));
    case Int64:
    case SInt64:
      return std::to_string(load(std::int64_t()));
    case Bool:
      return std::to_string(load(false));
    case Float:
      return std::to_string(load(0.f));
    case Text:
      // The quotes tell an empty text from a kind that has no case here, which gives nothing at
      // all.
      return '"' + *reinterpret_cast<const std::string*>(value) + '"';
    case NeedText:
      return '"' + reinterpret_cast<const engine::Str*>(value)->Text() + '"';
    default:
      return "";
  }
}

}  // namespace

Told::Told() {
  gameThread = std::this_thread::get_id();
  lastFrame = __builtin_frame_address(0);
  F::IO::ReadWatch::hear = &HearRead;
  for (const msg::Layout* layout : msg::Messages) {
    if (!layout) continue;
    G::GameFacade::Instance().RegisterResp(layout->id, G::NetworkProxy::Instance(), [layout](const msg::Record& data) {
      HearRecord(layout->name, *layout, static_cast<const char*>(data.Value()));
    });
  }
}

Told::~Told() { F::IO::ReadWatch::hear = nullptr; }

void Told::HearMessage(int id, const msg::Record& data) {
  const msg::Layout* const layout = id < std::ssize(msg::Messages) ? msg::Messages[id] : nullptr;
  if (layout && data) HearRecord(layout->name, *layout, static_cast<const char*>(data.Value()));
}

// It reads the stack outside its own variables, which the address sanitizer would report.
[[clang::no_sanitize("address")]] void Told::HearRead(std::string_view bytes) {
  if (std::this_thread::get_id() != gameThread) return;
  static const std::uintptr_t start = ProgramStart();
  Notes::Places places{};
  auto frame = static_cast<void* const*>(__builtin_frame_address(0));
  for (std::uint32_t& place : places) {
    // `frame[1]` is the return address. Less the program's start it is the same in each run,
    // wherever the program was loaded.
    place = static_cast<std::uint32_t>(reinterpret_cast<std::uintptr_t>(frame[1]) - start);
    const auto outer = static_cast<void* const*>(frame[0]);
    // The stack grows downwards, so an outer frame must lie higher. Where the chain ends early,
    // the remaining places stay 0.
    if (outer <= frame || outer >= lastFrame) break;
    frame = outer;
  }
  notes.reads[places].Add(bytes);
}

void Told::HearRecord(const std::string& name, const msg::Layout& layout, const char* record) {
  for (const msg::Field& field : layout.fields) {
    const char* const value = record + field.offset;
    const std::string path = name + "." + field.name;
    if (!field.access) {
      notes.fields[path].Add(TextOf(field.kind, value));
      continue;
    }
    const auto [items, count] = field.access->items(value);
    // Only whether there are items counts: lists of 3 and of 5 are both "some".
    notes.fields[path].Add(count == 0 ? "none" : "some");
    for (std::size_t i = 0; field.access->layout && i < count; ++i) {
      // All items of a list share one path, so a field that differs between two items varies.
      HearRecord(path, *field.access->layout, static_cast<const char*>(items) + i * field.access->layout->size);
    }
  }
}
