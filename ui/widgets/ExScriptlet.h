#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A guide trigger that a window sends each time it is shown.
class ExNoviceTrigger : public Component {
 public:
  int Trigger = 0;
  float SecDelayInvoke = 0;

 protected:
  void Fields(Binder& b) override;
};

// Base of components that also want a call each second. A `Frame` of their own replaces both hooks.
class ExScriptlet : public Component {
 public:
  virtual void UpdatePerSecond() {}
  virtual void UpdateInternal() {}

  // After the delay that the trigger carries.
  static void SendNoviceTrigger(const Ref<ExNoviceTrigger>& trigger);
  static void SendNoviceTrigger(int trigger);

 protected:
  void Frame() override;

 private:
  float time_ = 0;
};

}  // namespace G
