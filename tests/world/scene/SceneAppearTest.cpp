/*
 * Feeds announcements and removals of creatures to the client as the server would send them, then
 * reads the characters that SceneController has made of them. Records follow one another in a
 * message without separators, so a record read too short or too long would spoil those behind it.
 * For that reason several tests put different kinds, or records that yield nobody, in front of
 * good ones.
 */
#include "config/records/ResourcePo.h"
#include "engine/space/Renderer.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveTables.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/scene/SceneController.h"

namespace G {

class SceneAppear : public GameTest {
 protected:
  using Byte = std::uint8_t;
  using Short = std::int16_t;
  static constexpr int kOre = 90008;  // the client places it itself

  static ByteArray Varints(std::initializer_list<int> values) {
    ByteArray bytes;
    for (const int value : values) RequestWriter::Put(bytes, Varint{value});
    return bytes;
  }
  // Leaves out the hero and the ore, which are in the scene without having been announced by the
  // test.
  std::vector<int> Ids() const {
    std::vector<int> ids;
    for (const auto& [id, character] : scene->objDic) {
      if (character != hero && id != kOre) ids.push_back(id);
    }
    return ids;
  }
  const CharacterVo& Vo(int id) const { return *scene->getCharacter(id)->characterVo; }

  // Members are set up in this order, so the scene has been entered before its controller is
  // fetched.
  const Ref<Hero> hero = EnterScene();
  const Ref<SceneController> scene = SceneController::Instance();
};

TEST_F(SceneAppear, EveryFieldOfAPlayerGoesToItsPlace) {
  // The values differ where they can, so that two exchanged fields are noticed. Places and speed
  // are sent in hundredths: 5100, 250, 5300 become 51, 2.5, 53, and 650 becomes 6.5. The short 1
  // counts the buffs, here one with five numbers, and the byte 1 before 6000 says that a target
  // place follows.
  const auto common = Bytes(Varint{7}, Byte{3}, Varints({5100, 250, 5300, 650, 80, 90}), Byte{1}, Byte{2}, Varint{45},
                            Short{1}, Varints({11, 12, 13, 14, 15}), Short{33}, Byte{1}, Varints({6000, 0, 6100}));
  const auto looks = Bytes(Byte{2}, Byte{4}, Varints({-1, 22, 23}), "大侠", Varint{24}, "小师妹",
                           Varints({1004, 1104, 0, 26, 27, 28, 29, 30, 31}));
  // The 64-bit number does not fit into 32 bits; reading it at a smaller width would shift all
  // that follows. The short 3 counts the pairs behind it.
  const auto rest = Bytes("华山", std::int64_t{9'000'000'001}, Byte{5}, Byte{3}, Byte{6}, Byte{1}, Short{3},
                          Varints({41, 1, 42, 2, 41, 3}), Byte{0}, Byte{1}, Varints({51, 1, 53}), "阿黄", Varint{54});
  Receive(ProtocolOut::CMD_CREATURE_MINI, Short{1}, common, looks, rest);

  const CharacterVo& vo = Vo(7);
  EXPECT_EQ(vo.origPos, (Vector3{51, 2.5f, 53}));
  EXPECT_EQ(vo.targetPos, (Vector3{60, 0, 61}));
  EXPECT_EQ(std::tuple(vo.moveSpeed, vo.direct), std::tuple(6.5f, 45.0f));
  EXPECT_EQ((std::vector{vo.batHp, vo.batHpMax, vo.camp, vo.lv}), (std::vector{80, 90, 2, 33}));
  const auto& buff = vo.buffs.at(0);
  EXPECT_EQ((std::vector{buff.buffUid, buff.bufftid, buff.stack, buff.param, buff.leftTime}),
            (std::vector{11, 12, 13, 14, 15}));
  EXPECT_EQ((std::vector{vo.gendar, vo.clanId, vo.horseResourceId, vo.horseSkinDressId, vo.title, vo.titleNo}),
            (std::vector{2, 4, -1, 22, 23, 24}));
  EXPECT_EQ((std::vector{vo.modelAvatar, vo.weaponAvatar, vo.wingAvatar, vo.bodyDressId, vo.horseDressId,
                         vo.horseSkinResourcesId, vo.wingDressId, vo.weaponDressId, vo.faceDressId}),
            (std::vector{1004, 1104, 0, 26, 27, 28, 29, 30, 31}));
  EXPECT_EQ((std::vector{vo.grade, vo.pkMode, vo.joinCamp, vo.isLeader, vo.zjLv, vo.petId, vo.guildId, vo.petStar}),
            (std::vector{5, 3, 6, 1, 51, 1, 53, 54}));
  EXPECT_EQ(vo.titleName + vo.name() + vo.guildName + vo.petName, "大侠小师妹华山阿黄");
  // Item 41 is sent twice, and the later value 3 replaces 1.
  EXPECT_EQ(vo.gatherDic, (std::map<int, int>{{41, 3}, {42, 2}}));
  EXPECT_TRUE(vo.isCanSelect && vo.isHide);
}

TEST_F(SceneAppear, AHiddenPlayerIsNotDrawn) {
  for (const bool hidden : {true, false}) {
    const auto player = Appear({.id = hidden ? 1 : 2, .kind = RoleType::PLAYER, .roleId = 5, .hidden = hidden});
    EXPECT_EQ(player->meshRendere->IsEnabled(), !hidden);
  }
}

TEST_F(SceneAppear, EachKindIsReadToItsEnd) {
  Announce({{.id = 1, .goal = Vector3{60, 0, 60}, .camp = 2},
            {.id = 2, .kind = RoleType::NPC, .row = 201001201},
            {.id = 3, .kind = RoleType::CHEST, .row = 201001501},
            {.id = 4, .kind = RoleType::KNIGHT, .row = 1, .leader = 41},
            {.id = 5, .kind = RoleType::MIRROR, .leader = 1, .name = "影子", .clan = 2},
            {.id = 6, .kind = RoleType::ROBOT, .row = 2, .leader = 42, .roleId = 606},
            {.id = 7, .kind = RoleType::PET, .row = 1, .leader = 43},
            {.id = 8, .kind = RoleType::TYPE_CHALLENGE, .clan = 5}});

  // The whole list is checked first, as one kind read with the wrong length would lose or garble
  // the kinds after it.
  ASSERT_EQ(Ids(), (std::vector{1, 2, 3, 4, 5, 6, 7, 8}));
  EXPECT_EQ(scene->getNpcByTemplateID(201001201)->characterVo->id, 2);
  EXPECT_EQ(scene->GetChracter(201001501)->characterVo->id, 3);
  // The chest is found by its row as a character, but not as an NPC.
  EXPECT_FALSE(scene->getNpcByTemplateID(201001501));
  EXPECT_EQ(scene->getCharacterByName("影子")->characterVo->id, 5);
  EXPECT_EQ((std::vector{Vo(4).heroId, Vo(4).leaderId, Vo(7).petId, Vo(7).leaderId}), (std::vector{1, 41, 1, 43}));
  // These kinds send no model, only a clan: clan 2 gives 1002 and weapon 1102, and clan 5 below
  // gives 1005 and 1105.
  EXPECT_EQ((std::vector{Vo(5).camp, Vo(5).modelAvatar, Vo(5).weaponAvatar, Vo(5).clanId}),
            (std::vector{2, 1002, 1102, 2}));
  EXPECT_EQ(std::tuple(Vo(6).robotId, Vo(6).roleId, Vo(6).leaderId), std::tuple(2, 606, 42));
  EXPECT_EQ((std::vector{Vo(8).modelAvatar, Vo(8).weaponAvatar, Vo(8).clanId}), (std::vector{1005, 1105, 5}));
}

TEST_F(SceneAppear, WhatMakesNoCharacterCostsNoOtherRecord) {
  // A trajectory has a tail of varying length. If its last number is 1, an angle and two more
  // numbers follow, as in the second shot below; after 0 nothing does.
  const auto shot = AppearRecord({.id = 5, .kind = RoleType::TRAJECTORY});
  Receive(ProtocolOut::CMD_CREATURE_MINI, Short{9}, AppearRecord({.id = 1, .kind = 17}),  // no such kind
          AppearRecord({.id = 2, .row = 404}),                                            // no such monster
          AppearRecord({.id = 3, .kind = RoleType::PLAYER, .witness = true}),             //
          AppearRecord({.id = 4, .kind = RoleType::PLAYER, .clan = 99}),                  // no such model
          shot, Varints({1, 2, 3, 0}),                                                    //
          shot, Varints({1, 2, 3, 1}), 90.0f, Varints({30, 250}),                         //
          AppearRecord({.id = 6, .hp = 10}), AppearRecord({.id = 6, .hp = 20}), AppearRecord({.id = 7}));

  // The unknown kind, the unknown monster, the witness and the shots leave nobody. A player
  // without a model is still a character, and of the two records with id 6 the first one stays.
  EXPECT_EQ(Ids(), (std::vector{4, 6, 7}));
  EXPECT_EQ(Vo(6).batHp, 10);
  // The last record gets its model too, so the failed one before it has not held up the loading.
  EXPECT_TRUE(Until([&] { return bool(scene->getCharacter(7)->modelObj); }));
}

TEST_F(SceneAppear, AModelForTwoGendersIsChosenByThePlayers) {
  // Two models in one resource are split at the bar: gender 1 takes 100 and gender 2 takes 200.
  // The table has to be replaced before the players are announced.
  GiveTable<ResourcePo>(R"([1001, "", "100|200"])");
  Announce({{.id = 1, .kind = RoleType::PLAYER, .gender = 1}, {.id = 2, .kind = RoleType::PLAYER, .gender = 2}});
  EXPECT_EQ((std::vector{Vo(1).modelAvatar, Vo(2).modelAvatar}), (std::vector{100, 200}));
}

TEST_F(SceneAppear, TheHeroAnnouncedAgainIsMovedAndStands) {
  Announce({{.id = TestScene::kHeroUid,
             .kind = RoleType::PLAYER,
             .at = {20, 0, 30},
             .goal = Vector3{90, 0, 30},
             .speed = 8}});
  // At a speed of 8 he would have covered 4 units towards the goal by now, so the unchanged place
  // shows that the goal is not followed.
  Run(0.5f);
  EXPECT_EQ(scene->hero, hero);
  EXPECT_EQ(hero->Position(), (Vector3{20, 0, 30}));
  EXPECT_EQ(hero->moveSpeed, 8);
}

TEST_F(SceneAppear, ARemovalEndsAtTheHero) {
  Announce({{.id = 1}, {.id = 2}, {.id = 3}});
  const auto first = scene->getCharacter(1);
  // The unknown id is passed over and 1 is removed, but the list is given up at the hero, so 2
  // stays although it is named.
  Disappear({404, 1, TestScene::kHeroUid, 2});
  EXPECT_FALSE(first);
  EXPECT_TRUE(hero);
  EXPECT_EQ(Ids(), (std::vector{2, 3}));
}

TEST_F(SceneAppear, TheIdOfACharacterThatWasDestroyedIsFreeAfterItsRemoval) {
  // The node is destroyed behind the scene's back. The removal that follows must cope with the
  // dead character and still release its id.
  Destroy(RefTo(&Appear({.id = 1})->Node()));
  Disappear({1});
  EXPECT_TRUE(Appear({.id = 1}));
}

TEST_F(SceneAppear, WhomTheServerHidesIsNeverSeen) {
  const auto hidden = Appear({.id = 1, .kind = RoleType::PLAYER, .hidden = true});
  EXPECT_FALSE(hidden->meshRendere->IsEnabled());
  CharacterMgr::getInstance().setRolesVisibel(false);
  // Showing all roles again must not uncover somebody whom the server itself has hidden.
  CharacterMgr::getInstance().setRolesVisibel(true);
  EXPECT_FALSE(hidden->meshRendere->IsEnabled());
}

}  // namespace G
