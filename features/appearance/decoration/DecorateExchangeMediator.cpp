/*
 * Sells decorations from a scrolling list. Show wires the buttons and has ShowGoods fill the rows.
 * Choosing a row runs Select, which stores its record in selected_ and starts again at one piece.
 * SetBuyNum is where the amount, its text and the price are written, so the plus and minus
 * buttons, a new choice and a change of money go through it. Buy checks once more, asks for
 * confirmation, and the request goes out from the dialog's callback.
 */
#include "features/appearance/decoration/DecorateExchangeMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/DecoPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/appearance/DecorateExchangeProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/PointNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

void DecorateExchangeItemView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(GobjFalse, "ImgFalse");
  b.Part(GobjTrue, "ImgTrue");
  b.Part(ItemCell, "ItemCell");
  b.Part(TxtName, "TxtName");
  b.Part(EImgMoney, "EImgMoney");
  b.Part(TxtNum, "TxtNum");
}

void DecorateExchangeItemView::Show(const DecoPo& deco) {
  ItemCell->UpdateItemCell(deco.itemId);
  // Copies the item id, as the click comes long after this call and deco is just a reference.
  ItemCell->onClickAction = [itemId = deco.itemId](const Any&) {
    NoteSender::SendNotification(NotificationConstant::SHOW_DECORATE_TIP_VIEW, itemId);
  };
  DecorateMoney::ShowIcon(EImgMoney);
  Localize(TxtName, deco.name);
  TxtNum->SetText(std::to_string(deco.pay));
}

void DecorateExchangeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(BtnClose, "BtnClose");
  b.Part(ScrollView, "Scroll View");
  b.Part(ToggleGroupContent, "Scroll View/Viewport/Content");
  b.Part(GobjItem, "Item");
  b.Part(TxtName, "Info/TxtName");
  b.Part(TxtIntroduce, "Info/TxtIntroduce");
  b.Part(EImgMoneyPrice, "Info/Price/EImgMoney");
  b.Part(TxtPrice, "Info/Price/TxtPrice");
  b.Part(BtnBuy, "Info/BtnBuy");
  b.Part(TxtBuyNum, "Info/TxtBuyNum");
  b.Part(BtnAdd, "Info/BtnAdd");
  b.Part(BtnSub, "Info/BtnSub");
  b.Part(Money, "Money");
}

Ref<DecorateExchangeItemView> DecorateExchangeView::Entry(int index) const {
  return ScrollView->content->Child(index)->Get<DecorateExchangeItemView>();
}

DecorateExchangeMediator::DecorateExchangeMediator() : DecoratePageMediator("DecorateExchangeMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_DECORATE_EXCHANGE_VIEW, &DecorateExchangeMediator::Show);
  // UpdateMoney uses view without a test, hence When::Live; Show gets its view from Take.
  On({N::UPDATE_DECORATE_EXCHANGE_VIEW, N::UPDATE_RESOURCE_POINT, N::RESOURCEPOINT_ALL_UPDATA},
     &DecorateExchangeMediator::UpdateMoney, When::Live);
}

void DecorateExchangeMediator::Show(const Ref<SceneNode>& body) {
  if (!Take(body)) return;
  AnnounceDecoratePanel(true);
  Click(view->BtnClose, [this] {
    AnnounceDecoratePanel(false);
    Hide();
  });
  Click(view->BtnBuy, [this] { Buy(); });
  Click(view->BtnAdd, [this] { SetBuyNum(curBuyNum + 1); });
  Click(view->BtnSub, [this] { SetBuyNum(curBuyNum - 1); });
  DecorateMoney::ShowIcon(view->EImgMoneyPrice);
  ShowGoods();
  UpdateMoney();
}

void DecorateExchangeMediator::UpdateMoney() {
  view->Money->Show();
  SetBuyNum(curBuyNum);  // its price may be out of reach now
}

// Row i shows record i of ListDecoPo. Select fetches the list again and relies on the same order.
void DecorateExchangeMediator::ShowGoods() {
  const auto goods = DecorateExchangeProxy::ListDecoPo();
  const int count = static_cast<int>(goods.size());
  FillRows(view->ScrollView->content, RefTo(&view->GobjItem->Node()), count, [&](SceneNode&, int i) {
    view->Entry(i)->Show(*goods.at(i));
    BindChoice(view->Entry(i)->toggle, view->ToggleGroupContent, [this, i] { Select(i); });
  });
  // Comes after the rows are bound, so that the choice reaches Select(0). An empty shop has no row
  // 0 to switch on.
  if (count > 0) view->Entry(0)->toggle->SetOn(true);
}

void DecorateExchangeMediator::Select(int index) {
  const auto goods = DecorateExchangeProxy::ListDecoPo();
  for (int i = 0; i < std::ssize(goods); ++i) {
    view->Entry(i)->GobjTrue->SetActive(i == index);
    view->Entry(i)->GobjFalse->SetActive(i != index);
  }
  selected_ = goods.at(index);
  // Has to follow the assignment above, as SetBuyNum takes the price from selected_.
  SetBuyNum(1);
  Localize(view->TxtName, selected_->name);
  view->TxtIntroduce->SetText(Find<NewItemPo>(selected_->itemId)->descrip());
}

// Does nothing before a first selection. The lower bound is 1: at 1, the minus button asks for 0
// and gets 1 again. An amount that can't be paid is still shown, with its price coloured.
void DecorateExchangeMediator::SetBuyNum(int count) {
  if (!selected_) return;
  curBuyNum = std::max(count, 1);
  const std::string price = std::to_string(DecorateExchangeProxy::Price(*selected_, curBuyNum));
  const bool enough = DecorateExchangeProxy::IsCanBuy(*selected_, curBuyNum, false);
  view->TxtBuyNum->SetText(std::to_string(curBuyNum));
  view->TxtPrice->SetText(enough ? price : ColorUtil::buildColor(price, "FF0000FF"));
}

void DecorateExchangeMediator::Buy() {
  // The test for a selection stands first, since the second one dereferences selected_.
  if (!selected_ || !DecorateExchangeProxy::IsCanBuy(*selected_, curBuyNum, true)) return;
  Confirm(Localized(22500026), Localized(25882008, DecorateExchangeProxy::Price(*selected_, curBuyNum)),
          [this, id = selected_->id] { DecorateExchangeProxy::ReqC2SBuyDeco(id, curBuyNum); });
}

}  // namespace G
