#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include "benches/Bench.h"
#include "framework/json/JsonDocument.h"
#include "util/Format.h"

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
      15, [&] { theirs.emplace(), copy = text; }, [&] { theirs->ParseInsitu(copy.data()); });
  theirs.reset();
  engine::Ptr<const F::JsonTable> ours;
  const double read = BestSeconds(
      15, [&] { ours = nullptr, copy = text; }, [&] { ours = F::ReadJsonTable(std::move(copy)); });
  Figure("json_ratio", read / parse);
}

const Bench bench_tables("tables", BenchJson);

}  // namespace
