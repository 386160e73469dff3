/*
 * Turns two notifications into timed banners that share one window. A handler settles its text and
 * seconds first, then hands `Open` the update to run once the window is there. `ShowFor` raises
 * the banner and starts a timer that ends in `Hide`, and the window closes when a timer runs out
 * and leaves neither banner active.
 */
#include "hud/notices/MainHintAlertMediator.h"

#include "config/records/ScenePo.h"
#include "config/records/WarningHintsPo.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"
#include "world/WorldNotes.h"

namespace G {

MainHintAlertMediator::MainHintAlertMediator() : WindowMediator("MainHintAlertMediator") {
  On(NotificationConstant::MAIN_HINT_ALERT_MSG_BY_SCENE, &MainHintAlertMediator::HintAtScene);
  On(NotificationConstant::BATTLE_WARNING_ALERT, &MainHintAlertMediator::Warn);
}

void MainHintAlertMediator::HintAtScene(int sceneId) {
  const auto scene = Find<ScenePo>(sceneId);
  if (!scene || scene->sceneHint.Empty()) return;
  // The row is captured by value, since the update may run after this handler has returned.
  Open([this, scene] { UpdateHintAlertMsg(scene->sceneHint.Text(), static_cast<float>(scene->hintTime)); });
}

void MainHintAlertMediator::Warn(const Ptr<BattleWarning>& warning) {
  constexpr int kOnBanner = 2;
  const std::string msg = warning->ToString();
  if (msg.empty()) return Tip(21801015);
  if (warning->warningHintsPo->warningType != kOnBanner) return;
  Open([this, msg, seconds = warning->GetDuringSec()] { UpdateWarningAlertMsg(msg, seconds); });
}

void MainHintAlertMediator::Open(std::function<void()> show) {
  view.Keep({.path = MainHintAlert::kPath, .animation = true},
            [show = std::move(show)](MainHintAlert&, bool) { show(); });
}

void MainHintAlertMediator::UpdateHintAlertMsg(std::string_view msg, float ht) {
  view->hintText->SetText(msg);
  corHint = ShowFor(view->m_GoHintAlert, ht);
}

void MainHintAlertMediator::UpdateWarningAlertMsg(const std::string& msg, float ht) {
  // Both timers stop first: one left from an earlier warning would hide this new one before its
  // time.
  for (const auto& timer : {corHint, corWarning}) RenderTextureKit::GetInstance()->StopRoutine(timer);
  // With its timer stopped, nothing else would take the hint down.
  view->m_GoHintAlert->SetActive(false);
  view->warningText->SetText(msg);
  corWarning = ShowFor(view->m_GoWaringAlert, ht);
}

RoutineHandle MainHintAlertMediator::ShowFor(const Ref<SceneNode>& banner, float seconds) {
  view.Node()->SetActive(true);
  banner->SetActive(true);
  return After(RenderTextureKit::GetInstance(), seconds, [this, banner] { Hide(banner); });
}

// An empty window would look as if the player were busy with it.
void MainHintAlertMediator::Hide(const Ref<SceneNode>& banner) {
  ShowPart(banner, false);
  // If a warning ends while a hint has 2 seconds left, the window stays, and the hint's own timer
  // closes it.
  if (view && !view->m_GoHintAlert->Active() && !view->m_GoWaringAlert->Active()) view.Close(false);
}

}  // namespace G
