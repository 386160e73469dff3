/*
 * Drives the welfare window: a strip of side tabs, a panel for each kind of welfare and the pages
 * hosted in those panels. Opening builds the tabs and hosts once for a fresh view, then each time
 * refreshes which tabs show, picks the one to land on and draws the red points. One number serves
 * throughout as tab index, page number and WelfareType value, so names, pages and enum have to
 * keep the same order.
 */
#include "features/welfare/WelfareMediator.h"

#include "engine/widgets/ScrollView.h"
#include "features/recharge/RechargeNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/clockin/EveryDayAwardMediator.h"
#include "features/welfare/online/Welfare_OnlineAwardMediator.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

void WelfareView::Fields(Binder& b) {
  using enum WelfareType;
  BaseUIView::Fields(b);
  // Build and SelectPage find panels by these keys; a type listed in kPages but not bound here
  // would make the lookup in Build throw.
  b.Part(panelDic[LevelAward], "PanelList/Panel_LevelAward");
  b.Part(panelDic[MoneyTree], "PanelList/Panel_MoneyTree");
  b.Part(panelDic[SevenDayAward], "PanelList/Panel_SevenDayQianDao");
  b.Part(panelDic[EveryDayAward], "PanelList/Panel_EveryDayQianDao");
  b.Part(panelDic[OnlineReward], "PanelList/Panel_OnLineAward");
  b.Part(panelDic[MonthCard], "PanelList/Panel_MonthCard");
  b.Part(closeBtn, "CommonTitle/btn_close");
  b.Part(scr, "Bg/TabParent");
  b.Part(pageText, "CommonTitle/img_paiziBg/txt_title");
}

const std::array<TabPage, 4> WelfareMediator::kPages{{
    {1, "Template/MoneyTree/MoneyTreeView", NotificationConstant::SHOW_MONEYTREE_VIEW, {-6.58f, 8, 0}, {-6.58f, 8, 0}},
    {3, EveryDayAwardView::kTemplate, NotificationConstant::SHOW_EVERY_DAY_AWARD_VIEW},
    {4, Welfare_OnlineAwardView::kTemplate, NotificationConstant::WELFARE_ONLINRPANELOPEN, {0, 28, 0}, {0, 28, 0}},
    {5, "Template/DaoZhu/DaoZhuView", NotificationConstant::SHOW_DAOZHU_VIEW, {0, 30, 0}, {0, 30, 0}},
}};

WelfareMediator::WelfareMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_FULI_VIEW, &WelfareMediator::Show);
  On(NotificationConstant::CLOSE_FULI_VIEW, &WelfareMediator::Hide);
  On(NotificationConstant::WELFAREREADPOINT, &WelfareMediator::setReadPoint, When::Live);
}

void WelfareMediator::initView(int id) {
  if (!view) return;
  // Comes before the choice of tab, because LandingTab reads the show states that this builds.
  updateTab();
  if (const auto tab = LandingTab(id)) TabStrip::SetSelectedByIndex(view->cwd, *tab);
  setReadPoint();
}

std::optional<int> WelfareMediator::LandingTab(int id) {
  if (id < 0) return {};
  if (WelfareType{id} == WelfareType::SevenDayAward) return id;
  const auto& shown = WelfareProxy::Instance()->ShowStateDic();
  for (const TabPage& page : kPages) {
    // Takes the first visible page at or after the one asked for: with 1 asked, tab 1 hidden and
    // tab 3 shown, it lands on 3. This relies on kPages being in ascending order. If nothing fits,
    // the selection stays as it is.
    if (page.tab >= id && shown.at(WelfareType{page.tab})) return page.tab;
  }
  return {};
}

void WelfareMediator::Show(const std::optional<int>& tab) {
  view.Open({.path = WelfareView::kTemplate, .history = true, .animation = true},
            [this, id = tab.value_or(0)](WelfareView&, bool fresh) {
              if (fresh) Build();
              initView(id);
            });
}

void WelfareMediator::Build() {
  Click(view->closeBtn, [] { SendNotification(NotificationConstant::CLOSE_FULI_VIEW); });
  for (const TabPage& page : kPages) {
    // Each host gets a span of one page that points into kPages, which is static and so outlives
    // the hosts.
    pages_[page.tab] = TabHost(view, view->panelDic.at(WelfareType{page.tab}), {&page, 1});
  }
  std::vector<std::string> names;
  for (const int nameId : kNames) names.push_back(Localized(nameId));
  const auto menu = RefTo(&view->scr->Node());
  view->cwd = SideTabs(menu, std::move(names), [this](int tab) { SelectPage(tab); });
  TabStrip::AddTabTipsToScrollRect(menu->Children().back(), view->scr);
  TabStrip::SetSelectedByIndex(view->cwd, 0, false);
  view->scr->content->NeedRect().SetAnchored({});
}

void WelfareMediator::SelectPage(int index) {
  if (!view) return;
  // Exactly the panel of the chosen type is switched on. This also covers tabs without an entry in
  // pages_, which have a panel but no hosted page and are done after the title is set.
  for (const auto& [type, panel] : view->panelDic) panel->SetActive(type == WelfareType{index});
  view->pageText->SetText(view->cwd->M_NameList.at(index));
  if (!pages_.contains(index)) return;
  TabHost& host = pages_.at(index);
  if (host.Page(index)) host.Deselect();  // its controller hears of every visit
  host.Select(index);
}

void WelfareMediator::updateTab() {
  const auto welfare = WelfareProxy::Instance();
  welfare->CreateShowState();
  for (const auto& [type, shown] : welfare->ShowStateDic())
    view->cwd->M_TabObjList.at(static_cast<int>(type))->SetActive(shown);
}

void WelfareMediator::setReadPoint() {
  const auto welfare = WelfareProxy::Instance();
  // The states are worked out anew before they are drawn, so a notification needs to carry no data
  // of its own.
  welfare->CreateRedPoint();
  for (const auto& [type, red] : welfare->RedPointStateDic())
    TabStrip::ShowRedPoint(view->cwd, static_cast<int>(type), red);
}

}  // namespace G
