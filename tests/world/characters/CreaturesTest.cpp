/*
 * Checks the inhabitants of a scene: how monsters, collection points, chests, loot and companions
 * look and react to the hero, and how followers, robots and the hero himself keep up with whoever
 * they follow. Characters come in through Add, Appear or a factory; the test then lets time pass
 * and reads nodes, records, notifications or sent commands. Where the server has a part, Receive
 * plays its answers. Many checks sit just before or just after a limit of distance or time, so the
 * numbers belong together.
 */
#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/assets/Material.h"
#include "engine/motion/Animator.h"
#include "engine/space/Renderer.h"
#include "features/role/RoleInfoProxy.h"
#include "gm/stage/DummyHero.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/OwnNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Monster.h"
#include "world/characters/PatrolNPC.h"
#include "world/characters/Robot.h"
#include "world/characters/RobotController.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/control/RoleControlProxy.h"
#include "world/states/CharacterFsm.h"

namespace G {

class Creatures : public CharacterTest {
 protected:
  static constexpr int kFrostWolf = 201001111, kPeddler = 201001211, kCampChest = 201001511, kStele = 201001611;

  // Gives an empty reference for an id nobody has, which tests use to show that someone is gone or
  // never came.
  static Ref<Character> Of(int id) { return SceneController::Instance()->getCharacter(id); }
  bool Wears(const Ref<Character>& one, std::string_view effect) {
    // The effect may still be loading, so this waits up to a second before it says no.
    return Until([&] { return bool(one->Node().Find(std::string(effect) + "(Clone)")); }, 1);
  }
};

TEST_F(Creatures, AMonsterLooksAsItsRowSaysAndWalksOn) {
  const auto wolf = Appear({.row = kFrostWolf, .at = At(3, 0), .goal = At(3, 8), .selectable = false});
  // The wolf was announced as not selectable, yet it must be: for an ordinary monster that flag
  // doesn't count, while for the cart in the next test it does.
  EXPECT_TRUE(wolf->characterVo->isCanSelect && wolf->BatCtrl());
  EXPECT_EQ(wolf->modelObj->Transform().LocalScale(), Vector3::One * 1.5f);
  // Dust, shadow and the walk of 8 units finish at different times, so one wait covers them all.
  ASSERT_TRUE(Until([&] { return wolf->dustEffect && wolf->shadow && Near(wolf->Position(), At(3, 8), 0.2f); }));
  EXPECT_EQ(wolf->dustEffect->Name(), "companion_aura_3(Clone)");
  EXPECT_TRUE(wolf->shadow->Active());
  EXPECT_EQ(wolf->meshRendere->OwnMaterial().shader->name, "Custom/Frost");
}

TEST_F(Creatures, OfACartTheServerSaysWhetherItCanBeRobbed) {
  constexpr int kCart = 204001161;
  for (const bool selectable : {false, true}) {
    // The flag also makes the ids differ: 1 for the first cart, 2 for the second.
    const auto cart = Appear({.id = 1 + selectable, .row = kCart, .selectable = selectable});
    EXPECT_EQ(SkillHelper::TargetTypeFilter(*cart->characterWrap, IdentityType::allEnemy), selectable);
  }
}

TEST_F(Creatures, ABossMakesItsEntranceBeforeItCanBeFought) {
  const auto vo = Record(RoleType::MONSTER, kChief);
  // Set before the boss is added, since the record decides at its arrival that the model starts
  // hidden.
  vo->isDebutShow = true;
  const auto boss = Loaded(Add(vo));
  EXPECT_FALSE(boss->modelObj->Active());
  // The entrance must still be playing after 1.8 seconds and be over after 2.1. In between the
  // boss is visible but has no shadow and can't be selected or fought.
  Run(1.8f);
  EXPECT_TRUE(boss->modelObj->Active() && boss->animator->Bool("chuchang"));
  EXPECT_FALSE(vo->isCanSelect || boss->BatCtrl() || boss->shadow);
  Run(0.3f);
  EXPECT_TRUE(vo->isCanSelect && boss->BatCtrl());
  EXPECT_FALSE(vo->isDebutShow || boss->animator->Bool("chuchang"));

  Heard hidden(NotificationConstant::HIDE_BOSS_INFO_BAR);
  Disappear({vo->id});
  EXPECT_EQ(hidden.Take<int>(), std::vector{vo->id});
}

TEST_F(Creatures, ARageSwellsAMonsterUntilItDies) {
  constexpr float kSize = 1.5f;
  const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf))->As<Monster>();
  wolf->ownScale = Vector3::One * kSize;
  Material& skin = wolf->meshRendere->OwnMaterial();
  // A known starting colour, so the return to it after death can be checked.
  skin.Set("_EffectColor", Color::Black);
  wolf->Violent(true);
  Run(1.1f);
  EXPECT_EQ(skin.ColorOf("_EffectColor"), (Color{114 / 255.0f, 0, 0}));
  // Rage doubles the monster's own scale instead of setting a fixed one: 1.5 becomes 3, and death
  // brings back 1.5.
  EXPECT_EQ(wolf->modelObj->Transform().LocalScale().y, 2 * kSize);
  wolf->Die();
  Run(1.1f);
  EXPECT_EQ(skin.ColorOf("_EffectColor"), Color::Black);
  EXPECT_EQ(wolf->modelObj->Transform().LocalScale().y, kSize);
}

