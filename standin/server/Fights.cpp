#include "standin/server/Fights.h"

#include <cmath>
#include <random>

#include "config/Entries.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/RelivePo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/Dungeons.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/People.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "standin/server/Scenes.h"
#include "standin/server/Tables.h"
#include "util/Lists.h"

namespace {

using engine::Vector3;
using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr Varint kHero{errand::kHero};
constexpr int kTick = 250;               // milliseconds
constexpr float kReach = 2, kElbow = 1;  // how near a beast stands

int Random(int from, int to) {
  static std::mt19937 random(7);
  return std::uniform_int_distribution(from, to)(random);
}

G::Row<G::NewMonsterPo> RowOf(const Creature& creature) { return G::Find<G::NewMonsterPo>(creature.row); }

// A blow takes the attack less the defence, more or less, and sometimes twice that.
struct Blow {
  int damage = 0, kind = 0;
};

Blow Strike(int attack, int defence) {
  constexpr int kCritical = 1 << 16;
  const int damage = std::max(attack - defence, attack / 4 + 1) * Random(90, 110) / 100;
  return Random(1, 10) == 1 ? Blow{damage * 2, kCritical} : Blow{damage, 0};
}

void TellDamage(Session& session, Varint target, Varint by, int health, int most, const Blow& blow, int skill) {
  session.Answer(ProtocolOut::CMD_MAP_DAMAGE, target, by, Varint{health}, Varint{most}, Varint{blow.damage},
                 Varint{blow.kind}, Varint{skill});
}

void Kill(Session& session, Role& role, Creature& prey) {
  constexpr int kOften = 3;
  const auto row = RowOf(prey);
  prey.angry = false;
  prey.busyUntil = Now() + prey.interval;
  session.Answer(ProtocolOut::CMD_MAP_DIE, Varint{prey.id}, kHero, "");
  Give(session, role, G::ResourcePointType::EXPERIENCE, row->exp);
  Give(session, role, row->monsterDrop);
  if (Random(1, kOften) == 1) Give(session, role, row->monsterExtraDrop);
  Advance(session, role, G::TaskFinishCondi::KillMonster, prey.row);
  CheckRun(session, role);
}

void Hit(Session& session, Role& role, Creature& prey, Varint by, const Blow& blow, int skill) {
  prey.health = std::max(prey.health - blow.damage, 0);
  prey.angry = true;
  role.run.dealt[by.value] += blow.damage;
  TellDamage(session, Varint{prey.id}, by, prey.health, StrengthOf(prey, kLife), blow, skill);
  if (prey.health == 0) Kill(session, role, prey);
}

// How an attack is seen.
void Show(Session& session, const Creature& attacker, Varint target, Vector3 place, int skill) {
  const auto at = [](Vector3 spot) { return Bytes(Hundredth(spot.x), Hundredth(spot.z)); };
  session.Answer(ProtocolOut::CMD_MAP_ATK, Varint{attacker.id}, std::int16_t{1}, target, at(place), Varint{skill},
                 at(attacker.place));
}

void Attack(Session& session, Role& role, ByteArray& command) {
  const int target = command.ReadInt(), skill = command.ReadInt();
  const auto prey = std::ranges::find(role.creatures, target, &Creature::id);
  if (role.health == 0 || prey == role.creatures.end() || prey->health == 0 || StrengthOf(*prey, kLife) == 0) return;
  const auto art = G::Find<G::NewSkillPo>(skill);
  const bool hurtsByItself = art && art->hurtValue > 0;
  const Blow blow = hurtsByItself ? Strike(art->hurtValue + art->hurtValueUp * role.level, 0)
                                  : Strike(Strength(role, kAttack), StrengthOf(*prey, kDefence));
  Hit(session, role, *prey, kHero, blow, skill);
}

void Bite(Session& session, Role& role, Creature& beast) {
  constexpr int kPause = 1600;
  const int skill = G::text::Int(RowOf(beast)->skillList, 0);
  const Blow blow = Strike(StrengthOf(beast, kAttack), Strength(role, kDefence));
  beast.busyUntil = Now() + kPause;
  role.health = std::max(role.health - blow.damage, 0);
  role.run.suffered += blow.damage;
  Show(session, beast, kHero, role.place, skill);
  TellDamage(session, kHero, Varint{beast.id}, role.health, Strength(role, kLife), blow, skill);
  if (role.health > 0) return;
  session.Answer(ProtocolOut::CMD_MAP_DIE, kHero, Varint{beast.id}, "");
}

// As far as it gets in one tick; the client walks it there.
void Walk(Session& session, Creature& beast, Vector3 goal) {
  constexpr int kOfPeople = 500;
  const auto row = RowOf(beast);
  const float step = static_cast<float>(row ? row->speed : kOfPeople) / 100 * kTick / 1000;
  const Vector3 way = goal - beast.place, from = beast.place;
  beast.place = Length(way) <= step ? goal : from + Normalized(way) * step;
  session.Answer(ProtocolOut::CMD_MAP_MOVE_START1, Varint{beast.id}, Hundredths(from), beast.turn,
                 Hundredths(beast.place));
}

void GoHome(Session& session, Creature& beast) {
  beast.angry = false;
  beast.health = StrengthOf(beast, kLife);
  session.Answer(ProtocolOut::CMD_MAP_HP, Varint{beast.id}, Varint{beast.health}, Varint{beast.id});
}

void Act(Session& session, Role& role, Creature& beast) {
  constexpr float kLeash = 25;
  if (beast.health == 0) {
    if (beast.interval == 0 || Now() < beast.busyUntil) return;
    beast.health = StrengthOf(beast, kLife);
    beast.place = beast.home;
    return SendCreature(session, beast);
  }
  const float away = Distance(beast.place, role.place);
  const bool sees = away * 100 < static_cast<float>(RowOf(beast)->sightRange);
  const bool hunts = role.health > 0 && (beast.angry || sees) && Distance(beast.home, role.place) < kLeash;
  if (beast.angry && !hunts) GoHome(session, beast);
  beast.angry = hunts;
  if (!hunts && beast.place != beast.home) return Walk(session, beast, beast.home);
  if (!hunts || Now() < beast.busyUntil) return;
  const Vector3 aside = away > 0 ? Normalized(beast.place - role.place) : Vector3::Forward;
  if (away <= kReach && away >= kElbow) return Bite(session, role, beast);
  Walk(session, beast, role.place + aside * (kReach - 0.5f));
}

// Allies stay with the player, and strike whom the player fights. Each has a side of its own.
void Assist(Session& session, Role& role, Creature& ally) {
  constexpr int kPause = 1600;
  const auto prey = std::ranges::find_if(role.creatures, [](const auto& one) { return one.angry && one.health > 0; });
  const bool fights = prey != role.creatures.end();
  const float side = static_cast<float>(ally.id - errand::kAlly) * 1.3f + 0.6f;
  const Vector3 goal = (fights ? prey->place : role.place) + Vector3{std::cos(side), 0, std::sin(side)} * kReach;
  if (Distance(ally.place, goal) > kElbow) return Walk(session, ally, goal);
  if (!fights || Now() < ally.busyUntil) return;
  const auto art =
      G::FirstWhere(G::All<G::NewSkillPo>(), [&](const auto& row) { return row->career == Known(ally.row)->clan; });
  if (!art) return;
  ally.busyUntil = Now() + kPause;
  Show(session, ally, Varint{prey->id}, prey->place, art->id);
  Hit(session, role, *prey, Varint{ally.id}, Strike(Strength(role, kAttack) / 2, 0), art->id);
}

void Tick(Session& session, Role& role) {
  if (!role.there) return;
  for (Creature& creature : role.creatures) {
    if (StrengthOf(creature, kLife) > 0) Act(session, role, creature);
  }
  for (Creature& ally : role.allies) Assist(session, role, ally);
}

// Wounds close by themselves out of a fight.
void Recover(Session& session, Role& role) {
  constexpr int kShare = 20;
  if (role.there && role.health > 0 && std::ranges::none_of(role.creatures, &Creature::angry)) {
    Heal(session, role, Strength(role, kLife) / kShare);
  }
}

void Revive(Session& session, Role& role, ByteArray& command) {
  constexpr int kPaid = 2, kPriceParam = 92;
  const auto way = G::Find<G::RelivePo>(command.ReadInt());
  if (!way || role.health > 0) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  if (way->type == kPaid && !Pay(session, role, G::Param(kPriceParam))) return;
  if (way->type != kPaid) role.place = Arrival(role.scene);
  Rise(session, role, way->reliveHp > 0 ? way->reliveHp : 50);
  if (way->type != kPaid) LeaveRun(session, role);
}

}  // namespace

void Rise(Session& session, Role& role, int percent) {
  constexpr float kNorth = 0;
  role.health = Strength(role, kLife) * percent / 100;
  session.Answer(ProtocolOut::CMD_MAP_HP, kHero, Varint{role.health}, kHero);
  session.Answer(ProtocolOut::CMD_ROLE_REVIVE, kHero);
  session.Answer(ProtocolOut::CMD_MAP_MOVE_POS, kHero, Hundredths(role.place), kNorth);
  session.Answer(ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{1});
}

void Heal(Session& session, Role& role, int health) {
  const int healed = std::min(role.health + health, Strength(role, kLife));
  if (healed == role.health) return;
  role.health = healed;
  session.Answer(ProtocolOut::CMD_MAP_HP, kHero, Varint{healed}, kHero);
}

void ServeFights(GameServer& server) {
  constexpr int kBreath = 3000;
  server.OnRole({{ProtocolIn::CMD_MAP_ATK, Attack}, {ProtocolIn::CMD_ROLE_REVIVE_INFO, Revive}});
  server.Every(kTick, Tick);
  server.Every(kBreath, Recover);
}
