/*
 * Shows the tasks of one chosen day, with a tab for each day, and a bar with chests for overall
 * progress. Fill sets up the tabs, finds the latest day that has come and switches its tab on, and
 * that switch lists the tasks through ShowDayTadk. So the tabs have to be bound before Fill runs.
 * The day found is kept in _day, against which a listed day is judged to be over. Tasks and chests
 * are the same kind of message and are claimed by the same request.
 */
#include "features/events/mergeserver/MergeServerActiveTaskMediator.h"

#include "config/StaticGroup.h"
#include "config/records/HefuActiveTaskPo.h"
#include "engine/widgets/Slider.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/tabs/TabToggles.h"

namespace G {

void MergeServerActiveTaskItem::Fields(Binder& b) {
  MergeServerTaskItem::Fields(b);
  b.Part(txtEnd, "EndText");
}

void MergeServerActiveTaskItem::setData(const msg::HefuActiveTaskMsg& task, bool isEndDay) const {
  const auto po = Find<HefuActiveTaskPo>(task.baseId);
  // Worked out from the counts, apart from task.state, which tells about the award; ShowState gets
  // both.
  const bool reached = task.progress >= po->count;
  Localize(txtName, po->taskName);
  Localize(txtDec, po->taskDec);
  txtProgress->SetText(Format("{0}/{1}", task.progress, po->count));
  ShowRewards(itemCells, ReadEntries<Reward>(po->award));
  // The record is found by baseId, but the claim names its taskId.
  Click(btnAward, [po] { MergeServerProxy::C2SHefuActiveTaskAward(po->taskId); });
  // With 2 of 3 done on a day that is over, the note shows; with 3 of 3 it does not, as the award
  // is earned.
  ShowPart(txtEnd, !reached && isEndDay);
  ShowState(task.state, reached, isEndDay);
}

void MergeServerActiveTaskAwardItem::Fields(Binder& b) {
  MergeServerChest::Fields(b);
  b.Part(point, "Point");
  b.Part(txtValue, "ValueText");
}

void MergeServerActiveTaskAwardItem::SetData(const msg::HefuActiveTaskMsg& chest, int index) const {
  const auto po = Find<HefuActiveTaskPo>(chest.baseId);
  const bool reached = chest.progress >= po->count;
  txtValue->SetText(std::to_string(po->count));
  ShowPart(point, reached);
  Show(
      index + 1, chest.state, [reached] { return reached; }, po->award,
      [po] { MergeServerProxy::C2SHefuActiveTaskAward(po->taskId); });
}

void MergeServerActiveTaskView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(slider, "Slider");
  b.Part(txtValue, "Slider/ValueText");
  b.Part(activeTaskItem, "ActiveTaskItem");
  b.Parts(listToggle, "TabMenu/Toggle{0}", 1, kDays);
  b.Parts(listRed, "TabMenu/Toggle{0}/Red", 1, kDays);
  b.Parts(listAward, "Progress/AwardButton{0}", 1, kChests);
}

MergeServerActiveTaskMediator::MergeServerActiveTaskMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_ACTIVETASK_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_ACTIVE_TASK_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_ACTIVE_TASK_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_ACTIVE_TASK_VIEW,
                               .activity = MergeServerActivityType::ActiveTask}) {}

void MergeServerActiveTaskMediator::InitView(bool fresh) {
  // Done only for a fresh view, so that a view shown again does not get a second listener. Tabs
  // count from 0 and days from 1.
  if (fresh) WhenTabChosen(view->listToggle, [this](int tab) { ShowDayTadk(tab + 1); });
  UpdateView();
  MergeServerProxy::UpdateRed(RedPointType::MERGESERVER_ACTIVETASK);
}

void MergeServerActiveTaskMediator::Fill() {
  _day = 1;
  for (int day = 1; day <= MergeServerActiveTaskView::kDays; ++day) {
    const auto& toggle = At1(view->listToggle, day);
    toggle->interactable = Model().HasDayCome(MergeServerActivityType::ActiveTask, day);
    // Switched off without telling the listener, or tasks would be listed for days in passing. It
    // also makes the later SetOn a real change when that day was chosen before.
    toggle->SetQuietly(false);
    ShowPart(At1(view->listRed, day), Model().HasActiveTaskReward(day));  // first: else a grey day's would stay grey
    SetGrey(RefTo(&toggle->Node()), !toggle->interactable);
    // The last day that has come wins: with days 1 to 3 open it is 3, and with none it stays 1. It
    // has to be final before the tab is switched on, since ShowDayTadk compares with it.
    if (toggle->interactable) _day = day;
  }
  At1(view->listToggle, _day)->SetOn(true);  // lists its tasks
  ShowAward();
}

void MergeServerActiveTaskMediator::ShowAward() {
  const auto chests = Model().getActiveTaskAward();
  // Limits the chests to the places on the bar, so a longer list does not run past them.
  const int count = std::min(static_cast<int>(chests.size()), MergeServerActiveTaskView::kChests);
  FillCells(view->listAward, count, [&](const auto& item, int i) { item.SetData(chests.at(i), i); });
  // Read from the last chest shown, as At1 counts from 1; without chests the bar stands at 0.
  const int progress = count > 0 ? At1(chests, count).progress : 0;
  view->txtValue->SetText(std::to_string(progress));
  view->slider->SetValue(static_cast<float>(progress));
}

void MergeServerActiveTaskMediator::ShowDayTadk(int day) {
  auto tasks = Model().getActiveTaskByDay(day);
  // Orders by state first and by baseId within a state: (0, 12), (0, 15), (1, 11).
  std::ranges::sort(tasks, {}, [](const auto& task) { return std::pair(task.state, task.baseId); });
  // With _day at 3, the tasks of day 2 are shown as over and those of day 3 as still open.
  view->ShowList(view->activeTaskItem, tasks, day < _day);
}

}  // namespace G
