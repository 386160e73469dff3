/*
 * Registers table groups and entity groups under names that are unique across both kinds, loads
 * the tables and finds items by id. Groups have to be registered before LoadAll, which fetches
 * each table's text through the helper and passes it to the group. Rows are then found through the
 * functions stored with global groups, and entities through one map that the entity groups of all
 * types share.
 */
#include "config/ItemManager.h"

#include "framework/FrameworkLog.h"
#include "util/json/JsonDocument.h"
#include "util/json/Utils.h"

namespace F::Item {

bool ItemManager::HasGroup(std::string_view groupName) const {
  return entityGroups_.contains(groupName) ||
         std::ranges::any_of(_itemGroups, [&](const Entry& entry) { return entry.group->name == groupName; });
}

bool ItemManager::IsFree(std::string_view groupName) const {
  // An empty name is refused like a taken one, with the same log line.
  if (!groupName.empty() && !HasGroup(groupName)) return true;
  FrameworkLog::LogErrorFormat("item group [{0}] is exist.", groupName);
  return false;
}

bool ItemManager::Add(Entry entry) {
  if (!IsFree(entry.group->name)) return false;
  _itemGroups.push_back(entry);
  return true;
}

void ItemManager::LoadAll() {
  for (const Entry& entry : _itemGroups) {
    if (!Load(entry)) FrameworkLog::LogErrorFormat("item group [{0}] load error", entry.group->name);
  }
}

void ItemManager::Clear() {
  _itemGroups.clear();
  // The entity groups are statics that outlive this registry. Dropping the names alone would leave
  // their items in the shared map and their ids taken.
  for (const auto& [name, group] : entityGroups_) group.clear();
  entityGroups_.clear();
}

bool ItemManager::Load(const Entry& entry) {
  auto text = itemGroupHelper ? itemGroupHelper(entry.group->table) : std::nullopt;
  // A missing helper and a missing text both count as a failed load. The last argument is true for
  // global groups, the only ones registered with a find function.
  return text && entry.group->Load(ReadJsonTable(*std::move(text)), entry.find != nullptr);
}

std::vector<std::string> ItemManager::ColumnOf(std::string_view groupName, std::string_view column) const {
  const auto entry = std::ranges::find_if(_itemGroups, [&](const Entry& e) { return e.group->name == groupName; });
  if (entry == _itemGroups.end()) return {};
  // Fetches and parses the text again rather than using the loaded records, which are not
  // reachable by column name.
  const auto document = ReadJsonTable(itemGroupHelper(entry->group->table).value_or(""));
  const Cells* rows = Utils::GetList(document, entry->group->table);
  const Cells* names = rows && rows->size() > 0 ? (*rows)[0].List() : nullptr;
  if (!names) return {};
  // The first row holds the column names. With "id", "name" and a search for "name" the place is
  // 1, so the second cell of each later row is taken. An unknown column leaves the place at the
  // end, and the loop below doesn't run.
  std::size_t place = 0;
  while (place < names->size() && (*names)[place].Text().Text() != column) ++place;
  std::vector<std::string> texts;
  for (std::size_t i = 1; place < names->size() && i < rows->size(); ++i) {
    const Cells* row = (*rows)[i].List();
    // Rows without such a cell are left out, so a position in the result need not match the row's
    // number.
    if (const auto cell = row ? row->Find(place) : std::nullopt) texts.emplace_back(cell->Text().Text());
  }
  return texts;
}

Any ItemManager::GetStaticItem(int itemId) const {
  for (const Entry& entry : _itemGroups) {
    // Groups without a find function are passed over, and the first group that knows the id
    // answers.
    if (Any row = entry.find ? entry.find(itemId) : Any(); row) return row;
  }
  return {};
}

std::ptrdiff_t ItemManager::staticItemCount() const {
  std::ptrdiff_t count = 0;
  for (const Entry& entry : _itemGroups) count += entry.count ? entry.count() : 0;
  return count;
}

Any ItemManager::GetEntityItem(int itemId) {
  const auto found = EntityItems().find(itemId);
  return found == EntityItems().end() ? Any() : found->second;
}

std::unordered_map<int, Any>& EntityItems() {
  // Made on first use, so a group of any type can reach the map whatever the order of
  // registration.
  static engine::EngineStatic<std::unordered_map<int, Any>> items;
  return *items;
}

}  // namespace F::Item
