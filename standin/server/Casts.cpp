#include "standin/server/Casts.h"

#include "config/records/NewSkillPo.h"
#include "features/role/RoleAttributeType.h"
#include "standin/server/Blows.h"
#include "standin/server/Fellows.h"
#include "standin/server/Growth.h"
#include "world/actions/AttackConfig.h"
#include "world/combat/GeometryCheckHelper.h"

namespace {

using engine::Vector3;

constexpr int kMostRage = 100;

// What a fight leaves in a player's role until the server ends.
struct Ardour {
  int rage = 0;
  int foe = 0;  // whom he has struck last
};

enum class Kind { Dodge = 3, Outburst };  // of an art

// What a player strikes with, and where.
struct Cast {
  int skill = 0;
  int target = 0;  // whom he has chosen; -1 for a place
  Vector3 aim;
  G::Row<G::NewSkillPo> art = G::Find<G::NewSkillPo>(skill);  // none for a plain blow
  G::Ptr<G::BallisticData> shape = ShapeOf(skill);

  static G::Ptr<G::BallisticData> ShapeOf(int skill) {
    const auto attack = G::AttackConfig::GetAttackData(skill);
    return attack ? attack->Ballistic(0) : nullptr;
  }
  bool Is(Kind kind) const { return art && art->skillType == static_cast<int>(kind); }
  bool Flies() const { return shape && shape->moveSpeed > 0; }
  bool Covers(Vector3 from, Vector3 place) const;
  int Delay(Vector3 from, Vector3 place) const;
};

// Whether somebody is struck who stands at that place.
bool Cast::Covers(Vector3 from, Vector3 place) const {
  using Check = G::GeometryCheckHelper;
  constexpr float kBody = 0.5f;
  const float size = shape->collisionBound.x / 100;
  if (shape->collisionType == G::CollidType::Point) return false;
  if (shape->collisionType == G::CollidType::Cube) {  // it passes through all on its way
    const float way = static_cast<float>(shape->moveSpeed) / 100 * static_cast<float>(shape->life) / 1000;
    const Vector3 end = from + Normalized(aim - from) * way;
    return Check::PointToLineSegmentDistance(place.x, place.z, from.x, from.z, end.x, end.z) < size / 2 + kBody;
  }
  // A plain blow, too: under the stick the hero looks where he runs, and means whom he fights.
  const Vector3 centre = shape->moveSpeed == 0 ? aim : from;
  return Check::DistanceSqr(centre, place) < (size + kBody) * (size + kBody);
}

// Milliseconds until it is there.
int Cast::Delay(Vector3 from, Vector3 place) const {
  constexpr int kGathers = 500;  // an art, before it is released
  const float flight = art && Flies() ? Distance(from, place) * 100'000 / static_cast<float>(shape->moveSpeed) : 0;
  return (art ? kGathers : 0) + static_cast<int>(flight);
}

struct Victim {
  int id = 0;  // as a character
  Vector3 place;
  std::tuple<bool, bool, float> rank;  // first whom he has chosen, then whom he fights, then the nearest
};

std::vector<Victim> VictimsOf(const Role& role, const Cast& cast) {
  std::vector<Victim> found;
  const auto consider = [&](int id, Vector3 place) {
    if (id != cast.target && !(cast.shape && cast.Covers(role.place, place))) return;
    found.push_back({id, place, {id != cast.target, id != role.Of<Ardour>().foe, Distance(role.place, place)}});
  };
  if (Now() < role.ground->run.began || (cast.shape && cast.shape->onEffectTargetType == 0)) return {};
  for (const Role* one : Present(*role.ground)) {
    if (MayStrike(role, *one)) consider(one->body, one->place);
  }
  for (const Creature& one : role.ground->creatures) {
    if (MayStrike(role, one)) consider(one.id, one.place);
  }
  std::ranges::sort(found, {}, &Victim::rank);
  const int most = cast.shape ? std::max(cast.shape->attackeeCountLimit, 1) : 1;
  found.resize(std::min(found.size(), static_cast<std::size_t>(most)));
  return found;
}

// Whoever has fallen meanwhile is spared.
void Land(Role& role, const Cast& cast, int victim) {
  constexpr int kWhole = 100;
  const int percent = cast.art && cast.art->hurtPercent > 0 ? cast.art->hurtPercent : kWhole;
  role.Of<Ardour>().foe = victim;
  if (Role* other = WithBody(*role.ground, victim); other && MayStrike(role, *other)) {
    if (other->common && FoeOf(*other) == 0) SetFoe(*other, role.id);
    Engage(role);
    return Hit(*other, role.body, Strike(role, percent, Strength(*other, kDefence)), cast.skill);
  }
  auto& creatures = role.ground->creatures;
  const auto prey = std::ranges::find(creatures, victim, &Creature::id);
  if (prey == creatures.end() || !MayStrike(role, *prey)) return;
  Hit(role, role.body, *prey, Strike(role, percent, StrengthOf(*prey, kDefence)), cast.skill);
}

// What flies or stands in the scene by itself: the clients show nothing else of it.
void Release(Session& session, const Role& role, const Cast& cast) {
  constexpr Varint kFirst{0};  // of the attack's shapes
  if (!cast.art || !cast.shape || cast.shape->template_.empty() || cast.shape->moveSpeed < 0) return;
  if (cast.Flies()) return ShowShot(session, role, cast.skill, cast.aim, cast.shape->moveSpeed, cast.shape->life);
  Show(role, Packet(ProtocolOut::CMD_MAP_BALLISTIC_INFO, Varint{role.body}, Varint{cast.skill}, kFirst,
                    Hundredth(cast.aim.x), Hundredth(cast.aim.z)));
}

void TellRage(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_ANGER_INFO, Varint{role.body}, Varint{role.Of<Ardour>().rage});
}

