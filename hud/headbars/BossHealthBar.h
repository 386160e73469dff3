#pragma once

#include "util/Names.h"

namespace G {

// A boss's hit points as a stack of layers. A quick fill and a slow trail work their way down to the present value.
class BossHealthBar : public Component {
 public:
  Ref<Text> HpTxt;
  Ref<Image> ChangeColorNextBg, ChangeColorSlow, ChangeColorFast, HealthLight;

  // The layer that the hit points are in, 1 for the last and 0 for none, and how full it is.
  static int calIndex(std::int64_t curHp, std::int64_t maxHp, int num);
  static float calRate(std::int64_t curHp, std::int64_t maxHp, int num);
  static std::string getSpriteByIndex(int index);

  // Where fill and trail are to go.
  void initData(std::int64_t curHp, std::int64_t maxHp, int num);
  void setData(std::int64_t curHp, std::int64_t maxHp) { initData(curHp, maxHp, maxNum); }

  // Straight onto the images.
  void SetHealthValueText(int curValue, int maxValue, int layers);
  void UpdateHealthBar(int curValue, int maxValue, int lastValue);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { starAnim(); }

 private:
  static constexpr float fastSpeed = 0.8f;  // layers in a frame
  static constexpr float slowSpeed = 0.8f;  // layers in a second

  static std::int64_t PerLayer(std::int64_t maxHp, int num);
  void starAnim();
  Routine playAnim(Ref<Image> bar, float speed);
  void ShowLayer(int index, float rate);
  void setBarState(int index);
  void setHealthLightPos();

  int curGrade = 0, maxNum = 1;
  int colouredIndex_ = 0;  // the layer whose colours are shown
  float curRate = 0;
  int bloodIndex = 1;  // the layers of the direct operations
};

}  // namespace G
