/*
 * Keeps roles in their scenes, moves them between these, and tells the clients what stands and
 * walks there. A Ground is one open scene; common ones are shared through openGrounds, others are
 * entered aside, with WayBack holding where the role came from. A change of scene goes through
 * Settle, which takes the role off the old ground and leaves it not yet there; SendScene tells the
 * client to load. When that one is ready, EnterScene calls Appear, and only then do role and
 * others see each other.
 */
#include "standin/server/Scenes.h"

#include <cmath>
#include <numbers>

#include "config/define/RoleType.h"
#include "config/records/GuildDartsPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TransmitPo.h"
#include "features/items/ResourcePointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Session.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Settings.h"
#include "standin/server/Tables.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/companions/Companions.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mounts/Mounts.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

namespace {

using engine::Vector3;
using G::RoleType;

constexpr Varint kZero{0};
constexpr std::uint8_t kNo = 0;
constexpr std::int16_t kNone = 0, kOne = 1;  // counts

std::map<int, void (*)(Session& session, Role& role, int scene)> ways;  // beside the transmit points, by goal
// Doesn't keep a scene alive: roles do, through their own pointer. An entry stays when its scene
// is gone, and CommonGround then opens a new one.
std::map<int, std::weak_ptr<Ground>> openGrounds;                       // by scene, while anybody stands there

// Where a role came from, and whom it would strike there; scene 0 for who is where all can meet.
struct WayBack {
  int scene = 0;
  Vector3 place;
  int mode = 1;
  bool moved = false;  // and its client hasn't been told, or hadn't arrived when the line was lost

  void Fields(auto& f) { f("scene", scene, "place", place, "mode", mode); }
};

// On his way, until he tells of its end.
struct Steps {
  // Set by Walk and cleared by whatever ends or breaks the walk. Record reads it, so a newcomer
  // sees the role walking and not standing.
  std::optional<Vector3> goal;
};

Vector3 ReadPlace(ByteArray& command) {
  // Places travel as hundredths: 1250 is 12.5.
  const auto part = [&] { return static_cast<float>(command.ReadInt()) / 100; };
  // Braces make the three reads run from left to right. As plain arguments of a call they could
  // come in another order.
  return {part(), part(), part()};
}

G::Row<G::NewMonsterPo> RowOf(const Creature& creature) { return G::Find<G::NewMonsterPo>(creature.row); }

// Tables fill in one column or the other.
int KindOf(const G::NewMonsterPo& row) { return row.npcType != 0 ? row.npcType : row.monsterType; }

// The records by which characters appear.

ByteArray Standing(int id, int kind, Vector3 place, float turn, int speed, int health, int most, int level, int camp,
                   bool safe = false, std::optional<Vector3> goal = {}) {
  // Death goes before walking. The goal is written at the end for a walk alone, so state and
  // length of the record must agree.
  const int state = health == 0 ? RoleType::STATE_DIE : goal ? RoleType::STATE_MOVE : RoleType::STATE_STAND;
  return Bytes(Varint{id}, Byte(kind), Hundredths(place), Varint{speed}, Varint{health}, Varint{most}, Byte(state),
               Byte(camp), Varint{static_cast<int>(turn)}, kNone, Short(level), Byte(!safe),
               state == RoleType::STATE_MOVE ? Hundredths(*goal) : ByteArray());
}

// People of the tables have no health to lose.
ByteArray Record(const Creature& creature) {
  const auto row = RowOf(creature);
  // At least 1, because Standing takes a health of 0 for dead.
  const int most = std::max(StrengthOf(creature, kLife), 1), health = std::max(creature.health, 1);
  const auto record = Bytes(Standing(creature.id, KindOf(*row), creature.place, creature.turn, row->speed, health, most,
                                     LevelOf(creature), creature.camp, creature.safe),
                            Varint{row->id});
  return KindOf(*row) == RoleType::CHEST ? record : Bytes(record, kNo);  // whether it fights
}

// The client reads these fields one after the other, so their order and widths are fixed; the
// groups are only put together beforehand.
ByteArray Record(const Role& role) {
  constexpr int kSpeed = 500;
  const WornTitle title = TitleOf(role);
  const auto mountAndTitle = Bytes(Varint{role.mount}, kZero, Varint{title.row}, title.name, Varint{title.row});
  const Clothes worn = ClothesOf(role);
  const auto looks =
      Bytes(Varint{worn.body}, Varint{worn.weapon}, Varint{worn.wings}, Varint{worn.bodyDress},
            Varint{RiddenDress(role)}, Varint{SkinOf(role)}, Varint{worn.wingDress}, Varint{worn.weaponDress}, kZero);
  const auto standing = Bytes(kNo, Byte(role.mode), Byte(role.camp), Byte(LeadsTeam(role)), kNone, kNo, kNo);
  const Follower pet = FollowerOf(role);
  // Shown as 0 until the role has opened it.
  const int cultivation = IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_YUNGONG) ? CultivationLevel(role) : 0;
  const auto company = Bytes(Varint{cultivation}, Varint{pet.id}, Varint{GuildOf(role).id}, pet.name, Varint{pet.star});
  return Bytes(Standing(role.body, RoleType::PLAYER, role.place, role.turn, kSpeed, role.health, Strength(role, kLife),
                        role.level, role.camp, false, role.Of<Steps>().goal),
               Byte(role.gender), Byte(role.clan), mountAndTitle, role.name, looks, GuildOf(role).name, role.id,
               standing, company);
}

