/*
 * Runs the role window with its six tabs, for the player or for a viewed role. The notes that open
 * it end in ShowView, which opens the window, builds the tabs once, offers the unlocked ones and
 * selects the wanted tab; OnToggleClick then lets the TabHost show the page. showCondition says
 * whose role is meant and lasts until Closed resets it. Close tells the pages to end before the
 * window goes.
 */
#include "features/role/panel/RolePanelMediator.h"

#include "config/records/NewItemPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/decoration/DecorateMediator.h"
#include "features/bag/BagNotes.h"
#include "features/bag/FoodProxy.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/panel/RoleAttributeView.h"
#include "features/role/panel/StateLvMediator.h"
#include "features/role/panel/TitleView.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

namespace N = NotificationConstant;

namespace {

// One tab: the text id of its name, the system that unlocks it, its red point check and its page.
// The check is a plain function pointer, so a lambda used for it cannot capture anything.
struct RolePanelTab {
  int nameId, feature;
  bool (*isRed)();
  TabPage page;
};

using System = OpenSystemType;
// The index in this table, the page's tab number and the value of RolePanelIndex must agree,
// because the code below converts between them freely. A new tab therefore goes to the same place
// in all three.
constexpr std::array<RolePanelTab, 6> kRolePanelTabs{{
    {19910077,
     System::OPEN_SYSTEM_ROLE_ATTRIBUTE,
     RoleChecks::isShowRedRoleAttribute,
     {.tab = 0, .path = RoleAttributeView::kTemplate, .shown = N::ROLE_ATTRIBUTE_SHOW, .activeFirst = true}},
    {19910078,
     System::OPEN_SYSTEM_FOOD,
     FoodProxy::isShowRedFood,
     {.tab = 1, .path = "Template/Food/FoodView", .shown = N::SHOW_FOOD_VIEW}},
    {19910079,
     System::OPEN_SYSTEM_TITLE,
     TitleViewProxy::isShowRedTitle,
     {.tab = 2, .path = TitleView::kTemplate, .shown = N::ROLE_TITLE_SHOW, .activeFirst = true}},
    {25882001,
     System::OPEN_SYSTEM_DECORATE,
     RoleChecks::isShowRedDecorate,
     {.tab = 3, .path = DecorateView::kTemplate, .shown = N::SHOW_DECORATE_VIEW}},
    {19910134,
     System::OPEN_SYSTEM_SHENGONG,
     [] { return ShenGongProxy::Instance().isShowRedShengong(); },
     {.tab = 4, .path = "Template/ShenGong/ShenGongView", .shown = N::SHOW_SHENGONG_VIEW}},
    {22200052,
     System::OPEN_SYSTEM_STATELV,
     [] { return StateLvProxy::Instance().IsRedPoint(); },
     {.tab = 5, .path = StateLvView::kTemplate, .shown = N::SHOW_STATE_LV_VIEW, .activeFirst = true}},
}};

// Copies the pages out of the table at compile time, in the same order, for TabHost to use.
constexpr auto kRolePanelPages = [] {
  std::array<TabPage, kRolePanelTabs.size()> pages{};
  std::ranges::transform(kRolePanelTabs, pages.begin(), &RolePanelTab::page);
  return pages;
}();

}  // namespace

RolePanelMediator::RolePanelMediator() : WindowMediator("ROLEPANEL_MEDIATOR") {
  using Me = RolePanelMediator;
  On(N::ROLE_ATTRIBUTE_TAB_SHOW, &Me::Show);
  On(N::ROLE_DECORATE_TAB_PAGE_SHOW, &Me::ShowDecoration);
  On(N::SHOW_FOOD_VIEW_BY_USE, &Me::ShowFood);
  On(N::ROLE_ATTRIBUTE_TAB_HIDE, &Me::Close, When::Live);
  On(N::SET_ROLE_BTN_CLOSE_ACTIVE, &Me::ShowCloseButton, When::Live);
  // These notes count without a window too, since showRed also updates the role's red point
  // outside it.
  On({N::UPDATE_ROELEQUIPMENT_ITEM, N::UPDATE_PARCEL_ITEM, N::SELECT_SHENGONG_ITEM, N::SELECT_TWELVEMERIDIAN_ITEM,
      N::RESOURCEPOINT_UPDATA, N::CHANGE_FOOD_REDPOINT, N::ROLE_TITLE_UPDATE, N::UPDATE_STATE_RED_POINT},
     &Me::showRed);
}

void RolePanelMediator::Show(const std::optional<GlobalPanelEnum::RolePanelIndex>& tab, const Str& condition) {
  // Nothing opens while the player is in camouflage or an operation box is running.
  if (NewTaskProxy::Instance()->IsCamouflageState(true) || GeneralOperationBox::IsRunning) return;
  // An empty condition leaves the present one in place, which is kOwnRole after a close.
  // CheckInforMediator passes "1" for a viewed player.
  if (!condition.Empty()) showCondition = condition.Text();
  ShowView(tab.value_or(Tab::RoleAttriView));
}

