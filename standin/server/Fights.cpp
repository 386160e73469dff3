#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/NewMonsterPo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Beasts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Casts.h"
#include "standin/server/Fellows.h"
#include "standin/server/Growth.h"
#include "standin/server/Revival.h"
#include "standin/server/Settings.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

// What all do by themselves who aren't played, once for each ground: by the first player there.
static void Tick(Session&, Role& role) {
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
      LeadFellows(*one);
    } else if (one->common && one->health > 0 && FoeOf(*one) != 0) {
      FightBack(*one);
    }
  }
}

// The orders of a test.

// What a minute of the auto battle brings, whatever the player does meanwhile.
static void BringSpoils(Session& session, Role& role) {
  constexpr int kPotion = 101001;
  constexpr std::uint8_t kHealth = 80;
  constexpr Varint kNone{0};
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
static void Rout(Session& session, Role& role) {
  const std::shared_ptr<Ground> ground = role.ground;
  for (Creature& beast : ground->creatures) {
    if (role.ground == ground && MayStrike(role, beast)) Hit(role, role.body, beast, {beast.health, 0}, 0);
  }
}

// By a foe's hand, if one is there.
static void Fall(Session& session, Role& role) {
  const auto foe = G::FirstWhere(Present(*role.ground), [&](const Role* one) { return one->camp != role.camp; });
  constexpr int kEnough = 10;  // whatever spares him
  if (role.health > 0) Hit(role, foe ? foe->body : 0, {role.health * kEnough, 0}, 0);
}

// One of the row that is set, as strong as beasts of the player's level are.
static void BringBeast(Session&, Role& role) {
  constexpr engine::Vector3 kAside{1.5f, 0, 0};
  const int kind = Settings::Number("beast");
  if (!G::Find<G::NewMonsterPo>(kind)) return;  // none is set
  AddCreature(*role.ground, {.row = kind, .place = role.place + kAside, .level = role.level});
}

void ServeFights(GameServer& server) {
  ServeBlows(server);
  ServeCasts(server);
  ServeBeasts(server);
  ServeRevival(server);
  server.OnOrder("beast", BringBeast);
  server.OnOrder("fall", Fall);
  server.OnOrder("rout", Rout);
  server.OnOrder("spoils", BringSpoils);
  // Of a companion: here they choose their blows by themselves.
  server.OnRole({{ProtocolIn::CMD_MAP_HERO_ATK,
                  [](Session& session, Role&, ByteArray&) { session.Refuse(ErrorCode::ERR_CONDITION_FAIL); }}});
  server.Every(kTick, Tick);
}
