/*
 * Draws one row of a boss list and keeps its cooldown text running. OnRenderer fills the row from
 * its Entry and stores bossId and unLock; the tick of each second then reads only those two, so it
 * doesn't need the entry again.
 */
#include "features/bosses/trial/BossTrialItem.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/KitLite.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void BossTrialItem::Fields(Binder& b) {
  b.Part(imgBG, "bg");
  b.Part(imgIcon, "icon");
  b.Part(texName, "name");
  b.Part(texLevel, "level");
  b.Part(texCD, "value");
  b.Part(select, "select");
}

void BossTrialItem::Started() {
  Click(RefTo(&Node()), [this] { Select(); });
}

void BossTrialItem::OnRenderer() {
  const auto entry = GetData<Ptr<Entry>>();
  const auto boss = entry->po;
  const bool locked = !BossTrialPoxy::CanBattle(boss);
  bossId = boss->id;
  Node().SetName(std::to_string(bossId));
  texLevel->SetText(LevelText(*entry));
  texName->SetText(BossTrialPoxy::NameOf(boss));
  imgIcon->SetSprite("MonsterImage", boss->bossImg.Text(), true);
  SetGrey(imgIcon, locked);
  SetGrey(imgBG, locked);
  select->SetActive(ValueOr(BossTrialPoxy::Instance().curBossPo, BossType{boss->type}) == boss);
  unLock = MyRole().level >= Find<DungeonPo>(boss->dungeonId)->needLv;
  // UpDateBossCD returns early for a locked boss, so without this the time of a boss shown earlier
  // in the row would stay.
  texCD->SetText("");
  UpDateBossCD();
}

std::string BossTrialItem::LevelText(const Entry& entry) {
  const int level = BossTrialPoxy::Requirement(entry.po);
  if (BossType{entry.po->type} == BossType::State) return Format("境界{0}级", level);
  // The index starts at 0, so index 0 reads 第1层.
  return entry.isFloor ? Format("第{0}层", entry.index + 1) : KitLite::GetLevelString(level, true);
}

void BossTrialItem::UpDateBossCD() const {
  if (!unLock || bossId <= 0) return;
  const float left = CooldownLeft(bossId);
  ShowPart(texCD, left > 0);
  // The seconds become milliseconds, 90 giving 90000; the long long factor keeps the product from
  // overflowing an int.
  texCD->SetText(ShowTimeUtil::TimeCDHMS(ToInt(left) * 1000LL) + Localized(70002020));
}

}  // namespace G
