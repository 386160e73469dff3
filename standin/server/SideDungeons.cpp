/*
 * Lets a role dig picture fragments out of stone rooms, take prizes for its progress, and delve a
 * room once the picture is whole, which opens the next one. Requests about a room pass OpenRoom
 * first, then change the role's StoneRooms record and answer with the result. OfRooms turns delved
 * rooms into strength, so Delve sends the strength anew after marking a room. Beside this, tickets
 * add fights to a count that goes out on top of the table's own number. ServeSideDungeons ties all
 * of it to the server.
 */
#include "net/messages/SideDungeons.h"

#include <random>

#include "config/records/GameSystemPo.h"
#include "config/records/StoneroomPo.h"
#include "features/activities/ActivityId.h"
#include "features/role/StrongerProxy.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Activities.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "util/Lists.h"

// Stone rooms and dreamland.

namespace {

using engine::New;
using namespace msg;

S2CTorvinBossCDMsg Lair(const Role&, const C2STorvinBossCDMsg& asked) { return {.sceneId = asked.sceneId}; }

// The stone rooms. Fragments of a room's picture are dug out; whoever has all can delve it, and the next one opens.

struct StoneRooms {
  // Rooms 1 to this one are open. It rises by one when the highest room is delved.
  int highest = 1;
  std::set<int> delved;
  // Fragment id to the number dug out. CountFragments goes by the presence of a key, so reads must
  // not insert one.
  std::map<int, int> fragments;
  // Room id to the conditions whose prizes are taken.
  std::map<int, std::set<int>> prizes;

