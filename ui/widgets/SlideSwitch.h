#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// An on/off switch with a knob that slides.
class SlideSwitch : public Component {
 public:
  static constexpr char kTemplate[] = "Template/Widget/SlideSwitchTemplate";

  using Callback = std::function<void(bool on)>;

  std::function<void(bool on)> EventCallback;

  // A new switch in the middle of the parent.
  static Ref<SceneNode> AddSlideSwitch(const Ref<SceneNode>& template_, const Ref<SceneNode>& parent,
                                       bool initSwitch = false, Callback callFunc = {});
  static Ref<SceneNode> AddSlideSwitch(const Ref<SceneNode>& parent, bool initSwitch = false, Callback callFunc = {});

  bool SwitchState() const { return on_; }

 protected:
  void Fields(Binder& b) override;

 private:
  void Toggle();
  void Show(bool on);

  Ref<Button> button_;
  Ref<SceneNode> SliderTrans, OpenBgObj, CloseBgObj;
  bool on_ = false, IsMoveing = false;
};

}  // namespace G
