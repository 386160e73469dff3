/*
 * Drives the trial's main window, which has an info page and a grade page that replace each other.
 * Opening it draws everything from DeathFightProxy and the grade config; after that, a summary
 * notice redraws what depends on the proxy, and a timer repeats updateView each minute. The
 * challenge button runs through MayQueue, then the question about leaving a team if there is one,
 * and then MayQueue again before the request goes out. That question may outlive the window, so
 * the code behind it must not count on `view`.
 */
#include "features/pvp/trial/DeathFightMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/TrailGradePo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/trial/DeathFightItems.h"
#include "features/shop/ShopNotes.h"
#include "features/teams/AskToLeaveTeam.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/EachMinute.h"
#include "ui/input/GoesByTap.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/InField.h"

namespace G {

void DeathFightView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(goInfo, "Info");
  b.Part(btnClose, "Info/btnClose");
  b.Part(imgName, "Info/Base/imgName");
  b.Part(txtWinCount, "Info/Base/Win/Text");
  b.Part(txtWinRate, "Info/Base/WinRate/Text");
  // The grade's picture and the button that opens the grade page sit on the same node, so hiding
  // one hides the other.
  b.Part(imgGrade, "Info/Base/btnRankReward");
  b.Part(btnRankReward, "Info/Base/btnRankReward");
  b.Part(txtBattle, "Info/Today/Battle/Text");
  b.Part(goBattleMax, "Info/Today/Battle/TextMax");
  b.Part(txtKill, "Info/Today/Kill/Text");
  b.Part(goKillMax, "Info/Today/Kill/TextMax");
  b.Part(txtPoint, "Info/Today/Point/Text");
  b.Part(btnShop, "Info/Today/btnShop");
  b.Part(imgPoint, "Info/Today/imgPoint");
  b.Part(txtTodayWinCount, "Info/Degree/Text");
  b.Part(progressBar, "Info/Degree/CommonProgressBar");
  b.Part(winItemTemplate, "Info/Degree/WinItem");
  b.Field(winitems, "winitems");
  b.Part(txtSeason, "Info/Season/Text");
  b.Part(btnChallenge, "Info/btnChallenge");
  b.Part(effectChallenge, "Info/btnChallenge/Effect");
  b.Part(isOpen, "Info/btnChallenge/Battle");
  b.Part(isNotOpen, "Info/btnChallenge/Rest");
  b.Part(btnRanking, "Info/btnRanking");
  b.Part(effectRank, "Info/btnRanking/Effect");
  b.Part(goRank, "Rank");
  b.Part(txtSeasonScore, "Rank/Score");
  b.Part(btnReturn, "Rank/btnReturn");
  b.Rows<DeathFightRewardItem>(deathFightScrollRect, "Rank/Loop Horizontal Scroll Rect");
  b.Part(btnTip, "btnTip");
  b.Part(Tip, "Tip");
}

void DeathFightView::ShowGradePage(bool shown) {
  goInfo->SetActive(!shown);
  goRank->SetActive(shown);
}

void DeathFightView::ShowOpen(bool open) {
  isOpen->SetActive(open);
  isNotOpen->SetActive(!open);
}

DeathFightMediator::DeathFightMediator() : WindowMediator("DEATH_FIGHT_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = DeathFightMediator;
  On(N::SHOW_DEATH_FIGHT_VIEW, &Me::Show);
  // OnSummary and ShowPoints use `view` unchecked, so they are bound with When::Live. Close needs
  // no such guard.
  On(N::UPDATE_DEATH_FIGHT_VIEW, &Me::OnSummary, When::Live);
  On(N::SHOW_DEATH_FIGHT_READY_VIEW, &Me::Close);
  On(N::RESOURCEPOINT_UPDATA, &Me::ShowPoints, When::Live);
}

