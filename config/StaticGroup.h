#pragma once

#include "config/IdIndex.h"
#include "engine/core/TypeName.h"
#include "util/Names.h"

namespace F {
class Cells;
class JsonTable;
}  // namespace F

namespace G {

// The rows of a table in its order. A view: the table keeps them. To sort or filter rows, copy them into a vector.
template <class T>
class Rows {
 public:
  class Iterator {
   public:
    using value_type = Row<T>;
    using reference = Row<T>;
    using pointer = void;
    using difference_type = std::ptrdiff_t;
    using iterator_category = std::forward_iterator_tag;

    Iterator() = default;
    explicit Iterator(const T* row) : row_(row) {}
    Row<T> operator*() const { return Row<T>(row_); }
    Iterator& operator++() {
      ++row_;
      return *this;
    }
    Iterator operator++(int) { return Iterator(row_++); }
    friend bool operator==(Iterator a, Iterator b) { return a.row_ == b.row_; }

   private:
    const T* row_ = nullptr;
  };

  Rows(const T* first, std::size_t count) : first_(first), count_(count) {}

  Iterator begin() const { return Iterator(first_); }
  Iterator end() const { return Iterator(first_ + count_); }
  std::size_t size() const { return count_; }
  bool empty() const { return count_ == 0; }
  Row<T> at(std::size_t i) const {
    if (i >= count_) engine::RaiseIndex(static_cast<long long>(i), count_);
    return Row<T>(first_ + i);
  }
  Row<T> front() const { return at(0); }
  Row<T> back() const { return at(count_ - 1); }

 private:
  const T* first_;
  std::size_t count_;
};

}  // namespace G

namespace F::Item {

// What a table must know of its record type. There are hundreds of types, so all else is written once for them all.
struct RecordType {
  void* (*make)(std::size_t count);
  void (*drop)(void* records);
  int (*load)(void* records, std::size_t i, const Cells* row);  // answers the record's id
};

// The records of a table, whatever their type. They live as long as the process.
class ItemGroup {
 public:
  ItemGroup(std::string_view record, std::string_view table, const RecordType& type);
  ItemGroup(const ItemGroup&) = delete;
  ~ItemGroup() { type_.drop(records_); }

  // As messages print it: "G.Model.PO.AffinagePo".
  const std::string name;
  const std::string table;

  // Makes the records of a table document, whose texts they show. Answers false, and stays empty, when one of the rows
  // is no list. Logs repeated ids.
  bool Load(Ptr<const JsonTable> document, bool isGlobal = false);
  void Clear();

 protected:
  int Find(int id) const { return index_.Find(id); }

  void* records_ = nullptr;
  std::size_t count_ = 0;

 private:
  const RecordType& type_;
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
    return place < 0 ? Row<T>::Missing(id) : Row<T>(First() + place);
  }
  // In the order of the table, repeated ids included.
  G::Rows<T> GetItemList() const { return {First(), count_}; }

 private:
  static void* Make(std::size_t count) { return new T[count]; }
  static void Drop(void* records) { delete[] static_cast<T*>(records); }
  static int LoadRecord(void* records, std::size_t i, const Cells* row) {
    T& record = static_cast<T*>(records)[i];
    record.Load(row);
    return record.id;
  }
  static constexpr RecordType kType{&Make, &Drop, &LoadRecord};

  StaticGroup() : ItemGroup(engine::ShortTypeName<T>(), T::ASSET_NAME, kType) {}
  const T* First() const { return static_cast<const T*>(records_); }
};

}  // namespace F::Item

namespace G {

// The first row of an id, or none.
template <class T>
Row<T> Find(int id) {
  return F::Item::StaticGroup<T>::Get().GetItem(id);
}

// All rows in the order of the table.
template <class T>
Rows<T> All() {
  return F::Item::StaticGroup<T>::Get().GetItemList();
}

}  // namespace G
