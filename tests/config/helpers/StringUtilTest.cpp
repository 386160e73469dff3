/*
 * Checks the readers that turn separated texts, list cells and packets into numbers, points and
 * reward records, along with a few text helpers. Many of these readers look alike but differ in
 * strictness: some skip an incomplete entry, others throw, and some answer none where others give
 * an empty list. The tests pin down these differences, so one reader can't simply replace another.
 * VosShow prints a reward list as text to keep the expectations short.
 */
#include <gtest/gtest.h>

#include "config/helpers/StringUtil.h"
#include "net/wire/MessageUtil.h"
#include "tests/EngineTest.h"
#include "tests/GiveTables.h"
#include "util/json/Utils.h"

namespace G {
namespace {

using Numbers = std::vector<int>;

// "7:5 8:1", or "none".
std::string VosShow(const StringUtil::Vos& list) {
  // Keeps a missing list apart from an empty one, which prints as an empty text.
  if (!list) return "none";
  std::string text;
  for (const auto& vo : list)
    text += (text.empty() ? "" : " ") + std::to_string(vo->id) + ":" + std::to_string(vo->num);
  return text;
}
StringUtil::Vos Pairs(Cell text) { return StringUtil::GetIdNumberVoList(text); }

TEST(StringUtil, ReadsPairLists) {
  const std::pair<Cell, std::string> cases[] = {
      {"1001|5,1002|3", "1001:5 1002:3"},
      {"1001 | 5,", "1001:5"},
      {"1001|5|9", "1001:5"},
      {"1001", ""},
      {",", ""},
      {"", "none"},
      {nullptr, "none"},
  };
  // Spaces and third numbers are ignored and entries without a second number are skipped. Only an
  // empty or missing text gives no list at all.
  for (const auto& [text, shown] : cases) EXPECT_EQ(VosShow(Pairs(text)), shown) << text.Text();
  EXPECT_THROW(Pairs("a|5"), Fault);
  EXPECT_EQ(VosShow(StringUtil::GetIdNumberVoList("1_2;3_4", ';', '_')), "1:2 3:4");

  // This reader is stricter: a comma at the end or a lone id throws, but an empty text gives an
  // empty list.
  EXPECT_EQ(VosShow(StringUtil::BuildIdNumberVoList("")), "");
  EXPECT_EQ(VosShow(StringUtil::BuildIdNumberVoList("1|5|9,2|6")), "1:5 2:6");
  EXPECT_THROW(StringUtil::BuildIdNumberVoList("1001|5,"), Fault);
  EXPECT_THROW(StringUtil::BuildIdNumberVoList("1001"), Fault);

  const auto lists = StringUtil::GetIdNumberVoListList("1|2,3|4;;5|6", ';');
  ASSERT_EQ(lists.size(), 2u);
  EXPECT_EQ(VosShow(lists.at(1)), "5:6");

  EXPECT_EQ(VosShow(IdNumberVo::create("1001|5|1002|10")), "1001:5 1002:10");
  // The text is a flat run of ids and numbers, so an odd count of parts gives none; "1|2|" has
  // three. An empty part among an even count throws instead.
  for (const char* text : {"", "5", "1|2|", "1|2|3"}) EXPECT_FALSE(IdNumberVo::create(text)) << text;
  EXPECT_THROW(IdNumberVo::create("1||2|3"), Fault);
}

TEST(StringUtil, RecordsReadThemselvesFromPackets) {
  // The list starts with its count in two bytes, low byte first. The bytes 96 01 are one number,
  // 0x16 + 128 = 150. The literal is split because "ab" would be read as part of the last hex
  // escape, and the length is given because the bytes contain zeros.
  ByteArray bytes(
      std::string("\x02\x00\x96\x01\x05\x07\x08\x07\x02\x00"
                  "ab",
                  12));
  EXPECT_EQ(VosShow(MessageUtil::ReadIReadableList<IdNumberVo>(bytes)), "150:5 7:8");
  EXPECT_EQ(MessageUtil::ReadIReadableObject<IdStringVo>(bytes)->str, "ab");
}

TEST(StringUtil, ReadsRecordsOfThreeAndFour) {
  const auto three = StringUtil::GetIdNumberVo2List("1|2|3,4|5");
  // An entry with too few parts is dropped, while surplus parts are ignored.
  ASSERT_EQ(three.size(), 1u);
  EXPECT_EQ(three.at(0)->int3, 3);
  EXPECT_EQ(StringUtil::GetIdNumberVo3List("1|2|3|4|5").at(0)->int4, 4);
  EXPECT_FALSE(StringUtil::GetIdNumberVo2("1|2", '|'));
}

TEST(StringUtil, TellsNoneFromEmpty) {
  // An empty text still splits into one empty part, but the integer reader gives no numbers for it
  // and converToIntArr throws.
  EXPECT_EQ(StringUtil::SplitToList1(""), (std::vector<std::vector<std::string>>{{""}}));
  EXPECT_EQ(StringUtil::SplitOften1("|a "), (std::vector<std::string>{"", "a "}));
  EXPECT_THROW(StringUtil::SplitOften1(nullptr), Fault);
  EXPECT_EQ(StringUtil::SplitInt1(""), Numbers());
  EXPECT_THROW(StringUtil::SplitInt1("1||2"), Fault);
  EXPECT_THROW(StringUtil::converToIntArr("", '|'), Fault);
  EXPECT_FALSE(StringUtil::createSingleIntArrays(""));
  EXPECT_TRUE(StringUtil::createIntArrays("").empty());
  EXPECT_EQ(StringUtil::SplitIntArray3("1|2,3"), (std::vector<Numbers>{{1, 2}, {3}}));
  // The comma here is a thousands separator, not the end of an entry.
  EXPECT_EQ(StringUtil::SplitFloatArray1("1.5|1,000"), (std::vector<float>{1.5f, 1000}));
}

TEST(StringUtil, ReadsPoints) {
  // Path coordinates are in hundredths, so 250 becomes 2.5. An unreadable one counts as 0, and a
  // point with two parts is dropped.
  const auto path = StringUtil::parsePath("100|0|250,x|1|2,1|2");
  ASSERT_EQ(path.size(), 2u);
  EXPECT_EQ(path.at(0), Vector3(1, 0, 2.5f));
  EXPECT_EQ(path.at(1), Vector3(0, 0.01f, 0.02f));
  EXPECT_FALSE(StringUtil::parsePath("1|2"));
  EXPECT_EQ(StringUtil::getVector3ByString("", '|'), Vector3());
  // These coordinates are taken as they stand, and a point needs all three.
  EXPECT_EQ(StringUtil::getVector3ByString("1.5|2|-3", '|'), Vector3(1.5f, 2, -3));
  EXPECT_ANY_THROW(StringUtil::getVector3ByString("1|2", '|'));
  EXPECT_ANY_THROW(StringUtil::getVector3sByString("1|2|3,", ',', '|'));
}

TEST(StringUtil, SumsAndMergesRewards) {
  const auto list = Pairs("7|5,8|1,7|3");
  // Keeps the first record of each id. This has to be checked before grouping, which changes the
  // list's records.
  EXPECT_EQ(VosShow(StringUtil::buildUnicRewardList(list)), "7:5 8:1");
  const auto grouped = StringUtil::GroupIdNumberVO(list);
  EXPECT_EQ(VosShow(grouped), "7:8 8:1");
  // The sum 5 + 3 = 8 is written into the list's own first record, not into a copy.
  EXPECT_EQ(grouped.at(0), list.at(0));
  EXPECT_EQ(VosShow(StringUtil::GroupIdNumberVO({})), "");
  EXPECT_EQ(VosShow(StringUtil::MergeIdNumberVoList(Pairs("7|5"), Pairs("7|3,9|1"))), "7:8 9:1");
  EXPECT_EQ(VosShow(StringUtil::MergeIdNumberVoList({}, Pairs("9|1"))), "9:1");
  EXPECT_TRUE(StringUtil::IsHaveIdNumberVoListById(list, 8));
  EXPECT_THROW(StringUtil::IsHaveIdNumberVoListById({}, 8), Fault);
}

TEST(StringUtil, ReadsRewardsOutOfListCells) {
  const auto table = F::Utils::ToJsonTable(R"({"good":[[1,2],["3","x"]],"flat":[1],"short":[[1]]})");
  const auto read = [&](const char* name) { return StringUtil::buildJasonList(F::Utils::GetList(table, name)); };
  // A cell that isn't a number reads as 0, but a row must be a list of at least two.
  EXPECT_EQ(VosShow(read("good")), "1:2 3:0");
  for (const char* name : {"flat", "short", "missing"}) EXPECT_THROW(read(name), Fault) << name;
}

TEST(StringUtil, WritesDigestsAndNames) {
  EXPECT_EQ(StringUtil::UserMd5(""), "D41D8CD98F00B204E9800998ECF8427E");
  EXPECT_EQ(StringUtil::getJavaStyleString("a_b_c"), "aBC");
  EXPECT_EQ(StringUtil::firstUpper("name"), "Name");
  EXPECT_ANY_THROW(StringUtil::firstUpper(""));
  EXPECT_TRUE(StringUtil::implode(",", {}).None());
  EXPECT_EQ(StringUtil::implode(",", {1, 2, 3}), Str("1,2,3"));
  // The length is given because the text holds a zero byte. Backslashes become slashes, and a line
  // break and a zero byte become /n and /0.
  EXPECT_EQ(StringUtil::replaceEscapeCharacter({"a\\b\n\0c", 6}), "a/b/n/0c");
}

TEST(StringUtil, DividesNumbersIntoSteps) {
  // Four steps of 25 give five numbers, both ends included.
  EXPECT_EQ(StringUtil::divNumbers(100, 200, 4), (std::vector<std::int64_t>{100, 125, 150, 175, 200}));
  EXPECT_TRUE(StringUtil::divNumbers(1, 2, -1).empty());
  EXPECT_THROW(StringUtil::divNumbers(1, 2, 0), Fault);

  // Starts at level 5, where each level needs 20 times its number.
  const auto bar = [](double gain, double from) {
    return StringUtil::getProgressFloatRate(gain, 5, from, [](int level) { return level * 20; });
  };
  const auto small = bar(10, 0);
  ASSERT_EQ(small.size(), 10u);
  EXPECT_EQ(small.at(9)->int1, 10);
  // From 90, the first 10 fill level 5 and the next 120 fill level 6. 175 - 130 leaves 45 of the
  // 140 that level 7 needs.
  const auto large = bar(175, 90);  // 100 to level 6, 120 to level 7
  ASSERT_EQ(large.size(), 25u);
  EXPECT_EQ(std::tuple(large.at(24)->int1, large.at(24)->int2, large.at(24)->int3), std::tuple(45, 140, 7));
}

TEST(StringUtil, BuildsRequestsOutOfTypedTexts) {
  const auto parameter = [](int kind, const char* text) { return New<IdStringVo>(kind, text); };
  // Kinds 0 to 3 are written as byte, int, text and long. The unknown kind 9 is skipped and leaves
  // no gap.
  const auto request = StringUtil::GetProtocolParams(
      5, {parameter(0, "255"), parameter(1, "-2"), parameter(9, "x"), parameter(2, "ab"), parameter(3, "7")});
  // Two bytes stand ahead of the parameters.
  request->SetPosition(2);
  EXPECT_EQ(request->ReadByte(), 255);
  EXPECT_EQ(request->ReadInt(), -2);
  EXPECT_EQ(request->ReadString(), "ab");
  EXPECT_EQ(request->ReadLong(), 7);
  EXPECT_THROW(StringUtil::GetProtocolParams(5, {parameter(0, "256")}), Fault);
}

struct StringUtilWordsTest : EngineTest {};

TEST_F(StringUtilWordsTest, WritesChineseDigits) {
  // The digits come from this text, each at the place of its value, which is why these tests need
  // the engine's tables.
  GiveTexts(R"([21800059, "零一二三四五六七八九"])");
  // Digits are swapped one by one, so 12 becomes 一二 and not 十二; other characters stay.
  EXPECT_EQ(StringUtil::NumberToChinese("第12层"), "第一二层");
  EXPECT_EQ(StringUtil::ChineseTONumber("第一二层"), "第12层");
}

}  // namespace
}  // namespace G
