/*
 * Checks the buff list of the player's own role: how instances are added, refreshed, removed and
 * timed out, and which of them lock the skills. Buffs come in through updateBuffFromServer, keyed
 * by instance, and a change to the list is announced together with the list. The world bonus takes
 * another path, from the packet with the server's level, and therefore outlives the resets that
 * empty the rest.
 */
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "util/Format.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"

namespace G::role_buffs_test {

// kWithoutIcon is kept in the list but filtered out for display, while kUnlisted never enters it
// and shows through its effect on the hero.
constexpr int kWorld = 4000001, kStun = 4000002, kWithoutIcon = 4000003, kUnlisted = 4000023;

class RoleBuffs : public GameTest {
 protected:
  // "id:seconds/stack/param/level"
  static std::string Show(const RoleInfoProxy::Buffs& buffs) {
    std::string shown;
    for (const auto& buff : buffs) {
      // The common base of the ids is taken off, so the stun prints as 2.
      shown += Format("{0}:{1}/{2}/{3}/{4} ", buff->id - 4'000'000, buff->remainTime, buff->overlayCount, buff->param,
                      buff->skillLv);
    }
    return shown;
  }
  // Stack 2, param 30 and level 4 are fixed here, so they turn up in the expected texts. A buff of
  // 0 or a time of 0 removes the instance.
  void Tell(int instance, int buff, int seconds) {
    role->updateBuffFromServer(role->getMyUID(), instance, buff, 2, 30, seconds, 4);
  }
  static void ServerBonus(std::uint8_t rate) {
    Receive(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, std::int16_t{3}, std::int16_t{40}, rate);
  }

  const Ref<RoleInfoProxy> role = RoleInfoProxy::Instance();
  Heard listed{NotificationConstant::BUFF_LIST_UPDATE};
};

TEST_F(RoleBuffs, ComeAreRefreshedAndGoByInstance) {
  Heard added(NotificationConstant::ROLE_BUFF_ADD);
  // None of these four may touch the list: a buff of someone else, one that isn't listed, an id
  // without a row, and the removal of an unknown instance.
  role->updateBuffFromServer(role->getMyUID() + 1, 70, kStun, 1, 0, 9, 1);
  Tell(71, kUnlisted, 9);
  Tell(72, 5, 9);
  Tell(99, 0, 0);
  EXPECT_EQ(listed.Times(), 0);

  Tell(73, kStun, 9);
  Tell(74, kWithoutIcon, 8);
  role->updateBuffFromServer(role->getMyUID(), 73, kStun, 3, 31, 7, 5);
  EXPECT_EQ(added.Take<int>(), (std::vector{kStun, kWithoutIcon}));
  // The third announcement belongs to the refresh. Instance 73 keeps its place in front and takes
  // the new numbers, and it isn't reported as added again.
  EXPECT_EQ(Show(listed.Take<RoleInfoProxy::Buffs>().at(2)), "2:7/3/31/5 3:8/2/30/4 ");
  EXPECT_EQ(Show(RoleInfoProxy::removeNoneIconBuff(role->getBuffs())), "2:7/3/31/5 ");
  EXPECT_TRUE(role->isRoleInLockSKill());

  // Either zero is enough: here the buff is 0 though seconds are left, and for 74 the time is 0
  // though the buff is named.
  Tell(73, 0, 7);
  EXPECT_FALSE(role->isRoleInLockSKill());
  Tell(74, kWithoutIcon, 0);
  EXPECT_EQ(Show(role->getBuffs()), "");
  EXPECT_EQ(listed.Times(), 2);
}

TEST_F(RoleBuffs, LastAsLongAsOneOfTheirKindDoes) {
  Tell(73, kStun, 9);
  Tell(74, kStun, 9);
  // Both instances are stuns, so removing the first must not release the lock that the second
  // still holds.
  Tell(73, 0, 0);
  EXPECT_TRUE(role->isRoleInLockSKill());
  Tell(74, 0, 0);
  EXPECT_FALSE(role->isRoleInLockSKill());
}

TEST_F(RoleBuffs, RunOutUnlessTheyArePermanent) {
  Tell(1, kStun, 2);
  Tell(2, kWorld, 1);
  listed.Take();
  role->removeExpireBuff();
  EXPECT_EQ(listed.Times(), 0);
  Run(3);
  // Both times have passed after three seconds. The stun is still in the list but no longer counts
  // as running, while the world buff stays because it is permanent.
  EXPECT_EQ(Show(RoleInfoProxy::getBuffInCD(role->getBuffs())), "1:1/2/30/4 ");
  role->removeExpireBuff();
  EXPECT_EQ(Show(listed.Take<RoleInfoProxy::Buffs>().at(0)), "1:1/2/30/4 ");
}

TEST_F(RoleBuffs, TheWorldBonusShowsTheServersLatestRate) {
  RoleInfoProxy::requestWorldBuffState();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV));
  ServerBonus(20);
  // The rate is carried as the param, and -1 stands for a time without end.
  EXPECT_EQ(Show(role->getBuffs()), "1:-1/1/20/1 ");
  ServerBonus(15);
  EXPECT_EQ(Show(role->getBuffs()), "1:-1/1/15/1 ");
  ServerBonus(0);
  EXPECT_EQ(Show(role->getBuffs()), "");
  EXPECT_EQ(listed.Times(), 3);
}

