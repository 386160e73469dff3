/*
 * Heals the wounded as time goes by and lets the fallen get up, either by themselves or as a
 * player chooses. Recover runs at a steady beat and goes through Heal and Rise, which change the
 * health and show it to the scene. Revive settles the price and the place first, then calls Rise,
 * and at last sends the role home if it has to leave.
 */
#include "standin/server/Revival.h"

#include "config/records/RelivePo.h"
#include "config/records/SystemParamPo.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Errand.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"

namespace {

// Where two sides fight for one life each, nobody is whole again by running away.
bool MayRest(const Role& role) {
  const Ground& ground = *role.ground;
  // Such a fight has camps and a rule for the fallen, but no place to rally, and isn't over yet.
  const bool duels = role.camp != 0 && ground.fell && !ground.rally && !ground.run.over;
  return !duels && !InFight(role);
}

// Wounds close by themselves out of a fight, and in it by passive skills. Common people get up again.
void Recover(Session&, Role& role) {
  constexpr int kShare = 5, kHalf = 50, kWhole = 100;
  if (!role.there) return;
  for (Role* one : Present(*role.ground)) {
    // Other players are left to their own turn; a player's turn covers himself and the common
    // people around him.
    if (one != &role && !one->common) continue;
    const auto& rally = one->ground->rally;
    // Common people stay down where the ground has a rule for the fallen but no place to rally.
    if (one->common && one->health == 0 && (rally || !one->ground->fell)) {
      if (rally) one->place = rally(*one);
      Rise(*one, kHalf);
    }
    // At rest it is 5 percent each time: of 2000 health, 2000 * 5 / 100 = 100.
    const int share = MayRest(*one) ? kShare : HealedByPassives(*one);
    Heal(*one, Strength(*one, kLife) * share / kWhole);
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

// True if the revival is covered. The first three of a day are free and the client is told how
// many remain; from then on Pay decides.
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
  // Comes before any change, so whoever can't pay stays down where he is.
  if (way->type == kPaid && !PaysForRevival(session, role, kPriceParam)) return;
  const auto& rally = role.ground->rally;
  // Has to be set before Rise, which puts the role at its place. A paid revival leaves it where it
  // fell.
  if (way->type != kPaid) role.place = rally ? rally(role) : Arrival(role.scene);
  Rise(role, way->reliveHp > 0 ? way->reliveHp : 50);
  // These stay in the scene. Others go back from where they stood aside, or to the city unless
  // they are at home already.
  if (way->type == kPaid || way->id == kAtEntrance || rally) return;
  if (IsAside(role)) return GoBack(role);
  const bool isHome = role.scene == errand::kVillage || role.scene == errand::kCity;
  if (!isHome) GoTo(role, errand::kCity, Arrival(errand::kCity));
}

}  // namespace

void Rise(Role& role, int percent) {
  role.health = Strength(role, kLife) * percent / 100;
  Show(role, Packet(ProtocolOut::CMD_MAP_HP, Varint{role.body}, Varint{role.health}, Varint{role.body}));
  Show(role, Packet(ProtocolOut::CMD_ROLE_REVIVE, Varint{role.body}));
  // Sends the place to the whole scene and ends any walk that death cut short.
  MoveTo(role, role.place);
  Tell(role.id, ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{1});
}

void Heal(Role& role, int health) {
  if (role.health == 0) return;  // the fallen have yet to get up
  // Never above the most it can have: 950 of 1000 healed by 100 gives 1000, and only 50 are added
  // to the run's count.
  const int healed = std::min(role.health + health, Strength(role, kLife));
  if (healed == role.health) return;
  if (role.ground) role.ground->run.healed[role.body] += healed - role.health;
  role.health = healed;
  Show(role, Packet(ProtocolOut::CMD_MAP_HP, Varint{role.body}, Varint{healed}, Varint{role.body}));
}

void ServeRevival(GameServer& server) {
  constexpr int kBreath = 3000;
  server.Follow(TellRevivals);
  server.OnRole({{ProtocolIn::CMD_ROLE_REVIVE_INFO, Revive}});
  server.Every(kBreath, Recover);
}
