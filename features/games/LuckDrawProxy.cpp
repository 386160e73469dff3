/*
 * Stores what the server tells of the running draw activities and passes changes on to the
 * windows. OnActivities lists the ids and requests the info of each, and OnInfo files the reply by
 * id. The first id is the current activity, and the getters for time, info and records answer for
 * that one. Records are filed by luckId instead, so RecordMsgs has to go through the info to find
 * them.
 */
#include "features/games/LuckDrawProxy.h"

#include "config/StaticGroup.h"
#include "config/records/JinbaoshenfuPo.h"
#include "features/games/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "util/Lists.h"
#include "util/RunDown.h"

namespace G {

void LuckDrawProxy::Init() {
  On(&LuckDrawProxy::OnActivities);
  On(&LuckDrawProxy::OnInfo);
  On(&LuckDrawProxy::OnDraw);
  On(&LuckDrawProxy::OnWin);
  On(&LuckDrawProxy::OnClaim);
  DataModelManager::RegisterDataModel(this);
}

void LuckDrawProxy::Reset() {
  activityIds.clear();
  zhaocaijinbaoInfos.clear();
  recordMsgs.clear();
}

int LuckDrawProxy::ZhaocaijinbaoEndTimer() const {
  return activityIds.empty() ? 0 : ValueOr(zhaocaijinbaoEndTimer, activityIds.front());
}

Ptr<msg::S2CZhaocaijinbaoInfo> LuckDrawProxy::ZhaocaijinbaoInfo() const {
  if (activityIds.empty()) return {};
  return ValueOr(zhaocaijinbaoInfos, activityIds.front());
}

std::vector<msg::ZhaocaiRecordMsg> LuckDrawProxy::RecordMsgs() const {
  const auto info = ZhaocaijinbaoInfo();
  if (!info) return {};
  return ValueOr(recordMsgs, info->luckId);
}

const std::vector<msg::JinbaoShenfuList>& LuckDrawProxy::JinbaoShenfuList() {
  // An empty list is filled from the stored info of the current activity, and stays empty if that
  // hasn't arrived.
  if (jinbaoShenfuList.empty()) TakeRewardsOfInfo();
  return jinbaoShenfuList;
}

bool LuckDrawProxy::IsShenfuAward() const {
  // Reads the stored list as it is, without the filling that JinbaoShenfuList does.
  return std::ranges::count(jinbaoShenfuList, kClaimable, &msg::JinbaoShenfuList::status) > 0;
}

std::vector<Row<JinbaoshenfuPo>> LuckDrawProxy::GetJinbaoshenfuPos(int activityId) {
  return Where(All<JinbaoshenfuPo>(), [activityId](Row<JinbaoshenfuPo> reward) { return reward->zcID == activityId; });
}

void LuckDrawProxy::OnActivities(const msg::S2CZhaocaijinbao& activities) {
  activityIds = activities.id;
  for (const int id : activityIds) SendGetZhaocaijinbaoInfo(id);
}

void LuckDrawProxy::OnInfo(const Ptr<msg::S2CZhaocaijinbaoInfo>& info) {
  // Has to come first, because the next call looks the info up again in this map.
  zhaocaijinbaoInfos[info->id] = info;
  // Takes the rewards of the current activity, even if this info belongs to another one.
  TakeRewardsOfInfo();
  RedPointMgr::UpdatePoint(RedPointType::LUCKDRAW_SHENFU);
  StartEndTimer(info->id, info->endPlusTime);
  // Replaces the whole list, including wins that OnWin has added since.
  recordMsgs[info->luckId] = info->record;
  SendNotification(NotificationConstant::UPDATE_ZHAOCAIJINBAO_INFO);
}

void LuckDrawProxy::OnDraw(const Ptr<msg::S2CDoZhaocaijinbao>& draw) {
  // The result isn't stored here; the notification carries it to the window.
  SendNotification(NotificationConstant::SHOW_LUCKDRAW_ZCJB, draw);
}

void LuckDrawProxy::OnWin(const msg::S2CBroadZhaocaiReward& win) {
  auto& records = recordMsgs[win.addRecord->luckId];
  records.push_back(*win.addRecord);
  // New records go to the end, so the first is the oldest. One comes in and at most one goes out.
  if (records.size() > kMostRecords) records.erase(records.begin());
  SendNotification(NotificationConstant::UPDATE_ZHAOCAIJINBAO_RECORD);
}

void LuckDrawProxy::OnClaim(const msg::S2CGetjinbaoshenfuReward& claim) {
  // The reply brings the full list with its new states, so it must be stored before the red point
  // is updated.
  jinbaoShenfuList = claim.shenfulist;
  RedPointMgr::UpdatePoint(RedPointType::LUCKDRAW_SHENFU);
  SendNotification(NotificationConstant::UPDATE_JINBAOSHENFU_STATUS);
}

void LuckDrawProxy::TakeRewardsOfInfo() {
  if (const auto info = ZhaocaijinbaoInfo()) jinbaoShenfuList = info->shenfulist;
}

void LuckDrawProxy::StartEndTimer(int id, int seconds) {
  zhaocaijinbaoEndTimer[id] = seconds;
  // The id in the name keeps the timers of several activities apart.
  RunDown("LuckDrawEndTimer" + std::to_string(id), zhaocaijinbaoEndTimer[id]);
}

}  // namespace G
