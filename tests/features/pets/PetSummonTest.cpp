/*
 * Drives the summon model without any window. Draws are asked for through PetProxy, the server's
 * answers are handed in with Receive, and the outcome is read from PetSummonProxy, from its two
 * summon kinds and from the notifications heard on the way. The proxy is a shared instance, so
 * what one step leaves in it is the starting point of the next step in the same test.
 */
#include "config/helpers/GameApp.h"
#include "config/records/NewPetPo.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetSummonProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ErrorCode.h"
#include "tests/OpenFeature.h"
#include "tests/features/pets/PetsTest.h"

namespace G::PetSummonTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;

// Ten bag cells are given up front because a draw is refused while the bag is full.
class PetSummons : public PetsTest {
 protected:
  static constexpr int kNormalInterval = 600;

  PetSummons() { GiveBagCells(10); }

  static int Now() { return static_cast<int>(GameApp::getSreverSecond()); }
  Ptr<PetSummon> Normal() { return summons.Summons().At(PetSummonType::Normal); }
  Ptr<PetSummon> Advanced() { return summons.Summons().At(PetSummonType::Advanced); }

  PetSummonProxy& summons = PetSummonProxy::Instance();
  // Listens from the start of a test. Take empties it, so a later count covers just what came
  // since.
  Heard buttons{N::REFRESH_PET_SUMMON_BTN};
};

TEST_F(PetSummons, ATenDrawBringsItsAwardsAndTheNewCounts) {
  Heard result(N::SHOW_PET_SUMMON_RESULT_VIEW), counted(N::UPDATE_PET_SUMMON_VIEW_HIGH);
  PetProxy::SendC2SPetRecruit(2, 10);
  Settle();
  const auto asked = Sent<msg::C2SPetRecruit>();
  EXPECT_EQ((Ints{asked->type, asked->count}), (Ints{2, 10}));

  // After the awards come the counts: 1 free draw used leaves 4 of 5, 3 high draws leave 7 of 10,
  // and 43, 5 and 12 are taken over as they are.
  Receive(msg::S2CPetRecruit{2, 10, std::vector(10, msg::AwardMsg{kRankPill, 2}), 111, 1, 222, 3, 43, 5, 12});
  const auto drawn = result.Take<PetsDrawn>().at(0);
  EXPECT_EQ(drawn.kind, PetSummonType::Advanced);
  EXPECT_EQ(drawn.awards.size(), 10);
  EXPECT_EQ(buttons.Take<PetSummonType>(), std::vector{PetSummonType::Advanced});
  EXPECT_EQ((Ints{Normal()->lastFreeDrawTime(), Normal()->restFreeCountDay(), Advanced()->lastFreeDrawTime(),
                  Advanced()->restHighDrawCount}),
            (Ints{111, 4, 222, 7}));
  EXPECT_EQ((Ints{summons.HighSummonNumber, summons.commonEverydayCount, summons.seniorEverydayCount}),
            (Ints{43, 5, 12}));
  EXPECT_TRUE(PetProxy::IsDrawing());

  // An answer of type 3 belongs to neither kind and must change nothing: the 1s it carries are
  // dropped, and the one count notification is still that of the real answer.
  Receive(msg::S2CPetRecruit{.type = 3, .commonRecruitLastTime = 1, .seniorRecruitSum = 1});
  EXPECT_EQ((Ints{result.Times(), counted.Times(), Normal()->lastFreeDrawTime(), summons.HighSummonNumber}),
            (Ints{0, 1, 111, 43}));
}

TEST_F(PetSummons, AFullBagDrawsNothing) {
  GiveBagCells(1);
  GiveItem(kRankPill);
  Tips();
  PetProxy::SendC2SPetRecruit(1, 1);
  EXPECT_EQ(Tips(), TextOf(21800422));
  EXPECT_FALSE(Sent<msg::C2SPetRecruit>() || PetProxy::IsDrawing());
}

