/*
 * Runs the window of a seven-day event: a prize with its track of steps, a row of days, and for
 * each day a strip of pages holding tasks or a package. RefreshView redraws everything and closes
 * the window when the event no longer runs. Choosing a day loads its pages into _listPos and
 * builds a new strip, whose first tab leads on to SelectPage. Days and pages count from 1, with 0
 * for none chosen, and the partial refreshes depend on day_, page_ and _listPos agreeing.
 */
#include "features/welfare/targets/SevenDayTargetMediator.h"

#include "config/helpers/GameApp.h"
#include "config/records/RechargePo.h"
#include "config/records/SevenDayTargetPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/QuestNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/targets/SevenDayTargetCellList.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/ShowModelView.h"
#include "ui/tabs/TabStrip.h"
#include "util/Lists.h"

namespace G {

SevenDayTargetMediator::SevenDayTargetMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::SHOW_SEVEN_DAY_TARGET_VIEW, &SevenDayTargetMediator::InitView);
  On(N::CLOSE_SEVEN_DAY_TARGET_VIEW, &SevenDayTargetMediator::CloseView);
  On(N::REFRESH_SEVEN_DAY_TARGET_VIEW, &SevenDayTargetMediator::RefreshView, When::Live);
  // Both this note and the next redraw the task list, which does nothing unless a task page is
  // chosen.
  On(N::REFRESH_SEVEN_DAY_TARGET_TASK_VIEW, &SevenDayTargetMediator::RefreshTaskView, When::Live);
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &SevenDayTargetMediator::RefreshTaskView, When::Live);
  On(N::SEVEN_DAY_ACTIVITY_SCORE_UPDATE, &SevenDayTargetMediator::RefreshPoints, When::Live);
  On(N::REFRESH_SEVEN_DAY_TARGET_PACKAGE_VIEW, &SevenDayTargetMediator::RefreshPackage, When::Live);
  On(N::REFRESH_SEVEN_DAY_TARGET_MODEL_AWARD, &SevenDayTargetMediator::RefreshSteps, When::Live);
  On(N::REFRESH_SEVEN_DAY_TARGET_TIME, &SevenDayTargetMediator::RefreshCdTime, When::Live);
  On(N::REFRESH_REDPOINT, &SevenDayTargetMediator::ShowRedPoints, When::Live);
}

void SevenDayTargetMediator::InitView() {
  view.Open({.path = SevenDayTargetView::kTemplate, .history = true}, [this](SevenDayTargetView& v, bool fresh) {
    // The setup is for a fresh view of a running event. In the other cases RefreshView is enough,
    // and it closes the window if the event doesn't run.
    if (!fresh || !SevenDayTargetProxy::Instance().Runs()) return RefreshView();
    // With today_ at 0, RefreshView sees today as a new day and selects it; with day_ at 0,
    // SelectDay doesn't take it for the day already shown.
    day_ = page_ = today_ = 0;
    _listPos.clear();
    v.listTask->InitRendererList();
    AddEvent();
    RefreshView();
    UiEffect(v.effectRoot, "zeroYuanGo_zhanshi");
  });
}

void SevenDayTargetMediator::AddEvent() {
  Click(view->btnClose, [this] { CloseView(); });
  for (int day = 1; day <= SevenDayTargetProxy::ONE_PERIOD_DAYS; ++day) {
    Click(At1(view->BtnTglDayList, day), [this, day] { SelectDay(day); });
    // A day without pages keeps the label it has.
    const auto pages = SevenDayTargetProxy::Instance().PagesOf(day);
    if (!pages.empty()) Localize(At1(view->txtDayList, day), pages.front()->dayName);
  }
  // The page is looked up at the time of the click, so the one handler serves whichever package
  // page is chosen.
  Click(view->btnBuy, [this] { SevenDayTargetProxy::Instance().BuyPackage(At1(_listPos, page_)->para1); });
}

void SevenDayTargetMediator::RefreshView() {
  const auto& model = SevenDayTargetProxy::Instance();
  if (!model.Runs()) return CloseView();
  // This hands the steps to the track, and RefreshPoints then builds the cells from them, so the
  // order matters.
  RefreshPrize();
  RefreshPoints();
  const int today = model.NowDay();
  // The window jumps to today when it opens and when the day turns while it is in use: from 3 to 4
  // it moves to day 4. Other refreshes leave the player's choice alone. After the last day of the
  // period nothing is selected here.
  const bool isNewDay = std::exchange(today_, today) != today;
  if (isNewDay && today <= SevenDayTargetProxy::ONE_PERIOD_DAYS) SelectDay(today);
  view->HighlightDay(day_);
  RefreshTaskView();
  RefreshPackage();
  ShowRedPoints();
  RefreshCdTime();
}

void SevenDayTargetMediator::RefreshCdTime() {
  const auto left = SevenDayTargetProxy::Instance().EndDateTime() - GameApp::getDateTimeBeijing();
  // The difference is in milliseconds: 90500 becomes 90 seconds, and a moment already past becomes
  // 0.
  Localize(view->txtCountdown, 23210029, NADUtils::TimeSpanToString(std::max(static_cast<int>(left / 1000), 0)));
}

void SevenDayTargetMediator::ShowRedPoints() {
  const auto& model = SevenDayTargetProxy::Instance();
  // The day is raised before its use, so the first dot is day 1.
  for (int day = 0; const auto& dot : view->imgDayRedPointList) dot->SetActive(model.IsDayRed(++day));
  for (int i = 0; i < std::ssize(_listPos); ++i) {
    // A package page never gets a dot. The strip counts its tabs from 0 and the proxy its pages
    // from 1, hence i + 1.
    const bool hasTasks = _listPos.at(i)->pageType == SevenDayTargetProxy::kTaskPage;
    TabStrip::ShowRedPoint(tabs_, i, hasTasks && model.IsPageRed(day_, i + 1));
  }
}

