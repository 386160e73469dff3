/*
 * Runs the trial on the client: queueing, the ready check, entering, and the record of the fight
 * and the season. Server messages drive matchState from NotMatch through Match and Ready to
 * PlayerReady, and once enough players have confirmed, a timer sends the request to enter. The
 * handlers store what they receive and then notify the windows, which read it back from here.
 * myCamp has to be known before players are sorted into teammates and enemies or kills are
 * assigned to a side.
 */
#include "features/pvp/DeathFightProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/TrailGradePo.h"
#include "config/records/TrailParametePo.h"
#include "engine/core/Output.h"
#include "features/activities/ActivityNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Pvp.h"
#include "ui/UIManager.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimerMgr.h"
#include "world/scene/SceneController.h"

namespace G {

void DeathFightProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&DeathFightProxy::OnMatchBegun);
  On(&DeathFightProxy::OnMatchCancelled);
  On(&DeathFightProxy::OnMatchFailed);
  On(&DeathFightProxy::OnMatched);
  On(&DeathFightProxy::OnConfirmed);
  On(&DeathFightProxy::OnOtherConfirmed);
  On(&DeathFightProxy::OnReadyCancelled);
  On(&DeathFightProxy::OnReadyStopped);
  On(&DeathFightProxy::OnReadyFailed);
  On(&DeathFightProxy::OnLoginSummary);
  On(&DeathFightProxy::OnSummary);
  On(&DeathFightProxy::OnState);
  On(&DeathFightProxy::OnFightBegun);
  On(&DeathFightProxy::OnKill);
  On(&DeathFightProxy::OnBuff);
  On(&DeathFightProxy::OnBuffCount);
  On(&DeathFightProxy::OnFightEnded);
}

void DeathFightProxy::Reset() {
  // Also removes the enter timer, so a match from before the reset cannot send a request
  // afterwards.
  ForgetMatch();
  othersConfirmed_.clear();
  myCamp = 0;
  IsExitingDeathFight = false;
  startServerTime = 0;
  playerDic.clear();
  winCount = seasonScore = SeasonRewardGetState = 0;
  winRate = 0;
  rank = 1;
  battlePoint = killPoint = todayWinCount = 0;
  takenChests_ = 0;
}

bool DeathFightProxy::IsDeathFighting() {
  return SceneController::curScenePo && SceneController::curScenePo->id == SceneId();
}

std::vector<DeathFightPlayerMatch> DeathFightProxy::listPlayerMatch() const {
  // The player's own entry is put in front whether or not he has confirmed, so the size is one
  // more than the number of others who have. CheckMatchReady therefore tests his own confirmation
  // separately.
  std::vector<DeathFightPlayerMatch> players{{.clan = MyRole().clan, .name = MyRole().name(), .isTeammate = true}};
  players.insert(players.end(), othersConfirmed_.begin(), othersConfirmed_.end());
  return players;
}

void DeathFightProxy::SendC2STrailMsg() { Send(msg::C2STrailMsg{}); }

void DeathFightProxy::SendC2STrailMatchBegin() { Send(msg::C2STrailMatchBegin{}); }

void DeathFightProxy::SendC2STrailMatchCancel() { Send(msg::C2STrailMatchCancel{}); }

void DeathFightProxy::SendC2STrailDeadyBegin() { Send(msg::C2STrailDeadyBegin{}); }

void DeathFightProxy::SendC2STrailDeadyCancel() { Send(msg::C2STrailDeadyCancel{}); }

void DeathFightProxy::SendC2SGetWinReward(int wins) { Send(msg::C2SGetWinReward{.winCount = wins}); }

void DeathFightProxy::SendC2SGetGradeReward(int grade) { Send(msg::C2SGetGradeReward{.grade = grade}); }

void DeathFightProxy::SendC2SEnterTrail() {
  // Leaving PlayerReady first means that a confirmation arriving late cannot pass CheckMatchReady
  // and start the enter timer again.
  matchState = MatchState::NotMatch;
  Send(msg::C2SEnterTrail{});
}

void DeathFightProxy::EnterDeathFight() {
  SendC2SEnterTrail();
  // The waiting request has now been sent, so the flag that OnState sets during loading is
  // cleared.
  IsInDeathFight = false;
}

void DeathFightProxy::EnterTrail() {
  SendC2SEnterTrail();
  Announce(TrialReadyResult::EnteringLate);
}

void DeathFightProxy::ForgetMatch() {
  matchState = MatchState::NotMatch;
  // Without this the timer started by CheckMatchReady would still fire and ask to enter a match
  // that has been dropped.
  TimerMgr::Instance()->RemoveTimer(kEnterTimer);
}

