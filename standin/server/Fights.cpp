#include "standin/server/Fights.h"

#include <cmath>

#include "config/define/ChatType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/RandomEvantPo.h"
#include "config/records/RelivePo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Errand.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mounts/Companions.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/pets/Souls.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneType.h"

namespace {

using engine::Vector3;

constexpr int kTick = 250, kPause = 1600;  // milliseconds
constexpr int kMostRage = 100;
constexpr float kReach = 2, kElbow = 1;  // how near one stands to strike

// What a fight leaves in a role until the server ends.
struct Temper {
  std::int64_t fightsUntil = 0;  // the client keeps it off its mount as long
  std::int64_t foe = 0;          // of common people, and when they can strike again
  std::int64_t busyUntil = 0;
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

G::Row<G::NewMonsterPo> RowOf(const Creature& creature) { return G::Find<G::NewMonsterPo>(creature.row); }

// A blow takes the attack less the defence, more or less, and sometimes twice that.
struct Blow {
  int damage = 0, kind = 0;
};

Blow Strike(int attack, int defence) {
  constexpr int kCritical = 1 << 16;
  const int damage = Wound(attack, defence) * dice(90, 110) / 100;
  return dice(1, 10) == 1 ? Blow{damage * 2, kCritical} : Blow{damage, 0};
}

G::GamePacket Damage(int target, int by, int health, int most, const Blow& blow, int skill) {
  return Packet(ProtocolOut::CMD_MAP_DAMAGE, Varint{target}, Varint{by}, Varint{health}, Varint{most},
                Varint{blow.damage}, Varint{blow.kind}, Varint{skill});
}

// How an attack is seen.
G::GamePacket Attack(int by, Vector3 from, int target, Vector3 place, int skill) {
  const auto at = [](Vector3 spot) { return Bytes(Hundredth(spot.x), Hundredth(spot.z)); };
  return Packet(ProtocolOut::CMD_MAP_ATK, Varint{by}, std::int16_t{1}, Varint{target}, at(place), Varint{skill},
                at(from));
}

void Engage(Role& role) {
  constexpr int kCoolDown = 5000;
  constexpr std::uint8_t kFights = 1;
  if (std::exchange(role.Of<Temper>().fightsUntil, Now() + kCoolDown) == 0) {
    Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kFights);
  }
}

void Disengage(Role& role) {
  constexpr std::uint8_t kRests = 0;
  std::int64_t& until = role.Of<Temper>().fightsUntil;
  if (until == 0 || Now() < until) return;
  until = 0;
  Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kRests);
}

// Blows against people.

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

bool MayStrike(const Role& role, const Role& other) {
  using Mode = G::ePkModeType;
  if (Now() < role.ground->run.began) return false;
  if (role.camp != other.camp) return true;
  const auto team = TeamOf(role);
  if (std::ranges::count(team, &other) > 0 || role.mode != other.mode) return false;
  const int guild = GuildOf(role).id;
  return role.mode == Mode::PK_KILL || (role.mode == Mode::PK_GUILD && (guild == 0 || guild != GuildOf(other).id));
}

// Against creatures.

bool IsFriend(const Role& role, const Creature& creature) {
  return creature.safe || (creature.camp != 0 && creature.camp == role.camp);
}

// The players of the team share what a creature leaves.
std::vector<SessionPtr> Winners(Role& killer) {
  std::vector<Role*> team = TeamOf(killer);
  if (team.empty()) team = {&killer};
  std::vector<SessionPtr> winners;
  for (const Role* one : team) {
    const SessionPtr session = Online(one->id);
    if (session && one->there && one->ground == killer.ground) winners.push_back(session);
  }
  return winners;
}

// Some leave a chest, and whoever answers its question gets what it holds.
struct Riddle {
  int event = 0;  // the one that is asked
};

void LeaveRiddle(Session& session, Role& role, const G::NewMonsterPo& prey) {
  constexpr int kWhole = 10'000;
  if (role.scene != prey.sceneId) return;
  for (const auto event : G::All<G::RandomEvantPo>()) {
    if (event->MonsterID != prey.id || dice(1, kWhole) > event->probability) continue;
    role.Of<Riddle>().event = event->id;
    session.Answer(ProtocolOut::CMD_RANDOM_MOSTER, Varint{event->id});
  }
}

