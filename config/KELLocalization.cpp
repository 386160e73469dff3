/*
 * Serves built-in texts by pairing a file of keys with a file of values in the stored language.
 * The first `Get` has `Load` read both and keeps the result; `SetLanguage` writes the preference
 * alone.
 */
#include "config/KELLocalization.h"

#include "engine/Engine.h"
#include "engine/assets/TextAsset.h"
#include "engine/device/Preferences.h"
#include "resource/bundles/AssetProxy.h"
#include "util/TakeLine.h"
#include "util/Text.h"

namespace KEL {

static constexpr char kLanguageKey[] = "Localization-Language";

LANGUAGE KELLocalization::Language() {
  // A stored name that matches no language, or none stored yet, gives CN.
  return engine::EnumValue<LANGUAGE>(engine::Preferences::Text(kLanguageKey)).value_or(LANGUAGE::CN);
}

void KELLocalization::SetLanguage(LANGUAGE language) {
  engine::Preferences::SetText(kLanguageKey, engine::EnumName(language));
  engine::Preferences::Save();
}

static std::string_view KELTrim(std::string_view text) {
  constexpr std::string_view blanks = " \t\v\f\r\n";
  const std::size_t from = text.find_first_not_of(blanks);
  // For " ab " the first and last non-blanks are at 1 and 2, so 2 - 1 + 1 = 2 characters remain.
  return from == text.npos ? "" : text.substr(from, text.find_last_not_of(blanks) - from + 1);
}

// Two files, line by line; the first line of each is a heading, and the first empty one ends both.
KELLocalization::Texts KELLocalization::Load() {
  const auto keys = G::AssetProxy::Load<engine::TextAsset>("Localization_KEY");
  const auto values =
      G::AssetProxy::Load<engine::TextAsset>("Localization_" + std::string(engine::EnumName(Language())));
  Texts texts;
  if (!keys || !values) return texts;
  std::string_view keyLines = keys->Text(), valueLines = values->Text();
  G::TakeLine(keyLines);
  G::TakeLine(valueLines);
  for (;;) {
    std::string key(G::TakeLine(keyLines));
    const std::string_view value = G::TakeLine(valueLines);
    if (key.empty() || value.empty()) return texts;
    // Quotes go before trimming, as blanks inside them would otherwise survive: `" A "` becomes
    // `A`.
    std::erase(key, '"');
    // The first of repeated keys wins.
    texts.try_emplace(std::string(KELTrim(key)), value);
  }
}

std::string KELLocalization::Get(std::string_view key) {
  static engine::EngineStatic<std::optional<Texts>> kept;  // none before the first use
  if (!*kept) *kept = Load();
  const Texts& texts = **kept;
  const auto found = texts.find(std::string(KELTrim(key)));
  // An unknown key takes the same path as a text, so it gets line breaks and loses quotes, too.
  std::string text = G::text::WithLineBreaks(found == texts.end() ? std::string(key) : found->second);
  std::erase(text, '"');
  return text;
}

}  // namespace KEL
