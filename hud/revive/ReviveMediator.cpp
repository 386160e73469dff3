/*
 * Runs the revive window from the hero's death to the revive. Notifications lead to `Show`, which
 * fills the window, or to `EndRevive`, which ends everything. `GenerateReviveButtons` makes a
 * button per way of the scene and starts a countdown for a timed one; `CompleteTimer` then picks
 * that way or enables its button. Clicks and the countdown both go through `OnClickBtn`, which
 * sends the request or asks for payment. `m_time` holds the seconds left and outlives the window,
 * so a reopened one goes on counting.
 */
#include "hud/revive/ReviveMediator.h"

#include "boot/BootNotes.h"
#include "config/records/DungeonPo.h"
#include "config/records/RelivePo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainView.h"
#include "hud/revive/ReviveProxy.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "util/Text.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

ReviveMediator::ReviveMediator() : WindowMediator("ReviveMediator") {
  DataModelManager::RegisterDataModel(this);
  On(NotificationConstant::ROLE_REVIVE, &ReviveMediator::OnRevive);
  On(NotificationConstant::ROLE_KILLER, &ReviveMediator::OnKiller);
  On(NotificationConstant::ROLE_CAN_SHOW_REVIVE_VIEW, &ReviveMediator::OnMainScreenReady);
  On(NotificationConstant::ROLE_CHANGE_SCENE, &ReviveMediator::OnSceneChange);
  On(NotificationConstant::CLOSE_LOADING_SCENE_VIEW, &ReviveMediator::OnLoadingClosed, When::Live);
}

// With `m_uiReady` false, a death is only noted until `OnMainScreenReady` comes.
void ReviveMediator::Reset() {
  StopTimers();
  m_uiReady = false;
}

// The type is "0" for a death and "1" for a revive.
void ReviveMediator::OnRevive(bool show, const Str& type) {
  if (RoleControlProxy::IsInArena()) return;
  // Noted before the next test, so that a death before the main screen is ready can still be shown
  // by `OnMainScreenReady`.
  ReviveProxy::Instance()->m_roleDied = true;
  if (!m_uiReady || CompeteProxy::isCompeting()) return;
  if (show) return Show(type.Text() == "0");
  if (type.Text() != "1") return;
  EndRevive();
}

void ReviveMediator::OnKiller(int id) {
  constexpr int kNobody = -1;
  // Nobody leaves the earlier name as it is.
  if (id == kNobody) return;
  auto& name = ReviveProxy::Instance()->killer;
  // Three outcomes: no value for the hero or a character that isn't found, an empty name for one
  // that is no player, and the name of another player. `ShowKiller` puts a localized text only in
  // place of the first.
  name.reset();
  if (const auto killer = SceneController::Instance()->getCharacter(id); killer && !killer->As<Hero>()) {
    name = killer->As<Player>() ? killer->characterVo->name() : "";
  }
}

void ReviveMediator::OnMainScreenReady() {
  m_uiReady = true;
  if (RoleControlProxy::IsInArena() || CompeteProxy::isCompeting()) return;  // they end with a result
  // The death may be older than the login.
  if (ReviveProxy::Instance()->m_roleDied || HeroHp() == 0) Show(true);
}

void ReviveMediator::OnSceneChange() {
  // Starts the countdown again from the seconds left, not from the full time of the way.
  if (ReviveProxy::Instance()->m_roleDied && m_time > 0) DoTimeController();
}

void ReviveMediator::OnLoadingClosed() {
  if (HeroHp() > 0) EndRevive();
}

// Without a hero the result is empty, which is neither equal to 0 nor greater than 0. It does
// order below 1, so callers that ask for `< 1` must test for a value first.
std::optional<int> ReviveMediator::HeroHp() {
  const auto hero = SceneController::CurrentHero();
  return hero ? std::optional<int>(hero->characterVo->batHp) : std::nullopt;
}

// Where this holds, the window is filled but kept inactive, and `DoTimer` tells the seconds left
// as a tip.
bool ReviveMediator::WaitsUnseen() {
  constexpr int kDungeonType = 31;
  const auto dungeons = Facade::Proxy<MainDungeonProxy>();
  const bool inside = dungeons && SceneController::isInDungeon;  // its id outlasts it
  const auto dungeon = inside ? Find<DungeonPo>(dungeons->GetDungeonID()) : Row<DungeonPo>();
  return (dungeon && dungeon->type == kDungeonType) ||
         SceneController::curScenePo->subType == SceneSubType::GuildBoss || DeathFightProxy::IsDeathFighting();
}