void SevenDayTargetMediator::RefreshPrize() const {
  const auto period = SevenDayTargetProxy::Instance().Period();
  view->showModelView->ShowModel(period->model, ShowModelType::SevenDayTarget);
  view->txtModelName->SetText(CUtils::GetItemName(period->item));
  Localize(view->txtCondition, period->postScript);
  view->targetList->SetSevenDayTargetVoList(period->ListRewards());
}

void SevenDayTargetMediator::RefreshPoints() {
  Localize(view->txtScore, 23210028, SevenDayTargetProxy::Points());
  // The target is set before the cells are rebuilt, so that the line and the steps start from the
  // same points.
  view->targetList->UpdateProgress(SevenDayTargetProxy::Points());
  RefreshSteps();
}

void SevenDayTargetMediator::RefreshSteps() { view->targetList->RefreshData(); }

void SevenDayTargetMediator::SelectDay(int day) {
  const auto& model = SevenDayTargetProxy::Instance();
  if (day == day_) return;
  // A day still to come gives a tip and leaves the present choice as it is.
  if (day > model.NowDay()) return Tip(22200049, day);
  day_ = day;
  // Cleared so that the new strip's first tab passes the check in SelectPage, even if page 1 was
  // chosen on the day before. It also keeps an old page number from being used on the new list.
  page_ = 0;
  _listPos = model.PagesOf(day);
  view->HighlightDay(day);
  // The strip must be rebuilt before the red points are set, since those go by the tabs of tabs_
  // and the pages of _listPos together.
  CreatTab();
  ShowRedPoints();
}

void SevenDayTargetMediator::CreatTab() {
  SceneNodeUtility::removeAllChild(view->goTabToggleRoot);
  // Both bodies are hidden before the early return, so a day without pages shows neither.
  HideParts(view->goTask, view->goPackage);
  if (_listPos.empty()) return;
  tabs_ = New<CommonWidgetUIData>();
  auto& strip = *tabs_;
  strip.m_showPreImage = true;
  strip.m_showBackGround = strip.m_showDivedLine = strip.m_showPreBackGround = false;
  strip.m_colorClick = "<color=#D88048FF>";
  strip.m_colorUsual = "<color=#554B63FF>";
  strip.m_highLightPath.clear();
  strip.m_axis = TabAxis::Horizontal;
  strip.m_imageSize = {116, 41};
  strip.m_imageSpaceing = {8, 0};
  strip.m_horPiv = {0, 0.5f};
  strip.RedpointPos = {50, 15};
  strip.m_txtNamePos = {};
  strip.m_actClickBtn = [this](const Ref<SceneNode>&, int index, bool selected) {
    // The strip also reports tabs that lose their selection; those are passed over. Index 0
    // becomes page 1.
    if (selected) SelectPage(index + 1);
  };
  strip.M_PreImageNormalPathList.assign(_listPos.size(), "wu_btn_2_2");
  strip.M_PreImageHighLightPathList.assign(_listPos.size(), "wu_btn_2_1");
  for (const auto& page : _listPos) strip.M_NameList.push_back(Localized(page->pageName));
  BaseUIView::setParent(TabStrip::CreateTabTips(tabs_), view->goTabToggleRoot);
  // Comes last, when the callback, the names and the tabs are in place, so that the choice can
  // reach SelectPage.
  TabStrip::SetSelectedByIndex(tabs_, 0);
}

void SevenDayTargetMediator::SelectPage(int page) {
  // Choosing the current page again does nothing, and so doesn't rebuild its list.
  if (std::exchange(page_, page) == page) return;
  view->goTask->SetActive(PageIs(SevenDayTargetProxy::kTaskPage));
  view->goPackage->SetActive(PageIs(SevenDayTargetProxy::kPackagePage));
  RefreshTaskView();
  RefreshPackage();
}

// The test for 0 must come first, because At1 has no entry for it. Until a page is chosen, both
// page refreshes therefore do nothing.
bool SevenDayTargetMediator::PageIs(int type) const { return page_ > 0 && At1(_listPos, page_)->pageType == type; }

void SevenDayTargetMediator::RefreshTaskView() {
  if (!PageIs(SevenDayTargetProxy::kTaskPage)) return;
  std::vector<Ptr<TargetStatuVo>> rows;
  for (const auto& quest : SevenDayTargetProxy::Instance().SortedTasks(day_, page_)) {
    rows.push_back(New<TargetStatuVo>(quest));
  }
  view->listTask->SetDataProvider(std::move(rows));
}

void SevenDayTargetMediator::RefreshPackage() {
  if (!PageIs(SevenDayTargetProxy::kPackagePage)) return;
  const auto row = At1(_listPos, page_);
  // Without a product for the key, the price text is left as it was.
  if (const auto product = RechargeProxy::getRechargePoByKeyId(row->para1)) {
    view->txtCurPrice->SetText(Format("¥ {0} 购买", product->price));
  }
  view->txtOriginalPrice->SetText(Format("原价  ¥ {0}", row->para2));
  const auto bought = SevenDayTargetProxy::Instance().PackageStatus(day_, page_);
  // 0 shows the button and 1 the bought mark; with any other status both are hidden.
  ShowPart(view->btnBuy, bought == 0);
  ShowPart(view->imgBuy, bought == 1);
  ShowRewards(view->listItem, row->ListReward());
}

}  // namespace G