void AnswerRiddle(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt(), answer = command.ReadInt();
  const auto event = G::Find<G::RandomEvantPo>(id);
  if (!event || std::exchange(role.Of<Riddle>().event, 0) != id) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Give(session, role, answer == 1 ? event->taskAward1 : event->taskAward2);
  session.Answer(ProtocolOut::CMD_RANDOM_MOSTERAWARD, Varint{id}, Varint{answer});
}

std::vector<void (*)(Session&, Role&, const G::NewMonsterPo&)> onKill;

void Kill(Role& killer, Creature& prey) {
  constexpr int kOften = 3;
  const auto row = RowOf(prey);
  prey.prey = 0;
  prey.busyUntil = Now() + prey.interval;
  Show(killer,
       Packet(ProtocolOut::CMD_MAP_DIE, Varint{prey.id}, Varint{killer.body}, std::string(row->monsterDrop.Text())));
  const std::shared_ptr<Ground> ground = killer.ground;  // a victory may lead out of it
  const int kind = prey.row;
  for (const SessionPtr& session : Winners(killer)) {
    Role& role = *session->role;
    Give(*session, role, G::ResourcePointType::EXPERIENCE, ExperienceOfPrey(role, row->exp));
    Give(*session, role, row->monsterDrop);
    if (dice(1, kOften) == 1) Give(*session, role, row->monsterExtraDrop);
    LeaveRiddle(*session, role, *row);
    Advance(*session, role, G::TaskFinishCondi::KillMonster, kind);
    for (const auto act : onKill) act(*session, role, *row);
  }
  ++ground->run.kills;
  if (ground->killed) ground->killed(killer, kind);
}

// By the role itself, or in its name.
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
    if (other->common && other->Of<Temper>().foe == 0) SetFoe(*other, role.id);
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

// What creatures and common people do by themselves.

void Bite(const Ground& ground, Creature& beast, Role& victim) {
  const int skill = G::text::Int(RowOf(beast)->skillList, 0);
  beast.busyUntil = Now() + kPause;
  ShowOn(ground, Attack(beast.id, beast.place, victim.body, victim.place, skill));
  Hit(victim, beast.id, Strike(StrengthOf(beast, kAttack), Strength(victim, kDefence)), skill);
}

// As far as it gets in one tick; the clients walk it there.
void Walk(const Ground& ground, int id, Vector3& place, int speed, Vector3 goal) {
  const float step = static_cast<float>(speed) / 100 * kTick / 1000;
  const Vector3 way = goal - place, from = place;
  const float turn = LookRotation(way).EulerAngles().y;
  place = Length(way) <= step ? goal : from + Normalized(way) * step;
  ShowOn(ground, Packet(ProtocolOut::CMD_MAP_MOVE_START1, Varint{id}, Hundredths(from), turn, Hundredths(place)));
}

// Buildings keep their damage.
void CalmDown(const Ground& ground, Creature& beast) {
  beast.prey = 0;
  if (beast.camp != 0) return;
  beast.struck.clear();
  beast.health = StrengthOf(beast, kLife);
  ShowOn(ground, Packet(ProtocolOut::CMD_MAP_HP, Varint{beast.id}, Varint{beast.health}, Varint{beast.id}));
}

// Whoever it hunts already, else the nearest in sight. Nobody beyond its leash.
Role* PreyOf(const Creature& beast, const std::vector<Role*>& present) {
  constexpr float kLeash = 25;
  const float sight = static_cast<float>(RowOf(beast)->sightRange) / 100;
  Role* nearest = nullptr;
  for (Role* one : present) {
    if (one->health == 0 || Distance(beast.home, one->place) >= kLeash || IsFriend(*one, beast)) continue;
    if (one->id == beast.prey) return one;
    const float away = Distance(beast.place, one->place);
    if (away < sight && (!nearest || away < Distance(beast.place, nearest->place))) nearest = one;
  }
  return nearest;
}

