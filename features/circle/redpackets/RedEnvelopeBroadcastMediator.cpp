/*
 * Opens a bar when a red packet is announced, and closes it on a press or when its countdown ends.
 * A press also sends the note that opens the list of packets, with the kind of target the packet
 * was sent to. While the camera is near, the bar is only pushed aside, so its countdown goes on
 * and it can come back.
 */
#include "features/circle/redpackets/RedEnvelopeBroadcastMediator.h"

#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeVO.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void RedEnvelopeBroadcastView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnOpenRedEnvelop, "");
  b.Part(txt, "BG/Text");
  b.Part(icon, "Icon");
}

void RedEnvelopeBroadcastView::showText(const std::string& name, const std::string& s) {
  txt->SetText(Format("[{0}]:{1}", name, s));
  // A pulse that is stopped leaves the icon at whatever size it had, so the size is reset before
  // the next endless swing between 1 and 0.85.
  pulse_.Kill();
  icon->Transform().SetLocalScale(Vector3::One);
  pulse_ = Tween::Scale(icon, Vector3::One * 0.85f, 0.4f, {.loops = -1, .thereAndBack = true});
}

// Changes x alone, as resetPos does, so the height set in the template survives both.
void RedEnvelopeBroadcastView::moveLeft() { Node().Rect()->SetAnchored({1000, Node().Rect()->Anchored().y}); }

void RedEnvelopeBroadcastView::resetPos() { Node().Rect()->SetAnchored({0, Node().Rect()->Anchored().y}); }

RedEnvelopeBroadcastMediator::RedEnvelopeBroadcastMediator() : WindowMediator("RedEnvelopeBroadcastMediator") {
  On(NotificationConstant::RED_ENVELOPE_BROADCAST_UI_OPEN, &RedEnvelopeBroadcastMediator::Show);
  On(NotificationConstant::CAMREA_DISTANCE_CHANGE, &RedEnvelopeBroadcastMediator::OnCameraDistance, When::Live);
}

void RedEnvelopeBroadcastMediator::Show(const Ptr<RedEnvelopeBroadCastVO>& vo) {
  constexpr float kSeconds = 15;
  // Below the windows: it comes unasked.
  view.Open({.path = RedEnvelopeBroadcastView::kTemplate, .layer = CanvasLayerOption::Main, .animation = true},
            [this, vo](RedEnvelopeBroadcastView& v, bool) {
              Click(v.btnOpenRedEnvelop, [this, vo] {
                // Runs long after Show has returned, hence the captured copy of vo.
                view.Close(true, true);
                SendNotification(NotificationConstant::RED_ENVELOPE_UI_OPEN, vo->sentType);
              });
              v.showText(vo->name, vo->content);
              GameCDMgr::Instance()
                  .startCDTimer(GameCDMgr::redenvelopeBroadCloseCD, kSeconds)
                  ->addTimeEndListener(this, {this, &RedEnvelopeBroadcastMediator::OnTimeUp});
              // Notes tell only of changes, so a bar that opens while the camera is near already
              // has to ask.
              if (IsCameraNear()) v.moveLeft();
            });
}

void RedEnvelopeBroadcastMediator::OnTimeUp(GameCD&) {
  if (view) view.Close(true, true);  // a new bar that is still on its way may come
}

void RedEnvelopeBroadcastMediator::OnCameraDistance() { IsCameraNear() ? view->moveLeft() : view->resetPos(); }

// If the camera or its rotating part isn't there yet, it counts as far and the bar stays in sight.
bool RedEnvelopeBroadcastMediator::IsCameraNear() {
  const auto& camera = CameraController::instance;
  return camera && camera->rotateCamera && camera->rotateCamera->getDistanceState() == CameraDistanceType::near;
}

}  // namespace G
