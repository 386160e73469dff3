/*
 * Runs the window that is open during the guild battle. The show note opens it; each opening looks
 * for a running count-down, fills the capture points if the view is fresh, and paints scores and
 * progress. The update notes bring no data to their handlers: these read KuafuBattleProxy again,
 * so the proxy has to be up to date before a note goes out. The result is painted over the same
 * view from the same state.
 */
#include "features/pvp/crossserver/KuafuBattleInfoMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/crossserver/KuafuBattleTabView.h"
#include "ui/Widgets.h"
#include "util/DayWindows.h"

namespace G {

KuafuBattleInfoMediator::KuafuBattleInfoMediator() : WindowMediator("KUAFU_BATTLE_INFO _MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = KuafuBattleInfoMediator;
  On(N::SHOW_KUAFUBATTLE_INFO_VIEW, &Me::Show);
  On(N::HIDE_KUAFUBATTLE_INFO_VIEW, &Me::Close);
  On(N::UPDATE_KUAFUBATTLE_INFO_SCORE, &Me::ShowScores, When::Live);
  On(N::UPDATE_KUAFUBATTLE_INFO_PROGRESS, &Me::ShowProgress, When::Live);
  On(N::SHOW_KUAFUBATTLE_INFO_RESULT, &Me::ShowResult, When::Live);
}

// Picks the setting that holds the rewards for the outcome of a stage. A win in stage 3 gives 5
// and a loss gives 6; a stage outside the table, such as 1, gives nothing, and the reward cells
// then stay without content.
std::optional<int> KuafuBattleInfoMediator::ResultRewards(int stage, bool won) {
  static constexpr struct { int stage, win, loss; } kSettings[] = {{2, 3, 4}, {3, 5, 6}, {4, 7, 8}, {5, 9, 10}};
  for (const auto& row : kSettings) {
    if (row.stage == stage) return won ? row.win : row.loss;
  }
  return {};
}

void KuafuBattleInfoMediator::Show() {
  view.Open({.path = KuafuBattleInfoView::kTemplate, .layer = CanvasLayerOption::Dynamic},
            [this](KuafuBattleInfoView&, bool fresh) {
              CheckCountDown();
              // Only for a fresh view: AddPoint appends, so a second run would double the rows of
              // capture points.
              if (fresh) Build();
              ShowScores();
              ShowProgress();
            });
}

// Two battles are fought in the opening hours, and each begins with a count-down.
void KuafuBattleInfoMediator::CheckCountDown() {
  constexpr int kCountDownRow = 27;
  const auto windows = DayWindows(Find<GameSystemPo>(KuafuBattleProxy::kActivity)->openTime);
  // Also guards front() below, which needs at least one window.
  if (windows.empty()) return;
  const int now = static_cast<int>(GameApp::getDateTime().OfDay() / 1000);
  const int length = Find<LeagueBattlePo>(kCountDownRow)->value;
  for (const int begin : windows.front().StartsOfHalves()) {
    // With a begin of 72000, a length of 60 and a now of 72015, 45 remain. Both ends are excluded,
    // so a count-down of zero is never started.
    if (begin < now && now < begin + length) view->ShowCountDown(begin + length - now);
  }
}

void KuafuBattleInfoMediator::Build() {
  constexpr int kTargetScore = 11, kCapturePoints = 35;
  Click(view->btnLeave, [] { SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE); });
  Click(view->btnArrow, [this] { view->SlidePoints(); });
  // For this setting itemId is a list of monster ids split by bars, not an item; the rows appear
  // in the order of that list.
  for (const int monster : text::Ints(KuafuBattleProxy::Setting(kCapturePoints).itemId, '|', text::Bad::Skip)) {
    view->AddPoint(monster);
  }
  view->txtTarget->SetText(std::to_string(KuafuBattleProxy::Setting(kTargetScore).value));
}

// The names, too: they may come later than the window.
void KuafuBattleInfoMediator::ShowScores() {
  const auto& battle = KuafuBattleProxy::Instance().battle;
  view->txtBlueName->SetText(battle.guildName1);
  view->txtRedName->SetText(battle.guildName2);
  view->txtBlueScore->SetText(std::to_string(battle.guildScore1));
  view->txtRedScore->SetText(std::to_string(battle.guildScore2));
}

void KuafuBattleInfoMediator::ShowProgress() {
  for (const auto& point : view->listScoreItem) point->ShowProgress();
}

void KuafuBattleInfoMediator::ShowResult() {
  const auto& model = KuafuBattleProxy::Instance();
  const auto& battle = model.battle;
  // The proxy names only the winning guild, so the player's side is found by comparing keys. Both
  // result images are set from it, which leaves exactly one of them visible.
  const bool won = model.winGuildKey == battle.selfGuildKey;
  view->goResult->SetActive(true);
  view->txtResultBlueName->SetText(battle.guildName1);
  view->txtResultRedName->SetText(battle.guildName2);
  view->txtResultBlueScore->SetText(std::to_string(battle.guildScore1));
  view->txtResultRedScore->SetText(std::to_string(battle.guildScore2));
  ShowPart(view->imgResultV, won);
  ShowPart(view->imgResultL, !won);
  ShowKuafuRewards(view->listItemCell, ResultRewards(model.period, won));
}

}  // namespace G
