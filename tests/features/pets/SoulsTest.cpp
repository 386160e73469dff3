/*
 * Checks the souls from the model up to their window. Soul lists come in as server messages, the
 * model compares them with what it had and names the change, and the window picks one of three
 * panels for the selected soul: activation, skill or level-up. Items in the bag decide what can be
 * paid for, and with it the red point and the order of the list. Requests are checked where they
 * are sent, and the server's answer is then played as a new list.
 */
#include "config/records/SoulPo.h"
#include "engine/canvas/Ui.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/souls/SoulCells.h"
#include "features/pets/souls/SoulMediator.h"
#include "features/pets/widgets/SoulAttrItem.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Pets.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/UIClean.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G {

// Soul 1 is free and has skills at the levels 2 and 4; soul 2 costs three jades; soul 3 waits for level 3 of the first.
class Souls : public GameTest {
 protected:
  static constexpr int kSmall = 109002, kMiddle = 109003, kLarge = 109004, kJade = 109005;

  Souls() { GiveRole(); }

  // Each as {id, level, experience, level of the last skill}.
  static void GiveSouls(std::vector<msg::RoleWarriorSoul> souls) {
    Receive(msg::S2CWarriorSoulList{.warriorSoul = std::move(souls)});
  }
  void Open() {
    OpenFeature(OpenSystemType::OPEN_SYSTEM_WUSOUL);
    Notify(NotificationConstant::SHOW_SOUL_VIEW);
    window = View<SoulView>();
  }
  // Place is the position in the list as it stands now, not the soul's id; the order changes with
  // what can be activated.
  Ref<SoulItem> Entry(int place) const { return window->loop->Child(place)->Get<SoulItem>(); }
  std::vector<int> Listed() const {
    std::vector<int> ids;
    for (int i = 0; i < window->loop->ChildCount(); ++i) ids.push_back(Entry(i)->po->id);
    return ids;
  }
  // Row 0 is the power.
  std::string Shown(int place) const {
    // Gives "now>next" while an increase is shown, as in "30>45", and otherwise just the present
    // value.
    const auto row = window->attributes.rows.at(place);
    return row->texAttrValue->GetText() + (row->texAttrUp->Node().Active() ? ">" + row->texAttrUp->GetText() : "");
  }

  SoulProxy& model = SoulProxy::Instance();
  // Empty until Open is called.
  Ref<SoulView> window;
};

TEST_F(Souls, AClosedFeatureShowsOnlyABox) {
  Notify(NotificationConstant::SHOW_SOUL_VIEW);
  EXPECT_FALSE(View<SoulView>());
  const auto box = View<MessageBoxView>();
  ASSERT_TRUE(box);
  const int level = SystemOpenProxy::OpenLevel(OpenSystemType::OPEN_SYSTEM_WUSOUL);
  EXPECT_EQ(box->txtDetailMsg->GetText(),
            Format("武魂功能尚未开启，{0}后开放", RoleInfoProxy::GetRankLevelStrByLv(level)));
  EXPECT_FALSE(model.IsRed());
}

TEST_F(Souls, TheLastChangedSoulNamesTheChange) {
  using enum SoulChange;
  Heard changes(NotificationConstant::RESET_SOUL_INFO);
  GiveSouls({{1, 1, 0, 0}});
  GiveSouls({{1, 1, 5, 0}});
  // Soul 2 is new here, but soul 1 comes after it with a higher level, so the change is called
  // Level.
  GiveSouls({{2, 1, 0, 0}, {1, 2, 0, 0}});
  // Soul 3 is the last one that differs. Soul 2 stands behind it unchanged and doesn't count,
  // which leaves Activated.
  GiveSouls({{1, 3, 0, 2}, {3, 1, 0, 0}, {2, 1, 0, 0}});
  GiveSouls({});
  EXPECT_EQ(changes.Take<SoulChange>(), (std::vector{None, Experience, Level, Activated, None}));

  // After a new sign-in the first list must again pass as None, though soul 1 comes with level 3;
  // there is nothing earlier to compare it with.
  LogOut();
  SignIn();
  GiveRole();
  GiveSouls({{1, 3, 0, 2}});
  EXPECT_EQ(changes.Take<SoulChange>(), std::vector{None});
  EXPECT_EQ(model.selectSoulId, 3) << "the one that can be activated comes first";
}

TEST_F(Souls, TheRedPointWaitsForEnoughExperience) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_WUSOUL);
  // Soul 1 costs nothing, so the point is lit before anything is owned.
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::SOUL));
  GiveItem(kSmall, 1);
  GiveItem(kLarge, 2);
  // The three items add up to 110 experience. From 29 that ends at 139, one short; from 30 it
  // reaches the 140 exactly.
  GiveSouls({{1, 2, 29, 2}});  // the next level takes 140
  EXPECT_FALSE(model.IsRed());
  GiveSouls({{1, 2, 30, 2}});
  EXPECT_TRUE(model.IsRed());
  GiveSouls({{1, 2, 30, 0}});
  EXPECT_FALSE(model.IsRed()) << "its skill comes first";
}

