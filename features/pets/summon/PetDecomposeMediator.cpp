/*
 * Lists the pet tokens in the bag and lets the player choose how many to give up, then sends that
 * choice to the server. The rows and the mediator share the same PetDecomposeItem objects: a row
 * writes selectCount and sends a note, upon which ShowEarned adds up the award and enables the
 * button. BuildRows starts over and may choose spare tokens by itself, while OnItems rebuilds the
 * list after a change in the bag and keeps earlier choices where the stock allows.
 */
#include "features/pets/summon/PetDecomposeMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "hud/HudNotes.h"
#include "net/messages/Pets.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void PetDecomposeLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "txtName");
  b.Part(btnRemove, "btnRemove");
}

void PetDecomposeLoopItem::ScrollCellContent(const List<Any>& content) {
  // Points at the object in the mediator's items, so the choice stays when the row is reused for
  // another token.
  decomposeItem = content.at(1).As<Ptr<PetDecomposeItem>>();
  Node().SetName(std::to_string(decomposeItem->itemId));
  itemCell->UpdateItemCell2(decomposeItem->itemId, 0);
  txtName->SetText(Find<NewItemPo>(decomposeItem->itemId)->name());
  // Switches between everything and nothing: with 5 in the bag, 0 becomes 5 and a partial 3
  // becomes 0.
  itemCell->onClickAction = [this](const Any&) { Choose(decomposeItem->selectCount ? 0 : decomposeItem->parcelCount); };
  // Can't go below zero, because ShowCount hides the button at 0.
  Click(btnRemove, [this] { Choose(decomposeItem->selectCount - 1); });
  ShowCount();
}

void PetDecomposeLoopItem::Choose(int count) {
  // Stored before the note goes out, as ShowEarned reads it from there.
  decomposeItem->selectCount = count;
  ShowCount();
  NoteSender::SendNotification(NotificationConstant::REFRESH_PET_DECOMPOSE_POINT);
}

void PetDecomposeLoopItem::ShowCount() {
  itemCell->ShowCountText(Format("{0}/{1}", decomposeItem->selectCount, decomposeItem->parcelCount));
  ShowPart(btnRemove, decomposeItem->selectCount != 0);
}

void PetDecomposeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Rows<PetDecomposeLoopItem>(scrollRect, "Bg/Panel/Loop Vertical Scroll Rect");
  b.Part(none, "Bg/None");
  b.Part(btnConfirm, "Bg/btnConfirm");
  b.Part(txtEarn, "Bg/reourceBg/txtEarn");
  b.Part(txtResource, "Bg/reourceBg/txtResource");
  b.Part(imgResource, "Bg/reourceBg/imgResource");
  b.Part(toggleMaxStar, "Bg/toggleMaxStar");
}

PetDecomposeMediator::PetDecomposeMediator() : WindowMediator("PET_DECOMPOSE_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_PET_DECOMPOSE_VIEW, &PetDecomposeMediator::Show);
  On(N::REFRESH_PET_DECOMPOSE_POINT, &PetDecomposeMediator::ShowEarned, When::Live);
  On(N::REFRESH_PET_DECOMPOSE, &PetDecomposeMediator::BuildRows, When::Live);
  On(N::GET_ITEM_NAD, &PetDecomposeMediator::OnItems, When::Live);
  On(N::REFRESH_PET_EXCHANGE_POINT, &PetDecomposeMediator::ShowPoints, When::Live);
  On(N::ELF_ClOSE_SECOND_VIEW, &PetDecomposeMediator::Close);
}

void PetDecomposeMediator::Show() {
  view.Open({.path = PetDecomposeView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](PetDecomposeView&, bool fresh) {
              // Once per view, because changed.Add would otherwise add a second handler at the
              // next opening.
              if (fresh) Bind();
              BuildRows();
            });
}

void PetDecomposeMediator::Bind() {
  // Without a saved setting the automatic choice starts switched on.
  if (!Preferences::Has(kAutoSelectKey)) Preferences::SetInt(kAutoSelectKey, 1);
  view->toggleMaxStar->SetQuietly(Preferences::Int(kAutoSelectKey) == 1);
  view->toggleMaxStar->changed.Add([this](bool on) { OnToggled(on); });
  Click(view->btnClose, [this] { Close(); });
  ClickEnabled(view->btnConfirm, [this] { Confirm(); });
}

