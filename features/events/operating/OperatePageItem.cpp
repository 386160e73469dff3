/*
 * Draws one gear of an activity and sends the player's claim, purchase or exchange. OnRenderer()
 * decides by the kind of activity which parts are seen: an exchange builds a formula of item
 * cells, the other kinds show rewards with a button or, once finished, a text in its place.
 * Frame() then overrules this for purchases whose activity has ended. Trades pass through one
 * check of the remaining times and the costs before a request leaves; plain claims are sent
 * straight away.
 */
#include "features/events/operating/OperatePageItem.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "features/events/OperateProxy.h"
#include "features/events/widgets/CountedCell.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace G {

void OperatePageItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(titleText, "Title");
  b.Part(iconFather, "Icons");
  b.Part(weiDaDao, "NotReached");
  b.Part(leftTime, "LeftTime");
  b.Part(lingQuBtn, "BtnLingQu");
  b.Part(lingQuLabel, "BtnLingQu/Label");
  b.Part(txtProgress, "Progress");
  b.Part(limitTimeBuyDes, "Price");
  b.Part(exchangeRoot, "Exchange/Root");
  b.Part(addSign, "Exchange/addSign");
  b.Part(equalSign, "Exchange/equalSign");
  b.Part(btnExchange, "Exchange/BtnExchange");
  b.Part(imgExchange, "Exchange/BtnExchange");
  b.Part(txtExchangesLeft, "Exchange/BtnExchange/TxtLefTime");
}

void OperatePageItem::Created() {
  HideParts(addSign, equalSign, weiDaDao);  // the button itself tells what isn't reached
  Click(lingQuBtn, [this] { LingQuClick(); });
  Click(btnExchange, [this] { requestLimitTimeBuyOrExchange(Bound()); });
}

// Purchases stop with their activity; claims don't.
void OperatePageItem::Frame() {
  if (!mData || Bound().activityType != OperateActivityType::LIMIT_TIME_BUY) return;
  const auto activity = OperateProxy::Instance()->getOperateListData(Bound().activityId);
  // An activity that is no longer in the model counts as ended, just like one whose time is up.
  if (activity && GameApp::SecondsUntil(activity->endTime) > 0) return;
  Localize(txtProgress, 21801515);
  ShowPart(txtProgress, true);
  ShowPart(lingQuBtn, false);
}

// A row may be bound to another gear later, so each part is shown or hidden explicitly instead of
// relying on its former state.
void OperatePageItem::OnRenderer() {
  const Gear& gear = Bound();
  const bool exchange = gear.activityType == OperateActivityType::EXCHANGE;
  const bool purchase = gear.activityType == OperateActivityType::LIMIT_TIME_BUY;
  const bool finished = gear.state == OperateActivityState::FINISHED;
  ShowPart(exchangeRoot, exchange);
  ShowPart(btnExchange, exchange);
  ShowPart(titleText, !exchange);
  ShowPart(iconFather, !exchange);
  ShowPart(lingQuBtn, !exchange && !finished);
  ShowPart(txtProgress, !exchange && finished);
  ShowPart(leftTime, purchase);
  ShowPart(limitTimeBuyDes, purchase);
  // An exchange has its own cells and button, so nothing below applies to it.
  if (exchange) return setExchangeData(gear);

  ShowRewards(gear);
  // Button and text can share a place because `finished` shows one and hides the other. Purchases
  // have them at y -10 instead of 10.
  const Vector2 place{270, purchase ? -10.0f : 10.0f};
  lingQuBtn->Node().Rect()->SetAnchored(place);
  txtProgress->Node().Rect()->SetAnchored(place);
  // Only a claim that isn't reached goes grey. The call is made in the other cases too, to clear
  // the grey of a former gear.
  SetGrey(lingQuBtn, !purchase && gear.state == OperateActivityState::NONE);
  purchase ? ShowPurchase(gear) : ShowClaim(gear);
}

// Needs a bound row, which is why Frame() tests `mData` first.
const OperateListRewardData& OperatePageItem::Bound() const { return *GetData<Ptr<Gear>>(); }

void OperatePageItem::ShowRewards(const Gear& gear) const {
  titleText->SetText(gear.desc);
  const auto items = ReadEntries<IdNumberVo>(gear.item);
  const auto show = [&](ItemCell& cell, int i) { ShowCounted(cell, items.at(i).id, items.at(i).num); };
  FillItemCells(iconFather, std::ssize(items), show, 0.67f);
}

