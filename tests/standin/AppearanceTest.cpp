/*
 * Takes one role through its looks and decorations: it unlocks, improves, wears, buys and resolves
 * them, then views the role as others see it and logs in again. After each request the test waits
 * until the client's own state shows the result, since the answers arrive later. The steps depend
 * on each other, because items spent and levels gained carry over to the next.
 */
#include "config/records/DressPo.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/DecorateExchangeProxy.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/appearance/DecorateResolveProxy.h"
#include "features/items/ItemProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "net/messages/Role.h"
#include "tests/standin/WholeRoad.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, LooksAndDecorationsGrowForTheirPriceAndLast) {
  constexpr int kBrocade = 131, kSilk = 108131, kFeather = 108201, kPlum = 2, kBamboo = 1, kBambooItem = 108001;
  constexpr int kDeer = 2011;
  const auto& fashion = FashionProxy::Instance();
  const auto& wings = DazzleProxy::Instance();
  const auto& decorations = DecorateOverProxy::Instance();
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  const auto dressed = [] {
    const auto hero = SceneController::CurrentHero();
    // Wings must be absent too. After the new login this holds although they have level 1, because
    // showing them was switched off before.
    return hero && hero->characterVo->bodyDressId == kBrocade && hero->characterVo->wingAvatar == 0;
  };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return held(kSilk) == 9; }));

  fashion.useUnLockItem(kBrocade);
  // Unlocking costs five of the nine pieces of silk, and the second star below two more, which
  // leaves two.
  EXPECT_TRUE(player.Wait([&] { return fashion.GetStar(kBrocade) == 1 && held(kSilk) == 4; }));
  // The power worked out from the record's attributes has to equal the one the proxy reports
  // afterwards.
  const std::int64_t promised = fashion.PowerOf(Find<DressPo>(kBrocade)->attribute);
  EXPECT_TRUE(player.Wait([&] { return fashion.GetBattlePower(kBrocade) == promised; }));
  fashion.RequestStar(kBrocade);
  EXPECT_TRUE(player.Wait([&] { return fashion.GetStar(kBrocade) == 2 && held(kSilk) == 2; }));
  TeamProxy::RequestCreateATeam(1, 1, 90, 1);
  fashion.equipHuaXingRequest(kBrocade);
  EXPECT_TRUE(player.Wait(dressed));
  const std::int64_t me = MyRole().roleid;
  // Needs a team, so the first wait that uses it asks for the team before it looks at the member.
  const auto asMember = [&] { return TeamProxy::Instance()->GetMyTeam()->GetMember(me); };
  EXPECT_TRUE(player.Wait([&] { return TeamProxy::Instance()->GetMyTeam() && asMember()->DressID == kBrocade; }));
  wings.UseUpgradeItem(kFeather);
  EXPECT_TRUE(player.Wait([&] { return wings.Level() == 1 && held(kFeather) == 8; }));
  wings.UseFrag(1);
  EXPECT_TRUE(player.Wait([&] { return wings.GetFragment(1).useCount == 1; }));

  DecorateKindProxy::ReqC2SUnlockDeco(kPlum);
  DecorateKindProxy::ReqC2SUpDeco(kPlum);
  EXPECT_TRUE(player.Wait([&] { return decorations.CurDecoIngPhotoId == kPlum; }));
  DecorateOverProxy::ReqC2SUpLevel();  // its points have just become enough
  EXPECT_TRUE(player.Wait([&] { return decorations.CurDecoLevel == 1; }));
  const int frames = held(kBambooItem), essence = DecorateExchangeProxy::Essence();
  DecorateExchangeProxy::ReqC2SBuyDeco(kBamboo, 2);
  DecorateResolveProxy::ReqC2SDisperseDeco(kBamboo, 1);
  // Two were bought at 40 each and one was resolved for 10, so the essence falls by 70 and one
  // more item is held.
  EXPECT_TRUE(player.Wait(
      [&] { return held(kBambooItem) == frames + 1 && DecorateExchangeProxy::Essence() == essence - 2 * 40 + 10; }));

  // Whoever looks at the role sees all of it.
  wings.SendC2SAppearanceEditShow(true);
  HorseProxy::RequestGetOn1(kDeer);
  // The team's record has to show the wings before the role is looked up.
  EXPECT_TRUE(player.Wait([&] { return asMember()->Wing != 0; }));
  CheckInforProxy::Instance().RequestEntryInfo(me);
  ASSERT_TRUE(player.Wait([] { return bool(CheckInforProxy::Instance().CheckInforEntryVO); }));
  const auto looks = CheckInforProxy::Instance().CheckInforEntryVO;
  EXPECT_GT(std::ranges::count(looks->roleData->appearanceClothId, kBrocade), 0);
  EXPECT_EQ(looks->rideHorse(), kDeer);
  HorseProxy::RequestGetOff();
  wings.SendC2SAppearanceEditShow(false);
  // The two requests above have no wait of their own, so the echo is awaited before logging out.
  ASSERT_TRUE(player.HearEcho());

  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  // Everything is compared again after a new login, so it must have lasted beyond the session.
  EXPECT_TRUE(player.Wait([&] { return dressed() && fashion.GetStar(kBrocade) == 2 && wings.Level() == 1; }));
  // The level gained above was requested without naming a decoration. The star of this single one
  // is counted apart and is still 0.
  EXPECT_EQ(decorations.GetDecoStarLevel(kPlum), 0);
}

}  // namespace G::roadtest
