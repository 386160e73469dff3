/*
 * Checks which language is taken at start and how texts are then looked up by number, by their
 * Chinese wording, or by a number marked inside a longer text. Start stores a preference, builds a
 * LanguageProxy from a small table and applies the language, after which the static KLocalization
 * calls answer from it. The built-in texts of KELLocalization are read from two files instead and
 * need no such module.
 */
#include "config/KELLocalization.h"
#include "config/KLocalization.h"
#include "config/LanguageProxy.h"
#include "engine/device/Preferences.h"
#include "tests/EngineTest.h"
#include "util/json/JsonDocument.h"

namespace language_test {

using G::KLocalization;

class LanguageTest : public EngineTest {
 protected:
  static G::LanguageProxy& Start(std::string_view stored = {}) {
    engine::Preferences::SetText("language", stored);
    auto& module = *engine::SceneNode::Make("LanguageProxy")->Add<G::LanguageProxy>();
    // Id 5 comes twice in cn and the first text wins. Id 100 lies outside the range 1 to 99 given
    // under "main", so its text isn't translated.
    module.Load(F::ReadJsonTable(R"({
      "language": [["main", "database", "icon", "name"],
                   [[1, 99], "cn", "flag_cn", "ChineseSimplified"],
                   ["", "en", "flag_en", "English"]],
      "cn": [["text", "id"], ["开始", 5], ["twice", 5], ["范围外", 100], ["确定", 7]],
      "en": [["id", "text"], [5, "start"], [100, "outside"]]})"));
    module.ApplyLanguage();
    return module;
  }
};

TEST_F(LanguageTest, TakesTheStoredLanguageOrTheDefaultOne) {
  EXPECT_EQ(Start().currentLanguage->name, "ChineseSimplified");
  EXPECT_EQ(engine::Preferences::Text("language"), "ChineseSimplified");
  EXPECT_EQ(Start("English").currentLanguage->iconName, "flag_en");
  const auto& lost = Start("Klingon");
  EXPECT_EQ(lost.currentLanguage, lost.defaultLanguage);
  // An unknown name falls back to the default language but stays stored; an empty preference is
  // filled in.
  EXPECT_EQ(engine::Preferences::Text("language"), "Klingon");
}

TEST_F(LanguageTest, FindsTextsById) {
  EXPECT_EQ(KLocalization::GetLocalString(5, "no module yet"), "no module yet");
  Start();
  EXPECT_EQ(KLocalization::GetLocalString(5), "开始");
  // Once a module exists, a missing id gives none and the fallback is ignored.
  EXPECT_TRUE(KLocalization::GetLocalString(6, "never used").None());
  EXPECT_EQ(KLocalization::GetLocalStringByStringId(" 7 "), "确定");
  EXPECT_EQ(KLocalization::GetLocalStringByStringId("-7"), "-7");
}

TEST_F(LanguageTest, TranslatesTextsOfTheDefaultLanguage) {
  Start("English");
  EXPECT_EQ(KLocalization::GetLocalString("开始"), "start");
  EXPECT_EQ(KLocalization::GetStringId("开始"), 5);
  EXPECT_EQ(KLocalization::GetLocalString("范围外"), "范围外");
  EXPECT_EQ(KLocalization::GetStringId("范围外"), 0);
  // Id 7 has no row in en, so its text gives none, while a text without a usable id comes back as
  // it is.
  EXPECT_TRUE(KLocalization::GetLocalString("确定").None());
  Start();
  EXPECT_EQ(KLocalization::GetLocalString("开始"), "开始");
}

TEST_F(LanguageTest, ReplacesIdsInsideTexts) {
  Start();
  G::Str text = "^$5$^, ^$5$^ and ^$x$^ ^$";
  KLocalization::GetLocalStringByStringParm(text);
  EXPECT_EQ(text, "开始, 开始 and x ^$");
}

TEST_F(LanguageTest, BuiltInTextsAreFoundByKey) {
  using KEL::KELLocalization;
  // Keys and texts are paired by line. Quotes and outer spaces go, the first "start" wins, and
  // "lost" after the blank line isn't found.
  WriteFile("content/resources/Localization_KEY.json", R"("Key\n\"start\" \r\nstart\nquit\n\nlost")");
  WriteFile("content/resources/Localization_CN.json", R"("Text\n\"开始\"\\n游戏\nagain\n退出\n\n丢失")");
  engine::Preferences::SetText("Localization-Language", "en");
  EXPECT_EQ(KELLocalization::Get(" start"), "开始\n游戏");
  EXPECT_EQ(KELLocalization::Get("quit"), "退出");
  EXPECT_EQ(KELLocalization::Get(" lost "), " lost ");
  KELLocalization::SetLanguage(KEL::LANGUAGE::EN);
  EXPECT_EQ(KELLocalization::Language(), KEL::LANGUAGE::EN);
  EXPECT_EQ(KELLocalization::Get("quit"), "退出");
}

}  // namespace language_test
