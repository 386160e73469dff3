/*
 * Checks the lucky draw page and its separate wheel by playing the server: messages are received,
 * buttons pressed, time run on, and then the widgets and the client's requests are read. A draw on
 * the page goes through four messages: the client's ready request, the server's answer with the
 * prizes, the client's confirmation once the highlight has run, and the server's grant. Most steps
 * build on the state left by the step before, so their order within a test matters. The wheel has
 * no server here and is built from bare scene nodes.
 */
#include "engine/device/Input.h"
#include "engine/widgets/Slider.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/appraisal/AppraisalView.h"
#include "features/games/appraisal/goLuckyDraw.h"
#include "features/items/ItemNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ErrorCode.h"
#include "net/ReconnectProxy.h"
#include "tests/features/games/DrawsTest.h"

namespace G::rewardstest {

class Appraisal : public DrawsTest {
 protected:
  // The item that paid draws cost; the free draw goes out without it.
  static constexpr int kToken = 107902;

  // The 1 is the id that requests must carry and the 250 is the wish shown on the page. In
  // rewards, 0 is not reached yet, 1 is ready to be taken and 2 is taken.
  static Ptr<msg::GetOpenServerAppraisal> State(int draws, std::vector<int> rewards = {0, 0, 0, 0, 0}) {
    return New<msg::GetOpenServerAppraisal>(msg::GetOpenServerAppraisal{1, 250, draws, std::move(rewards)});
  }
  // The wait for the free draw, in seconds, has to arrive before the page opens. The page then
  // asks for its state by itself, and only the last message fills it.
  void Open(int freeIn, const Ptr<msg::GetOpenServerAppraisal>& state = State(0)) {
    Receive(msg::S2COpenServerAppraisal{{{1}}, freeIn});
    page = OpenPage<AppraisalView>(N::OPEN_APPRAISAL_VIEW);
    EXPECT_EQ(Sent<msg::C2SGetOpenServerAppraisal>()->appraisalId, 1);
    Receive(msg::S2CGetOpenServerAppraisal{50, false, state});
  }
  // The number of prizes that the client asks for at the end of the run.
  static int Confirmed() {
    // Eight seconds outlast the highlight's run. The -1 tells a run that sent nothing from one
    // that confirmed a count.
    Run(8);
    const auto request = Sent<msg::C2SDoAppraisal>();
    return request ? request->count : -1;
  }
  // Gives the slot number and the multiplier picture of each lit prize, with "-" where a prize was
  // won just once.
  Lines LitSlots() const {
    Lines slots;
    for (const auto& prize : page->prizes) {
      if (prize->effect->Active()) slots.push_back(Format("{0} {1}", prize->index, Seen(prize->imgNum)));
    }
    return slots;
  }

  Ref<AppraisalView> page;
};

TEST_F(Appraisal, ShowsPrizesProgressAndTheWaitForAFreeDraw) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_KAIFU_BAO);
  GivePoint(kJade, 77);
  Open(90061, State(40));
  EXPECT_EQ(ItemsIn(page->Find("Panel/Prizes")),  // row by row
            "101007 101001x5 101002x2 101003x3 101006x2 103006x11 101004x4 103001x10 104011x6 "
            "102004x4 102002x9 102001x8 101008x7 102003x3");
  EXPECT_EQ(Format("{0} {1} {2} {3} {4}", Seen(page->texPlusTime), Seen(page->texTimes), Seen(page->texWish),
                   Seen(page->txtJade), Seen(page->texFreeTimer)),
            "2天2小时 40 250 77 01:01:01 后免费");
  EXPECT_FLOAT_EQ(page->imgWish->FillAmount(), 0.25f);
  // The bar moves in equal steps between the reward marks, not in proportion to the draws. With
  // marks at 10, 30 and 50 standing at 0, 0.25 and 0.5, 40 draws lie halfway through the second
  // step: 0.25 + 0.125 = 0.375. Beyond the last mark it stays at 1.
  for (const auto& [draws, bar] : {std::pair{10, 0.f}, {40, 0.375f}, {50, 0.5f}, {201, 1.f}}) {
    Receive(msg::S2CDoAppraisal{State(draws), 2});
    EXPECT_FLOAT_EQ(page->slider->Value(), bar) << draws;
  }
  EXPECT_FALSE(page->btnFreeAppraisal->IsLive() || Lit(RedPointType::APPRAISAL));
  // The loop's last message left a wait of 2 seconds, so 3 seconds are enough to make the draw
  // free.
  Run(3);
  EXPECT_TRUE(Lit(RedPointType::APPRAISAL));
  EXPECT_TRUE(page->btnFreeAppraisal->IsLive());
  EXPECT_EQ(Seen(page->texFreeTimer), "-");

  constexpr int kUntilHalfPastNine = 21 * 3600 + 1800;
  Receive(msg::S2COpenServerAppraisal{{{1}}, kUntilHalfPastNine});
  EXPECT_FALSE(page->texFreeTimer->IsLive());
  // A result without a state brings the timer back and resets the count to 0 rather than leaving
  // the 201 of the loop.
  Receive(msg::S2CDoAppraisal{{}, kUntilHalfPastNine});
  EXPECT_TRUE(page->texFreeTimer->IsLive());
  EXPECT_EQ(Seen(page->texTimes), "0");
}

