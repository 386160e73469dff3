#include "standin/server/Tables.h"

#include <fstream>

#include "config/SceneDeployEntitiesPo.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/DressPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/LifeSkillsPo.h"
#include "config/records/LimitShopPo.h"
#include "config/records/MoonShopPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewPetChouPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewPetStarPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/OpenSystemPo.h"
#include "config/records/RelivePo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/ScoreShopPo.h"
#include "config/records/SkillSeatPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TransmitPo.h"
#include "config/records/WuXueSkillPo.h"
#include "engine/core/Json.h"
#include "engine/core/PlainText.h"
#include "util/json/JsonDocument.h"

using engine::Json;
using engine::PlainText;  // these files are ours, and hold tags

static std::map<int, std::vector<Placed>> placed;

static Json ReadBundle(const std::filesystem::path& packed, const char* name) {
  std::ifstream file(packed / "bundles" / name, std::ios::binary);
  return Json::Parse(std::string(std::istreambuf_iterator<char>(file), {}), name);
}

template <class... Records>
static void Load(const Json& tables) {
  const auto load = [&](auto& table) {
    table.Load(F::ReadJsonTable(PlainText::Out(tables.At(G::text::Lower(table.table)).Text())));
  };
  (load(F::Item::StaticGroup<Records>::Get()), ...);
}

void LoadTables(const std::filesystem::path& packed) {
  using namespace G;
  Load<CommerceShopPo, DressPo, DungeonPo, EquipBasicPo, EquipEntryPo, EquipPowerPo, GameSystemPo, LifeSkillsPo,
       LimitShopPo, MoonShopPo, NewItemPo, NewLvConfigPo, NewMonsterPo, NewPetChouPo, NewPetPo, NewPetStarPo,
       NewSkillPo, NewTaskPo, OpenSystemPo, RelivePo, RmbShopPo, ScoreShopPo, SkillSeatPo, SystemParamPo, TransmitPo,
       WuXueSkillPo>(ReadBundle(packed, "config_bundle_yul.bundle"));
  for (const auto& [scene, file] : ReadBundle(packed, "config_bundle_scenedeploy.bundle").Members()) {
    const auto records = SceneDeployEntitiesPo::readXML(PlainText::Out(file.Text()));
    for (const auto& one : *records) {
      placed[text::Int(scene)].push_back({one->monsterid, one->Position(), one->rotate, one->interval});
    }
  }
}

const std::vector<Placed>& PlacedIn(int scene) { return placed[scene]; }

const Placed* FindPlaced(int scene, int row) {
  const auto found = std::ranges::find(placed[scene], row, &Placed::row);
  return found == placed[scene].end() ? nullptr : &*found;
}
