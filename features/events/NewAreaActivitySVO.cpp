/*
 * Turns the text lists of a running activity into a claim state for a reward. The configured row
 * supplies the reward keys, an index picks one of them, and StateIn looks it up in what the server
 * sent. SetId has to succeed first, since getState dereferences the row.
 */
#include "features/events/NewAreaActivitySVO.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/StartSLabelPo.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "util/Text.h"

namespace G {

std::vector<std::string> NewAreaActivitySVO::KeysOf(const StartSLabelPo& po) {
  Str keys = po.par1;
  if (keys.Empty()) return {};
  KLocalization::GetLocalStringByStringParm(keys);
  return StringUtil::Split(keys, '|');
}

// An entry is compared up to its '|', or whole when it has none, and taken wins over ready: with
// "10,20" and "20|3,30|1", 20 is taken, 30 ready and 40 neither.
Claim NewAreaActivitySVO::StateIn(std::string_view taken, std::string_view ready, std::string_view key) {
  const auto names = [key](std::string_view list) {
    bool found = false;
    text::EachPiece(list, ',', [&](std::string_view entry) { found |= entry.substr(0, entry.find('|')) == key; });
    return found;
  };
  return names(taken) ? Claim::Taken : names(ready) ? Claim::Ready : Claim::NotYet;
}

void NewAreaActivitySVO::SetId(int id) {
  mId = id;
  mPo = Find<StartSLabelPo>(id);
  if (!mPo) throw Fault("config error");
}

int NewAreaActivitySVO::SecondsLeft() const { return static_cast<int>(GameApp::SecondsUntil(EndTime)); }

std::string NewAreaActivitySVO::GetActivityLastTime(const std::string& hasTxt) const {
  constexpr int kAllUnits = 15;
  return IsEnable() ? hasTxt + KitLite::GetTimeFormatDHMS(SecondsLeft(), kAllUnits) : Localized(22500117);
}

Claim NewAreaActivitySVO::getState(int idx) const {
  const auto keys = KeysOf(*mPo);
  return idx < std::ssize(keys) ? StateIn(Param3, Param4, keys.at(idx)) : Claim::NotYet;
}

}  // namespace G
