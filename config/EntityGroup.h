#pragma once

#include <unordered_map>
#include <unordered_set>
#include <utility>

#include "engine/Engine.h"
#include "util/Names.h"

namespace F::Item {

// The entities of all groups by id.
std::unordered_map<int, Any>& EntityItems();

// Things of one type, with an `id`, that are made at run time. An id is taken once among the groups of all types.
template <class T>
class EntityGroup {
 public:
  static EntityGroup& Get() {
    static engine::EngineStatic<EntityGroup> group;
    return *group;
  }

  std::size_t itemCount() const { return items_.size(); }
  // Raises when the id belongs to another type.
  Ptr<T> GetItem(int id) const {
    const auto found = EntityItems().find(id);
    return found == EntityItems().end() ? Ptr<T>() : found->second.template As<Ptr<T>>();
  }
  // In no order.
  const std::unordered_set<Ptr<T>>& GetItemCollection() const { return items_; }

  // False when the id is taken.
  bool AddItem(const Ptr<T>& item) {
    return EntityItems().try_emplace(item->id, item).second && items_.insert(item).second;
  }
  bool RemoveItem(int id) {
    const auto item = GetItem(id);
    return item && EntityItems().erase(id) && items_.erase(item);
  }
  void Clear() {
    for (const auto& item : std::exchange(items_, {})) EntityItems().erase(item->id);
  }

 private:
  std::unordered_set<Ptr<T>> items_;
};

}  // namespace F::Item
