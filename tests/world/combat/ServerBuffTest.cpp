/*
 * Begins and ends buffs by server message on the hero and a wolf, and checks the abnormal flags,
 * the pose and the effects that follow. Begin and End send the same message, and the uid ties an
 * end to its beginning. Effects of all fighters lie below one scriptlet node, so EffectsOf picks
 * out those of one owner.
 */
#include "config/records/BuffPo.h"
#include "engine/space/Renderer.h"
#include "net/wire/ProtocolOut.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ServerBuff.h"
#include "world/combat/SkillHelper.h"

namespace G {

class Afflictions : public YardFightTest {
 protected:
  static constexpr int kStun = 4110071, kSilence = 4110072, kRoot = 4110073, kRage = 4110074;

  // The paths of the effects that play on a fighter, the newest first.
  static std::string EffectsOf(const Ref<CharacterWrap>& fighter) {
    std::string paths;
    for (const auto& effect : ActBatScriptlet::Instance()->Node().AllBelow<EffectNode>()) {
      if (effect->owner.Get() == fighter.Get()) paths += effect->path + " ";
    }
    return paths;
  }
  // The uid stands for this one buff, the buff id for its kind. The seconds are those still left,
  // so a value below the kind's full length means that it began earlier.
  static void Begin(const Ref<CharacterWrap>& on, int uid, int buff, int seconds) {
    Receive(ProtocolOut::CMD_MAP_BUFF, Varint{on->Uid()}, std::int16_t{1}, Varint{uid}, Varint{buff}, Varint{1},
            Varint{0}, Varint{seconds}, Varint{1});
  }
  // A buff id of 0 under a known uid is what ends that buff.
  static void End(const Ref<CharacterWrap>& on, int uid) { Begin(on, uid, 0, 0); }
  static ActionID Pose(const Ref<CharacterWrap>& fighter) {
    const auto act = fighter->ActCtrl()->curAction;
    return act ? act->actionId : ActionID::max;
  }

