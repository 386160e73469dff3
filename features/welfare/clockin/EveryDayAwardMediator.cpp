/*
 * Drives the clock-in page from the current period of EveryDayAwardProxy. Show adopts the page's
 * node, and updateGetItemState then draws everything; later notifications run that pass again, or
 * only its cumulative part. The rows are rebuilt only for another period or when there are none,
 * and otherwise just get their new states. A click on a cell only sends a request.
 */
#include "features/welfare/clockin/EveryDayAwardMediator.h"

#include "engine/widgets/Slider.h"
#include "features/welfare/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/EachMinute.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"

namespace G {

EveryDayAwardMediator::EveryDayAwardMediator() : WindowMediator("EVERYDAYAWARD_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_EVERY_DAY_AWARD_VIEW, &EveryDayAwardMediator::Show);
  // This handler and the next use the view without testing it, hence When::Live.
  On(N::UPDATE_EVERY_DAY_AWARD, &EveryDayAwardMediator::updateGetItemState, When::Live);
  On(N::UPDATE_EVERY_DAY_CUMULATIVE_AWARD, &EveryDayAwardMediator::ShowCumulative, When::Live);
}

// Relies on the days coming in rising order. With rewards on days 3 and 7 and 5 days signed, the
// first gives a full share and the second GetProgressBarValue(2, 4); if that is 0.5, the bar
// stands at 1.5 / 2 = 0.75.
float EveryDayAwardMediator::Progress(const Period& period, int signedDays) {
  const auto& awards = period.cumulativeAwardItemDic;
  float shares = 0;
  int previous = 0;
  for (const auto& [day, award] : awards) {
    if (signedDays < day) {
      shares += NADUtils::GetProgressBarValue(signedDays - previous, day - previous);
      break;
    }
    ++shares;
    previous = day;
  }
  // The test for empty avoids dividing zero by zero.
  return awards.empty() ? 0 : shares / static_cast<float>(awards.size());
}

void EveryDayAwardMediator::Show(const Ref<SceneNode>& page) {
  if (view || !view.Adopt(page)) return;
  // Cells of an earlier view must go, and with none left updateGetItemState builds the rows even
  // if the period is the same. Clearing next_ lets the list scroll again.
  everyDayAwardCells.clear();
  next_ = 0;
  updateGetItemState();
  EachMinute(MediatorName(), view, [this] { view->ShowDate(EveryDayAwardProxy::GetNongLiTime()); });
}

void EveryDayAwardMediator::initPanelItems(const Period& period) {
  const auto days = ValuesOf(period.everyDayAwardItemDic);
  everyDayAwardCells.clear();
  FillRows(view->panelEveryDayAward, RefTo(&view->everyDayAwardCell->Node()), static_cast<int>(days.size()),
           [&](SceneNode& row, int i) {
             const auto cell = everyDayAwardCells.emplace_back(row.Get<EveryDayAwardCell>());
             cell->Show(days.at(i));
             // Takes the item at index i to be day i + 1. The day is captured by value because i
             // is gone by the time of the click.
             Click(cell->btnGet, [day = i + 1] { EveryDayAwardProxy::SendC2SSignClcokIn(day); });
           });
}

void EveryDayAwardMediator::updateGetItemState() {
  auto& clockIn = EveryDayAwardProxy::Instance();
  const Period& period = clockIn.Current();
  // Stores the new period while comparing the old one, so the rows are rebuilt once for each
  // change.
  const bool another = std::exchange(period_, clockIn.period) != clockIn.period;
  if (another || everyDayAwardCells.empty()) initPanelItems(period);
  view->ShowDate(EveryDayAwardProxy::GetNongLiTime());
  const int firstReady = ShowDayStates(period);
  Localize(view->txtCount, 19911169, clockIn.day);
  // Has to precede ShowCumulative, which draws the statuses of the cumulative rewards.
  clockIn.PromoteReached();
  ShowCumulative();
  view->sliderDay->SetValue(Progress(period, clockIn.day));
  // With days 1 to 4 taken and day 5 ready, this is 5 and the list jumps to index 4. With none
  // ready it is the count of signed days. An unchanged day doesn't scroll, so an update leaves the
  // player's own scrolling alone.
  const int next = firstReady != 0 ? firstReady : clockIn.day;
  if (std::exchange(next_, next) != next) NADUtils::ScroolRectJumpToIndex(view->scrollRect, next - 1);
  ShowNextMilestone(period, clockIn.day);
}

// Answers the first day that can be signed, or 0.
int EveryDayAwardMediator::ShowDayStates(const Period& period) {
  int firstReady = 0;
  for (int day = 1; day <= std::ssize(everyDayAwardCells); ++day) {
    // A day without a record is drawn as NotYet, so every cell gets a state.
    const Claim* state = period.everyDaySignDic.Find(day);
    At1(everyDayAwardCells, day)->ShowState(state ? *state : Claim::NotYet);
    if (firstReady == 0 && state && *state == Claim::Ready) firstReady = day;
  }
  return firstReady;
}

void EveryDayAwardMediator::ShowCumulative() {
  const auto awards = ValuesOf(EveryDayAwardProxy::Instance().Current().cumulativeAwardItemDic);
  FillCells(view->everyDayCumulativeAwardCells, static_cast<int>(awards.size()), [&](ClockInCell& cell, int i) {
    const auto& award = awards.at(i);
    UiRect& place = *cell.Node().Rect();
    // Matches the equal shares of Progress. With four rewards on a bar 800 wide, the first stands
    // at (0.25 - 0.5) * 800 = -200 from the middle and the last at 400, the right end.
    const float share = static_cast<float>(i + 1) / static_cast<float>(awards.size());
    place.SetAnchored({(share - 0.5f) * view->sliderDay->Node().Rect()->Width(), place.Anchored().y});
    cell.ShowReward(award.day, award.RewardOfRole());
    cell.ShowState(award.status);
    Click(cell.btnGet, [day = award.day] { EveryDayAwardProxy::SendC2SGetClockIn(day); });
  });
}

// The last one once all are passed.
void EveryDayAwardMediator::ShowNextMilestone(const Period& period, int signedDays) {
  // With milestones on days 7 and 14, 3 signed days give day 7, and 7 signed days give day 14,
  // since a day already reached is passed over. It stays null if no item has a monthCondition.
  const EveryDayAwardProxy::EveryDayAwardItem* milestone = nullptr;
  for (const auto& [day, item] : period.everyDayAwardItemDic) {
    if (item.monthCondition.Empty()) continue;
    milestone = &item;
    if (day > signedDays) break;
  }
  view->ShowMilestone(milestone);
}

}  // namespace G
