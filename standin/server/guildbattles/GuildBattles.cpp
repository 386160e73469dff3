/*
 * Pairs guilds for battle and puts their people on a field of their own. RivalOf and GuildsWithout
 * settle who can meet whom, OpenBattlefield opens the ground with the common people, and Enlist
 * adds others one by one. A role's camp is its guild's place in the field's array plus one; Rally
 * reads it, so Join has to come first.
 */
#include "standin/server/guildbattles/GuildBattles.h"

#include "features/guild/GangVO.h"
#include "standin/server/Growth.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

namespace {

// Each side has an end of the field, between its tower and its base.
engine::Vector3 Rally(const Role& role) {
  constexpr engine::Vector3 kFirst{186, 0, 237}, kSecond{274, 0, 237};
  constexpr int kRow = 5;
  // Spreads arrivals over five spots, 3 apart: body 9 gives 9 % 5 - 2 = 2, so z is 237 + 6 = 243.
  const engine::Vector3 aside{0, 0, static_cast<float>(role.body % kRow - kRow / 2) * 3};
  return (role.camp == 1 ? kFirst : kSecond) + aside;
}

void Join(Role& role, const Battlefield& field) {
  role.camp = field.CampOf(role);
  role.health = Strength(role, kLife);
}

}  // namespace

int Battlefield::CampOf(const Role& role) const {
  // Zero stands both for a missing rival and for a role without a guild; without the second test
  // such a role would join the empty side.
  const auto guild = std::ranges::find(guilds, GuildOf(role).id);
  return guild == guilds.end() || *guild == 0 ? 0 : static_cast<int>(guild - guilds.begin()) + 1;
}

Battlefield OpenBattlefield(int scene, std::array<int, 2> guilds, Felled felled) {
  const Battlefield field{OpenGround(scene), guilds};
  field.ground->rally = Rally;
  // The ground keeps this function, so it holds a bare pointer; a shared one would keep the ground
  // alive through itself.
  field.ground->fell = [ground = field.ground.get(), felled](Role& fallen, int by) {
    Role* killer = WithBody(*ground, by);
    if (killer && !ground->run.over) felled(*killer, fallen);
  };
  for (const auto& one : People()) {
    if (!one->common || one->camp != 0 || field.CampOf(*one) == 0 || IsAwayWithPlayer(*one)) continue;
    Join(*one, field);
    Settle(*one, scene, Rally(*one), field.ground);
  }
  return field;
}

void Enlist(Role& role, const Battlefield& field) {
  Join(role, field);
  GoAlone(role, field.ground->scene, Rally(role), field.ground);
}

const Guild& GuildNumbered(int id) {
  static const Guild none;
  const Guild* guild = KnownGuild(id);
  return guild ? *guild : none;
}

std::string LeaderOf(const Guild& guild) {
  for (const auto& [id, member] : guild.members) {
    if (member.rank == G::GangPosition::GANG_LEADER && Known(id)) return Known(id)->name;
  }
  return "";
}

int RivalOf(int guild, const std::set<int>& busy) {
  const auto strength = [](const Guild& one) {
    const auto plays = [](const auto& member) { return bool(Online(member.first)); };
    std::int64_t power = 0;
    for (const auto& [id, member] : one.members) power += Known(id) ? PowerOf(*Known(id)) : 0;
    return std::pair(std::ranges::any_of(one.members, plays), power);
  };
  const Guild* rival = nullptr;
  for (const auto& [id, other] : EachGuild()) {
    if (id == guild || busy.contains(id)) continue;
    // Whether a member plays is compared before power, so a weak guild with a player online beats
    // a strong idle one.
    if (!rival || strength(other) > strength(*rival)) rival = &other;
  }
  return rival ? rival->id : 0;
}

std::set<int> GuildsWithout(const std::function<bool(const Role& player)>& comes) {
  std::set<int> empty;
  for (const auto& [id, guild] : EachGuild()) {
    const bool fights = std::ranges::any_of(guild.members, [&](const auto& member) {
      const Role* one = Known(member.first);
      return one && (one->common ? !IsAwayWithPlayer(*one) : comes(*one));
    });
    if (!fights) empty.insert(id);
  }
  return empty;
}

void EachSecond(GameServer& server, void (*act)()) {
  constexpr int kSecond = 1000;
  server.Later(kSecond, [&server, act] {
    // The next call is set up first, so that it stands whatever act does.
    EachSecond(server, act);
    act();
  });
}

void ServeGuildBattles(GameServer& server) {
  ServeGuildBattle(server);
  ServeGuildWars(server);
  ServeBonfire(server);
  ServeCashCarrier(server);
}
