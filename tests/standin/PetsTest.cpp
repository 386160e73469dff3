#include "features/items/ItemProxy.h"
#include "features/pets/PetProxy.h"
#include "features/pets/SoulProxy.h"
#include "net/messages/Pets.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, SparePetsAreExchangedAndSoulsGrowByTheirSkills) {
  constexpr int kMonkey = 3, kContract = 106103, kEssence = 153300;
  constexpr int kSword = 1, kFrost = 2, kPearl = 109002, kJade = 109005;
  auto& souls = SoulProxy::Instance();
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  // The jade is counted down from these 20: opening a soul takes 3 and leaves 17, the skill takes
  // 4 and leaves 13.
  ASSERT_TRUE(player.Wait([&] { return souls.FindOwned(1) && held(kJade) == 20; }));

  PetProxy::SendC2SPetExchange(kMonkey);
  EXPECT_TRUE(player.Wait([&] { return held(kContract) == 1 && held(kEssence) == 50; }));
  PetProxy::SendC2SPetDecompose({{kContract, 1}});
  // The contract is worth 40 essences on top of the 50 from the exchange.
  EXPECT_TRUE(player.Wait([&] { return held(kContract) == 0 && held(kEssence) == 90; }));

  // False as long as the soul isn't owned, so it can be waited on before the soul is opened.
  const auto is = [&](int id, int level, int exp, int skill) {
    const auto soul = souls.FindOwned(id);
    return soul && soul->lv == level && soul->exp == exp && soul->skillLevel == skill;
  };
  // Opening takes no argument: the soul meant is the selected one, which has to be set first.
  souls.selectSoulId = kFrost;
  souls.SendC2SWarriorSoulOpen();
  EXPECT_TRUE(player.Wait([&] { return is(kFrost, 1, 0, 0) && held(kJade) == 17; }));
  souls.selectSoulId = kSword;
  souls.SendC2SWarriorSoulUp(kPearl, 30);
  EXPECT_TRUE(player.Wait([&] { return is(kSword, 4, 10, 2) && held(kPearl) == 0; })) << "it stops for its skill";
  souls.SendC2SWarriorSoulSkillOpen(kSword);
  EXPECT_TRUE(player.Wait([&] { return is(kSword, 4, 10, 4) && held(kJade) == 13; }));
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return is(kSword, 4, 10, 4) && is(kFrost, 1, 0, 0); }));
}

TEST_F(WholeRoad, TheLeadPassesToTheNextPetOfTheTeam) {
  const auto leader = [] {
    const auto place = PetProxy::Instance().leaderPet();
    // No place at all counts as 0, and the last check takes anything below 1 as no leader.
    return place ? place->petId() : 0;
  };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return leader() == 1; }));
  // Position 0 takes the pet out of the team.
  PetProxy::SendC2SPetUpDownPos(1, 0);
  EXPECT_TRUE(player.Wait([&] { return leader() == 2; }));
  PetProxy::SendC2SPetUpDownPos(2, 0);
  EXPECT_TRUE(player.Wait([&] { return leader() < 1; }));
}

}  // namespace G::roadtest