void Act(const Ground& ground, Creature& beast, const std::vector<Role*>& present) {
  if (beast.health == 0) {
    if (beast.interval == 0 || Now() < beast.busyUntil) return;
    return Rise(ground, beast);
  }
  Role* prey = PreyOf(beast, present);
  if (beast.prey != 0 && !prey) CalmDown(ground, beast);
  beast.prey = prey ? prey->id : 0;
  const auto walk = [&](Vector3 goal) { Walk(ground, beast.id, beast.place, RowOf(beast)->speed, goal); };
  if (!prey && beast.place != beast.home) return walk(beast.home);
  if (!prey || Now() < beast.busyUntil) return;
  const float away = Distance(beast.place, prey->place);
  if (away <= kReach && away >= kElbow) return Bite(ground, beast, *prey);
  const Vector3 aside = away > 0 ? Normalized(beast.place - prey->place) : Vector3::Forward;
  walk(prey->place + aside * (kReach - 0.5f));
}

// False for whoever still has to rest from its last blow.
bool Ready(std::int64_t& busyUntil) {
  if (Now() < busyUntil) return false;
  busyUntil = Now() + kPause;
  return true;
}

int ArtOf(const Role& common) {
  return G::FirstWhere(G::All<G::NewSkillPo>(), [&](const auto& row) { return row->career == common.clan; })->id;
}

// Each has a side of its own.
bool Approach(const Ground& ground, int body, Vector3& place, Vector3 goal, float apart = kReach) {
  constexpr int kSpeed = 500;
  const float side = static_cast<float>(body) * 1.3f;
  goal = goal + Vector3{std::cos(side), 0, std::sin(side)} * apart;
  if (Distance(place, goal) <= kElbow) return true;
  Walk(ground, body, place, kSpeed, goal);
  return false;
}

// With the player, against whatever hunts anybody there. Whoever is left far behind is brought.
void Accompany(const Role& leader, int body, Vector3& place, const std::function<void(Creature& prey)>& strike) {
  constexpr float kFar = 15, kBeside = 3;
  Ground& ground = *leader.ground;
  if (Distance(place, leader.place) > kFar) {
    place = leader.place;
    return ShowOn(ground, Packet(ProtocolOut::CMD_MAP_MOVE_POS, Varint{body}, Hundredths(place), leader.turn));
  }
  const auto prey =
      std::ranges::find_if(ground.creatures, [](const auto& one) { return one.prey != 0 && one.health > 0; });
  if (prey == ground.creatures.end()) {
    Approach(ground, body, place, leader.place, kBeside);
  } else if (Approach(ground, body, place, prey->place)) {
    strike(*prey);
  }
}

void Accompany(const Role& leader, Role& fellow) {
  Accompany(leader, fellow.body, fellow.place, [&](Creature& prey) {
    if (!Ready(fellow.Of<Temper>().busyUntil)) return;
    const int art = ArtOf(fellow);
    ShowOthers(fellow, Attack(fellow.body, fellow.place, prey.id, prey.place, art));
    Hit(fellow, fellow.body, prey, Strike(Strength(fellow, kAttack) / 2, StrengthOf(prey, kDefence) / 2), art);
  });
}

// Where the companion of a role is.
struct Post {
  Vector3 place;
  std::int64_t busyUntil = 0;
};

void Accompany(Role& leader, const Escort& escort) {
  Post& post = leader.Of<Post>();
  Accompany(leader, escort.body, post.place, [&](Creature& prey) {
    if (escort.skill == 0 || !Ready(post.busyUntil)) return;
    Show(leader, Attack(escort.body, post.place, prey.id, prey.place, escort.skill));
    Hit(leader, escort.body, prey, Strike(escort.attack, StrengthOf(prey, kDefence)), escort.skill);
  });
}

// Until one of them has fallen or gone.
void FightBack(Role& common) {
  Role* foe = Known(common.Of<Temper>().foe);
  if (!foe || foe->health == 0 || !foe->there || foe->ground != common.ground) return SetFoe(common, 0);
  // Two who walk to each other's sides would never arrive.
  const bool near = Distance(common.place, foe->place) <= kReach + kElbow;
  if (!near && !Approach(*common.ground, common.body, common.place, foe->place)) return;
  if (!Ready(common.Of<Temper>().busyUntil)) return;
  const int art = ArtOf(common);
  ShowOthers(common, Attack(common.body, common.place, foe->body, foe->place, art));
  Blow blow = Strike(Strength(common, kAttack), Strength(*foe, kDefence));
  blow.damage += blow.damage * G::ValueOr(common.ground->run.inspired, common.body) / 100;
  Hit(*foe, common.body, blow, art);
}

