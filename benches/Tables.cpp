/*
 * Times how fast the game reads its JSON tables and puts that beside rapidjson parsing the same
 * made-up text in place. One part reads a single large table; the other loads a table for each
 * record type through the item manager and also takes the memory that the loaded tables hold. Both
 * readers use up their input, so each round gets a fresh copy of the text in a separate preparing
 * step.
 */
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include "benches/Bench.h"
#include "config/AllRecords.h"
#include "config/ItemManager.h"
#include "engine/Engine.h"
#include "engine/scene/SceneNode.h"
#include "util/Format.h"
#include "util/json/JsonDocument.h"

namespace {

// Rows as the game's tables have them: ids, small numbers, names and reward lists.
std::string TablesText(std::size_t size) {
  std::string text = R"({"NewItem":[["id","name","type","quality","price","desc","reward","open"])";
  for (int id = 1; text.size() < size; ++id) {
    text +=
        G::Format(R"(,
[{0},"玄铁重剑{1}",{2},{3},{4},"重剑无锋,大巧不工\n攻击+{5}","{6}|{7},100002|5000",[1,2,{3}]])",
                  10000000 + id, id % 97, id % 12, id % 7, id * 37 % 100000, id % 1000, 10000000 + id % 5000, id % 50);
  }
  return text + "]}";
}

void BenchJson() {
  const std::string text = TablesText(30'000'000);
  std::string copy;
  std::optional<rapidjson::Document> theirs;
  const double parse = BestSeconds(
      7, [&] { theirs.emplace(), copy = text; }, [&] { theirs->ParseInsitu(copy.data()); });
  theirs.reset();
  engine::Ptr<const F::JsonTable> ours;
  const double read = BestSeconds(
      7, [&] { ours = nullptr, copy = text; }, [&] { ours = F::ReadJsonTable(std::move(copy)); });
  Figure("json_ratio", read / parse);
}

using TableTexts = std::map<std::string, std::string, std::less<>>;

// As many columns as the record has room for: numbers, names and lists of pairs.
std::string TableText(const std::string& table, std::size_t columns, int rows) {
  std::string text = "{\"" + table + "\":[[]";
  for (int id = 1; id <= rows; ++id) {
    text += G::Format(",\n[{0}", id);
    for (std::size_t column = 1; column < columns; ++column) {
      // Four of six columns are numbers, and the length of the table's name shifts the pattern:
      // with a name of 4 letters, column 1 gets pairs (5) and column 6 a name (10 % 6 = 4).
      const std::size_t kind = (column + table.size()) % 6;
      text += kind == 4   ? G::Format(",\"江湖{0}\"", id % 97)
              : kind == 5 ? G::Format(",\"{0}|{1},100002|5000\"", 10000000 + id, id % 50)
                          : G::Format(",{0}", id * column % 100000);
    }
    text += ']';
  }
  return text + "]}";
}

template <class... T>
TableTexts AllTableTexts(std::vector<F::Item::ItemGroup*>& groups, G::RecordList<T...>) {
  TableTexts texts;
  const auto add = [&](F::Item::ItemGroup& group, std::size_t size) {
    groups.push_back(&group);
    // A record of 200 bytes gets 25 columns; the bounds keep at least 2 and at most 80.
    texts[group.table] = TableText(group.table, std::clamp<std::size_t>(size / 8, 2, 80), 1000);
  };
  (add(F::Item::StaticGroup<T>::Get(), sizeof(T)), ...);
  return texts;
}

void BenchRecords() {
  const engine::Engine engine({});
  auto& manager = *engine::SceneNode::Make("tables")->Add<F::Item::ItemManager>();
  std::vector<F::Item::ItemGroup*> groups;
  const TableTexts texts = AllTableTexts(groups, G::AllRecords());
  for (auto* group : groups) manager.AddStaticGroup(*group);
  TableTexts copies;
  // The text is moved out, so each load needs `copies` filled anew; `add` has made a text for each
  // group, so the lookup finds one.
  manager.SetItemGroupHelper([&](std::string_view table) { return std::move(copies.find(table)->second); });

  std::vector<rapidjson::Document> theirs;
  const double parse = BestSeconds(
      5, [&] { theirs.clear(), copies = texts; },
      [&] {
        for (auto& [table, text] : copies) theirs.emplace_back().ParseInsitu(text.data());
      });
  theirs.clear();
  copies.clear();
  // The parsed documents and the texts are gone by now, and the texts go again before the second
  // reading, so the difference is that of the tables.
  const double before = MemoryInUse();
  const double load = BestSeconds(
      5,
      [&] {
        for (auto* group : groups) group->Clear();
        copies = texts;
      },
      [&] { manager.LoadAll(); });
  copies.clear();
  Figure("tables_load", load, "s");
  Figure("tables_memory", MemoryInUse() - before, "MB");
  Figure("tables_ratio", load / parse);
}

const Bench bench_tables("tables", [] {
  BenchJson();
  BenchRecords();
});

}  // namespace
