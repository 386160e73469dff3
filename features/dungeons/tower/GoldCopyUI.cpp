/*
 * Shows the floor banner and plays the drum of floor numbers. RollTo labels four lines that stay
 * above the opening, and Spin drops copies of them at a slowing pace until ComeToRest stops one
 * inside. The fade that follows sends the note that closes the window or opens the settlement.
 * Each roll begins with StopRolling, which ends the routine and the fade of the one before and
 * destroys its copies.
 */
#include "features/dungeons/tower/GoldCopyUI.h"

#include "engine/canvas/FadeGroup.h"
#include "engine/motion/Tween.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"

namespace G {

void GoldCopyUI::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btn_leave, "BtnLeave");
  b.Part(gb_result, "Result");
  b.Part(txt_floorNextNum, "Result/NextFloor");
  b.Part(cg_curFloor, "Banner");
  b.Part(txt_floorNum, "Banner/Floor");
  b.Part(txt_prompt, "Banner/Prompt");
  b.Part(gb_animation, "Counter");
  b.Part(cg_curAnimation, "Counter");
  b.Part(txt_prompt1, "Counter/Prompt");
  b.Part(txt_animation1, "Counter/Drum/Line1");
  b.Part(txt_animation2, "Counter/Drum/Line2");
  b.Part(txt_animation3, "Counter/Drum/Line3");
  b.Part(txt_animation4, "Counter/Drum/Line4");
}

void GoldCopyUI::Prepare() {
  StopRolling();
  HideParts(gb_result, gb_animation);
  cg_curFloor->alpha = cg_curAnimation->alpha = 0;
  txt_floorNextNum->SetText("");
  Localize(txt_prompt, 22500301);
  Localize(txt_prompt1, 22500302);
  Localize(txt_animation2, 22500303);
}

void GoldCopyUI::ShowBanner(int floor) {
  Localize(txt_floorNum, 22500304, floor);
  cg_curFloor->alpha = 1;
  Tween::Fade(cg_curFloor, 0, 2, {.delay = kShownSeconds});
}

// It would close the window in the middle of what comes next.
void GoldCopyUI::StopRolling() {
  StopRoutine(spin_);
  Tween::KillAll(cg_curAnimation);
  for (const auto& copy : std::exchange(copies_, {})) Destroy(copy);
}

void GoldCopyUI::RollTo(int nextFloor, bool isEnd) {
  StopRolling();
  cg_curAnimation->alpha = 1;
  ShowPart(gb_animation, true);
  Localize(txt_animation3, FloorTrial::kFloorText, nextFloor);
  Localize(txt_animation1, FloorTrial::kFloorText, nextFloor - 1);
  // This line shows the floor that was just cleared. Normally that is nextFloor - 1; on the last
  // roll the mediator has counted one further, so 7 gives 5.
  Localize(txt_animation4, FloorTrial::kFloorText, nextFloor - (isEnd ? 2 : 1));
  for (const auto& line : {txt_animation1, txt_animation2, txt_animation3, txt_animation4}) {
    line->Node().Transform().SetLocalPosition({kX, kAbove, 0});
  }
  // A copy is taken because the line itself gets a new text during the spin, while the copy must
  // go on showing the cleared floor.
  const auto standing = CopyOf(txt_animation4);
  standing->Transform().SetLocalPosition({kX, kInside, 0});
  spin_ = StartLasting(Spin(standing, nextFloor, isEnd));
}

Ref<SceneNode> GoldCopyUI::CopyOf(const Ref<Text>& line) {
  return copies_.emplace_back(SceneNode::Copy(RefTo(&line->Node()), line->Node().Parent()));
}

void GoldCopyUI::Drop(const Ref<Text>& line, float y) { Tween::MoveLocal(CopyOf(line), Axis::Y, y, kFallSeconds); }

Routine GoldCopyUI::Spin(Ref<SceneNode> standing, int nextFloor, bool isEnd) {
  struct Stretch {
    int lines;
    float period;
  };
  // These 28 drops take 3.88 seconds. A fall lasts 0.3 seconds, longer than any of the periods, so
  // several lines are in motion at once.
  static constexpr Stretch kSlowingDown[] = {{10, 0.1f}, {6, 0.13f}, {6, 0.16f}, {6, 0.19f}};
  constexpr float kFirstStep = 0.1f;
  const std::array lines{txt_animation3, txt_animation1, txt_animation2};

  co_await Seconds(1);
  Tween::MoveLocal(standing, Axis::Y, kBelow, kFirstStep);
  Drop(txt_animation2);
  // Safe to relabel only after the standing copy was made; from here on it is the line on which an
  // ordinary roll stops.
  Localize(txt_animation4, 19911121, nextFloor);
  co_await Seconds(kFirstStep);
  std::size_t dropped = 0;
  for (const Stretch& stretch : kSlowingDown) {
    for (int i = 0; i < stretch.lines; ++i) {
      // Goes round the next floor, the cleared floor and the closing text; the 28th drop is the
      // next floor again.
      Drop(lines.at(dropped++ % lines.size()));
      co_await Seconds(stretch.period);
    }
  }
  ComeToRest(isEnd);
}

void GoldCopyUI::ComeToRest(bool isEnd) {
  Drop(isEnd ? txt_animation2 : txt_animation4, kInside);
  const auto report = [isEnd] {
    NoteSender::SendNotification(isEnd ? NotificationConstant::ACTIVITY_GOLDCOPY_SHOW_PASS_UI
                                       : NotificationConstant::ACTIVITY_GOLDCOPY_CLOSE_UI);
  };
  // The note goes out when the fade completes, 4 seconds after the last line starts to fall.
  // Killing the fade is therefore enough to hold it back.
  Tween::Fade(cg_curAnimation, 0, 1, {.delay = kShownSeconds, .onComplete = report});
}

}  // namespace G
