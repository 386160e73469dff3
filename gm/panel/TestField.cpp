/*
 * Turns the text a tester types for one message field into a list of values, and writes or reads
 * such a value in a record. BuildTestCaseList splits the text at commas and AddPiece sends each
 * piece to a column, range or single value, which all append to one vector. TypeOf sorts the
 * field's kind into a few groups, and nearly every other method branches on it. Set expects a
 * value that was built for the same field, since the variant alone doesn't tell which integer or
 * text type lies in the record.
 */
#include "gm/panel/TestField.h"

#include "config/ItemManager.h"
#include "framework/KFramework.h"
#include "resource/bundles/AssetBundleManager.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

std::string TestField::TypeName() const {
  static constexpr std::array kKinds = {"int32", "sint32", "int64", "sint64", "bool", "float", "string", "string"};
  const bool nested = field_.kind == msg::Kind::Record;
  // The array is indexed by the kind's number, so its order must follow msg::Kind. A record never
  // reaches it but takes the name from its layout.
  const std::string name = nested ? field_.access->layout->name : kKinds.at(static_cast<std::size_t>(field_.kind));
  return field_.rule == msg::Rule::Repeated ? name + "[]" : name;
}

TestField::Type TestField::TypeOf() const {
  using enum Type;
  static constexpr std::array kByKind = {Int, Int, Long, Long, Bool, Other, Text, Text, Other};
  // Repeated fields count as Other whatever their kind, so no value is written to them.
  return field_.rule == msg::Rule::Repeated ? Other : kByKind.at(static_cast<std::size_t>(field_.kind));
}

std::optional<std::vector<TestField::Value>> TestField::BuildTestCaseList(std::string_view caseText) const {
  std::vector<Value> values;
  bool suits = true;
  // After the first unsuitable piece the test of suits skips AddPiece for the rest.
  text::EachPiece(caseText, ',', [&](std::string_view piece) { suits = suits && AddPiece(values, piece); });
  if (!suits) return std::nullopt;
  // A reversed range or an empty column adds nothing; one unset value keeps the list from being
  // empty.
  if (values.empty()) values.emplace_back();
  return values;
}

bool TestField::AddPiece(std::vector<Value>& values, std::string_view piece) const {
  if (piece == "null") {
    values.emplace_back();
    return true;
  }
  // "T|Scene|id" reads column "id" of table "G.Model.PO.ScenePo".
  if (piece.size() > 2 && piece.starts_with("T|")) return AddColumn(values, piece.substr(2));
  const auto tilde = piece.find('~');
  if (tilde == piece.npos) return AddValue(values, piece);
  return !IsInteger() || AddRange(values, piece.substr(0, tilde), piece.substr(tilde + 1));
}

bool TestField::AddColumn(std::vector<Value>& values, std::string_view tableAndColumn) const {
  const auto bar = tableAndColumn.find('|');
  if (bar == tableAndColumn.npos) return false;
  const std::string table = Format("G.Model.PO.{0}Po", tableAndColumn.substr(0, bar));
  // The first change of scenes has closed the tables' bundle. Reading a table gives this hold up again.
  AssetBundleManager::LoadAssetSync("config_bundle_yul", "item");
  return std::ranges::all_of(KFramework::ItemManager().ColumnOf(table, tableAndColumn.substr(bar + 1)),
                             [&](const std::string& cell) { return AddValue(values, cell); });
}

bool TestField::AddRange(std::vector<Value>& values, std::string_view from, std::string_view to) const {
  const auto first = Integer(from), last = Integer(to);
  if (!first || !last) return false;
  // The size counts values of earlier pieces too, so a long range ends with 10001 in the list.
  // "3~1" adds nothing and still succeeds.
  for (auto n = *first; n <= *last && values.size() <= kMostValues; ++n) {
    values.emplace_back(n);
    // Going on from the highest int64 would overflow the counter.
    if (n == *last) break;  // which may be the highest there is
  }
  return true;
}

bool TestField::AddValue(std::vector<Value>& values, std::string_view piece) const {
  if (TypeOf() == Type::Bool) {
    values.emplace_back(piece == "1");
  } else if (TypeOf() == Type::Text) {
    // Texts are taken before the test for an empty piece, so an empty one is a real empty text
    // here, but unset for a number.
    values.emplace_back(std::string(piece));
  } else if (piece.empty()) {
    values.emplace_back();
  } else if (const auto number = Integer(piece)) {
    values.emplace_back(*number);
  } else {
    return false;
  }
  return true;
}

std::optional<std::int64_t> TestField::Integer(std::string_view piece) const {
  if (TypeOf() == Type::Int) return text::TryInt(piece);
  return TypeOf() == Type::Long ? text::TryLong(piece) : std::nullopt;
}

// An unset value matches no branch and leaves the record as it is.
void TestField::Set(const msg::Record& record, const Value& value) const {
  if (const auto* number = std::get_if<std::int64_t>(&value)) {
    if (TypeOf() == Type::Int) In<std::int32_t>(record) = static_cast<std::int32_t>(*number);
    if (TypeOf() == Type::Long) In<std::int64_t>(record) = *number;
  } else if (const auto* flag = std::get_if<bool>(&value)) {
    In<bool>(record) = *flag;
  } else if (const auto* words = std::get_if<std::string>(&value)) {
    // Both kinds count as Text but are stored as different types, so the kind decides which one is
    // written.
    if (field_.kind == msg::Kind::Text) In<std::string>(record) = *words;
    if (field_.kind == msg::Kind::NeedText) In<Str>(record) = *words;
  }
}

std::string TestField::TextIn(const msg::Record& record) const {
  switch (TypeOf()) {
    case Type::Int:
      return Format("{0}", In<std::int32_t>(record));
    case Type::Long:
      return Format("{0}", In<std::int64_t>(record));
    case Type::Bool:
      return Format("{0}", In<bool>(record));
    case Type::Text:
      return field_.kind == msg::Kind::Text ? In<std::string>(record) : In<Str>(record).Text();
    case Type::Other:
      return "";
  }
}

}  // namespace G
