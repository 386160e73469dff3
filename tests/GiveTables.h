#pragma once

#include <gtest/gtest.h>

#include "config/LanguageProxy.h"
#include "config/StaticGroup.h"
#include "engine/scene/SceneNode.h"
#include "util/json/JsonDocument.h"

// Fills the table of a record for the rest of the test: GiveTable<SchoolPo>(R"([1, 501], [2, 502])").
template <class Record>
void GiveTable(std::string_view rows) {
  auto& table = F::Item::StaticGroup<Record>::Get();
  const std::string text = "{\"" + table.table + "\": [[]," + std::string(rows) + "]}";
  ASSERT_TRUE(table.Load(F::ReadJsonTable(text)));
}

// Localized texts for the rest of the test: GiveTexts(R"([501, "Wudang"], [502, "Emei"])").
inline void GiveTexts(std::string_view rows) {
  auto language = G::LanguageProxy::Instance();
  if (!language) language = engine::SceneNode::Make("LanguageProxy")->Add<G::LanguageProxy>();
  language->Load(
      F::ReadJsonTable(R"({"language": [["name", "database", "main"], ["ChineseSimplified", "cn", [1, 99999999]]],
                                      "cn": [["id", "text"],)" +
                       std::string(rows) + "]}"));
  language->ApplyLanguage();
}
