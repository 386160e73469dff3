/*
 * Sends a veteran role fixed figures on martial achievements and collections when it enters, and
 * sends nothing to any other role.
 */
#include "net/messages/Martial.h"

#include "standin/server/People.h"

// Martial arts and their books.

namespace {

using namespace msg;

void SendCollections(Session& session, Role& role) {
  constexpr int kDay = 86'400;
  if (!role.veteran) return;
  session.Answer(S2CMartialAchievement{.sumStar = 6, .sumXiuWei = 180});
  session.Answer(S2CWuXueCollectFinishTask{{{5583201, {281001, 281002, 281003, 281011}}, {5583202, {282001, 282002}}}});
  session.Answer(S2CWuXueCollectPeriod{.period = 1, .plusTime = kDay});
}

}  // namespace

void ServeMartial(GameServer& server) { server.OnEntry(SendCollections); }
