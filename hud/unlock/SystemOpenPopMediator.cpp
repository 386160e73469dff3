/*
 * Announces newly opened features one at a time. A notification makes the mediator open its
 * window, take the first id off the proxy's queue and show its texts, while a copy of the icon on
 * the main screen flies to the feature's button by itself. The window closes after its delay; the
 * icon lives on and at its end sends the same notification, which starts the next announcement.
 * While isAnim is set, such notifications are ignored and the queue stays as it is.
 */
#include "hud/unlock/SystemOpenPopMediator.h"

#include "config/StaticGroup.h"
#include "config/records/OpenSystemPo.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/Facade.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void OpenItemView::Fields(Binder& b) {
  b.Part(icon, "");
  b.Part(canvas, "");
  b.Op("FindFlyTo", &OpenItemView::FindFlyTo);
}

void OpenItemView::PerformAction(int feature, std::string desPath) {
  feature_ = feature;
  path = std::move(desPath);
  startPos = Node().Transform().Position();
  CallLater("FindFlyTo", flyTime);
}

// Without a button to fly to it only fades, so that the next feature still gets its turn.
void OpenItemView::FindFlyTo() {
  animTime = 0;
  Facade::SendNotification(NotificationConstant::MAINUI_SYSTEM_OPEN_ANIM_START, feature_);
}

// In a fight the new entry stays folded away, behind the button that unfolds it.
Ref<SceneNode> OpenItemView::Goal() const {
  const auto button = World::Find(path);
  if (button || path.find("/GrowthEntry/") == path.npos) return button;
  return World::Find("EasyUI/CanvasLayers/Main/MainView/RightCenter/BtnSwitchFunction");
}

void OpenItemView::Frame() {
  if (!animTime) return;
  // Looked up again each frame until it is found, so a button that appears late still becomes the
  // target.
  if (!flyTo) flyTo = Goal();
  // Taken before the time advances, so that only the frame that crosses flyTime reports the
  // arrival: the step from 0.99 to 1.01 does, the one from 1.01 to 1.03 doesn't.
  const bool flies = *animTime <= flyTime;
  *animTime += Clock::DeltaTime();
  if (flyTo) Node().Transform().SetPosition(Lerp(startPos, flyTo->Transform().Position(), *animTime));
  // A step per frame, not per second: an alpha of 1 needs 100 frames, about 1.7 seconds at 60
  // frames a second.
  if (*animTime > flyTime) canvas->alpha = std::max(0.0f, canvas->alpha - 0.01f);
  if (flies && *animTime > flyTime) {
    Facade::SendNotification(NotificationConstant::MAINUI_SYSTEM_OPEN_SET_POS, feature_);
  }
  if (*animTime < kLifeTime) return;
  Destroy(RefTo(&Node()));
  Facade::SendNotification(NotificationConstant::MAINUI_SYSTEM_OPEN_SHOW);
}

void SystemOpenPopView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(root, "Root");
  b.Part(btnClose, "BtnClose");
  b.Part(txt, "BG/Text");
  b.Part(txtName, "TxtName");
  b.Part(iconTemplate, "Icon");
}

void SystemOpenPopView::showText(const OpenSystemPo& feature) const {
  txt->SetText(feature.des());
  txtName->SetText(feature.name());
}

// The copy hangs on the main screen, and so outlives this window.
void SystemOpenPopView::showIconInCenter(const OpenSystemPo& feature) const {
  constexpr float kHeight = 55;
  const auto item = SceneNode::Copy(iconTemplate, MainMediator::Instance()->view.Node());
  SceneNode& node = item->Node();
  node.SetName("SystemOpenItem");
  node.SetActive(true);
  // Must come before PerformAction, which keeps the current position as the start of the flight.
  node.Rect()->SetAnchored({root->Transform().Position().x, kHeight});
  item->PerformAction(feature.id, Format("EasyUI/CanvasLayers/Main/{0}", feature.templateLocation));
  if (!feature.icon.Empty()) item->icon->SetSprite("SystemOpenLoad", feature.icon.Text());
}

void SystemOpenPopView::playAnim() { Tween::Scale(RefTo(&Node()), Vector3::One, 1); }

SystemOpenPopMediator::SystemOpenPopMediator() : WindowMediator("SystemOpenPopMediator") {
  On(NotificationConstant::MAINUI_SYSTEM_OPEN_SHOW, &SystemOpenPopMediator::ShowView);
  DataModelManager::RegisterDataModel(this);
}

void SystemOpenPopMediator::ShowView() {
  if (isAnim || SystemOpenProxy::Instance()->queWaitToShowSystem.empty()) return;
  // Set before the window is there, or a second notification in the meantime would open it again.
  isAnim = true;
  view.Open({.path = SystemOpenPopView::kTemplate, .layer = CanvasLayerOption::Dynamic, .animation = true},
            [this](SystemOpenPopView& v, bool) {
              // This leaves isAnim set until the delay has run out, so closing early doesn't bring
              // the next feature early.
              Click(v.btnClose, [this] { closeView(); });
              showWaitToShowSystemView();
            });
}

void SystemOpenPopMediator::showWaitToShowSystemView() {
  const auto end = [this] {
    closeView();
    isAnim = false;
  };
  auto& waiting = SystemOpenProxy::Instance()->queWaitToShowSystem;
  // A Reset of the proxy while the window was opening can have emptied the queue.
  if (waiting.empty()) return end();
  const auto feature = Find<OpenSystemPo>(waiting.front());
  waiting.pop();
  RenderTextureKit::GetInstance()->DoDelayAction(end, 1);  // first, so that nothing can leave the mask up
  view->showText(*feature);
  view->showIconInCenter(*feature);
  view->playAnim();
}

}  // namespace G
