#include "standin/server/Blows.h"

#include "config/records/NewSkillPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/ScenePo.h"
#include "features/role/RoleAttributeType.h"
#include "standin/server/Beasts.h"
#include "standin/server/Dice.h"
#include "standin/server/Fellows.h"
#include "standin/server/Growth.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/pets/Souls.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneType.h"

namespace {

using engine::Vector3;

constexpr int kMostRage = 100;

// What a fight leaves in a role until the server ends.
struct Temper {
  std::int64_t fightsUntil = 0;  // the client keeps it off its mount as long
  int rage = 0;
  std::int64_t ragesUntil = 0;  // one outburst strikes many
};

Dice dice(7);

std::vector<std::vector<int> (*)(const Role&)> passives;

enum class PassiveKind { None, Heals, Spares, Strengthens };  // the `triggerType` of a row

// How many percent of the life, or of a blow, all of a kind come to.
int Passive(const Role& role, PassiveKind kind) {
  int sum = 0;
  for (const auto taught : passives) {
    for (const int skill : taught(role)) {
      const auto row = G::Find<G::PassiveSkillPo>(skill);
      if (row && PassiveKind{row->triggerType} == kind) sum += row->triggerParam1;
    }
  }
  return sum;
}

G::GamePacket Damage(int target, int by, int health, int most, const Blow& blow, int skill) {
  return Packet(ProtocolOut::CMD_MAP_DAMAGE, Varint{target}, Varint{by}, Varint{health}, Varint{most},
                Varint{blow.damage}, Varint{blow.kind}, Varint{skill});
}

void Engage(Role& role) {
  constexpr int kCoolDown = 5000;
  constexpr std::uint8_t kFights = 1;
  if (std::exchange(role.Of<Temper>().fightsUntil, Now() + kCoolDown) == 0) {
    Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kFights);
  }
}

// Duels and trials have reports of their own.
void ReportKill(const Role& killer, const Role& fallen) {
  enum { kWasKilled, kKilled };
  const int kind = G::Find<G::ScenePo>(fallen.scene)->type;
  if (!G::SceneType::IsOpenWorld(kind) && kind != G::SceneType::CampBattle) return;
  const auto tell = [](const Role& one, int type, const Role& other) {
    Tell(one.id, ProtocolOut::CMD_PVP_KILL_INFO, Varint{type}, other.name, Varint{other.clan}, Varint{other.gender});
  };
  tell(killer, kKilled, fallen);
  tell(fallen, kWasKilled, killer);
}

bool MayStrike(const Role& role, const Role& other) {
  using Mode = G::ePkModeType;
  if (Now() < role.ground->run.began) return false;
  if (role.camp != other.camp) return true;
  const auto team = TeamOf(role);
  if (std::ranges::count(team, &other) > 0 || role.mode != other.mode) return false;
  const int guild = GuildOf(role).id;
  return role.mode == Mode::PK_KILL || (role.mode == Mode::PK_GUILD && (guild == 0 || guild != GuildOf(other).id));
}

// Each blow adds to the rage, and one art needs all of it. False when there isn't enough.
bool Rage(Role& role, const G::NewSkillPo* art) {
  constexpr int kOutburst = 4, kEachBlow = 10, kLasts = 2000;  // a kind of art
  Temper& temper = role.Of<Temper>();
  const bool bursts = art && art->skillType == kOutburst;
  if (bursts && Now() < temper.ragesUntil) return true;
  if (bursts && temper.rage < kMostRage) return false;
  if (bursts) temper.ragesUntil = Now() + kLasts;
  temper.rage = bursts ? 0 : std::min(temper.rage + kEachBlow, kMostRage);
  Tell(role.id, ProtocolOut::CMD_ANGER_INFO, Varint{role.body}, Varint{temper.rage});
  return true;
}

