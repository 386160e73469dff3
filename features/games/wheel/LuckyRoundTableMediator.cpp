/*
 * Runs a wheel whose outcome is known before the pointer moves: the proxy holds the drawn slot,
 * and the animation merely ends there. Tapping the button sends the draw request, a notification
 * then starts the turn, and the end of the tween shows the result and refreshes the button.
 * Reopening after a draw, or learning late of one, sets the pointer with a turn of zero seconds
 * through the same path.
 */
#include "features/games/wheel/LuckyRoundTableMediator.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/motion/Tween.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/games/OwnNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"
#include "ui/widgets/Claim.h"

namespace G {

void LuckyRoundTableView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Parts(slots, "Wheel/Slot{0}", 1, kMostSlots);
  b.Part(pointer, "Wheel/Pointer");
  b.Part(result, "Result");
  b.Part(rule, "Rule");
  b.Part(btnDraw, "BtnGo");
  b.Part(txtDraw, "BtnGo/Text");
  b.Part(drawn, "Drawn");
}

// Spreads the names evenly on a circle. Sine goes to x and cosine to y, so slot 0 is at the top
// and the rest follow clockwise: with 4 names, slot 1 has a quarter turn and lies at (130, 0), on
// the right.
void LuckyRoundTableView::ShowSlots(const std::vector<std::string>& names) const {
  constexpr float kRadius = 130;
  const int count = static_cast<int>(names.size());
  FillCells(slots, count, [&](Text& slot, int i) {
    const float angle = 2 * kPi * static_cast<float>(i) / static_cast<float>(count);
    slot.Box().SetAnchored(Vector2{std::sin(angle), std::cos(angle)} * kRadius);
    slot.SetText(names.at(i));
  });
}

LuckyRoundTableMediator::LuckyRoundTableMediator() : WindowMediator("LuckyRoundTableMediator") {
  On(NotificationConstant::LUCKY_ROUND_TABLE_OPEN, &LuckyRoundTableMediator::Show);
  On(NotificationConstant::LUCKY_ROUND_TABLE_DRAW_INFO, &LuckyRoundTableMediator::TakeInfo, When::Live);
  On(NotificationConstant::LUCKY_ROUND_TABLE_DRAW_AINM, &LuckyRoundTableMediator::TurnToPrize, When::Live);
}

// The first slot is the blank; an entry may name several rates.
std::vector<std::string> LuckyRoundTableMediator::SlotNames() {
  const Str rates = Param(SystemParamType::Lucky_Round_Table);
  auto names = rates.Empty() ? std::vector<std::string>() : StringUtil::Split(rates, ',');
  for (std::string& name : names) {
    std::ranges::replace(name, '|', '/');
    // Comparing addresses finds the first entry, which gets its own text; this needs the loop to
    // run by reference. An entry such as 5|10 is shown as 5/10.
    name = Localized(&name == &names.front() ? 70002695 : 70002696, name);
  }
  return names;
}

void LuckyRoundTableMediator::Show() {
  view.Open({.path = LuckyRoundTableView::kTemplate, .history = true, .animation = true},
            [this](LuckyRoundTableView& wheel, bool fresh) {
              if (fresh) {
                Click(wheel.btnClose, [this] { view.Close(true, true); });
                // Whether a prize waits is asked at the tap, so one button serves for drawing
                // first and for recharging later.
                ClickEnabled(wheel.btnDraw,
                             [this] { LuckyRoundTableProxy::Instance()->PrizeWaits() ? OpenRecharge() : Draw(); });
                wheel.ShowSlots(SlotNames());
              }
              HideParts(wheel.result);
              if (LuckyRoundTableProxy::Instance()->drawTime > 0) Turn(0);
              Refresh();
            });
}

// The draw may have gone down with the line: its prize is shown all the same.
void LuckyRoundTableMediator::TakeInfo() {
  const bool drawn = LuckyRoundTableProxy::Instance()->drawTime > 0;
  if (!drawn) HideParts(view->result);  // it was last week's
  // A turn that is still running is left alone, since a turn of zero seconds would cut it short.
  if (drawn && !view->result->Node().Active() && !Tween::IsTweening(view->pointer)) Turn(0);
  Refresh();
}

void LuckyRoundTableMediator::Refresh() {
  const auto wheel = LuckyRoundTableProxy::Instance();
  // A waiting prize counts only once the result is visible. While the pointer still runs after a
  // draw, over is true, so a refresh hides the button and doesn't give the prize away.
  const bool prizeWaits = wheel->PrizeWaits() && view->result->Node().Active();
  const bool over = wheel->drawTime > 0 && !prizeWaits;
  Localize(view->txtDraw, prizeWaits ? 21800821 : 21900261);
  Localize(view->rule, wheel->exchangeNum > 0 ? 21900150 : 21900262);
  ShowPart(view->btnDraw, !over);
  ShowPart(view->drawn, over);
  EnableButton(view->btnDraw, true);
}

void LuckyRoundTableMediator::Draw() {
  constexpr float kLongestAnswer = 3;
  // Disabled before the request goes out, so a second tap can't draw again. Refresh enables it
  // after three seconds even if no answer comes.
  EnableButton(view->btnDraw, false);
  view->Later(kLongestAnswer, [this] { Refresh(); });
  LuckyRoundTableProxy::Instance()->requestDraw();
}

void LuckyRoundTableMediator::TurnToPrize() {
  constexpr float kSeconds = 3;
  HideParts(view->result);
  Turn(kSeconds);
}

void LuckyRoundTableMediator::Turn(float seconds) {
  constexpr int kTurns = 4;
  const auto names = SlotNames();
  const int slot = LuckyRoundTableProxy::Instance()->drawSlot;
  // Also catches an empty list, where slot 0 is not below size 0, before the division and the
  // lookup.
  if (slot >= std::ssize(names)) return;
  // With 8 names and slot 2 this is 4.25 turns, or -1530 degrees: four full rounds and a quarter
  // clockwise, just where ShowSlots has put slot 2.
  const float turns = kTurns + static_cast<float>(slot) / static_cast<float>(names.size());
  // The name is copied, as the list is gone when the tween ends; the window may be closed by then,
  // too.
  const auto tell = [this, slot, name = names.at(slot)] {
    if (!view) return;
    ShowPart(view->result, true);
    Localize(view->result, slot == 0 ? 22500008 : 70002697, name);
    Refresh();
  };
  view->pointer->Transform().SetLocalEuler({});
  Tween::RotateLocal(view->pointer, {0, 0, -360 * turns}, seconds, engine::RotateMode::Past360, {.onComplete = tell});
}

}  // namespace G
