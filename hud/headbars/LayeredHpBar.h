#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// A boss's hit points on a slider, one coloured layer at a time, with a trail that eases after it.
class LayeredHpBar : public Component {
 public:
  Ref<Slider> slider, trail;
  Ref<ExtendImage> fill, beneath, trailFill;
  Ref<SceneNode> restHp;
  Ref<Text> txtRestHp;

  void ShowSingle(float share);
  // To be called each frame.
  void ShowLayers(int bossUid, float share, int layers);

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr int kColours = 5, kSingleColour = 2, kTrailColour = 6;

  static void Paint(ExtendImage& image, int colour);
  void PaintLayer(int wholeLayers);
  float NextTrail(int bossUid, int wholeLayers);

  std::optional<int> lastLockBossUid, paintedLayer_;
  int lastHpCount = 0;
};

}  // namespace G
