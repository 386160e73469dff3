/*
 * Keeps the sign-in rewards and each day's status as the server reports them. The table of days is
 * built from the config when it is first asked for, and both replies then write statuses into it.
 * The full list sets the red point and counts the ready days afresh, while the reply to a single
 * signing lowers that count by one.
 */
#include "features/welfare/SevenDayAwardProxy.h"

#include "config/StaticGroup.h"
#include "config/records/SevenDayRewardPo.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

void SevenDayAwardProxy::Init() {
  On(&SevenDayAwardProxy::ResponseS2CSevenDaySignInfo);
  On(&SevenDayAwardProxy::ResponseS2CSignSevenDay);
  DataModelManager::RegisterDataModel(this);
}

void SevenDayAwardProxy::Reset() {
  sevenDayAwardInfoDic.clear();
  leftGetCount = 0;
}

OrderedMap<int, SevenDayAwardProxy::SevenDayAwardInfo>& SevenDayAwardProxy::SevenDayAwardInfoDic() {
  if (sevenDayAwardInfoDic.empty()) createSevenDayAwardInfo();
  return sevenDayAwardInfoDic;
}

void SevenDayAwardProxy::SendC2SSevenDaySignIn(int day) { Send(msg::C2SSignSevenDay{.day = day}); }

void SevenDayAwardProxy::createSevenDayAwardInfo() {
  for (const auto row : All<SevenDayRewardPo>()) {
    // If two rows name the same day, the first one stays.
    if (sevenDayAwardInfoDic.Find(row->day)) continue;
    sevenDayAwardInfoDic.Add(row->day,
                             {.day = row->day, .reward = At1(ReadEntries<Reward>(row->condition), 1, Reward{})});
  }
}

void SevenDayAwardProxy::SetIsTabOpen(bool open) {
  WelfareProxy::Instance()->SetShowState(WelfareType::SevenDayAward, false);
  isTabOpen = open;
}

void SevenDayAwardProxy::SetStatus(int day, int status) {
  // Goes through the getter, so a reply that comes before anyone has read the table still finds it
  // filled. A day without a config row is ignored.
  if (auto* info = SevenDayAwardInfoDic().Find(day)) info->status = status;
}

void SevenDayAwardProxy::ResponseS2CSevenDaySignInfo(const msg::S2CSevenDaySignInfo& info) {
  SetIsTabOpen(!info.isClose);
  IsRedPoint = info.isReward;
  leftGetCount = 0;
  for (const auto& sign : info.daySign) {
    SetStatus(sign.day, sign.status);
    if (sign.status == SevenDayAwardInfo::kReady) ++leftGetCount;
  }
  SendNotification(NotificationConstant::WELFARE_SEVEN_DAY_UPDATE);
}

void SevenDayAwardProxy::ResponseS2CSignSevenDay(const msg::S2CSignSevenDay& signedDay) {
  SetStatus(signedDay.day, SevenDayAwardInfo::kTaken);
  SetIsTabOpen(!signedDay.isClose);
  // With two days ready, the first signing leaves 1 and the red point stays on; the second leaves
  // 0 and puts it out.
  if (--leftGetCount <= 0) IsRedPoint = false;
  SendNotification(NotificationConstant::WELFARE_SEVEN_DAY_UPDATE);
}

}  // namespace G
