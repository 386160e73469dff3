#include "features/events/NewAreaActivitySVO.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/StartSLabelPo.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "util/Numbers.h"

namespace G {

std::vector<std::string> NewAreaActivitySVO::KeysOf(const StartSLabelPo& po) {
  Str keys = po.par1;
  if (keys.Empty()) return {};
  KLocalization::GetLocalStringByStringParm(keys);
  return StringUtil::Split(keys, '|');
}

Claim NewAreaActivitySVO::StateIn(std::string_view taken, std::string_view ready, std::string_view key) {
  const auto names = [key](std::string_view list) {
    return !list.empty() && std::ranges::count(StringUtil::Split(list, ','), key) > 0;
  };
  return names(taken) ? Claim::Taken : names(ready) ? Claim::Ready : Claim::NotYet;
}

void NewAreaActivitySVO::SetId(int id) {
  mId = id;
  mPo = Find<StartSLabelPo>(id);
  if (!mPo) throw Fault("config error");
}

void NewAreaActivitySVO::SetEndTime(int serverSecond) {
  _EndTime = serverSecond;
  TimeRecord.SetDelay(static_cast<float>(serverSecond - GameApp::getSreverSecond()));
}

std::string NewAreaActivitySVO::GetActivityLastTime(std::string_view hasTxt) const {
  constexpr int kAllUnits = 15;
  if (!IsEnable()) return Localized(22500117);
  return std::string(hasTxt) + KitLite::GetTimeFormatDHMS(ToInt(TimeRecord.GetRemainSec()), kAllUnits);
}

Claim NewAreaActivitySVO::getState(int idx) const {
  const auto keys = KeysOf(*mPo);
  return idx < std::ssize(keys) ? StateIn(Param3, Param4, keys.at(idx)) : Claim::NotYet;
}

}  // namespace G
