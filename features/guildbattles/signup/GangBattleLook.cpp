#include "features/guildbattles/signup/GangBattleLook.h"

#include "config/Entries.h"
#include "config/records/BattleParameterPo.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"

namespace G {

std::string GangBattleLook::OwnGuildName() {
  const auto guild = GangProxy::Instance()->gangVO;
  return guild ? guild->name : "";
}

void GangBattleLook::ShowRewards(const Ref<SceneNode>& items, int row) {
  constexpr float kScale = 0.8f;
  const auto rewards = ReadEntries<Reward>(NewGangBattleProxy::Setting(row).itemId);
  FillRows(items, ResourcesMgr::Load<SceneNode>(ItemCell::kTemplate), static_cast<int>(rewards.size()),
           [&](SceneNode& cell, int i) {
             cell.Get<ItemCell>()->UpdateItemCell2(rewards.at(i).itemId, rewards.at(i).itemNum);
             cell.Transform().SetLocalScale({kScale, kScale, kScale});
           });
}

}  // namespace G