// Once for each ground: by the first player there.
void Tick(Session&, Role& role) {
  Disengage(role);
  if (!role.there) return;
  const std::shared_ptr<Ground> ground = role.ground;
  const auto present = Present(*ground);
  if (*std::ranges::find(present, false, &Role::common) != &role) return;
  for (Creature& creature : ground->creatures) {
    if (StrengthOf(creature, kLife) > 0) Act(*ground, creature, present);
  }
  for (Role* one : present) {
    if (!one->common && one->there) {
      if (const Escort escort = EscortOf(*one); escort.body != 0 && one->health > 0) Accompany(*one, escort);
      for (Role* fellow : FellowsOf(*one)) {
        if (fellow->health > 0 && fellow->ground == one->ground && fellow->Of<Temper>().foe == 0) {
          Accompany(*one, *fellow);
        }
      }
    } else if (one->common && one->health > 0 && one->Of<Temper>().foe != 0) {
      FightBack(*one);
    }
  }
}

// Wounds close by themselves out of a fight, and in it by passive skills. Common people get up again.
void Recover(Session&, Role& role) {
  constexpr int kShare = 5, kHalf = 50, kWhole = 100;
  if (!role.there) return;
  for (Role* one : Present(*role.ground)) {
    if (one != &role && !one->common) continue;
    const auto& rally = one->ground->rally;
    if (one->common && one->health == 0 && (rally || !one->ground->fell)) {
      if (rally) one->place = rally(*one);
      Rise(*one, kHalf);
    }
    const bool fights = one->Of<Temper>().fightsUntil >= Now();
    const int share = fights ? Passive(*one, PassiveKind::Heals) : kShare;
    if (one->health > 0) Heal(*one, Strength(*one, kLife) * share / kWhole);
  }
}

// To get up where one fell costs nothing a few times a day.
struct Revivals {
  static constexpr int kFree = 3;

  Today<int> free;  // used up

  void Fields(auto& f) { f("free", free); }
};

void TellRevivals(Session& session, Role& role) {
  constexpr Varint kUnlimited{0};  // in the scene
  session.Answer(ProtocolOut::CMD_ROLE_REVIVE_INFO, Varint{Revivals::kFree - *role.Of<Revivals>().free}, kUnlimited,
                 kUnlimited);
}

bool PaysForRevival(Session& session, Role& role, int priceParam) {
  int& used = *role.Of<Revivals>().free;
  if (used == Revivals::kFree) return Pay(session, role, G::Param(priceParam));
  ++used;
  TellRevivals(session, role);
  return true;
}

void Revive(Session& session, Role& role, ByteArray& command) {
  constexpr int kPaid = 2, kAtEntrance = 4, kPriceParam = 92;
  const auto way = G::Find<G::RelivePo>(command.ReadInt());
  if (!way || role.health > 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (way->type == kPaid && !PaysForRevival(session, role, kPriceParam)) return;
  const auto& rally = role.ground->rally;
  if (way->type != kPaid) role.place = rally ? rally(role) : Arrival(role.scene);
  Rise(role, way->reliveHp > 0 ? way->reliveHp : 50);
  if (way->type == kPaid || way->id == kAtEntrance || rally) return;
  if (IsAside(role)) return GoBack(session, role);
  const bool isHome = role.scene == errand::kVillage || role.scene == errand::kCity;
  if (!isHome) GoTo(session, role, errand::kCity, Arrival(errand::kCity));
}

}  // namespace

int Wound(int attack, int defence) { return std::max(attack - defence, attack / 4 + 1); }

void Rise(Role& role, int percent) {
  role.health = Strength(role, kLife) * percent / 100;
  Show(role, Packet(ProtocolOut::CMD_MAP_HP, Varint{role.body}, Varint{role.health}, Varint{role.body}));
  Show(role, Packet(ProtocolOut::CMD_ROLE_REVIVE, Varint{role.body}));
  MoveTo(role, role.place);
  Tell(role.id, ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{1});
}

