/*
 * Fills the page of gifts on sale for a limited time and decides what a click on one does. Show
 * takes over the page it is given, and SetInfo then draws the gifts and starts the countdown; an
 * update notification runs SetInfo again. Gifts and remaining time are read from LimitGiftProxy,
 * so the page keeps no copy of its own. A click passes through the checks in OnGiftClick before
 * the quantity window is asked for.
 */
#include "features/recharge/gifts/LimitGiftMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/LimitGiftPo.h"
#include "features/items/Costs.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/recharge/LimitGiftProxy.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/gifts/LimitGiftBox.h"
#include "net/messages/Recharge.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "util/EachSecond.h"

namespace G {

void LimitGiftItem::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(effectRoot, "EffectRoot");
  b.Part(discount, "Top/Discount/Value");
  b.Part(limit, "Top/Limit/Value");
  b.Part(giftGroup, "GiftGroup");
  b.Part(price, "Bottom/Price");
  b.Part(originalPrice, "Bottom/OriginalPrice");
  b.Part(icon, "Bottom/Icon");
  b.Part(offered, "Bottom/Buy");
  b.Part(mask, "Mask");
}

void LimitGiftItem::SetInfo(const msg::LimitGiftInfoMsg& gift, const Ref<SceneNode>& contentCell) const {
  const auto po = Find<LimitGiftPo>(gift.id);
  // With a count of 5 and 2 bought, 3 are left and the label reads 3/5.
  const int left = po->count - gift.times;
  // The discount is configured as a fraction of the price and shown in tenths: 0.8 becomes 8.
  discount->SetText(Format(KLocalization::GetLocalString("{0}折"), text::Float(po->discount) * 10));
  limit->SetText(Format("{0}/{1}", left, po->count));
  // The buy mark and the mask are exact opposites: one of them shows at any time, and at 0 left it
  // is the mask.
  offered->SetActive(left > 0);
  mask->SetActive(left < 1);
  ShowPrice(price, po->currencyType, po->price);
  originalPrice->SetText(Format(KLocalization::GetLocalString("原价 ￥{0}"), po->originalPrice));
  ItemIcon(icon, po->currencyType);
  const auto contents = ReadEntries<Reward>(po->itemID);
  FillRows(giftGroup, contentCell, static_cast<int>(contents.size()), [&](SceneNode& cell, int i) {
    const auto [itemId, count] = contents.at(i);
    cell.Get<ItemIconCell>()->UpdateItemById(itemId, count);
    cell.Find("Name")->Get<Text>()->SetText(CUtils::GetItemName(itemId));
  });
}

void LimitGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(timer, "Content/EndTimeBG/Timer");
  b.Part(contentCell, "Content/ItemIconCell");
  b.EachChild(LimitGiftItems, "Content/Gifts", 3);
}

LimitGiftMediator::LimitGiftMediator() : WindowMediator("LimitGiftMediator") {
  On(NotificationConstant::SHOW_LIMITGIFT_VIEW, &LimitGiftMediator::Show);
  On(NotificationConstant::UPDATE_LIMITGIFT_INFO, &LimitGiftMediator::SetInfo, When::Live);
}

void LimitGiftMediator::Show(const Ref<SceneNode>& page) {
  // The effects are added only when Adopt answers true, whereas the gifts are redrawn on each
  // Show.
  if (view.Adopt(page)) {
    for (const auto& cell : view->LimitGiftItems) UiEffect(cell->effectRoot, "Q_Limit_01");
  }
  SetInfo();
}

void LimitGiftMediator::SetInfo() {
  const auto& sale = LimitGiftProxy::Instance();
  // The view is tested first because ShowTimeLeft writes to it; the answer turns false once the
  // page is gone or the time is up.
  EachSecond("LimitGiftEndTimer", [this] { return view && ShowTimeLeft(); });
  FillCells(view->LimitGiftItems, static_cast<int>(sale.InfoMsgs.size()), [&](LimitGiftItem& cell, int i) {
    const auto gift = sale.InfoMsgs.at(i);
    cell.SetInfo(*gift, view->contentCell);
    // The handler holds its own pointer to the gift, so it doesn't depend on the proxy's list or
    // its order at the time of the click.
    Click(cell.button, [gift] { OnGiftClick(gift); });
  });
}

// Answers whether any is left.
bool LimitGiftMediator::ShowTimeLeft() {
  // A negative remainder is shown as zero.
  const int left = std::max(LimitGiftProxy::Instance().endTimer, 0);
  const auto [hours, minutes, seconds] = ShowTimeUtil::GetDateTime(left);
  view->timer->SetText(Format(KLocalization::GetLocalString("{0}时{1}分{2}秒"), hours, minutes, seconds));
  return left > 0;
}

// The checks run from general to particular: the sale is still on, the player's VIP level
// suffices, and purchases are left. The first that fails answers the click, and the quantity
// window opens only after all three.
void LimitGiftMediator::OnGiftClick(const Ptr<msg::LimitGiftInfoMsg>& gift) {
  constexpr int kForVips = 1;
  // The gifts stay clickable after the countdown ends, so the time is checked at the click.
  if (LimitGiftProxy::Instance().endTimer < 1) {
    return PopTips::ShowPopTips(KLocalization::GetLocalString("活动已结束").Text());
  }
  const auto po = Find<LimitGiftPo>(gift->id);
  const auto vip = VipProxy::Instance();
  // Only gifts of type 1 ask for a VIP level. The box shown here has an action, opening the
  // recharge window, and so can be cancelled; the one for a sold-out gift has just a confirm
  // button.
  if (po->type == kForVips && vip->Level() < vip->GetFunctionOpenLv(VipSVO::Function::LimitGift)) {
    return ShowLimitGiftBox(Localized(24800008), 21800089, OpenRecharge);
  }
  if (gift->times >= po->count) return ShowLimitGiftBox(Localized(24800009), 21800647);
  SendNotification(NotificationConstant::GET_LIMITGIFT_TIPS, gift);
}

}  // namespace G
