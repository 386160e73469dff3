/*
 * Checks the pet data behind the panels: parsing, attributes and power, the team, sorted lists,
 * red points and the messages that go out and come in. Most tests feed server messages to the
 * model, then compare its state with the notifications heard on the way. Positions in messages
 * count from 1, while the team list and the leader's index count from 0. Reading a listener
 * empties it, so each check sees just what has come since the one before.
 */
#include "config/records/SystemParamPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/EditRow.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "tests/features/pets/PetsTest.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G::PetModelTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;

class PetModel : public PetsTest {
 protected:
  static Ints Ids(const PetProxy::PlayerPets& list) {
    Ints ids;
    for (const auto& own : list) ids.push_back(own->pet->id);
    return ids;
  }
  // Of all announcements since the last call: pet, kind, pet, kind…
  Ints Announced() {
    // One notification may carry several pets, so all bodies are joined into one flat list in the
    // order in which they were heard.
    Ints numbers;
    for (const auto& body : updates.Take<List<int>>()) numbers.insert(numbers.end(), body.begin(), body.end());
    return numbers;
  }

  // As members these listen before a test body starts, so even the first message of a test is
  // heard.
  Heard updates{N::UPDATE_PET_INFO}, slots{N::REFRESH_TEAM_POS};
};

TEST_F(PetModel, ReadsCameraTexts) {
  // The parts are position, rotation, size, height in the interface and height in the scene. The
  // sixth part, 9, is ignored.
  const auto whole = PetCameraParam::Parse("0,1.2,3|10,180,0|1.5|40|0.3|9");
  EXPECT_EQ(whole.position, (Vector3{0, 1.2f, 3}));
  EXPECT_EQ(whole.rotation, (Vector3{10, 180, 0}));
  EXPECT_EQ((std::vector{whole.size, whole.uiHeight, whole.sceneHeight}), (std::vector{1.5f, 40.f, 0.3f}));
  // The height in the scene may be left out and is then 0.
  EXPECT_EQ(PetCameraParam::Parse("0,1,3|0,0,0|1|40").sceneHeight, 0);
  // In turn these have nothing at all, no size, a position of two numbers, an empty position and a
  // size that is no number. Each must throw rather than yield a half-filled camera.
  for (const char* broken : {"", "0,1,3|0,0,0", "0,1|0,0,0|1", "|0,0,0|1", "0,1,3|0,0,0|x"}) {
    EXPECT_ANY_THROW(PetCameraParam::Parse(broken)) << broken;
  }
}

TEST_F(PetModel, AttributesAndPowerGrowWithLevelRankStarAndPlaceInTheTeam) {
  const auto fox = model.FindPet(kFox);
  EXPECT_EQ((Ints{model.maxLevel(), model.maxRank(), fox->maxStar}), (Ints{19, 5, 5}));
  EXPECT_EQ(ValuesOf(fox->GetPetAttribute(3, 2, 2)), (Ints{100 + 30 + 10 + 40, 20 + 6 + 2 + 8, 10 + 3}));
  // Level 20 lies beyond the top level of 19, so each value is -1. Rank 6 and star 6 are past
  // their top of 5 and give a power of -1.
  EXPECT_EQ(ValuesOf(fox->GetPetAttribute(20, 0, 1)), (Ints{-1, -1, -1}));
  EXPECT_EQ((Ints{fox->GetPower(1, 6, 1), fox->GetPower(1, 0, 6)}), (Ints{-1, -1}));
  EXPECT_EQ(fox->GetMaxPower(), 475 + 95 + 29);

  // The base of 229 equals the sum of the attributes above, 180 + 36 + 13. A member adds 60 for
  // skills and a leader 60 + 160, so a leading fox comes to 449.
  for (const auto& [status, skills] : {std::pair{kOutside, 0}, {kMember, 60}, {kLeader, 60 + 160}}) {
    GivePets({{.status = status, .position = 1}});
    EXPECT_EQ(fox->GetPower(3, 2, 2), 229 + skills) << status;
  }
}

