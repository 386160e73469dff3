/*
 * Runs the window for botting: it shows the time left and the item that buys more, and sends the
 * player's choices to `BotProxy`. Notifications open, close and refresh the window. The mediator
 * keeps no figures of its own; `Refresh` takes them from the proxy and `showView` derives the
 * whole look from them.
 */
#include "world/botting/BotMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/widgets/OpenSources.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"

namespace G {

void BotView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(btnAddBotItem, "BtnAddBotItem");
  b.Part(quality, "BtnAddBotItem/Quality");
  b.Part(itemIcon, "BtnAddBotItem/ItemIcon");
  b.Part(mask, "BtnAddBotItem/Mask");
  b.Part(add, "BtnAddBotItem/Add");
  b.Part(text, "BtnAddBotItem/Text");
  b.Part(item, "Item");
  b.Part(btnStartCostItem, "BtnStartCostItem");
  // The same node as the button, bound again as an image so that it can be greyed.
  b.Part(startImage, "BtnStartCostItem");
  b.Part(btnContinue, "BtnContinue");
}

void BotView::showView(int currentLeftTime, int maxPoints, int itemNum) {
  const bool running = currentLeftTime > 0;
  // With a maximum of 100, 40 left counts as begun and offers to continue; a full 100 still offers
  // the start button.
  const bool begun = running && currentLeftTime != maxPoints;
  // An item is missed only when no time is left, so a running stock hides the mask even at 0
  // items.
  const bool lacking = !running && itemNum <= 0;
  ItemLook(itemIcon, quality, G::Find<NewItemPo>(BotProxy::botItemId()));
  item->SetText(Format("{0} {1}/1", CUtils::GetItemName(BotProxy::botItemId()), itemNum));
  mask->SetActive(lacking);
  add->SetActive(lacking);
  text->SetText(running ? Str(Format("{0}/{1}", currentLeftTime, maxPoints)) : KLocalization::GetLocalString(21801415));
  // The two buttons exclude each other, as both follow from `begun`.
  btnStartCostItem->Node().SetActive(!begun);
  btnContinue->Node().SetActive(begun);
  SetGrey(startImage, lacking);
}

BotMediator::BotMediator() : WindowMediator("BotMediator") {
  On(NotificationConstant::SHOW_BOT_VIEW, &BotMediator::Show);
  On(NotificationConstant::HIDE_BOT_VIEW, &BotMediator::Hide);
  On(NotificationConstant::LEAVE_BOT_AREA, &BotMediator::Hide);
  On(NotificationConstant::START_PLAYER_MOVE_CLICK_GROUD, &BotMediator::Interrupt);
  // `Refresh` uses the view directly, so these two are bound with `When::Live`, unlike the ones
  // above.
  On(NotificationConstant::UPDATE_BOT_TIME, &BotMediator::Refresh, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &BotMediator::Refresh, When::Live);
}

void BotMediator::Show() {
  view.Open({.path = BotView::kTemplate}, [this](BotView& v, bool fresh) {
    // Handlers are attached to a fresh view only, since a reused one has them already.
    if (fresh) {
      Click(v.btnClose, [this] { Hide(); });
      Click(v.btnAddBotItem, [] { OpenSources(BotProxy::botItemId()); });
      Click(v.btnStartCostItem, [] { BotProxy::Instance()->requestCostItem(); });
      Click(v.btnContinue, [] { BotProxy::Instance()->requestBot(); });
    }
    // Runs at each opening, as the figures may have changed since the last.
    Refresh();
  });
}

void BotMediator::Refresh() {
  view->showView(BotProxy::Instance()->currentLeftTime, BotProxy::maxPoints(), BotProxy::botItemCount());
}

// Asks the proxy to stop but leaves the window as it is; closing it is up to `Hide`.
void BotMediator::Interrupt() { BotProxy::Instance()->stopBotRequest(); }

}  // namespace G