void ReviveMediator::Show(bool rebuild) {
  view.Open({.path = ReviveView::kPath, .layer = CanvasLayerOption::Main}, [=, this](ReviveView& window, bool fresh) {
    // The hero may have come back to life while the window was loading.
    if (HeroHp() > 0) return EndRevive();
    // Bound for a fresh window only; otherwise each reopening would bind the button again.
    if (fresh) Click(window.m_btnClose, [this] { Close(); });
    // A death reported again with 7 seconds left keeps its buttons and its count. This must come
    // before `RefreshShowNums`, which reads the `m_showCount` set here.
    if (fresh || (rebuild && m_time == 0)) GenerateReviveButtons();
    RefreshShowNums();
    ShowKiller();
    ShowRecommendations();
    if (WaitsUnseen()) return window.Node().SetActive(false);
    MainView::Uncover({window.uiAssetName()});
  });
}

void ReviveMediator::GenerateReviveButtons() {
  constexpr int kLimitedType = 2;
  // Taken before the loop, which changes `m_time`. A window reopened with 7 of 10 seconds left
  // goes on from 7. On a new count, the last timed way in the list is the one that is counted.
  const bool counts = m_time > 0;  // for an earlier window
  view->RemoveWays();
  for (const int id : text::Ints(SceneController::curScenePo->reliveWay, '|', text::Bad::Skip)) {
    const auto way = Find<RelivePo>(id);
    if (!way) continue;
    // A way whose `manual` isn't 0 gets no handler; `CompleteTimer` may give it one when the time
    // is up.
    const auto button = view->AddWay(*way, way->manual == 0 ? Chooser() : nullptr);
    const bool free = way->type != kLimitedType;
    // Enter never reaches a way of the limited type, so a key press can't spend the price.
    if (free && way->manual == 0 && way->nameId != 0) HotKey::AddEnter(button);
    if (way->time >= 1) {
      countedWay_ = way;
      m_button = button;
      if (!counts) m_time = way->time;
      DoTimeController();
    }
    if (free) continue;
    m_showCount = true;
    if (ReviveProxy::Instance()->m_freeNum == 0) view->ShowPrice(button, ParamInt(kPriceParam, 1));
  }
}

void ReviveMediator::RefreshShowNums() {
  constexpr int kFreePerDay = 3;
  const auto scene = SceneController::curScenePo;
  const auto model = ReviveProxy::Instance();
  // The whole list is compared: "3" alone matches, "3|27" doesn't.
  if (const auto ways = scene->reliveWay.Text(); ways == "27" || ways == "3") {
    view->m_reliveTip->SetText("");
    return HideParts(view->m_reliveTip, view->m_curSceneReviveCount);
  }

  const bool free = model->m_freeNum >= 1;
  const int owned = ResourcePointProxy::Instance()->getPoint(ParamInt(kPriceParam));
  ShowPart(view->m_reliveTip, free);
  view->m_reliveTip->SetText(free ? Format(KLocalization::GetLocalString(22500321), model->m_freeNum, kFreePerDay)
                                  : Format(KLocalization::GetLocalString(22500322), owned, ParamInt(kPriceParam, 1)));

  // A scene with `reliveNum` 0 shows no count, nor does one without a way of the limited type.
  const bool limited = m_showCount && scene->reliveNum > 0;
  ShowPart(view->m_curSceneReviveCount, limited);
  if (!limited) return;
  view->m_curSceneReviveCount->SetText(
      Format(KLocalization::GetLocalString(22500323), scene->reliveNum - model->m_reviveNum, scene->reliveNum));
}

// Monsters go unnamed.
void ReviveMediator::ShowKiller() {
  const std::string name = ReviveProxy::Instance()->killer.value_or(Localized(21801105));
  view->m_killer->SetText(Format(KLocalization::GetLocalString(22500324), name));
}

void ReviveMediator::ShowRecommendations() {
  constexpr int kMost = 4;
  std::vector<Row<OpenSystemPo>> features;
  if (!SceneController::isKuafuBattle()) features = SystemOpenProxy::getRecommendSuitForLv(MyRole().level, kMost);
  view->ShowRecommendations(features, [](int window) { ElfProxy::OpenUIByID(window); });
}

