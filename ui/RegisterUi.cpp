#include "ui/ActivityIndicatorView.h"
#include "ui/ExtendImage.h"
#include "ui/MessageBoxView.h"
#include "ui/PressListeners.h"
#include "ui/RenderTextureKit.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"

namespace G {

void RegisterUi() {
  engine::Register<ActivityIndicatorView>("ActivityIndicatorView", {"Template/ActivityIndicatorView"});
  engine::Register<EasyUISettings>("EasyUISettings");
  engine::Register<ExNoviceTrigger>("ExNoviceTrigger");
  engine::Register<ExtendImage>("ExtendImage");
  MessageBoxView::Register();
  engine::Register<RenderTextureKit>("RenderTextureKit");
  engine::Register<RepeatPressEventTrigger>("RepeatPressEventTrigger");
  engine::Register<ScaleButton>("ScaleButton");
  engine::Register<UIManager>("UIManager");
  engine::Register<UIViewLoader>("UIViewLoader");
}

}  // namespace G
