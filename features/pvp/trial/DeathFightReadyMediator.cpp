/*
 * Runs the ready check, from the list of players to the entry into the fight. Each frame the view
 * calls back into the mediator, which either counts down or, once IsError is set, retries. The
 * switch between the two comes from outside: CountDown calls EnterTrail when time is up, and an
 * EnteringLate result then sets IsError. The window closes on a failed check, when the loading
 * scene appears, after a reconnect, or when the retries run out.
 */
#include "features/pvp/trial/DeathFightReadyMediator.h"

#include "boot/BootNotes.h"
#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "net/NetNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void DeathFightReadySlot::Fields(Binder& b) {
  b.Part(goName, "Name");
  b.Part(txtName, "Name/Text");
  b.Part(goJob, "job");
  b.Part(imgJob, "job/Image");
  b.Part(imgFace, "Mask/imgFace");
  b.Part(noPlayer, "noPlayer");
}

void DeathFightReadySlot::Show(const DeathFightPlayerMatch& player) {
  constexpr char kAtlas[] = "DeathFightClan";
  // For clan 3, a teammate gets the sprite b3 and an enemy r3, while the face is img3 for both.
  imgJob->SetSprite(kAtlas, Format(player.isTeammate ? "b{0}" : "r{0}", player.clan));
  imgFace->SetSprite(kAtlas, Format("img{0}", player.clan));
  txtName->SetText(player.name);
}

void DeathFightReadySlot::SetTaken(bool taken) {
  goName->SetActive(taken);
  goJob->SetActive(taken);
  ShowPart(imgFace, taken);
  noPlayer->SetActive(!taken);
}

void DeathFightReadyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(goSelfReady, "Ready/NotReady/txtSelf");
  b.Part(goOtherReady, "Ready/NotReady/txtOther");
  b.Part(txtReadyTime, "Ready/NotReady/txtOther/Text");
  b.EachChild(teammates, "Ready/TeamMate", 3);
  b.EachChild(enemys, "Ready/Enemy", 3);
  b.Part(btnConfirm, "Ready/btnConfirm");
  b.Part(btnCancel, "Ready/btnCancel");
  b.Part(txtCancel, "Ready/btnCancel/Text");
  b.Part(txtError, "Ready/txtError");
}

// The two waiting lines exclude each other, and both buttons go once the player is ready, so a
// confirmation cannot be taken back from this window.
void DeathFightReadyView::ShowReady(bool isPlayerReady) {
  goOtherReady->SetActive(isPlayerReady);
  goSelfReady->SetActive(!isPlayerReady);
  ShowPart(btnConfirm, !isPlayerReady);
  ShowPart(btnCancel, !isPlayerReady);
}

// Each side fills its slots from the front. With two teammates in three slots, the third shows the
// empty place. Players beyond the number of slots are not shown.
void DeathFightReadyView::ShowPlayers(const std::vector<DeathFightPlayerMatch>& players) {
  for (const bool ours : {true, false}) {
    const auto side = Where(players, [ours](const auto& player) { return player.isTeammate == ours; });
    const auto& slots = ours ? teammates : enemys;
    for (std::size_t i = 0; i < slots.size(); ++i) {
      slots.at(i)->SetTaken(i < side.size());
      // The test guards side.at(i), which has no entry for an empty slot.
      if (i < side.size()) slots.at(i)->Show(side.at(i));
    }
  }
}

DeathFightReadyMediator::DeathFightReadyMediator() : WindowMediator("DEATH_FIGHT_READY_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = DeathFightReadyMediator;
  On(N::SHOW_DEATH_FIGHT_READY_VIEW, &Me::Show);
  On(N::UPDATE_DEATH_FIGHT_MATCH_INFO, &Me::OnConfirmation, When::Live);
  On(N::UPDATE_DEATH_FIGHT_MATCH_READY_RESULIT, &Me::OnResult);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::Close);
  On(N::RECONECT, &Me::OnReconnected);
}

