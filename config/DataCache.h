#pragma once

#include "util/Names.h"
#include "util/TypeNames.h"

namespace G {

// Records that come from no table, by their type.
class DataCache {
 public:
  std::map<std::string, Any, std::less<>> dicGamePos;  // a List<Ptr<T>> under the short name of T

  // Both give none when there is no such thing.
  template <class T>
  List<Ptr<T>> getGamePoList() const {
    const auto found = dicGamePos.find(ShortName<T>());
    return found == dicGamePos.end() ? nullptr : found->second.template As<List<Ptr<T>>>();
  }
  template <class T>
  Ptr<T> getGamePo(int id) const {
    const auto records = getGamePoList<T>();
    if (!records) return {};
    const auto found = std::ranges::find(records, id, [](const Ptr<T>& record) { return record->id; });
    return found == records.end() ? nullptr : *found;
  }
};

}  // namespace G
