/*
 * Spends a promoted player's goods on a mount, stones and companions, and checks what the steps
 * cost or bring. Each step sends a request and then waits until the proxies hold the expected
 * state, since answers come later. The steps build on each other, and values reached on the way
 * are compared again after a new login. A shorter test recruits once and expects exactly one
 * companion.
 */
#include "config/records/NewStoneBasicPo.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinProxy.h"
#include "features/items/ItemProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Mounts.h"
#include "tests/standin/WholeRoad.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, MountsStonesAndCompanionsGrowForTheirPriceAndStaySo) {
  constexpr int kHay = 107021, kBook = 107101, kWornCell = 1;
  auto& mounts = HorseProxy::Instance();
  auto& stones = HunShiProxy::Instance();
  const auto companions = TorvinProxy::Instance();
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  companions->RequestHeroList();
  ASSERT_TRUE(player.Wait([&] { return mounts.HorseGradeLevel == 2 && companions->torvinVOList.size() == 3; }));

  HorseProxy::RequestHorseUpgrade({{kHay, 20}});
  EXPECT_TRUE(player.Wait([&] { return mounts.HorseGradeLevel == 3 && held(kHay) == 0; }));

  HunShiProxy::SendSoulStoneUp({stones.Inlaid(1)->id});
  EXPECT_TRUE(player.Wait([&] { return HunShiProxy::KindOf(stones.Inlaid(1))->level == 2; }));

  // Looks the stone up at each call, so the waits below see what the proxy holds by then.
  const auto worn = [] { return SoulStoneProxy::Worn(kWornCell); };
  SoulStoneProxy::SendClearRequest(worn()->index);
  EXPECT_TRUE(player.Wait([&] { return !worn()->soulStoneClearAttrList.empty(); }));
  // Kept for two comparisons, right after saving and after the next login.
  const auto washed = worn()->soulStoneClearAttrList;
  SoulStoneProxy::SendClearRequestSave(worn()->index);
  EXPECT_TRUE(player.Wait([&] { return worn()->soulStoneAttrList == washed; }));

  // Remembered by id, so later lookups don't depend on his place in the list.
  const auto monk = companions->torvinVOList.at(1)->id;
  const auto level = [&] { return companions->GetTorvinVO(monk)->lv; };
  const int books = held(kBook);
  TorvinProxy::RequestHeroUpLvOne(monk);
  EXPECT_TRUE(player.Wait([&] { return level() == 2 && held(kBook) == books - 1; }));

  const auto power = MyRole().totalPower;
  TorvinProxy::RequestHeroLineUp({monk, 0, 0});
  EXPECT_TRUE(player.Wait([&] { return MyRole().totalPower > power; })) << "who stands in line lends strength";

  TorvinProxy::RequestHeroXiLian(monk);
  EXPECT_TRUE(player.Wait([&] { return companions->torvinVOXiLianDic.contains(monk); }));
  const auto aptitudes = [&] { return companions->GetTorvinVO(monk)->apCur; };
  const auto before = aptitudes();
  // The order matters here: the fostering changes the aptitudes while the wash still waits to be
  // saved, and saving must not bring back the earlier ones.
  TorvinProxy::RequestTorvinFoster(monk, 1);
  EXPECT_TRUE(player.Wait([&] { return aptitudes() != before; }));
  const auto fostered = aptitudes();
  companions->RequestHeroSaveXiLian(monk);
  // The waiting wash leaves the dictionary once it is saved, which shows that the answer has come.
  EXPECT_TRUE(player.Wait([&] { return !companions->torvinVOXiLianDic.contains(monk); }));
  EXPECT_EQ(aptitudes(), fostered) << "what was paid for after the wash stays";

  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  companions->RequestHeroList();
  EXPECT_TRUE(player.Wait([&] { return companions->torvinVOList.size() == 3; }));
  // Mount grade 3, stone level 2 and companion level 2 are the values reached above, before the
  // logout.
  EXPECT_EQ((std::vector{mounts.HorseGradeLevel, HunShiProxy::KindOf(stones.Inlaid(1))->level, level()}),
            (std::vector{3, 2, 2}));
  EXPECT_EQ(worn()->soulStoneAttrList, washed);

  const auto beside = [] {
    return std::ranges::any_of(SceneController::Instance()->objDic, [](const auto& entry) {
      const CharacterVo& vo = *entry.second->characterVo;
      return vo.type == RoleType::KNIGHT && vo.leaderId == SceneController::curUid;
    });
  };
  EXPECT_TRUE(player.Wait(beside));
  // Somebody walks beside the player before this request, so his vanishing can be put down to it.
  TorvinProxy::RequestHeroSetIsFight(companions->torvinVOList.at(0)->id);
  EXPECT_TRUE(player.Wait([&] { return !beside(); }));
}

TEST_F(WholeRoad, TheFirstBetterRecruitBringsACompanion) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  QTRecruitProxy::Instance()->RequestRecuit(QTRecruitProxy::kSuper, 1);
  EXPECT_TRUE(player.Wait([] { return TorvinProxy::Instance()->torvinVOList.size() == 1; }));
}

}  // namespace G::roadtest
