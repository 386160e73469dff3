/*
 * Keeps the highest cleared floor of the dragon cave and the bonuses read from that floor's row.
 * Each server message is compared with the stored floor to decide whether a result has to be
 * shown, and only then is the floor replaced. The page and the red point are told last, when the
 * new values are in place.
 */
#include "features/dungeons/DragonTowerProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DragonCavePo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Dungeons.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

void DragonTowerProxy::Init() {
  On(&DragonTowerProxy::ResponseS2CDragonCave);
  DataModelManager::RegisterDataModel(this);
}

void DragonTowerProxy::Reset() {
  SetNowFinishTower(0);
  isHaveReward = false;
}

void DragonTowerProxy::SetNowFinishTower(int floor) {
  if (floor == nowFinishTower) return;
  nowFinishTower = floor;
  const auto row = Find<DragonCavePo>(floor);
  // The text is split at "|": "5|10|200" gives 5, 10 and 200. A missing part, or a floor without a
  // row, counts as 0.
  const auto bonuses = row ? text::Ints(row->dazuo.Text(), '|', text::Bad::Zero) : std::vector<int>();
  BonusNeiLi = At1(bonuses, 1, 0);
  BonusMoney = At1(bonuses, 2, 0);
  BonusMaxNeiLi = At1(bonuses, 3, 0);
}

Row<DragonCavePo> DragonTowerProxy::NowFloorPo() const {
  // With nothing cleared this is the first row. After floor 7 it is floor 8, and after the last it
  // stays there.
  const auto cleared = Find<DragonCavePo>(nowFinishTower);
  if (!cleared) return All<DragonCavePo>().front();
  const auto next = Find<DragonCavePo>(nowFinishTower + 1);
  return next ? next : cleared;
}

// It went down with the line when the floor that he stands on counts as cleared without a word of the fight.
bool DragonTowerProxy::HasMissedEnd(int cleared) const {
  return SceneController::isInDungeon && cleared > nowFinishTower &&
         MainDungeonProxy::Instance()->GetDungeonID() == NowFloorPo()->dungeonId;
}

void DragonTowerProxy::SendC2SDragonCave() { Send(msg::C2SDragonCave{}); }

void DragonTowerProxy::ResponseS2CDragonCave(const msg::S2CDragonCave& cave) {
  constexpr int kFought = 1;
  if (cave.status == kFought || HasMissedEnd(cave.layer)) {
    // Worked out before the floor is updated, while NowFloorPo still names the floor just fought.
    // An unchanged layer means no win, so the row is empty.
    const auto won = cave.layer == nowFinishTower ? Row<DragonCavePo>() : NowFloorPo();
    SendNotification(NotificationConstant::SHOW_DRAGON_TOWER_FINISHED_VIEW, won);
  }
  SetNowFinishTower(cave.layer);
  isHaveReward = cave.dailyReward;
  SendNotification(NotificationConstant::UPDATE_DRAGON_TOWER_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::DRAGONTOWER);
}

}  // namespace G
