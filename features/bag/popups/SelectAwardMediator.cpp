/*
 * Lets the player pick one reward of a chest, then uses the chest with that pick. ShowView stores
 * the stack and the count, chooses the first reward and fills the list. A click on a row moves
 * m_selectIndex, from which the marks, the texts and the model are renewed. The rewards are read
 * from the chest's config row each time, so the index is a position in ItemDropList, both on
 * screen and in the request sent by UseItem.
 */
#include "features/bag/popups/SelectAwardMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/ShowModelView.h"
#include "util/Lists.h"

namespace G {

void SelectAwardItem::Fields(Binder& b) {
  b.Part(itemCell, "ItemCell");
  b.Part(wuxueIcon, "WuXueIcon");
  b.Part(imgSelect, "imgSelect");
}

// Shows either the martial art's icon or the item's cell. Both are switched on each render, so
// nothing stays visible from an award of the other kind.
void SelectAwardItem::OnRenderer() {
  const auto award = GetData<AwardVo>();
  const auto po = Find<NewItemPo>(award.itemId);
  const bool isBook = NADUtils::IsWuXue(po->subType);
  ShowPart(wuxueIcon, isBook);
  ShowPart(itemCell, !isBook);
  if (isBook) {
    wuxueIcon->UpdateWuXuePo(po);
    ShowPart(wuxueIcon->redPoint, false);
    // The icon takes clicks itself; handing them to Select makes a press on it choose the row.
    wuxueIcon->onClickAction = [this](WuXueIcon&) { Select(); };
  } else {
    itemCell->UpdateItem(po, static_cast<int>(award.itemNum));
    itemCell->onClickAction = [this](const Any&) { Select(); };
  }
}

void SelectAwardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(bg, "Bg");
  b.Part(btnClose, "Bg/btn_close");
  b.Rows<SelectAwardItem>(listItem, "Bg/listContainer/List");
  b.Part(txtName, "Bg/txtName");
  b.Part(txtItemDes, "Bg/txtItemDes");
  b.Part(btnCancel, "Bg/btnCancel");
  b.Part(btnReceived, "Bg/btnReceived");
  b.Part(model, "Model");
  b.Part(showModelView, "Model/ModelBg/ShowModelView");
}

SelectAwardMediator::SelectAwardMediator() : WindowMediator("SELECT_AWARD_MEDIATOR") {
  On(NotificationConstant::SHOW_SELECT_AWARD_VIEW, &SelectAwardMediator::ShowView);
  On(NotificationConstant::CLOSE_BATCH_USAGE_VIEW, &SelectAwardMediator::CloseView);
}

void SelectAwardMediator::ShowView(const StackToUse& use) {
  // This mediator listens to the same note, so it has to go out before Open; sent afterwards, it
  // would close the window just opened.
  SendNotification(NotificationConstant::CLOSE_BATCH_USAGE_VIEW);
  // The capture copies the request, so the callback does not depend on the caller's object.
  view.Open({.path = SelectAwardView::kTemplate, .layer = CanvasLayerOption::Window}, [=, this](auto&, bool fresh) {
    if (use.place) BaseUIView::setParent(view.Node(), use.place);
    m_selectTreasureChestVo = use.stack;
    m_selectNum = use.count;
    // Reset before the list is filled: the row callback compares against it, and UpdateSelectDes
    // reads the reward at this position.
    m_selectIndex = 0;
    if (fresh) AddEvent();
    view->listItem->SetDataProvider(Rewards());
    UpdateSelectDes();
  });
}

void SelectAwardMediator::AddEvent() {
  for (const auto& button : {view->btnClose, view->btnCancel}) Click(button, [this] { CloseView(); });
  Click(view->btnReceived, [this] {
    UseItem();
    CloseView();
  });
  // The index moves first, because both the refreshed marks and the description are taken from it.
  const auto choose = [this](DynamicInfinityItem& row) {
    m_selectIndex = row.DRect().Index;
    view->listItem->RefreshDataProvider();
    UpdateSelectDes();
  };
  view->listItem->InitRendererList(choose, [this](DynamicInfinityItem& row) {
    ShowPart(static_cast<SelectAwardItem&>(row).imgSelect, row.DRect().Index == m_selectIndex);
  });
}

List<AwardVo> SelectAwardMediator::Rewards() const {
  return Find<NewItemPo>(m_selectTreasureChestVo->itemId)->ItemDropList();
}

// Needs at least one reward, since position 0 is read as soon as the window opens.
void SelectAwardMediator::UpdateSelectDes() {
  const auto reward = Find<NewItemPo>(Rewards().at(m_selectIndex).itemId);
  view->txtName->SetText(reward->name());
  view->txtItemDes->SetText(Description(reward));
  DisplayModel(*reward);
}

// An effect text from WuXueProxy takes precedence; when that is empty, the item's own description
// is used.
std::string SelectAwardMediator::Description(Row<NewItemPo> reward) {
  const std::string ofArt = WuXueProxy::Instance().GetMaetialEffectDes(reward);
  return ofArt.empty() ? reward->descrip().Text() : ofArt;
}

void SelectAwardMediator::DisplayModel(const NewItemPo& reward) {
  constexpr float kBesideModel = -72;
  const auto subject = ShowModelView::UnlockedBy(reward);
  view->model->SetActive(subject.has_value());
  view->model->ToLast();  // before what darkens the scene behind the box
  // Moves the box aside by 72 units when there is a model to show, and back to the middle when the
  // next choice has none.
  view->bg->Transform().SetLocalPosition({subject ? kBesideModel : 0, 0, 0});
  if (subject) view->showModelView->ShowModelType(subject->type, subject->id, ShowModelType::Shop_Buy);
}

// Must name the same ShowModelType as DisplayModel, or the model shown there would not be the one
// taken away.
void SelectAwardMediator::Closed() { ShowModelView::UnShowModel(ShowModelType::Shop_Buy); }

void SelectAwardMediator::UseItem() const {
  // The stack may have changed since the window opened, so its present state is looked up. The
  // count is cut to what is left: 5 wanted with 3 remaining uses 3. The pick counts from 0, so the
  // third reward is sent as 2.
  const auto chest = ItemProxy::Instance()->Follow(m_selectTreasureChestVo);
  if (!chest) return Tip(ItemRoutes::kGoneTip);
  // What is chosen goes where any other use names its item.
  ItemProxy::useItem({.itemID = m_selectIndex, .userCount = std::min(m_selectNum, chest->num), .index = chest->index});
}

}  // namespace G
