#pragma once

#include "util/Text.h"
#include "util/json/JsonDocument.h"

// Reads cells by place or by name, with defaults. `from` is a list, a table or a row with names, and may be none.
namespace F::Utils {

inline Ptr<const JsonTable> ToJsonTable(std::string text) { return ReadJsonTable(std::move(text)); }

template <class From, class Where>
std::optional<JsonValue> Find(const From& from, const Where& where) {
  return from ? from->Find(where) : std::nullopt;
}

// `missing` stands for a cell that is not there; an unreadable one is 0.
template <class From, class Where>
int GetInt(const From& from, const Where& where, int missing = 0) {
  const auto value = Find(from, where);
  return value ? G::text::Int(value->Text(), 0) : missing;
}

// `missing` also stands for a cell that is no text.
template <class From, class Where>
G::Cell GetString(const From& from, const Where& where, G::Cell missing = {}) {
  const auto value = Find(from, where);
  return !value || value->Text().None() ? missing : value->Text();
}

template <class From, class Where>
const Cells* GetList(const From& from, const Where& where) {
  const auto value = Find(from, where);
  return value ? value->List() : nullptr;
}

// Raises when an element is no T. Any value is a `JsonValue`; numbers are read as texts, so none is an int.
template <class T, class From>
List<T> GetArray(const From& from, std::string_view key) {
  const Cells* list = GetList(from, key);
  if (!list) return {};
  std::vector<T> elements;
  for (std::size_t i = 0; i < list->size(); ++i) {
    if constexpr (std::same_as<T, JsonValue>) {
      elements.push_back((*list)[i]);
    } else if constexpr (std::same_as<T, G::Cell>) {
      elements.push_back((*list)[i].Text().Need());
    } else {
      throw Fault(Fault::Kind::Cast, "an element of " + std::string(key) + " is of another kind");
    }
  }
  return elements;
}

template <class From>
List<G::Cell> GetStringArray(const From& from, std::string_view key) {
  return GetArray<G::Cell>(from, key);
}

// A row whose cells are found by the names in the table's first row. Here letter case counts.
class NamedRow {
 public:
  NamedRow(const Cells& names, const Cells& row) : names_(names), row_(row) {}
  std::optional<JsonValue> Find(std::string_view name) const {
    for (std::size_t i = names_.size(); i-- > 0;) {
      if (names_[i].Text() == name) return row_[i];
    }
    return std::nullopt;
  }

 private:
  const Cells& names_;
  const Cells& row_;
};

// Calls act(const NamedRow*) for each row below the first. Raises at a row that is shorter than the names.
template <class Act>
void Resolve(const Cells* list, Act act) {
  if (!list || list->size() < 2) return;
  const Cells* names = (*list)[0].List();
  for (std::size_t i = 1; i < list->size(); ++i) {
    const Cells* row = (*list)[i].List();
    if (!names || !row || row->size() < names->size())
      throw Fault(Fault::Kind::Index, "a row is shorter than its names");
    const NamedRow named(*names, *row);
    act(&named);
  }
}

}  // namespace F::Utils