TEST_F(Souls, ASoulIsActivatedWhenItsCostIsMetAndStaysSelected) {
  GiveSouls({{1, 1, 0, 0}});
  Open();
  EXPECT_EQ(Listed(), (std::vector{1, 2, 3}));
  Press(Entry(2));
  EXPECT_EQ(window->activation.texActivationLv->GetText(), "<color=#FF0000>青锋达到3级</color>");

  Press(Entry(1));
  EXPECT_EQ(window->activation.cells.at(0)->txtItemCount->GetText(), "<color=#FF0000>3</color>");
  // A soul not yet activated counts as 0 and shows what its first level would bring.
  EXPECT_EQ(Shown(1), "0>40");
  Press(window->activation.button);
  // The press is accepted, but without the jades no request may go out.
  EXPECT_FALSE(Sent<msg::C2SWarriorSoulOpen>());

  GiveItem(kJade, 3);
  // Three jades make soul 2 ready, which moves it to the front. The check mark goes with the soul
  // and not with the place.
  EXPECT_EQ(Listed(), (std::vector{2, 1, 3}));
  EXPECT_TRUE(Entry(0)->check->Active());
  Press(window->activation.button);
  EXPECT_EQ(Sent<msg::C2SWarriorSoulOpen>()->warriorSoulId, 2);

  GiveSouls({{2, 1, 0, 0}});
  // Once activated it drops back behind soul 1 and is still the selected one, now with the
  // level-up panel.
  EXPECT_EQ(Listed(), (std::vector{1, 2, 3}));
  EXPECT_FALSE(Entry(0)->check->Active());
  EXPECT_TRUE(Entry(1)->check->Active());
  EXPECT_TRUE(window->levelUp.panel->Active());
  EXPECT_EQ(window->txtTotalPower->GetText(), "105");
}

TEST_F(Souls, AMaterialIsSpentAsFarAsTheNextLevelNeedsIt) {
  // From 90 to 140 there are 50 to fill, and the skill of level 2 is already unlocked, so the
  // level-up panel shows.
  GiveSouls({{1, 2, 90, 2}});
  GiveItem(kSmall, 2);
  GiveItem(kMiddle, 5);
  Open();
  const auto& panel = window->levelUp;
  EXPECT_EQ(panel.texExp->GetText(), "90/140");
  EXPECT_EQ(Shown(2), "30>45");
  EXPECT_TRUE(panel.cellList.at(0)->select->Active());

  // No answer comes between the presses, so both reckon from 90. The small ones don't reach and
  // both are spent; of the five middle ones three are enough.
  for (const auto& [cell, item, count] : {std::array{0, kSmall, 2}, {1, kMiddle, 3}}) {
    Press(panel.cellList.at(cell));
    const auto request = Sent<msg::C2SWarriorSoulUp>();
    EXPECT_EQ((std::array{request->warriorSoulId, request->upByItemId, request->upByItemCount}),
              (std::array{1, item, count}));
  }
  EXPECT_FALSE(panel.cellList.at(0)->select->Active());
  EXPECT_EQ(panel.txtSelectedLevelUpMaterial->GetText(), TextOf(10709003));

  GiveSouls({{1, 5, 0, 4}});
  EXPECT_EQ(panel.texExp->GetText(), "") << "the highest level";
  EXPECT_FALSE(panel.hint->Node().Active());
  // The row grows by 15 a level: 30 at level 2, 45 at 3 and 75 at 5, where no next value follows.
  EXPECT_EQ(Shown(2), "75");
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  // With nothing left to level, a tap on a material asks where to get it and spends none.
  Press(panel.cellList.at(1));
  EXPECT_EQ(sources.Take<List<int>>().at(0).at(0), kMiddle);
  EXPECT_FALSE(Sent<msg::C2SWarriorSoulUp>());
}

TEST_F(Souls, ASkillThatWaitsIsUnlockedBeforeTheNextLevel) {
  // Level 2 with a last skill level of 0 means the skill of level 2 is still waiting.
  GiveSouls({{1, 2, 0, 0}});
  Open();
  const auto& panel = window->skillGet;
  EXPECT_FALSE(window->levelUp.panel->Active());
  EXPECT_EQ(panel.skillDescribe->GetText(), TextOf(12475201));
  EXPECT_FALSE(panel.redPoint->Active());
  // Click reports whether the button took the tap. Without the two jades it must not.
  EXPECT_FALSE(Ui::Click(panel.button));
  // The skill adds 300 to the power and leaves the attribute rows without an increase.
  EXPECT_EQ(Shown(0), "90>390");
  EXPECT_EQ(Shown(1), "60");

  GiveItem(kJade, 2);
  Press(panel.button);
  const auto request = Sent<msg::C2SWarriorSoulSkillOpen>();
  // The skill is named by the soul and the level it belongs to.
  EXPECT_EQ(std::pair(request->warriorSoulId, request->level), std::pair(1, 2));

  GiveSouls({{1, 2, 0, 2}});
  EXPECT_TRUE(window->levelUp.panel->Active());
  EXPECT_EQ(window->txtTotalPower->GetText(), "390");
  // The first icon loses its lock, and the second tells the level it waits for.
  EXPECT_FALSE(window->skillIcons.at(0)->luck->Active());
  EXPECT_EQ(window->skillIcons.at(1)->lv->GetText(), "4级");
  Press(window->skillIcons.at(1));
  EXPECT_EQ(window->tips.name->GetText(), TextOf(12475102));
  // Closing the front takes away the tips alone and leaves the soul window open.
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_TRUE(!window->tips.panel->Active() && View<SoulView>());
}

}  // namespace G
