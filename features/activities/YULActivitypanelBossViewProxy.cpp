/*
 * Keeps the world bosses by laying the server's reports over a list built from the configuration.
 * The first request fills listVo, and each report then finds its bosses there by id, so a request
 * must come before the reports. New boss data and a fallen boss are announced to the views, while
 * health and a boss's return change the list silently.
 */
#include "features/activities/YULActivitypanelBossViewProxy.h"

#include "config/StaticGroup.h"
#include "config/records/WorldBossPo.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/BossVo.h"
#include "features/activities/OwnNotes.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

Ref<YULActivitypanelBossViewProxy> YULActivitypanelBossViewProxy::Instance() {
  return Facade::Proxy<YULActivitypanelBossViewProxy>();
}

void YULActivitypanelBossViewProxy::RequestBossData() {
  RequestBossData(1);
  RequestBossData(2);
}

void YULActivitypanelBossViewProxy::RequestBossData(int type) {
  // Filled before the request goes out, so that the answer finds bosses to update.
  initBossData();
  Request(ProtocolIn::CMD_WORLDBOSS_INFO, static_cast<std::uint8_t>(type));
}

void YULActivitypanelBossViewProxy::RequestWorldBossNianOpenState() { Request(ProtocolIn::CMD_WORLDBOSS_OPENSTATE); }

void YULActivitypanelBossViewProxy::setBossData(const std::vector<ResponseBossVo>& dataList) const {
  for (const auto& [id, state, time] : dataList) {
    // Several rows may share an id, and then all of them take the state.
    for (const auto& boss : BossesOf(id)) boss->SetData(state, time);
  }
  SendNotification(NotificationConstant::UI_YULACTIVITY_BOSS_INFO);
}

void YULActivitypanelBossViewProxy::SetBossHpData(int id, int hp) const {
  // The cast comes first, as whole numbers would give 0 below 10000: 7500 becomes 0.75.
  for (const auto& boss : BossesOf(id)) boss->HP = static_cast<float>(hp) / 10000;
}

void YULActivitypanelBossViewProxy::ChangeBossState(int bossid) const {
  for (const auto& boss : BossesOf(bossid)) boss->isAlive = false;
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT);
}

void YULActivitypanelBossViewProxy::AddLiveBoss(int bossid) const {
  for (const auto& boss : BossesOf(bossid)) boss->isAlive = true;
}

void YULActivitypanelBossViewProxy::initBossData() {
  // A second request must neither double the list nor wipe the states already received.
  if (!listVo.empty()) return;
  for (const auto row : All<WorldBossPo>()) {
    listVo.push_back(New<BossVo>(BossVo{.id = row->id,
                                        .type = row->type,
                                        .name = row->name(),
                                        .tiaojian = row->description,
                                        .scene = row->scene,
                                        .monsterId = row->bossID,
                                        .image = row->image,
                                        .miniLevel = row->minLevel,
                                        .maxLevel = row->maxLevel,
                                        .showAward = row->showAward}));
  }
}

std::vector<Ptr<BossVo>> YULActivitypanelBossViewProxy::BossesOf(int id) const {
  // The result holds pointers to the same bosses as listVo, which is how the const methods above
  // can change them.
  return Where(listVo, [id](const auto& boss) { return boss->id == id; });
}

}  // namespace G
