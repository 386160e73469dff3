/*
 * Tests the tabbed skill panel with its assembly and upgrade pages. A notification with a tab
 * index opens the panel on that page, provided the feature is unlocked; the constructor unlocks
 * just two. Slots and money are given before a page opens, and later server replies update the
 * open widgets. A slot can't rise above the role's level of 5, and one step from level n costs 50
 * n copper and 20 n energy, which explains the amounts used throughout.
 */
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/skills/SkillMediator.h"
#include "features/cultivation/skills/SkillPanelMediator.h"
#include "features/cultivation/skills/SlotsUpgradeView.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/equipment/forge/EnhancementSuitMediator.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/assembly/WaiGongAssembleView.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/UIClean.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

class SkillPanel : public CultivationTest {
 protected:
  using Tab = GlobalPanelEnum::SkillPanelIndex;

  SkillPanel() {
    // Level 5 is both the ceiling for slot levels and too low for the fourth slot in the assembly
    // test, which needs 10.
    GiveRole({.level = 5});
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_WAIGAONG_ASSEMBLE, OpenSystemType::OPEN_SYSTEM_WAIGAONG_SKILL});
  }
  template <class Page>
  static Ref<Page> Open(Tab tab) {
    Notify(NotificationConstant::SHOW_SKILL_PANEL, tab);
    return View<Page>();
  }
  static void GiveMoney(int copper, int energy) {
    GivePoint(ResourcePointType::COPPER, copper);
    GivePoint(ResourcePointType::ENERGY, energy);
  }
};

TEST_F(SkillPanel, TabsFollowTheirFeaturesAndShowOnePageAtATime) {
  // A locked feature yields a tip, and the panel itself must not open either.
  EXPECT_FALSE(Open<SkillPanelView>(Tab::STUDYVIEW));
  EXPECT_EQ(Tips(), TextOf(21800788));

  const auto assembly = Open<WaiGongAssembleView>(Tab::WAIGONGASSEMBLE);
  const auto panel = View<SkillPanelView>();
  std::string shown;
  for (const auto& tab : panel->cwd->M_TabObjList) shown += tab->Active() ? 'x' : '-';
  EXPECT_EQ(shown, "xx----");

  Press(panel->cwd->M_TabObjList.at(1));
  EXPECT_TRUE(View<SkillView>());
  // Changing tabs only hides the former page. Its reference stays valid until the panel closes, as
  // the last check shows.
  EXPECT_FALSE(assembly->Node().Active());
  EXPECT_EQ(panel->txtTitel->GetText(), TextOf(19910014));

  Heard other(NotificationConstant::HIDE_WUXUE_PANEL_VIEW), closed(NotificationConstant::CLOSE_SKILL_VIEW);
  EXPECT_EQ(Open<WuXueParcelView>(Tab::PARCEL)->Node().Transform().LocalPosition().x, 20);
  // Opening this page also tells the other martial panel to hide, so that the two aren't shown
  // together.
  EXPECT_EQ(other.Times(), 1);
  Press(panel->btnClose);
  EXPECT_EQ(closed.Times(), 1);
  EXPECT_FALSE(panel || assembly);
}

TEST_F(SkillPanel, TheAssemblyOffersNeitherTheFixedNorALockedSlot) {
  // Slot 1 holds the fixed art, slot 2 is empty at level 3, and slot 4 is locked.
  GiveSlots({{1, TestBook{20}}, {2, {}, 3}});
  GiveBooks({{1, TestBook::kOuter2}});
  const auto strip = Open<WaiGongAssembleView>(Tab::WAIGONGASSEMBLE)->skillSlotsView;
  for (const int refused : {1, 4}) {
    // Neither press may move the selection away from slot 2, the one that can take a book.
    Press(strip->SlotView(refused));
    EXPECT_EQ(strip->GetSelectedSkillSlotView(), strip->SlotView(2));
  }
  EXPECT_TRUE(strip->SlotView(1)->skillIcon->Node().Active());
  EXPECT_FALSE(strip->SlotView(2)->skillIcon->Node().Active());
  // The red mark shows because the slot is empty and a book that fits is in the bag.
  EXPECT_TRUE(strip->SlotView(2)->redTip->Active());
  EXPECT_EQ(strip->SlotView(2)->txtSlotLv->GetText(), "3级");
  EXPECT_EQ(strip->SlotView(4)->txtNeedLv->GetText(), "10级");
  EXPECT_FALSE(strip->SlotView(4)->slotLvTrans->Active());
}

