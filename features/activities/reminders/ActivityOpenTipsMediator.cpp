/*
 * Shows a notice that an activity has opened and takes the player there on request. A notification
 * with the activity's id is first checked against where the player is and what he is doing; if it
 * passes, its row is kept in activityPo, which the window's texts and buttons then read. While the
 * window lives, scene changes only hide or show its plate, so a notice that came at a bad moment
 * can still appear later.
 */
#include "features/activities/reminders/ActivityOpenTipsMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/Text.h"
#include "world/InField.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void ActivityOpenTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(plate, "BG");
  b.Part(txtTitle, "BG/Title");
  b.Part(txtMsg, "BG/Msg");
  b.Part(btnClose, "BG/Close");
  b.Part(btnOk, "BG/BtnOK");
}

ActivityOpenTipsMediator::ActivityOpenTipsMediator() : WindowMediator("ActivityOpenTipsMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_ACTIVITY_OPEN, &ActivityOpenTipsMediator::Show);
  On(N::HIDE_ACTIVITY_OPEN, &ActivityOpenTipsMediator::Withdraw);
  On({N::CLOSE_LOADING_SCENE_VIEW, N::UI_MAIN_DUNGEON_IN_SCENE, N::UI_MAIN_DUNGEON_OUT_SCENE},
     &ActivityOpenTipsMediator::ShowInField, When::Live);
}

// The robbers come to the guild's fire.
bool ActivityOpenTipsMediator::IsTakingPart(int id) {
  if (id == ActivityId::kBonfireRobbers) return FactionBonfireProxy::Instance().IsIng;
  return id == ActivityId::kGangBattle && NewGangBattleProxy::Running();
}

bool ActivityOpenTipsMediator::IsSilentHere(const GameSystemPo& activity) {
  const auto scene = SceneController::curScenePo;
  // Without a current scene the subtype test is skipped. With tipForbidSubtype "3|7", a scene of
  // subtype 7 silences the notice and one of subtype 5 does not.
  return DeathFightProxy::IsDeathFighting() || IsTakingPart(activity.id) ||
         (scene && !activity.tipForbidSubtype.Empty() &&
          std::ranges::count(text::Ints(activity.tipForbidSubtype, '|', text::Bad::Skip), scene->subType) > 0);
}

void ActivityOpenTipsMediator::Show(int id) {
  const auto row = Find<GameSystemPo>(id);
  if (!row || IsSilentHere(*row)) return;
  // Set only after the checks, so a silenced activity leaves the earlier row in place, and before
  // view.Keep, whose callback reads it.
  activityPo = row;
  view.Keep({.path = ActivityOpenTipsView::kTemplate, .layer = CanvasLayerOption::Main, .animation = true},
            [this](ActivityOpenTipsView& window, bool) {
              ShowInField();
              Click(window.btnOk, [this] { Go(); });
              Click(window.btnClose, [this] { view.Close(); });
              Localize(window.txtTitle, 22500026);
              Localize(window.txtMsg, 40420011, activityPo->name());
              // Asked again here, because the player may have joined between the first check and
              // the moment the window is ready.
              if (IsTakingPart(activityPo->id)) view.Close();
            });
}

// It would lie over a fight, and nobody can go from there.
void ActivityOpenTipsMediator::ShowInField() {
  InvitationProxy::Shield(*view, view->btnOk->Node());
  view->plate->SetActive(SceneController::sceneState == SceneState::OpenWorld);
}

void ActivityOpenTipsMediator::Withdraw(int id) {
  // Only the activity now held closes the window; a late withdrawal of an earlier one leaves the
  // newer notice alone.
  if (activityPo && activityPo->id == id) view.Close();
}

void ActivityOpenTipsMediator::Go() {
  // Outside the field the click does nothing, and the notice stays for another try.
  if (!InField()) return;
  view.Close();
  // By now the window is closed: a player without a guild gets the tip and is not sent anywhere.
  if (activityPo->isGuild == 1 && !GangProxy::haveGuild()) return Tip(21801444);
  YULActivityProxy::activityGoTo(activityPo->id);
}

}  // namespace G
