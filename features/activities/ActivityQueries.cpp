#include "features/activities/ActivityQueries.h"

#include "features/activities/ActivityId.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void QueryDungeonPoints() {
  for (const int activity :
       {ActivityId::kWuZhengRing, ActivityId::kShenBingDao, ActivityId::kBiLuoDao, ActivityId::kZiYanDao}) {
    Request(ProtocolIn::CMD_POINT_QUERY, activity);
  }
}

}  // namespace G
