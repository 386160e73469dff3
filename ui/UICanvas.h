#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class Camera;
class CanvasScale;
}  // namespace engine

namespace G {

enum class CanvasType { MAIN_CANVAS, SUB_CANVAS };

// The canvas of the older views. Made on first use.
class UICanvas : public Component {
 public:
  static constexpr char kTemplate[] = "UI/UICanvas";

  static Ref<UICanvas> Instance();

  Ref<Camera> UICamera;
  Ref<SceneNode> UIMainCanvasTransform, UISubCanvasTransform, OverlayMaskTransform;
  Ref<CanvasScale> scaler;  // of the main canvas

  static void SetChild(const Ref<SceneNode>& viewTrans, CanvasType canvasType, bool worldPos);
  static Ref<SceneNode> GetView(std::string_view viewName);

 protected:
  void Fields(Binder& b) override;

 private:
  static inline Ref<UICanvas> instance;
};

// Base of the older views: one object for each template.
class ViewBase : public Component {
 public:
  static Ref<ViewBase> Sington(std::string_view viewTemplatePath, CanvasType canvasType);
  void Show(bool push);
  void Hidden(bool pop);
};

// The stack of the older views.
class ViewMgr {
 public:
  static void PushView(const Ref<ViewBase>& view) { viewStack.push_back(view); }
  static Ref<ViewBase> PeekView() { return viewStack.empty() ? nullptr : viewStack.back(); }
  static void PopView() {
    if (!viewStack.empty()) viewStack.pop_back();
  }

 private:
  static inline std::vector<Ref<ViewBase>> viewStack;
};

}  // namespace G
