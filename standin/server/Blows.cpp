/*
 * Works out what a blow does and carries it out. Strike and Wound turn attack and defence into a
 * Blow, which one of the two Hit methods takes from there: it lowers health, keeps the tallies of
 * the ground's run, shows the damage and sees to a death. MayStrike must be asked beforehand,
 * because Hit doesn't ask it. Temper holds the times until which a role fights, evades and hunts,
 * and later calls compare them with the clock.
 */
#include "standin/server/Blows.h"

#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/ScenePo.h"
#include "features/role/FightRates.h"
#include "features/role/RoleAttributeType.h"
#include "standin/server/Beasts.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/pets/Souls.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneType.h"

namespace {

using engine::Vector3;

// What a fight leaves in a role until the server ends.
struct Temper {
  // 0 means no fight that the client knows of. Engage and Disengage send their notices as it
  // leaves 0 and returns to it.
  std::int64_t fightsUntil = 0;  // the client keeps it off its mount as long
  std::int64_t evadesUntil = 0;
  std::int64_t huntsUntil = 0;  // as beasts see it
};

Dice dice(7);

std::vector<std::vector<int> (*)(const Role&)> passives;

// The order is fixed, since Passive casts the number in the row to it: 1 heals, 2 spares, 3
// strengthens.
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

using Attribute = G::RoleAttributeType;

// Tables have hundredths.
int Percent(const Role& role, int attribute) { return Strength(role, attribute) / 100; }

// Percent of its blows. Outer and inner ones are alike, so a gain in either counts.
int MoreCriticals(const Role& role) {
  const auto rate = [&](int attribute) { return G::FightRate(attribute, Strength(role, attribute), role.level); };
  // The rates are fractions: 0.25 for each of the two makes 50 percent.
  return G::ToInt(
      100 * (rate(Attribute::ATTRIBUTE_TYPE_WAIGONGZHIMINGYIJI) + rate(Attribute::ATTRIBUTE_TYPE_NEIGONGZHIMINGYIJI)));
}

G::GamePacket Damage(int target, int by, int health, int most, const Blow& blow, int skill) {
  return Packet(ProtocolOut::CMD_MAP_DAMAGE, Varint{target}, Varint{by}, Varint{health}, Varint{most},
                Varint{blow.damage}, Varint{blow.kind}, Varint{skill});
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

// Whom each player may strike, by their numbers as characters: "7:1000,1001 8:".
std::string TellFoes(Session&) {
  std::string all;
  for (const SessionPtr& session : Playing()) {
    const Role& role = *session->role;
    if (!role.there) continue;
    std::vector<std::string> foes;
    for (const Role* other : Present(*role.ground)) {
      if (MayStrike(role, *other)) foes.push_back(std::to_string(other->body));
    }
    for (const Creature& one : role.ground->creatures) {
      if (MayStrike(role, one)) foes.push_back(std::to_string(one.id));
    }
    all += std::to_string(role.body) + ":" + G::text::Join(foes, ",") + " ";
  }
  return all;
}

}  // namespace

Blow Strike(int attack, int defence, int criticals) {
  constexpr int kCritical = 1 << 16, kWhole = 100;
  // Luck moves the wound between 90 and 110 percent. Attack 300 against defence 100 wounds by 200,
  // which becomes 220 at best and 440 when critical. Fractions are dropped, so a wound of 1 can
  // end as 0.
  const int damage = Wound(attack, defence) * dice(90, 110) / kWhole;
  return dice(1, kWhole) <= criticals ? Blow{damage * 2, kCritical} : Blow{damage, 0};
}

Blow Strike(const Role& role, int percent, int defence) {
  constexpr int kWhole = 100;
  Blow blow = Strike(Strength(role, kAttack) * percent / kWhole, defence, kCriticals + MoreCriticals(role));
  // The bonuses are summed first and raise the blow once, after a critical has doubled it: 200
  // with 10, 5 and 15 percent becomes 260.
  blow.damage += blow.damage *
                 (Percent(role, Attribute::ATTRIBUTE_TYPE_SHANGHAIJIACHENG) + AidOfPets(role).dealt +
                  SoulsInBlow(role) + Passive(role, PassiveKind::Strengthens)) /
                 kWhole;
  return blow;
}

// However strong the defence, a quarter of the attack and 1 more gets through: 100 against 95
// wounds by 26, against 20 by 80.
int Wound(int attack, int defence) { return std::max(attack - defence, attack / 4 + 1); }

G::GamePacket Attack(int by, Vector3 from, int target, Vector3 place, int skill) {
  const auto at = [](Vector3 spot) { return Bytes(Hundredth(spot.x), Hundredth(spot.z)); };
  return Packet(ProtocolOut::CMD_MAP_ATK, Varint{by}, std::int16_t{1}, Varint{target}, at(place), Varint{skill},
                at(from));
}

void Hit(Role& victim, int by, Blow blow, int skill) {
  constexpr int kWhole = 100, kAmongPeople = 3, kMostSpared = 80;
  if (victim.ground->run.over) return;  // nobody falls once it is decided
  // An evaded blow does no harm but still keeps the victim in the fight.
  if (victim.Of<Temper>().evadesUntil > Now()) return Engage(victim);
  // People could fell each other at once, but for those who have the life for it.
  const bool isHardened = victim.ground->run.hardened.contains(victim.body);
  // Only blows between people shrink, 90 to 31. The 1 keeps a small one from vanishing at this
  // step.
  if (!isHardened && WithBody(*victim.ground, by)) blow.damage = blow.damage / kAmongPeople + 1;
  // A guard of 25 turns 100 into 80, one of 100 halves it, so each further point helps less.
  blow.damage = blow.damage * kWhole / (kWhole + G::ValueOr(victim.ground->run.guarded, victim.body));
  // The four sources add up, but at most 80 percent count: with 95 spared, a blow of 200 still
  // does 40.
  const int spared = Percent(victim, Attribute::ATTRIBUTE_TYPE_SHANGHAIJIANMIAN) + AidOfPets(victim).spared +
                     SoulsAgainstBlow(victim) + Passive(victim, PassiveKind::Spares);
  blow.damage -= blow.damage * std::min(spared, kMostSpared) / kWhole;
  victim.health = std::max(victim.health - blow.damage, 0);
  // The tallies take the whole blow, even beyond the health that was left: 50 against a remaining
  // 30 counts as 50.
  victim.ground->run.suffered[victim.body] += blow.damage;
  victim.ground->run.dealt[by] += blow.damage;
  victim.ground->run.strikers[victim.body].insert(by);
  Engage(victim);
  Show(victim, Damage(victim.body, by, victim.health, Strength(victim, kLife), blow, skill));
  if (victim.health > 0) return;
  Show(victim, Packet(ProtocolOut::CMD_MAP_DIE, Varint{victim.body}, Varint{by}, ""));
  if (const Role* killer = WithBody(*victim.ground, by); killer && killer != &victim) ReportKill(*killer, victim);
  // The copy lives through the call, even if the victim's ground or its fell changes meanwhile.
  if (const auto fell = victim.ground->fell) fell(victim, by);
}

void Hit(Role& role, int by, Creature& prey, Blow blow, int skill) {
  constexpr int kWhile = 10'000;
  // Only blows under the role's own number make it a hunter; others are credited to it but leave
  // this time alone.
  if (by == role.body) role.Of<Temper>().huntsUntil = Now() + kWhile;
  blow.damage += blow.damage * G::ValueOr(role.ground->run.inspired, role.body) / 100;
  prey.health = std::max(prey.health - blow.damage, 0);
  if (prey.prey == 0) Hunt(*role.ground, prey, &role);
  role.ground->run.dealt[role.body] += blow.damage;
  // Being in struck lets the beast pick this role beyond its sight, and gives the role its turn in
  // NextPrey.
  prey.struck[role.body] += blow.damage;
  Engage(role);
  Show(role, Damage(prey.id, by, prey.health, StrengthOf(prey, kLife), blow, skill));
  // A beast at 0 must not be hit again, or Kill would run once more with its rewards. MayStrike
  // refuses such a one.
  if (prey.health == 0) Kill(role, prey);
}

// As the client marks its enemies.
bool MayStrike(const Role& role, const Role& other) {
  using Scene = G::eScenePKType;
  using Mode = G::ePkModeType;
  if (&role == &other || other.health == 0 || IsAlly(role, other)) return false;
  const int kind = G::Find<G::ScenePo>(role.scene)->pkType, guild = GuildOf(role).id;
  if (kind == Scene::SENCE_NO_PK || kind == Scene::AllAgainstAll) return kind == Scene::AllAgainstAll;
  if (kind != Scene::SENCE_FORCE_PK) return role.camp != other.camp;
  if (role.mode != other.mode) return false;
  // Both have the same mode here. In guild mode two of guild 5 spare each other, but 0 means no
  // guild, so two without one are foes.
  return role.mode == Mode::PK_KILL || (role.mode == Mode::PK_GUILD && (guild == 0 || guild != GuildOf(other).id));
}

bool MayStrike(const Role& role, const Creature& creature) {
  using Kind = G::RoleType;
  if (creature.safe || creature.health == 0 || StrengthOf(creature, kLife) == 0) return false;
  const int kind = G::Find<G::NewMonsterPo>(creature.row)->subType;
  // Camp 0 is on no side and open to every role; any other only to roles of a different camp.
  return kind != Kind::DEFEND_TARGET && kind != Kind::GEAR && (creature.camp == 0 || creature.camp != role.camp);
}

bool InFight(const Role& role) { return role.Of<Temper>().fightsUntil >= Now(); }

bool IsHunting(const Role& role) { return role.Of<Temper>().huntsUntil >= Now(); }

void Engage(Role& role) {
  constexpr int kCoolDown = 5000;
  constexpr std::uint8_t kFights = 1;
  // Only the step from 0 is told; further blows just move the end to 5 seconds from now.
  if (std::exchange(role.Of<Temper>().fightsUntil, Now() + kCoolDown) == 0) {
    Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kFights);
  }
}

void Disengage(Role& role) {
  constexpr std::uint8_t kRests = 0;
  std::int64_t& until = role.Of<Temper>().fightsUntil;
  // InFight turns false by itself when the time is up, but the client hears of it only from the
  // first call after that.
  if (until == 0 || Now() < until) return;
  until = 0;
  Tell(role.id, ProtocolOut::CMD_MAP_ENTERBATTLE, kRests);
}

void Evade(Role& role) {
  constexpr int kRolls = 600;
  // Another call starts the 600 milliseconds afresh instead of adding to them.
  role.Of<Temper>().evadesUntil = Now() + kRolls;
}

void AddPassives(std::vector<int> (*taught)(const Role& role)) { passives.push_back(taught); }

int HealedByPassives(const Role& role) { return Passive(role, PassiveKind::Heals); }

// A departure clears the fight alone; evading and hunting run out by their own times.
void ServeBlows(GameServer& server) {
  server.OnQuestion("foes", TellFoes);
  // Whoever comes back is told anew when he fights on.
  server.OnDeparture([](Session&, Role& role) { role.Of<Temper>().fightsUntil = 0; });
}
