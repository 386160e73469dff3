#include "net/messages/SideDungeons.h"

#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"

// Stone rooms and dreamland.

namespace {

using engine::New;
using namespace msg;

S2CTorvinBossCDMsg Lair(const Role&, const C2STorvinBossCDMsg& asked) { return {.sceneId = asked.sceneId}; }

struct Dreamland {
  int extra = 0;  // fights that tickets have added

  void Fields(auto& f) { f("extra", extra); }
};

void SendFights(Session& session, const Role& role, int island) {
  const int own = island == G::ActivityId::kShenBingDao ? role.Of<Dreamland>().extra : 0;
  const auto row = G::Find<G::GameSystemPo>(island);
  if (row) session.Answer(G::ProtocolOut::CMD_POINT_QUERY, G::Varint{island}, G::Varint{row->recommendTimes + own});
}

void TellFights(Session& session, Role& role, G::ByteArray& command) {
  const int activity = command.ReadInt();
  if (activity != G::ActivityId::kWuZhengRing) SendFights(session, role, activity);
}

bool TakeTicket(Session& session, Role& role, const G::NewItemPo&, int count) {
  role.Of<Dreamland>().extra += count;
  SendFights(session, role, G::ActivityId::kShenBingDao);
  return true;
}

void SendProgress(Session& session, Role& role) {
  if (!role.veteran) return;
  session.Answer(S2CStoneroomList{.stoneroomStatus = {{1}}, .stoneroomMsg = New<StoneroomMsg>(StoneroomMsg{1})});
  session.Answer(S2CStoneroomTaskInfo{.nodeId = 3});
  session.Answer(S2CWaitRedeemList{{{1, 104001, "路人甲"}}});
}

}  // namespace

void ServeSideDungeons(GameServer& server) {
  constexpr int kTicket = 104079;
  OnUse(kTicket, TakeTicket);
  server.OnRole(Lair);
  server.OnRole({{G::ProtocolIn::CMD_POINT_QUERY, TellFights}});
  server.OnEntry(SendProgress);
}
