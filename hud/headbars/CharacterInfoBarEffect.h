#pragma once

#include "engine/motion/Tween.h"
#include "util/Names.h"

namespace G {

// One glow around a high rank. Each begins somewhere in its cycle, so that they don't blink in step.
class CharacterInfoBarEffect : public Component {
 protected:
  void Fields(Binder& b) override;
  void Enabled() override { StartRoutine(Glow()); }

 private:
  Routine Glow();
  Routine FadeTo(float alpha, float seconds);

  Ref<Image> image;
  Tween tween;
};

}  // namespace G
