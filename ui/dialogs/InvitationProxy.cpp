#include "ui/dialogs/InvitationProxy.h"

#include "engine/scene/Clock.h"
#include "framework/EmberFacade.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

namespace G {

InvitationProxy::InvitationProxy() : ModelProxy("InvitationProxy") { DataModelManager::RegisterDataUpdater(this); }

Ref<InvitationProxy> InvitationProxy::Instance() { return EmberFacade::Proxy<InvitationProxy>(); }

void InvitationProxy::Ask(InvitationKind kind, BoxSpec box) {
  box.invites = true;
  Invitation invitation{.kind = kind};
  if (box.timeoutAction && box.remainTime > 0) {
    invitation.late = box.timeoutAction;
    invitation.end = Clock::RealTime() + static_cast<float>(box.remainTime);
  }
  invitation.show = [box, end = invitation.end]() mutable {
    if (box.remainTime > 0) box.remainTime = std::max(1, ToInt(Round(end - Clock::RealTime())));
    MessageBox::Show(box);
  };
  Wait(std::move(invitation));
}

void InvitationProxy::Withdraw(InvitationKind kind) {
  std::erase_if(waiting_, [kind](const Invitation& one) { return one.kind == kind; });
}

void InvitationProxy::Wait(Invitation invitation) {
  Withdraw(invitation.kind);
  waiting_.push_back(std::move(invitation));
  Update();
}

void InvitationProxy::Update() {
  const auto isLate = [now = Clock::RealTime()](const Invitation& one) { return one.end <= now; };
  for (auto late = std::ranges::find_if(waiting_, isLate); late != waiting_.end();
       late = std::ranges::find_if(waiting_, isLate)) {
    const auto act = std::move(late->late);
    waiting_.erase(late);
    act();
  }
  if (waiting_.empty() || IsAnswering()) return;
  const auto show = std::move(waiting_.front().show);
  waiting_.erase(waiting_.begin());
  show();
}

bool InvitationProxy::IsAnswering() {
  static constexpr const char* kQuestions[] = {
      "MessageBoxView-OK", "MessageBoxView-OK_CANCLE", "MessageBoxView-OK_CANCLE_SPECIAL_0",
      "MsgBoxToggleView",  "TeamAcceptInviteView",     "CompeteInviteView"};
  const auto isOpen = [](const char* window) { return UIManager::IsOpen(UIManager::GetUI(window)); };
  return UIManager::IsLoadingUI() || std::ranges::any_of(kQuestions, isOpen);
}

}  // namespace G
