#include "features/dungeons/tower/FloorTrial.h"

#include "config/helpers/StringUtil.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"

namespace G {

void FloorTrial::Enter(int dungeonId) { Request(ProtocolIn::CMD_ENTER_RAID, dungeonId); }

void FloorTrial::Leave() { Request(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}); }

void FloorTrial::ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars) {
  for (int i = 0; i < std::ssize(marks); ++i) marks.at(i)->SetActive(i < stars);
}

void FloorTrial::ShowRewards(const std::vector<Ref<ItemCell>>& cells, Cell rewards) {
  const auto pairs = StringUtil::GetIdNumberVoList(rewards);
  const int count = pairs ? static_cast<int>(pairs.size()) : 0;
  FillCells(cells, count, [&](ItemCell& cell, int i) { cell.UpdateItemCell2(pairs.at(i)->id, pairs.at(i)->num); });
}

void FloorTrial::ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, Cell rewards) {
  const auto pairs = StringUtil::BuildIdNumberVoList(rewards);
  FillCells(cells, static_cast<int>(pairs.size()),
            [&](ItemIconCell& cell, int i) { cell.UpdateItemById(pairs.at(i)->id, pairs.at(i)->num); });
}

}  // namespace G
