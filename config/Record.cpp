/*
 * Fills the fields of a record from the cells of a table row, matched by position. Each `Column`
 * carries the kind of its field, which decides the conversion and makes the cast from `void*`
 * valid.
 */
#include "config/Record.h"

#include "util/Text.h"
#include "util/json/JsonDocument.h"

namespace G {

void ReadColumns(const F::Cells* row, std::initializer_list<Column> columns) {
  if (!row) return;
  // Fields beyond the end of a short row keep their initial values.
  const std::size_t count = std::min(row->size(), columns.size());
  for (std::size_t i = 0; i < count; ++i) {
    const Column& column = columns.begin()[i];
    const F::JsonValue cell = (*row)[i];
    switch (column.kind_) {
      case Column::Kind::Int:
        *static_cast<int*>(column.field_) = text::Int(cell.Text(), 0);
        break;
      case Column::Kind::Text:
        *static_cast<Cell*>(column.field_) = cell.Text();
        break;
      case Column::Kind::List:
        *static_cast<const F::Cells**>(column.field_) = cell.List();
        break;
    }
  }
}

}  // namespace G
