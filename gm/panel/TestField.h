#pragma once

#include "net/wire/Layout.h"
#include "util/Names.h"

namespace G {

// A field of a message, as the message checker fills it. Integers, booleans and texts take values.
class TestField {
 public:
  using Value = std::variant<std::monostate, std::int64_t, bool, std::string>;  // the first leaves it unset
  static constexpr std::size_t kMostValues = 10'000;

  explicit TestField(const msg::Field& field) : field_(field) {}

  std::string_view Name() const { return field_.name; }
  std::string TypeName() const;

  // Pieces between commas: a value, "null", a range "1~3" or a table's column "T|Scene|id". At least one value; none
  // when a piece doesn't suit the field. Ranges stop just beyond `kMostValues`.
  std::optional<std::vector<Value>> BuildTestCaseList(std::string_view caseText) const;

  void Set(const msg::Record& record, const Value& value) const;
  std::string TextIn(const msg::Record& record) const;

 private:
  enum class Type { Int, Long, Bool, Text, Other };

  Type TypeOf() const;
  bool IsInteger() const { return TypeOf() == Type::Int || TypeOf() == Type::Long; }
  std::optional<std::int64_t> Integer(std::string_view piece) const;
  // Each is false when the text doesn't suit the field.
  bool AddPiece(std::vector<Value>& values, std::string_view piece) const;
  bool AddColumn(std::vector<Value>& values, std::string_view tableAndColumn) const;
  bool AddRange(std::vector<Value>& values, std::string_view from, std::string_view to) const;
  bool AddValue(std::vector<Value>& values, std::string_view piece) const;

  template <class T>
  T& In(const msg::Record& record) const {
    return *reinterpret_cast<T*>(static_cast<char*>(record.Value()) + field_.offset);
  }

  const msg::Field& field_;
};

}  // namespace G
