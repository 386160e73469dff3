/*
 * Feeds channelling state from the server to the model and checks the page, the result window, the
 * requests and the notices that follow. The cap behind the percentages and the warning comes from
 * the cultivation level, so GiveState sends that level before the state. A run that was sent
 * blocks the next until it is answered, and a short pause also swallows double taps, which is why
 * some tests let a second pass between presses. Sent takes a message out, so asking twice shows
 * whether there was a second one.
 */
#include "engine/canvas/Ui.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/InternalForceVO.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/cultivation/channelling/PopMgr.h"
#include "features/cultivation/channelling/YunGongMediator.h"
#include "features/cultivation/channelling/YunGongResultMediator.h"
#include "features/cultivation/widgets/NeigongCircle.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Asked.h"
#include "tests/GiveItem.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/Tap.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G {

// Two runs a day are free; the cap of cultivation level 2 is 2000.
class Channelling : public CultivationTest {
 protected:
  Channelling() { OpenFeature(OpenSystemType::OPEN_SYSTEM_YUNGONG); }

  // Callers name just the fields they care about. The seat id and the last time are overwritten
  // here, whatever was passed.
  static void GiveState(msg::S2CMartialDaZuoTai state) {
    Receive(msg::S2CXiuWeiFrist{.levelId = 2});
    state.dazuotaiId = 2;
    state.lastTime = kNow;
    Receive(std::move(state));
  }
  static Ref<YunGongView> OpenPage() {
    Notify(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::YunGongView);
    return View<YunGongView>();
  }

  YunGongProxy& model = YunGongProxy::Instance();
};

TEST_F(Channelling, ThePageShowsIncomeInnerPowerAndRules) {
  const auto page = OpenPage();
  EXPECT_EQ(page->txtPercentage->GetText(), "0%") << "without a level the cap is 0";

  // The bonuses add to the base by the minute: 20 + 5 gives the 25 shown, and 300 + 7 gives 307.
  // The 25% is 500 of the cap of 2000.
  DragonTowerProxy::Instance().BonusNeiLi = 5;
  DragonTowerProxy::Instance().BonusMoney = 7;
  GiveState({.neili = 500, .sumCount = 1, .freeCount = 1});
  EXPECT_EQ(page->txtNeiliNum->GetText(), "500/2000");
  EXPECT_EQ(page->txtPercentage->GetText(), "25%");
  EXPECT_EQ(page->txtExp->GetText(), "25/分钟");
  EXPECT_EQ(page->neiLi.txtBase->GetText(), "20");
  EXPECT_EQ(page->money.txtDragon->GetText(), "7");
  EXPECT_EQ(page->money.txtTotal->GetText(), "307");
  EXPECT_EQ(page->txtDes1->GetText(), Localized(19910037, 120, 10));
  EXPECT_EQ(page->txtDes2->GetText(), Localized(19910038, 10, 25));

  Receive(msg::S2CMartialDaZuoTaiFrist{});  // the next day
  EXPECT_EQ(page->txtDes1->GetText(), Localized(19910037, 120, 0));

  // The new seat gives 35 in all, of which 5 is still the tower's bonus. The 9000 given next is
  // shown as 2000, as the page doesn't go past the cap.
  Receive(msg::S2CMartialChangeDaZuoTai{.dazuotaiId = 3});
  EXPECT_EQ(page->neiLi.txtTotal->GetText(), "35");
  GivePoint(ResourcePointType::NEILI, 9000);
  EXPECT_EQ(page->txtNeiliNum->GetText(), "2000/2000");

  Press(page->btnIntroduction);
  EXPECT_FALSE(page->goEarnInfo->Active());
  Press(page->btnReturn);
  EXPECT_FALSE(page->goIntroduction->Active());
}

