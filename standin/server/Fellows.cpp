#include "standin/server/Fellows.h"

#include <cmath>

#include "config/records/NewSkillPo.h"
#include "standin/server/Beasts.h"
#include "standin/server/Blows.h"
#include "standin/server/Growth.h"
#include "standin/server/companions/Companions.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

namespace {

using engine::Vector3;

// Of common people: whom each fights, and when it can strike again.
struct Quarrel {
  std::int64_t foe = 0, busyUntil = 0;
};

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

constexpr float kFar = 15;  // from the player

// Near the player, the nearest of those that hunt somebody.
Creature* PreyFor(const Role& leader) {
  Creature* nearest = nullptr;
  float least = kFar;
  for (Creature& one : leader.ground->creatures) {
    const float away = Distance(one.place, leader.place);
    if (one.prey == 0 || away > least || !MayStrike(leader, one)) continue;
    nearest = &one;
    least = away;
  }
  return nearest;
}

// With the player. Whoever is left far behind is brought.
void Accompany(const Role& leader, int body, Vector3& place, bool fights,
               const std::function<void(Creature& prey)>& strike) {
  constexpr float kBeside = 3;
  const Ground& ground = *leader.ground;
  if (Distance(place, leader.place) > kFar) {
    place = leader.place;
    return ShowOn(ground, Packet(ProtocolOut::CMD_MAP_MOVE_POS, Varint{body}, Hundredths(place), leader.turn));
  }
  Creature* prey = fights ? PreyFor(leader) : nullptr;
  if (!prey) {
    Approach(ground, body, place, leader.place, kBeside);
  } else if (Approach(ground, body, place, prey->place)) {
    strike(*prey);
  }
}

// They help the player and his team, but don't fight in their place.
void Accompany(const Role& leader, Role& fellow) {
  const bool helps = IsHunting(leader) || std::ranges::any_of(TeamOf(leader), [&](const Role* one) {
                       return !one->common && one->ground == leader.ground && IsHunting(*one);
                     });
  Accompany(leader, fellow.body, fellow.place, helps, [&](Creature& prey) {
    if (!Ready(fellow.Of<Quarrel>().busyUntil)) return;
    const int art = ArtOf(fellow);
    ShowOthers(fellow, Attack(fellow.body, fellow.place, prey.id, prey.place, art));
    // As hard as whoever has done the errands of the player's level, who would strike twice in that time. A master whom
    // he has called doesn't win the fight for him.
    Blow blow = Strike(HeroAt(leader.level).attack, StrengthOf(prey, kDefence));
    blow.damage *= 2;
    Hit(fellow, fellow.body, prey, blow, art);
  });
}

// Where the companion of a role is.
struct Post {
  Vector3 place;
  std::int64_t busyUntil = 0;
};

void Accompany(Role& leader, const Escort& escort) {
  Post& post = leader.Of<Post>();
  Accompany(leader, escort.body, post.place, true, [&](Creature& prey) {
    if (escort.skill == 0 || !Ready(post.busyUntil)) return;
    Show(leader, Attack(escort.body, post.place, prey.id, prey.place, escort.skill));
    Hit(leader, escort.body, prey, Strike(escort.attack, StrengthOf(prey, kDefence)), escort.skill);
  });
}

}  // namespace

void LeadFellow(const Role& leader, Role& common) { Accompany(leader, common); }

void LeadFellows(Role& leader) {
  if (const Escort escort = EscortOf(leader); escort.body != 0 && leader.health > 0) Accompany(leader, escort);
  for (Role* fellow : FellowsOf(leader)) {
    if (fellow->health > 0 && fellow->ground == leader.ground && FoeOf(*fellow) == 0) Accompany(leader, *fellow);
  }
}

// Until one of them has fallen or gone, or both are of one team.
void FightBack(Role& common) {
  Role* foe = Known(FoeOf(common));
  const bool gone = !foe || foe->health == 0 || !foe->there || foe->ground != common.ground;
  if (gone || IsAlly(common, *foe)) return SetFoe(common, 0);
  // Two who walk to each other's sides would never arrive.
  const bool near = Distance(common.place, foe->place) <= kReach + kElbow;
  if (!near && !Approach(*common.ground, common.body, common.place, foe->place)) return;
  if (!Ready(common.Of<Quarrel>().busyUntil)) return;
  const int art = ArtOf(common);
  ShowOthers(common, Attack(common.body, common.place, foe->body, foe->place, art));
  Blow blow = Strike(Strength(common, kAttack), Strength(*foe, kDefence));
  blow.damage += blow.damage * G::ValueOr(common.ground->run.inspired, common.body) / 100;
  Hit(*foe, common.body, blow, art);
}

void SetFoe(Role& common, std::int64_t foe) { common.Of<Quarrel>().foe = foe; }

std::int64_t FoeOf(const Role& common) { return common.Of<Quarrel>().foe; }