void DeathFightProxy::SendLog(std::string line) { engine::Output::Write(engine::OutputKind::Info, std::move(line)); }

void DeathFightProxy::Announce(TrialMatchResult result) {
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_MATCH_RESULT, result);
}

void DeathFightProxy::Announce(TrialReadyResult result) {
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_MATCH_READY_RESULIT, result);
}

void DeathFightProxy::BeginQueue() {
  matchState = MatchState::Match;
  // The start is taken from the server's clock. A return to the queue after a failed ready check
  // sets it anew, so the waiting time counts from zero again.
  serverMatchStartTime = GameApp::getSreverSecond();
  Facade::SendNotification(NotificationConstant::SHOW_DEATH_FIGHT_MATCH_VIEW);
}

void DeathFightProxy::OnMatchBegun(const msg::S2CTrailMatchBegin&) {
  BeginQueue();
  SendLog("生死试炼开始匹配返回");
}

void DeathFightProxy::OnMatchCancelled(const msg::S2CTrailMatchCancel&) {
  // The result goes out while matchState still holds the old value; a listener that runs at once
  // sees the state that was cancelled.
  Announce(TrialMatchResult::Cancelled);
  matchState = MatchState::NotMatch;
  SendLog("生死试炼取消匹配返回");
}

void DeathFightProxy::OnMatchFailed(const msg::S2CTrailMatchFailOn&) {
  Announce(TrialMatchResult::Failed);
  matchState = MatchState::NotMatch;
  SendLog("生死试炼匹配失败通知");
}

void DeathFightProxy::OnMatched(const msg::S2CTrailMatchOn& match) {
  // Has to be set before others confirm, since OnOtherConfirmed compares their camp with it.
  myCamp = match.camp;
  matchState = MatchState::Ready;
  Announce(TrialMatchResult::Matched);
  serverReadyStartTime = GameApp::getSreverSecond();
  // Names left from an earlier ready check would otherwise count towards the number of players in
  // this one.
  othersConfirmed_.clear();
  Facade::SendNotification(NotificationConstant::SHOW_DEATH_FIGHT_READY_VIEW);
  SendLog(Format("生死试炼匹配成功通知{0}", myCamp));
  // The client confirms by itself as soon as a match is found; OnConfirmed handles the server's
  // answer.
  SendC2STrailDeadyBegin();
}

void DeathFightProxy::OnConfirmed(const msg::S2CTrailDeadyBegin&) {
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_MATCH_INFO, true);
  matchState = MatchState::PlayerReady;
  // The player's own confirmation and those of the others can arrive in either order, so both
  // handlers make this check and the last one to arrive completes it.
  CheckMatchReady();
  SendLog("生死试炼开始准备返回");
}

void DeathFightProxy::OnOtherConfirmed(const msg::S2CTrailDeadyOn& other) {
  othersConfirmed_.push_back({.clan = other.clan, .name = other.name.Text(), .isTeammate = other.camp == myCamp});
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_MATCH_INFO);
  CheckMatchReady();
  SendLog("生死试炼准备通知");
}

void DeathFightProxy::OnReadyCancelled(const msg::S2CTrailDeadyCancel&) {
  Announce(TrialReadyResult::Cancelled);
  matchState = MatchState::NotMatch;
  SendLog("生死试炼取消准备返回");
}

void DeathFightProxy::OnReadyStopped(const msg::S2CTrailDeadyStop&) {
  Announce(TrialReadyResult::Stopped);
  matchState = MatchState::NotMatch;
  SendLog("生死试炼停止准备通知(客户端直接中止)");
}

// Back into the queue, also when the ready check's window has been swept away.
void DeathFightProxy::OnReadyFailed(const msg::S2CTrailDeadyFail&) {
  Announce(TrialReadyResult::Unconfirmed);
  BeginQueue();
  SendLog("生死试炼取消准备通知(客户端进行重新匹配倒计时)");
}

void DeathFightProxy::CheckMatchReady() {
  constexpr int kPlayersRow = 14;
  if (matchState != MatchState::PlayerReady) return;
  // The number of players includes the player himself: with a value of 6, five others must have
  // confirmed. The comparison is exact, and the row has to exist because it is dereferenced
  // unchecked.
  if (std::ssize(listPlayerMatch()) != Find<TrailParametePo>(kPlayersRow)->value) return;
  Announce(TrialReadyResult::AllConfirmed);
  const auto enter = [this] {
    SendC2SEnterTrail();
    Announce(TrialReadyResult::Entering);
  };
  // Entering runs on a named timer rather than directly, so ForgetMatch can still call it off by
  // that name.
  TimerMgr::Instance()->CreateTimerByTime(kEnterTimer, enter, 1, 1);
}