TEST_F(Channelling, RunsAreFreeThenPaidThenUsedUp) {
  GiveVip(4);
  GiveState({.freeCount = 1});
  const auto page = OpenPage();
  const auto& run = page->run;
  EXPECT_EQ(run.txtYunGong->GetText(), TextOf(19910100));
  // One free run is left of two, and VIP level 4 adds two paid ones, which makes 3.
  EXPECT_EQ(run.txtDayNum->GetText(), "3");
  EXPECT_TRUE(page->imgYunGongRedPoint->Active());
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::JINGMAIN_YUNGONG));
  Tap(run.btnYunGong);
  EXPECT_TRUE(Sent<msg::C2SMartialDaZuoTaiRun>());
  Press(run.btnYunGong);
  EXPECT_FALSE(Sent<msg::C2SMartialDaZuoTaiRun>()) << "the first one may have been the last free one";

  Receive(msg::S2CMartialDaZuoTaiFrist{.freeCount = 2, .payCount = 1});
  EXPECT_EQ(run.txtYunGong->GetText(), "70元宝  运功");
  EXPECT_FALSE(page->imgYunGongRedPoint->Active());
  GivePoint(ResourcePointType::GOLDINGOT, 70);
  Tap(run.btnYunGong);
  EXPECT_FALSE(Sent<msg::C2SMartialDaZuoTaiRun>()) << "the second of a double tap, after a quick answer";
  Run(1);
  Press(run.btnYunGong);
  EXPECT_TRUE(Sent<msg::C2SMartialDaZuoTaiRun>());

  AnyAsked::NoAnswer();  // the server has refused it
  Run(1);
  Heard prompt(NotificationConstant::HANDLER_GOLD_NOT_HAVE);
  // GivePoint sets the balance rather than adding to it: 64 of the 70 needed leaves 6 missing, the
  // number the prompt asks for.
  GivePoint(ResourcePointType::GOLDINGOT, 64);
  Press(run.btnYunGong);
  EXPECT_EQ(prompt.Take<Ptr<GoldNotHaveMessage>>().at(0)->GoldNeedNum, 6);

  Receive(msg::S2CMartialDaZuoTaiFrist{.freeCount = 2, .payCount = 2});
  EXPECT_EQ(run.txtYunGong->GetText(), "剩余运功次数0");
  // Goes past the button straight to the model, which must refuse by itself once free and paid
  // runs are used up, without even a prompt for gold.
  model.OnSendYunGong();
  Settle();
  EXPECT_EQ(prompt.Times(), 0);
  EXPECT_FALSE(Sent<msg::C2SMartialDaZuoTaiRun>());
}

// The store holds 2000.
TEST_F(Channelling, WhoeverWouldLoseAWholeRunIsAskedFirst) {
  GiveVip(4);
  Heard prompt(NotificationConstant::HANDLER_GOLD_NOT_HAVE);
  // At 1999 one point still fits, so the run starts unasked. At 2000 the whole gain would be lost,
  // so the question comes first, for a free run as for a paid one.
  for (const auto& [held, freeUsed, asked] : {std::tuple(1999, 1, false), {2000, 1, true}, {2000, 2, true}}) {
    SCOPED_TRACE(std::to_string(held) + " " + std::to_string(freeUsed));
    GiveState({.neili = held, .freeCount = freeUsed});
    Run(1.2f);
    Press(OpenPage()->run.btnYunGong);
    EXPECT_EQ(prompt.Times(), 0) << "what is lacking matters only after a yes";
    EXPECT_EQ(bool(Sent<msg::C2SMartialDaZuoTaiRun>()), !asked);
    GivePoint(ResourcePointType::GOLDINGOT, 100);
    if (!asked) continue;
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_TRUE(Sent<msg::C2SMartialDaZuoTaiRun>());
  }
}

TEST_F(Channelling, ARunShowsItsResultAndOffersTheNext) {
  GiveState({});
  const auto page = OpenPage();
  Receive(msg::S2CMartialDaZuoTaiRun{
      .sumCount = 1, .freeCount = 1, .nomalAwards = {{100058, 40}, {100002, 600}, {120001, 1}}, .neili = 40});
  const auto result = View<YunGongResultView>();
  EXPECT_EQ(result->txtYunGongTimeNum->GetText(), "02:00:00");
  EXPECT_EQ(result->award->listName.at(1)->GetText(), TextOf(10700002) + "  600");
  EXPECT_EQ(result->run.txtDayNum->GetText(), "1");
  EXPECT_FALSE(result->btnGotoRec->Node().Active());
  EXPECT_FALSE(page->effectRoot1->Active());
  EXPECT_EQ(model.NeiLi(), 40);

  Press(result->run.btnYunGong);
  EXPECT_TRUE(Sent<msg::C2SMartialDaZuoTaiRun>());
  // A run lasts 120 minutes plus 10 for each earlier one that day, up to 25. Three came before
  // this fourth, so 30 is cut to 25 and the time is 02:25:00, while the first run above had no
  // extra.
  Receive(msg::S2CMartialDaZuoTaiRun{.sumCount = 4, .freeCount = 2, .payCount = 2});
  EXPECT_EQ(result->txtYunGongTimeNum->GetText(), "02:25:00");
  EXPECT_TRUE(result->award->txtNoAward->Active());
  EXPECT_FALSE(Ui::Click(RefTo(&result->run.btnYunGong->Node())));

  Press(result->btnClose);
  EXPECT_TRUE(page->effectRoot1->Active());
}

