/*
 * Runs the purchase window for one shop entry: it picks the count, shows the price and starts the
 * payment. Show stores the entry in data, presets buyCount and has initView draw everything.
 * Buttons and keyboard change buyCount, whose bounds come from tryUpdateNum, and updateBuyNum then
 * redraws count and price. Purchase hands the total to PayOrPrompt, which decides between buying
 * at once and dealing with missing currency.
 */
#include "features/shop/mall/NewShopBuyMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/WuXueProxy.h"
#include "features/role/RoleConfigProxy.h"
#include "features/shop/NewShopProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/previews/ShowModelView.h"

namespace G {

void NewShopBuyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(panelBuy, "Buy");
  b.Part(btnClose, "Buy/BtnClose");
  b.Part(itemCell, "Buy/ItemCell");
  b.Part(txtName, "Buy/Name/Text");
  b.Part(txtDetail, "Buy/Detail");
  b.Part(btnDecrease, "Buy/Decrease");
  b.Part(btnNumBuy, "Buy/NumBuy");
  b.Part(txtNum, "Buy/NumBuy/Text");
  b.Part(btnIncrease, "Buy/Increase");
  b.Part(txtCost, "Buy/Cost");
  b.Part(imgResource, "Buy/Resource");
  b.Part(txtLimit, "Buy/Limit");
  b.Part(btnPurchase, "Buy/Purchase");
  b.Part(ToggleGoldAuto, "Buy/ToggleGoldAuto");
  b.Part(numInput, "Buy/NumInput");
  b.Part(model, "Buy/Model");
}

NewShopBuyMediator::NewShopBuyMediator()
    : WindowMediator("NEW_SHOP_BUY_MEDIATOR"),
      buyCount(CountInput::KeySources::NewShop, std::bind_front(&NewShopBuyMediator::tryUpdateNum, this)) {
  namespace N = NotificationConstant;
  On(N::SHOW_NEW_SHOP_BUY_BY_SHOP_DATA, &NewShopBuyMediator::ShowByData);
  On(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, &NewShopBuyMediator::ShowByItem);
  On(N::SMALL_KEYBOARD_VIEW_SEND, &NewShopBuyMediator::OnKey, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &NewShopBuyMediator::updateBuyNum, When::Live);
  On(N::SHOW_INSUFFICIENT_JADE, &NewShopBuyMediator::Close, When::Live);
}

void NewShopBuyMediator::ShowByItem(const GoodsWanted& wanted) {
  // Discounted goods are kept as one tab of the score shop, so a request for the Discount shop
  // without a tab is looked up there instead.
  const bool discounted = !wanted.tab && wanted.shop == NewShopType::Discount;
  Show(discounted
           ? NewShopProxy::GetNewShopDataByItemAndType(wanted.item, NewShopType::Score, NewShopProxy::kDiscountTab)
           : NewShopProxy::GetNewShopDataByItemAndType(wanted.item, wanted.shop, wanted.tab.value_or(0)),
       wanted.count);
}

void NewShopBuyMediator::Show(const Ptr<NewShopData>& goods, int count) {
  // A lookup that finds no entry ends here, and a window already open keeps its goods.
  if (!goods) return;
  view.Open({.path = NewShopBuyView::kTemplate, .layer = CanvasLayerOption::Window},
            [=, this](NewShopBuyView&, bool fresh) {
              // Handlers are attached only to a fresh window, so that showing other goods in an
              // open one does not attach them twice.
              if (fresh) Bind();
              // Must be set before the count, because tryUpdateNum reads the limits from data.
              data = goods;
              buyCount.Preset(count);
              initView();
            });
}

void NewShopBuyMediator::Bind() {
  // Pairs each change of the count with a redraw, so no button can leave the old price standing.
  const auto counts = [this](const Ref<Button>& button, std::function<void()> change) {
    Click(button, [=, this] {
      change();
      updateBuyNum();
    });
  };
  counts(view->btnDecrease, [this] { buyCount.Minus(); });
  counts(view->btnIncrease, [this] { buyCount.Plus(); });
  counts(view->btnNumBuy, [this] {
    // The count restarts at zero, so typed digits replace the number shown instead of following
    // it.
    buyCount.Preset(0);
    buyCount.OpenKeyboard(view->numInput);
  });
  Click(view->btnPurchase, [this] { Purchase(); });
  Click(view->btnClose, [this] { Close(); });
  view->itemCell->onClickAction = [](ItemIconCell&) {};  // the window is the item's tip
  view->ToggleGoldAuto->changed.Add([](bool on) {
    RoleConfigProxy::Instance().SetValue(RoleConfigKey::USE_ITEM_ID_100003_WHILE_100004_NOT_ENOUGH, on);
  });
}

void NewShopBuyMediator::initView() {
  const auto item = Find<NewItemPo>(data->goods.itemId);
  ShowPart(view->ToggleGoldAuto, data->goods.resourceType == ResourcePointType::GOLDINGOT);
  // Set quietly, as the value comes from the very setting that the toggle's handler writes.
  view->ToggleGoldAuto->SetQuietly(RoleConfigProxy::Instance().Info.IsDontHaveGoldUseYuBi);
  view->itemCell->UpdateItemByPo(item, 0);
  view->txtName->SetText(CUtils::GetItemName(item->id, true));
  view->txtDetail->SetText(DetailOf(*item));
  ItemIcon(view->imgResource, data->goods.resourceType);
  view->txtLimit->SetText(LimitText());
  updateBuyNum();
  DisplayModel(*item);
}