TEST_F(Creatures, AMonsterHasLinesForItsMoments) {
  const auto boss = Add(RoleType::MONSTER, kChief)->As<Monster>();
  std::set<std::string> taunts;
  // If both lines are equally likely, 40 draws miss one of them about twice in a million million
  // runs. Comparing whole sets also catches a line that doesn't belong here.
  for (int i = 0; i < 40; ++i) taunts.emplace(boss->PickChat(Monster::BattleRandom).Text());
  EXPECT_EQ(taunts, (std::set{TextOf(10950033), TextOf(10950034)}));
  EXPECT_EQ(boss->PickChat(Monster::Init).Text(), TextOf(10950031));
  EXPECT_TRUE(boss->PickChat(Monster::LockHero).None());
}

TEST_F(Creatures, TheGuardiansDeathRevealsWhatItGuards) {
  // Static, so the rows outlive the characters that are given their addresses.
  static NewMonsterPo guardian, find;
  guardian = *Find<NewMonsterPo>(kWolf), find = *Find<NewMonsterPo>(kStele);
  // The copies need their new ids before the characters below are made from them, because these
  // ids tie the guardian to what it guards.
  guardian.id = 230000102, find.id = NPC::kFirstFind;
  const auto npc =
      SceneNodeFactory::createNpc(Record(RoleType::COLLECTION, find.id), Row<NewMonsterPo>(&find), At(2, 0));
  SceneController::Instance()->addCharacter(npc);
  Run(0.2f);
  EXPECT_FALSE(npc->visibel || View<GeneralOperationBar>());
  SceneNodeFactory::createMonster(Record(RoleType::MONSTER), Row<NewMonsterPo>(&guardian), At(4, 0))->Die();
  Run(0.2f);
  EXPECT_TRUE(npc->visibel && View<GeneralOperationBar>());
}

TEST_F(Creatures, ACollectionPointGlintsWhileAQuestAsksForIt) {
  constexpr int kGatherHerbs = 5510091;
  EditRow<NewTaskPo>(kGatherHerbs).para1 = kHerb;
  const auto herb = Loaded(Add(RoleType::COLLECTION, kHerb, At(15, 0)));
  // Reads three things after a pause: whether the herb is seen, can be touched, and glints.
  const auto look = [&] {
    Run(1.3f);
    return std::array{herb->visibel, herb->m_collider->IsEnabled(), bool(herb->dustEffect)};
  };
  EXPECT_EQ(look(), (std::array{true, false, false}));
  // The second round shows that a quest can light the point again after it was removed once.
  for (int again = 0; again < 2; ++again) {
    GiveQuests({{.id = kGatherHerbs}});
    EXPECT_EQ(look(), (std::array{true, true, true}));
    RemoveQuest(kGatherHerbs);
    EXPECT_EQ(look(), (std::array{true, false, false}));
  }
  // The herb at 15 is now 22.5 away instead of 15, too far to be seen at all.
  hero->SetPosition(At(-7.5f, 0));
  EXPECT_EQ(look(), (std::array{false, false, false}));
}