void PetDecomposeMediator::BuildRows() {
  items.clear();
  for (const auto& [itemId, count] : PetProxy::GetParcelUnlockItems()) {
    items.push_back(New<PetDecomposeItem>(itemId, count, 0));
  }
  // Done before the rows are filled, so they draw the chosen counts.
  if (view->toggleMaxStar->IsOn()) ChooseSpare();
  view->scrollRect->ClearCells();
  view->scrollRect->SetRows(items);
  view->scrollRect->RefillCells();
  view->none->SetActive(items.empty());
  ShowPoints();
  ShowEarned();
}

// What was chosen stays, but for tokens that were given up while the answer was lost: the rest of them was spared.
void PetDecomposeMediator::OnItems(const List<Ptr<ItemVO>>& gained) {
  const auto isToken = [](const auto& item) { return item->subType == CommonEnum::PropSubType::PetUnlockItem; };
  const auto tokens = PetProxy::GetParcelUnlockItems();
  const bool allGone = tokens.empty() && !items.empty();  // a full list doesn't name them then
  // Goes on for a gained token, or when the last token has left the bag; a null list counts as
  // naming none.
  if (!allGone && (!gained || std::ranges::none_of(*gained, isToken))) return;
  const auto before = std::exchange(items, {});
  for (const auto& [itemId, count] : tokens) {
    const auto same = FirstWhere(before, [id = itemId](const auto& item) { return item->itemId == id; });
    // Keeps a choice unless the stock shrank: 3 of 5 stays 3 when there are now 6, and drops to 0
    // when there are 4. A new kind of token starts at 0, even with the toggle on.
    items.push_back(New<PetDecomposeItem>(itemId, count, same && count >= same->parcelCount ? same->selectCount : 0));
  }
  view->scrollRect->SetRows(items);
  view->scrollRect->RefreshCells();
  view->none->SetActive(items.empty());
  ShowEarned();
}

void PetDecomposeMediator::ShowPoints() {
  const int pointId = PetSummonProxy::Instance().Summons().At(PetSummonType::Advanced)->pigStoneId;
  ItemIcon(view->imgResource, pointId, true);
  view->txtResource->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(pointId)));
}

// Those of the pets that have all their stars.
bool PetDecomposeMediator::IsSpare(const PetDecomposeItem& token) {
  // The token's useValue is taken as the id of its pet; a pet that isn't found makes the token not
  // spare.
  const auto own = PetProxy::Instance().FindPlayerPet(Find<NewItemPo>(token.itemId)->useValue);
  return own && own->isReachMaxStar();
}

void PetDecomposeMediator::ChooseSpare() {
  for (const auto& item : items) {
    if (IsSpare(*item)) item->selectCount = item->parcelCount;
  }
}

void PetDecomposeMediator::ShowEarned() {
  int earned = 0;
  for (const auto& item : items) {
    const Cell award = Find<NewItemPo>(item->itemId)->resolveAward;
    // The second number of the award is the points for one token: an award of 7|20 with 3 chosen
    // adds 60.
    if (item->selectCount != 0 && !award.Empty()) earned += text::Ints(award, '|').at(1) * item->selectCount;
  }
  view->txtEarn->SetText(std::to_string(earned));
  ShowPart(view->txtEarn, earned != 0);
  // Keeps Confirm from sending an empty list, since points are earned from chosen tokens.
  view->btnConfirm->interactable = earned != 0;
}

void PetDecomposeMediator::OnToggled(bool on) {
  // Switching off leaves the earlier choices as they are.
  if (on) ChooseSpare();
  view->scrollRect->RefreshCells();
  Preferences::SetInt(kAutoSelectKey, on);
  ShowEarned();
}

void PetDecomposeMediator::Confirm() {
  std::vector<msg::DecomposePet> chosen;
  for (const auto& item : items) {
    if (item->selectCount != 0) chosen.push_back({.itemId = item->itemId, .count = item->selectCount});
  }
  PetProxy::SendC2SPetDecompose(std::move(chosen));
}

}  // namespace G
