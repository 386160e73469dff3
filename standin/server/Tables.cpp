/*
 * Reads the packed tables, texts and creature placements into memory, and the attack settings from
 * a separate JSON file. LoadTables fills the records first, then the texts by id and the
 * placements by scene. TextOf and PlacedIn look these up, so it has to run before them.
 */
#include "standin/server/Tables.h"

#include <fstream>
#include <ranges>

#include "config/AllRecords.h"
#include "config/SceneDeployEntitiesPo.h"
#include "engine/core/Json.h"
#include "engine/core/PlainText.h"
#include "util/json/JsonDocument.h"
#include "world/actions/AttackConfig.h"

using engine::Json;
using engine::PlainText;  // these files are ours, and hold tags

static std::map<int, std::vector<Placed>> placed;
static std::unordered_map<int, std::string> texts;

static Json ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return Json::Parse(std::string(std::istreambuf_iterator<char>(file), {}), path.string());
}

static Json ReadBundle(const std::filesystem::path& packed, const char* name) {
  return ReadFile(packed / "bundles" / name);
}

template <class... Records>
static void Load(const Json& tables, G::RecordList<Records...>) {
  const auto load = [&](auto& table) {
    const Json* text = tables.Find(G::text::Lower(table.table));
    // A record whose lower-case table name isn't in the bundle is left as it was.
    if (text) table.Load(F::ReadJsonTable(PlainText::Out(text->Text())));
  };
  (load(F::Item::StaticGroup<Records>::Get()), ...);
}

void LoadTables(const std::filesystem::path& packed) {
  const Json tables = ReadBundle(packed, "config_bundle_yul.bundle");
  Load(tables, G::AllRecords());
  const Json languages = Json::Parse(tables.Find("language")->Text(), "language");
  // The first entry is passed over; the rest hold an id and its text.
  for (const Json& entry : languages.Find("ChineseSimplified")->Items() | std::views::drop(1)) {
    texts[static_cast<int>(entry.At(0).Int())] = entry.At(1).Text();
  }
  for (const auto& [scene, file] : ReadBundle(packed, "config_bundle_scenedeploy.bundle").Members()) {
    const auto records = G::SceneDeployEntitiesPo::readXML(PlainText::Out(file.Text()));
    for (const auto& one : *records) {
      // Appends, so a second LoadTables would place each creature twice.
      placed[G::text::Int(scene)].push_back({one->monsterid, one->Position(), one->rotate, one->interval});
    }
  }
}

void LoadAttacks(const std::filesystem::path& content) {
  G::AttackConfig::SetCurrent(ReadFile(content / "resources/Action/AttackCfg.json").As<G::Ptr<G::AttackConfig>>());
}

// A scene without placements gets an empty list, which the lookup adds to the map.
const std::vector<Placed>& PlacedIn(int scene) { return placed[scene]; }

const std::string& TextOf(int id) { return texts[id]; }
