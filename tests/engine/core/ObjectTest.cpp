/*
 * Checks how references and shared values behave at the end of life. A Ref tests as none after
 * EndLife yet still reaches its object until the memory goes, and the last Ref frees an object
 * that says it is owned by refs. List, Ptr, Row and Str raise Fault when used while none.
 */
#include <gtest/gtest.h>

#include "engine/core/Object.h"
#include "engine/core/Str.h"
#include "engine/core/Values.h"

namespace engine {
namespace {

struct Thing : Object {
  int number = 7;
  using Object::EndLife;
};

struct Picture : Object {
  explicit Picture(int& living) : living(living) { ++living; }
  ~Picture() override { --living; }
  bool OwnedByRefs() const override { return true; }
  int& living;
};

TEST(Ref, TestsAsNoneOnceDestroyedButReachesTheObjectUntilItIsFreed) {
  auto thing = std::make_unique<Thing>();
  Ref<Thing> ref = RefTo(thing.get());
  const Ref<Object> base = ref;
  EXPECT_TRUE(ref);
  EXPECT_EQ(base, Ref<Object>(ref));

  thing->EndLife();
  EXPECT_FALSE(ref);
  EXPECT_TRUE(ref == nullptr);
  EXPECT_EQ(ref->number, 7);

  thing.reset();
  EXPECT_FALSE(base);
  EXPECT_THROW(ref->number = 1, Fault);
}

TEST(Ref, TheLastReferenceFreesAnAsset) {
  int living = 0;
  Ref<Picture> first = RefTo(new Picture(living));
  {
    Ref<Object> second = first;
    // The picture now hangs on second alone, a Ref to the base type, so it must outlast this line
    // and go with the block.
    first = nullptr;
    EXPECT_EQ(living, 1);
  }
  EXPECT_EQ(living, 0);
}

TEST(Values, AreSharedAndRaiseWhileNone) {
  List<int> list{1, 2};
  List<int> same = list;
  same->push_back(3);
  EXPECT_EQ(list.size(), 3u);
  EXPECT_THROW(list.at(3), Fault);
  EXPECT_THROW(List<int>().size(), Fault);
  EXPECT_THROW(*Ptr<int>(), Fault);
  EXPECT_THROW(*Row<int>(), Fault);
  EXPECT_NE(Str(), Str(""));
  EXPECT_THROW(Str().Need(), Fault);
}

}  // namespace
}  // namespace engine