TEST_F(PetModel, TakesTheListOfPetsSilentlyAndSkipsWhatItCannotPlace) {
  // Pet 99 is unknown, and positions 0 and 6 lie outside the five slots, so these entries are
  // dropped whole: the crane and the tiger do not even count as owned.
  GivePets({{.id = 99},
            {.id = kCrane, .status = kLeader, .position = 0},
            {kMonkey, kLeader, 4, 7, 35, 2, 3, 900, "大圣"},
            {.id = kTiger, .status = kMember, .position = 6},
            {.id = kFox, .status = kMember, .position = 2, .power = 50}});
  const auto& monkey = Own(kMonkey);
  EXPECT_EQ((Ints{monkey.level, monkey.exp, monkey.rank, monkey.star, monkey.power}), (Ints{7, 35, 2, 3, 900}));
  EXPECT_EQ(monkey.name(), "大圣");
  EXPECT_EQ(Own(kFox).name(), "灵狐");
  // Position 2 is index 1 and position 4 is index 3; -1 marks an empty slot.
  EXPECT_EQ(Team(), (Ints{-1, kFox, -1, kMonkey, -1}));
  EXPECT_EQ(model.leaderPet()->petId(), kMonkey);
  EXPECT_EQ(model.TeamPower(), 950);
  EXPECT_FALSE(Own(kCrane).IsOwned() || Own(kTiger).IsOwned());

  Refresh({.id = 99});
  // The bad position voids the whole refresh, so the fox stays at level 1 and the monkey at index
  // 3 goes on leading.
  Refresh({.id = kFox, .status = kLeader, .position = 0, .level = 5});
  Receive(msg::S2CPetUnlock{6});
  EXPECT_EQ((Ints{model.leaderIndex, Own(kFox).level}), (Ints{3, 1}));
  // The first list fills the model without a notification, and messages that are dropped send none
  // either.
  EXPECT_EQ(updates.Times() + slots.Times(), 0);

  LogOut();
  EXPECT_EQ(Team(), Ints(5, -1));
  EXPECT_FALSE(Own(kMonkey).IsOwned());
  EXPECT_EQ((Ints{model.leaderIndex, model.unlockPlayerPetCount(), model.equipPosCount()}), (Ints{0, 0, 0}));
}

TEST_F(PetModel, ALaterListTellsWhatHasChangedSinceAndFreesSlots) {
  const Owned fox{kFox, kLeader, 1};
  GivePets({fox, {kMonkey, kMember, 2}});
  Receive(msg::S2CPetInfo{.position1 = 1, .position2 = 1});
  // The second list is compared with the first: the fox is the same and goes unmentioned, while
  // the monkey has left slot 2. The 3 heard after it is the slot opened since the first info
  // message.
  GivePets({fox, {kMonkey}});
  Receive(msg::S2CPetInfo{.position1 = 1, .position2 = 1, .position3 = 1});
  EXPECT_EQ(Team(), (Ints{kFox, -1, -1, -1, -1}));
  EXPECT_EQ(slots.Take<int>(), (Ints{2, 3}));
  EXPECT_EQ(Announced(), (Ints{kMonkey, static_cast<int>(PetRefresh::Team)}));
}

