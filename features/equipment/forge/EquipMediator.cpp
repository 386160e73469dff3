/*
 * Opens the equipment window and moves it between seven tabs that share six pages. Show opens the
 * window, has Initialise build the tabs when the window is fresh, and then picks a tab on the
 * strip, whose callback is Select. Select records the tab in the view before it asks the TabHost
 * for the page, because EquipPageOf reads that record while the page's notification is built. The
 * condition given to Show is kept aside and handed only to the suit page.
 */
#include "features/equipment/forge/EquipMediator.h"

#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EquipMadeMediator.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "features/equipment/forge/EquipPowerMediator.h"
#include "features/equipment/forge/EquipRefineMediator.h"
#include "features/equipment/forge/EquipUpMediator.h"
#include "features/martial/MartialNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

void EquipView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Part(cwdTabParent, "TabMenu");
  b.Part(txtTitle, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(group, "Group");
  b.Part(tabParent, "TabParent");
}

// In the order of `Index`.
const std::array<EquipMediator::Tab, 7> EquipMediator::kTabs{{
    {19911026, OpenSystemType::OPEN_SYSTEM_POWER, RedPointType::EQUIP_POWER},
    {19911028, OpenSystemType::OPEN_SYSTEM_ROLE_REFINE, RedPointType::EQUIP_REFINE},
    {19911337, OpenSystemType::OPEN_SYSTEM_ROLE_QUALITYUP, RedPointType::EQUIP_QUALITYUP},
    {19911338, OpenSystemType::OPEN_SYSTEM_ROLE_LEVELUP, RedPointType::EQUIP_LEVELUP},
    {19911027, OpenSystemType::OPEN_SYSTEM_FORGE_MAIN, RedPointType::EQUIP_MADE},
    {19911030, OpenSystemType::OPEN_SYSTEM_ROLE_GEM, RedPointType::EQUIP_GEM},
    {24100001, OpenSystemType::OPEN_SYSTEM_SUIT, RedPointType::EQUIP_WUXUESUIT},
}};

// Needs `selected` to hold a tab, which Select ensures by storing it first. The page shared by
// tabs 2 and 3 learns from this number which of them it serves.
static constexpr auto EquipPageOf = [](const Ref<SceneNode>& page) {
  const auto host = page->Above<EquipView>();
  return EquipPage{page, RefTo(&host->group->Node()), static_cast<int>(host->selected.value())};
};

// The page of tab 2 serves tab 3 as well.
const std::array<TabPage, 6> EquipMediator::kPages{{
    {0, EquipPowerView::kTemplate, {NotificationConstant::SHOW_EQUIP_POWER_VIEW, EquipPageOf}},
    {1, EquipRefineView::kTemplate, {NotificationConstant::SHOW_EQUIP_REFINE, EquipPageOf}},
    {2, EquipUpView::kTemplate, {NotificationConstant::SHOW_EQUIP_UP_VEIW, EquipPageOf}},
    {4, EquipMadeView::kTemplate, NotificationConstant::SHOW_EQUIP_MADE_VIEW},
    {5, "Template/Gem/GemFill", NotificationConstant::SHOW_GEM_FILL},
    {6, "Template/WuXueSuit/WuXueSuitView", NotificationConstant::SHOW_WUXUE_SUIT_VIEW},
}};

EquipMediator::EquipMediator() : WindowMediator("EquipMediator") {
  On(NotificationConstant::SHOW_EQUIP_VIEW, &EquipMediator::Show);
  On(NotificationConstant::CLOSE_EQUIP_VIEW, &EquipMediator::Close);
}

// Only the gem and suit tabs are refused here when their feature is closed. An empty condition
// leaves the one from an earlier call in place until the window closes.
void EquipMediator::Show(Index page, const Str& condition) {
  const int tab = static_cast<int>(page);
  const int feature = kTabs.at(tab).feature;
  if ((page == Index::Gem || page == Index::WuXueSuitView) && !RequireOpen(feature)) return;
  if (!condition.Empty()) showCondition = condition.Text();
  view.Open({.path = EquipView::kTemplate, .history = true}, [this, tab](EquipView& window, bool fresh) {
    if (fresh) Initialise();
    for (int i = 0; i < std::ssize(kTabs); ++i) {
      TabStrip::SetOpenOrClose(window.cwd, i, SystemOpenProxy::isSystemOpen(kTabs.at(i).feature));
    }
    // Select ignores the tab that is already recorded, so without this reset a reused window asked
    // for the same tab again would not show its page anew.
    window.selected.reset();
    ShowPart(window.group, false);
    TabStrip::SetSelectedByIndex(window.cwd, tab);
  });
}

void EquipMediator::Initialise() {
  // The condition is read when the function runs, not now, so a later Show with another condition
  // still reaches the suit page.
  pages_ = TabHost(view, view->tabParent, kPages,
                   [this](int tab) { return Index{tab} == Index::WuXueSuitView ? Str(showCondition) : Str(); });
  std::vector<std::string> names;
  std::vector<int> redPoints;
  for (const Tab& tab : kTabs) {
    names.push_back(Localized(tab.textId));
    redPoints.push_back(tab.redPoint);
  }
  // Names and red points follow the order of kTabs, so an index from the strip can be cast
  // straight to Index.
  view->cwd = SideTabs(
      view->cwdTabParent, std::move(names), [this](int tab) { Select(Index{tab}); }, std::move(redPoints));
  Click(view->btnClose, [this] { Close(); });
}

void EquipMediator::Select(Index tab) {
  // The exchange stores the new tab and compares the old one; after a reset the old one is empty
  // and equals no tab, so the selection goes on.
  if (std::exchange(view->selected, tab) == tab) return;
  view->txtTitle->SetText(view->cwd->M_NameList.at(static_cast<int>(tab)));
  if (tab >= Index::Made) ShowPart(view->group, false);  // the other pages show it themselves
  pages_.Deselect();
  // LevelUp is tab 3 and has no entry in kPages, so page 2 is selected for it, while `selected`
  // stays 3 for EquipPageOf.
  pages_.Select(static_cast<int>(tab == Index::LevelUp ? Index::QualityUp : tab));
}

void EquipMediator::Close() {
  namespace N = NotificationConstant;
  SendNotification(N::CLOSE_WUXUE_SUIT_VIEW);  // while the page is still there
  view.Close();
  for (const NoteName<>& closing :
       {N::CLOSE_EQUIP_POWER_VIEW, N::CLOSE_EQUIP_MADE_VEIW, N::CLOSE_EQUIP_WASH, N::CLOSE_EQUIP_UP_VEIW}) {
    // The enhancement page reacts to its note by writing the levels it still had to play into the
    // model at once, so closing the window loses none.
    SendNotification(closing);
  }
}

}  // namespace G
