/*
 * Formats the dates of an activity for display and reads reward texts.
 */
#include "features/events/ExcitingActivityVo.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

static constexpr int kExcitingMonthAndDay = 22200015;

std::string ExcitingActivityVo::StartTime() const {
  const DateTime start = GameApp::convertToDateTime(startTime);
  return Localized(kExcitingMonthAndDay, start.Month(), start.Day());
}

// The end comes as text, unlike the start. Places count from 1, so "-6-30" after the year gives 6
// and 30; a missing part shows as an empty text.
std::string ExcitingActivityVo::EndTime() const {
  const auto fields = StringUtil::Split(endTime, '-');
  return Localized(kExcitingMonthAndDay, At1(fields, 2, ""), At1(fields, 3, ""));
}

std::vector<IdNumberVo> ExcitingRewards(Cell text) {
  std::vector<IdNumberVo> rewards;
  if (text.Empty()) return rewards;
  for (const auto& reward : StringUtil::GetIdNumberVoList(text)) rewards.push_back(*reward);
  return rewards;
}

}  // namespace G