TEST_F(Channelling, TheTimeAwayIsReportedOnceTheMainScreenHasAsked) {
  // These 90 seconds arrive before the flag is set and are not reported later either. Once it is
  // set, a time of 0 still opens nothing, and 3723 seconds read as 01:02:03.
  GiveState({.guajiTime = 90});
  model.showYunGongResult = true;
  GiveState({.guajiTime = 0});
  EXPECT_FALSE(View<YunGongResultView>());

  GiveState({.guajiTime = 3723, .nomalAwards = {{100058, 40}}});
  const auto result = View<YunGongResultView>();
  EXPECT_EQ(result->txtYunGongTimeNum->GetText(), "01:02:03");
  EXPECT_FALSE(result->award->listAward.at(1)->Node().Active());
  EXPECT_FALSE(result->goYunGong->Active());
  Press(result->btnGotoRec);
  EXPECT_FALSE(result);
  EXPECT_TRUE(View<YunGongView>());
}

TEST_F(Channelling, InnerPowerIsAskedForOnceAMinute) {
  GiveState({.neili = 2000});
  Run(55);
  EXPECT_FALSE(Sent<msg::C2SMartialDaZuoTaiTick>());
  Run(10);
  EXPECT_TRUE(Sent<msg::C2SMartialDaZuoTaiTick>());
  EXPECT_FALSE(Sent<msg::C2SMartialDaZuoTaiTick>());

  Heard synced(NotificationConstant::SYNC_NEILI), flowsAgain(NotificationConstant::OPEN_YUNGON);
  Receive(msg::S2CMartialDaZuoTaiTick{.neili = 2500});
  EXPECT_EQ(model.NeiLi(), 2500);
  EXPECT_EQ(synced.Times(), 0);
  // The notice marks the fall from full to below the cap of 2000. The step to 1999 crosses it;
  // 1998 is already below, so it isn't told again.
  model.SyncNeiLi(1999);
  model.SyncNeiLi(1998);
  EXPECT_EQ(flowsAgain.Times(), 1);
}

TEST_F(Channelling, NumbersPopUntilInnerPowerIsFull) {
  DragonTowerProxy::Instance().BonusNeiLi = 5980;  // 100 a second
  GiveState({.neili = 10});
  auto root = OpenPage()->goNieLiPopRoot;
  // With the pop taken away no numbers appear at all. Closing and opening the page sets it up
  // again, and the root must then be fetched anew from the new page.
  PopMgr::Instance().RemovePop(YunGongView::kPop);
  Run(1.5f);
  EXPECT_EQ(root->ChildCount(), 0);

  Press(View<WuXuePanelView>()->btnClose);
  root = OpenPage()->goNieLiPopRoot;
  Run(0.5f);
  ASSERT_GT(root->ChildCount(), 0);
  EXPECT_EQ(root->Child(0)->Get<Text>()->GetText(), "+33");
  model.SyncNeiLi(2000);
  Run(2);
  EXPECT_EQ(root->ChildCount(), 0);

  // 20 a minute.
  Press(View<WuXuePanelView>()->btnClose);
  DragonTowerProxy::Instance().BonusNeiLi = 0;
  GiveState({.neili = 10});
  root = OpenPage()->goNieLiPopRoot;
  // At 20 a minute one whole point takes three seconds. After two there is nothing to show, and
  // after three and a half a single +1.
  Run(2);
  EXPECT_EQ(root->ChildCount(), 0);
  Run(1.5f);
  ASSERT_EQ(root->ChildCount(), 1);
  EXPECT_EQ(root->Child(0)->Get<Text>()->GetText(), "+1");
}

TEST_F(Channelling, TheDialTurnsWhileHeldAndCompletesOnce) {
  const auto node = SceneNode::Make("Dial", RefTo(&OpenPage()->Node()));
  node->Add<Image>();
  const auto dial = node->Add<NeigongCircle>();
  int completed = 0;
  dial->rotationSpeed = 7;
  dial->OnComplete = [&] { ++completed; };

  // Letting go after 0.2 seconds stops the dial short of its end, and it doesn't finish by itself.
  // The second hold lasts long enough, and the callback runs once although the hold goes on.
  Ui::Press(node);
  Run(0.2f);
  Ui::Release(node);
  Run(2);
  EXPECT_EQ(completed, 0);
  Ui::Press(node);
  Run(2);
  EXPECT_EQ(completed, 1);
  EXPECT_NEAR(node->Transform().LocalEuler().z, 126, 0.01);
  EXPECT_FALSE(Ui::Press(node));
}

TEST_F(Channelling, AnInnerForceKeepsItsRowForAnUnknownLevel) {
  InternalForceVO force;
  const auto row = Find<InternalForcePo>(20002);
  force.Init(row->type, row->lv);
  EXPECT_GT(force.listPo.size(), 1u);
  // No row has this level, so the force keeps the id found by the first Init instead of being left
  // without a row.
  force.Init(row->type, 999);
  EXPECT_EQ(force.id, 20002);
}

}  // namespace G
