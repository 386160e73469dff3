/*
 * Moves the fast fill to the new value at once and, after a slow loss, leaves the slow one at the
 * old value. Frame then lowers it until it meets the fast fill, whose amount is its goal.
 */
#include "hud/headbars/GradientAssembly.h"

#include "engine/scene/Clock.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void GradientAssembly::Fields(Binder& b) {
  b.Part(ChangeColorSlow, "ChangeColorSlow");
  b.Part(ChangeColorFast, "ChangeColorFast");
}

void GradientAssembly::SetGradientChangeValue(float from, float to, bool isSlow) {
  startChange = isSlow && from > to;
  ChangeColorFast->SetFillAmount(to);
  ChangeColorSlow->SetFillAmount(startChange ? from : to);
}

void GradientAssembly::SetFastImgColor(GradientAssemblyColor color) {
  static constexpr std::array kDigits = {4, 2, 5, 3};
  nowFastColor = color;
  // The lookup counts from 1: Red is 0, takes the first digit and gives 04, while Blue is 2 and
  // gives 05.
  const int digit = At1(kDigits, static_cast<int>(color) + 1, 2);
  ShowSprite(ChangeColorFast, "CharacterInfo", Format("juese_xuetiao_di0{0}", digit));
}

void GradientAssembly::Frame() {
  if (!startChange) return;
  const float end = ChangeColorFast->FillAmount();
  const float trail = ChangeColorSlow->FillAmount() - kTrailSpeed * Clock::DeltaTime();
  startChange = trail > end;
  ChangeColorSlow->SetFillAmount(std::max(trail, end));
}

}  // namespace G
