
/*
 * Leads a player through a chain of rooms and along a path of quests beside it, and answers the
 * client's requests about both. A room opens, becomes active once its challenge is won, and then
 * yields fragments for payment; a full set lets it be delved, which opens the room with the next
 * number. This state lives in two records on the role. The one for the rooms also feeds his
 * strength, so the steps that add to it send the strength anew. ServeStoneRooms ties the handlers
 * to the server.
 */
#include "config/records/DungeonPo.h"
#include "config/records/StoneRoomTaskPo.h"
#include "config/records/StoneroomPo.h"
#include "features/role/StrongerProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/SideDungeons.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/Lists.h"
#include "util/Text.h"

// The stone rooms. Each has a challenge; then the fragments of its picture are dug out, and whoever has all can delve
// it, which opens the next. Fragments are items.

namespace {

using engine::New;
using G::Find;
using G::StoneroomPo;
using namespace msg;

// An active room is never above highest, and a delved one is active as well. A highest of 0 means
// that nothing has opened yet. The prizes hold, by room, the fragment counts whose prize has been
// given.
struct StoneRooms {
  int highest = 0;  // that is open
  std::set<int> active, delved;
  std::map<int, std::set<int>> prizes;

  void Fields(auto& f) { f("highest", highest, "active", active, "delved", delved, "prizes", prizes); }
};

StoneroomMsg Describe(const Role& role, const StoneroomPo& row) {
  const StoneRooms& rooms = role.Of<StoneRooms>();
  StoneroomMsg room{
      .stoneroomId = row.id, .isActive = rooms.active.contains(row.id), .isDelve = rooms.delved.contains(row.id)};
  for (const int quest : row.ListTask()) room.stoneroomQuestMsg.push_back({quest, IsDone(role, quest)});
  for (const int fragment : row.ListFragment()) room.stoneroomFragmentMsg.push_back({fragment, Held(role, fragment)});
  for (const auto& prize : row.ListProgress()) {
    // The role is const here and a room without a prize taken may have no entry, hence ValueOr
    // instead of the index operator, which would add one.
    room.stoneroomProgressAward.push_back(
        {prize.condition, G::ValueOr(rooms.prizes, row.id).contains(prize.condition)});
  }
  return room;
}

// Counts different fragments, not pieces: with 3 of one and 1 of another held, the result is 2. It
// is taken anew from the items, so it can fall when a fragment goes.
int CountFragments(const Role& role, const StoneroomPo& row) {
  return static_cast<int>(
      std::ranges::count_if(row.ListFragment(), [&](int fragment) { return Held(role, fragment) > 0; }));
}

// Needs a highest of at least 1, because the row is used without a test; both callers see to that.
// The room opened last goes out in full, the chain from 1 up to it just by its two states.
void SendRooms(Session& session, const Role& role) {
  const StoneRooms& rooms = role.Of<StoneRooms>();
  S2CStoneroomList list{.stoneroomMsg = New<StoneroomMsg>(Describe(role, *Find<StoneroomPo>(rooms.highest)))};
  for (int id = 1; id <= rooms.highest; ++id) {
    list.stoneroomStatus.push_back({id, rooms.active.contains(id), rooms.delved.contains(id)});
  }
  session.Answer(list);
}

void HandOutQuests(Session& session, Role& role, const StoneroomPo& room) {
  std::vector<int> quests = room.ListTask();
  if (!role.Of<StoneRooms>().active.contains(room.id)) quests.push_back(room.challengeTask);
  HandOut(session, role, quests);
  Advance(session, role);
}

void OpenFirst(Session& session, Role& role) {
  StoneRooms& rooms = role.Of<StoneRooms>();
  // Runs on entry as well as on a new level, so a highest other than 0 ends it before quests are
  // handed out a second time.
  if (rooms.highest != 0 || !IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_STUDY_SHISHI)) return;
  // Raised before the quests go out, since Activate turns away a challenge whose room lies above
  // highest.
  rooms.highest = 1;
  HandOutQuests(session, role, *Find<StoneroomPo>(rooms.highest));
  SendRooms(session, role);
}

// None, and a refusal, for one that isn't open.
G::Row<StoneroomPo> OpenRoom(Session& session, const Role& role, int id) {
  if (const auto row = Find<StoneroomPo>(id); row && id <= role.Of<StoneRooms>().highest) return row;
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return {};
}

