/*
 * Shows the guild's activities as cards on two pages and redraws them once a second while the page
 * is up. Show takes over a node of the guild window, binds the clicks and starts a named timer;
 * each tick reads GuildActivityProxy again, then sets the dots on the page arrows. The timer ends
 * on the hide notification, or by itself once the view is gone.
 */
#include "features/guild/panel/GuildActivityMediator.h"

#include "features/guild/GuildActivityProxy.h"
#include "features/guild/OwnNotes.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/paging/ScrollViewStylePage.h"
#include "util/TimerMgr.h"

namespace G {

void GuildActivityItemView::Fields(Binder& b) {
  b.Parts(GobjStates, "State{0}", 0, 1);
  b.Parts(GobjState0s, "State0/State{0}", 0, 2);
  b.Part(TxtProgress, "State0/TxtProgress");
  b.Part(TxtOpenTime, "State0/TxtOpenTime");
}

void GuildActivityItemView::Set(int index) {
  const auto activity = GuildActivityProxy::Instance()->GetGuildActivityItem(index);
  CUtils::SetGobjStates(GobjStates, activity ? 0 : 1);
  // An empty place shows its second state and has no texts to fill.
  if (!activity) return;
  TxtOpenTime->SetText(activity->ShowOpenTime);
  // The state's number is used as an index, so the nodes must stand in the order of the enum.
  CUtils::SetGobjStates(GobjState0s, static_cast<int>(activity->GetActivityState()));
  HideParts(TxtProgress);
}

void GuildActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(ScrollViewStylePageItems, "ScrollRectItems");
  for (int i = 0; i < ALL_SHOW_NUM; ++i) {
    // Item numbers run on across the pages: i = 5 gives Page1/Item5, not Page1/Item1.
    b.Part(itemViews.at(i), Format("ScrollRectItems/Viewport/Content/Page{0}/Item{1}", i / kOnPage, i));
  }
  b.Part(btnLeft, "BtnLeft");
  b.Part(btnRight, "BtnRight");
  b.Part(leftDot, "BtnLeft/RedPoint");
  b.Part(rightDot, "BtnRight/RedPoint");
}

void GuildActivityView::Created() {
  BaseUIView::Created();
  const auto pages = ScrollViewStylePageItems;
  Click(btnLeft, [pages] { pages->SwitchPageIndex(pages->CurPageIndex() - 1); });
  Click(btnRight, [pages] { pages->SwitchPageIndex(pages->CurPageIndex() + 1); });
}

// Gathers the red points by page, then marks the arrow towards the other page. If only item 6
// waits, waits is {false, true}: the right dot shows on the first page, and neither shows on the
// second. Taking front and back relies on there being two pages.
void GuildActivityView::ShowDots() const {
  std::array<bool, ALL_SHOW_NUM / kOnPage> waits{};
  for (int i = 0; i < ALL_SHOW_NUM; ++i) {
    const auto dot = itemViews.at(i)->Node().Below<RedPointItem>(true);
    waits.at(i / kOnPage) |= dot && RedPointMgr::IsRedPointActive(dot->PointId);
  }
  const bool onFirst = ScrollViewStylePageItems->CurPageIndex() == 0;
  ShowPart(leftDot, !onFirst && waits.front());
  ShowPart(rightDot, onFirst && waits.back());
}

GuildActivityMediator::GuildActivityMediator() : WindowMediator("GuildActivityMediator") {
  On(NotificationConstant::SHOW_GUILD_ACTIVITY, &GuildActivityMediator::Show);
  On(NotificationConstant::HIDE_GUILD_ACTIVITY, &GuildActivityMediator::Stop, When::Live);
}

void GuildActivityMediator::Show(const Ref<SceneNode>& page) {
  // Clicks are bound only when Adopt returns true, not at each showing.
  if (view.Adopt(page)) Bind();
  TimerMgr::Instance()->CreateTimerByTime(
      TIMER_NAME_UPDATE_SECOND, [this] { UpdateSecond(); }, 1, -1);
  // Fills the cards at once instead of leaving them as they were until the first tick.
  UpdateSecond();
}

void GuildActivityMediator::Bind() {
  for (int i = 0; const auto& card : view->itemViews) {
    // The index moves on for empty places too, so cards and activities stay in step. A place that
    // is empty now gets no click.
    if (const auto activity = GuildActivityProxy::Instance()->GetGuildActivityItem(i++)) {
      Click(card, [activity] { activity->OnClick(); });
    }
  }
}

void GuildActivityMediator::Stop() { TimerMgr::Instance()->RemoveTimer(TIMER_NAME_UPDATE_SECOND); }

void GuildActivityMediator::UpdateSecond() {
  // Ends the timer if the view went away without a hide notification.
  if (!view) return Stop();
  for (int i = 0; const auto& card : view->itemViews) card->Set(i++);
  view->ShowDots();
}

}  // namespace G
