/*
 * Gives the windows around the sign-up the own guild's name and fills a node with the reward cells
 * of a settings row.
 */
#include "features/guildbattles/signup/GangBattleLook.h"

#include "config/Entries.h"
#include "config/records/BattleParameterPo.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"

namespace G {

std::string GangBattleLook::OwnGuildName() {
  const auto guild = GangProxy::Instance()->gangVO;
  return guild ? guild->name : "";
}

void GangBattleLook::ShowRewards(const Ref<SceneNode>& items, int row) {
  constexpr float kScale = 0.8f;
  // Despite its name, itemId holds a list of entries, which are parsed here before the cells are
  // filled.
  FillItemCells(items, ReadEntries<IdNumberVo>(NewGangBattleProxy::Setting(row).itemId), kScale);
}

}  // namespace G
