/*
 * Runs the window in which a pet can be taken back to level 1 and rank 0. A notification brings
 * the pet and opens the view; `Fill` then draws both states and the cost and asks for the refund,
 * which arrives as a notification of its own and fills the list. Pressing the button only sends
 * the request. The window closes when news of this pet comes and the pet no longer counts as
 * grown.
 */
#include "features/pets/growth/PetResetMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "hud/HudNotes.h"
#include "net/messages/Shared.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void PetItemLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtItem, "txtItemName");
}

void PetItemLoopItem::ScrollCellContent(const List<Any>& content) {
  // The cell's own record is at index 1, and must be a pointer as `ShowRefund` makes it.
  const auto award = content.at(1).As<Ptr<msg::AwardMsg>>();
  Node().SetName(std::to_string(award->itemId));
  itemCell->UpdateItemCell2(award->itemId, static_cast<int>(award->count));
  txtItem->SetText(Find<NewItemPo>(award->itemId)->name());
}

void PetResetView::Side::Fields(Binder& b, const std::string& parent) {
  b.Part(txtLevel, parent + "/bgLevel/txtLevel");
  b.Part(petHead, parent + "/HeadBg/imgHead");
  b.Part(petHeadQuality, parent + "/HeadBg/Quality");
  b.Part(txtRank, parent + "/rank/Text");
}

void PetResetView::Side::Show(const Pet& pet, int level, int rank) const {
  PetLook::Head(petHead, petHeadQuality, pet);
  txtLevel->SetText(PetLook::Level(level));
  txtRank->SetText(std::to_string(rank));
}

void PetResetView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Both sides have the same layout below different nodes. `Side::Fields` adds the slash, so the
  // parent is given without one.
  before.Fields(b, "Bg/Old/bg1");
  after.Fields(b, "Bg/New/bg1");
  b.Rows<PetItemLoopItem>(itemScrollRect, "Bg/PanelItems/Loop Vertical Scroll Rect");
  b.Part(btnReset, "Bg/btnConfirm");
  b.Part(imgItem, "Bg/btnConfirm/imgItem");
  b.Part(txtNum, "Bg/btnConfirm/txtNum");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

PetResetMediator::PetResetMediator() : WindowMediator("PET_RESET_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_PET_RESET_VIEW, &PetResetMediator::Show);
  // The handlers marked `When::Live` use `view` or `pet` without a check, so they rely on the
  // window being open.
  On(N::REFRESH_PET_RESET_ITEM, &PetResetMediator::ShowRefund, When::Live);
  On(N::GET_ITEM_NAD, &PetResetMediator::OnItemsChanged, When::Live);
  On(N::UPDATE_PET_INFO, &PetResetMediator::OnPetChanged, When::Live);
  On(N::ELF_ClOSE_SECOND_VIEW, &PetResetMediator::Close);
}

void PetResetMediator::Show(const Ptr<PlayerPet>& own) {
  if (!own) return;
  // Has to be set before the view opens, since `Fill` reads it from the callback.
  pet = own;
  view.Open({.path = PetResetView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](PetResetView&, bool) { Fill(); });
}

void PetResetMediator::Fill() {
  PetProxy::SendC2SGetPetResetItem(pet->pet->id);
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnReset, [this] { Reset(); });
  view->before.Show(*pet->pet, pet->level, pet->rank);
  // The state after a reset is written here as fixed numbers and doesn't come from the answer.
  view->after.Show(*pet->pet, 1, 0);
  ShowCost();
  // The refund isn't known yet. Starting with no rows keeps those of the pet shown before from
  // standing under this one.
  view->itemScrollRect->SetRows(0);
  view->itemScrollRect->RefillCells();
}

void PetResetMediator::ShowCost() {
  const auto [itemId, need] = pet->pet->resetItem;
  const int stock = PetProxy::GetParcelItmCount(itemId);
  ItemIcon(view->imgItem, itemId, true);
  view->txtNum->SetText(Format("{0}/{1}", stock, need));
  view->txtNum->SetColor(NADUtils::StringToColor(stock < need ? "#e25f32ff" : "#B6752FFF"));
  view->btnReset->interactable = stock >= need;
}

void PetResetMediator::ShowRefund(const List<msg::AwardMsg>& awards) {
  std::vector<Ptr<msg::AwardMsg>> rows;
  // `PetItemLoopItem` expects pointers. Each award is copied, so the rows don't depend on the
  // notification's list, which is passed by reference.
  for (const auto& award : awards) rows.push_back(New<msg::AwardMsg>(award));
  view->itemScrollRect->SetRows(rows);
  view->itemScrollRect->RefillCells();
}

void PetResetMediator::Reset() {
  // The button's state doubles as the answer to whether the stock covers the cost, as `ShowCost`
  // left it. If it doesn't, this leads to the sources of the item and sends nothing.
  if (!view->btnReset->interactable) return OpenSources(pet->pet->resetItem.id);
  PetProxy::SendC2SPetReset(pet->pet->id);
}

void PetResetMediator::OnItemsChanged(const ItemList& items) {
  // Most changes of the parcel have nothing to do with the reset; only its own item can alter the
  // price line or the button.
  const auto paysForIt = [this](const auto& item) { return item->itemId == pet->pet->resetItem.id; };
  if (std::ranges::any_of(items, paysForIt)) ShowCost();
}

// The kind of change doesn't tell: after a lost line a reset comes as any other news.
void PetResetMediator::OnPetChanged(const List<int>& petAndKind) {
  // Another pet's news is ignored, and so is a change after which this one is still grown, such as
  // a gained level.
  if (petAndKind.at(0) != pet->pet->id || pet->IsGrown()) return;
  Close();
  Tip(22200039, pet->pet->name);
}

}  // namespace G
