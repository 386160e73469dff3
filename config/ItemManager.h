#pragma once

#include "config/EntityGroup.h"
#include "config/StaticGroup.h"
#include "framework/FrameworkModule.h"

namespace F::Item {

// Loads the tables, one after the other, and finds by id alone the rows of global tables and the entities.
class ItemManager : public FrameworkModule {
 public:
  // Answers the text of a table, or none.
  using ItemGroupHelper = std::function<std::optional<std::string>(std::string_view table)>;

  void SetItemGroupHelper(ItemGroupHelper helper) { itemGroupHelper = std::move(helper); }

  bool HasGroup(std::string_view groupName) const;
  // Each gives false, and a log line, when the name is taken. The ids of global groups are unique among all of them.
  bool AddStaticGroup(ItemGroup& group) { return Add({&group}); }
  template <class T>
  bool AddGlobalGroup() {
    return Add({&StaticGroup<T>::Get(),
                [](int id) {
                  const auto row = G::Find<T>(id);
                  return row ? Any(row) : Any();
                },
                [] {
                  const auto rows = G::All<T>();
                  return std::ranges::count_if(rows, [](const auto& row) { return row == G::Find<T>(row->id); });
                }});
  }
  template <class T>
  bool AddEntityGroup(std::string_view groupName) {
    return IsFree(groupName) &&
           entityGroups_.emplace(groupName, Entities{&typeid(T), [] { EntityGroup<T>::Get().Clear(); }}).second;
  }
  // A table that fails is logged and stays empty.
  void LoadAll();
  // Forgets every group and item. The records of the tables stay, since rows point at them.
  void Clear();
  // The texts of a column in all rows, for tools that know table and column by name only. Empty when either is unknown.
  std::vector<std::string> ColumnOf(std::string_view groupName, std::string_view column) const;

  // A `Row` of its record, or none.
  Any GetStaticItem(int itemId) const;
  bool HasStaticItem(int itemId) const { return !GetStaticItem(itemId).None(); }
  std::ptrdiff_t staticItemCount() const;  // of ids

  // A `Ptr` to its type, or none.
  static Any GetEntityItem(int itemId);
  static bool HasEntityItem(int itemId) { return EntityItems().contains(itemId); }
  static std::size_t entityItemCount() { return EntityItems().size(); }

  // Null unless entities of that type were registered under the name.
  template <class T>
  EntityGroup<T>* GetGroup(std::string_view groupName) const {
    const auto found = entityGroups_.find(groupName);
    return found != entityGroups_.end() && *found->second.type == typeid(T) ? &EntityGroup<T>::Get() : nullptr;
  }
  template <class T>
  bool AddEntityItem(std::string_view groupName, const Ptr<T>& item) {
    auto* group = GetGroup<T>(groupName);
    return group && group->AddItem(item);
  }
  template <class T>
  bool RemoveEntityItem(std::string_view groupName, int itemId) {
    auto* group = GetGroup<T>(groupName);
    return group && group->RemoveItem(itemId);
  }

 private:
  struct Entry {
    ItemGroup* group;
    // Of a global group: a row of it, or none, and how many ids it has.
    Any (*find)(int id) = nullptr;
    std::ptrdiff_t (*count)() = nullptr;
  };
  struct Entities {
    const std::type_info* type;
    void (*clear)();
  };

  bool IsFree(std::string_view groupName) const;
  bool Add(Entry entry);
  bool Load(const Entry& entry);

  ItemGroupHelper itemGroupHelper;
  std::vector<Entry> _itemGroups;  // in the order of registration
  std::map<std::string, Entities, std::less<>> entityGroups_;
};

}  // namespace F::Item
