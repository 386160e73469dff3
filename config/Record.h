#pragma once

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "util/Cell.h"

// What records of tables are made of: plain structs with a field for each column.
namespace G {

// A field that takes a column: a number, a text or a list.
class Column {
 public:
  Column(int& field) : kind_(Kind::Int), field_(&field) {}
  Column(Cell& field) : kind_(Kind::Text), field_(&field) {}
  Column(const F::Cells*& field) : kind_(Kind::List), field_(&field) {}

 private:
  friend void ReadColumns(const F::Cells* row, std::initializer_list<Column> columns);
  enum class Kind { Int, Text, List };
  Kind kind_;
  void* field_;
};

void ReadColumns(const F::Cells* row, std::initializer_list<Column> columns);

// Reads all columns in order. What is missing or of another kind is 0 or none.
template <class... Fields>
void ReadRow(const F::Cells* row, Fields&... fields) {
  ReadColumns(row, {Column(fields)...});
}

}  // namespace G

// A getter for a localized text, looked up on every read.
#define LOCAL_TEXT(name, nameId) \
  Str name() const { return KLocalization::GetLocalString(nameId); }
