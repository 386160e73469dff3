/*
 * Checks that texts are wrapped in colour tags by quality or message number, and that colours are
 * read from hex digits and packed integers.
 */
#include <gtest/gtest.h>

#include "config/helpers/ColorUtil.h"

namespace G {
namespace {

TEST(ColorUtil, WrapsTexts) {
  EXPECT_EQ(ColorUtil::GetColorStringByQualityBlack("x", 2), "<color=#01be01>x</color>");
  EXPECT_EQ(ColorUtil::GetColorStringByQuality("x", 10), "<color=#ffffff>x</color>");
  EXPECT_EQ(ColorUtil::ColorByUiGreenAndRed(false, "ok"), "[FF0000]ok[-]");
  EXPECT_EQ(ColorUtil::buildMsgInColor("x", 1019), Str("<color=#2cd3b2>x</color>"));
  EXPECT_EQ(ColorUtil::buildMsgInColor("x", 1017), Str("x"));
  // Number 1017 leaves the text bare, while 1013 gives none.
  EXPECT_TRUE(ColorUtil::buildMsgInColor("x", 1013).None());
  EXPECT_EQ(ColorUtil::GetQualityDescByItemQuality(10), Str(""));
}

TEST(ColorUtil, ReadsColours) {
  EXPECT_EQ(ColorUtil::StringToColor("FF8000"), Color(1, 128 / 255.0f, 0, 1));
  EXPECT_EQ(ColorUtil::StringToColor(""), Color(0, 0, 0, 0));
  // The top byte is ignored: 02, 03 and 04 become red, green and blue, and alpha is 1.
  EXPECT_EQ(ColorUtil::IntToColor(0x01020304), Color(2 / 255.0f, 3 / 255.0f, 4 / 255.0f, 1));
  for (const char* text : {"#FF8000", "FF80 0", "0x12", "123456789"}) {
    EXPECT_THROW(ColorUtil::StringToColor(text), Fault) << text;
  }
}

}  // namespace
}  // namespace G
