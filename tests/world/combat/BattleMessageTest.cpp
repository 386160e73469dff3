/*
 * Feeds server messages through Receive, as the network would, and checks what they leave behind
 * in the characters, the team, role and battle proxies, and the notifications sent to the HUD. The
 * fields of a message are written in the order the handler reads them, so the helpers here must
 * change together with the protocol. Heard collects notifications, and asking it for them or for
 * their number starts a new count, which is why the same question can be asked after each step.
 */
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "hud/notices/MainHintAlert.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/world/combat/CastTest.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/combat/BattleProxy.h"

namespace G {

class Broadcasts : public CastTest {
 protected:
  // The attacker is the hero and the skill is kSlash. The hp is what the target has left, not what
  // it loses.
  void Hurt(const Ref<Character>& target, int hp, int hpMax, int damage) {
    Receive(ProtocolOut::CMD_MAP_DAMAGE, Varint{Id(target)}, Varint{Id(hero)}, Varint{hp}, Varint{hpMax},
            Varint{damage}, Varint{0}, Varint{kSlash});
  }
  void Lash(int skill, const ByteArray& to) {
    Receive(ProtocolOut::CMD_MAP_REPEL, Varint{Id(hero)}, Varint{Id(wolf)}, to, Varint{skill}, Varint{1000});
  }

