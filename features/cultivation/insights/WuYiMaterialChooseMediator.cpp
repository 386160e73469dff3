/*
 * Runs the window in which one insight is picked as material. Show splits the offer into the
 * present choice and the candidates, Fill turns the candidates into row entries, and a click on
 * another row changes the choice and fills the list again. The choice goes out only in Close, with
 * HIDE_WUYI_MATERIALCHOOSE.
 */
#include "features/cultivation/insights/WuYiMaterialChooseMediator.h"

#include "config/records/NewItemPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void WuYiMaterialChooseItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(shelf, "Bottom1");
  b.Part(cell, "ItemIconCell");
  b.Part(equip, "ItemIconCell/Equip");
  b.Part(texLevel, "TexLevel");
  b.Part(texName, "TexName");
}

void WuYiMaterialChooseItem::Created() {
  Click(RefTo(&Node()), [this] { Select(); });
  // The icon cell has a click action of its own, so it is pointed at the same selection as the row
  // around it.
  cell->onClickAction = [this](ItemIconCell&) { Select(); };
}

void WuYiMaterialChooseItem::OnRenderer() {
  constexpr int kOnAShelf = 4;
  const auto entry = GetData<Ptr<WuYiMaterialChoose>>();
  const msg::WushuMsg& insight = *entry->wushuMsg;
  cell->UpdateItemById(insight.itemId, 1);
  cell->ShowSelect(entry->select);
  equip->SetActive(insight.posId != 0);
  // One shelf carries four cells, so only the places 0, 4, 8 and so on draw it.
  shelf->SetActive(entry->index % kOnAShelf == 0);
  texLevel->SetText(Format("Lv.{0}", insight.level));
  texName->SetText(Find<NewItemPo>(insight.itemId)->name());
}

void WuYiMaterialChooseView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/btn_close");
  b.Part(none, "Bg/Content/NO");
  b.Rows<WuYiMaterialChooseItem>(list, "Bg/Content/listContainer/List");
  b.Part(btnConfirm, "Bg/Content/BtnConfirm");
}

WuYiMaterialChooseMediator::WuYiMaterialChooseMediator() : WindowMediator("WuYiMaterialChooseMediator") {
  On(NotificationConstant::SHOW_WUYI_MATERIALCHOOSE, &WuYiMaterialChooseMediator::Show);
}

void WuYiMaterialChooseMediator::Show(const List<WuYiProxy::Insight>& offer) {
  list = *offer;
  // An empty offer leaves a null choice. The list is empty as well then, so no row reads its id.
  select = list.empty() ? nullptr : list.front();
  // The first entry only names the present choice, which comes again among the candidates. From B,
  // A, B, C the window keeps B as chosen and lists A, B, C.
  if (!list.empty()) list.erase(list.begin());
  view.Open({.path = WuYiMaterialChooseView::kTemplate}, [this](WuYiMaterialChooseView&, bool fresh) {
    if (fresh) Bind();
    Fill();
  });
}

void WuYiMaterialChooseMediator::Bind() {
  view->list->InitRendererList([this](DynamicInfinityItem& row) {
    const auto picked = row.GetData<Ptr<WuYiMaterialChoose>>()->wushuMsg;
    // A click on the chosen row changes nothing, so a choice can be replaced but not taken back.
    if (picked->id == select->id) return;
    select = picked;
    Fill();
  });
  // Both buttons do the same: closing the window also hands over the choice, there is no
  // cancelling.
  for (const auto& button : {view->btnClose, view->btnConfirm}) Click(button, [this] { Close(); });
}

void WuYiMaterialChooseMediator::Fill() {
  std::vector<Ptr<WuYiMaterialChoose>> entries;
  for (const auto& insight : list) {
    entries.push_back(New<WuYiMaterialChoose>(insight->id == select->id, static_cast<int>(entries.size()), insight));
  }
  view->none->SetActive(entries.empty());
  view->list->SetDataProvider(std::move(entries));
}

void WuYiMaterialChooseMediator::Close() {
  view.Close();
  SendNotification(NotificationConstant::HIDE_WUYI_MATERIALCHOOSE, select);
}

}  // namespace G
