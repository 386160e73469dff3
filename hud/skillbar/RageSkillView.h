#pragma once

#include "hud/skillbar/MainUISkillView.h"

namespace G {

// The button of the rage skill. It fills like a bowl of water, and can be pressed when it is full.
class RageSkillView : public MainUISkillView {
 public:
  Ref<CircleImage> imgColor;  // the icon in colour, as far as the rage reaches
  Ref<SceneNode> angerCircleMask, angerLineMask, imgColorMask;
  Ref<SceneNode> angerEffectCircle, angerEffectLine, angerEffectSpark, angerEffectWen;

  void updateRageEffect();
  static void removeCD();  // new rage ends the skill's cooldown

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void OnSecondsLeft(int seconds) override;
  void OnIconLoaded() override;

 private:
  static float Rage();
  void updateDisplayRage();
  void CheckGuide();
  void ShowLevel(float share);
  void ShowWater();
  void ClipWater() const;
  void ShowFull(bool full);
  static void PlayEffect(std::string_view name, const Ref<SceneNode>& root, int order, std::function<void()> done = {});

  std::optional<float> displayRage;  // follows the rage, from the first refresh on
  bool isShowAngerGuide = false;
  bool waterRequested_ = false, burstRequested_ = false;
};

}  // namespace G
