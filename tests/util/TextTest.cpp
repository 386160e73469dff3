/*
 * Checks the helpers that read numbers, split lists, fill format strings and cut UTF-16 text,
 * mostly by walking tables of an input and its expected result. The tests share no state, so a new
 * case needs only a new row or line.
 */
#include <gtest/gtest.h>

#include "util/Format.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {
namespace {

TEST(Text, ReadsNumbersByOneGrammar) {
  const std::pair<Cell, std::optional<int>> ints[] = {
      {" +12\t", 12}, {"-2147483648", -2147483648},
      {"007", 7},     {"2147483648", {}},
      {"", {}},       {" ", {}},
      {nullptr, {}},  {"+-1", {}},
      {"1.0", {}},    {"1 2", {}},
      {"0x1", {}},    {"- 1", {}},
      {"1e3", {}},
  };
  // TryInt and both forms of Int must agree: where TryInt gives nothing, Int returns the given -9,
  // or throws when it has no value to fall back on. So 2147483648, one above the largest int, is
  // refused and does not wrap.
  for (const auto& [text, number] : ints) {
    EXPECT_EQ(text::TryInt(text), number) << text.Text();
    EXPECT_EQ(text::Int(text, -9), number.value_or(-9)) << text.Text();
    if (!number) {
      EXPECT_THROW(text::Int(text), Fault) << text.Text();
    }
  }
  // Too small and too large differ: 1e-60 becomes 0, while 1e60 is refused. A comma may stand
  // between digits, but not at either end.
  const std::pair<Cell, std::optional<float>> floats[] = {
      {" 1.5 ", 1.5f}, {"-3", -3.0f}, {"+.5", 0.5f}, {"1,234.5", 1234.5f}, {"2e2", 200.0f}, {"1e-60", 0.0f},
      {"1e60", {}},    {",1", {}},    {"1,", {}},    {"nan", {}},          {"inf", {}},     {"1.2.3", {}},
  };
  for (const auto& [text, number] : floats) EXPECT_EQ(text::TryFloat(text), number) << text.Text();
  EXPECT_EQ(text::Long("9223372036854775807"), INT64_MAX);
}

TEST(Text, ListsTellWhatAnUnreadablePieceGives) {
  using Numbers = std::vector<int>;
  EXPECT_EQ(text::Ints("1| 2 |3", '|'), (Numbers{1, 2, 3}));
  EXPECT_THROW(text::Ints("1||3", '|'), Fault);
  EXPECT_THROW(text::Ints(nullptr, '|'), Fault);
  // The empty piece after the last separator counts too, so "1|x|" gives three numbers.
  EXPECT_EQ(text::Ints("1|x|", '|', text::Bad::Zero), (Numbers{1, 0, 0}));
  EXPECT_EQ(text::Ints("1|x|3", '|', text::Bad::MinusOne), (Numbers{1, -1, 3}));
  EXPECT_EQ(text::Ints("x|2", '|', text::Bad::Skip), (Numbers{2}));
}

TEST(Format, FillsPlacesAndNeverRaises) {
  EXPECT_EQ(Format("{0}-{1}-{0}", 7, "b"), "7-b-7");
  EXPECT_EQ(Format("{0", 1), "{0");
  EXPECT_EQ(Format("}{0} {2} {x} {-1} {{0}} {", 1), "}1 {2} {x} {-1} {0} {");
  // The sign of the width picks the side: 4 pads on the left, -3 on the right. Width counts
  // characters and not bytes, so "天" gets two blanks. The number format comes first: 7 becomes
  // "07", then " 07".
  EXPECT_EQ(Format("[{0,4}|{1,-3}|{0,3:00}]", 7, "天"), "[   7|天  | 07]");
  // Inserted text is not searched for places again, so the last argument stays "{0}".
  EXPECT_EQ(Format("{0}{1}{2}", Str(), true, std::string("{0}")), "True{0}");
  EXPECT_EQ(Format(nullptr, 1), "");
}

TEST(Format, PrintsNumbers) {
  const std::tuple<Cell, FormatArg, Cell> cases[] = {
      {"{0}", 2.5f, "2.5"},
      {"{0}", 1.0f / 3, "0.3333333"},
      {"{0}", 120.0f, "120"},
      {"{0}", 0.1 + 0.2, "0.3"},
      {"{0}", -0.0f, "0"},
      {"{0}", 12345678.0f, "1.234568E+07"},
      {"{0}", 0.00001, "1E-05"},
      {"{0}", INT64_MIN, "-9223372036854775808"},
      {"{0}", std::numeric_limits<float>::quiet_NaN(), "NaN"},
      {"{0:0.#}", 0.25f, "0.3"},
      {"{0:0.#}", 1.45f, "1.5"},
      {"{0:0.#}", -0.04f, "0"},
      {"{0:0.#}", 9.96, "10"},
      {"{0:0.#}", 12, "12"},
      {"{0:0.00}", 3.14159, "3.14"},
      {"{0:0.0%}", 0.125, "12.5%"},
      {"{0:0.%}", 0.5, "50%"},
      {"{0:00}", 5, "05"},
      {"{0:00}", 123, "123"},
      {"{0:D2}", -5, "-05"},
      {"{0:f2}", 12.5f, "12.50"},
      {"{0:N0}", 1234567, "1,234,567"},
      {"{0:N0}", -123, "-123"},
      {"{0:?}", 5, "5"},
  };
  for (const auto& [format, number, text] : cases) EXPECT_EQ(FormatList(format, {&number, 1}), text.Text());
}

TEST(Utf16, CountsAndCutsWithoutHalves) {
  EXPECT_EQ(u16::Length("a中😀"), 4);
  // The emoji fills units 2 and 3. A cut from 0 over 3 units would end inside it and drops it; one
  // from 3 over 2 units starts inside it and keeps only "b".
  const std::tuple<int, int, std::string> cuts[] = {{0, 2, "a中"}, {0, 3, "a中"}, {1, 3, "中😀"}, {3, 1, ""},
                                                    {3, 2, "b"},   {4, 1, "b"},   {9, 1, ""},    {0, 0, ""}};
  for (const auto& [from, count, text] : cuts) EXPECT_EQ(u16::Cut("a中😀b", from, count), text) << from << ' ' << count;
}

}  // namespace
}  // namespace G