TEST_F(Creatures, AnEventPointOffersItselfToAHeroWhoComesNear) {
  const auto stele = Loaded(Add(RoleType::COLLECTION, kStele, At(8, 0)));
  Run(0.2f);
  EXPECT_FALSE(stele->visibel || View<GeneralOperationBar>());
  const auto offersAt = [&](float x) {
    hero->SetPosition(At(x, 0));
    Run(0.2f);
    // The stele stands at 8, so x 0.1 is 7.9 away and shows it, while -0.1 is 8.1 away and hides
    // it.
    EXPECT_EQ(stele->visibel, x > 0);
    return static_cast<bool>(View<GeneralOperationBar>());
  };
  EXPECT_TRUE(offersAt(0.1f));
  EXPECT_FALSE(offersAt(-0.1f));
  EXPECT_TRUE(offersAt(0.1f));
  Press(View<GeneralOperationBar>()->Node().Find("BtnClick"));
  ASSERT_TRUE(Until([] { return bool(SceneController::autoFindVo); }, 0.3f));
  // A copy, so the checks below don't depend on the shared errand staying in place.
  const AutoFindVo path = *SceneController::autoFindVo;
  // The errand names this very stele by its uid as well as its row, so another one of the same row
  // would not do.
  EXPECT_EQ((std::array{path.findType, path.monsterId, path.targetUid, path.taskId}),
            (std::array{3, kStele, stele->characterVo->id, -7}));
  EXPECT_FALSE(path.isSentFor) << "no story would take his errand up again";
}

TEST_F(Creatures, AChestOfTheOwnCampStaysHidden) {
  const auto chest = Loaded(Add(RoleType::CHEST, kCampChest));
  RoleInfoProxy::Instance()->roleBaseInfo->camp = 2;
  chest->SetVisibel(true);
  EXPECT_TRUE(Wears(chest, "glint") && chest->visibel);
  RoleInfoProxy::Instance()->roleBaseInfo->camp = 1;
  Settle();
  // Switching the model on directly must not help: the chest hides it again.
  chest->modelObj->SetActive(true);
  Settle();
  EXPECT_FALSE(chest->modelObj->Active());
}

TEST_F(Creatures, BeastsAreMetAtFirstSightAndPeopleWhenTheHeroComesToThem) {
  EditRow<NewMonsterPo>(kElder).eventId = 5600060;
  Heard met(NotificationConstant::SHOW_MONSTER_NEWLINE_MSG);
  Loaded(Add(RoleType::MONSTER, kWolf));
  Loaded(Add(RoleType::NPC, kElder, At(9, 0)));
  Run(2);
  // The elder at 9 is still too far away, so only the wolf has been met.
  EXPECT_EQ(met.Take<int>(), std::vector{kWolf});
  hero->SetPosition(At(5, 0));
  Run(1.1f);
  // The wolf's id is gone, taken by the first reading, so the elder, now 4 away, comes first.
  EXPECT_EQ(met.Take<int>().at(0), kElder);
}

TEST_F(Creatures, LootFallsAsideAndFliesToTheHero) {
  const auto vo = Record(RoleType::TREASURE, 0, At(10, 0));
  vo->treasureQuality = 3, vo->treasureIndex = 2;
  const auto loot = Add(vo);
  Run(1.5f);
  EXPECT_NEAR(loot->Position().y, At(0, 0).y, 0.01f);
  // The loot comes to rest 1.5 to the side of where it was dropped, at the height of the floor.
  EXPECT_NEAR(GroundDistance(loot->Position(), At(10, 0)), 1.5f, 0.01f);
  EXPECT_TRUE(Wears(loot, "loot_3"));
  // The order matters: the model goes dark while the light flies, then the character leaves the
  // scene, then the hero shows the gain.
  EXPECT_TRUE(Until([&] { return !loot->modelObj->Active(); }, 0.5f)) << "its light flies";
  EXPECT_TRUE(Until([&] { return !Of(vo->id); }, 1));
  EXPECT_TRUE(Wears(hero, "gain_3"));
}

