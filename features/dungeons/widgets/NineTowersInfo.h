#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "util/Names.h"

namespace G {

class ItemCell;

// The main screen's panel inside the nine towers: layer, score, what the next layer pays and the time left.
class NineTowersInfo : public Component {
 public:
  Ref<Text> txtLayer, txtTime, txtScore, txtQuitTime;
  Ref<SceneNode> goInfo, goResult;
  Ref<Button> btnQuit;
  std::vector<Ref<ItemCell>> rewardList;

  void showViewInfo();
  void showViewScore();
  void showViewResult();  // and hides itself soon after

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static void ButtonQuitOnClick();
  void ShowClimbing(bool climbing);
  void ShowTimeLeft();

  int _index = 0;     // frames since the time was shown
  int _curLayer = 0;  // whose title and rewards are shown
  RoutineHandle ending_;
};

}  // namespace G
