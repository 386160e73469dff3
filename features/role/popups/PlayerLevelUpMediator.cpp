/*
 * Announces a new level in a popup that closes itself once its animation is over, and tells others
 * when it opens and closes. The effects in the four corners are a view of their own, closed by a
 * timer, and Announce does not start them. S_ISACTIVE is true from the announcement until Close.
 */
#include "features/role/popups/PlayerLevelUpMediator.h"

#include "features/quests/QuestNotes.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SoundUtil.h"
#include "world/effects/EffectController.h"

namespace G {

void NewLevelUpView::Fields(Binder& b) {
  static constexpr const char* kCorners[] = {"LevelUpEffectLeftTop/Root", "LevelUpEffectRightTop/Root",
                                             "LevelUpEffectRightBottom/Root", "LevelUpEffectLeftBottom/Root"};
  BaseUIView::Fields(b);
  // The paths fill corners in order, and at() throws if there are more paths than places.
  for (int i = 0; const char* path : kCorners) b.Part(corners.at(i++), path);
}

void NewLevelUpView::playEffect() const {
  for (const auto& corner : corners) {
    EffectController::Instance()->playEffect(EffectController::EffectPathFolderOther, "levelup3", corner,
                                             {.isClearEffect = false, .layerOption = CanvasLayerOption::Game});
  }
}

PlayerLevelUpMediator::PlayerLevelUpMediator() : WindowMediator("PlayerLevelUpMediator") {
  On(NotificationConstant::PLAYER_LEVEL_UP_UI_SHOW, &PlayerLevelUpMediator::Announce);
  DataModelManager::RegisterDataModel(this);
}

void PlayerLevelUpMediator::showNewLevelUpView() {
  newLevelUpView.Open({.path = NewLevelUpView::kTemplate, .layer = CanvasLayerOption::Dynamic},
                      [this](NewLevelUpView& effect, bool) {
                        effect.playEffect();
                        // Drops the timer of an earlier showing. Otherwise effects shown again
                        // after 2 seconds would be closed 1 second later instead of having their
                        // full 3.
                        effect.StopRoutines();
                        After(RefTo(&effect), 3, [this] { newLevelUpView.Close(); });
                      });
}

void PlayerLevelUpMediator::Announce(int level) {
  SendNotification(NotificationConstant::CLOSE_TASKFINISHPANEL);
  // Set before the popup is opened and not in its callback, so it already holds while the template
  // is being loaded.
  PlayerLevelUpUIView::S_ISACTIVE = true;
  // A further level gained while the popup is open changes the number in it and starts its
  // animation again, but the sound and the request are not repeated.
  if (!view) {
    SoundUtil::playUISound("LevelUp");
    WelfareProxy::Request();
  }
  view.Open({.path = PlayerLevelUpUIView::kTemplate, .layer = CanvasLayerOption::System, .animation = true},
            [this, level](PlayerLevelUpUIView& popup, bool) {
              // Last among its siblings, it is drawn over them.
              popup.Node().ToLast();
              popup.setLevel(level);
              popup.hideAnim([this] { Close(); });
            });
}

void PlayerLevelUpMediator::Close() {
  view.Close();
  // The note goes out before the flag falls, so a listener that runs during the sending still
  // reads S_ISACTIVE as true.
  SendNotification(NotificationConstant::PLAYER_LEVEL_UP_UI_HIDE);
  PlayerLevelUpUIView::S_ISACTIVE = false;
}

}  // namespace G
