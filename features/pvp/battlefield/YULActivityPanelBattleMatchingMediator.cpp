/*
 * Runs the panel for a search and, for battles, the ready check that follows, with curType naming
 * the one kind it serves. OnMatching opens it, InitView starts the clock, PlayReadyAnimation turns
 * to the ready check, and Accept or Refuse answers. HideUI leads back to idle and shows a team's
 * search again if search_ has kept one. The view may come later than the news, so isShowReady and
 * ready_ hold what arrived early. Requests are chosen by curType and have to be sent before HideUI
 * clears it.
 */
#include "features/pvp/battlefield/YULActivityPanelBattleMatchingMediator.h"

#include "boot/BootNotes.h"
#include "config/define/NoviceTrigger.h"
#include "features/pvp/AskToLeaveMatching.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamProxy.h"
#include "net/NetNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/input/HotKey.h"
#include "util/DebugUtil.h"
#include "util/RandomUtil.h"
#include "util/TimerMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

using MatchingPanel = YULActivityPanelBattleMatchingMediator;

// The two handlers with When::Live use the view without a check. The others may come with no panel
// open and have to test for it.
MatchingPanel::YULActivityPanelBattleMatchingMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, &MatchingPanel::OnMatching);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, &MatchingPanel::OnMatchingEnded);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_READY_UI, &MatchingPanel::PlayReadyAnimation);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_READY, &MatchingPanel::OnArenaRefused);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_READY, &MatchingPanel::OnArenaReady, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI, &MatchingPanel::CloseUI);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_GOON_MATCHING_TIME, &MatchingPanel::GoOnMatchingTime);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_READY, &MatchingPanel::OnMingGuangReady, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_JIA_READY_UI, &MatchingPanel::OnPractice);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_MING_GUANG_RESTASRT_MATCH, &MatchingPanel::OnRestart);
  On(N::UI_YULACTIVITY_PANEL_CANCEL_MATCH, &MatchingPanel::CancelEveryMatching);
  On(N::RECONECT, &MatchingPanel::OnReconnected);
  On(N::SHOW_LOADING_SCENE_VIEW, &MatchingPanel::OnSceneLeft);
  DataModelManager::RegisterDataModel(this);
}

void MatchingPanel::Reset() {
  // Forgotten before HideUI, which would otherwise show the kept team search again.
  search_ = MatchingKind::None;
  HideUI();
}

// The search, the answer and the waiting share kTimer, so a single StopTimer ends whichever of
// them is running.
void MatchingPanel::StartTimer(Tick tick) {
  TimerMgr::Instance()->CreateTimerByTime(
      kTimer, [this, tick] { (this->*tick)(); }, 1, 0);
}

void MatchingPanel::StopTimer() { TimerMgr::Instance()->RemoveTimer(kTimer); }

// News of the team come often, and mustn't take the panel from a battle.
bool MatchingPanel::IsBusyFor(const std::optional<MatchingKind>& kind) const {
  // Without a kind the news concern whatever is shown. During an arena matching, Team gives true
  // and is kept away, while MingGuang gives false and goes through.
  return kind && IsForTeam(*kind) && curType != MatchingKind::None && !IsForTeam(curType);
}

void MatchingPanel::OnMatchingEnded(const std::optional<MatchingKind>& kind) {
  if (!IsBusyFor(kind)) return HideUI();
  // The team's search has ended behind a battle's panel. The panel stays, but HideUI must not
  // bring that search back afterwards.
  search_ = MatchingKind::None;
}

// The server drops whoever waits for a battle, but goes on looking for a team, and still leads into what begins.
void MatchingPanel::OnReconnected() {
  if (IsForTeam(curType)) return;
  // The found battle is already loading its scene, so the panel goes without the tip and without
  // telling others of a cancelled matching.
  const bool begins = IsReadying() && (SceneController::isLoadingScene || SceneController::isMapReady);
  if (curType == MatchingKind::None || begins) return HideUI();
  PopTips::ShowPopTips("断线后匹配已取消");
  YULActivityBattleProxy::LeaveQueues();
  // Comes back to OnMatchingEnded, which closes the panel, and reaches the hall, whose buttons
  // read the queue state; hence LeaveQueues goes first.
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, curType);
}

// In the field it is shown again; over a dungeon's fight it would lie to the end.
void MatchingPanel::OnSceneLeft() {
  if (IsForTeam(curType)) HideUI();
}