// Needs no test against highest: rooms become active through Activate, which makes that test, or
// on promotion, which opens room 1 along with it.
G::Row<StoneroomPo> ActiveRoom(Session& session, const Role& role, int id) {
  if (role.Of<StoneRooms>().active.contains(id)) return Find<StoneroomPo>(id);
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return {};
}

void TellRoom(Session& session, Role& role, const C2SStoneroom& asked) {
  if (const auto row = OpenRoom(session, role, asked.stoneroomId)) {
    session.Answer(S2CStoneroom{New<StoneroomMsg>(Describe(role, *row))});
  }
}

// Its challenge is won.
void Activate(Session& session, Role& role, int quest) {
  // Quests of other kinds arrive here too; they match no room and end at the test below. The
  // insert is both test and record, so a challenge reported twice pays its award once.
  const auto room = G::FirstWhere(G::All<StoneroomPo>(), [=](const auto& row) { return row->challengeTask == quest; });
  StoneRooms& rooms = role.Of<StoneRooms>();
  if (!room || room->id > rooms.highest || !rooms.active.insert(room->id).second) return;
  for (const auto& [item, count] : room->GetListChallengeAward(role.clan)) {
    Give(session, role, item, static_cast<int>(count));
  }
  session.Answer(S2CStoneroomActive{New<StoneroomMsg>(Describe(role, *room))});
  SendStrength(session, role);
}

void Dig(Session& session, Role& role, const C2SStoneroomRandom& asked) {
  constexpr int kExploring = 5133;
  const auto row = ActiveRoom(session, role, asked.stoneroomId);
  // Space is tested before payment, so that a full bag costs nothing.
  if (!row || !HasRoom(session, role)) return;
  for (const auto& cost : row->ListActiveCost()) {
    if (!Pay(session, role, cost.itemId, cost.itemCount)) return;
  }
  static Dice dice(5);
  // Drawn from the whole list, whether held or not, so a dig can bring a fragment he already has.
  // That raises its number but not the count towards prizes.
  const int found = dice.Of(row->ListFragment());
  Give(session, role, found, 1);
  session.Answer(S2CStoneroomRandom{New<StoneroomFragmentMsg>(found, Held(role, found))});
  CountActivity(session, role, kExploring);
}

void TakePrize(Session& session, Role& role, const C2SStoneroomProgressAward& asked) {
  const auto row = ActiveRoom(session, role, asked.stoneroomId);
  if (!row) return;
  const auto prize =
      G::FirstWhere(row->ListProgress(), [&](const auto& one) { return one.condition == asked.progressCount; });
  // The first test keeps a condition of 0 from counting as reached while no fragment is held.
  const bool reached = prize.condition > 0 && CountFragments(role, *row) >= prize.condition;
  // The insert runs only once the prize is reached. With 2 fragments of 3 the request is refused
  // and nothing is recorded, so the prize can still be claimed later; a second claim fails at the
  // insert.
  if (!reached || !role.Of<StoneRooms>().prizes[row->id].insert(prize.condition).second) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Give(session, role, prize.itemId, prize.itemNum);
  session.Answer(S2CStoneroomProgressAward{row->id, prize.condition});
}

void Delve(Session& session, Role& role, const C2SStoneroomDelve& asked) {
  const auto row = ActiveRoom(session, role, asked.stoneroomId);
  if (!row) return;
  StoneRooms& rooms = role.Of<StoneRooms>();
  // Different fragments are compared with the length of the list: for 6 listed, 7 pieces with one
  // of them double make 6 and suffice, while 6 pieces with one double make 5 and don't.
  const bool whole = CountFragments(role, *row) == std::ssize(row->ListFragment());
  if (!whole || !rooms.delved.insert(row->id).second) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  for (const auto& prize : row->ListProgress()) {
    // Prizes not yet claimed come along with the delving. If those for 2, 4 and 6 fragments exist
    // and the first was taken, the other two are given now.
    if (rooms.prizes[row->id].insert(prize.condition).second) Give(session, role, prize.itemId, prize.itemNum);
  }
  session.Answer(S2CStoneroomDelve{row->id});
  SendStrength(session, role);
  const auto next = Find<StoneroomPo>(row->id + 1);
  if (!next) return;
  // Never lowers highest: a room opens only when the one before it is delved, and each is delved
  // once, so the room just finished was the highest.
  rooms.highest = next->id;
  HandOutQuests(session, role, *next);
  session.Answer(S2CStoneroom{New<StoneroomMsg>(Describe(role, *next))});
}

