/*
 * Shows the weekly gifts, counts down to the end of the week and starts a purchase or claim. Show
 * asks the server for the current states, then builds the rows from config and lays the last known
 * states over them; the reply redraws the states through ShowStates. Rows and states are matched
 * by position. ShowStates also keeps the paid gift's status in currGift1Status, which decides in
 * Buy whether a click pays or claims. The window hides itself when the countdown is over.
 */
#include "features/recharge/gifts/WeekGiftViewMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/RechargePo.h"
#include "config/records/WeekendgiftPo.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/recharge/FirstRechargeProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/WeekGiftProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Recharge.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/Claim.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/TimerMgr.h"

namespace G {

void WeekGiftItem::Fields(Binder& b) {
  b.Parts(currencyMarks, "ImgGiftType{0}", kMoney, kCopper);
  b.Part(txtPrice, "TxtPrice");
  b.Part(itemCell, "ItemListGrid/ItemCell");
  b.Part(btnBuy, "BtnBuy");
  b.Part(txtBuy, "BtnBuy/Text");
}

void WeekGiftItem::ShowGift(const WeekendgiftPo& po) const {
  // The marks are bound from kMoney to kCopper, so taking kMoney off the currency gives the index
  // of its mark.
  CUtils::SetGobjStates(currencyMarks, po.currency - kMoney);
  ShowPrice(po);
  const auto items = ReadEntries<Reward>(po.getNum);
  const auto showItem = [&](SceneNode& cell, int i) {
    cell.Get<ItemCell>()->UpdateItemCell2(items.at(i).itemId, items.at(i).itemNum);
  };
  FillRows(itemCell->Node().Parent(), RefTo(&itemCell->Node()), static_cast<int>(items.size()), showItem, 1);
  Localize(txtBuy, 19910115);
}

// The `price` of the gift for money is the key of its product.
void WeekGiftItem::ShowPrice(const WeekendgiftPo& po) const {
  static constexpr int kUnits[] = {19911176, 10700004, 10700002};  // by currency
  int amount = po.price;
  if (po.currency == kMoney) {
    const auto product = RechargeProxy::getRechargePoByKeyId(po.price);
    // Without the product there is no amount to show, and the price text stays as it was.
    if (!product) return;
    amount = text::Int(product->price);
  }
  // A currency beyond the table yields 0, and the amount then stands without a unit.
  const int unit = At1(kUnits, po.currency, 0);
  txtPrice->SetText(NADUtils::NumToAdvancedChinese(amount) + " " + (unit ? Localized(unit) : ""));
}

// The button is disabled only when the gift is done. A status that is neither available nor done
// gets its text first, which leaves two cases for the lines below; each has one wording for the
// paid gift and another for the rest.
void WeekGiftItem::ShowStatus(int type, int status) const {
  EnableButton(btnBuy, status != kDone);
  if (status != kAvailable && status != kDone) return Localize(txtBuy, 21800821);
  if (status == kDone) return Localize(txtBuy, type == kPaidGift ? 20800003 : 19910114);
  Localize(txtBuy, type == kPaidGift ? 20800002 : 19910115);
}

void WeekGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitle, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(txtCDTime, "Bg/TxtCDTime");
  b.Part(weekGiftListGrid, "Bg/ScrollView/Grid");
  b.Part(weekGiftItem, "Bg/ScrollView/Grid/WeekGiftItem");
  b.Part(Btn_Close, "Bg/Btn_Close");
}

WeekGiftViewMediator::WeekGiftViewMediator() : WindowMediator("WeekGiftViewMediator") {
  On(NotificationConstant::SHOW_WEEKGIFT_VIEW, &WeekGiftViewMediator::Show);
  On(NotificationConstant::REF_WEEKGIFT_VIEW, &WeekGiftViewMediator::ShowStates, When::Live);
}

void WeekGiftViewMediator::Show() {
  // The reply isn't waited for: the window opens with the message already held, and the reply
  // corrects it.
  WeekGiftProxy::SendWeekendMsg();
  view.Open({.path = WeekGiftView::kTemplate, .history = true, .animation = true}, [this](WeekGiftView& v, bool) {
    Localize(v.txtTitle, 19911175);
    Click(v.Btn_Close, [this] { Hide(); });
    ShowRows();
    StartCountDown();
    // Has to follow ShowRows, which creates the rows and gives each button a general text that the
    // status then replaces.
    ShowStates(WeekGiftProxy::Instance().s2CWeekendMsg);
  });
}

