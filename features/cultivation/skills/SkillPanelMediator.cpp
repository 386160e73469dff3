/*
 * Shows a window with a column of tabs and hosts the page of the selected one. A show note opens
 * the window at a given tab. On a fresh window InitView builds the page host and the tab column; a
 * selected tab then comes back through Select, which stores the choice in the slot proxy, sets the
 * title and switches the page. The tables kTabs and kPages describe tabs and pages, and their tab
 * numbers must agree with `Index`.
 */
#include "features/cultivation/skills/SkillPanelMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/rage/AngerView.h"
#include "features/cultivation/skills/SkillMediator.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"
#include "ui/tabs/TabTitle.h"

namespace G {

void SkillPanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitel, "Bg/CommonTitle/img_paiziBg/txtTitle");
  b.Part(btnClose, "Bg/btn_close");
  b.Part(tabMenu, "TabMenu");
  b.Part(tabParent, "Bg/TabParent");
}

// In the order of `Index`.
const std::array<SkillPanelMediator::Tab, 6> SkillPanelMediator::kTabs{{
    {19910013, OpenSystemType::OPEN_SYSTEM_WAIGAONG_ASSEMBLE, RoleWuXueSlotProxy::SkillTab1},
    {19910014, OpenSystemType::OPEN_SYSTEM_WAIGAONG_SKILL, RoleWuXueSlotProxy::SkillTab2},
    {19910010, OpenSystemType::OPEN_SYSTEM_STUDY, RoleWuXueSlotProxy::WuXueStudyRedPoint},
    {19910011, {}, {}},
    {"怒技\n爆发", OpenSystemType::OPEN_SYSTEM_ANGER, RoleWuXueSlotProxy::AngerRedPoint},
    {"外功\n背包", OpenSystemType::OPEN_SYSTEM_SKILL_PARCEL, {}},
}};

// Pages are tied to tabs by the tab number, not by their place in this array. Tab 3 has no entry,
// so the page of tab 5 stands fifth.
const std::array<TabPage, 5> SkillPanelMediator::kPages{{
    {.tab = 0,
     .path = "Template/WaiGongAssemble/WaiGongAssembleView",
     .shown = NotificationConstant::SHOW_WAIGONG_ASSEMBLE_VIEW,
     .activeFirst = true},
    {.tab = 1, .path = SkillView::kTemplate, .shown = NotificationConstant::SHOW_SKILL_VIEW, .activeFirst = true},
    {.tab = 2,
     .path = "Template/WuXueStudy/WaiGongWuXueStudyView",
     .shown = NotificationConstant::SHOW_WAIGONG_WUXUE_STUDY_VIEW,
     .activeFirst = true},
    {.tab = 4, .path = AngerView::kTemplate, .shown = NotificationConstant::SHOW_ANGER_VIEW, .activeFirst = true},
    {.tab = 5,
     .path = "Template/WuXueBag/WuXueParcelView",
     .shown = {NotificationConstant::SHOW_WUXUE_PARCEL_VIEW,
               [](const auto& page) {
                 return WuXueParcelPage{page, WuXueParcelKind::Outer};
               }},
     .first = {20, 0, 0},
     .activeFirst = true},
}};

SkillPanelMediator::SkillPanelMediator() : WindowMediator("SKILL_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_SKILL_PANEL, &SkillPanelMediator::ShowView);
  On(NotificationConstant::REFRESH_WUXUE_SLOT_INFO, &SkillPanelMediator::SlotsChanged);
  On(NotificationConstant::REFRESH_REDPOINT, &SkillPanelMediator::RefreshTabRedPoint, When::Live);
  On(NotificationConstant::HIDE_SKILL_VIEW, &SkillPanelMediator::Close, When::Live);
}

