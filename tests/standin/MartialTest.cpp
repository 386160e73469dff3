/*
 * Martial books and suits are changed through their proxies, and each step is checked by both its
 * effect and its price in items, so the counts taken before a request are what the later waits
 * compare with.
 */
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueSuitProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, BooksAreResolvedAndRestoredAndSuitsRaisedForTheirPrice) {
  constexpr int kScrap = 165011, kSoul = 120101;
  const auto& arts = WuXueProxy::Instance();
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  const auto rank = [] { return WuXueSuitProxy::Instance().getSuitRank(1, 1, 1); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return !arts.wuXueRestoreLis.empty() && held(kSoul) > 0; }));

  const auto spare = arts.wuXueResolveList.front()->uId;
  WuXueProxy::C2SMartialResolve({spare});
  EXPECT_TRUE(player.Wait([&] { return !arts.dicWuXueVo.Find(spare) && held(kScrap) == 5; }));

  WuXueProxy::C2SMartialResolveStatus(true);  // only what is found
  const auto grown = arts.wuXueRestoreLis.front();
  const auto books = arts.wuXueBagList.size();
  WuXueProxy::C2SMartialReduction(grown->uId);
  // Both must hold at once: the grown book is as new, and the bag has three more books than before
  // the request.
  EXPECT_TRUE(player.Wait([&] { return grown->IsUntouched() && arts.wuXueBagList.size() == books + 3; }))
      << "two stars have cost three copies";

  const int souls = held(kSoul);
  WuXueSuitProxy::C2SWuxueSuitActiveUp(1, 1, 1);
  EXPECT_TRUE(player.Wait([&] { return rank() == 1 && held(kSoul) == souls - 2; }));
  // Entering the game anew shows that the rank is kept by the server. The reset then returns the
  // two souls paid, bringing the count back to where it began.
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return rank() == 1; }));
  WuXueSuitProxy::C2SWuxueSuitReset(1, 1, 1);
  EXPECT_TRUE(player.Wait([&] { return rank() == 0 && held(kSoul) == souls; }));
}

}  // namespace G::roadtest
