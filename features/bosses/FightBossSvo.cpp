#include "features/bosses/FightBossSvo.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/ChallengeBossPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

bool FightBossDungeonSvo::SetDungeonTemplateId(int id) {
  const auto lacks = [id](std::string_view table) {
    DebugUtil::log(Format("check {0}.xml{1}", table, id), DebugUtil::ERROR);
    return false;
  };
  DungeonTemplateId = id;
  DunPo = Find<DungeonPo>(id);
  if (!DunPo) return lacks("dungeon");
  const auto rows = Where(All<ChallengeBossPo>(), [id](const auto& row) { return row->dungeonId == id; });
  if (rows.empty()) return lacks("ChallengeBoss");
  ChallengeBoss = rows.back();
  Monster = Find<NewMonsterPo>(ChallengeBoss->showNpcId);
  return Monster || lacks("NewMonster");
}

Ptr<FightBossGuildSvo> FightBossDungeonSvo::GetSelf() const {
  return FirstWhere(Guilds, [](const auto& guild) { return guild->GuildId == MyRole().guildId; });
}

std::vector<Ptr<FightBossGuildSvo>> FightBossDungeonSvo::SortDamAddMine(bool expand) {
  std::ranges::stable_sort(Guilds, std::greater(), [](const auto& guild) { return guild->GuildDamage; });
  auto shown = Guilds;
  shown.resize(std::min<std::size_t>(shown.size(), expand ? 4 : 1));
  if (const auto mine = GetSelf()) shown.push_back(mine);
  return shown;
}

bool FightBossPmAucSvo::IsSelf() const { return RoleId == MyRole().roleid; }

int FightBossPmAucSvo::GetItemId() const {
  if (Items.size() != 1) throw Fault("at server bug");
  return Items.front().ItemId;
}

Row<NewItemPo> FightBossPmAucSvo::GetItemPo() const { return Find<NewItemPo>(GetItemId()); }

bool FightBossPmAucSvo::IsOpen() const {
  const std::int64_t now = GameApp::getSreverSecond();
  return DealSecs == 0 && now > StartSecs && now < EndSecs;
}

std::string FightBossPmAucSvo::GetRemindTimeString() const {
  constexpr int kDaysToSeconds = 15;
  const std::int64_t now = GameApp::getSreverSecond();
  if (now <= StartSecs || now >= EndSecs) return Localized(21800390);
  return KitLite::GetTimeFormatDHMS(static_cast<int>(EndSecs - now), kDaysToSeconds);
}

}  // namespace G
