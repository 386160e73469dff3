/*
 * Stages the result of a draw as a chain of steps. SetUp conceals the awards and lets the circle
 * play, Advance queues the pet of the next slot, and IntroduceOrReveal either presents a queued
 * pet or reveals slots. Each revealed slot calls back into Advance until Finish brings up the
 * result panel. The steps are driven by timers, callbacks and taps, so nowAnimaIndex, waitingPets_
 * and isSkip carry the state between them.
 */
#include "features/pets/summon/PetSummonResultMediator.h"

#include "engine/canvas/FadeGroup.h"
#include "engine/scene/Clock.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "net/messages/Shared.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

PetSummonResultMediator::PetSummonResultMediator() : WindowMediator("PET_SUMMON_RESULT_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = PetSummonResultMediator;
  On(N::SHOW_PET_SUMMON_RESULT_VIEW, &Me::Show);
  On(N::HIDE_PET_SUMMON_RESULT_VIEW, &Me::Close, When::Live);
  On(N::GET_ITEM_NAD, &Me::OnItemsChanged, When::Live);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemChanged, When::Live);
  On(N::CURRENCY_SILVERCOIN_UPDATE, &Me::OnCopperChanged, When::Live);
  On(N::REFRESH_PET_SUMMON_BTN, &Me::OnKindChanged, When::Live);
}

Ptr<PetSummon> PetSummonResultMediator::Kind() const { return PetSummonProxy::Instance().Summons().At(type); }

void PetSummonResultMediator::Show(const PetsDrawn& drawn) {
  view.Open({.path = PetSummonResultView::kTemplate, .history = true}, [this, drawn](PetSummonResultView&, bool fresh) {
    if (fresh) Bind();
    // The type must be set before SetUp, which reaches the kind of summon through it.
    type = drawn.kind;
    SetUp(drawn.awards);
  });
}

void PetSummonResultMediator::Bind() {
  Click(view->btnCancel, [this] { view.Close(); });
  Click(view->btnAgain, [this] {
    // Finish notes the moment when the panel with this button takes over from the animation; a tap
    // refused on that account goes no further.
    if (gaveWay_.Refuses()) return;
    view->btnAgain->interactable ? Kind()->Draw(Draws()) : Kind()->BuyMissing(Draws());
  });
  Click(view->btnConfirm, [this] { IntroduceOrReveal(); });
  Click(view->btnSkip, [this] { OnSkipTapped(); });
}

void PetSummonResultMediator::SetUp(const List<msg::AwardMsg>& awards) {
  constexpr float kCircleSeconds = 2;
  view->StopLasting();
  PetProxy::BeginDraw();  // the end of an earlier window may have taken it back
  isSkip = false;
  nowAnimaIndex = 0;
  waitingPets_.clear();
  // There may be more awards than slots: 12 awards on 10 slots give a count of 10, and the last
  // two are not staged.
  count = static_cast<int>(std::min<std::size_t>(awards.size(), view->petDrawItems.size()));
  for (const auto& slot : view->petDrawItems) slot->Abandon();
  FillCells(view->petDrawItems, count,
            [&](PetDrawItem& slot, int i) { slot.Conceal(awards.at(i).itemId, static_cast<int>(awards.at(i).count)); });

  const auto kind = Kind();
  view->PlayCircle(type);
  view->panelPigStone->SetActive(type == PetSummonType::Advanced);
  if (type == PetSummonType::Advanced) {
    ItemIcon(view->imgPigStone, kind->pigStoneId, true);
    // The stones are given for each slot in use, so 2 per draw and ten slots read x20.
    view->txtStoneNumber->SetText(Format("x{0}", kind->pigStoneCount * count));
  }
  ItemIcon(view->imgItem, kind->drawItemId);
  view->ShowSlots(false);
  HideParts(view->panelResult, view->btnSkip);
  updateTryAgain();
  view->Later(kCircleSeconds, [this] { Advance(); });
}

