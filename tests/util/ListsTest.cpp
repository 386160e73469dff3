#include <gtest/gtest.h>

#include "util/Lazy.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/OneByOne.h"
#include "util/OrderedMap.h"

namespace G {
namespace {

using Numbers = std::vector<int>;

TEST(OrderedMap, KeepsTheOrderOfInsertion) {
  OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}, {"c", 3}};
  int* place = map.Find("c");
  map.Set("b", 4);
  EXPECT_TRUE(map.Remove("a"));
  EXPECT_FALSE(map.Remove("a"));
  map.Add("a", 5);
  EXPECT_EQ(map.Find("c"), place);
  EXPECT_THROW(map.Add("a", 6), Fault);
  EXPECT_THROW(map.At("x"), Fault);

  const OrderedMap<std::string, int> copy = map;
  map.clear();
  std::string order;
  for (const auto& [key, value] : copy) order += key + std::to_string(value);
  EXPECT_EQ(order, "b4c3a5");
  EXPECT_EQ(copy.At("a"), 5);
}

TEST(OrderedMap, MergesListsOfTheServer) {
  struct Soul {
    int id, level;
  };
  OrderedMap<int, Soul> souls;
  Merge(souls, std::vector<Soul>{{1, 1}, {2, 1}}, false, &Soul::id);
  Merge(souls, List<Soul>{{2, 5}}, false, &Soul::id);
  EXPECT_EQ(souls.size(), 2u);
  EXPECT_EQ(souls.At(2).level, 5);
  Merge(souls, List<Soul>(), true, &Soul::id);
  EXPECT_TRUE(souls.empty());
}

TEST(Numbers, DivisionsRaiseOnZeroAndNeverTrap) {
  EXPECT_THROW(Div(1, 0), Fault);
  EXPECT_THROW(Mod(std::int64_t{1}, 0), Fault);
  EXPECT_EQ(Div(-7, 2), -3);
  EXPECT_EQ(Mod(-7, 2), -1);
  EXPECT_EQ(Div(INT32_MIN, -1), INT32_MIN);
  EXPECT_EQ(Mod(INT32_MIN, -1), 0);
}

TEST(Numbers, RealsBecomeIntegersWithoutSurprise) {
  const std::pair<double, int> cases[] = {{-1.9, -1}, {1e10, INT32_MAX}, {-1e10, INT32_MIN}, {NAN, 0}};
  for (const auto& [real, number] : cases) EXPECT_EQ(ToInt(real), number);
  EXPECT_EQ(ToInt<std::int64_t>(1e30), INT64_MAX);
  EXPECT_EQ(Round(2.5f), 2);
  EXPECT_EQ(Round(3.5), 4);
}

TEST(Lists, SortKeepsEqualsAndBearsAnyComparison) {
  std::vector<std::pair<int, int>> items;
  for (int i = 0; i < 101; ++i) items.emplace_back(i % 5, i);
  StableSort(items, [](const auto& a, const auto& b) { return a.first - b.first; });
  EXPECT_TRUE(std::ranges::is_sorted(items));

  Numbers numbers(1000);
  for (int i = 0; i < 1000; ++i) numbers[i] = i;
  StableSort(numbers, [](int a, int b) { return a % 3 ? -1 : 1; });
  EXPECT_EQ(std::set(numbers.begin(), numbers.end()).size(), 1000u);

  const Numbers before = numbers;
  EXPECT_THROW(StableSort(numbers, [](int a, int b) { return Div(a, b) - b; }), Fault);
  EXPECT_EQ(numbers, before);
}

TEST(Lists, WalkBackBearsChanges) {
  List<int> list{1, 2, 3, 4};
  Numbers seen;
  WalkBack(list, [&](int item) {
    seen.push_back(item);
    if (item == 4) list->resize(2);
    if (item == 2) list->push_back(9);
  });
  EXPECT_EQ(seen, (Numbers{4, 2, 1}));
}

TEST(Lists, At1CountsFromOne) {
  constexpr std::string_view names[] = {"a", "b"};
  EXPECT_EQ(At1(names, 2), "b");
  EXPECT_THROW(At1(names, 0), Fault);
  EXPECT_THROW(At1(names, 3), Fault);
  EXPECT_EQ(At1(names, 3, "none"), "none");
}

TEST(OneByOne, ShowsTheNextAfterDone) {
  Numbers shown;
  OneByOne<int> banners([&](int item) {
    if (item < 0) throw Fault("no picture");
    shown.push_back(item);
  });
  banners.Push(1);
  banners.Push(2);
  EXPECT_EQ(shown, (Numbers{1}));
  banners.Done();
  banners.Done();
  EXPECT_THROW(banners.Push(-1), Fault);
  banners.Push(3);
  banners.Push(4);
  banners.Clear();
  banners.Push(5);
  EXPECT_EQ(shown, (Numbers{1, 2, 3, 5}));
}

TEST(Lazy, ParsesOnceButNeverKeepsNone) {
  Lazy<List<int>> cell;
  int parses = 0;
  const auto parse = [&] { return ++parses == 1 ? List<int>() : List<int>{7}; };
  EXPECT_FALSE(cell.Get(parse));
  EXPECT_EQ(cell.Get(parse), cell.Get(parse));
  EXPECT_EQ(parses, 2);
}

}  // namespace
}  // namespace G
