/*
 * Opens the settings window and switches among its four pages, whose content belongs to other
 * mediators. Choosing a tab reaches ShowTabView, which selects the page in the TabHost; the page's
 * own note then tells its mediator to show it. The Tab enum ties everything together, as it
 * numbers the tabs, the pages and the titles. A wish to rename the role is kept in openRename
 * until the system page is shown.
 */
#include "gm/settings/SettingPanelMediator.h"

#include "engine/device/Input.h"
#include "features/role/RoleNotes.h"
#include "gm/GmNotes.h"
#include "gm/OwnNotes.h"
#include "gm/SettingProxy.h"
#include "gm/settings/CouponMediator.h"
#include "gm/settings/PersonageMediator.h"
#include "gm/settings/RelationGMMediator.h"
#include "gm/settings/SystemMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/SDKType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/tabs/TabStrip.h"
#include "util/BuildingConfig.h"

namespace G {

static constexpr TabPage SettingPage(SettingPanel::Tab tab, std::string_view path, const PageNote& shown) {
  constexpr Vector3 kPlace{20, 20, 0};
  return {tab, path, shown, kPlace, kPlace};
}
static constexpr TabPage kSettingPages[] = {
    SettingPage(SettingPanel::System, SystemView::kTemplate, NotificationConstant::SETTINGUI_SYSTEMOPEN),
    SettingPage(SettingPanel::Personage, PersonageView::kTemplate, NotificationConstant::SETTINGUI_PERSONAGEOPEN),
    SettingPage(SettingPanel::RelationGM, RelationGMView::kTemplate, NotificationConstant::SHOW_RELATIONGM_VIEW),
    SettingPage(SettingPanel::Coupon, CouponView::kTemplate, NotificationConstant::SETTINGUI_COUPONOPEN),
};

// Shows the page of that index and hides the others. Without the contact feature, the coupon page
// answers to index 2 in place of its own 3.
void SettingPanel::SetShowPanel(int index) {
  for (const Tab tab : {System, Personage, RelationGM}) ShowPart(pages.Page(tab), index == tab);
  const bool hasContact = SystemOpenProxy::isSystemOpen(OpenSystemType::CONTACT_GM);
  ShowPart(pages.Page(Coupon), index == (hasContact ? Coupon : RelationGM));
}

void SettingPanel::Fields(Binder& b) {
  TabFrameView::Fields(b);
  b.Op("SetShowPanel", &SettingPanel::SetShowPanel);
}

// For developers only: a player types blanks into this window's fields.
void SettingPanel::Frame() {
  if (!BuildingConfig::isDebug || !Input::KeyPressed(' ')) return;
  SettingProxy::SetDefault();
  Util_NAD::LogNad("设置恢复为默认设置!");
}

SettingPanelMediator::SettingPanelMediator() : WindowMediator("SETTINGPANEL_MEDIATOR") {
  On(NotificationConstant::SETTINGUI_OPEN, &SettingPanelMediator::Open);
  On(NotificationConstant::OPEN_CHANGENAMEVIEW, &SettingPanelMediator::OpenRename);
  On(NotificationConstant::SETTINGUI_CLOSE, &SettingPanelMediator::HideView);
}

bool SettingPanelMediator::OffersContact() {
  const auto channel = HvsdkGameHandler::Sdk;
  // Without a channel SDK only the unlocked feature counts; one channel is left out by its code.
  return SystemOpenProxy::isSystemOpen(OpenSystemType::CONTACT_GM) &&
         !(channel && channel->channleCode() == SDKType::QUICK_CHANNLE_CODE_UC);
}

void SettingPanelMediator::ShowView(int tabIndex, bool isOpenRename) {
  view.Open({.path = SettingPanel::kTemplate, .history = true}, [=, this](SettingPanel& window, bool fresh) {
    // The tabs must exist before one of them is hidden or selected below.
    if (fresh) CreateTab();
    TabStrip::SetOpenOrClose(window.cwd, SettingPanel::RelationGM, OffersContact());
    // Set before the selection, because showing the page reads it.
    openRename = isOpenRename;
    // Clears the last choice, so that the window can open on the same tab again and still show its
    // page.
    window.pages.Deselect();
    TabStrip::SetSelectedByIndex(window.cwd, tabIndex);
  });
}

void SettingPanelMediator::CreateTab() {
  std::vector<std::string> names;
  // The titles stand in the order of Tab, so a tab's index finds its title in ShowTabView too.
  for (const int title : kTitles) names.push_back(Localized(title));
  view->BuildTabs(std::move(names), [this](int tab) { ShowTabView(tab); });
  view->pages = TabHost(view, view->tabParent, kSettingPages);
  view->pages.WhenShown([this](int tab) {
    // The exchange runs only for the system page and clears the wish, so the rename window opens
    // once and not at each return to this tab.
    if (tab == SettingPanel::System && std::exchange(openRename, false)) {
      SendNotification(NotificationConstant::CHANGEVIEWOPEN);
    }
  });
  Click(view->btnClose, [this] { HideView(); });
}

void SettingPanelMediator::ShowTabView(int tab) {
  // The title follows only when the host accepts the selection.
  if (view->pages.Select(tab)) Localize(view->txtTitle, kTitles[tab]);
}

}  // namespace G