// A season is a calendar month.
std::string DeathFightMediator::SeasonText() {
  const DateTime now = GameApp::getDateTime();
  // Going 31 days on from the first of the month overshoots a shorter month by the days it lacks.
  // From 1 April this gives 2 May, so daysOver is 1 and the season ends on the 30th; from 1
  // February in a common year it gives 4 March, so daysOver is 3 and the end is the 28th. A month
  // of 31 days gives 0.
  const int daysOver = (DateTime(now.Year(), now.Month(), 1) + 31 * DateTime::kDay).Day() - 1;
  return Format("{0}月1日-{0}月{1}日", now.Month(), 31 - daysOver);
}

void DeathFightMediator::Show() {
  view.Open({.path = DeathFightView::kTemplate, .history = true}, [this](DeathFightView& v, bool fresh) {
    SendNotification(NotificationConstant::CLOSE_CROSS_SERVER_PANEL_VIEW);
    // A window that is opened again may have been left on the grade page, so it is always put back
    // to the info page.
    v.ShowGradePage(false);
    // Click handlers are bound only for a fresh view, while the data below is drawn at each
    // opening.
    if (fresh) Bind();
    updateView();
    updateDailyReward();
    initSeasonReward();
    EachMinute(MediatorName(), view, [this] { updateView(); });  // the hours begin and end before the player's eyes
    UiEffect(v.effectChallenge, "shengsi_effect_maichong");
    UiEffect(v.effectRank, "shengsi_effect_juguang");
  });
}

void DeathFightMediator::Bind() {
  static constexpr int kScoreShop = 2, kRanking = 20, kRankingFilter = 3;
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnRankReward, [this] {
    view->ShowGradePage(true);
    view->deathFightScrollRect->RefreshCells();  // cells take no rows while they are hidden
  });
  Click(view->btnReturn, [this] { view->ShowGradePage(false); });
  Click(view->btnShop, [] { SendNotification(NotificationConstant::SHOPVIEW_OPEN, kScoreShop); });
  Click(view->btnRanking, [] {
    SendNotification(NotificationConstant::OPEN_RANKBYID_TITLE, List<int>{kRanking, kRankingFilter});
  });
  Click(view->btnTip, [this] { view->Tip->SetActive(!view->Tip->Active()); });
  GoesByTap::Add(view->Tip);
  Click(view->btnChallenge, [this] { onBtnChallengeClick(); });
}

// The grade rows are config and do not change here. Only the chest states on them follow the
// proxy, so refreshing the cells is enough and the rows are not set again.
void DeathFightMediator::OnSummary() {
  updateView();
  updateDailyReward();
  view->deathFightScrollRect->RefreshCells();
}

void DeathFightMediator::updateView() {
  const auto& trial = DeathFightProxy::Instance();
  const auto grade = trial.nowRankPo();
  view->imgName->SetSprite(DeathFightProxy::kGradeAtlas, Format("sst_{0}", grade->id), true);
  view->imgGrade->SetSprite(DeathFightProxy::kGradeAtlas, grade->icon.Text());
  view->txtWinCount->SetText(std::to_string(trial.winCount));
  // winRate is a fraction: 0.5 is shown as 50%.
  view->txtWinRate->SetText(Format("{0}%", ToInt(trial.winRate * 100)));
  view->txtSeason->SetText(SeasonText());
  view->txtSeasonScore->SetText(Format("本赛季战功 {0}", trial.seasonScore));

  // The mark appears as soon as the cap is reached, so a value of 5 with a cap of 5 already shows
  // it.
  const auto showCapped = [](Text& text, SceneNode& mark, int value, int cap) {
    text.SetText(Format("{0}/{1}", value, cap));
    mark.SetActive(value >= cap);
  };
  showCapped(*view->txtBattle, *view->goBattleMax, trial.battlePoint, DeathFightProxy::todayMaxBattlePoint());
  showCapped(*view->txtKill, *view->goKillMax, trial.killPoint, DeathFightProxy::todayMaxKillPoint());
  view->txtTodayWinCount->SetText(Format("今日胜{0}场", trial.todayWinCount));

  ItemIcon(view->imgPoint, DeathFightProxy::resId, true);
  ShowPoints();
  // The open sign depends on the clock as well as on the proxy, which is why updateView has to run
  // again while the window stands.
  view->ShowOpen(DeathFightProxy::GetRecentOpenTime(DeathFightProxy::kActivity).isOpen);
}

