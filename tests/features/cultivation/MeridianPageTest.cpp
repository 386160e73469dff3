/*
 * Drives the meridian page from a closed first meridian to the last level and checks texts, red
 * points, requests and the order of its windows. Most tests set the meridians by message, open the
 * page and press an icon, after which the info panel follows the chosen meridian. Requests change
 * nothing by themselves: a test plays the server's answer as a new meridian message and reads the
 * panel again. Some items and points are given while the page is open, to show that it updates
 * without being opened anew.
 */
#include "engine/canvas/Ui.h"
#include "features/cultivation/meridians/JingMaiCells.h"
#include "features/cultivation/meridians/JingMaiInfo.h"
#include "features/cultivation/meridians/NeiGongAssembleView.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/widgets/MasterViews.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "features/role/RoleAttributeType.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/HudNotes.h"
#include "hud/main/CommonTips.h"
#include "hud/main/CommonTipsView.h"
#include "net/messages/Martial.h"
#include "net/messages/Welfare.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// Both grades have three levels.
class MeridianPage : public CultivationTest {
 protected:
  static constexpr int kOpener = 120001, kPill = 120002;

  // Sets page and info, which are empty before this. A test that needs a certain state at the
  // start gives it before the call.
  void Open() {
    Notify(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView);
    page = View<NeiGongAssembleView>();
    info = page->jingMaiInfo;
  }
  // The order matters: the meridian must be known before the page is built, and the icon exists
  // only after that. The press selects the meridian, so a further press on the same icon counts as
  // the second one.
  void OpenAt(const Meridian& meridian) {
    GiveMeridians({meridian});
    Open();
    Press(page->Icon(meridian.id));
  }
  // Reads the request without a check, so a break request must have been sent before the call.
  static std::pair<int, int> SentBreak() {
    const auto request = Sent<msg::C2SMeridianBreak>();
    return {request->id, request->step};
  }

  Ref<NeiGongAssembleView> page;
  Ref<JingMaiInfo> info;
};

TEST_F(MeridianPage, ANewRoleSeesTheFirstMeridianClosed) {
  Open();
  EXPECT_EQ(meridians.selectJingmaiId, 1);
  EXPECT_TRUE(info->goNoOpenUp->Active());
  EXPECT_FALSE(page->openJingMaiBtn->Node().Active());
  Press(info->btnOpenUp);
  // Both reasons are told for one press, and no request may go out.
  EXPECT_EQ(Tips(), TextOf(10720001) + TextOf(21800301));
  EXPECT_FALSE(Sent<msg::C2SOPenMeridian>());
}

TEST_F(MeridianPage, OpeningAlsoClaimsTheStepOfTheExperienceTrailThatWaits) {
  Open();
  Press(info->btnOpenUp);
  EXPECT_FALSE(Sent<msg::C2SLilianOpen>());
  // The trail's step is claimed by the same button, but only in this state. The press before it
  // shows that no claim is sent otherwise.
  ExperienceProxy::Instance().state = ExperienceProxy::kToOpen;
  Press(info->btnOpenUp);
  EXPECT_TRUE(Sent<msg::C2SLilianOpen>());
}

TEST_F(MeridianPage, TheNextMeridianOpensBehindAMaskAndEndsInItsTip) {
  EnterScene();
  // A meridian given by its id alone has the step Upgrade and so is open. That makes 2 the next
  // one and leaves 3 locked.
  GiveMeridians({{1}});
  Open();
  // The text is the amount needed, not the amount owned: it stays 2 and just loses its red colour
  // once two openers are there.
  EXPECT_EQ(info->openUpItem->txtItemCount->GetText(), "<color=#FF0000FF>2</color>");
  GiveItem(kOpener, 2);
  EXPECT_EQ(info->openUpItem->txtItemCount->GetText(), "2");
  EXPECT_TRUE(page->Icon(2)->stage2Img->Node().Active());
  EXPECT_TRUE(page->Icon(2)->redPoint->Active());
  EXPECT_TRUE(page->Icon(3)->lockImg->Node().Active());
  Press(page->openJingMaiBtn);
  EXPECT_TRUE(Sent<msg::C2SOPenMeridian>());

  Receive(msg::S2COPenMeridian{.meridianId = 2});
  Receive(Wire(Meridian{2}));
  // The mask takes the click while the opening plays. It must be gone by the time the tip is
  // shown, or the page would stay blocked.
  EXPECT_FALSE(Ui::Click(page->Icon(1)));
  ASSERT_TRUE(Until([] { return bool(View<CommonTipsView>()); }));
  EXPECT_FALSE(page->imgMask->Node().Active());
  EXPECT_EQ(page->Icon(2)->txtXiuWei->GetText(), TextOf(12010101));
}

