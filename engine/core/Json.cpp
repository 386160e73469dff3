/*
 * Parses, holds and writes JSON values. The library's parser reports events to Reader, which keeps
 * the open containers on a stack of its own and moves a finished one into its parent; Take then
 * hands out the root. Writing goes the other way, by recursion into a library tree that is dumped
 * as text. Access to a value of the wrong kind ends in a Cast fault, to which JsonFields adds the
 * key on the way out.
 */
#include "engine/core/Json.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/core/PlainText.h"

namespace engine {

// Builds the tree while the parser walks the text, which stays flat however deep the text is.
class Json::Reader : public nlohmann::json_sax<nlohmann::json> {
 public:
  Reader(std::string_view text, std::string_view source) : text_(text), source_(source) {}

  bool null() override { return Put({}); }
  bool boolean(bool value) override { return Put(value); }
  bool number_integer(number_integer_t value) override { return Put(value); }
  bool number_unsigned(number_unsigned_t value) override {
    // The parser reports non-negative integers here. Those beyond int64, from 9223372036854775808
    // up, are kept as reals and may lose digits.
    return std::in_range<std::int64_t>(value) ? Put(value) : Put(static_cast<double>(value));
  }
  bool number_float(number_float_t value, const string_t&) override { return Put(value); }
  bool string(string_t& value) override { return Put(PlainText::In(std::move(value))); }
  bool binary(binary_t&) override { return false; }
  bool key(string_t& value) override {
    key_ = std::move(value);
    return true;
  }
  bool start_object(std::size_t) override { return Open(Object()); }
  bool start_array(std::size_t) override { return Open(List()); }
  bool end_object() override { return Close(); }
  bool end_array() override { return Close(); }

  bool parse_error(std::size_t position, const std::string&, const nlohmann::detail::exception& error) override {
    // The parser's own text begins with its error number and the place.
    std::string_view what = error.what();
    if (const auto at = what.find(" - "); at != what.npos) what.remove_prefix(at + 3);
    // It ends with what was read last, which may be a secret.
    Raise(position, what.substr(0, what.find("; last read")));
  }

  Json Take() { return std::move(root_); }

 private:
  struct Level {
    std::string key;
    Json value;
  };

  [[noreturn]] void Raise(std::size_t position, std::string_view what) {
    const std::string_view before = text_.substr(0, position ? position - 1 : 0);
    const auto line = std::count(before.begin(), before.end(), '\n') + 1;
    const auto column = before.size() - (before.rfind('\n') + 1) + 1;
    throw Fault(Fault::Kind::Format,
                source_ + ":" + std::to_string(line) + ":" + std::to_string(column) + ": " + std::string(what));
  }

  // Gives a finished value to the innermost open container, or makes it the root. An object takes
  // the waiting key_ and appends without a search, so repeated keys stay and Find picks among
  // them.
  bool Put(Json value) {
    if (open_.empty()) {
      root_ = std::move(value);
    } else if (Json& parent = open_.back().value; parent.kind() == Kind::List) {
      parent.Add(std::move(value));
    } else {
      std::get<std::vector<Member>>(parent.value_).push_back({std::move(key_), std::move(value)});
    }
    return true;
  }

  bool Open(Json value) {
    // The limit also bounds later walks over the parsed tree, such as the one in Write, which
    // recurse once for a level.
    if (open_.size() == 200) throw Fault(Fault::Kind::Format, source_ + ": nested too deeply");
    open_.push_back({std::move(key_), std::move(value)});
    return true;
  }

  // The level must leave the stack before Put, which adds to the top one. In {"a":[1]} the list
  // was opened with "a" saved beside it; here "a" becomes key_ again and the list goes into the
  // object under it.
  bool Close() {
    Level level = std::move(open_.back());
    open_.pop_back();
    key_ = std::move(level.key);
    return Put(std::move(level.value));
  }