ByteArray Record(const Role& leader, const Escort& escort) {
  constexpr int kSpeed = 500;
  // One and a half to the side and ahead along the axes, so that the two don't stand in one
  // another.
  constexpr Vector3 kAside{1.5f, 0, 1.5f};
  return Bytes(Standing(escort.body, RoleType::KNIGHT, leader.place + kAside, leader.turn, kSpeed, escort.health,
                        escort.health, escort.level, leader.camp),
               Varint{escort.row}, escort.name, Varint{leader.body});
}

// What the clients are told.

// Adds a role to what others are told of a scene, and the companion beside it.
void AddRecords(std::vector<ByteArray>& records, const Role& role) {
  records.push_back(Record(role));
  // A body of 0 means that there is no companion.
  if (const Escort escort = EscortOf(role); escort.body != 0) records.push_back(Record(role, escort));
}

G::GamePacket Newcomers(const std::vector<ByteArray>& records) {
  return Packet(ProtocolOut::CMD_CREATURE_MINI, Short(records.size()), records);
}

// Clients read its level in its row, unless they hear of another one.
std::optional<G::GamePacket> RisenLevel(const Creature& creature) {
  // Nothing to send if the level is the one in the row.
  if (LevelOf(creature) == RowOf(creature)->lv) return {};
  return Packet(ProtocolOut::CMD_CREATURE_LEVEL, Varint{creature.id}, Varint{LevelOf(creature)});
}

// The role itself comes first, then the others, then the creatures, all in one packet.
void SendCharacters(Session& session, const Role& role) {
  std::vector<ByteArray> records;
  AddRecords(records, role);
  for (const Role* other : Present(*role.ground)) {
    if (other != &role) AddRecords(records, *other);
  }
  for (const Creature& creature : role.ground->creatures) {
    // The fallen are left out. Those without any life to lose stay in, though their health is 0
    // too.
    if (creature.health > 0 || StrengthOf(creature, kLife) == 0) records.push_back(Record(creature));
  }
  session.Send(Newcomers(records));
  // Levels follow in packets of their own, after the one that made the creatures known.
  for (const Creature& creature : role.ground->creatures) {
    const auto risen = RisenLevel(creature);
    if (risen && creature.health > 0) session.Send(*risen);
  }
}

// Tells the newcomer of everybody, and the others of the newcomer alone.
void Appear(Session& session, Role& role) {
  role.there = true;
  SendCharacters(session, role);
  std::vector<ByteArray> records;
  AddRecords(records, role);
  ShowOthers(role, Newcomers(records));
}

void Vanish(Role& role) {
  constexpr std::int16_t kBoth = 2;
  // The exchange lets this happen once; a second call finds the role gone and sends nothing. It
  // needs the old ground, so it must come before that is changed.
  if (std::exchange(role.there, false)) {
    ShowOthers(role, Packet(ProtocolOut::CMD_CREATURE_REMOVE, kBoth, Varint{role.body}, Varint{EscortOf(role).body}));
  }
}

