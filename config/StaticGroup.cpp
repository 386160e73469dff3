/*
 * Turns a table document into an array of records and an index by id, for whatever type
 * `RecordType` describes. `Load` starts from an empty group, and `Clear` releases everything, also
 * at an engine reset.
 */
#include "config/StaticGroup.h"

#include "engine/Engine.h"
#include "framework/FrameworkLog.h"
#include "util/json/Utils.h"

namespace F::Item {

ItemGroup::ItemGroup(std::string_view record, std::string_view table, const RecordType& type)
    : name("G.Model.PO." + std::string(record)), table(table), type_(type) {}

bool ItemGroup::Load(Ptr<const JsonTable> document, bool isGlobal) {
  Clear();
  const Cells* rows = Utils::GetList(document, table);
  // A table with nothing but its heading row is valid and gives an empty group.
  if (!rows || rows->size() < 2) return true;
  const std::size_t count = rows->size() - 1;  // the first one holds the names
  for (std::size_t i = 1; i <= count; ++i) {
    // All rows are checked before anything is made, so a failure leaves nothing to undo.
    if (!(*rows)[i].List()) return false;
  }
  engine::AtReset([this] { Clear(); });
  // Records may hold views into the document, so it is kept as long as they are.
  document_ = std::move(document);
  records_ = type_.make(count);
  count_ = count;
  index_.Reserve(count);
  for (std::size_t i = 0; i < count; ++i) {
    const int id = type_.load(records_, i, (*rows)[i + 1].List());
    // The record of a repeated id stays in the list, but lookups by id find the first.
    if (index_.Add(id, static_cast<int>(i))) continue;
    if (isGlobal) {
      FrameworkLog::LogFormat("global static item id [{0}] repeat.", id);
    } else {
      FrameworkLog::LogFormat("group {0} item id [{1}] repeat.", name, id);
    }
  }
  return true;
}

void ItemGroup::Clear() {
  index_ = {};
  // The pointer is null after this, so a second `Clear` or the destructor does not delete the
  // records again.
  type_.drop(std::exchange(records_, nullptr));
  count_ = 0;
  document_ = nullptr;
}

}  // namespace F::Item