void Rise(const Ground& ground, Creature& beast) {
  beast.health = StrengthOf(beast, kLife);
  beast.struck.clear();
  beast.place = beast.home;
  ShowCreature(ground, beast);
}

void Heal(Role& role, int health) {
  const int healed = std::min(role.health + health, Strength(role, kLife));
  if (healed == role.health) return;
  role.health = healed;
  Show(role, Packet(ProtocolOut::CMD_MAP_HP, Varint{role.body}, Varint{healed}, Varint{role.body}));
}

void AddPassives(std::vector<int> (*taught)(const Role& role)) { passives.push_back(taught); }

void OnKill(void (*act)(Session&, Role&, const G::NewMonsterPo&)) { onKill.push_back(act); }

void SetFoe(Role& common, std::int64_t foe) { common.Of<Temper>().foe = foe; }

// What a minute of the auto battle brings, whatever the player does meanwhile.
static void BringSpoils(Session& session) {
  constexpr int kPotion = 101001;
  constexpr std::uint8_t kHealth = 80;
  constexpr Varint kNone{0};
  Role& role = *session.role;
  Give(session, role, G::ResourcePointType::EXPERIENCE, 1);
  Give(session, role, G::ResourcePointType::COPPER, 25);
  Give(session, role, kPotion, 2);
  Pay(session, role, kPotion, 1);
  for (const Role* other : TeamOf(role)) session.Answer(ProtocolOut::CMD_ORGANIZE_ROLE_HP, other->id, kHealth);
  const Role& caller = *Others(role).front();
  session.Answer(ProtocolOut::CMD_GM_MSG_CALLBACK, caller.name, caller.id, Varint{caller.clan}, Varint{caller.gender},
                 Varint{caller.level}, kNone, Varint{G::ChatType::CHAT_TYPE_CHANNEL_WORLD}, "这一带的野狼真多。", kNone,
                 kNone, kNone);
}

// All beasts around fall to the player at once.
static void Rout(Session& session) {
  Role& role = *session.role;
  const std::shared_ptr<Ground> ground = role.ground;
  for (Creature& beast : ground->creatures) {
    if (role.ground == ground && beast.health > 0 && !IsFriend(role, beast))
      Hit(role, role.body, beast, {beast.health, 0}, 0);
  }
}

// By a foe's hand, if one is there.
static void Fall(Session& session) {
  Role& role = *session.role;
  const auto foe = G::FirstWhere(Present(*role.ground), [&](const Role* one) { return one->camp != role.camp; });
  constexpr int kEnough = 10;  // whatever spares him
  if (role.health > 0) Hit(role, foe ? foe->body : 0, {role.health * kEnough, 0}, 0);
}

void ServeFights(GameServer& server) {
  constexpr int kBreath = 3000;
  AddStrength([](const Role&, int attribute) {
    return attribute == G::RoleAttributeType::ATTRIBUTE_TYPE_MAX_RAGE ? kMostRage : 0;
  });
  server.OnDay(TellRevivals);
  server.OnOrder("fall", Fall);
  server.OnOrder("rout", Rout);
  server.OnOrder("spoils", BringSpoils);
  server.OnRole({
      {ProtocolIn::CMD_MAP_ATK, TakeAttack},
      {ProtocolIn::CMD_MAP_DIR_END, EndTurn},
      {ProtocolIn::CMD_MAP_DIR_POS, Turn},
      {ProtocolIn::CMD_MAP_DIR_START, BeginTurn},
      // Of a companion: here they choose their blows by themselves.
      {ProtocolIn::CMD_MAP_HERO_ATK,
       [](Session& session, Role&, ByteArray&) { session.Refuse(ErrorCode::ERR_CONDITION_FAIL); }},
      {ProtocolIn::CMD_RANDOM_MOSTERAWARD, AnswerRiddle},
      {ProtocolIn::CMD_ROLE_REVIVE_INFO, Revive},
  });
  // Whoever comes back is told anew when he fights on.
  server.OnDeparture([](Session&, Role& role) { role.Of<Temper>().fightsUntil = 0; });
  server.Every(kTick, Tick);
  server.Every(kBreath, Recover);
}