  const Ref<CharacterWrap> me = hero->characterWrap.Get();
  const Ref<CharacterWrap> wolf = Fighter({.id = 7, .at = At(1, 1), .camp = 2});
};

TEST_F(Afflictions, EachKindHoldsItsOwnerUntilTheLastBuffOfItsLikeHasEnded) {
  const int& status = me->BatCtrl()->curAbnormalStatus;
  Begin(me, 1, kSilence, 6);
  EXPECT_EQ(status, AbnormalType::notAttack | AbnormalType::notSpell);
  Begin(me, 2, kStun, 4);
  // The stun forbids attack and spell as well, so ending the silence must not clear those two
  // flags; they go with the stun.
  End(me, 1);
  EXPECT_EQ(status, AbnormalType::notMove | AbnormalType::notAttack | AbnormalType::notSpell);
  EXPECT_EQ(EffectsOf(me), "buff/xuanyun buff/xuanyun_begin ");
  Begin(me, 3, kRoot, 5);
  End(me, 2);
  EXPECT_EQ(status, AbnormalType::notMove);
  End(me, 3);
  EXPECT_EQ(status, AbnormalType::none);
  EXPECT_EQ(EffectsOf(me), "");
}

TEST_F(Afflictions, AStunCutsAnActShortAndLetsGoAtItsEnd) {
  me->BatCtrl()->SetPoseAction(ActionID::jineng01, true);
  // One second is left of the stun's four, so its opening effect is already over. The test above
  // gives all four and sees both effects.
  Begin(me, 1, kStun, 1);
  EXPECT_EQ(Pose(me), ActionID::hit);
  EXPECT_EQ(EffectsOf(me), "buff/xuanyun ");  // it began three seconds ago
  End(me, 1);
  EXPECT_EQ(Pose(me), ActionID::idle02);
}

TEST_F(Afflictions, AnEndingBuffLeavesAloneAnEffectThatHasPassedToAnother) {
  Begin(wolf, 1, kRoot, 5);
  ASSERT_EQ(EffectsOf(wolf), "buff/dingshen ");
  Run(2.5f);
  // The effect that played on the wolf is taken over for the hero. The wolf's buff, closed when he
  // disappears, must not take it away from its new owner.
  Begin(me, 2, kRoot, 5);
  Disappear({7});
  EXPECT_EQ(EffectsOf(me), "buff/dingshen ");
}

TEST_F(Afflictions, ASoulsBuffMarksItsOwnerWhileItsBeginningPlays) {
  Begin(me, 1, kRage, 60);
  EXPECT_TRUE(me->IsSoulBuff());
  End(me, 1);
  Begin(me, 2, kRage, 60);
  EXPECT_EQ(EffectsOf(me), "");
  End(me, 2);
  Begin(me, 3, kRage, 60);
  EXPECT_EQ(EffectsOf(me), "buff/kuangbao_begin ");
  // The rage still has 57.5 seconds to go, so it is the end of its opening effect that takes the
  // mark away.
  Run(2.5f);
  EXPECT_FALSE(me->IsSoulBuff());
}

TEST_F(Afflictions, AHitShowsOnBothSidesAndKnocksOnlyWhoStandsAbout) {
  const BallisticData blow{.attackerHitEffect = New<AttackResponse>(AttackResponse{.showEffect = "skill/glint"}),
                           .attackeeHitEffect = New<AttackResponse>(AttackResponse{.showEffect = "skill/burst"})};
  SkillHelper::ProcessAttackeeResponse(me, wolf, blow);
  Settle();
  EXPECT_EQ(Pose(wolf), ActionID::hit);
  EXPECT_EQ(EffectsOf(me), "skill/glint ");
  EXPECT_EQ(EffectsOf(wolf), "skill/burst ");

  // A fighter in the middle of an act takes the blow without changing to hit, unlike the standing
  // wolf above.
  wolf->BatCtrl()->SetPoseAction(ActionID::atk01, true);
  Run(0.3f);
  const Ref<CharacterWrap> nobody;
  for (const auto& attacker : {nobody, nobody, me}) {
    SkillHelper::ProcessAttackeeResponse(attacker, wolf, {.attackeeHitEffect = blow.attackeeHitEffect});
  }
  Settle();
  EXPECT_EQ(Pose(wolf), ActionID::atk01);
  EXPECT_EQ(EffectsOf(wolf), "skill/burst skill/burst skill/burst ");  // two at most, but for the hero's
}

TEST_F(Afflictions, AStunIsAsLargeAsItsVictimAndItsEndIsShownWhenItComes) {
  Begin(wolf, 1, kStun, 1);
  EXPECT_FLOAT_EQ(Playing("xuanyun")->Transform().LocalScale().x, wolf->Renderer()->WorldBounds().extents.y);
  // A copy, so that the shared table keeps its values, and static, so that the address given to
  // the buff stays valid.
  static BuffPo row;
  row = *Find<BuffPo>(kSilence);
  row.keepEffect = {}, row.endEffect = "buff/dingshen";
  ServerBuff buff(Row<BuffPo>(&row), me, false);
  buff.Open({});
  EXPECT_EQ(EffectsOf(me), "");
  buff.Close(true);
  EXPECT_EQ(EffectsOf(me), "buff/dingshen ");
}

TEST_F(Afflictions, TheirEffectsWaitUntilTheRideIsOver) {
  constexpr int kBay = 70008;
  // The silence must outlast the ride, since its effect is expected back as soon as the horse is
  // gone.
  Begin(me, 1, kSilence, 6);
  hero->AddHorseModel(kBay);
  ASSERT_TRUE(Until([&] { return bool(hero->horse); }));
  EXPECT_EQ(EffectsOf(me), "");
  hero->RemoveHorseModel();
  EXPECT_EQ(EffectsOf(me), "buff/chenmo ");
}

}  // namespace G
