/*
 * Holds the three gifts of a theme day, priced in gold, jade and money, and carries out their
 * purchase. The theme message fills them, and OnClickBtnBuy checks with IsCanBuy before it sends a
 * request or, for the money gift, places an order through RechargeProxy. Buying does not change a
 * gift's state here; that waits for the next theme message.
 */
#include "features/welfare/EveryDayGiftProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/SevenDayThemeGiftPo.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/RechargeProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/welfare/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Welfare.h"
#include "ui/dialogs/PopTips.h"
#include "ui/dialogs/TipUtils.h"
#include "ui/helpers/CUtils.h"
#include "util/Numbers.h"

namespace G {

void EveryDayGiftProxy::Gift::Set(const Ptr<msg::SevenDayThemeGift>& record, Paid giftType) {
  // Both checks come before the first assignment, so row, state and type change together or not at
  // all.
  if (!record) return;
  const auto po = Find<SevenDayThemeGiftPo>(record->giftId);
  if (!po) return;
  po_ = po;
  state_ = record->giftState;
  _giftType = giftType;
}

// The price of a money gift is a product key, so it is never read as an amount of 0.
bool EveryDayGiftProxy::Gift::IsFree() const { return _giftType != Paid::Money && po_ && po_->price == 0; }

bool EveryDayGiftProxy::Gift::IsCanBuy(bool isTip) {
  if (!po_ || state_ != kForSale) return false;
  if (_giftType == Paid::Money) return true;
  const int currency = _giftType == Paid::Gold ? ResourcePointType::GOLDINGOT : ResourcePointType::SILVERINGOT;
  if (!isTip) return CUtils::IsHaveResourcePointCount(currency, po_->price);
  const auto tellShort = [currency] { TipUtils::ShowItemDontShort(currency); };
  // The callback goes through OnClickBtnBuy again, so state and balance are checked anew. It holds
  // `this`, which stays valid as long as the proxy, since the gifts live in its array.
  return PayOrPrompt(currency, po_->price, [this] { OnClickBtnBuy(); }, {.whole = true, .withJadePrompt = tellShort});
}

void EveryDayGiftProxy::Gift::OnClickBtnBuy() {
  if (!IsCanBuy(true)) return;
  if (_giftType == Paid::Money) return Order();
  Send(msg::C2SBuyThemeGift{.giftId = po_->id});
}

void EveryDayGiftProxy::Gift::Order() {
  constexpr double kCooldown = 15;
  const double elapsed = static_cast<double>(GameApp::getDateTime() - lastOrder_) / 1000;
  // The difference is in milliseconds, hence the division above. Five seconds after an order the
  // tip says 11, and at exactly 15 it still says 1, so it never announces a wait of 0.
  if (elapsed <= kCooldown) return Tip(22200077, ToInt(Round(kCooldown + 1 - elapsed)));
  RechargeProxy::buyProductByKeyId(po_->price);
  lastOrder_ = GameApp::getDateTime();
}

void EveryDayGiftProxy::Init() {
  On(&EveryDayGiftProxy::RecvS2CSevenDayTheme);
  DataModelManager::RegisterDataModel(this);
}

void EveryDayGiftProxy::RecvS2CSevenDayTheme(const msg::S2CSevenDayTheme& theme) {
  auto& [forGold, forJade, forMoney] = gifts;
  forGold.Set(theme.themeGift1, Gift::Paid::Gold);
  forJade.Set(theme.themeGift2, Gift::Paid::Jade);
  forMoney.Set(theme.themeGift3, Gift::Paid::Money);
  SendNotification(NotificationConstant::UPDATE_EVERY_DAY_GIFT_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::EVERY_DAY_GIFT);
}

}  // namespace G
