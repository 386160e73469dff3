#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, PiecesOfASetStrengthenWhoeverWearsThem) {
  constexpr int kSword = 104001, kClothes = 104002, kOfOne = 250;  // which only the set gives
  const auto given = [] {
    return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_XUANYUNQIANGHUA);
  };
  const auto takeOff = [](int item) {
    const auto piece = EquipProxy::GetEquipInUse(Find<NewItemPo>(item)->subType);
    NoteSender::SendNotification(NotificationConstant::SEND_ITEM_UNEQUIP, piece->index);
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Await([&] { return given() >= kOfOne; }));
  const int with = given();
  takeOff(kSword);
  takeOff(kClothes);
  EXPECT_TRUE(player.Await([&] { return given() == with - kOfOne; }));
}

}  // namespace G::roadtest
