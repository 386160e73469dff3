/*
 * Queues questions and shows the oldest one when nothing else is asked, no loading runs and no
 * guide forces the player. Each update first drops what no longer holds, then runs the timeout
 * actions that are due, and only then shows at most one question. A box shown from here is
 * remembered with its test, so that it can be hidden once the test fails.
 */
#include "ui/dialogs/InvitationProxy.h"

#include "engine/canvas/FadeGroup.h"
#include "engine/scene/Clock.h"
#include "features/quests/NewGuideProxy.h"
#include "framework/EmberFacade.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "util/Format.h"
#include "util/Numbers.h"

namespace G {

InvitationProxy::InvitationProxy() : ModelProxy("InvitationProxy") { DataModelManager::RegisterDataUpdater(this); }

Ref<InvitationProxy> InvitationProxy::Instance() { return EmberFacade::Proxy<InvitationProxy>(); }

void InvitationProxy::Ask(InvitationKind kind, BoxSpec box, Test stillHolds) {
  box.invites = true;
  Invitation invitation{.kind = kind, .stillHolds = stillHolds};
  if (box.timeoutAction && box.remainTime > 0) {
    invitation.late = box.timeoutAction;
    invitation.end = Clock::RealTime() + static_cast<float>(box.remainTime);
  }
  invitation.show = [=, this, end = invitation.end]() mutable {
    // A box asked with 10 seconds and shown 4.2 seconds later starts at 6. At least 1 remains,
    // since the box doesn't count down from less.
    if (box.remainTime > 0) box.remainTime = std::max(1, ToInt(Round(end - Clock::RealTime())));
    Show(box, stillHolds);
  };
  Wait(std::move(invitation));
}

void InvitationProxy::Show(const BoxSpec& box, Test stillHolds) {
  MessageBox::Show(box);
  box_ = UIManager::GetUI(Format("MessageBoxView-{0}", EnumName(box.stypeType)));
  boxHolds_ = std::move(stillHolds);
}

// Waiting questions go without their timeout actions; a box that is already open stays.
void InvitationProxy::Reset() { waiting_.clear(); }

void InvitationProxy::Withdraw(InvitationKind kind) {
  std::erase_if(waiting_, [kind](const Invitation& one) { return one.kind == kind; });
}

void InvitationProxy::Wait(Invitation invitation) {
  // Removing the older one of the kind and appending the new one puts it at the end of the queue.
  Withdraw(invitation.kind);
  waiting_.push_back(std::move(invitation));
  Update();
}

void InvitationProxy::ForgetWhatIsOver() {
  std::erase_if(waiting_, [](const Invitation& one) { return !one.Holds(); });
  if (UIManager::IsOpen(box_) && boxHolds_ && !boxHolds_()) MessageBox::Hide();
}

void InvitationProxy::Update() {
  ForgetWhatIsOver();
  const auto isLate = [now = Clock::RealTime()](const Invitation& one) { return one.end <= now; };
  // Searches from the start each time, because an action may ask something new and so change the
  // vector. This runs even while another question is open.
  for (auto late = std::ranges::find_if(waiting_, isLate); late != waiting_.end();
       late = std::ranges::find_if(waiting_, isLate)) {
    // Moved out first, since erasing destroys the entry, and the entry must be gone before its
    // action runs.
    const auto act = std::move(late->late);
    waiting_.erase(late);
    act();
  }
  if (waiting_.empty() || UIManager::IsLoadingUI() || IsAsked() || NewGuideProxy::Instance().IsForcing()) return;
  // Taken out of the queue before it is shown, so an update during the showing can't show it
  // twice.
  const auto show = std::move(waiting_.front().show);
  waiting_.erase(waiting_.begin());
  show();
}

void InvitationProxy::Shield(BaseUIView& window, SceneNode& part) {
  const auto touches = part.GetOrAdd<FadeGroup>();
  touches->interactable = false;
  window.Later(kPause, [touches] { touches->interactable = true; });
}

// Goes by the window kinds registered as asking. Message boxes are among them, so a plain
// confirmation opened elsewhere holds the queue back, too.
bool InvitationProxy::IsAsked() {
  const auto asks = [](const auto& known) {
    const auto& [window, kind] = known;
    return kind.asks && UIManager::IsOpen(UIManager::GetUI(window));
  };
  return std::ranges::any_of(WindowKind::All(), asks);
}

}  // namespace G
