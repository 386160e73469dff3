/*
 * Draws the VIP window from the proxies and sends the player's choices back to them. The page in
 * view is held in recentGiftLv, and the page methods read it instead of taking a level, so
 * ShowPage sets it before it calls them. Opening fills vipSVOList first, because Page and LastPage
 * depend on it. Later notifications redraw just the parts that their news can change, and the task
 * list is left to another mediator, which gets its panel by notification.
 */
#include "features/recharge/vip/VipMediator.h"

#include "config/Entries.h"
#include "config/records/VipPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/recharge/FirstRechargeProxy.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipExProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/vip/VipTaskMediator.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

// WealthChanged and ShowGift use the view without testing it and are registered with When::Live.
// VipChanged is registered without that and tests the view itself, because it has red points to
// update even when there is no window.
VipMediator::VipMediator() : WindowMediator("VIP_MEDIATOR") {
  On(NotificationConstant::SHOW_VIP_VIEW, &VipMediator::Show);
  On(NotificationConstant::HIDE_VIP_VIEW, &VipMediator::Close);
  On(NotificationConstant::OnUpdateVipInfo, &VipMediator::VipChanged);
  On(NotificationConstant::RECHARGE_UPDATE, &VipMediator::WealthChanged, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &VipMediator::WealthChanged, When::Live);
  On(NotificationConstant::UPDATE_VIP_EVERY_DAY_REWARD, &VipMediator::ShowGift, When::Live);
  On(NotificationConstant::UPDATE_VIP_FREE_REWARD, &VipMediator::ShowGift, When::Live);
  DataModelManager::RegisterDataModel(this);
}

void VipMediator::Show() {
  view.Open({.path = VIPView::kTemplate, .history = true}, [this](VIPView& v, bool fresh) {
    if (fresh) BindButtons();
    const auto vip = VipProxy::Instance();
    // Leaving out level 0 makes the position in the list, counted from 1, equal to the level. Of
    // the levels 0 to 3 the list keeps 1, 2 and 3, so LastPage gives 3. This relies on configs
    // that are in order and have no gaps.
    vipSVOList = Where(vip->m_VipConfigs, [](const Ptr<VipSVO>& level) { return level->GetLv() > 0; });
    // Forgetting the model makes ShowDisplay draw it anew at each opening instead of taking it as
    // already shown.
    recentModelLv = kNoLevel;
    v.ShowSide(false);
    ShowLevel();
    // A player of level 0 starts on page 1, as there is no page for level 0.
    ShowPage(std::max(vip->Level(), 1));
    ShowTasks();
  });
}

void VipMediator::Close() { view.Close(); }

void VipMediator::BindButtons() {
  Click(view->btnClose, [this] { Close(); });
  // Neither handler checks the range of the new page; the limits are kept by ShowPageButtons,
  // which sets whether these two buttons are interactable.
  ClickEnabled(view->btnPageUp, [this] { ShowPage(recentGiftLv - 1); });
  ClickEnabled(view->btnPageDown, [this] { ShowPage(recentGiftLv + 1); });
  Click(view->btnSwitch, [this] { SwitchSides(); });
  ClickEnabled(view->btnBuy, [this] { Buy(); });
  Click(view->btnRecharge, &Recharge);
  Click(view->btnGet, [this] { TakeGift(); });
}

void VipMediator::VipChanged() {
  if (view) {
    ShowLevel();
    ShowPage(recentGiftLv);
  }
  RedPointMgr::UpdatePoint(RedPointType::VIPTASK);
  RedPointMgr::UpdatePoint(RedPointType::VIPGIFT);
}

void VipMediator::WealthChanged() {
  ShowLevel();
  ShowPageButtons();
}

// Counts from 1, so recentGiftLv must lie between 1 and LastPage when this is called.
const VipSVO& VipMediator::Page() const { return *At1(vipSVOList, recentGiftLv); }

void VipMediator::ShowLevel() {
  const auto vip = VipProxy::Instance()->m_CurrentVip;
  const int exp = ResourcePointProxy::Instance()->getPoint(ResourcePointType::VIP_EXP), most = vip->PO->exp;
  const bool atTop = vip->GetLv() >= LastPage();
  view->imgLevel->SetSprite("VIPLv", Format("vip_Lv.{0}", vip->GetLv()), true);
  // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. Testing
  // exp >= most first caps the bar at 1 and keeps a zero requirement out of the division.
  view->expBar->SetValue(atTop || exp >= most ? 1 : static_cast<float>(exp) / most);
  view->txtExp->SetText(atTop ? "" : Format("{0}/{1}", exp, most));
}

void VipMediator::ShowPage(int lv) {
  recentGiftLv = lv;
  ShowPack();
  ShowPrivileges();
  ShowPageButtons();
  ShowGift();
  ShowDisplay();
}