TEST_F(RoleBuffs, AreAskedForAnewOnlyWithAHero) {
  Tell(1, kStun, 60);
  role->inquireMyBuff();
  EXPECT_EQ(role->getBuffs().size(), 1);
  EnterScene();
  // Entering the scene may have asked already, so the record is emptied to tie the later check to
  // this call.
  ForgetSent();
  role->updateBuffFromServer(TestScene::kHeroUid, 2, kWithoutIcon, 1, 0, 60, 1);
  EXPECT_EQ(role->getBuffs()->back()->id, kWithoutIcon);
  listed.Take();
  role->inquireMyBuff();
  EXPECT_EQ(listed.Times(), 1) << "the stun's lock would stay";
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_BUFF, TestScene::kHeroUid));
  EXPECT_EQ(role->getBuffs().size(), 0);

  ServerBonus(20);
  role->inquireMyBuff();
  EXPECT_EQ(Show(role->getBuffs()), "1:-1/1/20/1 ") << "the answer won't bring it";
  role->reSetBuff();
  EXPECT_EQ(Show(role->getBuffs()), "1:-1/1/20/1 ") << "nor does a new line";
}

TEST_F(RoleBuffs, OneThatIsNotListedStillShowsTheJumpTrail) {
  const auto hero = EnterScene();
  hero->addJumpTrailEffect(150039, 1, "Bip001 R Hand");
  Run(0.5f);
  const auto trail = hero->handTrailEffect.Get();
  Tell(1, kStun, 60);
  EXPECT_FALSE(trail->Active());
  Tell(2, kUnlisted, 60);
  // The unlisted buff switches on the trail that the hero already carries, where the listed stun
  // left it dark.
  EXPECT_TRUE(trail->Active());
  Tell(2, 0, 0);
  Run(1);
  EXPECT_FALSE(trail->Active());
}

TEST_F(RoleBuffs, NothingOfThemReachesTheNextRole) {
  Tell(1, kStun, 60);
  role->waslockSkill = true;
  BattleProxy::LeaderEnterBattle(true);
  LogOut();
  EXPECT_FALSE(BattleProxy::inBattle());
  EXPECT_FALSE(role->getBuffs());
  EXPECT_FALSE(role->waslockSkill);
  Tell(2, kStun, 60);
  // Instance 1 belonged to the role before. Its late removal must not release the lock that
  // instance 2 holds for the new one.
  Tell(1, 0, 0);
  EXPECT_TRUE(role->isRoleInLockSKill());
}

}  // namespace G::role_buffs_test
