/*
 * Opens the three banners on their notifications and starts their time as soon as they are open.
 * Each has a window of its own, so one does not replace another. The quest and boss banners share
 * Play, which also restores their opacity and plays the sound, while the rush banner only starts
 * its timer.
 */
#include "features/quests/window/NewTaskHasFinishMediator.h"

#include "engine/widgets/Image.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/widgets/BossComing.h"
#include "features/role/widgets/PlayerLevelUpUIView.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

NewTaskHasFinishMediator::NewTaskHasFinishMediator() : WindowMediator("NewTaskHasFinishMediator") {
  On(NotificationConstant::OPEN_TASKFINISHPANEL, &NewTaskHasFinishMediator::showView);
  On(NotificationConstant::OPEN_RUSHFINISHPANEL, &NewTaskHasFinishMediator::ShowRushFinished);
  On(NotificationConstant::OPEN_BOSS_COMING, &NewTaskHasFinishMediator::ShowBossComing);
  // closeView uses view without a check, so it is bound for a live window only.
  On(NotificationConstant::CLOSE_TASKFINISHPANEL, &NewTaskHasFinishMediator::closeView, When::Live);
}

void NewTaskHasFinishMediator::Play(NewTaskHasFinishPanel& banner, bool) {
  banner.Fade(1, 0);  // it is kept, perhaps faded out
  banner.PlayEffect();
  SoundUtil::playUISound("Taskfinish");
}

void NewTaskHasFinishMediator::showView() {
  const auto show = [this] {
    // Asked after the 0.3 seconds, so a level-up view that opened in the meantime counts too. The
    // banner is then dropped, not put off.
    if (PlayerLevelUpUIView::S_ISACTIVE) return;
    view.Open({.path = NewTaskHasFinishPanel::kTemplate, .layer = CanvasLayerOption::Dynamic, .animation = true}, Play);
  };
  RenderTextureKit::GetInstance()->DoDelayAction(show, 0.3f);
}

void NewTaskHasFinishMediator::ShowRushFinished() {
  rushPanel.Open({.path = RushFinishPanel::kTemplate, .layer = CanvasLayerOption::Dynamic, .animation = true},
                 [](RushFinishPanel& banner, bool) { banner.PlayEffect(); });
}

void NewTaskHasFinishMediator::ShowBossComing() {
  bossComingPanel.Open({.path = BossComing::kTemplate, .layer = CanvasLayerOption::Overlay, .animation = true}, Play);
}

}  // namespace G
