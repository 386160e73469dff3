#include "world/actions/PoseEffect.h"

#include "world/Ground.h"

namespace G {

float PoseEffect::LashLength() const { return lashSpeed * kHundredth * lashTime * kMillisecond; }

void PoseEffect::Fields(JsonFields& f) {
  f("id", id);
  f("actionId", actionId);
  f("straightTime", straightTime);
  f("lashSpeed", lashSpeed);
  f("lashMode", lashMode);
  f("lashDelay", lashDelay);
  f("lashTime", lashTime);
  f("stopMode", stopMode);
  f("stopByExternalPos", stopByExternalPos);
  f("canCrossDiffNav", canCrossDiffNav);
  f("stepHeight", stepHeight);
  f("syncMode", syncMode);
}

}  // namespace G