TEST_F(MeridianPage, OtherGainTipsWaitForTheOpeningOnlyWhileThePageIsThere) {
  EnterScene();
  Open();
  Receive(msg::S2COPenMeridian{.meridianId = 1});
  // This tip belongs to another gain and arrives during the opening, so it is held back. Closing
  // the page has to release it, because the opening can't end there any more.
  NoteSender::SendAny(NotificationConstant::SHOW_COMMON_TIPS_VIEW, 2,
                      std::to_string(static_cast<int>(CommonTipsType::XiuweiUp)));
  EXPECT_FALSE(View<CommonTipsView>());
  Notify(NotificationConstant::HIDE_WUXUE_PANEL_VIEW);
  EXPECT_TRUE(View<CommonTipsView>());
}

TEST_F(MeridianPage, InnerPowerBuysALevel) {
  // One point short of the 200 that the level costs, so the amount is red and the button refuses
  // the click.
  GivePoint(ResourcePointType::NEILI, 199);
  OpenAt({3});
  EXPECT_EQ(info->txtLevel->GetText(), TextOf(25882011) + "(1/3)");
  // The value in brackets is what the next level would bring.
  EXPECT_EQ(info->txtAttributeValues.at(1)->GetText(), "12 <color=#179D01FF> (24)</color>");
  EXPECT_EQ(info->txtNeiLiNum->GetText(), "<color=#FF0000FF>200</color>");
  EXPECT_FALSE(Ui::Click(info->btnLevelUp));

  Receive(msg::S2CXiuWeiFrist{.levelId = 1});
  GivePoint(ResourcePointType::NEILI, 200);
  EXPECT_EQ(page->leftCommonView->txtNeiLi->GetText(), "200");
  EXPECT_TRUE(page->Icon(3)->redPoint->Active());
  Press(info->btnLevelUp);
  EXPECT_EQ(Sent<msg::C2SMeridianUplevel>()->id, 3);

  // Grade 2, level 3 is the end of both grades, so the upgrade part makes room for the final one.
  Receive(Wire(Meridian{.id = 3, .grade = 2, .level = 3}));
  EXPECT_TRUE(info->goMax->Active());
  EXPECT_FALSE(info->goUpgrade->Active());
}

TEST_F(MeridianPage, OneThatIsNotTheNextSaysWhichComesFirst) {
  OpenAt({1});
  // Meridian 1 is open, which makes 2 the next. Meridian 5 therefore gets a text in place of the
  // button.
  Press(page->Icon(5));
  EXPECT_EQ(info->txtOpenUp->GetText(), Localized(70002581, TextOf(12010002)));
  EXPECT_FALSE(info->btnOpenUp->Node().Active());
}

TEST_F(MeridianPage, ABreakThroughTakesAChallengeAndTwoMaterials) {
  EnterScene();
  GivePoint(ResourcePointType::COPPER, 500);
  // Level 3 is the last of grade 1, the point where a break through is due.
  OpenAt({.id = 3, .level = 3});
  EXPECT_EQ(info->finish.txtNeed->GetText(), Localized(22000010, TextOf(10720002), "<color=#3160A5FF>2个</color>"));
  Press(info->submit.button);
  // The pair is the meridian and the action. In this test submitting goes out as 2, finishing as 4
  // and the challenge as 1.
  EXPECT_EQ(SentBreak(), std::pair(3, 2));
  Receive(Wire(Meridian{.id = 3, .step = JingMaiStep::Challenge, .level = 3}));
  EXPECT_EQ(info->txtSubmit->GetText(), "已提交");

  // Taking the copper away after the submission shows that the text follows what is owned now, not
  // what was submitted earlier.
  GivePoint(ResourcePointType::COPPER, 0);
  Receive(Wire(Meridian{.id = 3, .step = JingMaiStep::FinishBreak, .level = 3}));
  EXPECT_EQ(info->txtSubmit->GetText(), "提交") << "it's still missing";
  GivePoint(ResourcePointType::COPPER, 500);
  EXPECT_TRUE(info->gofinishChallenge->Active());
  // The challenge is done and the copper is there, but the two pills are still missing, so
  // finishing is refused until they are given.
  EXPECT_FALSE(Ui::Click(info->finish.button));
  GiveItem(kPill, 2);
  Press(info->finish.button);
  EXPECT_EQ(SentBreak(), std::pair(3, 4));

  // Back at the step Upgrade with both materials owned: finishing is still refused, because the
  // challenge has to come first.
  Receive(Wire(Meridian{.id = 3, .level = 3}));
  EXPECT_FALSE(Ui::Click(info->finish.button));
  Heard entry(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE);
  Press(info->btnChallenge);
  EXPECT_EQ(SentBreak(), std::pair(3, 1));
  // Besides the request, the press opens the dungeon's entry by notification, with the dungeon as
  // its payload.
  EXPECT_EQ(entry.Take<Ptr<DungeonInfoVO>>().at(0)->dungeonID, 4102);
}

