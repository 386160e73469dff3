#pragma once

#include <cstdio>

#include "engine/core/Base64.h"
#include "engine/core/Json.h"
#include "engine/core/TypeName.h"
#include "net/wire/Codec.h"

// Writes records as JSON and reads them again. A record names its members:
//   void Fields(auto& f) { f("day", day, "taken", taken); }
// They may be numbers, texts, places, records of this kind or of the wire, and containers of all these.
namespace kept {

using engine::Json;

template <class T>
Json Write(const T& value);
template <class T>
void Read(const Json& from, T& value);

struct Writer {
  Json& to;
  void operator()(std::string_view name, const auto& member, const auto&... more) {
    to.Set(name, Write(member));
    if constexpr (sizeof...(more) > 0) (*this)(more...);
  }
};

// What is missing keeps its default.
struct Reader {
  const Json& from;
  void operator()(std::string_view name, auto& member, auto&&... more) {
    if (const Json* found = from.Find(name)) Read(*found, member);
    if constexpr (sizeof...(more) > 0) (*this)(more...);
  }
};

template <class T>
Json Write(const T& value) {
  if constexpr (requires { T::layout; }) {
    return engine::Base64::Encode(msg::Encoder().Encode(value));
  } else if constexpr (requires(Writer & f) { const_cast<T&>(value).Fields(f); }) {
    Json object = Json::Object();
    Writer writer{object};
    const_cast<T&>(value).Fields(writer);  // one list of members serves both ways
    return object;
  } else if constexpr (requires { value.Parts(); }) {
    return Write(value.Parts());
  } else if constexpr (requires { typename T::element_type; }) {  // shared
    return Write(*value);
  } else if constexpr (requires { value.second; }) {
    return Json::List().Add(Write(value.first)).Add(Write(value.second));
  } else if constexpr (requires { value.begin(); } && !std::convertible_to<T, std::string_view>) {
    Json list = Json::List();
    for (const auto& item : value) list.Add(Write(item));
    return list;
  } else {
    return Json::From(value);
  }
}

template <class T>
void Read(const Json& from, T& value) {
  if constexpr (requires { T::layout; }) {
    value = msg::Decode<T>(engine::Base64::Decode(from.Text()));
  } else if constexpr (requires(Reader & f) { value.Fields(f); }) {
    Reader reader{from};
    value.Fields(reader);
  } else if constexpr (std::same_as<T, engine::Vector3>) {
    value = {from.At(0).As<float>(), from.At(1).As<float>(), from.At(2).As<float>()};
  } else if constexpr (requires { typename T::element_type; }) {
    value = std::make_shared<typename T::element_type>();
    Read(from, *value);
  } else if constexpr (requires { value.second; }) {
    Read(from.At(0), value.first);
    Read(from.At(1), value.second);
  } else if constexpr (requires { typename T::mapped_type; }) {
    value.clear();
    for (const Json& item : from.Items()) {
      std::pair<typename T::key_type, typename T::mapped_type> entry;
      Read(item, entry);
      value.insert(std::move(entry));
    }
  } else if constexpr (requires { value.clear(); } && !std::convertible_to<T, std::string_view>) {
    value.clear();
    for (const Json& item : from.Items()) {
      typename T::value_type entry{};
      Read(item, entry);
      value.insert(value.end(), std::move(entry));
    }
  } else if constexpr (requires { value.fill({}); }) {
    for (std::size_t i = 0; i < value.size(); ++i) Read(from.At(i), value[i]);
  } else {
    from.Read(value);
  }
}

}  // namespace kept

// What the features remember, a record of each: `kept.Of<Signs>()`. Records that name their members last as long as
// the role, others as long as the server.
class Kept {
 public:
  template <class T>
  T& Of() {
    return const_cast<T&>(std::as_const(*this).Of<T>());
  }
  template <class T>
  const T& Of() const {
    const std::string name(engine::ShortTypeName<T>());
    Slot& slot = slots_[name];
    if (!slot.record) slot = Make<T>(name, slot.saved);
    if (slot.type != &kType<T>) throw engine::Fault("two features keep records called " + name);
    return *static_cast<const T*>(slot.record.get());
  }

  // As if it were one big record.
  void Fields(kept::Writer& f) {
    for (const auto& [name, slot] : slots_) {
      if (const engine::Json now = slot.record ? slot.write(slot.record.get()) : slot.saved; !now.IsNull())
        f(name, now);
    }
  }
  void Fields(kept::Reader& f) {
    for (const auto& [name, saved] : f.from.Members()) slots_[name] = {.saved = saved};
  }

 private:
  struct Slot {
    std::shared_ptr<void> record;  // made when it is first asked for
    const void* type = nullptr;
    engine::Json (*write)(const void* record) = nullptr;
    engine::Json saved;
  };
  template <class T>
  static constexpr char kType = 0;  // its address tells apart even those of the same name

  template <class T>
  static Slot Make(const std::string& name, const engine::Json& saved) {
    auto record = std::make_shared<T>();
    constexpr bool lasts = requires(kept::Writer & f) { record->Fields(f); };
    if constexpr (lasts) {
      try {
        if (!saved.IsNull()) kept::Read(saved, *record);
      } catch (const std::exception& error) {  // written by another version
        std::fprintf(stderr, "stand-in: %s begins anew: %s\n", name.c_str(), error.what());
        *record = T();
      }
    }
    const auto write = [](const void* value) {
      if constexpr (lasts) return kept::Write(*static_cast<const T*>(value));
      return engine::Json();
    };
    return {record, &kType<T>, write, {}};
  }

  mutable std::map<std::string, Slot> slots_;
};
