/*
 * Handles the visits, best times and chests of the dreamlands and starts the other side dungeons.
 * Visits left are the day's allowance from VisitsADay less what was done today. A victory in the
 * land of the weapons goes from EndWeapons, which remembers the dungeon, to OpenChest, which pays
 * one prize and uses up a visit, and then to OpenAllChests, which sells the rest. Chests carries
 * the state between these steps.
 */
#include "standin/server/sidedungeons/SideDungeons.h"

#include "config/Entries.h"
#include "config/records/ArmoryPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/DungeonType.h"
#include "features/items/ResourcePointType.h"
#include "features/sidedungeons/Dreamland.h"
#include "net/messages/SideDungeons.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The dreamlands. A victory in that of the weapons lets the player open one of three chests, for one of today's visits,
// which brings as much experience as any dungeon.

namespace {

using G::ActivityId;

struct DreamVisits {
  Today<int> extra;  // that tickets have added

  void Fields(auto& f) { f("extra", extra); }
};

// It passes through three states: a dungeon won, one chest open with the others still held, and
// empty after all are taken.
struct Chests {
  int dungeon = 0;                    // that was won; 0 once one is open
  std::vector<std::string> unopened;  // what the others hold
  std::optional<G::GamePacket> draw;  // what the client was told of the open one
};

// Never below 0, even when more was done than the day allows.
int VisitsLeft(const Role& role, int land) { return std::max(VisitsADay(role, land) - DoneToday(role, land), 0); }

void TellVisits(Session& session, const Role& role, int land) {
  session.Answer(ProtocolOut::CMD_POINT_QUERY, Varint{land}, Varint{VisitsLeft(role, land)}, Varint{0});
}

void TellAllVisits(Session& session, Role& role) {
  using Id = ActivityId;
  for (const int id : {Id::kShenBingDao, Id::kBiLuoDao, Id::kZiYanDao, Id::kWuZhengRing}) TellVisits(session, role, id);
}

void AnswerVisits(Session& session, Role& role, ByteArray& command) {
  const int activity = command.ReadInt();
  const bool isLand = G::Dreamland::With(&G::Dreamland::activity, activity);
  // Other activities get no answer here, not even a refusal.
  if (isLand || activity == ActivityId::kWuZhengRing) TellVisits(session, role, activity);
}

bool TakeTicket(Session& session, Role& role, const G::NewItemPo&, int count) {
  *role.Of<DreamVisits>().extra += count;
  TellVisits(session, role, ActivityId::kShenBingDao);
  return true;
}

// The quickest victories, which earn the stars.
struct BestTimes {
  std::map<int, int> seconds;  // by dungeon

