/*
 * Lets the player pick decorations piece by piece and break them down into essence. Update spreads
 * the stacks into one cell per piece and keeps their item ids in shown_, while picked_ maps a
 * cell's index to its record. A short press runs Pick, which toggles the cell and has ShowYield
 * add up the gain. Resolve asks first, then SendPicked sends the pieces grouped by decoration.
 * When items change, OnItems decides whether the choice survives the new layout.
 */
#include "features/appearance/decoration/DecorateResolveMediator.h"

#include "config/records/DecoPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/appearance/DecorateExchangeProxy.h"
#include "features/appearance/DecorateResolveProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipUtils.h"
#include "ui/input/PressListeners.h"
#include "ui/widgets/Claim.h"

namespace G {

void DecorateResolveItemView::Fields(Binder& b) {
  b.Part(BtnMyself, "");
  b.Part(ItemCell, "ItemCell");
  b.Part(GobjTrue, "GobjTrue");
  b.Part(GobjFalse, "GobjFalse");
}

void DecorateResolveItemView::ShowPicked(bool picked) {
  GobjTrue->SetActive(picked);
  GobjFalse->SetActive(!picked);
}

void DecorateResolveView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(BtnClose, "BtnClose");
  b.Part(ScrollView, "Scroll View");
  b.Part(GobjItem, "Item");
  b.Part(TxtNum, "Info/TxtNum");
  b.Part(TxtAddNum, "Info/TxtAddNum");
  b.Part(BtnGoExchange, "BtnGoExchange");
  b.Part(BtnResolve, "BtnResolve");
}

Ref<DecorateResolveItemView> DecorateResolveView::Entry(int index) const {
  return ScrollView->content->Child(index)->Get<DecorateResolveItemView>();
}

DecorateResolveMediator::DecorateResolveMediator() : DecoratePageMediator("DecorateResolveMediator") {
  On(NotificationConstant::SHOW_DECORATE_RESOLVE_VIEW, &DecorateResolveMediator::Show);
  On(NotificationConstant::UPDATE_DECORATE_RESOLVE_VIEW, &DecorateResolveMediator::Update, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &DecorateResolveMediator::OnItems, When::Live);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &DecorateResolveMediator::ShowYield, When::Live);
}

void DecorateResolveMediator::Show(const Ref<SceneNode>& body) {
  if (!Take(body)) return;
  AnnounceDecoratePanel(true);
  Click(view->BtnClose, [this] { Close(); });
  Click(view->BtnResolve, [this] { Resolve(); });
  Click(view->BtnGoExchange, [this] {
    // Closes first, so that its AnnounceDecoratePanel(false) comes before the shop announces
    // itself with true.
    Close();
    SendNotification(NotificationConstant::DECORATE_OVER_OPEN_EXCHANGE);
  });
  Update();
}

void DecorateResolveMediator::Close() {
  AnnounceDecoratePanel(false);
  Hide();
}

// Gives one entry per piece: a stack of 3 of item 7 and a single item 9 become 7, 7, 7, 9. A cell
// can thus be picked without its whole stack.
std::vector<int> DecorateResolveMediator::Units() {
  std::vector<int> units;
  for (const auto& stack : DecorateResolveProxy::ListItemVO()) {
    std::fill_n(std::back_inserter(units), stack->num, stack->itemId);
  }
  return units;
}

// New ones leave the choice as it is. Once some are gone, they may be those that were picked, though the answer was
// lost: the same number again would take the spared ones.
void DecorateResolveMediator::OnItems() {
  // Works on sorted copies, so a mere change of order counts as no change, and shown_ keeps the
  // order of the cells. std::ranges::includes needs both sorted as well.
  auto before = shown_, now = Units();
  std::ranges::sort(before);
  std::ranges::sort(now);
  if (now == before) return;
  std::map<int, int> kept;  // by item
  // Counts duplicates too. From 7, 7, 9 to 7, 7, 7, 9 nothing is lost and the picks are kept; from
  // 7, 7, 9 to 7, 9 one piece is gone and kept stays empty.
  if (std::ranges::includes(now, before)) {
    // Has to read shown_ before Update replaces it, as the keys of picked_ are places in the old
    // layout.
    for (const auto& [cell, deco] : picked_) ++kept[shown_.at(cell)];
  }
  Update();
  for (int i = 0; i < std::ssize(shown_); ++i) {
    // Picks as many cells of an item as before, from the front. With two of item 7 kept, its first
    // two cells are picked and the third finds 0. Pick toggles, which works here because Update
    // has just emptied picked_.
    if (kept[shown_.at(i)]-- > 0) Pick(i, shown_.at(i));
  }
}

void DecorateResolveMediator::Update() {
  // The old keys would point at other pieces once the cells are filled anew.
  picked_.clear();
  shown_ = Units();
  FillRows(view->ScrollView->content, RefTo(&view->GobjItem->Node()), static_cast<int>(shown_.size()),
           [&](SceneNode&, int i) { ShowCell(i, shown_.at(i)); });
  ShowYield();
}

void DecorateResolveMediator::ShowCell(int index, int itemId) {
  const auto cell = view->Entry(index);
  cell->ItemCell->UpdateItemCell(itemId);
  cell->ShowPicked(false);
  const auto press = PointerLongDownListener::Get(RefTo(&cell->BtnMyself->graphic->Node()));
  press->downTime = 1;
  // One press listener serves both gestures: a held press opens the tip and leaves the choice
  // alone, a short one picks.
  press->CallBack = [this, index, itemId](const Ref<SceneNode>&, bool held) {
    held ? SendNotification(NotificationConstant::SHOW_DECORATE_TIP_VIEW, itemId) : Pick(index, itemId);
  };
  press->CallBack1 = [](const Ref<SceneNode>&) { SendNotification(NotificationConstant::HIDE_DECORATE_TIP_VIEW); };
}

// Toggles a cell. If erase removes nothing, the cell wasn't picked and is added now; if it removes
// one, the cell is free again.
void DecorateResolveMediator::Pick(int index, int itemId) {
  const bool picked = picked_.erase(index) == 0;
  if (picked) picked_[index] = DecorateResolveProxy::GetDecoPoByItemId(itemId);
  view->Entry(index)->ShowPicked(picked);
  ShowYield();
}

void DecorateResolveMediator::ShowYield() {
  int essence = 0;
  // Adds per cell, so three picked pieces that give 5 each count 15. A cell without a record adds
  // 0.
  for (const auto& [cell, deco] : picked_) essence += deco ? deco->breakDown : 0;
  view->TxtNum->SetText(std::to_string(DecorateExchangeProxy::Essence()));
  view->TxtAddNum->SetText(std::to_string(essence));
  EnableButton(view->BtnResolve, !picked_.empty());
}

void DecorateResolveMediator::Resolve() {
  if (picked_.empty()) return;
  // The number in the question is that of cells, so three pieces of one decoration count as three.
  TipUtils::ShowDoubleSelectedBox(Localized(25882010, picked_.size()), [this] { SendPicked(); });
}

// Sums the cells by decoration id and sends one request for each id. Cells with the ids 12, 12 and
// 30 give two requests: 12 with a count of 2 and 30 with a count of 1. picked_ isn't cleared here;
// that happens in Update.
void DecorateResolveMediator::SendPicked() {
  std::map<int, int> counts;
  for (const auto& [cell, deco] : picked_) {
    if (deco) ++counts[deco->id];
  }
  for (const auto& [decoId, count] : counts) DecorateResolveProxy::ReqC2SDisperseDeco(decoId, count);
}

}  // namespace G
