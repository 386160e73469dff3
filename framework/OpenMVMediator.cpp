/*
 * Shows the opening video over the paused login sound and reports its progress to the game's state
 * machine. The notification opens the view, whose buttons and video events are bound once it is
 * there. The end of the video and the close button both lead to closeEvent.
 */
#include "framework/OpenMVMediator.h"

#include "engine/Button.h"
#include "engine/TextureImage.h"
#include "engine/VideoPlayer.h"
#include "framework/GameFsm.h"
#include "framework/NotificationConstant.h"
#include "ui/PointerClickListener.h"
#include "util/DebugUtil.h"
#include "util/SoundUtil.h"

namespace G {

OpenMVMediator::OpenMVMediator() : WindowMediator(NAME) {
  On(NotificationConstant::OPEN_MV_SHOW, &OpenMVMediator::showView);
}

void OpenMVMediator::showView() {
  SoundUtil::pauseLoginSound();
  view.Open({.path = "Template/OpenMV/OpenMVView", .layer = CanvasLayerOption::Loading, .animation = true},
            [this](OpenMVView&, bool fresh) {
              // A view that is opened again keeps its bindings; binding anew would add to them.
              if (fresh) BindEvent();
            });
}

void OpenMVMediator::BindEvent() {
  Click(view->btnClose, [this] { closeEvent(); });
  // A click on the picture brings up the close button.
  Click(view->videoSurface, [this] { view->btnClose->Node().SetActive(true); });
  view->media->happened.Add(this, &OpenMVMediator::OnVideoEvent);
}

void OpenMVMediator::OnVideoEvent(engine::VideoEvent et) {
  if (et == engine::VideoEvent::Finished) closeEvent();
  if (et == engine::VideoEvent::FirstFrame) {
    if (view) view->ShowVideoSurface(true);
    // Sent even when the view is gone, so the state machine still learns of the first frame.
    GameFsm::SendEvent({}, GameFsm::LOAD_OPEN_VIDEO_END);
  }
  DebugUtil::log("Event: " + std::string(EnumName(et)), DebugUtil::INFO);
}

void OpenMVMediator::closeEvent() {
  if (view) {
    view.Close(true, true);
    SoundUtil::resumeLoginSound();
  }
  // Goes out with or without a view, whereas the sound is resumed only if there was one to close.
  SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
}

}  // namespace G
