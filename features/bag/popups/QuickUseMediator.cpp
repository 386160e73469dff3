/*
 * Offers newly gained items and martial books for use, one at a time, in a pop-up. Offers wait in
 * getItems; ShowNext makes the first one curUseItemVo and opens the view, Fill draws it, and Use
 * takes it out of the queue and lets Dispatch act by sub-kind. Changes in the bag, the books or
 * the worn equipment strike out offers that have lapsed. Equipment already asked for stays in
 * puttingOn_, from which OfferAgain revives it after a reconnect. Close ends the whole queue, not
 * just the offer in view.
 */
#include "features/bag/popups/QuickUseMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/FadeGroup.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/companions/TorvinProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/combat/GameCDMgr.h"

namespace G {

QuickUseMediator::QuickUseMediator() : WindowMediator("QuickUseMediator") {
  namespace N = NotificationConstant;
  using Me = QuickUseMediator;
  On(N::GET_ITEMS, &Me::OnItemGained);
  On(N::GET_WUXUE, &Me::OnBookGained);
  On(N::HIDE_QUICK_USE_VIEW, &Me::Close, When::Live);
  On(N::MAIN_UI_ANIM, &Me::OnMainPanels, When::Live);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Me::OnNpcDialog, When::Live);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemRemoved);
  On(N::UPDATE_WUXUE_BAG, &Me::OnBooksChanged);
  On(N::UPDATE_ROELEQUIPMENT_ITEM, &Me::OnWorn);
  ReconnectProxy::Renew().Add(this, &Me::OfferAgain);
  DataModelManager::RegisterDataModel(this);
}

void QuickUseMediator::Reset() {
  getItems.clear();
  curUseItemVo = {};
  puttingOn_.clear();
}

void QuickUseMediator::OnItemGained(const ItemGain& gain) {
  if (view) view->canvasGroup()->alpha = 1;
  const auto& item = gain.item;
  const auto po = Find<NewItemPo>(item->itemId);
  if (!po || !Admits(item, *po)) return;
  // Done before queueing, or the new piece would strike itself out. A new piece weaker than one
  // waiting still joins the queue; it is dropped when the stronger one is put on.
  if (po->type == CommonEnum::ItemType::Equipment) DropNoBetterThan(item);
  Queue({.itemVo = item, .getItemNum = gain.count});
}

void QuickUseMediator::OnBookGained(const BookForSlot& offer) {
  if (view) view->canvasGroup()->alpha = 1;
  // A book comes without an ItemVO, so one is made from its id to let Use look up its record. A
  // set wuXueVo marks the offer as a book.
  Queue(
      {.itemVo = New<ItemVO>(ItemVO{.itemId = offer.book->wuXueId}), .wuXueVo = offer.book, .positionId = offer.slot});
}

// By now the bag may have been sorted, and several offers may be of one stack.
void QuickUseMediator::OnItemRemoved() {
  const auto hasGone = [](const auto& offer) {
    // Book offers are passed over, since their ItemVO was made here and is no stack of the bag.
    return !offer->wuXueVo && !ItemProxy::Instance()->Follow(offer->itemVo);
  };
  if (std::erase_if(getItems, hasGone) > 0) ShowNext();
}

void QuickUseMediator::OnBooksChanged() {
  const auto hasGone = [](const auto& offer) {
    return offer->wuXueVo && !WuXueProxy::Instance().dicWuXueVo.Find(offer->wuXueVo->uId);
  };
  if (std::erase_if(getItems, hasGone) > 0) ShowNext();
}

// After a lost line the bag comes whole: no word tells what was used up meanwhile.
void QuickUseMediator::OnMainPanels(bool shown) {
  view->setAlpha(shown);
  if (shown) OnItemRemoved();
}

void QuickUseMediator::OnWorn() {
  // A piece that no longer beats what is worn is settled, whether it or a better one was put on;
  // the rest keep waiting.
  std::erase_if(puttingOn_, std::not_fn(PowerProxy::isEquipBetter));
  const auto isWorn = [](const auto& offer) {
    const auto worn = ItemProxy::Instance()->getRoleEquipByType(offer->itemVo->subType);
    return worn && ItemProxy::IsAlike(*worn, *offer->itemVo);
  };
  if (std::erase_if(getItems, isWorn) > 0) ShowNext();
}