TEST_F(Appraisal, TheFreeDrawRunsToItsPrize) {
  Open(0);
  // From this press until the grant the mask has to stay up, whatever else arrives in between.
  Press(page->btnFreeAppraisal);
  const auto request = Sent<msg::C2SDoAppraisalReady>();
  EXPECT_EQ(std::pair(request->appraisalId, request->count), std::pair(1, 1));
  Receive(msg::S2CGetOpenServerAppraisal{50, false, State(0)});
  EXPECT_TRUE(page->mask->Active()) << "a second one would be paid, though the button still reads free";
  Receive(msg::S2CGetReward{1, 0});
  EXPECT_TRUE(page->mask->Active()) << "a reward that was taken before doesn't end it";
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SGetOpenServerAppraisal>()) << "the draw counts, though its answer went down with the line";
  Receive(msg::S2CDoAppraisalReady{{2}, {1}});
  ReconnectProxy::Renew().Raise();
  EXPECT_FALSE(Sent<msg::C2SGetOpenServerAppraisal>()) << "it would end the run";
  EXPECT_FALSE(Sent<msg::C2SDoAppraisal>());
  EXPECT_EQ(Confirmed(), 1);
  EXPECT_EQ(LitSlots(), Lines{"7 -"});
  EXPECT_TRUE(page->mask->Active());
  // The grant ends the draw. A single prize opens no result panel, and the new wait of 600 seconds
  // makes the next presses paid ones.
  Receive(msg::S2CDoAppraisal{State(1), 600});
  EXPECT_FALSE(page->mask->Active() || page->sweepPanel->Active());

  Heard sources(N::SHOW_GET_WAY_VIEW);
  Press(page->btnOneAppraisal);
  EXPECT_EQ(sources.Times(), 1);
  Notify(N::HIDE_GET_WAY_VIEW);
  GiveItem(kToken);
  Press(page->btnOneAppraisal);
  EXPECT_FALSE(Sent<msg::C2SDoAppraisalReady>()) << "it was meant for the free one";
  Run(1.1f);
  Press(page->btnOneAppraisal);
  EXPECT_TRUE(Sent<msg::C2SDoAppraisalReady>());
}

