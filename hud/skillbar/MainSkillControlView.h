#pragma once

#include "hud/skillbar/ButtonEffect.h"
#include "ui/BaseUIView.h"

namespace G {

class GameCD;
class LongPressEventTrigger;
class MainUISkillView;
class RageSkillView;
class SkillMiniTipsView;

// The block of combat buttons in the lower right corner of the main screen.
class MainSkillControlView : public BaseUIView {
 public:
  static constexpr int kSkills = 4;

  std::vector<Ref<MainUISkillView>> skills;  // of the behaviours 1 to 4
  Ref<MainUISkillView> dodge;
  Ref<RageSkillView> rage;
  Ref<Button> btnSkillMain, btnJump, btnSwitch, btnHPAdd;
  Ref<LongPressEventTrigger> longPress;
  Ref<SkillMiniTipsView> skillMiniView;
  Ref<Image> imgHPBottle, imgHPCD;
  Ref<Text> txtHPBottleLeft, txtHPCD;
  Ref<SceneNode> useHpBottleTip;

  int currentHPID = 0;               // the potion on offer; 0 is none
  Event<bool> onStateChangeHandler;  // it was shown, or hidden

  Ref<MainUISkillView> ButtonOf(int behaviour) const;  // may be none
  void showSkillCD(int behaviour, const Ptr<GameCD>& cd) const;
  void showSkillMainEffect(bool stopLast);
  void lockMainSKill(bool value) const;
  void showHPBottle(int id, int num);
  void showHPBottleTip(bool value);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;
  void Disabled() override { onStateChangeHandler.Raise(false); }
  void Destroyed() override {
    BaseUIView::Destroyed();
    hpSequence.Kill();
  }

 private:
  static constexpr float kAside = 100;  // how far to the right things wait out of sight

  static bool MayJump();
  void Slide(SceneNode& button, bool& shown, bool show) const;
  void OnBottleCooling(GameCD& cd);
  void OnBottleReady(GameCD& cd);

  Ref<SceneNode> root, hpDefault, hpPotion, hpBackground;
  ButtonEffect skillMainEffect{"UI_skill01"};
  Tween entrance_, hpSequence;
  float _px = 0;  // where the jump button stands, or in battle that of the dodge
  bool _isShowJump = false, _isShowDodge = false;
  int _count = 0;  // frames since they were last looked at
};

}  // namespace G