TEST_F(Creatures, NpcsWalkTheirRoutes) {
  EnterScene({.id = TestScene::kVillage});
  const auto peddler = Appear({.kind = RoleType::NPC, .row = kPeddler, .at = {130, 0, 38}});
  // Each wait begins where the last one ended, so the corners must be reached in this order.
  for (const Vector3 corner : {Vector3{136, 0, 46}, {130, 0, 40}, {136, 0, 40}}) {
    EXPECT_TRUE(Until([&] { return Near(peddler->Position(), corner, 0.1f); }));
  }

  const auto watchman = SceneNodeFactory::addPatrolNPC(201001202, 0);
  EXPECT_TRUE(Until([&] { return Near(watchman->Position(), {49, 0, 65}, 1); }));
  EXPECT_TRUE(SceneNodeFactory::getPatrolingState(0));
  // The reference turns empty when its character is destroyed, even though the variable is const.
  EXPECT_TRUE(Until([&] { return !watchman; }));
  EXPECT_FALSE(SceneNodeFactory::getPatrolingState(0));
}

TEST_F(Creatures, FollowersKeepTheirSlotsAroundTheHero) {
  // The new scene has its own hero, so the fixture's reference must be replaced before it is used.
  hero = EnterScene({.id = TestScene::kVillage});
  // A follower's id is 30000 plus its place in the list. The entries 0 and 7 bring nobody, but
  // they keep their places, so the last elder is 30003 and not 30001.
  RobotController::AddRobotNpc({kElder, 0, 7, kElder});
  const auto first = Of(30000), second = Of(30003);
  ASSERT_TRUE(first && second && !Of(30001) && !Of(30002));
  // The first follower stands at z 50, so 4.9 is still near enough for it to stay.
  hero->SetPosition({50, 0, 54.9f});
  Run(2);
  EXPECT_TRUE(Near(first->Position(), {50, 0, 50}));
  hero->SetPosition({50, 0, 60});
  Run(4);
  // At a distance of 10 it sets out and stops 2 behind the hero. The second keeps the same
  // distance but to the side, so the two don't overlap.
  EXPECT_TRUE(Near(first->Position(), {50, 0, 58}, 0.05f));
  EXPECT_NEAR(Distance(second->Position(), hero->Position()), 2, 0.05f);
  EXPECT_GT(std::abs(second->Position().x - 50), 1);
  hero->SetPosition({50, 0, 80});
  // 21 units in 1.2 seconds is far beyond its earlier pace, so a follower left this far behind is
  // brought close instead of walking the whole way.
  EXPECT_TRUE(Until([&] { return Near(first->Position(), {50, 0, 79}, 0.05f); }, 1.2f));
  RobotController::ClearAllRobotNpc();
  EXPECT_FALSE(first || second);
}

TEST_F(Creatures, TheFollowerOfTheMainQuestComesWithItsScene) {
  constexpr int kCompany = 5500120;
  // The quest must be there before the scene is entered, as entering is what brings the follower.
  GiveQuests({{.id = kCompany}});
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(Of(30000)->characterVo->monsterTemplateId, kElder);
}

TEST_F(Creatures, RobotsGetFreshIdsAroundTheirModel) {
  // Ids go on from call to call: 2 robots take 20001 and 20002, none takes nothing, and the last
  // takes 20003.
  for (const int count : {2, 0, 1}) RobotController::AddRobot(*hero, count, RoleType::ROBOT, 3);
  for (const int id : {20001, 20002, 20003}) {
    // Room for an offset of 3 on both axes, whose diagonal is about 4.24.
    EXPECT_TRUE(Of(id)->As<Robot>() && Near(Of(id)->Position(), hero->Position(), 4.3f));
  }
  EXPECT_EQ(Of(20002)->characterVo->name(), TextOf(21800001) + "1");
  EXPECT_FALSE(Of(20004));
}