// The request may have gone down with the line, and the button to press with it.
void QuickUseMediator::OfferAgain() {
  // The list is detached first: Queue can lead to Close and Equip, which adds to puttingOn_ and
  // would upset a loop over it.
  for (const auto& piece : std::exchange(puttingOn_, {})) {
    const auto now = ItemProxy::Instance()->Follow(piece);
    if (now && PowerProxy::isEquipBetter(now)) Queue({.itemVo = now});
  }
}

bool QuickUseMediator::Admits(const Ptr<ItemVO>& item, const NewItemPo& po) {
  constexpr std::array kUsesNotOffered{10, 21};
  // Equipment goes by isEquipBetter alone; quickUse and the limits below do not count for it,
  // though Use still tests the level.
  if (po.type == CommonEnum::ItemType::Equipment) return PowerProxy::isEquipBetter(item);
  return MyRole().level >= po.useLimitLevel() && po.quickUse && std::ranges::count(kUsesNotOffered, po.useType) == 0;
}

void QuickUseMediator::DropNoBetterThan(const Ptr<ItemVO>& piece) {
  const auto power = PowerProxy::getEquipmentPower(piece);
  std::erase_if(getItems, [&](const auto& offer) {
    const ItemVO& rival = *offer->itemVo;
    // Equal power counts as no better: against a piece of 500, waiting pieces of 480 and 500 go
    // and one of 530 stays.
    return rival.type == piece->type && rival.subType == piece->subType &&
           PowerProxy::getEquipmentPower(offer->itemVo) <= power;
  });
}

// A change of scene takes the pop-up away: the offers that it left go on with the next one.
void QuickUseMediator::Queue(GetItemVo offer) {
  getItems.push_back(New<GetItemVo>(std::move(offer)));
  ShowNext();
}

void QuickUseMediator::ShowNext() {
  if (getItems.empty()) return Close();
  if (InvitationProxy::IsAsked()) return ShowLater();  // it would cover the answers
  // The exchange returns the former offer. With A in view and B queued behind it, the front is
  // still A and the view is left alone; once A is used, the front is B and a new view opens.
  const bool isNew = std::exchange(curUseItemVo, getItems.front()) != getItems.front();
  if (!isNew && view) return;
  view.Close(false);  // each offer rises anew
  view.Open({.path = QuickUseView::kTemplate, .animation = true}, [this](auto&, bool) { Fill(); });
}

// Meanwhile he may put a piece on himself.
void QuickUseMediator::ShowLater() {
  // Forgotten, so that ShowNext takes the front offer as new. While the invitation stays open, the
  // timer's ShowNext leads back here and the wait goes on.
  curUseItemVo = {};
  view.Close(false);
  TimerMgr::Instance()->CreateTimerByTime(
      "QuickUseLater",
      [this] {
        std::erase_if(getItems, [](const auto& offer) {
          return offer->itemVo->type == CommonEnum::ItemType::Equipment && !PowerProxy::isEquipBetter(offer->itemVo);
        });
        ShowNext();
      },
      1, 1);
}

void QuickUseMediator::Fill() {
  view->hideAction = [this] { Close(); };
  view->useAction = [this] { Use(); };
  if (!curUseItemVo || GameCDMgr::Instance().getGameCD(GameCDMgr::dungeonEndDelayCD)) return Close();
  if (InvitationProxy::IsAsked()) return ShowLater();
  view->UpdateView(*curUseItemVo);
  if (curUseItemVo->itemVo->subType == CommonEnum::PropSubType::Pet) TorvinProxy::Instance()->RequestHeroList();
}

void QuickUseMediator::Use() {
  const auto offer = curUseItemVo;
  const auto po = Find<NewItemPo>(offer->itemVo->itemId);
  if (MyRole().level < po->useLimitLevel()) {
    return PopTips::ShowPopTips(Localized(21801093) + std::to_string(po->useLimitLevel()) + Localized(21801094));
  }
  // Comes after the level test, so a refused offer stays in view, and before Dispatch, so that
  // Close and ShowNext do not meet it again.
  std::erase(getItems, offer);
  Dispatch(*offer, *po);
  if (po->subType == CommonEnum::PropSubType::Consumables) {
    SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnClickQuickUse2);
  }
  ShowNext();
}

