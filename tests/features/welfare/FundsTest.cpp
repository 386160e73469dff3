/*
 * Checks the level fund, the login reward and the growth tasks by feeding server packets to their
 * proxies and reading what comes back as requests, tips and notifications. The two funds share one
 * pair of commands and are told apart by a leading number in the info packet and by their ids in
 * the reply. The growth tests go from chapter and box packets through the model to the window,
 * where presses must send the right claim and only the server's reply marks it as taken.
 */
#include "features/recharge/RechargeProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/stronger/StrongerMediator.h"
#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/growth/ChengZhangBtn.h"
#include "features/welfare/growth/GrowthTasksMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class Funds : public TracksTest {
 protected:
  // Both funds use these commands. The info begins with 1 for the level fund or 2 for the login
  // reward, then tells whether it is active and which ids are taken. The reply to a claim holds
  // just the id: 1 to 3 belong to the level fund, 11 to 17 to the login reward.
  static constexpr int kInfo = ProtocolOut::CMD_FOUND_INFO, kTake = ProtocolOut::CMD_FOUND_AWARD_GET;

  Funds() { OpenFeatures({OpenSystemType::OPEN_SYSTEM_LEVEL_FUND, OpenSystemType::OPEN_SYSTEM_LOGIN_REWARD}); }

  // The id that was asked for, or why not.
  static std::string Outcome() {
    Settle();
    // A refused claim sends nothing, so the tip stands in for the id and one string covers both
    // results.
    const auto request = SentCommand(kTake);
    return request ? std::to_string(request->ReadInt()) : Tips();
  }
};

TEST_F(Funds, TheLevelFundPaysEachLevelOnce) {
  auto& fund = LevelFundProxy::Instance();
  const auto take = [&](int id) {
    fund.requestTakeFund(id);
    return Outcome();
  };
  Heard bought(N::ACTIVE_FUND_SUCCESS), taken(N::TAKE_LEVEL_FUND_REWARD), over(N::CLOSE_FULI_VIEW);
  Receive(kInfo, Varint{1}, Varint{0});
  EXPECT_EQ(take(1), TextOf(21800611));
  // The entries x and 99 name no reward and must be passed over; only 1 counts as taken. That
  // leaves 2 to be claimed, while 3 is still refused with a tip of its own.
  Receive(kInfo, Varint{1}, Varint{1}, "1,x,99");
  EXPECT_EQ(bought.Times(), 1);
  EXPECT_TRUE(fund.isFundRewardCanTake());
  EXPECT_EQ((Lines{take(1), take(2), take(3)}), (Lines{TextOf(21800613), "2", TextOf(21800612)}));
  EXPECT_EQ(fund.getLevelFundVO(2)->getPriority(), 1170);

  Receive(kTake, Varint{2});
  EXPECT_FALSE(fund.isFundRewardCanTake());
  EXPECT_EQ(over.Times(), 0);
  Receive(kInfo, Varint{1}, Varint{1}, "1,2");
  Receive(kTake, Varint{3});
  // Id 1 was told by the first list and 2 and 3 by the replies. The second list, "1,2", must not
  // announce those two again.
  EXPECT_EQ(taken.Take<int>(), (std::vector{1, 2, 3}));
  EXPECT_EQ(over.Times(), 1);
}

TEST_F(Funds, AFundThatWasJustPaidIsNotOrderedAgain) {
  LevelFundProxy::Instance().requestBuyFund();
  Settle();
  EXPECT_EQ(OrderedKey(), 4001);
  HvsdkGameHandler::Sdk = {};
  // No packet activates the fund between the two requests, so the payment alone has to stop the
  // second order.
  RechargeProxy::Instance()->pay(RechargeProxy::getRechargePoByKeyId(4001)->id, "order", "");
  LevelFundProxy::Instance().requestBuyFund();
  EXPECT_EQ(Tips(), TextOf(21800610));
}

TEST_F(Funds, TheLoginRewardPaysOneDayAfterTheOther) {
  auto& bowl = LoginRewardProxy::Instance();
  const auto take = [&](int id) {
    bowl.requestTakeLoginReward(id);
    return Outcome();
  };
  Heard over(N::CLOSE_FULI_VIEW);
  Receive(kInfo, Varint{2}, Varint{0});
  EXPECT_EQ(take(11), TextOf(21800615));
  Receive(kInfo, Varint{2}, Varint{1}, "11,12,13,14,15", Varint{0});
  EXPECT_TRUE(bowl.isGetCanGet());
  // Day 15 is in the list of taken ones, 16 is next and 17 comes too early, so only 16 leads to a
  // request.
  EXPECT_EQ((Lines{take(15), take(16), take(17)}), (Lines{TextOf(21800617), "16", TextOf(21800618)}));
  Receive(kTake, Varint{16});
  EXPECT_FALSE(bowl.isGetCanGet());
  // The refusal differs from the one before: 16 has been paid meanwhile, and 17 has to wait for
  // the next info packet.
  EXPECT_EQ(take(17), TextOf(21800619));

  Receive(kInfo, Varint{2}, Varint{1}, "", Varint{0});
  EXPECT_EQ(take(17), "17");
  Receive(kTake, Varint{17});
  EXPECT_EQ(over.Times(), 1);
  EXPECT_EQ(take(17), TextOf(21800616));
}

class GrowthTasks : public TracksTest {};

