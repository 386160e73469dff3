#include <gtest/gtest.h>

#include "util/DictTools.h"
#include "util/LRUCache.h"
#include "util/ListIterator.h"

namespace G {
namespace {

using Things = std::vector<Ptr<int>>;

TEST(DictTools, StopsAtTheLimit) {
  std::map<int, int> map;
  for (int i = 0; i < 20; ++i) map[i] = i;
  int calls = 0;
  DictTools::ForeachValue(
      map, [&](int) { ++calls; }, 15);
  DictTools::ForeachKey(
      map, [&](int) { ++calls; }, 0);
  EXPECT_EQ(calls, 15);
}

TEST(DictTools, RemovesNone) {
  const auto a = New<int>(1), b = New<int>(2), c = New<int>(1);
  Things list{a, nullptr, b, nullptr};
  DictTools::RemoveNull(list);
  EXPECT_EQ(list, (Things{a, b}));

  const auto one = [](const Ptr<int>& item) { return item && *item == 1; };
  list = {nullptr, a, nullptr, c};
  DictTools::RemoveNull(list, one);
  EXPECT_EQ(list, (Things{nullptr, c}));
}

TEST(Extension, SearchesListsThatMayBeNone) {
  const List<int> list{1, 2, 3, 4};
  const auto even = [](int i) { return i % 2 == 0; };
  EXPECT_EQ(Extension::Find(list, even), 2);
  EXPECT_EQ(Extension::FindLast(list, even), 4);
  EXPECT_EQ(*Extension::FindAll(list, even), (std::vector<int>{2, 4}));
  EXPECT_EQ(Extension::FindIndex(list, even), 1);
  EXPECT_EQ(Extension::FindIndex(List<int>(), even), -1);
  EXPECT_EQ(Extension::FindLast(List<int>(), even), 0);
  EXPECT_TRUE(Extension::FindAll(List<int>(), even));
}

TEST(ListIterator, StaysInsideTheList) {
  const auto a = New<int>(1), b = New<int>(2), c = New<int>(3);
  ListIterator<Ptr<int>> cursor(Things{a, b, c});
  EXPECT_EQ(cursor.GetNext(), b);
  EXPECT_EQ(cursor.GetNext(), c);
  EXPECT_TRUE(cursor.IsEnd());
  EXPECT_FALSE(cursor.GetNext());
  EXPECT_EQ(cursor.GetPrev(), b);
  EXPECT_FALSE(cursor.IsBegin());
  EXPECT_TRUE(cursor.IsBegin());
  cursor.MovePrev();
  EXPECT_FALSE(cursor.GetPrev());

  int sum = 0;
  cursor.ForEach([&](const Ptr<int>& item) { sum += *item; });
  EXPECT_EQ(sum, 6);
  EXPECT_EQ(cursor.GetCurrentIndex(), 2);

  ListIterator<Ptr<int>> empty;
  EXPECT_FALSE(empty.GetHead());
  EXPECT_FALSE(empty.HasNext());
  EXPECT_THROW(empty.GetCurrent(), Fault);
}

TEST(LRUCache, DisposesWhatWasNotUsed) {
  struct Texture {
    int id;
    std::vector<int>* disposed;
    void Dispose() {
      disposed->push_back(id);
      if (id == 9) throw Fault("lost");
    }
  };
  std::vector<int> disposed;
  const auto texture = [&](int id) { return New<Texture>(id, &disposed); };
  LRUCache<int, Ptr<Texture>> cache(2);
  cache.Set(1, texture(1));
  cache.Set(2, texture(2));
  EXPECT_TRUE(cache.Get(1));
  cache.Set(3, texture(3));
  EXPECT_EQ(disposed, (std::vector<int>{2}));
  EXPECT_TRUE(cache.ContainsKey(1));

  cache.Set(1, texture(9));  // the value it had stays with whoever uses it
  cache.SetCapacity(0);
  EXPECT_EQ(cache.Capacity(), 2);
  cache.SetCapacity(1);
  EXPECT_EQ(disposed, (std::vector<int>{2, 3}));
  EXPECT_THROW(cache.Clear(), Fault);
  cache.Clear();
  EXPECT_EQ(disposed, (std::vector<int>{2, 3, 9}));
  EXPECT_EQ((LRUCache<int, Ptr<Texture>>(-5).Capacity()), 255);
}

}  // namespace
}  // namespace G
