/*
 * Feeds the JSON reader with flawed and broken texts, then checks the accessors, the reading of
 * rows by column name and the path helpers. JsonShow flattens a parsed value into one string, so
 * nested results can be compared with plain text. Only the last test touches the disk, in a
 * temporary folder of its own.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "util/json/Path.h"
#include "util/json/Utils.h"

namespace F {
namespace {

// A value written plainly: lists in brackets, tables as "{}", none as "-".
std::string JsonShow(const JsonValue& value) {
  if (value.Table()) return "{}";
  if (!value.List()) return value.Text().None() ? "-" : std::string(value.Text().Text());
  std::string text = "[";
  // Calls itself for each element, so nested lists keep their brackets. A table inside shows as
  // "{}" whatever it holds.
  for (std::size_t i = 0; i < value.List()->size(); ++i) text += (i ? "," : "") + JsonShow((*value.List())[i]);
  return text + "]";
}

TEST(Json, ReadsWhatPeopleWrite) {
  const std::pair<std::string, std::string> cases[] = {
      {R"({"a":[1,2.5,true,null,"x"]})", "[1,2.5,true,null,x]"},
      {"\uFEFF// items\n{\"a\": 7 } and more", "7 "},
      {R"({,,"A":[,1,,2,],})", "[1,2]"},
      {R"({"a":1,"A":2})", "2"},
      {R"({"a" "x":1,"a":3})", "3"},
      {"{\"a\"\u3000:\u00A0\"x\"}", "x"},
      {R"({"a":"1\n2\"3\\4\/5\u00416"})", "1\n2\"3\\4\\/5\\u00416"},
      {R"({"a":[1,},:,2]})", "[1,-,-,2]"},
      {R"({"a":["",{},[[]]]})", "[,{},[[]]]"},
      {R"({"a":"open)", "open"},
      {R"({"a":"open\)", "open"},
      {R"({"a":[1,[2)", "[1,[2]]"},
      {R"({"a":[1, )", "-"},
      {R"({"a":)", "-"},
      {std::string("{\"a\":\"x\0y\",\"b\":1}", 17), std::string("x\0y", 3)},
  };
  for (const auto& [text, shown] : cases) {
    const auto table = Utils::ToJsonTable(text);
    // Stops the test here, since the next lines use the table and the value without another check.
    ASSERT_TRUE(table) << text;
    const auto value = table->Find("a");
    ASSERT_TRUE(value) << text;
    EXPECT_EQ(JsonShow(*value), shown) << text;
  }
}

TEST(Json, GivesNoneForWhatIsNoTable) {
  for (const char* text : {"", "text", "[1]", "{a:1}", R"({"":1})", "{{}}", R"({"a":1, )", "{]"}) {
    EXPECT_FALSE(Utils::ToJsonTable(text)) << text;
  }
  // Unclosed brackets are no fault in themselves: 150 levels pass, a million are refused, so the
  // depth is limited somewhere between.
  EXPECT_TRUE(Utils::ToJsonTable("{\"a\":" + std::string(150, '[')));
  EXPECT_FALSE(Utils::ToJsonTable("{\"a\":" + std::string(1'000'000, '[')));
}

TEST(Json, FindsEveryNameOfALargeTable) {
  std::string text = "{";
  // The 3000 entries share 2000 names, so the first thousand names occur twice and the later value
  // must win: Key5 holds 5, then 2005. The lookup spells them "kEY" to show that a large table
  // ignores case as well.
  for (int i = 0; i < 3000; ++i) text += "\"Key" + std::to_string(i % 2000) + "\":" + std::to_string(i) + ",";
  const auto table = Utils::ToJsonTable(text + "}");
  for (int i = 0; i < 2000; ++i) {
    ASSERT_EQ(Utils::GetInt(table, "kEY" + std::to_string(i), -1), i < 1000 ? i + 2000 : i);
  }
}

TEST(Json, AccessorsTellMissingFromUnreadable) {
  const auto table = Utils::ToJsonTable(R"({"row":[" +12 ",7.0,[5],"x"],"n":3})");
  const Cells* row = Utils::GetList(table, "row");
  // Only a place beyond the end gives the fallback -1. What is there but is no whole number, such
  // as 7.0, a list or "x", gives 0.
  const std::pair<int, int> ints[] = {{0, 12}, {1, 0}, {2, 0}, {3, 0}, {4, -1}};
  for (const auto& [place, number] : ints) EXPECT_EQ(Utils::GetInt(row, place, -1), number) << place;
  EXPECT_EQ(Utils::GetString(row, 3), "x");
  EXPECT_EQ(Utils::GetString(row, 2, "none"), "none");
  EXPECT_EQ(Utils::GetInt(Utils::GetList(row, 2), 0), 5);
  EXPECT_FALSE(Utils::GetList(table, "n"));
  // "n" is no list, so GetList gives null, and GetInt answers that with its fallback. Calls can be
  // nested without a check between them.
  EXPECT_EQ(Utils::GetInt(Utils::GetList(table, "n"), 0, 9), 9);
  // A list with an element that is no string throws, while a value that is no list gives none.
  EXPECT_THROW(Utils::GetStringArray(table, "row"), Fault);
  EXPECT_FALSE(Utils::GetStringArray(table, "n"));
  EXPECT_EQ(Utils::GetArray<JsonValue>(table, "row").at(3).Text(), "x");
  EXPECT_THROW(Utils::GetArray<int>(table, "row"), Fault);
}

TEST(Json, ResolvesRowsByTheNamesAboveThem) {
  // The first row of a list names the columns of those below it. The 9 in the third row has no
  // name above it and is passed over.
  const auto table =
      Utils::ToJsonTable(R"({"a":[["id","Name"],[1,"x"],[2,"y",9]],"head":[["id"]],"short":[["id"],[]]})");
  std::string seen;
  const auto see = [&](const Utils::NamedRow* row) {
    seen += std::to_string(Utils::GetInt(row, "id")) + std::string(Utils::GetString(row, "Name").Text());
    // Column names are compared with their case, unlike the names in a table: "name" does not find
    // "Name".
    EXPECT_EQ(Utils::GetInt(row, "name", -1), -1);
  };
  Utils::Resolve(Utils::GetList(table, "a"), see);
  Utils::Resolve(Utils::GetList(table, "head"), see);
  EXPECT_EQ(seen, "1x2y");
  // A row shorter than the row of names throws; a list with nothing but names makes no call.
  EXPECT_THROW(Utils::Resolve(Utils::GetList(table, "short"), see), Fault);
}

TEST(Path, JoinsAndMakesAddresses) {
  EXPECT_EQ(Utils::Path::CombinePath({"a/", "b", "c"}), "a/b/c");
  // A later part that begins with a slash discards what stands before it.
  EXPECT_EQ(Utils::Path::CombinePath("a", "/b"), "/b");
  EXPECT_EQ(Utils::Path::GetRemotePath({"/data", "x.txt"}), "file:///data/x.txt");
  // An absolute and a relative path both get three slashes, and a path that already has a scheme
  // keeps it.
  EXPECT_EQ(Utils::Path::GetRemotePath({"data"}), "file:///data");
  EXPECT_EQ(Utils::Path::GetRemotePath({"http://host", "x"}), "http://host/x");
}

TEST(Path, RemovesOnlyTreesWithoutFiles) {
  namespace fs = std::filesystem;
  // The process id keeps test runs at the same time out of each other's folders.
  const fs::path root = fs::path(testing::TempDir()) / ("path-test-" + std::to_string(getpid()));
  fs::create_directories(root / "a/b");
  fs::create_directories(root / "c/d");
  std::ofstream(root / "c/file") << "x";
  // False means that something is left, not that nothing was done: the empty folders are gone, and
  // only "c" with its file remains.
  EXPECT_FALSE(Utils::Path::RemoveEmptyDirectory(root));
  EXPECT_FALSE(fs::exists(root / "a"));
  EXPECT_FALSE(fs::exists(root / "c/d"));
  EXPECT_TRUE(fs::exists(root / "c/file"));
  fs::remove(root / "c/file");
  EXPECT_TRUE(Utils::Path::RemoveEmptyDirectory(root));
  // The root was removed by the call before, and a missing folder gives false instead of throwing.
  EXPECT_FALSE(Utils::Path::RemoveEmptyDirectory(root));
  EXPECT_THROW(Utils::Path::RemoveEmptyDirectory(""), Fault);
}

}  // namespace
}  // namespace F