void MatchingPanel::OnMatching(const std::optional<MatchingKind>& kind) {
  if (IsBusyFor(kind)) return;
  const auto next = kind.value_or(curType);
  // A battle takes the panel over from a team's search. The old window is closed before curType
  // changes, so if Closed is called for it, it still sees a team's kind and ends nothing.
  if (IsForTeam(curType) && !IsForTeam(next)) {
    view.Close();  // its place is another one
    search_ = curType;
  }
  curType = next;
  isShowJia = false;
  ShowUI();
}

void MatchingPanel::OnPractice() {
  // A practice looks like an arena matching but isn't in a queue; isShowJia keeps the real clock
  // and the real ready check away from it.
  curType = MatchingKind::Arena;
  isShowJia = true;
  ShowUI();
}

void MatchingPanel::OnRestart() {
  PopTips::ShowPopTips("有玩家未确认，重新匹配");
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, MatchingKind::MingGuang);
}

void MatchingPanel::ShowUI() {
  // An open panel is kept as it is, and a new kind then changes only what curType decides.
  if (view) return;
  // A battle's ready check has to be seen over all windows, a team's search has its place in one.
  const auto layer = IsForTeam(curType) ? CanvasLayerOption::Main : CanvasLayerOption::Game;
  view.Open({.path = YULActivityBattleMatchingView::kTemplate, .layer = layer},
            [this](YULActivityBattleMatchingView& v, bool) {
              InitView();
              Click(v.btn_matching, [this] { AskToLeaveMatching([this] { LeaveMatching(); }); });
              Click(v.btn_ready, [this] { Accept(); });
              HotKey::AddEnter(v.btn_ready);
              Click(v.btn_cancel, [this] {
                Refuse();
                HideUI();
              });
              if (isShowJia) v.StartLasting(Practise());
              // The battle was found before the view was there. The flag is used up here, so the
              // animation is made up for just once.
              if (std::exchange(isShowReady, false)) PlayReadyAnimation();
            });
}

// Brings the view and the clock to the start of a search. A practice gets no timer, because
// Practise counts its seconds itself.
void MatchingPanel::InitView() {
  if (std::exchange(isShowSSDReadyUI, false)) Tip(22500371);
  view->ShowMatching();
  curTime = 0;
  StopTimer();
  if (!isShowJia) StartTimer(&MatchingPanel::OnUpdateTimer);
}

// Swept away by others, the window takes its search with it: nothing else could end it.
void MatchingPanel::Closed() {
  // Nothing is to be ended for a team or for a battle that has left the queue. A practice goes on
  // to HideUI, but without a request.
  if (IsForTeam(curType) || (!isShowJia && !YULActivityBattleProxy::IsInQueue())) return;
  // Before HideUI, which sets curType to None; after that no request would be chosen.
  if (!isShowJia) EndBattleMatching();
  HideUI();
}

void MatchingPanel::CloseUI() {
  if (IsForTeam(curType)) return;
  if (curType == MatchingKind::Arena) YULActivityBattleProxy::RequestArenaEndMatch();
  HideUI();
}

// The way back to idle for every kind, harmless when nothing is open. The queues are left and
// isShowJia is cleared before view.Close, since Closed tests both and would otherwise take this
// for a window swept away.
void MatchingPanel::HideUI() {
  YULActivityBattleProxy::LeaveQueues();
  isShowSSDReadyUI = isWaitingTime = isShowReady = isShowJia = false;
  ready_.clear();
  StopTimer();
  view.Close();
  curType = MatchingKind::None;
  // Emptied before ShowMatching, which may lead back into OnMatching; by then curType is None and
  // the panel is free for the team.
  const auto search = std::exchange(search_, MatchingKind::None);
  if (search != MatchingKind::None) TeamPrompts::ShowMatching(search);  // it has gone on
}

void MatchingPanel::OnUpdateTimer() {
  // Counted before the view is checked, so the time spent on opening the panel belongs to the
  // search.
  ++curTime;
  if (!view) return;
  if (curTime >= kMostMatchingSeconds) {
    StopTimer();
    // Only asks for the end; the panel stays until the answer comes. For a team's search no
    // request is sent, just the clock stops.
    return EndBattleMatching();
  }
  view->txt_matching_time->SetText(KitLite::GetTimeFormatFS(curTime, false));
  DebugUtil::log("OnUpdateTimer", DebugUtil::INFO);
}

void MatchingPanel::GoOnMatchingTime() {
  constexpr int kOn = 1;
  if (view) {
    // curTime isn't set back: a clock that stopped at 40 goes on with 41.
    if (!isShowJia && YULActivityBattleProxy::IsInQueue()) StartTimer(&MatchingPanel::OnUpdateTimer);
    return;
  }
  const auto teams = TeamProxy::Instance();
  // Without a panel, either the player's or the team's automatic matching is reason enough to show
  // the search again, provided the scene is known and is open world.
  const bool seeks = teams->GetRoleAutoMatch() == kOn || teams->GetTeamSupportSVO().IsAuto == kOn;
  const auto scene = SceneController::curScenePo;
  if (seeks && scene && SceneType::IsOpenWorld(scene->type)) OnMatching(MatchingKind::Team);
}