TEST_F(SkillPanel, TheLowestSlotWithAnArtIsRaised) {
  // Exactly the copper for a step from level 3 and one energy more than its 60, so one step can be
  // paid and the next can't.
  GiveMoney(150, 61);
  // Slot 3 has the lowest level but no art, so it is passed over. Of the other two, slot 2 at
  // level 3 is lower than slot 1 at level 4.
  GiveSlots({{1, TestBook{20}, 4}, {2, TestBook{21, TestBook::kOuter2}, 3}, {3, {}, 1}});
  const auto page = Open<SkillView>(Tab::WAIGONGSKILL);
  const auto upgrade = page->slotsUpgradeView;
  EXPECT_EQ(page->skillSlotsView->txtEnergyNum->GetText(), "61");
  EXPECT_EQ(upgrade->txtSkillSlotName->GetText(), "招式二");
  EXPECT_EQ(upgrade->gains.at(1)->from->GetText() + ">" + upgrade->gains.at(1)->to->GetText(), "60>80");
  EXPECT_FALSE(upgrade->gains.at(2)->Node().Active());
  EXPECT_EQ(upgrade->one->copper->GetText(), "<color=#4c5d61>150</color>");
  Press(upgrade->one->button);
  EXPECT_EQ(Sent<msg::C2SUpSkillPositionLv>()->positionId, 2);

  // The reply raises the slot but takes no money. The next step costs 20 * 4 = 80 energy against
  // the 61 held, so the price turns red and the button is switched off.
  Receive(msg::S2CUpSkillPositionLv{.positionId = 2, .positionLevel = 4});
  EXPECT_EQ(page->skillSlotsView->SlotView(2)->txtSlotLv->GetText(), "4级");
  EXPECT_EQ(upgrade->nextSlotLv->GetText(), "5");
  EXPECT_EQ(upgrade->one->energy->GetText(), "<color=#bb2b28>80</color>");
  EXPECT_FALSE(upgrade->one->button->interactable);
}

TEST_F(SkillPanel, EachButtonSaysWhatIsMissing) {
  struct Case {
    int level, copper, energy, label, tipOfOne, tipOfAll;
  };
  // In the first case 250 copper and 100 energy would pay for the step from level 5, but the
  // role's level forbids it. The second shows that this limit is told before a lack of money,
  // though the label already differs. In the last two slot 1 may rise: without energy both buttons
  // give a tip, and without copper the single button opens a prompt instead, marked by the 0.
  for (const Case& c : {Case{5, 250, 100, 19911166, 19911102, 19911102}, Case{5, 0, 0, 19911335, 19911102, 19911102},
                        Case{4, 0, 0, 19911335, 19911103, 19911103}, Case{4, 0, 500, 19911335, 0, 19911104}}) {
    GiveMoney(c.copper, c.energy);
    GiveSlots({{1, {}, c.level}, {2, {}, 5}, {3, {}, 5}, {4, {}, 5}, {5, {}, 0}});
    const auto upgrade = Open<SkillView>(Tab::WAIGONGSKILL)->slotsUpgradeView;
    Heard prompt(NotificationConstant::SHOW_NEED_TIPS_VIEW);
    EXPECT_EQ(upgrade->one->label->GetText(), TextOf(c.label));
    Press(upgrade->all->button);
    EXPECT_EQ(Tips(), TextOf(c.tipOfAll));
    Press(upgrade->one->button);
    EXPECT_EQ(prompt.Times(), c.tipOfOne == 0);
    if (c.tipOfOne != 0) EXPECT_EQ(Tips(), TextOf(c.tipOfOne));
    // Closes the page so that the next case builds it from its own slots and money.
    Notify(NotificationConstant::HIDE_SKILL_VIEW);
  }
  EXPECT_FALSE(Sent<msg::C2SUpSkillPositionLv>() || Sent<msg::C2SAutoUpSkillPositionLv>());
}

TEST_F(SkillPanel, TheBackKeyHidesATipBeforeItsWindow) {
  const auto slots = Open<WaiGongAssembleView>(Tab::WAIGONGASSEMBLE)->Node().Below<SkillSlotsView>();
  Press(slots->btnAddEnergy);
  const auto tip = slots->Node().Find("EnergyTip");
  ASSERT_TRUE(tip->Active());
  // Each call closes one layer, first the tip and then the window beneath it.
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_TRUE(!tip->Active() && View<SkillPanelView>());
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_FALSE(View<SkillPanelView>());
}

TEST_F(SkillPanel, AllSlotsAreRaisedByOneRequestWhileOneStepCanBePaid) {
  GiveMoney(700, 281);
  GiveSlots({{1, {}, 3}, {2, {}, 4}, {3, {}, 5}, {4, {}, 5}});  // the fifth is locked
  const auto all = Open<SkillView>(Tab::WAIGONGSKILL)->slotsUpgradeView->all;
  // That is 150 + 200 + 200 copper, and 60 + 80 + 80 = 220 energy below.
  EXPECT_EQ(all->copper->GetText(), "<color=#4c5d61>550</color>") << "3 to 4, and twice 4 to 5";
  EXPECT_EQ(all->energy->GetText(), "<color=#4c5d61>220</color>");
  EXPECT_TRUE(all->redTip->Active());
  Press(all->button);
  EXPECT_TRUE(Sent<msg::C2SAutoUpSkillPositionLv>());
  // The line above has taken the request out, so this proves that one press sent a single request
  // for all slots.
  EXPECT_FALSE(Sent<msg::C2SAutoUpSkillPositionLv>());

  // All open slots are now at the role's level, so money no longer matters: the red mark goes and
  // the label changes.
  Receive(msg::S2CAutoUpSkillPositionLv{{{1, 5}, {2, 5}}});
  EXPECT_FALSE(all->redTip->Active());
  EXPECT_EQ(all->label->GetText(), TextOf(19911166));
  Heard schools(NotificationConstant::SHOW_SKILLS_UI);
  Press(View<SkillView>()->btnSchools);
  EXPECT_EQ(schools.Times(), 1);
  Notify(NotificationConstant::HIDE_SKILLS_UI);
  Press(View<SkillView>()->btnSuit);
  EXPECT_EQ(View<EnhancementSuitView>()->next->nextText->GetText(), "4/5") << "a set takes the locked one, too";
}

}  // namespace G