void DeathFightProxy::OnLoginSummary(const msg::S2CTrailLoginMsg& summary) {
  todayWinCount = summary.winCount;
  winCount = summary.sumWinCount;
  seasonScore = summary.sumScore;
  takenChests_ = static_cast<std::uint32_t>(summary.rewardWinCount);
  SeasonRewardGetState = summary.rewardGrade;
  // Comes last, because the grade is judged with the seasonScore stored above.
  FinishSummary(summary.rank);
}

void DeathFightProxy::OnSummary(const msg::S2CTrailMsg& summary) {
  winCount = summary.sumWinCount;
  const int fights = winCount + summary.sumFailCount;
  // Three wins and one defeat give 0.75. Without a fight the rate is 0, as dividing zero by zero
  // would give NaN. This message sets no seasonScore, so FinishSummary uses the one already held.
  winRate = fights == 0 ? 0 : static_cast<float>(winCount) / static_cast<float>(fights);
  battlePoint = summary.todayScore;
  killPoint = summary.todayKillScore;
  FinishSummary(summary.rank);
}

void DeathFightProxy::FinishSummary(int place) {
  const auto grades = All<TrailGradePo>();
  // The first row is the fallback for a player who meets no grade. After that the last row that
  // passes wins, so the table has to run from the lowest grade to the highest.
  if (!grades.empty()) rank = grades.front()->id;
  for (const auto grade : grades) {
    if (JudgeRank(grade->id, place, seasonScore)) rank = grade->id;
  }
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::CROSS_SERVER_DEATH_FIGHT);
}

void DeathFightProxy::OnState(const msg::S2CKFState& state) {
  if (state.type != msg::KFType::TRAIL) return;
  // While a scene is loading the request is not sent; the flag records that it is still owed.
  if (!SceneController::isLoadingScene) return EnterDeathFight();
  IsInDeathFight = true;
}

void DeathFightProxy::OnFightBegun(const msg::S2CTrailBattleMsg& fight) {
  UIManager::CleanAllUIExcept();
  Facade::SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, kActivity);  // nobody is asked to go where he is
  // A pass of its own to find the player's camp, since SetKills and the isTeamMate flags below
  // depend on it and his entry may stand anywhere in the list. If he is not listed, the camp from
  // the match stays.
  for (const auto& fighter : fight.trailMiniPlayerMsg) {
    if (fighter.roleId == MyRole().roleid) myCamp = fighter.camp;
  }
  SetKills(fight.blueCampKill, fight.redCampKill);
  buffCount = fight.buffCount;
  playerDic.clear();
  for (const auto& fighter : fight.trailMiniPlayerMsg) {
    playerDic.Set(fighter.roleId, {.isTeamMate = fighter.camp == myCamp,
                                   .name = fighter.name.Text(),
                                   .clan = fighter.clan,
                                   .photoFrame = fighter.photoFrame,
                                   .lv = fighter.level});
  }
  startServerTime = fight.startTime;
  // Milliseconds become seconds: a start 4000 ms ago leaves 10 - 4 = 6 seconds to wait. Someone
  // who joins more than 10 seconds after the start gets a negative number.
  const double secondsPast = static_cast<double>(GameApp::getServerTime() - startServerTime) / 1000;
  Facade::SendNotification(NotificationConstant::SHOW_DEATH_FIGHT_INFO_VIEW, ToInt(waitTime - secondsPast));
}

void DeathFightProxy::OnKill(const Ptr<msg::S2CTrailKillMsg>& kill) {
  SetKills(kill->blueCampKill, kill->redCampKill);
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_KILL, kill);
}

void DeathFightProxy::OnBuff(const Ptr<msg::S2CTrailBuffMsg>& buff) {
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_BUFF_GET, buff);
}

void DeathFightProxy::OnBuffCount(const msg::S2CTrailBuffCountMsg& buffs) {
  buffCount = buffs.buffCount;
  Facade::SendNotification(NotificationConstant::UPDATE_DEATH_FIGHT_BUFF_COUNT);
}

void DeathFightProxy::OnFightEnded(const Ptr<msg::S2CTrailEnd>& end) {
  IsExitingDeathFight = true;
  Facade::SendNotification(NotificationConstant::SHOW_DEATH_FIGHT_RESULT_VIEW, end);
}

void DeathFightProxy::SetKills(int blue, int red) {
  constexpr int kBlue = 1;
  // Camp 1 is blue and any other value counts as red. With myCamp 2, blue 3 and red 5, the team
  // has 5 kills and the enemy 3.
  teamKill = myCamp == kBlue ? blue : red;
  enemyKill = myCamp == kBlue ? red : blue;
}

}  // namespace G