void SkillPanelMediator::ShowView(Index tab) {
  // The martial panel holds the same parcel page, for the inner arts.
  if (tab == Index::PARCEL) SendNotification(NotificationConstant::HIDE_WUXUE_PANEL_VIEW);
  // Checked before the window opens, so asking for a locked study tab neither opens the window nor
  // changes the tab of one that is already open.
  if (tab == Index::STUDYVIEW && !RequireOpen(OpenSystemType::OPEN_SYSTEM_WAIGONG_STUDY)) return;

  view.Open({.path = SkillPanelView::kTemplate, .history = true}, [this, tab](SkillPanelView&, bool fresh) {
    // The tab column exists only after InitView, so the tab is selected last. A window that isn't
    // fresh keeps its column and just changes the selection.
    if (fresh) InitView();
    TabStrip::SetSelectedByIndex(view->cwd, static_cast<int>(tab));
  });
}

void SkillPanelMediator::InitView() {
  // The page host comes first because Select, the handler given to the tab column below, works on
  // pages_.
  pages_ = TabHost(view, view->tabParent, kPages);
  std::vector<std::string> names;
  std::ranges::transform(kTabs, std::back_inserter(names), &SkillPanelMediator::NameOf);
  view->cwd = SideTabs(view->tabMenu, std::move(names), [this](int tab) { Select(tab); });
  RefreshTabRedPoint();
  Click(view->btnClose, [this] { Close(); });
  // Hides the tabs without a feature and those whose feature isn't open. RefreshTabRedPoint
  // doesn't repeat this test, so it is made just when the window is built.
  for (int tab = 0; tab < std::ssize(kTabs); ++tab) {
    const auto feature = kTabs.at(tab).feature;
    view->cwd->M_TabObjList.at(tab)->SetActive(feature && SystemOpenProxy::isSystemOpen(*feature));
  }
  // Has to follow the loop above, because the guide mark is set only on a tab that is active.
  AddTabGuide();
}

std::string SkillPanelMediator::NameOf(const Tab& tab) {
  // The lambda is generic so that one call serves both kinds of name, the number and the text.
  return std::visit([](auto name) { return KLocalization::GetLocalString(name).Text(); }, tab.name);
}

void SkillPanelMediator::AddTabGuide() {
  const auto tab = view->cwd->M_TabObjList.at(static_cast<int>(Index::STUDYVIEW));
  if (!tab->Active()) return;
  NewGuideTrigger::Mark(*tab, NewGuideId::SkillTab);
}

void SkillPanelMediator::Select(int tab) {
  RoleWuXueSlotProxy::Instance().CurSelectIndex = tab;
  RefreshTitelText(*view->txtTitel, NameOf(kTabs.at(tab)));
  // UNDERSTANDVIEW has no entry in kPages, so the assemble page stands in for it. The proxy and
  // the title still get the tab that was chosen.
  pages_.Select(Index{tab} == Index::UNDERSTANDVIEW ? static_cast<int>(Index::WAIGONGASSEMBLE) : tab);
}

void SkillPanelMediator::RefreshTabRedPoint() {
  for (int tab = 0; tab < std::ssize(kTabs); ++tab) {
    if (const auto point = kTabs.at(tab).redPoint) {
      TabStrip::ShowRedPoint(view->cwd, tab, RoleWuXueSlotProxy::Instance().DicRedPoint().at(*point));
    }
  }
}

// Only the proxy is brought up to date here. The marks on the tabs are redrawn by
// RefreshTabRedPoint, when REFRESH_REDPOINT arrives.
void SkillPanelMediator::SlotsChanged() { RoleWuXueSlotProxy::Instance().RefreshRedPoint(); }

void SkillPanelMediator::Close() {
  namespace N = NotificationConstant;
  // These pages belong to other controllers, so they are told to close before the window that
  // holds them goes.
  for (const NoteName<>& closing : {N::CLOSE_SKILL_VIEW, N::CLOSE_WAIGONG_ASSEMBLE_VIEW,
                                    N::CLOSE_WAIGONG_WUXUE_STUDY_VIEW, N::CLOSE_WAIGONG_WUXUE_UNDERSTAND_VIEW}) {
    SendNotification(closing);
  }
  view.Close();
}

}  // namespace G
