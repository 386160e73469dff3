/*
 * Hands out the prizes tied to system notices and remembers per role which were taken. The list of
 * taken prizes is sent on entry and again after each successful claim.
 */
#include "config/StaticGroup.h"
#include "config/records/SystemNoticePo.h"
#include "standin/server/Belongings.h"
#include "standin/server/Listed.h"

// What the main screen itself asks for.

namespace {

// The prizes that come with new features, by the notice of each.
struct FeaturePrizes {
  std::set<int> taken;

  void Fields(auto& f) { f("taken", taken); }
};

void TellPrizes(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_LEVEL_REWARD, Listed(role.Of<FeaturePrizes>().taken));
}

void TakePrize(Session& session, Role& role, ByteArray& command) {
  const auto notice = G::Find<G::SystemNoticePo>(command.ReadInt());
  // The notice must exist before its level is read, and the role must have reached needLv.
  if (!notice || role.level < notice->needLv) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // A claim that fails leaves the list unsent.
  if (Claim(session, role, role.Of<FeaturePrizes>().taken, notice->id, notice->award)) TellPrizes(session, role);
}

void TakeLetter(Session& session, Role&, ByteArray&) { session.Answer(ProtocolOut::CMD_FRIENDLY_GM); }

}  // namespace

void ServeHud(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIENDLY_GM, TakeLetter}, {ProtocolIn::CMD_LEVEL_REWARD, TakePrize}});
  server.OnEntry(TellPrizes);
}
