#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Saves a numbered picture of every frame. The key C starts and stops it.
class AVRecorder : public Component {
 protected:
  void Frame() override;

 private:
  bool Stoped = true;
  int frameNum = 0;
};

}  // namespace G
