#include "net/messages/SideDungeons.h"

#include "standin/server/People.h"

// Stone rooms and dreamland.

namespace {

using engine::New;
using namespace msg;

S2CTorvinBossCDMsg Lair(const Role&, const C2STorvinBossCDMsg& asked) { return {.sceneId = asked.sceneId}; }

void SendProgress(Session& session, Role& role) {
  if (!role.veteran) return;
  session.Answer(S2CStoneroomList{.stoneroomStatus = {{1}}, .stoneroomMsg = New<StoneroomMsg>(StoneroomMsg{1})});
  session.Answer(S2CStoneroomTaskInfo{.nodeId = 3});
  session.Answer(S2CWaitRedeemList{{{1, 104001, "路人甲"}}});
}

}  // namespace

void ServeSideDungeons(GameServer& server) {
  server.OnRole(Lair);
  server.OnEntry(SendProgress);
}