// Sends nothing for a team's kinds or for None, so callers needn't check the kind first.
void MatchingPanel::EndBattleMatching() const {
  if (curType == MatchingKind::Arena) YULActivityBattleProxy::RequestArenaEndMatch();
  if (curType == MatchingKind::MingGuang) YULActivityBattleProxy::RequestMingGuangEndMatch();
}

// A battle has been found, which waits for its fighters' answers.
bool MatchingPanel::IsReadying() const {
  // There is no flag for this state: a battle's kind that remains in curType after its queue has
  // been left means that it was found. A practice, which has no queue, is excluded.
  const bool isBattle = curType == MatchingKind::Arena || curType == MatchingKind::MingGuang;
  return isBattle && !isShowJia && !YULActivityBattleProxy::IsInQueue();
}

// The server's answer closes the window. A battle that was found while the player was asked would wait for him.
void MatchingPanel::LeaveMatching() {
  // Asked again at the moment of leaving, since the queue may have ended while the question was
  // open. Refuse goes before HideUI because it needs curType.
  if (IsReadying()) {
    Refuse();
    return HideUI();
  }
  const auto team = TeamProxy::Instance()->GetMyTeam();
  EndBattleMatching();
  // Team ends the player's own search for a team, Members the team's search for players. The
  // latter needs the team's id, so without a team nothing is sent.
  if (curType == MatchingKind::Team) TeamProxy::Instance()->ChangeTeamTargetAutoState(false);
  if (curType == MatchingKind::Members && team) TeamProxy::RequestTeamAutoMatchPlayer(team->ID, false);
}

void MatchingPanel::CancelEveryMatching() {
  if (curType == MatchingKind::None) return;
  if (!IsForTeam(curType)) {
    LeaveMatching();
    // HideUI may bring a kept team search back into curType, which is why the kind is tested again
    // here and on the next line. An arena matching over a search for a team thus ends both, one
    // after the other.
    if (!IsForTeam(curType)) HideUI();  // in a queue the team takes no requests
  }
  if (curType == MatchingKind::Team) LeaveMatching();
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) return;
  TeamProxy::RequestTeamAutoMatchPlayer(team->ID, false);
  TeamProxy::Instance()->RequestLeaveTeam(team->ID, MyRole().roleid, true);
}

void MatchingPanel::PlayReadyAnimation() {
  constexpr float kUnfoldSeconds = 0.3f;
  // Without a view the wish is remembered, and ShowUI plays the animation once the panel is open.
  isShowReady = !view;
  if (!view) return;
  view->Node().ToLast();  // above what was opened during the search
  view->gb_ready->SetActive(true);
  view->gb_matching->SetActive(false);
  // Unfolds the background from the zero height set by ShowMatching. The fighters and the
  // countdown follow only when it has finished.
  engine::Tween::Scale(view->img_ready_bg, Vector3::One, kUnfoldSeconds, {.onComplete = [this] { ShowReadyUI(); }});
}

void MatchingPanel::ShowReadyUI() {
  constexpr float kShrinkSeconds = 0.1f;
  const auto& fighters = YULActivityBattleProxy::Instance()->matchingTeamList;
  if (curType == MatchingKind::Arena) {
    engine::Tween::Scale(view->img_ssd_bg, Vector3::One, kShrinkSeconds);
    // A practice has filled the slots itself, and without fighters there is nobody to ask; in both
    // cases the countdown for an answer must not start.
    if (isShowJia || fighters.empty()) return;
    isShowSSDReadyUI = true;
    view->ShowFighters(fighters);
    // Answers that came during the unfolding found no slot, as ShowFighters has only now stored
    // the role ids. They are marked here from ready_.
    for (const std::int64_t roleId : ready_) view->MarkReady(roleId);
  } else if (curType == MatchingKind::MingGuang) {
    view->ShowPlayerCard();
  } else {
    // No ready check for other kinds, for instance when the panel was hidden during the animation
    // and curType is None.
    return;
  }
  isWaitingTime = false;
  readyTime = kReadySeconds;
  ShowReadyTime();
  StartTimer(&MatchingPanel::OnUpdateReadyTimer);
}

void MatchingPanel::ShowReadyTime() {
  if (view && curType == MatchingKind::Arena) Localize(view->txt_btn_cancel, 22500369, " ", readyTime);
  if (view && curType == MatchingKind::MingGuang) Localize(view->txt_btn_cancel, 70002210, readyTime);
}

