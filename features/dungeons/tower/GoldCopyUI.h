#pragma once

#include "engine/scene/Routine.h"
#include "ui/BaseUIView.h"

namespace G {

// Inside the gold tower: a banner when a floor begins, and a drum of floor numbers that spins when it is cleared.
class GoldCopyUI : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/GoldCopyUI/GoldCopyUI";
  Ref<Button> btn_leave;  // at once, without a question
  Ref<SceneNode> gb_result, gb_animation;
  Ref<FadeGroup> cg_curFloor, cg_curAnimation;
  Ref<Text> txt_floorNum, txt_floorNextNum, txt_prompt, txt_prompt1;
  // The lines of the drum wait above its opening, and copies of them fall through it: the floor that was cleared, the
  // closing text, the next floor, and the line on which it starts and stops.
  Ref<Text> txt_animation1, txt_animation2, txt_animation3, txt_animation4;

  void Prepare();
  void ShowBanner(int floor);
  // The last roll stops on the closing text and leads to the settlement; any other closes the window.
  void RollTo(int nextFloor, bool isEnd);

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr float kX = 50, kAbove = 32, kInside = -5, kBelow = -42;
  static constexpr float kFallSeconds = 0.3f, kShownSeconds = 3;

  Ref<SceneNode> CopyOf(const Ref<Text>& line);
  void Drop(const Ref<Text>& line, float y = kBelow);
  void StopRolling();
  Routine Spin(Ref<SceneNode> standing, int nextFloor, bool isEnd);
  void ComeToRest(bool isEnd);

  RoutineHandle spin_;
  std::vector<Ref<SceneNode>> copies_;
};

}  // namespace G
