#include "features/activities/ActivityQueries.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DayWindows.h"
#include "util/Format.h"

namespace G {

std::optional<std::string> TimeToClosing(int activity) {
  const auto windows = DayWindows(Find<GameSystemPo>(activity)->openTime);
  if (windows.empty()) return {};
  const std::int64_t left = (windows.back().end * std::int64_t{60'000} - GameApp::getDateTime().OfDay()) / 1000;
  return Format("{0}:{1:00}", left / 60 % 60, std::max<std::int64_t>(left % 60, 0));
}

void QueryDungeonPoints() {
  for (const int activity :
       {ActivityId::kWuZhengRing, ActivityId::kShenBingDao, ActivityId::kBiLuoDao, ActivityId::kZiYanDao}) {
    Request(ProtocolIn::CMD_POINT_QUERY, activity);
  }
}

}  // namespace G
