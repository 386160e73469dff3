#pragma once

#include "config/IdIndex.h"
#include "engine/TypeName.h"
#include "util/Names.h"

namespace F {
class Cells;
class JsonTable;
}  // namespace F

namespace F::Item {

// The records of a table, whatever their type. They live as long as the process.
class ItemGroup {
 public:
  virtual ~ItemGroup() = default;

  // As messages print it: "G.Model.PO.AffinagePo".
  const std::string name;
  const std::string table;

  // Makes the records of a table document, whose texts they show. Answers false, and stays empty, when one of the rows
  // is no list. Logs repeated ids.
  bool Load(Ptr<const JsonTable> document, bool isGlobal = false);
  void Clear();

 protected:
  ItemGroup(std::string_view record, std::string_view table);
  int Find(int id) const { return index_.Find(id); }

 private:
  virtual void Resize(std::size_t count) = 0;
  virtual int LoadItem(std::size_t i, const Cells* row) = 0;  // answers the record's id

  Ptr<const JsonTable> document_;
  G::IdIndex index_;
};

// The table of one record type, which has `ASSET_NAME`, `id` and `Load(row)`.
template <class T>
class StaticGroup final : public ItemGroup {
 public:
  static StaticGroup& Get() {
    static StaticGroup group;
    return group;
  }

  Row<T> GetItem(int id) const {
    const int place = Find(id);
    return place < 0 ? Row<T>() : list_[place];
  }
  // In the order of the table, repeated ids included.
  const std::vector<Row<T>>& GetItemList() const { return list_; }

 private:
  StaticGroup() : ItemGroup(engine::ShortTypeName<T>(), T::ASSET_NAME) {}

  void Resize(std::size_t count) override {
    items_ = std::make_unique<T[]>(count);
    list_.resize(count);
    for (std::size_t i = 0; i < count; ++i) list_[i] = Row<T>(&items_[i]);
  }
  int LoadItem(std::size_t i, const Cells* row) override {
    items_[i].Load(row);
    return items_[i].id;
  }

  std::unique_ptr<T[]> items_;
  std::vector<Row<T>> list_;
};

}  // namespace F::Item

namespace G {

// The first row of an id, or none.
template <class T>
Row<T> Find(int id) {
  return F::Item::StaticGroup<T>::Get().GetItem(id);
}

// All rows in the order of the table. To sort or filter them, copy the list.
template <class T>
const std::vector<Row<T>>& All() {
  return F::Item::StaticGroup<T>::Get().GetItemList();
}

}  // namespace G
