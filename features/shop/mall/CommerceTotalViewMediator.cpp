/*
 * Hosts three pages behind a tab strip and decides which of them may be shown. Requests to open
 * pass through ShowView, which refuses a closed tab, builds the window once and lets Fill select
 * the tab. Tab changes arrive in OnValueChange, which updates curIndex and hands the page to
 * pages_. The flag again_ links the two, so that a press on the tab of a reopened window can
 * reload its page.
 */
#include "features/shop/mall/CommerceTotalViewMediator.h"

#include "features/items/ResourcePointType.h"
#include "features/recharge/LimitGiftProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/shop/NewShopProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/mall/NewShopMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

// Both in the order of `Index`.
const std::array<CommerceTotalViewMediator::Tab, 3> CommerceTotalViewMediator::kTabs{{
    {19911310, 22310008,
     [] {
       // The gift tab needs more than its system being unlocked: there must be gifts, and their
       // timer must still run.
       const auto& gifts = LimitGiftProxy::Instance();
       return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_LIMITGIFT) && !gifts.InfoMsgs.empty() &&
              gifts.endTimer > 0;
     },
     [] { PopTips::ShowPopTips(KLocalization::GetLocalString("限购礼包未开启").Text()); }},
    {19911107, 21800819, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BUSINESS_MAIN); },
     [] { Tip(21800814); }},
    {19911109, 21800821, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE); },
     [] { Tip(21800816); }},
}};

const std::array<TabPage, 3> CommerceTotalViewMediator::kPages{{
    {0, "Template/LimitGift/LimitGiftView", NotificationConstant::SHOW_LIMITGIFT_VIEW, {33, 19, 0}, {33, 19, 0}},
    {1, NewShopView::kTemplate, NotificationConstant::SHOW_NEW_SHOP_VIEW, {-28, 0, 0}, {-28, 0, 0}},
    {2, "Template/Recharge/RechargeView", NotificationConstant::RECHARGE_OPEN},
}};

CommerceTotalViewMediator::CommerceTotalViewMediator() : WindowMediator("CommerceTotalViewMediator") {
  namespace N = NotificationConstant;
  using Me = CommerceTotalViewMediator;
  On(N::COMMERCETOTALVIEW_OPEN, &Me::OnOpen);
  On(N::SHOPVIEW_OPEN, &Me::OnScoreShop);
  On(N::UPDATE_LIMITGIFT_ENTER, &Me::OnGiftsChanged, When::Live);
  On(N::COMMERCETOTALVIEW_RED_POINT, &Me::ShowOrHideViewRedPoint, When::Live);
}

void CommerceTotalViewMediator::OnOpen(int tab) {
  Index wanted{tab};
  NewShopProxy::Instance().SetSelectValueInfo(NewShopType::Discount, -1);
  // The two checks form a chain, so their order matters: with gifts and shop both closed,
  // LimitTime becomes NewShop and then Recharge. Recharge is not tested here; ShowView refuses it
  // if need be.
  if (wanted == Index::LimitTime && !IsOpen(wanted)) wanted = Index::NewShop;
  if (wanted == Index::NewShop && !IsOpen(wanted)) wanted = Index::Recharge;
  ShowView(wanted, false);
}

void CommerceTotalViewMediator::OnScoreShop(int scoreTab) {
  NewShopProxy::Instance().SetSelectValueInfo(NewShopType::Score, static_cast<std::int16_t>(scoreTab));
  // The shop page may be up already, so it has to start over to pick up the score tab set above.
  ShowView(Index::NewShop, true);
}

// The window stays where it is, be it covered.
void CommerceTotalViewMediator::OnGiftsChanged() {
  if (!Refuses(curIndex)) Fill(curIndex);
}

void CommerceTotalViewMediator::ShowView(Index tab, bool anew) {
  if (Refuses(tab)) return;
  view.Open({.path = CommerceTotalView::kTemplate, .history = true}, [=, this](CommerceTotalView&, bool fresh) {
    if (fresh) Build();
    if (anew) {
      // With no page selected, the selection made in Fill counts as a change even when the tab is
      // the same.
      HideSelectedIndex();
      pages_.Deselect();
    }
    Fill(tab);
    // Set after Fill, as a tab change raised in there would use the flag up.
    again_ = !fresh && !anew;
  });
}

// Returns true when the tab can't be shown and, for a known tab, also tells the player why. The
// range is checked first because kTabs.at would throw.
bool CommerceTotalViewMediator::Refuses(Index tab) {
  const int index = static_cast<int>(tab);
  if (index < 0 || index >= std::ssize(kTabs)) return true;
  if (IsOpen(tab)) return false;
  kTabs.at(index).refuse();
  return true;
}

void CommerceTotalViewMediator::Fill(Index tab) {
  view->OfferTabs([](int each) { return kTabs.at(each).isOpen(); });
  TabStrip::SetSelectedByIndex(view->cwd, static_cast<int>(tab));
  TabStrip::ShowRedPoint(view->cwd, 0, IsOpen(Index::LimitTime));
}

void CommerceTotalViewMediator::Build() {
  std::vector<std::string> names;
  for (const Tab& tab : kTabs) names.push_back(Localized(tab.nameId));
  // The pages must exist before the tabs are built, since the tab callback works on pages_.
  pages_ = TabHost(view, view->tabParent, kPages);
  view->BuildTabs(std::move(names), [this](int tab) { OnValueChange(tab); });
  Click(view->btnClose, [this] {
    HideSelectedIndex();
    view.Close();
  });
  SendNotification(NotificationConstant::SHOPVIEW_CMD_POINT_CUMULATE, ResourcePointType::GOLDINGOT);
}

void CommerceTotalViewMediator::OnValueChange(int tab) {
  // The exchange clears the flag on whichever tab comes next, so it lasts for a single change.
  if (std::exchange(again_, false) && tab == pages_.Current()) pages_.Deselect();
  // Runs before curIndex is updated, because HideSelectedIndex looks there for the tab being left.
  if (tab != pages_.Current()) HideSelectedIndex();
  curIndex = Index{tab};
  Localize(view->txtTitle, kTabs.at(tab).titleId);
  pages_.Select(tab);
}

void CommerceTotalViewMediator::HideSelectedIndex() {
  if (curIndex == Index::NewShop) SendNotification(NotificationConstant::HIDE_NEW_SHOP_VIEW);
}

void CommerceTotalViewMediator::ShowOrHideViewRedPoint(const TabRedPoint& point) {
  TabStrip::ShowRedPoint(view->cwd, point.tab, point.lit);
  const auto lit = [](const Ref<SceneNode>& point) { return point && point->Active(); };
  // The mall's own point is lit if any tab still has one, so clearing one tab does not put it out
  // while another is lit. Empty references count as unlit.
  SendNotification(NotificationConstant::MALL_RED_POINT,
                   std::ranges::any_of(TabStrip::GetRedPoint(view->cwd), lit) ? 1 : 0);
}

}  // namespace G