void DeathFightMediator::ShowPoints() {
  view->txtPoint->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(DeathFightProxy::resId)));
}

// Places one chest per daily reward along the progress bar, using the same scale as the bar's
// fill, so that the fill reaches a chest just when its wins are reached.
void DeathFightMediator::updateDailyReward() {
  static constexpr int kChestTypes[] = {4, 6, 8}, kPlainChest = 1;
  const auto& trial = DeathFightProxy::Instance();
  const auto chests = trial.dicTodayReward();
  const auto bar = RefTo(&view->progressBar->Node());
  // Cells are only ever added, as copies of the template under the bar. Those from earlier calls
  // are used again.
  while (view->winitems.size() < chests.size()) {
    view->winitems.push_back(SceneNode::Copy(RefTo(&view->winItemTemplate->Node()), bar)->Get<DeathFightDailyItem>());
  }
  // The scale starts at the first chest's wins, not at zero, so this expects the chests in rising
  // order of needWinCount.
  const int first = chests.empty() ? 0 : chests.front().needWinCount;
  const int span = DeathFightProxy::rewardMaxWinCount() - first;
  // The cast keeps the division from being done in whole numbers, and the test avoids dividing by
  // zero when there is one chest or none. With chests at 1, 3 and 5 wins and a maximum of 5, the
  // span is 4 and the shares are 0, 0.5 and 1.
  const auto shareOf = [&](int wins) { return span > 0 ? static_cast<float>(wins - first) / span : 0; };
  FillCells(view->winitems, static_cast<int>(chests.size()), [&](DeathFightDailyItem& entry, int i) {
    // At1 counts from one, hence `i + 1`: the first three chests get the types 4, 6 and 8, and
    // further ones the plain type.
    entry.RefreshItem(chests.at(i), At1(kChestTypes, i + 1, kPlainChest));
    // Positions are measured from the middle of the bar, so half is taken off the share. On a bar
    // 400 wide, the shares 0, 0.5 and 1 give x = -200, 0 and 200.
    const float x = bar->Rect()->Width() * (shareOf(chests.at(i).needWinCount) - 0.5f);
    entry.Node().Transform().SetLocalPosition({x, -50, 0});
  });
  view->progressBar->SetValue(shareOf(trial.todayWinCount));
}

// The old cells are cleared before the list receives its own copy of the grade rows.
void DeathFightMediator::initSeasonReward() {
  const auto grades = All<TrailGradePo>();
  view->deathFightScrollRect->ClearCells();
  view->deathFightScrollRect->SetRows(std::vector(grades.begin(), grades.end()));
}

// Nobody leaves a team for a queue that is closed.
void DeathFightMediator::onBtnChallengeClick() {
  if (!MayQueue()) return;
  if (!TeamProxy::Instance()->HasMyTeam()) return Queue();
  // The player may take a while to answer, and by then the hours may be over or a search may be
  // running, so MayQueue is asked a second time.
  AskToLeaveTeam([this] {
    if (MayQueue()) Queue();
  });
}

// Or a tip that says why not.
bool DeathFightMediator::MayQueue() {
  // This comes first and ends the check before the open sign is touched or either tip below is
  // shown.
  if (!InField()) return false;
  const auto hours = DeathFightProxy::GetRecentOpenTime(DeathFightProxy::kActivity);
  const bool isFree = DeathFightProxy::Instance().matchState == MatchState::NotMatch;
  if (view) view->ShowOpen(hours.isOpen);  // it may have gone while the question stood
  // Closed hours take precedence over a running search, so the player sees one tip even when both
  // apply.
  if (!hours.isOpen) {
    PopTips::ShowPopTips(hours.Announcement());
  } else if (!isFree) {
    PopTips::ShowPopTips("正在匹配中");
  }
  return hours.isOpen && isFree;
}

// Sends the request and closes this window without waiting for an answer. The waiting window is
// opened by a notice of its own, and Close is called even if this window has already gone.
void DeathFightMediator::Queue() {
  DeathFightProxy::SendC2STrailMatchBegin();
  Close();
}

}  // namespace G
