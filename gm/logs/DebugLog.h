#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Shows memory and frame rate in a corner of the screen.
class DebugLog : public Component {
 protected:
  void Started() override;
  void Frame() override;
  void DebugGui() override;

 private:
  float _uiSize = 1;
  float _lastCalculateTime = 0;
  std::size_t _tam = 0, _trm = 0;  // allocated and reserved, in MiB
  float _fps = 0;
};

}  // namespace G