// Each cast that strikes somebody adds to it, and one art needs all of it. False when there isn't enough, and before
// the fight begins, when the auto battle would waste it.
bool SpendRage(Session& session, Role& role, const Cast& cast, bool strikes) {
  constexpr int kEachCast = 10;
  int& rage = role.Of<Ardour>().rage;
  const bool bursts = cast.Is(Kind::Outburst);
  if (bursts && (rage < kMostRage || Now() < role.ground->run.began)) return false;
  if (!bursts && !strikes) return true;
  rage = bursts ? 0 : std::min(rage + kEachCast, kMostRage);
  TellRage(session, role);
  return true;
}

void TakeCast(Session& session, Role& role, ByteArray& command) {
  const int target = command.ReadInt();
  Cast cast{.skill = command.ReadInt(), .target = target};
  const auto readSpot = [&] {
    const float x = static_cast<float>(command.ReadInt()) / 100;
    return Vector3{x, role.place.y, static_cast<float>(command.ReadInt()) / 100};
  };
  cast.aim = readSpot();
  const Vector3 place = readSpot();
  if (role.health == 0 || !role.there) return;
  role.place = place;
  const auto victims = VictimsOf(role, cast);
  if (!SpendRage(session, role, cast, !victims.empty())) return;
  if (cast.Is(Kind::Dodge)) Evade(role);
  ShowOthers(role, Attack(role.body, role.place, target, cast.aim, cast.skill));
  // He may have gone elsewhere by then, or fallen.
  const auto later = [&](int delay, auto act) {
    if (delay == 0) return act();
    session.After(delay, [&role, ground = role.ground, act] {
      if (role.ground == ground && role.health > 0) act();
    });
  };
  later(cast.Delay(place, place), [&session, &role, cast] { Release(session, role, cast); });
  for (const Victim& one : victims) {
    later(cast.Delay(place, one.place), [&role, cast, victim = one.id] { Land(role, cast, victim); });
  }
}

// An art that turns with the stick. Only its beginning and its end are seen by others.

void BeginTurn(Session&, Role& role, ByteArray& command) {
  const float from = command.ReadFloat(), to = command.ReadFloat(), speed = command.ReadFloat();
  const auto sense = Byte(command.ReadByte());
  ShowOthers(role, Packet(ProtocolOut::CMD_MAP_DIR_START, Varint{role.body}, from, to, speed, sense));
}

void Turn(Session&, Role& role, ByteArray& command) { role.turn = command.ReadFloat(); }

void EndTurn(Session& session, Role& role, ByteArray& command) {
  Turn(session, role, command);
  ShowOthers(role, Packet(ProtocolOut::CMD_MAP_DIR_END, Varint{role.body}, role.turn));
}

}  // namespace

void ServeCasts(GameServer& server) {
  AddStrength([](const Role&, int attribute) {
    return attribute == G::RoleAttributeType::ATTRIBUTE_TYPE_MAX_RAGE ? kMostRage : 0;
  });
  server.OnRole({
      {ProtocolIn::CMD_MAP_ATK, TakeCast},
      {ProtocolIn::CMD_MAP_DIR_END, EndTurn},
      {ProtocolIn::CMD_MAP_DIR_POS, Turn},
      {ProtocolIn::CMD_MAP_DIR_START, BeginTurn},
  });
  server.OnArrival(TellRage);
}