// Shows the next of the drawn pets in its slot.
void PetSummonResultMediator::Advance() {
  if (nowAnimaIndex >= count) return Finish();
  // Callbacks still arrive during a skip, and each only moves the index on until the last one gets
  // past the check above.
  if (isSkip) return;  // the rest is on its way already
  if (const auto pet = view->petDrawItems.at(nowAnimaIndex)->pet) waitingPets_.push_back(pet);
  IntroduceOrReveal();
}

// Also the handler of btnConfirm, so each confirmation brings the next waiting pet or, when none
// is left, the slots.
void PetSummonResultMediator::IntroduceOrReveal() {
  constexpr float kLeadIn = 1;
  const bool introduces = !waitingPets_.empty();
  view->ShowSlots(!introduces);
  ShowPart(view->btnSkip, !introduces && !isSkip);
  if (introduces) {
    view->PlayGlow();
    // The callback holds its own pointer to the pet, so the queue can drop it at once.
    view->Later(kLeadIn, [this, pet = waitingPets_.front()] { view->Introduce(*pet); });
    return waitingPets_.pop_front();
  }
  ShowPart(view->glow, false);
  // A skip at index 3 of 10 starts slots 3 to 9 together, and their callbacks take the index to
  // 10. A slot that is already on its way ignores the second Reveal but still reports once.
  const int end = isSkip ? count : nowAnimaIndex + 1;
  for (int i = nowAnimaIndex; i < end; ++i) view->petDrawItems.at(i)->Reveal([this] { OnSlotRevealed(); });
}

void PetSummonResultMediator::OnSlotRevealed() {
  ++nowAnimaIndex;
  Advance();
}

void PetSummonResultMediator::Finish() {
  gaveWay_.Note();
  view->panelResult->SetActive(true);
  ShowPart(view->btnSkip, false);
  PetProxy::EndDraw();
  for (int i = 0; i < count; ++i) view->petDrawItems.at(i)->Finish();
}

// A double tap reveals all at once, after the pets that are new to the player.
void PetSummonResultMediator::OnSkipTapped() {
  constexpr float DOUBLE_CLICK_BTN_SKIP_TIME = 0.4f;
  const auto last = std::exchange(lastClickBtnSkipTime, Clock::Time());
  // The first tap only leaves its time. Taps at 5.0 and 5.3 seconds skip; at 5.0 and 5.5 they
  // don't, but the later one may start a new pair.
  if (!last || Clock::Time() - *last > DOUBLE_CLICK_BTN_SKIP_TIME) return;
  isSkip = true;
  // Starts one further on, because Advance has already queued the pet of the current slot.
  for (int i = nowAnimaIndex + 1; i < count; ++i) {
    const auto pet = view->petDrawItems.at(i)->pet;
    if (pet && !PetProxy::Instance().FindPlayerPet(pet->id)->IsOwned()) waitingPets_.push_back(pet);
  }
  IntroduceOrReveal();
}

void PetSummonResultMediator::updateTryAgain() {
  const auto kind = Kind();
  // Only a single draw can be free. It enables the button even when too few items are held, while
  // the price stays red.
  const bool single = Draws() == 1, free = single && kind->IsFreeNow(), enough = kind->Held() >= kind->Price(Draws());
  view->txtItemCount->SetText(kind->PriceText(Draws()));
  view->txtItemCount->SetColor(NADUtils::StringToColor(enough ? "#FFEECAFF" : "#FF0000FF"));
  view->txtFree->SetActive(free);
  ShowPart(view->txtOne, single && !free);
  ShowPart(view->txtTen, !single);
  (single ? view->txtOne : view->txtTen)->SetColor(NADUtils::StringToColor(enough ? "#FFFFFFFF" : "#FF0000FF"));
  view->btnAgain->interactable = free || enough;
}

void PetSummonResultMediator::OnItemsChanged(const ItemList& items) {
  for (const auto& item : items) OnItemChanged(item);
}

void PetSummonResultMediator::OnItemChanged(const Ptr<ItemVO>& item) {
  if (item->itemId == Kind()->drawItemId) updateTryAgain();
}

// Changes to the other kind don't affect what this window offers.
void PetSummonResultMediator::OnKindChanged(PetSummonType changed) {
  if (changed == type) updateTryAgain();
}

}  // namespace G
