// The part of SceneController that scatters the loot of a monster. It is only a show: other commands bring the items.
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "features/items/ResourcePointType.h"
#include "ui/helpers/KitLite.h"
#include "util/MapUtil.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterMgr.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// One piece of a drop.
struct TreasureVo {
  Row<NewItemPo> item;
  int showNum = 0;  // stands before the name, unless it is 0

  // Of "item|count,item|count". Entries that can't be read are skipped.
  static std::vector<TreasureVo> Read(const std::string& treasureInfo) {
    constexpr int kMostEntries = 15, kMostPieces = 10, kCopperPieces = 5;
    std::vector<TreasureVo> pieces;
    auto entries = StringUtil::SplitToList1(treasureInfo);
    if (entries.size() > kMostEntries) entries.resize(kMostEntries);
    for (const auto& entry : entries) {
      if (entry.size() < 2) continue;
      const auto item = Find<NewItemPo>(text::Int(entry.at(0), 0));
      const auto count = text::TryInt(entry.at(1));
      if (!item || !count) continue;
      if (item->id == ResourcePointType::COPPER) {
        pieces.insert(pieces.end(), kCopperPieces, {item, *count / kCopperPieces});
      } else {
        pieces.insert(pieces.end(), std::clamp(*count, 0, kMostPieces), {item});
      }
    }
    return pieces;
  }

  Ptr<CharacterVo> Record(int id, int index, int count, Vector3 from, Vector3 spot) const {
    constexpr float kHover = 1.5f;
    const auto vo = New<CharacterVo>();
    vo->id = vo->monsterTemplateId = id;
    vo->type = RoleType::TREASURE;
    vo->pos = {from.x, kSkyHeight, from.z};
    vo->targetPos = GroundBelow({spot.x, 0, spot.z}).value_or(spot) + Vector3::Up * kHover;
    vo->treasureIndex = index;
    vo->treasureCount = count;
    vo->treasureQuality = item->quality;
    vo->SetName((showNum != 0 ? std::to_string(showNum) : "") + KitLite::GetItemName(item));
    vo->modelAvatar = text::Int(item->dropModel);
    vo->otherValue = item->GetQualityHexColor();
    return vo;
  }
};

}  // namespace

void SceneController::dropTreasure(const Ref<Character>& character, const std::string& treasureInfo) {
  constexpr int kFirstId = 91000;
  const auto pieces = TreasureVo::Read(treasureInfo);
  const int count = static_cast<int>(pieces.size());
  const Vector3 from = character->Position();
  const auto spots = MapUtil::getItemPosList(ToInt(MapUtil::getTreasureDist(count)), from);
  int id = kFirstId;
  for (int index = 0; index < count && index < std::ssize(spots); ++index) {
    const TreasureVo& piece = pieces.at(index);
    if (piece.item->dropModel.Empty()) continue;
    while (getCharacter(id)) ++id;  // the loot of an earlier kill may still lie there
    CharacterMgr::getInstance().addInScene(piece.Record(id, index, count, from, spots.at(index)));
  }
}

}  // namespace G
