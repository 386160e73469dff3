/*
 * Opens the film's window on OPEN_MV_SHOW and pauses the login music for it. From then on the
 * player's events lead: the first frame uncovers the picture and moves the boot on, and the end of
 * the film or the close button leads to closeEvent.
 */
#include "boot/OpenMVMediator.h"

#include "boot/BootNotes.h"
#include "boot/GameFsm.h"
#include "boot/OwnNotes.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextureImage.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/input/PointerClickListener.h"
#include "util/DebugUtil.h"

namespace G {

OpenMVMediator::OpenMVMediator() : WindowMediator(NAME) {
  On(NotificationConstant::OPEN_MV_SHOW, &OpenMVMediator::showView);
}

void OpenMVMediator::showView() {
  SoundUtil::pauseLoginSound();
  view.Open({.path = OpenMVView::kTemplate, .layer = CanvasLayerOption::Loading, .animation = true},
            [this](OpenMVView&, bool fresh) {
              // Only a fresh window is bound; binding one twice would run each handler twice.
              if (fresh) BindEvent();
            });
}

void OpenMVMediator::BindEvent() {
  Click(view->btnClose, [this] { closeEvent(); });
  Click(view->videoSurface, [this] { view->btnClose->Node().SetActive(true); });
  view->media->happened.Add(this, &OpenMVMediator::OnVideoEvent);
}

void OpenMVMediator::OnVideoEvent(engine::VideoEvent et) {
  if (et == engine::VideoEvent::Finished) closeEvent();
  // Without the film there is nothing to tap, and nothing that ends.
  if (et == engine::VideoEvent::Error && view) view->btnClose->Node().SetActive(true);
  if (et == engine::VideoEvent::FirstFrame) {
    if (view) view->ShowVideoSurface(true);
    // Sent when the picture begins, not when the film ends: the boot goes on behind it.
    GameFsm::SendEvent({}, GameFsm::LOAD_OPEN_VIDEO_END);
  }
  DebugUtil::log("Event: " + std::string(EnumName(et)), DebugUtil::INFO);
}

void OpenMVMediator::closeEvent() {
  // The button and the end of the film both lead here, so the window may be gone already; the
  // loading screen is told to close in either case.
  if (view) {
    view.Close(true, true);
    SoundUtil::resumeLoginSound();
  }
  SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
}

}  // namespace G