// Who arrives stands beside those who are there, not in them, while there is room around the place.
Vector3 FreePlace(const Role& role, const Ground& ground, Vector3 place) {
  constexpr float kApart = 3;
  constexpr int kAround = 8;
  const auto isFull = [&](Vector3 spot) {
    return std::ranges::any_of(People(), [&](const auto& one) {
      // Counts a player on line who is still loading the scene, so two who come together don't get
      // the same spot.
      const bool stands = one->ground.get() == &ground && (one->there || IsOnline(*one));  // or is about to
      return one.get() != &role && stands && Distance(one->place, spot) < kApart / 2;
    });
  };
  Vector3 spot = place;
  // Tries the place itself, then points 3 away around it, an eighth of a turn apart. With the
  // place taken, the first is 3 along x. If all that are tried are full, the last point is used
  // without a check.
  for (int i = 0; i < kAround && isFull(spot); ++i) {
    const float turn = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / kAround;
    spot = place + Vector3{kApart * std::cos(turn), 0, kApart * std::sin(turn)};
  }
  return spot;
}

// Off line, its client is told once it is back.
void SendScene(Role& role) {
  constexpr Varint kLine{1};
  role.Of<WayBack>().moved = !IsOnline(role);
  Tell(role.id, ProtocolOut::CMD_MAP_TELEPORT, Varint{role.scene}, Hundredths(role.place), kLine);
}

// Brings a role to a place, together with whoever follows it.
void Lead(Role& role, int scene, Vector3 place, const std::shared_ptr<Ground>& ground) {
  // The leader goes first: MayFollow looks at the ground he stands on, which must be the new one
  // by then.
  Settle(role, scene, place, ground);
  for (Role* fellow : FellowsOf(role)) {
    if (!MayFollow(*fellow, role)) continue;
    fellow->camp = role.camp;  // may have fought for another one
    Settle(*fellow, scene, place, ground);
  }
  SendScene(role);
}

void SendRole(Session& session, const Role& role) {
  const auto where = Bytes(Varint{role.body}, Hundredths(role.place), kZero, kZero);
  const auto guild = Bytes(std::int64_t{GuildOf(role).id}, GuildOf(role).name);
  session.Answer(ProtocolOut::CMD_PLAYER_INFO, role.id, Varint{session.userId}, role.name, Byte(role.gender),
                 Byte(role.clan), kNo, kZero, Varint{role.level}, Varint{TitleOf(role).row}, Varint{role.health},
                 std::int64_t{Held(role, G::ResourcePointType::EXPERIENCE)}, where, guild, Now());
}

void ShowScene(const GameServer& server, Session& session, Role& role) {
  // The characters are sent before the handlers of an arrival run, and what this ground adds comes
  // last.
  Appear(session, role);
  server.Arrive(session, role);
  if (role.ground->arrived) role.ground->arrived(session, role);
}

// What the player does.

// Of a place that is about to close.
void LeaveTimeToRead(const Role& role) {
  constexpr int kReads = 20'000, kTakesChests = 45'000;
  Run& run = role.ground->run;
  // Only ever puts the end off. With 5 seconds left and no dungeon it becomes 20; with 30 left it
  // stays 30.
  if (run.over && HasMissed(role)) run.ends = std::max(run.ends, Now() + (run.dungeon == 0 ? kReads : kTakesChests));
}

// After a login the main screen comes first, and would hide what he has missed.
void EnterScene(const GameServer& server, Session& session, Role& role) {
  constexpr int kMoment = 2000;
  session.Answer(ProtocolOut::CMD_MAP_READY, Varint{role.body});
  session.Answer(ProtocolOut::CMD_MAP_UID, Varint{role.ground->uid});
  ShowScene(server, session, role);
  if (!HasMissed(role)) return;
  // Done before the wait, so the place doesn't close during it.
  LeaveTimeToRead(role);
  session.After(kMoment, [&session, &role] { TellMissed(session, role); });
}

// While it loads a scene, a client still tells of the one before.
template <auto kAct>
void OnceThere(Session& session, Role& role, ByteArray& command) {
  // Drops what comes between Settle, which clears the mark, and Appear, which sets it. Otherwise a
  // place in the old scene would be taken for one in the new.
  if (role.there) kAct(session, role, command);
}

// Only the server is told of these.
void Stand(Session&, Role& role, ByteArray& command) { role.place = ReadPlace(command); }

