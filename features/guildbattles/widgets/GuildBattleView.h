#pragma once

#include "engine/motion/Tween.h"
#include "ui/BaseUIView.h"

namespace G {

// Base of the panels of a running battle between two guilds: their scores, a list that slides out of the screen, and
// the countdown to the start.
class GuildBattleView : public BaseUIView {
 public:
  Ref<Text> txtBlueName, txtBlueScore, txtRedName, txtRedScore, txtTime;
  Ref<Button> btnLeave, btnArrow;
  Ref<SceneNode> tranPlayerInfo, movePanel;

  Ref<SceneNode> countDownPanel, countDownNumber;
  Ref<Text> txtBlueGangName, txtRedGangName, txtBluePlayerCount, txtRedPlayerCount;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

  void SlideList(float foldedX);  // out of the screen, or back
  void StartCountDown(int seconds, const Str& blueGuild, const Str& redGuild);
  void RunCountDown();  // each frame
  static void DrawNumber(const Ref<SceneNode>& holder, int number, float space = 0);

 private:
  void updateDisplayTime(int seconds);

  engine::Tween tweenArrow, tweenArrowRotate;
  float countTime = 0;  // left until the start
  int lastTime = -1;    // as it is drawn
};

}  // namespace G
