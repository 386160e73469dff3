#include "config/ItemManager.h"

#include "framework/FrameworkLog.h"
#include "util/json/JsonDocument.h"

namespace F::Item {

bool ItemManager::HasGroup(std::string_view groupName) const {
  return std::ranges::any_of(_itemGroups, [&](const Entry& entry) { return entry.group->name == groupName; });
}

bool ItemManager::AddStaticGroup(ItemGroup& group, bool isGlobal) {
  if (HasGroup(group.name)) {
    FrameworkLog::LogErrorFormat("item group [{0}] is exist.", group.name);
    return false;
  }
  _itemGroups.push_back({&group, isGlobal});
  return true;
}

void ItemManager::LoadAll() {
  for (const Entry& entry : _itemGroups) {
    if (!Load(entry)) FrameworkLog::LogErrorFormat("item group [{0}] load error", entry.group->name);
  }
}

bool ItemManager::Load(const Entry& entry) const {
  auto text = itemGroupHelper ? itemGroupHelper(entry.group->table) : std::nullopt;
  return text && entry.group->Load(ReadJsonTable(*std::move(text)), entry.isGlobal);
}

std::unordered_map<int, Any>& EntityItems() {
  static std::unordered_map<int, Any> items;
  if (items.empty()) engine::AtReset([] { items.clear(); });
  return items;
}

}  // namespace F::Item