void MatchingPanel::OnUpdateReadyTimer() {
  // The 0 is still shown for one tick: from 1 the next tick shows 0, and the one after it refuses.
  // Unlike the refuse button this leaves the panel open until the notification comes.
  if (--readyTime < 0) return Refuse();
  ShowReadyTime();
}

void MatchingPanel::Accept() {
  // Stopped first, so that no later tick can refuse what has just been accepted.
  StopTimer();
  if (curType == MatchingKind::Arena) YULActivityBattleProxy::Instance()->RequestArenaReady();
  if (curType == MatchingKind::MingGuang) YULActivityBattleProxy::Instance()->RequestMingGuangReady();
}

void MatchingPanel::Refuse() {
  StopTimer();
  if (curType == MatchingKind::Arena) YULActivityBattleProxy::Instance()->RequestArenaMatchCancel();
  if (curType == MatchingKind::MingGuang) YULActivityBattleProxy::Instance()->RequestMingGuangReadyCancell();
}

void MatchingPanel::OnArenaReady(std::int64_t roleId) {
  // Remembered even if the slot isn't filled yet; ShowReadyUI marks it then.
  ready_.insert(roleId);
  view->MarkReady(roleId);
  if (roleId != MyRole().roleid) return;
  view->ShowWaiting(true);
  // The arena's wait starts again with the full time, however quickly the player has answered.
  readyTime = kReadySeconds;
  StartWaiting();
}

void MatchingPanel::OnArenaRefused(std::int64_t roleId) {
  if (IsForTeam(curType)) return;
  // The tip is about others, so the player's own refusal closes the panel without it.
  if (view && roleId != MyRole().roleid) PopTips::ShowPopTips("有玩家未确认");
  HideUI();
}

// Here the wait goes on with the seconds that were left to answer.
void MatchingPanel::OnMingGuangReady(std::int64_t roleId) {
  const auto battles = YULActivityBattleProxy::Instance();
  view->txt_hszd_leftNum->SetText(std::to_string(battles->lanNum));
  view->txt_hszd_rightNum->SetText(std::to_string(battles->hongNum));
  if (roleId != MyRole().roleid) return;
  view->ShowWaiting(false);
  ShowPart(view->img_hszd_ready, true);
  // More news about the player's own answer must not start the waiting again, so the flag lets
  // just the first one through until ShowReadyUI or HideUI clears it.
  if (!std::exchange(isWaitingTime, true)) StartWaiting();
}

void MatchingPanel::StartWaiting() {
  ShowWaitTime();
  StartTimer(&MatchingPanel::OnUpdateWaitTimer);
}

void MatchingPanel::ShowWaitTime() {
  if (view && curType == MatchingKind::Arena) view->txt_ssd_ready_time->SetText(std::to_string(readyTime));
  if (view && curType == MatchingKind::MingGuang) view->txt_hszd_ready_time->SetText(std::to_string(readyTime));
}

void MatchingPanel::OnUpdateWaitTimer() {
  // When the time is up the panel just closes; the player has answered, so no refusal is sent.
  if (--readyTime < 0) return HideUI();
  ShowWaitTime();
}

engine::Routine MatchingPanel::Practise() {
  constexpr int kWaitSeconds = 5;
  // The length of the pretended search: a draw of 5 shows the seconds 1 to 5, one after the other,
  // before the ready part comes.
  const int seconds = RandomUtil::getRandomInt(5, 9);
  view->gb_matching->SetActive(true);
  for (int second = 1; second <= seconds; ++second) {
    view->txt_matching_time->SetText(KitLite::GetTimeFormatFS(second, false));
    co_await engine::Seconds(1);
  }
  view->txt_matching_time->SetText("");
  view->gb_matching->SetActive(false);
  co_await engine::Seconds(0.5f);

  PlayReadyAnimation();
  // ShowReadyUI returns early for a practice, so this fills the slots and the countdown below is
  // started here instead.
  view->ShowPractice();
  readyTime = kWaitSeconds;
  ShowWaitTime();
  StartTimer(&MatchingPanel::OnJiaUpdateWaitTimer);
  co_await engine::Seconds(0.1f);
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnFakeDOLViewShow);
}

void MatchingPanel::OnJiaUpdateWaitTimer() {
  OnUpdateWaitTimer();
  // HideUI doesn't touch readyTime, so the end can still be seen here. From 5 the ticks show 4
  // down to 0, and the sixth closes the panel and ends the practice.
  if (readyTime < 0) YULActivityBattleProxy::EndPractice();
}

}  // namespace G
