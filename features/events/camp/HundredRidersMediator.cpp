/*
 * Turns the battle's notifications into one board, which shows a single report at a time, and a
 * separate ranking window. Reports go through Tell, which remembers the latest one so that a hide
 * note for an earlier report leaves it alone. After a match or wave report, reading_ holds monster
 * counts back for five seconds; the newest waits in news_ and is shown when the time is up. The
 * ranking window serves both the running standing and the final result, and isResult_ says which
 * of them may be hidden.
 */
#include "features/events/camp/HundredRidersMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/events/ActivityHundredProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "util/TimerMgr.h"

namespace G {

HundredRidersMediator::HundredRidersMediator() : WindowMediator("HundredRidersMediator") {
  namespace N = NotificationConstant;
  using Me = HundredRidersMediator;
  On(N::SHOW_ACTIVITY_HUNDRED_CAMPINFO, &Me::ShowCamp);
  On(N::SHOW_ACTIVITY_HUNDRED_JOINCAMP, &Me::ShowJoined);
  On(N::SHOW_ACTIVITY_HUNDRED_RAIDMATCH, &Me::ShowMatch);
  On(N::SHOW_ACTIVITY_HUNDRED_MONSTERINFO, &Me::ShowMonsters);
  On(N::SHOW_ACTIVITY_HUNDRED_WAVEINFO, &Me::ShowWave);
  On(N::SHOW_ACTIVITY_HUNDRED_RANKINFO, &Me::ShowStanding);
  On(N::SHOW_ACTIVITY_HUNDRED_RESULTINFO, &Me::ShowResult);
  On({N::HIDE_ACTIVITY_HUNDRED_CAMPINFO, N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1}, &Me::Hide<Board::kCamp>);
  On(N::HIDE_ACTIVITY_HUNDRED_JOINCAMP, &Me::Hide<Board::kJoined>);
  On(N::HIDE_ACTIVITY_HUNDRED_RAIDMATCH, &Me::Hide<Board::kMatch>);
  On(N::HIDE_ACTIVITY_HUNDRED_MONSTERINFO, &Me::Hide<Board::kMonsters>);
  On(N::HIDE_ACTIVITY_HUNDRED_WAVEINFO, &Me::Hide<Board::kWave>);
  On(N::HIDE_ACTIVITY_HUNDRED_RANKINFO, &Me::HideStanding);
  On(N::HIDE_ACTIVITY_HUNDRED_RESULTINFO, &Me::HideResult);
}

std::string HundredRidersMediator::CampName(int camp) {
  return camp == kShadow ? Localized(70002690) : camp == kWindy ? Localized(70002691) : "";
}

// The lead is seen from the given camp: at 30 to 20 the shadow camp is asked with 10 and the windy
// camp with -10. The player's camp is found by looking for the player's name among its riders.
std::string HundredRidersMediator::OutcomeFor(const Riders& camp, const Riders& other, int lead) {
  if (other.empty() || std::ranges::count(camp, MyRole().name(), &ActivityHundredRankVO::name) == 0) return "";
  return Localized(lead > 0 ? 70002850 : lead < 0 ? 70002851 : 70002852);
}

std::string HundredRidersMediator::NamesOf(const Riders& riders) {
  std::vector<std::string> names;
  for (const auto& rider : riders) names.push_back(rider.name);
  return text::Join(names, "、");
}

void HundredRidersMediator::ShowCamp(const Ptr<ActivityHundredCampInfoVO>& info) {
  const auto number = [](int n) { return std::to_string(n); };
  Tell(Board::kCamp, info->leftTime,
       {CampName(info->camp), number(info->shadowScore), number(info->windyScore),
        Format("{0}/{1}", info->wave, info->allWave)});
}

void HundredRidersMediator::ShowJoined(int camp) {
  // Dropped rather than kept for later while a match or wave report is being read.
  if (!reading_) Tell(Board::kJoined, {}, {CampName(camp)});
}

void HundredRidersMediator::ShowMatch(const Ptr<ActivityHundredRaidMatchVO>& match) {
  LetRead();
  Tell(Board::kMatch, {}, {NamesOf(match->shawodMatchList), NamesOf(match->windyMatchList)});
}

void HundredRidersMediator::ShowMonsters(const Ptr<ActivityHundredRaidMonsterInfoVO>& info) {
  // With nothing being read, the counts and their time are shown at once.
  if (!reading_) return TellMonsters(*info, info->leftTime);
  // Just the newest counts wait; earlier ones are replaced. Their time is not held back, so the
  // clock on the open board is set right away.
  news_ = info;
  if (view) ShowTime(info->leftTime);
}

void HundredRidersMediator::TellMonsters(const ActivityHundredRaidMonsterInfoVO& info, std::optional<int> seconds) {
  Tell(Board::kMonsters, seconds,
       {Localized(70002692, info.myWave), Format("{0}/{1}", info.myMonsterNum, info.myAllMonsterNum),
        Localized(70002692, info.opppositeWave),
        Format("{0}/{1}", info.oppositeMonsterNum, info.oppositeAllMonsterNumve)});
}

void HundredRidersMediator::LetRead() {
  constexpr int kToRead = 5;
  reading_ = true;
  // The tick has nothing to show and returns true to keep the countdown going to its end.
  CountDown(
      "HundredRidersWave", kToRead, [](int) { return true; },
      [this] {
        reading_ = false;
        // No seconds are passed because ShowMonsters has already started the clock: if 60 came two
        // seconds into the wait, it now stands near 57, and passing 60 would set it back. Hide and
        // Tell empty news_, so after either of them this doesn't bring the old counts up or open a
        // closed board again.
        if (const auto news = std::exchange(news_, {})) TellMonsters(*news, {});
      });
}

void HundredRidersMediator::ShowWave(const Ptr<ActivityHundredWaveInfoVO>& info) {
  constexpr int kWon = 1;
  // Starts the reading time before the report goes up, so that monster counts arriving from now on
  // wait.
  LetRead();
  Tell(Board::kWave, {},
       {Localized(info->success == kWon ? 70002693 : 70002694), Localized(70002692, info->myWave), MinSec(info->myTime),
        Localized(70002692, info->oppositeWave), MinSec(info->oppositeTime), std::to_string(info->score)},
       info->award);
}

void HundredRidersMediator::Tell(Board::Report report, std::optional<int> seconds,
                                 const std::vector<std::string>& values, const std::string& award) {
  // Hide compares its own report with this one and does nothing if another has taken the board
  // since.
  last_ = report;
  // Counts that were waiting are older than this report and must not replace it later.
  news_ = {};
  view.Keep({.path = Board::kTemplate, .layer = CanvasLayerOption::Dynamic}, [=, this](Board& board, bool fresh) {
    // The board is kept from one report to the next, so the button is wired just when it is new.
    if (fresh) Click(board.btnRank, AskForRanking);
    board.ShowReport(report, values);
    FillItemCells(board.awards, KnownRewards(award), 0.6f);
    // A new board needs a time even if the report has none; 0 hides the clock. On a board already
    // up, a report without seconds leaves the running countdown untouched.
    if (fresh || seconds) ShowTime(seconds.value_or(0));
  });
}

void HundredRidersMediator::ShowTime(int seconds) {
  view->ShowTime(seconds);
  // The board may be closed before the time is up, so each tick checks it and returns false to
  // stop once it is gone.
  CountDown("HundredRidersTime", seconds, [this](int left) {
    if (view) view->ShowTime(left);
    return bool(view);
  });
}

void HundredRidersMediator::AskForRanking() {
  ActivityHundredProxy::requestBaiqiRankInfo(ActivityHundredProxy::Instance()->camp);
}

void HundredRidersMediator::ShowRanking(const ActivityHundredRankInfoVO& ranking, bool result) {
  // Set before the window opens, so that a hide note for the standing can't close a result, nor
  // the other way round.
  isResult_ = result;
  ranking_.Open({.path = HundredRidersRanking::kTemplate, .history = true, .animation = true},
                [=, this](HundredRidersRanking& window, bool fresh) {
                  if (fresh) Click(window.btnClose, [this] { ranking_.Close(true, true); });
                  ShowPart(window.standing, !result);
                  ShowPart(window.result, result);
                  const Riders &shadow = ranking.shadowScoreRankList, &windy = ranking.windyScoreRankList;
                  window.ShowCamp(window.shadow, ranking.shdowScore, shadow);
                  window.ShowCamp(window.windy, ranking.windyScore, windy);
                  const int lead = ranking.shdowScore - ranking.windyScore;
                  window.shadow.outcome->SetText(result ? OutcomeFor(shadow, windy, lead) : "");
                  window.windy.outcome->SetText(result ? OutcomeFor(windy, shadow, -lead) : "");
                  window.myScore->SetText(std::to_string(ranking.myScore));
                  const auto awards = KnownRewards(ranking.award);
                  ShowPart(window.awardLabel, !awards.empty());
                  // The note that there is no award belongs to the result; during the battle an
                  // empty award just hides the label.
                  ShowPart(window.noAward, result && awards.empty());
                  FillItemCells(window.awards, awards);
                });
}

}  // namespace G
