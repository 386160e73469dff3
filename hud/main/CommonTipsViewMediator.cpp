/*
 * Takes in gains, decides whether each is shown, kept waiting or dropped, and drives the window
 * through its life. OnGain reads the kind, Admit queues the gain or opens the window, and Init and
 * Fill set it up once it is there. CloseTips frees the turn and sends the waiting gains through
 * the same notification again, so they pass the same tests as new ones. The flag isShowTime, the
 * reserved occupyType and showQueue are the shared state.
 */
#include "hud/main/CommonTipsViewMediator.h"

#include "config/records/DressPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/WuXueLevelPo.h"
#include "features/role/TitleVo.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

CommonTipsViewMediator::CommonTipsViewMediator() : WindowMediator("CommonTipsViewMediator") {
  DataModelManager::RegisterDataModel(this);
  On(NotificationConstant::SHOW_COMMON_TIPS_VIEW, &CommonTipsViewMediator::OnGain);
  On(NotificationConstant::HELD_COMMON_TIPS_VIEW, &CommonTipsViewMediator::CloseTips, When::Live);
  On(NotificationConstant::ON_SCENE_LOADED, &CommonTipsViewMediator::GoOn);
  On(NotificationConstant::ROLE_CAN_HIDE_REVIVE_VIEW, &CommonTipsViewMediator::GoOn);
}

void CommonTipsViewMediator::Reset() {
  isShowTime = false;
  occupyType = CommonTipsType::Normalize;
  showQueue.clear();
}

void CommonTipsViewMediator::OnGain(const Any& body, const Str& kind) {
  const Gain gain{static_cast<CommonTipsType>(text::Int(kind)), body};
  // A kind of 99 with the body NewMount reserves the next turn for a mount; 99 with the body
  // Normalize lifts the reservation. Lifting also throws out reservations that still wait, which
  // would otherwise block the queue anew.
  const bool frees = gain.kind == CommonTipsType::Normalize && gain.body.As<CommonTipsType>() == gain.kind;
  if (!frees) return Admit(gain);
  occupyType = CommonTipsType::Normalize;
  std::erase_if(showQueue, [](const Gain& waiting) { return waiting.kind == CommonTipsType::Normalize; });
  ShowWaiting();
}

void CommonTipsViewMediator::Admit(const Gain& gain) {
  // Without a scene and a hero the gain is dropped, not queued.
  if (!SceneController::curScenePo || !SceneController::CurrentHero()) return;
  // While NewTitle is reserved, a mount is queued and a title passes, using up the reservation
  // below. A second reservation has to wait like any other kind.
  if (IsBusy() || (occupyType != CommonTipsType::Normalize && occupyType != gain.kind)) {
    return showQueue.push_back(gain);
  }
  if (gain.kind == CommonTipsType::Normalize) {
    occupyType = gain.body.As<CommonTipsType>();
    return;
  }
  occupyType = CommonTipsType::Normalize;
  // Set before the window is there, as loading takes time and a gain arriving meanwhile must find
  // the turn taken.
  isShowTime = true;
  view.Open({.path = CommonTipsView::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this, gain](CommonTipsView&, bool) {
              Init(gain.kind);
              Fill(gain);
            });
}

// Others close windows too, as a story does.
bool CommonTipsViewMediator::IsBusy() const {
  return isShowTime && (view || UIManager::IsLoadingUI(CommonTipsView::kTemplate));
}

void CommonTipsViewMediator::Init(CommonTipsType kind) {
  view->Clear();
  // The timer of the tip before could otherwise still fire and bring up the close button over the
  // reward panel.
  if (kind == CommonTipsType::Reward) return TimerMgr::Instance()->RemoveTimer(kCloseTimer);  // it has its own buttons
  TimerMgr::Instance()->CreateTimerByTime(
      kCloseTimer, [close = view->m_CloseView] { ShowPart(close, true); }, 1, 1);
  Click(view->m_CloseView, [this] { CloseTips(); });
}

void CommonTipsViewMediator::Fill(const Gain& gain) {
  switch (gain.kind) {
    case CommonTipsType::OPenMeridian:
      if (const auto meridian = Find<MeridiansPo>(IdIn(gain.body))) return view->ShowOPenMeridian(*meridian);
      return CloseTips();
    case CommonTipsType::NewMount:
      return ShowMount(IdIn(gain.body));
    case CommonTipsType::NewTitle:
      return view->ShowNewTitle(gain.body.As<Ptr<TitleVo>>()->GetPO());
    case CommonTipsType::XiuweiUp:
      return view->ShowXiuweiUp(*Find<WuXueLevelPo>(gain.body.As<int>()));
    case CommonTipsType::Reward:
      return ShowReward(gain.body.As<Ptr<GetRewardTips>>());
    case CommonTipsType::Normalize:
      return;
  }
}

// Senders give the id either as a number or as text.
int CommonTipsViewMediator::IdIn(const Any& body) {
  if (const auto id = body.Try<int>()) return *id;
  return text::Int(body.As<Str>());
}

void CommonTipsViewMediator::ShowMount(int dressId) {
  const auto hero = SceneController::CurrentHero();
  if (!hero || !hero->characterVo) return;
  if (const auto dress = Find<DressPo>(dressId)) return view->ShowNewMount(*dress, hero->characterVo->id);
  CloseTips();
}

void CommonTipsViewMediator::ShowReward(const Ptr<GetRewardTips>& tips) {
  Click(view->btnOk, [this, tips] {
    const auto done = tips->callOK;  // the next tip replaces this handler
    // The turn is given up before callOK runs, so that a gain announced by callOK isn't held back
    // by this tip.
    CloseTips();
    if (done) done();
  });
  HotKey::AddEnter(view->btnOk);
  Click(view->btnAgain, [tips] {
    if (const auto again = tips->callAgain) again();
  });
  view->ShowReward(*tips);
}

void CommonTipsViewMediator::ShowNext() {
  const Gain next = std::move(showQueue.front());
  // Taken out before it is sent, because the notification comes back to Admit, which may append to
  // the same queue.
  showQueue.pop_front();
  SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, next.body, std::to_string(static_cast<int>(next.kind)));
}

// Some may have to wait on, as for a reserved turn.
void CommonTipsViewMediator::ShowWaiting() {
  if (!SceneController::CurrentHero()) return;  // between two scenes they would be lost
  // The count is fixed at the start. With two mounts waiting and a title reserved, both are sent,
  // both return to the back in their old order, and the loop ends after two rounds instead of
  // circling for good.
  for (auto left = showQueue.size(); left > 0 && !IsBusy() && !showQueue.empty(); --left) ShowNext();
}

// A death or a dungeon has closed the window.
void CommonTipsViewMediator::GoOn() {
  if (SceneController::sceneState == SceneState::OpenWorld) ShowWaiting();
}

void CommonTipsViewMediator::CloseTips() {
  isShowTime = false;
  ShowWaiting();
  // If ShowWaiting has put up another gain, isShowTime is true again and the window stays open for
  // it.
  if (!isShowTime && view) HideView();
}

void CommonTipsViewMediator::HideView() {
  view.Close(true, true);
  SendNotification(NotificationConstant::UPDATE_FOURTEEN_DAY_INFO);  // its window may have been waiting below
}

}  // namespace G
