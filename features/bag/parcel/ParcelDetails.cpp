/*
 * Describes one item in the bag's pane and decides which of its two right-hand buttons appears.
 */
#include "features/bag/parcel/ParcelDetails.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "ui/Widgets.h"

namespace G {

void ParcelDetails::Fields(Binder& b) {
  ItemDetails::Fields(b);
  b.Part(ListBtnParent, "Scroll View/Viewport");
  b.Part(Btn_User, "BtnRight_User");
  b.Part(Btn_UserText, "BtnRight_User/UserText");
  b.Part(Btn_Equip, "BtnRight_Equip");
  b.Part(Btn_EquipText, "BtnRight_Equip/EquipText");
}

bool ParcelDetails::updatePopInfo(const Ptr<ItemVO>& item) {
  // The item is tested before the proxy is asked about it. A false result makes ParcelMediator
  // skip its row of actions, which needs an item.
  if (!ShowDetails(item, item && ItemProxy::Instance()->getCJBItemVo(item))) return false;
  ShowButtons(*Find<NewItemPo>(item->itemId));
  return true;
}

void ParcelDetails::ShowButtons(const NewItemPo& po) const {
  using Kind = CommonEnum::PropSubType;
  constexpr std::array kUseless{Kind::Other, Kind::WuXueJingYao, Kind::WuXueXinDe, Kind::WuXueFragment,
                                Kind::MiJiCanJuan};
  const bool isWorn = po.type == CommonEnum::ItemType::Equipment || po.type == CommonEnum::ItemType::SoulStone;
  ShowPart(Btn_Equip, isWorn);
  // At most one button is visible: a soul stone gets Btn_Equip, a Resources item gets Btn_User,
  // and a MiJiCanJuan item gets neither.
  ShowPart(Btn_User, !isWorn && std::ranges::count(kUseless, static_cast<Kind>(po.subType)) == 0);
}

}  // namespace G