void Walk(Session&, Role& role, ByteArray& command) {
  const Vector3 from = ReadPlace(command);
  role.turn = command.ReadFloat();
  const Vector3 to = ReadPlace(command);
  // The place stays at the start of the walk until the client tells where it ended; the goal is
  // kept beside it.
  role.place = from;
  role.Of<Steps>().goal = to;
  ShowOthers(role,
             Packet(ProtocolOut::CMD_MAP_MOVE_START1, Varint{role.body}, Hundredths(from), role.turn, Hundredths(to)));
}

// The end of a walk or a jump.
template <int kCommand>
void Arrive(Session&, Role& role, ByteArray& command) {
  role.place = ReadPlace(command);
  role.turn = command.ReadFloat();
  // Without this, Record would go on showing the role on its way.
  role.Of<Steps>() = {};
  ShowOthers(role, Packet(kCommand, Varint{role.body}, Hundredths(role.place), role.turn));
}

void Jump(Session&, Role& role, ByteArray& command) {
  const std::uint8_t stage = Byte(command.ReadByte());
  role.place = ReadPlace(command);
  role.turn = command.ReadFloat();
  role.Of<Steps>() = {};
  ShowOthers(role, Packet(ProtocolOut::CMD_MAP_JUMP, stage, Varint{role.body}, Hundredths(role.place), role.turn));
}

// An emote, alone or together: a count, who takes part, and what they do.
void Gesture(Session&, Role& role, ByteArray& command) {
  // Takes numbers until the command is used up and passes them on as they came.
  std::vector<Varint> numbers;
  while (command.innerStream.Left() > 0) numbers.push_back({command.ReadInt()});
  ShowOthers(role, Packet(ProtocolOut::CMD_MAP_ACTION, numbers));
}

// A direct gate only. From a scene to itself there is none.
G::Row<G::TransmitPo> GateBetween(int scene, int goal) {
  return G::FirstWhere(G::All<G::TransmitPo>(), [=](const auto& point) {
    return scene != goal && point->sceneId == scene && point->targetSceneId == goal;
  });
}

// The map also leads through the city.
G::Row<G::TransmitPo> WayTo(int scene, int goal) {
  const auto gate = GateBetween(scene, goal);
  // With no gate of its own, but one to the city, a scene uses the city's gate to the goal, and
  // the role goes straight through without stopping there. If the city has none either, the result
  // is empty.
  const bool isNear = gate || scene == goal || !GateBetween(scene, errand::kCity);
  return isNear ? gate : GateBetween(errand::kCity, goal);
}

// The table holds hundredths, and no height.
Vector3 PlaceBehind(const G::TransmitPo& gate) { return Vector3(gate.targetPosX, 0, gate.targetPosZ) / 100; }

// Whoever stands aside leaves first, and goes on from where he is back.
void LeaveFor(Session& session, Role& role, int goal) {
  auto& back = role.Of<WayBack>();
  // Reckoned from the scene to go back to, not from the one where the role stands.
  const auto gate = WayTo(back.scene, goal);
  // Going just to the scene one came from needs no gate and leaves the way back as it is.
  if (!gate && goal != back.scene) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (gate) {
    // Changes the way back itself, since GoBack reads it: the role then comes out behind the gate
    // and not where it had left.
    back.scene = gate->targetSceneId;
    back.place = PlaceBehind(*gate);
  }
  GoBack(role);
}