void TakeAttack(Session&, Role& role, ByteArray& command) {
  const int target = command.ReadInt(), skill = command.ReadInt();
  const auto readSpot = [&] {
    const float x = static_cast<float>(command.ReadInt()) / 100;
    return Vector3{x, role.place.y, static_cast<float>(command.ReadInt()) / 100};
  };
  const auto art = G::Find<G::NewSkillPo>(skill);
  if (role.health == 0 || !role.there || !Rage(role, art ? &*art : nullptr)) return;
  const Vector3 aim = readSpot();
  role.place = readSpot();
  ShowOthers(role, Attack(role.body, role.place, target, aim, skill));
  constexpr int kWhole = 100;
  const int share = art && art->hurtPercent > 0 ? art->hurtPercent : kWhole;
  const auto strike = [&](int defence) {
    Blow blow = Strike(Strength(role, kAttack) * share / kWhole, defence);
    blow.damage +=
        blow.damage * (AidOfPets(role).dealt + SoulsInBlow(role) + Passive(role, PassiveKind::Strengthens)) / kWhole;
    return blow;
  };
  if (Role* other = WithBody(*role.ground, target)) {
    if (other == &role || other->health == 0 || !MayStrike(role, *other)) return;
    if (other->common && FoeOf(*other) == 0) SetFoe(*other, role.id);
    Engage(role);
    return Hit(*other, role.body, strike(Strength(*other, kDefence)), skill);
  }
  auto& creatures = role.ground->creatures;
  const auto prey = std::ranges::find(creatures, target, &Creature::id);
  if (prey == creatures.end() || prey->health == 0 || StrengthOf(*prey, kLife) == 0 || IsFriend(role, *prey)) return;
  Hit(role, role.body, *prey, strike(StrengthOf(*prey, kDefence)), skill);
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

Blow Strike(int attack, int defence) {
  constexpr int kCritical = 1 << 16;
  const int damage = Wound(attack, defence) * dice(90, 110) / 100;
  return dice(1, 10) == 1 ? Blow{damage * 2, kCritical} : Blow{damage, 0};
}

int Wound(int attack, int defence) { return std::max(attack - defence, attack / 4 + 1); }

G::GamePacket Attack(int by, Vector3 from, int target, Vector3 place, int skill) {
  const auto at = [](Vector3 spot) { return Bytes(Hundredth(spot.x), Hundredth(spot.z)); };
  return Packet(ProtocolOut::CMD_MAP_ATK, Varint{by}, std::int16_t{1}, Varint{target}, at(place), Varint{skill},
                at(from));
}

void Hit(Role& victim, int by, Blow blow, int skill) {
  constexpr int kWhole = 100, kAmongPeople = 3;
  if (victim.ground->run.over) return;  // nobody falls once it is decided
  // People could fell each other at once.
  if (WithBody(*victim.ground, by)) blow.damage = blow.damage / kAmongPeople + 1;
  blow.damage = blow.damage * kWhole / (kWhole + G::ValueOr(victim.ground->run.guarded, victim.body));
  blow.damage -= blow.damage *
                 (AidOfPets(victim).spared + SoulsAgainstBlow(victim) + Passive(victim, PassiveKind::Spares)) / kWhole;
  victim.health = std::max(victim.health - blow.damage, 0);
  victim.ground->run.suffered[victim.body] += blow.damage;
  victim.ground->run.dealt[by] += blow.damage;
  Engage(victim);
  Show(victim, Damage(victim.body, by, victim.health, Strength(victim, kLife), blow, skill));
  if (victim.health > 0) return;
  Show(victim, Packet(ProtocolOut::CMD_MAP_DIE, Varint{victim.body}, Varint{by}, ""));
  if (const Role* killer = WithBody(*victim.ground, by); killer && killer != &victim) ReportKill(*killer, victim);
  if (const auto fell = victim.ground->fell) fell(victim, by);
}

void Hit(Role& role, int by, Creature& prey, Blow blow, int skill) {
  blow.damage += blow.damage * G::ValueOr(role.ground->run.inspired, role.body) / 100;
  prey.health = std::max(prey.health - blow.damage, 0);
  if (prey.prey == 0) prey.prey = role.id;
  role.ground->run.dealt[role.body] += blow.damage;
  prey.struck[role.body] += blow.damage;
  Engage(role);
  Show(role, Damage(prey.id, by, prey.health, StrengthOf(prey, kLife), blow, skill));
  if (prey.health == 0) Kill(role, prey);
}

bool IsFriend(const Role& role, const Creature& creature) {
  return creature.safe || (creature.camp != 0 && creature.camp == role.camp);
}

bool InFight(const Role& role) { return role.Of<Temper>().fightsUntil >= Now(); }

void Disengage(Role& role) {
  constexpr std::uint8_t kRests = 0;
  std::int64_t& until = role.Of<Temper>().fightsUntil;
  if (until == 0 || Now() < until) return;
  until = 0;
  Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kRests);
}

void AddPassives(std::vector<int> (*taught)(const Role& role)) { passives.push_back(taught); }

int HealedByPassives(const Role& role) { return Passive(role, PassiveKind::Heals); }

void ServeBlows(GameServer& server) {
  AddStrength([](const Role&, int attribute) {
    return attribute == G::RoleAttributeType::ATTRIBUTE_TYPE_MAX_RAGE ? kMostRage : 0;
  });
  server.OnRole({
      {ProtocolIn::CMD_MAP_ATK, TakeAttack},
      {ProtocolIn::CMD_MAP_DIR_END, EndTurn},
      {ProtocolIn::CMD_MAP_DIR_POS, Turn},
      {ProtocolIn::CMD_MAP_DIR_START, BeginTurn},
  });
  // Whoever comes back is told anew when he fights on.
  server.OnDeparture([](Session&, Role& role) { role.Of<Temper>().fightsUntil = 0; });
}
