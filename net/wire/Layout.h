#pragma once

#include <cstddef>
#include <span>
#include <vector>

#include "net/wire/Record.h"

// How records lie in memory and on the wire: the tables that the generated sources fill and the codec reads.
namespace msg {

enum class Kind : std::uint8_t { Int32, SInt32, Int64, SInt64, Bool, Float, Text, NeedText, Record };
enum class Rule : std::uint8_t { Required, Optional, Repeated };

// The values behind a list or behind a record that may be none.
struct Access {
  struct Items {
    const void* first;
    std::size_t count;
  };
  Items (*items)(const void* field);
  void* (*add)(void* field, std::size_t count);  // the first of the new ones
  const Layout* layout;                          // of the records, else null
};

struct Field {
  const char* name;
  const Access* access;
  std::uint32_t key;  // tag and wire type as one number
  std::uint16_t offset;
  Kind kind;
  Rule rule;
  std::uint8_t frontSize = 0;  // of the key's bytes, which stand at the end of the four of `front`
  std::uint32_t front = 0;

  constexpr Field(const char* name, const Access* access, std::uint32_t key, std::size_t offset, Kind kind, Rule rule)
      : name(name), access(access), key(key), offset(static_cast<std::uint16_t>(offset)), kind(kind), rule(rule) {
    for (; key >= 0x80; key >>= 7) front |= (key % 0x80 + 0x80) << 8 * frontSize++;
    front |= key << 8 * frontSize++;
    front <<= 8 * (4 - frontSize);
  }
};

struct Layout {
  const char* name;
  std::uint16_t id;  // 0 for a record that only others carry
  std::uint16_t size;
  std::uint16_t unknown;
  std::span<const Field> fields;  // by tag
  void (*construct)(void* memory);
  void (*destroy)(void* record);
};

// The messages by id; null where an id has none.
extern const std::span<const Layout* const> Messages;

template <class T>
constexpr const Layout* LayoutOf() {
  if constexpr (requires { T::layout; }) {
    return &T::layout;
  } else {
    return nullptr;
  }
}

template <class T>
constexpr Access ListOf{[](const void* field) {
                          auto& list = *static_cast<const std::vector<T>*>(field);
                          return Access::Items{list.data(), list.size()};
                        },
                        [](void* field, std::size_t count) -> void* {
                          auto& list = *static_cast<std::vector<T>*>(field);
                          list.resize(list.size() + count);
                          return list.data() + list.size() - count;
                        },
                        LayoutOf<T>()};

// A record that comes twice is merged into the first.
template <class T>
constexpr Access OneOf{[](const void* field) {
                         auto& record = *static_cast<const Ptr<T>*>(field);
                         return Access::Items{record.Get(), record ? 1u : 0u};
                       },
                       [](void* field, std::size_t) -> void* {
                         auto& record = *static_cast<Ptr<T>*>(field);
                         if (!record) record = engine::New<T>();
                         return record.Get();
                       },
                       LayoutOf<T>()};

template <class T>
void Construct(void* memory) {
  new (memory) T;
}
template <class T>
void Destroy(void* record) {
  static_cast<T*>(record)->~T();
}

}  // namespace msg