TEST_F(Appraisal, TenDrawsCostNineAndListTheirPrizes) {
  Open(600);
  // Nine tokens are exactly the price of ten draws, so this also covers the lower limit.
  GiveItem(kToken, 9);
  EXPECT_EQ(Seen(page->texOrder), "9/9");
  Press(page->btnAutoAppraisal);
  EXPECT_EQ(Sent<msg::C2SDoAppraisalReady>()->count, 10);
  // The two lists are read in pairs: (3,3) is slot 5, (1,0) is slot 0, and (3,3) is slot 5 again.
  // The pair (2,9) names no prize and the fifth entry has no partner, so three prizes are
  // confirmed.
  Receive(msg::S2CDoAppraisalReady{{3, 1, 3, 2, 3}, {3, 0, 3, 9}});
  EXPECT_EQ(Confirmed(), 3);
  EXPECT_EQ(LitSlots(), (Lines{"0 -", "5 RedEnvelope2"}));
  // Six tokens are left when the result opens, so its price turns red and the request for more
  // names the missing 9 - 6 = 3.
  GiveItem(kToken, 6, 1);
  Receive(msg::S2CDoAppraisal{State(10), 600});
  Receive(msg::S2CGetOpenServerAppraisal{50, false, State(10)});
  EXPECT_TRUE(page->sweepPanel->Active()) << "as the line is back";
  // Slot 0 comes first although it was drawn second, and the double prize is listed twice.
  EXPECT_EQ(ItemsIn(page->awardParent), "101007 101004x4 101004x4");
  EXPECT_EQ(Seen(page->texSweepOrder), "<color=#ff0000>6/9</color>");

  Heard sources(N::SHOW_GET_WAY_VIEW);
  Press(page->btnContinue);
  const auto wanted = sources.Take<List<int>>().at(0);
  EXPECT_EQ(std::pair(wanted.at(0), wanted.at(1)), std::pair(kToken, 3));
  EXPECT_FALSE(page->sweepPanel->Active());

  page->ShowSweepPanel();
  for (const bool down : {true, false}) engine::Input::Key(engine::Input::kEscape, down);
  Settle();
  EXPECT_TRUE(page && page->IsLive() && !page->sweepPanel->Active()) << "the back key only closes the result";
}

// A prepared draw is kept until the server grants it. Hiding or closing the page stops the run
// without a confirmation, and showing the page again starts it from the beginning.
TEST_F(Appraisal, ADrawThatWasLeftHalfWayRunsAgain) {
  Open(0);
  Receive(msg::S2CDoAppraisalReady{{3}, {9}});
  page->Node().SetActive(false);
  EXPECT_EQ(Confirmed(), -1);
  page->Node().SetActive(true);
  EXPECT_EQ(Confirmed(), 1);

  Receive(msg::S2CDoAppraisalReady{{3}, {8}});
  Notify(N::HIDE_APPRAISAL_VIEW);
  EXPECT_EQ(Confirmed(), -1);
  page = OpenPage<AppraisalView>(N::OPEN_APPRAISAL_VIEW);
  EXPECT_EQ(Confirmed(), 1);
  EXPECT_EQ(LitSlots(), Lines{"12 -"});

  page->Node().SetActive(false);
  page->Node().SetActive(true);
  Receive(msg::S2CDoAppraisal{State(2), 600});
  EXPECT_EQ(Confirmed(), -1) << "granted meanwhile";

  Notify(N::HIDE_APPRAISAL_VIEW);
  // With no page open there is nothing to show, so the draw is confirmed without waiting for one.
  Receive(msg::S2CDoAppraisalReady{{3}, {8}});
  EXPECT_EQ(Confirmed(), 1) << "nobody looks";
}

TEST_F(Appraisal, ARefusalOrAnUnknownDrawLeavesThePageFree) {
  // The page gets no state here, so the pair (1,0), a prize in the test of ten draws, can't be
  // resolved. The mask must fall all the same.
  Open(0, {});
  Press(page->btnFreeAppraisal);
  ErrorCode::CheckError(ErrorCode::ERR_APPRAISAL_TIMESLIMIT);
  EXPECT_FALSE(page->mask->Active());
  Press(page->btnFreeAppraisal);
  Receive(msg::S2CDoAppraisalReady{{1}, {0}});
  EXPECT_FALSE(page->mask->Active());
}

