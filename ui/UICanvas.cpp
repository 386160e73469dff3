/*
 * Holds the canvas of the older views and shows those views on it. `Sington` finds a view by its
 * template's name or copies the template, then puts it on the main or the sub canvas. `Show` and
 * `Hidden` switch it on and off and can keep the stack in `ViewMgr`, where the view on top is the
 * one seen.
 */
#include "ui/UICanvas.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "ui/UIViewLoader.h"

namespace G {

void UICanvas::Fields(Binder& b) {
  b.Part(UICamera, "Canvas-Camera/Camera");
  b.Part(UIMainCanvasTransform, "Canvas-Camera/Canvas");
  b.Part(scaler, "Canvas-Camera/Canvas");
  b.Part(UISubCanvasTransform, "Canvas-Camera/Canvas/Sub-Canvas");
  b.Part(OverlayMaskTransform, "Canvas-Camera/Canvas/OverlayMask");
}

Ref<UICanvas> UICanvas::Instance() {
  // A canvas already in the scene is preferred, so a second one isn't loaded beside it.
  if (!instance) instance = engine::World::FindOne<UICanvas>();
  if (!instance) instance = UIViewLoader::LoadUIView<UICanvas>(kTemplate);
  return instance;
}

void UICanvas::SetChild(const Ref<SceneNode>& viewTrans, CanvasType canvasType, bool worldPos) {
  const auto canvas = Instance();
  if (canvasType == CanvasType::SUB_CANVAS) {
    viewTrans->SetParent(canvas->UISubCanvasTransform, worldPos);
    canvas->UISubCanvasTransform->ToLast();
  } else {
    viewTrans->SetParent(canvas->UIMainCanvasTransform, worldPos);
  }
  engine::Layout::Now(canvas->UIMainCanvasTransform->Rect());
}

// The main canvas is searched first, so its view wins over one of the same name on the sub canvas.
Ref<SceneNode> UICanvas::GetView(std::string_view viewName) {
  const auto canvas = Instance();
  const auto view = canvas->UIMainCanvasTransform->Find(viewName);
  return view ? view : canvas->UISubCanvasTransform->Find(viewName);
}

Ref<ViewBase> ViewBase::Sington(std::string_view viewTemplatePath, CanvasType canvasType) {
  auto view = UICanvas::GetView(engine::Files::NameOf(viewTemplatePath));
  if (!view) view = UIViewLoader::Copy(ResourcesMgr::Load<SceneNode>(viewTemplatePath));
  if (!view) return {};
  const Vector2 place = view->NeedRect().Anchored();
  UICanvas::SetChild(view, canvasType, false);
  // Puts back the place read before `SetChild`, which changes the parent and lays out the canvas.
  view->NeedRect().SetAnchored(place);
  return view->Get<ViewBase>();
}

void ViewBase::Show(bool push) {
  if (push) {
    if (const auto top = ViewMgr::PeekView()) top->Node().SetActive(false);
    ViewMgr::PushView(RefTo(this));
  }
  Node().SetActive(true);
  Node().ToLast();
}

void ViewBase::Hidden(bool pop) {
  Node().SetActive(false);
  if (!pop) return;
  // Takes off whatever is on top, so `pop` is meant for the top view: with A below B, hiding B
  // shows A again.
  ViewMgr::PopView();
  if (const auto top = ViewMgr::PeekView()) top->Node().SetActive(true);
}

}  // namespace G
