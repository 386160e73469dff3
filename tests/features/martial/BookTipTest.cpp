/*
 * Checks the text an item tip tells for a book: the tip is shown, the game settles, and the text
 * is read from the second child of its right column.
 */
#include "config/records/NewSkillPo.h"
#include "features/items/ItemVO.h"
#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"
#include "tests/EditRow.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/Widgets.h"

class MartialBookTip : public MartialTest {
 protected:
  static std::string Told() {
    Settle();
    return View<G::PropTip>()->right->content->Child(1)->Get<engine::Text>()->GetText();
  }
};

TEST_F(MartialBookTip, AnOuterArtTellsItsSkillAtLevelOneAndAnInnerOneItsDescription) {
  G::PropTip::Show(engine::New<G::ItemVO>(G::ItemVO{.itemId = kInner, .type = 6}));
  EXPECT_EQ(Told(), "吐纳心法的秘籍。\n置于经脉之中生效。");
  // Row 301011 is the skill of an unstudied book. The book given below has study 5, yet the tip
  // counts 40 + 8 = 48.
  EditRow<G::NewSkillPo>(301011).descripParam = "ff0000|1|40|8";
  GiveBook({1, kOuter, 5, 2});
  G::PropTip::Show(G::TipContent::WuXue, Book(1));
  EXPECT_EQ(Told(), "造成攻击<color=#ff0000>48</color>%的伤害。");
}