TEST_F(PetSummons, ADrawThatComesToNothingDoesNotSilenceTheTipsForGood) {
  // An error code, an answer of type 0, a minute without an answer and a cut line must each drop
  // the drawing flag.
  const std::function<void()> mishaps[] = {
      [] { ErrorCode::CheckError(ErrorCode::ERR_ACTIVITY_MAX_TIMES); },
      [] { Receive(msg::S2CPetRecruit{.type = 0}); },
      [] { Run(61); },
      [] { CutLine(); },
  };
  for (const auto& mishap : mishaps) {
    SCOPED_TRACE(&mishap - mishaps);
    PetProxy::SendC2SPetRecruit(1, 1);
    ASSERT_TRUE(PetProxy::IsDrawing());
    mishap();
    EXPECT_TRUE(Until([] { return !PetProxy::IsDrawing(); }, 5));
  }
}

TEST_F(PetSummons, AFreeDrawCountsDownToItsRedPoint) {
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_NEW_PET, OpenSystemType::OPEN_SYSTEM_NEW_PET_SUMMON});
  const auto lit = [] { return RedPointMgr::IsRedPointActive(RedPointType::PET_SUMMON); };
  EXPECT_TRUE(Advanced()->isRedPoint() && !Normal()->isRedPoint());
  const auto ticks = [&] { return std::ranges::count(buttons.Take<PetSummonType>(), PetSummonType::Normal); };

  // The last free draw lies 596 seconds back, so 4 of the 600 are still to wait.
  Receive(msg::S2CPetInfo{.commonRecruitLastTime = Now() - kNormalInterval + 4, .seniorRecruitLastTime = Now()});
  Run(2.5f);
  EXPECT_EQ(ticks(), 4) << "with the news, and then each second";
  EXPECT_FALSE(lit());
  EXPECT_TRUE(Until(lit, 4));
  ticks();
  Run(2);
  EXPECT_EQ(ticks(), 0);

  // With no free draw left for the day the point goes out, although the wait is over.
  Normal()->SetRestFreeCountDay(0);
  EXPECT_TRUE(Until([&] { return !lit(); }, 1));

  // Holding the old object keeps it from going away with the log-out, so a countdown still running
  // on it would be heard.
  const auto held = Advanced();
  LogOut();
  buttons.Take();
  Run(2);
  EXPECT_EQ(buttons.Times(), 0);
  EXPECT_TRUE(Advanced()->isRedPoint());
}

TEST_F(PetSummons, WritesTheWaitAsAClock) {
  const std::pair<int, std::string> cases[] = {{-5, "00:00"},      {65, "01:05"},      {3599, "59:59"},
                                               {3600, "01:00:00"}, {3725, "01:02:05"}, {360'000, "100:00:00"}};
  for (const auto& [wait, clock] : cases) {
    // Sets the last draw so that exactly the wanted wait remains: with 65 it lies 535 seconds
    // back. A negative wait reads as zero, hours appear from 3600 on, and they don't wrap at a
    // day.
    Normal()->SetLastFreeDrawTime(Now() - kNormalInterval + wait);
    EXPECT_EQ(Normal()->restTimeFreeStr(), clock);
  }
}

TEST_F(PetSummons, ListsEachPrizeOfAPageOnceAndTheBestFirst) {
  const auto petsOf = [&](int page) {
    Ints ids;
    for (const auto pet : summons.DicSummonInfo().at(page).ListNewPetPo) ids.push_back(pet->id);
    return ids;
  };
  EXPECT_EQ(petsOf(1), (Ints{kMonkey, kCrane}));
  EXPECT_EQ(petsOf(2), (Ints{kKirin, kTiger, kFox, kTurtle, kMonkey}));
  EXPECT_EQ(summons.DicSummonInfo().at(1).ListItemIds, (Ints{kBigPotion, kRankPill, kSmallPotion}));
}

}  // namespace G::PetSummonTests