void RolePanelMediator::ShowDecoration(int page) {
  SendNotification(N::SET_DECORATE_TAB_PAGE, page);  // first: a page that still lives shows itself at once
  ShowView(Tab::DecorateView);
}

void RolePanelMediator::ShowFood(const std::optional<int>& itemId) {
  ShowView(Tab::MedicView);
  // With an item id, its record is announced after the tab was asked for; without one the tab
  // simply opens.
  if (itemId) SendNotification(N::FOOD_CHANGE, Find<NewItemPo>(*itemId));
}

void RolePanelMediator::ShowView(Tab tab) {
  if (tab == Tab::MedicView) {
    // ShowFood comes here without passing the checks in Show, so camouflage is tested again. In an
    // arena the food tab is refused with a tip.
    if (NewTaskProxy::Instance()->IsCamouflageState(true)) return;
    if (SceneController::isArenaScene()) return Tip(22500637);
  }
  view.Open({.path = RolePanelView::kTemplate, .history = true}, [this, tab](RolePanelView& panel, bool fresh) {
    // Has to come first, as it creates the pages_ and tabs that the next lines use.
    if (fresh) Build();
    // Forgetting the last page lets OnToggleClick accept the same tab again, so that its page is
    // shown anew when the window reopens.
    pages_.Deselect();
    ShowOpenTabs();
    showRed();
    TabStrip::SetSelectedByIndex(panel.cwd, static_cast<int>(tab));
  });
}

void RolePanelMediator::Build() {
  // Gives a page its argument when it is shown. The decoration and ShenGong pages learn whose role
  // is meant; the others get an empty text.
  pages_ = TabHost(view, view->tabParent, kRolePanelPages, [this](int tab) {
    return Tab{tab} == Tab::DecorateView || Tab{tab} == Tab::ShenGong ? Str(showCondition) : Str();
  });
  std::vector<std::string> names;
  for (const auto& tab : kRolePanelTabs) names.push_back(Localized(tab.nameId));
  view->BuildTabs(std::move(names), [this](int tab) { OnToggleClick(tab); });
  Click(view->btnClose, [this] { Close(); });
}

void RolePanelMediator::ShowOpenTabs() {
  // A condition that is 0 or no number shows the menu. With "1" it is hidden, so a viewed player's
  // page offers no way to the other tabs.
  view->tabMenu->SetActive(text::Int(showCondition, 0) == 0);
  view->OfferTabs([](int tab) { return SystemOpenProxy::isSystemOpen(kRolePanelTabs.at(tab).feature); });
}

void RolePanelMediator::OnToggleClick(int tab) {
  // When the host does not take the tab, title and equipment list stay as they are.
  if (!pages_.Select(tab)) return;
  view->ShowTitleOf(tab);
  SendNotification(N::EQUIPMENT_LIST_CLOSE);
}

void RolePanelMediator::showRed() {
  // Done before the view is tested, so that this red point is right with the window closed.
  RedPointMgr::UpdatePoint(RedPointType::ROLE_ATTRIBUTE);
  if (!view) return;
  view->ShowRedTabs([](int tab) {
    const bool red = kRolePanelTabs.at(tab).isRed();
    // The food check serves twice: its result colours the tab and sets the separate FOOD red
    // point, which is thus updated only while the window exists.
    if (Tab{tab} == Tab::MedicView) RedPointMgr::SetUpdate(RedPointType::FOOD, red);
    return red;
  });
}

void RolePanelMediator::ShowCloseButton(bool shown) { ShowPart(view->btnClose, shown); }

void RolePanelMediator::Close() {
  // The order matters for the equipment: its list is closed while RoleEquipListMediator still has
  // its view, and the last note then drops that view. All four go out before the window itself
  // closes.
  for (const NoteName<>& closing : {N::ROLE_ATTRIBUTE_HIDE, N::ROLE_ATTRIBUTE_DETAIL_CLOSE, N::EQUIPMENT_LIST_CLOSE,
                                    N::ROLE_EQUIPLIST_PANEL_CLOSE}) {
    SendNotification(closing);
  }
  view.Close();
}

// What opens next is about the player again.
void RolePanelMediator::Closed() {
  // The old condition is read and reset in one step. The flag is cleared only after a viewed role,
  // so closing the player's own window leaves a flag set elsewhere alone.
  if (std::exchange(showCondition, kOwnRole) != kOwnRole) CheckInforProxy::Instance().OpenFlag = 0;
}

}  // namespace G
