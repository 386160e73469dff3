#include "ui/dialogs/InvitationProxy.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Clock.h"
#include "features/quests/NewGuideProxy.h"
#include "framework/EmberFacade.h"
#include "hud/main/MainView.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/states/CharacterStatus.h"
#include "world/story/StoryMgr.h"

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
    if (box.remainTime > 0) box.remainTime = std::max(1, ToInt(Round(end - Clock::RealTime())));
    MessageBox::Show(box);
    box_ = UIManager::GetUI(Format("MessageBoxView-{0}", EnumName(box.stypeType)));
    boxHolds_ = stillHolds;
  };
  Wait(std::move(invitation));
}

void InvitationProxy::Reset() {
  waiting_.clear();
  offers_.clear();
  restsUntil_ = 0;
}

void InvitationProxy::Withdraw(InvitationKind kind) {
  offers_.erase(kind);
  std::erase_if(waiting_, [kind](const Invitation& one) { return one.kind == kind; });
}

void InvitationProxy::Offer(InvitationKind kind, std::function<void()> show, Test stillHolds) {
  if (offers_.empty()) busyUntil_ = Clock::RealTime();  // nobody has looked since the last one
  offers_.insert_or_assign(kind, Invitation{kind, std::move(show), std::move(stillHolds)});
}

void InvitationProxy::Wait(Invitation invitation) {
  Withdraw(invitation.kind);
  waiting_.push_back(std::move(invitation));
  Update();
}

void InvitationProxy::ForgetWhatIsOver() {
  std::erase_if(waiting_, [](const Invitation& one) { return !one.Holds(); });
  std::erase_if(offers_, [](const auto& offer) { return !offer.second.Holds(); });
  if (UIManager::IsOpen(box_) && boxHolds_ && !boxHolds_()) MessageBox::Hide();
}

void InvitationProxy::Update() {
  ForgetWhatIsOver();
  const auto isLate = [now = Clock::RealTime()](const Invitation& one) { return one.end <= now; };
  for (auto late = std::ranges::find_if(waiting_, isLate); late != waiting_.end();
       late = std::ranges::find_if(waiting_, isLate)) {
    const auto act = std::move(late->late);
    waiting_.erase(late);
    act();
  }
  if (waiting_.empty()) return ShowOffer();
  if (IsAnswering() || NewGuideProxy::Instance().IsForcing()) return;
  const auto show = std::move(waiting_.front().show);
  waiting_.erase(waiting_.begin());
  show();
}

// One after another, with a breath between them, and a longer one before what can wait.
void InvitationProxy::ShowOffer() {
  constexpr float kBreath = 2, kRest = 60;
  if (offers_.empty()) return;
  if (IsAnswering() || !IsAtLeisure()) busyUntil_ = Clock::RealTime();
  if (Clock::RealTime() - busyUntil_ < kBreath) return;
  const bool canWait = offers_.begin()->first >= InvitationKind::MissedRewards;
  if (canWait && Clock::RealTime() < restsUntil_) return;
  if (canWait) restsUntil_ = Clock::RealTime() + kRest;
  const auto show = std::move(offers_.begin()->second.show);
  offers_.erase(offers_.begin());
  busyUntil_ = Clock::RealTime();
  show();
}

bool InvitationProxy::IsAtLeisure() {
  const auto main = UIManager::GetUI("MainView");
  if (SceneLoader::isLoadingSene() || !MainView::IsInFront() || (main && !main->Node().ActiveInScene())) return false;
  const auto isOpen = [](const Ref<SceneNode>& window) { return window->Active(); };  // that of an automatic way, too
  for (const auto layer : {CanvasLayerOption::Game, CanvasLayerOption::Window}) {
    if (std::ranges::any_of(UIManager::GetCanvasLayer(layer)->Node().Children(), isOpen)) return false;
  }
  const auto& guide = NewGuideProxy::Instance();
  return !IsHeroBusy() && SceneController::sceneState == SceneState::OpenWorld && !StoryMgr::isPlayingCG &&
         !guide.IsForcing() && !guide.IsInNormalGuide();
}

bool InvitationProxy::IsHeroBusy() {
  const auto hero = SceneController::CurrentHero();
  if (BattleProxy::inBattle() || (hero && hero->characterWrap && hero->characterWrap->isAutoBattle())) return true;
  if (hero && hero->currentStatus() == CharacterStatusType::DIE) return true;
  return SceneController::autoFindVo && hero && hero->Body()->currentStatus() == CharacterStatusType::MOVE;
}

bool InvitationProxy::IsAsked() {
  const auto asks = [](const auto& known) {
    const auto& [window, kind] = known;
    return kind.asks && UIManager::IsOpen(UIManager::GetUI(window));
  };
  return std::ranges::any_of(WindowKind::All(), asks);
}

bool InvitationProxy::IsAnswering() { return UIManager::IsLoadingUI() || IsAsked(); }

}  // namespace G