TEST_F(GrowthTasks, AFinishedTaskLightsThePointUntilItsRewardIsTaken) {
  const auto model = ChengZhangProxy::Instance();
  Heard point(N::GROWTASK_RED_POINT), finished(N::GROWTHTASK_FINISH);
  // A task is sent as id, finished, taken and count. The entry with id 0 is finished and untaken,
  // yet it must not light the point.
  Receive(ProtocolOut::CMD_SUBSTASKS_INFO, 1, 1, 8, 9, 3, Bytes(101, 1, 1, 5), Bytes(0, 1, 0, 0), Bytes(102, 0, 0, 2));
  Receive(ProtocolOut::CMD_SUBSTASKS_INFO, 2, 0);
  model->isHaveRedPoint();
  Receive(ProtocolOut::CMD_FINISH_TASK, 999);
  Receive(ProtocolOut::CMD_FINISH_TASK, 102);
  model->isHaveRedPoint();
  Receive(ProtocolOut::CMD_FINISH_TASK_ONE, 77, 102, 1, 2, 6);
  model->isHaveRedPoint();
  // The values come from the first question, the finishing of 102, the second question and the
  // third, after 102 was reported as taken. The unknown task 999 adds none.
  EXPECT_EQ(point.Take<int>(), (std::vector{0, 1, 1, 0}));
  Receive(ProtocolOut::CMD_FINISH_TASK, 101);
  EXPECT_EQ(point.Take<int>(), std::vector{0}) << "it was taken long ago";
  EXPECT_EQ(finished.Take<int>(), (std::vector{102, 101}));
  // Task 102 is at index 1 although it was sent third, so the entry with id 0 took no place before
  // it.
  EXPECT_EQ(model->AllData.At(1).ChengZhangVoList.at(1).finishNum, 6);

  model->initZhangJieData();
  EXPECT_EQ(model->GrrowUpId, (std::vector{1, 2}));
  EXPECT_EQ(model->GrowTaskNameDic.at(0), TextOf(11350002));
}

TEST_F(GrowthTasks, ThePlayerTakesWhatATaskAChapterAndTheScoreEarn) {
  Notify(N::GROWSTRONGER_OPEN);
  Receive(ProtocolOut::CMD_SUBSTASKS_INFO, 1, 1, 8, 9, 3, Bytes(101, 1, 1, 1), Bytes(102, 0, 0, 2),
          Bytes(103, 1, 1, 2));
  // The packet gives the score, the number of boxes taken, their ids if there are some, and the
  // time left. A score of 10 reaches the first box but not the second.
  Receive(ProtocolOut::CMD_REWADBOX_INFO, Varint{10}, Varint{0}, Varint{60});
  Press(View<StrongerView>()->btnTasks);
  const auto window = View<GrowthTasksView>();
  Run(0.5f);
  const auto rows = [&] {
    return RowsOf<GrowthTaskItem>(window->tasks, [](const auto& row) {
      return row.txtProgress->GetText() + Shown(row.btnGo, " go") + Shown(row.btnTake, " take") +
             Shown(row.taken, " taken");
    });
  };
  EXPECT_EQ(rows(), (Lines{"1/1 taken", "2/3 go", "2/2 taken"}));
  EXPECT_FALSE(window->btnChapter->interactable);

  Receive(ProtocolOut::CMD_FINISH_TASK, 102);
  // The finish packet carries no count, so the row has to go from 2/3 to 3/3 by itself.
  EXPECT_EQ(rows().at(1), "3/3 take");
  Press(RowOf<GrowthTaskItem>(window->tasks, 1)->btnTake);
  // The three numbers are chapter, kind and id: kind 1 claims a task, 2 the whole chapter with id
  // 0, and -1 a score box with chapter 0.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GET_TASKREWARD, 1, 1, 102));
  Receive(ProtocolOut::CMD_GET_TASKREWARD, 1, 1, 102);
  EXPECT_EQ(rows().at(1), "3/3 taken");

  Press(window->btnChapter);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GET_TASKREWARD, 1, 2, 0));
  Receive(ProtocolOut::CMD_GET_TASKREWARD, 1, 2, 0);
  EXPECT_TRUE(window->chapterTaken->ActiveInScene());

  EXPECT_FALSE(window->boxes.at(1)->btnTake->IsLive());
  Press(window->boxes.at(0)->btnTake);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GET_TASKREWARD, 0, -1, 901));
  Receive(ProtocolOut::CMD_GET_TASKREWARD, 0, -1, 901);
  EXPECT_TRUE(window->boxes.at(0)->taken->ActiveInScene());

  // For the second chapter no tasks have been received, so it shows as closed.
  Press(RowOf<GrowthChapterItem>(window->chapters, 1)->button);
  EXPECT_TRUE(window->closed->ActiveInScene());
}

TEST_F(GrowthTasks, BoxesAreCountedAndRunOut) {
  const auto model = ChengZhangProxy::Instance();
  Receive(ProtocolOut::CMD_REWADBOX_INFO, Varint{300}, Varint{1}, Varint{2}, Varint{3});
  Receive(ProtocolOut::CMD_GET_TASKREWARD, 5, -1, 4);
  // A task's reward, kind 1, must not enter the list of boxes, even for a chapter the model has no
  // tasks of.
  Receive(ProtocolOut::CMD_GET_TASKREWARD, 5, 1, 101);
  EXPECT_EQ(model->getScore(), 300);
  EXPECT_EQ(model->getTaskIdList(), (std::vector{2, 4}));
  // The time was sent as 3 and already reads 2; after five more seconds it must rest at 0 and not
  // turn negative.
  EXPECT_EQ(model->getLeftTime(), 2);
  Run(5);
  EXPECT_EQ(model->getLeftTime(), 0);
}

}  // namespace G::rewardstest
