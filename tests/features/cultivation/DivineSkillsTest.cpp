/*
 * Checks when the divine skills show a red point and how their page asks for the list, draws it
 * and raises a skill. The red point is tested through item counts and levels alone, without the
 * page. The page test follows one exchange: request, waiting indicator, reply, press, answer, and
 * then a press that can't be paid for.
 */
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/divine/ShenGongMediator.h"
#include "features/items/ItemNotes.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicatorView.h"

namespace G {

class DivineSkills : public CultivationTest {
 protected:
  static constexpr int kFirst = ShenGongProxy::FRIST_SHENGONG_TYPE, kSecond = kFirst + 1;
  static constexpr int kPage = 120103, kStone = 120005;
};

TEST_F(DivineSkills, AreRedWhileTheWholeCostOfANextLevelIsOwned) {
  // Sets the first skill to the level before asking, so the calls below don't depend on each
  // other, just on the items given so far.
  const auto isRed = [](int level) {
    Receive(msg::S2CShengong{{{kFirst, level}}});
    return RedPointChecker::CheckPoint(RedPointType::SHENGONG);
  };
  GiveItem(kPage, 9);
  EXPECT_FALSE(isRed(0)) << "closed";
  OpenFeature(OpenSystemType::OPEN_SYSTEM_SHENGONG);
  EXPECT_TRUE(isRed(0));
  // The step from level 1 takes stones besides pages: nine pages alone aren't enough, and the two
  // stones given next make it red.
  EXPECT_FALSE(isRed(1));
  GiveItem(kStone, 2);
  EXPECT_TRUE(isRed(1));
  EXPECT_FALSE(isRed(3)) << "the highest level";
}

TEST_F(DivineSkills, ThePageAsksForTheListAndRaisesOne) {
  GiveItem(kPage, 1);
  UIManager::ShowUIAsync({.path = ShenGongView::kTemplate});
  const auto page = View<ShenGongView>();
  Notify(NotificationConstant::SHOW_SHENGONG_VIEW, RefTo(&page->Node()));
  EXPECT_TRUE(Sent<msg::C2SShengong>() && View<ActivityIndicatorView>());
  EXPECT_TRUE(Until([] { return !View<ActivityIndicatorView>(); })) << "even without a reply";

  // The reply names the second type first, yet row 0 shows the first one, so rows aren't in order
  // of arrival.
  Receive(msg::S2CShengong{{{kSecond, 0}, {kFirst, 3}}});
  const auto rows = page->list->AllBelow<ShenGongItem>();
  EXPECT_TRUE(rows.at(0)->txtEffect->GetText().ends_with("\n气血 +300"));
  EXPECT_TRUE(rows.at(1)->txtEffect->GetText().ends_with(" +0 <color=#4f8a45>→ +100</color>"));
  EXPECT_EQ(rows.at(0)->txtCost->GetText(), TextOf(19911166));
  Press(rows.at(1)->btnUpgrade);
  EXPECT_EQ(Sent<msg::C2SShengongUpLevel>()->type, kSecond);

  Heard raised(NotificationConstant::SELECT_SHENGONG_ITEM);
  // Type 7 isn't in the list, so its answer raises no note. The single count below comes from the
  // second type.
  Receive(msg::S2CShengongUpLevel{.type = 7, .level = 2});
  Receive(msg::S2CShengongUpLevel{.type = kSecond, .level = 1});
  EXPECT_EQ(raised.Times(), 1);
  EXPECT_EQ(rows.at(1)->txtLevel->GetText(), "1级");
  EXPECT_FALSE(rows.at(1)->btnUpgrade->interactable);
  // The next level costs two pages and one is owned. The button looks disabled, but a press still
  // gets through and leads to the sources of the item instead of a request.
  EXPECT_NE(rows.at(1)->txtCost->GetText().find("<color=#bb2b28>1/2</color>"), std::string::npos);
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  Press(rows.at(1)->btnUpgrade);
  EXPECT_EQ(sources.Times(), 1);
}

}  // namespace G