TEST_F(Appraisal, OnlyARewardThatIsReadyIsAskedFor) {
  Open(600, State(30, {2, 1, 0, 0, 0}));
  const auto& model = AppraisalProxy::Instance();
  EXPECT_TRUE(model.IsRed());
  EXPECT_EQ(Seen(page->rewards.at(0)->text) + Seen(page->rewards.at(1)->text), "已领取30次");
  Press(page->rewards.at(1)->itemCell);
  EXPECT_EQ(Sent<msg::C2SGetReward>()->index, 1);
  // The reply with 5 leaves the second reward ready; the one with 1 takes it.
  Receive(msg::S2CGetReward{1, 5});
  EXPECT_TRUE(page->rewards.at(1)->redPoint->Active());
  Receive(msg::S2CGetReward{1, 1});
  EXPECT_FALSE(page->rewards.at(1)->redPoint->Active() || model.IsRed());

  // Reward 1 is taken by now and reward 2 not reached; each has its own tip, and neither press may
  // send a request.
  for (const auto& [reward, tip] : {std::pair{1, 19911303}, {2, 19911304}}) {
    Press(page->rewards.at(reward)->itemCell);
    EXPECT_EQ(Tips(), TextOf(tip));
    Notify(N::HIDE_GET_WAY_VIEW);
  }
  EXPECT_FALSE(Sent<msg::C2SGetReward>());
  GiveItem(kToken);
  EXPECT_TRUE(model.IsRed());
  // The token is still there, but at level 29 it no longer raises the red point.
  GiveRole({.level = 29});
  EXPECT_FALSE(model.IsRed());
}

class AppraisalWheel : public DrawsTest {
 protected:
  AppraisalWheel() {
    wheel->transparentBox = Part()->Add<Image>();
    wheel->btnCancel = Part()->Add<Button>();
    wheel->togUseJade = Part()->Add<Toggle>();
    wheel->texEndTimer = Part()->Add<Text>();
    for (int i = 0; i < 14; ++i) {
      const auto box = Part();
      // Each box stands at its own number on the x axis, so the highlight's position tells which
      // box it is on.
      box->Transform().SetLocalPosition({static_cast<float>(i), 0, 0});
      // The mark is child 0 of its box, which is what a draw lights.
      SceneNode::Make("Mark", box);
      wheel->boxList.push_back(box);
    }
    wheel->prizeList = wheel->boxList;
  }
  Ref<SceneNode> Part() const { return SceneNode::Make("Part", RefTo(&wheel->Node())); }
  // A draw of the first box stops it early.
  void DrawAll() const {
    // Four starts for a stock of three leave one to spare for a run that ends early.
    for (int i = 0; i < 4; ++i) {
      wheel->StartAuto();
      Run(2);
    }
  }

  const Ref<goLuckyDraw> wheel = SceneNode::Make("Wheel")->Add<goLuckyDraw>();
};

TEST_F(AppraisalWheel, SpendsTokensAndThenJadeIfItMay) {
  wheel->token = wheel->jade = 3;
  DrawAll();
  // Without the toggle the jade stays untouched even when the tokens have run out.
  EXPECT_EQ(std::pair(wheel->token, wheel->jade), std::pair(0, 3));
  wheel->togUseJade->SetOn(true);
  wheel->StartLuckyDraw();
  EXPECT_TRUE(wheel->prizeList.at(wheel->index)->Child(0)->Active());
  DrawAll();
  EXPECT_EQ(std::pair(wheel->token, wheel->jade), std::pair(0, 0));
  EXPECT_FALSE(wheel->btnCancel->IsLive());
  Run(6);
  EXPECT_EQ(Seen(wheel->texEndTimer), "00时00分00秒");
}

TEST_F(AppraisalWheel, TheHighlightEndsOnTheChosenBox) {
  // The choice counts from 1 and wraps around the 14 boxes: 16 gives (16 - 1) % 14 = 1, and 14
  // gives 13, the last box.
  for (const auto& [chosen, box] : {std::pair{16, 1.f}, {14, 13.f}}) {
    wheel->chooseIndex(chosen);
    wheel->StartRoutine(wheel->Move());
    Run(9);
    EXPECT_FLOAT_EQ(wheel->transparentBox->Node().Transform().LocalPosition().x, box);
  }
  EXPECT_FALSE(wheel->transparentBox->IsLive());
}

}  // namespace G::rewardstest