TEST_F(PetModel, TellsWhatARefreshHasChanged) {
  using enum PetRefresh;
  // Each step is compared with the state that the step before it left, so their order matters.
  // Only one kind is told per refresh, even where several things change: level goes before rank,
  // rank before star, and a change of team before level.
  const struct {
    Owned now;
    PetRefresh kind;
    Ints slots;
    int effects = 0;
  } steps[] = {
      {{}, Activated, {}},
      {{.exp = 10}, Level, {}},
      {{.level = 2, .rank = 1}, Level, {}, 1},
      {{.level = 2, .rank = 2, .star = 2}, Rank, {}, 1},
      {{.level = 2, .rank = 2, .star = 3}, Star, {}},
      {{.star = 3}, Reset, {}},
      {{.status = kMember, .position = 2, .level = 4, .star = 3}, Team, {2}},
      {{.status = kMember, .position = 2, .level = 4, .star = 3}, None, {}},
      {{.status = kMember, .position = 4, .level = 4, .star = 3}, None, {2, 4}},
      {{.level = 4, .star = 3, .name = "无名"}, Team, {4}},
  };
  Heard effects(N::PLAY_PET_UPDATE_EFFECT);
  // The loop takes references into the array, as the trace works out the step's index from its
  // address.
  for (const auto& step : steps) {
    SCOPED_TRACE(&step - steps);
    Refresh(step.now);
    // A refresh that changes nothing, or just moves a member to another slot, is still announced,
    // with the kind None. The move from 2 to 4 shows in the slots alone.
    EXPECT_EQ(Announced(), (Ints{kFox, static_cast<int>(step.kind)}));
    EXPECT_EQ(slots.Take<int>(), step.slots);
    EXPECT_EQ(effects.Times(), step.effects);
  }
  EXPECT_EQ(model.equipPosCount(), 0);
  // The last step sent the name 无名, which counts as no name, so the pet goes by the name of its
  // kind.
  EXPECT_EQ(Own(kFox).name(), "灵狐");
}

TEST_F(PetModel, ATeamOfFiveChangesItsLeaderAndItsMembers) {
  GivePets({{kFox, kLeader, 1},
            {kCrane, kMember, 2},
            {kMonkey, kMember, 3},
            {kTiger, kMember, 4},
            {kTurtle, kMember, 5},
            {kKirin}});
  // The old leader steps down in one message and the new one is named in the next, so each brings
  // its own slot and its own announcement.
  Refresh({kFox, kMember, 1});
  Refresh({kMonkey, kLeader, 3});
  EXPECT_EQ(model.leaderPet()->petId(), kMonkey);
  EXPECT_EQ(slots.Take<int>(), (Ints{1, 3}));
  EXPECT_EQ(Announced(), (Ints{kFox, 6, kMonkey, 6}));
  EXPECT_EQ(Tips(), Format(TextOf(24000305), "灵兽统御·一重"));

  // In a swap and in a replacement, the second pet has lost its slot before it is heard of.
  Refresh({kCrane, kMember, 4});
  Refresh({kTiger, kMember, 2});
  Refresh({kKirin, kMember, 5});
  Refresh({kTurtle});
  EXPECT_EQ(Team(), (Ints{kFox, kTiger, kMonkey, kCrane, kKirin}));
  // The crane leaves 2 for 4, the tiger takes 2 and the kirin takes 5. The tiger must not clear
  // its old slot 4, which is the crane's by then, and the turtle has no slot left to free.
  EXPECT_EQ(slots.Take<int>(), (Ints{2, 4, 2, 5}));
  EXPECT_EQ(model.equipPosCount(), 5);
}

TEST_F(PetModel, SortsItsLists) {
  GiveItem(kCraneToken);
  GiveItem(kCraneToken, 2);
  GivePets({{kTiger, kMember, 1}, {kMonkey, kLeader, 5}, {.id = kFox, .power = 10}, {.id = kTurtle, .power = 20}});
  int place = -1;
  // The leader comes first, then members, then the other owned pets, then the crane, whose token
  // is in the bag. With -1 for no chosen pet, the place is that of the crane, 4.
  EXPECT_EQ(Ids(model.GetPlayerPetListSort(-1, place)), (Ints{kMonkey, kTiger, kFox, kTurtle, kCrane, kKirin}));
  EXPECT_EQ(place, 4);
  // The list for battle holds owned pets only and puts the turtle with power 20 before the fox
  // with 10. A pet that is not in it, such as the kirin, gives place 0.
  EXPECT_EQ(Ids(model.GetPlayerPetListBattleSort(kFox, place)), (Ints{kMonkey, kTiger, kTurtle, kFox}));
  EXPECT_EQ(place, 3);
  model.GetPlayerPetListBattleSort(kKirin, place);
  EXPECT_EQ(place, 0);
  EXPECT_EQ(model.GetPetSort().front()->id, kKirin);
  EXPECT_EQ(ValuesOf(model.GetParcelUnlockItems()), Ints{3});

  EXPECT_EQ(model.MaxPowerNormalPetId(), kTurtle);
  // The fox draws level with the turtle at 20 and wins the tie. The unknown pet 99 is announced
  // all the same.
  Receive(msg::S2CFindPetPower{{{kFox, 20}, {99, 1}}});
  EXPECT_EQ(Announced(), (Ints{kFox, 5, 99, 5}));
  EXPECT_EQ(model.MaxPowerNormalPetId(), kFox);
}

