/*
 * Plays a draw over a set of boxes, with the player's token and jade kept as plain fields.
 * StartLuckyDraw pays one stake and marks a random box; StartAuto repeats it through the routine
 * Auto, a second apart, until cancel is set, be it by CancelAuto from outside or by a draw that
 * ends the series. Move, apart from this, slides transparentBox over boxList and then along the
 * path that chooseIndex has laid.
 */
#include "features/games/appraisal/goLuckyDraw.h"

#include "config/helpers/ShowTimeUtil.h"
#include "engine/core/Random.h"
#include "engine/motion/Tween.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "util/TimerMgr.h"

namespace G {

void goLuckyDraw::Fields(Binder& b) {
  b.Field(index, "index");
  b.Field(transparentBox, "transparentBox");
  b.Field(boxList, "boxList");
  b.Field(chooseBoxList, "chooseBoxList");
  b.Field(prizeList, "prizeList");
  b.Field(btnCancel, "btnCancel");
  b.Field(togUseJade, "togUseJade");
  b.Field(token, "token");
  b.Field(jade, "jade");
  b.Field(texEndTimer, "texEndTimer");
  b.Op("StartLuckyDraw", &goLuckyDraw::StartLuckyDraw);
  b.Op("StartAuto", &goLuckyDraw::StartAuto);
  b.Op("CancelAuto", &goLuckyDraw::CancelAuto);
  b.Op("chooseIndex", &goLuckyDraw::chooseIndex);
}

void goLuckyDraw::Started() {
  constexpr int kSeconds = 20;
  ShowTime(kSeconds);
  CountDown(Format("goLuckyDraw.EndTimer{0}", Node().Id()), kSeconds, [self = RefTo(this)](int left) {
    if (self) self->ShowTime(left);
    return bool(self);
  });
}

void goLuckyDraw::StartLuckyDraw() {
  if (!RequireStake()) return;
  HideMarks();
  index = engine::Random::Int(0, kBoxes);
  ShowPart(prizeList.at(index)->Child(0), true);
  DebugUtil::log(Format("===> index:{0}", index), DebugUtil::INFO);
  // Tokens go first: with 1 token and 5 jade, two draws leave 0 and 4. CanPay has made sure that
  // jade is above 0 when no token is left.
  --(token > 0 ? token : jade);
  // Tested after paying, so that Auto stops before a draw that cannot be paid for; box 0 ends the
  // series, too.
  if (!CanPay() || index == 0) CancelAuto();
}

void goLuckyDraw::StartAuto() {
  if (!RequireStake()) return;
  cancel = false;
  HideMarks();
  ShowPart(btnCancel, true);
  StopRoutine(auto_);  // one that is still winding down would hide the new marks
  auto_ = StartRoutine(Auto());
}

void goLuckyDraw::CancelAuto() {
  cancel = true;
  HideParts(btnCancel);
}

// Lays the boxes that come before the chosen one: 3, if below kBoxes, gives 0, 1 and 2, while 0 or
// kBoxes gives an empty path.
void goLuckyDraw::chooseIndex(int box) {
  chooseBoxList.clear();
  for (int i = 0; i < box % kBoxes; ++i) chooseBoxList.push_back(boxList.at(i));
}

// Three laps, each slower than the last, and then up to the chosen box.
Routine goLuckyDraw::Move() {
  struct Lap {
    float first, last;  // seconds of a move
    float pace;         // seconds from box to box, and the share by which each move comes nearer to `last`
  };
  static constexpr Lap kLaps[] = {{0.04f, 0.05f, 0.05f}, {0.05f, 0.065f, 0.05f}, {0.065f, 0.08f, 0.1f}};
  constexpr float kApproach = 0.2f;
  int number = 0;
  for (const Lap& lap : kLaps) {
    ++number;
    for (std::size_t i = 0; i < boxList.size(); ++i) {
      // In the third lap index 5 gets a share of 5 * 0.1 = 0.5, halfway from 0.065 to 0.08, hence
      // 0.0725 seconds.
      const float seconds = Lerp(lap.first, lap.last, static_cast<float>(i) * lap.pace);
      DebugUtil::log(Format("---time{0}----={1}", number, seconds), DebugUtil::INFO);
      MoveTo(*boxList.at(i), seconds);
      co_await Seconds(lap.pace);
    }
  }
  for (std::size_t i = 0; i < chooseBoxList.size(); ++i) {
    MoveTo(*chooseBoxList.at(i), kApproach);
    // As long as the move itself, so that each can end before the next begins.
    co_await Seconds(kApproach);
  }
  co_await Seconds(3);
  HideParts(transparentBox);
}

Routine goLuckyDraw::Auto() {
  while (!cancel) {
    StartLuckyDraw();
    co_await Seconds(1);
  }
  // Leaves the last mark on show for three seconds; StartAuto may cut this short.
  co_await Seconds(3);
  HideMarks();
  HideParts(btnCancel);
}

bool goLuckyDraw::CanPay() const { return token > 0 || (togUseJade->IsOn() && jade > 0); }

bool goLuckyDraw::RequireStake() const {
  if (CanPay()) return true;
  DebugUtil::log(togUseJade->IsOn() ? "弹出购买玉璧！" : "鉴宝令不足", DebugUtil::INFO);
  return false;
}

void goLuckyDraw::HideMarks() const {
  for (const auto& prize : prizeList) HideParts(prize->Child(0));
}

void goLuckyDraw::MoveTo(const SceneNode& box, float seconds) const {
  // Local positions agree only while the boxes and transparentBox share a parent.
  engine::Tween::MoveLocal(RefTo(&transparentBox->Node()), box.Transform().LocalPosition(), seconds);
}

void goLuckyDraw::ShowTime(int seconds) const {
  const auto [hh, mm, ss] = ShowTimeUtil::GetDateTime(seconds);
  texEndTimer->SetText(Format(KLocalization::GetLocalString("{0}时{1}分{2}秒"), hh, mm, ss));
}

}  // namespace G