  void Fields(auto& f) { f("seconds", seconds); }
};

void TellTimes(Session& session, Role& role) {
  msg::S2CDungeonList list;
  for (const auto& [dungeon, seconds] : role.Of<BestTimes>().seconds) list.dungeonId.push_back({dungeon, seconds});
  session.Answer(list);
}

void NoteTime(Session& session, Role& role, const G::DungeonPo& dungeon) {
  if (!G::DungeonType::EndsAsDreamland(dungeon.type)) return;
  const int took = role.ground->run.took;
  // try_emplace stores the time if the dungeon is new and otherwise yields the old one, so the
  // minimum below fits both: 90 followed by 75 leaves 75, and a later 120 changes nothing.
  int& best = role.Of<BestTimes>().seconds.try_emplace(dungeon.id, took).first->second;
  best = std::min(best, took);
  TellTimes(session, role);
}

bool HasVisits(const Role& role, const G::DungeonPo& dungeon) { return VisitsLeft(role, dungeon.gameSystemId) > 0; }

void EndWeapons(Session& session, Role& role, bool won) {
  // The whole state is replaced, so chests left from an earlier run are gone, also after a defeat.
  role.Of<Chests>() = {.dungeon = won ? DungeonOf(role).id : 0};
  TellEnd(session, role, won);
}

// All that this dreamland pays lies in its chests, and only its end leads to them.
void TellChests(Session& session, Role& role) {
  const Chests& chests = role.Of<Chests>();
  // The dungeon is set only while no chest is open. After that the kept draw is sent again
  // instead.
  if (chests.dungeon == DungeonOf(role).id) TellEnd(session, role, true);
  if (chests.draw) session.Send(*chests.draw);
}

void OpenChest(Session& session, Role& role, ByteArray& command) {
  constexpr int kChests = 3, kMost = 5;
  static Dice dice(9);
  const int chest = command.ReadInt();
  Chests& chests = role.Of<Chests>();
  const auto level = G::FirstWhere(G::All<G::ArmoryPo>(), [&](const auto& row) {
    // The table holds the dungeon as text. The test for 0 keeps a row from matching when nothing
    // was won.
    return chests.dungeon != 0 && G::text::Int(row->dungeonId) == chests.dungeon;
  });
  if (!level || chest < 1 || chest > kChests || VisitsLeft(role, ActivityId::kShenBingDao) == 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  std::vector<std::string> prizes;
  for (const int item : G::text::Ints(level->dropList, '|')) {
    const int count = dice(1, kMost);
    // Copper comes in lots of 500, so a draw of 3 means 1500; of other items it is the plain
    // count.
    prizes.push_back(G::Format("{0}|{1}", item, item == G::ResourcePointType::COPPER ? count * 500 : count));
  }
  dice.Shuffle(prizes);
  // The first prize after shuffling is the player's, whichever chest he named; the number only
  // goes back to the client.
  Give(session, role, G::Cell(prizes.front()));
  Give(session, role, G::ResourcePointType::EXPERIENCE, pay::ShareOfLevel(role.level, pay::kRun));
  // This sets the dungeon back to 0, so the same victory can't open a second chest. The packet
  // needs at least three items in dropList, as at() throws with fewer.
  chests = {
      .unopened = {prizes.begin() + 1, prizes.end()},
      .draw = Packet(ProtocolOut::CMD_SHENBING_CHOUJIANG, Varint{chest}, prizes.at(0), prizes.at(1), prizes.at(2))};
  session.Send(*chests.draw);
  // Counted before TellVisits, so that the client hears the number already lowered.
  CountActivity(session, role, ActivityId::kShenBingDao);
  TellVisits(session, role, ActivityId::kShenBingDao);
}

void OpenAllChests(Session& session, Role& role, ByteArray&) {
  constexpr int kPriceParam = 46;
  Chests& chests = role.Of<Chests>();
  // Empty both before a chest is opened and after the rest was bought, so it can't be paid for
  // twice.
  if (chests.unopened.empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, G::ResourcePointType::GOLDINGOT, G::ParamInt(kPriceParam))) return;
  // The exchange clears the state before anything is given, the kept draw included, and the loop
  // runs over the old copy.
  for (const std::string& prize : std::exchange(chests, {}).unopened) Give(session, role, G::Cell(prize));
}

}  // namespace

int VisitsADay(const Role& role, int land) {
  using enum G::VipSVO::Function;
  const auto privilege = land == ActivityId::kShenBingDao ? ShenBingDao
                         : land == ActivityId::kBiLuoDao  ? BiLuoDao
                                                          : ZiYanDao;
  // Tickets add only to the land of the weapons. With 3 in the table, 2 from tickets and 1 from
  // the VIP level it allows 6, while another land with the same 3 and 1 allows 4.
  const int tickets = land == ActivityId::kShenBingDao ? *role.Of<DreamVisits>().extra : 0;
  const int extra = land == ActivityId::kWuZhengRing ? 0 : tickets + VipAllowance(role, privilege);
  // The land must have a row in GameSystemPo, since the result is used unchecked.
  return G::Find<G::GameSystemPo>(land)->recommendTimes + extra;
}

void ServeSideDungeons(GameServer& server) {
  constexpr int kTicket = 104079;
  OnUse(kTicket, TakeTicket);
  AddKind(G::DungeonType::Dreamland, {.ended = EndWeapons, .returned = TellChests});
  // These two lands pay only while visits remain. The land of the weapons has no such test because
  // OpenChest makes its own.
  AddKind(G::DungeonType::GemDreamland, {.pays = HasVisits});
  AddKind(G::DungeonType::ItemDreamland, {.pays = HasVisits});
  OnAnyVictory(NoteTime);
  server.OnEntry(TellTimes);
  server.Follow(TellAllVisits);
  server.OnRole({{ProtocolIn::CMD_POINT_QUERY, AnswerVisits},
                 {ProtocolIn::CMD_SHENBING_CHOUJIANG, OpenChest},
                 {ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL, OpenAllChests}});
  ServeStoneRooms(server);
  ServeDragonGates(server);
  ServeHiddenRealm(server);
  ServeSchoolChallenge(server);
  ServeTorvinBoss(server);
}
