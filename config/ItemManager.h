#pragma once

#include "config/EntityGroup.h"
#include "config/StaticGroup.h"
#include "framework/FrameworkModule.h"

namespace F::Item {

// Loads the tables, one after the other.
class ItemManager : public FrameworkModule {
 public:
  // Answers the text of a table, or none.
  using ItemGroupHelper = std::function<std::optional<std::string>(std::string_view table)>;

  void SetItemGroupHelper(ItemGroupHelper helper) { itemGroupHelper = std::move(helper); }

  bool HasGroup(std::string_view groupName) const;
  // False, and a log line, when the group is there already. The ids of global groups are unique among all of them.
  bool AddStaticGroup(ItemGroup& group, bool isGlobal = false);
  // A table that fails is logged and stays empty.
  void LoadAll();

 private:
  struct Entry {
    ItemGroup* group;
    bool isGlobal;
  };

  bool Load(const Entry& entry) const;

  ItemGroupHelper itemGroupHelper;
  std::vector<Entry> _itemGroups;  // in the order of registration
};

}  // namespace F::Item
