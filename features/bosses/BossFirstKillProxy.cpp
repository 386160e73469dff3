/*
 * Keeps, for each boss of the first kill table, what can be taken of its two rewards and who
 * killed it first. The records are made from the tables on first use and start with nothing to
 * take; server messages then overwrite their states through Take. Announce follows each message,
 * so the view, the red point and the feature lists read states that are already stored. Reset
 * empties the records, and the next question builds them anew.
 */
#include "features/bosses/BossFirstKillProxy.h"

#include "config/StaticGroup.h"
#include "config/records/BossFirstKillPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Bosses.h"
#include "util/Lists.h"

namespace G {

void BossFirstKillProxy::Init() {
  On(&BossFirstKillProxy::ResponseS2CBossFirstKill);
  On(&BossFirstKillProxy::ResponseS2CBossFirstKillRefresh);
  DataModelManager::RegisterDataModel(this);
}

// An empty map means not made yet. Const callers can trigger the building because the map is
// mutable.
const BossFirstKillProxy::Bosses& BossFirstKillProxy::DicBossFKVos() const {
  if (!dicBossFKVos.empty()) return dicBossFKVos;
  for (const auto& row : All<BossFirstKillPo>()) {
    // Rows whose monster is unknown are left out, so GetBoss finds none for them and Take passes
    // over their states.
    if (Find<NewMonsterPo>(row->bossId)) dicBossFKVos.Set(row->bossId, New<BossFirstKillVo>(row->bossId, row));
  }
  for (const auto& row : All<MartialArtBossPo>()) {
    // Runs after the first loop because it adds to records made there; a trial boss without first
    // kill rewards is skipped.
    if (const auto* boss = dicBossFKVos.Find(row->bossId)) (*boss)->trial = row;
  }
  return dicBossFKVos;
}

std::vector<Ptr<BossFirstKillVo>> BossFirstKillProxy::GetBossFKList() const { return ValuesOf(DicBossFKVos()); }

Ptr<BossFirstKillVo> BossFirstKillProxy::GetBoss(int monsterId) const {
  const auto* boss = DicBossFKVos().Find(monsterId);
  return boss ? *boss : Ptr<BossFirstKillVo>();
}

bool BossFirstKillProxy::IsGetAll() const {
  return std::ranges::all_of(DicBossFKVos(), [](const auto& boss) { return boss.second->IsAllTaken(); });
}

bool BossFirstKillProxy::IsRed() const {
  return std::ranges::any_of(DicBossFKVos(), [](const auto& boss) { return boss.second->IsRed(); });
}

void BossFirstKillProxy::SendC2SGetBossFirstKill(int bossId, RewardType type) {
  Send(msg::C2SGetBossFirstKill{.bossId = bossId, .type = static_cast<int>(type)});
}

void BossFirstKillProxy::ResponseS2CBossFirstKill(const msg::S2CBossFirstKill& all) {
  for (const auto& states : all.bossFirstKillMsg) Take(states);
  Announce();
}

// Carries one boss's states; the others keep theirs.
void BossFirstKillProxy::ResponseS2CBossFirstKillRefresh(const msg::S2CBossFirstKillRefresh& one) {
  Take(*one.bossFirstKillMsg);
  Announce();
}

// Const although it writes: it changes the record that the map points to, not the map. state1 is
// the server's reward, state2 the player's own.
void BossFirstKillProxy::Take(const msg::BossFirstKillMsg& states) const {
  const auto boss = GetBoss(states.bossId);
  if (!boss) return;
  boss->serverState = BossFirstKillGetState{states.state1};
  boss->personalState = BossFirstKillGetState{states.state2};
  boss->firstKillPlayerName = states.name.Text();
}

void BossFirstKillProxy::Announce() const {
  SendNotification(NotificationConstant::UPDATE_BOSS_FIRST_KILL_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::BOSS_FIRST_KILL);
  // Raised once both rewards of every boss are taken, and again with each later message while that
  // holds.
  if (IsGetAll()) ++SystemOpenProxy::Instance()->StateChangeTime;
}

}  // namespace G
