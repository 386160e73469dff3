/*
 * Shows hit points as one plain bar or as a stack of layers. In the stack the slider holds the
 * share of the current layer, the image beneath has the colour of the next one, and a trail
 * follows the loss. Pictures are changed only when the number of whole layers does.
 */
#include "hud/headbars/LayeredHpBar.h"

#include "engine/widgets/Slider.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"

namespace G {

void LayeredHpBar::Fields(Binder& b) {
  b.Part(slider, "");
  b.Part(beneath, "Fill Area/BgXue");
  b.Part(trail, "Fill Area/SliderChange");
  b.Part(trailFill, "Fill Area/SliderChange/Fill Area/Fill");
  b.Part(fill, "Fill Area/Fill");
  b.Part(restHp, "RestHp");
  b.Part(txtRestHp, "RestHp/Text");
}

void LayeredHpBar::ShowSingle(float share) {
  HideParts(beneath, trail, restHp);
  Paint(*fill, kSingleColour);
  // Makes the next ShowLayers paint again and bring back the parts hidden here.
  paintedLayer_.reset();
  slider->SetValue(share);
}

void LayeredHpBar::ShowLayers(int bossUid, float share, int layers) {
  // A share of 0.25 with 10 layers leaves 2.5: two whole layers, a slider at 0.5 and the label 3.
  const float left = std::max(share, 0.0f) * static_cast<float>(layers);
  const int whole = ToInt(left);
  if (paintedLayer_ != whole) PaintLayer(whole);
  slider->SetValue(left - static_cast<float>(whole));
  // NextTrail reads the slider, so its value has to be set before.
  trail->SetValue(NextTrail(bossUid, whole));
  txtRestHp->SetText(std::to_string(ToInt(std::ceil(left))));
}

void LayeredHpBar::Paint(ExtendImage& image, int colour) {
  image.SetSprite("BossXueTiao", Format("boss_xuetiao_0{0}", colour));
}

void LayeredHpBar::PaintLayer(int wholeLayers) {
  paintedLayer_ = wholeLayers;
  ShowPart(trail, true);
  ShowPart(restHp, true);
  ShowPart(beneath, wholeLayers > 0);
  if (wholeLayers > 0) Paint(*beneath, (wholeLayers - 1) % kColours + 1);
  Paint(*fill, wholeLayers % kColours + 1);
  Paint(*trailFill, kTrailColour);
}

float LayeredHpBar::NextTrail(int bossUid, int wholeLayers) {
  constexpr float kEase = 0.1f;
  const float value = slider->Value();
  if (const auto last = std::exchange(lastLockBossUid, bossUid); last != bossUid) return last ? value : 1;
  if (std::exchange(lastHpCount, wholeLayers) != wholeLayers) return 1;
  // Each call closes a tenth of the gap: from 0.8 towards 0.5 it goes to 0.77.
  return value == 0 ? 0 : std::lerp(trail->Value(), value, kEase);
}

}  // namespace G
