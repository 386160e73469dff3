#include "standin/server/Beasts.h"

#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/RandomEvantPo.h"
#include "config/records/ScenePo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/scene/SceneType.h"

namespace {

using engine::Vector3;

Dice dice(7);

G::Row<G::NewMonsterPo> RowOf(const Creature& creature) { return G::Find<G::NewMonsterPo>(creature.row); }

// The players of the team share what a creature leaves. What a common man fells for his guild is for all who are there.
std::vector<SessionPtr> Winners(Role& killer) {
  std::vector<Role*> team = TeamOf(killer);
  if (team.empty()) team = killer.common ? Present(*killer.ground) : std::vector{&killer};
  std::vector<SessionPtr> winners;
  for (const Role* one : team) {
    const SessionPtr session = Online(one->id);
    if (session && one->there && one->ground == killer.ground) winners.push_back(session);
  }
  return winners;
}

// Some leave a chest, and whoever answers its question gets what it holds.
struct Riddle {
  std::map<int, int> asked;  // how often each event is, as the client keeps the next question until one is closed
};

void LeaveRiddle(Session& session, Role& role, const G::NewMonsterPo& prey) {
  constexpr int kWhole = 10'000;
  if (role.scene != prey.sceneId) return;
  for (const auto event : G::All<G::RandomEvantPo>()) {
    if (event->MonsterID != prey.id || dice(1, kWhole) > event->probability) continue;
    ++role.Of<Riddle>().asked[event->id];
    session.Answer(ProtocolOut::CMD_RANDOM_MOSTER, Varint{event->id});
  }
}

void AnswerRiddle(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt(), answer = command.ReadInt();
  const auto event = G::Find<G::RandomEvantPo>(id);
  auto& asked = role.Of<Riddle>().asked;
  if (!event || G::ValueOr(asked, id) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  --asked[id];
  Give(session, role, answer == 1 ? event->taskAward1 : event->taskAward2);
  session.Answer(ProtocolOut::CMD_RANDOM_MOSTERAWARD, Varint{id}, Varint{answer});
}

std::vector<void (*)(Session&, Role&, const G::NewMonsterPo&)> onKill;

// Common people stand as much as whoever has done the errands of their level.
Blow StrikeAt(const Role& victim, const Creature& beast) {
  const Hero hero = HeroAt(victim.level);
  Blow blow = Strike(StrengthOf(beast, kAttack), victim.common ? hero.defence : Strength(victim, kDefence));
  if (victim.common) blow.damage = blow.damage * Strength(victim, kLife) / hero.life;
  blow.damage <<= beast.wrath.doubled;
  return blow;
}

// Nobody outlasts alone what is meant for a team, however much he drinks. It calms down as soon as another is there.
void Rage(const Ground& ground, Creature& beast, bool isAlone) {
  constexpr int kWhile = 30'000, kMost = 8;
  if (beast.team == 1 || RowOf(beast)->subType != G::RoleType::MONSTER_BOSS) return;
  if (!isAlone) return void(beast.wrath = {});
  if (Now() < beast.wrath.next || beast.wrath.doubled == kMost) return;
  if (std::exchange(beast.wrath.next, Now() + kWhile) == 0) return;
  ++beast.wrath.doubled;
  ShowOn(ground, Packet(ProtocolOut::CMD_MARQUEE_MSG, "首领见你孤身一人，越战越狂。组队再来，方能取胜"));
}

// Nobody beyond its leash, and in the open nobody who only reads or rests there.
bool MayHunt(const Creature& beast, const Role& role) {
  constexpr float kLeash = 25;
  const bool isOpen = G::SceneType::IsOpenWorld(G::Find<G::ScenePo>(role.ground->scene)->type);
  return role.health > 0 && Distance(beast.home, role.place) < kLeash && MayStrike(role, beast) &&
         (!isOpen || IsHunting(role));
}

// Those who have struck it take turns, so that a team shares its blows.
const Role* NextPrey(const Creature& beast, const Role& victim) {
  auto foes = Present(*victim.ground);
  std::ranges::rotate(foes, std::ranges::find(foes, &victim) + 1);
  return *std::ranges::find_if(foes, [&](const Role* one) {
    return one == &victim || (beast.struck.contains(one->body) && MayHunt(beast, *one));
  });
}

// The last skill of those that have several strikes whoever is still near a second after the warning, and hard. Then it
// turns to the next. A team shares all other blows, so of this one a player feels more.
void Quake(Creature& beast, const Role& victim, Session& session, int skill) {
  constexpr int kWarned = 1000, kHarder = 4;  // than a bite
  beast.busyUntil = Now() + kWarned + kPause;
  ShowOn(*victim.ground, Attack(beast.id, beast.place, victim.body, beast.place, skill));
  Hunt(*victim.ground, beast, NextPrey(beast, victim));
  session.After(kWarned, [ground = victim.ground, id = beast.id, skill] {
    constexpr float kAround = 5;
    constexpr int kShare = 5;  // of his life
    const auto found = std::ranges::find(ground->creatures, id, &Creature::id);
    if (found == ground->creatures.end() || found->health == 0) return;
    const Creature beast = *found;  // whoever falls may end the fight, and it with it
    for (Role* one : Present(*ground)) {
      if (one->health == 0 || Distance(beast.place, one->place) > kAround || !MayStrike(*one, beast)) continue;
      Blow blow = StrikeAt(*one, beast);
      blow.damage *= kHarder;
      if (beast.team > 1 && !one->common) blow.damage = std::max(blow.damage, Strength(*one, kLife) / kShare);
      Hit(*one, id, blow, skill);
    }
  });
}

void Bite(const Ground& ground, Creature& beast, Role& victim) {
  constexpr int kOften = 4, kEnraged = 3, kThird = 3;
  const int often = beast.health < StrengthOf(beast, kLife) / kThird ? kEnraged : kOften;
  const auto skills = G::text::Ints(RowOf(beast)->skillList, '|', G::text::Bad::Skip);
  const auto players = skills.size() > 1 && dice(1, often) == 1 ? PlayersOn(ground) : std::vector<SessionPtr>();
  if (!players.empty()) return Quake(beast, victim, *players.front(), skills.back());
  const int skill = skills.empty() ? 0 : skills.front();
  beast.busyUntil = Now() + kPause;
  ShowOn(ground, Attack(beast.id, beast.place, victim.body, victim.place, skill));
  Hit(victim, beast.id, StrikeAt(victim, beast), skill);
}

// Buildings keep their damage.
void CalmDown(const Ground& ground, Creature& beast) {
  beast.struck.clear();
  if (beast.camp != 0) return;
  beast.health = StrengthOf(beast, kLife);
  ShowOn(ground, Packet(ProtocolOut::CMD_MAP_HP, Varint{beast.id}, Varint{beast.health}, Varint{beast.id}));
}

// Whoever it hunts already, else the nearest in sight or of those who fight it, too.
Role* PreyOf(const Creature& beast, const std::vector<Role*>& present) {
  const float sight = static_cast<float>(RowOf(beast)->sightRange) / 100;
  Role* nearest = nullptr;
  for (Role* one : present) {
    if (!MayHunt(beast, *one)) continue;
    if (one->id == beast.prey) return one;
    const float away = Distance(beast.place, one->place);
    const bool isFoe = away < sight || beast.struck.contains(one->body);
    if (isFoe && (!nearest || away < Distance(beast.place, nearest->place))) nearest = one;
  }
  return nearest;
}

}  // namespace

void Act(const Ground& ground, Creature& beast, const std::vector<Role*>& present) {
  if (ground.run.over) return;
  if (beast.health == 0) {
    if (beast.interval == 0 || Now() < beast.busyUntil) return;
    return Rise(ground, beast);
  }
  Role* prey = PreyOf(beast, present);
  if (beast.prey != 0 && !prey) CalmDown(ground, beast);
  Hunt(ground, beast, prey);
  Rage(ground, beast, prey && present.size() == 1);
  const auto walk = [&](Vector3 goal) { Walk(ground, beast.id, beast.place, RowOf(beast)->speed, goal); };
  if (!prey && beast.place != beast.home) return walk(beast.home);
  if (!prey || Now() < beast.busyUntil) return;
  const float away = Distance(beast.place, prey->place);
  if (away <= kReach && away >= kElbow) return Bite(ground, beast, *prey);
  const Vector3 aside = away > 0 ? Normalized(beast.place - prey->place) : Vector3::Forward;
  walk(prey->place + aside * (kReach - 0.5f));
}

void Walk(const Ground& ground, int id, Vector3& place, int speed, Vector3 goal) {
  const float step = static_cast<float>(speed) / 100 * kTick / 1000;
  const Vector3 way = goal - place, from = place;
  const float turn = LookRotation(way).EulerAngles().y;
  place = Length(way) <= step ? goal : from + Normalized(way) * step;
  ShowOn(ground, Packet(ProtocolOut::CMD_MAP_MOVE_START1, Varint{id}, Hundredths(from), turn, Hundredths(place)));
}

// Several who fight a boss see whom it is after. One that is after itself is after nobody.
void Hunt(const Ground& ground, Creature& beast, const Role* prey) {
  const std::int64_t before = std::exchange(beast.prey, prey ? prey->id : 0);
  if (before == beast.prey || RowOf(beast)->subType != G::RoleType::MONSTER_BOSS || Present(ground).size() < 2) return;
  ShowOn(ground, Packet(ProtocolOut::CMD_MAP_HATRED_LINE, Varint{beast.id}, Varint{prey ? prey->body : beast.id}));
}

void Kill(Role& killer, Creature& prey) {
  constexpr int kOften = 3;
  const auto row = RowOf(prey);
  prey.prey = 0;
  prey.busyUntil = Now() + prey.interval;
  Show(killer,
       Packet(ProtocolOut::CMD_MAP_DIE, Varint{prey.id}, Varint{killer.body}, std::string(row->monsterDrop.Text())));
  const std::shared_ptr<Ground> ground = killer.ground;  // a victory may lead out of it
  const int kind = prey.row;
  const auto paid = ground->run.over || ground->run.forNothing ? std::vector<SessionPtr>() : Winners(killer);
  for (const SessionPtr& session : paid) {
    Role& role = *session->role;
    Give(*session, role, G::ResourcePointType::EXPERIENCE, ExperienceOfPrey(role, prey));
    Give(*session, role, row->monsterDrop);
    if (dice(1, kOften) == 1) Give(*session, role, row->monsterExtraDrop);
    LeaveRiddle(*session, role, *row);
    Advance(*session, role, G::TaskFinishCondi::KillMonster, kind);
    for (const auto act : onKill) act(*session, role, *row);
  }
  ++ground->run.kills;
  if (ground->killed) ground->killed(killer, kind);
}

void Rise(const Ground& ground, Creature& beast) {
  beast.health = StrengthOf(beast, kLife);
  beast.struck.clear();
  beast.wrath = {};
  beast.place = beast.home;
  ShowCreature(ground, beast);
}

void OnKill(void (*act)(Session&, Role&, const G::NewMonsterPo&)) { onKill.push_back(act); }

void ServeBeasts(GameServer& server) { server.OnRole({{ProtocolIn::CMD_RANDOM_MOSTERAWARD, AnswerRiddle}}); }