void VipMediator::ShowPack() {
  const VipSVO& page = Page();
  const bool reached = VipProxy::Instance()->HasReached(recentGiftLv);
  view->txtPackTitle->SetText(Format("vip{0}尊享礼包", recentGiftLv));
  // Despite the names, markPrice is the price in force, the one that Buy compares with the
  // player's ingots, and price is shown as the old one.
  view->txtPrice->SetText(std::to_string(page.PO->markPrice));
  view->txtOldPrice->SetText(std::to_string(page.PO->price));
  // Below the page's level neither the button nor the bought mark appears.
  ShowPart(view->btnBuy, reached && !page.BuyState);
  ShowPart(view->hadBuy, reached && page.BuyState);
  HideParts(view->btnRecharge);
  VIPView::ShowItems(*view->packList, page.ParsePackages());
}

void VipMediator::ShowPrivileges() { view->ShowPrivileges(recentGiftLv, Page().GetFunDescriptionList()); }

void VipMediator::ShowPageButtons() {
  view->btnPageUp->interactable = recentGiftLv > 1;
  // At level 3 of 10 the button works below page 4, so the next level can be looked at but nothing
  // beyond it. At level 10 the limit is 10, the last page.
  view->btnPageDown->interactable = recentGiftLv < std::min(VipProxy::Instance()->Level() + 1, LastPage());
}

// The daily gift takes the place of the free one, once that is taken.
void VipMediator::ShowGift() {
  const VipExProxy& gifts = VipExProxy::Instance();
  const int own = VipProxy::Instance()->Level();
  const bool canTakeFree = gifts.IsFreeGiftCanBuy(recentGiftLv);
  // For a player of level 3, page 4 shows the free gift without a button unless it can be taken.
  // Page 3 shows the free gift until it is taken, then the daily one with its button or its taken
  // mark. Page 2, once its free gift is taken, lists the daily items with neither.
  const bool showsFree = canTakeFree || recentGiftLv > own;
  const bool showsOwnDaily = !showsFree && recentGiftLv == own;
  view->txtGiftTitle->SetText(Format(showsFree ? "vip{0}免费礼包" : "vip{0}每日礼包", recentGiftLv));
  ShowPart(view->btnGet, canTakeFree || (showsOwnDaily && gifts.IsHaveEveryDayReward()));
  ShowPart(view->hadGet, showsOwnDaily && !gifts.IsHaveEveryDayReward());
  VIPView::ShowItems(*view->giftList, showsFree ? Page().ParseLvFree() : Page().ParsePackagesEveryDay());
  ShowRedPoints();
}

void VipMediator::ShowDisplay() {
  const auto display = VipProxy::GetRecentModel(recentGiftLv);
  // The display is remembered by its own level, not by the page, so pages that lead to the same
  // display don't load it again. Without a display the previous one stays.
  if (!display || display->level == recentModelLv) return;
  recentModelLv = display->level;
  view->ShowResource(display->resource);
  VIPView::SetNum(view->modelLevel, display->level);
  view->txtModelName->SetText(display->name);
}

void VipMediator::ShowRedPoints() {
  const VipExProxy& gifts = VipExProxy::Instance();
  const bool onGiftSide = view->panelGift->Active();
  // The arrows look at the pages before and after this one; on page 1 the range runs from 1 to 0
  // and is empty. On the task side both points are off.
  view->upRedPoint->SetActive(onGiftSide && gifts.HasGiftWaiting(1, recentGiftLv - 1));
  view->downRedPoint->SetActive(onGiftSide && gifts.HasGiftWaiting(recentGiftLv + 1, LastPage()));
  view->otherSide->SetPointId(onGiftSide ? RedPointType::VIPTASK : RedPointType::VIPGIFT);
  view->otherSide->UpdateState();
}

void VipMediator::ShowTasks() {
  SendNotification(NotificationConstant::SHOW_VIP_TASK_VIEW, RefTo(&view->taskView->Node()));
}

void VipMediator::SwitchSides() {
  // Read before ShowSide changes which panel is active. ShowRedPoints has to come after it for the
  // same reason, as it asks for the active side.
  const bool toGifts = !view->panelGift->Active();
  view->ShowSide(toGifts);
  if (!toGifts) {
    ShowTasks();
    ShowPrivileges();
  }
  ShowRedPoints();
}

void VipMediator::Buy() {
  const int ingots = ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT);
  // With 50 ingots and a price of 60 the player is led to recharge and no request is sent.
  if (ingots < Page().PO->markPrice) return Recharge();
  VipProxy::Instance()->RequestBuy(recentGiftLv);
}

void VipMediator::Recharge() {
  if (FirstRechargeProxy::Instance().HasPaid()) return OpenRecharge();
  SendNotification(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
}

void VipMediator::TakeGift() {
  // The same test as in ShowGift, so the button takes the gift that is on display. The daily
  // request carries no level, since its button appears just on the page of the player's own level.
  if (VipExProxy::Instance().IsFreeGiftCanBuy(recentGiftLv)) {
    VipExProxy::SendC2SVipLvPackageBuyFree(recentGiftLv);
  } else {
    VipExProxy::SendC2SVipDailyRewardFetch();
  }
}

}  // namespace G
