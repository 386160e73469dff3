/*
 * Splits hit points into equal layers and draws the one they are in. There are two ways in:
 * initData only stores a target, which the two endless routines started on enabling approach frame
 * by frame, while SetHealthValueText and UpdateHealthBar write to the images at once. Both end in
 * setBarState, which sets the number and the colours.
 */
#include "hud/headbars/BossHealthBar.h"

#include "engine/scene/Clock.h"
#include "ui/Widgets.h"

namespace G {

void BossHealthBar::Fields(Binder& b) {
  b.Part(ChangeColorNextBg, "BossHealthNextBg");
  b.Part(ChangeColorSlow, "BossHealthSlow");
  b.Part(ChangeColorFast, "BossHealthFast");
  b.Part(HealthLight, "HealthLight");
  b.Part(HpTxt, "HpTxt");
}

void BossHealthBar::Created() { ChangeColorSlow->SetFillAmount(0); }

// With 100 points in 3 layers each holds 34; rounded down to 33, full health would land in a
// fourth layer.
std::int64_t BossHealthBar::PerLayer(std::int64_t maxHp, int num) {
  const int layers = std::max(num, 1);
  return std::max<std::int64_t>((maxHp + layers - 1) / layers, 1);  // rounded up, or a rest would be one more
}

// Counting from curHp - 1 keeps a just filled layer full: at 34 a layer, 34 points are layer 1 at
// rate 1, and 35 are layer 2 at 1/34.
int BossHealthBar::calIndex(std::int64_t curHp, std::int64_t maxHp, int num) {
  return curHp < 1 ? 0 : static_cast<int>((curHp - 1) / PerLayer(maxHp, num) + 1);
}

float BossHealthBar::calRate(std::int64_t curHp, std::int64_t maxHp, int num) {
  const auto per = PerLayer(maxHp, num);
  return curHp < 1 ? 0 : static_cast<float>((curHp - 1) % per + 1) / static_cast<float>(per);
}

// Seven colours go round: 7 gives 7, 8 gives 1 again. Index 0 is raised to 1.
std::string BossHealthBar::getSpriteByIndex(int index) {
  constexpr int kColours = 7;
  return Format("hpFast_Boos_{0}", (std::max(index, 1) - 1) % kColours + 1);
}

void BossHealthBar::initData(std::int64_t curHp, std::int64_t maxHp, int num) {
  curGrade = calIndex(curHp, maxHp, num);
  curRate = calRate(curHp, maxHp, num);
  maxNum = num;
  setHealthLightPos();
}

void BossHealthBar::starAnim() {
  StopRoutines();
  StartRoutine(playAnim(ChangeColorFast, fastSpeed));
  StartRoutine(playAnim(ChangeColorSlow, slowSpeed * Clock::SmoothDelta()));
}

Routine BossHealthBar::playAnim(Ref<Image> bar, float speed) {
  const bool leads = bar == ChangeColorFast;
  int index = curGrade;
  float rate = curRate;
  while (true) {
    rate -= speed;
    // Only a target in a lower layer lets the fill wrap. From layer 3 at 0.3, a step of 0.8 gives
    // -0.5, which becomes layer 2 at 0.5.
    if (rate <= 0 && curGrade < index) {
      --index;
      if (leads || index > 0) rate += 1;  // below the last layer the trail stays empty
    }
    // Having reached or passed the target, the fill snaps onto it. At rest this undoes each
    // frame's step, so the loop can go on and pick up the next initData.
    if (curGrade >= index && rate <= curRate) {
      index = curGrade;
      rate = curRate;
    }
    bar->SetFillAmount(rate);
    if (leads) setBarState(index);
    co_await NextFrame();
  }
}

void BossHealthBar::SetHealthValueText(int curValue, int maxValue, int layers) {
  bloodIndex = layers;
  ShowLayer(calIndex(curValue, maxValue, layers), calRate(curValue, maxValue, layers));
  setHealthLightPos();
}

void BossHealthBar::UpdateHealthBar(int curValue, int maxValue, int lastValue) {
  if (lastValue <= 0) return;
  if (curValue < lastValue) return ChangeColorSlow->SetFillAmount(ChangeColorFast->FillAmount());
  ShowLayer(calIndex(curValue, maxValue, bloodIndex), calRate(curValue, maxValue, bloodIndex));
}

void BossHealthBar::ShowLayer(int index, float rate) {
  ChangeColorFast->SetFillAmount(rate);
  ChangeColorSlow->SetFillAmount(0);
  setBarState(index);
}

void BossHealthBar::setBarState(int index) {
  ShowPart(ChangeColorNextBg, index > 1);
  ShowPart(ChangeColorFast, index > 0);
  HpTxt->SetText(Format("X{0}", index));
  // playAnim comes here every frame, so the sprites are set only when the layer changes.
  if (std::exchange(colouredIndex_, index) == index) return;
  ShowSprite(ChangeColorNextBg, "BossXueTiao", getSpriteByIndex(index - 1));
  ShowSprite(ChangeColorFast, "BossXueTiao", getSpriteByIndex(index));
}

void BossHealthBar::setHealthLightPos() {
  constexpr float kWidth = 193;
  // The fill runs from the left edge of a centred bar: half full gives x 0, full gives 96.5.
  HealthLight->Node().Transform().SetLocalPosition({(ChangeColorFast->FillAmount() - 0.5f) * kWidth, 0, 0});
}

}  // namespace G
