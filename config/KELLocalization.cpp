#include "config/KELLocalization.h"

#include "engine/Engine.h"
#include "engine/assets/TextAsset.h"
#include "engine/device/Preferences.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Text.h"

namespace KEL {

static constexpr char kLanguageKey[] = "Localization-Language";

LANGUAGE KELLocalization::Language() {
  return engine::EnumValue<LANGUAGE>(engine::Preferences::Text(kLanguageKey)).value_or(LANGUAGE::CN);
}

void KELLocalization::SetLanguage(LANGUAGE language) {
  engine::Preferences::SetText(kLanguageKey, engine::EnumName(language));
  engine::Preferences::Save();
}

static std::string_view KELTrim(std::string_view text) {
  constexpr std::string_view blanks = " \t\v\f\r\n";
  const std::size_t from = text.find_first_not_of(blanks);
  return from == text.npos ? "" : text.substr(from, text.find_last_not_of(blanks) - from + 1);
}

// Cuts off the first line; it may end with a line feed, a carriage return or both.
static std::string_view KELTakeLine(std::string_view& text) {
  const std::size_t end = std::min(text.find_first_of("\r\n"), text.size());
  const std::string_view line = text.substr(0, end);
  text.remove_prefix(end);
  text.remove_prefix(text.starts_with("\r\n") ? 2 : text.empty() ? 0 : 1);
  return line;
}

// Two files, line by line; the first line of each is a heading, and the first empty one ends both.
KELLocalization::Texts KELLocalization::Load() {
  const auto keys = G::AssetProxy::Load<engine::TextAsset>("Localization_KEY");
  const auto values =
      G::AssetProxy::Load<engine::TextAsset>("Localization_" + std::string(engine::EnumName(Language())));
  Texts texts;
  if (!keys || !values) return texts;
  std::string_view keyLines = keys->Text(), valueLines = values->Text();
  KELTakeLine(keyLines);
  KELTakeLine(valueLines);
  for (;;) {
    std::string key(KELTakeLine(keyLines));
    const std::string_view value = KELTakeLine(valueLines);
    if (key.empty() || value.empty()) return texts;
    std::erase(key, '"');
    texts.try_emplace(std::string(KELTrim(key)), value);
  }
}

std::string KELLocalization::Get(std::string_view key) {
  if (!localizationDic) {
    localizationDic = Load();
    engine::AtReset([] { localizationDic.reset(); });
  }
  const auto found = localizationDic->find(std::string(KELTrim(key)));
  std::string text = G::text::WithLineBreaks(found == localizationDic->end() ? std::string(key) : found->second);
  std::erase(text, '"');
  return text;
}

}  // namespace KEL