TEST_F(Creatures, TheHeroFollowsItsCaptainUnlessThePlayerSteers) {
  constexpr std::int64_t kCaptain = 8;
  GiveTeam({.captain = kCaptain, .members = {{.id = kCaptain}, {.follows = true}}});
  ForgetSent();
  Run(0.6f);
  // The captain is not in the scene, so his place has to be asked for.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kCaptain));
  hero->aiFms->ChangeStatus(AIStatusType::AI_NOTHING);  // the player has steered
  hero->checkFollowCaptain();
  // Drops the earlier question, so the next check can only be met by a new one.
  ForgetSent();
  Run(0.6f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kCaptain)) << "wherever the captain is";

  // Within 5 of the captain the hero stays where he is.
  const auto captain = Appear({.kind = RoleType::PLAYER, .at = At(0, 4.9f), .roleId = kCaptain});
  hero->checkFollowCaptain();
  Run(1.5f);
  EXPECT_TRUE(Near(hero->Position(), At(0, 0)));
  RoleControlProxy::Instance()->isJoyStick = true;
  // 5.1 would be far enough to follow, but the stick is in use and holds him back. Once it is
  // released he walks to 4.6, half a unit short of the captain.
  captain->SetPosition(At(0, 5.1f));
  Run(1.5f);
  EXPECT_TRUE(Near(hero->Position(), At(0, 0)));
  RoleControlProxy::Instance()->isJoyStick = false;
  EXPECT_TRUE(Until([&] { return Near(hero->Position(), At(0, 4.6f), 0.01f); }));
  GeneralOperationBox::Show("take it?", OperationType::Prompt, 0, 0);  // an offer holds nobody
  for (const auto& [pose, follows] :
       {std::pair{CharacterAnimationSubType::PassOn, true}, {CharacterAnimationSubType::Dancing, false}}) {
    hero->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, pose);
    Run(1);
    EXPECT_EQ(hero->currentStatus(), CharacterStatusType::PLAY_ANIMATION) << "while the captain stays";
    // Another 6 takes the captain beyond the limit of 5 again. The hero breaks off the first pose
    // to follow but keeps dancing, and that case waits out its whole time limit.
    captain->SetPosition(captain->Position() + Vector3{0, 0, 6});
    EXPECT_EQ(Until([&] { return Near(hero->Position(), captain->Position(), 0.6f); }), follows) << pose;
  }
  hero->ChangeStatus(CharacterStatusType::IDLE);
  Disappear({captain->characterVo->id});
  Run(0.6f);
  EXPECT_EQ(hero->aiFms->currentStatus, AIStatusType::AI_PLAYER_IDLE);

  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE, kCaptain, "乙");
  Run(0.6f);
  ForgetSent();
  hero->checkFollowCaptain();
  Run(0.6f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_QUERY_POS)) << "he would hold the hero where he left";
  EXPECT_EQ(SceneController::Instance()->folllowUid, 0) << "he would keep the auto battle from looking further";
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE, kCaptain, "乙");
  // Following starts again by itself: nothing calls checkFollowCaptain after the captain is back.
  Run(0.6f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_QUERY_POS, kCaptain));
}

TEST_F(Creatures, TheHeroFollowsItsCaptainThroughAGateOfTheScene) {
  constexpr std::int64_t kCaptain = 8;
  constexpr Vector3 kIsland{395, 0, 392}, kShore{380.1f, 0, 380.1f};
  GiveTeam({.captain = kCaptain, .members = {{.id = kCaptain}, {.follows = true}}});
  const auto captain = Appear({.kind = RoleType::PLAYER, .at = kIsland, .roleId = kCaptain});
  for (const Vector3 place : {kIsland, kShore}) {
    // Ends the path of the round before, which would otherwise pull the hero away from his new
    // starting place.
    SceneController::Instance()->heroRunStop();
    hero->SetPosition({50, 0, 176});
    captain->SetPosition(place);
    hero->checkFollowCaptain();
    EXPECT_TRUE(Until(
        [&] {
          if (SentCommand(ProtocolIn::CMD_MAP_QUERY_POS)) {
            // The test answers for the server, in hundredths: 395 goes out as 39500.
            Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kCity}, Varint{ToInt(place.x * 100)},
                    Varint{ToInt(place.z * 100)}, Varint{TestScene::kMapUid});
          }
          return GroundDistance(hero->Position(), place) < 3;
        },
        20));
  }
}

