/*
 * Fills the soul stone shop and handles its purchases. Showing the page, or either of the two
 * update notifications, leads to Fill, which takes the list from the proxy anew and gives each row
 * its stone, its price and the obstacle that bars it, if there is one. A tap works out the
 * obstacle again instead of relying on what the row shows, checks crystals and bag room, and asks
 * for confirmation before the request goes out.
 */
#include "features/mounts/stones/HunShiExchangeMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/NewStoneShopPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/stones/HunShiItem.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"

namespace G {

static std::string StoneShopTitle(const NewStoneBasicPo& stone) {
  return Localized(25880001, CUtils::GetItemName(stone.itemId, true), stone.level);
}

void SoulStoneExchangeItemView::Fields(Binder& b) {
  b.Part(ImgIcon, "ImgIcon");
  b.Part(TxtLevel, "TxtLevel");
  b.Part(TxtMoney, "TxtMoney");
  b.Part(TxtTip, "TxtTip");
  b.Part(BtnExchange, "BtnExchange");
  b.Part(TxtTextBtnExchange, "BtnExchange/Text");
  b.Part(GobjProps, "Props");
  b.Part(GobjPropItem, "PropItem");
  b.Part(EImgMoney, "EImgMoney");
}

void SoulStoneExchangeItemView::Show(const SoulStoneExchangeProxy::NewStoneShopItem& item,
                                     const std::string& obstacle) {
  // An empty string stands for no obstacle, so this one flag drives the grey button, the tip and
  // the attribute list together.
  const bool barred = !obstacle.empty();
  TxtLevel->SetText(StoneShopTitle(*item.BasicTable));
  ImgIcon->SetSprite("SoulStone", item.BasicTable->icon.Text(), true);
  TxtMoney->SetText(std::to_string(item.ShopTable->pay));
  CUtils::SetExtendImageIcon(EImgMoney, ResourcePointType::SOUL_CRYSTAL, true, true);
  SetGrey(BtnExchange, barred);
  SetGrey(TxtTextBtnExchange, barred);
  TxtTip->SetText(obstacle);
  ShowPart(TxtTip, barred);
  GobjProps->SetActive(!barred);
  const auto attributes = StringUtil::BuildIdNumberVoList(item.BasicTable->attribute);
  FillRows(GobjProps, GobjPropItem, static_cast<int>(attributes->size()), [&](SceneNode& line, int i) {
    const auto [id, amount] = *attributes->at(i);
    Localize(line.Find("Text")->Get<Text>(), 25880005, RoleAttributeType::GetRoleAttributeNameByTypeId(id), amount);
  });
}

void HunShiExchangeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(GobjItem, "Item");
  b.Part(scroll, "Scroll View");
}

HunShiExchangeMediator::HunShiExchangeMediator() : WindowMediator("HunShiExchangeMediator") {
  On(NotificationConstant::SHOW_HUNSHI_EXCHANGE, &HunShiExchangeMediator::ShowView);
  On(NotificationConstant::UPDATE_HUNSHI_EXCHANGE, &HunShiExchangeMediator::Fill, When::Live);
  // The text of a locked row names a layer, so the rows are filled again when the tower's view is
  // updated.
  On(NotificationConstant::UPDATE_DRAGON_TOWER_VIEW, &HunShiExchangeMediator::Fill, When::Live);
}

void HunShiExchangeMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Fill();
}

void HunShiExchangeMediator::Fill() {
  const auto items = SoulStoneExchangeProxy::ListNewStoneStopItem();
  FillRows(view->scroll->content, RefTo(&view->GobjItem->Node()), static_cast<int>(items.size()),
           [&](SceneNode& node, int i) {
             const auto row = node.Get<SoulStoneExchangeItemView>();
             row->Show(items.at(i), Obstacle(items.at(i)));
             // The item is copied into the handler, because the list is local to Fill and is gone
             // by the time of a tap.
             Click(row->BtnExchange, [item = items.at(i)] { OnClickItemBtnExchange(item); });
           });
}

std::string HunShiExchangeMediator::Obstacle(const Item& item) {
  // The lock is tested first, so a stone to which both obstacles apply tells the player the layer
  // to reach.
  if (SoulStoneExchangeProxy::IsLocked(item)) return Localized(25880006, item.ShopTable->layer);
  return HunShiProxy::Instance().hasSoulStoneByType(item.BasicTable->type, item.BasicTable->quality)
             ? Localized(22200075)
             : "";
}

void HunShiExchangeMediator::OnClickItemBtnExchange(const Item& item) {
  const auto offer = item.ShopTable;
  // A locked stone skips the checks of crystals and room, so the tap answers with its lock and not
  // with a lack of crystals. For the others a price of 50 stops a player with 49 and lets one with
  // 50 pass. RequireStoneRoom shows its own dialog, hence the bare return.
  if (!SoulStoneExchangeProxy::IsLocked(item)) {
    if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::SOUL_CRYSTAL) < offer->pay) return Tip(25880002);
    if (!RequireStoneRoom(1)) return;
  }
  if (const auto obstacle = Obstacle(item); !obstacle.empty()) return PopTips::ShowPopTips(obstacle);
  // The shop record is captured by value, since the answer to the dialog comes after this method
  // has returned.
  Confirm(Localized(25880004), Localized(25880003, StoneShopTitle(*item.BasicTable), offer->pay),
          [offer] { SoulStoneExchangeProxy::Instance().ReqC2SSoulStoneBuy(offer->stoneId, 1); });
}

}  // namespace G