// Gives the sum for one attribute, to be counted into strength. A delved room adds two lists, that
// of its challenge and that of its delving, since it stays among the active ones.
int OfRooms(const Role& role, int attribute) {
  const StoneRooms& rooms = role.Of<StoneRooms>();
  std::int64_t sum = 0;
  const auto add = [&](const std::vector<G::AwardVo>& gains) {
    for (const auto& [gained, value] : gains) sum += gained == attribute ? value : 0;
  };
  for (const int id : rooms.active) add(Find<StoneroomPo>(id)->GetListChallengeAttribute(role.clan));
  for (const int id : rooms.delved) add(Find<StoneroomPo>(id)->GetListAward(role.clan));
  return static_cast<int>(sum);
}

// The path through the rooms: the client opens the next node as soon as the quests of the present one are done.

using Path = G::StoneRoomTaskProxy;

struct PathNode {
  int id = 1;
  bool last = false;  // and done

  void Fields(auto& f) { f("id", id, "last", last); }
};

// A node whose list of quests is empty counts as unlocked, because all_of holds for an empty
// range. The last flag is asked first, as the final node's quests are still done after it is
// finished.
int StateOf(const Role& role) {
  const PathNode& node = role.Of<PathNode>();
  if (node.last) return Path::kFinished;
  const auto quests = G::text::Ints(Find<G::StoneRoomTaskPo>(node.id)->task, '|');
  const bool done = std::ranges::all_of(quests, [&](int quest) { return IsDone(role, quest); });
  return done ? Path::kUnlocked : Path::kLocked;
}

// Silent until the first room has opened. Of the node's quests only those done are named.
void TellPath(Session& session, Role& role) {
  if (role.Of<StoneRooms>().highest == 0) return;
  const int node = role.Of<PathNode>().id;
  std::set<int> done;
  for (const int quest : G::text::Ints(Find<G::StoneRoomTaskPo>(node)->task, '|')) {
    if (IsDone(role, quest)) done.insert(quest);
  }
  session.Answer(S2CStoneroomTaskInfo{.nodeId = node, .questIds = Listed(done), .state = StateOf(role)});
}

void GoOn(Session& session, Role& role, const C2SStoneroomTaskOpen&) {
  PathNode& node = role.Of<PathNode>();
  if (StateOf(role) != Path::kUnlocked) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The id stays on the final node and the flag is set instead, so that it always names a row.
  // After that StateOf gives kFinished and a further request is refused.
  Find<G::StoneRoomTaskPo>(node.id + 1) ? void(++node.id) : void(node.last = true);
  session.Answer(S2CStoneroomTaskOpen{node.id});
  TellPath(session, role);
}

}  // namespace

// The present node counts once its quests are done: node 4 gives 3 while locked, and 4 when
// unlocked or finished. The comparison relies on kFinished not being below kUnlocked.
int StepsThroughRooms(const Role& role) { return role.Of<PathNode>().id - (StateOf(role) >= Path::kUnlocked ? 0 : 1); }

bool HasDelved(const Role& role, int room) { return role.Of<StoneRooms>().delved.contains(room); }

// Reads the number held at the time of the call, so the items must have changed before.
void TellFragment(Session& session, const Role& role, int fragment) {
  session.Answer(S2CStoneroomFragmentUpdate{fragment, Held(role, fragment)});
}

void ServeStoneRooms(GameServer& server) {
  AddStrength(OfRooms, G::PowerType::STONEROOM_ALL);
  OnAnyVictory([](Session& session, Role& role, const G::DungeonPo& dungeon) {
    Advance(session, role, G::TaskFinishCondi::FinishTorvinDao, dungeon.id);
  });
  OnFinished(Activate);
  OnLevelUp(OpenFirst);
  server.OnRole(TellRoom);
  server.OnRole(Dig);
  server.OnRole(TakePrize);
  server.OnRole(Delve);
  server.OnRole(GoOn);
  server.OnEntry([](Session& session, Role& role) {
    // A role may have met the condition for opening without a new level since, so entry tries it
    // as well.
    role.Of<StoneRooms>().highest == 0 ? OpenFirst(session, role) : SendRooms(session, role);
  });
  server.Follow(TellPath);
  server.OnPromotion([](Role& role) {
    // Replaces the whole record, so delved rooms and prizes taken are emptied too.
    role.Of<StoneRooms>() = {.highest = 1, .active = {1}};
    // Takes the number of rows for the id of the last node, which holds as long as ids run from 1
    // without gaps: 40 rows give node 40.
    role.Of<PathNode>() = {.id = static_cast<int>(G::All<G::StoneRoomTaskPo>().size()), .last = true};
  });
}
