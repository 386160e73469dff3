/*
 * Gathers changes of the total power and plays them as one. Report adds each change to
 * recentChange while isWaitShow is set, and ShowWaiting clears the flag and plays the sum. With no
 * popup yet, Report calls it directly; after that the popup's own onCheck does, so reports between
 * two checks are merged. Dialogs and stories only move the popup aside, and it plays on there.
 */
#include "features/role/popups/BattlePowerChangeViewMediator.h"

#include "features/role/OwnNotes.h"
#include "login/UserProxy.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G {

BattlePowerChangeViewMediator::BattlePowerChangeViewMediator() : WindowMediator("BattlePowerChangeViewMediator") {
  namespace N = NotificationConstant;
  using Me = BattlePowerChangeViewMediator;
  On(N::TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION, &Me::Report);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Me::SetCovered);
  On(N::TORVINGAINPANEL_OPEN_STATE, &Me::SetCovered);
  On(N::STORY_PLAY_START, &Me::OnStoryStart);
  On(N::STORY_PLAY_FINISHED, &Me::OnStoryEnd);
  On(N::CLOSE_STORY_VIEW, &Me::OnStoryEnd);
  DataModelManager::RegisterDataModel(this);
}

void BattlePowerChangeViewMediator::Report(const Ptr<IdValueVO<std::int64_t, std::int64_t>>& totals) {
  // Changes reported now, or during the delay below, are dropped and not kept for later.
  if (!SceneController::loadingFinished || UserProxy::isSelectRole) return;
  if (GameCDMgr::getInstance().getGameCD(GameCDMgr::dungeonEndDelayCD)) return;
  // The first report after a play starts a new sum. 100 to 150 and then 150 to 130 adds 50 and
  // -20, and is shown as a gain of 30.
  if (!std::exchange(isWaitShow, true)) recentChange = 0;
  recentChange += totals->value - totals->id;
  recentNewPower = totals->value;
  if (!view) ShowWaiting();
}

void BattlePowerChangeViewMediator::ShowWaiting() {
  if (recentNewPower == recentChange) isWaitShow = false;  // the role's first total is no change
  if (!isWaitShow) return;
  view.Keep({.path = BattlePowerChangeView::kTemplate, .layer = CanvasLayerOption::UIEffect},
            [this](BattlePowerChangeView& popup, bool fresh) {
              if (fresh) popup.onCheck = [this] { ShowWaiting(); };
              // Cleared before the play, so the next report begins a new sum. If loading has begun
              // by now, this change is not shown later either.
              isWaitShow = false;
              if (SceneController::loadingFinished) popup.Play(recentNewPower, recentChange);
              Place();
            });
}

void BattlePowerChangeViewMediator::SetCovered(bool covered) {
  needShow = !covered;
  if (view) Place();
}

void BattlePowerChangeViewMediator::Place() {
  // Set before the popup is moved, because its Frame puts back one that is not covered. The shift
  // is relative, but PutBack sets a fixed place and so undoes it however often it was made.
  view->isCovered = !needShow;
  if (needShow) return view->PutBack();
  auto& place = view->Node().Transform();
  place.SetPosition(place.Position() - Vector3{1000, 0, 0});
}

}  // namespace G
