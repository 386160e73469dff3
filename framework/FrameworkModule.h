#pragma once

#include "engine/scene/Component.h"

namespace F {

// Base of the modules that the framework's root makes and drives.
class FrameworkModule : public engine::Component {
 public:
  virtual int priority() const { return 0; }
  // Every frame, with the frame's time in seconds.
  virtual void UpdateInternal(float /*delta*/) {}
  virtual void UpdatePerSecond() {}
  virtual void Close() {}
};

}  // namespace F
