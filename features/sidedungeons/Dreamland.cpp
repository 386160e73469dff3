#include "features/sidedungeons/Dreamland.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"

namespace G {

const Dreamland Dreamland::kWeapons{
    .kind = 1, .activity = ActivityId::kShenBingDao, .nameId = 23210036, .keeper = 3101065};
const Dreamland Dreamland::kGems{.kind = 2, .activity = ActivityId::kBiLuoDao, .nameId = 23210034, .keeper = 3102065};
const Dreamland Dreamland::kItems{.kind = 3, .activity = ActivityId::kZiYanDao, .nameId = 23210035, .keeper = 3103065};

void Dreamland::QueryPoints() const { Request(ProtocolIn::CMD_POINT_QUERY, activity); }

void Dreamland::Enter() const {
  const int level = Find<GameSystemPo>(activity)->openLv;
  if (MyRole().level < level) return Tip(21801141, level, KLocalization::GetLocalString(nameId));
  QueryPoints();
  NoteSender::SendNotification(NotificationConstant::UI_DREAMLAND_OPEN, kind);
}

}  // namespace G
