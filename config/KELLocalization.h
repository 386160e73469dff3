#pragma once

#include "engine/core/EnumNames.h"

namespace KEL {

enum class LANGUAGE { CN, EN, VIE, TW, KO };
constexpr auto EnumTable(LANGUAGE) {
  using enum LANGUAGE;
  return std::to_array<engine::EnumEntry<LANGUAGE>>({{CN, "CN"}, {EN, "EN"}, {VIE, "VIE"}, {TW, "TW"}, {KO, "KO"}});
}

// Texts by key that are built into the application, for what shows before there are tables.
class KELLocalization {
 public:
  // The stored choice. Texts that were read already stay in the old language until the next start.
  static LANGUAGE Language();
  static void SetLanguage(LANGUAGE language);

  // The key itself when it has no text.
  static std::string Get(std::string_view key);

 private:
  using Texts = std::unordered_map<std::string, std::string>;  // by trimmed key
  static Texts Load();
};

}  // namespace KEL
