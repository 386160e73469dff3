/*
 * Describes the three dreamlands as constant records and holds what they have in common: finding
 * one, asking for its visits and entering it. Each record points to its own counter in
 * DreamlandProxy, so the shared methods need no branch per series. The counters are filled by the
 * server's answers to QueryVisits.
 */
#include "features/sidedungeons/Dreamland.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"

namespace G {

// The weapons series counts its visits in m_dreamlandPoint; despite its name, that field is not a
// total of the three.
const Dreamland Dreamland::kWeapons{.series = 1,
                                    .activity = ActivityId::kShenBingDao,
                                    .nameId = 23210036,
                                    .titleId = 24510007,
                                    .keeper = 3101065,
                                    .visits = &DreamlandProxy::m_dreamlandPoint};
const Dreamland Dreamland::kGems{.series = 2,
                                 .activity = ActivityId::kBiLuoDao,
                                 .nameId = 23210034,
                                 .titleId = 24510008,
                                 .keeper = 3102065,
                                 .visits = &DreamlandProxy::m_gemPoint};
const Dreamland Dreamland::kItems{.series = 3,
                                  .activity = ActivityId::kZiYanDao,
                                  .nameId = 23210035,
                                  .titleId = 24510006,
                                  .keeper = 3103065,
                                  .visits = &DreamlandProxy::m_itemPoint};

// The caller picks the field to compare, so one search serves series, activity and keeper alike.
// The first match wins, which is why values of a searched field must differ between the records.
const Dreamland* Dreamland::With(int Dreamland::*field, int value) {
  for (const Dreamland* land : {&kWeapons, &kGems, &kItems}) {
    if (land->*field == value) return land;
  }
  return nullptr;
}

// Reads the counter as last reported, which is 0 before the first report.
int Dreamland::VisitsLeft() const { return (*DreamlandProxy::Instance()).*visits; }

void Dreamland::QueryVisits() const { Request(ProtocolIn::CMD_POINT_QUERY, activity); }

void Dreamland::Enter() const {
  const int level = Find<GameSystemPo>(activity)->openLv;
  // The required level itself is enough: with openLv 40, level 39 gets the tip and level 40 goes
  // in.
  if (MyRole().level < level) return Tip(21801141, level, KLocalization::GetLocalString(nameId));
  // The answer comes back later through DreamlandMessage::GetReward, so the window can open with
  // the previous count and must follow the update.
  QueryVisits();
  NoteSender::SendNotification(NotificationConstant::UI_DREAMLAND_OPEN, series);
}

}  // namespace G
