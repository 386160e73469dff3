/*
 * Fills one shop row from a gift's configuration and the player's purchase entry, and keeps its
 * sale countdown running. UpdateUI stores the gift and the bought count first, since the other
 * methods read them from gift_ and CurBuy, and then takes the path for gifts with a server-wide
 * stock or the one for gifts without. Both paths write the limit text before the sale time,
 * because the time display may replace it. Prices, the buy button and the closing text are settled
 * in UpdateBuyButton.
 */
#include "features/shop/widgets/GiftView.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/LimitShopPo.h"
#include "engine/scene/Binder.h"
#include "features/items/ResourcePointProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"
#include "util/Span.h"
#include "util/Text.h"

namespace G {

void GiftView::Fields(Binder& b) {
  b.Part(Text_name, "Text_name");
  b.Part(Text_purchase, "Text_purchase");
  b.Part(Text_discount, "Text_discount");
  b.Part(Gift_icon, "Gift_icon");
  // The tips button sits on the icon's own node, so a press on the icon opens the tips.
  b.Part(Btn_tips, "Gift_icon");
  b.Part(Btn_buy, "Btn_buy");
  b.Part(price1, "price1");
  b.Part(Text_originalPrice, "price1/Text_originalPrice");
  b.Part(Text_curPrice, "price1/Text_curPrice");
  b.Part(price2, "price2");
  b.Part(Text_peice2, "price2/Text_peice2");
  b.Part(Obj_jjs, "Obj_jjs");
  b.Part(Text_time, "Obj_jjs/Text_time");
  b.Part(Obj_jindu2, "Obj_jindu2");
  b.Part(Text_JinDu, "Obj_jindu2/Text_JinDu");
  b.Part(Img_jd, "Obj_jindu2/Img_jd");
  b.Part(Text_ysq, "Text_ysq");
}

void GiftView::Enabled() {
  // Starts the countdown that ShowTimeLeft leaves out while the view isn't live. gift_ is still
  // empty when the view is enabled before its first UpdateUI, and an active Obj_jjs marks that a
  // countdown is wanted.
  if (gift_ && Obj_jjs->Active()) StartRoutine(CountDownSale());
}

void GiftView::UpdateUI(Row<LimitShopPo> po, Cell entry) {
  const auto fields = text::Ints(entry, '|', text::Bad::Zero);
  gift_ = po;
  CurBuy = fields.at(1);
  // Ends the countdown of a gift shown earlier, which would otherwise go on beside the new one and
  // write to the same Text_time.
  StopRoutines();
  // Obj_jindu2 is switched on only for a running rush sale, so it must go off here when the view
  // passes from such a gift to another.
  HideParts(Text_ysq, Obj_jindu2);
  Text_name->SetText(po->name());
  Gift_icon->NativeSize();
  Click(Btn_buy, [this] { ShopBuy(); });
  Click(Btn_tips, [this] {
    NoteSender::SendNotification(NotificationConstant::SHOPPINGTIPS_OPEN, List<int>{CurBuy, gift_->id});
  });
  // The fourth field is read only for a gift with a server-wide limit.
  po->serverLimitNum != 0 ? UpdateRushBuyData(fields.at(3)) : UpdateBuyData();
}

void GiftView::UpdateBuyData() {
  const int period = gift_->limitTimeType, seconds = SecondsOfSaleLeft();
  Text_purchase->SetText(std::to_string(gift_->discount) + Localized(21801703));
  ShowLimit(Localized(period == 0   ? 21800959
                      : period == 1 ? 21801708
                                    : 21801709) +
            std::to_string(gift_->limitNum) + Localized(21801042));
  if (seconds > 0) ShowTimeLeft(seconds);
  // The 0 for `left` is never looked at here: without a server limit, UpdateBuyButton judges by
  // CurBuy alone.
  UpdateBuyButton(seconds > 0, 0);
}

void GiftView::UpdateRushBuyData(int left) {
  const int all = gift_->serverLimitNum, seconds = SecondsOfSaleLeft();
  Localize(Text_purchase, 21801517);
  ShowLimit(Localized(21801707) + std::to_string(all) + Localized(21801042));
  // A rush sale needs limitTimeType 0 and both dates. Without them the gift keeps the plain price
  // and gets no stock bar.
  if (gift_->limitTimeType != 0 || gift_->startTime.Empty() || gift_->endTime.Empty())
    return UpdateBuyButton(false, left);
  if (seconds == 0) return;
  Obj_jindu2->SetActive(true);
  Text_JinDu->SetText(Format("{0}/{1}", left, all));
  // The text counts what is left while the bar fills with what is gone: 50 left of 200 reads
  // "50/200" with the bar at 0.75. The casts keep the integer division from cutting that to 0.
  Img_jd->SetFillAmount(static_cast<float>(all - left) / static_cast<float>(all));
  ShowTimeLeft(seconds);
  UpdateBuyButton(true, left);
}

void GiftView::ShowLimit(const std::string& text) {
  Obj_jjs->SetActive(false);
  ShowPart(Text_discount, true);
  Text_discount->SetText(text);
}

void GiftView::UpdateBuyButton(bool isrush, int left) {
  // Without a server limit, reaching the player's own limit counts as sold out too. Text 21801705
  // therefore remains for a player who has bought the full number while the server still has
  // stock.
  const bool hasAll = CurBuy == gift_->limitNum, soldOut = gift_->serverLimitNum == 0 ? hasAll : left == 0;
  const bool onSale = !hasAll && !soldOut;
  Localize(Text_ysq, soldOut ? 21801704 : 21801705);
  ShowPart(Text_ysq, !onSale);
  ShowPart(Btn_buy, onSale);
  price1->SetActive(onSale && !isrush);
  price2->SetActive(onSale && isrush);

  const int price = gift_->price;
  const bool enough = ResourcePointProxy::Instance()->getPoint(gift_->resourceType) >= price;
  const auto coloured = [enough](auto amount) {
    return ColorUtil::ColorText(enough ? "2f7305" : "c41435", Format("{0}", amount));
  };
  // The discount counts tenths of the original price: discount 5 at price 60 gives a share of 0.5
  // and an original price of 120. A discount of 0 or less gives a share of 1, which avoids the
  // division by zero and makes both prices equal.
  const float share = gift_->discount > 0 ? static_cast<float>(gift_->discount) / 10 : 1;
  Text_originalPrice->SetText(coloured(static_cast<float>(price) / share));
  for (const auto& text : {Text_curPrice, Text_peice2}) text->SetText(coloured(price));
}

int GiftView::SecondsOfSaleLeft() const {
  const auto start = DateTime::Parse(gift_->startTime.Text()), end = DateTime::Parse(gift_->endTime.Text());
  const DateTime now = GameApp::convertToDateTime(GameApp::getSreverSecond() * 1000);
  // Both ends are exclusive, and a date that can't be parsed means no sale. Gifts with another
  // limitTimeType have no timed sale, whatever their dates say.
  const bool runs = gift_->limitTimeType == 0 && start && end && *start < now && now < *end;
  return runs ? static_cast<int>((*end - now) / 1000) : 0;
}

void GiftView::ShowTimeLeft(int seconds) {
  // Longer sales show days, rounded up past the whole ones: two and a half days read as 3, and so
  // do exactly two. Exactly one day isn't above the bound and gets the countdown. ShowLimit
  // overwrites the limit text written before.
  if (seconds > span::kDay)
    return ShowLimit(Localized(21801706) + std::to_string(seconds / span::kDay + 1) + Localized(21800053));
  Obj_jjs->SetActive(true);
  ShowPart(Text_discount, false);
  if (IsLive()) StartRoutine(CountDownSale());
}

Routine GiftView::CountDownSale() {
  // The time left is read anew from the server clock each second rather than counted down, so late
  // wake-ups don't add up. The last pass writes 0 and ends the loop.
  for (int left = SecondsOfSaleLeft(); left > 0;) {
    co_await Seconds(1);
    left = SecondsOfSaleLeft();
    Text_time->SetText(ShowTimeUtil::GetTime(left));
  }
}

void GiftView::ShopBuy() const {
  // A lack of points is answered first, by OPEN_AE_GOLD. With enough points, a press after the
  // limit is reached does nothing.
  if (ResourcePointProxy::Instance()->getPoint(gift_->resourceType) < gift_->price) {
    NoteSender::SendNotification(NotificationConstant::OPEN_AE_GOLD);
  } else if (CurBuy != gift_->limitNum) {
    NoteSender::SendNotification(NotificationConstant::SHOPPING_BUY, gift_->id);
  }
}

}  // namespace G
