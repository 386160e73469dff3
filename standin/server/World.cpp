/*
 * Answers what a role does in the open world: passing between scenes, speaking to creatures,
 * opening chests, digging for treasure and resting. Each handler checks its request against the
 * role and the records, and either refuses or acts. Two small states are kept with the role: Hunt
 * joins ReadMap to the later Dig, and Rest is begun by SitDown, fed by Breathe at intervals, and
 * paused and resumed by GetUp and GoOnResting.
 */
#include "standin/server/World.h"

#include "config/define/RoleType.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TransmitPo.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/World.h"
#include "standin/server/Belongings.h"
#include "standin/server/Scenes.h"
#include "standin/server/Today.h"
#include "standin/server/dungeons/Dungeons.h"
#include "world/scene/SceneType.h"

namespace {

using G::Find;

constexpr std::uint8_t kNo = 0, kYes = 1;

// Ways.

void Travel(Session& session, Role& role, const msg::C2SChangeMartial3& asked) {
  const auto point = Find<G::TransmitPo>(asked.transmitId);
  // The way must start in the scene where the role stands, so one that begins elsewhere is
  // refused.
  if (!point || point->sceneId != role.scene) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Targets are recorded in hundredths: 5800 and 4400 lead to 58 and 44.
  GoTo(role, point->targetSceneId, engine::Vector3(point->targetPosX, 0, point->targetPosZ) / 100);
}

// For a hero whose path leads nowhere from where it stands.
void BringBack(Session& session, Role& role, ByteArray&) {
  MoveTo(role, Arrival(role.scene));
  session.Answer(ProtocolOut::CMD_MAP_BACK_SCENE_BORN);
}

void EnterBattlefield(Session& session, Role& role, ByteArray& command) {
  const auto scene = Find<G::ScenePo>(command.ReadInt());
  if (!scene || !G::SceneType::IsOpenWorld(scene->type)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Comes after the check of the scene, as it reads its record. A level equal to mapLv is enough.
  if (role.level < scene->mapLv) return session.Refuse(ErrorCode::ERR_LACK_LEVEL);
  GoTo(role, scene->id, Arrival(scene->id));
}

// People.

// Within earshot; none, and a refusal, when nobody of that number is there.
G::Row<G::NewMonsterPo> Asked(Session& session, const Role& role, int id) {
  constexpr float kEarshot = 10;
  for (const Creature& one : role.ground->creatures) {
    if (one.id == id && Distance(one.place, role.place) < kEarshot) return Find<G::NewMonsterPo>(one.row);
  }
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return {};
}

void VisitGhosts(Session& session, Role& role, ByteArray& command) {
  const auto ghost = Asked(session, role, command.ReadInt());
  if (ghost) session.Answer(ProtocolOut::CMD_VISIT_HUNDRED_GOUST_NPC, kYes, Varint{ghost->fuBenID});
}

void VisitRobbers(Session& session, Role& role, ByteArray& command) {
  // Read only to get past it; the creature's id is the second number.
  command.ReadInt();
  if (Asked(session, role, command.ReadInt())) session.Answer(ProtocolOut::CMD_GUILDROBBER_OPENNPC, kYes);
}

void VisitTreasure(Session& session, Role& role, ByteArray& command) {
  // This number is that of a record, not the id of a creature on the ground as in Asked. A fuBenID
  // of 0 means that there is no dungeon to enter.
  const auto keeper = Find<G::NewMonsterPo>(command.ReadInt());
  if (!keeper || keeper->fuBenID == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  EnterDungeon(session, role, keeper->fuBenID);
}

// Things.

void OpenChest(Session& session, Role& role, ByteArray& command) {
  constexpr std::int16_t kOne = 1;
  const int id = command.ReadInt();
  const auto chest = Asked(session, role, id);
  if (!chest || chest->npcType != G::RoleType::CHEST) return;
  // Removed before the drop is given, so a second request for this chest finds nothing. The record
  // in chest doesn't belong to the creature and can still be used afterwards.
  std::erase_if(role.ground->creatures, [=](const Creature& one) { return one.id == id; });
  ShowOn(*role.ground, Packet(ProtocolOut::CMD_CREATURE_REMOVE, kOne, Varint{id}));
  Give(session, role, chest->monsterDrop);
}

// A treasure map leads to a place, and what lies there costs the map.
struct Hunt {
  // 0 while no map has been read.
  int map = 0;
};

void ReadMap(Session& session, Role& role, ByteArray& command) {
  constexpr engine::Vector3 kSpot{58, 0, 44};
  const int map = command.ReadInt();
  if (Held(role, map) == 0) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  // Only notes the map and takes nothing yet; reading another one replaces it.
  role.Of<Hunt>().map = map;
  session.Answer(ProtocolOut::CMD_FIND_TREASURE, Varint{role.scene}, kSpot.x, kSpot.y, kSpot.z);
}

void Dig(Session& session, Role& role, ByteArray&) {
  // Takes the map out of the hunt at once, so each reading allows one try. If the dig stops below,
  // the map has to be read again.
  const int map = std::exchange(role.Of<Hunt>(), {}).map;
  if (map == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is checked before paying, so a full bag doesn't cost the map. Pay also covers a map that
  // was given away since it was read.
  if (!HasRoom(session, role) || !Pay(session, role, map, 1)) return;
  Give(session, role, Find<G::NewItemPo>(map)->itemDrop);
  session.Answer(ProtocolOut::CMD_DIG_TREASURE, Varint{1});
  session.Answer(ProtocolOut::CMD_FINISH_TREASURE_MSG);
}

// Rest.

struct Rest {
  Today<int> runs;
  int points = 0;  // used of the present run
  bool sits = false;

  // Leaves out sits, which login clears in any case.
  void Fields(auto& f) { f("runs", runs, "points", points); }
};

// Numbers the fields of one parameter record: points of a run, runs a day and the scene, as 1, 2
// and 3.
enum RestRule { kPoints = 1, kRuns, kScene };
int RestParam(RestRule field) { return G::ParamInt(248, field); }

void ShowRest(Role& role) {
  const Rest& rest = role.Of<Rest>();
  Show(role, Packet(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, rest.sits ? kYes : kNo, Varint{*rest.runs},
                    Varint{rest.points}, role.id, std::int64_t{0}));
}

void GoOnResting(Session& session, Role& role, ByteArray&) {
  Rest& rest = role.Of<Rest>();
  // The runs start over with the day, but the points don't, so points above 0 still prove a run
  // begun yesterday. Going on doesn't count as a new run.
  const bool isBegun = *rest.runs > 0 || rest.points > 0;  // perhaps yesterday
  if (!isBegun || rest.points >= RestParam(kPoints) || role.scene != RestParam(kScene)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  rest.sits = true;
  ShowRest(role);
}

void GetUp(Session&, Role& role, ByteArray&) {
  // Shows the change only if the role was sitting. The points stay, so the run can be resumed.
  if (std::exchange(role.Of<Rest>().sits, false)) ShowRest(role);
}

void Breathe(Session& session, Role& role) {
  constexpr int kExperience = 10;  // for each level
  Rest& rest = role.Of<Rest>();
  if (!rest.sits || !role.there) return;
  // Leaving the scene ends the sitting without a point or experience for this breath.
  if (role.scene != RestParam(kScene)) {
    rest.sits = false;
    return ShowRest(role);
  }
  // At level 80 this gives 800 a breath.
  Give(session, role, G::ResourcePointType::EXPERIENCE, kExperience * role.level);
  ++rest.points;
  ShowRest(role);
  // With a limit of 3 points, the role sits on after the first and second and stops after the
  // third.
  rest.sits = rest.points < RestParam(kPoints);
}

}  // namespace

// Begins a new run and tells whether it did; on false the refusal has already been sent.
bool SitDown(Session& session, Role& role) {
  Rest& rest = role.Of<Rest>();
  if (role.scene != RestParam(kScene) || *rest.runs >= RestParam(kRuns)) {
    session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT);
    return false;
  }
  // Counted at the start, so a run broken off uses up one of the day's. With 3 allowed, the third
  // begins at a count of 2 and a fourth is refused.
  ++*rest.runs;
  rest.points = 0;
  rest.sits = true;
  ShowRest(role);
  return true;
}

void ServeWorld(GameServer& server) {
  constexpr int kBreath = 5000;
  server.OnRole(Travel);
  server.OnRole({
      {ProtocolIn::CMD_CAMP_MAP_ENTER, EnterBattlefield},
      {ProtocolIn::CMD_DIG_TREASURE, Dig},
      {ProtocolIn::CMD_FIND_TREASURE, ReadMap},
      {ProtocolIn::CMD_GATHER, OpenChest},
      {ProtocolIn::CMD_GUILDROBBER_OPENNPC, VisitRobbers},
      {ProtocolIn::CMD_ITEM_CONTINUE_QINGYIJIU, GoOnResting},
      {ProtocolIn::CMD_ITEM_STOP_QINGYIJIU, GetUp},
      {ProtocolIn::CMD_MAP_BACK_SCENE_BORN, BringBack},
      {ProtocolIn::CMD_VISIT_HUNDRED_GOUST_NPC, VisitGhosts},
      {ProtocolIn::CMD_VISIT_TREASURE_NPC, VisitTreasure},
  });
  // What a story tells is seen by its own player alone.
  server.Hear({ProtocolIn::CMD_RAID_CALL_PET, ProtocolIn::CMD_RAID_CLIENT, ProtocolIn::CMD_RAID_REMOVE_PET});
  server.Every(kBreath, Breathe);
  // A role that left while sitting comes back standing; its points remain, so it can go on.
  server.OnLogin([](Session&, Role& role) { role.Of<Rest>().sits = false; });
  // Tells the player the count for the new day, through its own session rather than through
  // ShowRest.
  server.OnDay([](Session& session, Role& role) {
    const Rest& rest = role.Of<Rest>();
    session.Answer(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, rest.sits ? kYes : kNo, Varint{*rest.runs},
                   Varint{rest.points}, role.id, std::int64_t{0});
  });
}