TEST_F(PetModel, LightsWhatTheBagPaysFor) {
  const auto flags = [&](int id) {
    return Ints{Own(id).CanUnlock(), Own(id).CanStarUp(), Own(id).CanLevelUp(), Own(id).CanRankUp()};
  };
  const auto lit = [] {
    Run(0.6f);
    return RedPointMgr::IsRedPointActive(RedPointType::PET_ATTRBUTE);
  };
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_NEW_PET, OpenSystemType::OPEN_SYSTEM_NEW_PET_INFO});
  GiveItem(kFoxToken);
  GiveItem(kSmallPotion, 2);  // 20 each
  GiveItem(kBigPotion);       // 100
  GiveItem(kRankPill, 2);
  GivePoint(kCopper, 999);
  GivePets({});
  EXPECT_EQ(flags(kFox), (Ints{1, 0, 0, 0}));
  EXPECT_TRUE(lit());

  Refresh({});
  EXPECT_EQ(flags(kFox), (Ints{0, 0, 0, 0}));
  GivePoint(kCopper, 1000);
  // The potions are worth 2 * 20 + 100 = 140. With 9 already gained that makes 149, one short of
  // the 150 that level 3 needs; the next refresh has 10 and reaches it.
  Refresh({.status = kMember, .position = 1, .level = 3, .exp = 9});
  EXPECT_EQ(flags(kFox), (Ints{0, 1, 0, 1}));
  EXPECT_FALSE(lit());  // ranks and stars are still closed
  OpenFeature(OpenSystemType::OPEN_SYSTEM_NEW_PET_RANK_UP);
  EXPECT_TRUE(model.IsPetAttributeRed());

  Refresh({.status = kMember, .position = 1, .level = 3, .exp = 10, .rank = 1, .star = 3});
  EXPECT_EQ(flags(kFox), (Ints{0, 0, 1, 0}));
  // Level and rank are at their top, and the single token does not pay for the star after 3, so
  // nothing is left to light.
  Refresh({.status = kMember, .position = 1, .level = 19, .rank = 5, .star = 3});
  EXPECT_FALSE(Own(kFox).IsRedPoint() || lit());
}

TEST_F(PetModel, SlotsOpenByLevelOrMeridiansAndAskToBeFilled) {
  // Each slot has a pair of how many meridians it needs and at what level. The third pair, 2|3,
  // asks for two meridians of level 3.
  EditRow<SystemParamPo>(561).param = "1|1,1|2,2|3,3|4,6|4";
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_NEW_PET, OpenSystemType::OPEN_SYSTEM_NEW_PET_BATTLE});
  const auto lit = [] { return RedPointMgr::CheckState(RedPointType::PET_BATTLE); };
  const auto& third = *model.teamPets.at(2);
  Receive(msg::S2CPetInfo{.position2 = 1});
  Receive(msg::S2CPetUnlock{1});
  GivePets({{kFox, kLeader, 1}, {kCrane}});
  EXPECT_EQ(slots.Take<int>(), Ints{1});
  EXPECT_EQ(model.GetFirstEmptyPos(), 2);
  EXPECT_TRUE(lit());
  Heard changed(N::REFRESH_PET_BATTLE_RED_POINT);
  Refresh({kCrane, kMember, 2});
  EXPECT_EQ(changed.Times(), 1);
  EXPECT_EQ(model.GetFirstEmptyPos(), -1);
  EXPECT_FALSE(lit());

  EXPECT_EQ((Ints{third.NeedLv(), third.NeedJingMaiCount(), third.NeedJingMaiLv(), third.NeedResourceItemId(),
                  third.NeedResourceNumber()}),
            (Ints{15, 2, 3, kCopper, 20000}));
  auto& meridians = JingMaiProxy::Instance().dictJingMai;
  // One meridian at level 3 is not enough. A second at level 4 meets the condition, but the slot
  // still cannot be unlocked before the 20000 copper is there.
  meridians.Set(1, New<JingMaiVo>(1, 3));
  EXPECT_FALSE(third.IsAcheiveCondition());
  meridians.Set(2, New<JingMaiVo>(2, 4));
  EXPECT_TRUE(third.IsAcheiveCondition() && !third.CanUnlock());
  GivePoint(kCopper, 20000);
  model.UpdatePosUnlockRedPoint();
  EXPECT_TRUE(third.UnlockRed() && lit());
  Receive(msg::S2CPetUnlock{3});
  // The repeated message must not count the slot twice. Slot 3 is then open and empty, yet nothing
  // lights, as both owned pets are already in the team.
  Receive(msg::S2CPetUnlock{3});
  EXPECT_EQ(model.unlockPosCount(), 3);
  EXPECT_FALSE(lit());
}

