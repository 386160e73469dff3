/*
 * Checks the martial panel as a frame: which tabs it lets in, which page it shows under them, and
 * what it tells a page on closing. Opening goes through one note with a tab number and an optional
 * type, and the panel passes this on as a note to the page. The Heard objects must exist before
 * the panel opens, or they would miss these notes.
 */
#include "engine/widgets/ScrollView.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

class MartialPanel : public MartialTest {
 protected:
  static void Open(int tab, engine::Str type = {}) {
    G::NoteSender::SendAny(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, tab, type);
    Settle();
  }
  static engine::Ref<G::WuXuePanelView> Panel() { return View<G::WuXuePanelView>(); }
  static engine::Ref<engine::SceneNode> Tab(int tab) { return Panel()->cwd->M_TabObjList.at(tab); }
};

TEST_F(MartialPanel, AClosedFeatureRefusesItsTab) {
  // A refused tab gives the tip and must not leave an empty panel behind.
  for (const int tab : {1, 2, 3, 6}) {
    Open(tab);
    EXPECT_EQ(Tips(), TextOf(21800788)) << tab;
  }
  EXPECT_FALSE(Panel());
  Open(4);
  EXPECT_TRUE(View<G::WuXueParcelView>()) << "the bag opens although its tab is hidden";
  EXPECT_FALSE(Tab(4)->Active());
  // Opening a feature does not show its tab by itself here; the tab is checked after the note that
  // follows.
  OpenFeature(G::OpenSystemType::OPEN_SYSTEM_WUXUEBAG);
  Notify(G::NotificationConstant::OPEN_YUNGON);
  EXPECT_TRUE(Tab(4)->Active());
  EXPECT_FALSE(Panel()->scrollRect->vertical);
}

TEST_F(MartialPanel, TabsSwitchPagesAndClosingTellsThem) {
  OpenFeatures({G::OpenSystemType::OPEN_SYSTEM_STUDY, G::OpenSystemType::OPEN_SYSTEM_WUXUEBAG});
  Heard study(G::NotificationConstant::SHOW_WUXUE_STUDY_VIEW), skillsHidden(G::NotificationConstant::HIDE_SKILL_VIEW),
      closed(G::NotificationConstant::CLOSE_WUXUE_STUDY_VIEW);
  Open(4);
  EXPECT_EQ(skillsHidden.Times(), 1);
  EXPECT_EQ(Panel()->txtTitle->GetText(), TextOf(19910012));
  EXPECT_EQ(View<G::WuXueParcelView>()->txtTabs.at(0)->GetText(), "内功背包");

  Press(Tab(3));
  // Page 3 is already open, so asking for it again must not show it a second time: one note is
  // expected in all.
  Open(3);
  EXPECT_EQ(Panel()->txtTitle->GetText(), "研习");
  EXPECT_FALSE(View<G::WuXueParcelView>());
  const auto pages = study.Take<engine::Ref<engine::SceneNode>>();
  ASSERT_EQ(pages.size(), 1u);
  EXPECT_EQ(pages.front()->Parent(), Panel()->tabParent);

  Press(Panel()->btnClose);
  // The panel has been closed by its button. A late note to hide it must not tell the study page a
  // second time, hence one closing note.
  Notify(G::NotificationConstant::HIDE_WUXUE_PANEL_VIEW);
  EXPECT_FALSE(Panel());
  EXPECT_EQ(closed.Times(), 1);
}

TEST_F(MartialPanel, OpenedForOneMeridianItHasNoTabs) {
  struct Page : G::Mediator {
    Page() { On(G::NotificationConstant::SHOW_TWELVEMERIDIANS_VIEW, &Page::Show); }
    void Show(const G::Note& note) { types += note.type.Text(); }
    std::string types;
  } page;
  // The mediator lives on the stack and is registered by reference, so it has to be removed before
  // the test ends.
  G::Facade::RegisterMediator(page);
  G::NoteSender::SendAny(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, 5, "3");
  EXPECT_EQ(G::TwelveMeridiansProxy::Instance().selectMeridian, 3);
  EXPECT_FALSE(Panel()->tabMenu->Active());
  Press(Panel()->btnClose);
  Open(5);
  EXPECT_TRUE(Panel()->tabMenu->Active());
  // The types are strung together: "3" from the first opening and "0" from the second, which named
  // no meridian. Opened without one, the panel also has its tabs again.
  EXPECT_EQ(page.types, "30");
  G::Facade::RemoveMediator(page.MediatorName());
}

TEST_F(MartialPanel, ABookForAnEmptyMeridianMarksTheStudyTab) {
  GiveMeridian(1);
  Open(4);
  EXPECT_FALSE(Tab(3)->Find("RedPoint")->Active());
  // The panel is already open, so the mark has to react to the book's arrival. It belongs to the
  // study tab because meridian 1 is open and empty.
  GiveBook({1, kInner});
  EXPECT_TRUE(Tab(3)->Find("RedPoint")->Active());
  EXPECT_FALSE(Tab(4)->Find("RedPoint")->Active());
}
