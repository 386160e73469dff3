/*
 * Shows how long the player has been searching and sends the cancel request when the search has to
 * end. Leaving only asks the server; the window itself closes when a result notice arrives, or at
 * once after a reconnect. The search state lives in DeathFightProxy, so handlers that may run
 * without a window consult matchState there.
 */
#include "features/pvp/trial/DeathFightMatchMediator.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/AskToLeaveMatching.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "net/NetNotes.h"
#include "ui/Widgets.h"

namespace G {

void DeathFightMatchView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(matching, "Matching");
  b.Part(txtMatchTime, "Matching/Content/Time");
}

void DeathFightMatchView::Frame() {
  const std::int64_t now = GameApp::getSreverSecond();
  // The text is set once per second, not once per frame.
  if (std::exchange(nowServerTime, now) == now) return;
  const std::int64_t elapsed = now - DeathFightProxy::Instance().serverMatchStartTime;
  // A search begun at second 1000 shows 65 seconds at 1065. From matchTime on, the last text stays
  // until a result closes the window.
  if (elapsed < DeathFightProxy::matchTime()) txtMatchTime->SetText(MinSec(static_cast<int>(elapsed)));
}

DeathFightMatchMediator::DeathFightMatchMediator() : WindowMediator("DEATH_FIGHT_MATCH_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = DeathFightMatchMediator;
  On(N::SHOW_DEATH_FIGHT_MATCH_VIEW, &Me::Show);
  On(N::UPDATE_DEATH_FIGHT_MATCH_RESULT, &Me::OnResult);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::Leave, When::Live);
  On(N::CLOSE_UI, &Me::OnWindowsClosed);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, &Me::OnOtherMatching, When::Live);
  On(N::RECONECT, &Me::OnReconnected);
}

void DeathFightMatchMediator::Show() {
  view.Open({.path = DeathFightMatchView::kTemplate}, [this](DeathFightMatchView& v, bool) {
    Click(v.matching, [this] { AskToLeaveMatching([this] { Leave(); }); });
  });
}

void DeathFightMatchMediator::OnResult(TrialMatchResult result) {
  using enum TrialMatchResult;
  // This range check relies on Failed being the lowest and Matched the highest of the results
  // handled here.
  if (result < Failed || result > Matched) return;
  // The window may have been swept away by what ended the search, or may still load.
  const bool searched = DeathFightProxy::Instance().matchState == MatchState::Match;
  // The tip needs matchState to be still Match, so whoever sends this notice must reset that state
  // after sending, not before.
  if (searched && result != Matched) {
    PopTips::ShowPopTips(result == Failed ? "生死试练匹配失败" : "生死试练匹配已被取消");
  }
  view.Close();
}

void DeathFightMatchMediator::Leave() {
  // The question put by AskToLeaveMatching can outlast the search, so the window is looked for
  // when the answer comes.
  if (!view) return PopTips::ShowPopTips("匹配已结束");
  DeathFightProxy::SendC2STrailMatchCancel();
}

void DeathFightMatchMediator::OnWindowsClosed() {
  // This window has gone with the others by now, so only the model knows that it was there.
  if (DeathFightProxy::Instance().matchState == MatchState::Match) DeathFightProxy::SendC2STrailMatchCancel();
}

void DeathFightMatchMediator::OnOtherMatching() {
  PopTips::ShowPopTips("正在进行其他副本的匹配，无法匹配生死试练");
  Leave();
}

void DeathFightMatchMediator::OnReconnected() {
  auto& trial = DeathFightProxy::Instance();
  // The state is read before ForgetMatch, since the tip depends on what it was.
  if (trial.matchState != MatchState::NotMatch) PopTips::ShowPopTips("断线后匹配已取消");
  trial.ForgetMatch();
  view.Close();
}

}  // namespace G
