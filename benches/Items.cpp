/*
 * Measures the bag from both ends: how long a full item list takes from bytes to the store, how
 * long a count by kind takes, and how long the bag's window takes to open. The first group runs on
 * a bare engine with three proxies and a generated item table, the second on a whole test client
 * with the real table's kinds.
 */
#include "net/messages/Items.h"

#include "benches/Bench.h"
#include "config/records/NewItemPo.h"
#include "engine/Engine.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/bag/parcel/ParcelView.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "framework/Provide.h"
#include "net/wire/Codec.h"
#include "net/wire/MessageHelper.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "ui/UIManager.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/json/JsonDocument.h"

namespace G {

// Every other kind is equipment.
static void BenchItemsTable(int kinds) {
  // The empty first row lets each real row begin with a comma, and puts the row of an id at the
  // index of that id.
  std::string text = R"({"NewItem":[[])";
  for (int id = 1; id <= kinds; ++id) {
    // Odd ids get 2 and 1 in the two varying columns, even ids 1 and 2. BenchItemStore relies on
    // this when it gives attributes to odd ids only.
    text += Format(",[{0},0,0,1,0,0,0,99,0,0,0,0,{1},1,0,0,0,0,0,0,0,0,0,{2}]", id, 1 + id % 2, 2 - id % 2);
  }
  F::Item::StaticGroup<NewItemPo>::Get().Load(F::ReadJsonTable(text + "]}"));
}

// From the server's bytes to a filled store.
static void BenchItemStore() {
  constexpr int kKinds = 200, kItems = 500, kCounts = 1'000'000;
  const engine::Engine engine({});
  Provide<ItemMessageProxy>();
  Provide<ItemProxy>();
  Provide<ResourcePointProxy>();
  GameFacade::Instance().Init();
  BenchItemsTable(kKinds);

  msg::S2CItemList list{.isClear = true};
  for (int i = 0; i < kItems; ++i) {
    // 500 items share 200 kinds, so ids 1 to 100 come three times and the rest twice. The idx
    // values 1, 6, 11 and so on are distinct.
    auto& item = list.item.emplace_back(msg::RoleItem{.itemId = 1 + i % kKinds, .idx = 1 + i * 5, .num = 7});
    if (item.itemId % 2 == 0) continue;
    item.attr = {{6, 1200}, {9, 340}, {3, 25}, {5, 40}};
    item.curEntry = {{3, 25}, {5, 40}};
  }
  const std::string bytes(msg::Encoder().Encode(list));
  const auto receive = [&] {
    GameFacade::Instance().Recv(list.MessageType, MessageHelper::Deserialize(bytes, list.MessageType));
  };
  // Receiving is also the preparation, so each timed run meets a store that has just taken the
  // same list.
  Figure("items_full_list", BestSeconds(50, receive, receive) * 1e3, "ms");

  const auto store = ItemProxy::Instance();
  int held = 0;
  const auto count = [&] {
    for (int i = 0; i < kCounts; ++i) held += store->GetParcelItemNumByID(1 + i % kKinds);
  };
  Figure("items_count_by_id",
         BestSeconds(
             5, [&] { held = 0; }, count) /
             kCounts * 1e9,
         "ns");
  // The sum is reset before each run, so it holds the last one: a million lookups must add up to
  // 7,000,000.
  if (held != 7 * kCounts) throw std::runtime_error("the bag is not filled");
}

// From the press on the bag's button to the filled page of a new window, with the frames that this takes.
static void BenchBagOpen() {
  constexpr int kItems = 500;
  struct Client : GameTest {
    void TestBody() override {}
  } const client;
  GiveRole();
  GiveBagCells(kItems);
  // Only kinds with a packTab are given. There must be at least one, because their number is the
  // divisor below.
  const auto kinds = Where(All<NewItemPo>(), [](Row<NewItemPo> row) { return row->packTab != 0; });
  msg::S2CItemList list{.isClear = true};
  for (int i = 0; i < kItems; ++i)
    list.item.push_back({.itemId = kinds.at(i % kinds.size())->id, .idx = 1 + i, .num = 1});

  const auto close = [&] {
    UIManager::CleanAllUI();
    GameTest::Receive(list);  // unsorted again
  };
  const auto open = [] { GameTest::Notify(NotificationConstant::BAGPACK_OPEN); };
  // BestSeconds calls close before each opening, so the first call is also what delivers the list.
  Figure("bag_open", BestSeconds(20, close, open) * 1e3, "ms");
  // Nothing closes the window after the last run, so its cells can still be counted.
  Figure("bag_cells", static_cast<double>(GameTest::View<ParcelView>()->loopScrollrect->content->ChildCount()));
}

static void BenchItems() {
  BenchItemStore();
  BenchBagOpen();
}

static const Bench bench_items("items", BenchItems);

}  // namespace G