TEST_F(Creatures, WhoMeetsHisCaptainOnTheWayToAGateStaysWithHim) {
  constexpr std::int64_t kCaptain = 8;
  hero->SetPosition({50, 0, 150});
  GiveTeam({.captain = kCaptain, .members = {{.id = kCaptain}, {.follows = true}}});
  const auto captain = Appear({.kind = RoleType::PLAYER, .at = {395, 0, 392}, .roleId = kCaptain});
  Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kCity}, Varint{39500}, Varint{39200},
          Varint{TestScene::kMapUid});
  // Makes sure the hero is really bound for a gate before the captain turns up beside him.
  ASSERT_TRUE(SceneController::targetTransmitPo);
  captain->SetPosition(hero->Position() + Vector3{0, 0, 9});
  hero->checkFollowCaptain();
  ASSERT_TRUE(Until([&] { return !SceneController::autoFindVo; }, 5));
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
}

TEST_F(Creatures, WhoNoLongerFollowsHisCaptainIsNotTakenToHim) {
  constexpr std::int64_t kCaptain = 8;
  const auto follow = [](bool follows) {
    GiveTeam({.captain = kCaptain, .members = {{.id = kCaptain}, {.follows = follows}}});
  };
  for (const bool goesOn : {true, false}) {
    follow(true);
    Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kVillage}, Varint{5000}, Varint{5000},
            Varint{TestScene::kMapUid + 1});
    // The team changes while the operation is running, so the test covers someone who leaves
    // halfway and not before the start.
    ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }, 1));
    // The first round sends the same team again, which shows that the lost following stops the
    // journey and not the message as such.
    follow(goesOn);
    Run(2);
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_MAP_SUPPER_TELEPORT)), goesOn);
  }
  EXPECT_FALSE(SceneController::autoFindVo);
}

TEST_F(Creatures, ACompanionHasItsAuraAndIsSeenWithItsOwner) {
  Heard health(NotificationConstant::PET_IN_BATTLE_HP_CHANGE);
  const auto ours = Appear({.id = 2, .kind = RoleType::KNIGHT, .row = 1, .hp = 250, .leader = TestScene::kHeroUid});
  const auto theirs = Appear({.id = 3, .kind = RoleType::KNIGHT, .row = 1, .leader = 4});
  // Health is told as a fraction, 250 as 0.25. The single entry shows that the other player's
  // companion is not reported.
  EXPECT_EQ(health.Take<float>(), std::vector{0.25f});
  EXPECT_TRUE(Wears(ours, "companion_aura_2"));
  Run(1.1f);
  EXPECT_TRUE(ours->meshRendere->IsEnabled());
  // Its owner, 4, has not appeared yet. It becomes visible once he has.
  EXPECT_FALSE(theirs->meshRendere->IsEnabled());
  Appear({.id = 4, .kind = RoleType::PLAYER});
  Run(1.1f);
  EXPECT_TRUE(theirs->meshRendere->IsEnabled());
}

TEST_F(Creatures, TheDummyFightsWithoutTheScene) {
  const auto node = SceneNode::Make("Dummy");
  // Kept inactive until the record is in place, so the dummy doesn't start without one.
  node->SetActive(false);
  const auto dummy = node->Add<DummyHero>();
  dummy->characterVo = Record(RoleType::PLAYER);
  dummy->characterVo->heroId = 1;
  node->SetActive(true);
  dummy->SetPosition(At(4, 4));
  dummy->AddModelObj(SceneNode::Copy(Loaded(Add(RoleType::NPC, kElder))->modelObj), false);
  Settle();
  EXPECT_TRUE(Near(dummy->Position(), At(4, 4)));
  // The dummy goes by the id of its node, not by the id in its record.
  EXPECT_EQ(ActBatSysUtils::charactorList.at(0)->Uid(), node->Id());
  EXPECT_EQ(dummy->characterWrap->ActCfgId(), 1);
}

TEST_F(Creatures, AnOfferEndsWithItsScene) {
  Loaded(Add(RoleType::COLLECTION, kStele, At(5, 0)));
  // The offer must be open first, or the checks after the change of scene would pass without
  // proving anything.
  ASSERT_TRUE(Until([] { return GeneralOperationBox::currType == OperationType::Prompt; }));
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::None);
  EXPECT_FALSE(View<GeneralOperationBar>());
}

}  // namespace G
