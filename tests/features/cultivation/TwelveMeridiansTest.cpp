/*
 * Drives the meridian page and its quest window from server messages and presses, and checks their
 * texts, buttons, requests and red points. A meridian goes through two stages: tasks are handed in
 * on the quest window until it can be activated, then it is fed on the page, where a skill has to
 * be activated before the next level. Both views follow the shared proxy, so a message that
 * arrives while one is open must change it in place. Animations and delayed closing need Run
 * before their outcome can be read.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/MeridiansProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/twelve/MeridiansMediator.h"
#include "features/cultivation/twelve/MeridiansScrollRect.h"
#include "features/cultivation/twelve/TwelveMeridiansView.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/Heard.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// The first meridian has skills at its levels 2 and 3, the top; the other two end at level 2.
class TwelveMeridians : public CultivationTest {
 protected:
  using Info = msg::ZhengJingInfo;
  static constexpr int kFirst = 131001, kSecond = 131002, kThird = 131003;
  // One kFeed is worth 100 experience: in the red point test two of them cover a gap of 200 but
  // not one of 201.
  static constexpr int kFeed = 120011, kRichFeed = 120012, kScroll = 120013, kSkill = 410761, kSkill2 = 410762;
  static constexpr int kTask = 5595011;  // and the five after it; the n-th takes n + 1 wolves

  static void Give(std::vector<Info> all) { Receive(msg::S2CNewZhengJingResp{.newList = std::move(all)}); }
  // Keeps the page for Shown and LitDot, which can't be called before this or another assignment
  // to page.
  void Open() {
    Notify(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::TwelveMeridians);
    page = View<TwelveMeridiansView>();
  }
  // Row 0 is the power.
  std::string Shown(int row) const {
    // A row that can still grow reads as "now>next", such as "10>20"; without a shown gain it is
    // the value alone.
    const auto item = page->attributes.rows.at(row);
    return item->texAttrValue->GetText() + (item->texAttrUp->Node().Active() ? ">" + item->texAttrUp->GetText() : "");
  }
  // Gives the index of the first lit dot, or -1 when none is lit.
  int LitDot() const {
    for (const auto& dot : page->circleBottonParent->Children()) {
      if (dot->Find("High")->Active()) return dot->Index();
    }
    return -1;
  }

  TwelveMeridiansProxy& model = TwelveMeridiansProxy::Instance();
  Ref<TwelveMeridiansView> page;
};

TEST_F(TwelveMeridians, AClosedMeridianShowsAllThatItCanBecome) {
  // Nothing was given, so the first meridian is closed, and its rows carry final values without a
  // gain. It has two skills, which leaves the third button hidden.
  Open();
  EXPECT_TRUE(page->panelNotActive->Active());
  EXPECT_EQ(Shown(0), "757");
  EXPECT_EQ(Shown(2), "8");
  EXPECT_FALSE(page->meridiansSkills.at(2)->Node().Active());
  Press(page->meridiansSkills.at(1));
  EXPECT_EQ(page->tips.name->GetText(), TextOf(12019102));
  Press(page->tips.btnClose);
  EXPECT_FALSE(page->tips.panel->Active());
}

TEST_F(TwelveMeridians, FeedingAsksForJustEnoughAndASkillHoldsTheLevel) {
  Give({{kFirst, 1, 50}});
  GiveItem(kFeed, 7);
  Open();
  EXPECT_EQ(page->txtExp->GetText(), "50/300");
  EXPECT_EQ(Shown(1), "10>20");
  EXPECT_EQ(Shown(2), "0>4");
  // 250 experience are lacking, and at 100 apiece that takes 3 of the 7 held.
  Press(page->itemsLvUp.at(0)->btnCell);
  const auto feed = Sent<msg::C2SZhengJingUseItemReq>();
  EXPECT_EQ((std::array{feed->table_id, feed->item_id, feed->count}), (std::array{kFirst, kFeed, 3}));

  // Level 2 has a skill that isn't activated yet, so feeding gives way to the skill's cost. The
  // button refuses the click until both scrolls are held.
  Receive(msg::S2CZhengJingUseItemResp{.info = New<Info>(kFirst, 2, 50)});
  EXPECT_FALSE(page->panelLevelUp->Active());
  EXPECT_EQ(Shown(0), "36>236");
  EXPECT_EQ(page->itemsGetSkill.at(0)->txtItemCount->GetText(), "<color=#FF00FF>0/2</color>");
  EXPECT_FALSE(Ui::Click(page->btnActiveSkill));
  GiveItem(kScroll, 2);
  Press(page->btnActiveSkill);
  EXPECT_EQ(Sent<msg::C2SZhengJingSkillActivityReq>()->table_id, kFirst);

  // With the skill in the list the page goes back to feeding, now toward 800.
  Receive(msg::S2CZhengJingSkillActivityResp{.info = New<Info>(kFirst, 2, 50, std::vector{kSkill})});
  EXPECT_EQ(page->txtExp->GetText(), "50/800");
  EXPECT_FALSE(page->meridiansSkills.at(0)->lock->Active());
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  // None of the rich feed is held, so the press asks where to get it instead of feeding.
  Press(page->itemsLvUp.at(1)->btnCell);
  EXPECT_EQ(sources.Take<List<int>>().at(0).at(0), kRichFeed);
}

TEST_F(TwelveMeridians, TheCarouselStartsOnOneThatCanGrowAndStaysInTheList) {
  // The first meridian is at its top with both skills, so the page opens on the second, at index
  // 1.
  Give({{kFirst, 3, 0, {kSkill, kSkill2}}, {kSecond, 1}});
  Open();
  EXPECT_EQ(LitDot(), 1);
  // At the first meridian there is nothing further left, so the button switches off. Its top level
  // shows a text in place of the numbers.
  Press(page->btnLeft);
  EXPECT_EQ(page->txtExp->GetText(), TextOf(19911166));
  EXPECT_FALSE(page->hint->Node().Active());
  EXPECT_FALSE(page->btnLeft->interactable);
  Run(0.5f);
  EXPECT_EQ(page->scrollRect->GetMainIdx(), 0);

  // A drag far longer than the list must stop at its last entry. The third meridian wasn't given
  // and shows as closed.
  Ui::Drag(RefTo(&page->scrollRect->Node()), {-4000, 0});
  Run(0.5f);
  EXPECT_EQ(page->scrollRect->GetMainIdx(), 2);
  EXPECT_EQ(LitDot(), 2);
  EXPECT_TRUE(page->panelNotActive->Active());

  const SceneNode& carousel = page->scrollRect->Node();
  // The wheel acts on what lies under the mouse, so the carousel's middle is turned into screen
  // coordinates first.
  const Vector2 middle = Canvas::Of(carousel)->Camera()->WorldToScreen(carousel.Transform().Position());
  Input::MoveMouse(middle.x, middle.y);
  Input::Wheel(1);
  Run(0.5f);
  EXPECT_EQ(page->scrollRect->GetMainIdx(), 1);
  EXPECT_FALSE(page->panelNotActive->Active()) << "the page shows it, too";
}

TEST_F(TwelveMeridians, TheRedPointWantsTheSkillsCostOrEnoughFeed) {
  GiveItem(kFeed, 2);
  // Two feeds cover 200: 100/300 is red and 99/300 isn't. At 700/800 they would be enough, but the
  // skill comes first and no scroll is held. The second meridian ends at level 2, so feed no
  // longer matters.
  const std::pair<Info, bool> cases[] = {
      {{kFirst, 1, 100}, true},           {{kFirst, 1, 99}, false},   {{kFirst, 2, 700}, false},
      {{kFirst, 2, 700, {kSkill}}, true}, {{kSecond, 2, 900}, false},
  };
  for (const auto& [info, red] : cases)
    EXPECT_EQ(model.IsRedByZhengJingInfo(info), red) << info.level << " " << info.exp;
  Give({{kFirst, 1, 100}});
  EXPECT_FALSE(model.IsTwelveMerdianLvUpRed()) << "the trail of experience comes first";
  ExperienceProxy::Instance().state = ExperienceProxy::kFinished;
  EXPECT_TRUE(model.IsTwelveMerdianLvUpRed());
  // A meridian at level 0 doesn't count as open.
  Give({{kFirst, 0}});
  EXPECT_FALSE(model.IsTwelveMerdianLvUpOpen());
}

TEST_F(TwelveMeridians, TasksAreHandedInUntilTheMeridianCanBeActivated) {
  EnterScene();
  Notify(NotificationConstant::SHOW_MERIDIANS_VIEW);
  const auto window = View<MeridiansView>();
  EXPECT_FALSE(window->list.at(0)->Node().Active());

  // The finished list has an empty entry and a repeated one, and both must be tolerated. Task 1
  // then reads 2/2 although no such quest is held.
  Receive(msg::S2CZhengJingResp{kFirst, 0, "5595011,,5595011"});
  GiveQuests({{.id = kTask + 2, .count = 1}});
  EXPECT_EQ(window->list.at(0)->txtTarget->GetText(), "击退2只野狼 (<color=#4FAE41FF>2/2</color>)");
  EXPECT_EQ(window->list.at(2)->txtTarget->GetText(), "击退4只野狼 (<color=#FF0000FF>1/4</color>)");
  EXPECT_TRUE(window->list.at(2)->btnGo->Node().Active());
  EXPECT_FALSE(window->suiList.at(2)->catchesTouches);
  EXPECT_FALSE(RedPointMgr::CheckState(RedPointType::MERIDIANS));

  // The third task takes 4 wolves, so the count of 4 lights the red point and makes the reward
  // ready to receive.
  GiveQuests({{.id = kTask + 2, .count = 4}});
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::MERIDIANS));
  Press(window->list.at(2)->btnReceive);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, kTask + 2));

  // Status 2 closes the window, and the held reference turns empty with it.
  Receive(msg::S2CZhengJingResp{kSecond, 2, ""});
  EXPECT_FALSE(window);
}

TEST_F(TwelveMeridians, GoingToATaskClosesTheQuestWindow) {
  EnterScene();
  Receive(msg::S2CZhengJingResp{kFirst, 0, ""});
  GiveQuests({{.id = kTask + 2, .count = 1}});
  Notify(NotificationConstant::SHOW_MERIDIANS_VIEW);
  EXPECT_FALSE(View<MeridiansView>()->list.at(1)->btnGo->Node().Active()) << "a task that isn't held";
  Press(View<MeridiansView>()->list.at(2)->btnGo);
  EXPECT_FALSE(View<MeridiansView>());
}

TEST_F(TwelveMeridians, AnActivatedMeridianIsShownOnItsPage) {
  Receive(msg::S2CZhengJingResp{kSecond, 1, ""});
  Notify(NotificationConstant::SHOW_MERIDIANS_VIEW);
  const auto window = View<MeridiansView>();
  Press(window->btnActivation);
  // The second press comes before any answer and must not ask again. Sent hands a message out
  // once, so the second check below proves that a single request went out.
  Press(window->btnActivation);
  Notify(NotificationConstant::UPDATE_MERIDIANS_VIEW);
  Run(3);
  EXPECT_TRUE(Sent<msg::C2SZhengJingActivityReq>());
  EXPECT_FALSE(Sent<msg::C2SZhengJingActivityReq>());

  page = View<TwelveMeridiansView>();
  EXPECT_EQ(LitDot(), 1);
  // The choice that led the page to the second meridian is used up, so it can't steer a later
  // opening.
  EXPECT_EQ(model.selectMeridian, -1);
  Give({{kSecond, 1}});
  EXPECT_EQ(page->txtExp->GetText(), "0/400");
}

}  // namespace G
