#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A colour over the whole screen, for stories that fade from black and to it. Goes with the end of a fade-in.
class FadeInOut : public Component {
 public:
  Color color = Color::White;
  int fadeDir = -1;  // 1: fading out

  void fadeIn(float time);
  void fadeOut(float time);  // the screen stays covered

 protected:
  void DebugGui() override;

 private:
  void Fade(float from, float to, float time);

  float alpha = 1;
  Tween fade_;
};

}  // namespace G