// Closes the window only. The countdown and `m_roleDied` stay, so the counted way can still be
// taken behind it; `EndRevive` ends those too.
void ReviveMediator::Close() {
  view.Close();
  SendNotification(NotificationConstant::ROLE_CAN_HIDE_REVIVE_VIEW);
}

void ReviveMediator::EndRevive() {
  ReviveProxy::Instance()->m_roleDied = false;
  StopTimers();
  Close();
}

void ReviveMediator::StopTimers() {
  // Zero also tells `Show` that no count is running, so the next death builds new buttons.
  m_time = 0;
  m_showCount = false;
  const auto timers = TimerMgr::Instance();
  timers->RemoveTimer(kCountdown);
  timers->RemoveTimer(kForceRevive);
}

void ReviveMediator::DoTimeController() {
  ShowTimeLeft();
  const auto tick = [this](int left) {
    DoTimer(left);
    return true;
  };
  CountDown(kCountdown, m_time, tick, [this] { CompleteTimer(); });
}

void ReviveMediator::ShowTimeLeft() const {
  // The button is tested because the countdown goes on after `Close`.
  if (m_button) ReviveView::ShowLabel(m_button, Format("{0}({1})", countedWay_->name(), m_time));
}

void ReviveMediator::DoTimer(int left) {
  m_time = left;
  ShowTimeLeft();
  if (WaitsUnseen() || SceneController::curScenePo->type == SceneType::CompanionBoss) Tip(21200025, left);
}

// The price is the player's to agree to: the paid way is never forced.
void ReviveMediator::CompleteTimer() {
  constexpr float kForceSeconds = 3;
  // Here 0 means yes: such a way is chosen without a click, even if the window is closed. For
  // others the button becomes clickable instead.
  const bool automatic = countedWay_->automatic == 0;
  if (automatic) OnClickBtn(countedWay_->id);
  if (m_button) {
    if (!automatic) ReviveView::EnableWay(m_button, Chooser());
    ReviveView::ShowReady(m_button, *countedWay_);
  }
  if (countedWay_->id == kPaid) return;
  // Asks again every 3 seconds until the hero is alive or gone, or `StopTimers` removes the timer.
  TimerMgr::Instance()->CreateTimerByTime(
      kForceRevive, [this] { ForceRevive(); }, kForceSeconds, 0);
}

void ReviveMediator::ForceRevive() const {
  if (const auto hp = HeroHp(); hp && *hp < 1) return ReviveProxy::SendToRevive(countedWay_->id);
  TimerMgr::Instance()->RemoveTimer(kForceRevive);
}

ReviveView::Choose ReviveMediator::Chooser() {
  return [this](int way) { OnClickBtn(way); };
}

// Staying dead sends nothing, and the paid way first has to pass `BuyRevive`. For leaving a
// dungeon, the quest step is dropped before the request goes out.
void ReviveMediator::OnClickBtn(int way) {
  if (way == kStayDead) return Close();
  if (way == kPaid) return BuyRevive();
  const auto dungeon = Facade::Proxy<MainDungeonProxy>();
  if (way == kLeaveDungeon && dungeon) dungeon->DropQuestStep();
  ReviveProxy::SendToRevive(way);
}

void ReviveMediator::BuyRevive() {
  const auto model = ReviveProxy::Instance();
  if (SceneController::curScenePo->reliveNum != 0 && model->m_reviveNum < 1) return Tip(22500326);
  const int price = ParamInt(kPriceParam, 1);
  const auto buy = [] { ReviveProxy::SendToRevive(kPaid); };
  // A free revive goes before the price: with 1 free, a price of 10 and 4 points, the request is
  // sent at once. Only a player with neither gets as far as the arena's tip or the question about
  // payment.
  if (model->m_freeNum > 0 || ResourcePointProxy::Instance()->getPoint(ParamInt(kPriceParam)) >= price) return buy();
  if (SceneController::isArenaScene()) return Tip(21800152);
  const auto retry = [buy] {
    if (const auto hp = HeroHp(); hp && *hp < 1) buy();  // the time may have run out behind the question
  };
  PayOrPrompt(ParamInt(kPriceParam), price, retry, {.whole = true});
}

}  // namespace G