void DeathFightReadyMediator::Show() {
  view.Open({.path = DeathFightReadyView::kTemplate, .history = true}, [this](DeathFightReadyView& v, bool) {
    // The mediator outlives its window, so what the last check left behind is reset here. A stale
    // IsError would start the new check in Retry, and a stale nowServerTime could hold back the
    // first figure.
    IsError = false;
    nowServerTime = 0;
    v.eachFrame = [this] { IsError ? Retry() : CountDown(); };
    HideParts(v.txtError);
    Click(v.btnConfirm, DeathFightProxy::SendC2STrailDeadyBegin);
    Click(v.btnCancel, DeathFightProxy::SendC2STrailDeadyCancel);
    isPlayerReady = true;  // the confirmation goes out unasked
    v.ShowReady(isPlayerReady);
    v.ShowPlayers(DeathFightProxy::Instance().listPlayerMatch());
  });
}

// Works from server time and the start kept in the proxy, not from summed frames, so a window that
// loads late still shows the right figure. With a ready time of 20, a start at 1000 and the clock
// at 1005, 15 is left.
void DeathFightReadyMediator::CountDown() {
  const std::int64_t now = GameApp::getSreverSecond();
  if (std::exchange(nowServerTime, now) == now) return;
  auto& trial = DeathFightProxy::Instance();
  const std::int64_t left = DeathFightProxy::matchReadyTime() - (now - trial.serverReadyStartTime);
  if (left > 0) {
    view->txtReadyTime->SetText(std::to_string(left));
    view->txtCancel->SetText(Format("取消：{0}", left));
    return;
  }
  // Both are set before EnterTrail so that Retry starts from zero whenever the notice arrives.
  // Until IsError is set, each new second comes through here again and repeats the request.
  errorTime = 0;
  reTryTime = 1;
  trial.EnterTrail();  // whose notice sets `IsError`
}

void DeathFightReadyMediator::Retry() {
  errorTime += Clock::DeltaTime();
  // The window has no button by which the player could leave it.
  if (errorTime > kGiveUpAfter) return OnResult(TrialReadyResult::Stopped);
  // Asks about once a second: the first time just after 1 second, when reTryTime becomes 2, then
  // just after 2, and so on. A long frame still sends a single request, and the following frames
  // catch up.
  if (errorTime > reTryTime) {
    DeathFightProxy::Instance().EnterTrail();
    ++reTryTime;
  }
  // The error text is held back for the first seconds, so a short delay on entering goes
  // unnoticed.
  if (errorTime > kErrorAfter) ShowPart(view->txtError, true);
}

void DeathFightReadyMediator::OnConfirmation(const std::optional<bool>& own) {
  // Without a value the notice is not about the player's own confirmation, so only the slots are
  // drawn again.
  if (!own) return view->ShowPlayers(DeathFightProxy::Instance().listPlayerMatch());
  isPlayerReady = true;
  view->ShowReady(isPlayerReady);
}

void DeathFightReadyMediator::OnResult(TrialReadyResult result) {
  // A check may end before its window has loaded, which would then try to enter a match that is off.
  if (!view && !UIManager::IsLoadingUI(DeathFightReadyView::kTemplate)) return;
  switch (result) {
    case TrialReadyResult::Cancelled:
      return CloseWith("匹配已被取消");
    case TrialReadyResult::Stopped:
      return CloseWith("匹配准备失败");
    case TrialReadyResult::Unconfirmed:
      return CloseWith("有玩家未确认，重新匹配");
    case TrialReadyResult::AllConfirmed:
      // The window stays open, since its countdown is what leads to EnterTrail. `view` is tested
      // because it may still be loading.
      if (view) HideParts(view->goSelfReady, view->goOtherReady, view->btnConfirm, view->btnCancel);
      return PopTips::ShowPopTips("匹配准备成功");
    case TrialReadyResult::EnteringLate:
      // From the next frame on, the view's callback runs Retry in place of CountDown.
      IsError = true;
      return;
    case TrialReadyResult::Entering:
      // Nothing to do here: the loading scene's notice closes the window.
      return;
  }
}

void DeathFightReadyMediator::CloseWith(const Str& tip) {
  PopTips::ShowPopTips(tip);
  Close();
}

void DeathFightReadyMediator::OnReconnected() {
  DeathFightProxy::Instance().ForgetMatch();
  Close();
}

}  // namespace G
