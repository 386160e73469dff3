/*
 * Hands out the drop of an activity's box once for each entry in the role's Boxes, and on entry
 * tells a veteran role its liveness and one open activity. OpenActivityBox writes the set of taken
 * boxes and answers in the same way whether or not there was something to give.
 */
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"

// The hall of daily activities.

namespace {

using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

struct Boxes {
  Today<std::set<int>> taken;

  void Fields(auto& f) { f("taken", taken); }
};

// The client asks by itself for the boxes of all that is done.
void OpenActivityBox(Session& session, Role& role, G::ByteArray& command) {
  constexpr std::uint8_t kOpen = 1;
  constexpr Varint kTaken{1}, kNoExtra{0};
  const auto activity = G::Find<G::GameSystemPo>(command.ReadInt());
  if (!activity) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // The insert itself tells whether the box is new: the first request for an id gives its
  // treasureDrop, a second finds the id in the set and gives nothing. An id without a record has
  // been refused above, so it never enters the set.
  if (role.Of<Boxes>().taken->insert(activity->id).second) Give(session, role, activity->treasureDrop);
  session.Answer(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Varint{activity->id},
                 Varint{activity->recommendTimes}, kOpen, kTaken, kNoExtra);
}

void SendProgress(Session& session, Role& role) {
  if (!role.veteran) return;
  session.Answer(ProtocolOut::CMD_BOX_INFO_NEW, "1");
  session.Answer(ProtocolOut::CMD_ROLE_LIVENESS, Varint{45}, Varint{45});
  session.Answer(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{G::ActivityId::kExamination});
}

}  // namespace

void ServeActivities(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_OPEN_DIVINATION_BOX, OpenActivityBox}});
  server.Hear({ProtocolIn::CMD_CAMP_GETCOUNT, ProtocolIn::CMD_WORLDBOSS_INFO, ProtocolIn::CMD_WORLDBOSS_OPENSTATE});
  server.OnEntry(SendProgress);
}
