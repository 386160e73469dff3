/*
 * Sends the legacy ranking request and keeps the latest reply; `RankCommand` starts the request
 * from a notification, and `UPDATE_RANK` announces the stored reply.
 */
#include "features/pvp/RankProxy.h"

#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void RankProxy::sendFilterRank(const FilterRankRequestVO& requestVo) {
  Request(ProtocolIn::CMD_RANKLIST, requestVo.rankId, requestVo.filterId, requestVo.asc);
}

void RankProxy::updateRankList(RankVO rank) {
  // Stored before the notification, so listeners already read the new list.
  rankVo = std::move(rank);
  SendNotification(NotificationConstant::UPDATE_RANK);
}

void RankCommand::Execute(const Note& note) {
  if (note.name == NotificationConstant::FILTER_RANK) RankProxy::sendFilterRank(NoteAs<FilterRankRequestVO>(note));
}

}  // namespace G
