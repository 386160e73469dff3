/*
 * Runs a tabbed window whose pages belong to other controllers. Show stores the condition that
 * came with the request, checks whether the tab may open, and selects it once the view is there.
 * Selection passes through Select to the TabHost, which gets a page's condition from ConditionOf.
 * kTabs supplies names, open checks and red marks, kPages the templates and the notes for the
 * pages. Close tells the page controllers before the window goes and resets the shared condition.
 */
#include "features/martial/panel/WuXuePanelMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "features/role/CheckInforProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"

namespace G {

// Both in the order of `Index`.
const std::array<WuXuePanelMediator::Tab, 6> WuXuePanelMediator::kTabs{{
    {19910009, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEIGONGASSEMBLE); },
     [] { return JingMaiProxy::Instance().IsShowJingMaiRedPoint(); }},
    {19910006, [] { return YunGongProxy::Instance().GetIsOpen(); },
     [] { return YunGongProxy::Instance().IsShowRedYunGong(); }},
    {19910007, [] { return YunGongProxy::Instance().GetIsOpen(); },
     [] { return JingMaiProxy::Instance().isShowRedXiuWei(); }},
    {19910010, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_STUDY); },
     [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); }},
    {19910012, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUXUEBAG); },
     [] { return false; }},
    {19910133, [] { return TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpOpen(); },
     [] { return TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpRed(); }},
}};

// The first number of a page is its tab, so it must agree with the position in kTabs and with the
// value in `Index`. A new tab needs an entry in both tables.
const std::array<TabPage, 6> WuXuePanelMediator::kPages{{
    {0, "Template/NeiGongAssemble/NeiGongAssembleView", NotificationConstant::SHOW_NEIGONGASSEMBLE_VIEW},
    {1, "Template/YunGong/YunGongView", NotificationConstant::SHOW_YUNGONG_VIEW},
    {2, "Template/XiuWei/XiuWeiView", NotificationConstant::SHOW_XIUWEI_VIEW, {20, 20, 0}, {20, 20, 0}},
    {3, "Template/WuXueStudy/WuXueStudyView", NotificationConstant::SHOW_WUXUE_STUDY_VIEW},
    {.tab = 4,
     .path = WuXueParcelView::kTemplate,
     .shown = {NotificationConstant::SHOW_WUXUE_PARCEL_VIEW,
               [](const auto& page) {
                 // The parcel page needs to know which kind of arts to list, so its note carries a
                 // WuXueParcelPage made from the page.
                 return WuXueParcelPage{page, WuXueParcelKind::Inner};
               }}},
    {5, "Template/Meridians/TwelveMeridiansView", NotificationConstant::SHOW_TWELVEMERIDIANS_VIEW},
}};

WuXuePanelMediator::WuXuePanelMediator() : WindowMediator("WUXUE_PANEL_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_WUXUE_PANEL_VIEW, &WuXuePanelMediator::Show);
  On(N::HIDE_WUXUE_PANEL_VIEW, &WuXuePanelMediator::Close);
  // ShowOpenTabs uses view without testing it, hence When::Live here. RefreshRedPoints tests view
  // itself and is bound without it.
  On(N::OPEN_YUNGON, &WuXuePanelMediator::ShowOpenTabs, When::Live);
  On({N::UPDATE_WUXUE_BAG, N::UPDATE_NEIGONGASSEMBLE_VIEW, N::REFRESH_REDPOINT, N::UPDATE_XIUWEI_LEVEL, N::SYNC_NEILI,
      N::UPDATE_WUXUE_SUIT_VIEW, N::ZHENG_JING_UPDATE},
     &WuXuePanelMediator::RefreshRedPoints);
}

void WuXuePanelMediator::Show(Index tab, const Str& type) {
  // The skill panel holds the same parcel page, for the outer arts.
  if (tab == Index::WuXueBagView) SendNotification(NotificationConstant::HIDE_SKILL_VIEW);
  // Stored even when empty, so that a condition from an earlier request cannot reach the study
  // page.
  if (tab == Index::StudyView) studyShowCondition = type.Text();
  // The meridian is handed straight to its proxy; a text that is no number becomes -1.
  if (tab == Index::TwelveMeridians) TwelveMeridiansProxy::Instance().selectMeridian = text::Int(type, -1);
  // Unlike the study condition, an empty text changes nothing here, and the value stays "0" unless
  // a request has set it.
  if (!type.Empty()) showCondition = type.Text();
  if (!MayOpen(tab)) return Tip(21800788);

  view.Open({.path = WuXuePanelView::kTemplate, .history = true, .animation = true},
            [this, tab](WuXuePanelView& panel, bool fresh) {
              // The tabs have to be built before one can be selected, so Initialise comes first.
              // On a view that is already set up, only the selection changes.
              if (fresh) Initialise();
              TabStrip::SetSelectedByIndex(panel.cwd, static_cast<int>(tab));
            });
}

