/*
 * Checks small text helpers for digits, clan heads and Chinese characters, and the click handler
 * that a cost cell gets. The click sends a notification with the item and the missing amount,
 * which the test catches and reads.
 */
#include "engine/widgets/Button.h"
#include "features/items/ItemNotes.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/input/PointerClickListener.h"

namespace G::smallhelperstest {

class SmallHelpers : public GameTest {};

TEST_F(SmallHelpers, DigitsHeadsAndChineseCharacters) {
  std::string chinese, roman;
  // Runs one step past both ends: only 0 to 9 have signs of their own, and other numbers are
  // written in plain digits.
  for (int number = -1; number <= 10; ++number) {
    chinese += Util_NAD::NumToChinese(number);
    roman += Util_NAD::NumToRome(number) + " ";
  }
  EXPECT_EQ(chinese, "-1零一二三四五六七八九10");
  EXPECT_EQ(roman, "-1 〇 I II III IV V VI VII VIII IX 10 ");
  for (const auto& [clan, head] : {std::pair(0, ""), {3, "new_head_emei"}, {6, "new_head_wudu"}, {7, ""}}) {
    EXPECT_EQ(Util_NAD::GetHeadIconByClan(clan), head);
  }
  for (const auto& [text, some, all] :
       {std::tuple("一龥", true, true), {"中文1", true, false}, {"abc，〇", false, false}, {"", false, true}}) {
    EXPECT_EQ(Util_NAD::IsHasCHZN(text), some) << text;
    EXPECT_EQ(Util_NAD::IsAllCN(text), all) << text;
  }
}

TEST_F(SmallHelpers, ACostCellAsksForWhatIsMissing) {
  constexpr int kCopper = 100002;
  GiveRole();
  const auto cell = SceneNode::Make("Cell");
  cell->Add<Button>();
  Heard asked(NotificationConstant::SHOW_GET_WAY_VIEW);
  // The cost is 5. Owning 2 leaves 3 missing; owning 7 leaves none, yet the request still asks for
  // 1.
  for (const auto& [owned, missing] : {std::pair(7, 1), {2, 3}}) {
    GivePoint(kCopper, owned);
    Util_NAD::SetItemCellViewOnClick(cell, kCopper, 5);
    PointerClickListener::Get(cell)->onClick(cell);
    EXPECT_EQ(*asked.Take<List<int>>().at(0), (std::vector{kCopper, missing}));
  }
}

}  // namespace G::smallhelperstest
