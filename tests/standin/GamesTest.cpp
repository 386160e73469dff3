/*
 * Plays one character through draws, an appraisal, examinations, a chat quiz and two races, and
 * checks what he gains, pays and keeps. A proxy sends a request, and player.Wait then watches the
 * state that the answer changes, such as the parcel, a reward list or the index of a question.
 * Amounts are copied before a request and compared after it. The steps share one character and one
 * clock, which standIn moves, so a step added in between can change what the later ones find.
 */
#include "config/define/ChatType.h"
#include "config/records/NewMonsterPo.h"
#include "features/chat/ChatProxy.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/GameNoticeProxy.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/ParkourProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "framework/Facade.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, DrawsQuizzesAndRacesPayWhatTheyPromise) {
  constexpr int kToken = 107902;
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  auto& treasury = LuckDrawProxy::Instance();
  auto& appraisal = AppraisalProxy::Instance();
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return bool(treasury.ZhaocaijinbaoInfo()); }));

  const int jade = held(ResourcePointType::SILVERINGOT);
  LuckDrawProxy::SendDoZhaocaijinbao(treasury.ZhaocaijinbaoInfo()->luckId);
  EXPECT_TRUE(player.Wait([&] { return held(ResourcePointType::SILVERINGOT) > jade; })) << "more than the stake";
  EXPECT_EQ(treasury.ZhaocaijinbaoInfo()->luckId, 2);
  const int won = held(ResourcePointType::SILVERINGOT);
  LuckDrawProxy::SendDoZhaocaijinbao(2);
  // The echo comes before the cut, so that the second draw has been heard by then; otherwise the
  // request itself might be what the cut loses.
  ASSERT_TRUE(player.HearEcho());
  standIn.Order("cut");
  EXPECT_TRUE(player.Wait([&] { return held(ResourcePointType::SILVERINGOT) > won; })) << "though the line was cut";
  standIn.Order("pay");
  EXPECT_TRUE(player.Wait([&] { return treasury.ZhaocaijinbaoInfo()->chargeValue > 0; }));

  // Whoever leaves before the prizes are shown finds them at the next entry.
  AppraisalProxy::SendGetOpenServerAppraisal(appraisal.openAppraisalIds.at(0));
  ASSERT_TRUE(player.Wait([&] { return appraisal.appraisalInfo.appraisalId == 1; }));
  const int tokens = held(kToken);
  appraisal.SendDoAppraisalReady(10);
  ASSERT_TRUE(player.Wait([&] { return appraisal.rewardList.size() == 10; }));
  // Ten draws cost nine tokens: whoever has 30 keeps 21. There is no Wait here, so the price must
  // be taken by the time the ten rewards are known.
  EXPECT_EQ(held(kToken), tokens - 9);
  const int prize = appraisal.rewardList.front().key, before = held(prize);
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return held(prize) > before; }));

  auto& exams = *ImperialExaminationProxy::Instance();
  ImperialExaminationProxy::chooseQuestionType(EXAM_CONSTANT::EXAM_RETRIAL);
  ASSERT_TRUE(player.Wait([&] { return exams.retrialData.length > 0; }));
  while (!exams.retrialData.isEnd) {
    // The index is copied before the answer is sent, as the Wait needs the old value. Each answer,
    // the last one included, has to raise it, whether 1 was right or not.
    const int number = exams.retrialData.nowIndex;
    exams.answerQuestion(1, EXAM_CONSTANT::EXAM_RETRIAL);
    ASSERT_TRUE(player.Wait([&] { return exams.retrialData.nowIndex > number; }));
  }
  exams.answerQuestion(1, EXAM_CONSTANT::EXAM_FINAL);
  // A refused answer changes nothing that could be waited for, so the echo marks the moment at
  // which the index may be judged.
  ASSERT_TRUE(player.HearEcho());
  EXPECT_EQ(exams.finalData.nowIndex, 1) << "nothing has been asked yet";

  // The answer is said aloud, at no cost.
  auto& notices = *GameNoticeProxy::Instance();
  standIn.Order("quiz");
  ASSERT_TRUE(player.Wait([&] { return bool(notices.answerQuestionData); }));
  const int copper = held(ResourcePointType::COPPER);
  notices.answerQuest("不知道");
  EXPECT_TRUE(player.Wait([] {
    const auto lines = ChatProxy::Instance()->GetChatVoListByChannel(ChatType::CHAT_TYPE_CHANNEL_WORLD);
    return lines && lines->back()->message == "不知道";
  }));
  EXPECT_EQ(held(ResourcePointType::COPPER), copper);

  const auto& races = *Facade::Proxy<ParkourProxy>();
  ParkourProxy::RequestParkourStart(ParkourVO::kNormalRun);
  ASSERT_TRUE(player.Wait([&] { return races.parkourVO->type == ParkourVO::kNormalRun; }));
  // The condition never comes true, so this is a plain pause during the race, and its result is
  // dropped.
  player.Wait([] { return false; }, 60);
  while (const auto next = races.GetParkourNpcInfo()) {
    races.RequestParkourNext(next->id);
    // After the last stop there is none, which differs from next as well and ends the loop.
    ASSERT_TRUE(player.Wait([&] { return races.GetParkourNpcInfo() != next; }));
  }
  EXPECT_FALSE(races.parkourVO->reward.empty());
  EXPECT_GT(races.parkourVO->rank, 1) << "common people are quicker, as the ranking says";
  ParkourProxy::RequestParkourInfo();  // as after a lost line
  EXPECT_TRUE(player.Wait([&] { return races.parkourVO->reward.empty(); }));
  EXPECT_EQ(races.parkourVO->type, ParkourVO::kNormalRun) << "or its panel would count on";

  // A race that the end of its hours interrupts is over, and may be run again.
  ParkourProxy::RequestParkourStart(ParkourVO::kMasterRun);
  ASSERT_TRUE(player.Wait([&] { return races.parkourVO->type == ParkourVO::kMasterRun; }));
  standIn.SkipTo("13:00");
  EXPECT_TRUE(player.Wait([&] { return races.parkourVO->type == ParkourVO::kNoRun; }));
  EXPECT_EQ(races.GetParkourInfoVO(ParkourVO::kMasterRun)->startSec, 0);
}

}  // namespace G::roadtest