// For the role's own data, three tabs ask their isOpen in kTabs and the other three are let
// through; for these, isOpen decides merely whether the tab is offered in the column. A value
// outside the enum is refused.
bool WuXuePanelMediator::MayOpen(Index tab) {
  if (CheckInforProxy::Instance().OpenFlag != 0) return true;  // another player's data
  switch (tab) {
    case Index::YunGongView:
    case Index::XiuWeiView:
    case Index::StudyView:
      return kTabs.at(static_cast<int>(tab)).isOpen();
    case Index::NeiGongAssembleView:
    case Index::WuXueBagView:
    case Index::TwelveMeridians:
      return true;
  }
  return false;
}

void WuXuePanelMediator::Initialise() {
  pages_ = TabHost(view, view->tabParent, kPages, [this](int tab) { return ConditionOf(tab); });
  // With "0", or a text that is no number, the column of tabs is shown; with "3" it is hidden and
  // the window stays on the one page.
  view->tabMenu->SetActive(text::Int(showCondition, 0) == 0);
  std::vector<std::string> names;
  for (const Tab& tab : kTabs) names.push_back(Localized(tab.textId));
  view->BuildTabs(std::move(names), [this](int tab) { Select(tab); });
  Click(view->btnClose, [this] { Close(); });
  // Both calls work on the tabs that BuildTabs has just made, so they cannot move above it.
  ShowOpenTabs();
  ShowRedTabs();
}

void WuXuePanelMediator::Select(int tab) {
  view->ShowTitleOf(tab);
  pages_.Select(tab);
}

Str WuXuePanelMediator::ConditionOf(int tab) {
  // Handing the condition over also empties it: the first visit to the study tab gets, say, "5",
  // and a second visit in the same window gets an empty text.
  if (Index{tab} == Index::StudyView) return std::exchange(studyShowCondition, {});
  // Not used up, so returning to this tab gives the same condition until the window closes.
  if (Index{tab} == Index::TwelveMeridians) return showCondition;
  return {};
}

void WuXuePanelMediator::ShowOpenTabs() {
  view->OfferTabs([](int tab) { return kTabs.at(tab).isOpen(); });
}

void WuXuePanelMediator::ShowRedTabs() {
  // A single call draws the marks on the tabs and yields the value for the WUXUE red point, which
  // keeps the two in step.
  RedPointMgr::SetUpdate(RedPointType::WUXUE, view->ShowRedTabs([](int tab) { return kTabs.at(tab).isRed(); }));
}

void WuXuePanelMediator::RefreshRedPoints() {
  // The notes can arrive while the window is closed. The tab marks need a view, but the four red
  // points below are updated either way.
  if (view) ShowRedTabs();
  RedPointMgr::UpdatePoint(RedPointType::WUXUE);
  RedPointMgr::UpdatePoint(RedPointType::TWELVEMERIDIAN);
  RedPointMgr::UpdatePoint(RedPointType::WUXUESTUDY);
  RedPointMgr::UpdatePoint(RedPointType::EQUIP_WUXUESUIT);
}

void WuXuePanelMediator::Close() {
  namespace N = NotificationConstant;
  showCondition = "0";  // also of one that is still on its way
  if (view) {
    // Sent whichever tab is showing, and before view.Close(), so that the controllers let go of
    // their pages while the window still exists.
    for (const NoteName<>& closing :
         {N::HIDE_XIUWEI_VIEW, N::CLOSE_YUNGONG_VIEW, N::HIDE_NEIGONGASSEMBLE_VIEW, N::CLOSE_WUXUE_STUDY_VIEW,
          N::CLOSE_WUXUE_UNDERSTAND_VIEW, N::HIDE_TWELVEMERIDIANS_VIEW}) {
      SendNotification(closing);
    }
  }
  view.Close();
}

}  // namespace G