void WeekGiftViewMediator::ShowRows() {
  const auto gifts = All<WeekendgiftPo>();
  const auto showRow = [&](SceneNode& node, int i) {
    const auto po = gifts.at(i);
    const auto row = node.Get<WeekGiftItem>();
    row->ShowGift(*po);
    ClickEnabled(row->btnBuy, [po, this] { Buy(*po); });
  };
  FillRows(view->weekGiftListGrid, RefTo(&view->weekGiftItem->Node()), static_cast<int>(gifts.size()), showRow, 1);
}

void WeekGiftViewMediator::ShowStates(const Ptr<msg::S2CWeekendMsg>& state) {
  // Before the first reply there may be no message; the rows then keep the texts from ShowGift.
  if (!state) return;
  const std::pair<int, int> gifts[] = {{state->gift1Type, state->gift1status},
                                       {state->gift2Type, state->gift2status},
                                       {state->gift3Type, state->gift3status}};
  const auto grid = view->weekGiftListGrid;
  int row = 0;
  for (const auto& [type, status] : gifts) {
    // Rows start at child 1, matching the 1 handed to FillRows in ShowRows. A state without a row
    // is passed over.
    if (++row < grid->ChildCount()) grid->Child(row)->Get<WeekGiftItem>()->ShowStatus(type, status);
    // Recorded even if the gift has no row, since Buy relies on it.
    if (type == WeekGiftItem::kPaidGift) currGift1Status = status;
  }
}

// To the last second of Sunday.
void WeekGiftViewMediator::StartCountDown() {
  static constexpr char kTimer[] = "WeekGiftViewMediator";
  constexpr int kSunday = 7;
  const DateTime now = GameApp::getDateTime();
  // The coming Monday's midnight: on Wednesday, day 3, it is 8 - 3 = 5 days after today's
  // midnight, and on Sunday 1 day.
  const DateTime monday = now.Midnight() + (kSunday + 1 - now.WeekDay()) * DateTime::kDay;
  const auto left = [monday] {
    // The difference is in milliseconds. Taking 1 off before the division makes exactly 10000 ms
    // count as 9 seconds, so the display reaches 0 within Sunday's last second.
    return static_cast<int>(std::max<std::int64_t>(monday - GameApp::getDateTime() - 1, 0) / 1000);
  };
  const auto tick = [=, this] {
    // The timer ends itself when the window has gone or the time is up.
    if (view && left() > 0) return RefeshTime(left());
    TimerMgr::Instance()->RemoveTimer(kTimer);
    if (view) Hide();  // else it may be on its way again
  };
  // Draws the time at once, without waiting for the first tick.
  RefeshTime(left());
  TimerMgr::Instance()->CreateTimerByTime(kTimer, tick, 1, 0);
}

void WeekGiftViewMediator::RefeshTime(int left) {
  constexpr int kUrgent = 720;
  // The day part is left out below one day. 200000 seconds give 2 days, and the remaining 27200
  // seconds go to the clock part.
  const std::string days = left < span::kDay ? "" : std::to_string(left / span::kDay) + Localized(21800053);
  // The colour changes for the last 720 seconds, which is 12 minutes.
  view->txtCDTime->SetText(Format("<color=#{0}>{1}：{2}{3}</color>", left <= kUrgent ? "F64363" : "FFEBAD",
                                  Localized(19911139), days, ShowTimeUtil::GetTime(left % span::kDay)));
}

// The final branch claims at once: it serves a paid gift that has become available and gifts whose
// price the purse covers. The branches before it deal with what is still lacking.
void WeekGiftViewMediator::Buy(const WeekendgiftPo& po) const {
  // Holds just the id, because the gold notice keeps this callback and may run it after this call
  // has ended.
  const auto claim = [id = po.id] { WeekGiftProxy::SendGetWeekendGift(id); };
  const auto lacks = [&](int point) { return !CUtils::IsHaveResourcePointCount(point, po.price); };
  if (po.currency == WeekGiftItem::kMoney && currGift1Status != WeekGiftItem::kAvailable) {
    // A player who has never paid is sent to the first recharge window instead of to this product.
    if (!FirstRechargeProxy::Instance().HasPaid()) {
      return SendNotification(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
    }
    // For the gift sold for money, price is the product's key and not an amount, so it is never
    // compared with the purse.
    RechargeProxy::buyProductByKeyId(po.price);
  } else if (po.currency == WeekGiftItem::kGold && lacks(ResourcePointType::GOLDINGOT)) {
    SendNotification(NotificationConstant::HANDLER_GOLD_NOT_HAVE, New<GoldNotHaveMessage>(po.price, claim));
    Tip(21800315);
  } else if (po.currency == WeekGiftItem::kCopper && lacks(ResourcePointType::COPPER)) {
    SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  } else {
    claim();
  }
}

}  // namespace G
