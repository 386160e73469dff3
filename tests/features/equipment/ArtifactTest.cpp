/*
 * Follows the artifact's step, which the server sends as lv3, into the red point, the power, the
 * window and the item tip. S2CFindRoleData brings it with the role's data and S2CRoleLv3Up brings
 * each later step, which an open window has to show without being reopened. What GiveItem() puts
 * in the bag decides whether the level-up button sends a request or points out what is missing.
 */
#include "config/records/NewItemPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/equipment/artifact/ActivationArtifactMediator.h"
#include "features/equipment/artifact/ArtifactMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Role.h"
#include "tests/Heard.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "tests/features/items/CellLooks.h"

namespace G::equipment_test {

using looks::Seen;

class Artifact : public EquipmentTest {
 protected:
  static constexpr int kSpiritStone = 109010, kIron = 102003;

  // Adds one piece per row: value and gain, such as "200+200 ", or the skill's description where
  // the attr part is hidden. On the last step the gain is empty, as in "500 50 25".
  static std::string Lines(const ArtifactView& window) {
    std::string text;
    for (const auto& row : window.attrGroup->AllBelow<ArtifactAttrItem>()) {
      text += row->attr->Active() ? Seen(row->texValue) + Seen(row->texUp) + " " : Seen(row->texSkillDesc);
    }
    return text;
  }
};

TEST_F(Artifact, OnlyTheOwnRolesDataWithTheStepCounts) {
  // The stones come first, so the red point can stay dark only because of the data: one message is
  // for role 5, the next lacks field 37.
  GiveItem(kSpiritStone, 5);
  Receive(msg::S2CFindRoleData{.roleId = 5, .lv3 = 1, .fieldMap = {{37, 1}}});
  Receive(msg::S2CFindRoleData{.roleId = TestRole::kId, .lv3 = 1, .fieldMap = {{1, 1}}});
  EXPECT_FALSE(IsRed(RedPointType::ARTIFACT));
  Receive(msg::S2CFindRoleData{.roleId = TestRole::kId, .lv3 = 1, .fieldMap = {{37, 1}}});
  EXPECT_TRUE(IsRed(RedPointType::ARTIFACT));
  EXPECT_EQ(ArtifactProxy::GetArtifactPower(3), PowerProxy::getAttrPower({{6, 500}, {9, 50}, {10, 25}}, 1) + 100);
  LogOut();
  EXPECT_EQ(ArtifactProxy::Instance().id, 0);
}

TEST_F(Artifact, ItRisesAndBreaksThroughUpToItsLastStep) {
  Receive(msg::S2CRoleLv3Up{.lv3 = 1});
  Notify(NotificationConstant::SHOW_ARTIFACT_VIEW);
  const auto window = View<ArtifactView>();
  EXPECT_EQ(Lines(*window) + Seen(window->texLevelUp), "200+200 20+20 10+10 升级");
  EXPECT_TRUE(window->effectRoot->Below<TextureImage>());
  GiveItem(kSpiritStone, 5, 1);
  EXPECT_EQ(Seen(window->texCostNum), "升级需求：<color=#1ce400>蕴灵石5个</color>");
  Press(window->btnLevelUp);
  EXPECT_TRUE(Sent<msg::C2SRoleLv3Up>());
  Receive(msg::S2CRoleLv3Up{.lv3 = 2});
  EXPECT_EQ(Seen(window->texNameLevel) + Seen(window->texLevelUp), "山河令 2级突破");
  // Step 2 asks for iron, which the bag lacks. The press right after GiveItem() still comes too
  // soon; 1.1 s later the same press goes through.
  Press(window->btnLevelUp);
  EXPECT_TRUE(Tips().ends_with("道具不足！"));
  GiveItem(kIron, 2);
  Press(window->btnLevelUp);
  EXPECT_FALSE(Sent<msg::C2SRoleLv3Up>()) << "it was meant for the stones";
  Run(1.1f);
  Press(window->btnLevelUp);
  EXPECT_TRUE(Sent<msg::C2SRoleLv3Up>());
  Receive(msg::S2CRoleLv3Up{.lv3 = 3});
  EXPECT_EQ(Lines(*window), "500 50 25 " + TextOf(12020302));
  EXPECT_TRUE(window->maxLevel->Active() && !window->levelUpPanel->Active());
}

TEST_F(Artifact, MissingStonesAreOfferedAndTheActivationLeadsToTheFirstRecharge) {
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW), recharge(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
  Notify(NotificationConstant::SHOW_ACTIVATION_ARTIFACT);
  Press(View<ActivationArtifactView>()->btnActivation);
  EXPECT_EQ(recharge.Times(), 1);

  Receive(msg::S2CRoleLv3Up{.lv3 = 1});
  // The step costs five stones, so with two in the bag the note asks for 109010 and the missing
  // three.
  GiveItem(kSpiritStone, 2);
  Notify(NotificationConstant::SHOW_ARTIFACT_VIEW);
  Press(View<ArtifactView>()->btnLevelUp);
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (std::vector{kSpiritStone, 3}));
}

TEST_F(Artifact, ItsTipShowsTheFirstStepUnlessItIsToldAnother) {
  // Steps are not levels: step 2 is 2级 with the breakthrough still due, and step 3, after it,
  // reads 2级 as well. Step 0 is shown as the first.
  for (const auto& [step, shown] : {std::pair(0, "<color=8b98a1>1级</color>-"), {3, "<color=8b98a1>2级</color>查看"}}) {
    PropTip::Show(Find<NewItemPo>(ArtifactProxy::kItemId), {}, {}, step);
    const auto tip = View<PropTip>();
    EXPECT_EQ(Seen(tip->right->txtPropDescLine02) + Seen(tip->texLevelUp), shown);
  }
}

}  // namespace G::equipment_test