void QuickUseMediator::Dispatch(const GetItemVo& offer, const NewItemPo& po) {
  using Kind = CommonEnum::PropSubType;
  namespace N = NotificationConstant;
  if (po.type == CommonEnum::ItemType::Equipment) {
    DropNoBetterThan(offer.itemVo);
    return Equip(offer.itemVo);
  }
  // The cases that end in Close give up the offers still waiting, apart from better equipment,
  // which Close puts on. After the others, Use goes on to the next offer.
  switch (static_cast<Kind>(po.subType)) {
    case Kind::Pet:
      return ItemRoutes::UseHeroItem({.itemID = po.id, .userCount = offer.getItemNum, .index = ItemProxy::kNoSlot});
    case Kind::Cheats:
      return;
    case Kind::PetUnlockItem:
      return ItemRoutes::OpenPetOfToken(po);
    case Kind::PetRankItem:
      return ItemRoutes::OpenPetRank();
    case Kind::MaterialScience:
      ComposeProxy::Instance().JumpComposeByItemId(po.id);
      return Close();
    case Kind::FashionMaterial:
      if (!ItemRoutes::OpenLook(po.id)) ItemRoutes::UseStack(offer.itemVo, offer.getItemNum);
      return Close();
    case Kind::Plant:
      return Close();
    case Kind::WaiGongWuXue:
      WearBook(offer);
      return Close();
    case Kind::ItemTreasureChest:
    case Kind::SelectTreasure:
      // As it is by now: more may have come.
      if (const auto stack = ItemProxy::Instance()->Follow(offer.itemVo)) {
        SendNotification(N::SHOW_BATCH_USAGE_VIEW, StackToUse{{}, stack});
      }
      return Close();
    default:
      // Uses the number gained, not the whole stack: when 5 are added to a stack of 15, 5 are
      // used.
      return ItemRoutes::UseStack(offer.itemVo, offer.getItemNum);
  }
}

// Since it was offered, the slot may have been filled by the player or by another book.
void QuickUseMediator::WearBook(const GetItemVo& offer) {
  auto& slots = RoleWuXueSlotProxy::Instance();
  const auto isFilled = [&](int position) {
    const auto* slot = slots.DicWaiGongWuXueSlot.Find(position);
    return slot && (*slot)->WuXueVo;
  };
  int position = offer.positionId;
  if (!offer.wuXueVo || slots.GetIsAssembleSameTypeWuxue(offer.wuXueVo->baseWuXueId, 0)) return;
  // Moves on while the chosen slot is filled. If 2 was offered and 1, 2 and 3 are visited in that
  // order with only 3 empty, position goes 2, 1, 2, 3 and then stays. A slot that is free here may
  // still hold a book, hence the last test below.
  for (const auto& [other, slot] : slots.DicWaiGongWuXueSlot) {
    const bool free = other != RoleWuXueSlotProxy::kFixedSlot && slot->State == RoleWuXueSlotState::ACTIVATION;
    if (isFilled(position) && free) position = other;
  }
  if (!isFilled(position)) slots.SendWaerWuXue(position, offer.wuXueVo);
}

void QuickUseMediator::Equip(const Ptr<ItemVO>& piece) {
  if (const auto now = ItemProxy::Instance()->Follow(piece)) {
    puttingOn_.push_back(now);
    SendNotification(NotificationConstant::SEND_ITEM_EQUIP, now->index);
  }
}

// Better equipment is put on even when the player turns the offers down.
void QuickUseMediator::Close() {
  curUseItemVo = {};
  while (!getItems.empty()) {
    const auto piece = getItems.front()->itemVo;
    getItems.erase(getItems.begin());
    if (!PowerProxy::isEquipBetter(piece)) continue;
    // With 450 worn, waiting pieces of 500 and then 530 are both sent, in rising order; had 530
    // come first, the weaker one would be struck out here and could not replace it.
    DropNoBetterThan(piece);
    Equip(piece);
  }
  if (!view) return;
  view->StopUpdate();
  view->StopRoutines();
  view.Close(false, true);
}

}  // namespace G
