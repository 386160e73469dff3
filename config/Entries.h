#pragma once

#include "util/IdNumberVo.h"
#include "util/OrderedMap.h"
#include "util/Text.h"

namespace F {
class Cells;
}

namespace G {

// A gain: an item, a resource point or an attribute, and how much of it.
struct AwardVo {
  int itemId = 0;
  std::int64_t itemNum = 0;
};

struct Reward {
  int itemId = 0;
  int itemNum = 0;

  void setValue(int id, int num) { *this = {id, num}; }
};

// Columns that hold several small records: "a|b|c,a|b|c" or a list of lists.
class Entries {
 public:
  // `bad` stands for what is missing or no number: 0, or -1, which is logged.
  Entries(Cell text, int size, text::Bad bad = text::Bad::Zero);
  Entries(const F::Cells* list, int size, text::Bad bad = text::Bad::Zero);

  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }

 private:
  using Entry = std::array<int, 3>;
  Entry Read(const auto& cellAt, int size, text::Bad bad);

  std::vector<Entry> entries_;
};

// Records of two or three numbers.
template <class T, class Column>
std::vector<T> ReadEntries(const Column& column, text::Bad bad = text::Bad::Zero) {
  constexpr bool three = requires(int i) { T{i, i, i}; };
  std::vector<T> records;
  for (const auto& [a, b, c] : Entries(column, three ? 3 : 2, bad)) {
    if constexpr (three) {
      records.push_back({a, b, c});
    } else {
      records.push_back({a, b});
    }
  }
  return records;
}

// The only entry of a column "a|b"; zeros when it is empty.
template <class T>
T ReadEntry(Cell text) {
  const auto records = ReadEntries<T>(text);
  return records.empty() ? T{} : records.front();
}

// Attributes with their values. The last of equal attributes counts.
using AttributeMap = OrderedMap<int, int>;
AttributeMap ReadAttributes(Cell text);

// Only those that the tips of martial arts show: most health, damage and defence of inner arts. What is no number is
// logged and -1.
AttributeMap ReadInnerArtAttributes(Cell text);
constexpr bool IsInnerArtAttribute(int id) { return id == 6 || id == 9 || id == 10; }

// The numbers of a list cell; what is no number is logged and -1.
std::vector<int> ReadNumbers(const F::Cells* list);

// Tables have a column for each career, in this order.
template <class T>
const T& ByCareer(int career, const T& lx, const T& tx, const T& dc, const T& wl, const T& cy, const T& yf) {
  const T* const columns[] = {&lx, &cy, &yf, &dc, &tx, &wl};
  if (career < 1 || career > 6) throw Fault(Fault::Kind::Range, "no career " + std::to_string(career));
  return *columns[career - 1];
}

}  // namespace G
