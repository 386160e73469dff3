/*
 * Checks the handbook from the server's list to the screen. A test reports level, experience and
 * entries through S2CIllustrationList, then reads the notes that go out, the proxies, or the
 * labels of the page and its pop-ups. The page itself is opened by a note. Order matters: a report
 * before Open is the state the page starts from, while one after it has to reach a page already
 * standing.
 */
#include "config/records/IllustratedHandbookPo.h"
#include "features/bag/BagNotes.h"
#include "features/bag/handbook/HandbookCompare.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Bag.h"
#include "tests/features/bag/BagTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::bagtest {

class Handbook : public BagTest {
 protected:
  // Speaks for type 1 alone, so a list of another type is sent by hand. Left without entries, the
  // message still carries the level and the experience.
  static void Report(int lv, int exp, std::vector<msg::RoleIllustrationFragment> entries = {}) {
    Receive(msg::S2CIllustrationList{.illustration = {{.type = 1, .exp = exp, .lv = lv, .frag = std::move(entries)}}});
  }
  static Ref<HandbookView> Open() {
    Notify(N::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::PictorialBook);
    return View<HandbookView>();
  }
  static std::string Bonuses(const HandbookBonusTexts& texts) {
    return Format("{0} {1} {2}", texts.txtAtk->GetText(), texts.txtDef->GetText(), texts.txtHp->GetText());
  }
};

TEST_F(Handbook, ListsTellWhatHasGrownButNotTheFirst) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_NEW_PET_HANDBOOK);
  Heard growth(N::UPDATE_HANDBOOK_VIEW);
  Report(1, 10);
  Report(1, 30, {{.templateId = 999, .star = 1}, {.templateId = 103, .status = 1}});
  Report(2, 0);
  Receive(msg::S2CIllustrationList{.illustration = {{.type = 9, .lv = 5}}});
  // Four lists give four values in their order: 0 for the first, 1 for more experience at the same
  // level, 2 for the rise to level 2, and 0 again for the first word of type 9, although its level
  // is 5.
  EXPECT_EQ(growth.Take<int>(), (std::vector{0, 1, 2, 0}));
  Run(1);
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(RedPointType::PET_HANDBOOK));
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::HORSE_HANDBOOK));
  EXPECT_GT(PetProxy::Instance().getHandbookPowerNow(), 0);
  EXPECT_EQ(HandbookProxy::Instance().getHandbookList(HandbookType::CLOTH).size(), 1);
  LogOut();
  EXPECT_FALSE(HandbookProxy::Instance().IsShowRed(HandbookType::POE));
}

TEST_F(Handbook, AnUnknownLookTakesNothingFromTheOthers) {
  GiveTable<IllustratedHandbookPo>("[7, 2, 999999], [8, 2, 2011]");
  Report(0, 0);
  std::vector<std::string> names;
  for (const auto& entry : HandbookProxy::Instance().getHandbookList(HandbookType::RIDE)) names.push_back(entry->name);
  EXPECT_TRUE(names.size() == 2 && !names.at(0).empty() && names.at(1).empty());
}

TEST_F(Handbook, ThePageShowsTheLevelAndScrollsToWhatCanBeRaised) {
  const auto page = Open();
  EXPECT_EQ(page->txtExp->GetText(), "0/50");
  EXPECT_TRUE(RowsOf<HandbookItem>(page->list).empty());

  Report(1, 30, {{.templateId = 106, .star = 5, .status = 2}, {.templateId = 103, .star = 2, .status = 1}});
  EXPECT_EQ(page->txtExp->GetText() + " " + Bonuses(page->bonuses), "30/100 120 80 1500");
  const auto cards = RowsOf<HandbookItem>(page->list);
  std::vector<std::string> gains;
  for (const auto& card : cards) gains.push_back(Seen(card->txtExp));
  EXPECT_EQ(text::Join(gains, " "), "- +40 +30 +30 +30 +10");
  EXPECT_TRUE(cards.at(1)->bg->GetMaterial() && !cards.at(0)->bg->GetMaterial());
  // The fifth card is that of template 103, reported above with status 1, so this index holds only
  // for the order just checked.
  Press(cards.at(4)->btnUpdate);
  EXPECT_EQ(Sent<msg::C2SIllustrationRefresh>()->templateId, 103);

  const float left = page->list->Node().Rect()->Anchored().x;
  // A list without entries must not move the cards, so the offset is taken before it and compared
  // after a second.
  Report(1, 30);
  Run(1);
  EXPECT_EQ(page->list->Node().Rect()->Anchored().x, left);
  EXPECT_EQ(page->lineRoot->ChildCount(), 2);
  EXPECT_GT(page->lineRoot->Transform().LocalPosition().y, 300);
}

TEST_F(Handbook, PopUpsCompareTwoLevels) {
  Report(5, 90);
  const auto page = Open();
  Report(6, 0);
  const auto gained = View<HandbookLevelUpView>();
  EXPECT_EQ(Bonuses(gained->cur.bonuses) + " > " + Bonuses(gained->next.bonuses), "800 500 9500 > 1020 630 12000");
  EXPECT_EQ(gained->next.txtLevel->GetText(), "6");
  Press(gained->mask);

  Press(page->btnPreview);
  const auto preview = View<HandbookPreviewView>();
  // The preview starts from the level just reached: 12000 stood on the next side of the pop-up
  // above, 9500 belonged to level 5.
  EXPECT_EQ(preview->cur.bonuses.txtHp->GetText(), "12000");
  EXPECT_EQ(preview->next.txtPower->GetText(), TextOf(19911166));
  Notify(N::ELF_ClOSE_SECOND_VIEW);
  EXPECT_FALSE(preview);
}

}  // namespace G::bagtest