TEST_F(MeridianPage, ASecondPressOffersToReplaceOrRemoveTheArt) {
  GiveBooks({{.id = 21, .item = TestBook::kInner, .stars = 1}, {.id = 22, .item = TestBook::kInner2}});
  // The message in OpenAt adds meridian 7 and leaves this one as it is. The rest of the test needs
  // both.
  GiveMeridians({{1, TestBook{.id = 12, .item = TestBook::kInner2}}});
  OpenAt({7, TestBook{.id = 11, .item = TestBook::kInner}});
  EXPECT_TRUE(page->Icon(7)->redPoint->Active()) << "the bag has a better copy";
  // Number 22 is the same art as the one placed here and no better, so there is no red point.
  EXPECT_FALSE(page->Icon(1)->redPoint->Active());
  EXPECT_FALSE(page->buttonPanel->Active());
  Press(page->Icon(7));
  // The buttons are placed by the icon that was pressed, at a fixed offset from it.
  EXPECT_EQ(page->buttonPanel->Rect()->Anchored(), page->Icon(7)->Node().Rect()->Anchored() + Vector2(120, -42));

  Press(page->btnReplace);
  // The info panel and the replace panel take turns: going back from the list shows the info
  // again.
  EXPECT_FALSE(info->Node().Active());
  const auto rows = page->replacePanel->Node().AllBelow<WuXueReplaceItem>();
  ASSERT_EQ(rows.size(), 1u) << "the other art is in meridian 1";
  Press(rows.front()->btnReplace);
  const auto request = Sent<msg::C2SAddSkillInMeridian>();
  EXPECT_EQ(request->meridianId, 7);
  EXPECT_EQ(request->id, 21);
  Press(page->replacePanel->btnBack);
  EXPECT_TRUE(info->Node().Active());

  Press(page->Icon(7));
  Press(page->btnRemove);
  EXPECT_EQ(Sent<msg::C2SDownSkillInMeridian>()->meridianId, 7);
  Receive(msg::S2CDownSkillInMeridian{.meridianId = 7});
  EXPECT_TRUE(page->Icon(7)->add->Active());
}

TEST_F(MeridianPage, TheLaddersShowTheRungAndWhatTheNextBrings) {
  struct Case {
    int total;
    std::string level, progress, bonus;
  };
  // The rungs are at 10, 20 and 30. A total of 9 is still level 0 and shows what level 1 would
  // bring, 10 reaches level 1, and 90 is past the last rung, so there is no next bonus.
  const Case cases[] = {
      {9, "Lv.0 (未激活)", Localized(19910112, 9, 10), " <color=#179D01FF>+10</color>"},
      {10, "Lv1", Localized(19911096, 10, 20), " +10 <color=#179D01FF>(下一级: +20)</color>"},
      {90, "Lv.3(已满级)", Localized(19911097, 30), " +30"},
  };
  Open();
  for (const auto& c : cases) {
    // The first number is the star total and the second the one under test. The star ladder at the
    // end reads that 7, as 7 of 10.
    Receive(msg::S2CMartialAchievement{7, c.total});
    Press(page->leftCommonView->btnXiuWei);
    const auto popUp = View<XiuWeiMasterView>();
    EXPECT_EQ(popUp->ladder.txtLevel->GetText(), c.level);
    EXPECT_EQ(popUp->ladder.txtInfo->GetText(), c.progress);
    EXPECT_EQ(popUp->ladder.attributeList.at(1)->GetText(),
              RoleAttributeType::GetRoleAttributeNameByTypeId(11) + c.bonus);
    // The window has to close here, so that the next case opens a new one with the new total.
    Press(popUp->btnMaskBg);
    EXPECT_FALSE(popUp);
  }
  EXPECT_EQ(page->leftCommonView->txtXiuWei->GetText(), "3");
  Press(page->leftCommonView->btnStar);
  EXPECT_EQ(View<StarMasterView>()->ladder.txtInfo->GetText(), Localized(19911094, 7, 10));
}

}  // namespace G
