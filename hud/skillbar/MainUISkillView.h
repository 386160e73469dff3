#pragma once

#include "engine/scene/Component.h"
#include "hud/skillbar/ButtonEffect.h"

namespace G {

class CircleImage;
class GameCD;
class SkillTouchController;
struct NewSkillPo;
struct SkillSeatPo;

// A button of the skill bar: its icon, its lock and its cooldown.
class MainUISkillView : public Component {
 public:
  Ref<Button> button;
  Ref<SkillTouchController> skillTouch;
  Ref<CircleImage> img;
  Ref<Image> skillCDImage;
  Ref<Text> txtSkillCD, txtOpenLv;
  Ref<SceneNode> tranLock, empty;
  std::function<void()> onCDOver;  // is to call one of the two below

  void refreshSkill(const Ptr<GameCD>& cd);  // may be none
  void cdOver();
  void lockCDOver();  // it stays unusable

  // Both rows may be none. The rage skill has no seat.
  void refreshSkillLock(int curLv, Row<SkillSeatPo> skillSeat, Row<NewSkillPo> skillPo, int clan, bool showOpenLv);
  void showLockSkill(bool value);  // by a buff

 protected:
  static constexpr int kSegments = 180;

  void Fields(Binder& b) override;
  void Created() override;

  virtual void showSkillCD(bool running);
  virtual void OnSecondsLeft(int /*seconds*/) {}
  virtual void OnIconLoaded() {}

 private:
  void onSKillCD(GameCD& cd);
  void OnCooledDown(GameCD& cd);
  void showSkillCDText(int seconds);
  static void PlayIfInFront(ButtonEffect& effect);
  void ShowSkill(const NewSkillPo& skill, int clan);
  void ShowWithoutSkill(bool locked);

  Ptr<GameCD> thisCD;  // the one that it shows
  ButtonEffect startEffect{"UI_skill02"}, endEffect{"UI_skillcd02"};
  std::optional<int> _left;  // as last written
};

// Its background shines while it is ready.
class DodgeSkillView : public MainUISkillView {
 public:
  Ref<Image> bg;
  Ref<Material> dodgeMat;

 protected:
  void Fields(Binder& b) override;
  void showSkillCD(bool running) override;
};

}  // namespace G