TEST_F(PetModel, KeepsTheNeedsThatItReadBeforeAShortParameter) {
  // The second entry of row 561 is a bare 8 without its level, so reading breaks off there. What
  // was read before it stays, 2 for the second slot's level and 7 for the first slot's meridians,
  // and the rest remains -1.
  GiveTable<SystemParamPo>(R"([560, "", "1,2,3,4,5"], [561, "", "6|7,8,1|1,1|1,1|1"])");
  const auto &first = *model.teamPets.at(0), &second = *model.teamPets.at(1);
  EXPECT_EQ((Ints{second.NeedLv(), first.NeedJingMaiLv(), second.NeedJingMaiCount(), first.NeedResourceNumber()}),
            (Ints{2, 7, -1, -1}));
}

TEST_F(PetModel, FeedsFieldsRenamesAndTrades) {
  PetProxy::SendC2SPetUpLevel(kCrane, kBigPotion, 7);
  // The position comes before the pet here, unlike in the other calls, which start with the pet.
  PetProxy::SendC2SPetUpDownPos(4, kCrane);
  PetProxy::SendC2SPetSetName(kCrane, "小白");
  PetProxy::SendC2SPetDecompose({{kTurtleToken, 3}});
  Settle();
  const auto fed = Sent<msg::C2SPetUpLevel>();
  const auto fielded = Sent<msg::C2SPetUpDownPos>();
  EXPECT_EQ((Ints{fed->petId, fed->itemId, fed->itemCount, fielded->position, fielded->petId}),
            (Ints{kCrane, kBigPotion, 7, 4, kCrane}));
  EXPECT_EQ(Sent<msg::C2SPetSetName>()->name.Text(), "小白");
  EXPECT_EQ(Sent<msg::C2SPetDecompose>()->decomposePet.at(0).count, 3);

  Heard renamed(N::CHANGE_PET_NAME), refund(N::REFRESH_PET_RESET_ITEM), exchanged(N::EXCHANGE_PET_SUCCESS),
      decomposed(N::REFRESH_PET_DECOMPOSE);
  // A name for an unknown pet is dropped without a notification, so only the crane's is counted
  // below.
  Receive(msg::S2CPetSetName{99, "小黑"});
  Receive(msg::S2CPetSetName{kCrane, "小白"});
  Receive(msg::S2CGetPetResetItem{kCrane, {{kRankPill, 6}}});
  Receive(msg::S2CPetExchange{kTiger});
  Receive(msg::S2CPetDecompose{});
  EXPECT_EQ(Own(kCrane).name(), "小白");
  EXPECT_EQ((Ints{renamed.Times(), decomposed.Times()}), (Ints{1, 1}));
  EXPECT_EQ(refund.Take<List<msg::AwardMsg>>().at(0).at(0).itemId, kRankPill);
  EXPECT_EQ(exchanged.Take<int>(), Ints{kTiger});
}

}  // namespace G::PetModelTests
