#pragma once

namespace engine {

class JsonFields;

// A JSON value. Objects keep the order and the case of their keys.
// A record that lists its members in `void Fields(JsonFields& f)` is read with As<T>() and written with From().
class Json {
 public:
  enum class Kind { Null, Bool, Int, Real, Text, List, Object };
  struct Member;

  Json();
  Json(std::nullptr_t);
  Json(std::string text);
  Json(std::string_view text);
  Json(const char* text);
  Json(const Str& text);
  template <std::integral T>
  Json(T value);
  Json(double value);
  Json(float value);  // as short as the float reads, not as its nearest double
  static Json List();
  static Json Object();

  // Raises Format with source, line and column. At most 200 levels deep.
  static Json Parse(std::string_view text, std::string_view source = "JSON");
  std::string Write(bool indented = false) const;

  Kind kind() const { return static_cast<Kind>(value_.index()); }
  bool IsNull() const { return kind() == Kind::Null; }

  // These raise Cast on another kind.
  bool Bool() const { return Get<bool>("truth value"); }
  std::int64_t Int() const;  // also a real without a fraction
  double Real() const;       // also an integer
  const std::string& Text() const& { return Get<std::string>("text"); }
  const std::vector<Json>& Items() const& { return Get<std::vector<Json>>("list"); }
  const std::vector<Member>& Members() const& { return Get<std::vector<Member>>("object"); }

  // A member by its exact name, the last of a repeated one; null when missing, where At raises.
  const Json* Find(std::string_view key) const;
  const Json& At(std::string_view key) const&;
  const Json& At(std::size_t i) const&;
  // Out of a temporary they give values, so that a loop over one is safe.
  std::string Text() && { return std::as_const(*this).Text(); }
  std::vector<Json> Items() &&;
  std::vector<Member> Members() &&;
  Json At(std::string_view key) &&;
  Json At(std::size_t i) &&;

  // Null becomes an object or a list by its first entry. A taken key gets the new value in its old place.
  Json& Set(std::string_view key, Json value);
  Json& Add(Json value);

  // Null keeps the default, numbers are checked for range.
  template <class T>
  T As() const {
    T out{};
    Read(out);
    return out;
  }
  template <class T>
  void Read(T& out) const;
  template <class T>
  static Json From(const T& value);

  friend bool operator==(const Json& a, const Json& b);

 private:
  using Value =
      std::variant<std::monostate, bool, std::int64_t, double, std::string, std::vector<Json>, std::vector<Member>>;
  class Reader;
  explicit Json(Value value);
  [[noreturn]] void RaiseKind(const char* wanted) const;
  [[noreturn]] static void RaiseRange(std::int64_t value);
  template <class T>
  const T& Get(const char* wanted) const {
    const T* value = std::get_if<T>(&value_);
    if (!value) RaiseKind(wanted);
    return *value;
  }

  Value value_;
};

struct Json::Member {
  std::string key;
  Json value;
  friend bool operator==(const Member&, const Member&) = default;
};

template <std::integral T>
Json::Json(T value) : value_(static_cast<std::conditional_t<std::same_as<T, bool>, bool, std::int64_t>>(value)) {}

// Reads or writes the declared members of a record, in their order: an unknown key is skipped, a missing one keeps its
// default.
class JsonFields {
 public:
  template <class T>
  void operator()(std::string_view key, T& field) {
    if (to_) {
      to_->Set(key, Json::From(field));
    } else if (const Json* value = from_->Find(key)) {
      try {
        value->Read(field);
      } catch (const Fault& fault) {
        RaiseAt(key, fault);
      }
    }
  }

 private:
  friend class Json;
  explicit JsonFields(const Json& from) : from_(&from) {}
  explicit JsonFields(Json& to) : to_(&to) {}
  [[noreturn]] static void RaiseAt(std::string_view key, const Fault& fault);

  const Json* from_ = nullptr;
  Json* to_ = nullptr;
};

template <class T>
void Json::Read(T& out) const {
  if constexpr (std::same_as<T, Json>) {
    out = *this;
  } else if (IsNull()) {
    return;
  } else if constexpr (std::same_as<T, bool>) {
    out = Bool();
  } else if constexpr (std::is_enum_v<T>) {
    out = static_cast<T>(As<std::underlying_type_t<T>>());
  } else if constexpr (std::integral<T>) {
    const std::int64_t value = Int();
    if (!std::in_range<T>(value)) RaiseRange(value);
    out = static_cast<T>(value);
  } else if constexpr (std::floating_point<T>) {
    out = static_cast<T>(Real());
  } else if constexpr (std::same_as<T, std::string> || std::same_as<T, Str>) {
    out = Text();
  } else if constexpr (requires { out.Shared(); }) {  // Ptr or engine::List
    using Inner = std::remove_reference_t<decltype(*out)>;
    if constexpr (std::constructible_from<T, Inner>) {
      out = T(Inner());
    } else {
      out = New<Inner>();
    }
    Read(*out);
  } else if constexpr (requires { out.push_back({}); }) {
    out.clear();
    for (const Json& item : Items()) out.push_back(item.As<typename T::value_type>());
  } else {
    Members();  // raises when it is no object
    JsonFields fields(*this);
    out.Fields(fields);
  }
}

template <class T>
Json Json::From(const T& value) {
  if constexpr (std::is_enum_v<T>) {
    return Json(static_cast<std::underlying_type_t<T>>(value));
  } else if constexpr (std::convertible_to<T, Json>) {
    return value;
  } else if constexpr (requires { value.Shared(); }) {
    return value ? From(*value) : Json();
  } else if constexpr (
      requires { value.push_back; } || requires { typename T::value_type; }) {
    Json list = List();
    for (const auto& item : value) list.Add(From<typename T::value_type>(item));
    return list;
  } else {
    Json object = Object();
    JsonFields fields(object);
    const_cast<T&>(value).Fields(fields);  // one list of members serves both ways; writing only reads them
    return object;
  }
}

}  // namespace engine
