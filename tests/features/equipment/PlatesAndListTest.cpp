/*
 * Drives the plate page and the list of wearable pieces through their views, from the notification
 * that opens them to the request or notification a button sends. Server messages fill the models
 * first, and the tests then read texts, colours and rows as a player would see them. Plate parts
 * are picked by a touch at a screen position, while ordinary buttons are pressed directly. Both
 * tests also check what closing does, as views and flags left behind would affect other pages.
 */
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/forge/EquipMediator.h"
#include "features/equipment/plates/EquipGroup.h"
#include "features/equipment/plates/EquipGroupEntryMediator.h"
#include "features/equipment/worn/EquipmentListMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/CheckInforProxy.h"
#include "tests/Heard.h"
#include "tests/Tap.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "tests/features/items/CellLooks.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G::equipment_test {

using looks::Seen;

class FatePlates : public EquipmentTest {
 protected:
  // The plate lies below its parts, so a finger there must reach it through them.
  static void Touch(const Ref<SceneNode>& part) {
    const Vector2 point = UIManager::uiCamera()->WorldToScreen(part->Transform().Position());
    // Both phases are needed for a pick, and each gets its own turn to be handled before the next
    // arrives.
    for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended}) {
      engine::Input::Touch(0, phase, point.x, point.y);
      Settle();
    }
  }
  static std::string Sets(const EquipGroup& page) {
    std::string text;
    // Rows are collected anew on each call, because raising a part changes which sets are active.
    for (const auto& row : page.activeAttrContent->AllBelow<EquipGroupActiveRow>()) {
      text += Seen(row->txtLevel) + Seen(row->txtTier) + Seen(row->values.at(1)) + " ";
    }
    return text;
  }
};

TEST_F(FatePlates, APartIsPickedOnThePlateAndRaised) {
  Receive(msg::S2CMingPan{.mingPanMsgGroup = {{.type = 2, .mingPanMsg = {{1, 1}, {2, 1}, {3, 1}, {5, 2}, {6, 2}}}}});
  GiveItem(kOre, 9);
  Notify(NotificationConstant::SHOW_EQUIP_GROUP_ENTRY, 0);
  const auto page = View<EquipGroup>();
  EXPECT_TRUE(page->txtTips->IsLive());
  Press(page->plates.at(1).button);
  // Three parts are on level 1, but sets come in sizes of two, four and eight, so they count as a
  // pair until part 4 joins them.
  EXPECT_EQ(Sets(*page), "2阶两门+8 1阶两门+4 ");

  Touch(page->btnPan);  // its middle
  EXPECT_FALSE(page->upgrade->Active());
  // The list starts at 0, so index 3 is part 4, the position that the request carries below.
  Touch(RefTo(&page->listItem.at(3)->Node()));
  EXPECT_EQ(Seen(page->txtPartName) + Seen(page->txtPartState), "伤门未激活");
  Press(page->btnUpgrade);
  const auto raise = Sent<msg::C2SMingPanUpLevel>();
  EXPECT_EQ(std::pair(raise->type, raise->pos), std::pair(2, 4));

  Receive(msg::S2CMingPanUpLevel{.type = 2, .pos = 4, .level = 1});
  EXPECT_EQ(Sets(*page), "2阶两门+8 1阶四门+8 ");
  EXPECT_EQ(Seen(page->txtPartDes), "1阶命盘(<color=#2B9F1BFF>4</color>/8)");
  // The highlight marks the set of the picked part. Part 5 belongs to an active pair on level 2,
  // yet it gets the other colour because part 4 is on level 1.
  EXPECT_EQ(Seen(page->partNames.at(0)) + Seen(page->partNames.at(4)),
            "<color=#2B9F1B>开门</color><color=#514a4e>杜门</color>");
  Press(page->btnDetach);
  EXPECT_EQ(Sent<msg::C2SMingPanResolve>()->pos, 4);

  // The forge's closing leaves the plates, which may wait behind it.
  Notify(NotificationConstant::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::Made);
  Press(View<EquipView>()->btnClose);
  EXPECT_TRUE(page);

  Press(page->btnClose);
  CheckInforProxy::Instance().OpenFlag = 1;
  Press(View<EquipGroupEntryView>()->btnClose);
  // A flag left at 1 would make the role's own plates count as another player's.
  EXPECT_EQ(CheckInforProxy::Instance().OpenFlag, 0);
}

class EquipmentList : public EquipmentTest {};

TEST_F(EquipmentList, TheWornPieceLeadsAndTheRestGoByPower) {
  Notify(NotificationConstant::EQUIPMENT_LIST_OPEN, kArms);
  EXPECT_FALSE(View<EquipmentListView>());
  EXPECT_EQ(Tips(), TextOf(40200006));

  for (const auto& [slot, damage] : {std::pair(3001, 40), {1, 20}, {2, 80}}) {
    Give({.id = kGreenSword, .slot = slot, .base = {{9, damage}}});
  }
  Give({kRedSword, 3});  // of another clan
  Give({kHigherRing, 4});
  Notify(NotificationConstant::EQUIPMENT_LIST_OPEN, kArms);
  const auto rows = [] { return View<EquipmentListView>()->m_dynList->Node().AllBelow<EquipListItem>(); };
  Heard worn(NotificationConstant::SEND_ITEM_EQUIP), takenOff(NotificationConstant::SEND_ITEM_UNEQUIP);
  std::string arrows;
  for (const auto& row : rows()) {
    arrows += row->m_FightCUp->Active() ? '+' : row->m_FightCDown->Active() ? '-' : '=';
    // The second tap must not send again: three rows tapped twice give one piece taken off and two
    // put on.
    for (int i = 0; i < 2; ++i) Tap(row->m_BtnEquip);
  }
  // The worn sword has 40 damage and leads without an arrow; then come the 80 from bag slot 2 and
  // the 20 from slot 1. The red sword and the ring get no row.
  EXPECT_EQ(arrows, "=+-");
  EXPECT_EQ(takenOff.Take<int>(), std::vector{3001});
  EXPECT_EQ(worn.Take<int>(), (std::vector{2, 1}));

  Press(rows().at(1)->itemCell);
  EXPECT_TRUE(View<PropTip>()->left->IsLive());
  // However many there are, the last one can be put on.
  for (int slot = 11; slot <= 18; ++slot) Give({.id = kGreenSword, .slot = slot, .base = {{9, 30 - slot}}});
  PropTip::Hide();
  const auto list = View<EquipmentListView>()->m_dynList->Node().Above<ScrollView>();
  // The position 0 is the lower end. The list reuses its rows while scrolling, so they are fetched
  // again afterwards.
  list->SetVertical(0);
  Run(1);
  for (const auto& row : rows()) Press(row->m_BtnEquip);
  EXPECT_EQ(std::ranges::count(worn.Take<int>(), 18), 1);

  Notify(NotificationConstant::EQUIPMENT_LIST_OPEN, kRing);
  // A piece above the role's level is still listed, but shows the level it needs in place of the
  // button.
  EXPECT_TRUE(rows().at(0)->m_NeedLV->IsLive() && !rows().at(0)->m_BtnEquip->IsLive());
  TakeItem(4);
  EXPECT_TRUE(rows().empty());

  Notify(NotificationConstant::EQUIPMENT_LIST_OPEN, kArms);
  EXPECT_TRUE(PropTip::IsActivated());
  Notify(NotificationConstant::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE);
  Run(0.5f);
  EXPECT_FALSE(View<EquipmentListView>() || PropTip::IsActivated()) << "they would cover the result";
}

}  // namespace G::equipment_test
