#include "tests/EngineTest.h"
#include "util/MaskWord.h"
#include "util/Worker.h"

namespace G::maskwordtest {

class WordFilter : public EngineTest {
 protected:
  void Load(std::string_view words) {
    WriteFile("packed/maskword.txt", words);
    SceneNode::Make("Worker")->Add<Worker>();
    EXPECT_EQ(filter.MaskWords("1"), "1");  // begins to load
    EXPECT_TRUE(engine_.RunUntil([this] { return filter.BlMaskWords("loaded"); }, 5));
  }
  MaskWord& filter = MaskWord::Instance();
};

TEST_F(WordFilter, MasksInTheOrderOfTheList) {
  Load("ab|b|坏|坏人||“x”|a，c，|loaded|*y|");
  const std::pair<const char*, const char*> cases[] = {
      {"xabz ab", "x**z **"}, {"b", "*"},       {"好坏人", "好*人"},  {"fine", "fine"},
      {"\"x”", "***"},        {"a,c,", "****"}, {"a，c，", "a，c，"}, {"by", "**"},
  };
  for (const auto& [text, masked] : cases) {
    EXPECT_EQ(filter.MaskWords(text), masked);
    EXPECT_EQ(filter.BlMaskWords(text), std::string_view(text) != masked) << text;
  }
  EXPECT_EQ(CheckText("", 4), TextFault::Empty);
  EXPECT_EQ(CheckText(" 　", 4), TextFault::Empty);
  EXPECT_EQ(CheckText("五个字的话", 4), TextFault::Long);
  EXPECT_EQ(CheckText("abc", 4), TextFault::Word);
  EXPECT_EQ(CheckText("四个字的", 4), TextFault::None);
}

TEST_F(WordFilter, TheScanTakesTheLongestWord) {
  Load("坏|坏人|loaded");
  EXPECT_EQ(filter.MaskWords02("坏人坏", 0), "***");
  EXPECT_EQ(filter.MaskWords02("坏人好坏", 1), "*人好*");
  EXPECT_EQ(filter.MaskWords02("坏", 1), "坏");
  EXPECT_EQ(filter.MaskWords02("坏", 2), "");
  EXPECT_EQ(filter.MaskWords02("\x80"
                               "a坏\xF0",
                               0),
            "\x80"
            "a*\xF0")
      << "stray bytes";
  EXPECT_TRUE(filter.BlMaskWords02("好坏", 0));
  EXPECT_FALSE(filter.BlMaskWords02("坏好", 1));
  EXPECT_FALSE(filter.BlMaskWords02("好坏", 2));
  EXPECT_TRUE(filter.BlMaskWords02("好坏", 3));
}

TEST_F(WordFilter, LoadsOnceAHostIsThere) {
  WriteFile("packed/maskword.txt", "bad");
  EXPECT_EQ(filter.MaskWords("bad"), "bad");
  Load("bad|loaded");
  EXPECT_EQ(filter.MaskWords("bad"), "***");
}

TEST(WordFilterText, Chinese) {
  EXPECT_TRUE(MaskWord::CheckStringChinese("中文"));
  EXPECT_TRUE(MaskWord::CheckStringChinese(""));
  EXPECT_FALSE(MaskWord::CheckStringChinese("中a"));
}

}  // namespace G::maskwordtest