  void Fields(auto& f) { f("highest", highest, "delved", delved, "fragments", fragments, "prizes", prizes); }
};

StoneroomMsg Describe(const Role& role, const G::StoneroomPo& row) {
  const StoneRooms& rooms = role.Of<StoneRooms>();
  StoneroomMsg room{.stoneroomId = row.id, .isActive = true, .isDelve = rooms.delved.contains(row.id)};
  for (const int fragment : row.ListFragment()) {
    room.stoneroomFragmentMsg.push_back({fragment, G::ValueOr(rooms.fragments, fragment)});
  }
  for (const auto& prize : row.ListProgress()) {
    room.stoneroomProgressAward.push_back(
        {prize.condition, G::ValueOr(rooms.prizes, row.id).contains(prize.condition)});
  }
  return room;
}

// Counts different fragments, not copies: three of one and one of another make 2.
int CountFragments(const Role& role, const G::StoneroomPo& row) {
  return static_cast<int>(std::ranges::count_if(
      row.ListFragment(), [&](int fragment) { return role.Of<StoneRooms>().fragments.contains(fragment); }));
}

// None, and a refusal, for one that isn't open.
G::Row<G::StoneroomPo> OpenRoom(Session& session, const Role& role, int id) {
  if (const auto row = G::Find<G::StoneroomPo>(id); row && id <= role.Of<StoneRooms>().highest) return row;
  session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  return {};
}

void TellRoom(Session& session, Role& role, const C2SStoneroom& asked) {
  if (const auto row = OpenRoom(session, role, asked.stoneroomId)) {
    session.Answer(S2CStoneroom{New<StoneroomMsg>(Describe(role, *row))});
  }
}

void Dig(Session& session, Role& role, const C2SStoneroomRandom& asked) {
  constexpr int kExploring = 5133;
  const auto row = OpenRoom(session, role, asked.stoneroomId);
  if (!row) return;
  for (const auto& cost : row->ListActiveCost()) {
    if (!Pay(session, role, cost.itemId, cost.itemCount)) return;
  }
  // One generator serves all roles, and its fixed seed gives the same sequence after each start.
  static std::mt19937 random(5);
  const auto& fragments = row->ListFragment();
  const int found = fragments.at(random() % fragments.size());
  // A fragment found before only raises its number; the room's progress stays as it was.
  session.Answer(S2CStoneroomRandom{New<StoneroomFragmentMsg>(found, ++role.Of<StoneRooms>().fragments[found])});
  CountActivity(session, role, kExploring);
}

void TakeRoomPrize(Session& session, Role& role, const C2SStoneroomProgressAward& asked) {
  const auto row = OpenRoom(session, role, asked.stoneroomId);
  if (!row) return;
  const auto prize =
      G::FirstWhere(row->ListProgress(), [&](const auto& one) { return one.condition == asked.progressCount; });
  // The condition must be above 0, so a request for progress 0 pays nothing.
  const bool reached = prize.condition > 0 && CountFragments(role, *row) >= prize.condition;
  // The insert runs only if the goal is reached, and fails for a prize already taken, so each is
  // paid once.
  if (!reached || !role.Of<StoneRooms>().prizes[row->id].insert(prize.condition).second) {
    return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  }
  Give(session, role, prize.itemId, prize.itemNum);
  session.Answer(S2CStoneroomProgressAward{row->id, prize.condition});
}

void Delve(Session& session, Role& role, const C2SStoneroomDelve& asked) {
  const auto row = OpenRoom(session, role, asked.stoneroomId);
  if (!row) return;
  StoneRooms& rooms = role.Of<StoneRooms>();
  const bool whole = CountFragments(role, *row) == std::ssize(row->ListFragment());
  // Marks the room as delved only with the picture whole. A second try fails at the insert, before
  // any prize or the next room.
  if (!whole || !rooms.delved.insert(row->id).second) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  for (const auto& prize : row->ListProgress()) {
    // Pays what TakeRoomPrize hasn't: with prizes at 2, 4 and 6 and the first taken, those at 4
    // and 6.
    if (rooms.prizes[row->id].insert(prize.condition).second) Give(session, role, prize.itemId, prize.itemNum);
  }
  session.Answer(S2CStoneroomDelve{row->id});
  SendStrength(session, role);
  const auto next = G::Find<G::StoneroomPo>(row->id + 1);
  if (!next) return;
  // This can't lower it: a room opens by delving the one before, so the room just delved was the
  // highest. Delving room 3 gives 4.
  rooms.highest = next->id;
  session.Answer(S2CStoneroom{New<StoneroomMsg>(Describe(role, *next))});
}

int OfRooms(const Role& role, int attribute) {
  std::int64_t sum = 0;
  for (const int id : role.Of<StoneRooms>().delved) {
    for (const auto& [gained, value] : G::Find<G::StoneroomPo>(id)->GetListAward(role.clan)) {
      if (gained == attribute) sum += value;
    }
  }
  return static_cast<int>(sum);
}

void SendRooms(Session& session, const Role& role) {
  const int highest = role.Of<StoneRooms>().highest;
  // The highest room goes out in full, and each open room gets a status. With 3 open, that is room
  // 3 and statuses for 1 to 3.
  S2CStoneroomList list{.stoneroomMsg = New<StoneroomMsg>(Describe(role, *G::Find<G::StoneroomPo>(highest)))};
  for (int id = 1; id <= highest; ++id) {
    list.stoneroomStatus.push_back({id, true, role.Of<StoneRooms>().delved.contains(id)});
  }
  session.Answer(list);
}

struct Dreamland {
  int extra = 0;  // fights that tickets have added

  void Fields(auto& f) { f("extra", extra); }
};

void SendFights(Session& session, const Role& role, int island) {
  // Tickets count for this island alone: a table value of 2 and 3 used tickets make 5.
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
  SendRooms(session, role);
  session.Answer(S2CStoneroomTaskInfo{.nodeId = 3});
  session.Answer(S2CWaitRedeemList{{{1, 104001, "路人甲"}}});
}

}  // namespace

void ServeSideDungeons(GameServer& server) {
  constexpr int kTicket = 104079;
  OnUse(kTicket, TakeTicket);
  AddStrength(OfRooms, G::PowerType::STONEROOM_ALL);
  server.OnRole(Lair);
  server.OnRole(TellRoom);
  server.OnRole(Dig);
  server.OnRole(TakeRoomPrize);
  server.OnRole(Delve);
  server.OnRole({{G::ProtocolIn::CMD_POINT_QUERY, TellFights}});
  server.OnEntry(SendProgress);
}