// The text depends on the subtype: passive skill items use the skill's description, other
// non-skill items their own, and WaiGongWuXue items an effect text built for a level.
std::string NewShopBuyMediator::DetailOf(const NewItemPo& item) {
  using enum CommonEnum::PropSubType;
  if (item.subType == NeiGongWuXue) return Find<PassiveSkillPo>(item.useValue)->descrip().Text();
  if (item.subType != WaiGongWuXue) return item.descrip().Text();
  const auto understood = WuXueProxy::Instance().UnderstandRow(item.baseId, item.useValue2 - 1);
  // The level is useValue3 plus the openLv of the row found, or plus 0 without a row: 1 and 2 give
  // level 3.
  return WuXueProxy::GetWaiGongEffectDes(Find<NewSkillPo>(item.useValue),
                                         item.useValue3 + (understood ? understood->openLv : 0));
}

// Only daily and weekly limits have a text; the rest yield an empty string, which also clears the
// text of the goods shown before. Two bought out of five reads 2/5.
std::string NewShopBuyMediator::LimitText() const {
  const int type = data->goods.limitType;
  if (type != ShopGoods::kDaily && type != ShopGoods::kWeekly) return {};
  return Format(type == ShopGoods::kDaily ? "每日限购 {0}/{1}" : "每周限购 {0}/{1}",
                ColorUtil::buildColor(std::to_string(data->buyCount), "4BB74BFF"), data->goods.limitNum);
}

void NewShopBuyMediator::DisplayModel(const NewItemPo& item) {
  const auto subject = ShowModelView::UnlockedBy(item);
  ShowPart(view->model, subject.has_value());
  // The panel moves aside for the model and back to the centre without one, as the same window may
  // show both kinds in turn.
  view->panelBuy->Transform().SetLocalPosition({subject ? -150.0f : 0, 0, 0});
  if (subject) view->model->ShowModelType(subject->type, subject->id, ShowModelType::Shop_Buy);
}

// Turns a wished count into an allowed one and tells the player when it was cut. While typing, a
// number below 1 becomes 0 without a tip, so the field can be empty for a moment; otherwise it
// becomes 1.
int NewShopBuyMediator::tryUpdateNum(int num, bool typing) const {
  if (num < 1) {
    if (!typing) PopTips::ShowPopTips("购买数量不能为0");
    return typing ? 0 : 1;
  }
  const ShopGoods& goods = data->goods;
  // Without a limit, `left` equals the wish and so never cuts it.
  const int left = goods.limitType == ShopGoods::kUnlimited ? num : goods.limitNum - data->buyCount;
  // The tip names the tighter bound. With a limit of 10, 7 bought and 99 per purchase, a wish for
  // 5 leaves 3 and reports the limit; an unlimited wish for 150 is cut to 99 and gives the other
  // tip.
  if (num > left && left <= goods.oneTimeMaxNum) {
    PopTips::ShowPopTips("已达到最大限购数");
  } else if (num > goods.oneTimeMaxNum) {
    Tip(21801167);
  }
  return std::max(std::min({num, left, goods.oneTimeMaxNum}), 1);
}

void NewShopBuyMediator::OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  if (buyCount.Press(key, source)) updateBuyNum();
}

void NewShopBuyMediator::updateBuyNum() {
  view->txtNum->SetText(std::to_string(buyCount.Count()));
  ShowPrice(view->txtCost, data->goods.resourceType, data->goods.Cost(buyCount.Count()));
}

void NewShopBuyMediator::Purchase() {
  const int count = buyCount.Count(), point = data->goods.resourceType;
  // Typing can leave the count at 0. Nothing is bought then; the count goes back through buyCount
  // and is redrawn.
  if (count < 1) {
    buyCount.Set(count);
    return updateBuyNum();
  }
  // Goods and count are copied, so a payment that completes later still buys what was chosen at
  // the press.
  const auto buy = [this, goods = data, count] {
    goods->Buy(count);
    Close();
  };
  // For currencies without a prompt of their own: copper closes the window and asks for the tips
  // view, others only name what is missing and leave the window open.
  const auto noPrompt = [this, point] {
    if (point != ResourcePointType::COPPER) {
      return PopTips::ShowPopTips(CUtils::GetItemName(point) + Localized(21800301));
    }
    Close();
    SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  };
  const PayRule rule{.asks = !RoleConfigProxy::Instance().Info.IsDontHaveGoldUseYuBi,
                     .leftToRecharge = [this] { Close(); },
                     .withJadePrompt = [] { Tip(22500212); },
                     .otherCurrency = noPrompt};
  // On true the purchase goes ahead here; `buy` is also handed over so that it can run after a
  // prompt.
  if (PayOrPrompt(point, data->goods.Cost(count), buy, rule)) buy();
}

void NewShopBuyMediator::Closed() { ShowModelView::UnShowModel(ShowModelType::Shop_Buy); }

}  // namespace G
