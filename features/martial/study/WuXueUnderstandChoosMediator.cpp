/*
 * Shows a window of candidate books and toggles them in a list of chosen ids shared with whoever
 * opened it. OnShow takes over both lists and the needed number, and a tap on a cell ends in
 * OnSelectClick, which removes the book or adds it, after a question if it has stars to lose.
 * Changed then redraws the marks and notifies the opener. Since the choice takes effect with each
 * tap, the confirm button does nothing but close the window, just like the close button.
 */
#include "features/martial/study/WuXueUnderstandChoosMediator.h"

#include "config/records/NewItemPo.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTips.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Numbers.h"
#include "world/WorldNotes.h"

namespace G {

void WuXueUnderstandChoosCell::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(btnCell, "");
  b.Part(icon, "WuXueIcon");
  b.Part(txtState, "TxtState");
  b.Part(imgBottom1, "Bottom1");
  b.Part(txtName, "txtName");
}

void WuXueUnderstandChoosCell::OnRenderer() {
  vo = GetData<Ptr<WuXueVo>>();
  txtName->SetText(vo->po->name());
  icon->UpdateWuXue(vo);
  // Icon and surrounding cell lead to the same Select, so a tap on either toggles the book.
  icon->onClickAction = [this](WuXueIcon&) { Select(); };
  Click(btnCell, [this] { Select(); });
}

void WuXueUnderstandChoosCell::ShowSelect(bool isSelect) {
  icon->ShowSelect(isSelect);
  Localize(txtState, isSelect ? 19910136 : 19910137);
  txtState->SetColor(isSelect ? NADUtils::StringToColor("#FF4F00FF") : Color::White);
}

void WuXueUnderstandChoosView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<WuXueUnderstandChoosCell>(listItems, "listContainer/List");
  b.Part(btnClose, "btn_close");
  b.Part(btnConfirm, "BtnConfirm");
  b.Part(goNo, "NO");
  b.Part(txtDesc, "NO/txtDesc");
  b.Part(txtSelect, "txtSelect");
  b.Part(btnTip, "btnTip");
  b.Part(tip, "Tip");
  b.Part(btnCloseTip, "Tip/btn_close (1)");
  b.Part(txtTitle, "CommonTitle/TittleBG1/Text");
}

WuXueUnderstandChoosMediator::WuXueUnderstandChoosMediator() : WindowMediator("WUXUE_UNDERSTAND_CHOOS_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUE_UNDERSTAND_CHOOS_VIEW, &WuXueUnderstandChoosMediator::OnShow);
  On(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, &WuXueUnderstandChoosMediator::Dismiss);
  On(NotificationConstant::HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW, &WuXueUnderstandChoosMediator::Dismiss);
  On(NotificationConstant::UPDATE_WUXUE_BAG, &WuXueUnderstandChoosMediator::BagChanged, When::Live);
}

void WuXueUnderstandChoosMediator::OnShow(const BooksToChoose& books) {
  // The lists and the number are set before the window opens, because the callback below draws
  // from them.
  consumptionList = books.candidates;
  SelectConsumptionList = books.chosen;
  _ConsumptionCount = books.needed;
  outer_ = books.outer;
  view.Open({.path = WuXueUnderstandChoosView::kTemplate}, [this](WuXueUnderstandChoosView&, bool fresh) {
    // A reused window already has its handlers and its renderer, so only the data is refreshed.
    if (fresh) Bind();
    RefreshView();
  });
}

void WuXueUnderstandChoosMediator::Bind() {
  const auto draw = [this](DynamicInfinityItem& item) {
    auto& cell = static_cast<WuXueUnderstandChoosCell&>(item);
    // Only the first cell of each row shows this image: with 3 lanes, those with index 0, 3, 6 and
    // so on.
    ShowPart(cell.imgBottom1, Mod(cell.DRect().Index, view->listItems->lanes) == 0);
    // Reads the vo that OnRenderer stores in the cell, so the cell must have been rendered with
    // its present data before.
    cell.ShowSelect(IsChosen(cell.vo->uId));
  };
  view->listItems->InitRendererList([this](DynamicInfinityItem& cell) { OnSelectClick(cell.GetData<Ptr<WuXueVo>>()); },
                                    draw);
  for (const auto& button : {view->btnClose, view->btnConfirm}) Click(button, [this] { view.Close(); });
  for (const auto& button : {view->btnTip, view->btnCloseTip}) {
    Click(button, [tip = view->tip] { tip->SetActive(!tip->Active()); });
  }
}

void WuXueUnderstandChoosMediator::RefreshView() {
  const char* kind = outer_ ? "外功" : "内功";
  view->listItems->SetDataProvider(consumptionList);
  view->txtTitle->SetText(Format("{0}选择", kind));
  // With one of two outer books chosen, the line reads 1/2 with the word for outer arts behind it.
  view->txtSelect->SetText(Format("已选择<color=#d35e35>{0}</color><color=#2b9f1b>/{1}</color>个{2}",
                                  std::ssize(*SelectConsumptionList), _ConsumptionCount, kind));
  view->txtDesc->SetText(Format("没有可用于选择的{0}", kind));
  view->goNo->SetActive(consumptionList->empty());
  ShowPart(view->listItems, !consumptionList->empty());
}

void WuXueUnderstandChoosMediator::BagChanged() {
  const auto& owned = WuXueProxy::Instance().dicWuXueVo;
  std::erase_if(*consumptionList, [&](const Ptr<WuXueVo>& book) { return !owned.Find(book->uId); });
  // Ids of books that are gone must leave the choice too, or IsFull would count them and block a
  // new pick. The list is shared, so the opener's choice shrinks with it.
  std::erase_if(*SelectConsumptionList, [&](std::int64_t id) { return !owned.Find(id); });
  RefreshView();
}

void WuXueUnderstandChoosMediator::Dismiss() {
  WuXueTips::HideAll();
  view.Close();
}

bool WuXueUnderstandChoosMediator::IsChosen(std::int64_t id) const {
  return std::ranges::count(*SelectConsumptionList, id) > 0;
}

void WuXueUnderstandChoosMediator::OnSelectClick(const Ptr<WuXueVo>& book) {
  // Removal comes before the test for fullness, so a chosen book can always be put back. With 2 of
  // 2 chosen, a tap on one of them leaves 1, while a tap on a third book does nothing.
  if (std::erase(*SelectConsumptionList, book->uId) > 0) return Changed();
  if (IsFull()) return;
  if (book->UnderstandLv < 2) return SelectConsumtion(book->uId);
  // Keeps the id rather than the book, because the answer comes later and the book may have left
  // the bag by then.
  Confirm("", Localized(22000021), [this, id = book->uId] { SelectConsumtion(id); });
}

void WuXueUnderstandChoosMediator::SelectConsumtion(std::int64_t id) {
  if (!view || IsFull() || IsChosen(id)) return;  // all may have changed while the player was asked
  SelectConsumptionList->push_back(id);
  Changed();
}

void WuXueUnderstandChoosMediator::Changed() {
  // Redraws the cells so that their marks follow the list; the notification lets the opener's
  // panel redraw its own cells.
  view->listItems->RefreshDataProvider();
  SendNotification(NotificationConstant::REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION);
  Localize(view->txtSelect, 21200016, std::ssize(*SelectConsumptionList), _ConsumptionCount);
}

}  // namespace G
