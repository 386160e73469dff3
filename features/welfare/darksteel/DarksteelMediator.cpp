/*
 * Runs a window with a reward page and a task page, each shown and hidden by notifications to its
 * own mediator. The toggles are in charge: SetSelectedToggle only flips them, and their callback
 * leads to ShowPage, which swaps the pages in the TabHost. A check every second hides the window
 * when the reward countdown is over.
 */
#include "features/welfare/darksteel/DarksteelMediator.h"

#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/darksteel/DarksteelRewardMediator.h"
#include "features/welfare/darksteel/DarksteelTaskMediator.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabToggles.h"
#include "util/EachSecond.h"
#include "world/WorldNotes.h"

namespace G {

void DarksteelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(ToggleReward, "Toggles/ToggleReward");
  b.Part(ToggleTask, "Toggles/ToggleTask");
  b.Part(GobjViews, "GobjViews");
  b.Part(BtnClose, "BtnClose");
}

DarksteelMediator::DarksteelMediator() : WindowMediator("DarksteelMediator") {
  On(NotificationConstant::SHOW_DARKSTEEL_VIEW, &DarksteelMediator::Show);
  On(NotificationConstant::JUMP_DARKSTEEL_CHILD_VIEW, &DarksteelMediator::SetSelectedToggle, When::Live);
  On(NotificationConstant::HIDE_DARKSTEEL_VIEW, &DarksteelMediator::Hide);
  On(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, &DarksteelMediator::Hide);
}

void DarksteelMediator::Show() {
  view.Open({.path = DarksteelView::kTemplate}, [this](DarksteelView&, bool fresh) {
    // Callbacks and pages are set up once for a newly built view; reopening an existing one only
    // goes back to the reward page. It has to come before the toggles are set, or their callback
    // would not be there yet.
    if (fresh) Init();
    SetSelectedToggle(Page::ReawrdView);
    EachSecond("DarksteelMediator.UpdateEverySecond", [this] {
      // The view is tested because the window may have been closed between two ticks; the result
      // says whether to go on ticking.
      const bool running = DarksteelRewardProxy::Instance().CurCountDown() > 0;
      if (view && !running) Hide();
      return view && running;
    });
  });
}

void DarksteelMediator::Hide() {
  // The page is told while the window still stands. Without a view there is no page to tell.
  if (view) HideChildView();
  view.Close();
}

void DarksteelMediator::Init() {
  static const TabPage kPages[] = {
      {.tab = static_cast<int>(Page::ReawrdView),
       .path = DarksteelRewardView::kTemplate,
       .shown = NotificationConstant::SHOW_DARKSTEEL_REWARD_VIEW,
       .activeFirst = true},
      {.tab = static_cast<int>(Page::TaskView),
       .path = DarksteelTaskView::kTemplate,
       .shown = NotificationConstant::SHOW_DARKSTEEL_TASK_VIEW,
       .activeFirst = true},
  };
  // Must exist before a toggle can fire, since ShowPage works on it.
  pages_ = TabHost(view, view->GobjViews, kPages);
  Click(view->BtnClose, [this] { Hide(); });
  WhenTabChosen(std::array{view->ToggleReward, view->ToggleTask},
                [this](int tab) { ShowPage(tab == 0 ? Page::ReawrdView : Page::TaskView); });
}

// Also the target of the jump notification, so a jump takes the same path as a tap on a toggle.
void DarksteelMediator::SetSelectedToggle(Page page) {
  view->ToggleReward->SetOn(page == Page::ReawrdView);
  view->ToggleTask->SetOn(page == Page::TaskView);
}

void DarksteelMediator::ShowPage(Page page) {
  HideChildView();
  // HideChildView has just told the current page to hide, so even the same page has to be selected
  // anew.
  pages_.Deselect();
  pages_.Select(static_cast<int>(page));
}

void DarksteelMediator::HideChildView() const {
  // If the current tab is neither of the two pages, nothing is sent.
  const auto page = static_cast<Page>(pages_.Current());
  if (page == Page::ReawrdView) SendNotification(NotificationConstant::HIDE_DARKSTEEL_REWARD_VIEW);
  if (page == Page::TaskView) SendNotification(NotificationConstant::HIDE_DARKSTEEL_TASK_VIEW);
}

}  // namespace G
