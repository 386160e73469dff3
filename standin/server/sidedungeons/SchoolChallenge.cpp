/*
 * Keeps for a fixed set of dungeons the fastest winner and his time, shared by the whole realm.
 * TakePass looks at every victory and replaces the holder when someone was quicker; TellPasses
 * sends all passes in the order of the lists above it.
 */
#include "config/records/DungeonPo.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/Lists.h"

// The schools' challenges: whoever wins a dungeon in the shortest time holds its pass, to the fame of his school.

namespace {

// Dungeons.
constexpr std::array kFirst{4104, 4115, 4123, 4125};
constexpr std::array kTeacher{4111, 4116, 4117};
constexpr int kProfession = 4101;

struct Pass {
  std::int64_t holder = 0;
  int seconds = 0;

  void Fields(auto& f) { f("holder", holder, "seconds", seconds); }
};

struct Passes {
  std::map<int, Pass> held;  // by dungeon

  void Fields(auto& f) { f("held", held); }
};

ByteArray Describe(int dungeon) {
  const Pass pass = G::ValueOr(Realm().Of<Passes>().held, dungeon);
  const Role* holder = Known(pass.holder);
  // A pass without a known holder is sent with the same fields, zero or empty, so the layout stays
  // the same for the client.
  if (!holder) return Bytes(Varint{dungeon}, Varint{0}, std::int64_t{0}, Varint{0}, "");
  return Bytes(Varint{dungeon}, Varint{pass.seconds}, holder->id, Varint{holder->clan}, holder->name);
}

void TellPasses(Session& session, Role&) {
  const auto describe = [](const auto& dungeons) {
    std::vector<ByteArray> passes;
    for (const int dungeon : dungeons) passes.push_back(Describe(dungeon));
    return passes;
  };
  session.Answer(ProtocolOut::CMD_MENPAI_RAID_INFO, Short(kFirst.size()), describe(kFirst), Short(kTeacher.size()),
                 describe(kTeacher), Describe(kProfession));
}

void TakePass(Session&, Role& role, const G::DungeonPo& dungeon) {
  const auto isOf = [&](const auto& dungeons) { return std::ranges::count(dungeons, dungeon.id) > 0; };
  if (!isOf(kFirst) && !isOf(kTeacher) && dungeon.id != kProfession) return;
  // A victory counts as one second at least.
  const int seconds = std::max(role.ground->run.took, 1);
  Pass& pass = Realm().Of<Passes>().held[dungeon.id];
  // An equal time leaves the pass where it is: against 90 seconds only 89 or fewer win it. A
  // holder who is no longer known loses it to any winner.
  if (!Known(pass.holder) || pass.seconds > seconds) pass = {role.id, seconds};
}

}  // namespace

void ServeSchoolChallenge(GameServer& server) {
  OnAnyVictory(TakePass);
  server.Follow(TellPasses);
}