// Sets both texts whatever the state; OnRenderer() has already chosen which of them is seen.
void OperatePageItem::ShowClaim(const Gear& gear) const {
  Localize(lingQuLabel, gear.state == OperateActivityState::NONE ? 21801397 : 21801414);
  Localize(txtProgress, 21801398);
}

// A purchase has a single price, shown after what the player owns: 250 owned at a price of 100
// reads "250/100".
void OperatePageItem::ShowPurchase(const Gear& gear) const {
  const auto price = ReadEntry<IdNumberVo>(gear.aGearReward);
  const int owned = ResourcePointProxy::Instance()->getPoint(price.id);
  Localize(limitTimeBuyDes, 22500439, CUtils::GetItemName(price.id), Format("{0}/{1}", owned, price.num));
  leftTime->SetText(LeftText(gear));
  Localize(lingQuLabel, 21801517);
  Localize(txtProgress, 21801518);
}

void OperatePageItem::setExchangeData(const Gear& gear) const {
  // Clears the formula of the former binding, or the new one would be added behind it. The order
  // of the calls below is the order of the children: two costs and one gain give cost, plus, cost,
  // equals, gain.
  SceneNodeUtility::removeAllChild(exchangeRoot);
  buildExchange(gear.aGearReward, true);
  AddSign(equalSign);
  buildExchange(gear.item, false);
  txtExchangesLeft->SetText(LeftText(gear));
  // Only the picture goes grey. The button still answers, and a press is turned down with a tip in
  // requestLimitTimeBuyOrExchange().
  SetGrey(imgExchange, gear.leftTime < 1);
}

void OperatePageItem::buildExchange(const std::string& items, bool withOwned) const {
  // Longer counts get the smaller font: "12/100" has 6 characters and stays at 18, "120/100" has 7
  // and gets 15.
  constexpr std::size_t kLongCount = 7;
  bool first = true;
  for (const auto& item : ReadEntries<IdNumberVo>(items)) {
    // `first` is read and cleared in one go, so a sign goes before each item but the first: three
    // items have two signs.
    if (!std::exchange(first, false)) AddSign(addSign);
    const auto cell = ItemCell::Create();
    cell->Node().SetParent(exchangeRoot, false);
    cell->Node().Transform().SetLocalScale(Vector3::One * 0.7f);
    ShowCounted(*cell, item.id, item.num);
    // For costs the plain count from ShowCounted() is replaced by owned and needed; gains keep it.
    if (!withOwned) continue;
    const auto count = cell->txtItemCount;
    count->SetText(Format("{0}/{1}", ItemProxy::Instance()->GetParcelItemNumByID(item.id), item.num));
    count->SetFontSize(count->GetText().size() < kLongCount ? 18 : 15);
  }
}

void OperatePageItem::AddSign(const Ref<SceneNode>& sign) const {
  // The prototype is hidden in Created(), so its copy has to be switched on.
  SceneNode::Copy(sign, exchangeRoot)->SetActive(true);
}

std::string OperatePageItem::LeftText(const Gear& gear) {
  return Localized(21801516) + std::to_string(gear.leftTime) + Localized(21801042);
}

void OperatePageItem::LingQuClick() {
  const Gear& gear = Bound();
  // Trades have costs to check first; a claim has none and names its gear by Key().
  gear.IsTrade() ? requestLimitTimeBuyOrExchange(gear) : OperateProxy::requestReward(gear.activityId, gear.Key(), 1);
}

// Stops at the first obstacle, so the player gets one message at a time: no times left, then the
// first cost that falls short. A missing resource is named in a pop-up; any other item, or one
// without a record, gets the general tip.
void OperatePageItem::requestLimitTimeBuyOrExchange(const Gear& gear) {
  if (gear.leftTime < 1) return Tip(21801520);
  for (const auto& cost : ReadEntries<IdNumberVo>(gear.aGearReward)) {
    if (ItemProxy::Instance()->GetParcelItemNumByID(cost.id) >= cost.num) continue;
    const auto item = CUtils::GetNewItemPo(cost.id);
    if (!item || item->type != CommonEnum::ItemType::Resource) return Tip(21801522);
    return PopTips::ShowPopTips(Localized(21801521) + CUtils::GetItemName(cost.id) + Localized(21800301));
  }
  OperateProxy::requestLimitTimeBuyOrExchange(gear.activityId, gear.gearId);
}

}  // namespace G