// Through the transmit point that leads there. To the escort carts a guide leads.
void Teleport(Session& session, Role& role, ByteArray& command) {
  const int goal = command.ReadInt();
  const auto ownGate = role.ground ? role.ground->gate : nullptr;
  // A ground with a gate of its own decides for itself, before the tables do, but only for goals
  // to which a gate leads from here.
  if (ownGate && GateBetween(role.scene, goal)) return ownGate(session, role);
  if (G::Find<G::GuildDartsPo>(goal) && GuildOf(role).id != 0 && !IsAside(role)) {
    return GoTo(role, goal, Arrival(goal));
  }
  if (const auto gate = WayTo(role.scene, goal)) return GoTo(role, gate->targetSceneId, PlaceBehind(*gate));
  // Stands before the ways added by other features, so these start from common scenes and not from
  // aside.
  if (IsAside(role)) return LeaveFor(session, role, goal);
  if (goal == role.scene) return MoveTo(role, Arrival(goal));  // back to where one comes in
  if (const auto way = ways.find(goal); way != ways.end()) return way->second(session, role, goal);
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// Within the scene, as from one of its points to another.
void Shift(Session&, Role& role, ByteArray& command) {
  // Read only to get to the place behind it.
  command.ReadInt();
  MoveTo(role, ReadPlace(command));
}

// After a teammate, wherever that one is, or to a common scene.
void Follow(Session& session, Role& role, ByteArray& command) {
  // Names a ground and not a scene. A common ground has the number of its scene, so the same
  // number serves below as a scene.
  const int uid = command.ReadInt();
  for (const Role* mate : TeamOf(role)) {
    if (!mate->there || mate->ground->uid != uid) continue;
    // Leaves the loop without a refusal: a common scene may still be open under that number.
    if (!MayFollow(role, *mate)) break;
    // Takes the teammate's own ground along, since the scene alone would lead to the common one.
    if (IsAside(*mate)) return GoAside(role, mate->scene, mate->place, mate->ground);
    return GoTo(role, mate->scene, mate->place);
  }
  // Holds for any common scene opened before, even if nobody is there now; GoTo opens it again.
  if (openGrounds.contains(uid)) return GoTo(role, uid, Arrival(uid));
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

// For whoever is stuck: a fight goes on.
void BreakFree(Session&, Role& role, ByteArray&) { MoveTo(role, Arrival(role.scene)); }

// Whom the role may strike.
void SetMode(Session&, Role& role, ByteArray& command) {
  role.mode = command.ReadInt();
  Show(role, Packet(ProtocolOut::CMD_ROLE_PKMODE, Varint{role.body}, Byte(role.mode)));
}

void Stroll(Session&) {
  constexpr Vector3 kWay{0, 0, 6};
  for (const auto& one : People()) {
    if (one->body != errand::kStranger) continue;
    // Shows a walk of 6 along z. The role's own place doesn't change.
    ShowOthers(*one, Packet(ProtocolOut::CMD_MAP_MOVE_START1, Varint{one->body}, Hundredths(one->place), one->turn,
                            Hundredths(one->place + kWay)));
  }
}

// Runs once for all players in a place, not for each.
void Watch(Session&, Role& role) {
  if (!role.there || !role.ground->watch) return;
  // A copy, so that the ground outlives the call even if watching sends everybody away.
  const std::shared_ptr<Ground> ground = role.ground;
  const auto present = Present(*ground);
  // Every player on the ground has this turn, but only the first in the list who isn't common goes
  // on.
  if (*std::ranges::find(present, false, &Role::common) == &role) ground->watch();
}

std::string Place(Session& session) {
  if (!session.role) return "nowhere";
  return std::to_string(session.role->place.x) + " " + std::to_string(session.role->place.z);
}

}  // namespace

std::vector<Role*> Present(const Ground& ground) {
  std::vector<Role*> present;
  for (const auto& one : People()) {
    // Compares the ground and not the scene, so two grounds of one scene stay apart. Whoever is
    // still loading isn't present.
    if (one->there && one->ground.get() == &ground) present.push_back(one.get());
  }
  return present;
}

Role* WithBody(const Ground& ground, int body) {
  const auto present = Present(ground);
  const auto found = std::ranges::find(present, body, &Role::body);
  return found == present.end() ? nullptr : *found;
}

std::vector<SessionPtr> PlayersOn(const Ground& ground) {
  std::vector<SessionPtr> players;
  for (const Role* one : Present(ground)) {
    if (const SessionPtr session = Online(one->id)) players.push_back(session);
  }
  return players;
}

void TellEach(const Ground& ground, const std::function<void(Session&, Role&)>& tell) {
  if (!tell) return;
  // Goes over a list made beforehand, so telling may move roles off the ground without upsetting
  // the loop.
  for (const SessionPtr& session : PlayersOn(ground)) tell(*session, *session->role);
}

void ShowOn(const Ground& ground, const G::GamePacket& packet) {
  for (const SessionPtr& session : PlayersOn(ground)) session->Send(packet);
}

// The role's own client gets it too, unlike with ShowOthers. Without a ground nothing is sent.
void Show(const Role& role, const G::GamePacket& packet) {
  if (role.ground) ShowOn(*role.ground, packet);
}

void ShowOthers(const Role& role, const G::GamePacket& packet) {
  if (!role.ground) return;
  for (const Role* one : Present(*role.ground)) {
    if (const SessionPtr session = one == &role ? nullptr : Online(one->id)) session->Send(packet);
  }
}

void ShowChanged(const Role& role) {
  if (role.there) ShowOthers(role, Packet(ProtocolOut::CMD_CREATURE_MINI, kOne, Record(role)));
}

void ShowEscort(const Role& role) {
  const Escort escort = EscortOf(role);
  if (role.there && escort.body != 0) Show(role, Packet(ProtocolOut::CMD_CREATURE_MINI, kOne, Record(role, escort)));
}

// Has to be called while the companion is still with the role, since its body is asked for here.
void HideEscort(const Role& role) {
  const int body = EscortOf(role).body;
  if (role.there && body != 0) Show(role, Packet(ProtocolOut::CMD_CREATURE_REMOVE, kOne, Varint{body}));
}

void ShowCreature(const Ground& ground, const Creature& creature) {
  ShowOn(ground, Packet(ProtocolOut::CMD_CREATURE_MINI, kOne, Record(creature)));
  if (const auto risen = RisenLevel(creature)) ShowOn(ground, *risen);
}

// Numbers run from 5001 across all grounds and aren't used again. The creature returned is the one
// that the ground keeps, not the one passed in.
Creature& AddCreature(Ground& ground, Creature one) {
  constexpr int kFirstId = 5000;
  static int newest = kFirstId;
  one.id = ++newest;
  one.home = one.place;
  one.health = StrengthOf(one, kLife);
  ShowCreature(ground, one);
  return ground.creatures.emplace_back(one);
}

void RemoveCreature(Ground& ground, int id) {
  std::erase_if(ground.creatures, [=](const Creature& one) { return one.id == id; });
  ShowOn(ground, Packet(ProtocolOut::CMD_CREATURE_REMOVE, kOne, Varint{id}));
}

void ShowShot(Session& session, const Role& role, int skill, Vector3 goal, int speed, int life) {
  constexpr int kFirstId = 2'000'000;
  constexpr Varint kFirstShape{0}, kStraight{0};
  static int newest = kFirstId;
  const int id = ++newest;
  // One of one health, because with 0 it would appear as dead.
  const auto standing = Standing(id, RoleType::TRAJECTORY, role.place, role.turn, speed, 1, 1, role.level, role.camp);
  Show(role, Packet(ProtocolOut::CMD_CREATURE_MINI, kOne, standing, Varint{skill}, Varint{role.body}, kFirstShape,
                    kStraight));
  // The shot has to be known before it can move, so its record goes first.
  Show(role, Packet(ProtocolOut::CMD_MAP_MOVE_START1, Varint{id}, Hundredths(role.place), role.turn, Hundredths(goal)));
  // Keeps the ground itself, so the shot vanishes where it was fired even if the role has moved on
  // by then.
  session.After(life, [ground = role.ground, id] {
    ShowOn(*ground, Packet(ProtocolOut::CMD_CREATURE_REMOVE, kOne, Varint{id}));
  });
}

// Brings a role in after a login. One without a ground is first put where it can stand: back from
// aside, or in the city if it was in a camp battle. Then the role is sent, the login answered, and
// the features send theirs, before the client is told to load the scene.
void EnterGame(const GameServer& server, Session& session, const std::function<void()>& reply) {
  Role& role = *session.role;
  if (!role.ground && IsAside(role)) {  // the server has ended since
    const WayBack way = std::exchange(role.Of<WayBack>(), {});
    role.scene = way.scene;
    role.place = way.place;
    role.mode = way.mode;
  }
  if (!role.ground &&
      G::Find<G::ScenePo>(role.scene)->type == G::SceneType::CampBattle) {  // nothing leads out of these
    role.scene = errand::kCity;
    role.place = Arrival(role.scene);
  }
  // The role may have no ground yet; then the common one is looked at for room, and is given to it
  // further down.
  role.place = FreePlace(role, role.ground ? *role.ground : *CommonGround(role.scene), role.place);
  // The fallen and the unhurt begin with full health, while a role at 400 of 1000 keeps its 400.
  const bool whole = role.health == 0 || role.health >= Strength(role, kLife);
  if (whole) role.health = Strength(role, kLife);
  SendRole(session, role);
  reply();
  server.Welcome(session, role, true);
  if (whole) role.health = Strength(role, kLife);  // a first entry brings what makes stronger
  SendStrength(session, role);
  if (!role.ground) role.ground = CommonGround(role.scene);
  if (!Settings::Number("noScenes")) SendScene(role);
}

// Purse and bag come again at the end: the pages that lie open go by them, and by all that was told before.
void ResumeGame(const GameServer& server, Session& session) {
  Role& role = *session.role;
  session.Answer(msg::S2CReconnection{.states = 1});
  SendRole(session, role);
  server.Welcome(session, role);
  SendStrength(session, role);
  SendBelongings(session, role);
  // The client has to load another scene first; what was missed is then told by EnterScene.
  if (role.Of<WayBack>().moved) return SendScene(role);
  ShowScene(server, session, role);
  LeaveTimeToRead(role);
  TellMissed(session, role);
}

void Settle(Role& role, int scene, Vector3 place, std::shared_ptr<Ground> ground) {
  // First, while the role still has its old ground, or those who stay would go on seeing it.
  Vanish(role);
  role.scene = scene;
  role.ground = ground ? std::move(ground) : CommonGround(scene);
  role.place = FreePlace(role, *role.ground, place);
  // Common people have no client that loads, so they are there at once, and ShowChanged shows
  // them. A player waits for Appear.
  role.there = role.common;
  role.Of<Steps>() = {};
  ShowChanged(role);
}

void GoTo(Role& role, int scene, Vector3 place) {
  // Emptying the way back is what ends standing aside, and the mode from before comes back with
  // it.
  if (IsAside(role)) role.mode = std::exchange(role.Of<WayBack>(), {}).mode;
  role.camp = 0;
  Lead(role, scene, place, CommonGround(scene));
}

void MoveTo(Role& role, Vector3 place) {
  role.place = place;
  role.Of<Steps>() = {};
  Show(role, Packet(ProtocolOut::CMD_MAP_MOVE_POS, Varint{role.body}, Hundredths(role.place), role.turn));
}

void GoAside(Role& role, int scene, Vector3 place, const std::shared_ptr<Ground>& ground) {
  // Only on leaving a common scene. From one place aside to another the first way back stays, so
  // GoBack always leads out.
  if (!IsAside(role)) role.Of<WayBack>() = {role.scene, role.place, role.mode};
  Lead(role, scene, place, ground);
}

void GoAlone(Role& role, int scene, Vector3 place, const std::shared_ptr<Ground>& ground) {
  if (!IsAside(role)) role.Of<WayBack>() = {role.scene, role.place, role.mode};
  // Keeps others from coming after, as MayFollow refuses closed grounds. Those who follow the role
  // aren't brought along either.
  ground->closed = true;
  Settle(role, scene, place, ground);
  SendScene(role);
}

void GoBack(Role& role) {
  // A copy, since GoTo empties the original.
  const WayBack way = role.Of<WayBack>();
  if (way.scene == 0) return;
  const SessionPtr session = Online(role.id);
  // Told while the role still stands there, before GoTo takes it away.
  if (session && role.ground && role.ground->left) role.ground->left(*session, role);
  GoTo(role, way.scene, way.place);
}

// Whether a role may come to where another one is. The same ground, or none, is no hindrance. A
// guild's ground asks for its guild, and what else a ground demands is asked of players alone.
bool MayFollow(const Role& role, const Role& other) {
  const auto there = other.ground;
  if (!there || there == role.ground) return true;
  if (there->closed || (there->guild != 0 && there->guild != GuildOf(role).id)) return false;
  return role.common || !there->admits || there->admits(role);
}

bool IsAside(const Role& role) { return role.Of<WayBack>().scene != 0; }

std::shared_ptr<Ground> CommonGround(int scene) {
  auto& known = openGrounds[scene];
  auto ground = known.lock();
  if (!ground) {
    ground = OpenGround(scene);
    // Takes the scene's number in place of the one from OpenGround. Those begin above
    // 1,000,000,000, so the two kinds don't get mixed up.
    ground->uid = scene;
    known = ground;
  }
  return ground;
}

// Plants of a scene are the client's own.
std::shared_ptr<Ground> OpenGround(int scene) {
  constexpr int kFirstId = 1000;
  static int newest = 1'000'000'000;
  const auto ground = std::make_shared<Ground>(Ground{.scene = scene, .uid = ++newest});
  for (const Placed& one : PlacedIn(scene)) {
    const auto row = G::Find<G::NewMonsterPo>(one.row);
    const int kind = row ? KindOf(*row) : 0;
    if (kind != RoleType::MONSTER && kind != RoleType::NPC && kind != RoleType::CHEST) continue;
    // Counts from 1000 within this ground, so another ground has the same numbers again.
    const int id = kFirstId + static_cast<int>(ground->creatures.size());
    ground->creatures.push_back({id, one.row, one.place, one.place, one.turn, one.interval});
    // Set once the creature is in the list, because its strength is worked out from the finished
    // creature.
    ground->creatures.back().health = StrengthOf(ground->creatures.back(), kLife);
  }
  return ground;
}

void OpenWay(int scene, void (*enter)(Session& session, Role& role, int scene)) { ways[scene] = enter; }

// At its transmit point, but for the village, where all begin.
Vector3 Arrival(int scene) {
  const auto point =
      G::FirstWhere(G::All<G::TransmitPo>(), [=](const auto& row) { return row->targetSceneId == scene; });
  // A new role's place, which is 50, 0, 50, also serves a scene to which no gate leads.
  if (!point || scene == errand::kVillage) return Role().place;
  return Vector3(point->targetPosX, 0, point->targetPosZ) / 100;
}

// Rounds and doesn't cut off: 0.28999 becomes 28.999 and is sent as 29.
Varint Hundredth(float part) { return {static_cast<int>(std::lround(part * 100))}; }

ByteArray Hundredths(Vector3 place) { return Bytes(Hundredth(place.x), Hundredth(place.y), Hundredth(place.z)); }

void ServeScenes(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_MAP_ACTION, Gesture},
      {ProtocolIn::CMD_MAP_HEARTBEAT,
       [](Session& s, Role&, auto&) { s.Answer(ProtocolOut::CMD_MAP_HEARTBEAT, Now()); }},
      {ProtocolIn::CMD_MAP_JUMP, OnceThere<Jump>},
      {ProtocolIn::CMD_MAP_JUMPDOWN, OnceThere<Arrive<ProtocolOut::CMD_MAP_JUMPDOWN>>},
      {ProtocolIn::CMD_MAP_JUMPEND, OnceThere<Arrive<ProtocolOut::CMD_MAP_JUMPEND>>},
      {ProtocolIn::CMD_MAP_JUMPPOS, OnceThere<Stand>},
      {ProtocolIn::CMD_MAP_MOVE_END1, OnceThere<Arrive<ProtocolOut::CMD_MAP_MOVE_END1>>},
      {ProtocolIn::CMD_MAP_MOVE_POS, OnceThere<Stand>},
      {ProtocolIn::CMD_MAP_MOVE_START1, OnceThere<Walk>},
      {ProtocolIn::CMD_MAP_SUPPER_TELEPORT, Follow},
      {ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, Shift},
      {ProtocolIn::CMD_MAP_TELEPORT, Teleport},
      {ProtocolIn::CMD_ROLE_BACK_BORN, BreakFree},
      {ProtocolIn::CMD_ROLE_PKMODE, SetMode},
      {ProtocolIn::CMD_MAP_TELEPORT1, [](Session& s, Role& role, auto&) { SendCharacters(s, role); }},
  });
  // The client has loaded the scene. This is what makes the role present, so the commands held
  // back by OnceThere count from here on.
  server.On(ProtocolIn::CMD_MAP_READY, [&server](const SessionPtr& session, ByteArray&) {
    if (session->role) EnterScene(server, *session, *session->role);
  });
  server.Hear({ProtocolIn::CMD_MAP_HEARTBEAT_EX});  // of a client without a role
  server.OnDeparture([](Session&, Role& role) {
    // Has to come before Vanish, which clears the mark. If the line broke while the scene was
    // loading, ResumeGame sends the scene again.
    role.Of<WayBack>().moved |= !role.there;
    Vanish(role);
  });
  server.OnArrival(AwaitAnswers);
  server.Every(1000, Watch);
  server.OnOrder("stroll", Stroll);
  server.OnQuestion("place", Place);
}
