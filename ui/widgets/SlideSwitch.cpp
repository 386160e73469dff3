/*
 * Makes on/off switches from a template and flips them on a click. AddSlideSwitch places a new one
 * in its starting state at once, without a slide or a callback. After that a click runs Toggle,
 * which swaps the backgrounds first, then slides the knob and reports the new state when it
 * arrives.
 */
#include "ui/widgets/SlideSwitch.h"

#include "engine/motion/Tween.h"
#include "engine/widgets/Button.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/input/PointerClickListener.h"

namespace G {

void SlideSwitch::Fields(Binder& b) {
  b.Part(button_, "");
  b.Part(SliderTrans, "BarImg");
  b.Part(OpenBgObj, "OpenBg");
  b.Part(CloseBgObj, "CloseBg");
}

Ref<SceneNode> SlideSwitch::AddSlideSwitch(const Ref<SceneNode>& template_, const Ref<SceneNode>& parent,
                                           bool initSwitch, Callback callFunc) {
  const auto node = SceneNode::Copy(template_, parent);
  const auto made = node->GetOrAdd<SlideSwitch>();
  made->EventCallback = std::move(callFunc);
  made->Show(initSwitch);
  made->SliderTrans->Transform().SetLocalPosition({initSwitch ? 17.0f : -17.0f, 0, 0});
  node->Transform().SetLocalPosition({});
  Click(made->button_, [made] { made->Toggle(); });
  return node;
}

Ref<SceneNode> SlideSwitch::AddSlideSwitch(const Ref<SceneNode>& parent, bool initSwitch, Callback callFunc) {
  return AddSlideSwitch(ResourcesMgr::Load<SceneNode>(SlideSwitch::kTemplate), parent, initSwitch, std::move(callFunc));
}

void SlideSwitch::Show(bool on) {
  on_ = on;
  OpenBgObj->SetActive(on);
  CloseBgObj->SetActive(!on);
}

// Clicks during the slide are dropped, so each slide ends in one callback. on_ changes before the
// knob moves: SwitchState already gives the new value while EventCallback is still to come.
void SlideSwitch::Toggle() {
  if (IsMoveing) return;
  IsMoveing = true;
  Show(!on_);
  engine::Tween::MoveLocal(SliderTrans, engine::Axis::X, on_ ? 19 : -19, 0.08f, {.onComplete = [self = RefTo(this)] {
                             self->IsMoveing = false;
                             if (self->EventCallback) self->EventCallback(self->on_);
                           }});
}

}  // namespace G