  std::string_view text_;
  std::string source_;
  std::string key_;
  std::vector<Level> open_;
  Json root_;
};

Json Json::Parse(std::string_view text, std::string_view source) {
  Reader reader(text, source);
  nlohmann::json::sax_parse(text, &reader);
  return reader.Take();
}

Json::Json() = default;
Json::Json(std::nullptr_t) {}
Json::Json(std::string text) : value_(std::move(text)) {}
Json::Json(std::string_view text) : value_(std::string(text)) {}
Json::Json(const char* text) : value_(std::string(text)) {}
// A none text leaves the value null.
Json::Json(const Str& text) {
  if (!text.None()) value_ = text.Text();
}
Json::Json(double value) : value_(value) {}
Json::Json(Value value) : value_(std::move(value)) {}

Json Json::List() { return Json(Value(std::vector<Json>())); }
Json Json::Object() { return Json(Value(std::vector<Member>())); }

std::vector<Json> Json::Items() && { return std::as_const(*this).Items(); }
std::vector<Json::Member> Json::Members() && { return std::as_const(*this).Members(); }
Json Json::At(std::string_view key) && { return std::as_const(*this).At(key); }
Json Json::At(std::size_t i) && { return std::as_const(*this).At(i); }

// Goes through the shortest decimal digits that give the same float: 0.1f becomes the double 0.1,
// where a plain cast would be written as 0.10000000149011612.
Json::Json(float value) {
  std::array<char, 32> digits;
  const auto end = std::to_chars(digits.begin(), digits.end(), value).ptr;
  double shortest = 0;
  std::from_chars(digits.begin(), end, shortest);
  value_ = shortest;
}

std::string Json::Write(bool indented) const {
  using Tree = nlohmann::ordered_json;
  // Takes itself as the first argument, since a lambda has no name to call itself by.
  const auto convert = [](const auto& self, const Json& json) -> Tree {
    switch (json.kind()) {
      case Kind::Null:
        return nullptr;
      case Kind::Bool:
        return json.Bool();
      case Kind::Int:
        return json.Int();
      case Kind::Real:
        return json.Real();
      case Kind::Text:
        return PlainText::Out(json.Text());
      case Kind::List: {
        Tree::array_t items;
        for (const Json& item : json.Items()) items.push_back(self(self, item));
        return items;
      }
      case Kind::Object:
        break;
    }
    Tree::object_t members;
    for (const Member& member : json.Members()) {
      // Appending to the vector beneath the ordered map avoids its search for an equal key:
      // repeated keys survive, and a long object takes linear time.
      static_cast<std::vector<Tree::object_t::value_type>&>(members).emplace_back(member.key, self(self, member.value));
    }
    return members;
  };
  // Bytes that aren't valid UTF-8 become replacement characters, where the default handler would
  // throw.
  return convert(convert, *this).dump(indented ? 4 : -1, ' ', false, Tree::error_handler_t::replace);
}

std::int64_t Json::Int() const {
  if (const double* real = std::get_if<double>(&value_)) {
    // 3.0 gives 3, while 3.5, NaN and infinity fall through to the Cast fault. The limit is 2^63,
    // the first double too large for int64; casting it would be undefined.
    if (std::trunc(*real) == *real && std::abs(*real) < 0x1p63) return static_cast<std::int64_t>(*real);
  }
  return Get<std::int64_t>("integer");
}

double Json::Real() const {
  const std::int64_t* whole = std::get_if<std::int64_t>(&value_);
  return whole ? static_cast<double>(*whole) : Get<double>("number");
}

const Json* Json::Find(std::string_view key) const {
  const auto& members = Members();
  // Searches from the back, so the last of several equal keys wins.
  const auto found = std::find_if(members.rbegin(), members.rend(), [&](const Member& m) { return m.key == key; });
  return found == members.rend() ? nullptr : &found->value;
}

const Json& Json::At(std::string_view key) const& {
  const Json* value = Find(key);
  if (!value) throw Fault(Fault::Kind::Index, "no member \"" + std::string(key) + "\"");
  return *value;
}

const Json& Json::At(std::size_t i) const& {
  const auto& items = Items();
  if (i >= items.size()) RaiseIndex(static_cast<long long>(i), items.size());
  return items[i];
}

Json& Json::Set(std::string_view key, Json value) {
  if (IsNull()) value_ = std::vector<Member>();
  // Find raises Cast unless this is an object, so the std::get below can't fail. The const_cast is
  // sound because Set itself runs on a non-const value.
  if (Json* old = const_cast<Json*>(Find(key))) {
    *old = std::move(value);
  } else {
    std::get<std::vector<Member>>(value_).push_back({std::string(key), std::move(value)});
  }
  return *this;
}

Json& Json::Add(Json value) {
  if (IsNull()) value_ = std::vector<Json>();
  // Called for its check alone: a wrong kind raises a Fault here instead of
  // std::bad_variant_access below.
  Items();
  std::get<std::vector<Json>>(value_).push_back(std::move(value));
  return *this;
}

// The kinds must match too, so integer 1 differs from real 1.0, and the order of members counts.
bool operator==(const Json& a, const Json& b) { return a.value_ == b.value_; }

void Json::RaiseKind(const char* wanted) const {
  // Must keep the order of the alternatives in Value, as Kind must, because the variant's index
  // picks the name.
  static constexpr std::array kNames{"null", "truth value", "integer", "real", "text", "list", "object"};
  throw Fault(Fault::Kind::Cast, std::string(wanted) + " expected, found " + kNames.at(value_.index()));
}

void Json::RaiseRange(std::int64_t value) { throw Fault(Fault::Kind::Range, std::to_string(value) + " is too large"); }

// Nested records add their keys from the inside out, so the text reads as a path, such as "pet:
// level: 300 is too large". The kind of the fault is kept.
void JsonFields::RaiseAt(std::string_view key, const Fault& fault) {
  throw Fault(fault.kind(), std::string(key) + ": " + fault.what());
}

}  // namespace engine
