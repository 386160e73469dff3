#include <gtest/gtest.h>

#include "config/helpers/StringUtil.h"
#include "util/Markup.h"

namespace markup_test {
namespace {

using G::Markup;
using G::StringUtil;
using G::TagKind;

// All tags of a kind, each with its parts: "text{part,part}".
std::string MarkupShow(std::string_view text, TagKind kind) {
  std::string shown;
  int at = 0;
  while (const auto tag = Markup::Find(text, kind, at)) {
    shown += std::string(shown.empty() ? "" : " ") + std::string(text.substr(tag->from, tag->to - tag->from));
    for (const auto part : tag->parts) {
      if (!part.empty()) shown += "|" + std::string(part);
    }
    at = tag->to;
  }
  return shown;
}

TEST(Markup, FindsEachKindOfTag) {
  const struct {
    TagKind kind;
    const char *text, *shown;
  } cases[] = {
      {TagKind::TypedEmotion, "a#12#b", "#12 #"},
      {TagKind::LevelRange, "lv10-50, 3-", "10-50 3-"},
      {TagKind::LinkStart, "<href=><href=a b><href=4.1>x", "<href=4.1>|4.1"},
      {TagKind::Link, "<href=a>x\ny</href></href>", "<href=a>x\ny</href>|a|x\ny|</href>"},
      {TagKind::Link, "<href=a>x", ""},
      {TagKind::ColorStart, "<color=#quality_2><color=#00ff00>", "<color=#00ff00>"},
      {TagKind::Emotion, "<quad name=5 x=23 y=.5 width=1.3%/>", "<quad name=5 x=23 y=.5 width=1.3%/>|5|23|.5|1.3%"},
      {TagKind::Emotion, "<quad name=5 x=a y=1 width=1/><quad name=6 x=1 y=1 width=1./>", ""},
      {TagKind::Emotion, "<quad name= x=1 x=2 y=3 width=4/>", "<quad name= x=1 x=2 y=3 width=4/>| x=1|2|3|4"},
  };
  for (const auto& each : cases) EXPECT_EQ(MarkupShow(each.text, each.kind), each.shown) << each.text;
}

TEST(Markup, TakesHostileTextsInOnePass) {
  for (const char* piece : {"<href=", "<href=a>", "<quad name=", "<quad name=1 x=1", "<color=#", " x=1 y=1"}) {
    std::string text = "<quad name=1";
    while (text.size() < 2'000'000) text += piece;
    for (const TagKind kind : {TagKind::Link, TagKind::Emotion, TagKind::ColorStart}) {
      EXPECT_FALSE(Markup::Find(text, kind)) << piece;
    }
  }
}

TEST(ChatTexts, AreBuiltMeasuredAndStripped) {
  EXPECT_EQ(StringUtil::buildChatName("Li", 42), "<href=4.42.0.0.0>Li</href>");
  const std::string emotion = StringUtil::buildEmotionString("100", 23, 23, 1.3f);
  EXPECT_EQ(emotion, "<quad name=100 x=23 y=23 width=1.3/>");
  EXPECT_TRUE(StringUtil::containBigEmotion(emotion));
  const std::string line = "got <href=1.7><color=#62dd82>Sword</color></href>!" + emotion;
  EXPECT_EQ(StringUtil::buildOriginalString(line), "got Sword!");
  EXPECT_EQ(StringUtil::filterOutRegex("<quad name=a\n x=1 y=1 width=1/>\n" + emotion, TagKind::Emotion),
            "<quad name=a\n x=1 y=1 width=1/>\n");
  EXPECT_FLOAT_EQ(StringUtil::calEmotoinLength(emotion + "<quad name=1 x=1 y=1 width=30%/>" + emotion, 10), 26);
  EXPECT_EQ(StringUtil::calTextWidth("ab侠", 20), 41);
  EXPECT_EQ(StringUtil::StringOutBoxProcess("六个字的名字", 6), "六个字的名字");
  EXPECT_EQ(StringUtil::StringOutBoxProcess("六个字的名字", 4), "六个字的...");
  EXPECT_EQ(StringUtil::replaceQualityColor1("quality_2 quality_7 quality_2"), "62dd82 quality_7 62dd82");
  EXPECT_EQ(StringUtil::replaceQualityColor2("quality_"), "quality_");
}

}  // namespace
}  // namespace markup_test