  Ref<Character> wolf = Wolf(0, 3);
};

TEST_F(Broadcasts, AHitSetsTheHitPointsAndFlashesNowAndThen) {
  Hurt(wolf, 300, 900, 50);
  EXPECT_EQ(std::pair(wolf->characterVo->batHp, wolf->characterVo->batHpMax), std::pair(300, 900));
  const float flashed = wolf->hurtTime;
  EXPECT_GT(flashed, 0);
  Run(1);
  // A maximum of 0 means that none is given, so 900 stays. One second after the first flash is too
  // soon for another; at 1.5 s the next hit flashes again.
  Hurt(wolf, 70, 0, 5);
  EXPECT_EQ(std::pair(wolf->characterVo->batHp, wolf->characterVo->batHpMax), std::pair(70, 900));
  EXPECT_EQ(wolf->hurtTime, flashed);
  Run(0.5f);
  Hurt(wolf, 60, 100, 10);
  EXPECT_GT(wolf->hurtTime, flashed);

  const int heroMax = hero->characterVo->batHpMax;
  // The hero takes its hit points from the message but keeps its own maximum, even when the
  // message names a higher one.
  Hurt(hero, 12, heroMax + 1, 3);
  EXPECT_EQ(std::pair(hero->characterVo->batHp, hero->characterVo->batHpMax), std::pair(12, heroMax));
}

TEST_F(Broadcasts, TheTeamHearsOfAHitAlsoOutOfSight) {
  constexpr int kMate = 8;
  GiveTeam({.members = {{}, {.id = kMate}, {.id = Id(wolf)}}});
  const auto healthOf = [](int role) { return TeamProxy::Instance()->GetMyTeam()->GetMember(role)->HpPercent; };
  // 30,000,000 times 100 is 3,000,000,000, more than a 32-bit int holds, so the percentage needs
  // wider arithmetic. A maximum of 0 must give 0 and not a division by zero.
  for (const auto [hp, hpMax, percent] : {std::array{30'000'000, 90'000'000, 33}, std::array{5, 0, 0}}) {
    Receive(ProtocolOut::CMD_MAP_DAMAGE, Varint{kMate}, Varint{1}, Varint{hp}, Varint{hpMax}, Varint{2}, Varint{0},
            Varint{kBite});
    EXPECT_EQ(healthOf(kMate), percent);
  }
  // Character 7 belongs to role 8, so the member is found by role and not by character id. The
  // wolf below has the same number as a member, but it is no player and changes nothing.
  Hurt(Appear({.id = 7, .kind = RoleType::PLAYER, .roleId = kMate}), 40, 100, 2);
  EXPECT_EQ(healthOf(kMate), 40);
  Hurt(wolf, 10, 100, 2);
  EXPECT_EQ(healthOf(Id(wolf)), 100) << "the wolf's number is that of a mate's role";
}

TEST_F(Broadcasts, ALashNeedsAPoseAndALivingTarget) {
  Lash(kSlash, Spot(1, 6));
  Run(0.5f);
  EXPECT_TRUE(Near(wolf->Position(), At(0, 3)));
  Lash(kWave, Spot(1, 6));
  // The data takes the new place at once, while the model needs time to get there; the yaw is
  // compared afterwards because the wolf is moved without turning.
  EXPECT_TRUE(Near(wolf->characterVo->pos, At(1, 6)));
  const float yaw = wolf->Node().Transform().Euler().y;
  Run(0.6f);
  EXPECT_TRUE(Near(wolf->Position(), At(1, 6)));
  EXPECT_NEAR(wolf->Node().Transform().Euler().y, yaw, 1) << "it doesn't walk there";

  wolf->Die();
  Lash(kWave, Spot(1, 9));
  EXPECT_TRUE(Near(wolf->characterVo->pos, At(1, 6)));
}

TEST_F(Broadcasts, BuffsReachTheFighterAndTheRole) {
  // The order is uid, template, overlay count, param, seconds left and skill level.
  const auto buff = [](int uid, int id, int seconds) {
    return Bytes(Varint{uid}, Varint{id}, Varint{2}, Varint{3}, Varint{seconds}, Varint{4});
  };
  Receive(ProtocolOut::CMD_MAP_BUFF, Varint{Id(hero)}, std::int16_t{2}, buff(8, 4000003, 30), buff(9, 4000002, 20));
  // Zero seconds removes the buff with uid 8 from both the character and the role, so 9 alone
  // remains.
  Receive(ProtocolOut::CMD_MAP_BUFF, Varint{Id(hero)}, std::int16_t{1}, buff(8, 4000003, 0));
  ASSERT_EQ(hero->characterVo->buffs.size(), 1u);
  const auto& kept = hero->characterVo->buffs.front();
  EXPECT_EQ((std::array{kept.buffUid, kept.bufftid, kept.leftTime}), (std::array{9, 4000002, 20}));
  ASSERT_EQ(RoleInfoProxy::Instance()->getBuffs().size(), 1u);
  const auto& shown = *RoleInfoProxy::Instance()->getBuffs().at(0);
  EXPECT_EQ((std::array{shown.id, shown.overlayCount, shown.param, shown.skillLv}), (std::array{4000002, 2, 3, 4}));
}

TEST_F(Broadcasts, ACountThatCannotBeIsRefused) {
  // One count is negative, the other promises far more targets than the message holds. Each must
  // raise one caught error before the wolf strikes a pose.
  for (const std::int16_t count : {-2, 30000}) {
    Receive(ProtocolOut::CMD_MAP_ATK, Varint{Id(wolf)}, count, Varint{kBite}, Spot(0, 0));
    EXPECT_EQ(TakeCaught(), 1u);
    EXPECT_EQ(Playing(wolf), max);
  }
}

TEST_F(Broadcasts, ADangerousSkillIsAnnouncedAndCanBeBroken) {
  Heard warnings(NotificationConstant::BATTLE_WARNING_ALERT), bars(NotificationConstant::SET_BOSS_SKILL_STATE);
  ServerCast(wolf, kQuake, hero, Spot(0, 0));
  const auto warning = warnings.Take<Ptr<BattleWarning>>().at(0);
  EXPECT_EQ(std::tie(warning->skillID, warning->castID, warning->targetIDs),
            std::tuple(kQuake, Id(wolf), std::vector{Id(hero)}));
  EXPECT_EQ(bars.Times(), 1);

  // The interruption updates the bar a second time and puts the wolf back into idle02.
  Receive(ProtocolOut::CMD_SKILL_INTERRUPT, Varint{Id(hero)}, Varint{Id(wolf)}, Varint{kQuake});
  EXPECT_EQ(bars.Times(), 1);
  EXPECT_EQ(Playing(wolf), idle02);
  ServerCast(wolf, kBite, hero, Spot(0, 0));
  EXPECT_EQ(warnings.Times(), 0);
}

TEST_F(Broadcasts, OnlyTheEntryIntoABattleIsAnnounced) {
  Heard entered(NotificationConstant::IN_BATTLE);
  // Flag 1 alone means being in battle: 2 and 0 leave it and send nothing, and a second 1 is
  // announced again.
  for (const std::uint8_t flag : {1, 2, 1, 0}) {
    Receive(ProtocolOut::CMD_MAP_ENTERBATTLE, flag);
    EXPECT_EQ(BattleProxy::inBattle(), flag == 1);
    EXPECT_EQ(entered.Times(), flag == 1 ? 1 : 0);
  }
}

}  // namespace G
